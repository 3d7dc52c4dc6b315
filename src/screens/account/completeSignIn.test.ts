import {mainStack} from '@/core/navigation/navUtil';
import {pretendPlatform} from '@/core/network/platformForTests';
import {AppStorage} from '@/core/storage/appStorage';
import type {AppStore} from '@/core/store/state';
import {makeStore} from '@/core/store/storeForTests';
import {completeSignIn} from './completeSignIn';
import {ensureDeviceUuid} from './deviceAttributes';
import {signInNewAccount} from './register/registerCalls';

jest.mock('@/core/overlay/Loading', () => ({Loading: {show: jest.fn(), hidden: jest.fn()}}));
jest.mock('@/core/overlay/Toast', () => ({Toast: {}}));

const ANSWER = {Token: 'token', BandingType: 0, UserType: 11, Code: '1', UID: 'ALI123', NickName: 'Ali', AvatarId: 3};
const TYPED = {account: 'ali123', password: 'secret1', isRemember: true};
const FULL = new Error('The disk is full');

const routesOf = (store: AppStore) => mainStack(store.getState().nav).map(({routeName}) => routeName);

afterEach(() => jest.restoreAllMocks());

test.each([
  [1, 'tab', 'agent'],
  [9, 'C_P_tabs', 'agent'],
  [10, 'tab', 'agent'],
  [11, 'tab', 'kestov'],
  [15, 'C_tabs', 'kestov'],
  [50, 'tab', 'agent'],
])('user type %d lands in %s with the theme %s', async (UserType, tabSet, theme) => {
  const store = makeStore();
  await store.dispatch(completeSignIn({...ANSWER, UserType}, TYPED));
  expect([routesOf(store), store.getState().theme.currentTheme]).toEqual([[tabSet], theme]);
});

test('a sign-in that is not to be remembered leaves the saved account as it was', async () => {
  const store = makeStore();
  await AppStorage.setGameLoginId('game-1');
  await store.dispatch(completeSignIn(ANSWER, TYPED));
  expect(await AppStorage.getGameLoginId()).toBe('game-1');

  const again = {...TYPED, password: 'secret2', isRemember: false};
  await store.dispatch(completeSignIn({...ANSWER, Token: 'next'}, again, {forgetGameLogin: true}));
  const user = {UID: 'ALI123', NickName: 'Ali', AvatarId: 3, AvatarImg: ''};
  expect(await AppStorage.getLoginAccounts()).toMatchObject([{...user, Password: 'secret1', IsRemember: true}]);
  expect(await AppStorage.getLoginStatus()).toMatchObject({
    ...user,
    Account: 'ali123',
    Password: 'secret2',
    IsRemember: false,
    Token: 'next',
  });
  expect(await AppStorage.getGameLoginId()).toBeNull();
});

test('a storage that takes nothing keeps nobody out', async () => {
  for (const write of ['saveLoginAccounts', 'setLoginStatus', 'setGameLoginId'] as const)
    jest.spyOn(AppStorage, write).mockRejectedValue(FULL);
  const store = makeStore();
  await store.dispatch(completeSignIn(ANSWER, TYPED, {forgetGameLogin: true}));
  expect([routesOf(store), store.getState().user.Token]).toEqual([['tab'], 'token']);
});

describe("the device's UUID", () => {
  test('is one and the same, even when it is asked for twice at once and cannot be stored', async () => {
    jest.spyOn(AppStorage, 'setAppUUID').mockRejectedValue(FULL);
    const store = makeStore();
    const uuids = await Promise.all([store.dispatch(ensureDeviceUuid()), store.dispatch(ensureDeviceUuid())]);
    const {guid} = store.getState().app;
    expect(uuids).toEqual([guid, guid]);
    expect(uuids[0]).toMatch(/^[0-9A-F]{32}$/);
  });

  test('outlasts a start at which it could not be read', async () => {
    const first = await makeStore().dispatch(ensureDeviceUuid());
    jest.spyOn(AppStorage, 'getAppUUID').mockRejectedValueOnce(FULL);
    await makeStore().dispatch(ensureDeviceUuid());
    expect(await makeStore().dispatch(ensureDeviceUuid())).toBe(first);
  });
});

test('a new account that is sent to the sign-in screen keeps the red packet for which it was made', async () => {
  pretendPlatform({});
  const store = makeStore({user: {AngPaoCode: 'LUCKY1'}});
  const device = {DeviceModel: 'A1', OSType: 1, DeviceUId: 'U1'} as const;
  await store.dispatch(signInNewAccount(ANSWER, {...device, uid: 'ali123', password: 'secret1', result: ANSWER}));
  expect([routesOf(store), store.getState().user]).toMatchObject([['login'], {Token: null, AngPaoCode: 'LUCKY1'}]);
});
