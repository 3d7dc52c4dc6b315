import {exact, isIntegerCurrency, type Absent, type Amount} from './amount';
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

/** For display: from 10,000 on with K, M or B, else in full. */
export const abbreviated = (amount: Amount | Absent, currency: Currency) =>
  displayText(amount, {abbreviate: true, twoDecimals: true, integerOnly: isIntegerCurrency(currency)});

/** For display, with thousands commas and the currency's decimals. */
export const inFull = (amount: Amount | Absent, currency: Currency) =>
  displayText(amount, {abbreviate: false, twoDecimals: true, integerOnly: isIntegerCurrency(currency)});

/** For an amount field, where no decimals are added to what was typed. */
export const asTyped = (amount: Amount | Absent, currency?: Currency) =>
  displayText(amount, {abbreviate: false, twoDecimals: false, integerOnly: isIntegerCurrency(currency)});

/** For the server: cut to the currency's decimals. */
export const toSend = <Given extends Amount | Absent>(amount: Given, currency: Currency) =>
  uploadText(amount, isIntegerCurrency(currency));

function feeOf({ServiceCharge: rule, amount, freeCount}: ChargedTransfer): Amount {
  const sum = exact(amount);
  const [rate, most, least] = [exact(rule?.ChargePercentage), exact(rule?.MaxCharge), exact(rule?.MinCharge)];
  if (freeCount !== 0 || sum.isZero() || sum.isNaN() || !rate.gt(0) || !most.gt(0)) return 0;

  const share = sum.times(rate);
  const capped = share.gt(most) ? most : share;
  // A minimum above the maximum wins.
  return (least.gt(0) && least.gt(capped) ? least : capped).toFixed();
}

/** The fee, as a text for the server. */
export const calculateTransferCharge = (transfer: ChargedTransfer): string =>
  toSend(feeOf(transfer), transfer.currency);
