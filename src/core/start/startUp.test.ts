import {zipSync} from 'fflate';
import {ChatMessageHelper} from '@/core/chat/chatMessageHelper';
import {ChatStore} from '@/core/chat/chatStore';
import {LanguageList} from '@/core/language/languageList';
import {AvatarSource} from '@/core/look/avatarSource';
import {pushRoute, resetTo} from '@/core/navigation/navActions';
import {holdNext, ok, pretendPlatform, type Reply} from '@/core/network/platformForTests';
import type {AlertOptions} from '@/core/overlay/AlertDialog';
import {Toast} from '@/core/overlay/Toast';
import {AppStorage} from '@/core/storage/appStorage';
import {makeStore} from '@/core/store/storeForTests';
import {PACKAGE_PATH} from '@/core/updates/appUpdater';
import {offersHotUpdate} from '@/core/updates/hotUpdateOffer';
import {NO_UPDATE} from '@/core/updates/updateState';
import {appRecord} from '@/platform/appRecord';
import {exitApp} from '@/platform/device/exitApp';
import {hotUpdate} from '@/platform/services/hotUpdate';
import {files} from '@/platform/storage/files';
import {keyValue} from '@/platform/storage/keyValue';
import {StartUp} from './startUp';

jest.mock('@/core/overlay/Loading', () => ({Loading: {show: jest.fn(), hidden: jest.fn()}}));
jest.mock('@/core/overlay/Toast', () => ({Toast: {showError: jest.fn()}}));

const VERSION = '/Home/GetAppVersion';
const INDEX = '/Home/Index';
const Config = {ConfigApi: 'https://index.test', TransactionApi: 'https://uploads.test', ResourceInfo: []};
const NO_CONNECTION = 'Network connect error';

function setUp(replies: Record<string, Reply> = {}) {
  const platform = pretendPlatform({[VERSION]: ok({IsUpdate: 0, Config}), [INDEX]: ok({}), ...replies});
  const store = makeStore();
  const alerts: AlertOptions[] = [];
  const startUp = new StartUp(store);
  startUp.setAlertDialog({show: (options) => alerts.push(options)});
  return {...platform, store, alerts, startUp, isFinished: () => store.getState().app.updateFinish};
}

beforeEach(() => {
  LanguageList.languageArray = null;
  jest.mocked(hotUpdate.check).mockReset().mockResolvedValue(null);
});
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

test('the configuration is asked of the server that the version answer names, whose fields win', async () => {
  const index = {
    ImgUrl: 'https://images.test',
    TransactionApi: 'https://loses.test',
    Language: [{LanguageCode: 'TH'}],
    RedPacketConfig: {Language: {en: 'Good luck'}},
  };
  const {startUp, store, requests, isFinished} = setUp({[INDEX]: ok(index)});
  await startUp.run();

  const app = {Appversion: appRecord.version, AccessCode: 'kestov'};
  expect(requests).toEqual([
    {address: `https://config.test${VERSION}`, body: app},
    {address: `https://index.test${INDEX}`, body: {...app, BundleID: 'com.example.test'}},
  ]);
  expect(store.getState().app).toMatchObject({ImageUrl: index.ImgUrl, TransactionApi: Config.TransactionApi});
  expect(AvatarSource.imageHost).toBe(Config.TransactionApi);
  expect(LanguageList.languageArray).toEqual(index.Language);
  expect(ChatMessageHelper.getRedBagDefault()).toBe('Good luck');
  expect(isFinished()).toBe(true);
});

test.each<[string, Reply, string, string]>([
  [VERSION, 'offline', NO_CONNECTION, 'Retry'],
  [VERSION, ok(), NO_CONNECTION, 'Retry'],
  [VERSION, ok({IsUpdate: 0}), NO_CONNECTION, 'Retry'],
  [VERSION, ok({Config: 'text'}), NO_CONNECTION, 'Retry'],
  [VERSION, {Status: 'E106'}, 'Record not found', 'Retry'],
  // The session dialog stays hidden while nobody is signed in, so the start must say something itself.
  [VERSION, {Status: 'E103'}, NO_CONNECTION, 'Retry'],
  [VERSION, ok(''), 'Config Error', 'OK'],
  [VERSION, ok({IsUpdate: 1, Config: {...Config, IosDownloadUrl: 'https://ios.test'}}), 'Config Error', 'OK'],
  [VERSION, ok({Config: {ConfigApi: Config.ConfigApi}}), 'Assets Config Error', 'OK'],
  // No request can be built with such an address.
  [VERSION, ok({Config: {...Config, APIUrl: 7}}), NO_CONNECTION, 'Retry'],
  [INDEX, ok(), NO_CONNECTION, 'Retry'],
  [INDEX, ok('text'), NO_CONNECTION, 'Retry'],
  [INDEX, ok(0), 'Config Error', 'OK'],
])('%s answered with %j stops at "%s" with %s', async (path, reply, title, confirmTitle) => {
  const {startUp, alerts, isFinished} = setUp({[path]: reply});
  await startUp.run();
  expect(alerts).toMatchObject([{title, confirmTitle}]);
  expect(isFinished()).toBe(false);
});

