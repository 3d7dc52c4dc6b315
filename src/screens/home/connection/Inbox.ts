import {decodeAudio} from '@/core/chat/chatMedia';
import {ChatTypes, type ChatMessage} from '@/core/chat/chatMessage';
import {chatRowId, receivedId, rowTime} from '@/core/chat/chatRow';
import {ChatStore} from '@/core/chat/chatStore';
import {asRecord, asText} from '@/core/chat/looseValues';
import {readMessageBody} from '@/core/chat/messageBody';
import {XmppClient} from '@/core/chat/xmppClient';
import {findRow} from '@/core/chat/xmppState';
import type {Invitation} from '@/core/database/schema';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {flushChats} from '@/domain/chat/outbox';
import {appRecord} from '@/platform/appRecord';
import {isInFront} from '@/platform/device/appState';
import {reportError} from '@/platform/services/crashReports';
import {isRoom, type ChatAddress} from './chatAddress';
import type {ChatSession} from './chatSession';
import type {GroupList} from './GroupList';
import {GroupRights} from './GroupRights';
import {isGroupNotice, judgeMessage} from './judgeMessage';
import type {InboxFrame, MessageFrame} from './readFrame';
import {invitationWith, readInvitation} from './readInvitation';
import type {Recipient} from './Recipient';

/** Not every room says when it has told all of its history. */
const HISTORY_WAIT_MS = 15_000;

/** Writes a picture's thumbnail or a recording to a file. A recording that cannot be had leaves nothing to deliver. */
async function withMediaFile(message: ChatMessage): Promise<ChatMessage | undefined> {
  if (message.msgType === ChatTypes.message.image) return {...message, mediaPath: await decodeAudio(message.mediaPath)};
  if (message.msgType !== ChatTypes.message.voice) return {...message, mediaPath: undefined};
  const mediaPath = await decodeAudio(message.data);
  return mediaPath ? {...message, mediaPath} : undefined;
}

/**
 * Turns received messages and invitations into actions, one after the other: a text does not overtake the picture
 * before it, and the second copy of a message finds the first one stored. It outlives the socket and the session,
 * since not every server sends again what it has handed over.
 */
export class Inbox {
  private work = Promise.resolve();
  private waiting = 0;
  /** The rows of the groups whose history has told that they take the user back, until he is in. */
  private readonly returned = new Set<string>();
  /** By row: since when the history tells, until he is in. */
  private readonly toldSince = new Map<string, number>();
  readonly rights: GroupRights;

  constructor(
    private readonly session: ChatSession,
    private readonly groups: GroupList,
  ) {
    this.rights = new GroupRights(session, groups);
  }

  add(frame: InboxFrame, recipient: Recipient) {
    this.waiting++;
    this.work = this.work
      .then(() => this.handle(frame, recipient))
      .catch(reportError)
      .then(() => {
        // In the background timers stand still and the app may be ended unwarned, so no burst waits for its end there.
        if (--this.waiting === 0 && !isInFront()) ChatStore.saveMessageCache();
      });
  }

  /** Whether all that has come until now is in the database. */
  isStored() {
    return this.work.then(() => ChatStore.saveMessageCache());
  }

  private handle(frame: InboxFrame, recipient: Recipient) {
    if (frame.kind === 'message') return this.handleMessage(frame, recipient);
    if (frame.kind === 'joinEnded') return this.readPast(frame.room, recipient);
    if (frame.kind === 'invitation') return this.keep(readInvitation(frame, recipient.user.Code));
    const msgId = asText(asRecord(frame.reason)?.msgId);
    if (msgId) this.reply(() => XmppClient.handleInviteFailCb(msgId, 'INVITE_FAIL'));
  }

  /** It holds until the platform has answered, however long that takes and whatever becomes of the app. */
  private keep(invitation: Invitation | undefined, toldSince?: number) {
    if (!invitation) return;
    ChatStore.keepInvitation(invitation, toldSince);
    this.reply(() => this.groups.handleInvitation(invitation));
  }

  /** Where the connection was lost meanwhile, the rest is still to come: the next one brings all of it again. */
  private awaitPast(room: ChatAddress, recipient: Recipient) {
    const {socket} = XmppClient;
    setTimeout(() => {
      if (this.session.isOver()) return;
      if (XmppClient.isOnline && socket === XmppClient.socket) this.add({kind: 'joinEnded', room}, recipient);
      else this.awaitPast(room, recipient);
    }, HISTORY_WAIT_MS);
  }

