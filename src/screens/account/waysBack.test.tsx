import {act, fireEvent, screen} from '@testing-library/react-native';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {popRoute} from '@/core/navigation/navActions';
import {mainStack} from '@/core/navigation/navUtil';
import {press, type, wait} from '@/core/navigation/routeForTests';
import type {ScreenClass} from '@/core/navigation/routeTable';
import {ok, pretendPlatform, type Reply} from '@/core/network/platformForTests';
import {goMainPage} from '@/core/session/goMainPage';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {t} from '@/i18n';
import {permissions} from '@/platform/device/permissions';
import {BindContactScreen} from './binding/BindContactScreen';
import {BindDeviceScreen} from './binding/BindDeviceScreen';
import {PasswordSetScreen} from './recovery/PasswordSetScreen';
import {UidChooseScreen} from './recovery/UidChooseScreen';
import {RegisterScreen} from './register/RegisterScreen';
import {RegisterStatusScreen} from './register/RegisterStatusScreen';
import {openScreen} from './screensForTests';
import {ForcePasswordSetScreen} from './signIn/ForcePasswordSetScreen';
import {LoginScreen} from './signIn/LoginScreen';

jest.useFakeTimers();
afterEach(() => jest.restoreAllMocks());

const ALI = {Token: 'first', BandingType: 0, UserType: 11, Code: '1', UID: 'ALI123', UserId: '1'};
const TYPED = {account: 'ali123', password: 'secret1'};
const FOUND = {userInfo: ALI, uidArr: [ALI], smsInfo: {}};

test.each<[string, ScreenClass, object]>([
  ['choice of a UID', UidChooseScreen, FOUND],
  ['new password', PasswordSetScreen, FOUND],
  ['demanded password', ForcePasswordSetScreen, TYPED],
])('the %s has a back button only where the system has none', async (_, screenClass, params) => {
  const system = jest.replaceProperty(DeviceInfo, 'deviceOS', 'android');
  openScreen(screenClass, params);
  expect(screen.queryByRole('button', {name: 'Back'})).toBeNull();

  system.replaceValue('ios');
  const {topRoute} = openScreen(screenClass, params);
  await press('Back');
  expect(topRoute()).toBe('login');
});

test.each<[string, ScreenClass, object]>([
  ['device', BindDeviceScreen, {...ALI, ...TYPED, PhoneNo: '60-1234567'}],
  ['contact', BindContactScreen, {UserType: 11}],
])('the user may sign in where a %s may be bound already', async (_, screenClass, params) => {
  const {topRoute} = openScreen(screenClass, params, 'offline');
  if (screen.queryByLabelText('Please enter mobile number')) type('Please enter mobile number', '198765432');
  type('Please enter OTP', '123456');
  await press('OK');
  await wait(2000);
  pretendPlatform({'': {Status: 'E178', data: 4}});
  await press('OK');
  // A wrong code tells nothing of the first try.
  expect(screen.getByText('SMS verification code error, you can try again 4 times')).toBeTruthy();
  await press('OK');
  pretendPlatform({'': {Status: 'E279'}});
  await press('OK');
  expect(screen.getByText(t('http.E279'))).toBeTruthy();
  expect(topRoute()).toBe('passwordForget');
  await press('Sign in');
  expect(topRoute()).toBe('login');
});

function fillPassword() {
  type('New password', 'fresh123');
  type('Confirm password', 'fresh123');
}

const fillCode = () => type('Please enter OTP', '123456');

async function fillRegistration() {
  type('Please enter UID', 'newbie01');
  type('Please set a password', 'fresh123');
  type('Please confirm password', 'fresh123');
  type('Please enter mobile number', '198765432');
  fillCode();
  fireEvent.press(screen.getByRole('checkbox'));
  await wait();
}

test('a newcomer who keeps the camera to himself names his referrer by hand', async () => {
  const {topRoute} = openScreen(LoginScreen, {});
  await wait();
  jest.mocked(permissions.check).mockResolvedValueOnce('undetermined');
  await press('Register');
  await press('Cancel');
  expect(topRoute()).toBe('referrerNo');
});

test('a UID that is taken after a registration without an answer is marked, and may be signed in with', async () => {
  const {store, topRoute} = openScreen(RegisterScreen, {referrerInfo: ALI}, 'offline');
  await fillRegistration();
  await press('OK');
  await wait(2000);
  pretendPlatform({'': {Status: 'E148'}});
  await press('OK');
  expect(screen.getByText('Your earlier try may have worked.')).toBeTruthy();
  await press('Cancel');
  expect([topRoute(), screen.queryAllByText('UID already exists').length]).toEqual(['passwordForget', 1]);
  type('Please set a password', 'another1');
  await press('Check');
  await press('Sign in');
  // Nobody knows which password counts, or whether the account is another's.
  expect(mainStack(store.getState().nav)).toMatchObject([{routeName: 'login', params: {uid: 'newbie01'}}]);
  expect(mainStack(store.getState().nav)[0]?.params).not.toHaveProperty('password');
});

test('a new password without an answer, whose code has run out since, leads back to another code', async () => {
  openScreen(PasswordSetScreen, FOUND, 'offline');
  fillPassword();
  await press('OK');
  await wait(2000);
  pretendPlatform({'': {Status: 'E208'}});
  await press('OK');
  expect(screen.getByText('Verification code timed out')).toBeTruthy();
});

describe('an answer that comes after the user has gone back and signed in anew', () => {
  const REGISTERED = {uid: 'ali123', password: 'secret1', result: ALI};
  const LATE = ok({...ALI, Token: 'late'});

  test.each<[string, ScreenClass, object, () => unknown, button: string, Reply]>([
    ['a bound device', BindDeviceScreen, {...ALI, ...TYPED, PhoneNo: '60-1234567'}, fillCode, 'OK', LATE],
    ['a recovered password', PasswordSetScreen, FOUND, fillPassword, 'OK', ok()],
    ['a demanded password', ForcePasswordSetScreen, TYPED, fillPassword, 'OK', ok()],
    ['a registration', RegisterScreen, {referrerInfo: ALI}, fillRegistration, 'OK', LATE],
    ['a failed first sign-in', RegisterStatusScreen, REGISTERED, wait, 'Done', 'offline'],
  ])('leaves that session alone: %s', async (_, screenClass, params, fill, button, reply) => {
    const {store, topRoute, sent} = openScreen(screenClass, params, reply);
    const answer = globalThis.fetch;
    globalThis.fetch = (...request) => new Promise((resolve) => setTimeout(() => resolve(answer(...request)), 5000));
    await fill();
    await press(button);
    act(() => {
      store.dispatch(popRoute());
      store.dispatch({type: ACTION_TYPES.APP_LOGIN, payload: {...ALI, Token: 'second'}});
      store.dispatch(goMainPage(ALI.UserType));
    });
    await wait(10_000);
    expect([sent().length, topRoute(), store.getState().user.Token]).toEqual([1, 'games', 'second']);
  });
});
