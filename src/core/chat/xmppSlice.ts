import {ACTION_TYPES} from '@/core/store/actionTypes';
import {sliceReducer} from '@/core/store/sliceReducer';
import {
  chatRowId,
  EMPTIED_ROW,
  givenFields,
  groupDetails,
  newChatRow,
  OUT_BY_LIST,
  rowTime,
  type ChatRow,
} from './chatRow';
import {addReceived, addSent} from './messageFlow';
import {changeUnread, findRow, markRead, openChatOf, putOnTop, removeRow, unreadIn, type XmppState} from './xmppState';

const INITIAL: XmppState = {isConnect: false, isTimeOut: false, chatList: [], totalUnReadNum: 0, currentChat: null};

/** The user's chats as the screens see them. `afterXmpp` keeps the database in step. */
export const xmppReducer = sliceReducer(INITIAL, {
  [ACTION_TYPES.CHAT_CONNECT_STATUS](state, {payload}) {
    state.isConnect = payload;
    if (payload) state.isTimeOut = false;
  },

  [ACTION_TYPES.CHAT_CONNECT_TIME_OUT](state, {payload}) {
    state.isTimeOut = payload;
  },

  [ACTION_TYPES.CHAT_GET_LIST](state, {payload: {chatList, mucList, userCode}}) {
    state.userCode = userCode;
    const rooms = mucList && new Set(mucList.map((room) => room.toLowerCase()));
    state.chatList = chatList.map((row) => ({
      ...row,
      isOut: row.isMuc && rooms && !rooms.has(row.chatId.toLowerCase()) ? OUT_BY_LIST : row.isOut,
    }));
    const open = findRow(state, state.currentChat?.id);
    if (open?.isMuc) Object.assign(state.currentChat ?? {}, groupDetails(open));
    state.totalUnReadNum = state.chatList.reduce((sum, row) => sum + unreadIn(row), 0);
  },

  [ACTION_TYPES.CHAT_GO_ROOM](state, {payload}) {
    const isOut = (payload.isMuc && payload.membersNum === 0) || Boolean(payload.isOut);
    state.currentChat = {...payload, isOut: isOut ? 1 : 0};
    const row = findRow(state, payload.id);
    markRead(state, row);
    if (row) row.isReferrer = payload.isReferrer ? 1 : 0;
  },

  [ACTION_TYPES.CHAT_ROOM_BACK](state) {
    state.currentChat = null;
  },

  [ACTION_TYPES.CHAT_MESSAGE_SEND](state, {message, payload}) {
    addSent(state, message, payload);
  },

  [ACTION_TYPES.CHAT_MESSAGE_RECEIVE](state, {payload}) {
    addReceived(state, payload);
  },

  [ACTION_TYPES.CHAT_TO_MUC](state, {payload}) {
    markRead(state, findRow(state, payload.id));
    putOnTop(state, newChatRow(payload));
    state.currentChat = newChatRow(payload);
  },

  [ACTION_TYPES.CHAT_SCAN_TO_MUC](state, {payload}) {
    // The number is the platform's word here, and puts right what an invitation has claimed.
    const {userCode, membersNum, avatars, groupId} = payload;
    const known = findRow(state, payload.id);
    markRead(state, known);
    if (known?.isOut) known.enteredAt = rowTime();
    const row = known
      ? Object.assign(known, givenFields({membersNum, avatars, groupId, isOut: 0}))
      : newChatRow(payload);
    if (!known) putOnTop(state, row);
    state.currentChat = {...row, userCode};
  },

  [ACTION_TYPES.APP_MUC_REFRESH_INFO](state, {chatInfo}) {
    const row = findRow(state, chatInfo.id);
    if (!row) return putOnTop(state, newChatRow(chatInfo));
    if (row.isOut) row.enteredAt = chatInfo.timeStamp ?? rowTime();
    const details: Partial<ChatRow> = {...groupDetails(chatInfo), isOut: 0};
    changeUnread(state, row, details);
    Object.assign(openChatOf(state, row.id) ?? {}, details);
  },

  [ACTION_TYPES.APP_MUC_UPDATE_INFO](state, {payload}) {
    const {remark, membersNum, avatars, role, chatName, chatStatus, isMuteAll, isOut, message} = payload;
    const details = givenFields({remark, membersNum, avatars, role, chatName, chatStatus, isMuteAll, isOut, message});
    const {id = state.currentChat?.id} = payload;
    const row = findRow(state, id);
    if (row) Object.assign(row, details);
    const open = id && openChatOf(state, id);
    // Only the open chat has counted those who came and went.
    if (open) Object.assign(open, row, givenFields({membersNum: open.membersNum}), details);
  },

  [ACTION_TYPES.APP_CHAT_INVITE_MEMBER](state, {payload: {GroupAvatar, GroupMembers}}) {
    const row = findRow(state, state.currentChat?.id);
    if (!row) return;
    row.avatars = GroupAvatar ?? row.avatars;
    row.membersNum = (state.currentChat?.membersNum ?? row.membersNum) + (GroupMembers?.length ?? 0);
    state.currentChat = {...state.currentChat, ...row};
  },

  [ACTION_TYPES.CHAT_CHANGE_MUC_STATUS](state, {payload: {id, status, timeStamp, userCode}}) {
    // The server names the group by its number, which need not be the room's name.
    const row =
      findRow(state, id) ?? state.chatList.find(({groupId}) => groupId && chatRowId(userCode, groupId) === id);
    if (!row) return;
    changeUnread(state, row, {status});
    row.timeStamp = rowTime(timeStamp);
    Object.assign(openChatOf(state, row.id) ?? {}, {status});
  },

  [ACTION_TYPES.APP_MUC_QUITE_ROOM](state, {payload: id}) {
    markRead(state, findRow(state, id));
    removeRow(state, id);
    if (openChatOf(state, id)) state.currentChat = null;
  },

  [ACTION_TYPES.APP_CHAT_UPDATE_SINGLE_INFO](state, {payload: {FriendUserCode, Name, FullName, AvatarImg, AvatarId}}) {
    for (const row of state.chatList) {
      if (row.chatCode !== FriendUserCode || row.isUnproven) continue;
      row.chatName = Name || FullName || row.chatName;
      if (AvatarImg || AvatarId) row.avatars = AvatarImg || String(AvatarId);
    }
  },

  [ACTION_TYPES.CHAT_ADDRESS_PROVEN](state, {payload}) {
    const row = findRow(state, payload.id);
    if (row) changeUnread(state, row, {isUnproven: payload.isUnproven});
  },

  [ACTION_TYPES.CHAT_RED_BAG_NUMBER_UPDATE](state, {payload}) {
    const row = findRow(state, payload.id);
    if (row) row.redNum = Math.max(row.redNum - 1, 0);
  },

  [ACTION_TYPES.CHAT_DELETE_CELL](state, {payload: {id, isMuc}}) {
    const row = findRow(state, id);
    markRead(state, row);
    if (!isMuc) removeRow(state, id);
    else if (row) Object.assign(row, EMPTIED_ROW);
  },

  [ACTION_TYPES.APP_CHAT_CLEAR](state) {
    state.chatList = state.chatList.filter((row) => row.isMuc).map((row) => ({...row, ...EMPTIED_ROW}));
    state.totalUnReadNum = 0;
  },

  [ACTION_TYPES.APP_LOGOUT]: () => INITIAL,
});
