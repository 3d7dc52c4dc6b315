// Runs the Android bundle in Node, with the native half of React Native and Expo pretended.
import {randomFillSync, randomUUID} from 'node:crypto';
import {setTimeout as pause} from 'node:timers/promises';
import vm from 'node:vm';
import {version as reactNativeVersion} from 'react-native/package.json';
import {WebSocket} from 'ws';
import {readBuildSettings} from '../../buildSettings';
import {anything, nativeModules, orAnything} from './anything';
import {pretendedFileSystem} from './fileSystem';
import type {Size} from './layout';
import {EXPO_MODULES, REACT_NATIVE_MODULES} from './nativeNames';
import {pretendedRenderer} from './renderer';
import {pretendedSqlite} from './sqlite';

/** Those of an ordinary phone, and of the smallest that is still in use. */
export const SIZES = {usual: {width: 390, height: 844}, small: {width: 320, height: 568}};
const SCALE = 2;
const WARNING_LEVEL = 2;
const [major, minor, patch] = reactNativeVersion.split('.').map(Number);
/** A debug bundle looks for the developer's tools, which are not here. */
const NO_METRO = 'Failed to initialize devtools client';
const PATIENCE_MS = 30_000;
/** The app drops a press that follows another too closely. */
const PRESS_GAP_MS = 520;
const MOST_BACK_PRESSES = 10;

type Answer = (errors: null, pairs?: (string | null)[][]) => void;
type Loader = {(id: number): unknown; getModules(): Map<number, {verboseName?: string}>};
type Callable = {runApplication(name: string, parameters: object): void; emit(event: string, data?: object): void};

function pretendedKeyValueStore(values: Map<string, string>) {
  return {
    multiGet: (keys: string[], answer: Answer) =>
      answer(
        null,
        keys.map((key) => [key, values.get(key) ?? null]),
      ),
    multiSet(pairs: [string, string][], answer: Answer) {
      for (const [key, value] of pairs) values.set(key, value);
      answer(null);
    },
    multiRemove(keys: string[], answer: Answer) {
      for (const key of keys) values.delete(key);
      answer(null);
    },
  };
}

/** Like a phone's, it takes a close before it has opened for no fault. */
class PhoneSocket extends WebSocket {
  constructor(...given: ConstructorParameters<typeof WebSocket>) {
    super(...given);
    this.on('error', () => {});
  }
}

const constants = (values: object) => ({...values, getConstants: () => orAnything(values)});

/** A flag without a value takes its default. */
const unsetFlags = Object.fromEntries(
  [...(REACT_NATIVE_MODULES.get('NativeReactNativeFeatureFlagsCxx') ?? [])].map(([flag]) => [flag, () => undefined]),
);

const reactNativeModules = (window: Size, screen: Size) => ({
  NativeMicrotasksCxx: {queueMicrotask},
  NativeReactNativeFeatureFlagsCxx: unsetFlags,
  // A scroll view takes each touch for itself that follows its own motion too closely.
  NativePerformanceCxx: {now: () => performance.now()},
  DeviceInfo: {getConstants: () => ({Dimensions: {window, screen}})},
  PlatformConstants: constants({Version: 35, isTesting: false, reactNativeVersion: {major, minor, patch}}),
  // A debug bundle does not start without the address that it came from.
  SourceCode: constants({scriptURL: 'http://localhost:8081/index.bundle'}),
  StatusBarManager: constants({HEIGHT: 24, DEFAULT_BACKGROUND_COLOR: 'black'}),
  AppState: constants({initialAppState: 'active'}),
  RNCSafeAreaContext: constants({
    initialWindowMetrics: {frame: {x: 0, y: 0, ...window}, insets: {top: 24, bottom: 16, left: 0, right: 0}},
  }),
});

/** What outlives a start of the app, beside the folder. */
async function emptyMemory() {
  const room = {bytes: Infinity};
  return {values: new Map<string, string>(), room, sqlite: await pretendedSqlite(room)};
}

