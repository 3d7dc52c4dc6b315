import {popRoute, pushRoute, resetTo} from '@/core/navigation/navActions';
import {Loading} from '@/core/overlay/Loading';
import {Toast} from '@/core/overlay/Toast';
import {KeyValueStore} from '@/core/storage/keyValueStore';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {BASE_ADDRESS_NAMES} from '@/core/store/serverConfig';
import type {AppStore} from '@/core/store/state';
import {makeStore} from '@/core/store/storeForTests';
import {resultText} from '@/i18n';
import {appRecord} from '@/platform/appRecord';
import {reportError} from '@/platform/services/crashReports';
import {decrypt, encrypt} from '../../../simulator/cipher';
import {API_PATHS} from './apiPaths';
import {callApi, type CacheMode, type RequestDescription} from './callApi';

jest.mock('@/core/overlay/Loading', () => ({Loading: {show: jest.fn(), hidden: jest.fn()}}));
jest.mock('@/core/overlay/Toast', () => ({Toast: {showError: jest.fn()}}));
jest.mock('@/platform/services/crashReports', () => ({reportError: jest.fn()}));

const API = API_PATHS.API_GET_ACCOUNT_INFO;
const bases = Object.fromEntries(BASE_ADDRESS_NAMES.map((name) => [name, `https://${name}.test`]));
const server = jest.spyOn(globalThis, 'fetch');

let store: AppStore;
/** What the user saw and the caller heard, in order. */
let events: unknown[];

const settle = (ms = 0) => jest.advanceTimersByTimeAsync(ms);
const answerText = (text: string, status = 200) =>
  server.mockResolvedValueOnce({status, headers: new Headers(), text: async () => text} as Response);
const answer = (Status: string, data?: unknown) =>
  answerText(JSON.stringify({Status, Data: data === undefined ? undefined : encrypt(JSON.stringify(data))}));
const neverAnswer = () => server.mockReturnValueOnce(new Promise(() => {}));
const note = (name: string) => (value?: unknown) => void events.push(value === undefined ? name : {[name]: value});
const toast = (code: string) => ({toast: resultText(code)});

function send(description: Partial<RequestDescription> = {}) {
  const callbacks = {success: note('success'), done: note('done'), dropped: note('dropped')};
  store.dispatch(callApi({api: API, loading: false, ...callbacks, ...description} as RequestDescription));
  return settle();
}

async function sent(description: Partial<RequestDescription>) {
  answer('S100');
  await send(description);
  const [address, {headers, body} = {}] = server.mock.lastCall ?? [];
  return {address, headers, body};
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.resetAllMocks();
  events = [];
  jest.mocked(Toast.showError).mockImplementation(({title}) => note('toast')(title));
  jest.mocked(Loading.show).mockImplementation(() => (events.push('overlay'), () => {}));
  jest.mocked(Loading.hidden).mockImplementation(() => (events.push('no overlay'), true));
  store = makeStore({app: {...bases, guid: 'ABC123'}, user: {Token: 'login', OrderToken: 'order', SystemId: 7}});
});

