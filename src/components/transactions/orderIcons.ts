import {IMAGES, type ImageName} from '@/core/look/images';
import {codeTable, isOneOf, sameCode, type Code} from './codeTable';
import {ORDER_STATUS} from './orderStatus';
import {onlineTopUp, withdrawalThrough} from './paymentChannels';
import {addsCredit, type Viewed, type WalletOrder} from './records';
import {TransactionCategory, TransactionMethod, WITHDRAWAL_CATEGORIES} from './transactionTypes';

const GREY_STATUSES = [...ORDER_STATUS.failed, ...ORDER_STATUS.cancelled];

const iconRule = codeTable<(order: Viewed<WalletOrder>) => ImageName>(
  [
    [[TransactionCategory.VipTopUp, TransactionCategory.ScanTopUp], () => 'vq_transfer_bank_in'],
    [WITHDRAWAL_CATEGORIES, ({data}) => withdrawalThrough(data.PaymentPlatform).icon],
    [
      [TransactionCategory.CreditChange],
      (order) => (addsCredit(order) ? 'vq_tool_add_points' : 'vq_tool_subtract_points'),
    ],
  ],
  ({data}) =>
    sameCode(data.TransactionMethod, TransactionMethod.Bank)
      ? 'vq_transfer_bank_in'
      : onlineTopUp(data.PaymentPlatform).icon,
);

const isImage = (name: string): name is ImageName => name in IMAGES;

/** An order's picture, grey when it has failed or was cancelled. */
export function getOrderIcon(data: WalletOrder, userCode?: Code, userType?: Code) {
  const icon = iconRule(data.TransactionType)({data, userCode, userType});
  const grey = `${icon.replace(/_in$/, '')}_gray`;
  return IMAGES[isOneOf(data.Status, GREY_STATUSES) && isImage(grey) ? grey : icon];
}
