import {act, fireEvent, screen} from '@testing-library/react-native';
import {BrandAssets} from '@/core/look/brandAssets';
import {GameAssets} from '@/core/look/gameAssets';
import {popRoute, pushRoute} from '@/core/navigation/navActions';
import {openRoute, press, shows, wait} from '@/core/navigation/routeForTests';
import {holdNext, ok, type Reply} from '@/core/network/platformForTests';
import {Loading} from '@/core/overlay/Loading';
import {DEVICE_EVENTS, emitDeviceEvent} from '@/core/store/deviceEvents';
import {EventHub} from '@/core/store/eventHub';
import {permissions} from '@/platform/device/permissions';
import {CreditGamesScreen} from './CreditGamesScreen';
import {GamesScreen} from './GamesScreen';

jest.useFakeTimers();
afterEach(() => wait(3000));

const [LIST, WALLET, STATUS] = ['/GetGamePlatformList', '/GetUserWallet', '/GetUserGameStatus'];
const [SIGN_OUT, FETCH] = ['/GameLogoutUser', '/GameLogout'];
const listWith = (open?: string) =>
  ['PG', 'MEGA', '9K', 'PTH', 'PTS'].map((code, PlatformId) => ({
    PlatformCode: code,
    PlatformId,
    Name: code,
    PlatformStatus: Number(code === open),
  }));

async function open(UserType: number, playing?: string, replies: Record<string, Reply> = {}, Currency = 'MYR') {
  const opened = openRoute(
    'C_Game',
    [9, 15].includes(UserType) ? CreditGamesScreen : GamesScreen,
    {},
    {
      state: {user: {UserId: '1', UserType, Currency}, app: {showMoney: true}},
      replies: {
        [LIST]: ok(listWith(playing)),
        [WALLET]: ok({CashBalance: 25}),
        [STATUS]: ok({GamePlatformCode: playing, GamePlatformName: playing, Currency: 'MYR'}),
        ...replies,
        '': ok(),
      },
    },
  );
  await wait(2000);
  return opened;
}

test.each([
  [11, 'gamePre'],
  [15, 'C_GamePre'],
  [10, 'C_Game'],
  [1, 'C_Game'],
  [9, 'C_Game'],
])('a tile takes user type %i to %s', async (userType, route) => {
  const {top} = await open(userType);
  await press('PG');
  expect(top()?.routeName).toBe(route);
});

test.each<[string, Reply, string]>([
  ['on once the currency has come', ok({Currency: 'IDR'}), 'gamePre'],
  ['nowhere without it', 'offline', 'C_Game'],
])('a tile of the last visit leads %s', async (_, account, route) => {
  const {store, top} = await open(11, undefined, {'/GetPlayerAccountInfo': account}, '');
  act(() => void store.dispatch({type: 'APP_GAME_LIST', payload: listWith(), isLocal: true}));
  await press('PG');
  expect([top()?.routeName, store.getState().user.Currency]).toEqual([route, route === 'gamePre' ? 'IDR' : '']);
});

test.each([
  [11, 'PG', 0, {Currency: 'MYR'}],
  [11, 'MEGA', 1, {Currency: 'MYR'}],
  [15, 'MEGA', 0, {}],
  [15, '9K', 1, {}],
])('user type %i quits %s from the playing bar after %i sign-outs', async (userType, code, signOuts, currency) => {
  const {sentTo, replies} = await open(userType, code);
  await press('PTH');
  expect(screen.getByText('Please quit other games first')).toBeTruthy();
  await press('OK');
  Object.assign(replies, {[LIST]: ok(listWith()), [STATUS]: ok({})});
  await press('Quit Game');
  await press('OK');
  await wait(1500);
  expect([sentTo(SIGN_OUT).length, sentTo(FETCH)]).toEqual([
    signOuts,
    [{UserCode: '1', PlatformCode: code, ...currency}],
  ]);
  expect([screen.queryByText(/Playing$/), sentTo(WALLET).length]).toEqual([null, 2]);
});

test('a failed quit keeps the bar', async () => {
  await open(11, 'PG', {[FETCH]: 'offline'});
  await press('Quit Game');
  await press('OK');
  await wait(3000);
  expect(screen.getByText('[MYR]PGPlaying')).toBeTruthy();
});

