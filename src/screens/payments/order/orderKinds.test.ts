import type {OrderParams} from '@/domain/orders/orderParams';
import type {OrderRoute} from '@/domain/orders/orderRouting';
import {actionsOf, hasReason, offersService, ORDER_KINDS} from './orderKinds';
import {submittedTexts} from './submittedOrder';

const REFERRED = {TransactionReference: 'T1'};
const USDT = {PaymentPlatform: 'BTSEPAY'};

test.each<[OrderRoute, OrderParams, boolean, string | undefined]>([
  ['transferOutStatus', {Status: 0}, true, undefined],
  ['transferOutStatus', {Status: 5, IsLock: 0}, true, undefined],
  ['transferOutStatus', {Status: 5, IsLock: 1}, false, undefined],
  ['transferOutStatus', {Status: 5}, false, undefined],
  ['transferOutStatus', {Status: 22, ...REFERRED}, false, 'O1'],
  ['transferOutStatus', {Status: 26}, false, undefined],
  ['transferOutStatus', {Status: 24, ...REFERRED}, false, 'T1'],
  ['transferOutStatus', {Status: 1, fromPage: 'transferRecordDetail'}, false, undefined],
  ['transferBankUpload', {Status: 1}, true, undefined],
  ['transferScanUpload', {Status: 4}, true, undefined],
  ['transferBankStatus', {Status: 5, IsLock: 0}, true, undefined],
  ['transferBankStatus', {Status: 1, ...REFERRED}, false, 'T1'],
  ['transferScanStatus', {Status: 25, TransactionReference: ''}, false, 'O1'],
  ['transferScanStatus', {Status: 2, ...REFERRED}, false, undefined],
  ['transferFastStatus', {Status: 0, ...USDT}, true, undefined],
  ['transferFastStatus', {Status: 5, IsLock: 0, ...USDT}, false, undefined],
  ['transferFastStatus', {Status: 0, PaymentPlatform: 'S99PAY'}, false, undefined],
  ['transferQRInStatus', {Status: 0}, false, undefined],
  ['transferQRInStatus', {Status: 1}, false, 'O1'],
])('%s with %j: can be cancelled %s, leads to the transaction %s', (route, order, canCancel, transaction) => {
  const {cancelling, flowNumber} = actionsOf(ORDER_KINDS[route], {OrderCode: 'O1', ...order});
  expect([Boolean(cancelling), flowNumber]).toEqual([canCancel, transaction]);
});

test('the helpdesk is offered until an order has succeeded or been cancelled, a reason where one is owed', () => {
  const statuses = Array.from({length: 28}, (_, Status) => Status);
  expect(statuses.filter((Status) => !offersService({Status}))).toEqual([1, 4, 22, 23, 24, 25]);
  expect(statuses.filter((Status) => hasReason({Status, FailReason: ''}))).toEqual([15, 26]);
  expect(hasReason({Status: 1, FailReason: 'Adjusted'})).toBe(true);
});

test.each<[OrderParams, string]>([
  [{TransactionType: 9, IsVip: true}, 'page.Wallet_In_Scan_Wait'],
  [{TransactionType: 2, Currency: 'USD'}, 'page.Wallet_Out_Wait_USDT'],
  [{TransactionType: 4, Currency: 'MYR', IsVip: true}, 'page.Wallet_Out_Wait'],
  [{TransactionType: 3, IsVip: true}, 'page.Wallet_In_Wait_Big'],
  [{TransactionType: 1, Currency: 'USD'}, 'page.Wallet_In_Wait'],
])('the submitted order %j is confirmed with %s', (order, message) => {
  expect(submittedTexts(order)[1]).toBe(message);
});
