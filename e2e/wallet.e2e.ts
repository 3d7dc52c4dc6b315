/*
 * Plays the money flows of the app in a browser against a simulated platform: transfers, exchange,
 * bank cards, records and credit. Most tests begin with `start`, which can prepare the simulator's
 * world before anyone signs in, and returns the server, the first page and a way to sign in
 * further users. The tests act on what the screens show, and compare the result with expected
 * amounts, with the simulator's books or with the requests it got. Balances carry over from step
 * to step within a test, so the order of the steps matters.
 */
import assert from 'node:assert/strict';
import {describe, test, type TestContext} from 'node:test';
import type {Page} from 'playwright-core';
import {sentCodesOf} from '../simulator/account/codes';
import {BalanceType} from '../simulator/money/history';
import {historyOf} from '../simulator/money/past';
import type {Simulator} from '../simulator/server';
import {account as newAccount, ACCOUNTS, type Account} from '../simulator/world';
import {TransactionType} from '../src/components/transactions/transactionTypes';
import {API_PATHS} from '../src/core/network/apiPaths';
import {button, field, shownScreen} from './support/find';
import {centreOf, drag, scrollUntil, turnWheel} from './support/gestures';
import {enterCode} from './support/oneTimeCode';
import {chatOf, WHOLE_APP} from './support/chatPhone';
import {pushScreen} from './support/moneyForms';
import {GALLERY, withBrowser} from './support/phone';
import {enterPin} from './support/pin';
import {asked, sentTo} from './support/requests';
import {arrives, choose, confirmAlert, enter, isGone, sees} from './support/steps';
import {storedLogin} from './support/storedLogin';
import {tab} from './support/tabBar';
import {isTold, press} from './support/watch';

const startPlatform = withBrowser(GALLERY);

const {player, secondPlayer, thaiPlayer, creditPlayer, creditMember} = ACCOUNTS;
const {API_TRANSFER_RECORD: RECORDS, API_CREDIT_ORDER_RECORD_LIST: CREDIT_RECORDS} = API_PATHS;

/**
 * Runs `before` ahead of the first sign-in, so that accounts and records added there exist when
 * the app starts. Each call of `signIn` opens another phone on the same server, and resolves once
 * the tab `Me` is there.
 */
async function start(t: TestContext, account: Account, before?: (server: Simulator) => void) {
  const {server, openPhone} = await startPlatform(t);
  before?.(server);
  const signIn = async (user: Account) => {
    const page = await openPhone({...storedLogin(server, user), path: WHOLE_APP});
    await tab(page, 'Me').waitFor();
    return page;
  };
  return {server, signIn, page: await signIn(account)};
}

/**
 * Starts from the tab `Me`, where the toolbar is, and waits for `route` before it returns that
 * screen for further steps.
 */
async function openTool(page: Page, name: string, route: string) {
  await press(tab(page, 'Me'));
  await choose(page.getByRole('toolbar', {name: 'Tools'}), name);
  await arrives(page, route);
  return shownScreen(page, route);
}

/**
 * The cell is labelled with the type chosen last, so `cell` has to be the current choice: after a
 * change from `All` to `Top up`, the next call passes `Top up`.
 */
async function chooseType(page: Page, cell: string, type: string) {
  await choose(page, cell);
  await turnWheel(page.getByRole('slider', {name: 'Type'}), type);
  await choose(page.getByRole('dialog'), 'OK');
}

/**
 * Playwright matches a string as a part of the name. `MYR 20.00` therefore needs its currency in
 * front: a bare `20.00` would also find `MYR 120.00`.
 */
const row = (page: Page, name: string) => page.getByRole('button', {name}).filter({visible: true});

