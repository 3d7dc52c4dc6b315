import type {Browser, Page} from 'playwright-core';
import {printSlowed} from './slowPhone';

/** Points a second: a brisk flick. */
const SPEED = 1500;
const DISTANCE = 4500;
/** At 60 frames a second, a frame that took longer than this has missed its turn. */
const LATE_MS = 25;

export type Scrolling = {
  /** When the browser put frames on the screen. It scrolls on a thread of its own, as phones do. */
  shown: number[];
  /** When the script, which draws the rows, had its turns. */
  turns: number[];
  /** In how many turns the rows had not kept up with the bottom edge. */
  blanks: number;
};
type Trace = {traceEvents: {name: string; ts: number}[]};

export async function timeScrolling(browser: Browser, page: Page): Promise<Scrolling> {
  const session = await page.context().newCDPSession(page);
  await browser.startTracing(page, {categories: ['disabled-by-default-devtools.timeline.frame']});
  const watching = page.evaluate(async (distance) => {
    const list = [...document.querySelectorAll('div')].find(
      (each) =>
        getComputedStyle(each).overflowY === 'auto' && each.scrollHeight > 1.5 * innerHeight && each.checkVisibility(),
    );
    if (!list) throw new Error('There is no long list');
    const rows = list.querySelector('[style*=reading-flow]')?.children ?? [];
    const height = list.clientHeight;
    const script = {turns: [] as number[], blanks: 0};
    // A list that grows page by page can stop short of the distance.
    const deadline = performance.now() + 5000;
    for (let top = 0; top < distance * 0.95 && performance.now() < deadline;) {
      const now = await new Promise(requestAnimationFrame);
      top = list.scrollTop;
      if (top > 0) script.turns.push(now);
      if (![...rows].some((row) => row instanceof HTMLElement && parseFloat(row.style.top) > top + height))
        script.blanks++;
    }
    return script;
  }, DISTANCE);
  const flick = {x: 150, y: 500, yDistance: -DISTANCE, speed: SPEED, gestureSourceType: 'mouse'} as const;
  await session.send('Input.synthesizeScrollGesture', flick);
  const script = await watching;
  const {traceEvents} = JSON.parse((await browser.stopTracing()).toString()) as Trace;
  const shown = traceEvents.filter(({name}) => name === 'DrawFrame').map(({ts}) => ts / 1000);
  // The first and the last frames belong to the start and the end of the gesture.
  return {...script, shown: shown.sort((a, b) => a - b).slice(5, -5)};
}

const gaps = (times: number[]) => times.slice(1).map((time, index) => time - (times[index] ?? 0));
const late = (times: number[]) => gaps(times).filter((gap) => gap > LATE_MS).length;

function describeBest(runs: number[][]) {
  const [best = []] = runs.sort((a, b) => late(a) / a.length - late(b) / b.length);
  const sorted = gaps(best).sort((a, b) => a - b);
  const at = (share: number) => `${sorted[Math.ceil(sorted.length * share) - 1]?.toFixed(1)} ms`;
  return `median ${at(0.5)}, 95th percentile ${at(0.95)}, longest ${at(1)}, ${late(best)} of ${sorted.length} late`;
}

export function printScrolling(label: string, runs: Scrolling[]) {
  printSlowed(`${label}, frames on the screen`, describeBest(runs.map(({shown}) => shown)));
  printSlowed(`${label}, frames of the script`, describeBest(runs.map(({turns}) => turns)));
  printSlowed(`${label}, frames with rows missing`, String(Math.min(...runs.map(({blanks}) => blanks))));
}
