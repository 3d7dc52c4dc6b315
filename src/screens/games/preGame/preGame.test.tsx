import {act, fireEvent, screen} from '@testing-library/react-native';
import {popRoute} from '@/core/navigation/navActions';
import type {PageName} from '@/core/navigation/pages';
import {openRoute, press, shows, type, wait} from '@/core/navigation/routeForTests';
import {holdNext, ok, type Reply} from '@/core/network/platformForTests';
import {overlay} from '@/core/overlay/overlay';
import {DEVICE_EVENTS, emitDeviceEvent} from '@/core/store/deviceEvents';
import {links} from '@/platform/device/links';
import {checkApp} from '@/platform/device/otherApps';
import {CreditGamePreScreen} from './CreditGamePreScreen';
import {GamePreScreen} from './GamePreScreen';
import type {PlatformOffer} from './platformOffer';

jest.useFakeTimers();
afterEach(async () => {
  await wait(3000);
  // A lost login is asked after for minutes.
  jest.clearAllTimers();
});

const [BALANCE, LOGIN, SIGN_OUT, FETCH] = ['/GetPlayerGameCurrency', '/GameLogin', '/GameLogoutUser', '/GameLogout'];
const ADDRESS = 'https://games.test/play';
const OFFER = {Balance: 2000, Status: 0, OpenMethod: 1};

type Setting = {
  isCredit?: boolean;
  code?: string;
  Currency?: string;
  offer?: PlatformOffer;
  replies?: Record<string, Reply>;
};

async function open({isCredit, code = 'PG', Currency = 'MYR', offer, replies}: Setting = {}) {
  jest.clearAllMocks();
  const opened = openRoute(
    isCredit ? 'C_GamePre' : 'gamePre',
    isCredit ? CreditGamePreScreen : GamePreScreen,
    {PlatformCode: code, PlatformId: 1, Name: code},
    {
      state: {
        user: {UserId: '1', Currency},
        app: {PlatfromOpenMethodConfig: [{PlatfromCode: 'AG', DeviceType: 1, Currency, OpenMethod: ['M', 'P']}]},
      },
      replies: {[BALANCE]: ok({...OFFER, ...offer}), [LOGIN]: ok(ADDRESS), [SIGN_OUT]: ok(), [FETCH]: ok(), ...replies},
    },
  );
  await wait();
  return opened;
}

const AMOUNT = /^Amount/;
const field = () => screen.getByLabelText(AMOUNT);

test.each<[string, Setting, object]>([
  ['cash', {}, {Language: 'en-US', GameCurrencyNumber: 2000, Currency: 'MYR'}],
  ['credit', {isCredit: true}, {Language: 'en-us', GameCurrencyNumber: 2000}],
  ['a single wallet', {offer: {isSingleWallet: true}}, {Language: 'en-US', GameCurrencyNumber: '0', Currency: 'MYR'}],
  ['one that tells no balance', {offer: {isSingleWallet: true, Balance: null}}, {GameCurrencyNumber: '0'}],
])('the login of %s', async (_, setting, fields) => {
  const {sentTo, top} = await open(setting);
  await press('Start Game');
  expect(sentTo(LOGIN)).toMatchObject([{UserCode: '1', PlatformCode: 'PG', CurrentLoginType: 1, ...fields}]);
  expect(Object.keys(sentTo(LOGIN)[0] ?? {})).toHaveLength(setting.isCredit ? 5 : 6);
  expect(top()).toMatchObject({routeName: 'game', params: {GameUrl: ADDRESS, PlatformCode: 'PG'}});
});

test('the agreement must be ticked, and the mode goes with the login', async () => {
  const {sentTo} = await open({code: 'AG', offer: {IsShowTips: true}});
  await press('Start Game');
  fireEvent.press(screen.getByRole('checkbox'));
  fireEvent.press(screen.getByRole('radio', {name: 'PC'}));
  await wait();
  await press('Start Game');
  expect(sentTo(LOGIN)).toMatchObject([{CurrentLoginType: 3}]);
});

