import {asInteger, asRecord} from '@/core/chat/looseValues';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type RequestDescription} from '@/core/network/callApi';
import type {AppThunk} from '@/core/store/state';
import {handleContactsRefresh, setContactsDot} from '@/domain/friends/contactsSync';
import {changeCounters} from '@/domain/user/changeCounters';
import {PushType} from '../pushTypes';

/** The notices of one kind that have come since the server was last asked. */
type OfflinePushRow = {Count?: unknown; JPushType?: unknown; ExtendedData?: unknown};

const UNANSWERED_REQUEST = 1;

export const markNoticesRead = () => changeCounters({noticeNum: 0});

/** A failure counts as no pending notices; `lost` hears of it. */
export const doPushOfflineGet = (
  then: (rows: OfflinePushRow[]) => void,
  {lost, ...settings}: Pick<RequestDescription, 'done' | 'patience'> & {lost?: () => void} = {},
) =>
  callApi<OfflinePushRow[] | null>({
    api: API_PATHS.API_GET_OFFLINE_PUSH_MSG,
    loading: false,
    success: (rows) => then(Array.isArray(rows) ? rows : []),
    failCatch() {
      then([]);
      lost?.();
    },
    ...settings,
  });

/** A list, given as such or as JSON text. */
function entriesOf(data: unknown): unknown[] {
  try {
    const entries: unknown = typeof data === 'string' ? JSON.parse(data) : data;
    return Array.isArray(entries) ? entries : [];
  } catch {
    return [];
  }
}

const isAnswered = (entry: unknown) => asInteger(asRecord(entry)?.Status) !== UNANSWERED_REQUEST;

export function tallyPending(rows: OfflinePushRow[]) {
  const ofKind = (kind: number) => rows.filter(({JPushType}) => asInteger(JPushType) === kind);
  const sum = (some: OfflinePushRow[]) => some.reduce((total, {Count}) => total + (asInteger(Count) ?? 0), 0);
  return {
    notices: sum(rows),
    friendRequests: sum(ofKind(PushType.friendRequest)),
    hasFriendReply: ofKind(PushType.friendReply).some(({ExtendedData}) => entriesOf(ExtendedData).some(isAnswered)),
  };
}

/** Adds to the counters as they stand when the answer comes: notices read meanwhile stay read. */
export const handlePushOffline =
  (ends: {lost: () => void; done: () => void}): AppThunk =>
  (dispatch, getState) => {
    function addPending(rows: OfflinePushRow[]) {
      const {notices, friendRequests, hasFriendReply} = tallyPending(rows);
      if (hasFriendReply) {
        dispatch(handleContactsRefresh());
        dispatch(setContactsDot(1));
      }
      const {messageId, noticeNum, msgNum} = getState().app;
      dispatch(changeCounters({messageId, noticeNum: noticeNum + notices, msgNum: msgNum + friendRequests}));
    }
    dispatch(doPushOfflineGet(addPending, ends));
  };
