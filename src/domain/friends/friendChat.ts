import {chatRowId, type OpenChat} from '@/core/chat/chatRow';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type RequestDescription} from '@/core/network/callApi';
import type {AppThunk} from '@/core/store/state';

type Partner = Pick<OpenChat, 'chatCode' | 'chatName' | 'avatars'>;

/** Asks for a friend's chat address. `then` gets the chat with him, ready for `CHAT_GO_ROOM`. */
export const doChatIdGet =
  (
    partner: Partner,
    then: (chat: OpenChat & {userCode: string}) => void,
    handling?: Pick<RequestDescription, 'loading' | 'failCatch'>,
  ): AppThunk =>
  (dispatch, getState) => {
    const userCode = getState().user.Code;
    dispatch(
      callApi<{FriendAccount: string}>({
        ...handling,
        api: API_PATHS.API_CHAT_ID_GET,
        body: JSON.stringify({UserId: partner.chatCode}),
        success: ({FriendAccount: chatId}) => then({...partner, id: chatRowId(userCode, chatId), chatId, userCode}),
      }),
    );
  };
