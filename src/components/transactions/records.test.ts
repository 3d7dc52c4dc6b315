/*
 * Pins down how a record reads to its payer, its payee and a third user: title, picture, other
 * party, payer and payee. Each table row names some types, the fields that differ from a common
 * record and the expected values. `expectSeen` runs the row for every type and viewer, and the
 * `TransferUtil` method under test is handed in as a callback. Agents' titles have a table of
 * their own, since they depend on user type and level.
 */
import type {TransferRecord} from './records';
import {TransferUtil} from './transferUtil';

// Jest gives every picture file the same value; by its name each can be told apart.
jest.mock('@/core/look/images', () => ({IMAGES: new Proxy({}, {get: (_images, name) => name})}));
// Several rows read the same in English, so the keys stand for their texts.
jest.mock('@/i18n', () => ({t: (key: string) => key.replace('page.', '')}));

/**
 * The avatar ids 1 and 2 come back as the file names 1.jpg and 2.jpg, which tells the parties
 * apart. `PlatformCode` and `Reference` are left out because they change the outcome, so a row
 * adds them where it needs them.
 */
const RECORD: TransferRecord = {
  PaymentUserId: 'payer',
  PaymentUID: 'PA1234567',
  PaymentNickName: 'Ann',
  PaymentAvatarId: 1,
  ReceiverUserId: 'payee',
  ReceiverUID: 'RE7654321',
  ReceiverNickName: 'Ben',
  ReceiverAvatarId: 2,
  PlatformName: 'Slots',
  CreatedBy: '[YEXA]',
};
/**
 * The order is that of the three values in a row's `seen`. The first two match the ids in
 * `RECORD`, the third matches neither.
 */
const VIEWERS = ['payer', 'payee', 'third'];

/** The types, what the record holds besides, and what payer, payee and a third see: one value when all see the same. */
type Case = [types: number[], fields: TransferRecord, seen: string | undefined | string[]];

/**
 * A row's fields override those of `RECORD`, and the type is set last. A single expected value,
 * `undefined` included, is repeated for the three viewers.
 */
function expectSeen([types, fields, seen]: Case, show: (data: TransferRecord, userCode: string) => unknown) {
  // Results are keyed by type, so a failing comparison shows which type of the row went wrong.
  const byType = (cells: (type: number) => unknown) => Object.fromEntries(types.map((type) => [type, cells(type)]));
  expect(
    byType((TransactionType) => VIEWERS.map((viewer) => show({...RECORD, ...fields, TransactionType}, viewer))),
  ).toEqual(byType(() => (Array.isArray(seen) ? seen : [seen, seen, seen])));
}

test.each<Case>([
  [[1, 18], {}, 'Wallet_In'],
  [[2], {}, 'Wallet_Out'],
  [[3, 4, 5, 100], {}, 'Transfer'],
  [[6], {}, 'Game_In01'],
  [[7, 27], {}, 'Game_Out'],
  [[8], {}, 'Transfer_Reward_Game'],
  [[9], {}, 'Transfer_Reward_Register'],
  [[10], {}, 'Transfer_Return_Member01'],
  [[11], {}, 'Transfer_Reward_System'],
  [[12], {}, 'Transfer_Adjust_Game_Record'],
  [[13], {}, 'Transfer_Settlement'],
  [[14], {}, 'Transfer_Adjust'],
  [[15], {}, 'Transfer_Return_Cash'],
  [[16], {}, 'Wallet_Out_Cancel'],
  [[23], {}, 'RedBag_Out'],
  [[24], {}, 'RedBag_In'],
  [[25], {}, 'RedBag_Back'],
  [[31], {}, 'RedBag_Out_Lucky'],
  [[33], {}, 'Transfer_Reward_First'],
  [[39], {}, 'Game_Settlement'],
  [[42], {SourceCurrency: 'MYR', Currency: 'USD'}, 'Wallet_Exchange (MYR ⇌ USD)'],
  [[17, 19, 20, 21, 40, 50, 101, 102], {}, ''],
])('to a player the types %j with %j are titled %j', (...row) => {
  // The level 1 would make an agent a top agent. That type 2 still reads Wallet_Out shows that the
  // user type is checked as well.
  expectSeen(row, (data, userCode) => TransferUtil.getTransferType(data, userCode, 11, 1));
});

