import * as measuring from '@shopify/flash-list/dist/recyclerview/utils/measureLayout';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {Draft} from '@/components/form/Draft';
import {GroupedListView} from '@/components/lists/GroupedListView';
import {ListRefresh} from '@/components/lists/ListRefresh';
import {Text} from '@/core/look/Text';
import {sendRequest} from '@/core/network/sendRequest';
import {selectList} from '@/core/store/listSlice';
import {makeStore} from '@/core/store/storeForTests';
import {t} from '@/i18n';
import {PagedList, type PagedListProps} from './PagedList';

jest.mock('@/core/network/sendRequest');
jest.useFakeTimers();
// A page is longer than the screen, so its end is reached only when a test says so.
jest.spyOn(measuring, 'measureItemLayout').mockReturnValue({x: 0, y: 0, width: 390, height: 600});

type Row = {Id: string};

function showList(first: Partial<PagedListProps<Row>>) {
  const store = makeStore();
  const requests: {body: unknown; loading?: boolean; end: (Status: string, Data?: unknown) => void}[] = [];
  jest.mocked(sendRequest).mockImplementation(
    ({body, loading}) =>
      new Promise((resolve) => {
        requests.push({body, loading, end: (Status, Data) => resolve({kind: 'envelope', envelope: {Status, Data}})});
      }),
  );
  const list = (props: Partial<PagedListProps<Row>>) => (
    <Provider store={store}>
      <PagedList<Row>
        id="list"
        api="/rows"
        autoLoad
        PageSize={2}
        renderItem={({item}) => <Text>{item.Id}</Text>}
        {...props}
      />
    </Provider>
  );
  render(list(first));
  return {
    requests,
    change: (props: Partial<PagedListProps<Row>>) => screen.rerender(list(props)),
    answer: (request: number, ids: string, total = ids.length) =>
      act(async () => requests[request]?.end('S100', {total, rows: [...ids].map((Id) => ({Id}))})),
    refuse: (request: number) => act(async () => requests[request]?.end('E100')),
    rows: () =>
      selectList<Row>(store.getState(), 'list')
        .rows.map(({Id}) => Id)
        .join(''),
  };
}

const pull = () => fireEvent(screen.UNSAFE_getByType(ListRefresh), 'refresh');
const retryButton = () => screen.getByRole('button', {name: t('page.Common_Retry_Click')});
const reachEnd = () => fireEvent(screen.UNSAFE_getByType(GroupedListView), 'endReached');

test('a late answer never lands under another filter, nor after the list has gone', async () => {
  const {change, answer, rows} = showList({query: {Month: 1}});
  await answer(0, 'ab', 4);
  reachEnd();
  change({query: {Month: 2}});
  await answer(2, 'x');
  await answer(1, 'cd', 4);
  expect(rows()).toBe('x');

  pull();
  screen.unmount();
  await answer(3, 'y');
  expect(rows()).toBe('');
});

test('the same page twice in the stack: when the upper one closes, the lower one keeps its rows', async () => {
  const upper = (isOpen: boolean) => ({
    id: undefined,
    footer: isOpen ? <PagedList<Row> api="/rows" autoLoad renderItem={({item}) => <Text>{item.Id}</Text>} /> : null,
  });
  const {change, answer} = showList(upper(false));
  await answer(0, 'a');
  change(upper(true));
  await answer(1, 'b');
  expect(screen.getByText('b')).toBeTruthy();
  change(upper(false));
  expect([screen.queryByText('a'), screen.queryByText('b')]).toEqual([expect.anything(), null]);
});

