import {codeTable, isOneOf, sameCode} from '@/components/transactions/codeTable';
import {ORDER_STATUS} from '@/components/transactions/orderStatus';
import {
  TransactionCategory,
  TransactionMethod,
  WITHDRAWAL_CATEGORIES,
} from '@/components/transactions/transactionTypes';
import type {Opener} from '@/core/navigation/opener';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type RequestDescription} from '@/core/network/callApi';
import type {OrderDetail, OrderOpening} from './orderParams';
import {readOrder, type OrderQuery} from './readOrder';

export type OrderRoute =
  `transfer${'Bank' | 'Scan'}Upload` | `transfer${'Bank' | 'Scan' | 'QRIn' | 'Fast' | 'Out'}Status`;
type RouteOf = (order: OrderDetail) => OrderRoute;

export const awaitsProof = ({Status}: OrderDetail) => isOneOf(Status, ORDER_STATUS.created);

export const bankScreen: RouteOf = (order) => (awaitsProof(order) ? 'transferBankUpload' : 'transferBankStatus');
export const scanScreen: RouteOf = (order) => (awaitsProof(order) ? 'transferScanUpload' : 'transferScanStatus');

/** The values of an order's `PaymentPlatform` that are paid by QR code. */
const QR_TOPUP_PLATFORMS: readonly string[] = ['QRTHPAY', 'QRPAY', 'TCQRPAY', 'EZPAY', 'LUCKYPAY', 'NEZPAY'];

const topUpScreen: RouteOf = (order) => {
  if (sameCode(order.TransactionMethod, TransactionMethod.Bank)) return bankScreen(order);
  return QR_TOPUP_PLATFORMS.includes(order.PaymentPlatform ?? '') ? 'transferQRInStatus' : 'transferFastStatus';
};

const routeRule = codeTable<{screen: RouteOf; marks?: {IsVip: true}}>(
  [
    [[TransactionCategory.TopUp], {screen: topUpScreen}],
    [WITHDRAWAL_CATEGORIES, {screen: () => 'transferOutStatus'}],
    [[TransactionCategory.ScanTopUp], {screen: scanScreen}],
  ],
  {screen: bankScreen, marks: {IsVip: true}},
);

/** What an order's screen shows of it. */
export const shownOrder = (order: OrderDetail) => ({
  ...order,
  CreationDate: order.OperationDate,
  Url: order.TransactionVoucher,
});

/** The screen that shows an order from the user's history, and its parameters. */
export function orderScreen(order: OrderDetail) {
  const {screen, marks} = routeRule(order.TransactionType);
  return {routeName: screen(order), params: {...shownOrder(order), ...marks, isHistory: true}};
}

type OpenOptions = {
  /** Added to the parameters of the order's screen. */
  opening?: (routeName: OrderRoute) => OrderOpening;
  /** How often a stale order token is renewed for one press. */
  maxRenewals?: number;
};

/** Reads the order and opens its screen, unless the user has gone elsewhere meanwhile. A failure shows its toast. */
export function openOrder(screen: Opener, queries: readonly OrderQuery[], options: OpenOptions = {}) {
  const success = (order: OrderDetail | null | undefined) => {
    if (!order || !screen.isOnTop()) return;
    const {routeName, params} = orderScreen(order);
    screen.navPush(routeName, {...params, ...options.opening?.(routeName)});
  };
  screen.props.dispatch(readOrder(queries, {success}, {maxRenewals: options.maxRenewals}));
}

/** Without a method or a platform any will do. */
type OrderQuestion = {
  TransactionCategory: number;
  TransactionMethod?: number;
  PaymentPlatform?: string;
  LanguageCode?: string;
  Currency: string | null | undefined;
};

type Handling = Pick<RequestDescription<OrderDetail | null>, 'success' | 'failCatch'>;

/** Asks for the newest order of a kind. */
export const doRecordApply = (question: OrderQuestion, handling: Handling) =>
  callApi({api: API_PATHS.API_APPLY_RECORD_GET, body: JSON.stringify(question), ...handling});
