import type {AppAction} from '@/core/store/actions';
import {discoverReducer} from './discoverSlice';
import type {GamePlatform} from './gamePlatform';
import {gameReducer} from './gameSlice';

/** A star marks an open platform. */
const platforms = (codes: string): GamePlatform[] =>
  codes.split(' ').map((code, PlatformId) => ({
    PlatformCode: code.replace('*', ''),
    PlatformId,
    Name: code,
    PlatformStatus: Number(code.endsWith('*')),
  }));

const list = (codes: string, currency?: string): AppAction => ({
  type: 'APP_GAME_LIST',
  payload: platforms(codes),
  currency,
});
const playing = (payload: string | null): AppAction => ({type: 'APP_GAME_PLAYING', payload});
const status = (code?: string): AppAction => ({type: 'APP_GAME_STATUS', payload: code ? platforms(code)[0]! : null});
const balance = (PlatformCode: string, Status: number | null): AppAction => ({
  type: 'APP_WALLET_REFRESH_GAME',
  payload: {PlatformCode, Status, PlatformStatus: Status},
});
const closed = (code: string) => balance(code, 0);
const after = (...actions: AppAction[]) => actions.reduce(gameReducer, gameReducer(undefined, {type: ''}));

test.each<[string, AppAction[], string, string | undefined]>([
  ['nothing open', [list('AG PTH PG')], 'AG PTH PG', undefined],
  ['the PT pair comes first together', [list('AG PTH PG PTS*')], 'PTH PTS* AG PG', 'PTS'],
  ['entering a second platform', [list('AG* BG PG'), playing('PG')], 'AG* PG* BG', 'PG'],
  ['entering one that is not listed', [list('AG* PG'), playing('XX')], 'AG* PG', 'XX'],
  ['the status tells of one that is not listed', [list('AG PG'), status('XX')], 'AG PG', 'XX'],
  ['the status tells of none', [status('XX'), status()], '', undefined],
  ['leaving', [list('AG PG*'), playing(null)], 'PG AG', undefined],
  ['a list that shows it closed', [list('AG*', 'MYR'), list('AG', 'MYR')], 'AG', undefined],
  ['a list of another currency', [list('AG*', 'THB'), list('AG', 'MYR')], 'AG', 'AG'],
  ['another is open, and listed before it', [list('PG*'), list('AG* PG')], 'AG* PG', 'AG'],
  ['a local list', [list('AG'), {type: 'APP_GAME_LIST', payload: [], isLocal: true}], 'AG', undefined],
  ['its balance says that it is closed', [list('AG PG*'), closed('PG')], 'PG AG', undefined],
  ['its balance in another currency', [list('AG PG*', 'THB'), closed('PG')], 'PG* AG', 'PG'],
  ['its balance without a status', [list('AG PG*'), balance('PG', null)], 'PG* AG', 'PG'],
  ['a balance that tells of credit in there', [list('AG PG'), balance('PG', 1)], 'AG PG*', 'PG'],
  ['the balance of another', [list('AG PG*'), closed('AG')], 'PG* AG', 'PG'],
  ['a wallet with a list', [list('PG*'), {type: 'APP_GET_WALLET_INFO_GAME', payload: {GameList: []}}], 'PG*', 'PG'],
  ['signing out', [list('PG*'), {type: 'APP_LOGOUT'}], '', undefined],
])('the game slice: %s', (_, actions, order, open) => {
  const {GameList, GamePlaying} = after(...actions);
  expect(GameList.map((each) => each.PlatformCode + (each.PlatformStatus ? '*' : '')).join(' ')).toBe(order);
  expect(GamePlaying?.PlatformCode).toBe(open);
});

test('a balance that is not sent stays as it was', () => {
  const state = after(
    {type: 'APP_GET_WALLET_INFO_GAME', payload: {CashBalance: 5, RewardBalance: 2}},
    {type: 'APP_WALLET_REFRESH_GAME', payload: {Balance: null, RewardBalance: 0}},
  );
  expect(state).toMatchObject({CashBalance: 5, RewardBalance: 0});
});

test('but under another currency it is not known', () => {
  const state = after(
    {type: 'APP_GET_WALLET_INFO_GAME', payload: {Currency: 'MYR', CashBalance: 5, RewardBalance: 2}},
    {type: 'APP_GET_WALLET_INFO_GAME', payload: {Currency: 'IDR', CashBalance: 900, RewardBalance: null}},
  );
  expect(state).toMatchObject({Currency: 'IDR', CashBalance: 900});
  expect(state.RewardBalance).toBeUndefined();
});

test('a list answer replaces only the platforms that have changed', () => {
  const before = after(list('AG PG'));
  expect(gameReducer(before, list('AG PG'))).toBe(before);
  expect(gameReducer(before, list('AG PG*')).GameList[1]).toBe(before.GameList[0]);
});

test('the discover slice keeps one type, and knows of an open platform of any', () => {
  const payload = platforms('A B* C').map((each, index) => ({...each, PlatformType: index % 2}));
  const ask = (status: number): AppAction => ({type: 'APP_GET_PLANT_FORM_GAMES', payload, status});
  const found = (status: number) => discoverReducer(undefined, ask(status));
  expect(found(0)).toEqual({games: [payload[0], payload[2]], playing: true});
  expect(found(-1).games).toEqual(payload);
  expect(discoverReducer(found(0), {type: 'APP_LOGOUT'})).toEqual({games: [], playing: false});
});
