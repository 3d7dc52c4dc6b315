import {filterInput} from '@/components/form/inputFilter';
import {INPUT_PATTERNS} from '@/core/config/patterns';
import {allowsAmount, ceilingOf, isTooLongAddress, offeredCards, tipsOf, type WithdrawalRules} from './withdrawalRules';

jest.mock('@/core/overlay/Toast', () => ({}));

const OPEN: WithdrawalRules = {
  Currency: 'MYR',
  FreeWithdrawalCount: 0,
  WithdrawalCount: -1,
  WithdrawalMinAmount: -1,
  WithdrawalMaxAmount: -1,
  PerDayUpperLimitWithdrawal: -1,
  AccountBalance: 1200.5,
};

test.each<[WithdrawalRules, string, boolean]>([
  [{}, '', false],
  [{}, '0.00', false],
  [{}, '0.01', true],
  [{WithdrawalMinAmount: 500}, '499.99', false],
  [{WithdrawalMinAmount: 500}, '500', true],
  [{WithdrawalMaxAmount: 0}, '5', false],
  [{PerDayUpperLimitWithdrawal: 0}, '5', false],
  [{WithdrawalCount: 0}, '5', false],
])('with %j the amount "%s" may be sent: %s', (rules, amount, isAllowed) => {
  expect(allowsAmount({...OPEN, ...rules}, amount)).toBe(isAllowed);
});

test('the field stops at the maximum, else at the balance, and takes nothing from a debt', () => {
  const ceilings = [{}, {WithdrawalMaxAmount: 5000}, {WithdrawalMaxAmount: 5000, AccountBalance: -1}];
  expect(ceilings.map((rules) => ceilingOf({...OPEN, ...rules}))).toEqual([1200.5, 5000, 0]);
});

test.each<[WithdrawalRules, string[]]>([
  [{}, []],
  [{FreeWithdrawalCount: -1}, ['Wallet_Residue_Time_Free (Unlimited)']],
  [{FreeWithdrawalCount: 2, WithdrawalCount: 5}, ['Wallet_Residue_Time_Free 2 times']],
  [{FreeWithdrawalCount: 2, WithdrawalCount: 0}, ['Wallet_Residue_Time 0']],
  [{ServiceCharge: {ChargePercentage: 0.015, MinCharge: 1, MaxCharge: 50}}, ['Common_Charge02 1.5% (1.00 - 50.00)']],
  [{WithdrawalMinAmount: 20}, ['Wallet_Out_Limit_Low 20.00']],
  [{WithdrawalMaxAmount: 30000}, ['Wallet_Out_Limit 0.00 - 30,000.00']],
  [
    {WithdrawalMinAmount: 20, WithdrawalMaxAmount: 0, PerDayUpperLimitWithdrawal: 0},
    ['Wallet_Out_Limit 0.00', 'Wallet_Out_Linimt_Day 0.00'],
  ],
])('the rules %j are listed as %j, and then the balance', (rules, lines) => {
  const tips = tipsOf({...OPEN, ...rules}).map(({label, value, note = ''}) => `${label.slice(5)} ${value}${note}`);
  expect(tips).toEqual([...lines, 'Common_Current_Balance 1,200.50']);
});

test.each([
  ['', false, [1, 2, 3], 1],
  ['', true, [1, 2, 3], undefined],
  ['Wei Ming', false, [2, 3, 1], 2],
  ['Somebody Else', false, [1, 2, 3], undefined],
])('with the name "%s" (needed: %s) the cards stand as %j, and %s is chosen', (name, needsName, order, chosen) => {
  const saved = ['Aisyah', 'WEI MING', 'wei-ming'].map((BankAccountName, index) => ({Id: index + 1, BankAccountName}));
  const {cards, first} = offeredCards(saved, name, needsName);
  expect([cards.map(({Id}) => Id), first?.Id]).toEqual([order, chosen]);
});

const FORTY = 'a1'.repeat(20);

test.each([
  ['keeps its letters and digits', ' T-9 x_', '', 'T9x'],
  ['refuses a forty-first character', `${FORTY}b`, FORTY, FORTY],
  ['takes forty digits behind their prefix, pasted with a blank', `0x${FORTY} `, '', `0x${FORTY}`],
  ['is never cut to fit', `0x${FORTY}ff`, 'T9', 'T9'],
  ['is not cut when it loses its prefix', `x${FORTY}`, `0x${FORTY}`, `0x${FORTY}`],
])('an address %s', (_, typed, previous, shown) => {
  expect(filterInput(typed, previous, {reg: INPUT_PATTERNS.uid1, isRefused: isTooLongAddress})).toBe(shown);
});
