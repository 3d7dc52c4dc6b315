import {asTyped, inFull, MoneyFormat, type ChargedTransfer} from './moneyFormat';

const {calculateTransferCharge, formatMoneyGameIn, formatMoneyShow, formatMoneyUpload, isNeedShowFormatIDRTip} =
  MoneyFormat;

test.each([
  [0, '0.00', '0'],
  [1.005, '1.01', '1'],
  [1234.67, '1,234.67', '1,234'],
  [-1234.5, '-1,234.50', '-1,234'],
  [9999.99, '9,999.99', '9,999'],
  [9999.999, '10,000.00', '10,000'],
  [1e-7, '0.00', '0'],
  [undefined, '--', '--'],
  ['n/a', '--', '--'],
])('%p is written out as %p, and in rupiah as %p', (amount, ringgit, rupiah) => {
  for (const show of [formatMoneyShow, inFull])
    expect([show(amount, 'MYR'), show(amount, 'IDR')]).toEqual([ringgit, rupiah]);
});

test.each([
  [10000, '10K'],
  [10009, '10K'],
  [10500, '10.5K'],
  [19999, '19.99K'],
  [999999, '999.99K'],
  ['-12,345.67', '-12.34K'],
  [1000000, '1M'],
  [1999999, '1.99M'],
  [-2500000, '-2.5M'],
  [1000000000, '1B'],
  [1050000000, '1.05B'],
  [1234567890123, '1,234.56B'],
])('%p is abbreviated to %p in every currency', (amount, text) => {
  expect([formatMoneyShow(amount), formatMoneyShow(amount, 'VND')]).toEqual([text, text]);
});

test('a large amount in full, and as it was typed', () => {
  expect([inFull(1234567, 'MYR'), inFull('-12,345.6', 'IDR')]).toEqual(['1,234,567.00', '-12,345']);
  expect([asTyped('1234567.50', 'MYR'), asTyped(1234567, 'MYR')]).toEqual(['1,234,567.50', '1,234,567']);
  expect([asTyped('12345.6'), asTyped('12345.6', 'IDR')]).toEqual(['12,345.6', '12,345']);
});

test.each([
  [12, '12.00', '12'],
  ['12.', '12.00', '12'],
  [12.5, '12.50', '12'],
  [0.29, '0.29', '0'],
  [12500.999, '12500.99', '12500'],
  [-3.999, '-3.99', '-3'],
  ['1,234,567.5', '1234567.50', '1234567'],
  ['', '', ''],
  ['n/a', 'n/a', 'n/a'],
  [null, null, null],
  [undefined, undefined, undefined],
])('%p is sent as %p, and in dong as %p', (amount, ringgit, dong) => {
  expect([formatMoneyUpload(amount, 'MYR'), formatMoneyUpload(amount, 'VND')]).toEqual([ringgit, dong]);
});

test.each([
  [12345, 'VND', '12300', true],
  ['12,300.5', 'IDR', '12300', true],
  [99, 'IDR', '0', true],
  ['12,300', 'IDR', '12300', false],
  ['', 'IDR', '', false],
  [12345, 'MYR', '12345', false],
  [12345, undefined, '12345', false],
])('of %p in %p a game takes %p', (amount, currency, taken, isCut) => {
  expect([formatMoneyGameIn(amount, currency), isNeedShowFormatIDRTip(amount, currency)]).toEqual([taken, isCut]);
});

describe('the fee', () => {
  const rule = {ChargePercentage: 0.01, MaxCharge: 50, MinCharge: 2};

  test.each<[string, Partial<ChargedTransfer>, string]>([
    ['is a share of the amount', {}, '10.00'],
    ['is cut, not rounded', {amount: '399.99'}, '3.99'],
    ['is whole in rupiah', {amount: 399.99, currency: 'IDR'}, '3'],
    ['is exact', {amount: '1,000', ServiceCharge: {...rule, ChargePercentage: 0.0029}}, '2.90'],
    ['is raised to the minimum', {amount: 100}, '2.00'],
    ['is held to the maximum', {amount: 10000}, '50.00'],
    ['follows a minimum above the maximum', {ServiceCharge: {...rule, MaxCharge: 5, MinCharge: 8}}, '8.00'],
    ['is waived by a free transfer', {freeCount: 1}, '0.00'],
    ['is waived by unlimited free transfers', {freeCount: -1, currency: 'VND'}, '0'],
    ['is nothing without an amount', {amount: ''}, '0.00'],
    ['is nothing for zero', {amount: '0.00'}, '0.00'],
    ['is nothing without a rate', {ServiceCharge: {...rule, ChargePercentage: 0}}, '0.00'],
    ['is nothing without a maximum', {ServiceCharge: {...rule, MaxCharge: 0}}, '0.00'],
    ['is nothing without a rule', {ServiceCharge: null}, '0.00'],
  ])('%s', (_, transfer, fee) => {
    expect(calculateTransferCharge({ServiceCharge: rule, amount: 1000, freeCount: 0, ...transfer})).toBe(fee);
  });
});
