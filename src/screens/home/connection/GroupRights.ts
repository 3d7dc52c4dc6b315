import {GROUP_ROLES, readTime, type ChatRow, type OpenChat} from '@/core/chat/chatRow';
import {ChatStore} from '@/core/chat/chatStore';
import {messageList} from '@/core/chat/messageList';
import {findRow, type GroupUpdate} from '@/core/chat/xmppState';
import {ScreenTimers} from '@/core/navigation/screenTimers';
import {failureCode, type Failure} from '@/core/network/callApi';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {flushChats} from '@/domain/chat/outbox';
import {askGroupDetails, chatOfDetails, NOT_A_MEMBER} from '@/domain/groups/groupCalls';
import type {GroupDetails} from '@/domain/groups/groupRecords';
import type {ChatSession} from './chatSession';
import type {GroupList} from './GroupList';
import {retrying} from './retrying';
import {joinRoom} from './rooms';

/** What a notice may change of a group, and of the user's place in it. */
const RIGHTS = ['isOut', 'chatStatus', 'status', 'role', 'chatName'] as const;
const changesOf = (before: ChatRow, after: ChatRow) => RIGHTS.filter((right) => before[right] !== after[right]);

/** "Mute all" and a new name reach every member at once, and each of them asks for the whole group. */
const SPREAD_MS = 5000;

/** A member's notice as it was believed. Without a `line` it has left nothing in the chat. */
type Claim = {sender: string; line?: string; before: ChatRow; after: ChatRow};
/** A row as it was before the first doubtful notice. */
type Doubt = {before: ChatRow; claims: Claim[]};
/** `wasRemoved`: a forged notice has put the user out. */
type Verdict = {chat: OpenChat; wasRemoved: boolean};

/**
 * A room passes on whatever its members write, and knows nothing of their roles. So when a member's notice changes
 * the user's rights, the platform is asked, and its answer holds.
 */
export class GroupRights {
  /** By row. */
  private readonly doubts = new Map<string, Doubt>();
  /** Who has claimed what he had no right to, by row. One forged notice after another would silence a group. */
  private readonly refuted = new Map<string, Set<string>>();

  constructor(
    private readonly session: ChatSession,
    private readonly groups: GroupList,
  ) {}

  /** Until the next connection: a mistake must not last. */
  isRefuted(rowId: string, sender: string) {
    return this.refuted.get(rowId)?.has(sender.toLowerCase()) ?? false;
  }

  forgive() {
    this.refuted.clear();
  }

  /** Runs `apply`, which may change the row as a member's notice says. `line` is the notice as it is stored, if it is. */
  watch(rowId: string, sender: string, line: string | undefined, apply: () => void) {
    const before = this.rowOf(rowId);
    apply();
    const after = this.rowOf(rowId);
    if (!before?.groupId || !after) return;
    const changes = changesOf(before, after);
    const earlier = this.doubts.get(rowId);
    // One that repeats what is in doubt changes nothing, and has its line all the same.
    if (!changes.length && !(earlier && line)) return;

    const claim = {sender: sender.toLowerCase(), line, before, after};
    if (earlier) return void earlier.claims.push(claim);
    const isToldToAll = before.isMuteAll !== after.isMuteAll || changes.includes('chatName');
    this.settle({before, claims: [claim]}, isToldToAll ? SPREAD_MS : 0);
  }

  private rowOf(id: string) {
    return this.session.isOver() ? undefined : findRow(this.session.getState().xmpp, id);
  }

  private settle(doubt: Doubt, spread = 0) {
    this.doubts.set(doubt.before.id, doubt);
    this.groups.doubted.add(doubt.before.id);
    const timers = new ScreenTimers();
    if (spread) timers.start(Math.random() * spread, () => this.ask(doubt, timers));
    else this.ask(doubt, timers);
  }

