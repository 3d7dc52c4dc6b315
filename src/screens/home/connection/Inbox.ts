import {decodeAudio, isMedia} from '@/core/chat/chatMedia';
import {ChatTypes, type ChatMessage} from '@/core/chat/chatMessage';
import {chatRowId, readTime, receivedId, rowTime} from '@/core/chat/chatRow';
import {ChatStore} from '@/core/chat/chatStore';
import {asRecord, asText} from '@/core/chat/looseValues';
import {readMessageBody} from '@/core/chat/messageBody';
import {isThumbnail} from '@/core/chat/thumbnail';
import {XmppClient} from '@/core/chat/xmppClient';
import {findRow} from '@/core/chat/xmppState';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {flushChats} from '@/domain/chat/outbox';
import {appRecord} from '@/platform/appRecord';
import {isInFront} from '@/platform/device/appState';
import {reportError} from '@/platform/services/crashReports';
import {files} from '@/platform/storage/files';
import {isRoom} from './chatAddress';
import type {ChatSession} from './chatSession';
import type {GroupList} from './GroupList';
import {GroupRights} from './GroupRights';
import {isGroupNotice, judgeMessage} from './judgeMessage';
import type {InboxFrame, MessageFrame} from './readFrame';
import {invitationWith, readInvitation, timeWritten} from './readInvitation';
import type {Recipient} from './Recipient';
import {SenderAddresses} from './SenderAddresses';

/** Some stamps tell no more. */
const secondOf = (time: Date | number | string) => Math.floor(new Date(time).getTime() / 1000);

/** Writes a picture's thumbnail or a recording to a file. A recording that cannot be had leaves nothing to deliver. */
async function withMediaFile(message: ChatMessage): Promise<ChatMessage | undefined> {
  const {msgType, mediaPath: thumbnail} = message;
  if (msgType === ChatTypes.message.image)
    return {...message, mediaPath: isThumbnail(thumbnail) ? await decodeAudio(thumbnail) : undefined};
  if (msgType !== ChatTypes.message.voice) return {...message, mediaPath: undefined};
  const mediaPath = await decodeAudio(message.data);
  return mediaPath ? {...message, mediaPath} : undefined;
}

/**
 * Turns received messages and invitations into actions, those from one address one after the other: a text does not
 * overtake the picture before it, and the second copy of a message finds the first one stored. Nobody waits for what
 * another has sent. It outlives the socket and the session, since not every server sends again what it has handed over.
 */
export class Inbox {
  /** By address: ends with the latest that has come from there. */
  private readonly turns = new Map<string, Promise<boolean>>();
  readonly senders: SenderAddresses;
  readonly rights: GroupRights;

  constructor(
    private readonly session: ChatSession,
    private readonly groups: GroupList,
  ) {
    this.senders = new SenderAddresses(session);
    this.rights = new GroupRights(session, groups);
  }

  /** Says in the end whether the phone had room for it. */
  add(frame: InboxFrame, recipient: Recipient): Promise<boolean> {
    const address = frame.from.bare.toLowerCase();
    const turn = Promise.resolve(this.turns.get(address))
      .then(() => this.handle(frame, recipient))
      .catch(reportError)
      .then((hasRoom) => {
        // In the background timers stand still and the app may be ended unwarned, so no burst waits for its end there.
        if (!isInFront()) ChatStore.saveMessageCache();
        return hasRoom !== false;
      });
    this.turns.set(address, turn);
    return turn;
  }

  private handle(frame: InboxFrame, recipient: Recipient) {
    if (frame.kind === 'message') return this.handleMessage(frame, recipient);
    if (frame.kind === 'invitation') return this.groups.takeInvitation(readInvitation(frame, recipient.user.Code));
    const msgId = asText(asRecord(frame.reason)?.msgId);
    if (msgId) this.reply(() => XmppClient.handleInviteFailCb(msgId, 'INVITE_FAIL'));
  }

  private async handleMessage(frame: MessageFrame, recipient: Recipient): Promise<boolean | void> {
    const {from, body, ...sent} = frame;
    const message = await readMessageBody(body);
    if (!message) return;

    const {user} = recipient;
    // The room tells it again, and only in a session can the platform be asked whether a member's notice is true.
    if (this.session.isOver() && isRoom(from, user.GroupDoMain)) return;
    const {time, stamp} = sent;
    const roomRow = chatRowId(user.Code, from.name);
    const {chats} = recipient;
    if (isGroupNotice(message) && this.rights.isRefuted(roomRow, from.resource)) return;
    const checked = (apply: () => void, line?: string) =>
      from.resource ? this.rights.watch(roomRow, from.resource, line, apply) : apply();

    const verdict = judgeMessage(message, from, {user, brand: appRecord.name, chatList: chats.chatList});
    switch (verdict.kind) {
      case 'invitationSent':
        return this.reply(() => XmppClient.handleInviteFailCb(message.id, 'INVITE_SUCCESS'));
      case 'takenBack': {
        const since = stamp === undefined ? timeWritten(message.timeStamp, sent) : undefined;
        return this.groups.takeInvitation(invitationWith(user.Code, from.name, since ?? time, [message]));
      }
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
        const row = findRow(chats, rowId);
        if (!isMuc && !row && this.senders.isImpostor(from)) return;
        // Who comes back is told the room's history again, with what was said while he was out. In the second of his return
        // a removal came before it, and words after it. And a manager's phone repeats one of which it hasn't heard whether it
        // has arrived. Should its clock be wrong, the platform knows.
        const since = secondOf(row?.enteredAt ?? '') + (isRemoval ? 1 : 0);
        const written = isRemoval && readTime(message.timeStamp);
        if (isMuc && [stamp, written].some((time) => time && secondOf(time) < since)) {
          if (isRemoval) this.reply(() => void this.groups.refresh());
          return;
        }
        // A removal that the history repeats still parts what the user may read from what he may not.
        const isKnown = !(isRemoval && stamp) && ChatStore.checkIsContain(rowId, message);
        // The last connection may have brought it after the user had signed out, and nobody has asked then who wrote.
        if (isKnown) return isMuc ? undefined : this.reply(() => this.senders.ask());
        const complete = await withMediaFile(message);
        if (!complete) {
          if (!isMedia(message.data)) return;
          if (files.makeRoom()) return this.handleMessage(frame, recipient);
          // A room tells it again in its history. From a friend it comes with the next connection, if it isn't confirmed.
          if (!isMuc) return false;
          return void recipient.incomplete.add(chatId);
        }
        // Only now: an old removal in a room's history must not put out a user who has been invited again.
        if (isRemoval) this.reply(() => XmppClient.quiteRoom(user.CurrentAccount, user.Code, from.bare));
        const isNotice = isGroupNotice(message);
        const line = isNotice ? receivedId(rowId, message) : undefined;
        checked(() => recipient.deliver(complete, chatId, isMuc, sent), line);
        // Also for a known chat, which may have been deleted while the file was written, and then begins anew.
        if (!isMuc) this.reply(() => this.senders.ask());
        // He may write again, and what he wrote until now has waited.
        if (isNotice && !isRemoval) this.reply(() => this.session.dispatch(flushChats(rowId)));
      }
    }
  }

  /** After the session the client may speak for the next user. */
  private reply(send: () => void) {
    if (!this.session.isOver()) send();
  }
}
