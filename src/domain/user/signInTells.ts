import type {Failure} from '@/core/network/callApi';
import {RESULT_CODES} from '@/core/network/resultCodes';
import {Toast} from '@/core/overlay/Toast';
import type {AppDispatch, AppThunk} from '@/core/store/state';
import {isWrong} from '@/domain/oneTimeCode/codeFailures';
import {resultText} from '@/i18n';

/** The step that got no answer last, and whose. */
let unanswered: {step: string; dispatch: AppDispatch} | undefined;

/**
 * For a step that nothing shows but the next sign-in: a new account or password, or what must be bound first. Makes a
 * `failCatch`: where the same step got no answer before, a refusal may speak of its success, and the user is asked to
 * sign in.
 */
export const signInTells =
  (name: string, signIn: () => void, explain: (failure: Failure) => void): AppThunk<(failure: Failure) => void> =>
  (dispatch, getState) => {
    const step = `${name} ${getState().user.Token}`;
    return (failure) => {
      const isInDoubt = unanswered?.step === step && unanswered.dispatch === dispatch;
      if (typeof failure === 'string') unanswered = {step, dispatch};
      if (typeof failure === 'string' || !isInDoubt || isWrong(failure)) return explain(failure);
      unanswered = undefined;
      signIn();
      Toast.showError({title: resultText(RESULT_CODES.RESPONSE_LOGIN_EXPIRE)});
    };
  };
