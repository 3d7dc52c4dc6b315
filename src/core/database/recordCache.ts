import {ensureAccount, findAccount} from './account';
import type {LocalDb} from './localDb';
import {account, game, gameRecord, order, recordList, transferRecord, type cachedRecordColumns} from './schema';
import type {Fields, New, Row, Table} from './table';
import {withDb, writeDb} from './withDb';

type RecordTable = Table<typeof cachedRecordColumns>;
/** A record as the server sends it. */
type Sent<T extends Table> = Omit<Fields<T>, 'userId' | 'list' | 'key'>;

type SentGame = Omit<New<typeof game>, 'id' | 'account'>;
type SentOrder = Sent<typeof order>;
export type SentGameRecord = Sent<typeof gameRecord>;
export type SentTransfer = Sent<typeof transferRecord> & {
  TransactionDate?: string | null;
  PaymentUID?: string | null;
  ReceiverUID?: string | null;
};
type RecordPage<Item> = {total: number; rows: (Item & {id: string})[]};

/** `cate` and `date` are texts that the caller chooses. */
type Month = {userId: string; cate: string; date: string};
type Platform = {userId: string; platformCode: string};
/** `row` is the page's number, from 1. */
type Paging = {row: number; pageSize: number};
type Total = {total?: number | null};
type Batch<Item> = readonly Item[];

/** Which list is meant, and the table of its records. */
type List<T extends RecordTable = RecordTable> = {table: T; userId: string; id: string};
/** A record with the text that tells it from the others of its list. */
type Keyed = {key: string; Id?: number | null};

const MOST_GAME_RECORDS = 500;

const monthOf = <T extends RecordTable>(table: T, {userId, cate, date}: Month) => ({
  table,
  userId,
  id: userId + cate + date,
});
const platformOf = ({userId, platformCode}: Platform) => ({table: gameRecord, userId, id: userId + platformCode});
const listKey = ({table, userId, id}: List) => ({userId, kind: table.name, id});
const recordsOf = ({userId, id}: List) => ({userId, list: id});

/** Records without a flow number would all be one. */
const keyedByFlow = (record: SentOrder | SentTransfer): Keyed => ({
  ...record,
  key: record.TransactionFlowNumber || String(record.Id ?? 0),
});
const keyedById = (record: SentGameRecord): Keyed => ({...record, key: String(record.Id ?? 0)});
const keyedTransfer = (record: SentTransfer) =>
  keyedByFlow({
    ...record,
    CreationDate: record.TransactionDate || record.CreationDate,
    PaymentZunCode: record.PaymentUID || record.PaymentZunCode,
    ReceiverZunCode: record.ReceiverUID || record.ReceiverZunCode,
  });

function putRecords(db: LocalDb, list: List, records: Keyed[]) {
  for (const record of records) db.put(list.table, {...record, ...recordsOf(list)});
}

function save(db: LocalDb, list: List, records: Keyed[], total?: number | null) {
  if (!findAccount(db, list.userId)) return;
  putRecords(db, list, records);
  const maxId = records.reduce((most, {Id}) => Math.max(most, Id ?? 0), 0);
  db.put(recordList, {...listKey(list), maxId, total});
}

function update(db: LocalDb, list: List, records: Keyed[]) {
  if (db.count(recordList, listKey(list))) putRecords(db, list, records);
}

const maxIdOf = (list: List) => withDb(0, (db) => db.first(recordList, listKey(list))?.maxId ?? 0);

function pageOf<T extends RecordTable>(list: List<T>, sort: keyof T['columns'] & string, {row, pageSize}: Paging) {
  return withDb<RecordPage<Row<T>> | null>(null, (db) => {
    const cached = db.first(recordList, listKey(list));
    if (!cached) return null;
    const range = {sort, descending: true, offset: (row - 1) * pageSize, limit: pageSize};
    const rows = db.all(list.table, recordsOf(list) as Partial<Row<T>>, range);
    return {total: cached.total, rows: rows.map((record) => ({...record, id: list.id + String(record.key)}))};
  });
}

