import {msSince} from './dateUtil';

/** So late a timer is only after the app was away. */
const LATE_MS = 1000;
const MOMENT_MS = 5000;

/**
 * Gives up on whoever lets the app wait so long, until the function that it returns is called. While the app is away its
 * timers may stand still. All that are due then fire at once on its return, ahead of the answers that lie there: those get
 * a moment more.
 */
export function giveUpAfter(ms: number, giveUp: () => void): () => void {
  const begun = Date.now();
  let timer = setTimeout(() => {
    if (msSince(begun) < ms + LATE_MS) giveUp();
    else timer = setTimeout(giveUp, MOMENT_MS);
  }, ms);
  return () => clearTimeout(timer);
}
