import type {Locator, Page} from 'playwright-core';
import {median, printSlowed, slowDown} from './slowPhone';

/** Long enough for the answers that a press asks for to come and be drawn. */
const SETTLE_MS = 700;

const times = new Map<string, number[]>();

/** Slows the page down, and gives what times an action in it. */
export async function stopwatchOf(page: Page) {
  await page.waitForTimeout(SETTLE_MS);
  const session = await slowDown(page);
  await session.send('Performance.enable');
  async function scriptTime() {
    const {metrics} = await session.send('Performance.getMetrics');
    return (metrics.find(({name}) => name === 'ScriptDuration')?.value ?? NaN) * 1000;
  }
  return async (label: string, act: () => Promise<void>) => {
    const before = await scriptTime();
    await act();
    await page.waitForTimeout(SETTLE_MS);
    times.set(label, [...(times.get(label) ?? []), (await scriptTime()) - before]);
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
