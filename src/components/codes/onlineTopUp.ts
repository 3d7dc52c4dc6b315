/** The values of an order's `PaymentPlatform` that are paid by QR code. */
export const QR_TOPUP_PLATFORMS: readonly string[] = ['QRTHPAY', 'QRPAY', 'TCQRPAY', 'EZPAY', 'LUCKYPAY', 'NEZPAY'];

const TOP_UP = 1;
const BY_BANK = 0;

type Order = {TransactionType?: number | null; TransactionMethod?: number | null; PaymentPlatform?: string | null};

/** The status screen of an online top-up. Nothing for any other order, a top-up by bank among them. */
export function onlineTopUpScreen({TransactionType, TransactionMethod, PaymentPlatform}: Order) {
  if (TransactionType !== TOP_UP || TransactionMethod === BY_BANK) return undefined;
  return QR_TOPUP_PLATFORMS.includes(PaymentPlatform ?? '') ? 'transferQRInStatus' : 'transferFastStatus';
}
