import {LocalDbService} from '@/core/database/localDbService';
import {ScreenTimers} from '@/core/navigation/screenTimers';
import {DEVICE_EVENTS, onDeviceEvent} from '@/core/store/deviceEvents';
import {flushChats, FLUSH_DELAY_MS} from '@/domain/chat/outbox';
import {followAllPayments} from '@/domain/payment/paymentKinds';
import {onAppStateChange} from '@/platform/device/appState';
import {reportError} from '@/platform/services/crashReports';
import {ChatLine} from './ChatLine';
import type {ChatSession, StoreAccess} from './chatSession';
import {GroupList} from './GroupList';
import {completeChatAccount, isSignedIn, storedChats} from './prepareChat';
import {retrying} from './retrying';

/** The chat server may be within reach where the platform is not. */
const PATIENCE_MS = 5000;

/** The chat of one signed-in period: fetches what the connection needs, opens it, and ends it with the session. */
export class ChatConnection {
  /** Ends what `start` began. */
  private end?: () => void;

  constructor(private readonly store: StoreAccess) {}

  /** For when the account info has answered and the user has his records in the database. */
  start() {
    const {dispatch, getState} = this.store;
    const {Token, Code} = getState().user;
    if (this.end || !Token || !Code) return;

    let isStopped = false;
    let stopWatching: (() => void) | undefined;
    let wasOnline = false;
    // A logout empties the store some time before the tabs go and `stop` is called.
    const session: ChatSession = {dispatch, getState, isOver: () => isStopped || getState().user.Code !== Code};
    const timers = new ScreenTimers();
    const closeTimers = timers.open();

    const isStillSignedIn = async () => {
      const patience = new Promise<boolean>((resolve) => timers.start(PATIENCE_MS, () => resolve(true)));
      const isOwn = await Promise.race([isSignedIn(session), patience]);
      if (!isOwn && !session.isOver()) this.stop();
      return isOwn;
    };
    const groups = new GroupList(session, timers, (entered) => line.joinLate(entered));
    const line = new ChatLine(session, groups, isStillSignedIn);

    // Without the platform's list of groups the chat opens with the stored ones.
    const prepare = async (again: () => void) => {
      if (session.isOver()) return;
      const [hasAccount] = await Promise.all([completeChatAccount(session), groupsAsked]);
      if (session.isOver()) return;
      if (!hasAccount) return again();
      stopWatching = onAppStateChange((isActive) => line.handleAppStateChange(isActive));
      // Without the chat's domain a friend's address would seem to be another's.
      timers.onClose(LocalDbService.getContacts(Code).listen(() => line.handleContacts()));
      line.handleSocket();
    };

    const flush = () => session.isOver() || dispatch(flushChats());
    const stopFlushing = onDeviceEvent(DEVICE_EVENTS.CHAT_ONLINE, () => {
      timers.start(FLUSH_DELAY_MS, flush);
      dispatch(followAllPayments());
      // A group may have put the user out while he was away, and its room does not tell him.
      if (wasOnline) void groups.refresh();
      wasOnline = true;
    });

    this.end = () => {
      isStopped = true;
      closeTimers();
      stopFlushing();
      stopWatching?.();
      line.handleSocketClose();
    };
    dispatch(storedChats(Code));
    const groupsAsked = groups.refresh();
    retrying(timers, (again) => void prepare(again).catch(reportError));
  }

  /** Closes the socket, and nothing reconnects afterwards. What is on its way still comes to the user. */
  stop() {
    this.end?.();
    this.end = undefined;
  }
}
