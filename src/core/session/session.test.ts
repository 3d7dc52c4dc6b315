import {LanguageList} from '@/core/language/languageList';
import {handleInitLanguage} from '@/core/language/startLanguage';
import {resetTo} from '@/core/navigation/navActions';
import {mainStack} from '@/core/navigation/navUtil';
import {compareClocks} from '@/core/network/platformClock';
import {holdNext, ok, pretendPlatform, type Reply} from '@/core/network/platformForTests';
import {AppStorage, type LoginRecord} from '@/core/storage/appStorage';
import {EventHub} from '@/core/store/eventHub';
import type {AppStore} from '@/core/store/state';
import {makeStore} from '@/core/store/storeForTests';
import {connectionsAreSound} from '@/platform/device/appState';
import {exitApp} from '@/platform/device/exitApp';
import {keyValue} from '@/platform/storage/keyValue';
import {doLogout} from './doLogout';
import {doSilenceLogin} from './doSilenceLogin';
import {confirmError, errorTitle, isErrorShown} from './globalError';
import {rememberedLogin} from './loginParams';

jest.mock('@/core/overlay/Loading', () => ({Loading: {show: jest.fn(), hidden: jest.fn()}}));
jest.mock('@/core/overlay/Toast', () => ({Toast: {showError: jest.fn()}}));

const NOW = new Date('2026-03-01T12:00:00.000Z');
const RECORD: LoginRecord = {
  Account: 'ali123',
  Password: 'secret1',
  UID: 'ALI123',
  NickName: 'Ali',
  AvatarId: 1,
  AvatarImg: '',
  IsRemember: true,
  LoginTime: '2026-03-01T11:00:00.000Z',
  Token: 'old',
};
const ANSWER = {Token: 'new', BandingType: 0, UserType: 11, Code: '1', UID: 'ALI123'};

const shown = (store: AppStore) =>
  mainStack(store.getState().nav).map(({routeName, params}) => [routeName, params ?? {}]);

beforeEach(async () => {
  jest.useFakeTimers({now: NOW, advanceTimers: true});
  await keyValue.set('APP_UUID', 'ABC123');
});
afterEach(() => jest.restoreAllMocks());

