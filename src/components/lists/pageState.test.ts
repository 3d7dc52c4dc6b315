import {firstPage, FOOTER, footerOf, nextPage, readPage, type PageState} from './pageState';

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
  [null, {}, {rows: [], total: 0, url: ''}],
  [{total: 9, rows: [1], Url: 'u'}, {}, {rows: [1], total: 9, url: 'u'}],
  [{Data: {total: 9, rows: [1]}, total: 1, rows: [2]}, {}, {rows: [1], total: 9, url: ''}],
  [{ReceiveList: [1, 2], total: 9}, {IsAngPaoDetailList: true}, {rows: [1, 2], total: 2, url: ''}],
  [{rows: [1], total: 9}, {IsAngPaoDetailList: true}, {rows: [], total: 0, url: ''}],
])('reads the answer %j to the query %j', (answer, query, page) => {
  expect(readPage(answer, query)).toEqual(page);
});
