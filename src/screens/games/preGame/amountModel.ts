import {cutTo, exact, isAbsent, type Absent, type Amount} from '@/components/money/amount';
import {asTyped, inFull, MoneyFormat} from '@/components/money/moneyFormat';

/** What the user has chosen to bring into a platform. No answer of the platform changes it. */
type AmountEntry = {
  /** As the field shows it. Absent until the user has changed the field, which then shows the whole balance. */
  text?: string;
  /** The next quick amount adds to this one. The first after anything else replaces it. */
  adds: boolean;
};

export type Funds = {
  currency: string;
  /** Credit knows no rule of hundreds, and writes a zero plainly. */
  isCredit: boolean;
  /** Absent while it is not known; the field then has no ceiling. */
  Balance?: Amount;
  RewardBalance: Amount;
  /** The chips go in too. */
  IsReward: boolean;
};

export type AmountEvent =
  | {type: 'typed'; text: string}
  | {type: 'quick'; amount: number}
  /** The platform, or the rule of hundreds, allows only this. */
  | {type: 'corrected'; amount: Amount};

export const UNTOUCHED: AmountEntry = {adds: false};

/** As much of an amount as the platform takes: no fraction of a cent, and rupiah and dong by the hundred. */
function playable(amount: Amount | Absent, {currency, isCredit}: Funds) {
  const cents = exact(exact(amount).gt(0) ? cutTo(amount, 2) : 0).toFixed();
  return isCredit ? cents : MoneyFormat.formatMoneyGameIn(cents, currency);
}

/** Rupiah and dong are written whole, but credit can move by the cent, and nothing that moves may be hidden. */
export function written(amount: Amount, {currency, isCredit}: Funds, twoDecimals = true) {
  const cents = exact(cutTo(amount, 2));
  const showsCents = isCredit && !cents.isInteger();
  return (twoDecimals ? inFull : asTyped)(cents.toFixed(), showsCents ? undefined : currency);
}

/** The text for an amount, which stops at the balance. */
function textFor(wanted: Amount, funds: Funds, isQuick = false) {
  if (wanted === '' && !funds.isCredit) return '';
  const given = exact(wanted).gt(0) ? cutTo(wanted, 2) : 0;
  const isTooMuch = !isAbsent(funds.Balance) && exact(given).gt(exact(funds.Balance));
  const amount = isTooMuch ? playable(funds.Balance, funds) : given;
  return written(amount, funds, isQuick || (exact(amount).isZero() && !funds.isCredit));
}

/** What the field shows. */
export const textOf = ({text}: AmountEntry, funds: Funds) =>
  text ?? (isAbsent(funds.Balance) ? '' : written(playable(funds.Balance, funds), funds));

/** What is sent, as plain digits. */
export const amountOf = (entry: AmountEntry, funds: Funds) => exact(textOf(entry, funds)).toFixed();

export function amountAfter(entry: AmountEntry, event: AmountEvent, funds: Funds): AmountEntry {
  switch (event.type) {
    case 'typed':
      // Until the balance has come, a field that was always empty stands for the whole of it.
      if (!event.text && entry.text === undefined && isAbsent(funds.Balance)) return UNTOUCHED;
      return {text: textFor(event.text, funds), adds: false};
    case 'quick': {
      const sum = exact(entry.adds ? textOf(entry, funds) : 0).plus(event.amount);
      return {text: textFor(sum.toFixed(), funds, true), adds: true};
    }
    case 'corrected':
      return {...entry, text: textFor(event.amount, funds)};
  }
}

/** A balance that was read after the user had typed may be smaller. */
export const isTooMuch = (entry: AmountEntry, funds: Funds) =>
  !isAbsent(funds.Balance) && exact(amountOf(entry, funds)).gt(exact(funds.Balance));

/** What the player will find in the platform. */
export function totalOf(entry: AmountEntry, funds: Funds) {
  const amount = amountOf(entry, funds);
  if (!funds.IsReward) return amount;
  const sum = exact(playable(funds.RewardBalance, funds)).plus(amount).toFixed();
  return MoneyFormat.formatMoneyUpload(sum, funds.isCredit ? undefined : funds.currency);
}

/** The amount that the user must confirm instead, when theirs is not one that the platform takes. */
export function roundedDown(entry: AmountEntry, funds: Funds) {
  const taken = playable(amountOf(entry, funds), funds);
  return exact(taken).eq(amountOf(entry, funds)) ? undefined : taken;
}

const QUICK_AMOUNTS: Partial<Record<string, readonly number[]>> = {
  THB: [500, 1000, 5000, 10_000, 50_000, 100_000],
  IDR: [100_000, 500_000, 1_000_000, 5_000_000, 10_000_000, 50_000_000],
};

export const quickAmountsOf = (currency: string) => QUICK_AMOUNTS[currency] ?? [50, 100, 500, 1000, 5000, 10_000];

export const quickLabel = (amount: number) =>
  String(amount)
    .replace(/000000$/, 'M')
    .replace(/000$/, 'K');
