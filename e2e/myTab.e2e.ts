/*
 * Drives the user's own tab in a browser against the simulator and checks what each kind of
 * account sees there, how its amounts and records are refreshed, and how it copes with failing
 * requests. Each test enters through `openMyTab`, which books a known transaction, opens a
 * signed-in phone, applies the test's preparation and only then shows the tab. Small finders
 * locate the parts of the screen by role and name. Failures are set for the next request to a
 * path, so they have to be in place just before the step that sends it.
 */
import assert from 'node:assert/strict';
import {describe, test, type TestContext} from 'node:test';
import type {Page} from 'playwright-core';
import {historyOf} from '../simulator/money/past';
import type {Simulator} from '../simulator/server';
import {ACCOUNTS, type Account} from '../simulator/world';
import {TransactionType} from '../src/components/transactions/transactionTypes';
import {API_PATHS} from '../src/core/network/apiPaths';
import {shownScreen} from './support/find';
import {SIZES, withBrowser} from './support/phone';
import {asked} from './support/requests';
import {arrives, sees, showing, visit} from './support/steps';
import {storedLogin} from './support/storedLogin';
import {tab} from './support/tabBar';
import {isTold, press} from './support/watch';

const startPlatform = withBrowser();

const {API_ORDER_PROGRESS: ORDERS, API_TRANSFER_RECORD: TRANSACTIONS, API_ORDER_TOKEN: TOKEN} = API_PATHS;
const {player, member, agent, subAgent, indonesianPlayer} = ACCOUNTS;

/**
 * Whatever is neither `account` nor `before`, which leaves the viewport, is handed on to the
 * phone.
 */
type Start = {account?: Account; before?: (server: Simulator) => void; viewport?: typeof SIZES.small};

/**
 * The order matters. The booking has to exist before the tab reads its list, and the first order
 * token has to be asked for before `before` runs, or a failure set there could hit the wrong
 * request. The top-level agent, who has no Order tab, is not waited for.
 */
async function openMyTab(t: TestContext, {account = player, before, ...device}: Start = {}) {
  const {server, openPhone} = await startPlatform(t);
  // The tab lists this month's transactions, and on its first day the ready-made ones are last month's.
  historyOf(server.world, account).book(TransactionType.Recharge, 30, {Currency: 'USD'});
  const page = await openPhone({...storedLogin(server, account), ...device});
  // The session's own first token is not to be taken for a renewal.
  if (account !== agent) await asked(server, TOKEN);
  before?.(server);
  await press(tab(page, 'Me'));
  await arrives(page, 'my');
  return {server, page};
}

const records = (page: Page) => shownScreen(page, 'my').getByTestId('latest-records');
/**
 * Playwright matches a name given as text by any part of it, so callers need only the telling
 * piece of a row's label.
 */
const row = (page: Page, name: string) => records(page).getByRole('button', {name});
const recordTab = (page: Page, name: string) => records(page).getByRole('tab', {name});
const tools = (page: Page) => page.getByRole('toolbar', {name: 'Tools'});
const wallet = (page: Page) => page.getByRole('button', {name: 'Wallet'});
const eye = (page: Page) => page.getByRole('switch', {name: 'Total Assets'});

/**
 * An order that the simulator's world already holds. The top-up below is the one booked by
 * `openMyTab`, where 30 becomes 'USD 30.00'.
 */
const dollarOrder = (page: Page) => row(page, 'USD -25.00, In review');
const dollarTopUp = (page: Page) => row(page, 'Top up, USD 30.00, Cash');

const MONEY_TOOLS = ['Helpdesk', 'Bank account', 'Top up', 'Withdraw'];
/**
 * The order of the names counts too, since the toolbar is compared as a whole list.
 */
