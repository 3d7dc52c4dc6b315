import {act, fireEvent, screen} from '@testing-library/react-native';
import {openRoute, press, wait} from '@/core/navigation/routeForTests';
import {API_PATHS} from '@/core/network/apiPaths';
import {holdNext, ok, type Reply} from '@/core/network/platformForTests';
import {Toast} from '@/core/overlay/Toast';
import {DEVICE_EVENTS, emitDeviceEvent} from '@/core/store/deviceEvents';
import {CreditTransferInStatusScreen, CreditTransferOutStatusScreen} from './creditOrderScreens';
import {TransferFastStatusScreen, TransferOutStatusScreen, TransferScanStatusScreen} from './statusScreens';
import {TransferStatusScreen} from './TransferStatusScreen';
import {TransferBankUploadScreen} from './uploadScreens';

const {
  API_ORDER_RECORD_DETAIL: ORDER,
  API_APPLY_RECORD_GET: NEWEST,
  API_WITHDRAW_CANCEL: CANCEL,
  API_TRANSFER_RECORD_DETAIL: TRANSACTION,
} = API_PATHS;

beforeAll(() => jest.useFakeTimers());
afterEach(() => act(() => void Toast.hidden()));

test('a withdrawal is cancelled once', async () => {
  const callback = jest.fn();
  const order = {Id: 4, Status: 0, Currency: 'THB', callback};
  const setting = {replies: {[CANCEL]: ok()}, state: {user: {Currency: 'MYR'}}};
  const {sentTo, stack} = openRoute('transferOutStatus', TransferOutStatusScreen, order, setting);
  const cancel = screen.getByRole('button', {name: 'Cancel order'});
  await press('Cancel order');
  await press('OK');
  fireEvent.press(cancel);
  await wait(2000);
  expect(screen.queryByText('OK')).toBeNull();
  expect(sentTo(CANCEL)).toEqual([{Id: 4}]);
  expect([stack(), callback.mock.calls]).toEqual([['tab'], [[{}]]]);
});

describe('an order that was running', () => {
  const order = {Id: 4, Status: 0, OrderCode: 'O4', ApplyDate: '2026-01-31 23:59:00'};
  const running = {FlowNumber: 'O4', IsQueryInProgress: true, ActionDate: '', LanguageCode: 'en'};
  const ended = {...running, IsQueryInProgress: false, ActionDate: '2026-01'};

  /** `then` is the platform's answer once it has not found the order among the running ones. */
  function open(then: Reply) {
    const app = openRoute('transferOutStatus', TransferOutStatusScreen, order, {
      replies: {[ORDER]: {Status: 'E106'}},
    });
    const answerFirst = holdNext(ORDER);
    const answer = async () => {
      app.replies[ORDER] = then;
      answerFirst();
      await wait();
    };
    return {...app, answer};
  }

  test('whose cancellation got no answer is known as cancelled', async () => {
    const {answer, sentTo} = open(ok({Status: 4}));
    await press('Cancel order');
    await press('OK');
    await answer();
    expect(screen.getByText('Cancelled successfully')).toBeOnTheScreen();
    expect(sentTo(ORDER)).toEqual([running, ended]);
  });

  test('and still is when its cancellation fails, says so', async () => {
    const replies = {[ORDER]: ok({Status: 7})};
    const {sentTo} = openRoute('transferOutStatus', TransferOutStatusScreen, order, {replies});
    await press('Cancel order');
    await press('OK');
    expect(screen.getByText('Network connect error')).toBeOnTheScreen();
    expect(sentTo(ORDER)).toEqual([running]);
  });

  test('is looked for again once the network is back, if a change of it got no answer', async () => {
    const {replies, top} = openRoute('transferOutStatus', TransferOutStatusScreen, order);
    await press('Cancel order');
    await press('OK');
    expect(screen.getByText('Network connect error')).toBeOnTheScreen();
    replies[ORDER] = ok({Status: 4});
    await wait(10_000);
    expect(top()?.params).toMatchObject({Status: 4});
  });

  test('shows its end after a notice', async () => {
    const {answer, top, sentTo} = open(ok({Status: 1}));
    act(() => emitDeviceEvent(DEVICE_EVENTS.ACCOUNT_CHANGED));
    await wait();
    await answer();
    expect([sentTo(ORDER), top()?.params]).toMatchObject([[running, ended], {Status: 1}]);
  });
});

test('an earlier order that opens in place of another says for which amount it is', async () => {
  const order = {Status: 0, Currency: 'MYR', TransferAmount: 500, isEarlier: true};
  openRoute('transferBankUpload', TransferBankUploadScreen, order);
  await wait();
  expect(screen.getByText(/^This is your earlier order for MYR 500\.00/)).toBeOnTheScreen();
});

test('a USDT top-up keeps its cents in any currency, and is cancelled as an online one', async () => {
  const order = {Id: 4, Status: 0, PaymentPlatform: 'BTSEPAY', Currency: 'IDR', TotalAmount: 12.34};
  const {sentTo} = openRoute('transferFastStatus', TransferFastStatusScreen, order);
  expect(screen.getByText('Top up amount：USDT 12.34')).toBeOnTheScreen();
  await press('Cancel top up');
  await press('OK');
  expect(sentTo(API_PATHS.API_APPLY_RECORD_CANCEL)).toEqual([{Id: 4, IsOnlineTopUp: true}]);
});

