import {parseDate} from '@/core/basics/dateUtil';

/** A date tells whole seconds and takes a while to come: a smaller difference, or a slower answer, proves nothing. */
const UNCERTAIN_MS = 5000;

/** How far the phone's clock is ahead of the platform's. */
let lead = 0;

/** The platform's time when the phone's stopwatch stood at 0. No change of the phone's clock moves it. */
let stopwatchStart: number | undefined;

/** Takes the `Date` header of an answer that has just come, and when it was asked for. */
export function compareClocks(header: string | null, askedAt: number) {
  const now = Date.now();
  const date = parseDate(header).getTime();
  if (Number.isNaN(date)) return;
  stopwatchStart = date - performance.now();
  const difference = now - date;
  if (now - askedAt > UNCERTAIN_MS) return;
  lead = Math.abs(difference) > UNCERTAIN_MS ? difference : 0;
}

export const toPlatformTime = (phoneTime: number) => phoneTime - lead;
export const toPhoneTime = (platformTime: number) => platformTime + lead;

/** For what must outlast a change of the phone's clock. */
export const platformNow = () => new Date(toPlatformTime(Date.now()));

/** What is asked for now will not have an earlier date on the platform, whose records tell whole seconds. */
export function earliestDate() {
  const now = stopwatchStart === undefined ? Date.now() : stopwatchStart + performance.now();
  return now - (now % 1000);
}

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
