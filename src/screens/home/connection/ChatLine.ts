import type {ChatRow} from '@/core/chat/chatRow';
import {XmppClient} from '@/core/chat/xmppClient';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {DEVICE_EVENTS, emitDeviceEvent} from '@/core/store/deviceEvents';
import {isRoom, isSameName, type ChatAddress} from './chatAddress';
import type {ChatSession} from './chatSession';
import {hasChatLogin, ownAddress} from './chatUser';
import {Inbox} from './Inbox';
import {readFrame, type Frame} from './readFrame';
import {groupsJoined, historyStart, joinRoom} from './rooms';
import {Timers} from './Timers';

/** Refused logins and refused presences together, on one socket. */
const RETRIES_MAX = 3;

const DELAYS_MS = {
  /** Until an attempt to connect counts as timed out. */
  connect: 60_000,
  reconnect: 10_000,
  /** From the own presence to the sending of what was queued offline. */
  flush: 1500,
  /** How long rooms that do not answer may keep the whole chat offline. */
  join: 15_000,
  /** A lost network does not always close the socket, so a server that is silent for this long is pinged. */
  silence: 60_000,
  ping: 15_000,
  /** How long the server may take to confirm the next of the messages that went out. */
  receipt: 15_000,
};

/** The socket to the chat server: logs in, joins the user's rooms, and comes back after every close. */
export class ChatLine {
  private socket?: WebSocket;
  /** How often the login or the presence was tried again since the socket opened. */
  private connectTime = 0;
  /** Some servers know the user by his whole address, others by the part before "@". Kept from socket to socket. */
  private usesShortName = false;
  /** The rooms whose history is still to come, in lower case. */
  private joining = new Set<string>();
  private readonly timers = new Timers(DELAYS_MS);
  private readonly inbox: Inbox;

  constructor(private readonly session: ChatSession) {
    this.inbox = new Inbox(session);
  }

