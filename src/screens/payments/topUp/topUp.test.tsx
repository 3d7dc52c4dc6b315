import {act, fireEvent, screen} from '@testing-library/react-native';
import {pushRoute} from '@/core/navigation/navActions';
import {openRoute, press, type, wait} from '@/core/navigation/routeForTests';
import {API_PATHS} from '@/core/network/apiPaths';
import {ok, type Reply} from '@/core/network/platformForTests';
import {Toast} from '@/core/overlay/Toast';
import type {OrderParams} from '@/domain/orders/orderParams';
import {t} from '@/i18n';
import {WebFrame} from '@/platform/views/WebFrame';
import type {WebFrameProps} from '@/platform/views/WebFrame.types';
import {TransferBankInScreen} from './TransferBankInScreen';
import {TransferBankPreScreen} from './TransferBankPreScreen';
import {TransferFastInScreen} from './TransferFastInScreen';
import {TransferFastWebScreen} from './TransferFastWebScreen';

const {API_BANK_IN: APPLY, API_BANK_IN_BANK_LIST: BANK_LIST} = API_PATHS;
const {frameHandle} =
  jest.requireMock<typeof import('@/platform/views/__mocks__/WebFrame')>('@/platform/views/WebFrame');

const BANKS = [
  {Id: 1, BankCode: 'MAY_MYR', BankName: 'Maybank', Currency: 'MYR'},
  {Id: 2, BankCode: 'TNGMYR', BankName: 'Wallet', Currency: 'MYR'},
  {Id: 3, BankCode: 'OCBC', BankName: 'Jakarta', Currency: 'IDR'},
];

beforeAll(() => jest.useFakeTimers());
afterEach(() => act(() => void Toast.hidden()));

const offeredBanks = () =>
  screen.getAllByLabelText(/^(Maybank|Wallet|Jakarta)$/).map(({props}) => String(props.accessibilityLabel));

async function choose(bank: string) {
  await press(bank);
  await wait();
}

describe('the amount of a bank top-up', () => {
  function begin(reply: Reply, newest: Reply) {
    const params = {IsVip: true, Currency: 'MYR', IsBindSuperiorBank: true, SuperiorBankId: 1, RechargeAmount: '1.00'};
    const app = openRoute('transferBankIn', TransferBankInScreen, params, {
      replies: {[APPLY]: reply, [BANK_LIST]: ok(BANKS), [API_PATHS.API_APPLY_RECORD_GET]: newest},
    });
    type(/^Amount/, '1000.5');
    return app;
  }

  async function apply(reply: Reply, newest: Reply = 'offline') {
    const app = begin(reply, newest);
    await press('Next');
    return app;
  }

  test('opens its order with the bound bank', async () => {
    const {sentTo, top, stack} = await apply(ok({OrderCode: 'O1'}));
    expect(JSON.stringify(sentTo(APPLY))).toBe(
      '[{"BankId":"","RechargeAmount":"1000.50","ScoreCategory":1,"SuperiorBankId":1,"Currency":"MYR"}]',
    );
    expect([stack(), top()?.params]).toEqual([['tab', 'transferBankUpload'], {OrderCode: 'O1', IsVip: true}]);
  });

  test('stays, with a failure, when the answer holds no order', async () => {
    const {stack} = await apply(ok(null));
    expect(stack()).toEqual(['tab', 'transferBankIn']);
    expect(screen.getByText('Network connect error')).toBeTruthy();
  });

  test.each<[string, Reply, number, boolean]>([
    ['was lost', 'offline', 1000.5, false],
    ['was lost before, so that another is refused', {Status: 'E100'}, 1000.5, false],
    ['came without it', ok(null), 1000.5, false],
    ['was lost before, for another amount', {Status: 'E100'}, 500, true],
  ])('finds its order when the answer %s', async (_, reply, TransferAmount, isEarlier) => {
    const {top} = await apply(reply, ok({OrderCode: 'O2', Status: 0, TransferAmount}));
    expect(top()).toMatchObject({routeName: 'transferBankUpload', params: {OrderCode: 'O2', isEarlier}});
  });

  test.each<[string, Reply]>([
    ['comes', ok({OrderCode: 'O1', TransferAmount: 1000.5})],
    ['is lost', 'offline'],
  ])('tells who has left the form which order it is when the answer %s', async (_, reply) => {
    const newest = ok({OrderCode: 'O1', Status: 0, TransferAmount: 1000.5});
    const {store, top} = begin(reply, newest);
    fireEvent.press(screen.getByRole('button', {name: 'Next'}));
    act(() => void store.dispatch({type: 'Navigation/POP'}));
    await wait();
    expect(top()).toMatchObject({routeName: 'transferBankUpload', params: {OrderCode: 'O1', isEarlier: true}});
  });

  test.each([
    ['shows already', 0, ['tab', 'transferBankUpload']],
    ['has been cancelled since', 4, ['tab']],
  ])('does not open an order late that %s', async (_, Status, left) => {
    const {store, stack} = begin(ok({OrderCode: 'O1', Status: 0}), ok({OrderCode: 'O1', Status}));
    fireEvent.press(screen.getByRole('button', {name: 'Next'}));
    act(() => {
      store.dispatch({type: 'Navigation/POP'});
      if (Status === 0) store.dispatch(pushRoute('transferBankUpload', {OrderCode: 'O1'}));
    });
    await wait();
    expect(stack()).toEqual(left);
  });

  test.each(['E263', 'E269'])('goes on to another bank after %s', async (Status) => {
    const {top} = await apply({Status});
    if (Status === 'E263') await press('OK');
    expect(top()).toMatchObject({routeName: 'transferBankPre', params: {Banks: BANKS, RechargeAmount: '1000.50'}});
  });
});

