import {act, fireEvent, screen} from '@testing-library/react-native';
import {openRoute, press, shows, type, wait} from '@/core/navigation/routeForTests';
import {API_PATHS} from '@/core/network/apiPaths';
import {holdNext, ok, type Reply} from '@/core/network/platformForTests';
import {Loading} from '@/core/overlay/Loading';
import {DEVICE_EVENTS, emitDeviceEvent} from '@/core/store/deviceEvents';
import {CurrencyMenuChip} from '@/domain/payment/CurrencyMenuChip';
import {paymentText} from '@/domain/payment/paymentTexts';
import {TransferQzScreen} from './TransferQzScreen';
import {TransferScreen} from './TransferScreen';
import {TransferShareHolderScreen} from './TransferShareHolderScreen';

jest.useFakeTimers();

const {API_TRANSFER_CHARGE: TERMS, API_TRANSFER_AMOUNT: TRANSFER, API_TRANSFER_AMOUNT_QZ: CASH_IN} = API_PATHS;
const RINGGIT = {
  UserId: '2',
  IsSettingServicePassWord: true,
  AccountBalance: 52.62,
  ServiceCharge: {ChargePercentage: 0.01, MinCharge: 0, MaxCharge: 50},
};

async function typePin(then?: () => void) {
  for (const name of '246810') fireEvent.press(screen.getByRole('button', {name}));
  if (then) act(then);
  await wait();
  await wait();
}

async function pay(button: string) {
  await press(button);
  await typePin();
}

async function openTransfer(amount: string, reply: Reply, terms: object | 'offline' = {}) {
  const replies = {[TERMS]: terms === 'offline' ? terms : ok({...RINGGIT, ...terms}), [TRANSFER]: reply};
  const app = openRoute('transfer', TransferScreen, {FriendUserId: 2}, {replies, state: {user: {Currency: 'MYR'}}});
  await wait(terms === 'offline' ? 3000 : undefined); // until its toast has gone
  type('Transfer amount', amount);
  return app;
}

async function openKiosk(reply: Reply, Currency = 'MYR') {
  const setting = {replies: {[CASH_IN]: reply}, state: {user: {IsSettingServicePassWord: true, Currency}}};
  const app = openRoute('transferQz', TransferQzScreen, {QrDesc: 'K', Currency: 'MYR', AccountBalance: 90}, setting);
  await wait();
  type('Cash in (MYR)', '20');
  return app;
}

const flowNumbers = (bodies: unknown[]) =>
  new Set(bodies.map((body) => /FlowNumber":"(\w+)/.exec(JSON.stringify(body))?.[1]));

