import {ok, pretendPlatform} from '@/core/start/platformForTests';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {makeStore} from '@/core/store/storeForTests';
import {doUserDataGet, doUserInfoGet} from '@/domain/user/accountCalls';
import {
  doOrderInfoGet,
  doWalletInfoGet,
  doWalletQuery,
  inMainCurrency,
  switchMainCurrency,
  takeMainCurrency,
} from './walletCalls';

jest.useFakeTimers();

test('an answer sets fields, also to zero and false, and clears none', () => {
  const store = makeStore({wallet: {CashBalance: 5, RewardBalance: 7, IsSettingServicePassWord: true}});
  store.dispatch({type: ACTION_TYPES.APP_GET_WALLET_INFO, payload: null});
  const payload = {CashBalance: null, RewardBalance: 0, IsSettingServicePassWord: false};
  store.dispatch({type: ACTION_TYPES.APP_GET_WALLET_INFO, payload});
  expect(store.getState().wallet).toMatchObject({CashBalance: 5, RewardBalance: 0, IsSettingServicePassWord: false});
});

test.each([
  [1, [1, 3]],
  [3, [1, 2, 3]],
  [-1, [1, 2, 3]],
  [undefined, [1, 2, 3]],
])('removing the card at %s leaves %j', (payload, left) => {
  const store = makeStore({wallet: {bankList: [{Id: 1}, {Id: 2}, {Id: 3}]}});
  store.dispatch({type: ACTION_TYPES.APP_REMOVE_BANK, payload});
  expect(store.getState().wallet.bankList.map(({Id}) => Id)).toEqual(left);
});

test('nothing of a wallet outlasts the login', () => {
  const store = makeStore({wallet: {CashBalance: 5, bankList: [{Id: 1}], IsRechargeRecord: true}});
  store.dispatch({type: ACTION_TYPES.APP_CONFIG_LOGIN_EXPIRED});
  expect(store.getState().wallet).toEqual(makeStore().getState().wallet);
});

test('what comes for the currency that was the main one a moment ago stays out of the store', async () => {
  pretendPlatform({'': ok({Currency: 'MYR', CashBalance: 99, Order: {IsRechargeRecord: true}})});
  const store = makeStore({user: {Token: 'first', Currency: 'MYR', CashBalance: 99}});
  const then = jest.fn();
  const readings = [
    doWalletInfoGet('MYR', {then}),
    doWalletQuery({then}),
    doOrderInfoGet('MYR', then),
    doUserInfoGet(then),
    doUserDataGet({then}),
  ];
  readings.forEach((read) => store.dispatch(read));
  store.dispatch(takeMainCurrency('THB'));
  await jest.advanceTimersByTimeAsync(100);
  expect(then).toHaveBeenCalledTimes(readings.length);
  const {user, wallet} = store.getState();
  expect([user.Currency, user.CashBalance, wallet.CashBalance, wallet.IsRechargeRecord]).toEqual([
    'THB',
    undefined,
    undefined,
    false,
  ]);
});

test('a change of the main currency that the server has taken is not sent again', async () => {
  const {requests} = pretendPlatform({'': ok()});
  const store = makeStore({user: {Token: 'first', Currency: 'MYR'}});
  const step = jest.fn();
  store.dispatch(switchMainCurrency('THB'));
  await jest.advanceTimersByTimeAsync(100);
  store.dispatch(inMainCurrency(step));
  expect([step.mock.calls.length, requests.length]).toEqual([1, 1]);
});
