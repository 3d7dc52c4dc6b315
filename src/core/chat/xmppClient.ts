import {parseDate} from '@/core/basics/dateUtil';
import {appRecord} from '@/platform/appRecord';
import {xmppFrames} from './xmppFrames';

const SOCKET_OPEN = 1;
const LOOK_PAUSE_MS = 100;
const LOOKS_MAX = 51;
const INVITE_PAUSE_MS = 1000;
const INVITE_RESENDS_MAX = 3;

/** What an invitation tells the invited about the group. */
export type MucInviteReason = {
  /** The room's name: its address without the domain. */
  id: string;
  groupId: number;
  chatName: string;
  avatars: string;
  /** A new GUID for each invitation. */
  msgId: string;
  isMuteAll?: boolean;
  /** The inviter's user code. */
  fromUser?: string;
  inviteName?: string;
  memberArr?: {UserId: string; NickName: string; Avatar: string | number}[];
  /** Approved join requests; `AddGroupMethod` 2 is a request by QR code. */
  selArr?: {UserId: string; AddGroupMethod: number; InvitedBy: string}[];
};

type Invitation = {room: string; members: string[]; reason: MucInviteReason};
type Ended = (sent: boolean) => void;
type Timer = ReturnType<typeof setTimeout>;
type Wait = {timer?: Timer; gaveUp?: () => void};

/**
 * The writing half of the chat connection: one frame for each operation. It reads nothing. Whoever calls `initSocket`
 * attaches the handlers, and keeps `id` and the flags up to date.
 */
export class ChatClient {
  socket?: WebSocket;
  /** The chat server's WebSocket address. */
  host?: string;
  /** The stream id, from the server's `open` frame. */
  id?: string;
  isOpen = false;
  isLogIn = false;
  /** The own presence is answered and every room is joined. */
  isOnline = false;
  /** Set while the chat room resends its messages: going to the background then keeps the socket. */
  isLimit = false;
  /** When the last message frame arrived. */
  sendDate?: Date;

  private cache: {frame: string; ended?: Ended}[] = [];
  private readonly waits = new Set<Wait>();
  private readonly invitations = new Map<string, Invitation>();
  /** The resends that are due, by the invitation's id. */
  private readonly inviteTimers = new Map<string, Timer>();
  private inviteTimes = 0;

  initSocket() {
    this.socket = undefined;
    if (this.host) this.socket = new WebSocket(this.host, 'xmpp');
  }

  /** Opens the stream. Servers want the bare domain as its addressee; an empty one is taken from the account. */
  connect(domain: string, account: string) {
    const address = domain || account;
    const host = address.slice(address.indexOf('@') + 1);
    if (host) this.send(xmppFrames.open(host));
  }

  login(account: string, password: string) {
    this.send(xmppFrames.auth(account, password));
  }

  bindClient(id: string | undefined) {
    this.send(xmppFrames.bind(id, appRecord.name));
  }

  session(id: string | undefined) {
    this.send(xmppFrames.session(id));
  }

  online(id: string | undefined) {
    this.send(xmppFrames.online(id));
  }

  /** Every server answers, if only to say that it knows no ping. */
  ping(id: string | undefined) {
    this.send(xmppFrames.ping(id));
  }

  /**
   * While offline, a system message is queued for `sendMessageCache`; any other waits about five seconds for the socket.
   * `ended` runs once, and says whether the frame was handed to an open socket.
   */
  sendMessage(body: string, from: string, to: string, isGroup = false, isSystem = false, ended?: Ended) {
    const frame = xmppFrames.message(this.id, from, to, body, isGroup);
    if (isSystem && !this.isOnline) this.cache.push({frame, ended});
    else this.send(frame, ended);
  }

  /** Sends what was queued while offline. Without an open socket the queue stays for the next connection. */
  sendMessageCache() {
    const socket = this.openSocket();
    if (!socket) return;
    for (const {frame, ended} of this.cache.splice(0)) {
      socket.send(frame);
      ended?.(true);
    }
  }

  activeRoom(from: string, nick: string, room: string) {
    this.send(xmppFrames.join(this.id, from, nick, room));
  }

  /** With a time that cannot be read the room is still joined, without its history. */
  activeRoomWithHistory(from: string, nick: string, room: string, time: string) {
    const since = parseDate(time);
    this.send(xmppFrames.join(this.id, from, nick, room, Number.isNaN(since.getTime()) ? undefined : since));
  }

  quiteRoom(from: string, nick: string, room: string) {
    this.send(xmppFrames.leave(from, nick, room));
  }

  /** One frame for each member: some servers pass on only the first invitation of a frame. */
  inviteMembers(room: string, members: string[], reason: MucInviteReason) {
    const remember: Ended = (sent) => {
      if (sent) this.invitations.set(reason.msgId, {room, members, reason});
    };
    for (const member of members) {
      const frame = xmppFrames.invite(room, member, JSON.stringify(reason));
      if (this.isOnline) this.send(frame, remember);
      else this.cache.push({frame});
    }
  }

  /** Sends a refused invitation again. All invitations share three such tries, until one of them succeeds. */
  handleInviteFailCb(msgId: string, result: 'INVITE_FAIL' | 'INVITE_SUCCESS') {
    if (result !== 'INVITE_FAIL') return this.forgetInvitations();
    const invitation = this.invitations.get(msgId);
    if (!invitation || this.inviteTimers.has(msgId)) return;
    if (this.inviteTimes >= INVITE_RESENDS_MAX) return this.invitations.clear();
    this.inviteTimes++;
    const timer = setTimeout(() => {
      this.inviteTimers.delete(msgId);
      this.inviteMembers(invitation.room, invitation.members, invitation.reason);
    }, INVITE_PAUSE_MS);
    this.inviteTimers.set(msgId, timer);
  }

  waitForSocketConnection(ready: (socket: WebSocket) => void, gaveUp?: () => void) {
    const wait: Wait = {gaveUp};
    const look = (count: number) => {
      wait.timer = setTimeout(() => {
        const socket = this.openSocket();
        if (!socket && count < LOOKS_MAX) return look(count + 1);
        this.waits.delete(wait);
        if (socket) ready(socket);
        else gaveUp?.();
      }, LOOK_PAUSE_MS);
    };
    this.waits.add(wait);
    look(1);
  }

  /** Ends this connection. The queue and the invitations stay for the next one. */
  close() {
    this.isOnline = this.isOpen = this.isLogIn = false;
    this.id = undefined;
    this.socket?.close();
    this.endWaits();
  }

  /** Drops all that is still to be sent, so that no frame of one account goes out under the next. */
  dropUnsent() {
    this.endWaits();
    this.forgetInvitations();
    for (const {ended} of this.cache.splice(0)) ended?.(false);
  }

  private openSocket() {
    return this.socket?.readyState === SOCKET_OPEN ? this.socket : undefined;
  }

  private send(frame: string, ended?: Ended) {
    this.waitForSocketConnection(
      (socket) => {
        socket.send(frame);
        ended?.(true);
      },
      () => ended?.(false),
    );
  }

  private endWaits() {
    this.inviteTimers.forEach((timer) => clearTimeout(timer));
    this.inviteTimers.clear();
    const waits = [...this.waits];
    this.waits.clear();
    for (const {timer} of waits) clearTimeout(timer);
    for (const {gaveUp} of waits) gaveUp?.();
  }

  private forgetInvitations() {
    this.inviteTimes = 0;
    this.invitations.clear();
  }
}

/** The app's one chat connection. */
export const XmppClient = new ChatClient();
