import {act, screen} from '@testing-library/react-native';
import {popRoute, pushRoute} from '@/core/navigation/navActions';
import type {ParamsOf} from '@/core/navigation/params';
import {openRoute, press, shows, wait} from '@/core/navigation/routeForTests';
import {holdNext, ok, type Reply} from '@/core/network/platformForTests';
import {clipboard} from '@/platform/device/clipboard';
import {orientation} from '@/platform/device/orientation';
import {shareText} from '@/platform/device/share';
import {WebFrame} from '@/platform/views/WebFrame';
import type {WebFrameProps} from '@/platform/views/WebFrame.types';
import {GameScreen} from './GameScreen';
import {pageRules} from './pageRules';

jest.useFakeTimers();
/** A closed game is left, which takes a moment. */
afterEach(() => wait(20_000));

const {frameHandle} =
  jest.requireMock<typeof import('@/platform/views/__mocks__/WebFrame')>('@/platform/views/WebFrame');
const ADDRESS = 'https://games.test/play?ticket=1';
const [SIGN_OUT, FETCH] = ['/GameLogoutUser', '/GameLogout'];

function open(PlatformCode: string, more: Partial<ParamsOf<'game'>> = {}, replies: Record<string, Reply> = {}) {
  jest.clearAllMocks();
  const game = {PlatformCode, PlatformId: 1, Name: PlatformCode};
  return openRoute(
    'game',
    GameScreen,
    {GameUrl: ADDRESS, game, PlatformCode, Countdown: 5, ...more},
    {
      below: ['gamePre'],
      state: {user: {UserId: '1', Currency: 'MYR'}},
      replies: {[SIGN_OUT]: ok(), [FETCH]: ok(), ...replies},
    },
  );
}

const frame = () => screen.UNSAFE_getByType(WebFrame).props as WebFrameProps;
const goTo = (address: string) => act(() => frame().onNavigation?.(true, address));
const say = (message: string) => act(async () => frame().onMessage?.(message, false));

test.each([
  ['PTS', 'the button', 1],
  ['AG', 'the button', 0],
  ['PTS', 'the page', 0],
])('leaving %s by %s fetches the credit once, after the countdown', async (code, by, signOuts) => {
  const {sentTo, top} = open(code);
  const leave = () => (by === 'the page' ? say('GAME_LOGOUT_WEB') : press('Quit Game'));
  await leave();
  if (by === 'the page') await leave();
  await wait(3000);
  expect([sentTo(SIGN_OUT).length, sentTo(FETCH), top()?.routeName]).toEqual([signOuts, [], 'game']);
  await wait(2000);
  await wait();
  screen.unmount();
  await wait(5000);
  expect([sentTo(FETCH), top()?.routeName]).toEqual([
    [{UserCode: '1', PlatformCode: code, Currency: 'MYR'}],
    'gamePre',
  ]);
});

test.each([
  ['Back', 'PTS', 1],
  ['Back', 'AG', 0],
  ['the button and then Back', 'PTS', 1],
])('%s out of %s fetches the credit once, too', async (way, code, signOuts) => {
  const {sentTo} = open(code, {game: {PlatformCode: code, PlatformId: 1, Name: code, Currency: 'MYR'}});
  if (way !== 'Back') await press('Quit Game');
  screen.unmount();
  await wait(6000);
  expect([sentTo(SIGN_OUT).length, sentTo(FETCH).length]).toEqual([signOuts, 1]);
});

test('credit is fetched in the currency in which it went in', async () => {
  const {sentTo, store} = open('AG', {game: {PlatformCode: 'AG', PlatformId: 1, Name: 'AG', Currency: 'MYR'}});
  act(() => void store.dispatch({type: 'APP_USER_WALLET_MAIN_UPDATE', payload: 'USD'}));
  await press('Quit Game');
  await wait(6000);
  expect(sentTo(FETCH)).toMatchObject([{Currency: 'MYR'}]);
});

test('a platform that refuses the sign-out does not keep the credit', async () => {
  const {sentTo, top} = open('PTS', {}, {[SIGN_OUT]: {Status: 'E100'}});
  await press('Quit Game');
  await wait(6000);
  expect([sentTo(FETCH).length, top()?.routeName]).toEqual([1, 'gamePre']);
});

test('an unanswered sign-out fetches nothing, and closes the screen after its toast', async () => {
  const {sentTo, top} = open('PTS', {}, {[SIGN_OUT]: 'offline'});
  await press('Quit Game');
  expect(screen.getByText('Network connect error')).toBeTruthy();
  await wait(6000);
  expect([sentTo(FETCH), top()?.routeName]).toEqual([[], 'gamePre']);
});

