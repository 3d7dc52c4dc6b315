// The rules that hold for every form that moves money. A new form gets a row here.
import assert from 'node:assert/strict';
import {describe, test} from 'node:test';
import type {Locator, Page} from 'playwright-core';
import {BANKS} from '../simulator/money/bankCards';
import {KIOSK_CODE} from '../simulator/money/kiosks';
import {ACCOUNTS} from '../simulator/world';
import {API_PATHS} from '../src/core/network/apiPaths';
import {chatOf} from './support/chatPhone';
import {roomOf} from './support/chatRoom';
import {field, shownScreen} from './support/find';
import {MAY_BE_PAID, pushScreen, TIME_OUT_MS, withMoneyForms} from './support/moneyForms';
import {clearOrders} from './support/orders';
import {enterPin} from './support/pin';
import {arrives, choose, confirmAlert, enter, leaves, sees} from './support/steps';
import {tab} from './support/tabBar';
import {isTold, press} from './support/watch';

const {player, secondPlayer} = ACCOUNTS;

/**
 * Both come from one call. `provesMoneyRules` registers the common tests for a row, and `openForm`
 * serves a test that needs steps of its own.
 */
const {openForm, provesMoneyRules} = withMoneyForms();

/** The wallet tells these forms whether there is a PIN. */
const openWithdrawal = (channel: RegExp) => async (page: Page) => {
  // Going through the wallet, and not straight to the form, is what brings the knowledge about the
  // PIN. `channel` picks the button by its label, so one helper serves both withdrawals.
  await pushScreen(page, 'wallet', {inoutType: 1});
  await choose(shownScreen(page, 'wallet'), channel);
};

/**
 * A function and not a plain row, because the test with two friends needs two packets that differ
 * in nothing but the receiver. The sum alone cannot tell them apart.
 */
const packetFor = (friend: typeof secondPlayer) => ({
  account: player,
  route: 'sendRedPacket' as const,
  open: (page: Page) =>
    chatOf(page)
      .open(friend)
      .then(() => roomOf(page).pick('Ang Pao')),
  // Typed as 8.5 and sent as '8.50'. With one packet the total and the single amount are equal,
  // and the balance drops by exactly 8.5.
  fill: (form: Locator) => enter(field(form, 'Amount (MYR)'), '8.5'),
  submit: 'Send',
  path: API_PATHS.API_RED_BAG_SEND,
  list: API_PATHS.API_RED_BAG_MY_SEND_RECORD,
  sends: {TotalAmount: '8.50', SingleAmount: '8.50', Number: 1, ReceiveUserId: friend.Code},
  change: -8.5,
  balancePath: API_PATHS.API_WALLET_QUERY,
  renewsToken: false,
  result: {route: 'chatRoom' as const, shows: 'Best wishes'},
});

