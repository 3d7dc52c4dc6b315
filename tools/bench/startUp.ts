// Size and start-up time of the app beside an empty app on the same stack. `main.ts` has built both.
import {readdirSync, readFileSync} from 'node:fs';
import {gzipSync} from 'node:zlib';
import type {Browser, BrowserContext} from 'playwright-core';
import {newPhone, openBrowser} from '../../e2e/support/phone';
import {startServer} from '../../simulator/server';

const RUNS = 5;
const APPS = [
  {name: 'app', folder: 'dist/bench/app', ready: '[data-testid="screen-login"] input'},
  {name: 'empty app', folder: 'dist/bench/empty', ready: '#root [dir]'},
];

const kilobytes = (bytes: Uint8Array) => `${Math.round(bytes.length / 1000)} kB`;
const median = (times: number[]) => Math.round(times.sort((a, b) => a - b)[times.length >> 1] ?? NaN);

function script(folder: string, platform: string) {
  const scripts = `${folder}/_expo/static/js/${platform}`;
  return Buffer.concat(readdirSync(scripts).map((file) => readFileSync(`${scripts}/${file}`)));
}

/** Milliseconds from asking for the page to the first frame that holds `ready`. */
async function timeStart(phone: BrowserContext, url: string, ready: string, slowdown: number) {
  const page = await phone.newPage();
  await (await phone.newCDPSession(page)).send('Emulation.setCPUThrottlingRate', {rate: slowdown});
  await page.goto(url, {waitUntil: 'commit'});
  const time = await page.waitForFunction((wanted) => document.querySelector(wanted) && performance.now(), ready);
  const ms = Number(await time.jsonValue());
  await page.close();
  return ms;
}

async function measure(browser: Browser, {name, folder, ready}: (typeof APPS)[number]) {
  const web = script(folder, 'web');
  const android = kilobytes(script(folder, 'android'));
  console.log(
    `${name}: web script ${kilobytes(web)} (${kilobytes(gzipSync(web))} zipped), Android bytecode ${android}`,
  );

  const server = await startServer({root: folder});
  for (const slowdown of [1, 4]) {
    const first = [];
    const later = [];
    for (let run = 0; run < RUNS; run++) {
      const phone = await newPhone(browser);
      first.push(await timeStart(phone, server.url, ready, slowdown));
      later.push(await timeStart(phone, server.url, ready, slowdown));
      await phone.close();
    }
    console.log(`${name}, processor slowed ${slowdown}×: cold start ${median(first)} ms, warm ${median(later)} ms`);
  }
  await server.close();
}

void openBrowser().then(async (browser) => {
  for (const app of APPS) await measure(browser, app);
  await browser.close();
});
