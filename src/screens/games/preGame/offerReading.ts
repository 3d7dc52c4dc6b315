import {API_PATHS} from '@/core/network/apiPaths';
import {Reading} from '@/core/readings/Reading';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {PlatformOffer} from './platformOffer';

type Question = {PlatformCode: string; UserCode: string; Language: string; Currency?: string};

/** The balance in there counts for this currency, or for the credit area, which names none. */
export const platformOffer = new Reading<PlatformOffer, Question>({
  api: API_PATHS.API_GET_GAME_CURRENCY,
  // Whatever becomes unknown here, the store goes on telling where the credit was seen last.
  fill:
    (offer, {PlatformCode, Currency}) =>
    (dispatch) =>
      offer && dispatch({type: ACTION_TYPES.APP_WALLET_REFRESH_GAME, payload: {...offer, PlatformCode, Currency}}),
});
