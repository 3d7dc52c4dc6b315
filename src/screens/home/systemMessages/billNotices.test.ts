/*
 * Checks how a bill's headline, its card line and its amount are worded. `t` is replaced so that
 * it gives back the key it is asked for, while the language and the money format stay real. The
 * locale is state shared between cases: the card-line test sets it and the hook below puts it back
 * to English.
 */
import {t, Translator, type TextKey} from '@/i18n';
import {amountText, billLine, getSystemDetailTitle, shownAmount} from './billNotices';
import type {ExtendedData} from './systemMessage';

// Several of these rows read alike, so the keys themselves are compared.
jest.mock('@/i18n', () => ({...jest.requireActual<object>('@/i18n'), t: (key: string) => key}));

// `void` is there because Jest accepts nothing but undefined or a promise from a hook, and a bare
// assignment would return 'en'.
afterEach(() => void (Translator.locale = 'en'));

// Bill type 1 shows where the two tables differ: with transaction type -1 and method 0, push type
// 2 gives the transfer top-up and push type 3 the bank one.
test.each<[string, string, ExtendedData, TextKey | '']>([
  ['2', '1', {TransactionType: 9, TransactionMethod: 0}, 'page.Wallet_In_Scan'],
  ['2', '1', {TransactionType: -1, TransactionMethod: 0}, 'page.Transfer_Top_Up'],
  ['2', '1', {TransactionType: '3', TransactionMethod: 0}, 'page.Wallet_In_Big'],
  ['2', '1', {TransactionType: 1, TransactionMethod: '0'}, 'page.Wallet_BankIn'],
  ['2', '1', {TransactionType: 1, TransactionMethod: 1}, 'page.Wallet_FastIn'],
  ['2', '18', {}, 'page.Wallet_In'],
  ['2', '2', {}, 'page.Wallet_Out'],
  ['2', '6', {}, 'page.Game_In01'],
  ['2', '27', {}, 'page.Game_Out'],
  ['2', '13', {}, 'page.Transfer_Settlement'],
  ['2', '22', {TransactionAmout: '0.5'}, 'page.C_Score'],
  ['2', '22', {TransactionAmout: 0}, 'page.Wallet_Out'],
  ['2', '25', {}, 'page.RedBag_Back'],
  ['2', '33', {}, 'page.Transfer_Reward_First'],
  ['2', '31', {}, ''],
  ['2', '39', {}, ''],
  ['3', '1', {TransactionType: 9}, 'page.Wallet_In_Scan'],
  ['3', '1', {TransactionType: -1, TransactionMethod: 0}, 'page.Wallet_BankIn'],
  ['3', '18', {}, 'page.Wallet_In'],
  ['3', '2', {}, 'page.Wallet_Out'],
  ['3', '22', {TransactionAmout: 5}, 'page.Wallet_BankIn'],
  ['3', '22', {TransactionAmout: -5}, 'page.Wallet_Out'],
  ['3', '6', {}, ''],
  ['4', '2', {}, ''],
])('push type %s, bill type %s, %j is headed "%s"', (PushType, BillType, more, headline) => {
  expect(getSystemDetailTitle({PushType, BillType, ...more})).toBe(headline);
  expect(getSystemDetailTitle({PushType: Number(PushType), BillType: Number(BillType), ...more})).toBe(headline);
});

test.each<[string, ExtendedData, string]>([
  ['en', {BillType: '3'}, 'Transfer from Ann'],
  ['en', {BillType: '100', OperationType: '1'}, 'Transfer from [Lindrel]'],
  ['en', {BillType: '2'}, t('page.Wallet_Out')],
  ['th', {BillType: '4', OperationType: '0'}, `Ann ${t('page.Transfer')}`],
  ['ms', {BillType: '5', OperationType: 1}, `[Lindrel] ${t('page.Transfer')}`],
  ['th', {BillType: '2'}, t('page.Wallet_Out')],
])('in %s the bill %j reads "%s"', (locale, bill, line) => {
  Translator.locale = locale;
  expect(billLine({PushType: '2', FullName: 'Ann', ...bill})).toBe(line);
});

// Type 13 turns the sign before formatting, so 100 shows as -100.00, and 'n/a' stays unreadable
// after the turn and shows nothing.
test.each([
  ['13', 100, 'USD', '-100.00'],
  ['13', '-1200.5', 'MYR', '1,200.50'],
  ['13', 0, 'MYR', '0.00'],
  ['2', -5000, 'IDR', '-5,000'],
  ['6', 12345, 'THB', '12.34K'],
  ['13', 'n/a', 'MYR', ''],
  ['2', undefined, 'MYR', ''],
])('bill type %s of %s %s shows "%s"', (BillType, TransactionAmout, currency, text) => {
  expect(amountText(shownAmount({BillType, TransactionAmout}), currency)).toBe(text);
});
