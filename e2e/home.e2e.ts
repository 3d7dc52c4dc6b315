import assert from 'node:assert/strict';
import {describe, test, type TestContext} from 'node:test';
import type {Locator, Page} from 'playwright-core';
import {historyOf} from '../simulator/api/past';
import {notify} from '../simulator/api/session';
import type {Simulator} from '../simulator/server';
import {ACCOUNTS, type Account} from '../simulator/world';
import {API_PATHS} from '../src/core/network/apiPaths';
import {press, withBrowser} from './support/phone';
import {storedLogin} from './support/storedLogin';
import {asked, shownScreen, tab} from './support/tabBar';

const startPlatform = withBrowser();

const {API_SYSTEM_INFO: MESSAGES, API_ORDER_RECORD_DETAIL: ORDER} = API_PATHS;
/** High enough for a card of every kind. */
const TALL = {width: 390, height: 2200};

type Start = {account?: Account; before?: (server: Simulator) => void; viewport?: typeof TALL};

async function openHome(context: TestContext, {account = ACCOUNTS.member, before, ...device}: Start = {}) {
  const {server, openPhone} = await startPlatform(context);
  before?.(server);
  const page = await openPhone({...storedLogin(server, account), ...device});
  await press(tab(page, 'System'));
  return {server, page};
}

const text = (page: Page, words: string) => page.getByText(words, {exact: true}).filter({visible: true}).first();
const button = (page: Page, name: string) => page.getByRole('button', {name, exact: true});
const cards = (page: Page) => page.getByRole('article');

async function visit(page: Page, target: Locator, route: string) {
  await press(target);
  await shownScreen(page, route).waitFor();
  await press(button(page, 'Back'));
  await shownScreen(page, 'home').waitFor();
}

async function readDialog(page: Page, target: Locator, words: RegExp) {
  await press(target);
  await page.getByRole('dialog').getByText(words).waitFor();
  await press(button(page, 'OK'));
}

async function pull(page: Page) {
  await page.mouse.move(190, 200);
  await page.mouse.down();
  await page.mouse.move(190, 420, {steps: 10});
  await page.mouse.up();
}

