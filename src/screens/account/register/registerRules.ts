import type {GateTexts} from '@/components/permissions/permissionGate';
import {Validator} from '@/components/validation/validator';
import {failureCode, type Failure} from '@/core/network/callApi';
import type {CodeMachine} from '@/domain/oneTimeCode/codeMachine';
import {resultText, type TextKey} from '@/i18n';

/** For the scanner that reads a referrer's code. */
export const CAMERA_TEXTS: GateTexts = {explanation: 'error.Auth_Register1', refused: 'error.Auth_Register'};

export const REGISTER_RESULTS = {
  FAILED: 'E100',
  UID_TAKEN: 'E148',
  /** `Data` is the word. */
  UID_HAS_REFUSED_WORD: 'E264',
} as const;

/** As a `uidError` it puts the cross beside the UID and no notice above the form: a toast has named the word. */
const REFUSED_WORD = '&XRS&';

export type NewAccount = {uid: string; password: string; passwordConfirm: string};

/** Keys rather than texts, because the language can be changed on the form. */
export type FormErrors = {uidError: TextKey | typeof REFUSED_WORD | undefined; errorInfo: TextKey | undefined};

export const NO_ERRORS: FormErrors = {uidError: undefined, errorInfo: undefined};

export const errorNotice = ({uidError, errorInfo}: FormErrors) =>
  uidError && uidError !== REFUSED_WORD ? uidError : errorInfo;

export function uidErrors(uid: string): FormErrors | undefined {
  const uidError = Validator.checkUID(uid, true);
  return uidError && {...NO_ERRORS, uidError};
}

type Contact = Pick<CodeMachine, 'isPhone'> & {state: {phone: string; email: string}};

/** The first thing that is wrong, from the top of the form. Only the chosen channel's contact counts. */
export function formErrors(account: NewAccount, {isPhone, state}: Contact): FormErrors | undefined {
  const errorInfo =
    Validator.checkPasswordConfirm(account.password, account.passwordConfirm, true) ??
    (isPhone ? Validator.checkPhone(state.phone, true) : Validator.checkEmail(state.email, true));
  return uidErrors(account.uid) ?? (errorInfo && {...NO_ERRORS, errorInfo});
}

/** What the form shows when the server has refused the UID itself. */
export function uidRefusal(failure: Failure): (FormErrors & {toast?: string}) | undefined {
  const code = failureCode(failure);
  if (code === REGISTER_RESULTS.UID_TAKEN) return {...NO_ERRORS, uidError: 'page.UID_Error_Exist'};
  if (code !== REGISTER_RESULTS.UID_HAS_REFUSED_WORD || typeof failure === 'string') return undefined;
  return {...NO_ERRORS, uidError: REFUSED_WORD, toast: resultText(code, failure.Data)};
}
