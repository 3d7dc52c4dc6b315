import {reportError} from '@/platform/services/crashReports';
import type {LocalDb} from './localDb';
import {openForTests} from './openForTests';
import {deleteCachedRecords, deleteTransferRecords, RecordCache as cache, type SentTransfer} from './recordCache';

const numbers = (from: number, to: number) => Array.from({length: to - from + 1}, (_, i) => from + i);
const transfer = (Id: number): SentTransfer => ({
  Id,
  TransactionFlowNumber: `F${Id}`,
  CreationDate: `2024-05-${String(Id).padStart(2, '0')} 10:00:00`,
});
const month = {userId: 'u', cate: '7,27', date: '2024-05'};
const platform = {userId: 'u', platformCode: 'HRB'};
const all = {row: 1, pageSize: 1000};
const idsIn = (which = month) => cache.getTransferList({...which, ...all})?.rows.map(({Id}) => Id);
const maxId = () => cache.getTransferMaxId(month.userId, month.cate, month.date);

let db: LocalDb;
beforeEach(async () => {
  jest.clearAllMocks();
  db = await openForTests();
  ['u', '1', '12'].forEach(cache.getGameListMaxId);
});

test('a saved month is read in pages, newest first, with the total that the server told', () => {
  cache.saveTransferList({...month, records: numbers(1, 30).map(transfer), total: 99});
  const pages = [1, 2, 3].map((row) => cache.getTransferList({...month, row, pageSize: 25}));
  expect(pages.map((page) => page?.rows.map(({Id}) => Id))).toEqual([numbers(6, 30).reverse(), [5, 4, 3, 2, 1], []]);
  expect([pages.map((page) => page?.total), maxId()]).toEqual([[99, 99, 99], 30]);
  expect(pages[0]?.rows[0]?.id).toBe('u7,272024-05F30');
});

test('only a save starts a month and moves its sync id and total', () => {
  cache.updateTransferList({...month, records: [transfer(1)]});
  cache.saveTransferList({...month, userId: 'nobody', records: [transfer(1)], total: 1});
  expect([idsIn(), idsIn({...month, userId: 'nobody'}), maxId()]).toEqual([undefined, undefined, 0]);
  cache.saveTransferList({...month, records: [transfer(5)], total: 8});
  cache.updateTransferList({...month, records: [transfer(9), transfer(5)]});
  expect([idsIn(), maxId(), cache.getTransferList({...month, ...all})?.total]).toEqual([[9, 5], 5, 8]);
  cache.saveTransferList({...month, records: [], total: 0});
  expect([idsIn(), maxId()]).toEqual([[9, 5], 0]);
});

test('a record is stored under the names that the lists read, and updated when it comes again', () => {
  const sent = {
    ...transfer(1),
    TransactionDate: '2024-05-09',
    PaymentUID: 'P',
    ReceiverZunCode: 'R',
    AddedBalance: -0.1,
  };
  for (const ServiceCharge of [2, null])
    cache.saveTransferList({...month, records: [{...sent, ServiceCharge}], total: 1});
  expect(cache.getTransferList({...month, ...all})?.rows).toMatchObject([
    {CreationDate: '2024-05-09', PaymentZunCode: 'P', ReceiverZunCode: 'R', AddedBalance: -0.1, ServiceCharge: 0},
  ]);
});

test('records without a flow number stay apart', () => {
  const records = [1, 2].map((Id) => ({...transfer(Id), TransactionFlowNumber: null}));
  cache.saveTransferList({...month, records, total: 2});
  expect(idsIn()).toEqual([2, 1]);
});

test('lists and records whose composed ids are equal stay apart', () => {
  const [first, second] = [
    {...month, userId: '1', cate: '23'},
    {...month, userId: '12', cate: '3'},
  ];
  cache.saveTransferList({...first, records: [transfer(1)], total: 1});
  expect(idsIn(second)).toBeUndefined();
  cache.saveTransferList({...second, records: [{...transfer(1), Id: 2}], total: 1});
  expect([idsIn(first), idsIn(second), cache.getOrderList({...first, ...all})]).toEqual([[1], [2], null]);

  cache.saveGameRecordList({...platform, records: [{Id: 21}], total: 1});
  cache.saveGameRecordList({...platform, platformCode: 'HRB2', records: [{Id: 1}], total: 1});
  expect(cache.getGameRecordList({...platform, ...all})?.rows).toMatchObject([{Id: 21}]);
});

test.each([
  [500, 10, 510],
  [501, 10, 10],
  [501, 0, 501],
])('%i game records and a batch of %i leave %i', (stored, batch, left) => {
  const save = (ids: number[]) => cache.saveGameRecordList({...platform, records: ids.map((Id) => ({Id})), total: 1});
  save(numbers(1, stored));
  save(numbers(1001, 1000 + batch));
  expect(cache.getGameRecordList({...platform, ...all})?.rows).toHaveLength(left);
});

test('a purge takes the named kinds of one user', () => {
  const cachedOf = (userId: string) => [
    cache.getTransferList({...month, userId, ...all})?.rows.length,
    cache.getOrderList({...month, userId, ...all})?.rows.length,
    cache.getGameRecordList({...platform, userId, ...all})?.rows.length,
  ];
  for (const userId of ['u', '1']) {
    cache.saveTransferList({...month, userId, records: [transfer(1)], total: 1});
    cache.saveOrderRecord({...month, userId, orders: [{Id: 1}], total: 1});
    cache.updateOrderRecord({...month, userId, orders: [{Id: 2}]});
    cache.saveGameRecordList({...platform, userId, records: [{Id: 1}], total: 1});
    cache.updateGameRecordList({...platform, userId, records: [{Id: 2}, {Id: 3}]});
  }
  deleteTransferRecords(db, 'u');
  expect(cachedOf('u')).toEqual([undefined, 2, 3]);
  deleteCachedRecords(db, 'u');
  cache.saveTransferList({...month, records: [], total: 0});
  expect(['u', '1'].map(cachedOf)).toEqual([
    [0, undefined, undefined],
    [1, 2, 3],
  ]);
});

test('the game list takes changed platforms in their places', async () => {
  const game = (PlatformCode: string, IsHot = false) => ({PlatformCode, Name: PlatformCode, IsHot});
  await cache.updateGameList('u', {MaxId: 3, Data: [game('GD'), game('BG')]});
  await cache.updateGameList('u', {MaxId: 4, Data: [game('AG'), game('GD', true)]});
  expect(cache.getGameList('u')).toMatchObject([game('GD', true), game('BG'), game('AG')]);
  expect([cache.getGameListMaxId('u'), cache.getGameListMaxId('1'), cache.getGameList('1')]).toEqual([4, 0, []]);
});

test.each([
  ['""', 0],
  ['"1,200.00"', 1200],
  ['"-3.5"', -3.5],
  ['"free"', 0],
  ['{"Amount":5}', 0],
])('a record whose amount is %s is kept as %p, with the others', (sent, AddedBalance) => {
  const odd = {
    ...transfer(2),
    ...(JSON.parse(`{"AddedBalance":${sent},"UserType":"11","BalanceType":1.5}`) as SentTransfer),
  };
  cache.saveTransferList({...month, records: [transfer(1), odd], total: 2});
  expect(cache.getTransferList({...month, ...all})?.rows).toMatchObject([{AddedBalance, UserType: 11}, {Id: 1}]);
  expect(reportError).not.toHaveBeenCalled();
});
