import {TAKEN_AT_WORD, type ChatRow} from '@/core/chat/chatRow';
import {findRow, isOutOfSight} from '@/core/chat/xmppState';
import {ScreenTimers} from '@/core/navigation/screenTimers';
import {API_PATHS} from '@/core/network/apiPaths';
import {isOutOfReach} from '@/core/network/callApi';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {addressIn, friendAs, type ChatAccount} from '@/domain/chat/partner';
import {reportError} from '@/platform/services/crashReports';
import {isSameName, readAddress, type ChatAddress} from './chatAddress';
import type {ChatSession} from './chatSession';
import {askQuietly} from './prepareChat';
import {retrying} from './retrying';

/** A phone has few connections to a host, and a crowd of strangers would take them all from a payment. */
const QUESTIONS_AT_ONCE = 3;
const PATIENCE_MS = 20_000;

/**
 * Where chat addresses aren't made of user codes, only the platform knows whose an address is. Until it has told, however
 * long that takes, a new chat is stored out of sight: so nobody is believed for want of an answer, and nothing else that
 * arrives has to wait for one.
 */
export class SenderAddresses {
  /** Those that have written under another's code. Whatever they write costs no further question. */
  private readonly impostors = new Set<string>();
  /** The rows that are being asked for. */
  private readonly asked = new Set<string>();
  private readonly lanes = Array<Promise<unknown>>(QUESTIONS_AT_ONCE).fill(Promise.resolve());
  private readonly timers = new ScreenTimers();

  constructor(private readonly session: ChatSession) {}

  isImpostor({bare}: ChatAddress) {
    return this.impostors.has(bare.toLowerCase());
  }

  /** For each chat that is out of sight. */
  ask(isInQuestion = isOutOfSight) {
    for (const row of this.session.getState().xmpp.chatList) {
      const {id} = row;
      if (this.asked.has(id) || !isInQuestion(row)) continue;
      this.asked.add(id);
      retrying(this.timers, (again) => {
        const turn = Promise.resolve(this.lanes.shift())
          .then(() => this.settle(id))
          .catch(reportError);
        this.lanes.push(turn);
        void turn.then((isSettled) => (isSettled === false ? again() : this.asked.delete(id)));
      });
    }
  }

  /** For when contacts may be new: each costs a look at the database, which no burst of messages could afford. */
  askForFriends() {
    this.ask(this.isInQuestion);
  }

  /** Who was taken at his word may have named a friend, as it turns out. He stays in sight meanwhile. */
  private readonly isInQuestion = (row: ChatRow) =>
    isOutOfSight(row) || (row.isUnproven === TAKEN_AT_WORD && this.isFriend(row));

  private isFriend({chatCode}: ChatRow) {
    return friendAs(this.session.getState().user.Code, chatCode) !== undefined;
  }

  /** False while nobody can tell whose the address is, and its chat is out of sight. */
  private async settle(id: string) {
    const {session} = this;
    const row = session.isOver() ? undefined : findRow(session.getState().xmpp, id);
    if (!row || !this.isInQuestion(row)) return true;
    const {user} = session.getState();
    const request = {body: JSON.stringify({UserId: row.chatCode}), patience: PATIENCE_MS};
    const {answer, failure} = await askQuietly<ChatAccount>(session, API_PATHS.API_CHAT_ID_GET, request);
    if (session.isOver()) return true;

    const owner = addressIn(answer, user);
    const hasAnswered = answer !== undefined || (failure !== undefined && !isOutOfReach(failure));
    // Of a stranger the platform may tell nothing. Who names a friend needs its word; if he is in sight, he is asked for again
    // with his next message.
    if (!owner && (!hasAnswered || this.isFriend(row)))
      return !isOutOfSight(findRow(session.getState().xmpp, id) ?? row);
    if (!owner || isSameName(readAddress(owner).bare, row.chatId)) {
      const isUnproven = owner ? 0 : TAKEN_AT_WORD;
      session.dispatch({type: ACTION_TYPES.CHAT_ADDRESS_PROVEN, payload: {id, isUnproven, userCode: user.Code}});
    } else {
      this.impostors.add(row.chatId.toLowerCase());
      session.dispatch({type: ACTION_TYPES.CHAT_DELETE_CELL, payload: row});
    }
    return true;
  }
}
