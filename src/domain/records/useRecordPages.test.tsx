import {act, renderHook} from '@testing-library/react-native';
import type {PropsWithChildren} from 'react';
import {Provider} from 'react-redux';
import {FOOTER} from '@/components/lists/pageState';
import {sendRequest} from '@/core/network/sendRequest';
import {QUIETLY} from '@/core/network/showFailure';
import {Toast} from '@/core/overlay/Toast';
import {makeStore} from '@/core/store/storeForTests';
import {PULL_TYPE, type Numbered, type Pull, type RecordShelf} from './recordPaging';
import {useRecordPages} from './useRecordPages';

jest.mock('@/core/network/sendRequest');
jest.mock('@/core/overlay/Toast');

beforeEach(() => jest.clearAllMocks());

const ids = (newest: number, oldest: number) =>
  Array.from({length: newest - oldest + 1}, (_, index) => ({Id: newest - index}));

function shelfOf(key: string, cached: Numbered[] = []): RecordShelf<Numbered, Numbered> {
  const kept = new Set(cached.map(({Id}) => Id));
  let newestId = cached[0]?.Id ?? 0;
  const update = (records: readonly Numbered[]) => records.forEach(({Id}) => kept.add(Id));
  return {
    key,
    newestId: () => newestId,
    update,
    save(records) {
      update(records);
      newestId = records[0]?.Id ?? 0;
    },
    page({row, pageSize}) {
      const page = [...kept].sort((a, b) => b - a).slice((row - 1) * pageSize, row * pageSize);
      return {total: 0, rows: page.map((Id) => ({Id}))};
    },
  };
}

/** The server holds the records from 1 to `newest`, and answers when it is told to. */
function open(shelf: RecordShelf<Numbered, Numbered>, newest: number, rowsAnAnswer = 100) {
  const pulls: Pull[] = [];
  const waiting: ((isOnline: boolean) => void)[] = [];
  jest.mocked(sendRequest).mockImplementation(async ({body}) => {
    const pull = JSON.parse(body as string) as Pull;
    pulls.push(pull);
    if (!(await new Promise((resolve) => waiting.push(resolve)))) return {kind: 'failure', failure: 'HttpTimeOut'};
    const found = pull.PullType === PULL_TYPE.newer ? ids(newest, pull.Id + 1) : ids(pull.Id - 1, 1);
    return {
      kind: 'envelope',
      envelope: {Status: 'S100', Data: {total: found.length, rows: found.slice(0, rowsAnAnswer)}},
    };
  });
  const store = makeStore({user: {Token: 'token', Code: '1'}});
  const wrapper = ({children}: PropsWithChildren) => <Provider store={store}>{children}</Provider>;
  const hook = renderHook(
    (shown: typeof shelf) =>
      useRecordPages(
        'records',
        {api: '/Records', shelf: shown, fields: (pull) => pull, asksEveryFourthPage: rowsAnAnswer === 100},
        25,
        () => {},
      ),
    {wrapper, initialProps: shelf},
  );
  const answer = (isOnline = true) => act(async () => waiting.shift()?.(isOnline));
  async function readToTheEnd() {
    for (let turn = 0; turn < 30 && hook.result.current.bottom !== FOOTER.noMore; turn++) {
      act(() => hook.result.current.loadMore());
      await answer();
    }
  }
  return {
    ...hook,
    answer,
    readToTheEnd,
    add: () => newest++,
    asked: () => pulls.map(({Id, PullType}) => (PullType === 1 ? `>${Id}` : `<${Id}`)),
  };
}

