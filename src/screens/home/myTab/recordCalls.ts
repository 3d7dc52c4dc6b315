import type {TransferRecord} from '@/components/transactions/records';
import {DateUtil} from '@/core/basics/dateUtil';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type RequestDescription} from '@/core/network/callApi';
import {callWithOrderToken} from '@/core/network/orderToken';
import {platformToday} from '@/core/network/platformClock';
import type {RunningOrder} from './recordRules';

type Page<Row> = {rows?: Row[] | null} | null | undefined;

const LATEST = {Row: 1, PageSize: 3};
const EVERY_CURRENCY = '';
const EVERY_TYPE = [0];

const rowsOf = <Row>(page: Page<Row>) => (page?.rows?.length ? page.rows : null);

type Handling = Pick<RequestDescription, 'failCatch' | 'failOut'>;

/** The latest orders in progress, or null when there are none. A stale order token is renewed once. */
export const doOrderRecordGet = (onRows: (rows: RunningOrder[] | null) => void, handling: Handling) =>
  callWithOrderToken<Page<RunningOrder>>(
    {
      ...handling,
      api: API_PATHS.API_ORDER_PROGRESS,
      body: JSON.stringify({...LATEST, Currency: EVERY_CURRENCY}),
      loading: false,
      success: (page) => onRows(rowsOf(page)),
    },
    {maxRenewals: 1, tokenFailCatch: handling.failCatch},
  );

/** This month's latest transactions, or null when there are none. An answer without data is not handed on. */
const latestTransactions =
  (api: string, more: object) => (onRows: (rows: TransferRecord[] | null) => void, handling: Handling) =>
    callApi<Page<TransferRecord>>({
      ...handling,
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
    });

export const doTransferOrderGet = latestTransactions(API_PATHS.API_TRANSFER_RECORD, {Currency: EVERY_CURRENCY});

export const doCreditRecordGet = latestTransactions(API_PATHS.API_CREDIT_ORDER_RECORD_LIST, {});