describe('the wallet', {concurrency: 3}, () => {
  test('sends a large amount with a code, and it arrives on the phone of the payee', async (t) => {
    const {server, page, signIn} = await start(t, player);
    const other = await signIn(secondPlayer);
    await press(tab(page, 'Contacts'));
    await press(row(page, secondPlayer.NickName).first());
    await choose(shownScreen(page, 'friendDetail'), 'Transfer');
    const form = shownScreen(page, 'transfer');
    await sees(form, secondPlayer.NickName);
    await enter(field(form, 'Transfer amount'), '1000');
    await choose(form, 'Transfer');
    await arrives(page, 'verifyCode');
    await enterCode(page, server);
    await choose(shownScreen(page, 'verifyCode'), /^(OK|Next)$/);

    // The code does not send the money. The form is back, and `Transfer` has to be pressed again
    // before the PIN is asked for. The dialog names 1,005.00, which is 5.00 more than the 1,000.00
    // that reaches the payee.
    await choose(form, 'Transfer');
    await sees(page.getByRole('dialog'), '1,005.00');
    await enterPin(page, player.Pin);
    await sees(page, 'The transfer to Wei Ming has been successful');
    await choose(page, 'Done');
    await arrives(page, 'friendDetail');

    // This phone was signed in before the transfer, so the alert has to reach an app that is
    // already running.
    await choose(other.getByRole('alertdialog'), 'View');
    await press(row(other, 'Transfer(Aisyah), MYR 1,000.00'));
    await sees(shownScreen(other, 'transferRecordDetail'), '1,000.00');
  });

  test('sends what is typed with a decimal comma, where people write one', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const page = await openPhone({...storedLogin(server, player), path: WHOLE_APP, locale: 'id-ID'});
    await chatOf(page).connected();
    // The browser's locale stays Indonesian, which writes a decimal comma. Only the app's language
    // turns to English, so that the steps below find fields and buttons by their English names.
    await page.evaluate(() => void window.app.store.dispatch({type: 'SET_LOCALE', payload: {locale: 'en'}}));

    await pushScreen(page, 'transferCurrency', {SourceCurrency: 'MYR', TargetCurrency: 'USD', List: []});
    const exchange = shownScreen(page, 'transferCurrency');
    await sees(exchange, /0\.2222 USD/);
    // 22.50 times 0.2222 is 4.9995, shown as 5.00. A comma that got lost would make it 2250 and
    // the result a hundred times larger.
    await field(exchange, 'From').pressSequentially('22,50');
    assert.equal(await field(exchange, 'To').inputValue(), '5.00');

    await pushScreen(page, 'transfer', {UserId: secondPlayer.Code});
    const form = shownScreen(page, 'transfer');
    await sees(form, secondPlayer.NickName);
    await field(form, 'Transfer amount').pressSequentially('1234,50');
    // `Delete` takes the 1 off the front and typing puts it back. Three times `Backspace` then
    // removes `0`, `5` and the decimal mark, and `,7` begins a new fraction. The field must end as
    // 1234.7 with a no-break space after the thousands, which fails if the cursor slips while the
    // digits are grouped anew.
    for (const key of ['Home', 'Delete', '1', 'End', 'Backspace', 'Backspace', 'Backspace', ',', '7']) {
      await page.keyboard.press(key);
    }
    assert.equal(await field(form, 'Transfer amount').inputValue(), '1\u00a0234.7');
    await enter(field(form, 'Transfer amount'), '2,50');
    await choose(form, 'Transfer');
    await enterPin(page, player.Pin);
    await arrives(page, 'transferResult');
    // The typed comma must not reach the server: the amount goes out with a decimal point,
    // whatever the locale.
    assert.equal(sentTo(server, API_PATHS.API_TRANSFER_AMOUNT).at(-1)?.Amount, '2.50');
  });

  test('changes the main currency, and exchanges between two wallets', async (t) => {
    const {server, page} = await start(t, player);
    const wallet = await openTool(page, 'Top up', 'wallet');
    await press(wallet.getByRole('switch'));
    await press(row(page, 'Cash 1,494.00'));
    const wallets = shownScreen(page, 'walletCurrency');
    const dollars = wallets.getByTestId('wallet-USD');
    // The button for the main currency is reached by dragging the row 120 pixels to the left.
    await drag(page, await centreOf(dollars), {dx: -120});
    await choose(wallets, 'set as primary currency');
    await isTold(page, 'Successful');
    await dollars.getByTestId('main-currency').waitFor();

    await choose(dollars, 'exchange USD');
    const form = shownScreen(page, 'transferCurrency');
    await sees(form, 'Balance：USD 75.00');
    await choose(form, 'All');
    // 75.00 USD make 337.50 MYR, 4.5 for each. Added to the 1,494.00 from the start, they give the
    // 1,831.50 that both wallet screens have to show afterwards.
    assert.equal(await field(form, 'To').inputValue(), '337.50');
    await choose(form, 'Next');
    await enterPin(page, player.Pin);
    await choose(page, 'Done');
    await sees(wallets, '1,831.50');

    await choose(wallets, 'Back');
    await choose(wallet, 'USD');
    await press(page.getByRole('menuitem', {name: 'MYR'}));
    await sees(wallet, '1,831.50');
    // The first change made USD the main currency, the menu has just made it MYR again, hence two
    // requests.
    await asked(server, API_PATHS.API_WALLET_MAIN_CHANGE, 2);
    await choose(wallet, 'Top up (Bank transfer)');
    await arrives(page, 'transferBankUpload');
  });

  test('lets a new user exchange all there is, and pay in a currency that a transfer has brought', async (t) => {
    const newcomer = newAccount('10077', 'NEWCOMER1', 'Hana', player.UserType);
    // The newcomer has to be in the world before `start` signs them in. The 100 booked here is all
    // the money they have, so `All` must offer 100.00.
    const {server, page, signIn} = await start(t, newcomer, ({world}) => {
      world.accounts.push(newcomer);
      historyOf(world, newcomer).book(TransactionType.Recharge, 100);
    });
    await pushScreen(page, 'walletCurrency', {});
    await press(shownScreen(page, 'walletCurrency').getByRole('switch'));
    await choose(page, 'exchange MYR');
    await sees(page, 'Balance：MYR 100.00');
    await choose(page, 'All');
    await choose(page, 'Next');
    await enterPin(page, newcomer.Pin);
    await sees(shownScreen(page, 'transferCurrencyStatus'), '100.00');
    // Asks the simulator's books and not the screen: exchanging all must leave exactly 0, without
    // a small rest.
    assert.equal(historyOf(server.world, newcomer).balance(BalanceType.cash), 0);
    await choose(page, 'Done');
    await sees(shownScreen(page, 'walletCurrency').getByTestId('wallet-USD'), '22.18');

    const other = await signIn(thaiPlayer);
    await pushScreen(other, 'transfer', {UserId: newcomer.Code});
    await sees(other, newcomer.NickName);
    await enter(field(other, 'Transfer amount'), '70');
    await choose(shownScreen(other, 'transfer'), 'Transfer');
    await enterPin(other, thaiPlayer.Pin);
    await choose(page.getByRole('alertdialog'), 'Cancel');
    // The transfer of 70 THB brings a third currency. The form is opened only when the store lists
    // all three, since its menu could otherwise lack THB.
    await page.waitForFunction(() => window.app.store.getState().app.Currency.length === 3);
    await pushScreen(page, 'transfer', {UserId: player.Code});
    await choose(shownScreen(page, 'transfer'), 'MYR');
    await press(page.getByRole('menuitem', {name: 'THB'}));
    await sees(page, '• Balance：THB 70.00');
  });

  test('adds a bank card and removes another, each with a code', async (t) => {
    const {server, page} = await start(t, player);
    const cards = await openTool(page, 'Bank account', 'bank');
    await choose(cards, 'Add bank account');
    await choose(page, /Please select bank/);
    await choose(page, "Touch 'n Go");
    await enter(field(page, 'DuitNow'), '0123456789');
    await choose(page, 'Next');
    await enterCode(page, server);
    await choose(shownScreen(page, 'verifyCode'), 'OK');
    // The number is shown in groups of four, so 0123456789 becomes `0123 4567 89`.
    await sees(cards, '0123 4567 89');

    // The platform would want its puzzle solved for a second code.
    sentCodesOf(server.world).length = 0;
    // The first `Delete` is that of the Maybank card, not of the card just added. The last two
    // checks make sure that the right one went.
    await press(button(cards, 'Delete').first());
    await confirmAlert(page, 'Are you sure to delete?');
    await enterCode(page, server);
    await choose(shownScreen(page, 'verifyCode'), 'OK');
    await confirmAlert(page, 'Successful');
    await arrives(page, 'bank');
    await isGone(cards.getByText('Maybank'));
    await sees(cards, '0123 4567 89');
  });

  test('pages through the records, filters them, and leads from one to its bill', async (t) => {
    const {server, page} = await start(t, player, ({world}) => {
      const history = historyOf(world, player);
      // Every amount occurs once, so it can serve to find its row. The highest was booked last.
      for (let amount = 1; amount <= 130; amount++) history.book(TransactionType.VailBet, amount);
    });
    await press(tab(page, 'Transaction'));
    await row(page, 'MYR 130.00').waitFor();
    await scrollUntil(page, () => row(page, 'MYR 20.00').isVisible(), 600);
    // From 130.00 down to 20.00 the list passes 110 rows. That has to take exactly one request
    // with `PullType` 2: none would mean that nothing more was loaded, several that scrolling
    // repeats the request.
    const older = sentTo(server, RECORDS).filter(({PullType}) => PullType === 2);
    assert.equal(older.length, 1);

    await chooseType(page, 'All types', 'Game Rewards');
    await press(row(page, 'MYR 130.00'));
    await choose(shownScreen(page, 'transferRecordDetail'), 'Details');
    await sees(page, 'Turnover：MYR 26K');
    await choose(shownScreen(page, 'transferRecordMore'), 'Back');
    await choose(shownScreen(page, 'transferRecordDetail'), 'Back');
    // The filter survives the way to the bill and back, since its cell still names the chosen
    // type.
    await button(page, 'Game Rewards').waitFor();

    await choose(page, 'all currencies');
    await choose(page.getByRole('dialog'), 'USD');
    await sees(page, /^No data for the current month/);
    // Leaving the tab and returning sets the type back to `All types`, while the currency stays at
    // USD.
    await press(tab(page, 'Me'));
    await press(tab(page, 'Transaction'));
    await button(page, 'All types').waitFor();
    await button(page, 'USD').waitFor();
  });

  test('keeps the two directions of credit apart, and shows the orders on every visit', async (t) => {
    const {server, page} = await start(t, creditPlayer, ({world}) => {
      // The sign decides on the direction: 11 is listed as `Top up`, -7 as `Withdraw`.
      for (const amount of [11, -7])
        historyOf(world, creditPlayer).book(TransactionType.AddOrSubtractCredit, amount, {party: creditMember});
    });
    await press(tab(page, 'Transaction'));
    await chooseType(page, 'All', 'Top up');
    await asked(server, CREDIT_RECORDS, 2);
    await row(page, 'Top up, 11.00').waitFor();
    await chooseType(page, 'Top up', 'Withdraw');
    await row(page, 'Withdraw, -7.00').waitFor();
    // The name ends before the amount, so this finds a top-up of whatever size that the filter let
    // through.
    assert.equal(await row(page, 'Top up, ').count(), 0);

    // The list is pushed anew for each order and left again afterwards. The second pass therefore
    // shows that the orders also appear on a later visit.
    for (const [order, route] of [
      ['Top up, 11.00', 'C_TransferInStatus'],
      ['Withdraw, -7.00', 'C_TransferOutStatus'],
    ] as const) {
      await pushScreen(page, 'C_OrderRecord', {});
      await press(shownScreen(page, 'C_OrderRecord').getByRole('button', {name: order}));
      await choose(shownScreen(page, route), 'Back');
      await choose(shownScreen(page, 'C_OrderRecord'), 'Back');
    }
  });
});
