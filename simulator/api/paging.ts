/** `Row` is the page, counted from 1. */
export type PageQuery = {Row?: number; PageSize: number};

export const pageOf = <Entry>(entries: Entry[], {Row = 1, PageSize}: PageQuery) => ({
  total: entries.length,
  rows: entries.slice((Row - 1) * PageSize, Row * PageSize),
});

const PullType = {newer: 1, older: 2};

/** `pageSize` holds over `PageSize`. */
export type PullQuery = PageQuery & {Id?: number; PullType?: number; pageSize?: number};

/** For lists that the app keeps: the newest of the entries above or below `Id`. `total` counts only those. */
export function pulled<Entry extends {Id: number}>(newestFirst: Entry[], query: PullQuery) {
  const {Id: known = 0, PullType: pull = PullType.newer, Row, PageSize, pageSize = PageSize} = query;
  const wanted = newestFirst.filter(({Id}) => (pull === PullType.older ? Id < known : Id > known));
  return pageOf(wanted, {Row, PageSize: pageSize});
}
