import {useEffect, useEffectEvent, useId, useRef, useState, useSyncExternalStore} from 'react';
import {Draft} from '@/components/form/Draft';
import {
  firstPage,
  nextPage,
  NO_PAGES,
  pageReducer,
  readPage,
  readReceivers,
  type PageAnswer,
  type PageEvent,
  type PageFields,
  type Query,
} from '@/components/lists/pageState';
import {isSameList} from '@/core/basics/isSameList';
import {callApi} from '@/core/network/callApi';
import {callWithOrderToken} from '@/core/network/orderToken';
import type {QUIETLY} from '@/core/network/showFailure';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {useAppDispatch, useAppSelector} from '@/core/store/hooks';
import {selectList, type ListPage} from '@/core/store/listSlice';

export type PageSource = {
  /** Where the rows live in the list slice. Two lists that are mounted at once need different ids. */
  id?: string;
  /** Without it nothing is requested. */
  api?: string;
  /** Sent with every page. When its JSON text changes, the list starts again. */
  query?: Query | null;
  /** Like `query`, but setting it only forces a reload: nothing is drawn for that, and when it fails the rows stay. */
  reloadOn?: Pick<Draft<Query>, 'value' | 'listen'>;
  PageSize?: number;
  /** Loads the first page on mount. */
  autoLoad?: boolean;
  /** False sends one request without a body, and none at the end of the list. */
  pageEnabled?: boolean;
  /**
   * The list lives on the order server: a stale token is renewed, and any other failure offers to try again, even over
   * rows. It follows what notices tell of the user's orders.
   */
  isOrderList?: boolean;
};

const contentOf = ({total, url, rows}: Omit<ListPage, 'id'>) => [total, url, rows];

/** Keeps the pages of one server list in the list slice for as long as the component is mounted. Its id must not change. */
export function usePages<Row extends object>(source: PageSource, onRestart: () => void) {
  const ownId = useId();
  const {id = ownId, api, query, reloadOn, PageSize = 10, autoLoad, pageEnabled = true, isOrderList} = source;
  const dispatch = useAppDispatch();
  const {rows, total = 0} = useAppSelector((store) => selectList<Row>(store, id));
  // Beside the state, so that a request draws only the spinner and the footer.
  const [progress] = useState(() => new Draft(NO_PAGES));
  const report = (event: PageEvent) => progress.set(pageReducer(progress.value, event));
  const isEmpty = useSyncExternalStore(progress.listen, () => progress.value.hasLoad && total === 0);
  const offersRetry = useSyncExternalStore(progress.listen, () => {
    const {hasFailed, hasLoad} = progress.value;
    return Boolean(hasFailed && (isOrderList || !hasLoad));
  });
  const subject = JSON.stringify([api, query]);
  const subjectAtMount = useRef<string | undefined>(subject);
  const subjectOfRows = useRef(subject);
  const latestRequest = useRef<object>(undefined);
  const rowsAtEnd = useRef<readonly Row[]>(undefined);

  function getData(fields: PageFields | undefined, isMore: boolean, quietly?: typeof QUIETLY) {
    if (!api) return;
    const request = {isAnswered: false};
    latestRequest.current = request;
    if (!quietly) report({type: 'asked', isMore});
    const isLatest = () => latestRequest.current === request;

    function success(answer: PageAnswer | null | undefined) {
      if (!isLatest()) return;
      request.isAnswered = true;
      if (isOrderList && !answer && subjectOfRows.current === subject) return report({type: 'unanswered'});
      subjectOfRows.current = subject;
      report({type: 'answered', fields});
      const read = fields?.IsAngPaoDetailList ? readReceivers(answer, fields, isMore ? rows : []) : readPage(answer);
      // Whatever the server counts: where a page brings nothing, the list ends.
      if (isMore && !read.rows.length) read.total = rows.length;
      const held = dispatch((_, getState) => selectList<Row>(getState(), id));
      const isUnchanged = !isMore && isSameList(contentOf(held), contentOf(read));
      if (!isUnchanged) dispatch({type: ACTION_TYPES.LIST_GET_SUCCESS, payload: {id, isMore, ...read}});
      // A list tells of its end only once for the same rows.
      else if (rowsAtEnd.current === held.rows) loadMore();
    }

    function end() {
      if (!isLatest() || request.isAnswered) return;
      if (subjectOfRows.current === subject) return report({type: 'failed'});
      // The rows of one month or currency must not stay under the heading of another.
      report({type: 'cleared'});
      dispatch({type: ACTION_TYPES.LIST_CLEAR, payload: id});
    }

    const sent = isOrderList && !isMore ? {...fields, Id: 0} : fields;
    const loading = !quietly && (isMore || !progress.value.hasLoad);
    const failCatch = quietly?.failCatch;
    const page = {api, body: sent && JSON.stringify(sent), loading, success, failCatch};
    if (isOrderList) dispatch(callWithOrderToken({...page, failOut: end}, {tokenFailCatch: failCatch}));
    else dispatch(callApi({...page, done: end}));
  }

  const reload = (quietly?: typeof QUIETLY) =>
    getData(pageEnabled ? firstPage(PageSize, {...query, ...reloadOn?.value}) : undefined, false, quietly);

  function loadMore() {
    rowsAtEnd.current = rows;
    const fields = nextPage(progress.value, total);
    if (fields && subjectOfRows.current === subject) getData(fields, true);
  }

  /** All that shows comes as one page, so that nobody loses their place. If it fails, the rows stay. */
  function readUnnoticed(held: PageFields, quietly: typeof QUIETLY) {
    const request = {};
    latestRequest.current = request;
    const hold = () => report({type: 'answered', fields: held});
    // What was running is not awaited any more.
    if (progress.value.running) hold();
    const body = JSON.stringify({...held, Row: 1, PageSize: held.Row * held.PageSize, Id: 0});
    const success = (answer: PageAnswer | null | undefined) => {
      if (!answer || latestRequest.current !== request) return;
      hold();
      dispatch({type: ACTION_TYPES.LIST_GET_SUCCESS, payload: {id, ...readPage(answer)}});
    };
    dispatch(callWithOrderToken({...quietly, api: api ?? '', body, success}, {tokenFailCatch: quietly.failCatch}));
  }

  function followAccount(quietly: typeof QUIETLY) {
    const {held, running, hasFailed} = progress.value;
    if (held && subjectOfRows.current === subject) readUnnoticed(held, quietly);
    else if (running) reload();
    else if (hasFailed) reload(quietly);
  }

  useEffect(() => {
    const clearData = () => {
      latestRequest.current = undefined;
      dispatch({type: ACTION_TYPES.LIST_CLEAR, payload: id});
    };
    clearData();
    return clearData;
  }, [dispatch, id]);

  const restart = useEffectEvent(() => {
    subjectAtMount.current = undefined;
    onRestart();
    reload();
  });
  const start = useEffectEvent(() => {
    if (subjectAtMount.current !== subject) restart();
    else if (autoLoad) reload();
  });
  useEffect(() => start(), [subject]);
  useEffect(() => reloadOn?.listen(() => restart()), [reloadOn]);

  return {rows, total, progress, isEmpty, offersRetry, reload: () => reload(), loadMore, followAccount};
}
