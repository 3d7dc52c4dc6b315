import {useEffect, useEffectEvent, useReducer, useRef} from 'react';
import {FOOTER, type FooterState} from '@/components/lists/pageState';
import {callApi} from '@/core/network/callApi';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {useAppDispatch, useAppSelector} from '@/core/store/hooks';
import {selectList} from '@/core/store/listSlice';
import {nextPage, PULL_TYPE, type Numbered, type Pull, type RecordSource} from './recordPaging';

type Answer<Sent> = {total?: number | null; rows?: Sent[] | null};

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

  /** Puts a cached page after the full pages before it. Gives how many rows show then. */
  function showPage(row: number) {
    const page = source?.shelf.page({row, pageSize});
    const shown = [...rows.slice(0, (row - 1) * pageSize), ...(page?.rows ?? [])];
    dispatch({type: ACTION_TYPES.LIST_GET_SUCCESS, payload: {id, total: page?.total ?? 0, rows: shown}});
    return shown.length;
  }

  const isCachedBeyond = (row: number) => Boolean(source?.shelf.page({row: row + 1, pageSize})?.rows.length);

  function ask(pull: Pull, loading: boolean, show: (total: number) => void) {
    if (!source) return;
    const request = {};
    awaited.current = request;
    dispatch(
      callApi<Answer<Sent> | null>({
        api: source.api,
        body: JSON.stringify(source.fields(pull)),
        loading,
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
          report({hasFailed: true, isRefreshing: false, bottom: FOOTER.none});
        },
      }),
    );
  }

  function loadNewest(isPulled: boolean) {
    const Id = source?.shelf.newestId() ?? 0;
    report({hasFailed: false, isRefreshing: isPulled});
    ask({Id, PullType: PULL_TYPE.newer}, !isPulled, (total) => {
      showPage(1);
      const hasMoreNew = Id !== 0 && total > pageSize;
      if (hasMoreNew && !source?.asksEveryFourthPage) gapAbove.current ??= Id;
      // Above a cached record the server counts only the new ones, which says nothing of the list's end.
      const isWhole = Id === 0 && total <= pageSize && !isCachedBeyond(1);
      const bottom = isWhole ? FOOTER.noMore : FOOTER.none;
      report({hasLoad: true, isRefreshing: false, bottom, hasMoreNew});
    });
  }

  function loadMore() {
    const next =
      source &&
      !awaited.current &&
      progress.bottom === FOOTER.none &&
      nextPage(source, rows, pageSize, gapAbove.current);
    if (!next) return;
    const {row, askBelow} = next;
    if (askBelow === undefined) return void showPage(row);

    report({bottom: FOOTER.loadingMore});
    ask({Id: askBelow, PullType: PULL_TYPE.older}, !source.loadsMoreQuietly, (total) => {
      const hasGrown = showPage(row) > rows.length;
      report({bottom: isCachedBeyond(row) || (hasGrown && total > pageSize) ? FOOTER.none : FOOTER.noMore});
    });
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
    loadNewest(false);
  });
  useEffect(() => start(), [subject]);

  return {
    ...progress,
    rows,
    isEmpty: !source || (progress.hasLoad && !rows.length),
    offersRetry: progress.hasFailed && !rows.length,
    refresh: () => loadNewest(progress.hasLoad),
    reload: () => loadNewest(false),
    loadMore,
  };
}
