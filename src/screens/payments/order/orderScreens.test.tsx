import {act, fireEvent, screen} from '@testing-library/react-native';
import {openRoute, press, wait} from '@/core/navigation/routeForTests';
import {API_PATHS} from '@/core/network/apiPaths';
import {Toast} from '@/core/overlay/Toast';
import {ok} from '@/core/start/platformForTests';
import {CreditTransferInStatusScreen, CreditTransferOutStatusScreen} from './creditOrderScreens';
import {TransferFastStatusScreen, TransferOutStatusScreen, TransferScanStatusScreen} from './statusScreens';
import {TransferStatusScreen} from './TransferStatusScreen';

const {API_WITHDRAW_CANCEL: CANCEL, API_TRANSFER_RECORD_DETAIL: TRANSACTION} = API_PATHS;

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

test.each([
  ['done, is known as done', 4, 'Cancelled successfully'],
  ['not done, is told as a failure', 7, 'Network connect error'],
])('a cancellation whose answer was lost, if %s', async (_, Status, told) => {
  const replies = {[API_PATHS.API_ORDER_RECORD_DETAIL]: ok({Status})};
  openRoute('transferOutStatus', TransferOutStatusScreen, {Id: 4, Status: 0}, {replies});
  await press('Cancel order');
  await press('OK');
  expect(screen.getByText(told)).toBeOnTheScreen();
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
