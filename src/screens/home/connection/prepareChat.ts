import {chatOfServerGroup, rowTime, type ChatRow, type ServerGroup} from '@/core/chat/chatRow';
import {ChatStore} from '@/core/chat/chatStore';
import {XmppClient} from '@/core/chat/xmppClient';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi} from '@/core/network/callApi';
import {QUIETLY} from '@/core/network/showFailure';
import type {ActionOf} from '@/core/store/actions';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {AccountRecord} from '@/core/store/userRecord';
import {doMucGetCount} from '@/domain/groups/groupCalls';
import type {ChatSession} from './chatSession';
import {hasChatLogin} from './chatUser';
import {groupsJoined} from './rooms';

type Outcome<Answer> = {answer?: Answer | null; hasFailed?: boolean};

/** The user has not asked for any of this, so neither the overlay nor a failure shows. */
function ask<Answer>({dispatch}: ChatSession, api: string) {
  return new Promise<Outcome<Answer>>((resolve) =>
    dispatch(
      callApi<Answer | null>({
        api,
        loading: false,
        success: (answer) => resolve({answer}),
        failCatch: () => resolve({hasFailed: true}),
        done: () => resolve({}),
      }),
    ),
  );
}

/** Asks for what the account info has left out. False when that failed, and asking again may help. */
export async function completeChatAccount(session: ChatSession) {
  const {user} = session.getState();
  if (XmppClient.host && hasChatLogin(user) && user.DoMain && user.GroupDoMain) return true;
  const {answer, hasFailed} = await ask<AccountRecord>(session, API_PATHS.API_CHAT_ACCOUNT_GET);
  if (answer && !session.isOver()) session.dispatch({type: ACTION_TYPES.APP_GET_USER, payload: answer});
  return !hasFailed;
}

/** False once the platform has ended the session. It then tells the whole app. */
export async function isSignedIn(session: ChatSession) {
  const {answer, hasFailed} = await ask(session, API_PATHS.API_CHAT_ACCOUNT_GET);
  return answer !== undefined || hasFailed === true;
}

/** Puts a user's stored chats into the store. With `mucList`, the groups that it does not name are marked as left. */
export const storedChats = (userCode: string, mucList?: string[]): ActionOf<'CHAT_GET_LIST'> => ({
  type: ACTION_TYPES.CHAT_GET_LIST,
  payload: {chatList: ChatStore.getChatList(userCode), mucList, userCode},
});

/** The open chat counts who comes and goes only while it hears of it. */
function recountMembers({dispatch, getState}: ChatSession) {
  const {user, xmpp} = getState();
  const {id, groupId, isMuc, isOut} = xmpp.currentChat ?? {};
  if (!isMuc || isOut) return;
  const update = (membersNum: number) =>
    dispatch({type: ACTION_TYPES.APP_MUC_UPDATE_INFO, payload: {userCode: user.Code, id, membersNum}});
  dispatch(doMucGetCount(groupId, update, QUIETLY));
}

/**
 * Brings the stored groups in line with the platform's list; without one they stay as they are. Gives the groups that
 * the user was not known to be in, or nothing when asking again may help.
 */
export async function refreshGroups(session: ChatSession, awaitsGroups: () => boolean): Promise<ChatRow[] | undefined> {
  const joined = () => groupsJoined(session.getState().xmpp.chatList);
  const known = new Set(joined().map(({id}) => id));
  const newlyJoined = () => joined().filter(({id}) => !known.has(id));

  const {answer, hasFailed} = await ask<(ServerGroup | string)[]>(session, API_PATHS.API_MUC_LIST);
  // An invitation tells since when the user is in its group, and the list does not.
  if (hasFailed || session.isOver() || awaitsGroups()) return undefined;
  // The list would undo an invitation or a removal that has overtaken it.
  if (newlyJoined().length || joined().length !== known.size) return undefined;
  if (!Array.isArray(answer)) return [];

  const {user, xmpp} = session.getState();
  const groups = answer.map((group) => (typeof group === 'string' ? {OpenFrieGroupId: group} : group));
  if (!groups.every((group) => group.OpenFrieGroupId)) return [];

  const chats = groups.map((group) => chatOfServerGroup(user.Code, group));
  ChatStore.refreshMucList(user.Code, chats);
  for (const {id, isOut} of xmpp.chatList)
    if (isOut && chats.some((chat) => chat.id === id)) ChatStore.modifyChatInfo(user.Code, {id, enteredAt: rowTime()});

  const rooms = chats.map(({chatId}) => chatId);
  session.dispatch(storedChats(user.Code, rooms));
  recountMembers(session);
  return newlyJoined();
}
