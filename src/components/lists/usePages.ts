import {useEffect, useEffectEvent, useReducer, useRef} from 'react';
import {callApi, type Failure} from '@/core/network/callApi';
import {withOrderToken, type RenewOr} from '@/core/network/orderToken';
import {showFailure} from '@/core/network/showFailure';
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
  readReceivers,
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
  /** The list lives on the order server: a stale token is renewed, and any other failure offers to try again. */
  isOrderList?: boolean;
};

/** Keeps the pages of one server list in the list slice for as long as the component is mounted. Its id must not change. */
export function usePages<Row extends object>(source: PageSource, onRestart: () => void) {
  const {id = '', api, query, reloadOn, PageSize = 10, autoLoad, pageEnabled = true, isOrderList} = source;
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
    const isLatest = () => latestRequest.current === request;

    function success(answer: PageAnswer | null | undefined) {
      if (!isLatest()) return;
      request.isAnswered = true;
      if (isOrderList && !answer && subjectOfRows.current === subject) return report({type: 'unanswered'});
      subjectOfRows.current = subject;
      report({type: 'answered', fields});
      const read = fields?.IsAngPaoDetailList ? readReceivers(answer, fields, isMore ? rows : []) : readPage(answer);
      dispatch({type: ACTION_TYPES.LIST_GET_SUCCESS, payload: {id, isMore, ...read}});
    }

    function end() {
      if (!isLatest() || request.isAnswered) return;
      if (subjectOfRows.current === subject) return report({type: 'failed'});
      // The rows of one month or currency must not stay under the heading of another.
      report({type: 'cleared'});
      dispatch({type: ACTION_TYPES.LIST_CLEAR, payload: id});
    }

    function fail(failure: Failure) {
      showFailure(failure);
      end();
    }

    const sent = isOrderList && !isMore ? {...fields, Id: 0} : fields;
    const page = {api, body: sent && JSON.stringify(sent), loading: isMore || !state.hasLoad, success};
    const askRenewing = (renewOr: RenewOr) => isLatest() && dispatch(callApi({...page, failCatch: renewOr(fail)}));
    if (isOrderList) dispatch(withOrderToken(askRenewing, {onTokenFailure: end}));
    else dispatch(callApi({...page, done: end}));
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
    offersRetry: Boolean(isOrderList && state.hasFailed),
    isRefreshing: isRefreshing(state),
    bottom: footerOf(state, total),
    reload,
    loadMore,
  };
}
