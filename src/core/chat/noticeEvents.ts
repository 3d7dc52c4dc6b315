import {platformNow} from '@/core/network/platformClock';
import {newGuid} from '@/core/storage/deviceUuid';
import {t} from '@/i18n';
import {ChatTypes, readExtras, type ChatMessage, type MessageExtras} from './chatMessage';
import {readTime, receivedId} from './chatRow';
import {asText} from './looseValues';
import {noticeText} from './noticeText';

/** What a tap on a received notice opens. */
function linkOf(notice: ChatMessage): MessageExtras {
  switch (notice.actionType) {
    case ChatTypes.system.red_bag_update: {
      const {id, redMsgId} = readExtras(notice.extras) ?? {};
      return {type: ChatTypes.system.red_envelope, id: notice.isMuc ? id : '', redMsgId};
    }
    case ChatTypes.system.muc_invite_members_confirm:
      return {type: ChatTypes.system.invite_confirm, id: asText(notice.mucInfo?.InvitedBatch)};
    case ChatTypes.system.muc_scan_self_wait:
      return {type: ChatTypes.system.invite_confirm, id: asText(notice.batchNo)};
    default:
      return {};
  }
}

/**
 * The bubbles that a system message is kept and shown as: its line, and behind it a new announcement's text. Without the
 * row in which it was received it is the user's own.
 */
export function noticeEvents(notice: ChatMessage, userCode: string, receivedIn?: string): ChatMessage[] {
  const content = noticeText(notice, userCode);
  if (!content) return [];
  const isReceived = receivedIn !== undefined;
  const event = (id: string, extras: MessageExtras): ChatMessage => ({
    id: isReceived ? receivedId(receivedIn, {...notice, id}) : id,
    msgType: ChatTypes.message.event,
    fromUser: notice.fromUser,
    status: 'send_success',
    timeStamp: (isReceived && readTime(notice.timeStamp)) || platformNow(),
    extras: JSON.stringify({type: ChatTypes.system.normal, ...extras}),
  });
  const line = event(notice.id, {content, ...(isReceived && linkOf(notice))});
  if (notice.actionType !== ChatTypes.system.muc_placard_modify) return [line];
  return [line, event(newGuid(), {content: `${t('page.Muc_Placard')}：${notice.mucInfo?.placard}`})];
}
