import type {Locator, Page} from 'playwright-core';
import {median, printSlowed, slowDown} from './slowPhone';

/** Long enough for the answers that a press asks for to come and be drawn. */
const SETTLE_MS = 700;

const times = new Map<string, number[]>();

/** Slows the page down, and gives what tells the script time of an action in it. */
export async function scriptTimerOf(page: Page) {
  await page.waitForTimeout(SETTLE_MS);
  const session = await slowDown(page);
  await session.send('Performance.enable');
  async function scriptTime() {
    const {metrics} = await session.send('Performance.getMetrics');
    return (metrics.find(({name}) => name === 'ScriptDuration')?.value ?? NaN) * 1000;
  }
  return async (act: () => Promise<void>, settleMs = SETTLE_MS) => {
    const before = await scriptTime();
    await act();
    await page.waitForTimeout(settleMs);
    return (await scriptTime()) - before;
  };
}

/** Like `scriptTimerOf`, but keeps the times for `printScriptTimes`. */
export async function stopwatchOf(page: Page) {
  const scriptTimeOf = await scriptTimerOf(page);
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