export type PhoneOptions = {
  apiHost: string;
  folder: string;
  /** The link that starts the app. */
  link?: string;
  /** Of the whole screen. */
  size?: Size;
  /** How much of its height the app has in a split window. */
  height?: number;
  /** Of an earlier start. */
  memory?: Awaited<ReturnType<typeof emptyMemory>>;
  /** Is given the phone's global object before the bundle runs. */
  prepare?: (globals: Record<string, unknown>) => void;
};

export async function startPhone(bundle: string, options: PhoneOptions) {
  const {apiHost, folder, link, size = SIZES.usual, memory = await emptyMemory(), prepare} = options;
  const screen = {...size, scale: SCALE, fontScale: 1};
  const window = {...screen, height: options.height ?? size.height};
  const built = readBuildSettings({API_HOST: apiHost});
  // As on a phone that runs a hot update.
  const extra = {settings: built.settings, appRecord: {...built.appRecord, version: '0.0.1'}};
  const {sqlite} = memory;
  const problems: string[] = [];
  const renderer = await pretendedRenderer(window, (problem) => problems.push(problem));
  const callable: Record<string, () => Callable> = {};
  let isOn = true;
  let hasLeft = false;
  let openNotice = (_tapped: {notification: {additionalData: object}}) => {};
  // The app never stops waiting for something, and must not keep Node running for that.
  const kept = (start: typeof setInterval) => (step: () => void, ms?: number) =>
    start(() => isOn && step(), ms).unref();

  const turboModules = nativeModules(REACT_NATIVE_MODULES, {
    ...reactNativeModules(window, screen),
    IntentAndroid: {getInitialURL: async () => link ?? null},
    NativeDOMCxx: renderer.dom,
    RNCAsyncStorage: pretendedKeyValueStore(memory.values),
    // As the main activity does, it only puts the app away.
    DeviceEventManager: {invokeDefaultBackPressHandler: () => (hasLeft = true)},
    CodePush: {restartApp: () => problems.push('A new script knows nothing of what this one was told')},
    OneSignal: {onNotificationClicked: (listener: typeof openNotice) => (openNotice = listener)},
  });
  const expoModules = nativeModules(EXPO_MODULES, {
    ExponentConstants: {manifest: JSON.stringify({extra})},
    ExpoSQLite: sqlite.module,
    FileSystem: pretendedFileSystem(folder, memory.room),
    ExpoCrypto: {randomUUID, getRandomValues: randomFillSync},
    ExpoLocalization: {getLocales: () => [{languageTag: 'en-MY'}]},
    ExpoDevice: {osVersion: '15', deviceName: 'Pretended phone', modelName: 'P1', brand: 'None', isDevice: true},
    ExpoApplication: {applicationId: 'test.pretended'},
    ExpoQuickActions: {initial: undefined},
    ThisApp: {quit: () => (isOn = false)},
  });
  const phone: Record<string, unknown> = {
    setTimeout: kept(setTimeout),
    setInterval: kept(setInterval),
    requestAnimationFrame: (step: () => void) => kept(setTimeout)(step, 16),
    cancelAnimationFrame: clearTimeout,
    clearTimeout,
    clearInterval,
    queueMicrotask,
    TextDecoder,
    TextEncoder,
    atob,
    btoa,
    nativePerformanceNow: () => performance.now(),
    nativeLoggingHook: (line: string, level: number) =>
      level >= WARNING_LEVEL && !line.includes(NO_METRO) && problems.push(line),
    nativeFabricUIManager: renderer.nativeFabricUIManager,
    nativeModuleProxy: turboModules,
    __turboModuleProxy: (name: string) => turboModules[name] ?? null,
    __nativeComponentRegistry__hasComponent: () => true,
    expo: {
      modules: expoModules,
      getViewConfig: () => ({validAttributes: {}, directEventTypes: {}}),
      EventEmitter: anything(),
      NativeModule: class {},
      SharedObject: class {},
      SharedRef: class {},
      uuidv4: randomUUID,
    },
    RN$Bridgeless: true,
    RN$LegacyInterop_UIManager_getConstants: () => ({}),
    RN$LegacyInterop_UIManager_getConstantsForViewManager: () => ({}),
    RN$LegacyInterop_UIManager_getDefaultEventTypes: () => ({}),
    RN$enableMicrotasksInReact: true,
    RN$registerCallableModule: (name: string, module: () => Callable) => void (callable[name] = module),
    RN$handleException: (error: Error) => problems.push(error.stack ?? String(error)),
  };
  Object.assign(phone, {global: phone, window: phone, self: phone});

  prepare?.(phone);
  vm.createContext(phone);
  // What Node has and the phone's engine lacks.
  vm.runInContext('delete Intl.PluralRules; delete Intl.Segmenter; delete globalThis.WebAssembly', phone);
  vm.runInContext(bundle, phone, {filename: 'android.js'});
  // The bundle has put its own in place, which lean on the phone's network code.
  for (const [name, value] of Object.entries({fetch, AbortController, WebSocket: PhoneSocket}))
    Object.defineProperty(phone, name, {value, configurable: true});
  callable.AppRegistry?.().runApplication('main', {rootTag: 11, initialProps: {}, fabric: true});

  const texts = () => renderer.views().flatMap(({props: {text}}) => (typeof text === 'string' && text ? [text] : []));
  /** What `look` gives, once it gives something. */
  async function waitFor<Found>(what: string, look: () => Found | undefined) {
    for (const end = Date.now() + PATIENCE_MS; Date.now() < end && !problems.length; await pause(5)) {
      const found = look();
      if (found) return found;
    }
    throw new Error(`"${what}" did not come. The screen shows: ${texts().join(' | ')}\n${problems.join('\n')}`);
  }
  /** The views with this text, label or test id. */
  const named = (name: string) =>
    renderer.views().filter(({props}) => [props.text, props.accessibilityLabel, props.testID].includes(name));
  const find = (name: string) => waitFor(name, () => named(name)[0]);
  const tell = (event: string, data?: object) => callable.RCTDeviceEventEmitter?.().emit(event, data);
  async function pressBack() {
    await pause(PRESS_GAP_MS);
    tell('hardwareBackPress');
  }
  const type = async (label: string, text: string) => renderer.type(await find(label), text);
  async function press(label: string) {
    await pause(PRESS_GAP_MS);
    // What lies on top is drawn last.
    renderer.press(await waitFor(label, () => named(label).map(renderer.buttonAround).findLast(Boolean)));
  }

  return {
    waitFor,
    find,
    renderer,
    /** Of a debug bundle, by its path in the project. */
    module<Exports>(file: string) {
      const loader = phone.__r as Loader;
      const [id] = [...loader.getModules()].find(([, {verboseName}]) => verboseName === file) ?? [];
      if (id === undefined) throw new Error(`The bundle has no ${file}`);
      return loader(id) as Exports;
    },
    /** The rows of a query, once there are any. */
    rows: (sql: string) => waitFor(sql, () => sqlite.database.exec(sql)[0]?.values),
    problems,
    memory,
    type,
    press,
    async signIn({UID, Password}: {UID: string; Password: string}) {
      await type('Please enter UID / email', UID);
      await type('Please enter password', Password);
      await press('Sign in');
      await find('screen-games');
    },
    pressBack,
    /** Leaves by the Back button and comes back by a notice. */
    async leaveAndReturn(additionalData: object) {
      for (let presses = 0; !hasLeft && presses < MOST_BACK_PRESSES; presses++) await pressBack();
      tell('appStateDidChange', {app_state: 'background'});
      openNotice({notification: {additionalData}});
      tell('appStateDidChange', {app_state: 'active'});
    },
    switchOff: () => void (isOn = false),
    /** The app has ended itself. */
    hasQuit: () => waitFor('the end of the app', () => !isOn),
  };
}
