import {mainStack} from '@/core/navigation/navUtil';
import type {AppThunk, RootState} from '@/core/store/state';
import {callApi, type RequestDescription} from './callApi';
import {showFailure} from './showFailure';

export type SessionRequest<Answer, FailureData> = Pick<
  RequestDescription<Answer, FailureData>,
  'api' | 'loading' | 'failCatch' | 'failOut' | 'done'
> & {body?: string; success?: (answer: Answer) => void};

/** A session lasts while its user is signed in and its tab set is the first screen. */
const sessionOf = ({user, nav}: RootState) => user.Token && `${user.Code} ${mainStack(nav)[0]?.key}`;

/** `callApi` for a signed-in user: once the session has ended, nothing of the answer is stored, shown or called back. */
export const sessionCall =
  <Answer = unknown, FailureData = unknown>({
    success,
    failOut,
    failCatch = showFailure,
    done,
    ...request
  }: SessionRequest<Answer, FailureData>): AppThunk =>
  (dispatch, getState) => {
    const session = sessionOf(getState());
    const isLive = () => sessionOf(getState()) === session;
    dispatch(
      callApi<Answer, FailureData>({
        ...request,
        success: (answer) => isLive() && success?.(answer),
        failCatch(failure) {
          if (!isLive()) return;
          failOut?.(failure);
          failCatch(failure);
        },
        done: () => isLive() && done?.(),
      }),
    );
  };

/** The `failCatch` of a request whose failure the user need not hear of. */
export const silently = () => {};
