import {channelTitles, historyQuery} from './orderFilters';
import {plainRowsOf} from './plainOrderRows';

test.each([
  ['MYR', 'All types', 0, -1, null],
  ['MYR', 'Instant top up (channel2)', 1, 1, 'S99PAY'],
  ['MYR', 'VIP - Top up (Bank transfer)', 3, 0, null],
  ['THB', 'PromptPay (channel3)', 1, 1, 'LUCKYPAY'],
  ['THB', 'Top up (QR)', 9, 0, null],
  ['VND', 'Zalo', 1, 1, 'TCZALOPAY'],
  ['USD', 'USDT Withdraw', 2, 0, 'BTSEPAY'],
  ['', 'Withdraw', 2, 0, null],
])(
  'in "%s" the channel "%s" asks for its orders',
  (Currency, title, TransactionType, TransactionMethod, PaymentPlatform) => {
    const channel = channelTitles(Currency).indexOf(title);
    expect(historyQuery({Currency, channel, month: '25-12'})).toEqual({
      TransactionType,
      TransactionMethod,
      ActionDate: '2025-12',
      PaymentPlatform,
      Currency,
    });
  },
);

test.each([
  [0, 0, true, true],
  [1, 0, false, false],
  [1, 1, false, true],
])('the plain rows of method %i in status %i: account %s, creator %s', (TransactionMethod, Status, ...shown) => {
  const labels = plainRowsOf({TransactionType: 1, TransactionMethod, Status}, 'MYR').map(([label]) => label);
  expect([labels.includes('page.Bank_Account'), labels.includes('page.Common_CreatedBy')]).toEqual(shown);
});
