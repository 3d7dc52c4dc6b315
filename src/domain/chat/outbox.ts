import {DataCipher} from '@/core/basics/dataCipher';
import {ChatTypes, readExtras, userKindOf, type ChatMessage, type MessageStatus} from '@/core/chat/chatMessage';
import {GROUP_DISABLED, OUT_BY_LIST, type OpenChat} from '@/core/chat/chatRow';
import {ChatStore} from '@/core/chat/chatStore';
import {messageList} from '@/core/chat/messageList';
import {SUSPICIONS_MAX, XmppClient, type SendOutcome} from '@/core/chat/xmppClient';
import type {Message, NewMessage} from '@/core/database/schema';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi} from '@/core/network/callApi';
import {platformNow} from '@/core/network/platformClock';
import {QUIETLY, silently} from '@/core/network/showFailure';
import {newGuid} from '@/core/storage/deviceUuid';
import type {AppThunk, RootState} from '@/core/store/state';
import {appRecord} from '@/platform/appRecord';
import type {Picture} from '@/platform/media/pictures.types';
import {reportError} from '@/platform/services/crashReports';
import {files} from '@/platform/storage/files';
import {isOutsideRoom, MucRoomAddress} from '../groups/groupRooms';
import {chatPicturePart, makeThumbnail, uploadMsgImage} from './chatPictures';
import {senderOf} from './sender';

// What waits to be sent is what is stored as "send_going". So it keeps its chat whatever the screens do meanwhile, and
// outlasts a restart. A bubble shows as sent once it is on its way, but the stored message only when the server has it.

/** From the opening of a chat or of the connection to the sending of what has waited. */
export const FLUSH_DELAY_MS = 500;

/** The messages that are being prepared, or that the server has not confirmed yet. */
const underWay = new Set<string>();
let afterLast: (() => void) | undefined;
/** How often the connection was lost over a message, by its id. */
const suspicions = new Map<string, number>();
/** The pictures that found the platform out of reach since the chat connected. Each try costs the user their size. */
const stranded = new Set<string>();
/** By row: ends when the chat's latest message has been handed to the client, so that the next cannot overtake it. */
const turns = new Map<string, Promise<unknown>>();

/** By row: ends with the chat's latest picture. Sent one by one, pictures keep their order and take little memory. */
const pictures = new Map<string, Promise<void>>();

/** The user is no longer in the group, or it was closed down. */
export const isClosed = (chat: OpenChat) => Boolean(chat.isMuc && (chat.isOut || chat.status === GROUP_DISABLED));

export const isMuted = (chat: OpenChat) => Boolean(chat.isMuc && chat.chatStatus === 1);

function setStatus(id: string, status: MessageStatus, stored: Partial<Message> = {}) {
  messageList.update(id, {status});
  ChatStore.updateMessage(id, {status, ...stored});
}

const showAsSent = (id: string) => setStatus(id, 'send_success', {status: 'send_going'});

function release(id?: string) {
  if (id) underWay.delete(id);
  if (underWay.size) return;
  const step = afterLast;
  afterLast = undefined;
  step?.();
}

/** Keeps the connection, if the app is put away, for a message that is still being made. The result ends that. */
export function awaitMessage() {
  const id = newGuid();
  underWay.add(id);
  return () => release(id);
}

/** Runs the step once nothing is under way any more. A later one takes its place. */
export function whenSent(step: () => void) {
  afterLast = step;
  release();
}

function settle(id: string, outcome: SendOutcome) {
  const count = (suspicions.get(id) ?? 0) + (outcome === 'suspected' ? 1 : 0);
  const isOver = outcome === 'sent' || outcome === 'refused' || count >= SUSPICIONS_MAX;
  if (isOver || !count) suspicions.delete(id);
  else suspicions.set(id, count);
  if (outcome === 'sent') setStatus(id, 'send_success', {data: null});
  else setStatus(id, isOver ? 'send_failed' : 'send_going');
  release(id);
}

