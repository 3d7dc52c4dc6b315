import {msSince} from '@/core/basics/dateUtil';

const DEFAULT_MIN_TIME = 400;

let lastAcceptedAt = -Infinity;

/** One filter for the whole app: a double tap must not send twice, even when its second half hits another button. */
export function acceptPress(minTime?: number): boolean {
  const passed = msSince(lastAcceptedAt);
  if (passed > 0 && passed < (minTime || DEFAULT_MIN_TIME)) return false;
  lastAcceptedAt = Date.now();
  return true;
}
