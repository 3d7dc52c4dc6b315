import {BubbleFactory, type Bubble} from './bubbleFactory';
import {downloadPicture, isChatFile, mediaAddress} from './chatMedia';
import {ChatTypes, readSender, USER_KINDS, type ChatMessage, type Sender} from './chatMessage';
import {readTime} from './chatRow';
import {ChatStore} from './chatStore';
import {messageList} from './messageList';
import {noticeEvents} from './noticeEvents';
import type {Delivery} from './xmppState';

/** The bubbles of the open chat by their sender's code, with the avatar that he last had. The chat room empties it. */
export const tmpMsg = new Map<string, {avatarPath: string; msgCaches: Bubble[]}>();

/** A sender's new avatar replaces the old one in all his messages. */
function followAvatar(rowId: string, sender: Sender, bubble: Bubble) {
  const known = tmpMsg.get(sender.userCode) ?? {avatarPath: sender.avatarPath, msgCaches: []};
  tmpMsg.set(sender.userCode, known);
  if (known.avatarPath !== sender.avatarPath) {
    known.avatarPath = sender.avatarPath;
    for (const {msgId} of known.msgCaches) messageList.update(msgId, {fromUser: bubble.fromUser});
    ChatStore.updateMessageUserInfo(rowId, sender);
  }
  known.msgCaches.push(bubble);
}

/** Stores a received message, and shows it when its chat is the open one. Ends when a picture has been fetched. */
export async function saveMessageReceive({id: rowId, message, userCode, imgHost}: Delivery, openRowId?: string) {
  const isOpen = rowId === openRowId;
  const sender = readSender(message.fromUser);
  const bubbleOf = (msg: ChatMessage) =>
    BubbleFactory.getMessage({msg, avatar: sender?.avatarPath, TransactionApi: imgHost, isOutgoing: false});

  if (message.msgType === ChatTypes.message.system) {
    const events = noticeEvents(message, userCode, 'received');
    for (const event of events) ChatStore.saveMessage(rowId, event);
    if (isOpen && events.length) messageList.append(events.map(bubbleOf));
    return;
  }
  if (!USER_KINDS.includes(message.msgType)) return;

  const isImage = message.msgType === ChatTypes.message.image;
  const received = {
    ...message,
    id: userCode + message.id,
    userCode: sender?.userCode,
    timeStamp: readTime(message.timeStamp) ?? new Date(),
    // Whatever the sender wrote here: "send_going" would have this phone send his message as its own.
    status: 'send_success',
    mediaPath: isChatFile(message.mediaPath) ? message.mediaPath : undefined,
    data: isImage ? message.data : undefined,
  } as const;
  if (!ChatStore.saveMessage(rowId, received)) return;

  if (isOpen) {
    const bubble = bubbleOf(received);
    messageList.append([bubble]);
    if (isImage) messageList.scrollToEnd();
    if (sender) followAvatar(rowId, sender, bubble);
  }

  const picture = isImage && (await downloadPicture(message.data));
  if (!picture) return;
  // The chat may have been opened meanwhile, and the thumbnail that it shows is about to be deleted.
  messageList.update(received.id, {mediaPath: mediaAddress(picture)});
  ChatStore.updateMessageImage(received.id, picture, received.mediaPath);
}