test.each([STATUS, LIST])('without an answer of %s the other one leads to the open game', async (path) => {
  await open(11, 'PG', {[path]: 'offline'});
  expect(screen.getByText('[MYR]PGPlaying')).toBeTruthy();
});

function holdAnswers() {
  const answer = globalThis.fetch;
  const late: (() => void)[] = [];
  globalThis.fetch = (...request) => {
    const reply = answer(...request);
    return new Promise((resolve) => late.push(() => resolve(reply)));
  };
  return {answer, late};
}

test.each([
  [11, 3],
  [15, 2],
])('for user type %i answers from before a quit say nothing after it', async (userType, asked) => {
  const {replies} = await open(userType, 'PG');
  const {answer, late} = holdAnswers();
  act(() => emitDeviceEvent(DEVICE_EVENTS.ACCOUNT_CHANGED));
  await wait();
  globalThis.fetch = answer;
  act(() => void Loading.hidden(true));
  Object.assign(replies, {[LIST]: ok(listWith()), [STATUS]: ok({}), [WALLET]: ok({CashBalance: 77})});
  await press('Quit Game');
  await press('OK');
  await wait(1500);
  late.forEach((release) => release());
  await wait();
  expect([late.length, screen.queryByText(/Playing$/)]).toEqual([asked, null]);
  expect(screen.getByText('77.00')).toBeTruthy();
});

test('a status from before a login does not hide the game', async () => {
  const {store} = await open(11);
  const answer = holdNext(STATUS);
  act(() => emitDeviceEvent(DEVICE_EVENTS.ACCOUNT_CHANGED));
  await wait();
  act(() => void store.dispatch({type: 'APP_GAME_PLAYING', payload: 'PG', currency: 'MYR'}));
  answer();
  await wait();
  expect(shows('[MYR]PGPlaying')).toBe(true);
});

test.each([11, 15])('for user type %i a balance that could not be read again is unknown', async (userType) => {
  const {store, replies} = await open(userType);
  expect(screen.getByText('25.00')).toBeTruthy();
  replies[WALLET] = 'offline';
  act(() => void store.dispatch(pushRoute('walletCurrency')));
  await wait();
  act(() => void store.dispatch(popRoute()));
  await wait(3500);
  expect([shows('25.00'), screen.getAllByText('--').length]).toEqual([false, 2]);
});

test.each([11, 15])(
  'for user type %i a notice that met no network is followed up after a press too',
  async (userType) => {
    const {replies} = await open(userType);
    replies[WALLET] = 'offline';
    act(() => emitDeviceEvent(DEVICE_EVENTS.ACCOUNT_CHANGED));
    act(() => emitDeviceEvent(DEVICE_EVENTS.GAMES_ALL));
    await wait(500);
    replies[WALLET] = ok({CashBalance: 31});
    await wait(2500);
    expect(screen.getByText('31.00')).toBeTruthy();
  },
);

test.each([
  [11, 'GAMES_ALL', false],
  [15, 'GAMES_ALL', true],
  [11, 'ACCOUNT_CHANGED', false],
  [15, 'ACCOUNT_CHANGED', false],
] as const)('for user type %i %s reads the balance again, and leaves the old bar: %s', async (userType, event, bar) => {
  const {replies} = await open(userType, 'PG');
  Object.assign(replies, {[LIST]: ok(listWith()), [STATUS]: ok({}), [WALLET]: ok({CashBalance: 30})});
  act(() => emitDeviceEvent(DEVICE_EVENTS[event]));
  await wait();
  expect(screen.getByText('30.00')).toBeTruthy();
  expect(Boolean(screen.queryByText(/Playing$/))).toBe(bar);
});

