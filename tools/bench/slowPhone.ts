import type {Page} from 'playwright-core';

/** Where `main.ts` builds what is measured. */
export const BUILT = {app: 'dist/bench/app', empty: 'dist/bench/empty', gallery: 'dist/bench/gallery'};

/** About the distance from a developer's machine to a cheap phone. */
export const SLOWDOWN = 4;

export async function slowDown(page: Page, rate = SLOWDOWN) {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', {rate});
  return session;
}

export const median = (times: number[]) => Math.round(times.sort((a, b) => a - b)[times.length >> 1] ?? NaN);

export const printSlowed = (label: string, figure: string) =>
  process.stdout.write(`${label}, CPU ${SLOWDOWN}× slower: ${figure}\n`);
