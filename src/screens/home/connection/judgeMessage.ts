import {ChatTypes, isAmong, readSender, type ChatMessage} from '@/core/chat/chatMessage';
import {chatRowId, type ChatRow} from '@/core/chat/chatRow';
import {asCodes, asInteger, asText} from '@/core/chat/looseValues';
import {isRoom, isSameName, type ChatAddress} from './chatAddress';
import {isNamedByCode, type ChatUser} from './chatUser';

type Receiver = {user: ChatUser; brand: string; chatList: ChatRow[]};

type Verdict =
  | {kind: 'drop'}
  /** `isRemoval`: the notice puts the user out of the group. */
  | {kind: 'deliver'; chatId: string; isMuc: 0 | 1; isRemoval?: boolean}
  /** The notice names the user, who was out of the group, among its new members. */
  | {kind: 'takenBack'}
  /** The user's own notice of an invitation has come back from the room. */
  | {kind: 'invitationSent'}
  | {kind: 'groupStatus'; rowId: string; status: number};

const DROP = {kind: 'drop'} as const;

export function isGroupNotice({msgType, actionType}: ChatMessage) {
  const action = asText(actionType) ?? '';
  const isAboutGroup = action.startsWith('muc_') || action === ChatTypes.system.modify_muc_name;
  return msgType === ChatTypes.message.system && isAboutGroup;
}

/** Members join under their user code, so a nickname shows who really wrote. The room itself writes without one. */
function isForged({resource: nickname}: ChatAddress, senderCode: string) {
  return nickname !== '' && !isSameName(nickname, senderCode);
}

/**
 * A chat's code decides whose profile it shows and who gets the money sent in it, so a peer may not name another's.
 * Where addresses aren't made of codes, one keeps the code that it is known by.
 */
function isImpostor(from: ChatAddress, senderCode: string, {user, chatList}: Receiver) {
  const rowId = chatRowId(user.Code, from.bare);
  const code = isNamedByCode(user) ? from.name : chatList.find(({id}) => id === rowId)?.chatCode;
  return !senderCode || Boolean(code && !isSameName(code, senderCode));
}

function isForOtherBrands({msgType, AccessCodeArray}: ChatMessage, brand: string) {
  if (msgType !== ChatTypes.message.redenvelope || !AccessCodeArray) return false;
  return !asCodes(AccessCodeArray).includes(brand.toUpperCase());
}

/** The platform names the group by its room or by its number. What a member writes holds for his own room alone. */
function groupStatus({mucInfo}: ChatMessage, room: ChatAddress, {user, chatList}: Receiver): Verdict {
  const status = asInteger(mucInfo?.status);
  if (status === undefined) return DROP;
  const name = room.resource ? undefined : asText(mucInfo?.groupId);
  const named =
    name && chatList.find((row) => row.isMuc && (isSameName(row.chatId, name) || row.groupId === asInteger(name)));
  return {kind: 'groupStatus', rowId: named ? named.id : chatRowId(user.Code, room.name), status};
}

/** What becomes of a received message. Whether it was received before is not looked at here. */
export function judgeMessage(message: ChatMessage, from: ChatAddress, receiver: Receiver): Verdict {
  const {user, brand, chatList} = receiver;
  const isMuc = isRoom(from, user.GroupDoMain);
  const chatId = isMuc ? from.name : from.bare;
  const senderCode = readSender(message.fromUser)?.userCode ?? '';
  const isRefused = isMuc
    ? isForged(from, senderCode) || isForOtherBrands(message, brand)
    : isGroupNotice(message) || isImpostor(from, senderCode, receiver);
  if (isRefused) return DROP;

  const isOwn = senderCode === user.Code;
  const action = message.msgType === ChatTypes.message.system ? message.actionType : undefined;
  const isNamed = isAmong(action === 'muc_confirm_join' ? message.membersIds : message.mucInfo?.membersId, user.Code);
  const rowId = chatRowId(user.Code, chatId);
  const delivery = {kind: 'deliver', chatId, isMuc: isMuc ? 1 : 0} as const;
  switch (action) {
    case 'muc_invite_members':
    case 'muc_confirm_join':
      if (isOwn) return action === 'muc_invite_members' ? {kind: 'invitationSent'} : DROP;
      if (!isNamed) break;
      // A new member hears of it through the invitation itself.
      return chatList.some(({id, isOut}) => id === rowId && isOut) ? {kind: 'takenBack'} : DROP;
    case 'muc_delete_members':
      if (isNamed && !isOwn) return {...delivery, isRemoval: true};
      break;
    case 'red_bag_update':
      if (message.isMuc && asText(message.redUserCode) !== user.Code) return DROP;
      break;
    case 'muc_room_disable':
      return groupStatus(message, from, receiver);
  }
  return isOwn ? DROP : delivery;
}
