import type {Live, LocalDb} from './localDb';
import type {Table} from './table';

type Connection = {db: LocalDb; onFailure: (error: unknown) => void};

let connection: Connection | undefined;

/** For those who open the database. Kept apart from them, so that the services import nothing of the device. */
export function setConnection(opened: Connection | undefined) {
  connection = opened;
}

/**
 * How every service reaches the database. Gives `otherwise` while it is not open and when `work` throws; the error
 * goes to the crash reporter. `work` is no transaction by itself: see `writeDb`.
 */
export function withDb<T>(otherwise: T, work: (db: LocalDb) => T): T {
  if (!connection) return otherwise;
  const {db, onFailure} = connection;
  try {
    return work(db);
  } catch (error) {
    onFailure(error);
    return otherwise;
  }
}

/** `withDb` as one transaction: a failure undoes all of `work`. */
export const writeDb = <T>(otherwise: T, work: (db: LocalDb) => T) =>
  withDb(otherwise, (db) => db.write(() => work(db)));

/** `withDb` as a result that follows later writes to `tables`. */
export function liveDb<T>(otherwise: T, tables: Table[], read: (db: LocalDb) => T): Live<T> {
  if (!connection) return {get: () => otherwise, listen: () => () => {}};
  const {db, onFailure} = connection;
  const {get, listen} = db.live(tables, () => withDb(otherwise, read));
  return {
    get,
    listen: (listener) =>
      listen(() => {
        // The write is committed by now: a listener's mistake must not make it look failed.
        try {
          listener();
        } catch (error) {
          onFailure(error);
        }
      }),
  };
}
