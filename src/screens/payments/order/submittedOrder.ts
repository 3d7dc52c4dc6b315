import {isOneOf, sameCode} from '@/components/transactions/codeTable';
import {TransactionCategory, WITHDRAWAL_CATEGORIES} from '@/components/transactions/transactionTypes';
import type {OrderParams} from '@/domain/orders/orderParams';
import type {TextKey} from '@/i18n';
import {isUsdtWithdrawal} from './orderKinds';

export const isWithdrawal = ({TransactionType}: OrderParams) => isOneOf(TransactionType, WITHDRAWAL_CATEGORIES);

/** The title and the message for an order that has gone to review. */
export function submittedTexts(order: OrderParams): [title: TextKey, message: TextKey] {
  if (sameCode(order.TransactionType, TransactionCategory.ScanTopUp)) {
    return ['page.Wallet_In_Scan', 'page.Wallet_In_Scan_Wait'];
  }
  if (isWithdrawal(order)) {
    return isUsdtWithdrawal(order)
      ? ['page.Wallet_Out_USDT', 'page.Wallet_Out_Wait_USDT']
      : ['page.Wallet_Out', 'page.Wallet_Out_Wait'];
  }
  return order.IsVip
    ? ['page.Wallet_In_Big', 'page.Wallet_In_Wait_Big']
    : ['page.Wallet_BankIn', 'page.Wallet_In_Wait'];
}
