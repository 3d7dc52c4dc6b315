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
import {inFull, toSend} from '@/components/money/moneyFormat';
import type {Sparse} from '@/core/store/userRecord';
import {isPayable} from '@/domain/payment/amountToSend';
import type {Quote, Rate} from '@/domain/wallet/walletParams';
import {exchangeCalculateAmount} from './exchangeAmounts';

export type Pair = Pick<Quote, 'SourceCurrency' | 'TargetCurrency'>;

export const hasSameRate = (one: Rate, other: Rate) =>
  one.MinFaceValue === other.MinFaceValue && one.ExchangeRate === other.ExchangeRate;

/** What is given and what is received, without commas. */
export type Amounts = {Amount: string; TargetAmount: string};

export const NO_AMOUNTS: Amounts = {Amount: '', TargetAmount: ''};

const spendable = ({SourceCurrencyBalance: balance}: Quote) => (exact(balance).gt(0) ? plainAmount(balance) : '0');

/** What is not known limits nothing. */
export const isBeyondBalance = (quote: Quote, amount: Amount) =>
  !isAbsent(quote.SourceCurrencyBalance) && exact(amount).gt(exact(spendable(quote)));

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
  const affordable = isBeyondBalance(quote, wanted) ? spendable(quote) : wanted;
  const digits = digitLimitOf(quote.SourceCurrency);
  const amount = cutTo(affordable, 0).length > digits ? '9'.repeat(digits) : affordable;
  return giving(quote, toSend(amount, quote.SourceCurrency));
}

export const givingAll = (quote: Quote): Amounts =>
  givingUpTo(quote, allButFee({...quote, balance: spendable(quote), currency: quote.SourceCurrency}));

/** The user has typed what to receive. That stays as typed, unless the balance cannot buy it. */
export function receiving(quote: Quote, TargetAmount: string): Amounts {
  const rate = Number(quote.MinFaceValue) / Number(quote.ExchangeRate);
  const isInt = isIntegerCurrency(quote.SourceCurrency);
  const Amount = (TargetAmount && exchangeCalculateAmount({value: TargetAmount, rate, isSource: false, isInt})) ?? '';
  return isBeyondBalance(quote, Amount) ? givingUpTo(quote, Amount) : {Amount, TargetAmount};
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

export const canExchange = ({SourceCurrency, TargetCurrency}: Pair, {Amount, TargetAmount}: Amounts) =>
  isPayable(Amount, SourceCurrency) && isPayable(TargetAmount, TargetCurrency) && SourceCurrency !== TargetCurrency;

type RateLine = Sparse<Pair & {MinFaceValue: Amount; ExchangeRate: Amount}>;

/** As "1000 IDR = 0.2847 MYR". */
export const rateText = ({MinFaceValue, SourceCurrency, ExchangeRate, TargetCurrency}: RateLine, sign: '=' | '≈') =>
  isAbsent(ExchangeRate)
    ? UNKNOWN
    : `${Number(MinFaceValue ?? 0)} ${SourceCurrency ?? ''} ${sign} ${Number(ExchangeRate ?? 0).toFixed(4)} ${TargetCurrency ?? ''}`;

/** Cut, so that no more is promised than will come. */
export const cutText = (amount: Amount | Absent, currency: string) =>
  inFull(isAbsent(amount) ? amount : cutTo(amount, 2), currency);
