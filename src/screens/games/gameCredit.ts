import {isAbsent} from '@/components/money/amount';
import {giveUpAfter} from '@/core/basics/patience';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, failureCode, type Failure} from '@/core/network/callApi';
import {PressGuard} from '@/core/network/PressGuard';
import {Loading} from '@/core/overlay/Loading';
import {Toast} from '@/core/overlay/Toast';
import {forgetReadings} from '@/core/readings/Reading';
import {AppStorage} from '@/core/storage/appStorage';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {DEVICE_EVENTS, emitDeviceEvent} from '@/core/store/deviceEvents';
import type {AppDispatch, AppThunk, RootState} from '@/core/store/state';
import {resultText} from '@/i18n';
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

/** The platform, and the currency of the credit in there. The credit area names none. */
type Seat = {PlatformCode: string; Currency?: string | null};

type GameExit = Seat & {
  signsOutFirst: boolean;
  /** What the platform needs to settle the last round. */
  seconds?: number;
};

/** How a session ends that the user just walks out of, or quits on the page before it. */
export const exitOf = ({PlatformCode, Currency}: Seat): GameExit => {
  const rule = isAbsent(Currency) ? SIGNS_OUT_FIRST.creditSession : SIGNS_OUT_FIRST.cashSession;
  return {PlatformCode, Currency, signsOutFirst: rule(PlatformCode)};
};

export const markGameLogin = (marker: 'game' | null) => void AppStorage.setGameLoginId(marker).catch(reportError);

/** A platform may keep silent for minutes, and an iPhone has no Back. */
const LONGEST_WAIT_MS = 15_000;
const SILENT: Failure = 'HttpTimeOut';

/**
 * Credit moves into or out of platforms once at a time, whichever screens ask for it. While it does, a further press
 * only shows that, and begins nothing.
 */
export const moveCredit =
  (move: (dispatch: AppDispatch, guard: PressGuard) => void): AppThunk =>
  (dispatch) => {
    const guard = new PressGuard(dispatch, 'game credit');
    if (!guard.isHeld) {
      AppStorage.setCreditMove(Date.now()).catch(reportError);
      guard.run((guarded) => move(guarded, guard));
    } else {
      const release = Loading.hold();
      const stopWaiting = giveUpAfter(LONGEST_WAIT_MS, () => {
        release();
        Toast.showError({title: resultText(SILENT)});
      });
      guard.afterwards(() => {
        stopWaiting();
        release();
      });
    }
  };

/** Nobody knows any longer how much there is, nor perhaps where. Whichever screen shows it asks. */
const forgetCredit = (): AppThunk => (dispatch) => {
  dispatch(forgetReadings());
  emitDeviceEvent(DEVICE_EVENTS.ACCOUNT_CHANGED);
};

/** Until the platform says otherwise, both lobbies lead back there. */
export const enterGame =
  ({PlatformCode, Currency}: Seat): AppThunk =>
  (dispatch) => {
    const currency = Currency ?? undefined;
    dispatch({type: ACTION_TYPES.APP_GAME_PLAYING, payload: PlatformCode, currency});
    dispatch(forgetCredit());
  };

/** So long may the platform still carry out what this phone has given up on. */
const LONGEST_DELAY_MS = 120_000;
const LOOK_AGAIN_MS = 10_000;

/** Nobody would tell of it, so whichever screen is in front asks again and again. */
function lookForDelayed() {
  let looks = LONGEST_DELAY_MS / LOOK_AGAIN_MS;
  const timer = setInterval(() => {
    emitDeviceEvent(DEVICE_EVENTS.ACCOUNT_CHANGED);
    if (--looks === 0) clearInterval(timer);
  }, LOOK_AGAIN_MS);
}

const doubtLogin =
  (payload: number): AppThunk =>
  (dispatch) => {
    dispatch({type: ACTION_TYPES.APP_GAME_LOGIN_LOST, payload});
    lookForDelayed();
  };

/** A time that lies ahead counts too: the clock was set back, and nobody knows how long ago it was. */
const mayBeUnderWay = (movedAt = -Infinity) => Date.now() - movedAt < LONGEST_DELAY_MS;

/** While a login is in doubt, the next one asks first where the credit is. */
export const isLoginInDoubt = ({game}: RootState) => mayBeUnderWay(game.LoginLostAt);

/** The app may have been ended, or the user have signed out, while credit was on its way. */
export const followCredit = (): AppThunk => (dispatch) => {
  const follow = (movedAt: number | null) => {
    if (movedAt !== null && mayBeUnderWay(movedAt)) dispatch(doubtLogin(movedAt));
  };
  AppStorage.getCreditMove().then(follow).catch(reportError);
};

export const loseLogin =
  (seat: Seat): AppThunk =>
  (dispatch) => {
    dispatch(doubtLogin(Date.now()));
    dispatch(enterGame(seat));
  };

const pause = (ms: number) => new Promise<void>((end) => setTimeout(end, ms));

/** Gives what has gone wrong, if the user is still there to hear of it. */
const ask =
  (api: string, {PlatformCode, Currency}: Seat, success?: () => void): AppThunk<Promise<Failure | void>> =>
  (dispatch, getState) =>
    new Promise((end) => {
      const body = JSON.stringify({UserCode: getState().user.UserId, PlatformCode, Currency});
      dispatch(callApi({api, body, loading: false, success, failCatch: end, done: end, dropped: end}));
    });

const fetchCredit =
  ({signsOutFirst, ...seat}: GameExit, isSettled: Promise<void>): AppThunk<Promise<Failure | void>> =>
  async (dispatch, getState) => {
    const {Code} = getState().user;
    const failure = signsOutFirst ? await dispatch(ask(API_PATHS.API_GAME_LOGOUT_OTHER, seat)) : undefined;
    // A platform that refuses has no such session, or can't end it now. That must not keep the credit in there.
    if (typeof failure === 'string') return failure;
    await isSettled;
    if (getState().user.Code !== Code) return;
    const success = () => {
      dispatch({type: ACTION_TYPES.APP_GAME_PLAYING, payload: null});
      markGameLogin(null);
    };
    return dispatch(ask(API_PATHS.API_GAME_LOGOUT, seat, success));
  };

/**
 * The one way out of a game, whoever asks for it. It goes on when the screen that asked has closed, and when the user
 * waits no longer. `then` runs once he need not wait.
 */
export const leaveGame =
  (exit: GameExit, then?: () => void): AppThunk =>
  (dispatch, getState) => {
    if (!getState().user.Token) return;
    const leave = async () => {
      const release = Loading.hold();
      let isOver = false;
      const isSettled = pause((exit.seconds ?? 1) * 1000);
      const fetched = dispatch(fetchCredit(exit, isSettled)).finally(() => (isOver = true));
      // Only from then on: after an absence both waits would end at once, and nothing have been asked yet.
      const silence = isSettled.then(
        () => new Promise<Failure>((end) => void giveUpAfter(LONGEST_WAIT_MS, () => end(SILENT))),
      );
      const failure = await Promise.race([fetched, silence]);
      release();
      dispatch(forgetCredit());
      if (failure) Toast.showError({title: resultText(failureCode(failure)), callback: then});
      else then?.();
      if (!isOver) {
        await fetched;
        dispatch(forgetCredit());
      }
      if (typeof (await fetched) === 'string') lookForDelayed();
    };
    dispatch(moveCredit((_, guard) => guard.holdUntil(leave())));
  };
