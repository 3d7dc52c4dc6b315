import {act, screen} from '@testing-library/react-native';
import {openRoute, wait} from '@/core/navigation/routeForTests';
import {API_PATHS} from '@/core/network/apiPaths';
import {ok} from '@/core/network/platformForTests';
import {DEVICE_EVENTS, emitDeviceEvent} from '@/core/store/deviceEvents';
import {WalletCurrencyScreen} from './WalletCurrencyScreen';

jest.useFakeTimers();

const WALLETS = API_PATHS.API_WALLET_ALL;

async function open() {
  const List = [
    {Currency: 'IDR', CashBalance: 1234.5},
    {Currency: 'MYR', CashBalance: 1234.567},
  ];
  const state = {user: {Currency: 'MYR'}, app: {Currency: [{Currency: 'MYR'}], showMoney: true}};
  const app = openRoute('walletCurrency', WalletCurrencyScreen, {}, {replies: {[WALLETS]: ok({List})}, state});
  await wait();
  return app;
}

test('shows the main wallet first, cuts the balances, and has the menus offer a new wallet', async () => {
  const {store} = await open();
  expect(screen.getAllByText(/^1,23/).map(({children}) => children[0])).toEqual(['1,234.56', '1,234']);
  expect(store.getState().app.Currency).toEqual([{Currency: 'MYR'}, {Currency: 'IDR'}]);
});

test('wallets whose balances cannot be read again stay, without a figure and without a word', async () => {
  const {replies} = await open();
  replies[WALLETS] = {Status: 'E119'};
  act(() => emitDeviceEvent(DEVICE_EVENTS.ACCOUNT_CHANGED));
  await wait(4000);
  expect(screen.queryByText(/^Insufficient balance/)).toBeNull();
  expect([screen.queryByText(/^1,23/), screen.getByTestId('wallet-IDR')]).toEqual([null, expect.anything()]);
});
