import {shownRecords, UNREAD_RECORDS} from './recordRules';

const ROLES = {
  player: {UserType: 11},
  subAgent: {UserType: 1, ParentLevel: 2},
  topAgent: {UserType: 1, ParentLevel: 1},
  other: {UserType: 50},
};
const CashOrder = [{OrderCode: 'O1'}];
const TransList = [{TransactionType: 3}];

test.each([
  ['player', {}, {kind: 'orders', rows: []}],
  ['subAgent', {CashOrder, TransList}, {kind: 'orders', rows: CashOrder}],
  ['other', {CashOrder}, {kind: 'orders', rows: []}],
  ['other', {selIndex: 1, TransList}, {kind: 'transactions', rows: TransList}],
  ['player', {CashOrder: null, TransList}, {kind: 'none', canRetry: false}],
  ['player', {CashOrder: null, canReload: true}, {kind: 'none', canRetry: true}],
  ['player', {selIndex: 1, CashOrder: null}, {kind: 'transactions', rows: []}],
  ['player', {selIndex: 1, TransList: null, canReload: true}, {kind: 'none', canRetry: false}],
  ['topAgent', {CashOrder: null, TransList}, {kind: 'transactions', rows: TransList}],
  ['topAgent', {CashOrder, TransList: null}, {kind: 'none', canRetry: false}],
] as const)('%s with %j sees %j', (role, records, shown) => {
  expect(shownRecords(ROLES[role], {...UNREAD_RECORDS, ...records})).toEqual(shown);
});
