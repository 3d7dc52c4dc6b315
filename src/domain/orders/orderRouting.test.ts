import type {OrderDetail} from './orderParams';
import {orderScreen} from './orderRouting';

jest.mock('@/core/overlay/Toast', () => ({}));

test.each([
  [1, 0, 0, 'QRPAY', 'transferBankUpload', undefined],
  [1, 0, 3, '', 'transferBankStatus', undefined],
  [1, 1, 0, 'LUCKYPAY', 'transferQRInStatus', undefined],
  [1, 2, 0, 'BEZPAY', 'transferFastStatus', undefined],
  [1, 1, 1, null, 'transferFastStatus', undefined],
  ['1', '1', 0, 'QRPAY', 'transferQRInStatus', undefined],
  [1, '0', 0, 'QRPAY', 'transferBankUpload', undefined],
  [2, 0, 0, '', 'transferOutStatus', undefined],
  [4, 1, 1, 'QRPAY', 'transferOutStatus', undefined],
  [9, 1, 0, 'QRPAY', 'transferScanUpload', undefined],
  [9, 0, 1, '', 'transferScanStatus', undefined],
  [3, 1, 0, 'QRPAY', 'transferBankUpload', true],
  [5, 0, 3, '', 'transferBankStatus', true],
])(
  'an order of type %p, method %p, status %i on "%s" opens %s',
  (TransactionType, TransactionMethod, Status, PaymentPlatform, routeName, IsVip) => {
    // Through JSON, as it comes: the server writes some codes as texts.
    const order = JSON.parse(
      JSON.stringify({TransactionType, TransactionMethod, Status, PaymentPlatform}),
    ) as OrderDetail;
    const proof = {OperationDate: '2026-03-01 10:00:00', TransactionVoucher: 'proof.jpg'};
    expect(orderScreen({...order, ...proof})).toEqual({
      routeName,
      params: {...order, ...proof, CreationDate: '2026-03-01 10:00:00', Url: 'proof.jpg', isHistory: true, IsVip},
    });
  },
);
