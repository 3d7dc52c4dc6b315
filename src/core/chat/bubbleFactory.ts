import {INPUT_PATTERNS} from '@/core/config/patterns';
import type {NewMessage} from '@/core/database/schema';
import {joinAddress} from '@/core/network/addresses';
import {platformNow} from '@/core/network/platformClock';
import {newGuid} from '@/core/storage/deviceUuid';
import {findText, t} from '@/i18n';
import {mediaAddress} from './chatMedia';
import {ChatTypes, readExtras, readSender, type ChatMessage, type MessageExtras} from './chatMessage';
import {ChatMessageHelper} from './chatMessageHelper';
import {readTime} from './chatRow';
import {asInteger, asText} from './looseValues';

/** A message as the chat room's list draws it. */
export type Bubble = {
  msgId: string;
  msgType: string;
  status: string;
  isOutgoing: boolean;
  /** Here `userId` is the sender's user code, and `avatarPath` an address. */
  fromUser: {userId: string; displayName: string; avatarPath: string};
  timeStamp: Date;
  /** The text of the separator that goes before this bubble. The list decides on it. */
  timeString?: string;
  text?: string;
  /** An address that holds for this run only. */
  mediaPath?: string;
  /** Of a received picture: where the whole of it lies, for as long as only its thumbnail is here. */
  data?: string;
  duration?: number;
  expireTime?: Date;
  /** A red packet's `content`, `status` and `subInfo` are ready to be shown. */
  extras?: MessageExtras;
};

type Avatar = string | number | null | undefined;

type BubbleSource = {
  msg: ChatMessage | NewMessage;
  /** An avatar's number, or the path of an uploaded picture. */
  avatar: Avatar;
  TransactionApi: string;
  isOutgoing: boolean;
};

export function avatarAddress(host: string, avatar: Avatar) {
  const name = String(avatar ?? '');
  return joinAddress(host, INPUT_PATTERNS.number.test(name) ? `Avatar/${Number(name) ? name : 1}.jpg` : name);
}

function shownExtras({msgType, extras: text}: ChatMessage | NewMessage): MessageExtras | undefined {
  const extras = readExtras(text);
  if (!extras) return undefined;
  const named = {...extras, name: extras.name ?? ''};
  if (msgType !== ChatTypes.message.redenvelope) return named;
  const status = (extras.status && findText(`page.${extras.status}`)) || '';
  return {...named, content: ChatMessageHelper.getRedBagDefault(extras.content), status, subInfo: t('page.RedBag')};
}

export const BubbleFactory = {
  getMessage({msg, avatar, TransactionApi, isOutgoing}: BubbleSource): Bubble {
    const sender = readSender(msg.fromUser);
    const mediaPath = msg.msgType === ChatTypes.message.text ? undefined : asText(msg.mediaPath);
    return {
      msgId: msg.id || newGuid(),
      msgType: msg.msgType,
      status: msg.status || 'send_success',
      isOutgoing,
      fromUser: {
        userId: sender?.userCode ?? '',
        displayName: sender?.displayName ?? '',
        avatarPath: avatarAddress(TransactionApi, avatar),
      },
      timeStamp: readTime(msg.timeStamp) ?? platformNow(),
      text: asText(msg.text),
      mediaPath: mediaPath && mediaAddress(mediaPath),
      data: asText(msg.data),
      duration: asInteger(msg.duration),
      expireTime: readTime(msg.expireTime),
      extras: shownExtras(msg),
    };
  },
};
