import {ChatStore} from '@/core/chat/chatStore';
import {XmppClient} from '@/core/chat/xmppClient';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type Failure} from '@/core/network/callApi';
import type {ActionOf} from '@/core/store/actions';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {AccountRecord} from '@/core/store/userRecord';
import type {ChatSession} from './chatSession';
import {hasChatLogin} from './chatUser';

/** Empty once the user has signed out. */
type Outcome<Answer> = {answer?: Answer | null; failure?: Failure};

/** The user has not asked for any of this, so neither the overlay nor a failure shows. */
export function askQuietly<Answer>(
  {dispatch}: ChatSession,
  api: string,
  request: {body?: string; patience?: number} = {},
) {
  return new Promise<Outcome<Answer>>((resolve) =>
    dispatch(
      callApi<Answer | null>({
        ...request,
        api,
        loading: false,
        success: (answer) => resolve({answer}),
        failCatch: (failure) => resolve({failure}),
        done: () => resolve({}),
      }),
    ),
  );
}

/** Asks for what the account info has left out. False when that failed, and asking again may help. */
export async function completeChatAccount(session: ChatSession) {
  const {user} = session.getState();
  if (XmppClient.host && hasChatLogin(user) && user.DoMain && user.GroupDoMain) return true;
  const {answer, failure} = await askQuietly<AccountRecord>(session, API_PATHS.API_CHAT_ACCOUNT_GET);
  if (answer && !session.isOver()) session.dispatch({type: ACTION_TYPES.APP_GET_USER, payload: answer});
  return !failure;
}

/** False once the platform has ended the session. It then tells the whole app. */
export async function isSignedIn(session: ChatSession) {
  const {answer, failure} = await askQuietly(session, API_PATHS.API_CHAT_ACCOUNT_GET);
  return answer !== undefined || failure !== undefined;
}

/** Puts a user's stored chats into the store. With `mucList`, the groups that it does not name are marked as left. */
export const storedChats = (userCode: string, mucList?: string[]): ActionOf<'CHAT_GET_LIST'> => ({
  type: ACTION_TYPES.CHAT_GET_LIST,
  payload: {chatList: ChatStore.getChatList(userCode), mucList, userCode},
});
