/*
 * Works out a user's real-name state from the account alone, without storing anything.
 */
import {ACCOUNTS, isReadyMade, type Account} from '../world';

export const RealNameStatus = {neverApplied: -1, verified: 0, waiting: 1, failed: 2};

/** The other ready-made accounts are verified. */
const UNVERIFIED: Partial<Record<string, number>> = {
  [ACCOUNTS.secondPlayer.Code]: RealNameStatus.waiting,
  [ACCOUNTS.playerWithoutPin.Code]: RealNameStatus.neverApplied,
};

export function realNameOf(account: Account) {
  const {neverApplied, verified} = RealNameStatus;
  // An account that is not ready-made has never applied and gets an empty `RealName`; the second
  // player gets 1 with his `NickName`.
  const status = isReadyMade(account) ? (UNVERIFIED[account.Code] ?? verified) : neverApplied;
  return {UserIsRealNameStatus: status, RealName: status === neverApplied ? '' : account.NickName};
}
