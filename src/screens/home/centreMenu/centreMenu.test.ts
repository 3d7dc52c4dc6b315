/*
 * Checks which shortcuts a user gets, and what pressing them does to the store and the route on
 * top, with the platform's answers given by each case.
 */
import {ok} from '@/core/network/platformForTests';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {answers, signedInUser} from '../session/sessionForTests';
import {MENU_ACTIONS} from './menuActions';
import {menuRows} from './menuLayout';

jest.mock('@/core/overlay/Loading', () => ({Loading: {show: jest.fn(), hidden: jest.fn()}}));
jest.mock('@/core/overlay/Toast', () => ({Toast: {showError: jest.fn()}}));

// Type 1 shows that the level counts: at level 2 it gets the rows of a member. Type 50 has no
// entry and falls back to the activities alone.
test.each([
  [1, 1, ['MENU_ACTIVE', 'MENU_QRCODE'], []],
  [1, 2, ['MENU_QRCODE'], ['MENU_ACTIVE', 'MENU_ORDER']],
  [9, 2, ['MENU_ACTIVE'], []],
  [50, 0, [], ['MENU_ACTIVE']],
])('the shortcuts of user type %i at level %i', (UserType, ParentLevel, upper, lower) => {
  expect(menuRows({UserType, ParentLevel})).toEqual({upper, lower});
});

// The store starts with 7 as seen: 12 raises it to 12, while 0 leaves 7.
test.each([
  [12, 12],
  [0, 7],
])('opening the activities with the newest id %i leaves %i as seen', async (newestId, seenId) => {
  const {store} = await signedInUser();
  store.dispatch({type: ACTION_TYPES.APP_CHANGE_PUSH_ACTION, payload: {messageId: 7}});
  store.dispatch(MENU_ACTIONS.MENU_ACTIVE(newestId));
  expect(store.getState().app.messageId).toBe(seenId);
});

// An empty answer still opens the records, with an empty list. Without any answer the user stays
// on the games.
test.each([
  ['MENU_ORDER', 1, ok(), 'orderRecord', {isRoot: true}],
  ['MENU_ORDER', 11, ok(), 'orderRecord', undefined],
  ['MENU_GAME_RECORD', 11, ok([{PlatformCode: 'PG'}]), 'gameRecord', {type: true, list: [{PlatformCode: 'PG'}]}],
  ['MENU_GAME_RECORD', 11, ok(), 'gameRecord', {type: true, list: []}],
  ['MENU_GAME_RECORD', 11, 'offline', 'games', undefined],
] as const)('%s for user type %i, with the platforms %j', async (key, UserType, platforms, route, params) => {
  const {store, topRoute} = await signedInUser({UserType}, {'/Game/GetUserAllGamePlatform': platforms});
  store.dispatch(MENU_ACTIONS[key](0));
  await answers();
  expect([topRoute()?.routeName, topRoute()?.params]).toEqual([route, params]);
});
