import {failureCode, type Failure} from '@/core/network/callApi';
import {RESULT_CODES} from '@/core/network/resultCodes';
import {fillText, resultText, t, type TextKey} from '@/i18n';

export const CODE_RESULTS = {
  /** `Data` is a `SlideChallenge`. */
  PUZZLE_NEEDED: 'E281',
  TOO_FREQUENT: 'E282',
  PUZZLE_WRONG: 'E283',
  SMS_INVALID: 'E279',
  EMAIL_INVALID: 'E280',
} as const;

/** An error toast, or an alert with a text or a title and one button. */
export type CodeNotice = {toast: string} | {content: string} | {title: string};

const RETRY_TEXTS = new Map<string, TextKey>([
  [RESULT_CODES.SMS_CODE_WRONG, 'page.Code_SMS_Retry'],
  [RESULT_CODES.EMAIL_CODE_WRONG, 'page.Code_Email_Retry'],
]);
const NO_LONGER_VALID: string[] = [CODE_RESULTS.SMS_INVALID, CODE_RESULTS.EMAIL_INVALID, RESULT_CODES.CODE_EXPIRE];

const toastOf = (code: string) => ({
  toast: code === CODE_RESULTS.PUZZLE_WRONG ? t('page.Code_Correct_Not') : resultText(code),
});

/** What the user is told when no code was sent. */
export function sendFailureNotice(failure: Failure): CodeNotice {
  const code = failureCode(failure);
  return code === CODE_RESULTS.TOO_FREQUENT ? {content: resultText(code)} : toastOf(code);
}

/** What the user is told when a request that carried the typed code has failed. */
export function checkFailureNotice(failure: Failure): CodeNotice {
  const code = failureCode(failure);
  const retryText = RETRY_TEXTS.get(code);
  const triesLeft = typeof failure === 'string' ? 0 : Number(failure.Data);
  if (retryText && triesLeft > 0) return {content: fillText(t(retryText), {$TIMES$: triesLeft})};
  return retryText || NO_LONGER_VALID.includes(code) ? {content: resultText(code)} : toastOf(code);
}
