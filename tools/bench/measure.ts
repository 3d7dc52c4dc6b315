import initSqlJs from 'sql.js';
import {LocalDb} from '../../src/core/database/localDb';
import {schemaVersion, tables} from '../../src/core/database/schema';
import {setConnection} from '../../src/core/database/withDb';
import {sqlJs} from '../../src/platform/storage/sqlJs';

/** A new database in memory for the services, of which no failure goes unnoticed. */
export async function openDb(onWrite?: () => void) {
  const {Database} = await initSqlJs();
  const db = new LocalDb(sqlJs(new Database(), onWrite), tables, schemaVersion);
  const onFailure = (error: unknown) => {
    throw error;
  };
  setConnection({db, onFailure});
  return db;
}

/** Prints how long `work` took, as one line. */
export function measure<T>(label: string, work: () => T) {
  const start = performance.now();
  const result = work();
  process.stdout.write(`${label}: ${(performance.now() - start).toFixed(1)} ms\n`);
  return result;
}
