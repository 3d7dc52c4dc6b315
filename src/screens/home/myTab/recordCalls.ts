import type {TransferRecord} from '@/components/transactions/records';
import {DateUtil} from '@/core/basics/dateUtil';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type Failure} from '@/core/network/callApi';
import {withOrderToken, type RenewOr} from '@/core/network/orderToken';
import {platformToday} from '@/core/network/platformClock';
import {showFailure} from '@/core/network/showFailure';
import type {AppThunk} from '@/core/store/state';
import type {RunningOrder} from './recordRules';

type Page<Row> = {rows?: Row[] | null} | null | undefined;

const LATEST = {Row: 1, PageSize: 3};
const EVERY_CURRENCY = '';
const EVERY_TYPE = [0];

const rowsOf = <Row>(page: Page<Row>) => (page?.rows?.length ? page.rows : null);

type OrderListener = {
  /** Null when there are none. */
  onRows: (rows: RunningOrder[] | null) => void;
  onFailure: () => void;
  /** The order token was stale and no new one could be had. */
  onTokenFailure: () => void;
  /** In place of the toast. */
  failCatch?: (failure: Failure) => void;
};

/** The latest orders in progress. A stale order token is renewed once; every failure shows its toast. */
export const doOrderRecordGet =
  ({onRows, onFailure, onTokenFailure, failCatch}: OrderListener): AppThunk =>
  (dispatch) => {
    const read = (renewOr: RenewOr) =>
      dispatch(
        callApi<Page<RunningOrder>>({
          api: API_PATHS.API_ORDER_PROGRESS,
          body: JSON.stringify({...LATEST, Currency: EVERY_CURRENCY}),
          loading: false,
          success: (page) => onRows(rowsOf(page)),
          failCatch: renewOr((failure) => {
            onFailure();
            (failCatch ?? showFailure)(failure);
          }),
        }),
      );
    dispatch(withOrderToken(read, {maxRenewals: 1, onTokenFailure, tokenFailCatch: failCatch && onTokenFailure}));
  };

/** This month's latest transactions, or null when there are none. An answer without data is not handed on. */
const latestTransactions =
  (api: string, more: object) =>
  (onRows: (rows: TransferRecord[] | null) => void, failCatch?: (failure: Failure) => void) =>
    callApi<Page<TransferRecord>>({
      api,
      body: JSON.stringify({
        TransactionType: EVERY_TYPE,
        ActionDate: DateUtil.dateFormat(platformToday(), 'yyyy-MM'),
        ...LATEST,
        Id: 0,
        ...more,
      }),
      loading: false,
      success: (page) => page && onRows(rowsOf(page)),
      failCatch,
    });

export const doTransferOrderGet = latestTransactions(API_PATHS.API_TRANSFER_RECORD, {Currency: EVERY_CURRENCY});

export const doCreditRecordGet = latestTransactions(API_PATHS.API_CREDIT_ORDER_RECORD_LIST, {});
