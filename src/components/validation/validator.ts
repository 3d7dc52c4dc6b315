/*
 * Checks what a user types into sign-in and security forms, by lists of steps in which the first
 * failing one decides the answer. `message` turns that answer into a text or its key, while
 * `outcome` turns it into a promise that rejects with a row name. A list is built in full before
 * it is searched, so every condition is evaluated and none may count on an earlier one having
 * passed. Nothing is kept between calls.
 */
import {APP_CONSTANTS} from '@/core/config/constants';
import {INPUT_PATTERNS} from '@/core/config/patterns';
import {t, type HttpRow, type TextKey} from '@/i18n';

const {PASSWORD_LENGTH_MIN, PHONE_LENGTH_MAX, PHONE_LENGTH_MIN, PIN_LENGTH, UID_LENGTH_MIN} = APP_CONSTANTS;

/**
 * Compared as whole strings: 111111 is not listed and passes.
 */
const WEAK_PINS = ['000000', '123456'];
const ONE_TIME_CODE = /^[0-9]{6}$/;
/**
 * Anchored at both ends and limited to digits, so a number with a country prefix such as "+65"
 * fails whatever its length.
 */
const PHONE_NUMBER = new RegExp(`^[0-9]{${PHONE_LENGTH_MIN},${PHONE_LENGTH_MAX}}$`);

type Typed = string | null | undefined;
type NewPin = {NewPwd: Typed; ConfirmPwd: Typed};

/** In the order in which they are checked: the first that fails gives the answer. */
type Steps<Key> = [fails: boolean, key: Key][];

/** Nothing when all is well. A form that keeps the key rather than its text follows a change of language. */
type Message<KeyOnly> = (KeyOnly extends true ? TextKey : string) | undefined;

/**
 * Without a failing step `find` gives undefined and `?.` passes it on, so undefined means that all
 * is well.
 */
const firstFailure = <Key>(steps: Steps<Key>) => steps.find(([fails]) => fails)?.[1];

/**
 * Ties the result type to the flag: `true` gives a `TextKey`, and a call without the flag falls
 * back to `false` and gives a string. The looser signature below is hidden from callers.
 */
function message<KeyOnly extends boolean = false>(steps: Steps<TextKey>, keyOnly?: KeyOnly): Message<KeyOnly>;
function message(steps: Steps<TextKey>, keyOnly = false) {
  const key = firstFailure(steps);
  // The test of `key` comes first so that `t` is never asked for the text of undefined.
  return key && !keyOnly ? t(key) : key;
}

/** Rejects with the bare name of a row of the `http` texts, which a form shows as it shows a result code. */
function outcome(steps: Steps<HttpRow>): Promise<void> {
  const row = firstFailure(steps);
  // The rejection is a bare string and no Error, so a handler must not look for `message` or a
  // stack on it.
  return row ? Promise.reject(row) : Promise.resolve();
}

/**
 * The fallback matters: `test` turns its argument into a string, and would otherwise examine the
 * words "null" or "undefined".
 */
const isEmail = (text: Typed) => INPUT_PATTERNS.emailCheck.test(text ?? '');
/**
 * For null and undefined the length is undefined, which equals no number, so a PIN that was never
 * typed counts as one of the wrong length.
 */
const isPinLong = (text: Typed) => text?.length === PIN_LENGTH;
/**
 * An empty or missing PIN is not in the list and gives true, so it must be caught separately, as
 * `changepin` and `resetpin` do by testing the length first.
 */
const checkCodeSafe = (pin: Typed) => !WEAK_PINS.includes(pin ?? '');

/**
 * Shared by first choice and change of a password. The callers put their own step in front, and it
 * takes precedence over both of these.
 */
const newPasswordSteps = (password: string, confirmation: string): Steps<TextKey> => [
  [password !== confirmation, 'http.NewPwdIsInconsistent'],
  [!INPUT_PATTERNS.passwordCheck.test(password), 'http.Register_Password_Tip'],
];

/**
 * The two steps that `changepin` and `resetpin` have in common, spread in after their own.
 */
