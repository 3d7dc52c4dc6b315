import {rowTime, type ChatRow} from '@/core/chat/chatRow';
import {XmppClient} from '@/core/chat/xmppClient';
import {platformNow} from '@/core/network/platformClock';
import {MucRoomAddress} from '@/domain/groups/groupRooms';
import type {ChatUser} from './chatUser';

/**
 * The last message may have come late, on a slow line or after a silence, and the next ones never. What comes a second
 * time is filtered out.
 */
const HISTORY_MARGIN_MS = 120_000;
/** For a last message that lies in the future, since it was stored while the phone's clock ran fast. */
const LOST_TIME_MARGIN_MS = 86_400_000;
/** `Inbox` drops what is dated before the second in which the user came into the group, so it need not travel. */
const ENTRY_MARGIN_MS = 1000;

export const groupsJoined = (chatList: ChatRow[]) => chatList.filter(({isMuc, isOut}) => isMuc && !isOut);

/** The platform's list has named the group before its invitation came, and nobody has said a word there since. */
export const isOnlyListed = ({message, timeStamp, enteredAt}: ChatRow) => message === '' && timeStamp === enteredAt;

/** The room sends what has been said since the user last heard of it. */
export function joinRoom(user: ChatUser, {chatId, timeStamp, enteredAt}: ChatRow) {
  const heardAt = Date.parse(timeStamp);
  const now = platformNow().getTime();
  const missed = Math.max(heardAt - HISTORY_MARGIN_MS, (Date.parse(enteredAt) || 0) - ENTRY_MARGIN_MS);
  const since = rowTime(heardAt > now ? now - LOST_TIME_MARGIN_MS : missed);
  XmppClient.activeRoomWithHistory(user.CurrentAccount, user.Code, MucRoomAddress(chatId, user), since);
}
