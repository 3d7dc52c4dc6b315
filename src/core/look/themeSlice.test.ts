/*
 * Sends one theme change through `themeReducer` and `afterTheme`, because each updates a different
 * holder: the slice, and the value that `getCurrentTheme` reads.
 */
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {appRecord} from '@/platform/appRecord';
import {getCurrentTheme} from './currentTheme';
import {afterTheme, themeReducer} from './themeSlice';

test('a new theme reaches the slice and the widgets outside the store, and outlives a logout', () => {
  expect(getCurrentTheme()).toBe(appRecord.name);
  const change = {type: ACTION_TYPES.APP_THEME_CHANGE, payload: 'agent'} as const;
  const state = themeReducer(undefined, change);
  afterTheme(change);
  // The slice has no handler for a logout, so 'agent' stays.
  expect(themeReducer(state, {type: ACTION_TYPES.APP_LOGOUT})).toEqual({currentTheme: 'agent'});
  expect(getCurrentTheme()).toBe('agent');
});
