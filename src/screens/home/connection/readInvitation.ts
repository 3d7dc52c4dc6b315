import {ChatTypes, type ChatMessage, type Sender} from '@/core/chat/chatMessage';
import {readTime, rowTime} from '@/core/chat/chatRow';
import {asInteger, asRecord, asText, type LooseRecord} from '@/core/chat/looseValues';
import {parsePeersRecord} from '@/core/chat/messageBody';
import type {Invitation} from '@/core/database/schema';
import {newGuid} from '@/core/storage/deviceUuid';
import {JOINED_BY_QR_CODE} from '@/domain/groups/groupRecords';
import {t} from '@/i18n';
import {isSameName} from './chatAddress';
import type {InvitationFrame, Sent} from './readFrame';

/** An invitation is late on a slow line. Into a group that existed before, the user must not look back. */
export const LEAD_MS = {known: 1000, new: 120_000};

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

/** When its writer says that he wrote it. What has waited in a phone that slept seems to have come earlier. */
export function timeWritten(written: unknown, {latest}: Sent) {
  const time = readTime(written)?.getTime();
  return time === undefined ? undefined : Math.min(time, latest);
}

/** Earlier versions do not write when they invite. Of a group that was just made, they know no name and no rules. */
function entryTime({time, chatName, isMuteAll, memberArr}: LooseRecord, sent: Sent) {
  const isNew = Array.isArray(memberArr) && !chatName && isMuteAll === undefined;
  return timeWritten(time, sent) ?? sent.time - LEAD_MS[isNew ? 'new' : 'known'];
}

export const invitationWith = (account: string, room: string, time: number, lines: ChatMessage[]): Invitation => ({
  account,
  room: room.toLowerCase(),
  enteredAt: rowTime(time),
  lines: JSON.stringify(lines),
});

/** The lines that tell the user how he came to be in the group. */
export const linesOf = ({lines}: Invitation) => JSON.parse(lines) as ChatMessage[];

/** The reason is the inviter's own writing. Gives nothing when it cannot be read or describes another room. */
export function readInvitation(frame: InvitationFrame, userCode: string): Invitation | undefined {
  const {from} = frame;
  const group = parsePeersRecord(frame.reason);
  if (!group || !isSameName(asText(group.id) ?? '', from.name)) return undefined;
  return invitationWith(userCode, from.name, entryTime(group, frame), noticesOf(group, userCode));
}
