import {fillText, t, Translator} from '@/i18n';
import {ChatTypes, type ChatMessage, type OtherKind} from './chatMessage';
import {asText} from './looseValues';
import {noticeText} from './noticeText';

type RedBagStatus =
  'RedBag_Status_Received' | 'RedBag_Status_Received_Me' | 'RedBag_Status_None' | 'RedBag_Status_Expired';

/** What the server says about a red packet. */
export type RedBagState = {
  IsReceive?: boolean | number;
  IsReceived?: boolean | number;
  SurplusNumber?: number;
  Number?: number;
  ReceiveNumber?: number;
  IsExpire?: boolean | number;
};

/** The texts of messages outside their bubbles, and those of red packets. */
export class ChatMessageHelper {
  /** The greetings that the server's configuration gives for red packets, by language. */
  static redDefault?: Partial<Record<string, string>> | null;

  /** What a chat's row keeps of its last message. It holds marks instead of words, so that it follows the language. */
  static getMessageShow(message: ChatMessage, viewer?: string) {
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
        message.msgType satisfies OtherKind;
        return '';
    }
  }

  /** A preview as one readable line. */
  static getMessageDisplay(preview?: string | null) {
    return fillText(preview ?? '', {
      IMAGE$: t('page.Msg_Image'),
      VOICE$: t('page.Msg_Voice'),
      REDBAG$: t('page.RedBag'),
      REDDEFAULT$: ChatMessageHelper.getRedBagDefault(''),
    }).replace(/[\r\n]/g, '');
  }

  static getRedBagDefault(greeting?: string | null) {
    return greeting || ChatMessageHelper.redDefault?.[Translator.locale] || t('page.RedBag_Default');
  }

  /** The key of a red packet's status text; empty while it can be opened. */
  static getRedBagStatus(packet: RedBagState, isGroup = true, isOutgoing = false): RedBagStatus | '' {
    if (packet.IsReceive) return 'RedBag_Status_Received';
    if (packet.IsReceived) return 'RedBag_Status_Received_Me';
    if (packet.SurplusNumber === 0 || (packet.Number && packet.Number === packet.ReceiveNumber)) {
      if (isGroup) return 'RedBag_Status_None';
      return isOutgoing ? 'RedBag_Status_Received_Me' : 'RedBag_Status_Received';
    }
    return packet.IsExpire ? 'RedBag_Status_Expired' : '';
  }
}