const newPinSteps = ({NewPwd, ConfirmPwd}: NewPin): Steps<HttpRow> => [
  [NewPwd !== ConfirmPwd, 'NewPinIsInconsistent'],
  [!checkCodeSafe(NewPwd), 'CODE_NOT_SAFE'],
];

/** The checks of typed sign-in and security data. Upper limits of length are kept by the input fields. */
export const Validator = {
  checkAccount: (account: Typed) => message([[!account, 'page.Login_Account_Tip']]),

  // The length comes first, so "ab12" is reported as too short. "1abc23" gets through the first
  // two steps and fails only at the last.
  checkUID: <KeyOnly extends boolean = false>(uid: string, keyOnly?: KeyOnly) =>
    message(
      [
        [uid.length < UID_LENGTH_MIN, 'page.UID_Error_Length'],
        [!INPUT_PATTERNS.uidCheck1.test(uid), 'page.UID_Error_Contain'],
        [!INPUT_PATTERNS.uidCheck2.test(uid), 'page.UID_Error_Letter'],
      ],
      keyOnly,
    ),

  checkPasswordConfirm: <KeyOnly extends boolean = false>(password: string, confirmation: string, keyOnly?: KeyOnly) =>
    message(
      [
        [password.length < PASSWORD_LENGTH_MIN, 'http.PasswordMustNotBeLessThan6Character'],
        ...newPasswordSteps(password, confirmation),
      ],
      keyOnly,
    ),

  // An unchanged password is reported even when the confirmation differs too: old123 to old123,
  // confirmed by "other", gives `PWD_OLD_NEW_SAME`.
  checkPasswordChange: (old: string, password: string, confirmation: string) =>
    message([[old === password, 'http.PWD_OLD_NEW_SAME'], ...newPasswordSteps(password, confirmation)]),

  checkPin: (pin: string, repetition: string) =>
    message([
      [pin !== repetition, 'page.Pin_Error_Not_Same'],
      [!checkCodeSafe(pin), 'http.CODE_NOT_SAFE'],
    ]),

  // Takes plain strings and returns a text at once, whereas `changepin` also tests the lengths and
  // answers by a promise.
  checkPinChange: (old: string, pin: string, confirmation: string) =>
    message([
      [old === pin, 'http.PWD_OLD_NEW_SAME'],
      [pin !== confirmation, 'http.NewPinIsInconsistent'],
      [!checkCodeSafe(pin), 'http.CODE_NOT_SAFE'],
    ]),

  checkEmail: <KeyOnly extends boolean = false>(email: Typed, keyOnly?: KeyOnly) =>
    message([[!isEmail(email), 'http.EmailFormatIsIncorrect']], keyOnly),

  checkPhone: <KeyOnly extends boolean = false>(phone: Typed, keyOnly?: KeyOnly) =>
    message([[!PHONE_NUMBER.test(phone ?? ''), 'http.PleaseEnterCorrectMobileNo']], keyOnly),

  checkCodeSafe,

  bindverificationEmail: ({Email}: {Email: Typed}) => outcome([[!isEmail(Email), 'EmailFormatIsIncorrect']]),

  // Both fields share one step, so the answer does not tell which of them failed.
  verificationEmailOrCode: ({Email, Code}: {Email: Typed; Code: Typed}) =>
    outcome([[!isEmail(Email) || !ONE_TIME_CODE.test(Code ?? ''), 'EmailOrCodeIncorrect']]),

  // @unused These two.
  changepin: (pins: NewPin & {OldPwd: Typed}) =>
    outcome([
      [![pins.OldPwd, pins.NewPwd, pins.ConfirmPwd].every(isPinLong), 'PinCanNotBeBlank'],
      [pins.OldPwd === pins.NewPwd, 'PWD_OLD_NEW_SAME'],
      ...newPinSteps(pins),
    ]),

  // With the length of both tested first, an empty confirmation gives `PinCanNotBeBlank` and not
  // `NewPinIsInconsistent`.
  resetpin: (pins: NewPin) =>
    outcome([[![pins.NewPwd, pins.ConfirmPwd].every(isPinLong), 'PinCanNotBeBlank'], ...newPinSteps(pins)]),
};
