import {createDecipheriv} from 'node:crypto';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {setLocale} from '@/core/language/i18nSlice';
import {containerHoc} from '@/core/navigation/containerHoc';
import {pushRoute} from '@/core/navigation/navActions';
import {currentPath} from '@/core/navigation/navUtil';
import type {ScreenClass} from '@/core/navigation/routeTable';
import {OverlayHost} from '@/core/overlay/OverlayHost';
import {Toast} from '@/core/overlay/Toast';
import type {AppStore} from '@/core/store/state';
import {makeStore} from '@/core/store/storeForTests';
import {links} from '@/platform/device/links';
import {orientation} from '@/platform/device/orientation';
import {WebFrame} from '@/platform/views/WebFrame';
import type {WebFrameProps} from '@/platform/views/WebFrame.types';
import {WebPageType} from './commonWebRules';
import {CommonWebScreen} from './CommonWebScreen';
import {serviceAddress} from './contactServiceRules';
import {ContactServiceScreen} from './ContactServiceScreen';

const {ACTIVITY, REPORT, DETAIL, PAYMENT} = WebPageType;
const URL = 'https://pages.example/start';
const {frameHandle} =
  jest.requireMock<typeof import('@/platform/views/__mocks__/WebFrame')>('@/platform/views/WebFrame');

beforeAll(() => jest.useFakeTimers());
afterEach(() => {
  act(() => void Toast.hidden());
  jest.clearAllMocks();
});

const frame = () => screen.UNSAFE_getByType(WebFrame).props as WebFrameProps;
const wait = (ms: number) => act(() => void jest.advanceTimersByTime(ms));
const endLoad = () => act(() => frame().onLoadEnd?.());
const post = (message: object) => act(() => frame().onMessage?.(JSON.stringify(message), false));
const isWaiting = () => screen.queryByRole('progressbar') !== null;
const topRoute = (store: AppStore) => currentPath(store.getState().nav).at(-1);

function pressBack() {
  wait(1000);
  fireEvent.press(screen.getByRole('button', {name: 'Back'}));
}

function draw(store: AppStore, screenClass: ScreenClass) {
  const Screen = containerHoc(screenClass);
  const route = topRoute(store);
  const app = (isOpen: boolean) => (
    <Provider store={store}>
      <OverlayHost>{isOpen && route && <Screen route={route} />}</OverlayHost>
    </Provider>
  );
  render(app(true));
  return {store, unmountScreen: () => screen.rerender(app(false))};
}

function open(type: number, {url = URL, locale = 'en'} = {}) {
  const store = makeStore({user: {Token: 'secret'}, app: {ActiveNoticeUrl: URL}});
  store.dispatch(setLocale(locale));
  store.dispatch(pushRoute('commonWeb', {type, url}));
  return draw(store, CommonWebScreen);
}

test.each([
  [ACTIVITY, 2, true],
  [REPORT, 1, false],
  [DETAIL, 1, false],
  [PAYMENT, 0, false],
])('two loads of type %i hand over the session %i times', (type, times, waits) => {
  open(type, {locale: 'ms'});
  endLoad();
  endLoad();
  expect(frameHandle.postMessage.mock.calls).toEqual(Array(times).fill(['{"token":"secret","language":"my"}']));
  expect(isWaiting()).toBe(waits);
});

test.each<[string, (opened: ReturnType<typeof open>) => void]>([
  ['the page is ready', () => post({Message: 'LOAD_FINISH'})],
  ['the session has ended', () => post({Status: 'E145'})],
  ['the page can’t be had', () => act(() => frame().onError?.())],
  ['the time is up', () => wait(1)],
  ['the screen goes', ({unmountScreen}) => unmountScreen()],
])('the overlay of an activity goes when %s', (_, happen) => {
  const opened = open(ACTIVITY);
  post({Message: 'SOMETHING_ELSE'});
  wait(29999);
  expect(isWaiting()).toBe(true);
  happen(opened);
  expect(isWaiting()).toBe(false);
});

