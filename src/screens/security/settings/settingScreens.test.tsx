import {act, fireEvent, screen} from '@testing-library/react-native';
import {ChatStore} from '@/core/chat/chatStore';
import {UserType} from '@/core/config/userTypes';
import {LanguageList} from '@/core/language/languageList';
import {openRoute, press, wait} from '@/core/navigation/routeForTests';
import {API_PATHS} from '@/core/network/apiPaths';
import {holdNext, ok} from '@/core/network/platformForTests';
import {Loading} from '@/core/overlay/Loading';
import {AppStorage, type SavedAccount} from '@/core/storage/appStorage';
import {AccountChangeScreen} from './AccountChangeScreen';
import {CreditSettingScreen} from './CreditSettingScreen';
import {SettingScreen} from './SettingScreen';

jest.useFakeTimers();

const offer = (...codes: string[]) => (LanguageList.languageArray = codes.map((LanguageCode) => ({LanguageCode})));

beforeEach(async () => {
  jest.advanceTimersByTime(5000);
  offer('EN', 'MY');
  await AppStorage.setLanguage('en');
});

const saved = (UID: string, IsRemember = true): SavedAccount => ({
  Account: UID,
  UID,
  NickName: `Name of ${UID}`,
  Password: 'secret1',
  AvatarId: 1,
  AvatarImg: '',
  IsRemember,
});

test('a privacy switch moves only once the platform has agreed', async () => {
  const {replies, sentTo, store} = openRoute('setting', SettingScreen, {});
  await wait();
  expect(screen.queryByLabelText('UID')).toBeNull();
  act(() => void store.dispatch({type: 'APP_GET_USER', payload: {Currency: 'MYR'}}));
  const flip = async () => {
    fireEvent(screen.getByLabelText('UID'), 'valueChange');
    await wait(2500);
    return store.getState().user.IsShowPlayerCode;
  };
  expect(screen.queryByLabelText('Email')).toBeNull();
  expect(await flip()).toBe(true);
  replies[API_PATHS.API_SETTING_SWITCH] = ok();
  expect(await flip()).toBe(false);
  expect(sentTo(API_PATHS.API_SETTING_SWITCH).at(-1)).toEqual({SwitchValue: false, OperationType: 2});

  const release = holdNext(API_PATHS.API_SETTING_SWITCH);
  expect(await flip()).toBe(false);
  // As the back button does. The user then comes again.
  act(() => void Loading.hidden(true));
  expect(await flip()).toBe(true);
  release();
  await wait();
  expect(store.getState().user.IsShowPlayerCode).toBe(true);
});

test('clearing the storage says how it went', async () => {
  jest.spyOn(ChatStore, 'deleteContacts').mockReturnValueOnce(false).mockReturnValueOnce(true);
  openRoute('setting', SettingScreen, {});
  await wait();
  for (const told of ['Fail', 'Successful']) {
    await press('Clear storage');
    await press('OK');
    expect(screen.getByText(told)).toBeTruthy();
    await wait(2000);
  }
});

test.each([
  ['setting', SettingScreen, ''],
  ['C_Setting', CreditSettingScreen, 'ALI001'],
] as const)('a logout from %s hands on no password that was not to be remembered', async (route, screenClass, uid) => {
  await AppStorage.setLoginStatus({...saved('ALI001', false), Token: 'first', LoginTime: ''});
  const {top, store} = openRoute(route, screenClass, {});
  await wait();
  await press('Sign out');
  await press('OK');
  expect(top()).toMatchObject({routeName: 'login', params: {uid, password: '', IsRemember: false}});
  expect(store.getState().user.Token).toBeNull();
});

test.each([
  ['setting', SettingScreen, UserType.CASH_PALAYER],
  ['C_Setting', CreditSettingScreen, UserType.CREDIT_MEMBER],
] as const)('in %s only contacts and PIN wait for an account that cannot be read', async (route, screenClass, type) => {
  const {top, replies, store} = openRoute(route, screenClass, {}, {state: {user: {UserType: type}}});
  for (const row of [/Mobile \/ Email/, 'Reset Transaction PIN']) {
    await press(row);
    expect([top()?.routeName, !!screen.queryByText('Payment PIN')]).toEqual([route, false]);
    await wait(2000);
  }
  replies[API_PATHS.API_GET_ACCOUNT_INFO] = ok({Currency: 'MYR'});
  await press(/Mobile \/ Email/);
  expect(top()?.routeName).toBe('bindChange');
  act(() => void store.dispatch({type: 'Navigation/POP'}));
  await press('Sign out');
  await press('OK');
  expect(top()?.routeName).toBe('login');
});

test.each([
  ['', true, 1, 'phoneChange'],
  ['123456789', true, 1, 'verifyCode'],
  ['123456789', true, 0, 'C_Setting'],
  ['123456789', true, 3, 'emailNew'],
  ['123456789', false, 0, 'C_Setting'],
])(
  "a credit member's PIN row with the phone %p, a PIN (%p) and the code rule %i leads to %s",
  async (Mobile, hasPin, EnableType, route) => {
    const user = {UserType: UserType.CREDIT_MEMBER, Currency: 'MYR', Mobile, IsSettingServicePassWord: hasPin};
    const app = {VerifyConfig: {ChangePaymentPassword: {EnableType}}};
    const {top} = openRoute('C_Setting', CreditSettingScreen, {}, {state: {user, app}});
    await press('Reset Transaction PIN');
    if (screen.queryByRole('button', {name: 'OK'})) await press('OK');
    expect([top()?.routeName, !!screen.queryByText('Payment PIN')]).toEqual([route, !hasPin]);
  },
);

test('the switcher lists the other accounts, and removes one in edit mode', async () => {
  for (const uid of ['ali001', 'BEN002']) await AppStorage.saveLoginAccounts(saved(uid));
  openRoute('accountChange', AccountChangeScreen, {}, {state: {user: {UID: 'ALI001'}}});
  await wait();
  expect(screen.queryByText('Name of ali001')).toBeNull();
  await press('Edit');
  await press('Delete');
  await press('OK');
  expect(screen.queryByText('Name of BEN002')).toBeNull();
  expect(await AppStorage.getLoginAccounts()).toEqual([saved('ali001')]);
});

describe('the language', () => {
  test('stays as it was when the platform cannot be told, and is stored when it can', async () => {
    const {replies, sentTo} = openRoute('setting', SettingScreen, {});
    await wait();
    async function chooseMalay() {
      await press('English');
      await press('Malay');
      await wait(2000);
      return AppStorage.getLanguage();
    }
    expect(await chooseMalay()).toBe('en');
    replies[API_PATHS.API_CHANGE_LANGE] = ok();
    expect(await chooseMalay()).toBe('ms');
    expect(sentTo(API_PATHS.API_CHANGE_LANGE).at(-1)).toEqual({Language: 'my'});
  });

  test("gives way to the platform's first when that no longer offers it", async () => {
    offer('TH', 'ZH');
    const {store} = openRoute('setting', SettingScreen, {});
    await wait();
    expect([store.getState().i18n.locale, await AppStorage.getLanguage()]).toEqual(['th', 'th']);
  });
});