test('the downloaded package of an update does not outlast the next start', async () => {
  await files.write(PACKAGE_PATH, new Uint8Array(8));
  await setUp().startUp.run();
  expect(await files.exists(PACKAGE_PATH)).toBe(false);
});

test('a wrong configuration at the start leads out of the app, by the button and by Back', async () => {
  const {startUp, alerts} = setUp({[VERSION]: ok('')});
  await startUp.run();
  expect(alerts).toMatchObject([{confirmAction: exitApp, autoCloseAction: exitApp}]);
});

test('a malformed language is left out, and a malformed pack fails so that it can be tried again', async () => {
  const ResourceInfo = [{ResourceType: 1, HashValue: 'a', Url: 7}];
  const {startUp} = setUp({
    [VERSION]: ok({Config: {...Config, ResourceInfo}}),
    [INDEX]: ok({Language: [null, {}, {LanguageCode: 'TH'}]}),
  });
  await startUp.run();
  expect(LanguageList.getLanguageList()).toMatchObject([{key: 'th'}]);
  expect(startUp.updater.getState()).toMatchObject({status: 4, type: 3});
});

test.each([
  [undefined, 0],
  [null, 0],
  ['0', 0],
  [1, 1],
  ['2', 2],
])('IsUpdate %p offers the update of type %p', async (IsUpdate, type) => {
  // One that isn't newer is offered only on demand.
  jest.mocked(hotUpdate.check).mockResolvedValue({description: appRecord.version});
  const {startUp, isFinished} = setUp({
    [VERSION]: ok({IsUpdate, Config: {...Config, AndroidDownloadUrl: 'https://a.test'}}),
  });
  await startUp.run();
  expect(startUp.updater.getState()).toMatchObject({status: type ? 1 : 0, type});
  expect(isFinished()).toBe(!type);
});

test.each([
  ['android', '', '1.0.0', true],
  ['android', '1.0.0', '1.0.0', false],
  ['android', '1.0.9', '1.0.10', true],
  ['ios', '1.0.1', '1.0.0', true],
  ['ios', '1.0.0', '1.0.0', false],
  ['ios', '', '1.0.0', false],
  ['ios', '1.0.1', '100.200.300', false],
  ['ios', '1.2.3.45.7', '1.2.3.45.6', true],
  ['ios', '1.2.3.46.7', '1.2.3.45.6', false],
  ['ios', '1.2.3.45.5', '1.2.3.45.6', false],
] as const)('on %s the hot update %p is offered to version %p: %p', (os, description, version, isOffered) => {
  expect(offersHotUpdate(os, description, version)).toBe(isOffered);
});

test.each([
  ['fails', () => Promise.reject(new Error('offline'))],
  ['gets no answer', () => new Promise<null>(() => {})],
])('a hot-update check that %s is told, and the start goes on after the toast', async (_, check) => {
  jest.useFakeTimers();
  const {startUp, requests, isFinished} = setUp();
  jest.mocked(hotUpdate.check).mockImplementationOnce(check);
  jest.mocked(Toast.showError).mockImplementationOnce(({title, callback}) => {
    expect([title, requests]).toEqual(['Check version issue!', []]);
    callback?.();
  });
  await Promise.all([startUp.run(), jest.advanceTimersByTimeAsync(60000)]);
  expect(isFinished()).toBe(true);
  expect.assertions(2);
});

test('a silent hot-update service holds up only the first start', async () => {
  jest.useFakeTimers();
  jest.mocked(Toast.showError).mockImplementation(({callback}) => callback?.());
  const answers: (() => void)[] = [];
  jest.mocked(hotUpdate.check).mockImplementation(() => new Promise((answer) => answers.push(() => answer(null))));
  async function secondsToStart() {
    const {startUp, isFinished} = setUp();
    void startUp.run();
    let seconds = 0;
    for (; !isFinished(); seconds++) await jest.advanceTimersByTimeAsync(1000);
    return seconds;
  }
  expect([await secondsToStart(), await secondsToStart()]).toEqual([15, 3]);
  // It was only slow: the next start must not miss its update.
  answers.forEach((answer) => answer());
  expect(await secondsToStart()).toBe(15);
});

test('only changed packs are installed, and after one that stalled only what is still missing', async () => {
  const packs = ['same', 'changed', 'new'].map((ResourceType) => ({
    ResourceType,
    HashValue: '2',
    Url: `https://packs.test/${ResourceType}.zip`,
  }));
  await AppStorage.setAssetsVersion({same: '2', changed: '1'});
  const loaded: string[] = [];
  jest.spyOn(files, 'download').mockImplementation(async (url, path) => {
    loaded.push(url);
    if (loaded.length === 2) throw new Error('It stalled');
    await files.write(path, zipSync({'a.png': new Uint8Array(1)}));
  });
  const {startUp, isFinished} = setUp({[VERSION]: ok({Config: {...Config, ResourceInfo: packs}})});
  await startUp.run();
  expect(startUp.updater.getState()).toMatchObject({status: 4, type: 3});
  expect(isFinished()).toBe(false);
  await startUp.update();
  expect(loaded).toEqual([packs[1], packs[2], packs[2]].map((pack) => pack?.Url));
  expect(isFinished()).toBe(true);
});