describe('what is sent', () => {
  test.each([
    ['/OTP/RegisterSendSms', 'https://OtpApi.test'],
    ['/RefreshGraphics/ForgetRefreshSmsVerifCode', 'https://OtpApi.test'],
    ['/Otp/SendSms', 'https://APIUrl.test'],
    ['/Reward/Receive', 'https://AngPaoApi.test'],
    ['/Transfer/UserTransferAccount', 'https://WalletApi.test'],
    ['/message/GetOfflinePushMessage', 'https://SourceApi.test'],
    ['/Friend/SearchSinglePlayer', 'https://ChatApi.test'],
    ['/Upload/UploadUserAvatar', 'https://TransactionApi.test'],
    ['/Upload/SaveUserRealNameInfo', 'https://ImgUrl.test'],
    ['/Order/GetUserOrderList', 'https://OrderUrl.test'],
    ['/Order/GetMyOrderInfo', 'https://APIUrl.test'],
    ['/Game/GameLogin', 'https://GameAPIUrl.test'],
    ['/Home/Index', 'https://ConfigApi.test'],
    ['/Home/GetUserReport', 'https://AccountApi.test'],
    ['/Home/GetAppVersion', 'https://config.test'],
    ['https://other.test/OTP/terms.json', ''],
  ])('%s goes to %p', async (api, base) => {
    expect((await sent({api})).address).toBe(base + api);
  });

  test.each([API, API_PATHS.API_HOME_INDEX])('before the configuration, its host takes %s', async (api) => {
    store = makeStore();
    expect((await sent({api})).address).toBe(`https://config.test${api}`);
  });

  const json = {Accept: 'application/json', 'Content-Type': 'application/json; charset=UTF-8'};
  const client = {AccessCode: 'KESTOV', DeviceOsType: '1'};
  const user = {Authorization: 'Bearer login', UserDeviceId: 'ABC123'};
  const limited = {SendBefore: expect.any(String) as unknown};
  test.each<[string, Partial<RequestDescription>, object]>([
    ['an ordinary request', {}, {...json, ...client, ...user}],
    ['a sign-in', {api: API_PATHS.API_LOGIN}, {...json, ...client, ...limited, UserDeviceId: 'ABC123'}],
    [
      'an order',
      {api: API_PATHS.API_ORDER_RECORD},
      {...json, ...client, ...user, Authorization: 'Bearer order', SID: '7'},
    ],
    [
      'a signed request',
      {safeHeader: {timestamp: 5, signature: 's'}},
      {...json, ...client, ...user, timestamp: '5', signature: 's'},
    ],
    ["the caller's own headers", {headers: Object.freeze({Own: 'x'})}, {Own: 'x', ...user}],
    ['a form', {isFormData: true, body: {}, headers: {Own: 'x'}}, {...client, ...user}],
    [
      'a whole address of the platform',
      {api: 'https://ImageUrl.test/a.json'},
      {...json, ...client, ...user, ...limited},
    ],
    ["a stranger's address", {api: 'https://other.test/a.json'}, {...json, ...client, ...limited}],
  ])('the headers of %s', async (_, description, expected) => {
    expect((await sent(description)).headers).toStrictEqual({...expected, Appversion: appRecord.version});
  });

  test("Android's client is told until when a change may go out, and tells if that had passed", async () => {
    // A phone's stopwatch tells fractions, which the client can't read.
    const clock = jest.spyOn(performance, 'now').mockReturnValueOnce(0).mockReturnValue(0.4);
    const {headers} = await sent({api: API_PATHS.API_BANK_BIND});
    expect(headers).toHaveProperty('SendBefore', String(Date.now() + 59_999));
    clock.mockRestore();
    expect((await sent({api: API_PATHS.API_GAME_LOGOUT})).headers).not.toHaveProperty('SendBefore');
    events = [];
    server.mockResolvedValueOnce(new Response('', {status: 408, headers: {SendBefore: 'passed'}}));
    await send({api: API_PATHS.API_BANK_BIND, failCatch: note('failCatch')});
    expect(events).toEqual([{failCatch: 'HttpTooLate'}, 'done']);
  });

  test('an order never falls back on the login token, and has no SID of "undefined"', async () => {
    store = makeStore({user: {Token: 'login'}});
    const {headers} = await sent({api: API_PATHS.API_ORDER_RECORD});
    expect(headers).toHaveProperty('Authorization', 'Bearer ');
    expect(headers).not.toHaveProperty('SID');
  });

  test('a body is encrypted, left out when empty, and with GET put into the address', async () => {
    expect(decrypt((await sent({body: '{"a":1}'})).body as string)).toBe('{"a":1}');
    expect((await sent({body: ''})).body).toBeUndefined();
    expect(await sent({api: 'https://other.test/a?b=1', method: 'GET', body: 'x'})).toMatchObject({
      address: `https://other.test/a?b=1&${encrypt('x')}`,
      body: undefined,
    });
  });

  test('a description without a path is reported and dropped', async () => {
    await send({api: undefined, loading: true});
    expect([events, server.mock.calls]).toEqual([['dropped'], []]);
    expect(reportError).toHaveBeenCalledTimes(1);
  });
});

