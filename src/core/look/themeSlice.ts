/*
 * Keeps the chosen theme in the store, starting from 'halvex'. The reducer changes only the slice;
 * `afterTheme` passes the same payload to `setCurrentTheme` for readers outside the store, so a
 * change must go through both.
 */
import type {AppAction} from '@/core/store/actions';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {sliceReducer} from '@/core/store/sliceReducer';
import {setCurrentTheme} from './currentTheme';
import type {ThemeKey} from './palettes';

export type ThemeState = {currentTheme: ThemeKey};

declare module '@/core/store/actions' {
  interface ActionShapes {
    [ACTION_TYPES.APP_THEME_CHANGE]: {payload: ThemeKey};
  }
}

const initialState: ThemeState = {currentTheme: 'halvex'};

export const themeReducer = sliceReducer(initialState, {
  [ACTION_TYPES.APP_THEME_CHANGE](state, action) {
    state.currentTheme = action.payload;
  },
});

export function afterTheme(action: AppAction) {
  if (action.type === ACTION_TYPES.APP_THEME_CHANGE) setCurrentTheme(action.payload);
}
