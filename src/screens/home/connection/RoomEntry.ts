import {chatRowId, type ChatRow} from '@/core/chat/chatRow';
import {XmppClient} from '@/core/chat/xmppClient';
import {flushChats} from '@/domain/chat/outbox';
import {isOutsideRoom} from '@/domain/groups/groupRooms';
import {isRoom, isSameName, type ChatAddress} from './chatAddress';
import type {ChatSession} from './chatSession';
import type {GroupList} from './GroupList';
import {groupsJoined, isOnlyListed, joinRoom} from './rooms';
import {Timers} from './Timers';

const DELAYS_MS = {
  /** How long rooms that do not answer may keep the whole chat offline. */
  join: 15_000,
  /** How long a room that has refused the user is left alone at first. */
  refused: 30_000,
};

/** The id of a ping. Its answer comes behind all that has waited for the user, invitations too. */
export const INVITATIONS_END = 'invitations-end';

/** Takes the user into the rooms of his groups: into all on each connection, and again into one that has put him out. */
export class RoomEntry {
  /** How often the rooms that refuse him have been asked again since the latest of them has begun to do so. */
  private refusals = 0;
  /** The rooms that have still to answer, in lower case. */
  private joining = new Set<string>();
  /** The rows of the groups that wait for their invitations. */
  private readonly listed = new Set<string>();
  private readonly timers = new Timers(DELAYS_MS);

  constructor(
    private readonly session: ChatSession,
    private readonly groups: GroupList,
    /** Runs once every room has answered, or has had its time. */
    private readonly done: () => void,
  ) {}

  private get user() {
    return this.session.getState().user;
  }

  private get groupsJoined() {
    return this.user.GroupDoMain ? groupsJoined(this.session.getState().xmpp.chatList) : [];
  }

  enterAll() {
    this.joining = new Set(this.groupsJoined.map(({chatId}) => chatId.toLowerCase()));
    if (!this.joining.size) return this.end();
    this.timers.arm('join', () => this.end());
    this.join(this.groupsJoined);
  }

  /** One that only the list names waits: an invitation may be on its way that tells since when the user belongs. */
  join(groups: ChatRow[]) {
    if (!this.user.GroupDoMain) return;
    // Once the chat is online he can write there, and a room that he is not in would refuse it.
    const waits = (group: ChatRow) => !XmppClient.isOnline && isOnlyListed(group);
    for (const group of groups) {
      if (waits(group)) this.listed.add(group.id);
      else this.enter(group);
    }
    if (groups.some(waits)) XmppClient.ping(INVITATIONS_END);
  }

  /** Those that have waited for an invitation. */
  joinListed() {
    for (const group of this.groupsJoined) if (this.listed.has(group.id)) this.enter(group);
  }

  private enter(group: ChatRow) {
    this.listed.delete(group.id);
    joinRoom(this.user, group);
  }

  /** A room refuses those whom it has forgotten, as after its restart. A retry would fail too, and nothing would come. */
  joinAgain(room: ChatAddress) {
    if (!isRoom(room, this.user.GroupDoMain)) return;
    this.join(this.groupsJoined.filter(({chatId}) => isSameName(chatId, room.name)));
  }

  handleAnswer(room: ChatAddress, isIn: boolean) {
    if (isIn) this.handleEntry(room);
    else this.handleRefusal(room);
    if (this.joining.delete(room.name.toLowerCase()) && !this.joining.size) this.end();
  }

  /** For the end of the connection. */
  stop() {
    this.joining.clear();
    this.listed.clear();
    this.timers.clearAll();
  }

  /** What he has written since the room refused him has waited. */
  private handleEntry({bare, name}: ChatAddress) {
    const wasOut = XmppClient.left.delete(bare.toLowerCase());
    if (wasOut) this.session.dispatch(flushChats(chatRowId(this.user.Code, name)));
  }

  /** His group may have put him out without a word, as the platform will tell. Else the room is only just starting. */
  private handleRefusal({bare}: ChatAddress) {
    const room = bare.toLowerCase();
    void this.groups.refresh();
    // One that has refused him for long, and may do so for good, keeps no other waiting.
    if (!XmppClient.left.has(room)) this.refusals = 0;
    else if (this.timers.isArmed('refused')) return;
    XmppClient.left.add(room);
    const joinAgain = () => this.join(this.groupsJoined.filter(({chatId}) => isOutsideRoom(chatId, this.user)));
    this.timers.arm('refused', joinAgain, DELAYS_MS.refused * this.refusals++);
  }

  private end() {
    this.joining.clear();
    this.timers.clear('join');
    if (this.session.isOver()) return;
    this.joinListed();
    this.done();
  }
}
