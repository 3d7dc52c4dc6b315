import {API_PATHS, type ApiPath} from '@/core/network/apiPaths';
import {ownText} from '@/i18n';

export type PaymentTextName = 'mayBePaid' | 'payAgain' | 'cannotTell' | 'earlier';

/** Of most kinds the texts speak alike. A member who gives a new player his first credit reads of the player. */
export const paymentText = (name: PaymentTextName, kind?: ApiPath) =>
  ownText(kind === API_PATHS.API_CREDIT_CREATE_PLAYER ? `player_${name}` : name);