test.each([
  ['no UUID', async () => {}, true],
  ['a UUID', () => keyValue.set('APP_UUID', 'A1'), false],
  [
    'unreadable storage',
    async () => void jest.spyOn(keyValue, 'get').mockRejectedValue(new Error('unreadable')),
    false,
  ],
])('with %s the app starts, and wipes the database only when sure', async (_, arrange, isWiped) => {
  const clear = jest.spyOn(ChatStore, 'clear');
  const {startUp, store, isFinished} = setUp();
  await arrange();
  await startUp.run();
  expect([isFinished(), store.getState().i18n.locale]).toEqual([true, 'en']);
  expect(clear).toHaveBeenCalledTimes(Number(isWiped));
});

const GAME = {GameUrl: '', PlatformCode: 'PG', game: {PlatformCode: 'PG', PlatformId: 1, Name: 'PG'}};

describe('the return to the foreground', () => {
  function signedIn(replies?: Record<string, Reply>) {
    jest.useFakeTimers();
    const app = setUp(replies);
    app.store.dispatch({type: 'APP_LOGIN_STATUS', payload: {Token: 'token'}});
    app.store.dispatch(resetTo('tab'));
    async function returnAfter(ms: number) {
      await app.startUp.handleAppStateChange(false);
      jest.setSystemTime(Date.now() + ms);
      await Promise.all([app.startUp.handleAppStateChange(true), jest.advanceTimersByTimeAsync(10_000)]);
    }
    return {...app, returnAfter};
  }
  type App = ReturnType<typeof signedIn>;

  test('checks again after more than five minutes, without waking the splash screen', async () => {
    const {returnAfter, requests, startUp, isFinished} = signedIn();
    // The user may have made room since the phone was full, and Android's script may run for days.
    const holdRoom = jest.spyOn(files, 'holdRoom');
    await returnAfter(300000);
    expect([requests, holdRoom.mock.calls]).toEqual([[], []]);
    await returnAfter(300001);
    expect([requests.length, holdRoom.mock.calls.length]).toEqual([2, 1]);
    expect([startUp.updater.getState(), isFinished()]).toEqual([NO_UPDATE, false]);
  });

  test('the configuration is read also for a user whose session has expired meanwhile', async () => {
    const {store, returnAfter, requests} = signedIn();
    const showInfo = {Status: 'E103'};
    store.dispatch({type: 'APP_SHOW_ERROR', payload: {showError: true, showInfo}});
    await returnAfter(300001);
    expect(requests).toHaveLength(2);
  });

  test('a silent network keeps nobody from the app without a word for longer than 15 seconds', async () => {
    const {returnAfter, alerts} = signedIn();
    holdNext(VERSION);
    void returnAfter(300001);
    await jest.advanceTimersByTimeAsync(4000);
    expect(alerts).toEqual([]);
    await jest.advanceTimersByTimeAsync(1000);
    expect(alerts).toMatchObject([{confirmTitle: 'Retry'}]);
  });

  test.each<[string, (app: App) => void]>([
    ['in a game', ({store}) => store.dispatch(pushRoute('game', GAME))],
    ['on the splash screen', ({store}) => store.dispatch(resetTo('splash'))],
    ['in maintenance', ({store}) => store.dispatch({type: 'APP_CONFIG_MAINTAIN', payload: null})],
    ['while an update is offered', ({startUp}) => startUp.updater.offer(2)],
    ['after a screen lock', ({startUp}) => startUp.noteScreenLock()],
  ])('does not check %s', async (_, arrange) => {
    const app = signedIn();
    arrange(app);
    await app.returnAfter(600000);
    expect(app.requests).toEqual([]);
  });

  test.each<[Reply, boolean]>([
    [{Status: 'E188'}, false],
    [{Status: 'E103'}, false],
    [ok(''), false],
    ['offline', true],
  ])('after the answer %j the splash art still covers the app: %p', async (reply, isCheck) => {
    const {returnAfter, startUp} = signedIn({[VERSION]: reply});
    await returnAfter(600000);
    expect(startUp.updater.getState().isCheck).toBe(isCheck);
  });

  test.each([
    [3, []],
    [60, [{title: NO_CONNECTION}]],
  ])('a network that is back %d s after the phone was unlocked leads to the alerts %j', async (seconds, told) => {
    const {returnAfter, replies, alerts} = signedIn({[VERSION]: 'offline'});
    setTimeout(() => (replies[VERSION] = ok({IsUpdate: 0, Config})), seconds * 1000);
    await returnAfter(600000);
    expect(alerts).toMatchObject(told);
  });

  test('a wrong configuration is told, and the app stays open', async () => {
    const {returnAfter, alerts} = signedIn({[VERSION]: ok('')});
    await returnAfter(600000);
    expect(alerts).toMatchObject([{title: 'Config Error', confirmAction: undefined}]);
  });
});
