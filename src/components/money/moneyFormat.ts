import {exact, isIntegerCurrency, plainAmount, type Absent, type Amount} from './amount';
import {displayText, uploadText} from './amountTexts';

type Currency = string | Absent;

/** The server's rule for a fee. Its limits are amounts in the account's currency. */
export type ServiceCharge = {
  /** A fraction: 0.01 is 1 %. */
  ChargePercentage?: Amount | null;
  MaxCharge?: Amount | null;
  MinCharge?: Amount | null;
};

export type ChargedTransfer = {
  ServiceCharge: ServiceCharge | Absent;
  amount: Amount | Absent;
  /** Free transfers left, -1 for unlimited. Only with exactly 0 is a fee due. */
  freeCount: number | Absent;
  currency?: Currency;
};

/** Game platforms take the currencies without decimals only in multiples of this. */
const GAME_IN_STEP = 100;

function feeOf({ServiceCharge: rule, amount, freeCount}: ChargedTransfer): Amount {
  const sum = exact(amount);
  const [rate, most, least] = [exact(rule?.ChargePercentage), exact(rule?.MaxCharge), exact(rule?.MinCharge)];
  if (freeCount !== 0 || sum.isZero() || sum.isNaN() || !rate.gt(0) || !most.gt(0)) return 0;

  const share = sum.times(rate);
  const capped = share.gt(most) ? most : share;
  // A minimum above the maximum wins.
  return (least.gt(0) && least.gt(capped) ? least : capped).toFixed();
}

/** Amounts in a currency that the caller names. */
export const MoneyFormat = {
  /** For display: from 10,000 on with K, M or B, else with thousands commas and the currency's decimals. */
  formatMoneyShow: (amount: Amount | Absent, currency?: Currency, abbreviate = true, twoDecimals = true) =>
    displayText(amount, {abbreviate, twoDecimals, integerOnly: isIntegerCurrency(currency)}),

  /** For the server: cut to the currency's decimals. */
  formatMoneyUpload: <Given extends Amount | Absent>(amount: Given, currency?: Currency) =>
    uploadText(amount, isIntegerCurrency(currency)),

  /** As much of the amount as a game platform takes. */
  formatMoneyGameIn: (amount: Amount, currency?: Currency) =>
    MoneyFormat.isNeedShowFormatIDRTip(amount, currency)
      ? exact(amount).divToInt(GAME_IN_STEP).times(GAME_IN_STEP).toFixed()
      : plainAmount(amount),

  /** Whether `formatMoneyGameIn` cuts the amount down. */
  isNeedShowFormatIDRTip: (amount: Amount, currency?: Currency) =>
    isIntegerCurrency(currency) && exact(amount).mod(GAME_IN_STEP).abs().gt(0),

  /** The fee, as a text for the server. */
  calculateTransferCharge: (transfer: ChargedTransfer): string =>
    MoneyFormat.formatMoneyUpload(feeOf(transfer), transfer.currency),
};

/** For display, never abbreviated. */
export const inFull = (amount: Amount | Absent, currency: Currency) =>
  MoneyFormat.formatMoneyShow(amount, currency, false);

/** For an amount field, where no decimals are added to what was typed. */
export const asTyped = (amount: Amount | Absent, currency?: Currency) =>
  MoneyFormat.formatMoneyShow(amount, currency, false, false);
