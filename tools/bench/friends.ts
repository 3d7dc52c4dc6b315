// The contacts tab of a user with 5,000 friends, and the search among them.
import type {Browser, BrowserContext, Locator} from 'playwright-core';
import {button, shownScreen} from '../../e2e/support/find';
import {newPhone} from '../../e2e/support/phone';
import {storedLogin} from '../../e2e/support/storedLogin';
import {tab} from '../../e2e/support/tabBar';
import {toggleFriendship} from '../../simulator/account/friends';
import type {Simulator} from '../../simulator/server';
import {account, ACCOUNTS, type World} from '../../simulator/world';
import {inBrowser} from './inBrowser';
import {BUILT, median, printSlowed, slowDown} from './slowPhone';
import {printScriptTimes, stopwatchOf, tapOn} from './stopwatch';

const RUNS = 5;
const NAMES = ['Aina', 'Chong', 'Dewi', 'Kiet', 'Nok', 'Ravi', 'Tuan', '李雷'];

function addFriends(world: World) {
  for (let number = 0; number < 5000; number++) {
    const friend = account(
      String(100_000 + number),
      `FRIEND${number}`,
      `${NAMES[number % NAMES.length]} ${number}`,
      11,
    );
    world.accounts.push(friend);
    toggleFriendship(world, ACCOUNTS.player, friend);
  }
}

/** From the press until the first rows have been painted. */
const timeOpening = (slot: Locator) =>
  slot.evaluate(async (target: HTMLElement) => {
    const start = performance.now();
    target.click();
    while (!document.body.textContent.includes('Aina 8')) await new Promise(requestAnimationFrame);
    await new Promise((painted) => setTimeout(painted));
    return performance.now() - start;
  });

async function visit(phone: BrowserContext, url: string) {
  const page = await phone.newPage();
  await page.goto(url);
  await tab(page, 'Contacts').hover();
  await page.waitForLoadState('networkidle');
  const slowed = await slowDown(page);
  const opening = await timeOpening(tab(page, 'Contacts'));
  await slowed.detach();
  const time = await stopwatchOf(page);
  await page.waitForTimeout(500);
  await button(shownScreen(page, 'chatContacts'), 'Search').click();
  await page.getByRole('searchbox').click();
  for (const key of 'ain') await time('A key in the search among 5,000 friends', () => page.keyboard.press(key));
  await time('Finding 625 of them', await tapOn(button(page, 'Search：ain')));
  await page.close();
  return opening;
}

async function main(browser: Browser, server: Simulator) {
  addFriends(server.world);
  const phone = await newPhone(browser, storedLogin(server, ACCOUNTS.player));
  // The first visit fetches the friends and stores them.
  await visit(phone, server.url);
  const openings: number[] = [];
  for (let run = 0; run < RUNS; run++) openings.push(await visit(phone, server.url));
  printSlowed('Opening the contacts tab on 5,000 friends', `${median(openings)} ms`);
  printScriptTimes();
}

void inBrowser(BUILT.app, main);
