import type {ChatRow} from '@/core/chat/chatRow';
import {ChatStore} from '@/core/chat/chatStore';
import {FAREWELL, XmppClient} from '@/core/chat/xmppClient';
import {findRow} from '@/core/chat/xmppState';
import {latestDate, steadyPlatformTime} from '@/core/network/platformClock';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {DEVICE_EVENTS, emitDeviceEvent} from '@/core/store/deviceEvents';
import {whenSent} from '@/domain/chat/outbox';
import {isInFront} from '@/platform/device/appState';
import {reportError} from '@/platform/services/crashReports';
import {isRoom} from './chatAddress';
import type {ChatSession} from './chatSession';
import {hasChatLogin, ownAddress} from './chatUser';
import type {GroupList} from './GroupList';
import {Inbox} from './Inbox';
import {readFrame, type Frame, type InboxFrame} from './readFrame';
import {Recipient} from './Recipient';
import {INVITATIONS_END, RoomEntry} from './RoomEntry';
import {Tally} from './Tally';
import {Timers} from './Timers';

/** Refused logins and refused presences together, on one socket. */
const RETRIES_MAX = 3;

const DELAYS_MS = {
  /** Until an attempt to connect counts as timed out. */
  connect: 60_000,
  reconnect: 10_000,
  /** A lost network does not always close the socket, so a server that is silent for this long is pinged. */
  silence: 60_000,
  ping: 15_000,
  /** How long a socket that has outlasted the background may be silent, since it may have died there unnoticed. */
  wake: 5000,
  /** How long the server may take to confirm the next of the messages that went out. */
  receipt: 15_000,
  /** A confirmation costs a write, and a burst has a thousand messages. */
  confirm: 100,
  /** How long what is being sent may keep the socket once the app has left the front. */
  leave: 10_000,
};

/** In characters a millisecond. A recording of a minute has 220,000, which nobody may take for a silence. */
const SLOWEST_UPLOAD = 3;

/** The socket to the chat server: logs in, and comes back after every close. */
export class ChatLine {
  private socket?: WebSocket;
  /** How often the login or the presence was tried again since the socket opened. */
  private connectTime = 0;
  /** Some servers know the user by his whole address, others by the part before "@". Kept from socket to socket. */
  private usesShortName = false;
  /** The server keeps what the phone has not confirmed, if it is asked to count. */
  private canConfirm = false;
  private tally = new Tally();
  /** When the app was put away with an open socket. The system may have stopped it there, and what came had to wait. */
  private awaySince?: number;
  private readonly timers = new Timers(DELAYS_MS);
  private readonly inbox: Inbox;
  private readonly rooms: RoomEntry;
  /** For whom the socket was opened: what is on its way when he signs out is still his. */
  private recipient: Recipient;

  constructor(
    private readonly session: ChatSession,
    private readonly groups: GroupList,
    /** False once another phone has the account. */
    private readonly isStillSignedIn: () => Promise<boolean>,
  ) {
    this.inbox = new Inbox(session, groups);
    this.rooms = new RoomEntry(session, groups, () => this.handleJoined());
    this.recipient = new Recipient(session);
  }

  handleSocket() {
    if (this.session.isOver() || !isInFront()) return;
    this.awaitPresence();
    if (!hasChatLogin(this.user)) return;
    XmppClient.initSocket();
    const {socket} = XmppClient;
    if (!socket) return;

    this.socket = socket;
    this.awaySince = undefined;
    this.recipient = new Recipient(this.session);
    const tally = (this.tally = new Tally());
    const isCurrent = () => socket === XmppClient.socket && !this.session.isOver();
    socket.onopen = () => isCurrent() && this.handleOpen();
    socket.onmessage = ({data}) => (isCurrent() ? this.handleData(data) : this.handleLast(socket, tally, data));
    socket.onclose = () => socket === XmppClient.socket && this.handleClosed();
    XmppClient.onReceiptDue = () => {
      if (isCurrent() && !this.timers.isArmed('receipt')) this.awaitReceipt();
    };
    this.watchSilence();
  }

  handleSocketReconnect() {
    this.dropSocket();
    this.handleSocket();
  }

  /** No reconnect follows. */
  handleSocketClose() {
    this.dropSocket();
    this.timers.clearAll();
  }

  /**
   * For a user without a connection the server keeps what comes. What it writes into the socket of an app that sleeps is
   * lost, so none opens until the return. What the user has just written still goes out first.
   */
  handleAppStateChange(isActive: boolean) {
    if (this.session.isOver()) return;
    this.timers.clear('reconnect', 'leave');
    if (!isActive) {
      this.awaySince ??= steadyPlatformTime();
      this.confirm();
      const leave = () => isInFront() || this.dropSocket();
      this.timers.arm('leave', leave);
      return whenSent(leave);
    }
    this.showOpenChat();
    if (!XmppClient.isOpen) void this.comeBack().catch(reportError);
    else this.expectAnswer('wake', () => this.handleSocketReconnect());
  }

