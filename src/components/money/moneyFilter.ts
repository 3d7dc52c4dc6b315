import {APP_CONSTANTS} from '@/core/config/constants';
import {cutTo, exact, isIntegerCurrency, plainAmount, type Absent, type Amount} from './amount';
import {asTyped, inFull} from './moneyFormat';
import {readTyped} from './typedAmount';

export type MoneyRules = {
  /** Rupiah and dong are typed as whole numbers. */
  currency?: string | null;
  /** Whole numbers whatever the currency. */
  isInt?: boolean;
  /** The most digits before the point. */
  maxLength?: number;
  /** A larger amount is replaced by this one. */
  maxAmount?: Amount | null;
  /** A field that is left empty becomes "0". */
  isGame?: boolean;
};

/** What a screen may change while the field is shown. */
export type Steering = Pick<MoneyRules, 'currency'> & {
  /** The first text. A changed one with another number replaces the text, unfiltered. */
  defaultValue?: Amount | null;
  title?: string;
};

export type MoneyField = MoneyRules & Steering;

const NO_CENTS = '0.00';

export const takesWholeNumbers = ({isInt, currency}: MoneyRules) => Boolean(isInt) || isIntegerCurrency(currency);

const beforePoint = (text: string) => text.replace(/\..*/, '');

/** Read as far as the text is a number. NaN if it is none, and so for the empty text. */
const numberOf = (text: Amount | Absent) => exact(/^-?\d*\.?\d*/.exec(plainAmount(text))?.[0] || NaN);

function withTwoDecimalsAtMost(text: string, shown: string) {
  // A digit typed behind "0.00" starts a new amount, but 0.005, pasted or given by the screen, must not become 5.
  const kept = shown === NO_CENTS && text.startsWith(NO_CENTS) ? text.slice(NO_CENTS.length) : text;
  const cut = kept.replace(/(\..{2}).+/, '$1');
  return cut === NO_CENTS ? '' : cut;
}

function underCeiling(text: string, rules: MoneyRules) {
  const ceiling = numberOf(rules.maxAmount);
  if (!numberOf(text).gt(ceiling)) return text;
  // Rounded, the ceiling could come out above the balance that it stands for.
  return ceiling.lt(0) ? '0' : cutTo(rules.maxAmount, takesWholeNumbers(rules) ? 0 : 2);
}

/** The text to show for an amount without commas. One that cannot be shown gives `shown`. */
function ruledText(amount: string, shown: string, rules: MoneyRules) {
  const maxLength = rules.maxLength || APP_CONSTANTS.MONEY_LENGTH_MAX;

  let text = withTwoDecimalsAtMost(amount.replace(/^0(?=\d)/, ''), shown);
  if (beforePoint(text).length > maxLength) text = text.slice(0, maxLength);
  text = underCeiling(text, rules).replace(/^\./, '0.');

  if (text.startsWith('00')) return shown;
  return numberOf(text).gt(0) ? asTyped(text) : text;
}

/**
 * The text to show after an edit made `typed` of `shown`, or of the text `heard` last. An edit that is refused gives
 * `shown`.
 */
export function filterMoney(typed: string, shown: string, rules: MoneyRules, heard?: string): string {
  const amount = readTyped(typed, shown, takesWholeNumbers(rules), heard);
  return amount === undefined ? shown : ruledText(amount, shown, rules);
}

/** What a screen is told of the shown text: a whole number without the decimals that it sheds when it is left. */
export const toldText = (shown: string, rules: MoneyRules) => (takesWholeNumbers(rules) ? beforePoint(shown) : shown);

/** Without empty cents, so that more digits can be typed at once. */
export const textOnFocus = (shown: string) => shown.replace(/\.00$/, '');

export function textOnBlur(shown: string, rules: MoneyRules): string {
  if (!shown) return rules.isGame ? '0' : '';
  return inFull(cutTo(shown, takesWholeNumbers(rules) ? 0 : 2), rules.currency);
}

export const pushedText = (value: Amount | Absent) => (typeof value === 'number' ? plainAmount(value) : (value ?? ''));

function replacesText(pushed: string, shown: string, isFocus: boolean) {
  // Some screens hand a zero back as the empty text, which must not take "0." from under the user's fingers.
  if (!pushed && isFocus && numberOf(shown).isZero()) return false;
  return !numberOf(pushed).eq(numberOf(shown));
}

/**
 * What becomes of the text when the screen changes the field's properties. A lower ceiling leaves it alone: what the user
 * has typed may not turn into another amount under his thumb.
 */
export function followScreen({shown, isFocus}: {shown: string; isFocus: boolean}, before: Steering, now: MoneyField) {
  const pushed = pushedText(now.defaultValue);
  const isPushed = pushed !== pushedText(before.defaultValue) && replacesText(pushed, shown, isFocus);
  const text = isPushed ? pushed : shown;

  const endsTyping = now.currency !== before.currency && now.title === before.title;
  return {text: endsTyping ? textOnBlur(ruledText(plainAmount(text), text, now), now) : text, endsTyping};
}
