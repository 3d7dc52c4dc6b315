import {INPUT_PATTERNS} from '@/core/config/patterns';
import {hasDecimalComma} from '@/platform/device/decimalComma';

/** Stands between the thousands of an amount field where a comma may be a decimal sign: nobody types or misreads it. */
const GAP = '\u00a0';

/** As in "Rp.5.000". */
const ABBREVIATIONS = /[a-z]+\.?/gi;
const NUMBERS = /[.,]?\d[\d.,\u00a0]*/g;
/** In groups of three, whose sign may follow on the field's own gaps. */
const GROUPED = /^\d{1,3}(\u00a0\d{3})*([.,])\d{3}(\2\d{3})*$/;

const digitsOf = (text: string) => text.replace(INPUT_PATTERNS.moneyIntCheck, '');

/** Whether one text becomes the other by a digit more, a digit less, or none at all. */
function isOneKey(one: string, other: string) {
  const [short, long] = one.length < other.length ? [one, other] : [other, one];
  const growth = long.length - short.length;
  const fits = (_: unknown, at: number) => long.slice(0, at) + long.slice(at + growth) === short;
  return growth < 2 && Array.from({length: short.length + 1}).some(fits);
}

/** Two digits behind a comma that the field did not write: "50000,00" was pasted, whatever its digits have in common with `shown`. */
const hasPastedCents = (typed: string, shown: string) => /,\d\d$/.test(typed) && !shown.startsWith(typed.slice(0, -2));

/**
 * A whole number has no decimals that a comma could be taken for, so it keeps those that fee and balance have too.
 * Without a comma nobody asks: a browser's first answer would hold up the drawing of the whole form.
 */
const takesDecimalComma = (text: string, isWhole: boolean) => !isWhole && text.includes(',') && hasDecimalComma();

/** How an amount field writes an amount with thousands commas. */
export const fieldText = (amount: string, isWhole: boolean) =>
  takesDecimalComma(amount, isWhole) ? amount.replace(/,/g, GAP) : amount;

/**
 * The amount in a field's text, without commas; nothing where it cannot be told. `shown` is what the field showed before,
 * with thousands commas, and `heard` the text that came before this one: while a slow phone has not drawn the answer, the
 * next key joins that. Wherever a sign has two readings, the smaller amount counts: too little is typed again, too much is
 * gone.
 *
 * A whole number keeps a decimal sign with what is typed behind it: dropped at once, the next digits would join the
 * number. Three of them make a thousand.
 */
export function readTyped(written: string, shown: string, isWhole: boolean, heard = shown): string | undefined {
  const typed = written.replace(/。/g, '.'); // as a Chinese keyboard may write it
  const hasComma = takesDecimalComma(typed, isWhole);
  const isKey = [shown, heard].some(
    (before) => !hasPastedCents(typed, before) && isOneKey(digitsOf(typed), digitsOf(before)),
  );
  // While keys are pressed, a comma that is no decimal sign is the field's own or a thousand's. Only a whole number can
  // take a new one for a point without harm.
  const text = isKey && !hasComma ? typed.replace(/,$/, isWhole ? '.' : '').replace(/,/g, GAP) : typed;
  const [number, ...others] = text.replace(ABBREVIATIONS, ' ').match(NUMBERS) ?? [];
  if (!number) return /[.,]/.test(text) ? '0.' : '';
  if (others.length) return undefined;

  const end = Math.max(number.lastIndexOf('.'), number.lastIndexOf(','));
  const sign = number.charAt(end);
  if (end < 0) {
    // Without its point 12.50 would become 1250.
    const hasLostPoint = digitsOf(typed) === digitsOf(shown) && /\.\d/.test(shown);
    return hasLostPoint ? undefined : digitsOf(number);
  }
  const isThousand = isWhole || (sign === ',' && !hasComma) || number.indexOf(sign) < end;
  if (isThousand && GROUPED.test(number)) return digitsOf(number);

  const [before, behind] = [number.slice(0, end), number.slice(end + 1)];
  if (/[.,]/.test(before) && (before.includes(sign) || !GROUPED.test(before))) return undefined;
  return isWhole && !isKey ? digitsOf(before) : `${digitsOf(before)}.${digitsOf(behind)}`;
}
