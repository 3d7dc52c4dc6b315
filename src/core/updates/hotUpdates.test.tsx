import {DeviceEventEmitter, NativeModules} from 'react-native';
import {ok, pretendPlatform} from '@/core/network/platformForTests';
import {StartUp} from '@/core/start/startUp';
import {makeStore} from '@/core/store/storeForTests';
import {settings} from '@/platform/appRecord';
import {device} from '@/platform/device/device';
import {hotUpdate} from '@/platform/services/hotUpdate';
import type * as Real from '@/platform/services/hotUpdate';
import {openSqlite} from '@/platform/storage/sqlite';
import {updateTexts} from './updateTexts';

jest.mock('@/core/overlay/Toast', () => ({
  Toast: {showError: ({callback}: {callback?: () => void}) => callback?.()},
}));

const UPDATE = {
  is_available: true,
  package_hash: 'new',
  target_binary_range: '1.0.0',
  download_url: 'https://u.test/x',
};

/** What the phone has noted, and what becomes of a download. The library's script lies between this and the app. */
const phone = {failed: new Map<string, object>(), installed: '', download: async (): Promise<object> => ({})};

NativeModules.CodePush = {
  codePushInstallModeImmediate: 0,
  codePushInstallModeOnNextRestart: 1,
  getConfiguration: async () => ({appVersion: '1.0.0', deploymentKey: 'key', serverUrl: 'https://updates.test'}),
  getUpdateMetadata: async () => null,
  isFailedUpdate: async (hash: string) => phone.failed.has(hash),
  downloadUpdate: async (update: object) => ({...update, ...(await phone.download())}),
  installUpdate: async ({packageHash}: {packageHash: string}) => void (phone.installed = packageHash),
  clearPendingRestart() {},
  addListener() {},
  removeListeners() {},
};
// An iPhone's client keeps its notes here.
NativeModules.SettingsManager = {
  getConstants: () => ({settings: {CODE_PUSH_FAILED_UPDATES: [...phone.failed.values()]}}),
  setValues: (values: {CODE_PUSH_FAILED_UPDATES: {packageHash: string}[]}) =>
    (phone.failed = new Map(values.CODE_PUSH_FAILED_UPDATES.map((note) => [note.packageHash, note]))),
};
const real = jest.requireActual<typeof Real>('@/platform/services/hotUpdate').hotUpdate;

const never = () => new Promise<never>(() => {});

const service = (info: object) => async () => new Response(JSON.stringify({update_info: info}));

const signed = async () => ({bundlePath: 'CodePush/index.android.bundle'});

async function refuseSignature(): Promise<object> {
  phone.failed.set('new', {});
  throw new Error('Not signed by a trusted party');
}

function stall() {
  DeviceEventEmitter.emit('CodePushDownloadProgress', {receivedBytes: 1, totalBytes: 4});
  return never();
}

/** Starts the app, and presses what leads on until it is open or can only be left. */
async function start(IsUpdate: number) {
  const {requests} = pretendPlatform({
    '/Home/GetAppVersion': ok({IsUpdate, Config: {ResourceInfo: []}}),
    '/Home/Index': ok({}),
  });
  const platform = globalThis.fetch;
  globalThis.fetch = (async (address: string, init: RequestInit) =>
    address.startsWith('https://updates.test') ? asked() : platform(address, init)) as typeof fetch;

  const store = makeStore();
  const startUp = new StartUp(store);
  void startUp.run();
  const pressed: string[] = [];
  for (let second = 0; second < 120 && !store.getState().app.updateFinish; second++) {
    const {status, type} = startUp.updater.getState();
    const card = updateTexts(status, type);
    if (card?.canSkip) {
      pressed.push('skip');
      startUp.updater.skipHotUpdate();
    } else if (card?.action) {
      pressed.push('update');
      void startUp.update();
    }
    await jest.advanceTimersByTimeAsync(1000);
  }
  return {isOpen: store.getState().app.updateFinish, pressed, paths: requests.map(({address}) => address.slice(-6))};
}

let asked: () => Promise<Response> = never;

// It is loaded in real time, of which two pretended minutes take little.
beforeAll(() => openSqlite('local.db'));

beforeEach(() => {
  jest.useFakeTimers();
  phone.failed.clear();
  phone.installed = '';
  device.os = 'android';
  settings.deploymentKey.android = 'key';
  jest.mocked(hotUpdate.check).mockImplementation(real.check);
  jest.mocked(hotUpdate.install).mockImplementation(real.install);
});

afterEach(() => jest.useRealTimers());

describe.each([
  ['is offered by the service alone', 0],
  ['is demanded by the platform too', 2],
])('where a hot update %s', (_, IsUpdate) => {
  test.each<[string, () => Promise<Response>, () => Promise<object>, string[]]>([
    ['is not there for this phone', service({is_available: false}), signed, []],
    ['can not be asked for', never, signed, []],
    ['is wrongly signed', service(UPDATE), refuseSignature, ['update', 'skip']],
    [
      'is cut off',
      service(UPDATE),
      () => Promise.reject(new Error('Received 1 bytes, expected 4')),
      ['update', 'skip'],
    ],
    ['falls silent on the way', service(UPDATE), stall, ['update', 'skip']],
    ['is a script that nobody has signed', service(UPDATE), async () => ({}), ['update', 'skip']],
  ])('and %s, the app opens without it', async (_case, answer, download, presses) => {
    asked = answer;
    phone.download = download;
    expect(await start(IsUpdate)).toMatchObject({isOpen: true, pressed: presses});
    expect(phone.installed).toBe('');
  });

  test('and was rolled back, it is no longer offered', async () => {
    asked = service(UPDATE);
    phone.failed.set('new', {});
    expect(await start(IsUpdate)).toEqual({isOpen: true, pressed: [], paths: ['ersion', '/Index']});
  });

  test.each([undefined, 102])(
    'and is signed, it is installed for the next start (described by %j)',
    async (description) => {
      asked = service({...UPDATE, description});
      phone.download = signed;
      expect(await start(IsUpdate)).toMatchObject({isOpen: false, pressed: ['update']});
      expect(phone.installed).toBe('new');
    },
  );
});

describe('an iPhone', () => {
  beforeEach(() => {
    device.os = 'ios';
    settings.deploymentKey.ios = 'key';
    globalThis.fetch = service({...UPDATE, description: null});
  });

  test('takes an update that it could not download before, but none that has run and failed', async () => {
    phone.failed.set('old', {packageHash: 'old', ...(await signed())});
    phone.download = async () => {
      phone.failed.set('new', {packageHash: 'new'});
      throw new Error('Received 503 response');
    };
    await expect(real.install(() => {})).rejects.toThrow('503');
    phone.download = signed;
    expect([await real.install(() => {}), phone.installed, [...phone.failed.keys()]]).toEqual([true, 'new', ['old']]);

    globalThis.fetch = service({...UPDATE, package_hash: 'old'});
    expect(await real.check()).toBeNull();
  });

  test('is given no null, which it could not note', async () => {
    const download = jest.spyOn(NativeModules.CodePush, 'downloadUpdate');
    await real.install(() => {});
    expect(Object.values(download.mock.calls[0]![0] as object)).not.toContain(null);
  });
});