describe('success', () => {
  test.each([
    ['JSON', {Status: 'S100', Data: encrypt('{"a":1}')}, {a: 1}],
    ['a list with a gap', {Status: 'S100', Data: encrypt('{"rows":[null,{"a":null}]}')}, {rows: [{a: null}]}],
    ['text', {Status: 'S100', Data: encrypt('not JSON')}, 'not JSON'],
    ['no data', {Status: 'S100'}, null],
    ['a protocol text', {LanguageCode: 'en', Data: 'plain'}, {LanguageCode: 'en', Data: 'plain'}],
  ])(
    '%s is delivered after the overlay has gone, and the request has ended before `done`',
    async (_, body, expected) => {
      answerText(JSON.stringify(body));
      await send({loading: undefined, done: () => note('running')(store.getState().net.isRequest)});
      expect(events).toEqual(['overlay', 'no overlay', {success: expected}, {running: false}]);
      expect(jest.getTimerCount()).toBe(0);
    },
  );

  test('an action type is dispatched with the answer', async () => {
    answer('S100', {LoginTimeout: 30});
    await send({success: ACTION_TYPES.APP_INIT_CONFIG});
    expect(store.getState().app.LoginTimeout).toBe(30);
  });

  test.each([
    ['success', 'S100', ['done']],
    ['failCatch', 'E175', ['done']],
    ['failOut', 'E175', [toast('E175'), 'done']],
    ['done', 'S100', [{success: null}]],
  ])('a fault in `%s` is reported and does not change the outcome', async (callback, code, expected) => {
    const fault = new Error('A fault of the screen');
    answer(code);
    await send({
      failOut: note('failOut'),
      [callback]: () => {
        throw fault;
      },
    });
    expect(events).toEqual(expected);
    expect(jest.mocked(reportError).mock.calls).toEqual([[fault]]);
    expect(store.getState().net.isRequest).toBe(false);
  });
});

describe('refusals', () => {
  test.each([
    ['E175', undefined, true],
    ['E105', undefined, true],
    ['E105', -1, true],
    ['E105', 0, false],
    ['E256', undefined, false],
    ['S106', {Token: 't'}, false],
    ['E184', 12, false],
  ])('%s with %p tells `failOut`; toast: %p', async (Status, Data, shows) => {
    answer(Status, Data);
    await send({failOut: note('failOut')});
    expect(events).toEqual([{failOut: {Status, Data: Data ?? null}}, ...(shows ? [toast(Status)] : []), 'done']);
  });

  test('`failCatch` alone gets the whole envelope, decoded', async () => {
    answerText(JSON.stringify({Status: 'E190', Data: encrypt('{"Amount":5}'), Extra: 1}));
    await send({failCatch: note('failCatch'), failOut: note('failOut')});
    expect(events).toEqual([{failCatch: {Status: 'E190', Data: {Amount: 5}, Extra: 1}}, 'done']);
  });

  test.each([
    ['E188', {app: {maintain: true, maintainTime: 'noon'}, user: {Token: null}}, ['no overlay', 'done']],
    ['S111', {app: {showError: true, showInfo: {Status: 'S111'}}}, ['no overlay', 'done']],
    ['E103', {app: {showError: true, showInfo: {Status: 'E103'}}}, ['no overlay', 'done']],
    ['E145', {app: {showError: true, showInfo: {Status: 'E145', Data: {Date: 'noon'}}}}, ['no overlay', 'done']],
  ])('%s changes the whole app and does not reach the caller', async (code, state, expected) => {
    answer(code, {Date: 'noon'});
    await send({failCatch: note('failCatch'), failOut: note('failOut')});
    expect(store.getState()).toMatchObject(state);
    expect(events).toEqual(expected);
  });

  test.each(['S111', 'E103', 'E145'])('under the dialog of %s only the sign-out is sent', async (code) => {
    answer(code);
    await send();
    events = [];
    await send({failCatch: note('failCatch')});
    expect([events, server.mock.calls.length]).toEqual([['done'], 1]);
    await send({api: API_PATHS.API_LOGOUT});
    expect(server).toHaveBeenCalledTimes(2);
  });

  test.each([
    ['/Login/SilentLogin', 'tab'],
    ['/Login/PlayerLogout', 'tab'],
    ['/Login/LoginIn', 'tab'],
    ['/PlayerInfo/ChangeRegisterId', 'tab'],
    [API, 'login'],
  ] as const)('a lost session is an ordinary failure of %s on the route %s', async (api, route) => {
    store.dispatch(resetTo(route));
    answer('E145');
    await send({api});
    expect(events).toEqual([toast('E145'), 'done']);
    expect(store.getState().app.showError).toBe(false);
  });

  test("a late answer to the last account's request does not end the next one's session", async () => {
    answer('E103');
    const request = send({failCatch: note('failCatch')});
    store.dispatch({type: ACTION_TYPES.APP_LOGIN_STATUS, payload: {Token: 'next'}});
    await request;
    expect(events).toEqual(['done']);
    expect(store.getState().app.showError).toBe(false);
  });
});

