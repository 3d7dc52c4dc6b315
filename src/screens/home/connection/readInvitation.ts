import {ChatTypes, type ChatMessage, type Sender} from '@/core/chat/chatMessage';
import {chatRowId, rowTime, type OpenChat} from '@/core/chat/chatRow';
import {asInteger, asRecord, asText, type LooseRecord} from '@/core/chat/looseValues';
import {newGuid} from '@/core/storage/deviceUuid';
import {JOINED_BY_QR_CODE} from '@/domain/groups/groupRecords';
import {t} from '@/i18n';
import {isSameName} from './chatAddress';
import type {InvitationFrame} from './readFrame';

const ROW_LEAD_MS = 500;

type Invitation = {
  /** The room, and when the user came into it. */
  chat: OpenChat;
  /** The number by which the platform is said to know the group. */
  groupId?: number;
  /** The lines that tell the user how he came to be in it. */
  notices: ChatMessage[];
};

function recordsOf(list: unknown) {
  return (Array.isArray(list) ? list : []).map(asRecord).filter((entry) => entry !== undefined);
}

function notice(inviter: unknown, fields: Pick<ChatMessage, 'actionType' | 'members'>): ChatMessage {
  const sender: Sender = {userId: '', userCode: '', avatarPath: '', displayName: asText(inviter) ?? ''};
  const fromUser = JSON.stringify(sender);
  return {id: newGuid(), msgType: ChatTypes.message.system, fromUser, status: 'send_success', ...fields};
}

function noticesOf({selArr, memberArr, inviteName}: LooseRecord, userCode: string) {
  const isUser = ({UserId}: LooseRecord) => asText(UserId) === userCode;
  const approvals = recordsOf(selArr)
    .filter(isUser)
    .map(({AddGroupMethod, InvitedBy}) => {
      const isByCode = asInteger(AddGroupMethod) === JOINED_BY_QR_CODE;
      return notice(InvitedBy, {actionType: isByCode ? 'muc_scan_pass' : 'muc_invited_pass'});
    });

  const members = recordsOf(memberArr);
  if (!members.length) return approvals;
  const others = members.flatMap((member) => (isUser(member) ? [] : (asText(member.NickName) ?? [])));
  const names = members.some(isUser) ? [t('page.Muc_You'), ...others] : others;
  return [...approvals, notice(inviteName, {actionType: 'muc_invited_normal', members: names.join(',')})];
}

/** The reason is the inviter's own writing. Gives nothing when it cannot be read or describes another room. */
export function readInvitation({room, reason, time}: InvitationFrame, userCode: string): Invitation | undefined {
  const group = asRecord(reason);
  const chatId = asText(group?.id);
  if (!group || !chatId || !isSameName(chatId, room.name)) return undefined;

  const chat = {id: chatRowId(userCode, chatId), chatId, chatCode: chatId, timeStamp: rowTime(time - ROW_LEAD_MS)};
  return {chat, groupId: asInteger(group.groupId), notices: noticesOf(group, userCode)};
}
