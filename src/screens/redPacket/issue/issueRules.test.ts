import {audiencesOf, ceilingOf, costOf, issueFields, missedLimitText, type IssueOrder} from './issueRules';

const ORDER: IssueOrder = {
  kind: 1,
  Currency: 'MYR',
  count: '03',
  amount: '0.1',
  ReceiveObject: 3,
  BlessingWords: '',
  IsAllowedDetail: true,
};

test('each kind sends its own amount, and the greeting falls back twice', () => {
  const shared = {BalanceType: 0, Number: '03', ReceiveObject: 3};
  expect(issueFields(ORDER, {Blessings: 'Luck'})).toEqual({
    ...shared,
    AngPaoType: 1,
    SingleAmount: '0.10',
    Currency: 'MYR',
    BlessingWords: 'Luck',
  });
  expect(issueFields({...ORDER, kind: 2, Currency: 'IDR', amount: '5000'}, {})).toEqual({
    ...shared,
    AngPaoType: 2,
    TotalAmount: '5000',
    IsAllowedDetail: true,
    Currency: 'IDR',
    BlessingWords: 'Wishing you prosperity and good luck',
  });
});

test('the fee is reckoned on the exact total, and the shares never add up to more than the balance', () => {
  expect(costOf(ORDER, {ServiceCharge: {ChargePercentage: 0.1, MaxCharge: 5}})).toEqual({amount: '0.3', fee: '0.03'});
  const setting = {CashBalance: 200};
  expect([
    ceilingOf(1, '3', setting),
    ceilingOf(1, '0', setting),
    ceilingOf(2, '3', setting),
    ceilingOf(2, '', {}),
  ]).toEqual([66.66, 200, 200, undefined]);
});

test('only the head office may address shareholders', () => {
  expect([50, 1].map((type) => audiencesOf(type).map(({value}) => value))).toEqual([
    [0, 1, 2, 3, 4],
    [0, 1, 3],
  ]);
});

test.each([
  [2, 1, 'MYR', 'Ang pao total amount must not be less than MYR 12,000.00'],
  [1, 2, 'IDR', 'Individual Ang pao amount must not exceed IDR 12,000'],
  [2, 3, 'MYR', 'Individual Ang pao cannot be less than MYR 12,000.00'],
  [2, 4, 'MYR', ''],
  [2, 1, null, ''],
] as const)('a packet of kind %i has missed the limit %i in %s', (kind, Type, Currency, text) => {
  expect(missedLimitText(kind, {Type, Currency, Amount: 12000})).toBe(text);
});
