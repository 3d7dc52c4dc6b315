import {act, render, screen} from '@testing-library/react-native';
import {Platform} from 'react-native';
import {WebView, type WebViewProps} from 'react-native-webview';
import {links} from '../device/links';
import {appLinkOf} from './appLinks';
import {ANDROID_SCRIPT, IPHONE_SCRIPT} from './pageScripts';

const {WebFrame} = jest.requireActual<typeof import('./WebFrame')>('./WebFrame');

type Request = {url: string};
const mockPage = {load: (_request: Request): boolean => true, script: jest.fn()};

jest.mock('react-native-webview', () => {
  const {useImperativeHandle} = jest.requireActual<typeof import('react')>('react');
  return {
    WebView({
      ref,
      onShouldStartLoadWithRequest,
    }: {
      ref: React.Ref<object>;
      onShouldStartLoadWithRequest: () => boolean;
    }) {
      useImperativeHandle(ref, () => ({injectJavaScript: mockPage.script}));
      mockPage.load = onShouldStartLoadWithRequest;
      return null;
    },
  };
});

beforeEach(() => jest.clearAllMocks());

const FALLBACK = 'https://bank.example/get?a=1';
const INTENT = 'intent://pay/7#Intent;scheme=bank;package=com.bank;';
const INTENT_WITH_PAGE = `${INTENT}S.browser_fallback_url=${encodeURIComponent(FALLBACK)};end`;

test.each([
  ['bank://pay/7', {link: 'bank://pay/7'}],
  ['tel:+60312345678', {link: 'tel:+60312345678'}],
  [`${INTENT}end`, {link: 'bank://pay/7'}],
  [INTENT_WITH_PAGE, {link: 'bank://pay/7', pageWithoutApp: FALLBACK}],
  [`${INTENT}S.browser_fallback_url=javascript%3Aalert(1);end`, {link: 'bank://pay/7'}],
])('%s asks for %j', (address, asked) => expect(appLinkOf(address)).toEqual(asked));

test.each([
  ['https://bank.example/pay', true, []],
  ['about:srcdoc', true, []],
  ['bank://pay/7', false, ['bank://pay/7']],
  [`${INTENT}end`, false, ['bank://pay/7']],
])('a payment page that goes to %s stays in the frame: %s', (url, stays, opened) => {
  render(<WebFrame url="https://shop.example" label="Shop" onAppMissing={jest.fn()} />);
  expect(mockPage.load({url})).toBe(stays);
  expect(jest.mocked(links.open).mock.calls.flat()).toEqual(opened);
});

test('a page that may not open apps stays, and opens none', () => {
  render(<WebFrame url="https://game.example" label="Game" />);
  expect(mockPage.load({url: 'bank://pay/7'})).toBe(false);
  expect(links.open).not.toHaveBeenCalled();
});

test.each([
  ['bank://pay/7', 1, []],
  [INTENT_WITH_PAGE, 0, [[`location.assign("${FALLBACK}"); true;`]]],
])('without the app for %s the user hears of it %i times', async (url, times, scripts) => {
  jest.mocked(links.open).mockRejectedValueOnce(new Error('No app'));
  const onAppMissing = jest.fn();
  render(<WebFrame url="https://shop.example" label="Shop" onAppMissing={onAppMissing} />);
  await act(async () => void mockPage.load({url}));
  expect(onAppMissing).toHaveBeenCalledTimes(times);
  expect(mockPage.script.mock.calls).toEqual(scripts);
});

test.each([
  [
    'ios',
    {
      injectedJavaScriptBeforeContentLoaded: IPHONE_SCRIPT,
      injectedJavaScriptBeforeContentLoadedForMainFrameOnly: false,
      decelerationRate: 0.998,
    },
  ],
  ['android', {injectedJavaScript: ANDROID_SCRIPT, decelerationRate: 0.998}],
] as const)('on %s a page gets what its library lacks', (os, scripts) => {
  const system = jest.replaceProperty(Platform, 'OS', os);
  render(<WebFrame url="https://shop.example" label="Shop" />);
  expect(screen.UNSAFE_getByType(WebView).props as WebViewProps).toMatchObject(scripts);
  system.restore();
});
