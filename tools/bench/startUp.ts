// Size and start-up time of the app beside an empty app on the same stack.
import {readdirSync, readFileSync} from 'node:fs';
import {gzipSync} from 'node:zlib';
import type {Browser, BrowserContext} from 'playwright-core';
import {newPhone} from '../../e2e/support/phone';
import {storedLogin} from '../../e2e/support/storedLogin';
import type {Simulator} from '../../simulator/server';
import {ACCOUNTS} from '../../simulator/world';
import {inBrowser} from './inBrowser';
import {BUILT, median, slowDown, SLOWDOWN} from './slowPhone';

const RUNS = 5;
/**
 * A start is over once `ready` matches an element. The empty app gives the base to compare with,
 * and only the start with an `account` is given a stored login.
 */
const STARTS = [
  {name: 'Starting the empty app', root: BUILT.empty, ready: '#root [dir]'},
  {name: 'Starting to the sign-in form', root: BUILT.app, ready: '[data-testid="screen-login"] input'},
  {name: 'Starting to the tabs', root: BUILT.app, ready: '[role="tab"]', account: ACCOUNTS.player},
];

const kilobytes = (bytes: Uint8Array) => `${Math.round(bytes.length / 1000)} kB`;

/** The script that a start needs, without those that are fetched on demand. */
function script(root: string, platform: string) {
  const folder = `${root}/_expo/static/js/${platform}`;
  const scripts = readdirSync(folder).map((file) => readFileSync(`${folder}/${file}`));
  // Takes the largest file for the one that a start needs. Without a first value `reduce` throws
  // on an empty folder, so that is never printed as 0 kB.
  return scripts.reduce((largest, each) => (each.length > largest.length ? each : largest));
}

function printSize(name: string, root: string) {
  const web = script(root, 'web');
  const android = kilobytes(script(root, 'android'));
  console.log(`${name}: web script ${kilobytes(web)} (${kilobytes(gzipSync(web))} zipped), Android ${android}`);
}

/** Milliseconds from asking for the page to the first frame that holds `ready`. */
async function timeStart(phone: BrowserContext, url: string, ready: string, slowdown: number) {
  const page = await phone.newPage();
  await slowDown(page, slowdown);
  // Must be added before `goto`, as it runs ahead of the page's own scripts. It looks once a
  // frame, and `performance.now()` counts from the start of the navigation. `JSON.stringify`
  // quotes the selector, which may hold quotation marks of its own.
  await page.addInitScript(`(function watch() {
    if (document.querySelector(${JSON.stringify(ready)})) console.info('ready', performance.now());
    else requestAnimationFrame(watch);
  })()`);
  // Listening starts along with the navigation, since a message that came before the listener
  // would be lost.
  const [told] = await Promise.all([
    page.waitForEvent('console', (message) => message.text().startsWith('ready')),
    page.goto(url),
  ]);
  await page.waitForLoadState('networkidle');
  await page.close();
  // The message `ready 812.5` gives 812.5.
  return Number(told.text().split(' ')[1]);
}

/** A cold start is the first after installing: it downloads and unpacks the asset packs too. */
async function measure(browser: Browser, server: Simulator, {name, ready, account}: (typeof STARTS)[number]) {
  for (const slowdown of [1, SLOWDOWN]) {
    const cold = [];
    const warm = [];
    for (let run = 0; run < RUNS; run++) {
      // A new phone for each run makes its first start cold; the second, in the same context,
      // finds what the first one stored. With one phone for all runs, only the first run would be
      // cold.
      const phone = await newPhone(browser, account && storedLogin(server, account));
      cold.push(await timeStart(phone, server.url, ready, slowdown));
      warm.push(await timeStart(phone, server.url, ready, slowdown));
      await phone.close();
    }
    const pace = slowdown === 1 ? 'full speed' : `CPU ${slowdown}× slower`;
    console.log(`${name}, ${pace}: cold ${median(cold)} ms, warm ${median(warm)} ms`);
  }
}

async function main() {
  printSize('The empty app', BUILT.empty);
  printSize('The app', BUILT.app);
  for (const start of STARTS) await inBrowser(start.root, (browser, server) => measure(browser, server, start));
}

void main();
