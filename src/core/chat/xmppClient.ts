import {parseDate} from '@/core/basics/dateUtil';
import {appRecord} from '@/platform/appRecord';
import {xmppFrames} from './xmppFrames';

const SOCKET_OPEN = 1;
const LOOK_PAUSE_MS = 100;
const LOOKS_MAX = 51;
/** How long a server may take to end a stream that the app has closed. */
const CLOSE_PAUSE_MS = 10_000;
/** The id of the last ping on a socket. All that the server had written to it has come once it answers. */
export const FAREWELL = 'farewell';
const INVITE_PAUSE_MS = 1000;
const INVITE_RESENDS_MAX = 3;
/** How many confirmed messages a late refusal can still find. */
const RECENT_MAX = 10;

/** What an invitation tells the invited about the group. */
export type MucInviteReason = {
  /** The room's name: its address without the domain. */
  id: string;
  groupId: number;
  chatName: string;
  avatars: string;
  /** A new GUID for each invitation. */
  msgId: string;
  /** Since when the invited belong to the group. Their phones may hear of it late. */
  time?: string;
  isMuteAll?: boolean;
  /** The inviter's user code. */
  fromUser?: string;
  inviteName?: string;
  memberArr?: {UserId: string; NickName: string; Avatar: string | number}[];
  /** Approved join requests; `AddGroupMethod` 2 is a request by QR code. */
  selArr?: {UserId: string; AddGroupMethod: number; InvitedBy: string}[];
};

type Invitation = {room: string; members: string[]; reason: MucInviteReason};
/**
 * - `sent`: the server has answered a ping that followed it.
 * - `unsent`: it found no session, or the connection ended before that answer. It may have arrived all the same.
 * - `suspected`: the same, and it may be why the connection ended: servers close on large frames.
 * - `refused`: it has come back with an error. Where rooms work apart from the stream, this may follow `sent`.
 */
export type SendOutcome = 'sent' | 'unsent' | 'suspected' | 'refused';

/** Every server takes frames up to this length (RFC 6120), so none of them has cost a connection. */
const INNOCENT_LENGTH = 10_000;

/** A message that was suspected this often is not tried again. */
export const SUSPICIONS_MAX = 2;

type Ended = (outcome: SendOutcome) => void;
/** What `isKept` returns to the queue; the rest is for its sender to try again. */
type Outgoing = {frame: string; isKept: boolean; suspicions: number; ended?: Ended; to?: string; body?: string};
/** How far the connection has come. Each stage can do what the ones before it can. */
const STAGES = [
  'closed',
  /** The socket takes frames, but before the login a server closes the stream on any stanza. */
  'open',
  'loggedIn',
  /** The server has given the phone its address, and takes stanzas. */
  'bound',
  /** The own presence is answered. */
  'inSession',
  /** Every room is joined. */
  'online',
] as const;
type Stage = (typeof STAGES)[number];

type Timer = ReturnType<typeof setTimeout>;
type Wait = {timer?: Timer; gaveUp?: () => void};

/**
 * The writing half of the chat connection: one frame for each operation. It reads nothing. Whoever calls `initSocket`
 * attaches the handlers, and alone keeps `id` and `stage` up to date.
 */
export class ChatClient {
  socket?: WebSocket;
  /** The chat server's WebSocket address. */
  host?: string;
  /** The stream id, from the server's `open` frame. */
  id?: string;
  stage: Stage = 'closed';
  /**
   * The addresses of the rooms that the user has left or that have refused him, until he is in or connects anew. In lower
   * case.
   */
  readonly left = new Set<string>();
  /** Hears that messages have gone out, and that the server now owes an answer. */
  onReceiptDue?: () => void;

  private cache: Outgoing[] = [];
  /** What was written and is not confirmed yet, by the id of the ping that followed it; the oldest first. */
  private readonly unconfirmed = new Map<string, Outgoing[]>();
  private receipts = 0;
  private recent: Outgoing[] = [];
  private readonly waits = new Set<Wait>();
  private readonly invitations = new Map<string, Invitation>();
  /** The resends that are due, by the invitation's id. */
  private readonly inviteTimers = new Map<string, Timer>();
  private inviteTimes = 0;

