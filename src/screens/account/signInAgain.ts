import {resetTo} from '@/core/navigation/navActions';
import {NavUtil} from '@/core/navigation/navUtil';
import type {PageName} from '@/core/navigation/pages';
import type {AppThunk} from '@/core/store/state';

/** Where the back button can have left a user whose new password was still on its way. */
const WAY_BACK: PageName[] = ['forcePasswordSet', 'passwordSet', 'uidChoose', 'uidFind', 'passwordForget', 'login'];

/**
 * After a change of password, opens a fresh sign-in screen: those that are open hold the old password or a spent code.
 * A user who has gone on to something else stays there.
 */
export const signInAgain =
  (uid: string): AppThunk =>
  (dispatch, getState) => {
    if (WAY_BACK.includes(NavUtil.getCurrentNav(getState().nav))) dispatch(resetTo('login', {uid}));
  };
