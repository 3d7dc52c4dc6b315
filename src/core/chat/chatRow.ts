import {parseDate} from '@/core/basics/dateUtil';
import {platformNow} from '@/core/network/platformClock';
import {presentFields} from '@/core/store/presentFields';
import type {Sparse} from '@/core/store/userRecord';
import {readSender, type ChatMessage} from './chatMessage';
import {asText} from './looseValues';

export const GROUP_ROLES = {owner: 1, member: 2, manager: 3} as const;
/** The `status` of a group that was closed down. */
export const GROUP_DISABLED = 1;
/** The platform's own `Status` for a group that was closed down. */
export const CLOSED_DOWN = 2;

/** The list has put the user out. Once he is back, the room's history tells when, and what was said until then. */
export const OUT_BY_LIST = 2;

/** One conversation. Its flags are 0 or 1, but for `isOut` and `isUnproven`, which have a third value. */
export type ChatRow = {
  /** See `chatRowId`. */
  id: string;
  /** The peer's chat address, or the room's name. */
  chatId: string;
  /** The peer's user code, or the room's name. */
  chatCode: string;
  chatName: string | null;
  /** Preview of the last message; `getMessageDisplay` makes it readable. */
  message: string;
  unReadNum: number;
  avatarId: number;
  /** The peer's avatar, or those of a group's members joined by commas. */
  avatars: string | null;
  isMuc: number;
  isGroupLord: number;
  /** The last activity, see `rowTime`. A room is asked for its history since then, so in a group only others count. */
  timeStamp: string;
  /** When the user last came into the group, see `rowTime`. No history is asked for from before. */
  enteredAt: string;
  /** 0 hides the row from the list. */
  isShow: number;
  /** 1 once a notice has put the user out of the group, `OUT_BY_LIST` once the platform's list has. */
  isOut: 0 | 1 | typeof OUT_BY_LIST;
  groupId: number | null;
  membersNum: number;
  remark: string | null;
  /** 1 while the user may not speak. */
  chatStatus: number;
  status: number;
  role: number;
  isMuteAll: number;
  inviteConfirm: number;
  groupManage: number;
  /** Red packets that the user can still open. */
  redNum: number;
  isReferrer: number;
  /** 1 until the platform has said that the peer's address is his whose code he has written under. Nobody sees it till then. */
  isUnproven: 0 | 1 | typeof TAKEN_AT_WORD;
};

/** An `isUnproven` of whom the platform tells nothing. He is seen as a stranger until his code becomes a friend's. */
export const TAKEN_AT_WORD = 2;

/** What a screen must know of a chat to open it; the chat needs no row yet. */
export type OpenChat = Pick<ChatRow, 'id' | 'chatId' | 'chatCode'> & Partial<ChatRow> & {userCode?: string};

/** A group as the platform lists it, with the user's own place in it. */
export type ServerGroup = {OpenFrieGroupId: string} & Sparse<{
  GroupId: number;
  GroupName: string;
  GroupAvatar: string;
  GroupRemarks: string;
  Role: number;
  ChatGoupStatus: number;
  Status: number;
  IsMuteAll: boolean | number;
  InvitedConfirm: boolean | number;
  GroupManagement: number;
}>;

export function chatRowId(userCode: string, chatId: string | number) {
  return `${userCode}${chatId}`.toLowerCase();
}

/** The parts of a message that tell it from all others in its chat. */
export type MessageKey = Pick<ChatMessage, 'id' | 'msgType' | 'fromUser'>;

/**
 * What a received message is stored under. Its writer has chosen the id, and may have copied it. So it counts only in
 * his chat, among his own messages of the same kind.
 */
export const receivedId = (rowId: string, {id, msgType, fromUser}: MessageKey) =>
  [rowId, readSender(fromUser)?.userCode, msgType, id].join('/');

/**
 * A time as rows hold it, so that comparing the texts orders them. It names its zone, because the phone travels, and it
 * is the platform's, because the phone's clock may be put right. A missing or unreadable time is now.
 */
export const rowTime = (time?: Date | number | string) => (readTime(time) ?? platformNow()).toISOString();

export function readTime(time: unknown) {
  if (!(time instanceof Date) && typeof time !== 'number' && typeof time !== 'string') return undefined;
  const date = parseDate(time);
  return Number.isNaN(date.getTime()) ? undefined : date;
}

/** Spreading the result changes only what is really given. */
export function givenFields<Fields extends object>(fields: Fields): Partial<Fields> {
  const given: Partial<Fields> = {};
  for (const name in fields) if (fields[name] !== undefined) given[name] = fields[name];
  return given;
}

export function changedFields<Fields extends object>(before: Fields, after: Fields): Partial<Fields> {
  const changed: Partial<Fields> = {};
  for (const name in after) if (after[name] !== before[name]) changed[name] = after[name];
  return changed;
}

/** A whole row: what is not given is as in a chat where nothing has happened yet. */
export function newChatRow(chat: OpenChat): ChatRow {
  const {id, chatId, chatCode, ...fields} = chat;
  delete fields.userCode;
  const timeStamp = fields.timeStamp ?? rowTime();
  return {
    id,
    chatId,
    chatCode,
    chatName: '',
    message: '',
    unReadNum: 0,
    avatarId: 0,
    avatars: '',
    isMuc: 0,
    isGroupLord: 0,
    timeStamp,
    enteredAt: fields.isMuc ? timeStamp : '',
    isShow: 1,
    isOut: 0,
    groupId: null,
    membersNum: 0,
    remark: '',
    chatStatus: 0,
    status: 0,
    role: GROUP_ROLES.member,
    isMuteAll: 0,
    inviteConfirm: 0,
    groupManage: 0,
    redNum: 0,
    isReferrer: 0,
    isUnproven: 0,
    ...givenFields(fields),
  };
}

const asFlag = (value: boolean | number | undefined) => (value === undefined ? undefined : Number(Boolean(value)));

/** What the platform leaves out is left out, so that a known chat keeps it. */
export function chatOfServerGroup(userCode: string, {OpenFrieGroupId, ...given}: ServerGroup): OpenChat {
  const room = asText(OpenFrieGroupId)?.trim() ?? '';
  const group = presentFields(given);
  return {
    ...{id: chatRowId(userCode, room), chatId: room, chatCode: room, isMuc: 1, isOut: 0},
    ...givenFields({
      chatName: group.GroupName,
      avatars: group.GroupAvatar,
      isGroupLord: group.Role,
      groupId: group.GroupId,
      remark: group.GroupRemarks,
      chatStatus: group.ChatGoupStatus,
      status: group.Status === CLOSED_DOWN ? GROUP_DISABLED : group.Status,
      role: group.Role,
      isMuteAll: asFlag(group.IsMuteAll),
      inviteConfirm: asFlag(group.InvitedConfirm),
      groupManage: group.GroupManagement,
    }),
  };
}

/** What a known group takes over from a newer description. Unread count, preview and time stay, and so does a name. */
export function groupDetails(group: Partial<ChatRow>): Partial<ChatRow> {
  const {avatars, isOut, groupId, remark, chatStatus, status, role, isShow, isMuteAll, inviteConfirm, groupManage} =
    group;
  return givenFields({
    chatName: group.chatName || undefined,
    ...{avatars, isOut, groupId, remark, chatStatus, status, role, isShow, isMuteAll, inviteConfirm, groupManage},
  });
}

/** The fields of a row that was emptied but kept. Its time stays: what was said since may still have to come. */
export const EMPTIED_ROW = {isShow: 0, message: '', unReadNum: 0} as const;
