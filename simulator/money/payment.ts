// What the platform checks before it moves a user's money.
import {createHash} from 'node:crypto';
import {TRANSFER_RECORD_TYPES, TransactionType as Type} from '../../src/components/transactions/transactionTypes';
import {refuse, signedIn, type Area, type SignedInCall} from '../area';
import {platformTime} from '../clock';
import {areaState, type Account, type World} from '../world';
import {perDollar} from './balances';
import {boundContact, sentCodesOf, spendCode} from '../account/codes';
import {BalanceType, inCents} from './history';
import {historyOf} from './past';

type Call<Body = unknown> = SignedInCall<Body>;

const PIN_TRIES = 5;
const WHOLE_CURRENCIES = ['IDR', 'VND'];
/** Above these, in dollars, a payment needs a one-time code. */
const LARGE = {single: 200, daily: 1000};
const COUNTED_DAILY: number[] = [
  ...TRANSFER_RECORD_TYPES,
  Type.CashWithdrawal,
  Type.SendRedPacket,
  Type.SendLuckyPacket,
];

/** By user code. */
const wrongPinsOf = areaState(() => new Map<string, number>());
const flowNumbersOf = areaState(() => new Set<string>());

/** A new PIN also lifts the lock that wrong entries have put on the old one. */
export function storePin(world: World, account: Account, pin: unknown): void {
  if (typeof pin !== 'string' || !/^\d{6}$/.test(pin)) refuse('E100');
  account.Pin = pin;
  wrongPinsOf(world).delete(account.Code);
}

export function checkPin({world, account}: Call, pin: unknown): void {
  if (!account.Pin) refuse('E259');
  const wrongPins = wrongPinsOf(world);
  const wrong = wrongPins.get(account.Code) ?? 0;
  if (wrong >= PIN_TRIES) refuse('E217');
  wrongPins.set(account.Code, pin === account.Pin ? 0 : wrong + 1);
  if (pin !== account.Pin) refuse(wrong + 1 < PIN_TRIES ? 'E175' : 'E217');
}

/** `values` are what is signed before the flow number and the time stamp. A flow number is good for one attempt. */
export function checkSignature({world, headers, body}: Call<{FlowNumber: string}>, ...values: unknown[]): void {
  const timestamp = String(headers.timestamp);
  const text = [...values, body.FlowNumber, timestamp].join('');
  const isSigned = /^\d{10}$/.test(timestamp) && headers.signature === createHash('md5').update(text).digest('hex');
  if (!isSigned) refuse('E104');
  const used = flowNumbersOf(world);
  if (!/^[0-9a-f]{32}$/i.test(body.FlowNumber) || used.has(body.FlowNumber)) refuse('E100');
  used.add(body.FlowNumber);
}

export const smallestUnit = (currency: string) => (WHOLE_CURRENCIES.includes(currency) ? 1 : 0.01);

/** An amount above zero, written with exactly the decimals of its currency. */
export function readAmount(text: unknown, currency: string): number {
  const form = WHOLE_CURRENCIES.includes(currency) ? /^\d+$/ : /^\d+\.\d\d$/;
  return typeof text === 'string' && form.test(text) && Number(text) > 0 ? Number(text) : refuse('E184');
}

type FeeRule = {ChargePercentage: number; MinCharge: number; MaxCharge: number};

/** The rule's share of the amount, held between its limits and cut to the currency's decimals. */
export function feeOf({ChargePercentage, MinCharge, MaxCharge}: FeeRule, amount: number, currency: string): number {
  if (ChargePercentage <= 0 || MaxCharge <= 0) return 0;
  const fee = Math.max(Math.min(amount * ChargePercentage, MaxCharge), MinCharge);
  const unit = smallestUnit(currency);
  return inCents(Math.floor(Number((fee / unit).toFixed(6))) * unit);
}

export function checkBalance({world, account}: Call, total: number, currency = account.Currency): void {
  if (inCents(total) > historyOf(world, account).balance(BalanceType.cash, currency)) refuse('E119');
}

/** As the answers that prepare a payment carry them. */
export function thresholdsOf(world: World, account: Account, currency = account.Currency) {
  const today = platformTime().slice(0, 10);
  const paid = historyOf(world, account)
    .transactions.filter((each) => each.Currency === currency && each.TransactionDate.startsWith(today))
    .filter(({TransactionType}) => COUNTED_DAILY.includes(TransactionType))
    .map(({AddedBalanceText}) => Math.max(0, -Number(AddedBalanceText)));
  return {
    SingleVerificationAmount: LARGE.single * perDollar(currency),
    TotalDailyAmount: LARGE.daily * perDollar(currency),
    DailyAmount: inCents(paid.reduce((sum, amount) => sum + amount, 0)),
  };
}

export type CodeFields = {CheckMode?: number; CheckCode?: string; SendId?: string};

/** Spends the code that a large payment must bring, so it comes after every other check. */
export function checkLargeAmount({world, account, body}: Call<CodeFields>, total: number, currency?: string): void {
  const {SingleVerificationAmount, TotalDailyAmount, DailyAmount} = thresholdsOf(world, account, currency);
  if (inCents(total) <= SingleVerificationAmount && inCents(total + DailyAmount) <= TotalDailyAmount) return;
  if (!body.CheckCode) refuse('E123');
  const proof = {purpose: 'largeAmount', contact: boundContact(body.CheckMode, account), code: body.CheckCode} as const;
  // A red packet in a chat brings no tag.
  const newest = sentCodesOf(world).findLast(
    (each) => each.purpose === proof.purpose && each.contact === proof.contact,
  );
  spendCode(world, {...proof, SendId: body.SendId ?? newest?.SendId});
}

export const paymentArea: Area = {
  api: {
    // This platform trusts no device for having passed a check before.
    OtpApi: {'/OTP/GetUserCheckingRecords': signedIn(() => true)},
  },
};