function deleteRecords(db: LocalDb, userId: string, tables: RecordTable[]) {
  for (const table of tables) {
    db.delete(table, {userId});
    db.delete(recordList, {userId, kind: table.name});
  }
}

/** For the chat store, which purges inside its own writes. */
export const deleteTransferRecords = (db: LocalDb, userId: string) => deleteRecords(db, userId, [transferRecord]);
export const deleteCachedRecords = (db: LocalDb, userId: string) =>
  deleteRecords(db, userId, [transferRecord, order, gameRecord]);

/**
 * Copies of the server's lists. Saving a batch also sets the list's `maxId` (the batch's largest `Id`) and `total`;
 * updating only adds records, and only to a list that was saved before. A page is null while its list is not cached.
 * Nothing throws: a write that fails is undone.
 */
export const RecordCache = {
  getGameListMaxId: (userCode: string) => withDb(0, (db) => ensureAccount(db, userCode).gamesMaxId),

  updateGameList: async (userCode: string, answer: {MaxId?: number | null; Data?: Batch<SentGame> | null}) =>
    writeDb(undefined, (db) => {
      if (!findAccount(db, userCode)) return;
      db.update(account, {id: userCode}, {gamesMaxId: answer.MaxId});
      for (const platform of answer.Data?.filter(({PlatformCode}) => PlatformCode) ?? [])
        db.put(game, {...platform, account: userCode, id: userCode + platform.PlatformCode});
    }),

  /** Before a whole list is stored, so that it keeps its order and a withdrawn platform goes. */
  clearGameList: (userCode: string) => writeDb(undefined, (db) => void db.delete(game, {account: userCode})),

  getGameList: (userCode: string) => withDb([], (db) => db.all(game, {account: userCode})),

  getTransferMaxId: (userId: string, cate: string, date: string) =>
    maxIdOf(monthOf(transferRecord, {userId, cate, date})),
  saveTransferList: (batch: Month & Total & {records: Batch<SentTransfer>}) =>
    writeDb(undefined, (db) => save(db, monthOf(transferRecord, batch), batch.records.map(keyedTransfer), batch.total)),
  updateTransferList: (batch: Month & {records: Batch<SentTransfer>}) =>
    writeDb(undefined, (db) => update(db, monthOf(transferRecord, batch), batch.records.map(keyedTransfer))),
  getTransferList: (page: Month & Paging) => pageOf(monthOf(transferRecord, page), 'CreationDate', page),

  // @unused These four.
  getOrderMaxId: (userId: string, cate: string, date: string) => maxIdOf(monthOf(order, {userId, cate, date})),
  saveOrderRecord: (batch: Month & Total & {orders: Batch<SentOrder>}) =>
    writeDb(undefined, (db) => save(db, monthOf(order, batch), batch.orders.map(keyedByFlow), batch.total)),
  updateOrderRecord: (batch: Month & {orders: Batch<SentOrder>}) =>
    writeDb(undefined, (db) => update(db, monthOf(order, batch), batch.orders.map(keyedByFlow))),
  getOrderList: (page: Month & Paging) => pageOf(monthOf(order, page), 'ApplyDate', page),

  getGameRecordMaxId: (userId: string, platformCode: string) => maxIdOf(platformOf({userId, platformCode})),
  saveGameRecordList: (batch: Platform & Total & {records: Batch<SentGameRecord>}) =>
    writeDb(undefined, (db) => {
      const list = platformOf(batch);
      const isFull = db.count(gameRecord, recordsOf(list)) > MOST_GAME_RECORDS;
      if (isFull && batch.records.length) db.delete(gameRecord, recordsOf(list));
      save(db, list, batch.records.map(keyedById), batch.total);
    }),
  updateGameRecordList: (batch: Platform & {records: Batch<SentGameRecord>}) =>
    writeDb(undefined, (db) => update(db, platformOf(batch), batch.records.map(keyedById))),
  getGameRecordList: (page: Platform & Paging) => pageOf(platformOf(page), 'ActionDate', page),
};
