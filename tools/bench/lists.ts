// Long lists in the built gallery, with the processor slowed four times. Others use the machine too: the best run counts.
import type {Browser, Page} from 'playwright-core';
import {GALLERY, newPhone, openBrowser} from '../../e2e/phone';
import {startServer} from '../../simulator/server';

const RUNS = 5;
const SLOWDOWN = 4;
/** Points a second: a brisk flick. */
const SPEED = 1500;
const SCROLL_MS = 3000;
/** At 60 frames a second, a frame that took longer than this has missed its turn. */
const DROPPED_MS = 25;

const print = (label: string, figure: string) => process.stdout.write(`${label}, CPU ${SLOWDOWN}× slower: ${figure}\n`);

async function openSlowed(browser: Browser, address: string) {
  const page = await (await newPhone(browser)).newPage();
  await page.goto(address);
  await page.getByText('Aisyah 0', {exact: true}).waitFor();
  await page.waitForLoadState('networkidle');
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', {rate: SLOWDOWN});
  return page;
}

/** From the press, through sorting the names into sections, until the rows have been painted. */
async function timeOpening(page: Page) {
  await page.getByRole('button', {name: 'None'}).click();
  await page.getByText('No data').waitFor();
  return page.getByRole('button', {name: '5,000'}).evaluate(async (button: HTMLElement) => {
    const start = performance.now();
    button.click();
    while (!document.body.textContent.includes('Aisyah 120')) await new Promise(requestAnimationFrame);
    await new Promise(requestAnimationFrame);
    await new Promise((painted) => setTimeout(painted));
    return performance.now() - start;
  });
}

/** The time that each frame took, shortest first. */
const timeScrolling = (page: Page) =>
  page.evaluate(
    async ({speed, duration}) => {
      const list = [...document.querySelectorAll('div')].find(
        (each) => getComputedStyle(each).overflowY === 'auto' && each.scrollHeight > 100000,
      );
      if (!list) throw new Error('There is no long list');
      const frames: number[] = [];
      const start = await new Promise(requestAnimationFrame);
      for (let last = start; last - start < duration;) {
        const now = await new Promise(requestAnimationFrame);
        list.scrollTop = ((now - start) * speed) / 1000;
        frames.push(now - last);
        last = now;
      }
      return frames.sort((a, b) => a - b);
    },
    {speed: SPEED, duration: SCROLL_MS},
  );

const dropped = (frames: number[]) => frames.filter((time) => time > DROPPED_MS).length;

function printFrames(label: string, runs: number[][]) {
  const [frames = []] = runs.sort((a, b) => b.length - a.length || dropped(a) - dropped(b));
  const at = (share: number) => `${frames[Math.ceil(frames.length * share) - 1]?.toFixed(1)} ms`;
  print(`${label}, frame time`, `median ${at(0.5)}, 95th percentile ${at(0.95)}, longest ${at(1)}`);
  print(`${label}, late frames`, `${dropped(frames)} of ${frames.length}`);
}

async function main() {
  const server = await startServer(GALLERY);
  const browser = await openBrowser();
  try {
    const openings: number[] = [];
    const contacts: number[][] = [];
    const records: number[][] = [];
    for (let run = 0; run < RUNS; run++) {
      const indexed = await openSlowed(browser, `${server.url}/?page=contacts`);
      openings.push(await timeOpening(indexed));
      contacts.push(await timeScrolling(indexed));
      await indexed.context().close();
      const plain = await openSlowed(browser, `${server.url}/?page=longList`);
      records.push(await timeScrolling(plain));
      await plain.context().close();
    }
    print('Opening 5,000 contacts', `${Math.min(...openings).toFixed(0)} ms`);
    printFrames('Scrolling 5,000 contacts', contacts);
    printFrames('Scrolling 5,000 records', records);
  } finally {
    await browser.close();
    await server.close();
  }
}

void main();