  private ask(doubt: Doubt, timers: ScreenTimers) {
    const {id, groupId} = doubt.before;
    retrying(timers, (again) => {
      if (!this.rowOf(id)) return this.forget(id);
      const asked = [...doubt.claims];
      const success = (details: GroupDetails) => {
        const verdict = this.judge({...doubt, claims: asked}, details);
        // It says nothing of what was claimed since. Whom it has refuted can't put the next one off.
        if (doubt.claims.length > asked.length) return this.settle(doubt);
        this.forget(id);
        if (verdict) this.restore(doubt.before, verdict);
      };
      const failCatch = (failure: Failure) => {
        if (failureCode(failure) !== NOT_A_MEMBER) return again();
        this.forget(id);
        this.leave(doubt.before);
      };
      this.session.dispatch(askGroupDetails(groupId, success, {loading: false, failCatch}));
    });
  }

  private forget(id: string) {
    this.doubts.delete(id);
    this.groups.doubted.delete(id);
  }

  /** Of a group that is not his the platform tells nothing. What he got there is still his to read. */
  private leave({id, status, chatName}: ChatRow) {
    const {dispatch, getState} = this.session;
    const timeStamp = readTime(this.rowOf(id)?.timeStamp);
    const payload = {id, status, timeStamp, userCode: getState().user.Code};
    dispatch({type: ACTION_TYPES.CHAT_CHANGE_MUC_STATUS, payload});
    this.update({id, chatName});
    void this.groups.refresh();
  }

  /** What the platform says of the group. Whoever has claimed otherwise, with no right to do so, is refuted. */
  private judge({before, claims}: Doubt, details: GroupDetails): Verdict | undefined {
    const chat = chatOfDetails(this.session.getState().user.Code, details);
    if (!chat || !details.Current) return undefined;

    const managers = (details.GroupMembers ?? [])
      .filter(({Role}) => Role !== GROUP_ROLES.member)
      .map(({UserId}) => UserId.toLowerCase());
    // What the platform leaves out stands as it did before the notices.
    const truth = {...before, ...chat, isOut: 0, chatName: chat.chatName || before.chatName};
    const isUntrue = ({before: was, after}: Claim) =>
      changesOf(was, after).some((right) => truth[right] !== after[right]);
    const liars = claims.filter((claim) => !managers.includes(claim.sender) && isUntrue(claim));
    const forged = claims.filter(({sender}) => liars.some((liar) => liar.sender === sender));
    this.refute(before, forged);
    const {chatName, status} = truth;
    return {
      chat: {...chat, chatName, status},
      wasRemoved: forged.some(({before: was, after}) => after.isOut > was.isOut),
    };
  }

  private restore(before: ChatRow, {chat, wasRemoved}: Verdict) {
    const row = this.rowOf(before.id);
    if (!row) return;
    // He has been taken back since, and the list enters him anew.
    if (row.isOut && !wasRemoved) return void this.groups.refresh();

    const {id, chatId, chatCode, enteredAt} = before;
    const {user} = this.session.getState();
    const chatInfo = {...chat, id, chatId, chatCode, timeStamp: enteredAt};
    this.session.dispatch({type: ACTION_TYPES.APP_MUC_REFRESH_INFO, userCode: user.Code, chatInfo});
    if (wasRemoved) {
      this.update({id, membersNum: chat.membersNum});
      joinRoom(user, before);
    }
    this.session.dispatch(flushChats(id));
  }

  private refute({id, message}: ChatRow, forged: Claim[]) {
    for (const {sender, line, after} of forged) {
      this.refuted.set(id, (this.refuted.get(id) ?? new Set()).add(sender));
      if (line === undefined) continue;
      ChatStore.hideMessage(line);
      messageList.remove(line);
      if (this.rowOf(id)?.message === after.message) this.update({id, message});
    }
  }

  private update(fields: Partial<GroupUpdate>) {
    const {dispatch, getState} = this.session;
    dispatch({type: ACTION_TYPES.APP_MUC_UPDATE_INFO, payload: {userCode: getState().user.Code, ...fields}});
  }
}
