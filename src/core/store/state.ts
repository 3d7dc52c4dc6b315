import type {Store, ThunkAction, ThunkDispatch} from '@reduxjs/toolkit';
import type {XmppState} from '@/core/chat/xmppState';
import type {I18nState} from '@/core/language/i18nSlice';
import type {ThemeState} from '@/core/look/themeSlice';
import type {NavState} from '@/core/navigation/navReducer';
import type {ReadingsState} from '@/core/readings/readingsSlice';
import type {AppAction} from './actions';
import type {AppState} from './appSlice';
import type {ListState} from './listSlice';
import type {NetState} from './netSlice';
import type {UserState} from './userSlice';

/** A feature adds its slice with `declare module './state' { interface RootState {…} }`. */
export interface RootState {
  app: AppState;
  net: NetState;
  i18n: I18nState;
  nav: NavState;
  list: ListState;
  user: UserState;
  xmpp: XmppState;
  theme: ThemeState;
  readings: ReadingsState;
}

export type AppDispatch = ThunkDispatch<RootState, undefined, AppAction>;
export type AppThunk<Result = void> = ThunkAction<Result, RootState, undefined, AppAction>;
export type AppStore = Store<RootState, AppAction> & {dispatch: AppDispatch};

/** What an area does outside the store once the reducers have run: a row to store, a host to set. */
export type AfterAction = (action: AppAction, before: RootState, after: RootState) => void;
