import {pages} from '../../../src/core/navigation/pages';
import {isScreen, type ScreenName} from '../../../src/core/navigation/routeKinds';
import {ACCOUNT_SAMPLES} from './account';
import {CHAT_SAMPLES} from './chat';
import {CREDIT_SAMPLES} from './credit';
import {GAMES_SAMPLES} from './games';
import {PAYMENTS_SAMPLES} from './payments';
import {RED_PACKETS_SAMPLES} from './redPackets';
import type {NeedsSample, Samples, Stage} from './sample';
import {WALLET_SAMPLES} from './wallet';

const SAMPLES: Samples & Required<Pick<Samples, NeedsSample>> = {
  ...ACCOUNT_SAMPLES,
  ...WALLET_SAMPLES,
  ...PAYMENTS_SAMPLES,
  ...GAMES_SAMPLES,
  ...CHAT_SAMPLES,
  ...RED_PACKETS_SAMPLES,
  ...CREDIT_SAMPLES,
};

/** Those without a sample come last: some show what the others have put into the store. */
export const ROUTES = Object.keys({...SAMPLES, ...pages}).filter(isScreen);

export const isCreditRoute = (name: ScreenName) => name.startsWith('C_');

export async function paramsOf(name: ScreenName, stage: Stage): Promise<object> {
  const sample = SAMPLES[name];
  return typeof sample === 'function' ? sample(stage) : (sample ?? {});
}