  /**
   * For a group that has the user back. His removal parts what he may read from what was said while he was out. A room
   * that keeps only its last messages may have forgotten it. If it has forgotten all that he has heard too, what it still
   * knows from before his return was said while he was out.
   */
  private async readPast(room: ChatAddress, recipient: Recipient) {
    const {groups} = this;
    const {user, chats} = recipient;
    const rowId = chatRowId(user.Code, room.name);
    const past = groups.pasts.get(rowId);
    if (!past) return;
    groups.pasts.delete(rowId);
    const {frames, isCertain} = past;
    const chatList = chats.chatList.map((row) => (row.id === rowId ? {...row, isOut: 1} : row));
    let reachesBack = !frames.length;
    let inviter: string | undefined;
    for (const {from, body} of frames) {
      const message = await readMessageBody(body);
      if (!message) continue;
      const verdict = judgeMessage(message, from, {user, brand: appRecord.name, chatList});
      if (verdict.kind === 'takenBack') inviter ??= from.resource;
      const isRemoval = verdict.kind === 'deliver' && verdict.isRemoval;
      reachesBack ||= isRemoval || ChatStore.checkIsContain(user.Code, rowId, message);
    }
    if (!reachesBack && inviter !== undefined) {
      const putOut = () => groups.putOut(rowId);
      this.reply(isCertain || !inviter ? putOut : () => this.rights.watch(rowId, inviter, undefined, putOut));
    }
    for (const frame of frames) await this.handleMessage(frame, recipient);
  }

  private async handleMessage(frame: MessageFrame, recipient: Recipient) {
    const {from, body, ...sent} = frame;
    const message = await readMessageBody(body);
    if (!message) return;

    const {user} = recipient;
    const {time, stamp} = sent;
    const roomRow = chatRowId(user.Code, from.name);
    const past = isRoom(from, user.GroupDoMain) && this.groups.pasts.get(roomRow);
    if (past && stamp) {
      if (!past.frames.length) this.awaitPast(from, recipient);
      return void past.frames.push(frame);
    }
    if (past) await this.readPast(from, recipient);
    if (stamp && !this.toldSince.has(roomRow)) this.toldSince.set(roomRow, stamp);
    const {chats} = recipient;
    if (isGroupNotice(message) && this.rights.isRefuted(roomRow, from.resource)) return;
    const checked = (apply: () => void, line?: string) =>
      from.resource ? this.rights.watch(roomRow, from.resource, line, apply) : apply();

    const verdict = judgeMessage(message, from, {user, brand: appRecord.name, chatList: chats.chatList});
    switch (verdict.kind) {
      case 'invitationSent':
        return this.reply(() => XmppClient.handleInviteFailCb(message.id, 'INVITE_SUCCESS'));
      case 'takenBack':
        return this.keep(invitationWith(user.Code, from.name, time, [message]), this.firstReturn(roomRow, stamp));
      case 'groupStatus': {
        const {rowId, status} = verdict;
        // It is never stored, so only its time shows that the history repeats it. The group may be open again by now.
        if (stamp && rowTime(time) <= (findRow(chats, rowId)?.timeStamp ?? '')) return;
        const payload = {id: rowId, status, timeStamp: time, userCode: user.Code};
        checked(() => recipient.dispatch({type: ACTION_TYPES.CHAT_CHANGE_MUC_STATUS, payload}));
        return this.reply(() => this.session.dispatch(flushChats(rowId)));
      }
      case 'deliver': {
        const {chatId, isMuc, isRemoval} = verdict;
        const rowId = chatRowId(user.Code, chatId);
        // Who comes back is told the room's history again, with what was said while he was out. Some stamps tell seconds.
        const row = findRow(chats, rowId);
        const enteredIn = row?.enteredAt.slice(0, 'yyyy-MM-ddThh:mm:ss'.length) ?? '';
        if (isMuc && stamp && rowTime(stamp) < enteredIn) return;
        // A removal that the history repeats still parts what the user may read from what he may not.
        if (!(isRemoval && stamp) && ChatStore.checkIsContain(user.Code, rowId, message)) return;
        const complete = await withMediaFile(message);
        if (!complete) return;
        if (!row?.isOut) {
          this.returned.delete(rowId);
          this.toldSince.delete(rowId);
        }
        // Only now: an old removal in a room's history must not put out a user who has been invited again.
        if (isRemoval) this.reply(() => XmppClient.quiteRoom(user.CurrentAccount, user.Code, from.bare));
        const isNotice = isGroupNotice(message);
        const line = isNotice ? receivedId(rowId, message) : undefined;
        checked(() => recipient.deliver(complete, chatId, isMuc, sent), line);
        // He may write again, and what he wrote until now has waited.
        if (isNotice && !isRemoval) this.reply(() => this.session.dispatch(flushChats(rowId)));
      }
    }
  }

  /**
   * Since when a room's history tells, if it says for the first time that the user, who was out, is back. Any member can
   * say so again, and what was said in between is his to read. What has just come may have been held up on the way.
   */
  private firstReturn(rowId: string, stamp?: number) {
    if (stamp === undefined || this.returned.has(rowId)) return undefined;
    this.returned.add(rowId);
    return this.toldSince.get(rowId);
  }

  /** After the session the client may speak for the next user. */
  private reply(send: () => void) {
    if (!this.session.isOver()) send();
  }
}
