import {GROUP_ROLES, type OpenChat} from '@/core/chat/chatRow';
import {ChatStore} from '@/core/chat/chatStore';
import {openChatOf} from '@/core/chat/xmppState';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type Failure} from '@/core/network/callApi';
import {checkOutcome} from '@/core/network/checkOutcome';
import {showFailure} from '@/core/network/showFailure';
import {Loading} from '@/core/overlay/Loading';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {AppThunk} from '@/core/store/state';
import type {Sparse} from '@/core/store/userRecord';
import {doMucGetCount, standing} from '@/domain/groups/groupCalls';
import {
  isOutsider,
  MUTE_STATUS,
  OUTSIDER_STATUS,
  type GroupDetails,
  type JoinRequest,
  type NewMember,
  type ScannedGroup,
} from '@/domain/groups/groupRecords';
import {enterRoom} from '@/domain/groups/groupRooms';
import {changeDetails, enterScannedGroup, newGroupRow} from '@/domain/groups/groupRows';
import {groupShows} from '../groupChanges';
import {inviteToRoom, sendGroupNotice} from '../groupNoticeService';
import {asOthersKnow, avatarOf, codesOf, namesOf} from '../members';
import {createOnce, type Admission, type Creation} from './createOnce';

/** Between joining a room, inviting into it, and telling it so: each must have been taken before the next. */
const INVITATION_PAUSE_MS = 500;
const JOIN_PAUSE_MS = 300;
const VERDICTS = {approve: 0, reject: 1};

type Addition = Admission &
  Sparse<{GroupName: string; InvitedConfirm: boolean | number; InvitedBatch: string | number}>;
type JoinAnswer = Sparse<{CurrentUserChatGroupStatus: number; GroupAvatar: string}>;

/** What the lost answer would have said. */
const admissionOf = (details: GroupDetails | null) => ({GroupAvatar: details?.Group?.GroupAvatar});

/** A new chat opens only while the user still waits for it. Otherwise it is just added to his chats. */
export type Arrival = {isAwaited: () => boolean; open: () => void};

/**
 * Gives the room a moment, under the loading overlay. The change is made on the platform by then, so the step belongs
 * to the session: it runs even when its screen has closed.
 */
const afterRoomPause =
  (ms: number, step: () => void): AppThunk =>
  (_, getState) => {
    const {Token} = getState().user;
    const release = Loading.hold();
    setTimeout(() => {
      release();
      if (getState().user.Token === Token) step();
    }, ms);
  };

/** The user is the new group's owner. */
export const createGroup =
  (chosen: NewMember[], {isAwaited, open}: Arrival): AppThunk =>
  (dispatch, getState) => {
    const {Code: userCode, NickName} = getState().user;
    const people = asOthersKnow(chosen, userCode);
    const settleIn = ({GroupOpenFireId: id, GroupId: groupId, GroupAvatar, UserList}: Creation) => {
      const avatars = GroupAvatar ?? '';
      const invitation = {fromUser: userCode, inviteName: NickName, memberArr: people};
      dispatch(inviteToRoom(UserList, {id, groupId, avatars, chatName: '', ...invitation}));

      const membersNum = (UserList?.length ?? people.length) + 1;
      const row = newGroupRow(userCode, id, {groupId, avatars, membersNum, role: GROUP_ROLES.owner, isGroupLord: 1});
      const opens = isAwaited();
      ChatStore.createMuc(userCode, row);
      if (opens) dispatch({type: ACTION_TYPES.CHAT_TO_MUC, payload: row});
      else dispatch({type: ACTION_TYPES.APP_MUC_REFRESH_INFO, userCode, chatInfo: row});
      dispatch(sendGroupNotice(id, {actionType: 'muc_create_normal', members: namesOf(chosen)}));
      if (opens) open();
    };
    const success = (group: Creation) => {
      dispatch(enterRoom(group.GroupOpenFireId));
      dispatch(afterRoomPause(INVITATION_PAUSE_MS, () => settleIn(group)));
    };
    dispatch(createOnce(people, success));
  };

