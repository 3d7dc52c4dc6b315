/**
 * Tells how many milliseconds have passed since, though the phone has slept or its clock was set back. Of a phone that did
 * both, it may tell too few.
 */
export function stopwatch(): () => number {
  const [date, time] = [Date.now(), performance.now()];
  // The user can set the one back, and the other may stand still while the phone sleeps.
  return () => Math.max(Date.now() - date, performance.now() - time);
}
