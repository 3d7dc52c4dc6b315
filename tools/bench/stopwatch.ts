import type {Locator, Page} from 'playwright-core';
import {median, printSlowed, SLOWDOWN} from './slowPhone';

/** Long enough for the answers that a press asks for to come and be drawn. */
const SETTLE_MS = 700;

const times = new Map<string, number[]>();

/**
 * Gives what tells how long an action would keep a slow phone busy, with its script alone or with drawing too. Only the
 * page's own time on the processor counts, which other work on the machine lengthens least. The page itself is not slowed.
 */
export async function timerOf(page: Page, work: 'ScriptDuration' | 'TaskDuration' = 'ScriptDuration') {
  await page.waitForTimeout(SETTLE_MS);
  const session = await page.context().newCDPSession(page);
  await session.send('Performance.enable', {timeDomain: 'threadTicks'});
  async function spent() {
    const {metrics} = await session.send('Performance.getMetrics');
    return (metrics.find(({name}) => name === work)?.value ?? NaN) * 1000 * SLOWDOWN;
  }
  return async (act: () => Promise<unknown>, settleMs = SETTLE_MS) => {
    const before = await spent();
    await act();
    await page.waitForTimeout(settleMs);
    return (await spent()) - before;
  };
}

/** Like `timerOf`, but keeps the times for `printScriptTimes`. */
export async function stopwatchOf(page: Page) {
  const scriptTimeOf = await timerOf(page);
  return async (label: string, act: () => Promise<void>) => {
    const time = await scriptTimeOf(act);
    times.set(label, [...(times.get(label) ?? []), time]);
  };
}

/** Finds the target beforehand: the search is a script in the page too. */
export async function tapOn(target: Locator) {
  await target.hover();
  const {mouse} = target.page();
  return () => mouse.down().then(() => mouse.up());
}

export function printScriptTimes() {
  for (const [label, each] of times) printSlowed(label, `${median(each)} ms of script`);
}
