import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type RequestDescription} from '@/core/network/callApi';
import type {AppThunk} from '@/core/store/state';
import {changeCounters} from '@/domain/user/changeCounters';
import type {FriendApplyRecord, PlayerSearchInfo} from '../contactsSlice';

/** The `QueryType` of each tab. */
export const REQUESTS = {received: 1, sent: 2} as const;

/** An `open` request waits for the user, a `waiting` one for the other side. */
export const REQUEST_STATUS = {open: 0, refused: 1, agreed: 2, ended: 3, waiting: 5} as const;

/** By UID or e-mail address. */
export const getNewFriend = (
  UserId: string,
  manner: Pick<RequestDescription, 'loading' | 'failCatch'>,
  success: (players: PlayerSearchInfo[] | null) => void,
) => callApi({api: API_PATHS.API_SEARCH_FRIEND, body: JSON.stringify({UserId}), ...manner, success});

export const getApplyFriend = (
  QueryType: number,
  manner: Pick<RequestDescription, 'loading' | 'failCatch'>,
  then: (rows?: FriendApplyRecord[] | null) => void,
  failOut: () => void,
) =>
  callApi<{rows?: FriendApplyRecord[] | null} | null>({
    api: API_PATHS.API_GET_PLAYER_APPLY,
    body: JSON.stringify({Row: 1, PageSize: 100, QueryType}),
    ...manner,
    success: (page) => then(page?.rows),
    failOut,
  });

export const handleApply = (
  UserId: string,
  Status: number,
  callbacks: Pick<RequestDescription, 'success' | 'failOut'>,
) => callApi({api: API_PATHS.API_HANDLE_PLAYER_APPLY, body: JSON.stringify({UserId, Status}), ...callbacks});

/** The notices of friend requests are counted among all notices too. */
export const markRequestsRead = (): AppThunk => (dispatch, getState) => {
  const {noticeNum, msgNum} = getState().app;
  dispatch(changeCounters({noticeNum: Math.max(noticeNum - msgNum, 0), msgNum: 0}));
};
