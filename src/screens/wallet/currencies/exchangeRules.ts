import {
  cutTo,
  digitLimitOf,
  exact,
  isAbsent,
  isIntegerCurrency,
  plainAmount,
  type Absent,
  type Amount,
} from '@/components/money/amount';
import {UNKNOWN} from '@/components/money/amountTexts';
import {allButFee, feeFor} from '@/components/money/feeLines';
import {inFull, MoneyFormat} from '@/components/money/moneyFormat';
import {NumberUtil} from '@/components/money/numberUtil';
import type {Sparse} from '@/core/store/userRecord';
import {isPayable} from '@/domain/payment/amountToSend';
import type {Quote, Rate} from '@/domain/wallet/walletParams';
import {exchangeCalculateAmount} from './exchangeAmounts';

export type Pair = Pick<Quote, 'SourceCurrency' | 'TargetCurrency'>;

const hasSameRate = (one: Rate, other: Rate) =>
  one.MinFaceValue === other.MinFaceValue && one.ExchangeRate === other.ExchangeRate;

/** What is given and what is received, without commas. */
export type Amounts = {Amount: string; TargetAmount: string};

/** The user has typed one of the two, and the other was reckoned at this rate. */
export type TypedAmounts = Amounts & Rate & {isReceiving?: boolean};

export const NO_AMOUNTS: TypedAmounts = {Amount: '', TargetAmount: ''};

const atRate = ({MinFaceValue, ExchangeRate}: Quote): Rate => ({MinFaceValue, ExchangeRate});

const spendable = ({SourceCurrencyBalance: balance}: Quote) => (exact(balance).gt(0) ? plainAmount(balance) : '0');

/** What is not known limits nothing. */
export const isBeyondBalance = (quote: Quote, amount: Amount) =>
  !isAbsent(quote.SourceCurrencyBalance) && exact(amount).gt(exact(spendable(quote)));

/** The user has typed what to give. */
export function giving(quote: Quote, Amount: string): TypedAmounts {
  const rate = Number(quote.ExchangeRate) / Number(quote.MinFaceValue);
  const received =
    Amount && exchangeCalculateAmount({value: Amount, rate, isInt: isIntegerCurrency(quote.TargetCurrency)});
  return {...atRate(quote), Amount, TargetAmount: received ?? ''};
}

/** As much of the amount as the balance and the field allow. */
export function givingUpTo(quote: Quote, wanted: Amount): TypedAmounts {
  if (wanted === '') return NO_AMOUNTS;
  const affordable = isBeyondBalance(quote, wanted) ? spendable(quote) : wanted;
  const digits = digitLimitOf(quote.SourceCurrency);
  const amount = cutTo(affordable, 0).length > digits ? '9'.repeat(digits) : affordable;
  return giving(quote, MoneyFormat.formatMoneyUpload(amount, quote.SourceCurrency));
}

export const givingAll = (quote: Quote): TypedAmounts =>
  givingUpTo(quote, allButFee({...quote, balance: spendable(quote), currency: quote.SourceCurrency}));

function priceOf(quote: Quote, TargetAmount: string) {
  const rate = Number(quote.MinFaceValue) / Number(quote.ExchangeRate);
  const isInt = isIntegerCurrency(quote.SourceCurrency);
  return (TargetAmount && exchangeCalculateAmount({value: TargetAmount, rate, isSource: false, isInt})) ?? '';
}

/** The user has typed what to receive. That stays as typed, unless the balance cannot buy it. */
export function receiving(quote: Quote, TargetAmount: string): TypedAmounts {
  const Amount = priceOf(quote, TargetAmount);
  return isBeyondBalance(quote, Amount)
    ? givingUpTo(quote, Amount)
    : {...atRate(quote), Amount, TargetAmount, isReceiving: true};
}

/** A new rate moves the amount that the user has not typed, and that one alone. */
export function amountsAt(quote: Quote, typed: TypedAmounts): TypedAmounts {
  if (hasSameRate(quote, typed)) return typed;
  if (!typed.isReceiving) return giving(quote, typed.Amount);
  return {...typed, ...atRate(quote), Amount: priceOf(quote, typed.TargetAmount)};
}

/** A balance that is negative or not known switches the check off. */
export function lacksBalance(quote: Quote, amount: string) {
  const balance = exact(quote.SourceCurrencyBalance ?? -1);
  return (
    balance.gte(0) &&
    exact(amount)
      .plus(exact(feeFor(quote, amount)))
      .gt(balance)
  );
}

export function canExchange(quote: Quote, {Amount, TargetAmount}: Amounts) {
  const {SourceCurrency: source, TargetCurrency: target} = quote;
  const isPossible = isPayable(Amount, source) && isPayable(TargetAmount, target) && source !== target;
  return isPossible && !isBeyondBalance(quote, Amount);
}

type RateLine = Sparse<Pair & {MinFaceValue: Amount; ExchangeRate: Amount}>;

/** As "1000 IDR = 0.2847 MYR". */
export const rateText = ({MinFaceValue, SourceCurrency, ExchangeRate, TargetCurrency}: RateLine, sign: '=' | '≈') =>
  isAbsent(ExchangeRate)
    ? UNKNOWN
    : `${Number(MinFaceValue ?? 0)} ${SourceCurrency ?? ''} ${sign} ${Number(ExchangeRate ?? 0).toFixed(4)} ${TargetCurrency ?? ''}`;

/** Cut, so that no more is promised than will come. */
export const cutText = (amount: Amount | Absent, currency: string) => inFull(NumberUtil.moneyFormat1(amount), currency);
