import {ScreenTimers} from '@/core/navigation/screenTimers';
import {DEVICE_EVENTS, onDeviceEvent} from '@/core/store/deviceEvents';
import {flushChats, FLUSH_DELAY_MS} from '@/domain/chat/outbox';
import {followAllPayments} from '@/domain/payment/paymentKinds';
import {onAppStateChange} from '@/platform/device/appState';
import {reportError} from '@/platform/services/crashReports';
import {ChatLine} from './ChatLine';
import type {ChatSession, StoreAccess} from './chatSession';
import {completeChatAccount, isSignedIn, refreshGroups, storedChats} from './prepareChat';
import {retrying} from './retrying';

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
    let hasAccount = false;
    let hasGroups = false;
    let wasOnline = false;
    // A logout empties the store some time before the tabs go and `stop` is called.
    const session: ChatSession = {dispatch, getState, isOver: () => isStopped || getState().user.Code !== Code};
    // Two phones that take the connection from each other would both miss messages.
    const handleReplaced = async () => (await isSignedIn(session)) || session.isOver() || this.stop();
    const line = new ChatLine(session, () => void handleReplaced().catch(reportError));
    const timers = new ScreenTimers();
    const closeTimers = timers.open();

    const askForGroups = async (isFirst: boolean) => {
      // An invitation whose group nobody can confirm must not keep the others away.
      const entered = await refreshGroups(session, () => isFirst && line.awaitsGroups);
      if (entered) line.joinLate(entered);
      return entered !== undefined;
    };

    // Without the platform's list of groups the chat opens with the stored ones.
    const prepare = async (again: () => void, isFirst: boolean) => {
      if (session.isOver()) return;
      [hasAccount, hasGroups] = await Promise.all([
        hasAccount || completeChatAccount(session),
        hasGroups || askForGroups(isFirst),
      ]);
      if (session.isOver()) return;
      if (!hasAccount || !hasGroups) again();
      if (!hasAccount || stopWatching) return;
      stopWatching = onAppStateChange((isActive) => line.handleAppStateChange(isActive));
      line.handleSocket();
    };
    const prepareUntilReached = () =>
      retrying(timers, (again, isFirst) => void prepare(again, isFirst).catch(reportError));

    const flush = () => session.isOver() || dispatch(flushChats());
    const stopFlushing = onDeviceEvent(DEVICE_EVENTS.CHAT_ONLINE, () => {
      timers.start(FLUSH_DELAY_MS, flush);
      dispatch(followAllPayments());
      // A group may have put the user out while he was away, and its room does not tell him.
      if (hasGroups && wasOnline) {
        hasGroups = false;
        prepareUntilReached();
      }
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
    prepareUntilReached();
  }

  /** Closes the socket; nothing reaches the store and nothing reconnects afterwards. */
  stop() {
    this.end?.();
    this.end = undefined;
  }
}