type AdditionOutcomes = {added: () => void; putForward: () => void; failCatch: (failure: Failure) => void};

/** Adds people to the group of the `muc` slice. Those of a plain member may have to wait for approval. */
export const inviteMembers =
  (chosen: NewMember[], {added, putForward, failCatch}: AdditionOutcomes): AppThunk =>
  (dispatch, getState) => {
    const {muc, user} = getState();
    if (!muc.Group) return;
    const {GroupId, OpenFrieGroupId: id, IsMuteAll} = muc.Group;
    const people = asOthersKnow(chosen, user.Code);
    const membersLen = people.length;

    const success = (answer: Addition | null) => {
      const {GroupAvatar, GroupName, UserList, InvitedConfirm, InvitedBatch} = answer ?? {};
      if (InvitedConfirm && muc.Current?.Role === GROUP_ROLES.member) {
        const mucInfo = {membersLen, InvitedBatch: InvitedBatch ?? undefined};
        dispatch(sendGroupNotice(id, {actionType: 'muc_invite_members_confirm', mucInfo}));
        return putForward();
      }

      const payload = {GroupAvatar, GroupMembers: people};
      dispatch(changeDetails(muc, {type: ACTION_TYPES.APP_MUC_INVITE_MEMBER, payload}));
      const avatars = GroupAvatar ?? '';
      const group = {id, avatars, groupId: GroupId, chatName: GroupName ?? '', isMuteAll: Boolean(IsMuteAll)};
      dispatch(inviteToRoom(UserList, {...group, fromUser: user.Code, inviteName: user.NickName, memberArr: people}));
      const tellGroup = () => {
        const mucInfo = {avatars, members: namesOf(people), membersLen, membersId: codesOf(people)};
        const own = {mucInfo: {...mucInfo, members: namesOf(chosen)}};
        dispatch(sendGroupNotice(id, {actionType: 'muc_invite_members', mucInfo}, own));
        added();
      };
      dispatch(afterRoomPause(INVITATION_PAUSE_MS, tellGroup));
    };
    const joined = groupShows(GroupId, {type: ACTION_TYPES.APP_MUC_INVITE_MEMBER, payload: {GroupMembers: people}});
    const done = (details: GroupDetails | null) =>
      success({...admissionOf(details), GroupName: details?.Group?.GroupName});
    const body = JSON.stringify({GroupId, GroupMembers: people});
    const request = {api: API_PATHS.API_MUC_INVITE_MEMBERS, noRepeat: true, body, success};
    dispatch(callApi({...request, failCatch: dispatch(checkOutcome(joined, done, failCatch))}));
  };

type JoinOutcomes = Arrival & {waits: () => void; failCatch: (failure: Failure) => void};

