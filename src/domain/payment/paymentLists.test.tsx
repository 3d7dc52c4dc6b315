import {API_PATHS} from '@/core/network/apiPaths';
import {makeStore} from '@/core/store/storeForTests';
import {Books, tokenOf} from './booksForTests';
import {TRANSFER} from './paymentKinds';

const MONTH_END = Date.parse('2025-03-31T15:59:30Z');

test.each([
  ['as one page, to know what is listed', 60, Infinity, 25],
  ['page by page and month by month, down to what was seen', 0, 10, 55],
])('a list is read %s', async (_, seconds, downTo, count) => {
  jest.useFakeTimers({now: MONTH_END});
  const books = new Books(() => {});
  globalThis.fetch = books.fetch as typeof fetch;
  const purchase = {user: '1', api: API_PATHS.API_TRANSFER_AMOUNT, payee: 'A', amount: 5, currency: 'MYR'};
  for (let second = 0; second < 60; second++) {
    books.book(purchase);
    jest.advanceTimersByTime(1000);
  }
  const {dispatch} = makeStore({user: {Token: tokenOf('1', 1), Code: '1'}});
  const then = jest.fn<void, [{id: number}[]]>();
  dispatch(TRANSFER.list({}, {since: MONTH_END + seconds * 1000, downTo, then, failCatch: jest.fn()}));
  await jest.advanceTimersByTimeAsync(5000);
  expect(then.mock.calls).toHaveLength(1);
  const ids = then.mock.lastCall?.[0].map(({id}) => id) ?? [];
  expect([ids[0], new Set(ids).size, ids.length]).toEqual([60, count, count]);
});
