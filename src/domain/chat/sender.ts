import {BubbleFactory} from '@/core/chat/bubbleFactory';
import {ChatTypes, type ChatMessage, type Sender} from '@/core/chat/chatMessage';
import {messageList} from '@/core/chat/messageList';
import {noticeEvents} from '@/core/chat/noticeEvents';
import type {SentTo} from '@/core/chat/xmppState';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {AppThunk, RootState} from '@/core/store/state';

type User = RootState['user'];

export const ownAvatar = ({AvatarImg, AvatarId}: User) => AvatarImg || String(AvatarId ?? '');

/** The `fromUser` of what the user writes. */
export function senderOf(user: User) {
  const sender: Sender = {
    userId: user.CurrentAccount,
    userCode: user.Code,
    displayName: user.NickName ?? '',
    avatarPath: ownAvatar(user),
  };
  return JSON.stringify(sender);
}

/** Shows what the user writes in its chat, if that is open, and stores it. */
export const doMessageSend =
  (message: ChatMessage, to: {id: string} & Pick<SentTo, 'chat'>): AppThunk =>
  (dispatch, getState) => {
    const {user, app} = getState();
    const shown = message.msgType === ChatTypes.message.system ? noticeEvents(message, user.Code) : [message];
    const own = {avatar: ownAvatar(user), TransactionApi: app.TransactionApi, isOutgoing: true};
    messageList.of(to.id)?.append(shown.map((msg) => BubbleFactory.getMessage({msg, ...own})));
    dispatch({type: ACTION_TYPES.CHAT_MESSAGE_SEND, message, payload: {userCode: user.Code, ...to}});
  };
