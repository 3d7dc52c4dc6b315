import type {AppThunk} from '@/core/store/state';
import {failureCode, type Failure, type RequestDescription} from './callApi';
import {callWithOrderToken} from './orderToken';
import {RESULT_CODES} from './resultCodes';
import {showFailure} from './showFailure';

/** A question whose answer shows whether a change has been made. */
export type Evidence<Answer> = Pick<RequestDescription, 'api'> & {body?: string; isDone: (answer: Answer) => boolean};

/** Nothing is ever done with a wrong code. Any other refusal may come from a success. */
const WRONG_CODES: string[] = [RESULT_CODES.SMS_CODE_WRONG, RESULT_CODES.EMAIL_CODE_WRONG];
export const isWrongCode = (failure: Failure) => WRONG_CODES.includes(failureCode(failure));

/** When the connection breaks, the platform may not have finished yet. */
export const SETTLING_MS = 2000;
/** The user has waited for the change itself already. */
const PATIENCE_MS = 10_000;

/**
 * Makes the `failCatch` of a request that is refused once it has succeeded:
 *
 *     callApi({api, body, success, failCatch: dispatch(checkOutcome(evidence, success))})
 *
 * Its answer may be lost, or have been lost before, under a form that was closed since. So no failure is taken at its
 * word: the platform is asked what there is, and a change that has been made goes on as after a success.
 */
export const checkOutcome =
  <Answer>(
    {isDone, ...question}: Evidence<Answer>,
    done: (answer: Answer, failure: Failure) => void,
    fail: (failure: Failure) => void = showFailure,
  ): AppThunk<(failure: Failure) => void> =>
  (dispatch) =>
  (failure) => {
    if (isWrongCode(failure)) return fail(failure);
    const delay = typeof failure === 'string' ? SETTLING_MS : undefined;
    const failCatch = () => fail(failure);
    const success = (answer: Answer) => (isDone(answer) ? done(answer, failure) : fail(failure));
    const request = {...question, delay, patience: PATIENCE_MS, success, failCatch};
    dispatch(callWithOrderToken(request, {tokenFailCatch: failCatch}));
  };
