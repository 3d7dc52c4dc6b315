import {chatOfServerGroup, givenFields, type OpenChat} from '@/core/chat/chatRow';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type RequestDescription} from '@/core/network/callApi';
import type {Evidence} from '@/core/network/checkOutcome';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {AppThunk} from '@/core/store/state';
import {OUTSIDER_STATUS, type GroupDetails, type JoinRequests, type ScannedGroup} from './groupRecords';

type GroupId = number | null | undefined;
type Handling = Pick<RequestDescription, 'loading' | 'patience' | 'failCatch' | 'failOut' | 'done'>;

/** What the platform answers about a group that the user is not in. */
export const NOT_A_MEMBER = 'E106';

export const askGroupDetails = (GroupId: GroupId, success: (details: GroupDetails) => void, handling?: Handling) =>
  callApi<GroupDetails | null>({
    ...handling,
    api: API_PATHS.API_MUC_INFO_GET,
    body: JSON.stringify({GroupId}),
    success: (details) => success(details ?? {}),
  });

/** Shows where the user stands with a group, whether he is in it or not. */
export const standing = (GroupId: GroupId, isDone: (status: number) => boolean): Evidence<ScannedGroup | null> => ({
  api: API_PATHS.API_MUC_GET_INFO,
  body: JSON.stringify({GroupId}),
  isDone: (group) => Boolean(group) && isDone(group?.ChatGroupStatus ?? OUTSIDER_STATUS.stranger),
});

/** A group's details as its chat holds them. */
export function chatOfDetails(userCode: string, {Current, Group, GroupMembers}: GroupDetails): OpenChat | undefined {
  if (!Group) return undefined;
  const {GroupRemarks, Role, Status: ChatGoupStatus} = Current ?? {};
  const chat = chatOfServerGroup(userCode, {...Group, GroupRemarks, Role, ChatGoupStatus});
  return {...chat, ...givenFields({membersNum: GroupMembers?.length})};
}

let wantedGroup: GroupId;

/** Loads a group into the `muc` slice, for its details and the screens behind them, and brings its chat up to date. */
export const doMucInfoGet =
  (groupId: GroupId, success: (details: GroupDetails) => void, failCatch?: Handling['failCatch']): AppThunk =>
  (dispatch, getState) => {
    wantedGroup = groupId;
    const load = (payload: GroupDetails) => {
      // A late answer would put its group under the details of the next, to be changed or left in its place.
      if (groupId !== wantedGroup) return;
      dispatch({type: ACTION_TYPES.APP_GET_MUC_INFO, payload});
      const userCode = getState().user.Code;
      const chat = chatOfDetails(userCode, payload);
      if (chat) dispatch({type: ACTION_TYPES.APP_MUC_UPDATE_INFO, payload: {...chat, userCode}});
      success(payload);
    };
    dispatch(askGroupDetails(groupId, load, {failCatch}));
  };

/** A missing count is 0. */
export const doMucGetCount = (GroupId: GroupId, success: (count: number) => void, handling?: Handling) =>
  callApi<{MemberCount?: number | null} | null>({
    ...handling,
    api: API_PATHS.API_MUC_GET_ACCOUNT,
    body: JSON.stringify({GroupId}),
    success: (answer) => success(answer?.MemberCount ?? 0),
  });

/** Those who wait to join: of one batch, or with the empty text all of them. */
export const doMucConfirmList = (GroupId: GroupId, InvitedBatch: string, success: (requests: JoinRequests) => void) =>
  callApi<JoinRequests | null>({
    api: API_PATHS.API_MUC_CONFIRM_LIST,
    body: JSON.stringify({GroupId, InvitedBatch}),
    success: (requests) => success(requests ?? {}),
  });
