import {rowTime, type ChatRow} from '@/core/chat/chatRow';
import {XmppClient} from '@/core/chat/xmppClient';
import type {ChatUser} from './chatUser';

/**
 * The last message may have come late, on a slow line or after a silence, and the next ones never. What comes a second
 * time is filtered out, and so is what was said before the user came into the group.
 */
const HISTORY_MARGIN_MS = 120_000;

export const groupsJoined = (chatList: ChatRow[]) => chatList.filter(({isMuc, isOut}) => isMuc && !isOut);

/** The platform's list has named the group before its invitation came, and nobody has said a word there since. */
export const isOnlyListed = ({message, timeStamp, enteredAt}: ChatRow) => message === '' && timeStamp === enteredAt;

/** The room sends what has been said since the user last heard of it. */
export function joinRoom({CurrentAccount, Code, GroupDoMain}: ChatUser, {chatId, timeStamp}: ChatRow) {
  const since = rowTime(Date.parse(timeStamp) - HISTORY_MARGIN_MS);
  XmppClient.activeRoomWithHistory(CurrentAccount, Code, `${chatId}@${GroupDoMain}`, since);
}
