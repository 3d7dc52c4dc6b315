import {IMAGES} from '@/core/look/images';
import {codeTable, isOneOf, sameCode, type Code} from './codeTable';
import {ORDER_STATUS} from './orderStatus';
import {addsCredit, type Viewed, type WalletOrder} from './records';
import {TransactionCategory, TransactionMethod, WITHDRAWAL_CATEGORIES} from './transactionTypes';

type Pair = readonly [coloured: number, grey?: number];

const BANK: Pair = [IMAGES.vq_transfer_bank_in, IMAGES.vq_transfer_bank_gray];
const USDT: Pair = [IMAGES.vq_transfer_usdt_in, IMAGES.vq_transfer_usdt_gray];
const WITHDRAWAL: Pair = [IMAGES.vq_transfer_out, IMAGES.vq_transfer_out_gray];

const GREY_STATUSES = [...ORDER_STATUS.failed, ...ORDER_STATUS.cancelled];

const channelPair = codeTable<Pair>(
  [
    [
      ['EZPAY', 'BEZPAY', 'NBEZPAY', 'NEZPAY'],
      [IMAGES.vq_transfer_ezpay_in, IMAGES.vq_transfer_ezpay_gray],
    ],
    [['LUCKYPAY'], [IMAGES.vq_transfer_lucky_in, IMAGES.vq_transfer_lucky_gray]],
    [['QRPAY'], [IMAGES.vq_transfer_allpay_in, IMAGES.vq_transfer_allpay_gray]],
    [['S99PAY'], [IMAGES.vq_transfer_s99_in, IMAGES.vq_transfer_s99_gray]],
    [['BTSEPAY'], USDT],
    [['PAYDIBS'], [IMAGES.vq_transfer_fpx, IMAGES.vq_transfer_fpx_gray]],
    [['PAYDIBSEW'], [IMAGES.vq_transfer_tng, IMAGES.vq_transfer_tng_gray]],
  ],
  [IMAGES.vq_transfer_fast_in, IMAGES.vq_transfer_fast_gray],
);

const pairRule = codeTable<(order: Viewed<WalletOrder>) => Pair>(
  [
    [[TransactionCategory.VipTopUp, TransactionCategory.ScanTopUp], () => BANK],
    [WITHDRAWAL_CATEGORIES, ({data}) => (data.PaymentPlatform === 'BTSEPAY' ? USDT : WITHDRAWAL)],
    [
      [TransactionCategory.CreditChange],
      (order) => [addsCredit(order) ? IMAGES.vq_tool_add_points : IMAGES.vq_tool_subtract_points],
    ],
  ],
  ({data}) => (sameCode(data.TransactionMethod, TransactionMethod.Bank) ? BANK : channelPair(data.PaymentPlatform)),
);

/** An order's picture, grey when it has failed or was cancelled. */
export function getOrderIcon(data: WalletOrder, userCode?: Code, userType?: Code) {
  const [coloured, grey = coloured] = pairRule(data.TransactionType)({data, userCode, userType});
  return isOneOf(data.Status, GREY_STATUSES) ? grey : coloured;
}
