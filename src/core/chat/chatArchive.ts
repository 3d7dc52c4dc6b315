import {msSince} from '@/core/basics/dateUtil';
import type {Live, LocalDb} from '@/core/database/localDb';
import {deleteCachedRecords, deleteTransferRecords} from '@/core/database/recordCache';
import {
  chatList,
  invitation as invitations,
  message,
  type Invitation,
  type Message,
  type NewMessage,
} from '@/core/database/schema';
import {liveDb, withDb, writeDb} from '@/core/database/withDb';
import type {Sender} from './chatMessage';
import {
  countUnopenedRedPackets,
  eraseMessages,
  fitted,
  putRow,
  toStoredMessage,
  updateRow,
  type MessageToStore,
} from './chatQueries';
import {EMPTIED_ROW, groupDetails, receivedId, type ChatRow, type MessageKey, type OpenChat} from './chatRow';
import {MessageBurst} from './messageBurst';

const PAGE_SIZE = 10;
const BURST_PAUSE_MS = 50;
const IMAGE_PAUSE_MS = 100;
/** Anybody can write without a pause, so a burst ends after this time in any case. */
const LONGEST_BURST_MS = 1000;
/** The user is told to wait when a burst has more delayed messages than this. */
const QUIET_BURST_MAX = 30;
/** The notice takes every touch, and a sender can make his messages look delayed. */
const NOTICE_PAUSE_MS = 60_000;

type ChatDevice = {
  /** Tells the user that a long history is coming in. The result takes the notice away. */
  showBurstNotice(): () => void;
  removeMedia(path: string): void;
  removeAllMedia(): void;
};

type Timer = ReturnType<typeof setTimeout>;

/**
 * The chats of every user in the local database; the app's instance is `ChatStore`. No operation throws.
 * What is received waits for the end of its burst. Any other write takes the waiting burst with it, so changes reach
 * the database in the order in which they were made.
 */
export class ChatArchive {
  private burst = new MessageBurst();
  private burstTimer?: Timer;
  private imageTimer?: Timer;
  private hideBurstNotice?: () => void;
  private burstLimit?: Timer;
  private delayedInBurst = 0;
  private lastNoticeTime = -Infinity;

  constructor(private readonly device: ChatDevice) {}

  /** Newest first. Those for which the phone has no room come before all others. */
  getChatList(userCode: string): ChatRow[] {
    this.saveMessageCache();
    const waiting = [...this.burst.rows.values()].flatMap((each) => (each.userCode === userCode ? each.row : []));
    const stored = withDb([], (db) =>
      db
        .all(chatList, {account: userCode}, {sort: 'timeStamp', descending: true})
        .filter(({id}) => !waiting.some((row) => row.id === id))
        .map(({account, ...row}) => ({...row, redNum: countUnopenedRedPackets(db, account, row.id)})),
    );
    return [...waiting, ...stored];
  }

  /** The groups that the user is in. */
  getMucList(userCode: string): Live<ChatRow[]> {
    return liveDb([], [chatList], (db) => db.all(chatList, {account: userCode, isMuc: 1, isOut: 0}));
  }

  /** A `deferred` row is written with the burst whose messages changed it. */
  saveChatList(userCode: string, row: ChatRow, deferred = false) {
    this.burst.rows.set(row.id, {userCode, row});
    if (deferred) this.awaitEndOfBurst();
    else this.saveMessageCache();
  }

  createMuc(userCode: string, group: OpenChat) {
    const {avatars, chatName} = group;
    this.write((db) => putRow(db, userCode, {...group, message: ''}, {avatars, chatName}));
  }

  /** Says whether it succeeded. */
  refreshMucList(userCode: string, groups: OpenChat[]): boolean {
    return this.write((db) => groups.forEach((group) => putRow(db, userCode, group, groupDetails(group))));
  }

  modifyChatInfo(userCode: string, fields: Pick<ChatRow, 'id'> & Partial<ChatRow>) {
    this.write((db) => updateRow(db, userCode, fields.id, fields));
  }

  /** With `keep` the row stays, hidden and empty. */
  deleteChatList(rowId: string, keep = false) {
    this.write((db, unusedFiles) => {
      unusedFiles.push(eraseMessages(db, rowId));
      if (keep) db.update(chatList, {id: rowId}, EMPTIED_ROW);
      else db.delete(chatList, {id: rowId});
    });
  }

  /** Says whether the message was taken: it is not when one with its id is waiting. */
  saveMessage(rowId: string, given: MessageToStore, deferred = true): boolean {
    const stored = toStoredMessage(rowId, given);
    const {messages} = this.burst;
    if (messages.has(stored.id)) return false;
    messages.set(stored.id, stored);
    if (given.isDelayed) this.countDelayed();
    if (deferred) this.awaitEndOfBurst();
    else this.saveMessageCache();
    return true;
  }

  /** Writes what is waiting, and says whether nothing is left. What could not be written waits for the next write. */
  saveMessageCache(): boolean {
    return this.burst.isEmpty || this.write(() => {});
  }

  /** Whether a received message is stored or waiting. In doubt it is not: the server forgets what is known here. */
  checkIsContain(rowId: string, received: MessageKey): boolean {
    const id = receivedId(rowId, received);
    return this.burst.messages.has(id) || withDb(false, (db) => db.count(message, {id}) > 0);
  }

