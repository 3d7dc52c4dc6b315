import initSqlJs, {type Database} from 'sql.js';
import wasm from 'sql.js/dist/sql-wasm-browser.wasm';
import {browserNotice} from '../browser/browserNotice';
import {openIndexedStore} from '../browser/indexedStore';
import {reportError} from '../services/crashReports';
import {showNativeToast} from '../views/nativeToast';
import {prepareOnce} from './prepareOnce';
import type {OpenSqlite, SetSqliteAside} from './sqlite.types';
import {sqlJs, type Write} from './sqlJs';

/** Longer logs are folded into one copy of the file when the app starts. */
const LONG_LOG = 2000;

/** A copy of the file (only as the first entry), or the writes of one transaction. */
type LogEntry = Uint8Array | Write[];

/** SQLite in memory, with a log in IndexedDB: each transaction is added as it is committed and replayed at the next start. */
export const openSqlite: OpenSqlite = async (name, onOtherTab) => {
  const [{Database}, {log, entries, lastKey}] = await Promise.all([
    initSqlJs({locateFile: () => wasm}),
    openLog(name, onOtherTab),
  ]);
  const database = new Database(entries.find((entry) => entry instanceof Uint8Array));
  const writes = entries.flatMap((entry) => (entry instanceof Uint8Array ? [] : entry));
  replay(database, writes);
  if (writes.length > LONG_LOG) {
    const file = database.export();
    log.change((store) => replaceAll(store, [file], lastKey)).catch(reportError);
  }
  let newestKey = lastKey;
  let refused: [key: number, transaction: Write[]][] = [];
  return sqlJs(database, (transaction) => {
    // What follows a refused transaction may build on it, so that goes along, to its own place in the log.
    const waiting = [...refused, [++newestKey, transaction] as (typeof refused)[number]];
    refused = [];
    log
      .change((store) => waiting.forEach(([key, writes]) => store.put(writes, key)))
      .catch((error: unknown) => {
        refused = [...waiting, ...refused];
        reportError(error);
        showNativeToast(browserNotice('unsaved'));
      });
  });
};

export const setSqliteAside: SetSqliteAside = async (name, onOtherTab) => {
  const {log, entries} = await openLog(name, onOtherTab);
  const aside = await openIndexedStore(`${name}.damaged`);
  await aside.change((store) => replaceAll(store, entries));
  await log.change((store) => store.clear());
};

async function openLog(name: string, onOtherTab?: () => void) {
  await becomeOnlyTab(name, onOtherTab);
  const log = await openIndexedStore(name);
  const all = await log.readAll<LogEntry>();
  return {log, entries: [...all.values()], lastKey: Number([...all.keys()].at(-1) ?? 0)};
}

function replaceAll(store: IDBObjectStore, entries: LogEntry[], firstKey = 1) {
  store.clear();
  entries.forEach((entry, index) => store.put(entry, firstKey + index));
}

function replay(database: Database, writes: Write[]) {
  const sqlite = sqlJs(database);
  const prepare = prepareOnce(sqlite);
  try {
    sqlite.transaction(() => writes.forEach(([sql, values]) => prepare(sql).run(values)));
  } catch (cause) {
    // In SQLite's words, by which damage is told from other failures.
    throw new Error('The log cannot be replayed: database disk image is malformed', {cause});
  }
}

const heldLocks = new Set<string>();

/** Two tabs would spoil each other's log: the second waits until the first is closed. */
async function becomeOnlyTab(name: string, onOtherTab?: () => void) {
  // Pages that come over plain http from another machine have no locks.
  if (heldLocks.has(name) || !('locks' in navigator)) return;
  const hold = (options: LockOptions) =>
    new Promise<boolean>((answer, fail) => {
      navigator.locks
        .request(name, options, (lock) => {
          answer(lock !== null);
          return lock && new Promise(() => {});
        })
        .catch(fail);
    });
  if (!(await hold({ifAvailable: true}))) {
    onOtherTab?.();
    await hold({});
  }
  heldLocks.add(name);
}