  /** Whether the connection has come at least as far. */
  has(stage: Stage) {
    return STAGES.indexOf(this.stage) >= STAGES.indexOf(stage);
  }

  get isOpen() {
    return this.has('open');
  }

  get isLogIn() {
    return this.has('loggedIn');
  }

  get isOnline() {
    return this.stage === 'online';
  }

  initSocket() {
    this.socket = undefined;
    this.left.clear();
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

  /** Has the server count what it sends, and keep what is not confirmed (XEP-0198). */
  startCounting() {
    this.send(xmppFrames.count());
  }

  /** Only on the socket on which they came: on another, the server would forget as many that have not come yet. */
  confirm(count: number | undefined, socket: WebSocket | undefined) {
    if (count !== undefined && socket?.readyState === SOCKET_OPEN) socket.send(xmppFrames.confirm(count));
  }

  online(id: string | undefined) {
    this.send(xmppFrames.online(id));
  }

  /** Every server answers, if only to say that it knows no ping. */
  ping(id: string | undefined) {
    this.send(xmppFrames.ping(id));
  }

  /** A server ends the connection of a client that does not answer its pings. */
  answerPing(id: string, from: string | undefined) {
    this.openSocket()?.send(xmppFrames.pong(id, from));
  }

  /** How much has gone out and is not confirmed yet, in characters. */
  get unconfirmedLength() {
    return [...this.unconfirmed.values()].flat().reduce((sum, {frame}) => sum + frame.length, 0);
  }

  /**
   * A system message is queued for `sendMessageCache` while offline, and again whenever it turns out unsent; any other
   * waits about five seconds for the chat to be online.
   */
  sendMessage(body: string, from: string, to: string, isGroup = false, isSystem = false, ended?: Ended) {
    const frame = xmppFrames.message(this.id, from, to, body, isGroup);
    this.post({frame, isKept: isSystem, suspicions: 0, ended, to, body});
  }

  /** Sends what was queued while offline. Without a session the queue stays for the next connection. */
  sendMessageCache() {
    const socket = this.sessionSocket();
    if (socket && this.cache.length) this.write(socket, this.cache.splice(0));
  }

  /** For every answer of the server. It works in order, so the answer to a ping confirms all that came before. */
  handleAnswer(id: string) {
    if (!this.unconfirmed.has(id)) return;
    for (const [receipt, written] of [...this.unconfirmed]) {
      this.unconfirmed.delete(receipt);
      this.recent = [...this.recent, ...written].slice(-RECENT_MAX);
      for (const {ended} of written) ended?.('sent');
      if (receipt === id) return;
    }
  }

  /**
   * For a message that has come back from `address`. All frames have the same id, so it is known by its body. A server
   * that leaves the body out means the message whose ping it has not answered yet.
   */
  handleRefusal(address: string, body?: string) {
    const waiting = [...this.unconfirmed.values()];
    const isMeant = (each: Outgoing) =>
      each.to?.toLowerCase() === address.toLowerCase() && (!body || each.body === body);
    const list = (body ? [...waiting, this.recent] : waiting.slice(0, 1)).find((each) => each.some(isMeant));
    list?.splice(list.findIndex(isMeant), 1)[0]?.ended?.('refused');
  }

  activeRoom(from: string, nick: string, room: string) {
    this.sendInSession(xmppFrames.join(this.id, from, nick, room));
  }

  /** With a time that cannot be read the room is still joined, without its history. */
  activeRoomWithHistory(from: string, nick: string, room: string, time: string) {
    const since = parseDate(time);
    this.sendInSession(xmppFrames.join(this.id, from, nick, room, Number.isNaN(since.getTime()) ? undefined : since));
  }

  quiteRoom(from: string, nick: string, room: string) {
    this.left.add(room.toLowerCase());
    this.sendInSession(xmppFrames.leave(from, nick, room));
  }

  /** One frame for each member: some servers pass on only the first invitation of a frame. */
  inviteMembers(room: string, members: string[], reason: MucInviteReason) {
    if (this.isOnline) this.invitations.set(reason.msgId, {room, members, reason});
    for (const member of members)
      this.post({frame: xmppFrames.invite(room, member, JSON.stringify(reason)), isKept: true, suspicions: 0});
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

  /** Ends this connection; `isLost` when the app did not choose to. Queue and invitations stay for the next one. */
  close(isLost = false) {
    const isPresent = !isLost && this.has('inSession');
    this.stage = 'closed';
    this.id = undefined;
    this.letGo(isPresent);
    this.takeBackUnconfirmed(isLost);
    this.endWaits();
  }

  /** Drops all that is still to be sent, so that no frame of one account goes out under the next. */
  dropUnsent() {
    this.takeBackUnconfirmed(false);
    this.recent = [];
    this.endWaits();
    this.forgetInvitations();
    for (const {ended} of this.cache.splice(0)) ended?.('unsent');
  }

  /** For a socket that `close` has let go, once the farewell is answered. */
  endStream(socket: WebSocket) {
    if (socket.readyState === SOCKET_OPEN) socket.send(xmppFrames.close());
  }

  /**
   * Without a word a server would go on writing into the socket until it has noticed, and lose what it writes. For an absent
   * user it keeps what comes. What it has written before it reads that word is still on its way, and can be confirmed only
   * while the stream is open.
   */
  private letGo(isPresent: boolean) {
    const {socket} = this;
    this.socket = undefined;
    if (socket?.readyState !== SOCKET_OPEN) return socket?.close();
    if (isPresent) for (const frame of [xmppFrames.offline(), xmppFrames.ping(FAREWELL)]) socket.send(frame);
    else socket.send(xmppFrames.close());
    setTimeout(() => socket.close(), CLOSE_PAUSE_MS);
  }

  private readonly openSocket = () => (this.socket?.readyState === SOCKET_OPEN ? this.socket : undefined);

  private readonly sessionSocket = () => (this.has('inSession') ? this.openSocket() : undefined);

  private readonly onlineSocket = () => (this.isOnline ? this.openSocket() : undefined);

  /** At once if it can be: in the background timers stand still. Nothing overtakes what waits already. */
  private waitFor(find: () => WebSocket | undefined, ready: (socket: WebSocket) => void, gaveUp?: () => void) {
    const found = this.waits.size ? undefined : find();
    if (found) return ready(found);
    const wait: Wait = {gaveUp};
    const look = (count: number) => {
      wait.timer = setTimeout(() => {
        const socket = find();
        if (!socket && count < LOOKS_MAX) return look(count + 1);
        this.waits.delete(wait);
        if (socket) ready(socket);
        else gaveUp?.();
      }, LOOK_PAUSE_MS);
    };
    this.waits.add(wait);
    look(1);
  }

  private send(frame: string) {
    this.waitFor(this.openSocket, (socket) => socket.send(frame));
  }

  private sendInSession(frame: string) {
    this.waitFor(this.sessionSocket, (socket) => socket.send(frame));
  }

  private post(outgoing: Outgoing) {
    const giveUp = () => (outgoing.isKept ? this.cache.push(outgoing) : outgoing.ended?.('unsent'));
    if (outgoing.isKept && !this.isOnline) giveUp();
    else this.waitFor(this.onlineSocket, (socket) => this.write(socket, [outgoing]), giveUp);
  }

  /** A socket takes frames long after the network has gone, so only an answer shows that they have arrived. */
  private write(socket: WebSocket, written: Outgoing[]) {
    const receipt = `receipt-${++this.receipts}`;
    this.unconfirmed.set(receipt, written);
    for (const {frame} of written) socket.send(frame);
    socket.send(xmppFrames.ping(receipt));
    this.onReceiptDue?.();
  }

  private takeBackUnconfirmed(isLost: boolean) {
    const written = [...this.unconfirmed.values()].flat();
    this.unconfirmed.clear();
    const longest = Math.max(INNOCENT_LENGTH, ...written.map(({frame}) => frame.length));
    const suspect = isLost ? written.find(({frame}) => frame.length === longest) : undefined;
    if (suspect) suspect.suspicions++;
    const goesAgain = ({isKept, suspicions}: Outgoing) => isKept && suspicions < SUSPICIONS_MAX;
    this.cache.unshift(...written.filter(goesAgain));
    for (const each of written) if (!goesAgain(each)) each.ended?.(each === suspect ? 'suspected' : 'unsent');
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
