import {isOneOf} from '@/components/transactions/codeTable';
import {ORDER_STATUS} from '@/components/transactions/orderStatus';
import {getType} from '@/components/transactions/orderTitles';
import {TransactionCategory, TransactionMethod} from '@/components/transactions/transactionTypes';
import type {PageName} from '@/core/navigation/pages';
import {API_PATHS} from '@/core/network/apiPaths';
import type {OrderDetail, OrderParams} from '@/domain/orders/orderParams';
import type {OrderRoute} from '@/domain/orders/orderRouting';
import {t, type TextKey} from '@/i18n';

type Test = (order: OrderParams) => boolean;

const {created, queued, successful, failed, cancelled} = ORDER_STATUS;
/** Abnormal, and failed by the back office's decision: these owe a reason. */
const EXPLAINED = [...ORDER_STATUS.abnormal, 26];

export const isSuccessful = ({Status}: OrderDetail) => isOneOf(Status, successful);
export const hasReason = ({FailReason, Status}: OrderDetail) => Boolean(FailReason) || isOneOf(Status, EXPLAINED);
export const offersService = ({Status}: OrderDetail) => !isOneOf(Status, [...successful, ...cancelled]);
export const isUsdtTopUp = ({PaymentPlatform}: OrderDetail) => PaymentPlatform === 'BTSEPAY';
export const isUsdtWithdrawal = ({Currency}: OrderDetail) => Currency === 'USD';
export const isProofPending = (order: OrderDetail) => Boolean(order.IsUploadExternalServer) && !order.UploadedS3;
export const bankTopUpTitle = (IsVip: OrderParams['IsVip']) => t(IsVip ? 'page.Wallet_In_Big' : 'page.Wallet_BankIn');

/** Some answers give the lock as a flag. One that is missing counts as set. */
export const lockOf = ({IsLock}: OrderDetail) => Number(IsLock ?? 1);

const isNew: Test = ({Status}) => isOneOf(Status, created);
/** Nobody has begun to review it. */
const isUntouched: Test = (order) => isNew(order) || (isOneOf(order.Status, queued) && lockOf(order) === 0);

export type Cancelling = {
  isOffered: Test;
  api: string;
  title: TextKey;
  question: TextKey;
  /** Sent behind the order's id. */
  fields?: object;
  noRepeat?: boolean;
  /** The money comes back, so the balance is read again. */
  refunds?: boolean;
};

type OrderKind = {
  /** What the status is read as, whatever the order says of itself. */
  type: number;
  method: number;
  title: (order: OrderParams) => string;
  cancelling?: Cancelling;
  /** The flow number of the transaction that ended the order, if the page leads to one. */
  transaction?: (order: OrderParams) => string | null | undefined;
  /** What the page of `transaction` is told of this one, where that is not its route. */
  fromPage?: PageName;
  showsLabel?: boolean;
  /** On a phone the buttons stay in sight. */
  fixesButtons?: boolean;
};

const TOP_UP_CANCELLING: Cancelling = {
  isOffered: isUntouched,
  api: API_PATHS.API_APPLY_RECORD_CANCEL,
  title: 'page.Order_Cancel',
  question: 'page.Wallet_In_Cancel_Tip',
};

const topUpTransaction = (order: OrderParams) =>
  isSuccessful(order) ? order.TransactionReference || order.OrderCode : undefined;

/** A withdrawal that did not go through leads to its refund. */
function withdrawalTransaction(order: OrderParams) {
  if (isSuccessful(order)) return order.OrderCode;
  return isOneOf(order.Status, [...failed, ...cancelled]) ? order.TransactionReference : undefined;
}

const BY_BANK = {type: TransactionCategory.TopUp, method: TransactionMethod.Bank};
const BANK = {...BY_BANK, title: ({IsVip}: OrderParams) => bankTopUpTitle(IsVip)};
const SCAN = {...BY_BANK, title: () => t('page.Wallet_In_Scan')};
const AWAITING_PROOF = {cancelling: {...TOP_UP_CANCELLING, isOffered: () => true}};
const PROVEN = {cancelling: TOP_UP_CANCELLING, transaction: topUpTransaction, fixesButtons: true};
const ONLINE: OrderKind = {
  type: TransactionCategory.TopUp,
  method: TransactionMethod.Online,
  title: (order) => getType(TransactionCategory.TopUp, TransactionMethod.Online, order),
  transaction: topUpTransaction,
};

/** All that the pages of an order differ in, but for the lines that they show. */
export const ORDER_KINDS: Record<OrderRoute, OrderKind> = {
  transferBankUpload: {...BANK, ...AWAITING_PROOF},
  transferBankStatus: {...BANK, ...PROVEN},
  transferScanUpload: {...SCAN, ...AWAITING_PROOF},
  transferScanStatus: {...SCAN, ...PROVEN, fromPage: 'transferBankStatus'},
  transferQRInStatus: ONLINE,
  transferFastStatus: {
    ...ONLINE,
    showsLabel: true,
    cancelling: {
      ...TOP_UP_CANCELLING,
      isOffered: (order) => isUsdtTopUp(order) && isNew(order),
      title: 'page.Wallet_In_Cancel',
      fields: {IsOnlineTopUp: true},
      noRepeat: true,
    },
  },
  transferOutStatus: {
    type: TransactionCategory.Withdrawal,
    method: TransactionMethod.Bank,
    title: (order) => t(isUsdtWithdrawal(order) ? 'page.Wallet_Out_USDT' : 'page.Wallet_Out'),
    transaction: withdrawalTransaction,
    cancelling: {
      isOffered: isUntouched,
      api: API_PATHS.API_WITHDRAW_CANCEL,
      title: 'page.Order_Cancel',
      question: 'page.Wallet_Out_Cancel_Tip01',
      refunds: true,
    },
  },
};

/** What the user can do with an order. Its transaction is not offered to who has just come from there. */
export function actionsOf({cancelling, transaction}: OrderKind, order: OrderParams) {
  return {
    cancelling: cancelling?.isOffered(order) ? cancelling : undefined,
    flowNumber: (order.fromPage !== 'transferRecordDetail' && transaction?.(order)) || undefined,
  };
}
