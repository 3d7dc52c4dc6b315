import {UserType} from '@/core/config/userTypes';
import {navigateTo, pushRoute} from '@/core/navigation/navActions';
import type {AppThunk} from '@/core/store/state';
import {doGamePlatformList} from '@/domain/user/accountCalls';
import {changeCounters} from '@/domain/user/changeCounters';
import {WebPageType} from '@/domain/web/commonWebRules';
import type {MenuKey} from './menuLayout';

/** What each shortcut does, given the id of the newest activity message that is known. */
export const MENU_ACTIONS: Record<MenuKey, (newestId: number) => AppThunk> = {
  MENU_ACTIVE: (newestId) => (dispatch, getState) => {
    const {messageId, ActiveNoticeUrl = ''} = getState().app;
    // Never lowered, or the activities already seen would count as new again.
    dispatch(changeCounters({messageId: Math.max(messageId, newestId)}));
    dispatch(navigateTo('commonWeb', {url: ActiveNoticeUrl, type: WebPageType.ACTIVITY}));
  },
  MENU_QRCODE: () => (dispatch) => void dispatch(navigateTo('qrcode')),
  MENU_ORDER: () => (dispatch, getState) => {
    const isAgent = getState().user.UserType === UserType.CASH_AGENT;
    dispatch(isAgent ? pushRoute('orderRecord', {isRoot: true}) : navigateTo('orderRecord'));
  },
  MENU_GAME_RECORD: () => (dispatch) =>
    dispatch(doGamePlatformList((list) => dispatch(pushRoute('gameRecord', {type: true, list})))),
};
