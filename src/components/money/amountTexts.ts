import Decimal from 'decimal.js';
import {cutTo, exact, isAbsent, plainAmount, type Absent, type Amount} from './amount';

/** From the largest down. Thousands are abbreviated only from ten of them on. */
const ABBREVIATIONS = [
  {from: 1e9, unit: 1e9, suffix: 'B'},
  {from: 1e6, unit: 1e6, suffix: 'M'},
  {from: 1e4, unit: 1e3, suffix: 'K'},
];

/** Shown for what is not known or is no number, so that it is not taken for a balance of zero. */
export const UNKNOWN = '--';

/** Stands for every balance while the user has them hidden. */
export const HIDDEN_AMOUNT = '******';

type DisplayRules = {
  abbreviate: boolean;
  /** Off, an amount that is written out keeps the decimals that it has. */
  twoDecimals: boolean;
  /** An amount that is written out ends before its point. An abbreviated one keeps its decimals. */
  integerOnly: boolean;
};

function withCommas(digits: string) {
  return digits.replace(/^\d+/, (whole) => whole.replace(/\B(?=(\d{3})+$)/g, ','));
}

/** An amount for the eye. Abbreviated it is cut; written out it is rounded, halves up. */
export function displayText(amount: Amount | Absent, {abbreviate, twoDecimals, integerOnly}: DisplayRules): string {
  if (isAbsent(amount)) return UNKNOWN;
  const text = plainAmount(amount);
  const sign = text.includes('-') ? '-' : '';
  const digits = text.replace('-', '');
  const magnitude = exact(digits);
  if (magnitude.isNaN() || magnitude.isNegative()) return UNKNOWN;

  const short = abbreviate && ABBREVIATIONS.find(({from}) => magnitude.gte(from));
  if (short) {
    const units = magnitude.div(short.unit).toDecimalPlaces(2, Decimal.ROUND_DOWN);
    return sign + withCommas(units.toFixed()) + short.suffix;
  }

  const written = twoDecimals
    ? magnitude.toFixed(2, Decimal.ROUND_HALF_UP)
    : cutTo(digits, 0) + digits.replace(/^[^.]*/, '');
  return sign + withCommas(integerOnly ? written.replace(/\..*/, '') : written);
}

/** An amount for the server: cut, never rounded. What is absent, empty or no number is never made into one. */
export function uploadText<Given extends Amount | Absent>(
  amount: Given,
  isInteger: boolean,
): string | (Given & Absent) {
  if (isAbsent(amount)) return amount;
  const text = plainAmount(amount);
  return !text || exact(text).isNaN() ? text : cutTo(text, isInteger ? 0 : 2);
}
