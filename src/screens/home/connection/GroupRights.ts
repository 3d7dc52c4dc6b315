import type {ChatRow} from '@/core/chat/chatRow';
import {ChatStore} from '@/core/chat/chatStore';
import {messageList} from '@/core/chat/messageList';
import {findRow, type GroupUpdate} from '@/core/chat/xmppState';
import {ScreenTimers} from '@/core/navigation/screenTimers';
import type {Failure} from '@/core/network/callApi';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {askGroupDetails, chatOfDetails} from '@/domain/groups/groupCalls';
import type {GroupDetails} from '@/domain/groups/groupRecords';
import type {ChatSession} from './chatSession';
import {isOutOfReach, retrying} from './retrying';
import {historyStart, joinRoom} from './rooms';

/** What a notice may change of the user's place in a group. */
const RIGHTS = ['isOut', 'chatStatus', 'status', 'role'] as const;
const changesOf = (before: ChatRow, after: ChatRow) => RIGHTS.filter((right) => before[right] !== after[right]);

/** "Mute all" reaches every member at once, and each of them asks for the whole group. */
const SPREAD_MS = 5000;

/** A row as it was before the first doubtful notice. An answer that another notice has overtaken is `isStale`. */
type Doubt = {before: ChatRow; isStale: boolean; claim?: Claim};
/** The line of a notice about the user that is alone in doubt, and the row as it would have it. */
type Claim = {line: string; row: ChatRow};

/**
 * A room passes on whatever its members write, and knows nothing of their roles. So when a member's notice changes
 * the user's rights, the platform is asked, and its answer holds.
 */
export class GroupRights {
  /** By row. */
  private readonly doubts = new Map<string, Doubt>();

  constructor(private readonly session: ChatSession) {}

  /** Runs `apply`, which may change the row as a member's notice says. `line` is the notice as it is stored. */
  watch(rowId: string, line: string, apply: () => void) {
    const before = this.rowOf(rowId);
    apply();
    const row = this.rowOf(rowId);
    if (!before?.groupId || !row || !changesOf(before, row).length) return;

    const earlier = this.doubts.get(rowId);
    if (earlier) Object.assign(earlier, {isStale: true, claim: undefined});
    else if (before.isMuteAll !== row.isMuteAll) this.settle({before, isStale: false}, SPREAD_MS);
    else this.settle({before, isStale: false, claim: {line, row}});
  }

  private rowOf(id: string) {
    return this.session.isOver() ? undefined : findRow(this.session.getState().xmpp, id);
  }

  private settle(doubt: Doubt, spread = 0) {
    this.doubts.set(doubt.before.id, doubt);
    const timers = new ScreenTimers();
    if (spread) timers.start(Math.random() * spread, () => this.ask(doubt, timers));
    else this.ask(doubt, timers);
  }

  private ask(doubt: Doubt, timers: ScreenTimers) {
    const {id, groupId} = doubt.before;
    retrying(timers, (again) => {
      if (!this.rowOf(id)) return void this.doubts.delete(id);
      doubt.isStale = false;
      const success = (details: GroupDetails) => {
        if (doubt.isStale) return this.settle(doubt);
        this.doubts.delete(id);
        this.restore(doubt, details);
      };
      // A refusal means that the user is no member, and has no rights to get back.
      const failCatch = (failure: Failure) => (isOutOfReach(failure) ? again() : this.doubts.delete(id));
      this.session.dispatch(askGroupDetails(groupId, success, {loading: false, failCatch}));
    });
  }

  private restore({before, claim}: Doubt, details: GroupDetails) {
    const row = this.rowOf(before.id);
    const {user} = this.session.getState();
    const chat = chatOfDetails(user.Code, details);
    if (!row || !chat || !details.Current) return;
    // What the platform leaves out stands as it did before the notice.
    const {id, chatId, chatCode} = before;
    const timeStamp = (row.isOut ? before : row).enteredAt;
    const chatInfo = {...chat, id, chatId, chatCode, status: chat.status ?? before.status, timeStamp};
    this.session.dispatch({type: ACTION_TYPES.APP_MUC_REFRESH_INFO, userCode: user.Code, chatInfo});
    const truth = this.rowOf(id);
    if (truth && claim && changesOf(before, claim.row).some((right) => truth[right] !== claim.row[right])) {
      ChatStore.hideMessage(claim.line);
      messageList.remove(claim.line);
      if (truth.message === claim.row.message) this.update({id, message: before.message});
    }
    if (!row.isOut) return;
    this.update({id, membersNum: chat.membersNum});
    joinRoom(user, chatId, historyStart(before));
  }

  private update(fields: Partial<GroupUpdate>) {
    const {dispatch, getState} = this.session;
    dispatch({type: ACTION_TYPES.APP_MUC_UPDATE_INFO, payload: {userCode: getState().user.Code, ...fields}});
  }
}