  handleSocket() {
    if (this.session.isOver()) return;
    this.awaitPresence();
    if (!hasChatLogin(this.user)) return;
    XmppClient.initSocket();
    const {socket} = XmppClient;
    if (!socket) return;

    this.socket = socket;
    const isCurrent = () => socket === XmppClient.socket && !this.session.isOver();
    socket.onopen = () => isCurrent() && this.handleOpen();
    socket.onmessage = ({data}) => isCurrent() && this.handleData(data);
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

  handleAppStateChange(isActive: boolean) {
    if (this.session.isOver()) return;
    this.inbox.handleAppStateChange(isActive);
    if (!isActive) return XmppClient.isLimit ? this.setOnline(false) : this.handleClosed(false);

    const wasKept = XmppClient.isLimit && XmppClient.isLogIn;
    XmppClient.isLimit = false;
    if (wasKept || (XmppClient.isOnline && !this.session.getState().xmpp.isConnect)) {
      if (!wasKept) XmppClient.isOnline = false;
      this.awaitPresence();
      XmppClient.online(XmppClient.id);
    } else if (!XmppClient.isOpen) {
      this.handleSocketReconnect();
    }
  }

  /** For groups that became known after the start. A connection that has not got to its rooms yet finds them itself. */
  joinLate(groups: ChatRow[]) {
    if (XmppClient.isOnline || this.joining.size) this.join(groups);
  }

  private get user() {
    return this.session.getState().user;
  }

  private handleOpen() {
    XmppClient.isOpen = true;
    this.connectTime = 0;
    this.openStream();
  }

  /** Does not wait for the socket's own close event, which takes long on a network that is gone. */
  private handleClosed(isLost = true) {
    this.dropSocket(isLost);
    if (XmppClient.host) this.timers.arm('reconnect', () => XmppClient.host && this.handleSocketReconnect());
  }

  private dropSocket(isLost = false) {
    const {socket} = this;
    this.socket = undefined;
    this.joining.clear();
    this.timers.clear('reconnect', 'flush', 'join', 'silence', 'ping', 'receipt');
    if (!socket) return;
    socket.onopen = socket.onmessage = socket.onclose = null;
    // The client may belong to the next session by now.
    if (socket !== XmppClient.socket) return socket.close();
    XmppClient.close(isLost);
    this.setOnline(false);
  }

  private handleData(data: unknown) {
    this.watchSilence();
    const frame = typeof data === 'string' ? readFrame(data, this.user, Date.now()) : undefined;
    if (frame) this.handleFrame(frame);
  }

  private handleFrame(frame: Frame) {
    switch (frame.kind) {
      case 'streamOpened':
        XmppClient.id = frame.id ?? XmppClient.id;
        return XmppClient.isLogIn ? this.startSession() : this.logIn();
      case 'streamClosed':
        return this.handleClosed();
      case 'loginAccepted':
        XmppClient.isLogIn = true;
        return this.openStream();
      case 'loginRefused':
        this.usesShortName = !this.usesShortName;
        // Refused for good, the socket is left as it is: a new one would only repeat the wrong password.
        return this.connectTime++ < RETRIES_MAX ? this.logIn() : this.timers.clear('silence');
      case 'presenceAccepted':
        return this.handlePresence();
      case 'presenceRefused':
        this.setOnline(false);
        if (this.connectTime++ < RETRIES_MAX) XmppClient.online(XmppClient.id);
        return;
      case 'answer':
        XmppClient.handleAnswer(frame.id);
        return XmppClient.awaitsReceipt ? this.awaitReceipt() : this.timers.clear('receipt');
      case 'messageRefused':
        XmppClient.handleRefusal(frame.from.bare, frame.body);
        return this.joinAgain(frame.from);
      case 'joinEnded':
        if (this.joining.delete(frame.room.toLowerCase()) && !this.joining.size) this.handleJoined();
        return;
      default:
        XmppClient.sendDate = new Date();
        this.inbox.add(frame);
    }
  }

  private openStream() {
    XmppClient.connect(this.user.DoMain, this.user.CurrentAccount);
  }

  private logIn() {
    const {user} = this;
    XmppClient.login(this.usesShortName ? ownAddress(user).name : user.CurrentAccount, user.Default);
  }

  private startSession() {
    XmppClient.bindClient(XmppClient.id);
    XmppClient.session(XmppClient.id);
    if (!XmppClient.isOnline) XmppClient.online(XmppClient.id);
  }

  private awaitPresence() {
    this.timers.arm('connect', () => {
      if (!this.session.isOver()) this.session.dispatch({type: ACTION_TYPES.CHAT_CONNECT_TIME_OUT, payload: true});
    });
  }

  private handlePresence() {
    this.timers.clear('connect');
    XmppClient.hasSession = true;
    if (XmppClient.isOnline) return;

    const rooms = this.join(groupsJoined(this.session.getState().xmpp.chatList));
    this.joining = new Set(rooms.map(({chatId}) => chatId.toLowerCase()));

    this.timers.arm('flush', () => XmppClient.sendMessageCache());
    if (rooms.length) this.timers.arm('join', () => this.handleJoined());
    else this.handleJoined();
  }

  /** Gives the groups whose rooms were asked. */
  private join(groups: ChatRow[]) {
    if (!this.user.GroupDoMain) return [];
    for (const group of groups) joinRoom(this.user, group.chatId, historyStart(group));
    return groups;
  }

  /** A room refuses those whom it has forgotten, as after its restart. A retry would fail too, and nothing would come. */
  private joinAgain(room: ChatAddress) {
    if (!isRoom(room, this.user.GroupDoMain)) return;
    this.join(groupsJoined(this.session.getState().xmpp.chatList).filter(({chatId}) => isSameName(chatId, room.name)));
  }

  private handleJoined() {
    this.joining.clear();
    this.timers.clear('join');
    if (this.session.isOver()) return;
    // When the rooms took longer than the flush, more may have been queued since.
    if (!this.timers.isArmed('flush')) XmppClient.sendMessageCache();
    this.setOnline(true);
    emitDeviceEvent(DEVICE_EVENTS.CHAT_ONLINE);
  }

  private setOnline(isOnline: boolean) {
    XmppClient.isOnline = isOnline;
    this.session.dispatch({type: ACTION_TYPES.CHAT_CONNECT_STATUS, payload: isOnline});
  }

  private awaitReceipt() {
    this.timers.arm('receipt', () => this.handleClosed());
  }

  private watchSilence() {
    this.timers.clear('ping');
    this.timers.arm('silence', () => {
      if (XmppClient.isLogIn) XmppClient.ping(XmppClient.id);
      this.timers.arm('ping', () => this.handleClosed());
    });
  }
}
