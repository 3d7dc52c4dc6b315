import {screen} from '@testing-library/react-native';
import {openRoute, press, type, wait} from '@/core/navigation/routeForTests';
import {API_PATHS} from '@/core/network/apiPaths';
import {ok, type Reply} from '@/core/network/platformForTests';
import type {BankAddParams} from '@/domain/wallet/walletParams';
import {t} from '@/i18n';
import {BankAddPreScreen} from './BankAddPreScreen';
import {BankAddScreen} from './BankAddScreen';

jest.useFakeTimers();
afterEach(() => wait(3000));

const {API_BANK_BIND: BIND, API_WITHDRAW_INFO: TERMS} = API_PATHS;
const FROM_LIST: BankAddParams = {type: 'BANK_ADD_LIST', RealName: 'Aisyah'};

async function fillForm(
  params: BankAddParams,
  isDue: boolean,
  EnableType: number,
  replies: Record<string, Reply> = {'': ok({})},
) {
  const app = openRoute('bankAdd', BankAddScreen, params, {
    below: [params.type === 'BANK_ADD_LIST' ? 'bank' : 'wallet'],
    state: {
      app: {Currency: [{Currency: 'USD'}, {Currency: 'THB'}], VerifyConfig: {BankAccountVerification: {EnableType}}},
    },
    replies: {
      [API_PATHS.API_BANK_LIST]: ok({BankBaseList: [{Id: 7, BankCode: 'SCB_THB', BankName: 'SCB', Status: true}]}),
      [API_PATHS.API_VERIFY_CHECK_RECORDS]: ok(isDue),
      ...replies,
    },
  });
  await press(/Please select bank/);
  await press('SCB');
  type('Account No', '87654321');
  await press(/SCB/);
  await press(/^SCB/);
  expect(screen.getByLabelText('Account No').props.value).toBe('');
  type('Account No', '1234567');
  expect(screen.getByRole('button', {name: 'Next', disabled: true})).toBeTruthy();
  type('Account No', '12345678');
  await press('Next');
  return app;
}

test.each([
  [true, 1, {saves: 0, asksToBind: false, top: 'verifyCode'}],
  [true, 0, {saves: 1, asksToBind: false, top: 'bank'}],
  [false, 1, {saves: 1, asksToBind: false, top: 'bank'}],
  [true, 2, {saves: 0, asksToBind: true, top: 'bankAdd'}],
])('with a check due (%s) and the code setting %s, a user without a phone gets %j', async (isDue, setting, outcome) => {
  const {sentTo, top} = await fillForm(FROM_LIST, isDue, setting);
  const asksToBind = screen.queryByText('Please bind phone number first') !== null;
  await wait(2000);
  expect({saves: sentTo(BIND).length, asksToBind, top: top()?.routeName}).toEqual(outcome);
});

test('a first card leads on to the withdrawal in its currency, and its form does not show again', async () => {
  const {sentTo, top, stack} = await fillForm({...FROM_LIST, type: 'BANK_ADD_WALLET'}, false, 1);
  expect(sentTo(BIND)).toEqual([
    {BankAccountName: 'Aisyah', BankCard: '12345678', BankCode: 'SCB_THB', BandId: 7, Currency: 'THB'},
  ]);
  expect(sentTo(TERMS)).toEqual([{Currency: 'THB'}]);
  expect(stack()).toEqual(['tab', 'wallet', 'transferOut']);
  expect(top()?.params).toMatchObject({Currency: 'THB', RealName: ''});
});

test.each<[string, Reply, string, string, string]>([
  ['whose answer was lost', 'offline', '12345678', 'bank', t('page.Bank_Add_Success')],
  ['that is refused since it was saved before', {Status: 'E100'}, '12345678', 'bank', t('page.Bank_Add_Success')],
  ['that is not on the list', 'offline', '87654321', 'bankAdd', t('http.HttpConnectError')],
])('a card %s ends as the list of cards says', async (_, reply, BankCard, route, message) => {
  const cards = ok([{Id: 1, BankCode: 'SCB_THB', BankCard, BankAccountName: 'Aisyah'}]);
  const {top} = await fillForm(FROM_LIST, false, 0, {[BIND]: reply, [API_PATHS.API_BANK_LIST_USER]: cards});
  if (reply === 'offline') await wait(2000);
  expect([top()?.routeName, screen.queryAllByText(message).length]).toEqual([route, 1]);
});

test('the choice of a currency hands its parameters on to the form', async () => {
  const {top} = openRoute('bankAddPre', BankAddPreScreen, FROM_LIST);
  await press(/USD/);
  expect(top()).toMatchObject({routeName: 'bankAdd', params: FROM_LIST});
});