/** Ends with the latest announcement. A phone has few connections to a host, and slow ones would take them all. */
let announced = Promise.resolve();

/** Has the platform notify the members who are away. */
const doMucPush =
  ({groupId}: OpenChat, {text, msgType}: ChatMessage): AppThunk =>
  (dispatch, getState) => {
    const {Code} = getState().user;
    const body = JSON.stringify({GroupId: groupId, Message: text || msgType});
    const push = () =>
      new Promise<void>((done) => {
        if (getState().user.Code !== Code) return done();
        dispatch(callApi({api: API_PATHS.API_MUC_MESSAGE_PUSH, body, ...QUIETLY, done, dropped: done}));
      });
    announced = announced.then(push);
  };

function travelling(message: ChatMessage, {AccessCodeArray}: RootState['app']): ChatMessage {
  const sent = {...message, status: 'send_success'} as const;
  if (message.msgType !== ChatTypes.message.redenvelope) return {...sent, isReferrer: 0};
  // With an empty list every member would drop the packet.
  const brands = AccessCodeArray?.length === 0 ? [appRecord.name.toUpperCase()] : AccessCodeArray;
  return {...sent, isReferrer: undefined, AccessCodeArray: brands ?? undefined};
}

/** Encrypts a message, announces it if it is for a group, and hands it to the chat client in its turn. */
export const handleMessageSend =
  (
    chat: OpenChat,
    message: ChatMessage | Promise<ChatMessage>,
    ended?: (outcome: SendOutcome) => void,
  ): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const {user, app} = getState();
    const earlier = turns.get(chat.id);
    const handOver = async () => {
      const record = await message;
      const body = await DataCipher.encryptData(JSON.stringify(travelling(record, app)));
      if (!body) throw new Error('The message could not be encrypted');
      await earlier;
      if (getState().user.Code !== user.Code) return ended?.('unsent');
      // The message does not wait for the answer, which may come only after the next reconnect.
      if (chat.isMuc) dispatch(doMucPush(chat, record));
      const to = chat.isMuc ? MucRoomAddress(chat.chatId, user) : chat.chatId;
      const isSystem = record.msgType === ChatTypes.message.system;
      XmppClient.sendMessage(body, user.CurrentAccount, to, Boolean(chat.isMuc), isSystem, ended);
    };
    const turn = handOver();
    turns.set(
      chat.id,
      Promise.allSettled([earlier, turn]).then(() => undefined),
    );
    await turn;
  };

/** A recording travels whole inside its message. */
async function withRecording(message: ChatMessage): Promise<ChatMessage> {
  if (message.msgType !== ChatTypes.message.voice) return message;
  return {...message, data: `data:audio/m4a;base64,${await files.readBase64(message.mediaPath ?? '')}`};
}

type PictureJob = {
  /** As it was picked, at the first attempt. */
  picked?: Picture;
  /** What the stored message stays when the upload fails. */
  afterFailure: MessageStatus;
};

/** The picture goes by upload; the message carries its address and a thumbnail. Nothing when it cannot go now. */
const uploaded =
  (
    chat: OpenChat,
    message: ChatMessage,
    {picked, afterFailure}: PictureJob,
  ): AppThunk<Promise<ChatMessage | undefined>> =>
  async (dispatch, getState) => {
    const {id, mediaPath: path = ''} = message;
    const {Code} = getState().user;
    const thumbnail = message.data ?? (await makeThumbnail(picked?.path ?? files.url(path), path));
    ChatStore.updateMessage(id, {data: thumbnail});
    const part = await chatPicturePart(path).catch(reportError);
    if (getState().user.Code !== Code || (picked && !XmppClient.isOnline)) return undefined;

    // Of a picture whose file is gone, the thumbnail is all that can still be sent.
    const address = part ? await dispatch(uploadMsgImage(chat, part)) : thumbnail;
    if (getState().user.Code !== Code) return undefined;
    if (!address) {
      stranded.add(id);
      return void setStatus(id, address === null ? 'send_failed' : afterFailure);
    }
    if (!XmppClient.isOnline) return undefined;
    showAsSent(id);
    return {...message, mediaPath: thumbnail, data: address};
  };

