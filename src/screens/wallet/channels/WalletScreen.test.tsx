import {act, fireEvent, screen} from '@testing-library/react-native';
import {handleInOutDataGet, isWithdrawalCode} from '@/components/transactions/paymentChannels';
import {popRoute, pushRoute} from '@/core/navigation/navActions';
import {openRoute, press, wait} from '@/core/navigation/routeForTests';
import {API_PATHS} from '@/core/network/apiPaths';
import {holdNext, ok, type Reply} from '@/core/network/platformForTests';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {RealNameAuthDetail} from '@/core/store/serverConfig';
import {t} from '@/i18n';
import {WalletScreen} from './WalletScreen';

jest.useFakeTimers();
afterEach(() => wait(3000));

const {
  API_GET_USER_DATA: BALANCE,
  API_ORDER_INFO: INFO,
  API_APPLY_RECORD_GET: NEWEST,
  API_REAL_NAME_GET: REAL_NAME,
} = API_PATHS;
const URL = 'https://pay.example/page?a=1';
const NO_GATES: RealNameAuthDetail = {
  AddBankAccount: false,
  Withdraw: false,
  UsdtWithdraw: false,
  OfflineTopup: false,
  QrOfflineTopup: false,
  OnlineTopup: false,
  QrOnlineTopup: false,
  ExChange: false,
  Transfer: false,
  AddFriends: false,
  RegitserDate: '',
};

type Setting = {
  Order?: object;
  /** As the wallet's answer has it, and as the server has it by the time of the press. */
  status?: [stored: number | string | null, fresh: number];
  gates?: Partial<RealNameAuthDetail>;
  user?: {UserType: number; ParentLevel?: number};
  replies?: Record<string, Reply>;
};

async function open(Code: string, {Order = {}, status = [0, 0], gates, user, replies}: Setting = {}) {
  const app = openRoute(
    'wallet',
    WalletScreen,
    {inoutType: Number(isWithdrawalCode(Code))},
    {
      state: {
        user: {Currency: 'MYR', UserType: 11, ...user},
        app: {showMoney: true, RealNameAuthDetail: {...NO_GATES, ...gates}},
      },
      replies: {
        [BALANCE]: ok({CashBalance: 1234.5, UserIsRealNameStatus: status[0]}),
        [INFO]: ok({Order, MenuItem: [{Code, Url: URL}]}),
        [NEWEST]: ok({Status: 0}),
        [REAL_NAME]: ok({UserIsRealNameStatus: status[1], RealName: 'Aisyah'}),
        [API_PATHS.API_WITHDRAW_INFO]: ok({BankList: [{Id: 1}]}),
        ...replies,
        '': ok({Answer: 1}),
      },
    },
  );
  await wait();
  return {...app, pressRow: () => press(handleInOutDataGet(Code).title())};
}

test.each([
  ['BankOfflineTopUp', 'transferBankIn', {Answer: 1, IsVip: false, Currency: 'MYR'}],
  ['VipBankOfflineTopUp', 'transferBankIn', {Answer: 1, IsVip: true, Currency: 'MYR'}],
  ['BankQrOfflineTopUp', 'transferScanIn', {Answer: 1, Currency: 'MYR'}],
  ['MyrFastTopUp', 'transferFastIn', {Answer: 1, Currency: 'MYR'}],
  ['Paydibs', 'commonWeb', {type: 4, url: URL, title: 'Instant top up (channel3)'}],
  ['MoMoFastTopUp', 'commonWeb', {type: 4, url: URL, title: 'MoMo'}],
  ['Withdraw', 'transferOut', {BankList: [{Id: 1}], RealName: 'Aisyah', Currency: 'MYR'}],
  ['BtseWithdraw', 'transferOutUSDT', {Answer: 1, Currency: 'MYR'}],
])('%s begins an order on %s', async (code, routeName, params) => {
  const {pressRow, top} = await open(code);
  await pressRow();
  expect([top()?.routeName, top()?.params]).toEqual([routeName, params]);
});