test('a proof that failed to load is tried again; the transaction is told how to come back', async () => {
  const order = {
    Status: 1,
    OrderCode: 'O1',
    CreationDate: '2026-01-02',
    TransactionVoucher: 'https://img.example/1.jpg',
  };
  const {sentTo, top} = openRoute('transferScanStatus', TransferScanStatusScreen, order, {
    replies: {[TRANSACTION]: ok({TransactionType: 1})},
  });
  const picture = () => screen.queryByTestId('image', {includeHiddenElements: true});
  await press('View');
  fireEvent(screen.getByTestId('image', {includeHiddenElements: true}), 'error', {nativeEvent: {}});
  expect(picture()).toBeNull();
  await press('Click to retry');
  expect(picture()).not.toBeNull();

  await press('Details');
  expect(sentTo(TRANSACTION)).toEqual([{TransactionFlowNumber: 'O1', ActionDate: '2026-01-02'}]);
  expect(top()).toMatchObject({routeName: 'transferRecordDetail', params: {fromPage: 'transferBankStatus'}});
});

test.each<[string, Reply]>([
  ['is refused', {Status: 'E106'}],
  ['gets no token', {Status: 'R100'}],
  ['is lost', 'offline'],
  ['is empty', ok()],
  ['tells of another order', ok({OrderCode: 'O9', TransferAmount: 5})],
])('a withdrawal is confirmed without its order while the answer %s', async (_, reply) => {
  const order = {TransactionType: 2, Currency: 'MYR', TransferAmount: '20.00', ServiceCharge: '0.20'};
  const showError = jest.spyOn(Toast, 'showError');
  const {replies, stack, sentTo} = openRoute('transferStatus', TransferStatusScreen, order, {
    replies: {[NEWEST]: reply},
    below: ['wallet', 'bankAdd'],
  });
  await wait(2000);
  expect(screen.getByText('20.20')).toBeOnTheScreen();
  expect(screen.getByText('No.: --')).toBeOnTheScreen();
  expect(showError).not.toHaveBeenCalled();
  replies[NEWEST] = ok({OrderCode: 'O1', TransferAmount: 20, FailReason: ''});
  act(() => emitDeviceEvent(DEVICE_EVENTS.ACCOUNT_CHANGED));
  await wait(2000);
  // Once it has ended there is none.
  replies[NEWEST] = ok();
  const questions = sentTo(NEWEST).length;
  act(() => emitDeviceEvent(DEVICE_EVENTS.ACCOUNT_CHANGED));
  await wait(5000);
  expect(screen.getByText('No.: O1')).toBeOnTheScreen();
  expect(sentTo(NEWEST)).toHaveLength(questions);
  await press('Done');
  expect(stack()).toEqual(['tab', 'wallet', 'bankAdd']);
});

test.each([
  [undefined, ['wallet', 'bankAdd'], ['tab', 'wallet']],
  ['', ['wallet', 'bankAdd'], ['tab', 'wallet', 'bankAdd']],
  [null, ['orderRecord'], ['tab', 'orderRecord']],
] as const)('with the reason %j and above %j, Done leaves %j', async (FailReason, below, left) => {
  const order = {TransactionType: 4, Currency: 'MYR', TransferAmount: 52.1, ServiceCharge: 0.52, FailReason};
  const {stack} = openRoute('transferStatus', TransferStatusScreen, order, {below: [...below]});
  expect(screen.getByText('52.62')).toBeOnTheScreen();
  await wait();
  await press('Done');
  expect(stack()).toEqual(left);
});

describe('a change of credit', () => {
  const record = {TransactionType: 22, Currency: 'IDR', TransactionDate: '', CreationDate: '2026-01-02 10:00:00'};
  const state = {user: {NickName: 'Nurul'}};

  test('shows its side, and leads to its transaction', async () => {
    const given = {...record, AddedBalanceText: '12345.6', ReceiverUserId: 1};
    const {top} = openRoute('C_TransferInStatus', CreditTransferInStatusScreen, given, {state});
    for (const text of ['Successful', '12,345', 'Pay To：Nurul', record.CreationDate]) {
      expect(screen.getByText(text)).toBeOnTheScreen();
    }
    await wait();
    await press('Details');
    expect(top()).toMatchObject({
      routeName: 'transferRecordDetail',
      params: {...given, fromPage: 'C_TransferInStatus'},
    });
  });

  test('does not lead back to the transaction that opened it', () => {
    const taken = {...record, AddedBalanceText: '-50', ReceiverUserId: 2, fromPage: 'transferRecordDetail'} as const;
    openRoute('C_TransferOutStatus', CreditTransferOutStatusScreen, taken, {state});
    expect(screen.getByText('Pay From：Nurul')).toBeOnTheScreen();
    expect(screen.queryByText('Details')).toBeNull();
  });
});