test('a failed pull keeps rows and page; a failed new filter drops the rows and offers to try again', async () => {
  const {requests, change, answer, refuse, rows} = showList({query: {Month: 1}});
  await answer(0, 'ab', 6);
  reachEnd();
  expect(screen.getByText('Load more...')).toBeTruthy();
  await answer(1, 'cd', 6);
  pull();
  await refuse(2);
  reachEnd();
  await answer(3, 'ef', 6);
  expect(rows()).toBe('abcdef');
  expect(requests.map(({body, loading}) => [body, loading])).toEqual([
    ['{"Row":1,"PageSize":2,"Month":1}', true],
    ['{"Row":2,"PageSize":2,"Month":1}', true],
    ['{"Row":1,"PageSize":2,"Month":1}', false],
    ['{"Row":3,"PageSize":2,"Month":1}', true],
  ]);

  change({query: {Month: 1}});
  expect(requests).toHaveLength(4);
  change({query: {Month: 2}});
  await refuse(4);
  expect(rows()).toBe('');
  expect(screen.queryByText(/^(No data|No More)$/)).toBeNull();
  expect(retryButton()).toBeTruthy();
});

test('a failed first load keeps the header and offers to try again; a list known to be empty stays so', async () => {
  const {answer, refuse} = showList({header: <Text>Head</Text>, keepsHeader: true, tipsNone: 'No cards'});
  await refuse(0);
  expect(screen.getByText('Head')).toBeTruthy();
  fireEvent.press(retryButton());
  await answer(1, '');
  pull();
  await refuse(2);
  expect(screen.getByText('No cards')).toBeTruthy();
});

test.each([false, true])('a list that could not be read comes by itself (of orders: %s)', async (isOrderList) => {
  const {requests, answer, refuse, rows} = showList({isOrderList});
  await refuse(0);
  for (const request of [1, 2]) {
    await act(() => jest.advanceTimersByTimeAsync(1000));
    expect([requests[request]?.loading, retryButton()]).toEqual([false, expect.anything()]);
    if (request === 1) await refuse(request);
  }
  await answer(2, 'ab');
  expect(rows()).toBe('ab');
  if (!isOrderList) return;
  pull();
  await refuse(3);
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(retryButton()).toBeTruthy();
  await answer(4, 'bc');
  expect([rows(), screen.queryByRole('button')]).toEqual(['bc', null]);
});

test('the empty view waits for the first answer', async () => {
  const {answer} = showList({tipsNone: 'No cards'});
  expect(screen.queryByText('No cards')).toBeNull();
  await answer(0, '');
  expect(screen.getByText('No cards')).toBeTruthy();
});

test('without paging there is one request, and it has no body', async () => {
  const {requests, answer} = showList({pageEnabled: false});
  await answer(0, 'ab', 6);
  reachEnd();
  expect(requests.map(({body}) => body)).toEqual([undefined]);
});

test("the screen's own rows are shown, and nothing is requested", () => {
  const {requests} = showList({dataSource: [{Id: 'own'}]});
  expect(screen.getByText('own')).toBeTruthy();
  expect(requests).toEqual([]);
});

test('the rows that have come count more than what the server counts', async () => {
  const {answer, requests} = showList({});
  await answer(0, 'ab', 0);
  expect(screen.getByText('a')).toBeTruthy();

  pull();
  await answer(1, 'cd', 1000);
  for (let page = 2; page < 5; page++) {
    reachEnd();
    await answer(page, '', 1000);
  }
  expect(requests).toHaveLength(3);
});

test('a forced reload that fails keeps the rows', async () => {
  const reloadOn = new Draft({hasNew: true});
  const {answer, refuse, rows, requests} = showList({reloadOn});
  await answer(0, 'ab');
  act(() => reloadOn.set({hasNew: false}));
  await refuse(1);
  expect(requests[1]?.body).toContain('"hasNew":false');
  expect(rows()).toBe('ab');
});

test('a reload that brings the same rows draws none again, and goes on if their end was reached meanwhile', async () => {
  const renderItem = jest.fn(({item}: {item: Row}) => <Text>{item.Id}</Text>);
  const {answer, rows} = showList({renderItem});
  await answer(0, 'ab', 4);
  renderItem.mockClear();
  pull();
  expect(screen.UNSAFE_getByType(ListRefresh).props).toMatchObject({refreshing: true});
  reachEnd();
  await answer(1, 'ab', 4);
  expect(renderItem).not.toHaveBeenCalled();
  await answer(2, 'cd', 4);
  expect(rows()).toBe('abcd');
});
