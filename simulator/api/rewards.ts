/*
 * Keeps a list of grants for each world and lets a user receive each of his own once. Granting
 * only adds to the list; the balance changes when the user calls "/Reward/Receive".
 */
import {refuse, signedIn, type Area, type SignedInCall} from '../area';
import {ACCOUNTS, areaState, type Account, type World} from '../world';
import {credit} from './balances';

/** As notices and system messages carry it. A `BalanceType` of 0 is cash, any other chips. */
export type Reward = {Reward: number; RewardDateTime: string; BalanceType: number; Currency: string; Amount: number};

/** Waits for the first player in every new world. */
export const WELCOME_REWARD: Reward = {
  Reward: 9001,
  RewardDateTime: '2026-01-05 12:00:00',
  BalanceType: 0,
  Currency: 'MYR',
  Amount: 88.8,
};

const grantsOf = areaState(() => [{Code: ACCOUNTS.player.Code, reward: WELCOME_REWARD, IsReceive: false}]);

export function grantReward(world: World, {Code, Currency}: Account, Amount: number, BalanceType = 0): Reward {
  const grants = grantsOf(world);
  // The list starts with the welcome reward, so the first one granted here gets 9001 + 1 = 9002.
  // Numbers stay unique only while no grant is removed. The date is the welcome reward's.
  const reward = {...WELCOME_REWARD, Reward: WELCOME_REWARD.Reward + grants.length, BalanceType, Currency, Amount};
  grants.push({Code, reward, IsReceive: false});
  return reward;
}

type RewardBody = {RewardId?: number | string; ActionDate?: string};

/**
 * Number and date must both match, and the grant must be the caller's own. "9001" works as well as
 * 9001; a missing `RewardId` becomes NaN, which equals nothing, and ends in E106.
 */
const findGrant = ({world, account, body}: SignedInCall<RewardBody>) =>
  grantsOf(world).find(
    ({Code, reward}) =>
      Code === account.Code && reward.Reward === Number(body.RewardId) && reward.RewardDateTime === body.ActionDate,
  ) ?? refuse('E106');

export const rewardsArea: Area = {
  api: {
    AngPaoApi: {
      '/Reward/QueryReward': signedIn<RewardBody>((call) => ({IsReceive: findGrant(call).IsReceive})),
      '/Reward/Receive': signedIn<RewardBody>((call) => {
        const grant = findGrant(call);
        if (grant.IsReceive) refuse('E100');
        grant.IsReceive = true;
        const {BalanceType, Amount} = grant.reward;
        credit(call.world, call.account, BalanceType === 0 ? 'CashBalance' : 'RewardBalance', Amount);
      }),
    },
  },
};
