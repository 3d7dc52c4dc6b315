// The script time of a press on the busiest screens, with all that follows from it.
import type {BrowserContextOptions, Page} from 'playwright-core';
import {button} from '../../e2e/support/find';
import {newPhone, openBrowser} from '../../e2e/support/phone';
import {loginForm} from '../../e2e/support/signIn';
import {storedLogin} from '../../e2e/support/storedLogin';
import {tab} from '../../e2e/support/tabBar';
import {startServer} from '../../simulator/server';
import {ACCOUNTS} from '../../simulator/world';
import {BUILT} from './slowPhone';
import {printScriptTimes, stopwatchOf, tapOn} from './stopwatch';

const RUNS = 5;

async function typeAccount(page: Page) {
  await loginForm(page).account.click();
  const time = await stopwatchOf(page);
  for (const key of 'siti') await time('A keystroke on the sign-in form', () => page.keyboard.press(key));
}

async function typePin(page: Page) {
  await button(page, 'Transfer').click();
  const time = await stopwatchOf(page);
  for (const digit of '1590') await time('A digit of the PIN', await tapOn(button(page, digit)));
}

async function switchTabs(page: Page) {
  await tab(page, 'Games').waitFor();
  const time = await stopwatchOf(page);
  for (const turn of ['first', 'again']) {
    await time(`Switching to the my tab, ${turn}`, await tapOn(tab(page, 'Me')));
    await time(`Switching to the home tab, ${turn}`, await tapOn(tab(page, 'System')));
  }
}

async function main() {
  const app = await startServer({root: BUILT.app});
  const gallery = await startServer({root: BUILT.gallery});
  const browser = await openBrowser();
  async function visit(work: (page: Page) => Promise<void>, address: string, options?: BrowserContextOptions) {
    const page = await (await newPhone(browser, options)).newPage();
    await page.goto(address);
    await work(page);
    await page.context().close();
  }
  try {
    for (let run = 0; run < RUNS; run++) {
      await visit(typeAccount, app.url);
      await visit(typePin, `${gallery.url}/?page=pin`);
      await visit(switchTabs, app.url, storedLogin(app, ACCOUNTS.player));
    }
    printScriptTimes();
  } finally {
    await browser.close();
    await Promise.all([app.close(), gallery.close()]);
  }
}

void main();