test('a platform that keeps silent does not keep the user', async () => {
  const {sentTo, top} = open('PTS');
  const answer = holdNext(SIGN_OUT);
  await press('Quit Game');
  await wait(15_000);
  expect([top()?.routeName, screen.queryByRole('progressbar') !== null]).toEqual(['game', true]);
  await wait(5000);
  screen.getByText('Connection timeout');
  await wait(5000);
  expect([top()?.routeName, screen.queryByRole('progressbar')]).toEqual(['gamePre', null]);
  answer();
  await wait();
  expect(sentTo(FETCH)).toHaveLength(1);
});

test('whoever puts the app away during the countdown hears of no time-out when he is back', async () => {
  const {sentTo, top} = open('AG');
  await press('Quit Game');
  // All that is due fires in one frame.
  act(() => jest.advanceTimersByTime(60_000));
  await wait();
  await wait();
  expect([sentTo(FETCH).length, shows('Connection timeout'), top()?.routeName]).toEqual([1, false, 'gamePre']);
});

test('an exit leaves the screens that have opened under the game', async () => {
  const {store, top} = open('AG');
  await press('Quit Game');
  act(() => void store.dispatch(pushRoute('qrcode')));
  await wait(5000);
  await wait();
  expect(top()?.routeName).toBe('qrcode');
  act(() => void store.dispatch(popRoute()));
  expect(top()?.routeName).toBe('gamePre');
});

test('a landscape game hides the bar when turned, and closing it from outside stands the phone up', () => {
  open('PG', {ViewingMethod: 1});
  goTo(ADDRESS);
  const turning = jest.mocked(orientation);
  expect(turning.lockLandscape.mock.calls).toHaveLength(1);
  act(() => turning.onChange.mock.calls[0]?.[0](false));
  expect(screen.queryAllByRole('button')).toEqual([]);
  screen.unmount();
  expect(turning.lockPortrait.mock.calls).toHaveLength(1);
});

test('without a bar, a page that does not load can still be left, and a script is never loaded', async () => {
  open('PG', {Maximize: true});
  goTo(ADDRESS);
  act(() => frame().onError?.());
  await press('Quit Game');
  expect(screen.getByText('Cash out', {includeHiddenElements: true})).toBeTruthy();
  await wait(6000);

  open('PG', {Maximize: true, GameUrl: 'javascript:alert(1)'});
  expect(screen.UNSAFE_queryByType(WebFrame)).toBeNull();
  expect(screen.getByRole('button', {name: 'Quit Game'})).toBeTruthy();
});

test.each([
  ['SPADE', 2],
  ['PTH', 3],
  ['ACE', 2],
])('the arrow of %s goes back %i entries', async (code, entries) => {
  open(code);
  [ADDRESS, 'https://games.test/a', 'https://games.test/b', 'https://games.test/a'].forEach(goTo);
  await press('Back');
  expect(frameHandle.goBackBy.mock.calls).toEqual([[entries]]);
  expect(frameHandle.postMessage.mock.calls.flat()).toEqual(Array(4).fill('GAME_RESUME_MESSAGE'));
});

test('a page with a trail that goes blank is led back to the game', () => {
  open('SPX');
  ['https://games.test/a', 'about:blank', ADDRESS, 'https://games.test/b'].forEach(goTo);
  expect(frameHandle.goBackBy.mock.calls).toEqual([[2]]);
});

test('the page shares and copies, and what is on the clipboard then has been seen', async () => {
  open('EKO');
  await say('SHARE_MESSAGE:hello');
  await say('COPY_MESSAGE|a:b');
  screen.getByText('Copied: a:b');
  expect([jest.mocked(shareText).mock.calls, await clipboard.read()]).toEqual([[['hello']], 'a:b']);
  expect(frame().url).toBe(`${ADDRESS}&language=en-US`);

  jest.mocked(shareText).mockReturnValueOnce(false);
  await say(`SHARE_MESSAGE:${'\n'.repeat(200)}112233`);
  screen.getByText('Copied: 112233');
  expect(await clipboard.read()).toMatch(/112233$/);
});

test('the quirks of single platforms', () => {
  expect([pageRules('EKO', 'ios').script, pageRules('EKO', 'android').script]).toEqual([expect.any(String), undefined]);
  expect([ADDRESS, 'about:blank'].map((address) => pageRules('PG').mayLoad?.(address))).toEqual([true, false]);
  expect(pageRules('POK').hasWebBack).toBe(false);
});
