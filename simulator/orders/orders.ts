import {TransactionCategory as Category} from '../../src/components/transactions/transactionTypes';
import {OrderStatus, type Order, type Transaction} from '../money/history';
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
    const hasPage = channel.category === Category.TopUp && !['', INTERNET_BANKING].includes(channel.PaymentPlatform);
    return {Code: channel.Code, Url: hasPage ? paymentAddress(call, channel, currency) : '', IsHot: place === 0};
  });
  const flags = CHANNELS.map((channel) => [channel.flag, Boolean(runningOrder(call, channel, currency))] as const);
  return {Order: Object.fromEntries(flags), MenuItem};
}

function newestOrder(call: SignedInCall<Filter & {TransactionCategory: number}>) {
  const {TransactionCategory: TransactionType, ...filter} = call.body;
  const anyPlatform = found(call, {...filter, TransactionType, PaymentPlatform: null});
  const [order = refuse(NOT_FOUND)] = [...found(call, {...filter, TransactionType}), ...anyPlatform].sort(
    (one, other) => Number(isRunning(other)) - Number(isRunning(one)),
  );
  // The ready-made orders wait until somebody asks after them, and would otherwise block their channels for good.
  if (order.Status !== OrderStatus.created) sendToReview(call, order);
  return order;
}

type OrderQuestion = {FlowNumber: string; IsQueryInProgress?: boolean; QueryType?: number; ActionDate?: string};

type WayToAsk = Omit<OrderQuestion, 'FlowNumber' | 'ActionDate'> & {
  date: RegExp;
  finds: (order: Order, asked: OrderQuestion, transactions: Transaction[]) => boolean;
};

const MONTH = /^\d{4}-\d\d$/;
const TIME = /^\d{4}-\d\d-\d\d /;

const hasCode: WayToAsk['finds'] = ({OrderCode}, {FlowNumber}) => OrderCode === FlowNumber;
const hasEnded: WayToAsk['finds'] = (order, ...asked) => hasCode(order, ...asked) && !isRunning(order);

/** Running orders and ended ones lie in different places. */
const WAYS_TO_ASK: WayToAsk[] = [
  {IsQueryInProgress: true, date: /^$/, finds: (order, ...asked) => hasCode(order, ...asked) && isRunning(order)},
  {
    IsQueryInProgress: false,
    date: MONTH,
    finds: (order, asked, all) => hasEnded(order, asked, all) && order.ApplyDate.startsWith(asked.ActionDate ?? ''),
  },
  // From a transaction: by its own number, or by the code of the order that has led to it.
  {
    IsQueryInProgress: false,
    QueryType: 1,
    date: TIME,
    finds: ({OrderCode}, {FlowNumber}, all) =>
      all.some((each) => each.TransactionFlowNumber === FlowNumber && each.Reference === OrderCode),
  },
  {IsQueryInProgress: false, QueryType: 2, date: TIME, finds: hasEnded},
  // From a message.
  {QueryType: 1, date: TIME, finds: hasCode},
];

function orderDetail(call: SignedInCall<OrderQuestion>) {
  const {IsQueryInProgress, QueryType, ActionDate = ''} = call.body;
  const way =
    WAYS_TO_ASK.find(
      (each) =>
        each.IsQueryInProgress === IsQueryInProgress && each.QueryType === QueryType && each.date.test(ActionDate),
    ) ?? refuse('E100');
  const {orders, transactions} = historyOf(call.world, call.account);
  return orders.find((order) => way.finds(order, call.body, transactions)) ?? refuse(NOT_FOUND);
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
        pageOf(
          found(call, call.body).filter((order) => !isRunning(order)),
          call.body,
        ),
      ),
      '/Order/GetUserNewOrderRecord': signedIn(newestOrder),
      '/Order/GetUserOrderDetail': signedIn(orderDetail),
    },
  },
};
