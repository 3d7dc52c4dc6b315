/*
 * Plays whole top-ups, withdrawals and order lists against the simulator, from the wallet to the
 * changed balance. `signedIn` first clears the user's running orders and remembers the cash, and
 * the helpers it returns open channels, approve orders and compare the balance with that first
 * amount. Several tests hold back or spoil a server answer before the step that causes the
 * request, to see that an order is neither lost nor made twice.
 */
import assert from 'node:assert/strict';
import {describe, test, type TestContext} from 'node:test';
import type {Page} from 'playwright-core';
import {notify} from '../simulator/account/session';
import {BalanceType} from '../simulator/money/history';
import {isRunning} from '../simulator/orders/orderDesk';
import {ACCOUNTS, type Account} from '../simulator/world';
import {API_PATHS} from '../src/core/network/apiPaths';
import {field, shownScreen} from './support/find';
import {scrollTo, turnWheel} from './support/gestures';
import {enterCode} from './support/oneTimeCode';
import {clearOrders} from './support/orders';
import {withBrowser} from './support/phone';
import {enterPin} from './support/pin';
import {asked, sentTo} from './support/requests';
import {arrives, choose, confirmAlert, enter, isGone, leaves, sees} from './support/steps';
import {storedLogin} from './support/storedLogin';
import {tab} from './support/tabBar';
import {isTold, press} from './support/watch';

const startPlatform = withBrowser();

/**
 * A relative path, taken from the directory in which the tests are started.
 */
const RECEIPT = 'simulator/packs/verify/verify/slideverify1.jpg';
/**
 * Names under ".invalid" never resolve, so no real server can answer here.
 */
const UNREACHABLE = 'http://pay.invalid';
const {player, thaiPlayer, indonesianPlayer, vietnamesePlayer} = ACCOUNTS;

/** The "my" tab of a user with no order in progress. */
async function signedIn(t: TestContext, user: Account, mainCurrency?: string) {
  const {server, openPhone} = await startPlatform(t);
  const {account, history, endAll} = clearOrders(server, user, mainCurrency);
  // Read before the test places any order, because `seesCash` counts every change from this
  // amount.
  const cashAtFirst = history.balance(BalanceType.cash);
  // Sets the least number of decimals. Starting from 2000, a change of 1000.5 is looked for as
  // "3,000.50" in MYR, while 250000 more in VND is looked for as "252,000".
  const decimals = ['IDR', 'VND'].includes(account.Currency) ? 0 : 2;

  const page = await openPhone({...storedLogin(server, account), otherServers: [UNREACHABLE]});
  await press(tab(page, 'Me'));
  await press(page.getByRole('switch', {name: 'Total Assets'}));
  const wallet = shownScreen(page, 'wallet');
  return {
    server,
    page,
    history,
    // Ends the user's orders in the simulator as successful.
    approve: () => endAll('successful'),
    openWallet: (tool: 'Top up' | 'Withdraw') => choose(page.getByRole('toolbar', {name: 'Tools'}), tool),
    // The expected route is part of the check: the same row leads to a form, to an upload or to a
    // status, depending on the order that is under way.
    openChannel: async (title: string, route: string) => {
      await press(wallet.getByText(title, {exact: true}));
      await arrives(page, route);
      return shownScreen(page, route);
    },
    /** Waits until the screen on top shows the first balance with this change. */
    seesCash: (change: number) =>
      sees(page, (cashAtFirst + change).toLocaleString('en', {minimumFractionDigits: decimals})),
  };
}

/**
 * Matches labels that end in "amount" and a currency, such as "Amount (MYR)". Covered screens stay
 * in the document, so only the visible field may count.
 */
const amountField = (page: Page) => page.getByRole('textbox', {name: /amount \(\w+\)$/i}).filter({visible: true});
const paymentPage = (page: Page) => page.locator('iframe').contentFrame();
const goBack = (page: Page, from: string) => choose(shownScreen(page, from), 'Back');

async function chooseBank(page: Page, name: string) {
  const sheet = page.getByRole('dialog', {name: 'Bank'});
  await choose(sheet, name);
  // The sheet has to be gone before the next press, which might otherwise land on it.
  await isGone(sheet);
}

