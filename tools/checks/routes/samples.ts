import {ACCOUNT_SAMPLES} from './account';
import {CHAT_SAMPLES} from './chat';
import {CREDIT_SAMPLES} from './credit';
import {FRIENDS_SAMPLES} from './friends';
import {GAMES_SAMPLES} from './games';
import {GROUPS_SAMPLES} from './groups';
import {PAYMENTS_SAMPLES} from './payments';
import {RED_PACKETS_SAMPLES} from './redPackets';
import type {Samples} from './sample';
import {SECURITY_SAMPLES} from './security';
import {WALLET_SAMPLES} from './wallet';

export const SAMPLES: Samples = {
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
