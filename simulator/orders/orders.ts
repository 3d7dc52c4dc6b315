/*
 * Answers the wallet's questions about top-ups and withdrawals: the channel menu with its progress
 * flags, the lists of running and ended orders, the newest order of a kind, and one order in
 * detail. The lists and the newest order share the filter in `found`, while the detail goes by a
 * table of the accepted ways to ask. Reading is not wholly passive: asking for the newest order
 * can send it to review, and the menu creates tickets for payment pages.
 */
import {TransactionCategory as Category} from '../../src/components/transactions/transactionTypes';
import {OrderStatus, type Order} from '../money/history';
import {pageOf, type PageQuery} from '../api/paging';
import {historyOf} from '../money/past';
import {ownCurrency} from '../money/wallets';
import {refuse, signedIn, type Area, type SignedInCall} from '../area';
import {CHANNELS, channelsIn, INTERNET_BANKING} from './channels';
import {isRunning, ordersOf, runningOrder, sendToReview} from './orderDesk';
import {paymentAddress} from './paymentPage';

const NOT_FOUND = 'E106';

/** What is empty, absent or negative asks for all, and so does the type 0. `ActionDate` is a month. */
type Filter = {
  TransactionType?: number;
  TransactionMethod?: number;
  PaymentPlatform?: string | null;
  Currency?: string;
  ActionDate?: string;
};

function found(call: SignedInCall<unknown>, filter: Filter) {
  // A method of 0 is a value to match, unlike a type of 0, so the default for the method is -1.
  const {TransactionType: type = 0, TransactionMethod: method = -1, PaymentPlatform, Currency, ActionDate} = filter;
  return ordersOf(call).filter(
    (order) =>
      (type <= 0 || type === order.TransactionType) &&
      (method < 0 || method === order.TransactionMethod) &&
      (!PaymentPlatform || PaymentPlatform === order.PaymentPlatform) &&
      (!Currency || Currency === order.Currency) &&
      order.ApplyDate.startsWith(ActionDate ?? ''),
  );
}

function orderInfo(call: SignedInCall<{Currency?: string}>) {
  const currency = ownCurrency(call, call.body.Currency);
  const MenuItem = channelsIn(currency).map((channel, place) => {
    // A withdrawal gets no address even when it has a platform, as `BtseWithdraw` does.
    const hasPage = channel.category === Category.TopUp && !['', INTERNET_BANKING].includes(channel.PaymentPlatform);
    return {Code: channel.Code, Url: hasPage ? paymentAddress(call, channel, currency) : '', IsHot: place === 0};
  });
  // Goes through the channels of all currencies, so that each flag is present, false where the
  // currency lacks it. Channels that share a flag get the same answer from `runningOrder`, so it
  // does not matter which one `fromEntries` keeps.
  const flags = CHANNELS.map((channel) => [channel.flag, Boolean(runningOrder(call, channel, currency))] as const);
  return {Order: Object.fromEntries(flags), MenuItem};
}

/**
 * Prefers a running order to an ended one, and then one of the platform asked for to one of
 * another.
 */
function newestOrder(call: SignedInCall<Filter & {TransactionCategory: number}>) {
  const {TransactionCategory: TransactionType, ...filter} = call.body;
  // The same filter without the platform. Orders that match both appear twice, which does no harm
  // as only the first is taken.
  const anyPlatform = found(call, {...filter, TransactionType, PaymentPlatform: null});
  // The sort is stable, so among equals the platform's own orders stay in front. An ended order of
  // the platform still loses to a running one of another. With no order at all the default
  // refuses.
  const [order = refuse(NOT_FOUND)] = [...found(call, {...filter, TransactionType}), ...anyPlatform].sort(
    (one, other) => Number(isRunning(other)) - Number(isRunning(one)),
  );
  // The ready-made orders wait until somebody asks after them, and would otherwise block their channels for good.
  if (order.Status !== OrderStatus.created) sendToReview(call, order);
  return order;
}

type OrderQuestion = {FlowNumber: string; IsQueryInProgress?: boolean; QueryType?: number; ActionDate?: string};

/**
 * A field that a way leaves out matches only a question that leaves it out too.
 */
type WayToAsk = Pick<OrderQuestion, 'IsQueryInProgress' | 'QueryType'> & {
  date: RegExp;
  /** The number is that of a transaction which refers to the order. */
  byTransaction?: boolean;
  finds?: (order: Order, date: string) => boolean;
};

/**
 * "2025-03" passes, while "2025-03-09" does not.
 */
const MONTH = /^\d{4}-\d\d$/;
/**
 * Tests only the start, a day and a space, so "2025-03-09 14:05:00" passes and a bare day does
 * not.
 */
const TIME = /^\d{4}-\d\d-\d\d /;

const hasEnded = (order: Order) => !isRunning(order);

/** Running orders and ended ones lie in different places. */
const WAYS_TO_ASK: WayToAsk[] = [
  {IsQueryInProgress: true, date: /^$/, finds: isRunning},
  {
    IsQueryInProgress: false,
    date: MONTH,
    // An ended order is found only under the month in which it was applied for, not the one in
    // which it ended.
    finds: (order, month) => hasEnded(order) && order.ApplyDate.startsWith(month),
  },
  // From a transaction.
  {IsQueryInProgress: false, QueryType: 1, date: TIME, byTransaction: true},
  {IsQueryInProgress: false, QueryType: 2, date: TIME, finds: hasEnded},
  // From a message.
  {QueryType: 1, date: TIME},
];

/**
 * Refuses with E100 a question that fits no way to ask, and with E106 one that fits but finds no
 * order.
 */
function orderDetail(call: SignedInCall<OrderQuestion>) {
  const {FlowNumber, IsQueryInProgress, QueryType, ActionDate = ''} = call.body;
  const isAsked = (way: WayToAsk) =>
    way.IsQueryInProgress === IsQueryInProgress && way.QueryType === QueryType && way.date.test(ActionDate);
  // A way without `finds` accepts the order whether it is running or ended.
  const {byTransaction, finds = () => true} = WAYS_TO_ASK.find(isAsked) ?? refuse('E100');
  const {orders, transactions} = historyOf(call.world, call.account);
  // Orders are booked with their code as the transaction's `Reference`, which leads back to the
  // order. An unknown transaction gives undefined, which matches no order.
  const code = byTransaction
    ? transactions.find(({TransactionFlowNumber}) => TransactionFlowNumber === FlowNumber)?.Reference
    : FlowNumber;
  return orders.find((order) => order.OrderCode === code && finds(order, ActionDate)) ?? refuse(NOT_FOUND);
}

/** The wallet's channels, and the top-ups and withdrawals that have gone through them. */
export const ordersArea: Area = {
  api: {
    APIUrl: {'/Order/GetMyOrderInfo': signedIn(orderInfo)},
    OrderUrl: {
      '/Order/GetOrderInProgress': signedIn<Filter & PageQuery>((call) =>
        pageOf(found(call, call.body).filter(isRunning), call.body),
      ),
      '/Order/GetUserOrderList': signedIn<Filter & PageQuery>((call) =>
        pageOf(found(call, call.body).filter(hasEnded), call.body),
      ),
      '/Order/GetUserNewOrderRecord': signedIn(newestOrder),
      '/Order/GetUserOrderDetail': signedIn(orderDetail),
    },
  },
};
