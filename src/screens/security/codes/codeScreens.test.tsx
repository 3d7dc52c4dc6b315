import {act, fireEvent, screen} from '@testing-library/react-native';
import {PickerSheet} from '@/components/sheets/PickerSheet';
import {containerHoc} from '@/core/navigation/containerHoc';
import {mainStack} from '@/core/navigation/navUtil';
import {draw, openRoute, press, shows, type, wait} from '@/core/navigation/routeForTests';
import {API_PATHS} from '@/core/network/apiPaths';
import {holdNext, ok, type Reply} from '@/core/network/platformForTests';
import {backButtonHandler} from '@/core/start/deviceSignals';
import {CODE_RULES} from '@/domain/oneTimeCode/codeRules';
import type {VerifyCodeParams} from '@/domain/oneTimeCode/verifyCodeParams';
import {t} from '@/i18n';
import {BindChangeScreen} from './BindChangeScreen';
import {EmailNewScreen, PhoneNewScreen} from './NewContactScreens';
import {VerifyCodeScreen} from './VerifyCodeScreen';

jest.useFakeTimers();
beforeEach(() => jest.advanceTimersByTime(5000));

const user = {UID: 'ALI001', AreaCode: '60', Mobile: '123456789', Email: 'ali@example.com'};
const SendId = expect.stringMatching(/^[A-Za-z]{4}$/) as string;
const typeCode = () => type('Please enter OTP', '654321');

describe('the code page', () => {
  const card = {AccountName: 'Ali', BankCard: '12345678', selBank: {Id: 3, BankCode: 'MAY_MYR'}, Currency: 'MYR'};

  function open(params: VerifyCodeParams, replies: Record<string, Reply>) {
    const opened = openRoute('verifyCode', VerifyCodeScreen, params, {
      replies,
      state: {user},
      below: ['wallet', 'bank', 'bankAdd'],
    });
    typeCode();
    return opened;
  }

  test('hands a money form the proof of the chosen channel, and nothing when the code is refused', async () => {
    const callback = jest.fn();
    const {replies, sentTo, top} = open(
      {type: 'BIG_AMOUNT_OUT', callback},
      {[API_PATHS.API_CODE_CHECK]: {Status: 'E279'}},
    );
    await press('Next');
    await press('OK');
    expect(callback).not.toHaveBeenCalled();

    replies[API_PATHS.API_CODE_CHECK] = ok();
    fireEvent.press(screen.getByText('Email OTP'));
    await wait();
    type('Please enter OTP', '111222');
    await press('Next');
    expect(sentTo(API_PATHS.API_CODE_CHECK).at(-1)).toEqual({PIN: '111222', CheckMode: 2, SendType: 2, SendId});
    expect(callback.mock.calls).toEqual([[{CheckMode: 2, CheckCode: '111222', SendId}]]);
    expect(top()?.routeName).toBe('bankAdd');
  });

  test('reports a saved card as saved and leaves the form, although the withdrawal cannot be opened', async () => {
    const {sentTo, top} = open({type: 'BANK_ADD_WALLET', ...card}, {[API_PATHS.API_BANK_BIND]: ok()});
    await press('OK');
    expect(sentTo(API_PATHS.API_BANK_BIND)).toEqual([
      expect.objectContaining({BandId: 3, Code: '654321', CheckMode: 1}),
    ]);
    expect(screen.queryByText(/network|connect/i)).toBeNull();
    await wait(2000);
    expect(top()?.routeName).toBe('bank');
  });

  test('removes a card and returns to the list', async () => {
    const {sentTo, top} = open({type: 'BANK_DELETE_LIST', Id: 7}, {[API_PATHS.API_BANK_REMOVE]: ok()});
    await press('OK');
    expect(sentTo(API_PATHS.API_BANK_REMOVE)).toEqual([
      {BankAccountId: 7, ServicePassWord: '654321', CheckMode: 1, SendId},
    ]);
    await press('OK');
    expect(top()?.routeName).toBe('bank');
  });

  test('lets no unchecked code through to the password form', async () => {
    const {top} = open({type: 'PASSWORD_CHANGE_SETTING'}, {[API_PATHS.API_CODE_CHECK]: {Status: 'E178', data: 2}});
    await press('OK');
    expect(top()?.routeName).toBe('verifyCode');
  });
});

const NO_PHONE = {...user, Mobile: ''};