test.each([
  ['S100', false],
  ['E175', false],
  ['E188', true],
])('%s for a user who has left meanwhile only ends the request; maintenance: %p', async (code, maintain) => {
  store = makeStore({user: {Token: 'login', Code: '1'}});
  answer(code, {CashBalance: '900.00'});
  const request = send({failOut: note('failOut')});
  store.dispatch({type: 'APP_LOGIN', payload: {Token: 'next', BandingType: 0, UserType: 11, Code: '2', UID: 'B'}});
  await request;
  expect(events).toEqual(maintain ? ['no overlay', 'done'] : ['done']);
  expect(store.getState()).toMatchObject({app: {maintain}, net: {isRequest: false}});
});

describe('failures of the transport', () => {
  test.each([
    ['no connection', () => server.mockRejectedValueOnce(new TypeError('Offline'))],
    ['HTTP status 500', () => answerText('{"Status":"S100"}', 500)],
    ['a page', () => answerText('<html>')],
    ['null', () => answerText('null')],
    ['JSON without a result code', () => answerText('{}')],
    ['data that does not decrypt', () => answerText('{"Status":"S100","Data":"AAAA"}')],
  ])('%s is a connection error', async (_, arrange) => {
    arrange();
    await send({loading: true, failOut: note('failOut')});
    expect(events).toEqual(['overlay', 'no overlay', {failOut: 'HttpConnectError'}, toast('HttpConnectError'), 'done']);
  });

  test.each<[string, string, boolean, (store: AppStore) => void]>([
    ['a question', API, true, () => {}],
    ['a question whose page has gone', API, false, (store) => store.dispatch(popRoute())],
    ['a question whose page is covered', API, false, (store) => store.dispatch(pushRoute('bank'))],
    ['a scanned code whose page has gone', API_PATHS.API_REFERRER_DECODE, false, (store) => store.dispatch(popRoute())],
    ['a change whose page has gone', API_PATHS.API_BANK_BIND, true, (store) => store.dispatch(popRoute())],
    ["a payment's token", API_PATHS.API_ORDER_TOKEN, true, (store) => store.dispatch(popRoute())],
  ])('%s is explained: %s, %s', async (_, api, isTold, step) => {
    store.dispatch(resetTo('tab'));
    store.dispatch(pushRoute('setting'));
    server.mockImplementationOnce(() => new Promise((_resolve, reject) => setTimeout(reject, 1000)));
    await send({api});
    step(store);
    await settle(1000);
    expect(events.includes('done') && events.length > 1).toBe(isTold);
  });

  test('what a page asks for that shows again is explained there', async () => {
    store.dispatch(resetTo('tab'));
    store.dispatch(pushRoute('setting'));
    server.mockImplementationOnce(() => new Promise((_resolve, reject) => setTimeout(reject, 1000)));
    // The upper page hands its result back just before it closes.
    void send();
    store.dispatch(popRoute());
    await settle(1000);
    expect(events).toEqual([toast('HttpConnectError'), 'done']);
  });

  test.each([
    ['a question', API, [{success: null}]],
    ['an order token', API_PATHS.API_ORDER_TOKEN, [{success: null}]],
    ['the end of a game', API_PATHS.API_GAME_LOGOUT, [{success: null}]],
    ['a picture for a chat', `https://pictures.test${API_PATHS.API_UPLOAD_CHAT_IMAGE}`, [{success: null}]],
    ['the notice of a message', API_PATHS.API_MUC_MESSAGE_PUSH, [{success: null}]],
    ['a change', API_PATHS.API_BANK_BIND, [{failCatch: 'HttpTooLate'}]],
  ])('of what an answer leads to hours after its press, %s ends in %j', async (_, api, expected) => {
    answer('S100');
    answer('S100');
    const next = () => void send({api, done: undefined, failCatch: note('failCatch')});
    const first = send({success: next, done: undefined});
    jest.setSystemTime(Date.now() + 3_600_000);
    await first;
    expect(events).toEqual(expected);
  });

  test('each request has its own minute, and an answer after that is ignored', async () => {
    const late = {status: 200, headers: new Headers(), text: async () => '{"Status":"S100"}'} as Response;
    server.mockReturnValueOnce(new Promise((resolve) => setTimeout(resolve, 61_000, late)));
    await send({failOut: note('failOut'), failCatch: note('failCatch')});
    await settle(30_000);
    answer('S100');
    await send({success: undefined, done: undefined});
    await settle(29_999);
    expect(events).toEqual([]);
    await settle(1);
    const timedOut = [{failOut: 'HttpTimeOut'}, {failCatch: 'HttpTimeOut'}, 'done'];
    expect(events).toEqual(timedOut);
    await settle(5000);
    expect(events).toEqual(timedOut);
  });
});

