import {hasDecimalComma} from '@/platform/device/decimalComma';
import {filterMoney, textOnBlur, toldText} from './moneyFilter';
import {fieldText} from './typedAmount';

const MYR = {currency: 'MYR'};
const IDR = {currency: 'IDR', maxLength: 10};

const press = (keys: string, shown: string, rules: typeof MYR) =>
  [...keys].reduce((text, key) => filterMoney(fieldText(text, rules === IDR) + key, text, rules), shown);
const left = (shown: string, rules: typeof MYR) => textOnBlur(shown, rules);

describe.each([
  ['a comma is the decimal sign', true],
  ['a comma parts thousands', false],
])('where %s', (_, hasComma) => {
  beforeEach(() => jest.mocked(hasDecimalComma).mockReturnValue(hasComma));

  // Typed, "12,5" and the like are the user's own doing where the comma is no decimal sign.
  test.each<[text: string, pasted: string, typed: string | [withComma: string, without: string]]>([
    ['12,5', '12.50', ['12.50', '125.00']],
    ['12.50', '12.50', '12.50'],
    ['12。50', '12.50', '12.50'],
    [',05', '0.05', ['0.05', '5.00']],
    ['1,234.50', '1,234.50', ['1.23', '1,234.50']],
    ['1.234,50', '1,234.50', '1.23'],
    ['1.500', '1.50', '1.50'],
    ['1.500.000', '1,500,000.00', '1.50'],
    ['1,500,000', '1,500,000.00', ['1.50', '1,500,000.00']],
    ['RM1.234,50,-', '', '1.23'],
  ])('%s ringgit pasted are %s, typed %s', (text, pasted, typed) => {
    const shown = [filterMoney(text, '', MYR), press(text, '', MYR)].map((amount) => left(amount, MYR));
    expect(shown).toEqual([pasted, typeof typed === 'string' ? typed : typed[hasComma ? 0 : 1]]);
  });

  test('a pasted thousand is one only where it cannot be a decimal', () => {
    expect(left(filterMoney('1,500', '', MYR), MYR)).toBe(hasComma ? '1.50' : '1,500.00');
  });

  test.each([
    ['12,50', '12'],
    ['12.50', '12'],
    ['150.000', '150,000'],
    ['150,000', '150,000'],
    ['1.500.000,00', '1,500,000'],
    ['1,500,000.00', '1,500,000'],
    ['150000,00', '150,000'],
    ['Rp 15.000,-', '15,000'],
    ['0,5', '0'],
  ])('%s rupiah are %s, typed and pasted', (text, expected) => {
    const shown = [filterMoney(text, '', IDR), press(text, '', IDR)];
    expect(shown.map((amount) => left(amount, IDR))).toEqual([expected, expected]);
    expect(shown.map((amount) => toldText(amount, IDR))).toEqual([expected, expected]);
  });

  test.each([
    ['1,234,567', '1', '12,345,671'],
    ['1,234,567', '.', '1,234,567'],
    ['50,000', ',', '50,000'],
    ['50,000', ',000', '50,000,000'],
    ['50,000', '.000', '50,000,000'],
  ])('a field of %s rupiah writes them as the fee beside it, and takes "%s" behind them', (shown, keys, expected) => {
    expect(fieldText(shown, true)).toBe(shown);
    expect(left(press(keys, shown, IDR), IDR)).toBe(expected);
  });

  test.each([
    ['50000,00', '500,000', IDR, '50,000'],
    ['500,00', '150,000', IDR, '500'],
    ['150.000,00', '1,500,000', IDR, '150,000'],
    ['500,00', '50,000', MYR, '500.00'],
  ])(
    'cents of %s, pasted over %s with almost the same digits, do not join the number',
    (pasted, shown, rules, amount) => {
      expect(left(filterMoney(pasted, shown, rules), rules)).toBe(amount);
    },
  );

  test('the last digit of a whole amount can be deleted', () => {
    expect(filterMoney('12,34', '12,345', IDR)).toBe('1,234');
    expect(filterMoney('12,3', '1,234', IDR)).toBe('123'); // before the field is drawn again
  });

  test.each<[string, (field: string) => string, string]>([
    ['a digit into the thousands', (field) => field.replace('2', '29'), '12,934.50'],
    ['a second decimal sign', (field) => field.replace('4', '4,'), '1,234.50'],
    ['a third decimal', (field) => `${field}7`, '1,234.50'],
    ['the last decimal away', (field) => field.slice(0, -1), '1,234.5'],
    ['the point alone away', (field) => field.replace('.', ''), '1,234.50'],
    ['a comma of the field away', (field) => field.replace(/^1./, '1'), '1,234.50'],
    ['another amount over all of it', () => '7', '7'],
    ['two amounts', () => '12 30', '1,234.50'],
    ['a date', () => '12.12.2026', '1,234.50'],
  ])('an edit of 1,234.50 that puts %s', (_edit, edit, expected) => {
    expect(filterMoney(edit(fieldText('1,234.50', false)), '1,234.50', MYR)).toBe(expected);
  });

  test('a point set before the thousands makes decimals of them', () => {
    expect(filterMoney(fieldText('1,234', false).replace('1', '1.'), '1,234', MYR)).toBe('1.23');
    expect(filterMoney(fieldText('1,234,567', false).replace('4', '4.'), '1,234,567', MYR)).toBe('1,234.56');
  });

  test('keys that outrun the drawing of the field join the number all the same', () => {
    const raw = [...'123456'].map((_digit, at, digits) => digits.slice(0, at + 1).join(''));
    expect(raw.reduce((shown, typed) => filterMoney(typed, shown, MYR), '')).toBe('123,456');
    expect(filterMoney(`${fieldText('1,234', false)}56`, '12,345', MYR)).toBe('123,456');
    expect(filterMoney('10,00000', '10,000', {...IDR, maxLength: 5}, '10,0000')).toBe('10,000');
  });
});