/** Joins the group of a scanned code, or applies to. */
export const joinByCode =
  (group: ScannedGroup, {isAwaited, open, waits, failCatch}: JoinOutcomes): AppThunk =>
  (dispatch, getState) => {
    const {GroupId, GroupOpenFireId: room} = group;
    const userCode = getState().user.Code;

    const enter = ({CurrentUserChatGroupStatus, GroupAvatar}: JoinAnswer, membersNum: number) => {
      const avatars = GroupAvatar ?? group.GroupAvatar ?? '';
      const fields = {
        ...{avatars, membersNum, groupId: GroupId, chatName: group.GroupName},
        chatStatus: CurrentUserChatGroupStatus ? 1 : 0,
        isMuteAll: group.IsMuteAll ? 1 : 0,
      };
      // Somebody who comes back has a row with his old role and his old mute state.
      dispatch({type: ACTION_TYPES.APP_MUC_REFRESH_INFO, userCode, chatInfo: newGroupRow(userCode, room, fields)});
      dispatch(enterRoom(room));
      const arrive = () => {
        const opens = isAwaited();
        if (opens) dispatch(enterScannedGroup(group, fields));
        dispatch(sendGroupNotice(room, {actionType: 'muc_scan_join', avatars, membersNum}));
        if (opens) open();
      };
      dispatch(afterRoomPause(JOIN_PAUSE_MS, arrive));
    };

    const success = (answer: JoinAnswer | null) => {
      // Whether approval is needed may have changed since the code was scanned.
      const expected = group.InvitedConfirm ? OUTSIDER_STATUS.waiting : MUTE_STATUS.maySpeak;
      if (isOutsider(answer?.CurrentUserChatGroupStatus ?? expected)) return waits();
      // The user is a member now, whatever becomes of the count.
      const withCount = (count: number) => enter(answer ?? {}, count);
      dispatch(doMucGetCount(GroupId, withCount, {loading: false, failCatch: () => withCount(0)}));
    };
    const arrived = standing(GroupId, (status) => status !== OUTSIDER_STATUS.stranger);
    const done = (found: ScannedGroup | null) =>
      success({CurrentUserChatGroupStatus: found?.ChatGroupStatus, GroupAvatar: found?.GroupAvatar});
    const request = {api: API_PATHS.API_MUC_JOIN, noRepeat: true, body: JSON.stringify({GroupId}), success};
    dispatch(callApi({...request, failCatch: dispatch(checkOutcome(arrived, done, failCatch))}));
  };

export const applicantOf = (request: JoinRequest): NewMember => ({
  UserId: request.UserId,
  NickName: request.FullName,
  Avatar: String(avatarOf(request)),
});

const decide = (
  chat: OpenChat,
  Status: number,
  GroupMembers: JoinRequest[],
  success: (answer: Admission | null) => void,
  failCatch = showFailure,
) =>
  callApi({
    api: API_PATHS.API_MUC_CONFIRM_ACTION,
    body: JSON.stringify({GroupId: chat.groupId, Status, GroupMembers}),
    success,
    failCatch,
  });

export const rejectRequests = (chat: OpenChat, requests: JoinRequest[], then: () => void) =>
  decide(chat, VERDICTS.reject, requests, then);

/** `isChat`: the chat room counts the new members; else the group's details list them. */
export const approveRequests =
  (chat: OpenChat, requests: JoinRequest[], isChat: boolean, then: () => void): AppThunk =>
  (dispatch, getState) => {
    const success = (answer: Admission | null) => {
      const {xmpp, muc} = getState();
      const isInDetails = !isChat && muc.Group?.GroupId === chat.groupId;
      const people = requests.map(applicantOf);
      const GroupMembers = requests.map((request) => ({...applicantOf(request), ...request}));
      const payload = {GroupAvatar: answer?.GroupAvatar, GroupMembers};
      if (isChat && xmpp.currentChat?.id === chat.id) dispatch({type: ACTION_TYPES.APP_CHAT_INVITE_MEMBER, payload});
      if (isInDetails) dispatch(changeDetails(muc, {type: ACTION_TYPES.APP_MUC_INVITE_MEMBER, payload}));

      const {chatId: id, groupId, isMuteAll, chatName} = openChatOf(xmpp, chat.id) ?? chat;
      const avatars = answer?.GroupAvatar || chat.avatars || '';
      const joined = {members: namesOf(people), membersIds: codesOf(people), avatars};
      dispatch(sendGroupNotice(id, {actionType: 'muc_confirm_join', ...joined}));
      const group = {id, avatars, groupId: groupId ?? 0, chatName: chatName ?? '', isMuteAll: Boolean(isMuteAll)};
      dispatch(inviteToRoom(answer?.UserList, {...group, selArr: requests}));
      then();
    };
    const GroupMembers = requests.map(applicantOf);
    const joined = groupShows(chat.groupId, {type: ACTION_TYPES.APP_MUC_INVITE_MEMBER, payload: {GroupMembers}});
    const done = (details: GroupDetails | null) => success(admissionOf(details));
    dispatch(decide(chat, VERDICTS.approve, requests, success, dispatch(checkOutcome(joined, done))));
  };
