/*
 * Answers a signed-in user with fixed report figures, which `reportOf` picks by the kind of
 * account, together with a closing date.
 */
import {isSubAgent} from '../../src/core/config/roles';
import {UserType} from '../../src/core/config/userTypes';
import type {UserReport} from '../../src/core/store/userRecord';
import {signedIn, type Area} from '../area';
import {PAST_EVERYWHERE, platformDate} from '../clock';
import {isReadyMade, type Account} from '../world';

/** Of the players whom the user has brought in. The turnover is in dollars. */
export function reportOf(account: Account): UserReport {
  const {UserType: type} = account;
  // Asked before the type, so an account that was registered later starts from zero whatever its
  // type is.
  if (!isReadyMade(account)) return {NewPlayerCount: 0, ActivePlayerCount: 0, FightAmount: 0};
  if (type === UserType.CASH_MEMBER) return {NewPlayerCount: 46, ActivePlayerCount: 128, FightAmount: 58_214.75};
  // Members are dealt with above, so this catches the types other than agents, and just agents
  // reach the question of sub-agents below.
  if (type !== UserType.CASH_AGENT) return {NewPlayerCount: 12, ActivePlayerCount: 7, FightAmount: 4820.5};
  return isSubAgent(account)
    ? {NewPlayerCount: 318, ActivePlayerCount: 1742, FightAmount: 764_390.2}
    : {NewPlayerCount: 2406, ActivePlayerCount: 15_873, FightAmount: 6_318_502.4};
}

/** The summary of the operating report. */
export const reportArea: Area = {
  api: {
    AccountApi: {
      '/Home/GetUserReport': signedIn(({account}) => ({
        ClosingDate: platformDate(Date.now() - PAST_EVERYWHERE).slice(0, 10),
        UserReport: reportOf(account),
      })),
    },
  },
};
