import {exact, type Amount} from '@/components/money/amount';
import type {Code} from '@/components/transactions/codeTable';
import {TransactionType} from '@/components/transactions/transactionTypes';
import {DateUtil} from '@/core/basics/dateUtil';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type Failure} from '@/core/network/callApi';
import {platformDay, readPlatformDate, platformNow} from '@/core/network/platformClock';
import type {AppThunk} from '@/core/store/state';
import type {Sparse} from '@/core/store/userRecord';
import {PULL_TYPE} from '@/domain/records/recordPaging';
import type {Transaction} from '@/domain/wallet/walletParams';

/** What the platform tells of a payment. One of these numbers stands in its answer and on its list. */
export type PaymentReceipt = Sparse<{FlowNumber: Code; RedPacketId: Code; Code: Code; UID: Code}>;

/** Empty for an answer that tells none, as that to a withdrawal. */
export const numberOf = (receipt: PaymentReceipt | null) =>
  String(receipt?.FlowNumber ?? receipt?.RedPacketId ?? receipt?.Code ?? receipt?.UID ?? '');

/** A payment on the platform's list. */
export type Entry<Order, Receipt> = {
  /** Grows with time. */
  id: number;
  /** By the platform's clock. `NaN` where the list has no dates. */
  at: number;
  receipt: Receipt;
  fits: (order: Order) => boolean;
};

type Question<Order, Receipt> = {
  /** Reads back to the entries of this time. */
  since: number;
  /** Up to a day after this one. */
  latest?: number;
  /** Reads back to this id. */
  downTo?: number;
  loading?: boolean;
  then: (entries: Entry<Order, Receipt>[]) => void;
  failCatch: (failure: Failure) => void;
};

/** Asks the platform for its newest payments, as far as they can be the order's; without one, for all of the kind. */
export type PaymentList<Order, Receipt> = (order: Partial<Order>, question: Question<Order, Receipt>) => AppThunk;

/** What is not booked by then never will be. */
export const BOOKED_WITHIN_MS = 86_400_000;

/** A list that stays silent must hold up no payment. */
export const LIST_PATIENCE_MS = 10_000;

type Row = Sparse<{Id: number; TransactionDate: string; CreationDate: string}>;

/** Only packets have links, which begin with `Url`. */
type Page<Entry> = Sparse<{rows: Entry[]; Url: string}>;

type Source<Order, Entry, Receipt> = {
  api: string;
  /** For the month or the year of this day. */
  query: (order: Partial<Order>, day: Date) => object;
  /** The first page has the number 1. Any other begins below an id. */
  paging: (page: number, below?: number) => object;
  fits: (entry: Entry, order: Order) => boolean;
  receiptOf: (entry: Entry, page: Page<Entry>) => Receipt;
};

const PAGE_SIZE = 25;

export const paymentList =
  <Order, Entry extends Row, Receipt>({
    api,
    query,
    paging,
    fits,
    receiptOf,
  }: Source<Order, Entry, Receipt>): PaymentList<Order, Receipt> =>
  (order, {since, latest = since, downTo = 0, then, ...settings}) =>
  (dispatch) => {
    const listed: Parameters<typeof then>[0] = [];
    const take = (page: Page<Entry>) => (row: Entry) => ({
      id: Number(row.Id),
      at: readPlatformDate(row.TransactionDate ?? row.CreationDate),
      receipt: receiptOf(row, page),
      fits: (paid: Order) => fits(row, paid),
    });
    const ask = ([period, ...earlier]: object[], page = 1, below?: number) => {
      if (!period) return then(listed);
      const success = (answer: Page<Entry> | null) => {
        const rows = answer?.rows ?? [];
        listed.push(...rows.map(take(answer ?? {})));
        const last = listed.at(-1);
        const isRead = rows.length < PAGE_SIZE || !last || last.id <= downTo || last.at < since;
        if (isRead) ask(earlier);
        else ask([period, ...earlier], page + 1, last.id);
      };
      const body = JSON.stringify({...period, ...paging(page, below), PageSize: PAGE_SIZE});
      dispatch(callApi({...settings, api, body, patience: LIST_PATIENCE_MS, success}));
    };
    const periodOf = (time: number) => query(order, platformDay(time));
    const end = Math.min(latest + BOOKED_WITHIN_MS, platformNow().getTime());
    const [first, last] = [periodOf(since), periodOf(end)];
    ask(JSON.stringify(first) === JSON.stringify(last) ? [first] : [last, first]);
  };

type Movements<Order, Receipt> = Pick<Source<Order, Transaction, Receipt>, 'fits' | 'receiptOf'>;

const inMonth = (day: Date) => ({ActionDate: DateUtil.dateFormat(day, 'yyyy-MM'), CurrentLoginType: 1});

const pull = (_: number, below?: number) => ({
  Row: 1,
  ...(below ? {Id: below, PullType: PULL_TYPE.older} : {Id: 0, PullType: PULL_TYPE.newer}),
});

/** An exchange is listed in the currency that it was made into. */
export const walletPayments = <Order extends {Currency: string}, Receipt>(
  types: readonly number[],
  movements: Movements<Order, Receipt>,
) =>
  paymentList({
    api: API_PATHS.API_TRANSFER_RECORD,
    query: ({Currency = ''}: Partial<Order>, day) => ({TransactionType: types, Currency, ...inMonth(day)}),
    paging: pull,
    ...movements,
  });

export const creditPayments = <Order, Receipt>(movements: Movements<Order, Receipt>) =>
  paymentList({
    api: API_PATHS.API_CREDIT_ORDER_RECORD_LIST,
    query: (_, day) => ({
      TransactionType: [TransactionType.AddOrSubtractCredit],
      CreditTranType: 0,
      ...inMonth(day),
    }),
    paging: pull,
    ...movements,
  });

/** Whichever way. */
export const movesAmount = ({AddedBalanceText}: Transaction, amount: Amount) =>
  exact(AddedBalanceText).abs().eq(exact(amount));

export const receiptOf = ({TransactionFlowNumber: FlowNumber, TransactionDate: Date}: Transaction) => ({
  FlowNumber,
  Date,
});
