import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type RequestDescription} from '@/core/network/callApi';
import {PressGuard} from '@/core/network/PressGuard';
import {showFailure} from '@/core/network/showFailure';
import {Loading} from '@/core/overlay/Loading';
import {AppStorage} from '@/core/storage/appStorage';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {AppDispatch, AppThunk} from '@/core/store/state';
import {reportError} from '@/platform/services/crashReports';

const CREDIT_SPECIALS = ['EKO', 'AG', '9K'];
const CASH_SPECIALS = [...CREDIT_SPECIALS, 'MEGA'];

/** Whether the player is signed out of the platform before the credit is fetched. It depends on where they quit. */
export const SIGNS_OUT_FIRST = {
  cashLobby: (code: string) => CASH_SPECIALS.includes(code),
  creditLobby: (code: string) => CREDIT_SPECIALS.includes(code),
  cashSession: (code: string) => !CASH_SPECIALS.includes(code),
  creditSession: (code: string) => !CREDIT_SPECIALS.includes(code),
};

/** The credit area names no currency. */
type LogoutTarget = {PlatformCode: string; Currency?: string | null};

type Outcome = Pick<RequestDescription, 'failCatch' | 'failOut'> & {success: () => void};

export const markGameLogin = (marker: 'game' | null) => void AppStorage.setGameLoginId(marker).catch(reportError);

const logout =
  (api: string, {PlatformCode, Currency}: LogoutTarget, outcome: Outcome): AppThunk =>
  (dispatch, getState) =>
    dispatch(
      callApi({api, body: JSON.stringify({UserCode: getState().user.UserId, PlatformCode, Currency}), ...outcome}),
    );

/**
 * Ends the player's session on the platform. It moves no credit. A platform that refuses has no such session, or cannot
 * end it now: that must not keep the credit from being fetched.
 */
export const doGameLogoutOther = (target: LogoutTarget, {failCatch = showFailure, ...outcome}: Outcome) =>
  logout(API_PATHS.API_GAME_LOGOUT_OTHER, target, {
    ...outcome,
    failCatch: (failure) => (typeof failure === 'string' ? failCatch(failure) : outcome.success()),
  });

/** Fetches the credit back. */
export const doGameLogout =
  (target: LogoutTarget, outcome: Outcome): AppThunk =>
  (dispatch) => {
    function success() {
      dispatch({type: ACTION_TYPES.APP_GAME_PLAYING, payload: null});
      markGameLogin(null);
      outcome.success();
    }
    dispatch(logout(API_PATHS.API_GAME_LOGOUT, target, {...outcome, success}));
  };

/** `ended` runs after a failure too, when the credit may be back all the same. */
export const doGameQuit =
  (target: LogoutTarget, signsOutFirst: boolean, ended: () => void): AppThunk =>
  (dispatch) => {
    const outcome = {success: ended, failOut: ended};
    const fetchCredit = () => dispatch(doGameLogout(target, outcome));
    if (signsOutFirst) dispatch(doGameLogoutOther(target, {...outcome, success: fetchCredit}));
    else fetchCredit();
  };

/** Credit moves into or out of platforms once at a time, whichever screens ask for it. */
export const creditGuard = (dispatch: AppDispatch) =>
  dispatch((_, getState) => new PressGuard(dispatch, `game credit of ${getState().user.Code}`));

const QUIT_DELAY_MS = 1000;

/** A quit begins a second after it was asked for, under the loading overlay from the press to its last answer. */
export class DelayedQuit {
  private readonly guard: PressGuard;
  private cancelPending?: () => void;

  constructor(dispatch: AppDispatch) {
    this.guard = creditGuard(dispatch);
  }

  /** Replaces a quit that has not begun. */
  start(quit: (dispatch: AppDispatch) => void) {
    this.cancel();
    const releaseOverlay = Loading.hold();
    const timer = setTimeout(() => {
      this.guard.run(quit);
      this.cancel();
    }, QUIT_DELAY_MS);
    this.cancelPending = () => {
      clearTimeout(timer);
      releaseOverlay();
    };
  }

  cancel() {
    this.cancelPending?.();
    this.cancelPending = undefined;
  }
}
