import {exact, type Amount} from '@/components/money/amount';
import type {Code} from '@/components/transactions/codeTable';
import {TransactionType} from '@/components/transactions/transactionTypes';
import {DateUtil} from '@/core/basics/dateUtil';
import {API_PATHS, type ApiPath} from '@/core/network/apiPaths';
import {callApi, type RequestDescription} from '@/core/network/callApi';
import {platformToday} from '@/core/network/platformClock';
import type {AppAction} from '@/core/store/actions';
import type {AppThunk} from '@/core/store/state';
import type {Sparse} from '@/core/store/userRecord';
import {PULL_TYPE} from '@/domain/records/recordPaging';
import type {Transaction} from '@/domain/wallet/walletParams';
import {takeUnsettled, type UnsettledPayment} from './unsettledPayments';

/** By the id of each entry: what a result page tells of it, or nothing where it can't be this order's. */
type Listed<Receipt> = Map<string, Receipt | undefined>;

type Question<Receipt> = Pick<RequestDescription, 'loading' | 'failCatch'> & {
  then: (listed: Listed<Receipt>) => void;
};

/** Asks the platform for its newest payments of a kind. */
export type PaymentList<Order, Receipt> = (order: Order, question: Question<Receipt>) => AppAction;

/** Only packets have links, which begin with `Url`. */
type Page<Entry> = Sparse<{rows: Entry[]; Url: string}>;

type Source<Order, Entry, Receipt> = {
  api: string;
  query: (order: Order) => object;
  /** Another phone of the account may have paid at the same time. */
  fits: (entry: Entry, order: Order) => boolean;
  receiptOf: (entry: Entry, page: Page<Entry>) => Receipt;
};

const FEW = 10;

export const paymentList =
  <Order, Entry extends {Id?: Code}, Receipt>({
    api,
    query,
    fits,
    receiptOf,
  }: Source<Order, Entry, Receipt>): PaymentList<Order, Receipt> =>
  (order, {then, ...settings}) =>
    callApi<Page<Entry> | null>({
      ...settings,
      api,
      body: JSON.stringify({Row: 1, PageSize: FEW, ...query(order)}),
      success(page) {
        const receipt = (entry: Entry) => (fits(entry, order) ? receiptOf(entry, page ?? {}) : undefined);
        then(new Map((page?.rows ?? []).map((entry) => [String(entry.Id), receipt(entry)])));
      },
    });

/**
 * Finds out what became of a payment. `then` gets its receipt once, or nothing where that cannot be told. It is known by
 * being new on the list: never by its amount, the balance or the clock alone.
 */
export const settlePayment =
  <Order extends object, Receipt>(
    {api, list}: {api: ApiPath; list: PaymentList<Order, Receipt>},
    payment: UnsettledPayment<Order>,
    {then, loading}: {then: (receipt?: Receipt) => void; loading?: boolean},
  ): AppThunk =>
  (dispatch) => {
    const judge = (listed: Listed<Receipt>) => {
      // Ids grow. Another entry may be old, and have moved onto the page because a packet before it was used up.
      const newest = Math.max(...(payment.before ?? [Infinity]).map(Number));
      const isNew = ([id, receipt]: [string, Receipt | undefined]) => receipt !== undefined && Number(id) > newest;
      const [found, ...others] = [...listed].filter(isNew);
      if (!found || others.length) then();
      else if (dispatch(takeUnsettled(api, payment))) then(found[1]);
    };
    dispatch(list(payment.order, {then: judge, failCatch: () => then(), loading}));
  };

type Movements<Order, Receipt> = Pick<Source<Order, Transaction, Receipt>, 'fits' | 'receiptOf'>;

const movementsOfMonth = (TransactionType: readonly number[]) => ({
  TransactionType,
  ActionDate: DateUtil.dateFormat(platformToday(), 'yyyy-MM'),
  ...{Id: 0, PullType: PULL_TYPE.newer, CurrentLoginType: 1},
});

/** An exchange is listed in the currency that it was made into. */
export const walletPayments = <Order extends {Currency: string}, Receipt>(
  types: readonly number[],
  movements: Movements<Order, Receipt>,
) =>
  paymentList({
    api: API_PATHS.API_TRANSFER_RECORD,
    query: ({Currency}: Order) => ({...movementsOfMonth(types), Currency}),
    ...movements,
  });

export const creditPayments = <Order, Receipt>(movements: Movements<Order, Receipt>) =>
  paymentList({
    api: API_PATHS.API_CREDIT_ORDER_RECORD_LIST,
    query: () => ({...movementsOfMonth([TransactionType.AddOrSubtractCredit]), CreditTranType: 0}),
    ...movements,
  });

export const movesAmount = ({AddedBalanceText}: Transaction, amount: Amount) =>
  exact(AddedBalanceText).abs().eq(exact(amount));

export const receiptOf = ({TransactionFlowNumber: FlowNumber, TransactionDate: Date}: Transaction) => ({
  FlowNumber,
  Date,
});
