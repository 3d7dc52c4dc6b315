import {NavUtil} from '@/core/navigation/navUtil';
import {callApi, failureCode} from '@/core/network/callApi';
import type {AlertOptions} from '@/core/overlay/AlertDialog';
import {isTakenOver} from '@/core/session/globalError';
import type {AppThunk} from '@/core/store/state';
import {resultText, t} from '@/i18n';

export type Outcome<Answer> =
  | {kind: 'answered'; answer: Answer | null}
  | {kind: 'failed'; code: string}
  /** The maintenance page or the error dialog has taken over. */
  | {kind: 'interrupted'};

/** After an absence these requests keep the user from the app, and a silent network must not do so without a word. */
const PATIENCE_MS = 15_000;

/** A request of the start-up, which shows neither the loading overlay nor a toast. */
export const startRequest =
  <Answer>(api: string, fields: object): AppThunk<Promise<Outcome<Answer>>> =>
  (dispatch, getState) =>
    new Promise((resolve) => {
      // Counts only when the answer has not been taken. An expired session shows no dialog while nobody is signed in.
      const end = () =>
        resolve(isTakenOver(getState()) ? {kind: 'interrupted'} : {kind: 'failed', code: 'HttpConnectError'});
      dispatch(
        callApi<Answer | null>({
          api,
          body: JSON.stringify(fields),
          loading: false,
          patience: NavUtil.getCurrentNav(getState().nav) === 'splash' ? undefined : PATIENCE_MS,
          success: (answer) => resolve({kind: 'answered', answer}),
          failCatch: (failure) => resolve({kind: 'failed', code: failureCode(failure)}),
          done: end,
          // A faulty configuration may allow no request at all.
          dropped: end,
        }),
      );
    });

/** Nothing lies behind this alert but the splash art, so the back button tries again too. */
export const retryAlert = (code: string, retry: () => void): AlertOptions => ({
  title: resultText(code),
  confirmTitle: t('page.Common_Retry'),
  confirmAction: retry,
  autoCloseAction: retry,
});
