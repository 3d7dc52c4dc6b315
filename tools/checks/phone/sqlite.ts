import initSqlJs, {type SqlValue, type Statement} from 'sql.js';

/** The native half of expo-sqlite, on a real database in memory. */
export async function pretendedSqlite() {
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
      // The script of the start before is still closing the file.
      if (sql.includes('journal_mode') && !/busy_timeout = [1-9].*journal_mode/.test(sql))
        throw new Error('database is locked');
      database.exec(sql);
    }
    prepareSync = (statement: NativeStatement, sql: string) => void (statement.prepared = database.prepare(sql));
  }

  return {database, module: {defaultDatabaseDirectory: '/databases', NativeDatabase, NativeStatement}};
}
