import {pushRoute} from '@/core/navigation/navActions';
import {mainStack} from '@/core/navigation/navUtil';
import {API_PATHS} from '@/core/network/apiPaths';
import {ok, pretendPlatform, type Reply} from '@/core/network/platformForTests';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {makeStore} from '@/core/store/storeForTests';
import {accountSummary, doUserInfoGet} from '@/domain/user/accountCalls';
import {doBankAdd} from './addCard';
import {
  doOrderInfoGet,
  inMainCurrency,
  mainWallet,
  switchMainCurrency,
  takeMainCurrency,
  walletOf,
} from './walletCalls';

jest.useFakeTimers();

test('an answer sets fields, also to zero and false, and clears none', () => {
  const store = makeStore({wallet: {CashBalance: 5, RewardBalance: 7, IsSettingServicePassWord: true}});
  store.dispatch({type: ACTION_TYPES.APP_GET_WALLET_INFO, payload: null});
  const payload = {CashBalance: null, RewardBalance: 0, IsSettingServicePassWord: false};
  store.dispatch({type: ACTION_TYPES.APP_GET_WALLET_INFO, payload});
  expect(store.getState().wallet).toMatchObject({CashBalance: 5, RewardBalance: 0, IsSettingServicePassWord: false});
});

test('a card is removed by its id, also from a list that was read again since', () => {
  const store = makeStore({wallet: {bankList: [{Id: 2}, {Id: 3}]}});
  for (const id of [1, 3]) store.dispatch({type: ACTION_TYPES.APP_REMOVE_BANK, id});
  expect(store.getState().wallet.bankList).toEqual([{Id: 2}]);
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
  const about = {Currency: 'MYR'};
  const readings = [
    walletOf.ask(about, then),
    mainWallet.ask(about, then),
    doOrderInfoGet('MYR', then),
    doUserInfoGet(then),
    accountSummary.ask(about, then),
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

const CARD = {
  type: 'BANK_ADD_LIST',
  AccountName: 'Aisyah',
  selBank: {Id: 7, BankCode: 'SCB'},
  BankCard: '12345678',
  Currency: 'THB',
} as const;
const SAVED = [{Id: 3, BankCode: 'SCB', BankCard: '12345678', BankAccountName: 'AISYAH'}];
const MISSPELT = SAVED.map((card) => ({...card, BankAccountName: 'Aisyha'}));

test.each<[string, Reply, object[], string[]]>([
  ['is saved', ok(), [], ['bank', 'redHistory']],
  ['is saved, although the answer is lost', 'offline', SAVED, ['bank', 'redHistory']],
  ['was saved by an earlier press', {Status: 'E100'}, SAVED, ['bank', 'redHistory']],
  ['is refused', {Status: 'E100'}, [], ['bank', 'bankAdd', 'verifyCode', 'redHistory']],
  ['was saved in another name', {Status: 'E100'}, MISSPELT, ['bank', 'bankAdd', 'verifyCode', 'redHistory']],
])('a card that %s closes its forms, also under another screen', async (_, reply, cards, left) => {
  pretendPlatform({[API_PATHS.API_BANK_BIND]: reply, [API_PATHS.API_BANK_LIST_USER]: ok(cards)});
  const store = makeStore({user: {Token: 'first'}});
  store.dispatch({type: 'Navigation/RESET', routeName: 'bank'});
  store.dispatch(pushRoute('bankAdd', CARD));
  store.dispatch(pushRoute('verifyCode', CARD));
  store.dispatch(pushRoute('redHistory'));
  store.dispatch(doBankAdd(CARD));
  await jest.advanceTimersByTimeAsync(3000);
  expect(mainStack(store.getState().nav).map(({routeName}) => routeName)).toEqual(left);
});

test('a card whose form was left closes no form that was opened since', async () => {
  pretendPlatform({[API_PATHS.API_BANK_BIND]: ok()});
  const store = makeStore({user: {Token: 'first'}});
  store.dispatch({type: 'Navigation/RESET', routeName: 'bank'});
  store.dispatch(pushRoute('bankAdd', CARD));
  store.dispatch(doBankAdd(CARD));
  store.dispatch({type: 'Navigation/POP'});
  store.dispatch(pushRoute('bankAdd', CARD));
  await jest.advanceTimersByTimeAsync(100);
  expect(mainStack(store.getState().nav).map(({routeName}) => routeName)).toEqual(['bank', 'bankAdd']);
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