test.each<[string, Numbered[], number, string[]]>([
  ['one short page', [], 20, ['>0']],
  ['a first visit', [], 60, ['>0', '<1']],
  ['the fifth page, though it is cached', ids(130, 1), 130, ['>130', '<31', '<1']],
  ['a gap since the last visit', ids(30, 1), 200, ['>30', '<101', '<1']],
  ['a cache that was cut down to one record', ids(41, 41), 41, ['>41', '<41', '<1']],
  ['a last answer that fills more than its page', ids(30, 21), 30, ['>30', '<21', '<1']],
])('every record shows once, with few requests: %s', async (_, cached, newest, requests) => {
  const list = open(shelfOf('A', cached), newest);
  await list.answer();
  expect(list.result.current.isEmpty).toBe(false);
  await list.readToTheEnd();
  expect(list.result.current.rows).toEqual(ids(newest, 1));
  expect(list.asked()).toEqual(requests);
});

test('a list that asks for a page at a time skips none of the many that have come since the last visit', async () => {
  const list = open(shelfOf('A', ids(80, 1)), 140, 25);
  await list.answer();
  await list.readToTheEnd();
  expect(list.result.current.rows).toEqual(ids(140, 1));
  expect(list.asked()).toEqual(['>80', '<116', '<91', '<1']);
});

test('a late answer fills the cache of its own list and stays off the screen', async () => {
  const first = shelfOf('A');
  const list = open(first, 3);
  list.rerender(shelfOf('B'));
  await list.answer();
  expect([list.result.current.rows, first.newestId()]).toEqual([[], 3]);
});

test('a failure stops spinner and footer, keeps the rows, and the page is asked for again', async () => {
  const list = open(shelfOf('A', ids(30, 21)), 30);
  await list.answer();
  for (const step of ['refresh', 'loadMore'] as const) {
    act(() => list.result.current[step]());
    await list.answer(false);
    expect(list.result.current).toMatchObject({isRefreshing: false, bottom: FOOTER.none, rows: ids(30, 21)});
  }
  await list.readToTheEnd();
  expect(list.result.current.rows).toHaveLength(30);
});

test('what is cached shows before the answer, and without one', async () => {
  const list = open(shelfOf('A', ids(30, 21)), 31);
  expect(list.result.current.rows).toEqual(ids(30, 21));
  await list.answer(false);
  expect(list.result.current).toMatchObject({isEmpty: false, offersRetry: false, rows: ids(30, 21), hasFailed: true});
  act(() => list.result.current.followAccount(QUIETLY));
  await list.answer();
  expect(list.result.current).toMatchObject({rows: ids(31, 21), hasFailed: false});
});

test('a last page that is short in the cache shows before the server is asked for the rest', async () => {
  const list = open(shelfOf('A', ids(30, 1)), 30);
  await list.answer();
  act(() => list.result.current.loadMore());
  expect(list.result.current.rows).toEqual(ids(30, 1));
});

test('all that is cached can be read without the server, which is told of once', async () => {
  const list = open(shelfOf('A', ids(130, 1)), 130);
  await list.answer(false);
  for (let page = 2; page <= 7; page++) {
    act(() => list.result.current.loadMore());
    await list.answer(false);
  }
  expect(list.result.current.rows).toEqual(ids(130, 1));
  expect([jest.mocked(Toast.showError).mock.calls.length, list.asked()]).toEqual([1, ['>130', '<31', '<1', '<1']]);
});

test('a notice brings what is new unnoticed, and leaves the user on the page where they are', async () => {
  const list = open(shelfOf('A', ids(60, 1)), 60);
  await list.answer();
  act(() => list.result.current.loadMore());
  list.add();
  act(() => list.result.current.followAccount(QUIETLY));
  expect(list.result.current.isRefreshing).toBe(false);
  await list.answer();
  expect(list.result.current.rows).toEqual(ids(61, 12));
});

test('with nothing cached a failure offers to retry, and does not pass for an empty month', async () => {
  const list = open(shelfOf('A'), 5);
  await list.answer(false);
  expect(list.result.current).toMatchObject({isEmpty: false, offersRetry: true});
  act(() => list.result.current.reload());
  await list.answer();
  expect(list.result.current).toMatchObject({offersRetry: false, rows: ids(5, 1)});
});
