import {UserType} from '../../../core/config/userTypes';
import {navigateTo, pushRoute} from '../../../core/navigation/navActions';
import {API_PATHS} from '../../../core/network/apiPaths';
import type {AppThunk} from '../../../core/store/state';
import {doGamePlatformList} from '../session/accountCalls';
import {changeCounters} from '../session/counters';
import {sessionCall} from '../session/sessionCall';
import type {MenuKey} from './menuLayout';

/** The id of the newest activity message, and how many the user has not seen. */
export type ActivityNews = {MsgId?: number | null; Count?: number | null};

/** A failure counts as no news. */
export const doRunMessageGet =
  (then: (news: ActivityNews) => void): AppThunk =>
  (dispatch, getState) =>
    dispatch(
      sessionCall<ActivityNews | null>({
        api: API_PATHS.API_GET_MESSAGE,
        body: JSON.stringify({MsgId: getState().app.messageId}),
        loading: false,
        success: (news) => then(news ?? {}),
        failCatch: () => then({}),
      }),
    );

const ACTIVITIES_PAGE = 0;

/** What each shortcut does, given the id of the newest activity message that is known. */
export const MENU_ACTIONS: Record<MenuKey, (newestId: number) => AppThunk> = {
  MENU_ACTIVE: (newestId) => (dispatch, getState) => {
    const {messageId, ActiveNoticeUrl = ''} = getState().app;
    // Never lowered, or the activities already seen would count as new again.
    dispatch(changeCounters({messageId: Math.max(messageId, newestId)}));
    dispatch(navigateTo('commonWeb', {url: ActiveNoticeUrl, type: ACTIVITIES_PAGE}));
  },
  MENU_QRCODE: () => (dispatch) => void dispatch(navigateTo('qrcode')),
  MENU_ORDER: () => (dispatch, getState) => {
    const isAgent = getState().user.UserType === UserType.CASH_AGENT;
    dispatch(isAgent ? pushRoute('orderRecord', {isRoot: true}) : navigateTo('orderRecord'));
  },
  MENU_GAME_RECORD: () => (dispatch) =>
    dispatch(doGamePlatformList((list) => dispatch(pushRoute('gameRecord', {type: true, list})))),
};
