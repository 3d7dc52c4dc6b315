import type {LocalDb} from './localDb';
import {account, push} from './schema';

export const findAccount = (db: LocalDb, userCode: string) => db.first(account, {id: userCode});

/** The user's account, which is created with its counters when it is missing. */
export function ensureAccount(db: LocalDb, userCode: string) {
  return db.write(() => {
    if (!findAccount(db, userCode)) {
      db.insert(account, {id: userCode});
      db.put(push, {userCode});
    }
    return findAccount(db, userCode)!;
  });
}
