/*
 * Checks the sign, fee and format of amounts, both as orders and as records, since one type number
 * can follow different rules in the two. Type 4, for example, is negative for everybody as an
 * order but positive for the payee as a record.
 */
import type {TransferRecord} from './records';
import {TransferUtil} from './transferUtil';

/**
 * Ids are a number here and a string there, and `VIEWERS` has them the other way round, so a
 * strict comparison would fail. The amount is sent with a minus and a thousands comma.
 */
const RECORD = {
  PaymentUserId: 1,
  ReceiverUserId: '2',
  Currency: 'MYR',
  AddedBalanceText: '-1,200.10',
  ServiceCharge: 0.2,
};
/**
 * The fee of 0.2 enlarges what was paid: 1,200.10 becomes 1,200.30.
 */
const [PLUS, MINUS, WITH_FEE] = ['1,200.10', '-1,200.10', '-1,200.30'];
/** The payer, the payee and somebody else. */
const VIEWERS = ['1', 2, '3'];

describe.each([
  [
    'getOrderAmount',
    [
      {types: [1, 3, 6, 9], texts: [WITH_FEE, PLUS, WITH_FEE]},
      {types: [2, 4], texts: [MINUS, MINUS, MINUS]},
      {types: [11, 12, 14, 100], texts: [MINUS, PLUS, MINUS]},
      {types: [5], texts: [WITH_FEE, PLUS, PLUS]},
      {types: [22, 23, 24, 31], texts: [MINUS, PLUS, PLUS]},
      {types: [7, 13, 25], texts: [PLUS, PLUS, PLUS]},
    ],
  ],
  [
    'getTransferAmount',
    [
      {types: [1, 3, 4, 6], texts: [WITH_FEE, PLUS, WITH_FEE]},
      {types: [5, 31], texts: [WITH_FEE, PLUS, PLUS]},
      {types: [2, 9, 13, 22, 23, 24, 100], texts: [MINUS, MINUS, MINUS]},
    ],
  ],
] as const)('%s', (operation, rows) => {
  test.each([...rows])('shows the types $types to payer, payee and a third as $texts', ({types, texts}) => {
    const shown = types.map((TransactionType) =>
      VIEWERS.map((userCode) => TransferUtil[operation]({data: {...RECORD, TransactionType}, userCode})),
    );
    expect(shown).toEqual(types.map(() => texts));
  });
});

// A zero must not turn into "-0.00" when negated. The fee is added before abbreviating, so
// 9,999.90 and 0.10 give 10K. Digits are cut and not rounded: 12,345.67 reads 12.34K. What is
// missing or not a number shows as empty text.
test.each<[TransferRecord, boolean | undefined, string, string]>([
  [{TransactionType: 13, AddedBalanceText: '1,234.50'}, undefined, '-1,234.50', '1,234.50'],
  [{TransactionType: 13, AddedBalanceText: '0.00'}, undefined, '0.00', '0.00'],
  [{TransactionType: 5, AddedBalanceText: '9,999.90', ServiceCharge: '0.10'}, undefined, '-10K', '-10K'],
  [{TransactionType: 5, AddedBalanceText: '12,345.67', ServiceCharge: null}, false, '-12,345.67', '-12,345.67'],
  [{TransactionType: 2, AddedBalanceText: -1234.5, Currency: 'IDR'}, undefined, '-1,234', '-1,234'],
  [{TransactionType: 42, AddedBalanceText: '-12,345.67', Currency: 'USD'}, undefined, '12.34K', '-12.34K'],
  [{TransactionType: 42, AddedBalanceText: '-12,345.67', Currency: 'USD'}, false, '12,345.67', '-12,345.67'],
  [{TransactionType: 5, AddedBalanceText: null}, undefined, '', ''],
  [{TransactionType: 5, AddedBalanceText: 'soon'}, undefined, '', ''],
])('to its payer %j, abbreviated: %p, is %p as an order and %p as a record', (fields, isFormat, ...texts) => {
  const shown = {data: {...RECORD, ...fields}, userCode: '1', isFormat};
  expect([TransferUtil.getOrderAmount(shown), TransferUtil.getTransferAmount(shown)]).toEqual(texts);
});

test("a top-up without ids, shown without a user code, counts as the user's own", () => {
  // The missing payee id and the missing user code must match. Otherwise the fee would be added
  // and the result would be -51.00.
  const data = {TransactionType: 1, AddedBalanceText: '50', ServiceCharge: 1, ReceiverUserId: null};
  expect(TransferUtil.getOrderAmount({data})).toBe('50.00');
});
