import {isInGame, NavUtil} from '@/core/navigation/navUtil';
import {isResult} from '@/core/navigation/routeKinds';
import {overlay} from '@/core/overlay/overlay';
import type {AppThunk} from '@/core/store/state';
import {msInFront} from '@/platform/device/appState';

/** Who comes back by a notice is led by it within a moment, and away from any page that has opened before. */
const NOTICE_MS = 1000;

/** Whether the user would see the page of a payment if it opened now. Of two at once he would see one. */
export const isAttended = (): AppThunk<boolean> => (_, getState) => {
  const {nav} = getState();
  return msInFront() > NOTICE_MS && !isInGame(nav) && !overlay.hidesScreens() && !isResult(NavUtil.getCurrentNav(nav));
};

const PAUSE_MS = 500;

/** Runs the step when he would, unless he has signed out by then. */
export const onceAttended =
  (step: () => void): AppThunk =>
  (dispatch, getState) => {
    const {Token} = getState().user;
    const again = () => getState().user.Token === Token && dispatch(onceAttended(step));
    if (dispatch(isAttended())) step();
    else setTimeout(again, PAUSE_MS);
  };
