import {cutTo, exact, isAbsent, isIntegerCurrency, type Absent, type Amount} from '@/components/money/amount';
import {asTyped, inFull, toSend} from '@/components/money/moneyFormat';

/** The amount that is to go into a platform. */
type AmountEntry = {
  /** What is sent, as plain digits. */
  amount: string;
  /** What the field shows. */
  text: string;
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
  | {type: 'corrected'; amount: Amount}
  /** A balance has come. The field takes all of it, unless its text is to be kept. */
  | {type: 'balance'; kept?: string}
  /** The user has been away. */
  | {type: 'returned'};

/** As much of an amount as the platform takes: no fraction of a cent, and rupiah and dong by the hundred. */
function playable(amount: Amount | Absent, {currency, isCredit}: Funds) {
  const cents = exact(exact(amount).gt(0) ? cutTo(amount, 2) : 0);
  const isByHundred = !isCredit && isIntegerCurrency(currency);
  return (isByHundred ? cents.minus(cents.mod(100)) : cents).toFixed();
}

/** Rupiah and dong are written whole, but credit can move by the cent, and nothing that moves may be hidden. */
export function written(amount: Amount, {currency, isCredit}: Funds, twoDecimals = true) {
  const cents = exact(cutTo(amount, 2));
  const showsCents = isCredit && !cents.isInteger();
  return (twoDecimals ? inFull : asTyped)(cents.toFixed(), showsCents ? undefined : currency);
}

function changeAmount(wanted: Amount, funds: Funds, isQuick = false) {
  const given = exact(wanted).gt(0) ? exact(cutTo(wanted, 2)) : exact(0);
  const isTooMuch = !isAbsent(funds.Balance) && given.gt(exact(funds.Balance));
  const amount = isTooMuch ? playable(funds.Balance, funds) : given.toFixed();
  if (wanted === '' && !funds.isCredit) return {amount, text: ''};
  const twoDecimals = isQuick || (amount === '0' && !funds.isCredit);
  return {amount, text: written(amount, funds, twoDecimals)};
}

export const firstEntry = (funds: Funds): AmountEntry => ({...changeAmount(0, funds), adds: false});

export function amountAfter(entry: AmountEntry, event: AmountEvent, funds: Funds): AmountEntry {
  switch (event.type) {
    case 'typed':
      return {...changeAmount(event.text, funds), adds: false};
    case 'quick': {
      const sum = exact(entry.adds ? entry.text : 0).plus(event.amount);
      return {...changeAmount(sum.toFixed(), funds, true), adds: true};
    }
    case 'corrected':
      return {...entry, ...changeAmount(event.amount, funds)};
    case 'balance': {
      const {kept} = event;
      const amount = playable(kept ?? funds.Balance, funds);
      return {...entry, amount, text: kept !== undefined && exact(kept).eq(amount) ? kept : written(amount, funds)};
    }
    case 'returned':
      return {...entry, adds: false};
  }
}

/** What the player will find in the platform. */
export function totalOf({amount}: AmountEntry, funds: Funds) {
  if (!funds.IsReward) return amount;
  const sum = exact(playable(funds.RewardBalance, funds)).plus(amount).toFixed();
  return toSend(sum, funds.isCredit ? undefined : funds.currency);
}

/** The amount that the user must confirm instead, when theirs is not one that the platform takes. */
export function roundedDown({amount}: AmountEntry, funds: Funds) {
  const taken = playable(amount, funds);
  return taken === amount ? undefined : taken;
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