// Type 2 appears at levels 1 and 2 because the withdrawal title changes between them, whereas type
// 18 reads as a top-up for an agent.
test.each([
  [1, 2, 'Transfer_Top_Up'],
  [18, 1, 'Transfer_Top_Up'],
  [2, 1, 'Transfer_Withdrawal'],
  [2, 2, 'Wallet_Out'],
  [42, 1, 'MYR ⇌ USD'],
])('to an agent the type %p at the level %p has the short title %s', (TransactionType, level, title) => {
  const data = {TransactionType, SourceCurrency: 'MYR', Currency: 'USD'};
  expect(TransferUtil.getTransferType(data, 'me', 1, level, true)).toBe(title);
});

// An uploaded image wins over the avatar id, as ben.png does over 2.jpg. The reference QZ changes
// the picture for types such as 1 and 2 but not for 9, 11 and 33, which go by `CreatedBy`. A tag
// that is written like a path must give no picture.
test.each<Case>([
  [[3, 4, 22], {}, ['2.jpg', '1.jpg', '2.jpg']],
  [[5], {ReceiverAvatarImg: '/Upload/ben.png'}, ['ben.png', '1.jpg', '1.jpg']],
  [[3, 4, 5, 22], {PlatformCode: '[LINDREL]'}, 'b_lindrel@2x.png'],
  [[6, 7, 12, 27, 39], {PlatformCode: 'GD'}, 'I_GD@2x.png'],
  [[9, 11, 33], {Reference: 'QZ'}, 'b_yexa@2x.png'],
  [[1, 2, 8, 10, 13, 14, 15], {}, 'b_yexa@2x.png'],
  [[1, 2, 8, 10, 13, 14, 15], {Reference: 'QZ'}, 'b_qz@2x.png'],
  [[1, 9], {CreatedBy: '../../secret'}, undefined],
  [[23, 31], {}, 'redbag_transfer_out@2x.png'],
  [[24], {}, 'redbag_transfer_in@2x.png'],
  [[25], {}, 'redbag_receive_return@2x.png'],
  [[42], {}, 'vq_transfer_exchange'],
  [[100], {}, 'hv_qz'],
  [[16, 18, 102], {}, '9.jpg'],
])('the types %j with %j are pictured as %j', (...row) => {
  expectSeen(row, (data, userCode) => {
    // The avatar id 9 belongs to the viewer, so 9.jpg in a row means that the type fell through to
    // the fallback.
    const icon = TransferUtil.getTransferIcon({data, userCode, avatarId: 9});
    // An address is cut down to its file name. Fixed images arrive as their names through the mock
    // and pass unchanged, as does `undefined`.
    return typeof icon === 'object' ? icon.uri.split('/').pop() : icon;
  });
});

/**
 * These details go along with each viewer code, so even the third user carries this UID and name.
 */
const ME = {UID: 'ME0000001', nickName: 'Me'};
/**
 * A masked UID keeps its first two and last three characters: PA1234567 becomes PA***567.
 */
const [PAYER, PAYEE, OWN, BRAND] = ['PA***567 (Ann)', 'RE***321 (Ben)', 'ME0000001 (Me)', '[KESTOV]'];
/**
 * Null and undefined are mixed on purpose: both must end as empty text in the label, not as the
 * words themselves.
 */
const NAMELESS = {PaymentUID: null, PaymentNickName: null, ReceiverUID: undefined, ReceiverNickName: undefined};

