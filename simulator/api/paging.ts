/** `Row` is the page, counted from 1. */
export type PageQuery = {Row?: number; PageSize: number};

export const pageOf = <Entry>(entries: Entry[], {Row = 1, PageSize}: PageQuery) => ({
  total: entries.length,
  rows: entries.slice((Row - 1) * PageSize, Row * PageSize),
});
