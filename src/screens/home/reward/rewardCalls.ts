import {API_PATHS} from '@/core/network/apiPaths';
import {callApi} from '@/core/network/callApi';

/** A notice's additional data or a system message's `ExtendedData`, whose fields may be texts or numbers. */
export type RewardRecord = {
  Reward?: unknown;
  RewardDateTime?: unknown;
  /** 0 is cash, anything else chips. */
  BalanceType?: unknown;
  Currency?: unknown;
  Amount?: unknown;
};

const bodyOf = ({Reward, RewardDateTime}: RewardRecord) =>
  JSON.stringify({RewardId: Reward, ActionDate: RewardDateTime});

export const doRewardQuery = (reward: RewardRecord, then: (isClaimed: boolean) => void) =>
  callApi<{IsReceive?: boolean} | null>({
    api: API_PATHS.API_REWARD_QUERY,
    body: bodyOf(reward),
    success: (answer) => then(Boolean(answer?.IsReceive)),
  });

export const doRewardReceive = (reward: RewardRecord, outcome: Record<'success' | 'failOut' | 'done', () => void>) =>
  callApi({api: API_PATHS.API_REWARD_RECEIVE, body: bodyOf(reward), ...outcome});