describe('the choice of a receiving bank', () => {
  async function bind(reply: Reply) {
    const params = {IsVip: false, Currency: 'MYR', Banks: BANKS.slice(0, 2), RechargeAmount: '5.00'};
    const replies = {[APPLY]: reply, [BANK_LIST]: ok(BANKS.slice(2)), [API_PATHS.API_USER_PROTOCOL]: ok('')};
    const app = openRoute('transferBankPre', TransferBankPreScreen, params, {replies, below: ['wallet']});
    await wait();
    expect(screen.getByText(t('page.Wallet_BankIn_Tip06'))).toBeOnTheScreen();
    await press('Please select bank account');
    await press('OK');
    expect(offeredBanks()).toEqual(['Wallet', 'Maybank']);
    await choose('Maybank');
    fireEvent.press(screen.getByRole('checkbox'));
    await wait();
    await press('Next');
    return app;
  }

  test('stands when only the amount is refused', async () => {
    const {top} = await bind({Status: 'E190', data: {Amount: 10}});
    expect(screen.getByText(`${t('http.E190')}10.00`)).toBeOnTheScreen();
    expect(top()).toMatchObject({routeName: 'transferBankIn', params: {IsBindSuperiorBank: true, SuperiorBankId: 1}});
  });

  test('ends at the wallet when the bank is unavailable', async () => {
    const {stack} = await bind({Status: 'E263'});
    await press('OK');
    expect(stack()).toEqual(['tab', 'wallet']);
  });

  test('starts again from a fresh list when the server asks for that', async () => {
    await bind({Status: 'E269'});
    await press('OK');
    expect(screen.getByRole('button', {name: 'Next'})).toBeDisabled();
    await press('Please select bank account');
    await press('OK');
    expect(offeredBanks()).toEqual(['Jakarta']);
  });
});