test('what came while a refused currency was tried is asked for again', async () => {
  const {store, replies} = await open(11, undefined, {'/ChangeUserCurrencyInfo': {Status: 'E100'}});
  act(
    () => void store.dispatch({type: 'APP_GET_USER', payload: {CurrencyList: [{Currency: 'MYR'}, {Currency: 'USD'}]}}),
  );
  replies[WALLET] = ok({CashBalance: 77});
  const {answer, late} = holdAnswers();
  act(() => emitDeviceEvent(DEVICE_EVENTS.ACCOUNT_CHANGED));
  await press('MYR');
  fireEvent.press(screen.getByRole('menuitem', {name: 'USD'}));
  await wait();
  globalThis.fetch = answer;
  for (const release of late) {
    release();
    await wait();
  }
  await wait(2000);
  expect([late.length > 0, shows('77.00')]).toEqual([true, true]);
});

test('before the first platforms have come, the lobby does not look empty', async () => {
  const {store, replies} = await open(11, undefined, {[LIST]: 'offline'});
  replies[LIST] = ok(listWith());
  await press(/^Click to retry/i);
  expect(screen.getByRole('button', {name: 'PG'})).toBeTruthy();
  expect(store.getState().game.GameList).toHaveLength(5);
});

test('favourites that could not be read do not look like none', async () => {
  const FAVOURITES = '/GetUserOftenPlatform';
  const {replies} = await open(11, undefined, {[FAVOURITES]: 'offline'});
  fireEvent.press(screen.getByRole('tab', {name: 'Favourites'}));
  await wait(3000);
  replies[FAVOURITES] = ok([{PlatformCode: 'SPX', PlatformId: 9, Name: 'SPX'}]);
  await press(/^Click to retry/i);
  expect(screen.getByRole('button', {name: 'SPX'})).toBeTruthy();
});

test('the credit lobby names no currency, shows both PT tiles, and keeps them over an empty answer', async () => {
  const {sentTo, replies} = await open(15);
  replies[LIST] = ok([]);
  fireEvent.press(screen.getByRole('tab', {name: 'All'}));
  await wait();
  expect(screen.getAllByRole('button', {name: /^PT[HS]$/})).toHaveLength(2);
  expect(sentTo(LIST)[0]).toEqual({GamePlatformCategory: -1, UserCode: '1', Support: 1, Id: 0, CurrentLoginType: 1});
  expect(sentTo('/GetSlideInfo')).toEqual([undefined]);
});

test('neither a balance nor an unchanged list draws a tile again', async () => {
  const {replies} = await open(11);
  const drawTile = jest.spyOn(GameAssets, 'getGames');
  replies[WALLET] = ok({CashBalance: 77});
  act(() => emitDeviceEvent(DEVICE_EVENTS.ACCOUNT_CHANGED));
  fireEvent.press(screen.getByRole('tab', {name: 'All'}));
  await wait();
  expect(screen.getByText('77.00')).toBeTruthy();
  expect(drawTile).not.toHaveBeenCalled();
});

test('a change of page leaves the title bar alone', async () => {
  await open(11);
  const drawChip = jest.spyOn(BrandAssets, 'getCurrencyIcon');
  for (const name of ['Live', 'All']) {
    fireEvent.press(screen.getByRole('tab', {name}));
    await wait();
    expect(screen.getByRole('tab', {name})).toBeSelected();
  }
  expect(drawChip).not.toHaveBeenCalled();
});

test('the banners turn only while the lobby is in view', async () => {
  const {store} = await open(11, undefined, {'/GetSlideInfo': ok([{PicLink: 'a'}, {PicLink: 'b'}, {PicLink: 'c'}])});
  const shown = () => screen.getByRole('button', {name: /^Offer/});
  await press('PG');
  await wait(5000);
  act(() => void store.dispatch(popRoute()));
  expect(shown()).toHaveAccessibleName('Offer 1');
  await wait(5000);
  expect(shown()).toHaveAccessibleName('Offer 2');
});

test('a quick action that came before a silent login is carried out', async () => {
  EventHub.emitQuickActionListener('Scan');
  EventHub.canUseCache = true;
  expect((await open(11)).top()?.routeName).toBe('scanCommon');
});

test('a quick action asks for the camera over whichever screen shows', async () => {
  const {top} = await open(11);
  await press('PG');
  jest.mocked(permissions.check).mockResolvedValueOnce('undetermined');
  EventHub.emitQuickActionListener('Scan');
  await wait();
  expect(top()?.routeName).toBe('gamePre');
  await press('OK');
  expect(top()?.routeName).toBe('scanCommon');
});
