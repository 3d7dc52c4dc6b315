import {original} from '@reduxjs/toolkit';
import {ACTION_TYPES} from './actionTypes';
import {sliceReducer} from './sliceReducer';

export type ListEntry<Row = unknown> = {
  /** How many rows the server has for the whole list. */
  total?: number;
  rows: readonly Row[];
  url: string;
};

export type ListPage = {
  id: string;
  total?: number;
  rows?: readonly unknown[] | null;
  /** The rows follow those already loaded, instead of replacing them. */
  isMore?: boolean;
  url?: string | null;
};

/** The paged lists, each under an id of its own. */
export type ListState = Partial<Record<string, ListEntry>>;

const NO_LISTS: ListState = {};
const EMPTY_LIST: ListEntry<never> = {total: 0, rows: [], url: ''};

export const listReducer = sliceReducer(NO_LISTS, {
  [ACTION_TYPES.LIST_GET_SUCCESS](state, {payload: {id, total, rows, isMore, url}}) {
    const earlier = isMore ? (original(state)?.[id]?.rows ?? []) : [];
    const page: readonly unknown[] = Array.isArray(rows) ? rows : [];
    state[id] = {total, rows: [...earlier, ...page], url: url ?? ''};
  },
  [ACTION_TYPES.LIST_CLEAR](state, {payload: id}) {
    delete state[id];
  },
  [ACTION_TYPES.APP_LOGOUT]: () => NO_LISTS,
});

/** A list that was never loaded reads as empty. Only the screen that owns the id knows what its rows are. */
export const selectList = <Row>({list}: {list: ListState}, id: string) => (list[id] ?? EMPTY_LIST) as ListEntry<Row>;
