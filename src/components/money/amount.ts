import Decimal from 'decimal.js';
import {APP_CONSTANTS} from '@/core/config/constants';
import type {Amount} from '@/core/store/userRecord';

/** As a text it may carry thousands commas. */
export type {Amount};
export type Absent = null | undefined;

// Enough digits that no sum or product of amounts is ever rounded, and a quotient is only cut.
const Exact = Decimal.clone({precision: 64, rounding: Decimal.ROUND_DOWN});

const PLAIN_DECIMAL = /^[-+]?(\d+\.?\d*|\.\d+)$/;

export const isAbsent = (value: unknown): value is Absent => value === null || value === undefined;

export const isIntegerCurrency = (currency: string | Absent) => APP_CONSTANTS.INT_CURRENCYS.includes(currency ?? '');

/** The amount without commas or exponent: what a screen keeps of the text that a money input reports. */
export function plainAmount(amount: Amount | Absent): string {
  return typeof amount === 'number' ? new Exact(amount).toFixed() : (amount ?? '').replace(/,/g, '').trim();
}

/** For sums and comparisons on decimal digits. No amount counts as zero; a text that is no number is NaN. */
export function exact(amount: Amount | Absent): Decimal {
  const text = plainAmount(amount) || '0';
  return new Exact(PLAIN_DECIMAL.test(text) ? text : NaN);
}

/** An amount field also reports when it only writes its amount in another way, as on being entered or left. */
export const isSameAmount = (one: Amount | Absent, other: Amount | Absent) => exact(one).eq(exact(other));

/** Cut, never rounded, and written with exactly this many decimals. */
export const cutTo = (amount: Amount | Absent, decimals: number) => exact(amount).toFixed(decimals, Decimal.ROUND_DOWN);

const INTEGER_DIGITS: Partial<Record<string, number>> = {VND: 10, THB: 10, IDR: 10, USD: 7};

/** How many digits an amount field takes before the point. */
export const digitLimitOf = (currency: string | Absent) => INTEGER_DIGITS[currency ?? ''] ?? 8;
