import {readTime, type ChatRow} from '@/core/chat/chatRow';
import {XmppClient} from '@/core/chat/xmppClient';
import {toPlatformTime} from '@/core/network/platformClock';
import type {ChatUser} from './chatUser';

/**
 * A row's time can be later than the last message that arrived: the user may have written into a dead socket, which
 * takes over a minute to notice. What comes a second time is filtered out.
 */
const HISTORY_MARGIN_MS = 120_000;

export const groupsJoined = (chatList: ChatRow[]) => chatList.filter(({isMuc, isOut}) => isMuc && !isOut);

/** Never before the user came into the group: what was said until then is not for him. */
export function historyStart({timeStamp, enteredAt}: ChatRow) {
  const latest = readTime(timeStamp)?.getTime() ?? Date.now();
  return Math.max(latest - HISTORY_MARGIN_MS, readTime(enteredAt)?.getTime() ?? 0);
}

/** `since` is by the phone's clock. Without it the room sends no history. */
export function joinRoom({CurrentAccount, Code, GroupDoMain}: ChatUser, name: string, since?: number) {
  const room = `${name}@${GroupDoMain}`;
  if (since === undefined) XmppClient.activeRoom(CurrentAccount, Code, room);
  else XmppClient.activeRoomWithHistory(CurrentAccount, Code, room, new Date(toPlatformTime(since)).toISOString());
}
