import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type RequestDescription} from '@/core/network/callApi';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {sliceReducer} from '@/core/store/sliceReducer';
import type {AppThunk} from '@/core/store/state';
import type {Amount, Sparse} from '@/core/store/userRecord';
import type {CreditPlayer} from './creditCalls';

/**
 * Whom a member has forbidden to play. The platform's request names no status but turns it over, so a switch that shows
 * an old one would do the opposite of what it says.
 */
type PlayerStatuses = {
  /** By user id. Absent while nobody knows. */
  isForbidden: Partial<Record<string, boolean>>;
  /** How often one was turned over, or may have been. */
  turns: number;
};

declare module '@/core/store/actions' {
  interface ActionShapes {
    CREDIT_PLAYERS_READ: {payload: CreditPlayer[]};
    /** Without `isForbidden` it is in doubt. */
    CREDIT_PLAYER_TURNED: {payload: {UserId: string; isForbidden?: boolean}};
  }
}

declare module '@/core/store/state' {
  interface RootState {
    playerStatuses: PlayerStatuses;
  }
}

const unread: PlayerStatuses = {isForbidden: {}, turns: 0};

export const playerStatusesReducer = sliceReducer(unread, {
  [ACTION_TYPES.CREDIT_PLAYERS_READ](state, {payload}) {
    for (const {UserId, Status} of payload) state.isForbidden[UserId] = Number(Status ?? 0) !== 0;
  },
  [ACTION_TYPES.CREDIT_PLAYER_TURNED](state, {payload: {UserId, isForbidden}}) {
    state.isForbidden[UserId] = isForbidden;
    state.turns++;
  },
  [ACTION_TYPES.APP_LOGOUT]: () => unread,
});

export type PlayerList = Sparse<{List: CreditPlayer[]; MemberBalance: Amount}>;

/** A member's players, and with them their statuses. */
export const readPlayers =
  (
    then: (list: PlayerList) => void = () => {},
    handling: Pick<RequestDescription, 'loading' | 'failOut' | 'failCatch' | 'done'> = {},
  ): AppThunk =>
  (dispatch, getState) => {
    const {turns} = getState().playerStatuses;
    dispatch(
      callApi<PlayerList | null>({
        api: API_PATHS.API_GET_CREDIT_PLAYER_LIST,
        ...handling,
        success(answer) {
          // One that was asked for before a status was turned over may still tell the old one.
          if (answer?.List && turns === getState().playerStatuses.turns)
            dispatch({type: ACTION_TYPES.CREDIT_PLAYERS_READ, payload: answer.List});
          then(answer ?? {});
        },
      }),
    );
  };
