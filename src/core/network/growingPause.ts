import {msSince} from '@/core/basics/dateUtil';

const JUST_NOW_MS = 1000;
const LONGEST_WHILE_REFUSED_MS = 60_000;

let refusedAt = -Infinity;

/** The platform has refused, or its proxy while it is down: there is a network. */
export const noteRefusal = () => void (refusedAt = Date.now());

/**
 * How long a question that has failed so many times in a row waits until it is asked again. To be called as soon as it has
 * failed. A network that is gone comes back at any moment, but a platform that refuses is in trouble, and every phone that
 * goes on asking adds to that.
 */
export function growingPause(failures: number, {first, longest}: {first: number; longest: number}) {
  const isRefused = msSince(refusedAt) < JUST_NOW_MS;
  return Math.min(first * 2 ** failures, isRefused ? LONGEST_WHILE_REFUSED_MS : longest);
}

/** For what a screen in front shows. */
export const READING_PAUSES = {first: 1000, longest: 10_000};
