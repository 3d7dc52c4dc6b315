export type Query = Readonly<Record<string, unknown>>;
export type PageFields = Query & {Row: number; PageSize: number};

export const FOOTER = {none: 0, loadingMore: 1, noMore: 2} as const;
export type FooterState = (typeof FOOTER)[keyof typeof FOOTER];

export type PageState = {
  /** The request of the last page that arrived. A page that failed never counts, so it is asked for again. */
  held?: PageFields;
  running?: 'reload' | 'more';
  /** The rows are an answer of the server, so their absence means that there are none. */
  hasLoad: boolean;
  /** The last request failed. */
  hasFailed?: boolean;
};

export type PageEvent =
  | {type: 'asked'; isMore: boolean}
  | {type: 'answered'; fields: PageFields | undefined}
  | {type: 'unanswered'}
  | {type: 'failed'}
  | {type: 'cleared'};

export const NO_PAGES: PageState = {hasLoad: false};

export function pageReducer(state: PageState, event: PageEvent): PageState {
  switch (event.type) {
    case 'asked':
      return {...state, running: event.isMore ? 'more' : 'reload', hasFailed: false};
    case 'answered':
      return {held: event.fields, hasLoad: true};
    case 'unanswered':
      return {...state, running: undefined};
    case 'failed':
      return {...state, running: undefined, hasFailed: true};
    case 'cleared':
      return {...NO_PAGES, hasFailed: true};
  }
}

export const firstPage = (PageSize: number, query?: Query | null): PageFields => ({Row: 1, PageSize, ...query});

const isLast = ({Row, PageSize}: PageFields, total: number) => Row * PageSize >= total;

/** What to ask for at the end of the list, if anything. */
export function nextPage({held, running}: PageState, total: number): PageFields | undefined {
  return !held || running || isLast(held, total) ? undefined : {...held, Row: held.Row + 1};
}

export function footerOf({held, running}: PageState, total: number): FooterState {
  if (running === 'more') return FOOTER.loadingMore;
  return !running && held && isLast(held, total) ? FOOTER.noMore : FOOTER.none;
}

/** The first load has the loading overlay instead of the spinner. */
export const isRefreshing = ({running, hasLoad}: PageState) => running === 'reload' && hasLoad;

type Rows = {total?: number | null; rows?: readonly unknown[] | null};
type Receiver = {Id?: unknown};
export type PageAnswer = Rows & {
  Data?: Rows | null;
  Url?: string | null;
  ReceiveList?: readonly Receiver[] | null;
  ReceiveNumber?: number | null;
};

export function readPage(answer: PageAnswer | null | undefined) {
  const page: Rows = answer?.Data ?? answer ?? {};
  const rows = page.rows ?? [];
  return {rows, total: Math.max(page.total ?? 0, rows.length), url: answer?.Url ?? ''};
}

/**
 * A red packet counts its receivers, though the user may be told of himself alone, and a server may send them all whichever
 * page is asked for. So rows that are held are dropped, and the list ends where an answer brings no new ones.
 */
export function readReceivers(
  answer: PageAnswer | null | undefined,
  {Row, PageSize}: PageFields,
  held: readonly Receiver[],
) {
  const heldIds = new Set(held.map(({Id}) => Id));
  const rows = (answer?.ReceiveList ?? []).filter(({Id}) => !heldIds.has(Id));
  const asked = Row * PageSize;
  return {rows, total: rows.length ? answer?.ReceiveNumber || asked + 1 : Math.min(asked, held.length)};
}
