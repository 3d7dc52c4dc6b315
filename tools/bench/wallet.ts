// The amount fields of the wallet and the red packets, and a month of 5,000 records that the phone has kept.
import type {Browser, Page} from 'playwright-core';
import {chatOf, WHOLE_APP} from '../../e2e/support/chatPhone';
import {button, field, shownScreen} from '../../e2e/support/find';
import {pushScreen} from '../../e2e/support/moneyForms';
import {newPhone} from '../../e2e/support/phone';
import {storedLogin} from '../../e2e/support/storedLogin';
import {KIOSK_CODE} from '../../simulator/money/kiosks';
import {historyOf} from '../../simulator/money/past';
import type {Simulator} from '../../simulator/server';
import {ACCOUNTS} from '../../simulator/world';
import {TransactionType} from '../../src/components/transactions/transactionTypes';
import {API_PATHS} from '../../src/core/network/apiPaths';
import {inBrowser} from './inBrowser';
import {printScrolling, timeScrolling, type Scrolling} from './scrolling';
import {BUILT, slowDown} from './slowPhone';
import {printScriptTimes, stopwatchOf} from './stopwatch';

const RUNS = 5;
const RECORDS = 5000;
const {player, secondPlayer} = ACCOUNTS;

type Stopwatch = Awaited<ReturnType<typeof stopwatchOf>>;

async function leave(page: Page, route: string) {
  // Looks for Back inside the screen of `route` alone, so callers leave screens in the reverse
  // order of opening them.
  await button(shownScreen(page, route), 'Back').click();
  await page.waitForTimeout(1000);
}

async function timeKeys(page: Page, time: Stopwatch) {
  async function typeInto(route: string, name: string) {
    // Focusing the field comes before the clock, so only the keys are timed. The text gives six
    // times under one label, and `median` takes the fourth smallest of them.
    await field(page, name).click();
    for (const key of '123.45') await time(`A key in the field "${name}" of ${route}`, () => page.keyboard.press(key));
  }
  await pushScreen(page, 'transfer', {UserId: secondPlayer.Code});
  await typeInto('transfer', 'Transfer amount');
  await leave(page, 'transfer');
  await pushScreen(page, 'transferQz', {QrDesc: KIOSK_CODE, Currency: 'MYR', AccountBalance: 500});
  await typeInto('transferQz', 'Cash in (MYR)');
  await leave(page, 'transferQz');
  await pushScreen(page, 'transferCurrency', {SourceCurrency: 'MYR', TargetCurrency: 'USD', List: []});
  await typeInto('transferCurrency', 'To');
  await leave(page, 'transferCurrency');
  await pushScreen(page, 'redSend', {});
  await typeInto('redSend', 'lump sum');
  await leave(page, 'redSend');
  // This form is reached through the chat: the room, its More button, then Ang Pao. That leaves
  // two screens to go back from, the form first.
  await chatOf(page).open('room501');
  for (const name of ['More', 'Ang Pao']) {
    await page.waitForTimeout(1000);
    await button(shownScreen(page, 'chatRoom'), name).click();
  }
  await typeInto('sendRedPacketGroup', 'Amount (MYR)');
  await leave(page, 'sendRedPacketGroup');
  await leave(page, 'chatRoom');
}

async function openRecords(page: Page) {
  await pushScreen(page, 'transferRecord', {isRoot: true});
  // `fillCache` books amounts from 1 to 5000, and this is how the highest of them reads on the
  // screen.
  await page.getByText('5,000.00').waitFor();
}

/** One answer brings them all. */
async function fillCache(page: Page, server: Simulator) {
  const history = historyOf(server.world, player);
  for (let amount = 1; amount <= RECORDS; amount++) history.book(TransactionType.VailBet, amount);
  // The answer is laid ready before the screen opens and asks for it. The slice keeps the rows at
  // 5000, to agree with `total`, even if the history held some already.
  server.answerNext(API_PATHS.API_TRANSFER_RECORD, {total: RECORDS, rows: history.transactions.slice(0, RECORDS)});
  await openRecords(page);
  await leave(page, 'transferRecord');
}

async function timeRecords(browser: Browser, page: Page, time: Stopwatch) {
  const runs: Scrolling[] = [];
  for (let run = 0; run < RUNS; run++) {
    // The stopwatch multiplies by `SLOWDOWN` itself, so the opening is timed at full speed. The
    // real throttling comes on for the scrolling alone, and detaching its session ends it before
    // the next run.
    await time('Opening a month of 5,000 cached records', () => openRecords(page));
    const slowed = await slowDown(page);
    runs.push(await timeScrolling(browser, page));
    await slowed.detach();
    await leave(page, 'transferRecord');
  }
  printScrolling('Scrolling 5,000 cached records', runs);
}

async function main(browser: Browser, server: Simulator) {
  const phone = await newPhone(browser, storedLogin(server, player));
  const page = await phone.newPage();
  await page.goto(server.url + WHOLE_APP);
  await chatOf(page).connected();
  // The records are opened once before the stopwatch exists, so that `timeRecords` finds them
  // cached from its first run on. Printing comes last, as the times gather in a map until then.
  await fillCache(page, server);
  const time = await stopwatchOf(page);
  await timeKeys(page, time);
  await timeRecords(browser, page, time);
  printScriptTimes();
}

void inBrowser(BUILT.gallery, main);