test('a ban is told and closes this screen alone, however often it is reported', () => {
  const {store} = open(REPORT);
  store.dispatch(pushRoute('wallet'));
  post({Status: 'E126'});
  expect(topRoute(store)?.routeName).toBe('wallet');
  act(() => void store.dispatch({type: 'Navigation/POP'}));
  post({Status: 'E126'});
  expect(screen.getByText('Users are banned')).toBeOnTheScreen();
  expect(topRoute(store)?.routeName).toBe('splash');
});

test.each([
  [REPORT, 'commonWeb', 2],
  [PAYMENT, 'splash', 0],
])('with history, the arrow of type %i leads to %s', (type, routeName, sessions) => {
  const system = jest.replaceProperty(DeviceInfo, 'deviceOS', 'android');
  const {store} = open(type);
  endLoad();
  act(() => frame().onNavigation?.(true, frame().url));
  pressBack();
  endLoad();
  expect(topRoute(store)?.routeName).toBe(routeName);
  expect(frameHandle.postMessage).toHaveBeenCalledTimes(sessions);
  system.restore();
});

test.each<[string, () => void]>([
  ['the system', () => frame().onCrash?.()],
  ['the page', () => frame().onMessage?.('onRenderProcessGone', false)],
])('a crash that %s reports brings a fresh page, which gets the session again', (_, crash) => {
  open(REPORT);
  const ended = screen.UNSAFE_getByType(WebFrame);
  endLoad();
  act(crash);
  expect(() => ended.props as unknown).toThrow();
  endLoad();
  expect(frameHandle.postMessage).toHaveBeenCalledTimes(2);
});

test.each([ACTIVITY, REPORT, DETAIL, PAYMENT])(
  'a page of type %i that can’t be had says so until it is there',
  (type) => {
    open(type);
    act(() => frame().onError?.());
    endLoad();
    const notice = () => screen.queryByText('Network connect error');
    expect(notice()).toBeOnTheScreen();
    act(() => frame().onLoad?.());
    expect(notice()).toBeNull();
  },
);

test('a detail page may turn the screen until it closes', () => {
  const [unlock, lock] = [jest.spyOn(orientation, 'unlock'), jest.spyOn(orientation, 'lockPortrait')];
  const {unmountScreen} = open(DETAIL);
  expect(unlock).toHaveBeenCalled();
  unmountScreen();
  expect(lock).toHaveBeenCalled();
});

test('a link that is no web address is never loaded', () => {
  open(DETAIL, {url: 'javascript:alert(1)'});
  expect(screen.UNSAFE_queryByType(WebFrame)).toBeNull();
  expect(isWaiting()).toBe(false);
});

describe('customer service', () => {
  const CustomerServiceUrl = 'https://plain.example';

  test.each([
    [{ContactUrl: 'https://chat.example'}, 7001, /^https:\/\/chat\.example\/1\?name=sid\(7001\)&v=\d{7}&t=1$/],
    [{WorkUrl: 'https://work.example'}, undefined, /^https:\/\/plain\.example\/1\?v=\d{7}&t=1$/],
  ])('without a licence, %j opens the plain page', async (ContactService, SystemId, address) => {
    makeStore().dispatch(setLocale('en'));
    expect(await serviceAddress({ContactService, CustomerServiceUrl, SystemId})).toMatch(address);
  });

  test('the licence names the system', async () => {
    const ContactService = {WorkUrl: 'https://work.example', SecretKey: '0f'.repeat(16), AppId: 'app'};
    const [start, licence = ''] = (await serviceAddress({ContactService, CustomerServiceUrl, SystemId: 7})).split(
      '&license=',
    );
    const decipher = createDecipheriv('aes-128-ecb', Buffer.alloc(16, 15), null);
    expect(start).toBe('https://work.example?appId=app');
    expect(decipher.update(licence, 'base64', 'utf8') + decipher.final('utf8')).toBe(
      '{"SID":7,"LanguageCode":"zh-Hans"}',
    );
  });

  test('the page can have web addresses opened, and nothing else', async () => {
    draw(makeStore({app: {CustomerServiceUrl}}), ContactServiceScreen);
    await act(async () => {});
    ['intent://pay', 'tel:123', 4, 'https://help.example/a'].forEach((Url) => post({Url}));
    expect(jest.mocked(links.open).mock.calls).toEqual([['https://help.example/a']]);
    expect(frame().messageOrigin).toBe(CustomerServiceUrl);
  });
});
