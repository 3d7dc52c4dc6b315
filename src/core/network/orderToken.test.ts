import {Loading} from '@/core/overlay/Loading';
import {Toast} from '@/core/overlay/Toast';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {AppStore} from '@/core/store/state';
import {makeStore} from '@/core/store/storeForTests';
import {resultText} from '@/i18n';
import {signedIn} from '../../../simulator/area';
import {baseAddresses} from '../../../simulator/bases';
import {orderTokenArea} from '../../../simulator/orders/orderToken';
import {startServer, type Simulator} from '../../../simulator/server';
import {ACCOUNTS, loginResult} from '../../../simulator/world';
import {API_PATHS} from './apiPaths';
import {callApi, failureCode} from './callApi';
import {withOrderToken} from './orderToken';
import {PressGuard} from './PressGuard';
import {silently} from './showFailure';

jest.mock('@/core/overlay/Loading', () => ({
  Loading: {show: jest.fn(), hidden: jest.fn(), hold: jest.fn(), isHeld: () => true},
}));
jest.mock('@/core/overlay/Toast', () => ({Toast: {showError: jest.fn()}}));

const {API_BANK_IN_UPLOAD: UPLOAD, API_ORDER_TOKEN: TOKEN} = API_PATHS;
const uploads = {api: {OrderUrl: {[UPLOAD]: signedIn(({account}) => account.UID)}}};

let simulator: Simulator;
let store: AppStore;

const signIn = (account: {Code: string}) =>
  store.dispatch({type: ACTION_TYPES.APP_LOGIN, payload: loginResult(simulator.world.signIn(account))});

/** One press that uploads a proof of payment; gives how it ended. */
const press = (maxRenewals?: number) =>
  new Promise((end) => {
    const body = {Id: 7, Tags: ['a', 'b'], Empty: null, files: new File(['proof'], 'proof.jpg')};
    const upload = {api: UPLOAD, isFormData: true, body, noRepeat: true, success: end} as const;
    store.dispatch(
      withOrderToken(
        (renewOr) => store.dispatch(callApi({...upload, failCatch: renewOr((failure) => end(failureCode(failure)))})),
        {maxRenewals, onTokenFailure: () => end('no token')},
      ),
    );
  });
const paths = () => simulator.requests.map(({path}) => path);

beforeEach(async () => {
  jest.clearAllMocks();
  simulator = await startServer({areas: [orderTokenArea, uploads]});
  store = makeStore({app: baseAddresses(simulator.url)});
  signIn(ACCOUNTS.player);
});

afterEach(async () => {
  await simulator.close();
  expect(simulator.mistakes).toEqual([]);
});

test('a stale token is renewed without a word, and the form is sent again in spite of `noRepeat`', async () => {
  expect(await press()).toBe(ACCOUNTS.player.UID);
  expect(paths()).toEqual([UPLOAD, TOKEN, UPLOAD]);
  expect(simulator.requests[2]?.body).toEqual({Id: '7', Tags: ['a', 'b']});
  expect(simulator.requests[2]?.files).toEqual([{field: 'files', name: 'proof.jpg', bytes: Buffer.from('proof')}]);
  expect(Toast.showError).not.toHaveBeenCalled();
});

test.each([
  [undefined, 3],
  [1, 2],
])('with %p renewals allowed, a server that keeps refusing is asked %p times', async (maxRenewals, attempts) => {
  for (let i = 0; i < 5; i++) simulator.failNext(UPLOAD, 'R100');
  expect(await press(maxRenewals)).toBe('R100');
  expect(simulator.requestsTo(UPLOAD)).toHaveLength(attempts);
});

test('another failure is not repeated', async () => {
  simulator.garbleNext(UPLOAD);
  expect(await press()).toBe('HttpConnectError');
  expect(paths()).toEqual([UPLOAD]);
});

test('when no token comes, its toast shows and nothing is repeated', async () => {
  simulator.failNext(TOKEN, 'E106');
  expect(await press()).toBe('no token');
  expect(paths()).toEqual([UPLOAD, TOKEN]);
  expect(Toast.showError).toHaveBeenCalledWith({title: resultText('E106')});
});

test('neither the token nor the step passes to an account that signs in meanwhile', async () => {
  const renewalEnded = new Promise<void>((resolve) => {
    simulator.changeNext(TOKEN, (orderToken) => {
      signIn(ACCOUNTS.secondPlayer);
      store.subscribe(() => store.getState().net.isRequest || resolve());
      return orderToken;
    });
  });
  void press();
  await renewalEnded;
  expect(store.getState()).toMatchObject({user: {OrderToken: ''}, net: {api: TOKEN}});
});

describe('a guarded press', () => {
  function guardedButton() {
    const guard = new PressGuard(store.dispatch);
    const upload = {api: UPLOAD, isFormData: true, body: {Id: 7}} as const;
    return {
      guard,
      overlayGone: new Promise<void>((release) => jest.mocked(Loading.hold).mockReturnValue(release)),
      press: () =>
        guard.run((dispatch) =>
          dispatch(withOrderToken((renewOr) => dispatch(callApi({...upload, failCatch: renewOr(silently)})))),
        ),
    };
  }

  test('takes no second one, also not while the token is renewed', async () => {
    const button = guardedButton();
    simulator.changeNext(TOKEN, (orderToken) => {
      button.press();
      return orderToken;
    });
    button.press();
    button.press();
    await button.overlayGone;
    expect(paths()).toEqual([UPLOAD, TOKEN, UPLOAD]);
    expect(Loading.hold).toHaveBeenCalledTimes(1);
  });

  test.each([
    ['a refusal', () => simulator.failNext(UPLOAD, 'E119')],
    ['a broken answer', () => simulator.garbleNext(UPLOAD)],
    ['a lost session', () => simulator.failNext(UPLOAD, 'E103')],
    ['a token that does not come', () => simulator.failNext(TOKEN, 'E106')],
  ])('is over after %s', async (_, prepare) => {
    const button = guardedButton();
    prepare();
    button.press();
    expect(button.guard.isHeld).toBe(true);
    await button.overlayGone;
    expect(button.guard.isHeld).toBe(false);
  });

  test('holds up those of its name, but not in the next session', async () => {
    const press = jest.fn();
    const open = () => new PressGuard(store.dispatch, 'upload');
    open().run((dispatch) => dispatch(callApi({api: TOKEN})));
    open().run(press);
    expect(press).not.toHaveBeenCalled();
    signIn(ACCOUNTS.player);
    open().run(press);
    expect(press).toHaveBeenCalled();
  });

  test('is over when its request cannot even be put together', async () => {
    const {guard, overlayGone} = guardedButton();
    guard.run((dispatch) => dispatch(callApi({api: ''})));
    await overlayGone;
    expect(guard.isHeld).toBe(false);
  });
});
