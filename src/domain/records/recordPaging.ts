import {RecordCache, type SentTransfer} from '@/core/database/recordCache';

export const PULL_TYPE = {newer: 1, older: 2} as const;

/** Asks for the records above or below `Id`. Above 0 lie the newest. */
export type Pull = {Id: number; PullType: (typeof PULL_TYPE)[keyof typeof PULL_TYPE]};

export type Numbered = {Id: number};

/** Where the records of one list are kept on the phone. */
export type RecordShelf<Sent, Row> = {
  /** Tells this list from every other. */
  key: string;
  newestId: () => number;
  save: (records: readonly Sent[], total: number) => void;
  update: (records: readonly Sent[]) => void;
  /** `row` is the page's number, from 1. */
  page: (paging: {row: number; pageSize: number}) => {total: number; rows: Row[]} | null;
};

export type RecordSource<Sent, Row> = {
  api: string;
  shelf: RecordShelf<Sent, Row>;
  /** The body of a request. When it changes for the same pull, the list starts again. */
  fields: (pull: Pull) => object;
  /** A request brings four pages, so the server is asked at every fourth: that fills the gaps between two visits. */
  asksEveryFourthPage?: boolean;
  /** Older records are fetched without the loading overlay. */
  loadsMoreQuietly?: boolean;
};

export type TransferRow = NonNullable<ReturnType<typeof RecordCache.getTransferList>>['rows'][number];

/** One month of one category of transactions. */
export function transferShelf(userId: string, cate: string, date: string): RecordShelf<SentTransfer, TransferRow> {
  const month = {userId, cate, date};
  return {
    key: JSON.stringify(month),
    newestId: () => RecordCache.getTransferMaxId(userId, cate, date),
    save: (records, total) => RecordCache.saveTransferList({...month, records, total}),
    update: (records) => RecordCache.updateTransferList({...month, records}),
    page: (paging) => RecordCache.getTransferList({...month, ...paging}),
  };
}

const PAGES_A_REQUEST = 4;

const smallestId = (rows: readonly Numbered[]) => Math.min(...rows.map(({Id}) => Id));

/**
 * What follows the rows that show: the number of the page, whether the cache has any of it, and the `Id` below which the
 * server must be asked for the rest, if it must. A page that showed short is the next one again, or the records that
 * fill it would never show. Down to `gapAbove` the cache cannot be trusted.
 */
export function nextPage<Row extends Numbered>(
  {shelf, asksEveryFourthPage}: Pick<RecordSource<never, Row>, 'shelf' | 'asksEveryFourthPage'>,
  shown: readonly Row[],
  pageSize: number,
  gapAbove = Infinity,
): {row: number; isCached: boolean; askBelow?: number} | undefined {
  const fullPages = Math.floor(shown.length / pageSize);
  const row = fullPages + 1;
  const cached = shelf.page({row, pageSize})?.rows;
  if (!cached || !shown.length) return undefined;

  const beginsRequest = asksEveryFourthPage && shown.length % (pageSize * PAGES_A_REQUEST) === 0;
  const lastId = smallestId(shown.slice(-pageSize));
  if (beginsRequest || lastId > gapAbove || !cached.length) return {row, isCached: false, askBelow: lastId};
  return {row, isCached: true, askBelow: cached.length < pageSize ? smallestId(cached) : undefined};
}
