import {isPlayer, UserType} from '@/core/config/userTypes';
import {resetTo} from '@/core/navigation/navActions';
import type {TabSetName} from '@/core/navigation/routeKinds';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {EventHub} from '@/core/store/eventHub';
import type {AppThunk} from '@/core/store/state';
import {appRecord} from '@/platform/appRecord';

const CREDIT_TAB_SETS: Record<number, TabSetName> = {
  [UserType.CREDIT_MEMBER]: 'C_P_tabs',
  [UserType.CREDIT_PLAYER]: 'C_tabs',
};

/** Ends a sign-in: the theme and the tab set of the user type. Only a silent login lets a parked quick action run. */
export const goMainPage =
  (userType: number, {isSilentLogin = false} = {}): AppThunk =>
  (dispatch) => {
    if (isSilentLogin) EventHub.canUseCache = true;
    dispatch({type: ACTION_TYPES.APP_THEME_CHANGE, payload: isPlayer(userType) ? appRecord.name : 'agent'});
    dispatch(resetTo(CREDIT_TAB_SETS[userType] ?? 'tab'));
  };
