/*
 * Checks the message list of the home tab against a simulated platform, from paging and reloading
 * to the screens and dialogs that its cards open. openHome prepares the platform, signs an account
 * in and goes to the System tab, and each test carries on from there. Messages are added or
 * answers spoiled on the simulator, and the tests then look at the cards on the page or at the
 * requests that the platform has received. Where a count or an absence is checked, a wait for some
 * content comes first, because counting does not wait.
 */
import assert from 'node:assert/strict';
import {describe, test, type TestContext} from 'node:test';
import type {Locator, Page} from 'playwright-core';
import {historyOf} from '../simulator/money/past';
import {notify} from '../simulator/account/session';
import type {Simulator} from '../simulator/server';
import {ACCOUNTS, type Account} from '../simulator/world';
import {API_PATHS} from '../src/core/network/apiPaths';
import {boxOf, button, text} from './support/find';
import {drag, scrollTo} from './support/gestures';
import {withBrowser} from './support/phone';
import {asked, sentTo} from './support/requests';
import {choose, isGone, sees, showing, visit} from './support/steps';
import {storedLogin} from './support/storedLogin';
import {tab} from './support/tabBar';
import {isTold, press} from './support/watch';

const startPlatform = withBrowser();

const {API_SYSTEM_INFO: MESSAGES, API_ORDER_RECORD_DETAIL: ORDER} = API_PATHS;
/** High enough for a card of every kind. */
const TALL = {width: 390, height: 2200};

/**
 * The before hook gets the platform ahead of the phone, so it can shape the very first answer.
 * Without an account, the ordinary member signs in.
 */
type Start = {account?: Account; before?: (server: Simulator) => void; viewport?: typeof TALL};

async function openHome(t: TestContext, {account = ACCOUNTS.member, before, ...device}: Start = {}) {
  const {server, openPhone} = await startPlatform(t);
  // This has to run before the phone opens: a spoiled answer set later could miss the first
  // request for messages.
  before?.(server);
  const page = await openPhone({...storedLogin(server, account), ...device});
  await press(tab(page, 'System'));
  return {server, page};
}

/** Several cards may say the same. */
const newest = (page: Page, words: string) => text(page, words).first();
/**
 * The finger goes down at y 200 and ends at 420, which is a pull only while the list stands at its
 * top.
 */
const pull = (page: Page) => drag(page, {x: 190, y: 200}, {dy: 220});
const cards = (page: Page) => page.getByRole('article');

/**
 * Closes the dialog again, so the caller can go on pressing what lies behind it.
 */
async function readDialog(page: Page, target: Locator, words: RegExp) {
  await press(target);
  await page.getByRole('dialog').getByText(words).waitFor();
  await choose(page, 'OK');
}

