import {channelTitles, historyQuery} from './orderFilters';
import {plainRowsOf} from './plainOrderRows';

test.each([
  ['MYR', 0, 'All types', 0, -1, null],
  ['MYR', 2, 'Instant top up (channel2)', 1, 1, 'S99PAY'],
  ['MYR', 8, 'VIP - Top up (Bank transfer)', 3, 0, null],
  ['THB', 3, 'PromptPay (channel3)', 1, 1, 'LUCKYPAY'],
  ['THB', 7, 'Top up (QR)', 9, 0, null],
  ['VND', 7, 'Zalo', 1, 1, 'TCZALOPAY'],
  ['USD', 2, expect.stringContaining('USDT'), 2, 0, 'BTSEPAY'],
  ['', 3, 'Withdraw', 2, 0, null],
])('in "%s" the channel %i is %s', (Currency, channel, title, TransactionType, TransactionMethod, PaymentPlatform) => {
  expect(channelTitles(Currency)[channel]).toEqual(title);
  expect(historyQuery({Currency, channel, month: '25-12'})).toEqual({
    TransactionType,
    TransactionMethod,
    ActionDate: '2025-12',
    PaymentPlatform,
    Currency,
  });
});

test.each([
  [0, 0, true, true],
  [1, 0, false, false],
  [1, 1, false, true],
])('the plain rows of method %i in status %i: account %s, creator %s', (TransactionMethod, Status, ...shown) => {
  const labels = plainRowsOf({TransactionType: 1, TransactionMethod, Status}, 'MYR').map(([label]) => label);
  expect([labels.includes('page.Bank_Account'), labels.includes('page.Common_CreatedBy')]).toEqual(shown);
});