async function pickReceipt(page: Page) {
  await choose(page, 'Please upload picture');
  // The chooser is awaited together with the press that opens it, since the event is not repeated.
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), choose(page, 'Album')]);
  await chooser.setFiles(RECEIPT);
  await sees(page, 'Click to change picture');
}

describe('top-ups, withdrawals and orders', {concurrency: 4}, () => {
  test('a bank transfer binds its bank, keeps its receipt through a failure, and is booked', async (t) => {
    const {server, page, openWallet, openChannel, approve, seesCash} = await signedIn(t, player);
    await openWallet('Top up');
    await openChannel('Top up (Bank transfer)', 'transferBankIn');
    await enter(amountField(page), '1000.5');
    await choose(page, 'Next');
    await choose(page, 'Please select bank account');
    await confirmAlert(page, 'cannot be changed');
    await chooseBank(page, 'CIMB Bank');
    await press(page.getByRole('checkbox'));
    await choose(page, 'Next');
    await sees(page, '8001 2345 0002');

    await pickReceipt(page);
    // Spoils the answer to the next upload alone. The receipt is not picked again before the
    // second Submit, so that one succeeds only if the form kept it.
    server.garbleNext(API_PATHS.API_BANK_IN_UPLOAD);
    await choose(page, 'Submit');
    await isTold(page, 'Network connect error');
    // Empties the order tokens of every session between the two attempts; the second must get
    // through all the same.
    server.world.sessions.forEach(({orderTokens}) => orderTokens.clear());
    await choose(page, 'Submit');
    await sees(shownScreen(page, 'transferStatus'), '1,000.50');
    // Compares names and order of the fields, so an extra field fails too. Without a request the
    // list is empty, and the comparison fails instead of the access.
    assert.deepEqual(Object.keys(sentTo(server, API_PATHS.API_BANK_IN_UPLOAD)[0] ?? {}), [
      'Id',
      'RotateFlipType',
      'Currency',
    ]);
    await choose(page, 'Done');

    // The row that opened the form before now leads to the order in progress.
    const status = await openChannel('Top up (Bank transfer)', 'transferBankStatus');
    await choose(status, 'View');
    await choose(status, 'Receipt：');
    await choose(page, 'Close');
    // The order ends in the books first and the notice follows. Cancel closes the alert without
    // following it, so the open status screen must turn to "Successful" by itself.
    approve();
    assert.ok(notify(server.world, player, '3', {BillType: '1'}));
    await choose(page, 'Cancel');
    await sees(status, 'Successful');
    await goBack(page, 'transferBankStatus');
    await goBack(page, 'wallet');
    await seesCash(1000.5);
  });

  test('a large top-up is opened, found again from the wallet, and leaves the orders when it is cancelled', async (t) => {
    const {server, page, history, openWallet, openChannel} = await signedIn(t, indonesianPlayer);
    await openWallet('Top up');
    await openChannel('VIP - Top up (Bank transfer)', 'transferBankIn');
    await enter(amountField(page), '30000000');
    await choose(page, 'Next');
    await choose(page, 'Please select bank account');
    await confirmAlert(page, 'cannot be changed');
    await chooseBank(page, 'CIMB Niaga');
    await press(page.getByRole('checkbox'));
    await choose(page, 'Next');
    await goBack(page, 'transferBankUpload');

    // The order exists but has no receipt yet, so the row goes straight to the upload and skips
    // the form.
    await openChannel('VIP - Top up (Bank transfer)', 'transferBankUpload');
    await goBack(page, 'transferBankUpload');
    await goBack(page, 'wallet');
    await choose(page.getByTestId('latest-records'), 'More');
    await choose(shownScreen(page, 'orderRecord'), /^VIP - Top up/);
    await choose(page, 'Cancel order');
    await confirmAlert(page, 'Are you sure to cancel');
    await sees(shownScreen(page, 'orderRecord'), 'No data');
    // The amount travels as plain digits, without the separators used for display.
    assert.equal(sentTo(server, API_PATHS.API_BANK_IN)[0]?.RechargeAmount, '30000000');
    // Checks the simulator too, since an empty list on the phone would not prove that the order
    // was cancelled.
    assert.deepEqual(history.orders.filter(isRunning), []);
  });

  test('an instant top-up is paid on its page, which hears the language', async (t) => {
    const {page, openWallet, openChannel, seesCash} = await signedIn(t, vietnamesePlayer);
    await openWallet('Top up');
    await openChannel('Instant top up', 'transferFastIn');
    await choose(page, 'Please select bank');
    await chooseBank(page, 'UOB Vietnam');
    await enter(amountField(page), '250000');
    await choose(page, 'Next');
    // The page repeats the language it was given, which shows that the app passed it on.
    await paymentPage(page).getByText('Language: en').waitFor();
    await paymentPage(page).getByRole('button', {name: 'Pay'}).click();
    await paymentPage(page).getByText('Paid').waitFor();
    // One step back from the payment page must also leave the form behind it, so that the paid
    // order is not applied for again.
    await goBack(page, 'transferFastWeb');
    await leaves(page, 'transferFastIn');
    // Nothing is approved here: paying on the page is enough to book the amount.
    await seesCash(250_000);
  });

  test('an instant top-up that is left while it is under way opens no second order, which would end the first', async (t) => {
    const {server, page, history, openWallet, openChannel} = await signedIn(t, player);
    // Used twice with the same input: once for the request that is held back, and once while that
    // one is still unanswered.
    async function apply() {
      await openChannel('Instant top up (channel2)', 'transferFastIn');
      await choose(page, 'Please select bank');
      await chooseBank(page, 'CIMB Bank');
      await enter(amountField(page), '50');
      await choose(page, 'Next');
    }
    await openWallet('Top up');
    // Held back before the form is sent, so that the user can leave while the order is under way.
    const answer = server.hangNext(API_PATHS.API_FAST_IN);
    await apply();
    await asked(server, API_PATHS.API_FAST_IN);
    await page.keyboard.press('Escape');
    await leaves(page, 'transferFastIn');
    await apply();
    // The spinner shows that the second attempt is waiting for the first to be answered; only then
    // is the answer let go.
    await page.getByRole('progressbar').waitFor();
    answer();
    await paymentPage(page).getByRole('button', {name: 'Pay'}).waitFor();
    // The payment page that opens belongs to the first order, and the alert says so by its amount.
    await confirmAlert(page, 'earlier order for MYR 50.00');
    assert.equal(history.orders.filter(isRunning).length, 1);
    // One running order could also be left after a second request had ended the first, so the
    // requests are counted as well.
    assert.equal(server.requestsTo(API_PATHS.API_FAST_IN).length, 1);
  });

  test('a QR payment shows as an order while it is open, and a paid one leads to its transaction', async (t) => {
    const {page, openWallet, openChannel, seesCash} = await signedIn(t, thaiPlayer);
    async function openPayment(title: string) {
      await openChannel(title, 'commonWeb');
      await paymentPage(page).getByRole('spinbutton').fill('700');
      await paymentPage(page).getByRole('button', {name: 'Continue'}).click();
      await paymentPage(page).getByText('THB 700', {exact: true}).waitFor();
    }
    await openWallet('Top up');
    await openPayment('PromptPay (channel1)');
    await goBack(page, 'commonWeb');
    // The payment was left unpaid, so its channel now opens the order with the status "New".
    await sees(await openChannel('PromptPay (channel1)', 'transferQRInStatus'), 'New');
    await goBack(page, 'transferQRInStatus');

    await openPayment('PromptPay (channel4)');
    await paymentPage(page).getByRole('button', {name: 'Pay'}).click();
    await paymentPage(page).getByText('Paid').waitFor();
    await goBack(page, 'commonWeb');
    await goBack(page, 'wallet');
    // Two payments of 700 were opened but only the one on channel4 was paid, so the cash rises by
    // 700 and not by 1400.
    await seesCash(700);

    await choose(page.getByTestId('latest-records'), 'More');
    await press(page.getByRole('tab', {name: 'History'}));
    await choose(page, /^PromptPay \(channel4\)/);
    await choose(page, 'Details');
    await arrives(page, 'transferRecordDetail');
  });

  test('a payment page that cannot be had says so, and leads back to the wallet', async (t) => {
    const {server, page, openWallet, openChannel} = await signedIn(t, player);
    // Two failures are prepared: a server that answers 502 with a blank page, and below it an
    // address whose connection breaks. Both must end in the same message and not in an empty
    // frame.
    await page.route('**/pay/page?*', (route) => route.fulfill({status: 502, contentType: 'text/html', body: ' '}));
    await page.route(`${UNREACHABLE}/**`, (route) => route.abort());
    await openWallet('Top up');
    await sees(await openChannel('Instant top up (channel1)', 'commonWeb'), 'Network connect error');
    await goBack(page, 'commonWeb');

    await openChannel('Instant top up (channel2)', 'transferFastIn');
    await choose(page, 'Please select bank');
    await chooseBank(page, 'CIMB Bank');
    await enter(amountField(page), '50');
    // Changes the next answer only, so that the order itself is accepted but its payment page
    // cannot be reached.
    server.changeNext(API_PATHS.API_FAST_IN, () => ({Url: `${UNREACHABLE}/order`}));
    await choose(page, 'Next');
    await sees(shownScreen(page, 'transferFastWeb'), 'Network connect error');
    await goBack(page, 'transferFastWeb');
    await arrives(page, 'wallet');
  });

  test('a scan top-up shows its code and takes its receipt', async (t) => {
    const {page, openWallet, openChannel, approve, seesCash} = await signedIn(t, thaiPlayer);
    await openWallet('Top up');
    await openChannel('Top up (QR)', 'transferScanIn');
    await choose(page, 'Please select bank');
    await chooseBank(page, 'Bangkok Bank');
    await enter(amountField(page), '500');
    await choose(page, 'Next');
    await choose(page, 'Scan QR code');
    await page.locator('img[src*="/pay/qr/"]').waitFor();
    // Closes the enlarged code alone; the upload screen below must still be there to take the
    // receipt.
    await page.keyboard.press('Escape');
    await pickReceipt(page);
    await choose(page, 'Submit');
    await sees(page, /^Top up \(QR\) has been submitted/);
    approve();
    await choose(page, 'Done');
    await goBack(page, 'wallet');
    await seesCash(500);
  });

  test('a top-up that meets an earlier order says for which amount that is', async (t) => {
    const {server, page, history, openWallet, openChannel} = await signedIn(t, thaiPlayer);
    const fill = async (amount: string) => {
      await openChannel('Top up (QR)', 'transferScanIn');
      await choose(page, 'Please select bank');
      await chooseBank(page, 'Bangkok Bank');
      await enter(amountField(page), amount);
    };
    await openWallet('Top up');
    // The order for 500 is held at the server while the user leaves and fills in 300.
    const answer = server.hangNext(API_PATHS.API_SCAN_IN);
    await fill('500');
    await choose(page, 'Next');
    await asked(server, API_PATHS.API_SCAN_IN);
    await page.keyboard.press('Escape');
    await leaves(page, 'transferScanIn');
    await fill('300');
    // "Next" is not pressed for the 300: the alert comes from the first answer and has to name
    // 500, or the user could take the order for the new one.
    answer();
    await confirmAlert(page, 'earlier order for THB 500.00');

    await goBack(page, 'transferScanUpload');
    // The form still holds its 300 after the step back. Sending it meets the earlier order once
    // more, and the upload has to show 500, the amount that order was made for.
    await choose(page, 'Next');
    await confirmAlert(page, 'earlier order for THB 500.00');
    await sees(shownScreen(page, 'transferScanUpload'), 'Order amount：THB 500.00');
    assert.deepEqual(history.orders.filter(isRunning).length, 1);
  });

  test('a large withdrawal takes a code and the PIN, and comes back when it is cancelled', async (t) => {
    const {server, page, openWallet, seesCash} = await signedIn(t, player);
    await openWallet('Withdraw');
    const rows = shownScreen(page, 'wallet');
    // Anchored at the start, because the "USDT Withdraw" row contains the same word.
    await choose(rows, /^Withdraw/);
    await enter(amountField(page), '1000');
    await choose(page, 'Submit');
    await enterCode(page, server);
    await choose(shownScreen(page, 'verifyCode'), 'Next');
    await leaves(page, 'verifyCode');
    // Submit is pressed twice: the first press led to the one-time code, and only after that does
    // this one ask for the PIN.
    await choose(page, 'Submit');
    await enterPin(page, player.Pin);
    await sees(shownScreen(page, 'transferStatus'), /^No\.: O\d+$/);
    await choose(page, 'Done');
    // The cash is already lower although nothing was approved: a withdrawal takes its amount when
    // it is filed, and the cancelling below gives it back.
    await seesCash(-1000);

    await choose(rows, /^Withdraw/);
    await choose(page, 'Cancel order');
    await confirmAlert(page, 'Are you sure to cancel');
    await leaves(page, 'transferOutStatus');
    await seesCash(0);
  });

  test('a withdrawal that is left while it is under way is still confirmed, and went out once', async (t) => {
    const {server, page, openWallet, seesCash} = await signedIn(t, thaiPlayer);
    await openWallet('Withdraw');
    await choose(shownScreen(page, 'wallet'), /^Withdraw/);
    await enter(amountField(page), '2000');
    const answer = server.hangNext(API_PATHS.API_WITHDRAW);
    await choose(page, 'Submit');
    await enterPin(page, thaiPlayer.Pin);
    await asked(server, API_PATHS.API_WITHDRAW);
    // Leaves by the browser's own Back while the request has reached the server and has no answer
    // yet.
    await page.goBack();
    await leaves(page, 'transferOut');
    answer();
    // No further press asks for this screen; the late answer has to bring it up.
    await choose(shownScreen(page, 'transferStatus'), 'Done');
    await seesCash(-2000);
    assert.equal(sentTo(server, API_PATHS.API_WITHDRAW).length, 1);
  });

  test('a withdrawal in USDT goes to the whole address, over the chosen network', async (t) => {
    const {server, page, openWallet, openChannel, seesCash} = await signedIn(t, player, 'USD');
    // "4f" twenty times makes 40 hexadecimal digits, 42 characters with the prefix.
    const address = `0x${'4f'.repeat(20)}`;
    await openWallet('Withdraw');
    await openChannel('USDT Withdraw', 'transferOutUSDT');
    await sees(page, /^Check the network/);
    await choose(page, /Please select network protocol/);
    await choose(page, 'ERC20 (Ethereum)');
    // The space at the end is typed on purpose, and the address that is sent must be without it.
    await enter(field(page, 'Withdrawal address'), `${address} `);
    await sees(page, address);
    await enter(amountField(page), '99.5');
    await choose(page, 'Submit');
    await enterPin(page, player.Pin);
    await choose(page, 'Done');
    await seesCash(-99.5);
    // The defaults turn a missing request into undefined values, so the comparison below fails in
    // plain sight. The list offers "ERC20 (Ethereum)", but only "ERC20" is sent.
    const [{Protocol, Address} = {}] = sentTo(server, API_PATHS.API_WITHDRAW_USDT);
    assert.deepEqual([Protocol, Address], ['ERC20', address]);
  });

  test('the history is paged, narrowed by channel and currency, and comes by itself after a refusal', async (t) => {
    const {server, page, history} = await signedIn(t, player);
    // Files 30 orders from MYR 1.00 to MYR 30.00, so that the first and the last can be told apart
    // by amount; the one in USD must wait for the change of currency.
    for (let amount = 1; amount <= 30; amount++) history.fileOrder(1, 1, amount, {PaymentPlatform: 'NBEZPAY'});
    history.fileOrder(1, 1, 77, {Currency: 'USD', PaymentPlatform: 'BTSEPAY'});
    await choose(page.getByTestId('latest-records'), 'More');
    const records = shownScreen(page, 'orderRecord');
    const row = (amount: string) => records.getByRole('button', {name: ` ${amount},`});
    // The orders filed above are not in progress, so the first tab is empty and they show up under
    // History.
    await sees(records, 'No data');

    // Refuses the first reading. Nothing is pressed between the refusal and the row, so the list
    // has to ask again by itself.
    server.failNext(API_PATHS.API_ORDER_RECORD, 'E106');
    await press(records.getByRole('tab', {name: 'History'}));
    await row('MYR 30.00').waitFor();
    await choose(records, 'All types');
    await turnWheel(page.getByRole('slider'), 'Instant top up (channel5)');
    await choose(page, 'OK');
    await isGone(page.getByRole('slider'));
    await row('MYR 30.00').waitFor();
    // The tokens are emptied before the list is scrolled to its far end, so reading on has to cope
    // with their loss.
    server.world.sessions.forEach(({orderTokens}) => orderTokens.clear());
    await scrollTo(row('MYR 1.00'));
    await sees(records, 'No more data for the current month');

    await choose(records, 'MYR');
    await choose(page.getByRole('dialog'), 'USD');
    await row('USD 77.00').waitFor();
  });
});
