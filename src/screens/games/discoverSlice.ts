import {ACTION_TYPES} from '@/core/store/actionTypes';
import {sliceReducer} from '@/core/store/sliceReducer';
import {PLAYING, type GamePlatform} from './gamePlatform';

type DiscoverState = {
  /** The platforms of the type that was asked for. */
  games: GamePlatform[];
  /** The user's credit sits in a platform, of whichever type. */
  playing: boolean;
};

declare module '@/core/store/state' {
  interface RootState {
    discover: DiscoverState;
  }
}

declare module '@/core/store/actions' {
  interface ActionShapes {
    /** `status` is a platform type, or -1 for all. */
    APP_GET_PLANT_FORM_GAMES: {payload?: readonly GamePlatform[] | null; status: number};
  }
}

const ALL_TYPES = -1;
const NOTHING_FOUND: DiscoverState = {games: [], playing: false};

/** @unused Nothing reads it. */
export const discoverReducer = sliceReducer(NOTHING_FOUND, {
  [ACTION_TYPES.APP_GET_PLANT_FORM_GAMES](_, {payload, status}) {
    if (!payload) return NOTHING_FOUND;
    return {
      games: payload.filter((game) => status === ALL_TYPES || game.PlatformType === status).map((game) => ({...game})),
      playing: payload.some(({PlatformStatus}) => PlatformStatus === PLAYING),
    };
  },
  [ACTION_TYPES.APP_LOGOUT]: () => NOTHING_FOUND,
});
