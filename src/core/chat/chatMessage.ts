import {asCodes, asRecord, asText} from './looseValues';

/** The kinds that users send to each other. For a new one the compiler names what else it needs. */
const USER_KINDS = ['text', 'image', 'voice', 'redenvelope'] as const;
export type UserKind = (typeof USER_KINDS)[number];
/** The kinds of `USER_KINDS` that have a file, which goes when the message goes. */
export const FILE_KINDS: readonly UserKind[] = ['image', 'voice'];
/** No user sends these. A notice is shown and stored as an event. */
export type OtherKind = 'transfer' | 'event' | 'video';
export type MessageKind = UserKind | OtherKind | 'system';

export const ChatTypes = {
  message: {
    text: 'text',
    image: 'image',
    voice: 'voice',
    redenvelope: 'redenvelope',
    transfer: 'transfer',
    event: 'event',
    video: 'video',
    system: 'system',
  } satisfies {[Kind in MessageKind]: Kind},
  system: {
    normal: 'normal',
    invite_confirm: 'invite_confirm',
    red_envelope: 'red_envelope',
    modify_muc_name: 'modify_muc_name',
    muc_quite_room: 'muc_quite_room',
    muc_placard_modify: 'muc_placard_modify',
    muc_invite_members: 'muc_invite_members',
    muc_invite_members_confirm: 'muc_invite_members_confirm',
    muc_delete_members: 'muc_delete_members',
    muc_mute_all: 'muc_mute_all',
    muc_mute_sel: 'muc_mute_sel',
    muc_manager_sel: 'muc_manager_sel',
    muc_transfer_owners: 'muc_transfer_owners',
    red_bag_update: 'red_bag_update',
    muc_scan_join: 'muc_scan_join',
    muc_scan_self_wait: 'muc_scan_self_wait',
    muc_scan_pass: 'muc_scan_pass',
    muc_invited_pass: 'muc_invited_pass',
    muc_invited_normal: 'muc_invited_normal',
    muc_create_normal: 'muc_create_normal',
    muc_invite_confirm_open: 'muc_invite_confirm_open',
    muc_confirm_join: 'muc_confirm_join',
  },
} as const;

/** Far below the frames that servers refuse, also in Thai. What comes may be longer, and would hold the phone for seconds. */
export const LONGEST_TEXT = 5000;

/** `muc_room_disable` comes from the server alone: it changes a group's status and never becomes a message. */
export type SystemAction = keyof typeof ChatTypes.system | 'muc_room_disable';
export type MessageStatus = 'send_going' | 'send_success' | 'send_failed';

/** The kind of a message that a user wrote. Nothing for a notice, and for what later versions may send. */
export const userKindOf = ({msgType}: {msgType: string}) => USER_KINDS.find((kind) => kind === msgType);

export type Sender = {
  /** The chat address. */
  userId: string;
  userCode: string;
  displayName: string;
  /** An avatar's number, or the path of an uploaded picture. */
  avatarPath: string;
};

export type MessageExtras = {
  /** "red_envelope", "normal" or "invite_confirm". */
  type?: string;
  /** A red packet's greeting, or the text of a notice. */
  content?: string;
  /** The red packet's id, or the batch of join requests that a notice opens. */
  id?: string;
  subInfo?: string;
  /** Empty until the red packet's state is known, then the key of its status text. */
  status?: string;
  /** In notices about a red packet: the id of the packet's message. */
  redMsgId?: string;
  name?: string;
};

/** Some senders write their numbers as texts. */
type Count = number | string;

/** The details of a group notice; which of them it has depends on its action. */
export type MucInfo = {
  mucName?: string;
  chatId?: string;
  groupId?: Count;
  /** The sender's role, in notices about the name and the announcement. */
  role?: Count;
  /** The sender's role, in notices about muting and managers. */
  Role?: Count;
  avatars?: string;
  /** The owner's user code after a member has left. */
  mucLeader?: string;
  placard?: string;
  /** Names, joined by commas. */
  members?: string;
  membersLen?: Count;
  /** One code alone when the group changes its owner. */
  membersId?: string[] | string;
  InvitedBatch?: Count;
  isMuteAll?: boolean | number;
  /** The members' new mute state or role, or the group's new status. */
  status?: Count;
};

export type ChatMessage = {
  id: string;
  msgType: MessageKind;
  /** JSON text of a `Sender`; read it with `readSender`. */
  fromUser: string | Partial<Sender>;
  text?: string;
  /** A picture's or recording's file. On the wire: a picture's thumbnail as a data URI. */
  mediaPath?: string;
  /** An uploaded picture's address, or a recording as a data URI. */
  data?: string;
  duration?: number;
  /** JSON text, but a record in `red_bag_update`; read it with `readExtras`. */
  extras?: string | MessageExtras;
  status?: MessageStatus;
  timeStamp?: Date | number | string;
  expireTime?: Date | string;
  isReferrer?: number;
  /** The brands whose users may see a red packet in a group. */
  AccessCodeArray?: string[];
  actionType?: SystemAction;
  mucInfo?: MucInfo;
  members?: string;
  membersIds?: string[];
  avatars?: string;
  membersNum?: Count;
  batchNo?: Count;
  isMuc?: boolean | number;
  /** Name and code of the user whose red packet was opened. */
  redUser?: string;
  redUserCode?: string;
};

/** Gives nothing when the sender cannot be read; a missing field is empty. */
export function readSender(fromUser: unknown): Sender | undefined {
  const sender = asRecord(fromUser);
  return (
    sender && {
      userId: asText(sender.userId) ?? '',
      userCode: asText(sender.userCode) ?? '',
      displayName: asText(sender.displayName) ?? '',
      avatarPath: asText(sender.avatarPath) ?? '',
    }
  );
}

/** Gives nothing when there are no extras or they cannot be read. */
export function readExtras(text: unknown): MessageExtras | undefined {
  const extras = asRecord(text);
  return (
    extras &&
    ({
      type: asText(extras.type),
      content: asText(extras.content),
      id: asText(extras.id),
      subInfo: asText(extras.subInfo),
      status: asText(extras.status),
      redMsgId: asText(extras.redMsgId),
      name: asText(extras.name),
    } satisfies Record<keyof MessageExtras, unknown>)
  );
}

/** Whether `membersId` or `membersIds` of a notice names this user. */
export function isAmong(members: unknown, userCode: string | undefined) {
  return userCode !== undefined && asCodes(members).includes(userCode);
}
