import {rowTime, type ChatRow} from '@/core/chat/chatRow';
import {XmppClient} from '@/core/chat/xmppClient';
import {platformNow} from '@/core/network/platformClock';
import type {ChatUser} from './chatUser';

/**
 * The last message may have come late, on a slow line or after a silence, and the next ones never. What comes a second
 * time is filtered out, and so is what was said before the user came into the group.
 */
const HISTORY_MARGIN_MS = 120_000;
/** The same where the last message lies in the future: it was stored while the phone's clock ran fast. */
const LOST_TIME_MARGIN_MS = 86_400_000;

export const groupsJoined = (chatList: ChatRow[]) => chatList.filter(({isMuc, isOut}) => isMuc && !isOut);

/** The platform's list has named the group before its invitation came, and nobody has said a word there since. */
export const isOnlyListed = ({message, timeStamp, enteredAt}: ChatRow) => message === '' && timeStamp === enteredAt;

/** The room sends what has been said since the user last heard of it. */
export function joinRoom({CurrentAccount, Code, GroupDoMain}: ChatUser, {chatId, timeStamp}: ChatRow) {
  const heardAt = Date.parse(timeStamp);
  const now = platformNow().getTime();
  const since = rowTime(heardAt > now ? now - LOST_TIME_MARGIN_MS : heardAt - HISTORY_MARGIN_MS);
  XmppClient.activeRoomWithHistory(CurrentAccount, Code, `${chatId}@${GroupDoMain}`, since);
}
