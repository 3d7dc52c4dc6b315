import type {OpenChat} from '@/core/chat/chatRow';
import {pushRoute} from '@/core/navigation/navActions';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {AppThunk} from '@/core/store/state';
import type {ChatRoomParams} from './chatParams';

/** For a question before a chat opens. After it, what the phone has of the chat can be read. */
export const CHAT_PATIENCE_MS = 10_000;

/** Makes a chat the open one, which marks it as read, and shows its room. */
export const openRoom =
  (chat: OpenChat, params: ChatRoomParams = {}): AppThunk =>
  (dispatch, getState) => {
    dispatch({type: ACTION_TYPES.CHAT_GO_ROOM, payload: {...chat, userCode: getState().user.Code}});
    // Not through the filter for double taps: a dropped step would leave an open chat without its room.
    dispatch(pushRoute('chatRoom', params));
  };
