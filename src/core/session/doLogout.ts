import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type Failure} from '@/core/network/callApi';
import {growingPause} from '@/core/network/growingPause';
import {Loading} from '@/core/overlay/Loading';
import {AppStorage, type LoginRecord} from '@/core/storage/appStorage';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {AppThunk} from '@/core/store/state';
import {reportError} from '@/platform/services/crashReports';
import type {LoginParams} from './loginParams';

type LogoutOptions = {
  /** Empties the stored password even for a user who asked to be remembered. */
  forgetPassword?: boolean;
  /** What the sign-in screen opens with, given the login record as the logout leaves it. Nothing unless given. */
  loginParams?: (record: LoginRecord | null) => LoginParams;
  /** For whom the platform has signed out: the link that he has just pressed still opens, as after a start. */
  keepsLink?: boolean;
};

/** Leaves the stored record good for filling in the sign-in screen, but not for a silent login. */
async function endStoredLogin(forgetPassword: boolean) {
  const stored = await AppStorage.getLoginStatus();
  if (!stored) return null;
  const Password = stored.IsRemember && !forgetPassword ? stored.Password : '';
  const record = {...stored, Token: '', LoginTime: '', Password};
  await AppStorage.setLoginStatus(record).catch(reportError);
  return record;
}

/** Forgets all that the store holds of the user, and opens the sign-in screen. */
export const leaveSession =
  (params?: LoginParams, keepsLink = false): AppThunk =>
  (dispatch) => {
    Loading.hidden(true);
    dispatch({type: ACTION_TYPES.APP_LOGOUT, keepsLink});
    dispatch({type: ACTION_TYPES.APP_NEED_AUTH, payload: {routeName: 'login', params}});
  };

const PAUSES = {first: 5000, longest: 60_000};

/**
 * Tells the platform once the network is back. Until then the session is alive there, and its notices come to this
 * phone, whoever uses it by then. The next sign-in of the same user ends it in any case.
 */
const endSessionLater =
  (user: {Token: string; Code: string}, failures = 0, pause = growingPause(failures, PAUSES)): AppThunk =>
  (dispatch, getState) =>
    setTimeout(() => {
      if (getState().user.Code === user.Code) return;
      const failCatch = (failure: Failure) => {
        if (typeof failure === 'string') dispatch(endSessionLater(user, failures + 1));
      };
      dispatch(callApi({api: API_PATHS.API_LOGOUT, token: user.Token, loading: false, failCatch}));
    }, pause);

/** Whoever waits longer goes back and on with something else, from which the answer would then tear him away. */
const PATIENCE_MS = 10_000;

/** Signs the user out on this device, whatever the server answers, and opens the sign-in screen. Never rejects. */
export const doLogout =
  ({forgetPassword = false, loginParams, keepsLink}: LogoutOptions = {}): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const {Token, Code} = getState().user;
    const failCatch = (failure: Failure) => {
      if (Token && typeof failure === 'string') dispatch(endSessionLater({Token, Code}));
    };
    // The record does not wait for the server: the app may be closed before an answer comes.
    const [record] = await Promise.all([
      endStoredLogin(forgetPassword).catch((error: unknown) => {
        reportError(error);
        return null;
      }),
      new Promise<void>((done) =>
        dispatch(callApi({api: API_PATHS.API_LOGOUT, patience: PATIENCE_MS, failCatch, done, dropped: done})),
      ),
    ]);
    // Another logout may have overtaken this one, and somebody may have signed in since.
    if (getState().user.Token === Token) dispatch(leaveSession(loginParams?.(record), keepsLink));
  };
