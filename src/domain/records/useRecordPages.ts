import {useEffect, useEffectEvent, useReducer, useRef} from 'react';
import {FOOTER, type FooterState} from '@/components/lists/pageState';
import {callApi, type RequestDescription} from '@/core/network/callApi';
import {QUIETLY} from '@/core/network/showFailure';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {useAppDispatch, useAppSelector} from '@/core/store/hooks';
import {selectList} from '@/core/store/listSlice';
import {nextPage, PULL_TYPE, type Numbered, type Pull, type RecordSource} from './recordPaging';

type Answer<Sent> = {total?: number | null; rows?: Sent[] | null};

/** Whether a request shows its overlay, and tells of its failure. */
type Manner = Pick<RequestDescription, 'loading' | 'failCatch'>;

type Progress = {
  hasLoad: boolean;
  hasFailed: boolean;
  isRefreshing: boolean;
  bottom: FooterState;
  /** More than a page of records has come since the last visit. */
  hasMoreNew: boolean;
};

const UNLOADED: Progress = {
  hasLoad: false,
  hasFailed: false,
  isRefreshing: false,
  bottom: FOOTER.none,
  hasMoreNew: false,
};

/** Keeps the pages of a cached list in the list slice for as long as the component is mounted. Its id must not change. */
export function useRecordPages<Sent, Row extends Numbered>(
  id: string,
  source: RecordSource<Sent, Row> | undefined,
  pageSize: number,
  onRestart: () => void,
) {
  const dispatch = useAppDispatch();
  const rows = useAppSelector((state) => selectList<Row>(state, id).rows);
  const [progress, report] = useReducer((before, change: Partial<Progress>) => ({...before, ...change}), UNLOADED);
  /** The request whose answer may still go on screen. Any other only fills the cache. */
  const awaited = useRef<object>(undefined);
  /** The newest record of the last visit, where more have come since than one answer has brought. */
  const gapAbove = useRef<number>(undefined);
  const shelfKey = source?.shelf.key;
  const subject = JSON.stringify([shelfKey, source?.fields({Id: 0, PullType: PULL_TYPE.newer})]);

  /** Puts a cached page after the full pages before it, or several at once. Gives how many rows show then. */
  function showPage(row: number, pages = 1) {
    const page = source?.shelf.page({row, pageSize: pages * pageSize});
    const shown = [...rows.slice(0, (row - 1) * pageSize), ...(page?.rows ?? [])];
    dispatch({type: ACTION_TYPES.LIST_GET_SUCCESS, payload: {id, total: page?.total ?? 0, rows: shown}});
    return shown.length;
  }

  const isCachedBeyond = (row: number) => Boolean(source?.shelf.page({row: row + 1, pageSize})?.rows.length);

  function ask(pull: Pull, manner: Manner, show: (total: number) => void, showKept?: () => void) {
    if (!source) return;
    const request = {};
    awaited.current = request;
    dispatch(
      callApi<Answer<Sent> | null>({
        api: source.api,
        body: JSON.stringify(source.fields(pull)),
        ...manner,
        success(answer) {
          if (!answer) return;
          const total = answer.total ?? 0;
          if (answer.rows && pull.PullType === PULL_TYPE.newer) source.shelf.save(answer.rows, total);
          else if (answer.rows) source.shelf.update(answer.rows);
          if (awaited.current !== request) return;
          awaited.current = undefined;
          show(total);
        },
        done() {
          if (awaited.current !== request) return;
          awaited.current = undefined;
          showKept?.();
          report({hasFailed: true, isRefreshing: false, bottom: FOOTER.none});
        },
      }),
    );
  }

  function loadNewest(manner: Manner, pages = 1) {
    const Id = source?.shelf.newestId() ?? 0;
    ask({Id, PullType: PULL_TYPE.newer}, manner, (total) => {
      showPage(1, pages);
      const hasMoreNew = Id !== 0 && total > pageSize;
      if (hasMoreNew && !source?.asksEveryFourthPage) gapAbove.current ??= Id;
      // Above a cached record the server counts only the new ones, which says nothing of the list's end.
      const isWhole = Id === 0 && total <= pageSize && !isCachedBeyond(1);
      const bottom = isWhole ? FOOTER.noMore : FOOTER.none;
      report({hasLoad: true, hasFailed: false, isRefreshing: false, bottom, hasMoreNew});
    });
  }

  function reload(isPulled = false) {
    report({hasFailed: false, isRefreshing: isPulled});
    loadNewest({loading: !isPulled});
  }

  // As many pages as before, so that nobody loses their place.
  const followAccount = (quietly: typeof QUIETLY) =>
    loadNewest(quietly, Math.max(Math.ceil(rows.length / pageSize), 1));

  function loadMore() {
    const next =
      source &&
      !awaited.current &&
      progress.bottom === FOOTER.none &&
      nextPage(source, rows, pageSize, gapAbove.current);
    if (!next) return;
    const {row, isCached, askBelow} = next;
    const shown = isCached ? showPage(row) : rows.length;
    if (askBelow === undefined) return;

    report({bottom: FOOTER.loadingMore});
    // With what the phone has kept, nobody need wait for the rest or hear that it could not be read. Nor twice.
    const manner = isCached || progress.hasFailed ? QUIETLY : {loading: !source.loadsMoreQuietly};
    const show = (total: number) => {
      const hasGrown = showPage(row) > shown;
      report({bottom: isCachedBeyond(row) || (hasGrown && total > pageSize) ? FOOTER.none : FOOTER.noMore});
    };
    // The server was asked for what may be missing from the page. A list whose rows change asks again, so only for more.
    const hasKept = source.asksEveryFourthPage && !isCached && isCachedBeyond(row - 1);
    ask({Id: askBelow, PullType: PULL_TYPE.older}, manner, show, hasKept ? () => showPage(row) : undefined);
  }

  // The rows of one month or platform must not stay under the heading of another.
  useEffect(
    () => () => {
      awaited.current = undefined;
      gapAbove.current = undefined;
      dispatch({type: ACTION_TYPES.LIST_CLEAR, payload: id});
    },
    [dispatch, id, shelfKey],
  );

  const start = useEffectEvent(() => {
    onRestart();
    report(UNLOADED);
    // What the phone has kept shows at once, and stays should the server be out of reach.
    showPage(1);
    reload();
  });
  useEffect(() => start(), [subject]);

  return {
    ...progress,
    rows,
    isEmpty: !source || (progress.hasLoad && !rows.length),
    offersRetry: progress.hasFailed && !rows.length,
    refresh: () => reload(progress.hasLoad),
    reload: () => reload(),
    loadMore,
    followAccount,
  };
}
