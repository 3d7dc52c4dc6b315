// The chat room on a slow phone: opening it, a key in its input bar, and a message that arrives.
import type {Browser, Page} from 'playwright-core';
import {chatOf, WHOLE_APP} from '../../e2e/support/chatPhone';
import {button, field, text} from '../../e2e/support/find';
import {newPhone} from '../../e2e/support/phone';
import {storedLogin} from '../../e2e/support/storedLogin';
import type {Simulator} from '../../simulator/server';
import {ACCOUNTS, type Account} from '../../simulator/world';
import {inBrowser} from './inBrowser';
import {BUILT, median, printSlowed, slowDown} from './slowPhone';
import {timerOf} from './stopwatch';

const RUNS = 5;
const SETTLE_MS = 700;
const CLUB = 'room501';

/** Counts in `drawn` the rows that React has drawn; `shownAt` is the first frame with a full list after `openedAt`. */
const WATCH = `{
  window.drawn = 0;
  const visit = (parent) => {
    if (parent.child === parent.alternate?.child) return;
    for (let fiber = parent.child; fiber; fiber = fiber.sibling) {
      if (fiber.flags & 1 && fiber.memoizedProps?.bubble && fiber.memoizedProps.theme) drawn++;
      visit(fiber);
    }
  };
  window.__REACT_DEVTOOLS_GLOBAL_HOOK__ = {supportsFiber: true, inject: () => 1, onCommitFiberRoot: (_, root) => visit(root.current)};
  const look = () => {
    const isShown = [...document.querySelectorAll('[data-testid=message]')].filter((row) => row.checkVisibility({opacityProperty: true})).length > 4;
    if (!window.app?.store.getState().xmpp.currentChat) window.shownAt = 0;
    else if (isShown) window.shownAt ||= performance.now();
    if (window.isLooking !== false) requestAnimationFrame(look);
  };
  look();
}`;

async function signIn(browser: Browser, server: Simulator, account: Account) {
  const page = await (await newPhone(browser, storedLogin(server, account))).newPage();
  page.setDefaultTimeout(300_000);
  await page.addInitScript(WATCH);
  await page.goto(server.url + WHOLE_APP);
  await chatOf(page).connected();
  return page;
}

async function timeOpening(page: Page) {
  await page.evaluate(`{
    const stop = app.store.subscribe(() => app.store.getState().xmpp.currentChat && (stop(), (window.openedAt = performance.now())));
  }`);
  await chatOf(page).open(CLUB);
  await page.waitForTimeout(2 * SETTLE_MS);
  await page.waitForFunction('shownAt');
  return page.evaluate<number>('shownAt - openedAt');
}

async function main(browser: Browser, server: Simulator) {
  const page = await signIn(browser, server, ACCOUNTS.player);
  const other = await signIn(browser, server, ACCOUNTS.secondPlayer);
  for (const count of [20, 100_000]) {
    await chatOf(page).fill(CLUB, count);
    await page.waitForTimeout(5 * SETTLE_MS);
    const slowed = await slowDown(page);
    const times = [];
    for (let run = 0; run < RUNS; run++) {
      times.push(await timeOpening(page));
      await button(page, 'Back').click();
      await page.waitForTimeout(SETTLE_MS);
    }
    const first = count === 20 ? ` (the very first time ${Math.round(times[0] ?? NaN)} ms)` : '';
    printSlowed(`Opening a chat of ${count.toLocaleString('en')} messages`, `${median(times)} ms${first}`);
    await slowed.detach();
  }

  const scriptTimeOf = await timerOf(page);
  async function cost(act: () => Promise<unknown>) {
    await page.waitForTimeout(SETTLE_MS);
    await page.evaluate('drawn = 0');
    return {time: await scriptTimeOf(act), drawn: await page.evaluate<number>('drawn')};
  }
  const print = (label: string, costs: {time: number; drawn: number}[]) =>
    printSlowed(
      label,
      `${median(costs.map(({time}) => time))} ms of script, bubbles drawn: ${costs.map(({drawn}) => drawn).join(' ')}`,
    );

  await chatOf(page).open(CLUB);
  await text(page, /^Message 99999\./).waitFor();
  await page.evaluate('window.isLooking = false');
  await field(page, 'Message').click();
  const keys = [];
  const arrivals = [];
  for (const key of 'hello') keys.push(await cost(() => page.keyboard.press(key)));
  print('A key in the input bar', keys);
  for (let run = 0; run < RUNS; run++) arrivals.push(await cost(() => chatOf(other).send(CLUB, 'Hello')));
  print('A message that arrives', arrivals);
}

void inBrowser(BUILT.gallery, main);
