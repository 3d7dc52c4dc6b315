import {
  firstPage,
  FOOTER,
  footerOf,
  nextPage,
  readPage,
  readReceivers,
  type PageFields,
  type PageState,
} from './pageState';

const holding = (Row: number, running?: PageState['running']): PageState => ({
  held: {Row, PageSize: 10},
  running,
  hasLoad: true,
});

test.each([
  ['nothing has arrived', {hasLoad: false}, 0, FOOTER.none, undefined],
  ['more remains', holding(2), 21, FOOTER.none, 3],
  ['the total is one full page', holding(1), 10, FOOTER.noMore, undefined],
  ['the last page is short', holding(3), 25, FOOTER.noMore, undefined],
  ['a page is on its way', holding(1, 'more'), 25, FOOTER.loadingMore, undefined],
  ['a reload is on its way', holding(1, 'reload'), 25, FOOTER.none, undefined],
])('footer and next page when %s', (_name, state, total, footer, row) => {
  expect([footerOf(state, total), nextPage(state, total)?.Row]).toEqual([footer, row]);
});

test("the query's own page and size win, and paging goes on from them", () => {
  const held = firstPage(10, {Row: 2, PageSize: 50, Currency: 'THB'});
  expect(nextPage({held, hasLoad: true}, 101)).toEqual({Row: 3, PageSize: 50, Currency: 'THB'});
  expect(nextPage({held, hasLoad: true}, 100)).toBeUndefined();
});

test.each([
  [null, {rows: [], total: 0, url: ''}],
  [
    {total: 9, rows: [1], Url: 'u'},
    {rows: [1], total: 9, url: 'u'},
  ],
  [
    {Data: {total: 9, rows: [1]}, total: 1, rows: [2]},
    {rows: [1], total: 9, url: ''},
  ],
])('reads the answer %j', (answer, page) => {
  expect(readPage(answer)).toEqual(page);
});

test.each([
  ['pages', 0, 1],
  ['pages', 2, 1],
  ['pages', 60, 3],
  ['pages and counts none', 60, 4],
  ['leaves one out', 60, 3],
  ['sends all', 24, 1],
  ['sends all', 120, 2],
])('a server that %s gives each of %i receivers once, in %i requests', (manner, count, requests) => {
  const ReceiveNumber = manner.includes('counts none') ? undefined : count;
  const all = Array.from({length: count}, (_, Id) => ({Id}));
  const told = all.filter(({Id}) => manner !== 'leaves one out' || Id !== 30);
  let held: {Id?: unknown}[] = [];
  let asked = 0;
  for (let fields: PageFields | undefined = firstPage(25); fields; asked++) {
    const page = manner === 'sends all' ? all : all.slice((fields.Row - 1) * 25, fields.Row * 25);
    const ReceiveList = page.filter((each) => told.includes(each));
    const {rows, total} = readReceivers({ReceiveList, ReceiveNumber, total: 999}, fields, held);
    held = [...held, ...rows];
    fields = nextPage({held: fields, hasLoad: true}, total);
  }
  expect([held, asked]).toEqual([told, requests]);
});
