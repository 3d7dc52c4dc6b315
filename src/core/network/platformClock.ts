import {parseDate} from '@/core/basics/dateUtil';

/** How far the phone's clock is ahead of the platform's. */
let lead = 0;

/** When the platform has last answered, by its own clock. No change of the phone's clock moves the stopwatch. */
let answered: {earliest: number; likely: number; stopwatch: number} | undefined;

/** Takes the `Date` header of an answer that has just come, and when it was asked for. The header tells whole seconds. */
export function compareClocks(header: string | null, askedAt: number) {
  const earliest = parseDate(header).getTime();
  if (Number.isNaN(earliest)) return;
  const least = askedAt - earliest - 1000;
  const most = Date.now() - earliest;
  const isPossible = (each: number) => each >= least && each <= most;
  if (!isPossible(lead)) lead = isPossible(0) ? 0 : most;
  // An answer that was long on its way tells less than the one before it.
  const known = answered ? sinceAnswer('earliest') : earliest;
  answered = {
    earliest: isPossible(Date.now() - known) ? known : earliest,
    likely: Date.now() - lead,
    stopwatch: performance.now(),
  };
}

/** The time by the platform's clock, for what must outlast a change of the phone's. */
export const platformNow = () => new Date(Date.now() - lead);

const sinceAnswer = (time: 'earliest' | 'likely') =>
  answered ? answered[time] + performance.now() - answered.stopwatch : Date.now();

/** The platform's time, whatever the phone's clock does. Slow on a phone that has slept since the last answer. */
export const steadyPlatformTime = () => sinceAnswer('likely');

/** What is asked for now will not have an earlier date on the platform, whose records tell whole seconds. */
export function earliestDate() {
  const now = sinceAnswer('earliest');
  return now - (now % 1000);
}

/**
 * What is asked for now is not sent later than this, whether the phone has slept or its clock was set back. Where that is
 * wrong, the platform's whole seconds alone tell the time.
 */
export const latestDate = () => Math.max(steadyPlatformTime(), platformNow().getTime()) + 1000;

const MINUTES_AHEAD_OF_UTC = 8 * 60;

/** What the platform's own clocks show at a time of theirs: Malaysian time. It keeps its records by their months. */
export function platformDay(platformTime: Date | number): Date {
  const day = new Date(platformTime);
  day.setMinutes(day.getMinutes() + day.getTimezoneOffset() + MINUTES_AHEAD_OF_UTC);
  return day;
}

export const platformToday = () => platformDay(platformNow());

/** The time of a record's date, which is a text without a zone. */
export const readPlatformDate = (date: string | null | undefined) => parseDate(`${date ?? ''}+08:00`).getTime();
