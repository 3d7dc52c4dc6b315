import {GROUP_DISABLED, GROUP_ROLES, type ChatRow} from '@/core/chat/chatRow';
import {findRow} from '@/core/chat/xmppState';
import {ScreenTimers} from '@/core/navigation/screenTimers';
import type {Failure} from '@/core/network/callApi';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {askGroupDetails} from '@/domain/groups/groupCalls';
import type {GroupDetails} from '@/domain/groups/groupRecords';
import {chatOfDetails} from '@/domain/groups/groupRows';
import type {ChatSession} from './chatSession';
import {isOutOfReach, retrying} from './retrying';
import {historyStart, joinRoom} from './rooms';

const RANKS: number[] = [GROUP_ROLES.member, GROUP_ROLES.manager, GROUP_ROLES.owner];

const losesRight = (before: ChatRow, after: ChatRow) =>
  after.isOut > before.isOut ||
  after.chatStatus > before.chatStatus ||
  (after.status === GROUP_DISABLED && before.status !== GROUP_DISABLED) ||
  RANKS.indexOf(after.role) < RANKS.indexOf(before.role);

/** A row as it was before the first doubtful notice. An answer that another notice has overtaken is `isStale`. */
type Doubt = {before: ChatRow; isStale: boolean};

/**
 * A room passes on whatever its members write, and knows nothing of their roles. So when a member's notice takes a
 * right from the user, the platform is asked, and its answer holds.
 */
export class GroupRights {
  /** By row. */
  private readonly doubts = new Map<string, Doubt>();

  constructor(private readonly session: ChatSession) {}

  /** Runs `apply`, which may change the row as a member's notice says. */
  watch(rowId: string, apply: () => void) {
    const before = this.rowOf(rowId);
    apply();
    const after = this.rowOf(rowId);
    if (!before?.groupId || !after) return;

    const earlier = this.doubts.get(rowId);
    if (earlier) earlier.isStale ||= losesRight(before, after) || losesRight(after, before);
    else if (losesRight(before, after)) this.settle({before, isStale: false});
  }

  private rowOf(id: string) {
    return this.session.isOver() ? undefined : findRow(this.session.getState().xmpp, id);
  }

  private settle(doubt: Doubt) {
    const {id, groupId} = doubt.before;
    this.doubts.set(id, doubt);
    retrying(new ScreenTimers(), (again) => {
      if (!this.rowOf(id)) return void this.doubts.delete(id);
      doubt.isStale = false;
      const success = (details: GroupDetails) => {
        if (doubt.isStale) return this.settle(doubt);
        this.doubts.delete(id);
        this.restore(doubt.before, details);
      };
      // A refusal means that the user is no member, and has no rights to get back.
      const failCatch = (failure: Failure) => (isOutOfReach(failure) ? again() : this.doubts.delete(id));
      this.session.dispatch(askGroupDetails(groupId, success, {loading: false, failCatch}));
    });
  }

  private restore(before: ChatRow, details: GroupDetails) {
    const row = this.rowOf(before.id);
    const {user} = this.session.getState();
    const chat = chatOfDetails(user.Code, details);
    if (!row || !chat || !details.Current) return;
    // What the platform leaves out stands as it did before the notice.
    const {id, chatId, chatCode, enteredAt} = before;
    const chatInfo = {...chat, id, chatId, chatCode, status: chat.status ?? before.status, timeStamp: enteredAt};
    this.session.dispatch({type: ACTION_TYPES.APP_MUC_REFRESH_INFO, userCode: user.Code, chatInfo});
    if (!row.isOut) return;
    const {membersNum} = chat;
    this.session.dispatch({type: ACTION_TYPES.APP_MUC_UPDATE_INFO, payload: {userCode: user.Code, id, membersNum}});
    joinRoom(user, chatId, historyStart(before));
  }
}