// A Zun code replaces the UID and is masked like it, ZA111222 to ZA***222, while an empty one
// falls back to the UID. Types 3 and 4 put no space before the name, unlike type 5. In type 16 the
// payee sees the code unmasked.
test.each<Case>([
  [[1, 2, 13, 14, 15, 18], {}, '[YEXA]'],
  [[1], {CreatedBy: null}, ''],
  [[6, 7, 12, 27, 39], {}, '[Slots]'],
  [[6, 7, 12, 27, 39], {PlatformName: 'IGK'}, 'SPB'],
  [[8], {PaymentNickName: '[Ann]'}, BRAND],
  [[8], {Reference: '7'}, '[Ann]'],
  [[8], {Reference: '7', PaymentNickName: 'a[b'}, 'a[b'],
  [[9], {UserType: 12}, 'Transfer_Reward_Promo'],
  [[9], {UserType: 11}, 'Transfer_Reward_New'],
  [[10, 11, 33], {}, BRAND],
  [[3, 4], {}, ['RE***321(Ben)', 'PA***567(Ann)', 'RE***321(Ben)']],
  [[3, 4], {PlatformCode: '[LINDREL]'}, ['RE***321(Ben)', '[Lindrel]', 'RE***321(Ben)']],
  [[5, 22, 23, 24, 25, 102], {}, [PAYEE, PAYER, PAYER]],
  [[5], {PaymentZunCode: 'ZA111222', ReceiverZunCode: ''}, [PAYEE, 'ZA***222 (Ann)', 'ZA***222 (Ann)']],
  [[5], NAMELESS, '*** ()'],
  [[16], {}, ['Me', 'RE7654321(Me)', 'Me']],
  [[16], {ReceiverZunCode: 'ZB333444'}, ['Me', 'ZB333444(Me)', 'Me']],
  [[31], {}, ''],
  [[42], {}, 'Wallet_Exchange'],
  [[100], {}, ['[Ben]', '[Ann]', '[Ann]']],
  [[17], {}, 'Me'],
])('the other party of the types %j with %j is %j', (...row) => {
  expectSeen(row, (data, userCode) => TransferUtil.getTransferNick({data, userCode, ...ME}));
});

// A third user sees their own label as the payer of types 3 and 4, but the record's payer for type
// 5. For types such as 1 the payer's label joins the viewer's own UID with the nickname from the
// record.
test.each<Case>([
  [[1, 2, 12, 14, 18, 22, 24], {}, ['ME0000001 (Ann)', PAYER, PAYER]],
  [[3, 4], {}, [OWN, PAYER, OWN]],
  [[5, 100, 102], {}, [OWN, PAYER, PAYER]],
  [[7, 27], {}, 'Slots'],
  [[8], {Reference: '7'}, '[Ann]'],
  [[8, 9, 10, 11, 15, 16], {}, BRAND],
  [[6, 23, 25, 31, 33], {}, OWN],
])('the payer of the types %j with %j is %j', (...row) => {
  expectSeen(row, (data, userCode) => TransferUtil.getTransferPayNick({data, userCode, ...ME}));
});

// For types 12, 14, 22 and 24 the payee's label takes the UID from the viewer and the name from
// the record, whereas types 1 and 3 take both from the viewer.
test.each<Case>([
  [[1, 3, 4, 18, 33], {}, [PAYEE, OWN, PAYEE]],
  [[2], {}, BRAND],
  [[5], {ReceiverZunCode: 'ZB333444'}, ['ZB***444 (Ben)', OWN, OWN]],
  [[6], {}, 'Slots'],
  [[12, 14, 22, 24], {}, [PAYEE, 'ME0000001 (Ben)', PAYEE]],
  [[100, 102], {}, ['[Ben]', 'ME0000001 (Ben)', '[Ben]']],
  [[7, 23, 25, 31], {}, OWN],
])('the payee of the types %j with %j is %j', (...row) => {
  expectSeen(row, (data, userCode) => TransferUtil.getTransferPayeeNick({data, userCode, ...ME}));
});
