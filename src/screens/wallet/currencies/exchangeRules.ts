import {
  cutTo,
  digitLimitOf,
  exact,
  isIntegerCurrency,
  plainAmount,
  type Absent,
  type Amount,
} from '@/components/money/amount';
import {feeFor} from '@/components/money/feeLines';
import {MoneyFormat, type ServiceCharge} from '@/components/money/moneyFormat';
import type {Sparse} from '@/core/store/userRecord';
import {exchangeCalculateAmount, exchangeMoneyFormat} from './exchangeAmounts';

export type Pair = {SourceCurrency: string; TargetCurrency: string};

/** `MinFaceValue` of the source currency buys `ExchangeRate` of the target currency. */
export type Rate = Sparse<{MinFaceValue: number; ExchangeRate: number}>;

export type ExchangeRateInfo = Rate &
  Sparse<{
    ServiceCharge: ServiceCharge;
    SourceCurrencyBalance: Amount;
    TargetCurrencyBalance: Amount;
    IsSettingServicePassWord: boolean;
  }>;

/** A pair with what the server says of it. */
export type Quote = Pair & ExchangeRateInfo;

/** What is given and what is received, without commas. */
export type Amounts = {Amount: string; TargetAmount: string};

export const NO_AMOUNTS: Amounts = {Amount: '', TargetAmount: ''};

/** More than any field takes, and few enough to be counted exactly. */
const MOST_UNITS = 1e15;

const spendable = ({SourceCurrencyBalance: balance}: Quote) => (exact(balance).gt(0) ? plainAmount(balance) : '0');

/** The user has typed what to give. */
export function giving(quote: Quote, Amount: string): Amounts {
  const rate = Number(quote.ExchangeRate) / Number(quote.MinFaceValue);
  const received =
    Amount && exchangeCalculateAmount({value: Amount, rate, isInt: isIntegerCurrency(quote.TargetCurrency)});
  return {Amount, TargetAmount: received ?? ''};
}

/** As much of the amount as the balance and the field allow. */
export function givingUpTo(quote: Quote, wanted: Amount): Amounts {
  if (wanted === '') return NO_AMOUNTS;
  const balance = spendable(quote);
  const affordable = exact(wanted).gt(exact(balance)) ? balance : wanted;
  const digits = digitLimitOf(quote.SourceCurrency);
  const amount = cutTo(affordable, 0).length > digits ? '9'.repeat(digits) : affordable;
  return giving(quote, exchangeMoneyFormat(amount, isIntegerCurrency(quote.SourceCurrency)));
}

/** The most that leaves enough for its own fee. Where nothing does it is the balance, whose refusal then says why. */
export function givingAll(quote: Quote): Amounts {
  const unit = exact(isIntegerCurrency(quote.SourceCurrency) ? 1 : 0.01);
  const amountOf = (units: number) => unit.times(units).toFixed();
  // The fee has limits and is cut, so it cannot be reckoned backwards. But it never falls as the amount grows.
  let [affordable, tooMuch] = [0, Math.min(exact(spendable(quote)).divToInt(unit).toNumber() + 1, MOST_UNITS)];
  while (tooMuch - affordable > 1) {
    const middle = Math.floor((affordable + tooMuch) / 2);
    if (lacksBalance(quote, amountOf(middle))) tooMuch = middle;
    else affordable = middle;
  }
  return givingUpTo(quote, affordable ? amountOf(affordable) : spendable(quote));
}

/** The user has typed what to receive. That stays as typed, unless the balance cannot buy it. */
export function receiving(quote: Quote, TargetAmount: string): Amounts {
  const rate = Number(quote.MinFaceValue) / Number(quote.ExchangeRate);
  const isInt = isIntegerCurrency(quote.SourceCurrency);
  const Amount = (TargetAmount && exchangeCalculateAmount({value: TargetAmount, rate, isSource: false, isInt})) ?? '';
  return exact(Amount).gt(exact(spendable(quote))) ? givingUpTo(quote, Amount) : {Amount, TargetAmount};
}

/** A negative balance switches the check off. */
export function lacksBalance(quote: Quote, amount: string) {
  const balance = exact(quote.SourceCurrencyBalance);
  return (
    balance.gte(0) &&
    exact(amount)
      .plus(exact(feeFor(quote, amount)))
      .gt(balance)
  );
}

export const canExchange = ({SourceCurrency, TargetCurrency}: Pair, {Amount, TargetAmount}: Amounts) =>
  SourceCurrency !== TargetCurrency && exact(Amount).gt(0) && exact(TargetAmount).gt(0);

type RateLine = Sparse<Pair & {MinFaceValue: Amount; ExchangeRate: Amount}>;

/** As "1000 IDR = 0.2847 MYR". */
export const rateText = ({MinFaceValue, SourceCurrency, ExchangeRate, TargetCurrency}: RateLine, sign: '=' | '≈') =>
  `${Number(MinFaceValue ?? 0)} ${SourceCurrency ?? ''} ${sign} ${Number(ExchangeRate ?? 0).toFixed(4)} ${TargetCurrency ?? ''}`;

/** Cut, so that no more is promised than will come. */
export const cutText = (amount: Amount | Absent, currency: string) =>
  MoneyFormat.formatMoneyShow(cutTo(amount, 2), currency, false);
