import {onlineTopUpScreen} from '@/components/codes/onlineTopUp';
import {codeTable, type Code} from '@/components/transactions/codeTable';
import type {WalletOrder} from '@/components/transactions/records';
import {TransactionCategory, WITHDRAWAL_CATEGORIES} from '@/components/transactions/transactionTypes';
import type {Opener} from '@/core/navigation/opener';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi} from '@/core/network/callApi';
import {withOrderToken} from '@/core/network/orderToken';
import {showFailure} from '@/core/network/showFailure';
import type {AppThunk} from '@/core/store/state';
import type {Sparse} from '@/core/store/userRecord';
import {toWireLanguage, Translator} from '@/i18n';

export type OrderDetail = WalletOrder & Sparse<{OperationDate: string; TransactionVoucher: string}>;

/** A message names its order by flow number and time, the list of running orders by its code alone. */
export type OrderQuery = {FlowNumber: Code; ActionDate: Code} & ({QueryType: 1} | {IsQueryInProgress: true});

const AWAITS_PROOF = 0;

type OrderRoute = `transfer${'Bank' | 'Scan'}Upload` | `transfer${'Bank' | 'Scan' | 'QRIn' | 'Fast' | 'Out'}Status`;
type RouteOf = (order: OrderDetail) => OrderRoute;

const bankScreen: RouteOf = ({Status}) => (Status === AWAITS_PROOF ? 'transferBankUpload' : 'transferBankStatus');
const scanScreen: RouteOf = ({Status}) => (Status === AWAITS_PROOF ? 'transferScanUpload' : 'transferScanStatus');
const topUpScreen: RouteOf = (order) => onlineTopUpScreen(order) ?? bankScreen(order);

const routeRule = codeTable<{screen: RouteOf; marks?: {IsVip: true}}>(
  [
    [[TransactionCategory.TopUp], {screen: topUpScreen}],
    [WITHDRAWAL_CATEGORIES, {screen: () => 'transferOutStatus'}],
    [[TransactionCategory.ScanTopUp], {screen: scanScreen}],
  ],
  {screen: bankScreen, marks: {IsVip: true}},
);

/** The screen that shows an order from the user's history, and its parameters. */
export function orderScreen(order: OrderDetail) {
  const {screen, marks} = routeRule(order.TransactionType);
  return {
    routeName: screen(order),
    params: {...order, CreationDate: order.OperationDate, Url: order.TransactionVoucher, ...marks, isHistory: true},
  };
}

/** A stale order token is renewed once for a press; any other failure shows its toast. */
const doOrderDetailGet =
  (query: OrderQuery, success: (order: OrderDetail | null | undefined) => void): AppThunk =>
  (dispatch) => {
    const body = JSON.stringify({...query, LanguageCode: toWireLanguage(Translator.locale)});
    const request = {api: API_PATHS.API_ORDER_RECORD_DETAIL, body, success};
    dispatch(
      withOrderToken((renewOr) => dispatch(callApi({...request, failCatch: renewOr(showFailure)})), {
        maxRenewals: 1,
      }),
    );
  };

/** Reads the order and opens its screen, unless the user has gone elsewhere meanwhile. */
export function openOrder(screen: Opener, query: OrderQuery) {
  screen.props.dispatch(
    doOrderDetailGet(query, (order) => {
      if (!order || !screen.isOnTop()) return;
      const {routeName, params} = orderScreen(order);
      screen.navPush(routeName, params);
    }),
  );
}
