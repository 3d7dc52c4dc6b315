import {XmppClient} from '../../../core/chat/xmppClient';
import {onAppStateChange} from '../../../platform/appState';
import {reportError} from '../../../platform/crashReports';
import {ChatLine} from './ChatLine';
import type {ChatSession, StoreAccess} from './chatSession';
import {completeChatAccount, refreshGroups, showStoredChats} from './prepareChat';

const ASK_AGAIN_MS = 10_000;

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
    let retry: ReturnType<typeof setTimeout> | undefined;
    let stopWatching: (() => void) | undefined;
    // A logout empties the store some time before the tabs go and `stop` is called.
    const session: ChatSession = {dispatch, getState, isOver: () => isStopped || getState().user.Code !== Code};
    const line = new ChatLine(session);

    const open = async () => {
      if (session.isOver()) return;
      const [hasAnswered] = await Promise.all([completeChatAccount(session), refreshGroups(session)]);
      if (session.isOver()) return;
      if (!hasAnswered) {
        retry = setTimeout(() => void open().catch(reportError), ASK_AGAIN_MS);
        return;
      }
      stopWatching = onAppStateChange((isActive) => line.handleAppStateChange(isActive));
      line.handleSocket();
    };

    this.end = () => {
      isStopped = true;
      clearTimeout(retry);
      stopWatching?.();
      line.handleSocketClose();
      XmppClient.isLimit = false;
    };
    showStoredChats(session);
    open().catch(reportError);
  }

  /** Closes the socket; nothing is delivered and nothing reconnects afterwards. */
  stop() {
    this.end?.();
    this.end = undefined;
  }
}
