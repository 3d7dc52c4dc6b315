import {act, fireEvent, screen} from '@testing-library/react-native';
import type {ParamsOf} from '@/core/navigation/params';
import {openRoute, press, type, wait} from '@/core/navigation/routeForTests';
import {API_PATHS} from '@/core/network/apiPaths';
import {holdNext, ok, type Reply} from '@/core/network/platformForTests';
import {Toast} from '@/core/overlay/Toast';
import {DEVICE_EVENTS, emitDeviceEvent} from '@/core/store/deviceEvents';
import {t} from '@/i18n';
import {indexConfig} from '../../../../simulator/api/serverConfig';
import {TransferOutScreen} from './TransferOutScreen';
import {TransferOutUSDTScreen} from './TransferOutUSDTScreen';

const {API_WITHDRAW: APPLY, API_GET_USER_DATA: BALANCE} = API_PATHS;
const {IsRealNameAuth, RealNameAuthDetail} = indexConfig('');
const PIN = '246810';
const CARD = {Id: 7, BankName: 'Maybank', BankCard: '51401231', BankAccountName: 'Aisyah'};
const CHARGED = {FreeWithdrawalCount: 0, ServiceCharge: {ChargePercentage: 0.01, MinCharge: 0, MaxCharge: 50}};

beforeAll(() => jest.useFakeTimers());
afterEach(() => act(() => void Toast.hidden()));

function open(replies: Record<string, Reply>, params: Partial<ParamsOf<'transferOut'>> = {}, hasPin = true) {
  const rules = {Currency: 'MYR', RealName: 'Aisyah', BankList: [CARD], AccountBalance: 52.62, ...params};
  const state = {
    app: {IsVerifyWithdrawalPaymentCode: true, IsRealNameAuth, RealNameAuthDetail},
    user: {Currency: 'MYR', Mobile: '123456789', IsSettingServicePassWord: hasPin},
  };
  return openRoute('transferOut', TransferOutScreen, rules, {replies, state, below: ['wallet']});
}

async function submit(amount: string) {
  type(/^Withdrawal amount/, amount);
  await press('Submit');
}

async function typePin() {
  for (const digit of PIN) fireEvent.press(screen.getByLabelText(digit));
  await wait();
  await wait();
}

test('the whole balance goes out with its fee, once that is confirmed', async () => {
  const {sentTo, top} = open({[APPLY]: ok()}, CHARGED);
  await submit('52.1');
  expect(screen.getByText(/service fee: MYR 0\.52$/)).toBeOnTheScreen();
  await press('OK');
  await typePin();
  expect(JSON.stringify(sentTo(APPLY))).toBe(
    `[{"IsAllWithdrawal":false,"ServicePassWord":"${PIN}","WithdrawalAmount":"52.10","BankId":7,"CheckMode":1,` +
      '"CheckCode":"","RealName":"Aisyah","Currency":"MYR","SendId":""}]',
  );
  const params = {TransferAmount: '52.10', ServiceCharge: '0.52', Currency: 'MYR'};
  expect(top()).toMatchObject({routeName: 'transferStatus', params});
  await wait(2000);
  await press('Submit');
  expect(screen.queryByLabelText('1')).toBeNull();
  expect(sentTo(APPLY)).toHaveLength(1);
});

test('a withdrawal in USDT shows the balance that came with its rules', async () => {
  const rules = {Currency: 'USD', AccountBalance: 52.62};
  openRoute('transferOutUSDT', TransferOutUSDTScreen, rules, {state: {user: {Currency: 'USD'}}});
  await wait();
  expect(screen.getByText('52.62', {includeHiddenElements: true})).toBeTruthy();
});

test('the balance is checked before the PIN is, and nothing is sent', async () => {
  const {sentTo} = open({}, CHARGED, false);
  await submit('52.2');
  await press('OK');
  expect(screen.getByText(t('page.PayBalanceInsufficiency'))).toBeOnTheScreen();
  await press('OK');
  await submit('5');
  await press('OK');
  expect(screen.getByText(t('page.Pin_Set_Alert'))).toBeOnTheScreen();
  expect(sentTo(APPLY)).toEqual([]);
});

test.each<[Reply, string]>([
  [{Status: 'E192', data: {Amount: 30}}, `${t('http.E192')}30.00`],
  [{Status: 'E192'}, t('http.E184')],
  [{Status: 'E231'}, t('page.Wallet_Out_Forbidden_Tip')],
  [{Status: 'E217'}, t('page.Pin_Limit_Tip')],
  [{Status: 'E119'}, t('page.PayBalanceInsufficiency')],
  [{Status: 'E259'}, t('page.Pin_Set_Alert')],
  [{Status: 'E286'}, t('http.E286_02')],
  [{Status: 'E169'}, t('http.E169')],
])('the refusal %j is explained, and the form stays', async (reply, message) => {
  const {top} = open({[APPLY]: reply});
  await submit('20');
  await typePin();
  expect(screen.getByText(message)).toBeOnTheScreen();
  expect(top()?.routeName).toBe('transferOut');
});

test.each(['-20.00', '-20.20'])(
  'a withdrawal whose answer was lost is found, listed as %s',
  async (AddedBalanceText) => {
    const {sentTo, top, replies} = open({}, CHARGED);
    await submit('20');
    await press('OK');
    await typePin();
    expect(screen.getByText(t('http.HttpConnectError'))).toBeOnTheScreen();
    await press('OK');
    replies[API_PATHS.API_TRANSFER_RECORD] = ok({rows: [{Id: 1, AddedBalanceText}]});
    await wait(5000);
    expect([top()?.routeName, sentTo(APPLY).length]).toEqual(['transferStatus', 1]);
  },
);

test('after a lost answer the balance comes back with the network, also from another wallet than the main one', async () => {
  const {replies} = open({}, {Currency: 'THB'});
  await submit('20');
  await typePin();
  expect(screen.getByText('--', {includeHiddenElements: true})).toBeTruthy();
  replies[BALANCE] = ok({AccountBalance: 32.62});
  await wait(3000);
  expect(screen.getByText('32.62', {includeHiddenElements: true})).toBeTruthy();
});

test('without a verified name the user types one and chooses a card', async () => {
  const {sentTo} = open({[APPLY]: {Status: 'E123'}}, {RealName: ''});
  type(/^Withdrawal amount/, '20');
  await press('Please select bank account');
  fireEvent.press(screen.getByRole('radio'));
  await wait();
  await press('OK');
  await wait();
  expect(screen.getByRole('button', {name: 'Submit'})).toBeDisabled();
  type('Full Name', '  Siti  Aisyah');
  await press('Submit');
  await typePin();
  expect(sentTo(APPLY)).toMatchObject([{RealName: 'Siti Aisyah', BankId: 7}]);
});

test('a withdrawal whose answer is lost leaves no balance that was asked for before it', async () => {
  const {replies} = open({[APPLY]: 'offline', [BALANCE]: ok({AccountBalance: 47.12})});
  await wait();
  const answer = holdNext(BALANCE);
  await act(async () => emitDeviceEvent(DEVICE_EVENTS.ACCOUNT_CHANGED));
  replies[BALANCE] = 'offline';
  await submit('20');
  await typePin();
  answer();
  await wait();
  expect(screen.queryByText(/47\.12/, {includeHiddenElements: true})).toBeNull();
});
