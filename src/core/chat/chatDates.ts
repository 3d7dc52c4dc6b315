import {DateUtil} from '@/core/basics/dateUtil';
import {platformNow} from '@/core/network/platformClock';

const QUIET_MS = 300_000;

const dayOf = (time: Date) => DateUtil.dateFormat(time, 'yyyy/MM/dd');

/** The message's time when a separator is due before it. `last` is the time of the previous separator, 0 for none. */
export function getTmpDateFromChatMsg(last: Date | 0, time: Date): Date | undefined {
  const now = platformNow();
  if (!last) return now.getTime() - time.getTime() > QUIET_MS ? time : undefined;
  const isDue = dayOf(time) === dayOf(now) ? time.getTime() - last.getTime() > QUIET_MS : dayOf(time) !== dayOf(last);
  return isDue ? time : undefined;
}

/** The text of a separator. */
export function getDateFromChatMsg(time: Date) {
  const now = platformNow();
  if (dayOf(time) === dayOf(now)) return DateUtil.dateFormat(time, 'hh:mm');
  return time.getFullYear() === now.getFullYear() ? DateUtil.dateFormat(time, 'MM/dd') : dayOf(time);
}
