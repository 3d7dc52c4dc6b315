import {copyMedia} from '@/core/chat/chatMedia';
import {ChatTypes, type ChatMessage} from '@/core/chat/chatMessage';
import type {OpenChat} from '@/core/chat/chatRow';
import {messageList} from '@/core/chat/messageList';
import {XmppClient} from '@/core/chat/xmppClient';
import {platformNow} from '@/core/network/platformClock';
import {newGuid} from '@/core/storage/deviceUuid';
import type {AppDispatch, RootState} from '@/core/store/state';
import type {Picture} from '@/platform/media/pictures.types';
import {reportError} from '@/platform/services/crashReports';
import {keepPicture} from './chatPictures';
import {awaitMessage, deliver, flushChats, handleMessageSend} from './outbox';
import {doMessageSend, senderOf} from './sender';

type Content = Pick<ChatMessage, 'msgType'> & Partial<ChatMessage>;

/** Writes into the chat that was open when the user acted, whichever is open by the time that a step is done. */
export class Writer {
  private readonly state: RootState;

  constructor(
    private readonly chat: OpenChat,
    private readonly dispatch: AppDispatch,
  ) {
    this.state = this.readState();
  }

  text(text: string) {
    this.send({msgType: ChatTypes.message.text, text});
  }

  async voice(recording: string, duration: number) {
    const ready = awaitMessage();
    const mediaPath = await copyMedia('audio', recording);
    this.send({msgType: ChatTypes.message.voice, mediaPath, duration, ...(!mediaPath && {status: 'send_failed'})});
    ready();
  }

  async picture(picked: Picture) {
    const ready = awaitMessage();
    const mediaPath = await keepPicture(picked);
    this.send({msgType: ChatTypes.message.image, mediaPath, status: mediaPath ? 'send_going' : 'send_failed'}, picked);
    ready();
  }

  redPacket({name, id, expireTime}: {name: string; id: string; expireTime: string}) {
    const extras = JSON.stringify({type: ChatTypes.system.red_envelope, content: name, id, subInfo: '', status: ''});
    this.send({msgType: ChatTypes.message.redenvelope, text: name, extras, expireTime});
  }

  /** With `isTold` it also goes to the others; the client keeps it while offline. */
  notice(fields: Partial<ChatMessage>, isTold: boolean) {
    const notice = this.record({...fields, msgType: ChatTypes.message.system});
    if (notice && isTold) this.dispatch(handleMessageSend(this.chat, notice)).catch(reportError);
  }

  private readState() {
    return this.dispatch((_, getState) => getState());
  }

  private send(content: Content, picked?: Picture) {
    // In the moment after a reconnect, it would overtake what has waited.
    this.dispatch(flushChats(this.chat.id));
    const message = this.record(content);
    if (!message || message.status === 'send_failed') return;
    this.dispatch(deliver(this.chat, message, {picked, afterFailure: 'send_failed'})).catch(reportError);
  }

  /** Shows and stores a new message. Nothing when its writer has signed out. */
  private record(content: Content) {
    const {chat} = this;
    const {user} = this.state;
    if (this.readState().user.Code !== user.Code) return undefined;
    const message: ChatMessage = {
      id: newGuid(),
      status: XmppClient.isOnline ? 'send_success' : 'send_going',
      timeStamp: platformNow(),
      fromUser: senderOf(user),
      isReferrer: chat.isReferrer ? 1 : 0,
      ...content,
    };
    this.dispatch(doMessageSend(message, {id: chat.id, chat}));
    messageList.of(chat.id)?.scrollToEnd();
    return message;
  }
}
