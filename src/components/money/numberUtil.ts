import Decimal from 'decimal.js';
import {EventHub} from '@/core/store/eventHub';
import {cutTo, exact, isIntegerCurrency, type Absent, type Amount} from './amount';
import {displayText, uploadText} from './amountTexts';
import {formatEmail, formatPhone, formatUID} from './masks';

type Operand = Amount | Absent;

function hundredthsOf(a: Operand, b: Operand, rounding: Decimal.Rounding) {
  return exact(a).div(exact(b)).toDecimalPlaces(10, Decimal.ROUND_DOWN).toDecimalPlaces(2, rounding).toNumber();
}

/** Where an amount has a currency of its own, `MoneyFormat` writes it. */
export const NumberUtil = {
  /** The exact sum: 0.1 and 0.2 give 0.3. */
  safePlus: (a: Operand, b: Operand) => exact(a).plus(exact(b)).toNumber(),

  /** The exact product. */
  multiplicationUtil: (a: Operand, b: Operand) => exact(a).times(exact(b)).toNumber(),

  /** The quotient rounded to two decimals, halves up. */
  divisionUtil: (a: Operand, b: Operand) => hundredthsOf(a, b, Decimal.ROUND_HALF_CEIL),

  /** The quotient floored to two decimals. */
  divisionUtil1: (a: Operand, b: Operand) => hundredthsOf(a, b, Decimal.ROUND_FLOOR),

  /** For the server, in the signed-in user's currency. */
  moneyFormat: <Given extends Operand>(amount: Given) => uploadText(amount, isIntegerCurrency(EventHub.currency)),

  /** For the server, with two decimals in every currency. */
  moneyFormat1: <Given extends Operand>(amount: Given) => uploadText(amount, false),

  /** @unused Cut after the second decimal, then written with this many. */
  formatNum: (amount: Operand, decimals: number) => exact(cutTo(amount, 2)).toFixed(decimals, Decimal.ROUND_HALF_UP),

  /** For display, whatever the currency. */
  formatNumber1: (amount: Operand, abbreviate = true, integerOnly = false, twoDecimals = true) =>
    displayText(amount, {abbreviate, twoDecimals, integerOnly}),

  /** For display. With `preFormat` the amount is first cut as it would be for the server. */
  formatNumForGameRecord: (amount: Operand, currency?: string | null, abbreviate = true, preFormat = false): string =>
    displayText(preFormat ? NumberUtil.moneyFormat(amount) : amount, {
      abbreviate,
      twoDecimals: true,
      integerOnly: isIntegerCurrency(currency),
    }),

  /** For display. It takes the arguments of `formatNumber1`, but dollars always keep their cents. */
  formatNumberForUSD: (amount: Operand, abbreviate = true, _integerOnly = false, twoDecimals = true) =>
    displayText(amount, {abbreviate, twoDecimals, integerOnly: false}),

  formatUID,
  formatEmail,
  formatPhone,
};

/** For display, in the signed-in user's currency. */
export const formatNumberForUser = (amount: Operand, abbreviate = true, integerOnly = false, twoDecimals = true) =>
  NumberUtil.formatNumber1(amount, abbreviate, integerOnly || isIntegerCurrency(EventHub.currency), twoDecimals);
