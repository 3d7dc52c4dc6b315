import {figuresIn, reportAddress, reportFigures, reportTitle, walletFigures, type Figure} from './figures';

const values = (figures: Figure[]) => figures.map(({value}) => value);

test.each([
  ['MYR', 99_999.99, 0, ['99,999.99', '0.00'], false],
  ['MYR', '100000', 0, ['100,000.00', '0.00'], true],
  ['THB', 5, 100_000, ['5.00', '100,000.00'], true],
  ['MYR', -10_000, null, ['-10,000.00', '--'], true],
  ['IDR', 9_999_999, 20.4, ['9,999,999', '20'], false],
  ['VND', 10_000_000, 0, ['10,000,000', '0'], true],
  ['MYR', '12345678901234567.89', 0, ['12,345,678,901,234,567.89', '0.00'], true],
])('%s %s and %s read %j, stacked: %s', (Currency, CashBalance, RewardBalance, texts, isStacked) => {
  const wallet = {Currency, CashBalance, RewardBalance, Total: 12_345.6};
  const shown = walletFigures(wallet, true);
  expect(values(shown.balances)).toEqual(texts);
  expect(shown).toMatchObject({total: '（Total Assets USD 12,345.60）', isStacked});

  const hidden = walletFigures(wallet, false);
  expect(values(hidden.balances)).toEqual(['******', '******']);
  expect(hidden).toMatchObject({total: '（Total Assets USD ******）', isStacked});
});

test.each([
  [null, ['--', '--', '--']],
  [{NewPlayerCount: 9999, ActivePlayerCount: 12_345, FightAmount: '9999.999'}, ['9,999', '12.34K', '9,999.99']],
  [{NewPlayerCount: 1, ActivePlayerCount: null, FightAmount: 2_569_999}, ['1', '0', '2.56M']],
  [{}, ['0', '0', '0.00']],
])('the report %j reads %j', (report, texts) => {
  expect(values(reportFigures(figuresIn(report)))).toEqual(texts);
});

test('the report has no empty brackets before its date is known', () => {
  expect([reportTitle(undefined), reportTitle('2025-03-01')]).toEqual(['Operations', 'Operations（2025-03-01）']);
});

test.each([
  [1, 'agents'],
  [10, 'members'],
  [11, 'players'],
  [50, 'players'],
])('user type %s has the report of %s', (userType, address) => {
  const config = {AgentReportUrl: 'agents', CashMemberReportUrl: 'members', CashPlayReportUrl: 'players'};
  expect(reportAddress(userType, config)).toBe(address);
});
