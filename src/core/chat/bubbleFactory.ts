import {INPUT_PATTERNS} from '@/core/config/patterns';
import type {Message} from '@/core/database/schema';
import {joinAddress} from '@/core/network/addresses';
import {findText, t} from '@/i18n';
import {getDateFromChatMsg, getTmpDateFromChatMsg} from './chatDates';
import {mediaAddress} from './chatMedia';
import {ChatTypes, readExtras, readSender, type ChatMessage, type MessageExtras} from './chatMessage';
import {readTime} from './chatRow';
import {asInteger, asText} from './looseValues';
import {getRedBagDefault} from './redBagTexts';

/** A message as the chat room's list draws it. */
export type Bubble = {
  msgId: string;
  msgType: string;
  status: string;
  isOutgoing: boolean;
  /** Here `userId` is the sender's user code, and `avatarPath` an address. */
  fromUser: {userId: string; displayName: string; avatarPath: string};
  timeStamp: Date;
  /** The text of the separator that goes before this bubble. */
  timeString?: string;
  text?: string;
  /** An address that holds for this run only. */
  mediaPath?: string;
  data?: string;
  duration?: number;
  expireTime?: Date;
  /** A red packet's `content`, `status` and `subInfo` are ready to be shown. */
  extras?: MessageExtras;
};

type Avatar = string | number | null | undefined;

export type BubbleSource = {
  msg: ChatMessage | Message;
  /** An avatar's number, or the path of an uploaded picture. */
  avatar: Avatar;
  TransactionApi: string;
  isOutgoing: boolean;
};

export function avatarAddress(host: string, avatar: Avatar) {
  const name = String(avatar ?? '');
  return joinAddress(host, INPUT_PATTERNS.number.test(name) ? `Avatar/${Number(name) ? name : 1}.jpg` : name);
}

function shownExtras({msgType, extras: text}: ChatMessage | Message): MessageExtras | undefined {
  const extras = readExtras(text);
  if (!extras) return undefined;
  const named = {...extras, name: extras.name ?? ''};
  if (msgType !== ChatTypes.message.redenvelope) return named;
  const status = (extras.status && findText(`page.${extras.status}`)) || '';
  return {...named, content: getRedBagDefault(extras.content), status, subInfo: t('page.RedBag')};
}

/** The chat room sets both members to 0 when it opens a chat. */
class Bubbles {
  /** Numbers the bubbles whose message has no id. */
  messageId = 0;
  /** The time of the last separator. */
  chatTime: Date | 0 = 0;

  /** Call it in the order in which the bubbles are shown, and only for those: it decides on the separators. */
  getMessage({msg, avatar, TransactionApi, isOutgoing}: BubbleSource): Bubble {
    const timeStamp = readTime(msg.timeStamp) ?? new Date();
    const separator = getTmpDateFromChatMsg(this.chatTime, timeStamp);
    if (separator) this.chatTime = separator;
    const sender = readSender(msg.fromUser);
    const mediaPath = msg.msgType === ChatTypes.message.text ? undefined : asText(msg.mediaPath);
    return {
      msgId: msg.id || String(this.messageId++),
      msgType: msg.msgType,
      status: msg.status || 'send_success',
      isOutgoing,
      fromUser: {
        userId: sender?.userCode ?? '',
        displayName: sender?.displayName ?? '',
        avatarPath: avatarAddress(TransactionApi, avatar),
      },
      timeStamp,
      timeString: separator && getDateFromChatMsg(separator),
      text: asText(msg.text),
      mediaPath: mediaPath && mediaAddress(mediaPath),
      data: asText(msg.data),
      duration: asInteger(msg.duration),
      expireTime: readTime(msg.expireTime),
      extras: shownExtras(msg),
    };
  }
}

export const BubbleFactory = new Bubbles();