describe('a form that moves money', {concurrency: 3}, () => {
  // The balance loses more than the amount sent: 52.10 goes to the friend and 0.26 is charged,
  // which makes 52.36. The result screen has to show the sum with the charge.
  provesMoneyRules('transfer', {
    account: player,
    route: 'transfer',
    open: (page) => pushScreen(page, 'transfer', {UserId: secondPlayer.Code}),
    // The friend's name has to be on the form before the amount is typed.
    fill: (form) => sees(form, secondPlayer.NickName).then(() => enter(field(form, 'Transfer amount'), '52.1')),
    submit: 'Transfer',
    path: API_PATHS.API_TRANSFER_AMOUNT,
    sends: {Amount: '52.10', Currency: 'MYR'},
    change: -52.36,
    balancePath: API_PATHS.API_TRANSFER_CHARGE,
    result: {route: 'transferResult', shows: '52.36'},
  });

  provesMoneyRules('kiosk cash-in', {
    account: player,
    route: 'transferQz',
    // The balance of 1200 given to the screen covers the 1000.50 that is paid in.
    open: (page) => pushScreen(page, 'transferQz', {QrDesc: KIOSK_CODE, Currency: 'MYR', AccountBalance: 1200}),
    fill: (form) => enter(field(form, 'Cash in (MYR)'), '1000.5'),
    submit: 'OK',
    path: API_PATHS.API_TRANSFER_AMOUNT_QZ,
    sends: {CashIn: '1000.50'},
    change: -1000.5,
    balancePath: API_PATHS.API_TRANSFER_QZ_INFO,
    result: {route: 'transferQzStatus', shows: '1000.50'},
  });

  // Both routes keep the same rules. They differ in the account that plays and in the label of the
  // amount field.
  for (const [route, account, label] of [
    ['gamePre', player, 'Amount (MYR)'],
    ['C_GamePre', ACCOUNTS.creditPlayer, 'Amount'],
  ] as const) {
    provesMoneyRules(`game login on ${route}`, {
      account,
      route,
      open: (page) => pushScreen(page, route, {PlatformCode: 'PG', PlatformId: 1, Name: 'PG'}),
      // Typing waits for the percentage to show.
      fill: (form) => sees(form, '1.2%').then(() => enter(field(form, label), '52.1')),
      // Once the platform is known to hold the credit, the same button fetches it back.
      submit: /^(Start|Quit) Game$/,
      // Nothing is asked after the press, so this step is empty. The amount also goes out as the
      // number 52.1 here, and not as text with two decimals.
      confirm: async () => {},
      path: API_PATHS.API_GAME_LOGIN,
      sends: {GameCurrencyNumber: 52.1},
      change: -52.1,
      balancePath: API_PATHS.API_GET_GAME_CURRENCY,
      renewsToken: false,
      afterLoss: 'told',
    });
  }

  provesMoneyRules('exchange', {
    account: player,
    route: 'transferCurrency',
    open: (page) => pushScreen(page, 'transferCurrency', {SourceCurrency: 'MYR', TargetCurrency: 'USD', List: []}),
    // The rate has to be on the form before the amount is typed. The 100 is in MYR, and with the
    // charge of 0.20 the balance loses 100.20.
    fill: (form) => sees(form, /0\.2222 USD/).then(() => enter(field(form, 'From'), '100')),
    submit: 'Next',
    path: API_PATHS.API_TRANSFER_EXCHANGE,
    sends: {Amount: '100.00', SourceCurrency: 'MYR'},
    change: -100.2,
    balancePath: API_PATHS.API_TRANSFER_CURRENCY_RATE,
    result: {route: 'transferCurrencyStatus', shows: '100.20'},
  });

  provesMoneyRules('red packet', {
    account: player,
    route: 'redSend',
    open: (page) => pushScreen(page, 'redSend', {}),
    // The form is ready once the minimum payout shows. The lump sum of 52.10 is shared by three
    // packets, and a charge of 0.52 brings the loss to 52.62.
    async fill(form) {
      await sees(form, /^Minimum payout/);
      await enter(field(form, 'Quantity'), '3');
      await enter(field(form, 'lump sum'), '52.1');
    },
    submit: 'Send Ang pao',
    path: API_PATHS.API_ANGPAO_GENERATION,
    list: API_PATHS.API_ANGPAO_RECORD_PROINGRESS,
    sends: {TotalAmount: '52.10', Number: '3', Currency: 'MYR'},
    change: -52.62,
    balancePath: API_PATHS.API_ANGPAO_SETTING_GET,
    renewsToken: false,
    result: {route: 'redSendStatus', shows: '52.10'},
  });

  provesMoneyRules('red packet for a friend', packetFor(secondPlayer));

  // Both packets carry the same sum and the same greeting, so the app must not take the second for
  // a repeat of the first. The first payment stays unsettled until the second form is open.
  test('red packets of the same sum for two friends reach both, though the first answer is lost', async (t) => {
    const [first, second] = [packetFor(secondPlayer), packetFor(ACCOUNTS.member)];
    const {server, page, pay} = await openForm(t, first);
    // `tell` is the executor of the inner promise. When the request reaches the simulator,
    // `booked` resolves with the inner `resolve`, which nobody calls, so the answer is held back
    // for the rest of the test.
    const booked = new Promise<() => void>((tell) => server.changeNext(first.path, () => new Promise<void>(tell)));
    await pay();
    // The clock may move only after this. Otherwise the time-out could strike before the simulator
    // has the request, and there would be no payment to find later.
    await booked;
    // Nor can the list be read.
    await page.route(`**${first.list}`, (request) => request.abort());
    // The page's clock jumps over the time-out, so the test does not wait for it in real time.
    await page.clock.fastForward(TIME_OUT_MS);
    await confirmAlert(page, MAY_BE_PAID);
    await page.keyboard.press('Escape');
    await leaves(page, first.route);

    await second.open(page);
    await arrives(page, second.route);
    // The list can be read again from here on. After another time-out the app finds the first
    // packet in it and tells the user, while the form for the second friend is on the screen.
    await page.unroute(`**${first.list}`);
    await page.clock.fastForward(TIME_OUT_MS);
    await isTold(page, 'This is your earlier payment. It went through.');
    const form = shownScreen(page, second.route);
    // Filled only after the message about the earlier payment, and paid step by step, because
    // `pay` belongs to the form that `openForm` opened.
    await second.fill(form);
    await choose(form, second.submit);
    await enterPin(page, player.Pin);
    await leaves(page, second.route);
    // Each room has to show its own packet. A second payment mistaken for the first would leave
    // the room of `ACCOUNTS.member` empty.
    for (const friend of [ACCOUNTS.member, secondPlayer]) {
      await chatOf(page).open(friend);
      await roomOf(page).own.getByText('Best wishes').waitFor();
    }
    // One request for each friend: the first was not sent again, and the second was not swallowed.
    assert.equal(server.requestsTo(first.path).length, 2);
  });

  provesMoneyRules('red packet for a group', {
    account: player,
    route: 'sendRedPacketGroup',
    // The room opened as 'room501' goes out as the number 501 in `ReceiveChatGroupId`, where a
    // packet for a friend has `ReceiveUserId`.
    open: (page) =>
      chatOf(page)
        .open('room501')
        .then(() => roomOf(page).pick('Ang Pao')),
    fill: (form) => enter(field(form, 'Quantity'), '2').then(() => enter(field(form, 'Amount (MYR)'), '8.5')),
    submit: 'Send',
    path: API_PATHS.API_RED_BAG_SEND,
    list: API_PATHS.API_RED_BAG_MY_SEND_RECORD,
    sends: {TotalAmount: '8.50', Number: '2', ReceiveChatGroupId: 501},
    change: -8.5,
    isFree: true,
    balancePath: API_PATHS.API_WALLET_QUERY,
    renewsToken: false,
    result: {route: 'chatRoom', shows: 'Best wishes'},
  });

  // One form serves both directions, and the sign carries the difference. A top-up sends '52.10'
  // and costs the member 52.10. A withdrawal sends '-52.10', and `-Number(Amount)` makes that a
  // gain of 52.10.
  for (const [name, type, Amount] of [
    ['credit top-up', 0, '52.10'],
    ['credit withdrawal', 1, '-52.10'],
  ] as const) {
    const {Code: UserId, NickName: FullName} = ACCOUNTS.creditPlayer;
    provesMoneyRules(name, {
      account: ACCOUNTS.creditMember,
      route: 'C_TransferInOut',
      open: (page) => pushScreen(page, 'C_TransferInOut', {UserId, FullName, type}),
      fill: (form) => enter(field(form, 'Amount'), '52.1'),
      submit: 'Submit',
      path: API_PATHS.API_PLAYER_CREDIT_CHANGE,
      list: API_PATHS.API_CREDIT_ORDER_RECORD_LIST,
      sends: {UserId, Amount},
      change: -Number(Amount),
      balancePath: API_PATHS.API_GET_CREDIT_INFO,
      renewsToken: false,
      result: {route: 'C_TransferResult', shows: '52.10'},
    });
  }

  provesMoneyRules('fast credit top-up', {
    account: ACCOUNTS.creditMember,
    route: 'C_TransferFastIn',
    // This route gets no parameters, so the player has to be in the store before the screen opens.
    // The payload is passed as an argument because the function runs in the page and cannot see
    // the test's variables. `void` keeps the result of the dispatch from being sent back.
    async open(page) {
      const payload = {UserId: ACCOUNTS.creditPlayer.Code, FullName: 'Nurul', MemberBalance: 100};
      await page.evaluate((payload) => void window.app.store.dispatch({type: 'APP_SET_PLAYER_INFO', payload}), payload);
      await pushScreen(page, 'C_TransferFastIn', {});
    },
    fill: (form) => enter(field(form, 'Top up'), '52.1'),
    submit: 'Submit',
    path: API_PATHS.API_PLAYER_CREDIT_CHANGE,
    list: API_PATHS.API_CREDIT_ORDER_RECORD_LIST,
    sends: {UserId: ACCOUNTS.creditPlayer.Code, Amount: '52.10'},
    change: -52.1,
    balancePath: API_PATHS.API_GET_CREDIT_INFO,
    renewsToken: false,
    result: {route: 'C_TransferResult', shows: '52.10'},
  });

  provesMoneyRules('first credit of a new player', {
    account: ACCOUNTS.creditMember,
    route: 'C_AddCreditPlayer',
    async open(page) {
      // The list of players brings the balance that caps the amount.
      await press(tab(page, 'Contacts'));
      // Pushing the form before this balance shows would open it without the cap. The 920 asked
      // for later stays well below 7,920.
      await sees(shownScreen(page, 'chatContacts'), '7,920.00');
      await pushScreen(page, 'C_AddCreditPlayer', {});
    },
    async fill(form) {
      // Typed in lower case and sent that way, but the result screen shows it as AMIR123.
      await enter(field(form, 'UID'), 'amir123');
      await enter(field(form, 'Initial Credit Points'), '920');
      // The submit waits until the page has been calm for more than a second after the typing.
      await form.page().waitForFunction(() => window.watch.calmFor() > 1000);
    },
    submit: 'Submit',
    confirm: () => Promise.resolve(),
    path: API_PATHS.API_CREDIT_CREATE_PLAYER,
    list: API_PATHS.API_GET_CREDIT_PLAYER_LIST,
    sends: {RegId: 'amir123', Amount: '920.00'},
    change: -920,
    balancePath: API_PATHS.API_GET_USER_SUMMARY,
    renewsToken: false,
    result: {route: 'C_AddCreditPlayerSuccess', shows: 'AMIR123'},
  });

  provesMoneyRules('withdrawal to a bank', {
    account: player,
    before: (server) => void clearOrders(server, player),
    route: 'transferOut',
    open: openWithdrawal(/^Withdraw/),
    fill: (form) => enter(field(form, 'Withdrawal amount (MYR)'), '52.1'),
    submit: 'Submit',
    path: API_PATHS.API_WITHDRAW,
    sends: {WithdrawalAmount: '52.10', Currency: 'MYR'},
    change: -52.1,
    balancePath: API_PATHS.API_GET_USER_DATA,
    result: {route: 'transferStatus', shows: '52.10'},
  });

  provesMoneyRules('withdrawal in USDT', {
    account: player,
    // The currency is named because this withdrawal is in USD, while the row above clears without
    // naming one.
    before: (server) => void clearOrders(server, player, 'USD'),
    route: 'transferOutUSDT',
    open: openWithdrawal(/^USDT Withdraw/),
    // The protocols are looked up on the whole page, since their list is not part of the form. The
    // address and the amount follow once one is chosen.
    async fill(form) {
      await choose(form, /Please select network protocol/);
      await choose(form.page(), 'TRC20 (Tron)');
      await enter(field(form, 'Withdrawal address'), 'T9x');
      await enter(field(form, 'Withdrawal amount (USD)'), '100');
    },
    submit: 'Submit',
    path: API_PATHS.API_WITHDRAW_USDT,
    sends: {WithdrawalAmount: '100.00', Address: 'T9x'},
    change: -100,
    isFree: true,
    balancePath: API_PATHS.API_GET_USER_DATA,
    result: {route: 'transferStatus', shows: '100.00'},
  });

  // The money of a top-up comes later, with its order.
  provesMoneyRules('bank top-up', {
    account: player,
    before: (server) => void clearOrders(server, player),
    route: 'transferBankIn',
    open: (page) =>
      pushScreen(page, 'transferBankIn', {IsVip: false, Currency: 'MYR', IsBindSuperiorBank: true, SuperiorBankId: 1}),
    // Typed as 1000.5, sent as '1000.50' and shown with a thousands separator as 1,000.50.
    fill: (form) => enter(field(form, 'Amount (MYR)'), '1000.5'),
    submit: 'Next',
    confirm: () => Promise.resolve(),
    path: API_PATHS.API_BANK_IN,
    sends: {RechargeAmount: '1000.50'},
    change: 0,
    result: {route: 'transferBankUpload', shows: '1,000.50'},
  });

  // Both top-ups fill the same form, so only the route, the request, the result and the outcome
  // after a loss vary. An `undefined` outcome leaves the row with the usual rule.
  for (const [name, route, path, result, afterLoss] of [
    // The next order cancels one that was not paid.
    [
      'instant top-up',
      'transferFastIn',
      API_PATHS.API_FAST_IN,
      {route: 'transferFastWeb', shows: 'Instant top up'},
      'told',
    ],
    [
      'scan top-up',
      'transferScanIn',
      API_PATHS.API_SCAN_IN,
      {route: 'transferScanUpload', shows: '1,000.50'},
      undefined,
    ],
  ] as const) {
    provesMoneyRules(name, {
      account: player,
      before: (server) => void clearOrders(server, player),
      route,
      // Only the first two banks are offered, so the one chosen in `fill` has to be among them.
      open: (page) => pushScreen(page, route, {Currency: 'MYR', BankList: BANKS.slice(0, 2)}),
      async fill(form) {
        // The bank list opens outside the form, which is why the second choice searches the whole
        // page.
        await choose(form, 'Please select bank');
        await choose(form.page(), 'CIMB Bank');
        await enter(field(form, 'Amount (MYR)'), '1000.5');
      },
      submit: 'Next',
      confirm: () => Promise.resolve(),
      path,
      sends: {RechargeAmount: '1000.50', Currency: 'MYR'},
      change: 0,
      result,
      afterLoss,
    });
  }
});
