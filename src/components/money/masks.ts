import type {Absent} from './amount';

type Mask = readonly [shownFirst: number, stars: number, shownLast: number];

const USUAL_MASK: Mask = [2, 3, 3];
const MASKS_BY_LENGTH: Partial<Record<number, Mask>> = {1: [1, 7, 0], 2: [1, 6, 1], 3: [2, 6, 1], 4: [2, 4, 2]};

export function formatUID(uid: string | number | Absent): string {
  const text = String(uid ?? '');
  const [first, stars, last] = MASKS_BY_LENGTH[text.length] ?? USUAL_MASK;
  return text.slice(0, first) + '*'.repeat(stars) + text.slice(text.length - last);
}

export function formatEmail(email: string | Absent): string {
  if (!email) return '';
  const at = email.indexOf('@');
  return at < 0 ? formatUID(email) : `${email.slice(0, Math.min(at, 2))}***${email.slice(at)}`;
}

/** A calling code may stand before the number, as in "60-1234567". */
export function formatPhone(phone: string | Absent): string {
  if (!phone) return '';
  const dash = phone.indexOf('-');
  return dash < 0 ? formatUID(phone) : `+${phone.slice(0, dash)} ${formatUID(phone.slice(dash + 1))}`;
}
