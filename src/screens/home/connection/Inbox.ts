import {decodeAudio} from '@/core/chat/chatMedia';
import {ChatTypes, type ChatMessage} from '@/core/chat/chatMessage';
import {chatRowId, readTime, rowTime, type ChatRow, type OpenChat} from '@/core/chat/chatRow';
import {ChatStore} from '@/core/chat/chatStore';
import {asRecord, asText} from '@/core/chat/looseValues';
import {readMessageBody} from '@/core/chat/messageBody';
import {XmppClient} from '@/core/chat/xmppClient';
import {findRow} from '@/core/chat/xmppState';
import {isPlatformAddress} from '@/core/network/addresses';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {appRecord} from '@/platform/appRecord';
import {isInFront} from '@/platform/device/appState';
import {reportError} from '@/platform/services/crashReports';
import type {ChatSession} from './chatSession';
import {confirmGroup} from './confirmGroup';
import {GroupRights} from './GroupRights';
import {judgeMessage} from './judgeMessage';
import type {InboxFrame, InvitationFrame, MessageFrame, Sent} from './readFrame';
import {readInvitation} from './readInvitation';
import type {Recipient} from './Recipient';
import {joinRoom} from './rooms';

/** A room is asked for its history since its last message, so that time is better early than late. */
const MESSAGE_LEAD_MS = 100;

/** Writes a picture's thumbnail or a recording to a file. A recording that cannot be had leaves nothing to deliver. */
async function withMediaFile(message: ChatMessage): Promise<ChatMessage | undefined> {
  if (message.msgType === ChatTypes.message.image) return {...message, mediaPath: await decodeAudio(message.mediaPath)};
  if (message.msgType !== ChatTypes.message.voice) return {...message, mediaPath: undefined};
  const mediaPath = await decodeAudio(message.data);
  return mediaPath ? {...message, mediaPath} : undefined;
}

/** The platform's list has named the group before its invitation came, and nobody has said a word there since. */
const isOnlyListed = ({message, timeStamp, enteredAt}: ChatRow) => message === '' && timeStamp === enteredAt;

/** It has come twice. Or the user has been out and is back, and the room's history tells him both in their order. */
const isOldNews = (row: ChatRow, {timeStamp = ''}: OpenChat) =>
  !row.isOut && !isOnlyListed(row) && row.enteredAt <= timeStamp;

function deliver(recipient: Recipient, message: ChatMessage, chatId: string, isMuc: 0 | 1, {time, isDelayed}: Sent) {
  const {user, imgHost, hosts} = recipient;
  recipient.dispatch({
    type: ACTION_TYPES.CHAT_MESSAGE_RECEIVE,
    payload: {
      id: chatRowId(user.Code, chatId),
      chatId,
      message: {...message, timeStamp: time - MESSAGE_LEAD_MS},
      userCode: user.Code,
      isMuc,
      imgHost,
      isDelayed,
      isPictureTrusted: isPlatformAddress(asText(message.data) ?? '', hosts),
    },
  });
}

/**
 * Turns received messages and invitations into actions, one after the other: a text does not overtake the picture
 * before it, and the second copy of a message finds the first one stored. It outlives the socket and the session,
 * since the server does not send again what it has handed over.
 */
export class Inbox {
  private work = Promise.resolve();
  private waiting = 0;
  /** How many invitations have come whose groups the platform has not confirmed yet. */
  private unconfirmed = 0;
  private readonly rights: GroupRights;

  constructor(private readonly session: ChatSession) {
    this.rights = new GroupRights(session);
  }

  get awaitsGroups() {
    return this.unconfirmed > 0;
  }

  add(frame: InboxFrame, recipient: Recipient) {
    this.waiting++;
    if (frame.kind === 'invitation') this.unconfirmed++;
    this.work = this.work
      .then(() => this.handle(frame, recipient))
      .catch(reportError)
      .then(() => {
        // In the background timers stand still and the app may be ended unwarned, so no burst waits for its end there.
        if (--this.waiting === 0 && !isInFront()) ChatStore.saveMessageCache();
      });
  }

  private async handle(frame: InboxFrame, recipient: Recipient) {
    if (frame.kind === 'message') return this.handleMessage(frame, recipient);
    if (frame.kind === 'invitation') {
      // What comes behind it does not wait for the platform.
      this.handleInvitation(frame, recipient)
        .catch(reportError)
        .finally(() => this.unconfirmed--);
      return;
    }
    const msgId = asText(asRecord(frame.reason)?.msgId);
    if (msgId) this.reply(() => XmppClient.handleInviteFailCb(msgId, 'INVITE_FAIL'));
  }

  private async handleInvitation(frame: InvitationFrame, recipient: Recipient) {
    const {user} = recipient;
    const invitation = readInvitation(frame, user.Code);
    if (!invitation) return;
    const {chat, notices} = invitation;
    const rowNow = () => findRow(recipient.chats, chat.id);
    const known = rowNow();
    const groupId = known?.groupId ?? invitation.groupId;
    const group = known && !known.isOut ? chat : await confirmGroup(this.session, groupId, chat.chatId);
    const before = rowNow();
    if (!group || (before && isOldNews(before, chat))) return;

    recipient.dispatch({type: ACTION_TYPES.APP_MUC_REFRESH_INFO, userCode: user.Code, chatInfo: {...group, ...chat}});
    for (const notice of notices) deliver(recipient, notice, chat.chatId, 1, frame);
    const entered = rowNow();
    if (!entered) return;
    // A room tells its history only to those who enter.
    if (before && !before.isOut)
      this.reply(() => XmppClient.quiteRoom(user.CurrentAccount, user.Code, frame.room.bare));
    // What others have said since the list named the group must not cut off what was said before.
    this.reply(() => joinRoom(user, frame.room.name, readTime(entered.enteredAt)?.getTime()));
  }

  private async handleMessage({from, body, time, isDelayed}: MessageFrame, recipient: Recipient) {
    const message = await readMessageBody(body);
    if (!message) return;

    const {user, chats} = recipient;
    const checked = (apply: () => void) =>
      from.resource ? this.rights.watch(chatRowId(user.Code, from.name), user.Code + message.id, apply) : apply();
    const verdict = judgeMessage(message, from, {user, brand: appRecord.name, chatList: chats.chatList});
    if (verdict.kind === 'invitationSent')
      this.reply(() => XmppClient.handleInviteFailCb(message.id, 'INVITE_SUCCESS'));
    if (verdict.kind === 'groupStatus') {
      // It is never stored, so only its time shows that the history repeats it. The group may be open again by now.
      if (isDelayed && rowTime(time) <= (findRow(chats, verdict.rowId)?.timeStamp ?? '')) return;
      const payload = {id: verdict.rowId, status: verdict.status, timeStamp: time, userCode: user.Code};
      checked(() => recipient.dispatch({type: ACTION_TYPES.CHAT_CHANGE_MUC_STATUS, payload}));
    }
    if (verdict.kind !== 'deliver' || ChatStore.checkIsContain(user.Code + message.id)) return;

    const complete = await withMediaFile(message);
    if (!complete) return;
    // Only now: an old removal in a room's history must not put out a user who has been invited again.
    if (verdict.move === 'out') this.reply(() => XmppClient.quiteRoom(user.CurrentAccount, user.Code, from.bare));
    if (verdict.move === 'in') this.reply(() => joinRoom(user, from.name, time));
    checked(() => deliver(recipient, complete, verdict.chatId, verdict.isMuc, {time, isDelayed}));
  }

  /** After the session the client may speak for the next user. */
  private reply(send: () => void) {
    if (!this.session.isOver()) send();
  }
}
