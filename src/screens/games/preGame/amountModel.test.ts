import {
  amountAfter,
  amountOf,
  isTooMuch,
  quickAmountsOf,
  quickLabel,
  roundedDown,
  textOf,
  totalOf,
  UNTOUCHED,
  type AmountEvent,
  type Funds,
} from './amountModel';
import {getPTS} from './platformOffer';

const RINGGIT: Funds = {currency: 'MYR', isCredit: false, Balance: 2000, RewardBalance: 10.5, IsReward: false};
const RUPIAH = {currency: 'IDR', Balance: 1_234_567, RewardBalance: 250};
const CREDIT = {isCredit: true};

const typed = (text: string): AmountEvent => ({type: 'typed', text});
const quick = (amount: number): AmountEvent => ({type: 'quick', amount});

function after(changes: Partial<Funds>, events: AmountEvent[]) {
  const funds = {...RINGGIT, ...changes};
  return {funds, entry: events.reduce((entry, event) => amountAfter(entry, event, funds), UNTOUCHED)};
}

test.each<[string, Partial<Funds>, AmountEvent[], string, string]>([
  ['the whole balance', {}, [], '2,000.00', '2000'],
  ['no fraction of a cent, which would show rounded up', {Balance: 10.567}, [], '10.56', '10.56'],
  ['a debt', {Balance: -5}, [], '0.00', '0'],
  ['rupiah by the hundred', RUPIAH, [], '1,234,500', '1234500'],
  ['and dong', {...RUPIAH, currency: 'VND'}, [], '1,234,500', '1234500'],
  ['rupiah of credit as they are', {...RUPIAH, ...CREDIT}, [], '1,234,567', '1234567'],
  ['their cents show, since they go too', {...RUPIAH, ...CREDIT, Balance: 1500.75}, [], '1,500.75', '1500.75'],
  ['typed ones as well', {...RUPIAH, ...CREDIT}, [typed('12.5')], '12.5', '12.5'],
  ['an unknown balance', {Balance: undefined}, [], '', '0'],
  ['typing keeps its decimals', {}, [typed('1,200.5')], '1,200.5', '1200.5'],
  ['more than the balance', RUPIAH, [typed('2,000,000')], '1,234,500', '1234500'],
  ['an emptied field', {}, [typed('')], '', '0'],
  ['an emptied field of credit', CREDIT, [typed('')], '0', '0'],
  ['the first quick amount replaces', {}, [quick(500)], '500.00', '500'],
  ['the next add', {}, [quick(500), quick(1000)], '1,500.00', '1500'],
  ['up to the balance', {}, [quick(500), quick(1000), quick(1000)], '2,000.00', '2000'],
  ['after typing it replaces again', {}, [quick(500), typed('7'), quick(500)], '500.00', '500'],
  ['what the platform allows', {}, [{type: 'corrected', amount: 1999}], '1,999', '1999'],
])('the amount: %s', (_, funds, events, text, amount) => {
  const {entry, funds: known} = after(funds, events);
  expect([textOf(entry, known), amountOf(entry, known)]).toEqual([text, amount]);
});

test.each<[AmountEvent[], string, boolean]>([
  [[], '1,000.00', false],
  [[typed('50')], '50', false],
  [[typed('2,000')], '2,000', true],
  [[quick(500), quick(1000)], '1,500.00', true],
  [[typed('')], '', false],
])('after %j a balance of 1,000 leaves "%s", too much: %s', (events, text, tooMuch) => {
  const {entry, funds} = after({}, events);
  const less = {...funds, Balance: 1000};
  expect([textOf(entry, less), isTooMuch(entry, less)]).toEqual([text, tooMuch]);
});

test.each([
  [[typed('')], '1,000.00'],
  [[typed('50'), typed('')], ''],
  [[typed('0')], '0.00'],
])('once the balance has come, a field that was left after %j shows %s', (events, text) => {
  const {entry, funds} = after({Balance: undefined}, events);
  expect(textOf(entry, {...funds, Balance: 1000})).toBe(text);
});

test.each<[Partial<Funds>, string, string, string | undefined]>([
  [{}, '100', '100', undefined],
  [{IsReward: true}, '100', '110.50', undefined],
  [{IsReward: true, RewardBalance: 0.1}, '0.2', '0.30', undefined],
  [{...RUPIAH, IsReward: true}, '12,345', '12545', '12300'],
  [RUPIAH, '50', '50', '0'],
  [{...RUPIAH, ...CREDIT, IsReward: true}, '12,345.5', '12595.50', undefined],
])('with %o, %s makes a total of %s and must first be rounded to %s', (changes, text, total, rounded) => {
  const {entry, funds} = after(changes, [typed(text)]);
  expect([totalOf(entry, funds), roundedDown(entry, funds)]).toEqual([total, rounded]);
});

test('labels and conversions', () => {
  expect(quickAmountsOf('IDR').map(quickLabel).join(' ')).toBe('100K 500K 1M 5M 10M 50M');
  expect(quickAmountsOf('VND').map(quickLabel).join(' ')).toBe('50 100 500 1K 5K 10K');
  expect(['1.50=3', '1', null].map(getPTS)).toEqual(['1.5 : 3', '--', '--']);
});