describe('dropped requests', () => {
  beforeEach(() => server.mockReturnValue(new Promise(() => {})));

  test('a double tap within one turn sends once', async () => {
    await Promise.all([send({noRepeat: true}), send({noRepeat: true})]);
    expect(server).toHaveBeenCalledTimes(1);
    expect(events).toEqual(['dropped']);
  });

  test.each([
    [999, false, 1],
    [1000, false, 2],
    [0, true, 3],
  ])('`noRepeat` after %p ms, another path between: %p, makes %p requests', async (pause, between, count) => {
    await send({noRepeat: true});
    if (between) await send({api: API_PATHS.API_ORDER_TOKEN});
    await settle(pause);
    await send({noRepeat: true});
    expect(server).toHaveBeenCalledTimes(count);
  });

  test('`httpMode` drops only while a request runs', async () => {
    await sent({httpMode: true});
    neverAnswer();
    await send({httpMode: true});
    await send({httpMode: true, api: API_PATHS.API_ORDER_TOKEN});
    expect(server).toHaveBeenCalledTimes(2);
    expect(events).toEqual([{success: null}, 'done', 'dropped']);
  });
});

describe('the cache', () => {
  /** The answers delivered when the server says 1, 2, 3… in turn. */
  async function delivered(body: string, ...descriptions: Partial<RequestDescription>[]) {
    const answers: unknown[] = [];
    descriptions.forEach((_, i) => answer('S100', i + 1));
    for (const each of descriptions)
      await send({body, success: (value: unknown) => answers.push(value), ...each} as object);
    return answers;
  }

  test.each<[CacheMode, number[], number]>([
    ['NO_CACHE', [1, 2, 3, 4], 4],
    ['ONLY_CACHE', [1, 1, 1, 1], 1],
    ['CACHE_CB', [1, 2, 3, 3], 3],
    ['USE_LATEST', [1, 1, 2, 3], 3],
  ])('three times %s, then what is stored', async (cache, answers, requests) => {
    expect(await delivered(cache, {cache}, {cache}, {cache}, {cache: 'ONLY_CACHE'})).toEqual(answers);
    expect(server).toHaveBeenCalledTimes(requests);
  });

  test('`clearCache` forgets the answer and sends nothing; another user never gets it', async () => {
    const cache = 'ONLY_CACHE';
    expect(await delivered('cleared', {cache}, {clearCache: true}, {cache})).toEqual([1, 2]);
    store.dispatch({type: ACTION_TYPES.APP_LOGIN_STATUS, payload: {Token: 'next'}});
    expect(await delivered('cleared', {cache})).toEqual([3]);
  });

  test('a storage that fails stops no request', async () => {
    const read = jest.spyOn(KeyValueStore, 'get').mockRejectedValue(new Error('Disk'));
    expect(await delivered('broken', {cache: 'ONLY_CACHE'})).toEqual([1]);
    read.mockRestore();
  });
});
