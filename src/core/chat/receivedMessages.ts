import {platformNow} from '@/core/network/platformClock';
import {BubbleFactory} from './bubbleFactory';
import {downloadPicture, isChatFile, mediaAddress} from './chatMedia';
import {ChatTypes, readExtras, readSender, userKindOf, type ChatMessage} from './chatMessage';
import {readTime, receivedId} from './chatRow';
import {ChatStore} from './chatStore';
import {messageList} from './messageList';
import {noticeEvents} from './noticeEvents';
import type {Delivery} from './xmppState';

/** Puts the whole picture in the place of a received thumbnail. Gives its address, or nothing when it cannot be had. */
export async function fetchWholePicture(id: string, address: unknown, thumbnail?: string | null) {
  const picture = await downloadPicture(address);
  if (!picture) return undefined;
  // The chat may have been opened meanwhile, and the thumbnail that it shows is about to be deleted.
  messageList.update(id, {mediaPath: mediaAddress(picture), data: undefined});
  ChatStore.updateMessageImage(id, picture, thumbnail ?? undefined);
  return mediaAddress(picture);
}

/** What has become of a red packet is for the platform to say, not for its sender. */
function withoutStatus({msgType, extras}: ChatMessage) {
  const packet = msgType === ChatTypes.message.redenvelope && readExtras(extras);
  return packet ? JSON.stringify({...packet, status: ''}) : extras;
}

/** Stores a received message, and shows it when its chat is the open one. Ends when a picture has been fetched. */
export async function saveMessageReceive(delivery: Delivery) {
  const {id: rowId, message, userCode, imgHost, isDelayed} = delivery;
  const list = messageList.of(rowId);
  const sender = readSender(message.fromUser);
  const bubbleOf = (msg: ChatMessage) =>
    BubbleFactory.getMessage({msg, avatar: sender?.avatarPath, TransactionApi: imgHost, isOutgoing: false});

  if (message.msgType === ChatTypes.message.system) {
    const events = noticeEvents(message, userCode, rowId);
    for (const event of events) ChatStore.saveMessage(rowId, {...event, isDelayed});
    list?.append(events.map(bubbleOf));
    return;
  }
  if (!userKindOf(message)) return;

  const isImage = message.msgType === ChatTypes.message.image;
  const received = {
    ...message,
    id: receivedId(rowId, message),
    userCode: sender?.userCode,
    timeStamp: readTime(message.timeStamp) ?? platformNow(),
    // Whatever the sender wrote here: "send_going" would have this phone send his message as its own.
    status: 'send_success',
    mediaPath: isChatFile(message.mediaPath) ? message.mediaPath : undefined,
    data: isImage ? message.data : undefined,
    extras: withoutStatus(message),
    isDelayed,
  } as const;
  if (!ChatStore.saveMessage(rowId, received)) return;

  if (sender) list?.followAvatar(sender);
  list?.append([bubbleOf(received)]);
  if (!isImage) return;
  list?.scrollToEnd();
  if (delivery.isPictureTrusted) await fetchWholePicture(received.id, message.data, received.mediaPath);
}