describe('the silent login', () => {
  async function start(changes: Partial<LoginRecord>, reply: Reply = ok(ANSWER), LoginTimeout = 60) {
    const {requests} = pretendPlatform({'/Login/SilentLogin': reply});
    await AppStorage.setLoginStatus({...RECORD, ...changes});
    const store = makeStore({app: {LoginTimeout}});
    await store.dispatch(doSilenceLogin());
    return {store, requests};
  }

  test.each([
    [11, 'tab', 'kestov'],
    [15, 'C_tabs', 'kestov'],
    [9, 'C_P_tabs', 'agent'],
    [1, 'tab', 'agent'],
    [50, 'tab', 'agent'],
  ])('of a record as old as allowed takes user type %p to %p in the theme %p', async (UserType, tabSet, theme) => {
    EventHub.canUseCache = false;
    const {store, requests} = await start({}, ok({...ANSWER, UserType}));
    expect(requests).toMatchObject([
      {token: 'Bearer old', body: {UserCode: 'ali123', UserPassword: 'secret1', DeviceUId: 'ABC123', OSType: 1}},
    ]);
    expect(shown(store)).toEqual([[tabSet, {}]]);
    expect(store.getState()).toMatchObject({theme: {currentTheme: theme}, user: {Token: 'new'}, app: {guid: 'ABC123'}});
    expect(await AppStorage.getLoginStatus()).toMatchObject({
      Token: 'new',
      Password: 'secret1',
      LoginTime: expect.stringMatching(/^2026-03-01T12:00/) as string,
    });
    expect(EventHub.canUseCache).toBe(true);
  });

  const EXPIRED = {uid: 'ali123', password: 'secret1', isHidden: true};
  const REFUSED = {uid: 'ALI123', password: 'secret1', IsRemember: true, isHidden: true};

  test.each<[Partial<LoginRecord>, number, object]>([
    [{Account: ''}, 60, {}],
    [{LoginTime: '2026-03-01T10:59:59.000Z'}, 60, EXPIRED],
    [{LoginTime: NOW.toISOString()}, 0, EXPIRED],
    [{LoginTime: 'unreadable'}, 60, EXPIRED],
    [{LoginTime: '', IsRemember: false}, 60, {uid: '', password: '', isHidden: true}],
    [{LoginTime: '', Token: ''}, 60, REFUSED],
  ])('is not tried with %j and a limit of %p minutes', async (changes, minutes, params) => {
    const {store, requests} = await start(changes, ok(ANSWER), minutes);
    expect([requests, shown(store)]).toEqual([[], [['login', params]]]);
    expect(store.getState().user.Token).toBeFalsy();
  });

  test.each([
    ['set back by a day since the sign-in', NOW, '2026-03-02T11:00:00.000Z', 'tab'],
    ['a day ahead of the platform', new Date('2026-02-28T12:00:00.000Z'), '2026-02-28T11:00:00.000Z', 'tab'],
    ['a day behind the platform', new Date('2026-03-02T12:00:00.000Z'), '2026-03-01T11:30:00.000Z', 'login'],
  ])('on a phone whose clock is %s goes by the platform’s', async (_, platformTime, LoginTime, route) => {
    compareClocks(platformTime.toUTCString(), Date.now());
    expect(shown((await start({LoginTime})).store)).toMatchObject([[route, {}]]);
    compareClocks(new Date().toUTCString(), Date.now());
  });

  test('refused for its password has it asked for, now and at the next start', async () => {
    const {store} = await start({}, {Status: 'E105'});
    expect(shown(store)).toEqual([['login', {...REFUSED, password: ''}]]);
    expect(await AppStorage.getLoginStatus()).toMatchObject({Account: 'ali123', Password: '', Token: ''});
  });

  test.each<[Reply]>([['offline'], [{Status: 'E103'}], [{Status: 'E145'}], [ok()], [ok({...ANSWER, BandingType: 1})]])(
    'answered with %j opens the sign-in screen and leaves no token behind',
    async (reply) => {
      const {store} = await start({}, reply);
      expect(shown(store)).toEqual([['login', REFUSED]]);
      expect(store.getState()).toMatchObject({user: {Token: ''}, app: {showError: false}});
    },
  );

  test.each(['E188', 'S111'])('answered with %s stays on the splash screen', async (Status) => {
    expect(shown((await start({}, {Status})).store)).toEqual([['splash', {}]]);
  });

  test('of a start that an iPhone has put to sleep goes on hours later', async () => {
    jest.mocked(connectionsAreSound).mockImplementationOnce(async () => jest.setSystemTime(Date.now() + 3 * 3_600_000));
    expect(shown((await start({})).store)).toEqual([['tab', {}]]);
  });

  test('does not bring up an expired session that was hidden while nobody was signed in', async () => {
    pretendPlatform({'/Login/SilentLogin': ok(ANSWER)});
    await AppStorage.setLoginStatus(RECORD);
    const store = makeStore({app: {LoginTimeout: 60, showError: true, showInfo: {Status: 'E103'}}});
    const seen = new Set<boolean>();
    store.subscribe(() => seen.add(isErrorShown(store.getState())));
    await store.dispatch(doSilenceLogin());
    expect([...seen]).toEqual([false]);
  });

  test('opens the tab set even when the new token cannot be stored', async () => {
    await AppStorage.setLoginStatus(RECORD);
    jest.spyOn(AppStorage, 'setLoginStatus').mockResolvedValueOnce();
    jest.spyOn(keyValue, 'set').mockRejectedValue(new Error('full'));
    expect(shown((await start({})).store)).toEqual([['tab', {}]]);
  });
});

test.each([
  ['my', ['EN', 'MY'], 'ms', 'my'],
  ['zh', ['MY', 'EN'], 'ms', 'ms'],
  ['zh', null, 'en', 'en'],
  [null, ['TH'], 'th', 'th'],
])('the stored language %p with the offer %p becomes %p, stored as %p', async (stored, offered, applied, kept) => {
  if (stored) await AppStorage.setLanguage(stored);
  LanguageList.languageArray = offered && offered.map((LanguageCode) => ({LanguageCode}));
  const store = makeStore();
  await store.dispatch(handleInitLanguage());
  expect([store.getState().i18n.locale, await AppStorage.getLanguage()]).toEqual([applied, kept]);
  store.dispatch({type: 'SET_LOCALE', payload: {locale: 'en'}});
});

