import type {ChatMessage} from './chatMessage';
import {GROUP_DISABLED, type ChatRow, type OpenChat} from './chatRow';

export type XmppState = {
  isConnect: boolean;
  /** The last attempt to connect took too long. */
  isTimeOut: boolean;
  /** The latest activity first. */
  chatList: ChatRow[];
  totalUnReadNum: number;
  /** The chat that the chat room shows. */
  currentChat: OpenChat | null;
  /** Whose chats these are, once they have been read. */
  userCode?: string;
};

export type SentTo = {
  userCode: string;
  /** The row; without it, that of the open chat. */
  id?: string;
  /** The chat as it was when the user pressed Send, in case it is with one person, has no row and has closed since. */
  chat?: OpenChat;
};

export type Delivery = {
  /** The row. */
  id: string;
  chatId: string;
  message: ChatMessage;
  /** The receiving user. */
  userCode: string;
  isMuc: boolean | number;
  /** Where avatars are served. */
  imgHost: string;
  /** What the contacts call its writer, if he is a friend. */
  friend?: Pick<OpenChat, 'chatName' | 'avatars'>;
  /** The app was not in front, so that the open chat has not shown it. */
  isUnseen?: boolean;
  /** If it begins a chat, the platform has still to say whose the address is. */
  isUnproven?: boolean;
  /** The server has kept it while the user was away. */
  isDelayed?: boolean;
  /** The phone had no room for something that its group had said before. */
  isBehindGap?: boolean;
  /** Its picture lies on one of the platform's own servers, and so may be fetched unasked. */
  isPictureTrusted?: boolean;
};

/** Without an `id` it is for the open chat. */
export type GroupUpdate = {userCode: string} & Partial<
  Pick<
    ChatRow,
    'id' | 'remark' | 'membersNum' | 'avatars' | 'role' | 'chatName' | 'chatStatus' | 'isMuteAll' | 'isOut' | 'message'
  >
>;

export type PeerUpdate = {
  userCode: string;
  FriendUserCode: string;
  Name?: string | null;
  FullName?: string | null;
  AvatarImg?: string | null;
  AvatarId?: number | null;
};

export function findRow({chatList}: XmppState, id: string | undefined) {
  return chatList.find((row) => row.id === id);
}

export function openChatOf({currentChat}: XmppState, id: string) {
  return currentChat?.id === id ? currentChat : undefined;
}

// The functions below change the state that they are given: they are for the reducer's draft.

export function removeRow(state: XmppState, id: string) {
  const index = state.chatList.findIndex((row) => row.id === id);
  if (index >= 0) state.chatList.splice(index, 1);
}

/** Takes the place of any row with the same id. */
export function putOnTop(state: XmppState, row: ChatRow) {
  // In a burst the row is on top already, and moving it would touch every other row for each message.
  if (state.chatList[0] === row) return;
  removeRow(state, row.id);
  state.chatList.unshift(row);
}

export const isOutOfSight = ({isUnproven}: ChatRow) => isUnproven === 1;

/** Neither a group that is closed down nor a chat that is out of sight can be opened, so what is unread there waits. */
export const unreadIn = (row: ChatRow) =>
  row.status === GROUP_DISABLED || isOutOfSight(row) ? 0 : Math.max(row.unReadNum, 0);

/** For any change to what `unreadIn` looks at. */
export function changeUnread(state: XmppState, row: ChatRow, fields: Partial<ChatRow>) {
  const before = unreadIn(row);
  Object.assign(row, fields);
  state.totalUnReadNum = Math.max(state.totalUnReadNum + unreadIn(row) - before, 0);
}

export function markRead(state: XmppState, row: ChatRow | undefined) {
  if (row) changeUnread(state, row, {unReadNum: 0});
}
