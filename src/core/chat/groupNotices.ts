import {isAmong, type ChatMessage, type MucInfo, type SystemAction} from './chatMessage';
import {givenFields, GROUP_ROLES, type ChatRow} from './chatRow';
import {asCodes, asInteger, asText} from './looseValues';
import type {Delivery} from './xmppState';

type Notice = {
  message: ChatMessage;
  info: MucInfo;
  row: ChatRow;
  userCode: string;
  /** The notice names the user. */
  isConcerned: boolean;
};

type Change = {
  /** For the row and, while it is open, for the open chat. */
  fields?: Partial<ChatRow>;
  /** Only the open chat counts its members; a row's count is renewed with the group's details. */
  count?: (membersNum: number) => number;
};

const avatarsOf = ({avatars}: {avatars?: string}) => ({avatars: asText(avatars) || undefined});
const countOf = (info: MucInfo) => asInteger(info.membersLen) ?? 0;
const mutedAs = (role: number, isMuteAll: number) => (isMuteAll && role === GROUP_ROLES.member ? 1 : 0);
const AS_OWNER = {role: GROUP_ROLES.owner, isShow: 1};

const CHANGES = new Map<SystemAction | undefined, (notice: Notice) => Change>([
  ['modify_muc_name', ({info}) => ({fields: {chatName: asText(info.mucName)}})],
  [
    'muc_quite_room',
    ({info, userCode}) => ({
      fields: {...avatarsOf(info), ...(isAmong(info.mucLeader, userCode) && {...AS_OWNER, isGroupLord: 1})},
      count: (before) => before - 1,
    }),
  ],
  ['muc_invite_members', ({info}) => ({fields: avatarsOf(info), count: (before) => before + countOf(info)})],
  [
    'muc_scan_join',
    ({message}) => ({fields: avatarsOf(message), count: (before) => asInteger(message.membersNum) || before}),
  ],
  [
    'muc_confirm_join',
    ({message}) => ({fields: avatarsOf(message), count: (before) => before + asCodes(message.membersIds).length}),
  ],
  [
    'muc_delete_members',
    ({info, isConcerned}) => ({
      fields: {...avatarsOf(info), ...(isConcerned && {isOut: 1})},
      count: (before) => before - countOf(info),
    }),
  ],
  [
    'muc_mute_all',
    ({info, row}) => {
      const isMuteAll = asInteger(info.isMuteAll) ? 1 : 0;
      return {fields: {isMuteAll, chatStatus: mutedAs(row.role, isMuteAll)}};
    },
  ],
  ['muc_mute_sel', ({info, isConcerned}) => (isConcerned ? {fields: {chatStatus: asInteger(info.status)}} : {})],
  [
    'muc_manager_sel',
    ({info, row, isConcerned}) => {
      const role = asInteger(info.status) ?? row.role;
      return isConcerned ? {fields: {role, isShow: 1, chatStatus: mutedAs(role, row.isMuteAll)}} : {};
    },
  ],
  [
    'muc_transfer_owners',
    ({info, isConcerned}) => ({fields: {...avatarsOf(info), ...(isConcerned && {...AS_OWNER, chatStatus: 0})}}),
  ],
]);

/** Requests to join concern only those who can approve them. */
export function isHiddenFrom(role: number, {actionType}: ChatMessage) {
  const isRequest = actionType === 'muc_invite_members_confirm' || actionType === 'muc_scan_self_wait';
  return isRequest && role === GROUP_ROLES.member;
}

/** Changes a group's row, and the open chat if it is this group, as a notice says. */
export function applyGroupNotice(
  {message, userCode, isDelayed}: Pick<Delivery, 'message' | 'userCode' | 'isDelayed'>,
  row: ChatRow,
  open?: Partial<ChatRow>,
) {
  const info = message.mucInfo ?? {};
  const notice = {message, info, row, userCode, isConcerned: isAmong(info.membersId, userCode)};
  const {fields = {}, count} = CHANGES.get(message.actionType)?.(notice) ?? {};
  Object.assign(row, givenFields(fields));
  if (!open) return;
  Object.assign(open, givenFields(fields));
  // After an absence the platform is asked how many they are. Who is in the group counts as one, whatever a member writes.
  if (count && !isDelayed) open.membersNum = Math.max(count(open.membersNum ?? 0), 1);
}
