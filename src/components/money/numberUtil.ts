import Decimal from 'decimal.js';
import {exact, type Absent, type Amount} from './amount';

type Operand = Amount | Absent;

function hundredthsOf(a: Operand, b: Operand, rounding: Decimal.Rounding) {
  return exact(a).div(exact(b)).toDecimalPlaces(10, Decimal.ROUND_DOWN).toDecimalPlaces(2, rounding).toNumber();
}

export const NumberUtil = {
  /** The exact sum: 0.1 and 0.2 give 0.3. */
  safePlus: (a: Operand, b: Operand) => exact(a).plus(exact(b)).toNumber(),

  /** The exact product. */
  multiplicationUtil: (a: Operand, b: Operand) => exact(a).times(exact(b)).toNumber(),

  /** The quotient rounded to two decimals, halves up. */
  divisionUtil: (a: Operand, b: Operand) => hundredthsOf(a, b, Decimal.ROUND_HALF_CEIL),

  /** The quotient floored to two decimals. */
  divisionUtil1: (a: Operand, b: Operand) => hundredthsOf(a, b, Decimal.ROUND_FLOOR),
};