describe('a transfer', () => {
  test('may take the whole balance', async () => {
    const {sentTo, stack} = await openTransfer('52.1', ok({}));
    await pay('Transfer');
    expect(sentTo(TRANSFER)).toMatchObject([{Amount: '52.10', UserId: '2', CheckMode: 1, CheckCode: '', SendId: ''}]);
    expect(stack()).toEqual(['tab', 'transferResult']);
  });

  test('names its payee before the platform has confirmed him', async () => {
    const replies = {[TERMS]: ok({...RINGGIT, NickName: 'Wei Ming Tan'})};
    openRoute('transfer', TransferScreen, {FriendUserId: 2, NickName: 'Wei Ming'}, {replies});
    screen.getByText('Wei Ming', {includeHiddenElements: true});
    await wait();
    expect(shows('Wei Ming Tan')).toBe(true);
  });

  test.each([
    [null, {Amount: '50.00', ServiceCharge: '0.50'}],
    [
      {Amount: null, ServiceCharge: 0},
      {Amount: '50.00', ServiceCharge: 0},
    ],
  ])('fills the gaps of the receipt %j with what was confirmed', async (receipt, shown) => {
    const {top} = await openTransfer('50', ok(receipt));
    await pay('Transfer');
    expect(top()?.params).toMatchObject(shown);
  });

  test('is not sent when the fee goes beyond the balance', async () => {
    const {sentTo} = await openTransfer('52.11', ok({}));
    await pay('Transfer');
    expect(screen.getByText(/not enough to deduct the service fee/)).toBeTruthy();
    expect(sentTo(TRANSFER)).toEqual([]);
  });

  test.each([
    ['a confirmed payee', {UserId: ''}],
    ['a balance', {AccountBalance: 0}],
  ])('cannot begin without %s', async (_, terms) => {
    await openTransfer('5', ok({}), terms);
    expect(screen.getByRole('button', {name: 'Transfer', disabled: true})).toBeTruthy();
  });

  test('keeps its currency when the terms of another cannot be had', async () => {
    const {replies} = await openTransfer('5.5', ok({}));
    const choose = async (currency: string) => {
      fireEvent(screen.UNSAFE_getByType(CurrencyMenuChip), 'select', currency);
      await wait(3000);
    };
    replies[TERMS] = 'offline';
    await choose('IDR');
    expect(screen.getByText('• Balance：MYR 52.62')).toBeTruthy();
    replies[TERMS] = ok({...RINGGIT, AccountBalance: 9000});
    await choose('IDR');
    expect(screen.getByText('• Balance：IDR 9,000')).toBeTruthy();
    expect(screen.getByDisplayValue('5')).toBeTruthy();
  });

  test('is not set back by terms that come after another currency was chosen', async () => {
    const {replies} = await openTransfer('5', ok({}));
    const choose = async (currency: string, AccountBalance: number) => {
      replies[TERMS] = ok({...RINGGIT, AccountBalance});
      fireEvent(screen.UNSAFE_getByType(CurrencyMenuChip), 'select', currency);
      await wait(100);
    };
    const answerAtOnce = globalThis.fetch;
    globalThis.fetch = async (...request) => {
      const answer = await answerAtOnce(...request);
      await new Promise((resolve) => setTimeout(resolve, 2000));
      return answer;
    };
    await choose('IDR', 9000);
    globalThis.fetch = answerAtOnce;
    await choose('THB', 20);
    await wait(3000);
    expect(screen.getByText('• Balance：THB 20.00')).toBeTruthy();
  });

  test('keeps what was typed past a currency without money', async () => {
    const {replies} = await openTransfer('5', ok({}));
    for (const [currency, AccountBalance] of [
      ['IDR', 0],
      ['MYR', 52.62],
    ] as const) {
      replies[TERMS] = ok({...RINGGIT, AccountBalance});
      fireEvent(screen.UNSAFE_getByType(CurrencyMenuChip), 'select', currency);
      await wait();
    }
    expect(screen.getByDisplayValue('5.00')).toBeTruthy();
  });

  test('asks for its terms by its button, and again on return; what was typed stands, and is not paid beyond them', async () => {
    const {replies, store} = await openTransfer('30', ok({}), 'offline');
    const button = () => screen.getByRole('button', {name: 'Transfer'});
    expect(screen.getByText('• Balance：MYR --')).toBeTruthy();
    replies[TERMS] = ok(RINGGIT);
    await press('Transfer');
    expect([shows('52.62'), shows('Insufficient balance')]).toEqual([true, false]);
    expect(button()).toBeEnabled();

    replies[TERMS] = ok({...RINGGIT, AccountBalance: 20});
    act(() => void store.dispatch({type: 'Navigation/PUSH', routeName: 'transferRecordDetail'}));
    await wait(1000);
    act(() => void store.dispatch({type: 'Navigation/POP'}));
    await wait();
    expect([shows('20.00'), shows('Insufficient balance')]).toEqual([true, true]);
    expect(screen.getByDisplayValue('30')).toBeTruthy();
    expect(button()).toBeDisabled();
  });

  test.each<[Reply, string]>([
    [ok({...RINGGIT, AccountBalance: 47.12}), '47.12'],
    ['offline', '--'],
  ])('shows no balance from before a payment whose answer is lost: after %j, %s', async (terms, balance) => {
    const {replies} = await openTransfer('5', 'offline');
    replies[TERMS] = terms;
    const answerAtOnce = globalThis.fetch;
    globalThis.fetch = async (...request) => {
      await new Promise((resolve) => setTimeout(resolve, 700));
      return answerAtOnce(...request);
    };
    await pay('Transfer');
    // Each lets the screen draw what has come.
    for (let step = 0; step < 6; step++) await wait();
    expect(screen.getByText(`• Balance：MYR ${balance}`, {includeHiddenElements: true})).toBeTruthy();
  });

  test('sends what the keypad has shown, although the terms of another currency come meanwhile', async () => {
    const {sentTo, replies} = await openTransfer('5.5', ok({}));
    await press('Transfer');
    replies[TERMS] = ok({...RINGGIT, AccountBalance: 9000});
    fireEvent(screen.UNSAFE_getByType(CurrencyMenuChip), 'select', 'IDR');
    await wait();
    expect(screen.getByText('5.55')).toBeTruthy();
    await typePin();
    expect(sentTo(TRANSFER)).toMatchObject([{Amount: '5.50', Currency: 'MYR'}]);
  });

  test('has a user without a PIN choose one, and goes on only at the next press', async () => {
    const {sentTo, replies} = await openTransfer('5', ok({}), {IsSettingServicePassWord: false});
    replies[API_PATHS.API_CHANGE_PIN] = ok({});
    await press('Transfer');
    await pay('OK');
    await typePin();
    await wait(3000);
    expect(sentTo(API_PATHS.API_CHANGE_PIN)).toEqual([{ChangeType: 1, NewPassword: '246810'}]);
    expect(sentTo(TRANSFER)).toEqual([]);
    await pay('Transfer');
    expect(sentTo(TRANSFER)).toHaveLength(1);
  });

  test('asks for the PIN of the newest amount, although the answer about an earlier one comes late', async () => {
    const CODE_DUE = API_PATHS.API_VERIFY_CHECK_RECORDS;
    const {sentTo, top, replies} = await openTransfer('5', ok({}), {SingleVerificationAmount: 1});
    replies[CODE_DUE] = ok(false);
    const answerAtOnce = globalThis.fetch;
    globalThis.fetch = async (...request) => {
      const answer = answerAtOnce(...request);
      if (sentTo(CODE_DUE).length === 1) await new Promise((resolve) => setTimeout(resolve, 1500));
      return answer;
    };
    await press('Transfer');
    act(() => void Loading.hidden(true));
    type('Transfer amount', '6');
    await press('Transfer');
    await wait(1500);
    await typePin();
    expect([sentTo(TRANSFER), top()?.params]).toMatchObject([[{Amount: '6.00'}], {Amount: '6.00'}]);
  });

  test('brings the code that the server has asked for, under a new flow number', async () => {
    const {sentTo, top, store} = await openTransfer('5', {Status: 'E123'});
    await pay('Transfer');
    const proof = {CheckMode: 2, CheckCode: '123123', SendId: 'abcd'};
    const {callback} = top()?.params as {callback: (result: object) => void};
    callback(proof);
    await act(async () => void store.dispatch({type: 'Navigation/POP'}));
    await pay('Transfer');
    expect(sentTo(TRANSFER)[1]).toMatchObject(proof);
    expect(flowNumbers(sentTo(TRANSFER)).size).toBe(2);
  });

  test('spends its code, also when the form outlasts the payment', async () => {
    const {sentTo, top, store, replies} = await openTransfer('5', {Status: 'E123'});
    const back = () => act(async () => void store.dispatch({type: 'Navigation/POP'}));
    await pay('Transfer');
    const {callback} = top()?.params as {callback: (result: object) => void};
    callback({CheckMode: 2, CheckCode: '123123', SendId: 'abcd'});
    await back();
    replies[TRANSFER] = ok({});
    await press('Transfer');
    await typePin(() => void store.dispatch({type: 'Navigation/PUSH', routeName: 'chatRoom'}));
    await back();
    await back();
    // Until the notice of the payment has gone.
    await wait(2000);
    expect(screen.getByLabelText('Transfer amount')).toHaveDisplayValue('');
    type('Transfer amount', '5');
    await pay('Transfer');
    expect(sentTo(TRANSFER).slice(1)).toMatchObject([{CheckCode: '123123'}, {CheckCode: ''}]);
  });
});

