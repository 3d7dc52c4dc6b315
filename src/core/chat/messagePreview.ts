import {fillText, t} from '@/i18n';
import {ChatTypes, type ChatMessage} from './chatMessage';
import {asText} from './looseValues';
import {noticeText} from './noticeText';
import {getRedBagDefault} from './redBagTexts';

/** What a chat's row keeps of its last message. It holds marks instead of words, so that it follows the language. */
export function getMessageShow(message: ChatMessage, viewer?: string) {
  const text = asText(message.text) ?? '';
  switch (message.msgType) {
    case ChatTypes.message.text:
      return text;
    case ChatTypes.message.image:
      return '[IMAGE$]';
    case ChatTypes.message.voice:
      return '[VOICE$]';
    case ChatTypes.message.redenvelope:
      return `[REDBAG$]${text || 'REDDEFAULT$'}`;
    case ChatTypes.message.system:
      return noticeText(message, viewer) ?? '';
    default:
      return '';
  }
}

/** A preview as one readable line. */
export function getMessageDisplay(preview?: string | null) {
  return fillText(preview ?? '', {
    IMAGE$: t('page.Msg_Image'),
    VOICE$: t('page.Msg_Voice'),
    REDBAG$: t('page.RedBag'),
    REDDEFAULT$: getRedBagDefault(''),
  }).replace(/[\r\n]/g, '');
}
