import {SCREEN_KINDS, isScreen, type ScreenName} from '../../../src/core/navigation/routeKinds';
import {ACCOUNT_SAMPLES} from './account';
import {CHAT_SAMPLES} from './chat';
import {CREDIT_SAMPLES} from './credit';
import {FRIENDS_SAMPLES} from './friends';
import {GAMES_SAMPLES} from './games';
import {GROUPS_SAMPLES} from './groups';
import {PAYMENTS_SAMPLES} from './payments';
import {RED_PACKETS_SAMPLES} from './redPackets';
import type {NeedsSample, Samples, Stage} from './sample';
import {SECURITY_SAMPLES} from './security';
import {WALLET_SAMPLES} from './wallet';

const SAMPLES: Samples & Required<Pick<Samples, NeedsSample>> = {
  ...ACCOUNT_SAMPLES,
  ...SECURITY_SAMPLES,
  ...WALLET_SAMPLES,
  ...PAYMENTS_SAMPLES,
  ...GAMES_SAMPLES,
  ...CHAT_SAMPLES,
  ...GROUPS_SAMPLES,
  ...RED_PACKETS_SAMPLES,
  ...FRIENDS_SAMPLES,
  ...CREDIT_SAMPLES,
};

/** Those without a sample come last: some show what the others have put into the store. */
export const ROUTES = Object.keys({...SAMPLES, ...SCREEN_KINDS}).filter(isScreen);

export const isCreditRoute = (name: ScreenName) => name.startsWith('C_');

export async function paramsOf(name: ScreenName, stage: Stage): Promise<object> {
  const sample = SAMPLES[name];
  return typeof sample === 'function' ? sample(stage) : (sample ?? {});
}