const SIX_TOOLS = [...MONEY_TOOLS, 'Ang Pao', 'Settings'];
const SEVEN_TOOLS = [...MONEY_TOOLS, 'Game Records', 'Ang Pao', 'Settings'];
const BOTH_TABS = ['Order', 'Transaction'];
const FULL_MENU = ['Edit profile', 'Identity Verify', 'Settings'];

describe('the my tab', {concurrency: 3}, () => {
  for (const [who, account, uidLine, turnover, toolNames, tabNames, menu] of [
    ['a player', player, 'UID：PL***001', '4,820.50', SEVEN_TOOLS, BOTH_TABS, FULL_MENU],
    ['a member', member, 'UID：ME***001', '58.21K', SIX_TOOLS, BOTH_TABS, FULL_MENU],
    ['a sub-agent', subAgent, 'Account：AG***002', '764.39K', SIX_TOOLS, BOTH_TABS, FULL_MENU],
    [
      'a top-level agent',
      agent,
      'Account：AG***001',
      '6.31M',
      ['Helpdesk', 'Settings'],
      ['Transaction'],
      ['Edit profile', 'Settings'],
    ],
  ] as const) {
    test(`${who} has their own report, tools, records and menu`, async (t) => {
      const {page} = await openMyTab(t, {account});
      await page.getByText(uidLine).waitFor();
      await page.getByText(turnover).waitFor();
      // The agent has no Order tab, so his list opens with transactions. These waits also come
      // first because `allInnerTexts` does not wait and would return whatever is there at that
      // moment.
      await (account === agent ? dollarTopUp : dollarOrder)(page).waitFor();
      assert.deepEqual(await tools(page).getByRole('button').allInnerTexts(), toolNames);
      assert.deepEqual(await records(page).getByRole('tab').allInnerTexts(), tabNames);
      await press(page.getByLabel('More', {exact: true}));
      await page.getByRole('menu').waitFor();
      assert.deepEqual(await page.getByRole('menuitem').allInnerTexts(), menu);
    });
  }

  test('amounts are hidden until the eye is pressed, and fresh after a visit to the wallet', async (t) => {
    const {server, page} = await openMyTab(t, {account: indonesianPlayer});
    // Not one digit may show, which covers every currency on the wallet button.
    assert.doesNotMatch(await wallet(page).innerText(), /\d/);
    await press(eye(page));
    await sees(wallet(page), '5,312,000');
    await wallet(page).getByText('USD 457.00').waitFor();

    // Booked during the visit to the wallet, so the tab must read its balance again: 5,312,000 and
    // 16,000,000 make 21,312,000. The amounts stay visible on the way back, until the eye is
    // pressed again.
    const win = () => historyOf(server.world, indonesianPlayer).book(TransactionType.PlatformTransferOut, 16_000_000);
    await visit('my', wallet(page), 'walletCurrency', win);
    await sees(wallet(page), '21,312,000');
    await press(eye(page));
    await wallet(page).getByText('USD ******').waitFor();
    assert.doesNotMatch(await wallet(page).innerText(), /\d/);
  });

  test('a huge balance and the longest tab label stay whole on a small phone', async (t) => {
    const before = (server: Simulator) => {
      // Each call changes a single answer. The balance is text because a JavaScript number cannot
      // hold this many digits exactly.
      const enrich = () =>
        server.changeNext(API_PATHS.API_GET_USER_SUMMARY, (usual) => ({
          ...usual,
          CashBalance: '123456789012345678.99',
        }));
      enrich();
      // A slow tab asks once more when it shows.
      enrich();
    };
    const {page} = await openMyTab(t, {before, viewport: SIZES.small});
    await press(eye(page));
    const amount = wallet(page).getByText('123,456,789,012,345,678.99');
    // Text that is cut off is wider inside than its box, so `scrollWidth` would exceed
    // `clientWidth`.
    for (const whole of [amount, tab(page, 'Transaction').getByText('Transaction')])
      assert.ok(await whole.evaluate((text) => text.scrollWidth <= text.clientWidth));
  });

  test('records open their screens, and the chosen list is read again on the way back', async (t) => {
    const {server, page} = await openMyTab(t);
    await visit('my', records(page).getByRole('button', {name: 'More'}), 'orderRecord', showing('Top up (QR)'));
    await visit('my', dollarOrder(page), 'transferOutStatus', showing('In review'));
    await press(recordTab(page, 'Transaction'));
    // The empty answer is set while the detail screen is open, so 'No data' proves that the list
    // was read again on the return. The next visit brings the usual answer back, and with it the
    // top-up.
    await visit('my', dollarTopUp(page), 'transferRecordDetail', () => server.answerNext(TRANSACTIONS, {rows: []}));
    await sees(records(page), 'No data');
    await visit('my', records(page).getByRole('button', {name: 'More'}), 'transferRecord');
    await dollarTopUp(page).waitFor();
  });

  test('the report and the helpdesk open their pages for this user', async (t) => {
    const {page} = await openMyTab(t);
    await visit('my', page.getByText('Turnover'), 'commonWeb', (shown) =>
      shown.frameLocator('iframe').getByText('4,820.50').waitFor(),
    );
    // The wait for the popup starts before the press. Started afterwards, it could miss a window
    // that opens at once.
    const [chat] = await Promise.all([page.waitForEvent('popup'), press(tools(page).getByText('Helpdesk'))]);
    await chat.getByRole('heading', {name: 'Customer service chat'}).waitFor();
    await chat.getByText(/7001.*MYR/).waitFor();
  });

  test('a stale order token is renewed unnoticed, for the list and for an order', async (t) => {
    const {server, page} = await openMyTab(t, {before: (platform) => platform.failNext(ORDERS, 'R100')});
    await dollarOrder(page).waitFor();
    assert.equal(await page.getByRole('alert').count(), 0);
    // Forgets the tokens on the platform's side only, so the app goes on with one that is no
    // longer accepted.
    server.world.sessions.forEach(({orderTokens}) => orderTokens.clear());
    await visit('my', dollarOrder(page), 'transferOutStatus');
    // One token from the start of the session, one after the refused list and one after the
    // forgotten tokens.
    assert.equal(server.requestsTo(TOKEN).length, 3);
  });

  // Every trouble here ends by itself, because the failures are used up after one or two requests.
  // With R100 twice, the first refusal makes the app fetch a new token and the second one reaches
  // the user.
  for (const [trouble, toast, before] of [
    ['a refusal', 'Record not found', (server) => server.failNext(ORDERS, 'E106')],
    ['a broken answer', 'Network connect error', (server) => server.garbleNext(ORDERS)],
    [
      'a new token that is refused too',
      'Request failed (R100)',
      (server) => [1, 2].forEach(() => server.failNext(ORDERS, 'R100')),
    ],
    [
      'a token that cannot be had',
      'Record not found',
      (server) => {
        // The refused list sends the app for a new token, and that request fails as well. The
        // toast shows the E106 of the token and not the R100 of the list.
        server.failNext(ORDERS, 'R100');
        server.failNext(TOKEN, 'E106');
      },
    ],
  ] satisfies [string, string, Start['before']][]) {
    test(`${trouble} shows its toast, and the orders come by themselves`, async (t) => {
      const {page} = await openMyTab(t, {before});
      await isTold(page, toast);
      // No press comes before this, so the app has to ask again on its own.
      await dollarOrder(page).waitFor();
    });
  }

  test('transactions that cannot be read again stay on the screen', async (t) => {
    const {server, page} = await openMyTab(t, {account: agent});
    // The list has to be there before the failure is set, otherwise the first read would take it.
    await dollarTopUp(page).waitFor();
    server.failNext(TRANSACTIONS, 'E106');
    // This tab is already the chosen one, and pressing it reads the list again.
    await press(recordTab(page, 'Transaction'));
    await isTold(page, 'Record not found');
    await dollarTopUp(page).waitFor();
  });
});