void describe('the home tab', {concurrency: 3}, () => {
  void test('pages to the last message, and starts again at the top after another tab', async (context) => {
    const {server, page} = await openHome(context);
    await text(page, 'Thank you for a year with us').waitFor();
    await page.mouse.move(190, 400);
    const deadline = Date.now() + 30_000;
    while (!(await text(page, 'No More').isVisible()) && Date.now() < deadline) await page.mouse.wheel(0, 1500);
    await page.mouse.wheel(0, 1500);
    await text(page, 'Registration reward').waitFor();
    assert.deepEqual(
      server.requestsTo(MESSAGES).map(({body}) => body),
      [1, 2, 3].map((Row) => ({Row, PageSize: 25, hasNew: true})),
    );

    historyOf(server.world, ACCOUNTS.member).addMessage(4, {Title: 'While you played'});
    await press(tab(page, 'Games'));
    await press(tab(page, 'System'));
    await text(page, 'While you played').waitFor();
    assert.ok(((await text(page, 'While you played').boundingBox())?.y ?? -1) > 0);
  });

  void test('shows new messages after a pull and after a push notice', async (context) => {
    const {server, page} = await openHome(context);
    await cards(page).first().waitFor();
    historyOf(server.world, ACCOUNTS.member).addMessage(4, {Title: 'Pulled in'});
    await pull(page);
    await text(page, 'Pulled in').waitFor();

    await asked(server, '/PlayerInfo/ChangeRegisterId');
    historyOf(server.world, ACCOUNTS.member).addMessage(1, {FullName: 'Pushed in'});
    notify(server.world, ACCOUNTS.member, '1');
    await text(page, 'Pushed in').waitFor();
  });

  void test('rolls its notices, shows them in full, and has a menu', async (context) => {
    const {page} = await openHome(context);
    const bar = page.getByRole('button', {name: /^Top up by QR code.* We will never/});
    const line = await bar.getByText('Top up by QR code').first().elementHandle();
    await page.waitForFunction((element) => element.getBoundingClientRect().x < 0, line);
    await readDialog(page, bar, /within a minute\.\s+We will never/);

    await press(button(page, 'More'));
    await visit(page, page.getByRole('menuitem', {name: 'Claim Ang Pao'}), 'redReceiveCode');
    await page.context().grantPermissions(['camera']);
    await press(button(page, 'More'));
    await visit(page, page.getByRole('menuitem', {name: 'Scan'}), 'scanCommon');
  });

  void test('opens the screen that each message leads to', async (context) => {
    const {page} = await openHome(context, {viewport: TALL});
    await visit(page, text(page, 'Jia Hui'), 'friendNew');
    await visit(page, text(page, 'Transfer from Arif'), 'transferRecordDetail');
    await visit(page, text(page, 'Top up (Bank transfer)'), 'transferBankUpload');
    await visit(page, text(page, 'Change password'), 'passwordChange');
    await visit(page, text(page, '[Identity Verify] Farid'), 'realNameExamine');
    const [service] = await Promise.all([
      page.waitForEvent('popup'),
      press(text(page, 'You have received a customer service reply')),
    ]);
    await service.waitForURL(/navTo=historyList/);
  });

  void test("a reward's card tells more below, and what it claims shows in the wallet and the records", async (context) => {
    const {page} = await openHome(context);
    await readDialog(page, text(page, 'A small gift for your anniversary'), /Claim your gift within 30 days/);
    await press(text(page, '18.00'));
    await press(button(page, 'Claim'));
    await text(page, 'Claimed').waitFor();
    await press(text(page, 'Close'));
    await readDialog(page, text(page, 'Planned maintenance'), /Games and transfers stay open/);

    await press(tab(page, 'Me'));
    await press(page.getByRole('switch', {name: 'Total Assets'}));
    await text(page, '1,512.00').waitFor();
    await press(page.getByTestId('latest-records').getByRole('tab', {name: 'Transaction'}));
    await page.getByRole('button', {name: 'System rewards, MYR 18.00, Cash'}).waitFor();
  });

  void test('renews a stale order token once for a press', async (context) => {
    const {server, page} = await openHome(context);
    const order = text(page, 'Top up (Bank transfer)');
    await asked(server, API_PATHS.API_ORDER_TOKEN);
    await order.waitFor();
    for (const session of server.world.sessions.values()) session.orderTokens.clear();
    await visit(page, order, 'transferBankUpload');
    assert.equal(server.requestsTo(ORDER).length, 2);

    server.failNext(ORDER, 'R100');
    server.failNext(ORDER, 'R100');
    await press(order);
    await text(page, 'Request failed (R100)').waitFor();
    assert.equal(server.requestsTo(ORDER).length, 4);
  });

  void test('a malformed record spoils only its own card', async (context) => {
    const bad = [
      {MessageType: 2, MessageDate: '2026-03-01T10:00:00', ExtendedData: '{"BillType":'},
      {MessageType: 4, ExtendedData: '{"Title":{"en":"x"}}'},
      {MessageType: 77},
      null,
    ];
    const before = (server: Simulator) => {
      const {messages} = historyOf(server.world, ACCOUNTS.member);
      server.answerNext(MESSAGES, {total: 5, rows: [...bad, messages[0]]});
    };
    const {page} = await openHome(context, {before});
    await text(page, 'Thank you for a year with us').waitFor();
    assert.equal(await cards(page).count(), 5);
    await press(text(page, '2026/03/01 10:00:00'));
    await text(page, 'Record not found').waitFor();
  });

  void test('says that the list has failed, keeps the rows it has, and tries again on a pull', async (context) => {
    const {server, page} = await openHome(context, {before: (server) => server.garbleNext(MESSAGES)});
    const toast = text(page, 'Network connect error');
    await toast.waitFor();
    await toast.waitFor({state: 'detached'});
    assert.equal(await text(page, 'No data').count(), 0);
    await pull(page);
    await cards(page).first().waitFor();

    server.failNext(MESSAGES, 'E104');
    await pull(page);
    await text(page, 'Permission denied').waitFor();
    await text(page, 'Thank you for a year with us').waitFor();
  });

  void test('of a credit player has no menu and no currencies, and reloads after every screen', async (context) => {
    const {server, page} = await openHome(context, {account: ACCOUNTS.creditPlayer});
    await text(page, '900.00').waitFor();
    assert.equal(await button(page, 'More').count(), 0);
    assert.equal(await cards(page).getByText('MYR').count(), 0);

    historyOf(server.world, ACCOUNTS.creditPlayer).addMessage(4, {Title: 'Meanwhile'});
    await visit(page, text(page, '900.00'), 'transferRecordDetail');
    await text(page, 'Meanwhile').waitFor();
  });
});