  /** What came as the app was put away is read now. */
  private showOpenChat() {
    const {dispatch, getState} = this.session;
    const {xmpp, user} = getState();
    const {currentChat} = xmpp;
    if (currentChat && findRow(xmpp, currentChat.id)?.unReadNum)
      dispatch({type: ACTION_TYPES.CHAT_GO_ROOM, payload: {...currentChat, userCode: user.Code}});
  }

  /**
   * Another phone may have the account by now. Two would take the connection from each other, and friends' messages go to
   * the latest alone. The answer also tells the time, should the phone's clock have been changed.
   */
  private async comeBack() {
    if (this.session.isOver() || !XmppClient.host) return;
    if ((await this.isStillSignedIn()) && !XmppClient.isOpen) this.handleSocketReconnect();
  }

  /** For groups that became known after the start. A connection that has not got to its rooms yet finds them itself. */
  joinLate(groups: ChatRow[]) {
    if (XmppClient.has('inSession')) this.rooms.join(groups);
  }

  /** Whoever is a friend by now may have written as a stranger. */
  handleContacts() {
    this.inbox.senders.askForFriends();
  }

  private get user() {
    return this.session.getState().user;
  }

  private handleOpen() {
    this.connectTime = 0;
    this.enter('open');
    this.openStream();
  }

  /** Does not wait for the socket's own close event, which takes long on a network that is gone. */
  private handleClosed() {
    this.dropSocket(true);
    if (XmppClient.host && isInFront()) this.timers.arm('reconnect', () => void this.comeBack().catch(reportError));
  }

  private dropSocket(isLost = false) {
    const {socket} = this;
    this.socket = undefined;
    this.rooms.stop();
    this.timers.clearAllBut('connect');
    this.canConfirm = false;
    if (!socket) return;
    socket.onclose = null;
    // Android ignores the closing of a socket that is still being opened.
    socket.onopen = () => socket.close();
    // A sign-out has closed it, and the client may belong to the next session by now.
    if (socket !== XmppClient.socket) return;
    XmppClient.close(isLost);
    this.enter('closed');
  }

  private handleData(data: unknown) {
    this.watchSilence();
    // The answer comes behind all that is on its way, and on a slow line that may take minutes.
    if (this.timers.isArmed('receipt')) this.awaitReceipt();
    const isCounted = this.tally.count(data);
    const frame = this.read(data);
    if (frame) this.handleFrame(frame);
    // Behind a long queue the server's question comes too late for its patience, so all is confirmed unasked.
    if (isCounted) this.confirmSoon();
  }

  /**
   * What was on its way when the phone let the socket go. Not every server sends it again, and many tell its writer that it
   * has failed, unless it is confirmed.
   */
  private handleLast(socket: WebSocket, tally: Tally, data: unknown) {
    tally.count(data);
    const frame = this.read(data);
    if (frame?.kind === 'streamClosed') return socket.close();
    // At once: the answer to the farewell may come too late, behind a recording on a slow line.
    const confirm = () => XmppClient.confirm(tally.stored(ChatStore.saveMessageCache()), socket);
    if (frame?.kind === 'message' || frame?.kind === 'invitation') void this.take(frame, tally).then(confirm);
    // Without its body it would mean a message of the next connection.
    if (frame?.kind === 'messageRefused' && frame.body) XmppClient.handleRefusal(frame.from.bare, frame.body);
    if (frame?.kind === 'answer' && frame.id === FAREWELL)
      void tally.settled().then(() => {
        confirm();
        XmppClient.endStream(socket);
      });
  }

  private read(data: unknown) {
    const clock = {arrival: this.awaySince ?? steadyPlatformTime(), latest: latestDate()};
    return typeof data === 'string' ? readFrame(data, this.recipient.user, clock) : undefined;
  }

