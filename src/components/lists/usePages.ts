import {useEffect, useEffectEvent, useReducer, useRef} from 'react';
import {callApi} from '@/core/network/callApi';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {useAppDispatch, useAppSelector} from '@/core/store/hooks';
import {selectList} from '@/core/store/listSlice';
import {
  firstPage,
  footerOf,
  isRefreshing,
  nextPage,
  NO_PAGES,
  pageReducer,
  readPage,
  type PageAnswer,
  type PageFields,
  type Query,
} from './pageState';

export type PageSource = {
  /** Where the rows live in the list slice. Two lists that are mounted at once need different ids. */
  id?: string;
  /** Without it nothing is requested. */
  api?: string;
  /** Sent with every page. When its JSON text changes, the list starts again. */
  query?: Query | null;
  /** Like `query`, but for fields that only force a reload: when that fails, the rows stay. */
  reloadOn?: Query;
  PageSize?: number;
  /** Loads the first page on mount. */
  autoLoad?: boolean;
  /** False sends one request without a body, and none at the end of the list. */
  pageEnabled?: boolean;
};

/** Keeps the pages of one server list in the list slice for as long as the component is mounted. Its id must not change. */
export function usePages<Row>(source: PageSource, onRestart: () => void) {
  const {id = '', api, query, reloadOn, PageSize = 10, autoLoad, pageEnabled = true} = source;
  const dispatch = useAppDispatch();
  const {rows, total = 0} = useAppSelector((store) => selectList<Row>(store, id));
  const [state, report] = useReducer(pageReducer, NO_PAGES);
  const subject = JSON.stringify([api, query]);
  const occasion = subject + JSON.stringify(reloadOn);
  const occasionAtMount = useRef<string | undefined>(occasion);
  const subjectOfRows = useRef(subject);
  const latestRequest = useRef<object>(undefined);

  function getData(fields: PageFields | undefined, isMore: boolean) {
    if (!api) return;
    const request = {isAnswered: false};
    latestRequest.current = request;
    report({type: 'asked', isMore});
    dispatch(
      callApi<PageAnswer | null | undefined>({
        api,
        body: fields && JSON.stringify(fields),
        loading: isMore || !state.hasLoad,
        success(answer) {
          if (latestRequest.current !== request) return;
          request.isAnswered = true;
          subjectOfRows.current = subject;
          report({type: 'answered', fields});
          dispatch({type: ACTION_TYPES.LIST_GET_SUCCESS, payload: {id, isMore, ...readPage(answer, query)}});
        },
        done() {
          if (latestRequest.current !== request || request.isAnswered) return;
          if (subjectOfRows.current === subject) return report({type: 'failed'});
          // The rows of one month or currency must not stay under the heading of another.
          report({type: 'cleared'});
          dispatch({type: ACTION_TYPES.LIST_CLEAR, payload: id});
        },
      }),
    );
  }

  const reload = () => getData(pageEnabled ? firstPage(PageSize, {...query, ...reloadOn}) : undefined, false);

  function loadMore() {
    const fields = nextPage(state, total);
    if (fields && subjectOfRows.current === subject) getData(fields, true);
  }

  useEffect(() => {
    const clearData = () => {
      latestRequest.current = undefined;
      dispatch({type: ACTION_TYPES.LIST_CLEAR, payload: id});
    };
    clearData();
    return clearData;
  }, [dispatch, id]);

  const start = useEffectEvent(() => {
    const isChange = occasionAtMount.current !== occasion;
    if (isChange) {
      occasionAtMount.current = undefined;
      onRestart();
    }
    if (isChange || autoLoad) reload();
  });
  useEffect(() => start(), [occasion]);

  return {
    rows,
    isEmpty: state.hasLoad && total === 0,
    isRefreshing: isRefreshing(state),
    bottom: footerOf(state, total),
    reload,
    loadMore,
  };
}
