import {chatOfServerGroup, rowTime, type ServerGroup} from '../../../core/chat/chatRow';
import {ChatStore} from '../../../core/chat/chatStore';
import {XmppClient} from '../../../core/chat/xmppClient';
import {API_PATHS} from '../../../core/network/apiPaths';
import {callApi} from '../../../core/network/callApi';
import {ACTION_TYPES} from '../../../core/store/actionTypes';
import type {AccountRecord} from '../../../core/store/userRecord';
import type {ChatSession} from './chatSession';
import {hasChatLogin} from './chatUser';

type Outcome<Answer> = {answer?: Answer | null; isUnreachable?: boolean};

/** The user has not asked for any of this, so neither the overlay nor a failure shows. */
function ask<Answer>({dispatch}: ChatSession, api: string) {
  return new Promise<Outcome<Answer>>((resolve) =>
    dispatch(
      callApi<Answer | null>({
        api,
        loading: false,
        success: (answer) => resolve({answer}),
        failCatch: (failure) => resolve({isUnreachable: typeof failure === 'string'}),
        done: () => resolve({}),
      }),
    ),
  );
}

/** Asks for what the account info has left out. False when the platform was out of reach, and asking again may help. */
export async function completeChatAccount(session: ChatSession) {
  const {user} = session.getState();
  if (XmppClient.host && hasChatLogin(user) && user.DoMain && user.GroupDoMain) return true;
  const {answer, isUnreachable} = await ask<AccountRecord>(session, API_PATHS.API_CHAT_ACCOUNT_GET);
  if (answer && !session.isOver()) session.dispatch({type: ACTION_TYPES.APP_GET_USER, payload: answer});
  return !isUnreachable;
}

/** With `mucList`, the groups that it does not name are marked as left. */
export function showStoredChats({dispatch, getState}: ChatSession, mucList?: string[]) {
  const userCode = getState().user.Code;
  const chatList = ChatStore.getChatList(userCode);
  dispatch({type: ACTION_TYPES.CHAT_GET_LIST, payload: {chatList, mucList, userCode}});
}

/** Brings the stored groups in line with the platform's list. Without an answer they stay as they are. */
export async function refreshGroups(session: ChatSession) {
  const {answer} = await ask<(ServerGroup | string)[]>(session, API_PATHS.API_MUC_LIST);
  if (!Array.isArray(answer) || session.isOver()) return;

  const {user, xmpp} = session.getState();
  const groups = answer.map((group) => (typeof group === 'string' ? {OpenFrieGroupId: group} : group));
  if (!groups.every((group) => group.OpenFrieGroupId)) return;

  // A chat that the user has deleted from the list stays hidden.
  const chats = groups.map((group) => ({...chatOfServerGroup(user.Code, group), isShow: undefined}));
  ChatStore.refreshMucList(user.Code, chats);
  // Back in a group, the user is not to read what was said while he was out.
  for (const {id, isOut} of xmpp.chatList)
    if (isOut && chats.some((chat) => chat.id === id)) ChatStore.modifyChatInfo(user.Code, {id, timeStamp: rowTime()});

  const rooms = chats.map(({chatId}) => chatId);
  showStoredChats(session, rooms);
}