test('credit in rupiah shows the cents that it sends, and the fraction of a rate', async () => {
  const offer = {Balance: 1500.75, OriginalRewardPercentage: 0.008};
  const {sentTo} = await open({isCredit: true, Currency: 'IDR', offer});
  screen.getByText('0.80%');
  expect(field().props.value).toBe('1,500.75');
  type(AMOUNT, '12.5');
  expect([field().props.value, screen.getByText(/: 12\.50$/)]).toEqual(['12.5', expect.anything()]);
  await press('Start Game');
  expect(sentTo(LOGIN)).toMatchObject([{GameCurrencyNumber: 12.5}]);
});

test('rupiah are rounded to hundreds and confirmed before anything is sent', async () => {
  const {sentTo} = await open({Currency: 'IDR', offer: {Balance: 1_234_567}});
  type(AMOUNT, '12345');
  await press('Start Game');
  expect(screen.getByText('Transfer amount can only be 12300, Please confirm!')).toBeTruthy();
  await press('OK');
  expect([field().props.value, sentTo(LOGIN)]).toEqual(['12,300', []]);
  await press('Start Game');
  expect(sentTo(LOGIN)).toMatchObject([{GameCurrencyNumber: 12_300}]);
});

test.each<[Reply, boolean, RegExp, string, number]>([
  [{Status: 'E184', data: 250}, false, /only be 250,/, '250', 1],
  [{Status: 'E184', data: 250}, true, /only be250,/, '250', 1],
  [{Status: 'E231'}, false, /^Failed to enter the game/, '300', 2],
  [{Status: 'E231'}, true, /^Failed to enter the game/, '300', 2],
  [{Status: 'E216'}, false, /^No entry allowed/, '300', 2],
  [{Status: 'E119'}, false, /^Insufficient balance/, '300', 2],
  ['offline', false, /^Network connect error/, '300', 2],
  ['offline', true, /^Network connect error/, '300', 2],
])(
  'a login that meets %j (credit: %s) says why, and leaves the right amount',
  async (reply, isCredit, text, amount, reads) => {
    const {sentTo} = await open({isCredit, replies: {[LOGIN]: reply}});
    type(AMOUNT, '300');
    await press('Start Game');
    expect(screen.getByText(text, {includeHiddenElements: true})).toBeTruthy();
    expect(screen.getByLabelText(AMOUNT, {includeHiddenElements: true}).props.value).toBe(amount);
    expect(sentTo(BALANCE)).toHaveLength(reads);
  },
);

test.each([
  [1, 'Quit Game'],
  [0, 'Start Game'],
])('while nobody knows whether a login went through, the button only asks (%i)', async (Status, button) => {
  const {sentTo, replies} = await open({replies: {[LOGIN]: 'offline'}});
  replies[BALANCE] = 'offline';
  await press('Start Game');
  await wait(5000);
  type(AMOUNT, '50');
  replies[BALANCE] = ok({...OFFER, Status});
  await press('Start Game');
  expect(sentTo(LOGIN)).toHaveLength(1);
  expect(screen.getByRole('button', {name: button})).toBeTruthy();
});

test.each<[PlatformOffer, number]>([
  [OFFER, 2],
  [{...OFFER, Balance: 1700}, 2],
  [{...OFFER, Balance: 200}, 1],
  [{...OFFER, Balance: 1700, Status: 1}, 1],
])('after a lost login the next one asks first, and with %j there are %i', async (offer, logins) => {
  const {sentTo, replies} = await open({replies: {[LOGIN]: 'offline'}});
  type(AMOUNT, '300');
  await press('Start Game');
  await wait(3000);
  Object.assign(replies, {[BALANCE]: ok(offer), [LOGIN]: ok(ADDRESS)});
  await press('Start Game');
  expect(sentTo(LOGIN)).toHaveLength(logins);
});

test('nor does it begin when the user has left before the answer', async () => {
  const {store, sentTo, replies} = await open({replies: {[LOGIN]: 'offline'}});
  await press('Start Game');
  await wait(3000);
  replies[LOGIN] = ok(ADDRESS);
  const answer = holdNext(BALANCE);
  await press('Start Game');
  act(() => void store.dispatch(popRoute()));
  answer();
  await wait();
  expect(sentTo(LOGIN)).toHaveLength(1);
});

