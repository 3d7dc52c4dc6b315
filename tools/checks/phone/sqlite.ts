import initSqlJs, {type SqlValue, type Statement} from 'sql.js';
import type {Room} from './fileSystem';

const PAGE_BYTES = 4096;
/** What lies beside a database while it is open. */
const INDEX_BYTES = 32768;

/** The native half of expo-sqlite, on a real database in memory. */
export async function pretendedSqlite(room: Room = {bytes: Infinity}) {
  const database = new (await initSqlJs()).Database();

  class NativeStatement {
    prepared!: Statement;
    runSync(_database: unknown, values: Record<number, SqlValue>) {
      this.prepared.bind(Object.values(values));
      return {firstRowValues: this.stepSync() ?? [], changes: database.getRowsModified(), lastInsertRowId: 0};
    }
    stepSync = () => (this.prepared.step() ? this.prepared.get() : null);
    getAllSync() {
      const rows = [];
      for (let row = this.stepSync(); row; row = this.stepSync()) rows.push(row);
      return rows;
    }
    getColumnNamesSync = () => this.prepared.getColumnNames();
  }

  class NativeDatabase {
    initSync() {}
    execSync(sql: string) {
      if (sql.includes('journal_mode')) {
        // The script of the start before is still closing the file.
        if (!/busy_timeout = [1-9].*journal_mode/.test(sql)) throw new Error('database is locked');
        if (room.bytes < INDEX_BYTES) throw new Error(room.bytes ? 'disk I/O error' : 'unable to open database file');
      }
      const isFull = sql === 'COMMIT' && room.bytes < PAGE_BYTES;
      database.exec(isFull ? 'ROLLBACK' : sql);
      if (isFull) throw new Error('database or disk is full');
    }
    prepareSync = (statement: NativeStatement, sql: string) => void (statement.prepared = database.prepare(sql));
  }

  const module = {
    defaultDatabaseDirectory: '/databases',
    ensureDatabasePathExistsSync() {},
    NativeDatabase,
    NativeStatement,
  };
  return {database, module};
}
