import {act, fireEvent, screen} from '@testing-library/react-native';
import type {Component} from 'react';
import {FLOW_TYPES} from '@/components/codes/flowTypes';
import {draw, press, type, wait} from '@/core/navigation/routeForTests';
import {ok} from '@/core/network/platformForTests';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {makeStore} from '@/core/store/storeForTests';
import {deviceAttributes} from '../deviceAttributes';
import {openScreen} from '../screensForTests';
import {BankCardCodeScreen} from './BankCardCodeScreen';
import {BindRecommendersScreen} from './BindRecommendersScreen';
import {DeviceBindCodeScreen} from './DeviceBindCodeScreen';
import {EmailBindScreen} from './EmailBindScreen';
import {LoadingModal} from './LoadingModal';

jest.useFakeTimers();

/** For the steps that no control reaches. */
function instanceOf<Screen extends Component<object>>(screenClass: new (props: never) => Screen) {
  const instance: unknown = screen.UNSAFE_root.find((node) => node.instance instanceof screenClass).instance;
  if (instance instanceof screenClass) return instance;
  throw new Error('The screen is not drawn');
}

describe('the e-mail binding', () => {
  const PROOF = {Email: 'ali@example.com', SmsCode: '123456'};
  const IDENTITY = {FirstCode: '654321', CheckMode: 1};

  function open(fromPage: string, code: string) {
    const opened = openScreen(EmailBindScreen, {fromPage, ...IDENTITY, UserId: '7'});
    const binding = instanceOf(EmailBindScreen);
    act(() => {
      binding.changeEmail(PROOF.Email);
      binding.changeSMSEmailCode(code);
    });
    return {...opened, binding};
  }

  test.each([
    ['SendEmailCode', 'setting', '/Otp/SendEmailCode', {Email: PROOF.Email, SendType: 1}],
    ['BindEmail', 'setting', '/PlayerInfo/BindingPlayerEmail', PROOF],
    [
      'BindEmail',
      FLOW_TYPES.EMAIL_BIND_MY_INFORMATION,
      '/PlayerInfo/BindingPlayerEmail',
      {...PROOF, ...IDENTITY, OperationType: 1},
    ],
    ['BindRegisterEmail', 'register', '/Register/BindingPlayerEmail', {...PROOF, UserId: '7'}],
  ] as const)('%s from %s is sent once, however often it is asked for', async (step, fromPage, path, body) => {
    const {binding, sent} = open(fromPage, PROOF.SmsCode);
    await act(() => Promise.all([binding[step](), binding[step]()]));
    await wait();
    expect(sent()).toEqual([[path, body]]);
  });

  test('refuses a short code', async () => {
    const {binding, sent, store} = open('setting', '123');
    await act(() => binding.BindEmail());
    expect([sent(), store.getState().app.errorInfo]).toEqual([[], 'EmailOrCodeIncorrect']);
  });
});

describe("a card's code", () => {
  async function confirm(params: object, button: string) {
    const opened = openScreen(BankCardCodeScreen, params, ok([]));
    type('OTP', '123456');
    await press(button);
    return opened;
  }

  test('removes the card, and the screen closes once that is read', async () => {
    const {sent, topRoute} = await confirm({fromPage: 'removebank', ID: 7}, 'Delete');
    expect(sent()).toEqual([['/Bank/RemoveBankCard', {BankId: 7, ServicePassWord: '123456'}]]);
    expect(topRoute()).not.toBe('login');
    await press('OK');
    expect(topRoute()).toBe('login');
  });

  test.each([
    ['wallet', ['/Withdraw/GetWithdrawalInfo'], 'transfer'],
    ['banklist', ['/Bank/GetPlayerBankCard'], 'passwordForget'],
    ['setting', [], 'passwordForget'],
  ])('adds the card from %s, and reads what that screen shows', async (fromPage, reads, route) => {
    const {sent, topRoute} = await confirm({fromPage}, 'OK');
    expect([sent().map(([path]) => path), topRoute()]).toEqual([['/Bank/BindBankCard', ...reads], route]);
  });
});

test.each([
  [ok(), 1],
  [{Status: 'E104'}, 0],
])('the old device screen reports a binding only when it was accepted', async (reply, reports) => {
  openScreen(DeviceBindCodeScreen, {type: 0, PhoneNo: '60-1234567'}, reply);
  const onBound = jest.fn();
  const instance = instanceOf(DeviceBindCodeScreen);
  act(() => instance.bindDevice(deviceAttributes('A1'), onBound));
  await wait(3000);
  expect(onBound).toHaveBeenCalledTimes(reports);
});

test('a found player is bound by the user id', async () => {
  const {sent} = openScreen(BindRecommendersScreen, {UserId: '7', PlayerName: 'Wei', PhoneNo: '6012'});
  await press('Bind');
  expect(sent()).toEqual([['/PlayerInfo/PlayersBindRecommenders', {UserCode: '7'}]]);
});

test.each([
  {wasLoading: false, after: 5000, stays: false},
  {wasLoading: false, after: 5001, stays: true},
  {wasLoading: true, after: 0, stays: true},
])('a tap on the loading modal: %j', async ({wasLoading, after, stays}) => {
  const store = makeStore({app: {loading: wasLoading}});
  draw(store, <LoadingModal />);
  act(() => void store.dispatch({type: ACTION_TYPES.APP_SHOW_LOADING, loading: true}));
  await wait(after);
  fireEvent.press(screen.getByRole('progressbar'));
  expect(store.getState().app.loading).toBe(stays);
});