describe('the home tab', {concurrency: 3}, () => {
  test('pages to the last message, and starts again at the top after another tab', async (t) => {
    const {server, page} = await openHome(t);
    await sees(page, 'Thank you for a year with us');
    await scrollTo(text(page, 'No More'), 1500);
    await sees(page, 'Registration reward');
    // Row counts pages, not rows: 1, 2, 3. Comparing the full list also proves that no page was
    // fetched twice.
    assert.deepEqual(
      sentTo(server, MESSAGES),
      [1, 2, 3].map((Row) => ({Row, PageSize: 25, hasNew: true})),
    );

    // The message is added without a notice, so it can only show up because coming back to the tab
    // loads the list again.
    historyOf(server.world, ACCOUNTS.member).addMessage(4, {Title: 'While you played'});
    await press(tab(page, 'Games'));
    await press(tab(page, 'System'));
    await sees(page, 'While you played');
    // Had the list kept its old position at the end, the new card would lie above the upper edge,
    // with a negative y.
    assert.ok((await boxOf(text(page, 'While you played'))).y > 0);
  });

  test('shows new messages after a pull and after a push notice', async (t) => {
    const {server, page} = await openHome(t);
    // The first load must be over before the message is added, or the message could come with it
    // and the pull would prove nothing.
    await cards(page).first().waitFor();
    historyOf(server.world, ACCOUNTS.member).addMessage(4, {Title: 'Pulled in'});
    await pull(page);
    await sees(page, 'Pulled in');

    await asked(server, '/PlayerInfo/ChangeRegisterId');
    // The message has to be stored before the notice goes out, because the notice makes the app
    // fetch the list.
    historyOf(server.world, ACCOUNTS.member).addMessage(1, {FullName: 'Pushed in'});
    notify(server.world, ACCOUNTS.member, '1');
    await sees(page, 'Pushed in');
  });

  test('rolls its notices, shows them in full, and has a menu', async (t) => {
    const {page} = await openHome(t);
    const bar = page.getByRole('button', {name: /^Top up by QR code.* We will never/});
    // The handle holds on to one element while it moves. A locator would be looked up anew and
    // could find another copy of the same words. A negative x means that the text has rolled past
    // the left edge.
    const line = await bar.getByText('Top up by QR code').first().elementHandle();
    await page.waitForFunction((element) => element.getBoundingClientRect().x < 0, line);
    await readDialog(page, bar, /within a minute\.\s+We will never/);

    await choose(page, 'More');
    await visit('home', page.getByRole('menuitem', {name: 'Claim Ang Pao'}), 'redReceiveCode');
    // The permission is granted before the scanner opens, so no browser prompt gets in the way.
    await page.context().grantPermissions(['camera']);
    await choose(page, 'More');
    await visit('home', page.getByRole('menuitem', {name: 'Scan'}), 'scanCommon');
  });

  test('opens the screen that each message leads to', async (t) => {
    const {page} = await openHome(t, {viewport: TALL});
    await visit('home', newest(page, 'Linh'), 'friendNew', showing('Linh', 'Agree'));
    await visit('home', newest(page, 'Somchai'), 'friendNew', showing('Somchai'));
    await visit(
      'home',
      newest(page, 'Transfer from Arif'),
      'transferRecordDetail',
      showing('225.00', 'PL***090 (Arif)'),
    );
    await visit('home', newest(page, 'Top up (Bank transfer)'), 'transferBankUpload', showing('8001 2345 0001'));
    await visit('home', newest(page, 'Change password'), 'passwordChange');
    await visit('home', newest(page, '[Identity Verify] Farid'), 'realNameExamine', showing('Farid', 'Maybank'));
    // A customer service message opens a window of its own and not a screen, so the wait for the
    // popup has to start along with the press.
    const [service] = await Promise.all([
      page.waitForEvent('popup'),
      press(newest(page, 'You have received a customer service reply')),
    ]);
    await service.waitForURL(/navTo=historyList/);
  });

  test("a reward's card tells more below, and what it claims shows in the wallet and the records", async (t) => {
    const {page} = await openHome(t);
    await readDialog(page, newest(page, 'A small gift for your anniversary'), /Claim your gift within 30 days/);
    await press(newest(page, '18.00'));
    await choose(page, 'Claim');
    await sees(page, 'Claimed');
    await press(newest(page, 'Close'));
    await readDialog(page, newest(page, 'Planned maintenance'), /Games and transfers stay open/);

    await press(tab(page, 'Me'));
    await press(page.getByRole('switch', {name: 'Total Assets'}));
    // The amounts show once the switch has been pressed. This total has to include the 18.00 just
    // claimed.
    await newest(page, '1,512.00').waitFor();
    await press(page.getByTestId('latest-records').getByRole('tab', {name: 'Transaction'}));
    await page.getByRole('button', {name: 'System rewards, MYR 18.00, Cash'}).waitFor();
  });

  test('renews a stale order token once for a press', async (t) => {
    const {server, page} = await openHome(t);
    const order = newest(page, 'Top up (Bank transfer)');
    // The app must already hold its token when the tokens are cleared. One fetched afterwards
    // would be valid, and nothing would be renewed.
    await asked(server, API_PATHS.API_ORDER_TOKEN);
    await order.waitFor();
    for (const session of server.world.sessions.values()) session.orderTokens.clear();
    await visit('home', order, 'transferBankUpload');
    // The first request is refused for its stale token, and the second succeeds with a new one.
    assert.equal(server.requestsTo(ORDER).length, 2);

    // Two failures are lined up, one for the request and one for its single repeat. The count goes
    // from 2 to 4, and the error is then shown instead of a third try.
    server.failNext(ORDER, 'R100');
    server.failNext(ORDER, 'R100');
    await press(order);
    await isTold(page, 'Request failed (R100)');
    assert.equal(server.requestsTo(ORDER).length, 4);
  });

  test('a malformed record spoils only its own card', async (t) => {
    // In turn: details that break off in the middle of the JSON, a title that is an object where
    // text belongs, an unknown type, and no record at all.
    const bad = [
      {MessageType: 2, MessageDate: '2026-03-01T10:00:00', ExtendedData: '{"BillType":'},
      {MessageType: 4, ExtendedData: '{"Title":{"en":"x"}}'},
      {MessageType: 77},
      null,
    ];
    const before = (server: Simulator) => {
      const {messages} = historyOf(server.world, ACCOUNTS.member);
      // One good message follows the four bad ones, so it appears only if none of them stops the
      // list from being drawn.
      server.answerNext(MESSAGES, {total: 5, rows: [...bad, messages[0]]});
    };
    const {page} = await openHome(t, {before});
    await sees(page, 'Thank you for a year with us');
    // What is null has none.
    assert.equal(await cards(page).count(), 4);
    // The card is still drawn from its date, but its cut-off details name no order to open.
    await press(newest(page, '2026/03/01 10:00:00'));
    await isTold(page, 'Record not found');
  });

  test('says that the list has failed, keeps the rows it has, and tries again on a pull', async (t) => {
    const {server, page} = await openHome(t, {before: (server) => server.garbleNext(MESSAGES)});
    await isTold(page, 'Network connect error');
    await isGone(page.getByRole('alert'));
    // A list that could not be loaded must not pass for an empty one.
    assert.equal(await text(page, 'No data').count(), 0);
    await pull(page);
    await cards(page).first().waitFor();

    // This time rows are already there, and the failed reload must leave them in place.
    server.failNext(MESSAGES, 'E104');
    await pull(page);
    await isTold(page, 'Permission denied');
    await sees(page, 'Thank you for a year with us');
  });

  test('of a credit player has no menu and no currencies, and reloads after every screen', async (t) => {
    const {server, page} = await openHome(t, {account: ACCOUNTS.creditPlayer});
    // The two counts below would also be 0 on a page that is still empty, so a card has to be
    // there first.
    await newest(page, '900.00').waitFor();
    assert.equal(await button(page, 'More').count(), 0);
    assert.equal(await cards(page).getByText('MYR').count(), 0);

    historyOf(server.world, ACCOUNTS.creditPlayer).addMessage(4, {Title: 'Meanwhile'});
    await visit('home', newest(page, '900.00'), 'transferRecordDetail');
    // Neither a pull nor a notice has happened; closing the detail screen is enough to load the
    // list again.
    await sees(page, 'Meanwhile');
  });
});
