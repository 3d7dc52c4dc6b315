import {fillText, t, type TextKey} from '@/i18n';
import {isAmong, LONGEST_TEXT, readSender, type ChatMessage, type MucInfo, type SystemAction} from './chatMessage';
import {GROUP_ROLES} from './chatRow';
import {asInteger, asRecord, asText} from './looseValues';

type Notice = {
  message: ChatMessage;
  info: MucInfo;
  viewer: string | undefined;
  isSender: boolean;
  /** The notice names the viewer. */
  isConcerned: boolean;
};

type Line = {
  key: TextKey;
  /** What stands in front of the text. */
  lead?: string;
  /** `MUC_MEMBER` is the sender's name unless it is given here. A token without a value spoils the notice. */
  tokens?: Record<string, unknown>;
};

function roleWord(role: unknown) {
  return `${t(asInteger(role) === GROUP_ROLES.owner ? 'page.Muc_Leader' : 'page.Muc_Manager')} `;
}

/** Any member may change a name or an announcement, and a plain member has no title. */
function roleWordIfAny(role: unknown) {
  return asInteger(role) && asInteger(role) !== GROUP_ROLES.member ? roleWord(role) : '';
}

/** Each gives nothing when the notice lacks what it is about. */
const LINES: Partial<Record<SystemAction, (notice: Notice) => Line | undefined>> = {
  modify_muc_name: ({info, isSender}) => ({
    key: isSender ? 'page.Muc_Nick_Change_Me' : 'page.Muc_Nick_Change01',
    lead: isSender ? '' : roleWordIfAny(info.role),
    tokens: {MUC_NAME: info.mucName},
  }),
  muc_quite_room: () => ({key: 'page.Muc_System_Quit'}),
  muc_placard_modify: ({info, isSender}) => {
    if (asText(info.placard) === undefined) return undefined;
    if (isSender) return {key: 'page.Muc_System_Placard_Me'};
    return {key: 'page.Muc_System_Placard', lead: roleWordIfAny(info.role)};
  },
  muc_invite_members: ({info, isSender, isConcerned}) => {
    if (!isSender && isConcerned) return {key: 'page.Muc_System_Invite_Me'};
    return {
      key: isSender ? 'page.Muc_System_Invite_Me01' : 'page.Muc_System_Invite',
      tokens: {MUC_INVITE: info.members},
    };
  },
  muc_delete_members: ({info, isSender, isConcerned}) => {
    if (!isSender && isConcerned) return {key: 'page.Muc_System_Delete_Me'};
    return {
      key: isSender ? 'page.Muc_System_Delete_Self' : 'page.Muc_System_Delete',
      tokens: {MUC_DELETE: info.members},
    };
  },
  muc_mute_all: ({message, info}) =>
    asRecord(message.mucInfo) && {
      key: asInteger(info.isMuteAll) ? 'page.Muc_System_MuteAll_Open' : 'page.Muc_System_MuteAll_Close',
      lead: roleWord(info.Role),
    },
  muc_mute_sel: ({info, isConcerned}) => {
    const isMuted = asInteger(info.status) === 1;
    const lead = roleWord(info.Role);
    if (isConcerned)
      return {key: isMuted ? 'page.Muc_System_MuteSel_Open_Me' : 'page.Muc_System_MuteSel_Close_Me', lead};
    const key = isMuted ? 'page.Muc_System_MuteSel_Open' : 'page.Muc_System_MuteSel_Close';
    return {key, lead, tokens: {MUC_MUTE: info.members}};
  },
  muc_manager_sel: ({info, isConcerned}) => {
    const isManager = asInteger(info.status) === GROUP_ROLES.manager;
    const lead = roleWord(info.Role);
    if (isConcerned) return {key: isManager ? 'page.Muc_System_Manage_In_Me' : 'page.Muc_System_Manage_Out_Me', lead};
    const key = isManager ? 'page.Muc_System_Manage_In' : 'page.Muc_System_Manage_Out';
    return {key, lead, tokens: {MUC_MANAGE: info.members}};
  },
  muc_transfer_owners: ({info, isConcerned}) =>
    isConcerned
      ? {key: 'page.Muc_System_Owner_Out_Me'}
      : {key: 'page.Muc_System_Owner_Out', tokens: {MUC_MEMBER: info.members}},
  red_bag_update: ({message, viewer, isSender}) => {
    if (message.isMuc && !isAmong(message.redUserCode, viewer))
      return {key: 'page.RedBag_System_Received_Me_Muc', tokens: {MUC_MEMBER: message.redUser}};
    if (isSender) return {key: 'page.RedBag_System_Received_Me'};
    return {key: message.isMuc ? 'page.RedBag_System_Received_Muc' : 'page.RedBag_System_Received'};
  },
  muc_scan_join: ({isSender}) =>
    isSender ? {key: 'page.Muc_System_Scan_Join_Me'} : {key: 'page.Muc_System_Scan_Join', lead: t('page.Common_User')},
  muc_invite_members_confirm: ({info}) => ({key: 'page.Muc_Invite_Wait_Confirm', tokens: {MUC_NUM: info.membersLen}}),
  muc_invited_pass: () => ({key: 'page.Muc_System_Invite_Me'}),
  muc_scan_pass: () => ({key: 'page.Muc_System_Scan_Join_Me'}),
  muc_invited_normal: ({message}) => ({key: 'page.Muc_System_Invite', tokens: {MUC_INVITE: message.members}}),
  muc_create_normal: ({message}) => ({key: 'page.Muc_System_Invite_Me01', tokens: {MUC_INVITE: message.members}}),
  muc_scan_self_wait: () => ({key: 'page.Muc_System_Scan_Join_Confirm'}),
  muc_invite_confirm_open: () => ({key: 'page.Muc_Invite_Confirm_Status'}),
  muc_confirm_join: ({message}) => ({key: 'page.Muc_System_Confirm', tokens: {MUC_MEMBER: message.members}}),
};

/**
 * A system message as one line for this viewer. It is empty for an action that has no line, and there is none at all
 * for a notice that cannot be read: any member of a room can send anything.
 */
export function noticeText(message: ChatMessage, viewer?: string): string | undefined {
  const sender = readSender(message.fromUser);
  if (!sender) return undefined;
  const action = asText(message.actionType);
  const lineOf = Object.entries(LINES).find(([name]) => name === action)?.[1];
  if (!lineOf) return '';

  const info = message.mucInfo ?? {};
  const line = lineOf({
    message,
    info,
    viewer,
    isSender: isAmong(sender.userCode, viewer),
    isConcerned: isAmong(info.membersId, viewer),
  });
  if (!line) return undefined;

  const names: Record<string, string> = {MUC_MEMBER: sender.displayName};
  for (const [token, value] of Object.entries(line.tokens ?? {})) {
    const name = asText(value);
    if (name === undefined) return undefined;
    names[token] = name;
  }
  // An invitation may name more members than a phone can draw.
  return ((line.lead ?? '') + fillText(t(line.key), names)).slice(0, LONGEST_TEXT);
}
