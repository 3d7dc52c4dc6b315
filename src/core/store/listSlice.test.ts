import type {AppAction} from './actions';
import {listReducer, type ListPage, type ListState} from './listSlice';

const page = (fields: Partial<ListPage>): AppAction => ({type: 'LIST_GET_SUCCESS', payload: {id: 'a', ...fields}});
const first = page({rows: [{n: 1}], total: 9, url: 'u'});

test.each<[string, AppAction[], ListState]>([
  [
    'a further page is appended and brings its own total and address',
    [first, page({rows: [{n: 2}], total: 8, isMore: true})],
    {a: {rows: [{n: 1}, {n: 2}], total: 8, url: ''}},
  ],
  ['a further page may be the first', [page({rows: [2], isMore: true})], {a: {rows: [2], url: ''}}],
  [
    'a first page without rows empties the list',
    [first, page({rows: null, total: 4})],
    {a: {rows: [], total: 4, url: ''}},
  ],
  [
    'clearing takes one list away',
    [first, page({id: 'b', rows: [1]}), {type: 'LIST_CLEAR', payload: 'a'}, {type: 'LIST_CLEAR', payload: 'c'}],
    {b: {rows: [1], url: ''}},
  ],
])('%s', (_, actions, expected) => {
  expect(actions.reduce<ListState>(listReducer, {})).toEqual(expected);
});