test('a balance that has become too small leaves what was typed, and nothing can go in', async () => {
  const {sentTo, replies} = await open();
  type(AMOUNT, '1500');
  replies[BALANCE] = ok({...OFFER, Balance: 1000});
  act(() => emitDeviceEvent(DEVICE_EVENTS.ACCOUNT_CHANGED));
  await wait(1000);
  expect([field().props.value, shows('Insufficient balance')]).toEqual(['1,500', true]);
  await press('Start Game');
  expect(sentTo(LOGIN)).toEqual([]);
});

test('a balance that was never read is not stated, and the button asks for it', async () => {
  const {replies} = await open({replies: {[BALANCE]: 'offline'}});
  await wait(2000);
  screen.getByText('Cash balance (MYR)：--');
  fireEvent(field(), 'focus');
  fireEvent(field(), 'blur');
  expect([field().props.value, field().props['aria-placeholder']]).toEqual(['', '--']);
  replies[BALANCE] = ok(OFFER);
  await press('Start Game');
  screen.getByText('Cash balance (MYR)：2,000.00');
  expect(field().props.value).toBe('2,000.00');
});

test('an amount that was deleted before the balance had come starts no game with nothing in it', async () => {
  const {sentTo, replies} = await open({replies: {[BALANCE]: 'offline'}});
  await wait(2000);
  type(AMOUNT, '50');
  type(AMOUNT, '');
  replies[BALANCE] = ok(OFFER);
  await press('Start Game');
  expect(sentTo(LOGIN)).toEqual([]);
});

test('nor is what credit would come to in the game', async () => {
  await open({isCredit: true, replies: {[BALANCE]: 'offline'}});
  await wait(2000);
  screen.getByText(/: --$/);
});

test.each<[PlatformOffer, object[]]>([
  [OFFER, [{GameCurrencyNumber: 50}]],
  [{...OFFER, Balance: 20}, []],
  [{...OFFER, Balance: null}, []],
  [{...OFFER, IsShowTips: true}, []],
  [{...OFFER, isSingleWallet: true}, []],
])('an amount that is typed and sent before the balance has come goes in where %j allows it', async (offer, logins) => {
  const {sentTo, replies} = await open({replies: {[BALANCE]: 'offline'}});
  await wait(2000);
  type(AMOUNT, '50');
  replies[BALANCE] = ok(offer);
  await press('Start Game');
  expect(sentTo(LOGIN)).toMatchObject(logins);
});

test.each<[Reply, RegExp]>([
  ['offline', /^Network connect error/],
  [{Status: 'E216'}, /^No entry allowed/],
])('why there is no balance (%j) is said once', async (reply, reason) => {
  await open({replies: {[BALANCE]: reply}});
  const says = () => screen.queryByText(reason) !== null;
  const said = says();
  await wait(3000);
  const before = says();
  await wait(9000);
  expect([said, before, says()]).toEqual([true, false, false]);
});

test.each<[PageName, string]>([
  ['wallet', '2,500.00'],
  ['gameRecord', '300'],
])('after a look at %s the field shows %s', async (route, amount) => {
  const {store, replies} = await open();
  type(AMOUNT, '300');
  replies[BALANCE] = ok({...OFFER, Balance: 2500});
  act(() => void store.dispatch({type: 'Navigation/PUSH', routeName: route}));
  await wait();
  act(() => void store.dispatch(popRoute()));
  await wait();
  expect(field().props.value).toBe(amount);
});

test('a balance that could not be read again after the wallet is unknown, and limits nothing', async () => {
  const {store, replies, sentTo} = await open();
  replies[BALANCE] = 'offline';
  act(() => void store.dispatch({type: 'Navigation/PUSH', routeName: 'wallet'}));
  await wait();
  act(() => void store.dispatch(popRoute()));
  await wait(6000);
  screen.getByText('Cash balance (MYR)：--');
  type(AMOUNT, '2400');
  replies[BALANCE] = ok({...OFFER, Balance: 2500});
  await press('Start Game');
  expect(sentTo(LOGIN)).toMatchObject([{GameCurrencyNumber: 2400}]);
});