describe.each([
  ['E231', /^Transfer failed/, /^Transfer failed/],
  ['E273', /^Transfer failed/, /^Transfer failed/],
  ['E217', /exceeds the limit/, /exceeds the limit/],
  ['E259', /set the Transaction PIN first/, /set the Transaction PIN first/],
  ['E286', /in the game/, /in the game/],
  ['E119', /deduct the service fee/, /^Insufficient balance/],
  ['E175', /^Incorrect Payment PIN/, /^Incorrect Payment PIN/],
])('the refusal %s', (Status, onTransfer, onCashIn) => {
  test('is explained on a transfer', async () => {
    await openTransfer('5', {Status});
    await pay('Transfer');
    expect(screen.getByText(onTransfer)).toBeTruthy();
  });

  test('is explained on a cash-in', async () => {
    await openKiosk({Status});
    await pay('OK');
    expect(screen.getByText(onCashIn)).toBeTruthy();
  });
});

test('a cash-in that would be sent as zero cannot begin', async () => {
  await openKiosk(ok({}), 'IDR');
  type('Cash in (MYR)', '0.5');
  expect(screen.getByRole('button', {name: 'OK'})).toBeDisabled();
});

test('a cash-in goes out although the code that was scanned cannot be read again', async () => {
  const {replies, sentTo} = await openKiosk(ok({}));
  replies[API_PATHS.API_TRANSFER_QZ_INFO] = {Status: 'E106'};
  await act(async () => emitDeviceEvent(DEVICE_EVENTS.ACCOUNT_CHANGED));
  await wait(5000);
  expect(screen.getByText('--')).toBeTruthy();
  await pay('OK');
  expect(sentTo(CASH_IN)).toMatchObject([{CashIn: '20.00'}]);
});

