// A returning user's lobby with a hundred platforms, and the amount field before a game.
import type {Browser, BrowserContext} from 'playwright-core';
import {button, field} from '../../e2e/support/find';
import {newPhone} from '../../e2e/support/phone';
import {storedLogin} from '../../e2e/support/storedLogin';
import {PLATFORMS} from '../../simulator/games/platforms';
import type {Simulator} from '../../simulator/server';
import {ACCOUNTS} from '../../simulator/world';
import {inBrowser} from './inBrowser';
import {BUILT, median, printSlowed, slowDown} from './slowPhone';
import {printScriptTimes, stopwatchOf, tapOn} from './stopwatch';

const RUNS = 5;
const LAST = 'Platform 100';

function addPlatforms() {
  for (let PlatformId = PLATFORMS.length + 1; PlatformId <= 100; PlatformId++) {
    const Name = `Platform ${PlatformId}`;
    PLATFORMS.push({PlatformId, PlatformCode: `P${PlatformId}`, Name, PlatformType: PlatformId % 4, Status: 1});
  }
}

/** Milliseconds from the first frame with the tabs to the first with the tiles in view, and with the last tile. */
async function timeLobby(phone: BrowserContext, url: string) {
  const page = await phone.newPage();
  await slowDown(page);
  await page.addInitScript(`(function watch(wanted, times) {
    while (wanted[times.length] && document.querySelector(wanted[times.length])) times.push(performance.now());
    if (times.length < wanted.length) requestAnimationFrame(() => watch(wanted, times));
    else console.info('drawn', times[1] - times[0], times[2] - times[0]);
  })(['[data-testid=screen-tab]', '[aria-label=LUCKY]', '[aria-label="${LAST}"]'], [])`);
  const [told] = await Promise.all([
    page.waitForEvent('console', (message) => message.text().startsWith('drawn')),
    page.goto(url),
  ]);
  await page.waitForLoadState('networkidle');
  await page.close();
  return told.text().split(' ').slice(1).map(Number);
}

async function timePresses(phone: BrowserContext, url: string) {
  const page = await phone.newPage();
  await page.goto(url);
  await button(page, 'PG').hover();
  await page.waitForLoadState('networkidle');
  const time = await stopwatchOf(page);
  for (const name of ['Live', 'All', 'Slots', 'All'])
    await time(`Changing to the lobby's page ${name}`, await tapOn(page.getByRole('tab', {name, exact: true})));
  await time('Showing the balances in the lobby', await tapOn(page.getByRole('switch')));
  await button(page, 'PG').click();
  await button(page, 'Start Game').click({trial: true});
  await field(page, 'Amount (MYR)').fill('');
  for (const key of '1234') await time('A key in the amount before a game', () => page.keyboard.press(key));
  await page.close();
}

async function main(browser: Browser, server: Simulator) {
  addPlatforms();
  const phone = await newPhone(browser, storedLogin(server, ACCOUNTS.player));
  // The first visits fill the caches.
  for (let visit = 0; visit < 2; visit++) await timePresses(phone, server.url);
  const runs: number[][] = [];
  for (let run = 0; run < RUNS; run++) runs.push(await timeLobby(phone, server.url));
  const [inView, all] = [0, 1].map((place) => median(runs.map((times) => times[place] ?? NaN)));
  printSlowed('A lobby of 100 platforms, after the tabs', `${inView} ms to the tiles in view, ${all} ms to the last`);
  printScriptTimes();
}

void inBrowser(BUILT.app, main);