test.each([
  ['', '2,500.00'],
  ['300', '300'],
])('after a notice of money, a field with "%s" typed shows %s', async (typed, amount) => {
  const {replies} = await open();
  if (typed) type(AMOUNT, typed);
  replies[BALANCE] = ok({...OFFER, Balance: 2500});
  act(() => emitDeviceEvent(DEVICE_EVENTS.ACCOUNT_CHANGED));
  await wait();
  expect([field().props.value, screen.getByText('Cash balance (MYR)：2,500.00')]).toEqual([amount, expect.anything()]);
});

test('terms that come with a notice of money must be agreed to', async () => {
  const {sentTo, replies} = await open();
  replies[BALANCE] = ok({...OFFER, IsShowTips: true});
  act(() => emitDeviceEvent(DEVICE_EVENTS.ACCOUNT_CHANGED));
  await wait();
  await press('Start Game');
  expect(sentTo(LOGIN)).toEqual([]);
});

test('a screen that was opened anew hears how the login of the one before has ended', async () => {
  const {replies} = await open();
  replies[BALANCE] = ok({...OFFER, Balance: 0, Status: 1});
  act(() => emitDeviceEvent(DEVICE_EVENTS.ACCOUNT_CHANGED));
  await wait();
  expect(screen.getByRole('button', {name: 'Quit Game'})).toBeTruthy();
});

const REELS = {AndRoidUrlScheme: {Package: 'reels', URL: 'https://apps.test/reels'}};

test.each<[string, PlatformOffer, unknown, string, string[]]>([
  ['a window that the browser has blocked', {AndroidBrowse: 1}, ADDRESS, 'Start Game', [ADDRESS, ADDRESS]],
  [
    'an app that turns out to be missing',
    {OpenMethod: 2, ...REELS},
    {AndRoidUrlScheme: {Scheme: 'reels://play'}},
    'OK',
    ['reels://play', REELS.AndRoidUrlScheme.URL],
  ],
])('after a login into %s a press leads on', async (_, offer, answer, button, opened) => {
  const {replies} = await open({offer, replies: {[LOGIN]: ok(answer)}});
  replies[BALANCE] = ok({...OFFER, ...offer, Status: 1});
  jest.mocked(links.open).mockRejectedValueOnce(new Error('Not opened'));
  await press('Start Game');
  await press(button);
  expect(jest.mocked(links.open).mock.calls.flat()).toEqual(opened);
});

test.each([false, true])('a game that could not be quitted does not look settled (credit: %s)', async (isCredit) => {
  const {store, replies} = await open({isCredit, replies: {[SIGN_OUT]: 'offline'}});
  act(() => void store.dispatch({type: 'APP_GAME_LIST', payload: [{PlatformCode: 'PG', PlatformId: 1, Name: 'PG'}]}));
  await press('Start Game');
  replies[BALANCE] = 'offline';
  act(() => void store.dispatch(popRoute()));
  await press('Quit Game');
  await wait(4000);
  screen.getByText(/^(Cash balance \(MYR\)|Credit Points)：--$/);

  Object.assign(replies, {[SIGN_OUT]: ok(), [BALANCE]: ok({...OFFER, Balance: 1800})});
  await press('Quit Game');
  await wait(2000);
  screen.getByText(/^(Cash balance \(MYR\)|Credit Points)：1,800.00$/);
  screen.getByRole('button', {name: 'Start Game'});
});

test.each<[string, PlatformOffer, unknown, string[]]>([
  ['the browser', {AndroidBrowse: 1}, ADDRESS, [ADDRESS]],
  ['its app', {OpenMethod: 2}, {AndRoidUrlScheme: {Scheme: 'reels://play'}}, ['reels://play']],
  ['an app without a link', {OpenMethod: 2}, {}, []],
  ['an unknown way', {OpenMethod: 7}, ADDRESS, []],
])('after a login into %s the button is the way back', async (_, offer, answer, opened) => {
  const {replies} = await open({offer, replies: {[LOGIN]: ok(answer)}});
  replies[BALANCE] = ok({...OFFER, Status: 1});
  await press('Start Game');
  expect(jest.mocked(links.open).mock.calls.flat()).toEqual(opened);
  expect(screen.getByRole('button', {name: 'Quit Game'})).toBeTruthy();
});

