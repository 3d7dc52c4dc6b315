import {plainAmount, type Absent, type Amount} from '@/components/money/amount';
import {displayText, uploadText} from '@/components/money/amountTexts';

/** For the server: cut to two decimals, or to whole units. */
export const exchangeMoneyFormat = <Given extends Amount | Absent>(value: Given, isInt = false) =>
  uploadText(value, isInt);

/** For an amount field, with thousands commas. */
export const exchangeFormatNumber = (value: Amount, integerOnly = false, twoDecimals = false) =>
  displayText(value, {abbreviate: false, twoDecimals, integerOnly});

// The conversion is reckoned in doubles on purpose. It must agree with the server's, to which 2.675 is 2.67.

function digitsOf(value: Amount) {
  const [whole = '', decimals = ''] = plainAmount(value).split('.');
  return {digits: Number(whole + decimals), scale: decimals.length};
}

/** The product of the two as whole numbers, divided back and rounded to two decimals. */
function convert(value: Amount, rate: number) {
  const [one, other] = [digitsOf(value), digitsOf(rate)];
  return ((one.digits * other.digits) / Number(`1e${one.scale + other.scale}`)).toFixed(2);
}

/** The search starts a step or two from its end. One that goes on has met figures too large for their cents. */
const MOST_STEPS = 1000;

/** From `first`, the nearest amount that buys what is wanted, or else the last one that buys less. */
function searchSource(wanted: number, first: string, rate: number, isInt: boolean) {
  const textOf = (units: number) => (isInt ? String(units) : (units / 100).toFixed(2));
  const surplusOf = (units: number) => Number(convert(textOf(units), 1 / rate)) - wanted;
  let units = Number(first.replace('.', ''));
  const direction = -Math.sign(surplusOf(units));

  for (let steps = 0; steps <= MOST_STEPS; steps++, units += direction) {
    const surplus = surplusOf(units);
    if (surplus === 0 || (direction < 0 && surplus < 0)) return textOf(units);
    if (direction > 0 && surplus > 0) return textOf(units - 1);
  }
  return undefined;
}

type Conversion = {
  value: Amount;
  /** Units of the result for one of `value`. */
  rate: number;
  /** `value` is what is given. Otherwise it is what shall be received. */
  isSource?: boolean;
  /** The result is in whole units. */
  isInt?: boolean;
};

/** The amount on the other side of an exchange. None without a positive rate. */
export function exchangeCalculateAmount({value, rate, isSource = true, isInt = false}: Conversion): string | undefined {
  if (!(rate > 0 && Number.isFinite(rate)) || !Number.isFinite(digitsOf(value).digits)) return undefined;
  const direct = exchangeMoneyFormat(convert(value, rate), isInt);
  return isSource ? direct : searchSource(Number(plainAmount(value)), direct, rate, isInt);
}