test.each([
  [{}, user, 'phoneChange'],
  [{ResetEmail: {EnableType: 0}}, user, 'bindChange'],
  [{ResetEmail: {EnableType: 2}}, NO_PHONE, 'phoneNew'],
  [{ResetEmail: {EnableType: 3}}, NO_PHONE, 'phoneChange'],
  [{ResetEmail: {EnableType: 3}}, {...user, Email: ''}, 'emailNew'],
  [{ChangePhoneNo: {EnableType: 0}}, user, 'phoneChange'],
  [{ChangePhoneNo: {EnableType: 2}}, NO_PHONE, 'phoneNew'],
])('under the rules %j the phone row of %j leads to %s', async (VerifyConfig, contacts, route) => {
  const app = {VerifyConfig};
  const {top} = openRoute('bindChange', BindChangeScreen, {}, {state: {user: contacts, app}});
  await press(/^Mobile number/);
  if (route !== 'phoneChange') await press('OK');
  expect(top()?.routeName).toBe(route);
});

test.each([
  ['+60 12-302 0001', [{AreaCode: '60', PhoneNo: '123020001'}]],
  ['+66 81 234 5678', [{AreaCode: '66', PhoneNo: '812345678'}]],
  ['+65 9123 4567', []],
])('a code for the pasted number %s goes to %j, and to nobody without a word', async (pasted, receivers) => {
  const areaCodeArr = ['60', '66'].map((PhoneCode) => ({PhoneCode, CountryCode: ''}));
  const {sentTo} = openRoute('phoneNew', PhoneNewScreen, {}, {state: {user: NO_PHONE, app: {areaCodeArr}}});
  type('Please enter mobile number', pasted);
  await press('Send');
  expect(sentTo(CODE_RULES.phoneNew.paths[0])).toMatchObject(receivers);
  expect(shows(t('http.PleaseEnterCorrectMobileNo'))).toBe(!receivers.length);
});

test.each<[string, () => void, object]>([
  [
    'is chosen after the number was pasted with it',
    () => {
      type('Please enter mobile number', '66812345678');
      fireEvent(screen.UNSAFE_getByType(PickerSheet), 'callBackDataValue', '', 1);
    },
    {AreaCode: '66', PhoneNo: '812345678'},
  ],
  [
    'stays where the number for another one does not fit into the field',
    () => {
      type('Please enter mobile number', '0123020001');
      type('Please enter mobile number', '+66 81 234 56780123020001');
    },
    {AreaCode: '60', PhoneNo: '0123020001'},
  ],
])('an area code %s', async (_, enter, receiver) => {
  const areaCodeArr = ['60', '66'].map((PhoneCode) => ({PhoneCode, CountryCode: ''}));
  const {sentTo} = openRoute('phoneNew', PhoneNewScreen, {}, {state: {user: NO_PHONE, app: {areaCodeArr}}});
  enter();
  await press('Send');
  expect(sentTo(CODE_RULES.phoneNew.paths[0])).toMatchObject([receiver]);
});

test('a new address that is never answered, with the user gone back, is looked up on the page below', async () => {
  const changed = {...user, Email: 'new@example.com', Currency: 'MYR'};
  const replies = {[API_PATHS.API_BIND_EMAIL]: ok(), [API_PATHS.API_GET_ACCOUNT_INFO]: ok(changed)};
  const {store} = openRoute('emailNew', EmailNewScreen, {}, {replies, state: {user}, below: ['bindChange']});
  type('Email', 'new@example.com');
  typeCode();
  holdNext(API_PATHS.API_BIND_EMAIL);
  await press('Done');
  act(() => void backButtonHandler(store)());
  const [, below] = mainStack(store.getState().nav);
  const BindChange = containerHoc(BindChangeScreen);
  draw(store, below && <BindChange route={below} />);
  expect(screen.getByText('al***@example.com')).toBeTruthy();
  await wait(66_000);
  expect(screen.getByText('ne***@example.com')).toBeTruthy();
});

test('a first binding sends no proof, and returns to the screen that asked for it', async () => {
  const setting = {replies: {[API_PATHS.API_BIND_EMAIL]: ok()}, state: {user: {...user, Email: ''}}};
  const {sentTo, top, store} = openRoute('emailNew', EmailNewScreen, {}, {...setting, below: ['setting', 'transfer']});
  type('Email', 'new@example.com');
  typeCode();
  await press('Done');
  expect(sentTo(API_PATHS.API_BIND_EMAIL)).toEqual([
    {Email: 'new@example.com', SmsCode: '654321', OperationType: 0, SendId},
  ]);
  expect([store.getState().user.Email, top()?.routeName]).toEqual(['new@example.com', 'transfer']);
});
