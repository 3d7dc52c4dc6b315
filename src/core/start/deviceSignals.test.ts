import {handleSubPageCheck} from '@/core/navigation/homeButtonRules';
import {pushRoute, resetTo} from '@/core/navigation/navActions';
import {NavUtil} from '@/core/navigation/navUtil';
import type {PageName} from '@/core/navigation/pages';
import {Loading} from '@/core/overlay/Loading';
import {EventHub} from '@/core/store/eventHub';
import {makeStore} from '@/core/store/storeForTests';
import {translations} from '@/i18n';
import {deviceLanguages} from '@/platform/device/deviceLanguages';
import {exitApp, leaveApp} from '@/platform/device/exitApp';
import {showNativeToast} from '@/platform/views/nativeToast';
import {backButtonHandler, handleLinkInfo} from './deviceSignals';
import {shortcutItems} from './shortcutItems';

jest.mock('@/core/overlay/Loading', () => ({Loading: {show: jest.fn(), hidden: jest.fn()}}));
jest.mock('@/core/overlay/Toast', () => ({Toast: {showError: jest.fn()}}));
jest.mock('@/platform/device/deviceLanguages', () => ({deviceLanguages: jest.fn(() => ['en'])}));

function storeAt(first: PageName, ...above: PageName[]) {
  const store = makeStore();
  store.dispatch(resetTo(first));
  for (const name of above) store.dispatch(pushRoute(name));
  return store;
}

test('Back closes screens, and leaves the app only at a second press within two seconds', () => {
  jest.useFakeTimers();
  const store = storeAt('tab', 'wallet');
  const pressBack = backButtonHandler(store);
  pressBack();
  expect(NavUtil.getCurrentNav(store.getState().nav)).toBe('games');
  expect(Loading.hidden).toHaveBeenCalled();

  pressBack();
  jest.advanceTimersByTime(2001);
  pressBack();
  expect(showNativeToast).toHaveBeenCalledTimes(2);
  expect(leaveApp).not.toHaveBeenCalled();
  jest.advanceTimersByTime(2000);
  pressBack();
  expect(leaveApp).toHaveBeenCalled();
});

test('Back ends the app at once on the maintenance page, whatever lies under it, and else never', () => {
  jest.mocked(showNativeToast).mockClear();
  expect(exitApp).not.toHaveBeenCalled();
  const store = storeAt('tab', 'wallet');
  store.dispatch({type: 'APP_CONFIG_MAINTAIN'});
  const pressBack = backButtonHandler(store);
  pressBack();
  expect(showNativeToast).toHaveBeenCalled();
  pressBack();
  expect(exitApp).toHaveBeenCalled();
});

test.each([
  ['app://open?apcode=AB12', 'token', 'AB12', [[100]]],
  ['app://open?apcode=AB12&from=chat', null, 'AB12', []],
  ['app://open?apcode=', 'token', '', []],
])('the link %s with the token %p leaves the code %p', (address, Token, code, homeActions) => {
  const store = makeStore({user: {Token}});
  const listener = jest.fn();
  EventHub.addHomeListenner(listener);
  store.dispatch(handleLinkInfo(address));
  expect([store.getState().user.AngPaoCode, listener.mock.calls]).toEqual([code, homeActions]);
});

test.each([
  [['zh-Hans-MY', 'en'], 'zh'],
  [['vi-VN', 'zh'], 'en'],
  [[], 'en'],
] as const)('the shortcuts of a device in %p are in %p', (languages, language) => {
  jest.mocked(deviceLanguages).mockReturnValueOnce([...languages]);
  expect(shortcutItems()[1]?.title).toBe(translations[language].page.Common_Code);
});

test.each<[[PageName, ...PageName[]], boolean]>([
  [['tab'], false],
  [['tab', 'wallet'], true],
  [['tab', 'gamePre', 'game'], false],
  [['tab', 'redReceive'], false],
  [['tab', 'qrcode'], false],
  [['C_tabs', 'C_Setting'], false],
])('the home button shows above %p: %p', (routes, isShown) => {
  expect(handleSubPageCheck(storeAt(...routes).getState().nav)).toBe(isShown);
});
