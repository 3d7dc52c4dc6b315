import {createHash} from 'node:crypto';
import {feeLines} from '@/components/money/feeLines';
import {isPayable} from './amountToSend';
import {exceedsBalance, isLargeAmount, type Thresholds} from './largeAmount';
import {newFlowNumber, signedCashIn, signedTransfer} from './signature';

test.each<[Thresholds, string, string, boolean]>([
  [{SingleVerificationAmount: 52.62}, '52.10', '0.52', false],
  [{SingleVerificationAmount: 52.62}, '52.11', '0.52', true],
  [{SingleVerificationAmount: 0}, '0.01', '0', true],
  [{SingleVerificationAmount: -1, TotalDailyAmount: -1, DailyAmount: 9e9}, '9999', '0', false],
  [{SingleVerificationAmount: null}, '9999', '0', false],
  [{TotalDailyAmount: 0.6, DailyAmount: 0.3}, '0.1', '0.2', false],
  [{TotalDailyAmount: '100', DailyAmount: '90'}, '10', '0.01', true],
])('under %j, %s with a fee of %s is large: %s', (thresholds, amount, fee, isLarge) => {
  expect(isLargeAmount(thresholds, amount, fee)).toBe(isLarge);
});

test.each([
  ['0.01', 'MYR', true],
  ['0.009', 'MYR', false],
  ['.', 'MYR', false],
  ['-5', 'MYR', false],
  ['1,000', 'IDR', true],
  ['0.99', 'IDR', false],
])('%s %s can be paid: %s', (amount, currency, expected) => {
  expect(isPayable(amount, currency)).toBe(expected);
});

test('the whole balance can be paid, and without one the server decides', () => {
  const balances = [52.62, 52.61, 0, -5, undefined];
  expect(balances.map((balance) => exceedsBalance(balance, '52.1', '0.52'))).toEqual([
    false,
    true,
    false,
    false,
    false,
  ]);
});

test('a signature covers the texts of the body and the one time stamp of its header', () => {
  let now = Date.UTC(2026, 0, 1);
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => (now += 1000));
  const attempt = {ServicePassWord: '246810', FlowNumber: newFlowNumber()};
  const credit = {...attempt, UserId: 50005, Amount: '-12.50'};
  const cashIn = {...attempt, CashIn: '7.00', ChipsIn: '0.00'};

  for (const [fields, {body, safeHeader}, start] of [
    [credit, signedTransfer(credit), '50005246810-12.50'],
    [cashIn, signedCashIn(cashIn), '2468107.000.00'],
  ] as const) {
    const digest = createHash('md5')
      .update(start + attempt.FlowNumber + safeHeader.timestamp)
      .digest('hex');
    expect([body, safeHeader.signature]).toEqual([JSON.stringify(fields), digest]);
  }
  expect(attempt.FlowNumber).toMatch(/^[0-9a-f]{32}$/);
  clock.mockRestore();
});

test.each([
  [
    'MYR',
    '6.17',
    {ChargePercentage: 0.00505, MinCharge: 1, MaxCharge: 5000},
    ['1,240.67', true, '0.5%', ' (1.00 - 5,000.00)'],
  ],
  ['IDR', '86.41', {ChargePercentage: 0.07, MinCharge: -1, MaxCharge: 5000}, ['1,320', true, '7%', '']],
  ['MYR', '0.00', null, ['1,234.50', false, '', '']],
])('the keypad shows 1234.5 %s with a fee of %s', (currency, fee, ServiceCharge, expected) => {
  const lines = feeLines({amount: '1234.5', fee, currency, ServiceCharge});
  expect([lines.amount, Boolean(lines.extra), lines.rateValue, lines.rateValueExtra]).toEqual(expected);
  expect(Boolean(lines.rate)).toBe(Boolean(ServiceCharge));
});
