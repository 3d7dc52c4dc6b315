import {parseDate} from '@/core/basics/dateUtil';
import {findAccount} from './account';
import type {LocalDb} from './localDb';
import {push, systemMessage, type Push} from './schema';
import type {New} from './table';
import {withDb, writeDb} from './withDb';

type PushCounters = Partial<Omit<Push, 'userCode'>>;
type SystemMessage = Omit<New<typeof systemMessage>, 'account'>;

const KEPT_FOR_MS = 7 * 24 * 60 * 60 * 1000;
const PUSH_TYPES = {friend: '1', transaction: '2', order: '3'};

const less = (count: number, by: number) => Math.max(count - by, 0);
const unreadOf = (userCode: string) => ({account: userCode, isRead: 0});

function countersOf(db: LocalDb, userCode: string) {
  return db.first(push, {userCode}) ?? {noticeNum: 0, msgNum: 0, orderNum: 0, transactionNum: 0};
}

function storeCounters(db: LocalDb, userCode: string, counters: PushCounters) {
  db.put(push, {...counters, userCode});
  return counters;
}

/** Each user's unread counters and system messages. Callbacks run after the write, so that they cannot undo it. */
export const pushInfo = {
  /** The counters that are not given stay. */
  changePushInfo: (userCode: string, counters: PushCounters) =>
    withDb(undefined, (db) => void storeCounters(db, userCode, counters)),

  /** @unused The stored messages, followed by `list`. */
  getSystemPushInfo: (userCode: string, list: SystemMessage[] = []) =>
    withDb(list, (db): SystemMessage[] => [...db.all(systemMessage, {account: userCode}), ...list]),

  /** @unused Marks all messages of a type read. */
  readSystemTypeInfo(userCode: string, PushType: string, callback?: (counters: PushCounters) => void) {
    const counters = writeDb(undefined, (db) => {
      if (!findAccount(db, userCode)) return;
      const read = db.update(systemMessage, {...unreadOf(userCode), PushType}, {isRead: 1});
      const old = countersOf(db, userCode);
      return storeCounters(db, userCode, {
        noticeNum: less(old.noticeNum, read),
        msgNum: PushType === PUSH_TYPES.friend ? 0 : old.msgNum,
        orderNum: PushType === PUSH_TYPES.order ? 0 : old.orderNum,
        transactionNum: PushType === PUSH_TYPES.transaction ? 0 : old.transactionNum,
      });
    });
    if (counters) callback?.(counters);
  },

  /** @unused Marks one message read. The callback is given no counters when none have changed. */
  readSystemPushInfo(userCode: string, PushId: string, PushType: string, callback?: (counters?: PushCounters) => void) {
    const outcome = writeDb<{counters?: PushCounters} | 'no account'>({}, (db) => {
      if (!findAccount(db, userCode)) return 'no account';
      if (!db.update(systemMessage, {...unreadOf(userCode), PushId}, {isRead: 1})) return {};
      const old = countersOf(db, userCode);
      const counters = storeCounters(db, userCode, {
        noticeNum: db.count(systemMessage, unreadOf(userCode)),
        transactionNum: less(old.transactionNum, PushType === PUSH_TYPES.transaction ? 1 : 0),
        orderNum: less(old.orderNum, PushType === PUSH_TYPES.order ? 1 : 0),
      });
      return {counters};
    });
    if (outcome !== 'no account') callback?.(outcome.counters);
  },

  /** @unused Counts the unread messages anew and stores that as `noticeNum`. */
  getUnReadPushInfo(userCode: string, callback?: (count: number) => void) {
    const count = writeDb(undefined, (db) => {
      if (!findAccount(db, userCode)) return;
      return storeCounters(db, userCode, {noticeNum: db.count(systemMessage, unreadOf(userCode))}).noticeNum;
    });
    if (count !== undefined) callback?.(count);
  },

  /** @unused Adds the messages that are new, and drops those stored before that are older than a week. */
  saveSystemPushInfo: (userCode: string, list: readonly SystemMessage[]) =>
    writeDb(undefined, (db) => {
      if (!findAccount(db, userCode)) return;
      const isOld = (time: string | null) => Date.now() - parseDate(time).getTime() > KEPT_FOR_MS;
      const old = db.all(systemMessage, {account: userCode}).filter(({Time}) => isOld(Time));
      for (const item of list) {
        const key = {account: userCode, PushId: item.PushId};
        if (!db.count(systemMessage, key)) db.insert(systemMessage, {...item, ...key});
      }
      for (const {PushId} of old) db.delete(systemMessage, {account: userCode, PushId});
    }),
};
