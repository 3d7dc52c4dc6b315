import {reportError} from '@/platform/services/crashReports';
import {keyValue} from '@/platform/storage/keyValue';
import {openSqlite, setSqliteAside} from '@/platform/storage/sqlite';
import {LocalDb} from './localDb';
import {schemaVersion, tables} from './schema';
import {setConnection} from './withDb';

const FILE_NAME = 'local.db';
/** Set when damage shows while the app runs. The file is replaced at the next start, when nobody relies on it. */
const DAMAGED_KEY = 'APP_DATABASE_DAMAGED';

let opening: Promise<void> | undefined;

/**
 * Opens the database, once, for the services (which reach it by `withDb`, `writeDb` and `liveDb` of `withDb.ts`;
 * tests call `openForTests`). Never rejects: when the file cannot be opened, the services give their empty values.
 * A damaged file is set aside and a new one started.
 *
 * In the browser only one tab can have the database. When another has it, `onOtherTab` is called and the promise
 * stays pending until that tab is closed: tell the user so from the call until the promise resolves.
 */
export function openLocalDb(onOtherTab?: () => void): Promise<void> {
  return (opening ??= openSoundFile(onOtherTab).catch(reportError));
}

async function openSoundFile(onOtherTab?: () => void) {
  const open = async () => new LocalDb(await openSqlite(FILE_NAME, onOtherTab), tables, schemaVersion);
  const openNew = async () => {
    await setSqliteAside(FILE_NAME, onOtherTab);
    await keyValue.remove(DAMAGED_KEY).catch(reportError);
    return open();
  };
  const wasDamaged = await keyValue.get(DAMAGED_KEY).catch(reportError);
  const db = wasDamaged
    ? await openNew()
    : await open().catch((error: unknown) => {
        if (!isDamage(error)) throw error;
        reportError(error);
        return openNew();
      });
  setConnection({db, onFailure});
}

function onFailure(error: unknown) {
  reportError(error);
  if (isDamage(error)) keyValue.set(DAMAGED_KEY, 'true').catch(reportError);
}

/** SQLite's own words. A locked file or a full disk is no damage: the data is still there for the next start. */
const isDamage = (error: unknown) =>
  /disk image is malformed|malformed database schema|file is not a database/.test(String(error));
