import {deviceUuid} from './schema';
import {withDb, writeDb} from './withDb';

/** The device's UUID in the database. Screens ask `AppStorage`, which also knows where it lies when this fails. */
export const storedUuid = {
  /** Whether it was stored. A device keeps its first UUID. */
  initUUID: async (uuid: string) =>
    writeDb(false, (db) => {
      if (db.count(deviceUuid)) return false;
      db.insert(deviceUuid, {uuid});
      return true;
    }),

  getUUID: async () => withDb(null, (db) => db.first(deviceUuid, {})?.uuid ?? null),

  /** False too when the database does not answer. */
  hasNoUUID: () => withDb(false, (db) => db.count(deviceUuid) === 0),
};
