import {configureStore} from '@/root/store';
import type {AppStore, RootState} from './state';

type SliceFields = {[Slice in keyof RootState]?: Partial<RootState[Slice]>};

/**
 * The app's own store, with some fields set: `makeStore({user: {Token: 'abc'}})`.
 * It draws toasts and the loading overlay, so use it in a `.test.tsx` file, or mock those two.
 */
export function makeStore(fields: SliceFields = {}): AppStore {
  const state = {...configureStore().getState()};
  const merge = <Slice extends keyof RootState>(slice: Slice) => (state[slice] = {...state[slice], ...fields[slice]});
  (Object.keys(fields) as (keyof RootState)[]).forEach(merge);
  return configureStore(state);
}
