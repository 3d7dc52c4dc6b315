import {deviceUuid} from './schema';
import {withDb, writeDb} from './withDb';

/** The device's UUID in the database. Screens ask `AppStorage`, which has it a second time. */
export const storedUuid = {
  /** A device keeps its first UUID. */
  initUUID: async (uuid: string) =>
    writeDb(undefined, (db) => {
      if (!db.count(deviceUuid)) db.insert(deviceUuid, {uuid});
    }),

  getUUID: async () => withDb(null, (db) => db.first(deviceUuid, {})?.uuid ?? null),

  /** False too when the database does not answer. */
  hasNoUUID: () => withDb(false, (db) => db.count(deviceUuid) === 0),
};
