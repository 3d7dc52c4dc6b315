import {sameCode, type Code} from '@/components/transactions/codeTable';
import {TransactionCategory, TransactionMethod} from '@/components/transactions/transactionTypes';

/** The values of an order's `PaymentPlatform` that are paid by QR code. */
const QR_TOPUP_PLATFORMS: readonly string[] = ['QRTHPAY', 'QRPAY', 'TCQRPAY', 'EZPAY', 'LUCKYPAY', 'NEZPAY'];

type Order = {TransactionType?: Code; TransactionMethod?: Code; PaymentPlatform?: string | null};

/** The status screen of an online top-up. Nothing for any other order, a top-up by bank among them. */
export function onlineTopUpScreen({TransactionType: type, TransactionMethod: method, PaymentPlatform}: Order) {
  if (!sameCode(type, TransactionCategory.TopUp) || sameCode(method, TransactionMethod.Bank)) return undefined;
  return QR_TOPUP_PLATFORMS.includes(PaymentPlatform ?? '') ? 'transferQRInStatus' : 'transferFastStatus';
}
