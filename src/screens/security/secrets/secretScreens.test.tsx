import {screen} from '@testing-library/react-native';
import {openRoute, press, type, wait} from '@/core/navigation/routeForTests';
import {API_PATHS} from '@/core/network/apiPaths';
import {ok, type Reply} from '@/core/network/platformForTests';
import {AppStorage} from '@/core/storage/appStorage';
import {t} from '@/i18n';
import {connectionsAreSound} from '@/platform/device/appState';
import {PasswordChangeScreen} from './PasswordChangeScreen';
import {PinChangeScreen} from './PinChangeScreen';
import {PinSettingScreen} from './PinSettingScreen';

jest.useFakeTimers();
beforeEach(() => jest.advanceTimersByTime(5000));

const HOUR = 3_600_000;
const {API_CHANGE_PIN: PIN, API_PASSWORD_CHANGE: PASSWORD} = API_PATHS;
const setting = {replies: {[PIN]: ok(), [PASSWORD]: ok()}, state: {user: {UID: 'ALI001'}}};

async function submit(entries: Record<string, string>) {
  Object.entries(entries).forEach(([label, text]) => type(label, text));
  await press('OK');
}

test.each([
  [{}, {ChangeType: 1}, true],
  [{smsCode: '654321'}, {ChangeType: 2, SmsCode: '654321'}, false],
])('the PIN form opened with %j refuses a weak PIN and sends %j', async (params, fields, marksAsSet) => {
  const {sentTo, store, top} = openRoute('pinSetting', PinSettingScreen, params, setting);
  await submit({'Payment PIN': '000000', 'Confirm PIN': '000000'});
  expect(screen.getByText(t('http.CODE_NOT_SAFE'))).toBeTruthy();
  await submit({'Payment PIN': '135790', 'Confirm PIN': '135790'});
  expect(sentTo(PIN)).toEqual([{...fields, NewPassword: '135790'}]);
  expect([store.getState().user.IsSettingServicePassWord, top()?.routeName]).toEqual([marksAsSet, 'pinSetting']);
  await wait(2000);
  expect(top()?.routeName).not.toBe('pinSetting');
});

test('the change of a PIN takes exactly six digits, and sends the old one with the configured code', async () => {
  const {sentTo} = openRoute('pinChange', PinChangeScreen, {}, setting);
  await submit({'Old PIN': '246810', 'New PIN': '1357901', 'Confirm PIN': '1357901'});
  await submit({'New PIN': '135790', 'Confirm PIN': '135790'});
  expect(sentTo(PIN)).toEqual([{ChangeType: 1, NewPassword: '135790', OldPassWord: '246810', SmsCode: '907340'}]);
});

test('only the old password may hold odd signs, and a new one leads to the sign-in screen', async () => {
  const {sentTo, stack, top} = openRoute('passwordChange', PasswordChangeScreen, {}, setting);
  await submit({'Old password': 'old= 123', 'New password': 'new= 1234', 'Confirm password': 'new1234'});
  expect(sentTo(PASSWORD)).toEqual([{OldPassWord: 'old=123', NewPassword: 'new1234'}]);
  await wait(2000);
  expect([stack(), top()?.params]).toEqual([['login'], {uid: 'ALI001'}]);
});

test.each<[string, Reply | 'late', {Password: string; Token: string}]>([
  ['a new password is', ok(), {Password: '', Token: ''}],
  ['one whose answer is lost may be', 'offline', {Password: '', Token: ''}],
  ['one that is refused is not', {Status: 'E105'}, {Password: 'old123', Token: 'first'}],
  ['one that comes too late to be sent is not', 'late', {Password: 'old123', Token: 'first'}],
])('%s the end of the old one, for the next start and among the saved accounts', async (_, reply, secrets) => {
  const account = {Account: 'ALI001', UID: 'ALI001', NickName: 'Ali', AvatarId: 1, AvatarImg: '', IsRemember: true};
  await AppStorage.setLoginStatus({...account, Password: 'old123', Token: 'first', LoginTime: '2026-01-01T00:00:00Z'});
  await AppStorage.saveLoginAccounts({...account, Password: 'old123'});
  const isLate = reply === 'late';
  openRoute('passwordChange', PasswordChangeScreen, {}, isLate ? setting : {...setting, replies: {[PASSWORD]: reply}});
  if (isLate)
    jest.mocked(connectionsAreSound).mockImplementationOnce(async () => jest.setSystemTime(Date.now() + HOUR));
  await submit({'Old password': 'old123', 'New password': 'new1234', 'Confirm password': 'new1234'});
  expect(await AppStorage.getLoginStatus()).toMatchObject({...account, ...secrets});
  expect(await AppStorage.getLoginAccounts()).toMatchObject([{...account, Password: secrets.Password}]);
});

test('a refusal keeps the user on the form, and offers the sign-in only after a change without an answer', async () => {
  const user = {UID: 'SITI02'};
  const {replies, top} = openRoute('passwordChange', PasswordChangeScreen, {}, {replies: {}, state: {user}});
  const entries = {'Old password': 'old123', 'New password': 'new1234', 'Confirm password': 'new1234'};
  replies[PASSWORD] = {Status: 'E105'};
  await submit(entries);
  expect(screen.queryByText('Your earlier try may have worked.')).toBeNull();
  replies[PASSWORD] = 'offline';
  await wait(2000);
  await submit(entries);
  replies[PASSWORD] = {Status: 'E105'};
  await wait(2000);
  await submit(entries);
  expect(screen.getByText('User or password is incorrect')).toBeTruthy();
  await press('Cancel');
  expect([top()?.routeName, screen.getAllByDisplayValue('new1234').length]).toEqual(['passwordChange', 2]);
  await press('OK');
  await press('Sign in');
  expect(top()).toMatchObject({routeName: 'login', params: {uid: 'SITI02'}});
});

test('after a new password nothing of the wallet is left for the next user', async () => {
  const {store} = openRoute('passwordChange', PasswordChangeScreen, {}, setting);
  const emptyWallet = store.getState().wallet;
  store.dispatch({type: 'APP_GET_BANK_LIST', payload: [{Id: 1, BankCard: '12345678'}]});
  await submit({'Old password': 'old123', 'New password': 'new1234', 'Confirm password': 'new1234'});
  await wait(2000);
  expect([store.getState().user.Token, store.getState().wallet]).toEqual([null, emptyWallet]);
});