describe('the end of a session', () => {
  async function signedIn(changes: Partial<LoginRecord> = {}, reply: Reply = ok()) {
    await AppStorage.setLoginStatus({...RECORD, ...changes});
    const store = makeStore({user: {Token: 'old', Code: '1'}});
    store.dispatch(resetTo('tab'));
    return {store, ...pretendPlatform({'/Login/PlayerLogout': reply})};
  }

  test.each<[Reply, boolean, string]>([
    [ok(), true, 'secret1'],
    ['offline', true, 'secret1'],
    [{Status: 'E103'}, false, ''],
    [{Status: 'S111'}, true, 'secret1'],
  ])('a logout answered with %j (remembered: %p) ends the stored login', async (reply, IsRemember, Password) => {
    const {store, requests} = await signedIn({IsRemember}, reply);
    await store.dispatch(doLogout({loginParams: (record) => (record ? rememberedLogin(record) : {})}));
    expect(requests).toMatchObject([{token: 'Bearer old'}]);
    expect(store.getState().user.Token).toBeNull();
    expect(shown(store)).toEqual([['login', {uid: IsRemember ? 'ali123' : '', password: Password}]]);
    expect(await AppStorage.getLoginStatus()).toEqual({...RECORD, IsRemember, Password, Token: '', LoginTime: ''});
  });

  test.each([
    ['is told of it once the network is back', '', ['Bearer old', 'Bearer old', 'Bearer old']],
    ['is told of it although another user has signed in', '2', ['Bearer old', 'Bearer old', 'Bearer old']],
    ["hears no more of it after the user's next sign-in", '1', ['Bearer old']],
  ])('after a logout without a network the platform %s', async (_, Code, tokens) => {
    const {store, requests, replies} = await signedIn({}, 'offline');
    await store.dispatch(doLogout());
    if (Code) store.dispatch({type: 'APP_LOGIN', payload: {...ANSWER, Code}});
    await jest.advanceTimersByTimeAsync(6000);
    replies['/Login/PlayerLogout'] = ok();
    await jest.advanceTimersByTimeAsync(60_000);
    expect(requests.map(({token}) => token)).toEqual(tokens);
  });

  test('a platform that is silent keeps nobody signed in for longer than ten seconds', async () => {
    const {store} = await signedIn();
    holdNext('/Login/PlayerLogout');
    void store.dispatch(doLogout());
    await jest.advanceTimersByTimeAsync(9000);
    expect(store.getState().user.Token).toBe('old');
    await jest.advanceTimersByTimeAsync(1000);
    expect([store.getState().user.Token, shown(store)]).toEqual([null, [['login', {}]]]);
  });

  test('a logout that is answered late leaves the next session alone', async () => {
    const {store} = await signedIn();
    const loggingOut = store.dispatch(doLogout());
    store.dispatch({type: 'APP_LOGIN', payload: ANSWER});
    await loggingOut;
    expect([store.getState().user.Token, shown(store)]).toEqual(['new', [['tab', {}]]]);
  });

  test.each([
    [{Status: 'E103'}, 'Session timeout or access denied. Please sign in'],
    [{Status: 'E145', Data: {Message: '$& of Siti'}}, 'User logged in at $& of Siti'],
    [{Status: 'E145', Data: null}, 'Users log in from elsewhere'],
  ])('%j reads %p, and OK signs out and forgets the password', async (showInfo, title) => {
    const {store} = await signedIn();
    store.dispatch({type: 'APP_SHOW_ERROR', payload: {showError: true, showInfo}});
    expect([isErrorShown(store.getState()), errorTitle(store.getState())]).toEqual([true, title]);
    await store.dispatch(confirmError());
    expect(isErrorShown(store.getState())).toBe(false);
    expect(shown(store)).toEqual([['login', {uid: 'ali123', IsRemember: true}]]);
    expect(await AppStorage.getLoginStatus()).toMatchObject({Account: 'ali123', Password: '', Token: ''});
  });

  test.each([
    ['whom the platform signs out', confirmError, 'ABC123'],
    ['who signs out himself', doLogout, ''],
  ])('the red packet behind a link of one %s', async (_, signOut, kept) => {
    const {store} = await signedIn();
    store.dispatch({type: 'APP_SHOW_ERROR', payload: {showError: true, showInfo: {Status: 'E103'}}});
    const signingOut = store.dispatch(signOut());
    // It may also come while the platform is told.
    store.dispatch({type: 'APP_ANGPAO_CODE_UPDATE', payload: 'ABC123'});
    await signingOut;
    expect(store.getState().user).toMatchObject({Token: null, AngPaoCode: kept});
  });

  test.each([
    [{showInfo: {Status: 'S111'}}, 'New version found. Please restart to update', true],
    [{errorInfo: 'E106'}, 'Record not found', false],
  ])('%j reads %p, and OK signs nobody out', async (error, title, leavesApp) => {
    jest.mocked(exitApp).mockClear();
    const {store, requests} = await signedIn();
    store.dispatch({type: 'APP_SHOW_ERROR', payload: {showError: true, ...error}});
    expect(errorTitle(store.getState())).toBe(title);
    await store.dispatch(confirmError());
    expect([requests, store.getState().app.showError]).toEqual([[], leavesApp]);
    expect(exitApp).toHaveBeenCalledTimes(Number(leavesApp));
  });
});
