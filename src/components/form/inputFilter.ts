import {INPUT_PATTERNS} from '@/core/config/patterns';

export type InputRules = {
  /** Hears of each typed text first, and gives the one on which the other rules work. */
  read?: (typed: string) => string;
  /** A change that makes the text longer is refused. What the other rules remove does not count, but for a password's signs. */
  maxLength?: number;
  /** A change is refused whole, and nothing is cut, when this holds for the text that it would leave. */
  isRefused?: (text: string) => boolean;
  /** The text must match it; else only the characters that match it by themselves stay. */
  reg?: RegExp;
  /** Every match is removed. */
  fixReg?: RegExp;
  /** Removes Chinese ideographs and emoji, and makes one blank of each run of white space. */
  isRealName?: boolean;
  /** A secret. With `isRealName` only the characters that a password may have stay. */
  isSecure?: boolean;
  /** Lets a secret keep the other characters too. */
  isNotLimitPwd?: boolean;
  /** A larger number is replaced by this one. */
  maxNumber?: number;
  /** The text is rewritten as a whole number without leading zeros. */
  isInt?: boolean;
};

const IDEOGRAPHS = /[\u4e00-\u9fa5]/g;

// Written in UTF-16 code units, which every engine takes.
const FLAG = '(?:\\ud83c[\\udde6-\\uddff]){2}';
const BEYOND_BASIC_PLANE = '[\\ud800-\\udbff][\\udc00-\\udfff]';
const SKIN_TONE = '\\ud83c[\\udffb-\\udfff]';
const TRIMMINGS = `[\\ufe0e\\ufe0f]?(?:[\\u0300-\\u036f\\ufe20-\\ufe23\\u20d0-\\u20f0]|${SKIN_TONE})?`;
const picture = (signs: string) => `(?:${FLAG}|${BEYOND_BASIC_PLANE}|[${signs}])${TRIMMINGS}`;
// Behind a joiner any sign belongs to the emoji, as the female sign does to the running woman.
const EMOJI = new RegExp(`${picture('\\u2700-\\u27bf')}(?:\\u200d${picture('\\u203c-\\u3299')})*`, 'g');
const SIGNS = /[\d*#]\ufe0f?\u20e3|[\u203c-\u3299]\ufe0f\u200d?|[\u2122-\u2b55\u303d\u3030]/g;

// Unlike `test`, `search` does not remember a position in a global pattern.
const matches = (text: string, pattern: RegExp) => text.search(pattern) >= 0;

function keepMatching(text: string, pattern: RegExp) {
  if (matches(text, pattern)) return text;
  return Array.from(text)
    .filter((character) => matches(character, pattern))
    .join('');
}

/** Removes Chinese ideographs and emoji. */
export const withoutPictures = (text: string) => text.replace(IDEOGRAPHS, '').replace(EMOJI, '');

/** Works on the digits: as a number, a long text would come back rounded or with an exponent. */
function wholeNumber(text: string) {
  const [, sign = '', digits = ''] = /^\s*\+?(-?)0*(\d+)/.exec(text) ?? [];
  return digits === '0' ? digits : sign + digits;
}

/** What a field shows once the user has changed its text from `previous` to `typed`. */
export function filterInput(typed: string, previous: string, rules: InputRules): string {
  const {read = String, maxLength, reg, fixReg, isRealName, isSecure, isNotLimitPwd, maxNumber, isInt} = rules;
  let text = read(typed);
  if (reg) text = keepMatching(text, reg);
  if (isRealName) text = withoutPictures(text).replace(SIGNS, '').replace(/\s+/g, ' ');
  if (isRealName && isSecure && !isNotLimitPwd) text = text.replace(INPUT_PATTERNS.password1, '');
  if (fixReg) text = text.replace(fixReg.global ? fixReg : new RegExp(fixReg.source, `${fixReg.flags}g`), '');
  // A password that lost a sign unseen would lock its user out.
  const counted = isSecure && !reg ? typed.trim() : text;
  if (maxLength && counted.length > maxLength) text = previous.slice(0, maxLength);
  if (maxNumber !== undefined && Number(text) > maxNumber) text = String(maxNumber);
  if (rules.isRefused?.(text)) return previous;
  return isInt ? wholeNumber(text) : text;
}
