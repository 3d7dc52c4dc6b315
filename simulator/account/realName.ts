/*
 * Keeps one real-name record for each account object that has been asked about or set.
 * `realNameOf` makes the record on first reading, and `setRealName` replaces it as a whole. The
 * map holds its keys weakly, so a record does not keep its account alive.
 */
import {ACCOUNTS, isReadyMade, type Account} from '../world';

export const RealNameStatus = {neverApplied: -1, verified: 0, waiting: 1, failed: 2, exception: 8, cancelled: 10};

export type RealNameRecord = {
  UserIsRealNameStatus: number;
  RealName: string;
  /** The other account that vouched for this one. */
  UID?: string;
  BankCode?: string;
  BankName?: string;
  BankAccountNo?: string;
  Currency?: string;
  Information?: string;
  Voucher?: string;
  Reason?: string;
  ApplyDate?: string;
};

/** The other ready-made accounts are verified. */
const UNVERIFIED: Partial<Record<string, number>> = {
  [ACCOUNTS.secondPlayer.Code]: RealNameStatus.waiting,
  [ACCOUNTS.playerWithoutPin.Code]: RealNameStatus.neverApplied,
};

/** Every world has accounts of its own, so these need none. */
const records = new WeakMap<Account, RealNameRecord>();

/**
 * A ready-made account is verified unless `UNVERIFIED` lists its code, and any other account has
 * not applied yet. Such an account gets no bank fields. For the rest the account number is built
 * from the user code, so code 123 would give 5140000123.
 */
function firstRecord(account: Account): RealNameRecord {
  const {neverApplied, verified} = RealNameStatus;
  const status = isReadyMade(account) ? (UNVERIFIED[account.Code] ?? verified) : neverApplied;
  if (status === neverApplied) return {UserIsRealNameStatus: status, RealName: ''};
  const bank = {BankCode: 'MAY_MYR', BankName: 'Maybank', BankAccountNo: `5140000${account.Code}`, Currency: 'MYR'};
  return {UserIsRealNameStatus: status, RealName: account.NickName, ...bank};
}

/**
 * Stores the record even on a mere reading, so later calls return the same object and a change
 * made to it lasts.
 */
export function realNameOf(account: Account): RealNameRecord {
  const record = records.get(account) ?? firstRecord(account);
  records.set(account, record);
  return record;
}

export const setRealName = (account: Account, record: RealNameRecord) => void records.set(account, record);
