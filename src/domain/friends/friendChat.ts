import {chatRowId, type OpenChat} from '@/core/chat/chatRow';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, isOutOfReach, type FailureReceiver, type RequestDescription} from '@/core/network/callApi';
import {showFailure} from '@/core/network/showFailure';
import type {AppThunk, RootState} from '@/core/store/state';
import {addressIn, friendAs, type ChatAccount} from '../chat/partner';

/** Ready for `CHAT_GO_ROOM`. */
export type OpenedChat = OpenChat & {userCode: string};
type Partner = Pick<OpenChat, 'chatCode' | 'chatName' | 'avatars'>;

/** The chat with a friend as the phone has it. Whoever only names himself so may have one as well. */
export const storedChatWith = ({xmpp, user}: RootState, code: string): OpenChat | undefined => {
  const row = xmpp.chatList.find(({isMuc, isUnproven, chatCode}) => !isMuc && !isUnproven && chatCode === code);
  return row && {...row, ...friendAs(user.Code, code), isReferrer: 0};
};

/** Asks for a friend's chat address. `then` gets the chat with him: without the platform, the one that the phone has. */
export const doChatIdGet =
  (
    partner: Partner,
    then: (chat: OpenedChat) => void,
    handling?: Pick<RequestDescription, 'loading' | 'patience' | 'failCatch'>,
  ): AppThunk =>
  (dispatch, getState) => {
    const userCode = getState().user.Code;
    const failCatch: FailureReceiver = (failure, explain) => {
      const stored = isOutOfReach(failure) && storedChatWith(getState(), partner.chatCode);
      if (stored) then({...stored, ...partner, userCode});
      else (handling?.failCatch ?? explain)(failure, explain);
    };
    dispatch(
      callApi<ChatAccount>({
        ...handling,
        failCatch,
        api: API_PATHS.API_CHAT_ID_GET,
        body: JSON.stringify({UserId: partner.chatCode}),
        success: (answer) => {
          const chatId = addressIn(answer, getState().user);
          if (chatId) then({...partner, id: chatRowId(userCode, chatId), chatId, userCode});
          else failCatch('HttpConnectError', showFailure);
        },
      }),
    );
  };
