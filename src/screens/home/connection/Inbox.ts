import {decodeAudio, removeMedia} from '../../../core/chat/chatMedia';
import {ChatTypes, type ChatMessage} from '../../../core/chat/chatMessage';
import {chatRowId} from '../../../core/chat/chatRow';
import {ChatStore} from '../../../core/chat/chatStore';
import {asRecord, asText} from '../../../core/chat/looseValues';
import {readMessageBody} from '../../../core/chat/messageBody';
import {XmppClient} from '../../../core/chat/xmppClient';
import {ACTION_TYPES} from '../../../core/store/actionTypes';
import {appRecord} from '../../../platform/appRecord';
import {reportError} from '../../../platform/crashReports';
import type {ChatSession} from './chatSession';
import {judgeMessage} from './judgeMessage';
import type {InboxFrame, InvitationFrame, MessageFrame} from './readFrame';
import {readInvitation} from './readInvitation';

/** A room is asked for its history since its last message, so that time is better early than late. */
const MESSAGE_LEAD_MS = 100;

/** Writes a picture's thumbnail or a recording to a file. A recording that cannot be had leaves nothing to deliver. */
async function withMediaFile(message: ChatMessage): Promise<ChatMessage | undefined> {
  if (message.msgType === ChatTypes.message.image) return {...message, mediaPath: await decodeAudio(message.mediaPath)};
  if (message.msgType !== ChatTypes.message.voice) return {...message, mediaPath: undefined};
  const mediaPath = await decodeAudio(message.data);
  return mediaPath ? {...message, mediaPath} : undefined;
}

/**
 * Turns received messages and invitations into actions, one after the other: a text does not overtake the picture
 * before it, and the second copy of a message finds the first one stored. It outlives the socket, since the server
 * does not send again what it has handed over.
 */
export class Inbox {
  private work = Promise.resolve();

  constructor(private readonly session: ChatSession) {}

  add(frame: InboxFrame) {
    this.work = this.work.then(() => this.handle(frame)).catch(reportError);
  }

  private async handle(frame: InboxFrame) {
    if (this.session.isOver()) return;
    if (frame.kind === 'message') return this.handleMessage(frame);
    if (frame.kind === 'invitation') return this.handleInvitation(frame);
    const msgId = asText(asRecord(frame.reason)?.msgId);
    if (msgId) XmppClient.handleInviteFailCb(msgId, 'INVITE_FAIL');
  }

  private handleInvitation(frame: InvitationFrame) {
    const {Code, CurrentAccount} = this.session.getState().user;
    const {room, reason, time, isDelayed} = frame;
    if (reason) {
      const invitation = readInvitation(frame, Code);
      if (!invitation) return;
      this.session.dispatch({type: ACTION_TYPES.APP_MUC_REFRESH_INFO, userCode: Code, chatInfo: invitation.row});
      for (const notice of invitation.notices) this.deliver(notice, invitation.row.chatId, 1, time);
    }
    if (isDelayed) XmppClient.activeRoomWithHistory(CurrentAccount, Code, room.bare, new Date(time).toISOString());
    else XmppClient.activeRoom(CurrentAccount, Code, room.bare);
  }

  private async handleMessage({from, body, time}: MessageFrame) {
    const {dispatch, getState, isOver} = this.session;
    const message = await readMessageBody(body);
    if (!message || isOver()) return;

    const {user, xmpp} = getState();
    const verdict = judgeMessage(message, from, {user, brand: appRecord.name, chatList: xmpp.chatList});
    if (verdict.kind === 'invitationSent') XmppClient.handleInviteFailCb(message.id, 'INVITE_SUCCESS');
    if (verdict.kind === 'groupStatus') {
      const payload = {id: verdict.rowId, status: verdict.status, timeStamp: time, userCode: user.Code};
      dispatch({type: ACTION_TYPES.CHAT_CHANGE_MUC_STATUS, payload});
    }
    if (verdict.kind !== 'deliver' || ChatStore.checkIsContain(user.Code + message.id)) return;

    const complete = await withMediaFile(message);
    if (!complete) return;
    if (isOver()) return removeMedia(complete.mediaPath ?? '');
    // Only now: an old removal in a room's history must not put out a user who has been invited again.
    if (verdict.isRemoval) XmppClient.quiteRoom(user.CurrentAccount, user.Code, from.bare);
    this.deliver(complete, verdict.chatId, verdict.isMuc, time);
  }

  private deliver(message: ChatMessage, chatId: string, isMuc: 0 | 1, time: number) {
    const {user, app} = this.session.getState();
    this.session.dispatch({
      type: ACTION_TYPES.CHAT_MESSAGE_RECEIVE,
      payload: {
        id: chatRowId(user.Code, chatId),
        chatId,
        message: {...message, timeStamp: time - MESSAGE_LEAD_MS},
        userCode: user.Code,
        isMuc,
        imgHost: app.TransactionApi,
      },
    });
  }
}