  private handleFrame(frame: Frame) {
    switch (frame.kind) {
      case 'streamOpened':
        XmppClient.id = frame.id ?? XmppClient.id;
        return XmppClient.isLogIn ? this.bind() : this.logIn();
      case 'features':
        this.canConfirm = frame.canConfirm;
        return;
      case 'countingStarted':
        return this.tally.start();
      case 'confirmationDue':
        return this.confirmSoon();
      case 'streamClosed':
        return this.handleClosed();
      case 'replaced':
        return void this.isStillSignedIn().catch(reportError);
      case 'loginAccepted':
        this.enter('loggedIn');
        return this.openStream();
      case 'loginRefused':
        this.usesShortName = !this.usesShortName;
        // Refused for good, the socket is left as it is: a new one would only repeat the wrong password.
        return this.connectTime++ < RETRIES_MAX ? this.logIn() : this.timers.clear('silence');
      case 'presenceAccepted':
        return this.handlePresence();
      case 'presenceRefused':
        this.enter('bound');
        if (this.connectTime++ < RETRIES_MAX) XmppClient.online(XmppClient.id);
        return;
      case 'ping':
        return XmppClient.answerPing(frame.id, frame.from);
      case 'answer':
        if (!XmppClient.has('bound')) return this.startSession();
        // The server works in order, so this one has come without delay.
        if (frame.id === XmppClient.id && isInFront()) this.awaySince = undefined;
        if (frame.id === INVITATIONS_END) this.joinListed();
        XmppClient.handleAnswer(frame.id);
        return XmppClient.unconfirmedLength ? this.awaitReceipt() : this.timers.clear('receipt');
      case 'messageRefused':
        XmppClient.handleRefusal(frame.from.bare, frame.body);
        return this.rooms.joinAgain(frame.from);
      case 'left':
        // Without having left: his group has removed him, or the room has started anew.
        return XmppClient.left.has(frame.room.bare.toLowerCase()) ? undefined : this.rooms.joinAgain(frame.room);
      case 'joined':
      case 'notJoined':
        return this.rooms.handleAnswer(frame.room, frame.kind === 'joined');
      default:
        this.store(frame);
    }
  }

  private store(frame: InboxFrame) {
    const {tally} = this;
    void this.take(frame, tally).then(() => tally === this.tally && this.confirmSoon());
  }

  private async take(frame: InboxFrame, tally: Tally) {
    const isInHistory = frame.kind === 'message' && isRoom(frame.from, this.recipient.user.GroupDoMain);
    // What was still on its way as he left a room stands in the history that he gets when he enters again.
    if (isInHistory && !frame.stamp && XmppClient.left.has(frame.from.bare.toLowerCase())) return;
    await tally.follow(this.inbox.add(frame, this.recipient), !isInHistory);
  }

  private openStream() {
    XmppClient.connect(this.user.DoMain, this.user.CurrentAccount);
  }

  private logIn() {
    const {user} = this;
    XmppClient.login(this.usesShortName ? ownAddress(user).name : user.CurrentAccount, user.Default);
  }

  private bind() {
    XmppClient.bindClient(XmppClient.id);
    XmppClient.session(XmppClient.id);
  }

  /** The presence brings all that has waited for the user. What comes before the server counts may be lost. */
  private startSession() {
    this.enter('bound');
    if (this.canConfirm) XmppClient.startCounting();
    XmppClient.online(XmppClient.id);
  }

  /** In the background timers stand still. */
  private confirmSoon() {
    if (!isInFront()) this.confirm();
    else if (!this.timers.isArmed('confirm')) this.timers.arm('confirm', () => this.confirm());
  }

  private confirm() {
    XmppClient.confirm(this.tally.stored(ChatStore.saveMessageCache()), this.socket);
  }

  private awaitPresence() {
    this.timers.arm('connect', () => {
      if (!this.session.isOver()) this.session.dispatch({type: ACTION_TYPES.CHAT_CONNECT_TIME_OUT, payload: true});
    });
  }

  private handlePresence() {
    this.timers.clear('connect');
    if (XmppClient.has('inSession')) return;
    this.enter('inSession');
    this.inbox.rights.forgive();
    this.inbox.senders.askForFriends();
    // The last connection may have brought some after the user had signed out.
    for (const invitation of ChatStore.getInvitations(this.user.Code)) this.groups.takeInvitation(invitation);
    this.rooms.enterAll();
  }

  /** Once the invitations that came before are stored. */
  private joinListed() {
    const {tally} = this;
    void tally.settled().then(() => tally === this.tally && this.rooms.joinListed());
  }

  private handleJoined() {
    // Before any text: whom it is for may still have to be invited.
    XmppClient.sendMessageCache();
    this.enter('online');
    emitDeviceEvent(DEVICE_EVENTS.CHAT_ONLINE);
  }

  private enter(stage: typeof XmppClient.stage) {
    XmppClient.stage = stage;
    this.session.dispatch({type: ACTION_TYPES.CHAT_CONNECT_STATUS, payload: XmppClient.isOnline});
  }

  private awaitReceipt() {
    this.timers.arm('receipt', () => this.handleClosed(), XmppClient.unconfirmedLength / SLOWEST_UPLOAD);
  }

  private watchSilence() {
    this.timers.clear('ping', 'wake');
    // What waits for a receipt has a time of its own, and a ping would stand behind it.
    const ask = () => this.timers.isArmed('receipt') || this.expectAnswer('ping', () => this.handleClosed());
    this.timers.arm('silence', ask);
  }

  /** Before the login a server takes no ping, but owes an answer anyway. */
  private expectAnswer(within: 'ping' | 'wake', giveUp: () => void) {
    if (XmppClient.has('bound')) XmppClient.ping(XmppClient.id);
    this.timers.arm(within, giveUp);
  }
}
