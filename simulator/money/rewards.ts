/*
 * Lets a signed-in user ask whether a granted reward has been received, and receive it once, which
 * books its amount under the reward's own balance type and currency.
 */
import {TransactionType} from '../../src/components/transactions/transactionTypes';
import {refuse, signedIn, type Area, type SignedInCall} from '../area';
import {historyOf} from './past';

type RewardBody = {RewardId?: number | string; ActionDate?: string};

/**
 * The id may come as text and is converted; the date must equal the grant's exactly.
 */
const findGrant = ({world, account, body}: SignedInCall<RewardBody>) =>
  historyOf(world, account).rewards.find(
    ({reward}) => reward.Reward === Number(body.RewardId) && reward.RewardDateTime === body.ActionDate,
  ) ?? refuse('E106');

export const rewardsArea: Area = {
  api: {
    AngPaoApi: {
      '/Reward/QueryReward': signedIn<RewardBody>((call) => ({IsReceive: findGrant(call).IsReceive})),
      '/Reward/Receive': signedIn<RewardBody>((call) => {
        const grant = findGrant(call);
        if (grant.IsReceive) refuse('E100');
        // Marked on the stored grant itself, so a second call meets the E100 above and books
        // nothing.
        grant.IsReceive = true;
        const {Amount, BalanceType, Currency} = grant.reward;
        historyOf(call.world, call.account).book(TransactionType.RewardWallet, Amount, {BalanceType, Currency});
      }),
    },
  },
};
