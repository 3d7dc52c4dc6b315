import {filterMoney, followScreen, textOnBlur, textOnFocus, type MoneyField, type MoneyRules} from './moneyFilter';

const IDR = {currency: 'IDR'};

test.each<[string, MoneyRules, string]>([
  ['1234.5', {}, '1,234.5'],
  ['1234.', {}, '1,234.'],
  ['1a-2 ,3', {}, '123'],
  ['1.2.3', {}, '1.23'],
  ['1.239', {}, '1.23'],
  ['.', {}, '0.'],
  ['05', {}, '5'],
  ['00', {}, '0'],
  ['0.05', {}, '0.05'],
  ['0.00', {}, ''],
  ['123456789', {}, '12,345,678'],
  ['12345678.99', {}, '12,345,678.99'],
  ['12345678901', {maxLength: 10}, '1,234,567,890'],
  ['12.34', IDR, '12.34'],
  ['12.345', {currency: 'MYR', isInt: true}, '12,345'],
  ['500', {maxAmount: 500}, '500'],
  ['500.01', {maxAmount: 500}, '500.00'],
  ['2000', {maxAmount: '1,500.5'}, '1,500.50'],
  ['1000', {...IDR, maxAmount: 500.9}, '500'],
  ['1000', {isInt: true, maxAmount: 500.9}, '500'],
  ['11', {maxAmount: 10.555}, '10.55'],
  ['55', {maxAmount: 0}, '0.00'],
  ['5', {maxAmount: -1}, '0'],
  ['5', {maxAmount: null}, '5'],
])('the keys %p under %j show %p', (keys, rules, shown) => {
  expect(keys.split('').reduce((text, key) => filterMoney(text + key, text, rules), '')).toBe(shown);
});

test.each<[string, string, MoneyRules, string]>([
  ['', 'RM 1,234.567', {}, '1,234.56'],
  ['', '1234.56', IDR, '1,234'],
  ['', '0.0012', {}, ''],
  ['', '0.005', {}, ''],
  ['', '.5', {}, '0.5'],
  ['0.00', '0.005', {}, '5'],
  ['0.005', '0.0051', {}, ''],
  ['12.5', '1.2.5', {}, '12.5'],
  ['1,000', ',000', {}, '1,000'],
  ['100,123', '00,123', {}, '123'],
  ['12,345,678.99', '912,345,678.99', {}, '91,234,567'],
  ['5', '', {maxAmount: -1}, ''],
])('%p edited to %p under %j shows %p', (shown, typed, rules, result) => {
  expect(filterMoney(typed, shown, rules)).toBe(result);
});

test('only empty cents go on focus', () => {
  expect(['1,234.00', '1,234.50', '100'].map(textOnFocus)).toEqual(['1,234', '1,234.50', '100']);
});

test.each<[string, MoneyRules, string]>([
  ['12.', {}, '12.00'],
  ['12,345.6', {}, '12,345.60'],
  ['10.555', {}, '10.55'],
  ['12345', IDR, '12,345'],
  ['12.34', IDR, '12'],
  ['', {}, ''],
  ['', {isGame: true}, '0'],
])('%p left under %j shows %p', (shown, rules, result) => {
  expect(textOnBlur(shown, rules)).toBe(result);
});

describe('a screen that changes the field', () => {
  const before = {title: 'Amount', currency: 'MYR', maxAmount: 5000, defaultValue: '7'};

  test.each<[string, string, MoneyField, string, boolean]>([
    ['replaces the text, unfiltered', '12', {defaultValue: '9000.555'}, '9000.555', false],
    ['leaves the text alone with an echo', '1,234.', {defaultValue: '1234'}, '1,234.', false],
    ['empties the field', '12', {defaultValue: ''}, '', false],
    ['puts a zero into an empty field', '', {defaultValue: 0}, '0', false],
    ['leaves what was typed above a new ceiling', '1,234', {maxAmount: 500}, '1,234', false],
    ['clamps to the ceiling of a new currency', '1,234', {maxAmount: 500, currency: 'THB'}, '500.00', true],
    ['does not make 5 of half a cent in a new currency', '0.005', {currency: 'THB'}, '', true],
    ['drops the cents for dong', '1,234.56', {currency: 'VND'}, '1,234', true],
    ['finishes the text in a new currency', '1,234.5', {currency: 'THB'}, '1,234.50', true],
    ['leaves the text when the title changes too', '1,234.5', {currency: 'VND', title: 'Total'}, '1,234.5', false],
  ])('%s', (_, shown, change, text, endsTyping) => {
    const next = followScreen({shown, isFocus: true}, before, {...before, ...change});
    expect([next.text, next.endsTyping]).toEqual([text, endsTyping]);
  });

  test('empties a zero only when it is not being typed', () => {
    const textWhile = (isFocus: boolean) =>
      followScreen({shown: '0.', isFocus}, before, {...before, defaultValue: ''}).text;
    expect([textWhile(true), textWhile(false)]).toEqual(['0.', '']);
  });
});