test.each([
  [true, 'Quit Game', 1],
  [false, 'Download Game', 0],
])('a game that is started before its balance has come, its app being there: %s', async (isThere, button, logins) => {
  const {sentTo, replies} = await open({replies: {[BALANCE]: 'offline'}});
  await wait(2000);
  type(AMOUNT, '50');
  jest.mocked(checkApp).mockResolvedValue(isThere);
  replies[BALANCE] = ok({...OFFER, ...REELS});
  await press('Start Game');
  expect([sentTo(LOGIN).length, screen.getByRole('button', {name: button})]).toEqual([logins, expect.anything()]);
  jest.mocked(checkApp).mockResolvedValue(true);
});

test('a game that is left while the phone looks for its app begins no more', async () => {
  const {sentTo, store} = await open({offer: REELS});
  let find = (_isThere: boolean) => {};
  jest.mocked(checkApp).mockReturnValueOnce(new Promise((resolve) => (find = resolve)));
  await press('Start Game');
  act(() => void store.dispatch(popRoute()));
  find(true);
  await wait();
  expect(sentTo(LOGIN)).toEqual([]);
});

test('"Start Game" quits none, though a lost login is no longer awaited by then', async () => {
  const {sentTo, replies} = await open({replies: {[LOGIN]: 'offline'}});
  replies[BALANCE] = 'offline';
  await press('Start Game');
  await wait(130_000);
  await press('Start Game');
  await wait(2000);
  expect([sentTo(SIGN_OUT), sentTo(FETCH)]).toEqual([[], []]);
});

test('a missing app is offered for download, whatever amount is typed', async () => {
  jest.mocked(checkApp).mockResolvedValueOnce(false);
  const {replies} = await open({offer: REELS});
  type(AMOUNT, '1500');
  replies[BALANCE] = ok({...OFFER, ...REELS, Balance: 1000});
  act(() => emitDeviceEvent(DEVICE_EVENTS.ACCOUNT_CHANGED));
  await wait(1000);
  await press('Download Game');
  expect(links.open).toHaveBeenCalledWith(REELS.AndRoidUrlScheme.URL);
});

test.each<[Setting, number, number]>([
  [{code: 'PTS'}, 1, 1],
  [{code: 'MEGA'}, 0, 1],
  [{code: 'MEGA', isCredit: true}, 1, 1],
  [{code: 'PTS', replies: {[SIGN_OUT]: {Status: 'E100'}}}, 1, 1],
  [{code: 'PTS', replies: {[SIGN_OUT]: 'offline'}}, 1, 0],
])('a game of %j is quitted once, after a second, also when its page closes', async (setting, signOuts, fetches) => {
  const {sentTo, store} = await open({...setting, offer: {Status: 1}});
  await press('Quit Game');
  expect(sentTo(FETCH)).toEqual([]);
  act(() => void store.dispatch(popRoute()));
  screen.unmount();
  await wait(4000);
  expect([SIGN_OUT, FETCH].map((path) => sentTo(path).length)).toEqual([signOuts, fetches]);
  expect(overlay.getEntries()).toEqual([]);
});

test('a quit ends with the session', async () => {
  const {sentTo, store} = await open({offer: {Status: 1}});
  await press('Quit Game');
  act(() => void store.dispatch({type: 'APP_LOGOUT'}));
  await wait(2000);
  expect([sentTo(FETCH), overlay.getEntries()]).toEqual([[], []]);
});

test('a platform that is not available closes the screen after its alert', async () => {
  const {stack} = await open({replies: {[BALANCE]: {Status: 'E136'}}});
  await press('OK');
  expect(stack()).toEqual(['tab']);
});

test('a currency that is switched meanwhile takes the old figures away', async () => {
  const {store, replies} = await open();
  replies[BALANCE] = 'offline';
  act(() => void store.dispatch({type: 'APP_USER_WALLET_MAIN_UPDATE', payload: 'USD'}));
  await wait(2500);
  expect(screen.queryByText(/2,000/)).toBeNull();
  replies[BALANCE] = ok({...OFFER, Balance: 500});
  await press('Start Game');
  expect(field().props.value).toBe('500.00');
});
