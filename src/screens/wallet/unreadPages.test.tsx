import {screen} from '@testing-library/react-native';
import {openRoute, press, wait} from '@/core/navigation/routeForTests';
import type {ScreenClass} from '@/core/navigation/routeTable';
import {API_PATHS} from '@/core/network/apiPaths';
import {ok, type Reply} from '@/core/network/platformForTests';
import {t} from '@/i18n';
import {BankScreen} from './bank/BankScreen';
import {WalletScreen} from './channels/WalletScreen';
import {WalletCurrencyScreen} from './currencies/WalletCurrencyScreen';

jest.useFakeTimers();
afterEach(() => wait(3000));

test.each<['wallet' | 'bank' | 'walletCurrency', ScreenClass, string, Reply, RegExp]>([
  ['wallet', WalletScreen, API_PATHS.API_ORDER_INFO, ok({MenuItem: [{Code: 'MoMoFastTopUp'}]}), /MoMo/],
  ['bank', BankScreen, API_PATHS.API_BANK_LIST_USER, ok([]), /Add bank account/i],
  ['walletCurrency', WalletCurrencyScreen, API_PATHS.API_WALLET_ALL, ok({List: [{Currency: 'THB'}]}), /THB/],
])(
  'without a connection %s shows no amounts, and can be read again',
  async (route, screenClass, api, reply, content) => {
    const state = {user: {Currency: 'MYR'}, app: {showMoney: true}};
    const {replies} = openRoute(route, screenClass, {}, {state});
    await wait(3000);
    expect(screen.queryByText(/\d/)).toBeNull();
    replies[api] = reply;
    await press(t('page.Common_Retry_Click'));
    // The wallet's balance still cannot be read, which a toast says.
    await wait(3000);
    expect(screen.getByText(content)).toBeOnTheScreen();
    expect(screen.queryByText(t('page.Common_Retry_Click'))).toBeNull();
  },
);