test('an instant top-up offers the banks of its currency, and opens no page that is none', async () => {
  const replies = {[API_PATHS.API_FAST_IN]: ok({Url: 'javascript:alert(1)'})};
  const {sentTo, top} = openRoute(
    'transferFastIn',
    TransferFastInScreen,
    {Currency: 'IDR', BankList: BANKS},
    {replies},
  );
  type(/^Amount/, '50000');
  await press('Please select bank');
  expect(offeredBanks()).toEqual(['Jakarta']);
  await choose('Jakarta');
  await press('Next');
  expect(sentTo(API_PATHS.API_FAST_IN)).toEqual([
    {BankType: 2, BankCode: 'OCBC', Currency: 'IDR', RechargeAmount: '50000'},
  ]);
  expect(screen.getByText(t('http.HttpConnectError'))).toBeOnTheScreen();
  expect(top()?.routeName).toBe('transferFastIn');
});

test('an instant top-up that is accepted just after Back still opens its page', async () => {
  const replies = {[API_PATHS.API_FAST_IN]: ok({Url: 'https://pay.example/1'})};
  const {top} = openRoute('transferFastIn', TransferFastInScreen, {Currency: 'IDR', BankList: BANKS}, {replies});
  type(/^Amount/, '50000');
  await press('Please select bank');
  await choose('Jakarta');
  fireEvent.press(screen.getByRole('button', {name: 'Next'}));
  act(() => (screen.UNSAFE_getByType(TransferFastInScreen).instance as TransferFastInScreen).navBack());
  // The filter lets a step through in the very millisecond of the last.
  jest.setSystemTime(Date.now() + 1);
  await wait();
  const order = {Currency: 'IDR', TransferAmount: '50000', isEarlier: true};
  expect(top()).toMatchObject({routeName: 'transferFastWeb', params: order});
});

describe('the payment page', () => {
  const frame = () => screen.UNSAFE_getByType(WebFrame).props as WebFrameProps;
  const open = (order: OrderParams = {}) =>
    openRoute(
      'transferFastWeb',
      TransferFastWebScreen,
      {Url: 'https://pay.example/1', Currency: 'MYR', ...order},
      {
        below: ['wallet', 'transferFastIn'],
      },
    );

  test('says that it is late, and is still told the language, once', async () => {
    open();
    await wait(15_000);
    expect(screen.queryByRole('progressbar')).toBeNull();
    expect(screen.getByText(t('http.HttpTimeOut'))).toBeOnTheScreen();
    act(() => [frame().onLoad, frame().onLoadEnd, frame().onLoadEnd].forEach((tell) => tell?.()));
    expect(frameHandle.postMessage.mock.calls).toEqual([['{"language":"en"}']]);
    expect(screen.queryByText(t('http.HttpTimeOut'))).toBeNull();
  });

  test('comes again after the phone has ended it, while its user was in his bank’s app', async () => {
    frameHandle.postMessage.mockClear();
    open();
    const ended = screen.UNSAFE_getByType(WebFrame);
    const load = () => act(() => [frame().onLoad, frame().onLoadEnd].forEach((tell) => tell?.()));
    load();
    act(() => frame().onCrash?.());
    expect(() => ended.props as unknown).toThrow();
    load();
    expect(frameHandle.postMessage.mock.calls).toEqual(Array(2).fill(['{"language":"en"}']));
    expect(screen.queryByRole('alert')).toBeNull();
  });

  test('tells of an error page until a sound one has loaded', () => {
    open();
    act(() => [frame().onError, frame().onLoad, frame().onLoadEnd].forEach((tell) => tell?.()));
    expect(screen.getByText(t('http.HttpConnectError'))).toBeOnTheScreen();
    act(() => frame().onLoad?.());
    expect(screen.queryByText(t('http.HttpConnectError'))).toBeNull();
  });

  test('can be left without a network', async () => {
    const {stack} = open();
    act(() => frame().onLoadEnd?.());
    await wait();
    await press('Back');
    expect(stack()).toEqual(['tab', 'wallet']);
  });

  test('says for which amount it is, if its form had been left', () => {
    open({TransferAmount: '500.00', isEarlier: true});
    act(() => frame().onLoadEnd?.());
    expect(screen.getByText(/^This is your earlier order for MYR 500\.00/)).toBeOnTheScreen();
  });
});