test.each([
  ['BankOfflineTopUp', 'IsRechargeRecord', [1, 0], 'transferBankUpload', false],
  ['VipBankOfflineTopUp', 'IsLargeAmountRecharge', [3, 0], 'transferBankUpload', true],
  ['BankQrOfflineTopUp', 'IsOfflineQrPayRechargeRecord', [9, 0], 'transferScanUpload', false],
  ['VndFastTopUp', 'IsOnlineRechargeRecord', [1, 1, 'S99PAY'], 'transferFastStatus', false],
  ['BtsePay', 'IsBtsePayRechargeRecord', [1, 1, 'BTSEPAY'], 'transferFastStatus', false],
  ['ZaloFastTopUp', 'IsQrPayRechargeRecord', [1, 1, 'TCZALOPAY'], 'transferQRInStatus', false],
  ['BtseWithdraw', 'IsWithdrawalRecord', [2, 0], 'transferOutStatus', false],
])('%s resumes the order that the press learns of by %s', async (code, flag, question, routeName, IsVip) => {
  const {pressRow, top, replies, sentTo} = await open(code);
  replies[INFO] = ok({Order: {[flag]: true}});
  await pressRow();
  const [TransactionCategory, TransactionMethod, PaymentPlatform] = question;
  expect(sentTo(NEWEST)).toEqual([
    {TransactionCategory, TransactionMethod, PaymentPlatform, LanguageCode: 'en', Currency: 'MYR'},
  ]);
  expect([top()?.routeName, top()?.params]).toEqual([routeName, {Status: 0, IsVip, PaymentPlatform, Currency: 'MYR'}]);
});

test('an order of another channel that shares the flag of the pressed one is shown as what it is', async () => {
  const order = {Status: 0, PaymentPlatform: 'TCMOMOPAY', Currency: null};
  const {pressRow, top} = await open('ZaloFastTopUp', {
    Order: {IsQrPayRechargeRecord: true},
    replies: {[NEWEST]: ok(order)},
  });
  await pressRow();
  expect(top()?.params).toMatchObject({PaymentPlatform: 'TCMOMOPAY', Currency: 'MYR'});
});

test.each<[string, Setting, string]>([
  ['a cancelled verification', {status: [10, 10]}, 'realNameMethod'],
  ['one in review', {status: [1, 3]}, 'realNameExamine'],
  ['one that has passed meanwhile', {status: [1, 0]}, 'transferBankIn'],
  ['a status that no answer has brought yet', {status: [null, -1]}, 'realNameMethod'],
  ['a verification that the wallet tells of as a text', {status: ['0', 10]}, 'transferBankIn'],
  ['an order in progress', {status: [2, 2], Order: {IsRechargeRecord: true}}, 'transferBankUpload'],
  ['an order that has just ended', {Order: {IsRechargeRecord: true}, replies: {[NEWEST]: ok(null)}}, 'transferBankIn'],
  ['a top agent', {status: [10, 10], user: {UserType: 1, ParentLevel: 1}}, 'transferBankIn'],
])('at the gate, %s leads on to its screen', async (_, setting, routeName) => {
  const {pressRow, top} = await open('BankOfflineTopUp', {gates: {OfflineTopup: true}, ...setting});
  await pressRow();
  expect(top()?.routeName).toBe(routeName);
});

describe('a withdrawal without a card', () => {
  const replies = {[API_PATHS.API_WITHDRAW_INFO]: ok({BankList: []})};

  test.each<[Setting, string]>([
    [{gates: {Withdraw: true}, status: [1, 0]}, 'Aisyah'],
    [{status: [0, 0]}, 'Aisyah'],
    [{status: [2, 2]}, ''],
  ])('offers to add one (%j) in the name "%s"', async (setting, RealName) => {
    const {pressRow, top} = await open('Withdraw', {...setting, replies});
    await pressRow();
    await press('OK');
    expect(top()).toMatchObject({routeName: 'bankAdd', params: {type: 'BANK_ADD_WALLET', RealName}});
  });

  test('first asks for the verification that a card needs', async () => {
    const {pressRow, top} = await open('Withdraw', {gates: {AddBankAccount: true}, status: [10, 10], replies});
    await pressRow();
    expect(top()).toMatchObject({routeName: 'realNameMethod', params: {type: 'REAL_NAME_AUTH_WALLET'}});
  });
});