/** Sends a stored message of the user's own, and keeps its status and its bubble true to what becomes of it. */
export const deliver =
  (
    chat: OpenChat,
    message: ChatMessage,
    picture: PictureJob = {afterFailure: 'send_failed'},
  ): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const {id} = message;
    if (underWay.has(id)) return;
    underWay.add(id);
    const ended = (outcome: SendOutcome) => settle(id, outcome);
    try {
      // What has arrived before would come back from the room as failed, and what is new could overtake it.
      if (isOutsideRoom(chat.chatId, getState().user)) return ended('unsent');
      if (message.msgType !== ChatTypes.message.image) {
        if (!XmppClient.isOnline) return ended('unsent');
        showAsSent(id);
        return await dispatch(handleMessageSend(chat, withRecording(message), ended));
      }
      const upload = async () => {
        const ready = await dispatch(uploaded(chat, message, picture));
        if (ready) await dispatch(handleMessageSend(chat, ready, ended));
        else release(id);
      };
      const turn = Promise.resolve(pictures.get(chat.id)).then(upload);
      pictures.set(chat.id, turn.catch(silently));
      await turn;
    } catch (error) {
      // Its file is gone or is not what it should be. The mark on its bubble tells the user.
      reportError(error);
      setStatus(id, 'send_failed');
      release(id);
    }
  };

/** A stored message as if it were written now, under its old id: receivers drop what they have already. */
function renewed(stored: NewMessage, user: RootState['user']): ChatMessage | undefined {
  const msgType = userKindOf(stored);
  const extras = readExtras(stored.extras);
  return (
    msgType && {
      id: stored.id,
      msgType,
      status: 'send_going',
      timeStamp: platformNow(),
      fromUser: senderOf(user),
      text: stored.text ?? '',
      mediaPath: stored.mediaPath ?? undefined,
      data: stored.data ?? undefined,
      duration: stored.duration ?? undefined,
      expireTime: stored.expireTime ?? undefined,
      extras: extras && JSON.stringify({...extras, status: '', subInfo: ''}),
    }
  );
}

/**
 * Sends what waits in one chat, or after a connection in all. A group that would refuse it now keeps it waiting; one that
 * the user has lost lets it fail.
 */
export const flushChats =
  (rowId?: string): AppThunk =>
  (dispatch, getState) => {
    const {xmpp, user} = getState();
    if (!XmppClient.isOnline) return;
    if (!rowId) stranded.clear();
    for (const chat of xmpp.chatList) {
      const isLost = chat.isOut === OUT_BY_LIST;
      if ((rowId && chat.id !== rowId) || (!isLost && (isClosed(chat) || isMuted(chat)))) continue;
      for (const stored of ChatStore.getGoingMessages(chat.id)) {
        const message = renewed(stored, user);
        if (!message || underWay.has(message.id) || stranded.has(message.id)) continue;
        if (isLost) {
          setStatus(message.id, 'send_failed');
          continue;
        }
        messageList.update(message.id, {status: 'send_going'});
        dispatch(deliver(chat, message, {afterFailure: 'send_going'})).catch(reportError);
      }
    }
  };

/** For a tap on the mark of a failed message. */
export const retryMessage =
  (chat: OpenChat, id: string): AppThunk =>
  (dispatch, getState) => {
    const stored = ChatStore.getMessage(id);
    const message = stored && renewed(stored, getState().user);
    if (!message || underWay.has(id)) return;
    setStatus(id, 'send_going');
    dispatch(deliver(chat, message)).catch(reportError);
  };
