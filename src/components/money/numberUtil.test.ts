import {EventHub} from '@/core/store/eventHub';
import {formatNumberForUser, NumberUtil} from './numberUtil';

test.each([
  ['safePlus', 0.1, 0.2, 0.3],
  ['safePlus', '100', '0.01', 100.01],
  ['safePlus', '1,234.50', '-1,000.2', 234.3],
  ['safePlus', '9999999999.99', 0.02, 10000000000.01],
  ['safePlus', '', '12.', 12],
  ['safePlus', '0x10', 1, NaN],
  ['multiplicationUtil', 333.33, 0.01, 3.3333],
  ['multiplicationUtil', 0.0029, 100, 0.29],
  ['multiplicationUtil', '1,100.10', 3, 3300.3],
  ['multiplicationUtil', 1e-7, 3, 3e-7],
  ['divisionUtil', 10, 3, 3.33],
  ['divisionUtil', 2, 3, 0.67],
  ['divisionUtil', 2.01, 2, 1.01],
  ['divisionUtil', -2.01, 2, -1],
  ['divisionUtil1', 2, 3, 0.66],
  ['divisionUtil1', -2, 3, -0.67],
  ['divisionUtil1', 1.15, 1, 1.15],
  ['divisionUtil1', 0.29, 1, 0.29],
] as const)('%s of %p and %p is %p', (operation, a, b, result) => {
  expect(NumberUtil[operation](a, b)).toBe(result);
});

test.each([
  [12.349, 2, '12.34'],
  ['1,234,567.3', 2, '1234567.30'],
  [1.239, 3, '1.230'],
])('%p cut to cents and written with %p decimals is %p', (amount, decimals, text) => {
  expect(NumberUtil.formatNum(amount, decimals)).toBe(text);
});

test("only some functions follow the user's currency, and read it at every call", () => {
  const textsIn = (currency: string) => {
    EventHub.readCurrency = () => currency;
    return [
      NumberUtil.moneyFormat(1234.567),
      formatNumberForUser(1234.567),
      NumberUtil.formatNumForGameRecord(1234.567, 'MYR', true, true),
      NumberUtil.moneyFormat1(1234.567),
      NumberUtil.formatNumber1(1234.567),
      NumberUtil.formatNumberForUSD(1234.567),
    ];
  };
  const withCents = ['1234.56', '1,234.57', '1,234.56', '1234.56', '1,234.57', '1,234.57'];
  expect(textsIn('')).toEqual(withCents);
  expect(textsIn('VND')).toEqual(['1234', '1,234', '1,234.00', '1234.56', '1,234.57', '1,234.57']);
  expect(textsIn('MYR')).toEqual(withCents);
});

test('each display function takes its flags in its own order', () => {
  for (const format of [formatNumberForUser, NumberUtil.formatNumber1]) {
    expect([format(12345.6), format(12345.6, false)]).toEqual(['12.34K', '12,345.60']);
    expect([format(12345.6, false, true), format(12345.6, false, false, false)]).toEqual(['12,345', '12,345.6']);
  }
  expect(NumberUtil.formatNumberForUSD(12345.6, false, true)).toBe('12,345.60');
  expect(NumberUtil.formatNumberForUSD(12345.6, false, true, false)).toBe('12,345.6');
  expect(NumberUtil.formatNumForGameRecord(-12345.6, 'IDR')).toBe('-12.34K');
  expect(NumberUtil.formatNumForGameRecord(-12345.6, 'IDR', false)).toBe('-12,345');
});