test('a token that stays stale ends the loading after two renewals', async () => {
  const {sentTo} = await open('Withdraw', {replies: {[INFO]: {Status: 'R100'}}});
  expect(sentTo(INFO)).toHaveLength(3);
  expect(screen.queryByRole('progressbar')).toBeNull();
});

test('the balance of one currency never shows under another', async () => {
  const {store, replies} = await open('Withdraw');
  expect(screen.getByText('1,234.50')).toBeTruthy();
  replies[BALANCE] = 'offline';
  await act(async () => void store.dispatch({type: ACTION_TYPES.APP_USER_WALLET_MAIN_UPDATE, payload: 'USD'}));
  await wait(3000);
  expect(screen.queryByText('1,234.50')).toBeNull();
});

test.each([
  ['USD', BALANCE, INFO],
  ['USD', INFO, BALANCE],
  // Its balance is known, and asked for quietly.
  ['MYR', BALANCE, INFO],
])('the wallet in %s waits under the overlay for %s, and then for %s', async (currency, first, last) => {
  const {store} = await open('Withdraw');
  const choose = (payload: string) =>
    act(() => void store.dispatch({type: ACTION_TYPES.APP_USER_WALLET_MAIN_UPDATE, payload}));
  if (currency === 'MYR') choose('USD');
  await wait(2000);
  const endings = [holdNext(first), holdNext(last)];
  choose(currency);
  await wait();
  const isWaiting = () => screen.queryByRole('progressbar') !== null;
  const seen = [isWaiting()];
  for (const end of endings) {
    end();
    await wait();
    seen.push(isWaiting());
  }
  expect(seen).toEqual([true, true, false]);
});

test.each([false, true])('a failure of the channels is told unless the user has gone back (%s)', async (hasLeft) => {
  const {store, replies} = await open('Withdraw');
  replies[INFO] = {Status: 'E119'};
  const end = holdNext(INFO);
  await act(async () => void store.dispatch({type: ACTION_TYPES.APP_USER_WALLET_MAIN_UPDATE, payload: 'USD'}));
  if (hasLeft) act(() => void store.dispatch(popRoute()));
  await wait();
  end();
  await wait();
  expect(screen.queryByText(t('http.E119')) === null).toBe(hasLeft);
});

test('a platform that keeps silent covers the channels for ten seconds', async () => {
  const {store} = await open('Withdraw');
  [BALANCE, INFO].map(holdNext);
  act(() => void store.dispatch({type: ACTION_TYPES.APP_USER_WALLET_MAIN_UPDATE, payload: 'USD'}));
  const isCovered = () => screen.queryByRole('progressbar') !== null;
  await wait(9000);
  const before = isCovered();
  await wait(1500);
  expect([before, isCovered()]).toEqual([true, false]);
});

test('a press on a channel shows at once that it was taken', async () => {
  await open('Withdraw');
  fireEvent.press(screen.getByRole('button', {name: handleInOutDataGet('Withdraw').title()}));
  expect(screen.getByRole('progressbar')).toBeTruthy();
  await wait();
});

test('the balance is read every ten seconds and on return, but not under another screen, and nobody hears of a failure', async () => {
  const {store, sentTo, replies} = await open('Withdraw');
  await wait(20_000);
  await act(async () => void store.dispatch(pushRoute('walletCurrency')));
  await wait(30_000);
  expect(sentTo(BALANCE)).toHaveLength(3);
  replies[BALANCE] = 'offline';
  await act(async () => void store.dispatch(popRoute()));
  await wait();
  expect([sentTo(BALANCE).length, screen.queryByText(t('http.HttpConnectError'))]).toEqual([4, null]);
  await wait(3000);
  expect(screen.queryByText('1,234.50')).toBeNull();
});
