import type {Quote} from '@/domain/wallet/walletParams';
import {exchangeCalculateAmount, exchangeFormatNumber, exchangeMoneyFormat} from './exchangeAmounts';
import {amountsAt, giving, givingAll, givingUpTo, lacksBalance, receiving} from './exchangeRules';

test.each([
  [12.345, false, '12.34'],
  [12, false, '12.00'],
  ['12.', false, '12.00'],
  [12.5, false, '12.50'],
  [12.99, true, '12'],
  [undefined, false, undefined],
])('%p goes to the server (whole: %s) as %p', (value, isInt, sent) => {
  expect(exchangeMoneyFormat(value, isInt)).toBe(sent);
});

test.each([
  [1234567.8, false, false, '1,234,567.8'],
  ['-1,234.5', false, false, '-1,234.5'],
  [2, false, true, '2.00'],
  [1000, true, true, '1,000'],
])('%p is written (whole: %s, with cents: %s) as %p', (value, isInt, twoDecimals, shown) => {
  expect(exchangeFormatNumber(value, isInt, twoDecimals)).toBe(shown);
});

test.each([
  ['10.5', 4.7123, false, '49.48'],
  ['1.01', 351.25, true, '354'],
  ['12.996', 1, true, '13'],
  ['2.675', 1, false, '2.67'],
  ['150000', 0.2847 / 1000, false, '42.71'],
  ['25000000', 4e-8, false, '1.00'],
])('giving %s at %s (whole: %s) buys %s', (value, rate, isInt, received) => {
  expect(exchangeCalculateAmount({value, rate, isInt})).toBe(received);
});

test.each([
  ['100', 1 / 4.7123, false, '21.22'],
  ['7.77', 1 / 4.7123, false, '1.64'],
  ['350', 1 / 35.125, false, '9.96'],
  ['2', 50, true, '100'],
  ['1', 1 / 351.25, false, '0.00'],
  ['42.71', 1000 / 0.2847, true, '150017'],
])('receiving %s at %s (whole: %s) takes %s', (value, rate, isInt, given) => {
  expect(exchangeCalculateAmount({value, rate, isInt, isSource: false})).toBe(given);
});

test.each([0, -1, Infinity, NaN])('the rate %s gives no amount either way', (rate) => {
  expect(exchangeCalculateAmount({value: '5', rate})).toBeUndefined();
  expect(exchangeCalculateAmount({value: '5', rate, isSource: false})).toBeUndefined();
});

const DOLLARS: Quote = {
  SourceCurrency: 'USD',
  TargetCurrency: 'MYR',
  MinFaceValue: 1,
  ExchangeRate: 4.7123,
  SourceCurrencyBalance: 50.456,
};

test('what is to be received stays as typed, unless the balance cannot buy it', () => {
  expect(receiving(DOLLARS, '7.77')).toMatchObject({Amount: '1.64', TargetAmount: '7.77'});
  expect(receiving(DOLLARS, '9000')).toMatchObject({Amount: '50.45', TargetAmount: '237.74'});
  expect(receiving({...DOLLARS, ExchangeRate: 0}, '7')).toMatchObject({Amount: '', TargetAmount: '7'});
});

test.each([
  ['give', giving(DOLLARS, '40'), {Amount: '40', TargetAmount: '200.00'}],
  ['receive', receiving(DOLLARS, '100'), {Amount: '20.00', TargetAmount: '100'}],
])('a new rate leaves what the user wants to %s, also beyond a smaller balance', (_, typed, amounts) => {
  expect(amountsAt({...DOLLARS, ExchangeRate: 5, SourceCurrencyBalance: 1}, typed)).toMatchObject(amounts);
});

test.each([
  ['the balance', {}, '60', '50.45'],
  ['a debt', {SourceCurrencyBalance: -3}, '60', '0.00'],
  ['the digits of the field', {SourceCurrencyBalance: 123_456_789}, '99999999', '9999999.00'],
  ['whole units', {SourceCurrency: 'IDR'}, '12.99', '12'],
])('an amount that is kept over a change of currency is held to %s', (_, change, wanted, Amount) => {
  expect(givingUpTo({...DOLLARS, ...change}, wanted).Amount).toBe(Amount);
});

test('the whole balance can be spent, fee included, and not a cent more', () => {
  const quote = {...DOLLARS, SourceCurrencyBalance: 52.62, ServiceCharge: {ChargePercentage: 0.01, MaxCharge: 50}};
  expect(lacksBalance(quote, '52.10')).toBe(false);
  expect(lacksBalance(quote, '52.11')).toBe(true);
  expect(lacksBalance(DOLLARS, givingAll(DOLLARS).Amount)).toBe(false);
  expect(lacksBalance({...quote, SourceCurrencyBalance: -1}, '52.11')).toBe(false);
});

test.each([
  ['a share', 'USD', 52.62, {MinCharge: 0, MaxCharge: 50}, '52.10'],
  ['the most that is charged', 'USD', 9000, {MinCharge: 0, MaxCharge: 50}, '8950.00'],
  ['the least that is charged', 'USD', 30, {MinCharge: 2, MaxCharge: 50}, '28.00'],
  ['whole units', 'IDR', 2_000_000_000, {MinCharge: 0, MaxCharge: 80_000}, '1999920000'],
  ['more than the balance', 'USD', 1.5, {MinCharge: 2, MaxCharge: 50}, '1.50'],
])('"All" leaves what the fee takes: %s', (_, SourceCurrency, SourceCurrencyBalance, limits, Amount) => {
  const ServiceCharge = {ChargePercentage: 0.01, ...limits};
  expect(givingAll({...DOLLARS, SourceCurrency, SourceCurrencyBalance, ServiceCharge}).Amount).toBe(Amount);
});
