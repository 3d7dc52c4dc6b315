import type {SentTransfer} from '@/core/database/recordCache';
import {API_PATHS} from '@/core/network/apiPaths';
import {RECORD_PAGE_SIZE as PageSize} from '@/domain/records/CachedRecordList';
import {PULL_TYPE, transferShelf, type RecordSource, type TransferRow} from '@/domain/records/recordPaging';
import {CreditTranType, type TypeFilter} from './typeFilters';

export type Source = RecordSource<SentTransfer, TransferRow>;

/** `ActionDate` is a month, as "2025-03". A change of `reset` alone loads the list again. */
export type Choice = {filter: TypeFilter; ActionDate: string; Currency: string; reset: boolean};

const ON_A_PHONE = 1;
const ROWS_A_REQUEST = 100;

/** What narrows a list beyond its types has a category of its own in the cache. */
function transactions(
  api: string,
  userCode: string,
  {filter: [, types], ActionDate}: Choice,
  narrowing: string | number,
  query: object,
): Source {
  const fixed = {CurrentLoginType: ON_A_PHONE, pageSize: ROWS_A_REQUEST};
  return {
    api,
    shelf: transferShelf(userCode, types.join() + (narrowing ? `&${narrowing}` : ''), ActionDate),
    asksEveryFourthPage: true,
    fields: ({Id, PullType}) =>
      PullType === PULL_TYPE.newer
        ? {...query, Id, PageSize, Row: 1, PullType, ...fixed}
        : {Row: 1, PageSize, ...query, Id, PullType, ...fixed},
  };
}

export function cashRecords(userCode: string, choice: Choice): Source {
  const {
    filter: [, TransactionType],
    ActionDate,
    reset,
    Currency,
  } = choice;
  return transactions(API_PATHS.API_TRANSFER_RECORD, userCode, choice, Currency, {
    TransactionType,
    ActionDate,
    reset,
    Currency,
  });
}

export function creditRecords(userCode: string, choice: Choice): Source {
  const {
    filter: [, TransactionType, direction = CreditTranType.any],
    ActionDate,
    reset,
  } = choice;
  const query = {TransactionType, CreditTranType: direction, ActionDate, reset};
  return transactions(API_PATHS.API_CREDIT_ORDER_RECORD_LIST, userCode, choice, direction, query);
}

/** An empty `ActionDate` asks for every month. */
export function creditOrders(
  userCode: string,
  [, TransactionType, direction = CreditTranType.any]: TypeFilter,
  ActionDate: string,
): Source {
  const shelf = transferShelf(userCode, `Credit${direction}`, ActionDate);
  // A visit without news stores 0 as the newest id, although the records are still there.
  const newestId = () =>
    Math.max(shelf.newestId(), ...(shelf.page({row: 1, pageSize: PageSize})?.rows ?? []).map(({Id}) => Id));
  return {
    api: API_PATHS.API_CREDIT_ORDER_RECORD_LIST,
    shelf: {...shelf, newestId},
    fields: ({Id, PullType}) => ({
      TransactionType,
      CreditTranType: direction,
      ActionDate,
      Id,
      PageSize,
      Row: 1,
      PullType,
      CurrentLoginType: ON_A_PHONE,
    }),
  };
}
