import {parseDate} from '@/core/basics/dateUtil';

/** How far the phone's clock is ahead of the platform's. */
let lead = 0;
/** The platform's time at its last answer, and beside it a clock that nobody can set. */
let answered = {at: Date.now(), steady: performance.now()};

/** Takes the `Date` header of an answer that has just come, and when it was asked for. The header tells whole seconds. */
export function compareClocks(header: string | null, askedAt: number) {
  const answeredAt = parseDate(header).getTime();
  if (Number.isNaN(answeredAt)) return;
  const least = askedAt - answeredAt - 1000;
  const most = Date.now() - answeredAt;
  const isPossible = (each: number) => each >= least && each <= most;
  if (!isPossible(lead)) lead = isPossible(0) ? 0 : most;
  answered = {at: platformNow().getTime(), steady: performance.now()};
}

/** The time by the platform's clock, for what must outlast a change of the phone's. */
export const platformNow = () => new Date(Date.now() - lead);

/**
 * The same where a jump of the phone's clock does harm, though nobody has answered since. A phone that slept meanwhile may
 * be slow.
 */
export const steadyPlatformTime = () => answered.at + performance.now() - answered.steady;

const MINUTES_AHEAD_OF_UTC = 8 * 60;

/** What the platform's own clocks show, which is Malaysian time. It keeps its records by their months. */
export function platformToday(): Date {
  const now = platformNow();
  now.setMinutes(now.getMinutes() + now.getTimezoneOffset() + MINUTES_AHEAD_OF_UTC);
  return now;
}