test('a cash-in whose answer is lost leaves no balance that was asked for before it', async () => {
  const BALANCE = API_PATHS.API_TRANSFER_QZ_INFO;
  const {replies} = await openKiosk('offline');
  replies[BALANCE] = ok({AccountBalance: 80});
  const answer = holdNext(BALANCE);
  await act(async () => emitDeviceEvent(DEVICE_EVENTS.ACCOUNT_CHANGED));
  replies[BALANCE] = 'offline';
  await pay('OK');
  answer();
  await wait();
  expect(screen.queryByText('80.00', {includeHiddenElements: true})).toBeNull();
});

test.each<[Reply, string]>([
  [ok({AccountBalance: 70}), '70.00'],
  ['offline', '--'],
])('a cash-in whose answer is lost empties the form, says so, and after %j shows %s', async (info, balance) => {
  const {replies} = await openKiosk('offline');
  replies[API_PATHS.API_TRANSFER_QZ_INFO] = info;
  await pay('OK');
  expect(screen.getByText(paymentText('mayBePaid'))).toBeTruthy();
  expect(screen.getByText(balance, {includeHiddenElements: true})).toBeTruthy();
  expect(screen.getByLabelText('Cash in (MYR)', {includeHiddenElements: true})).toHaveDisplayValue('');
});

test.each([
  [true, 'transfer'],
  [false, 'transferShareHolder'],
])('a typed payee whose availability is %s leads to %s', async (IsAvailability, route) => {
  const replies = {[API_PATHS.API_CHECK_TRANSFER_STATUS]: ok({IsAvailability})};
  const {top} = openRoute('transferShareHolder', TransferShareHolderScreen, {}, {replies});
  await wait();
  type('Pay To', 'PLAYER002');
  await press('Next');
  expect(top()?.routeName).toBe(route);
});

afterEach(() => wait(3000));
