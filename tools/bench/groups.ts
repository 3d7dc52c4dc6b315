// Choosing among the members of a very large group, on a slow phone.
import type {Browser, Page} from 'playwright-core';
import {chatOf, WHOLE_APP} from '../../e2e/support/chatPhone';
import {newPhone} from '../../e2e/support/phone';
import {storedLogin} from '../../e2e/support/storedLogin';
import type {Simulator} from '../../simulator/server';
import {ACCOUNTS} from '../../simulator/world';
import {inBrowser} from './inBrowser';
import {BUILT} from './slowPhone';
import {printScriptTimes, stopwatchOf, tapOn} from './stopwatch';

const MEMBERS = 2000;
const TAPS = 7;

/** React leaves its latest properties on each element, so new ones show that a row has been drawn again. */
const ROWS_DRAWN = `[...document.querySelectorAll('[role=checkbox]')].filter((row) => {
  const props = row[Object.keys(row).find((key) => key.startsWith('__reactProps'))];
  return props !== row.seen && (row.seen = props);
}).length`;

const loadGroup = (page: Page) =>
  page.evaluate((length) => {
    const GroupMembers = Array.from({length}, (_, index) => ({
      ...{UserId: `M${index}`, FullName: `Member ${index}`, AvatarId: index % 40},
      ...{Role: 2, Status: 0},
    }));
    const payload = {Current: {Role: 1, Status: 0}, Group: {GroupId: 1, OpenFrieGroupId: 'room'}, GroupMembers};
    window.app.store.dispatch({type: 'APP_GET_MUC_INFO', payload});
  }, MEMBERS);

async function main(browser: Browser, server: Simulator) {
  const page = await (await newPhone(browser, storedLogin(server, ACCOUNTS.player))).newPage();
  await page.goto(server.url + WHOLE_APP);
  await chatOf(page).connected();
  await loadGroup(page);
  const time = await stopwatchOf(page);
  const open = (name: 'mucMembers' | 'mucDelete') => () =>
    page.evaluate((routeName) => void window.app.store.dispatch({type: 'Navigation/PUSH', routeName}), name);
  await time('Opening the grid of 2,000 members', open('mucMembers'));
  await time('Opening a list of 2,000 members', open('mucDelete'));

  // The rows beyond the edge come a moment after the others, and would count as drawn by the first choice.
  await page.getByRole('checkbox').nth(25).waitFor();
  const rows = [];
  for (let index = 0; index < TAPS; index++) {
    const row = page.getByRole('checkbox').nth(index);
    // A browser also draws the row that loses the focus, which a phone does not have.
    await row.focus();
    const tap = await tapOn(row);
    await page.evaluate(ROWS_DRAWN);
    await time('Choosing one of them', tap);
    rows.push(await page.evaluate<number>(ROWS_DRAWN));
  }
  printScriptTimes();
  console.log(`Rows drawn by each choice: ${rows.join(' ')}`);
}

void inBrowser(BUILT.gallery, main);
