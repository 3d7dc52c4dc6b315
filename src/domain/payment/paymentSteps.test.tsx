import {API_PATHS} from '@/core/network/apiPaths';
import type {Failure} from '@/core/network/callApi';
import {ok, pretendPlatform, type Reply} from '@/core/network/platformForTests';
import {Toast} from '@/core/overlay/Toast';
import {makeStore} from '@/core/store/storeForTests';
import type {VerifyCodeParams} from '@/domain/oneTimeCode/verifyCodeParams';
import {t} from '@/i18n';
import {CodeStep} from './CodeStep';
import type {Payer} from './payer';
import {doPinSet} from './PinStep';
import {showRefusal} from './refusals';

const QUESTION = '/OTP/GetUserCheckingRecords';
const PROOF = {CheckMode: 2, CheckCode: '123456', SendId: 'AbCd'};

function pretendForm({EnableType = 1, isOnTop = true, Code = ''} = {}) {
  const user = {Email: 'a@b.c', Code};
  const store = makeStore({app: {VerifyConfig: {LargeAmountVerification: {EnableType}}}, user});
  const happened: unknown[] = [];
  const navPush = jest.fn((route: string, _params?: object) => void happened.push(route));
  const screen: Payer = {
    props: {dispatch: store.dispatch, theme: 'normal'},
    alert: {show: ({title, content}) => void happened.push(title ?? content)},
    readState: () => store.getState(),
    isOnTop: () => isOnTop,
    hasClosed: () => false,
    navPush,
  };
  jest.spyOn(Toast, 'showError').mockImplementation(({title}) => void happened.push(`toast: ${title}`));
  return {screen, happened, navPush, next: () => void happened.push('next')};
}

beforeEach(() => jest.useFakeTimers());
const settle = () => jest.advanceTimersByTimeAsync(100);

test.each<[string, Reply, Parameters<typeof pretendForm>[0], string[]]>([
  ['no code is due', ok(false), {}, ['next']],
  ['codes are switched off', ok(true), {EnableType: 0}, ['next']],
  ['a code is due', ok(true), {EnableType: 3}, ['verifyCode']],
  ['it would go to a phone that is not bound', ok(true), {EnableType: 2}, [t('page.Phone_Bind_Tip')]],
  ['the form has been left', ok(false), {isOnTop: false}, []],
  ['the network is gone', 'offline', {}, ['toast: Network connect error']],
])('a large amount, pressed twice, when %s', async (_, reply, options, expected) => {
  const {requests} = pretendPlatform({[QUESTION]: reply});
  const {screen, happened, next} = pretendForm(options);
  const code = new CodeStep(screen, 'BIG_AMOUNT_TRANSFER');
  code.pass(true, next);
  code.pass(true, next);
  await settle();
  expect([happened, requests.map(({body}) => body)]).toEqual([expected, [{CheckType: 9, DeviceId: null}]]);
});

test('a code lasts until the amount changes, and its tag until a request has taken it', async () => {
  const {requests} = pretendPlatform({[QUESTION]: ok(true)});
  const {screen, happened, navPush, next} = pretendForm();
  const code = new CodeStep(screen, 'BIG_AMOUNT_OUT');
  code.openPage();
  const params: VerifyCodeParams = navPush.mock.calls[0]?.[1] ?? {};
  params.callback?.(PROOF);
  code.pass(true, next);
  expect(code.take()).toEqual(PROOF);
  params.callback?.(PROOF);

  code.amountChanged();
  code.pass(true, next);
  expect([code.hasCode, code.take()]).toEqual([false, {CheckMode: 1, CheckCode: '', SendId: 'AbCd'}]);

  code.pass(true, next);
  await settle();
  expect([happened, requests.length]).toEqual([['verifyCode', 'next', 'next', 'verifyCode'], 1]);
});

test.each<[Failure, boolean, string[]]>([
  ['HttpTimeOut', true, ['toast: Connection timeout']],
  [{Status: 'E175'}, true, ['toast: Incorrect Payment PIN']],
  [{Status: 'E286'}, true, [t('http.E286_01')]],
  [{Status: 'E286'}, false, [`toast: ${t('http.E286_01')}`]],
  [{Status: 'E119'}, true, ['next']],
  [{Status: 'E119'}, false, ['toast: Insufficient balance']],
])('the refusal %j reaches the user, with the form on top: %s', (failure, isOnTop, expected) => {
  const {screen, happened, next} = pretendForm({isOnTop});
  showRefusal(screen, failure, {E286: {warning: 'http.E286_01'}, E119: next});
  expect(happened).toEqual(expected);
});

const PIN_OFFER = [t('page.Pin_Reset'), 'verifyCode'];

test.each<[string, Reply, Reply[], boolean, string[]]>([
  ['got no answer, but was stored', 'offline', [ok(true)], true, ['next']],
  ['is refused, since another was stored', {Status: 'E175'}, [ok(true)], true, ['Incorrect Payment PIN', ...PIN_OFFER]],
  ['never arrived', 'offline', [ok(false)], false, ['toast: Network connect error']],
  [
    'got no answer, like another before',
    'offline',
    ['offline', ok(true)],
    true,
    ['toast: Network connect error', 'Network connect error', ...PIN_OFFER],
  ],
])('a first PIN that %s', async (name, reply, accounts, isSet, expected) => {
  const {screen, happened, next} = pretendForm({Code: name});
  screen.alert.show = ({title, confirmTitle, confirmAction}) => {
    happened.push(title, confirmTitle);
    confirmAction?.();
  };
  for (const hasPin of accounts) {
    const account = hasPin === 'offline' ? hasPin : ok({IsSettingServicePassWord: hasPin.data});
    pretendPlatform({[API_PATHS.API_CHANGE_PIN]: reply, [API_PATHS.API_GET_ACCOUNT_INFO]: account});
    screen.props.dispatch(doPinSet(screen, '135790', next));
    await jest.advanceTimersByTimeAsync(3000);
  }
  const {user, wallet} = screen.readState();
  expect([happened, user.IsSettingServicePassWord, wallet.IsSettingServicePassWord]).toEqual([expected, isSet, isSet]);
});