  /** Keeps an invitation until `settleInvitations`. Any member can invite again, so of one room's the earliest counts. */
  keepInvitation(invitation: Invitation): boolean {
    const {account, room, enteredAt} = invitation;
    return this.write((db) => {
      const kept = db.first(invitations, {account, room});
      if (!kept || enteredAt < kept.enteredAt) db.put(invitations, invitation);
    });
  }

  getInvitations(userCode: string): Invitation[] {
    return withDb([], (db) => db.all(invitations, {account: userCode}));
  }

  settleInvitations(settled: Invitation[]) {
    this.write((db) => settled.forEach((each) => db.delete(invitations, each)));
  }

  getMessage(messageId: string): NewMessage | undefined {
    this.saveMessageCache();
    return this.burst.messages.get(messageId) ?? withDb(undefined, (db) => db.first(message, {id: messageId}));
  }

  /** Says whether there was such a message. One whose chat was deleted stays empty. */
  updateMessage(id: string, fields: Partial<Omit<Message, 'id' | 'chat'>>): boolean {
    // On a full phone it may wait for long, and is sent meanwhile.
    const waiting = this.burst.messages.get(id);
    if (waiting) {
      Object.assign(waiting, fitted(message, fields));
      this.saveMessageCache();
      return true;
    }
    let isListed = false;
    const isWritten = this.write((db) => {
      isListed = Boolean(db.first(message, {id})?.chat);
      if (isListed) db.update(message, {id}, fitted(message, fields));
    });
    return isWritten && isListed;
  }

  /** It belongs to no chat any more, but is known when it comes again. */
  hideMessage(id: string) {
    this.write((db) => db.update(message, {id}, {chat: null}));
  }

  /** Gives a message its full picture, soon, and then deletes the file that it replaces. */
  updateMessageImage(id: string, mediaPath: string, unlinkPath?: string) {
    this.burst.images.push({id, mediaPath, unlinkPath});
    clearTimeout(this.imageTimer);
    this.imageTimer = setTimeout(() => {
      if (!this.burstTimer) this.saveMessageCache();
    }, IMAGE_PAUSE_MS);
  }

  updateMessageUserInfo(rowId: string, sender: Sender) {
    this.write((db) =>
      db.update(message, {chat: rowId, userCode: sender.userCode}, {fromUser: JSON.stringify(sender)}),
    );
  }

  /** The ten messages before the one with this id, or the newest ten and what waits for room; oldest first. */
  getPageMessages(chat: string, beforeId?: string): NewMessage[] {
    this.saveMessageCache();
    const before = beforeId === undefined ? undefined : {id: beforeId};
    const page = withDb([], (db) => db.all(message, {chat}, {before, descending: true, limit: PAGE_SIZE}).reverse());
    return before ? page : [...page, ...this.waitingIn(chat)];
  }

  /** The messages that still have to be sent, also if the phone has no room to store them. */
  getGoingMessages(chat: string): NewMessage[] {
    const status = 'send_going';
    const waiting = this.waitingIn(chat).filter((each) => each.status === status);
    return [...withDb([], (db) => db.all(message, {chat, status})), ...waiting];
  }

  private readonly waitingIn = (rowId: string) => [...this.burst.messages.values()].filter(({chat}) => chat === rowId);

  /** Deletes the user's chats and cached records; groups stay, hidden and empty. Says whether it succeeded. */
  deleteContacts(userCode: string): boolean {
    return this.write((db, unusedFiles) => {
      for (const {id} of db.all(chatList, {account: userCode})) unusedFiles.push(eraseMessages(db, id));
      db.delete(chatList, {account: userCode, isMuc: 0});
      db.update(chatList, {account: userCode}, EMPTIED_ROW);
      deleteCachedRecords(db, userCode);
    });
  }

  /** @unused Deletes the user's cached transactions. */
  clearRecords(userCode: string) {
    this.write((db) => deleteTransferRecords(db, userCode));
  }

  /** Deletes everything of every user. */
  clear() {
    if (this.write((db) => db.clear())) this.device.removeAllMedia();
  }

  private countDelayed() {
    if (++this.delayedInBurst <= QUIET_BURST_MAX || msSince(this.lastNoticeTime) < NOTICE_PAUSE_MS) return;
    this.lastNoticeTime = Date.now();
    this.hideBurstNotice = this.device.showBurstNotice();
  }

  private awaitEndOfBurst() {
    clearTimeout(this.burstTimer);
    this.burstTimer = setTimeout(() => this.endBurst(), BURST_PAUSE_MS);
    this.burstLimit ??= setTimeout(() => this.endBurst(), LONGEST_BURST_MS);
  }

  private endBurst() {
    clearTimeout(this.burstTimer);
    clearTimeout(this.burstLimit);
    this.burstTimer = this.burstLimit = undefined;
    this.delayedInBurst = 0;
    this.saveMessageCache();
    this.hideBurstNotice?.();
    this.hideBurstNotice = undefined;
  }

  /** One transaction for the waiting burst and `work`; says whether it succeeded. Files go only once it has. */
  private write(work: (db: LocalDb, unusedFiles: string[][]) => unknown): boolean {
    const {burst} = this;
    this.burst = new MessageBurst();
    const unused = writeDb(undefined, (db) => {
      const unusedFiles = [burst.writeTo(db)];
      work(db, unusedFiles);
      return unusedFiles.flat();
    });
    if (!unused) this.burst = burst;
    unused?.forEach((path) => this.device.removeMedia(path));
    return unused !== undefined;
  }
}
