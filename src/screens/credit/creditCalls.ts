import type {Avatar} from '@/core/look/avatarSource';
import type {Opener} from '@/core/navigation/opener';
import {API_PATHS} from '@/core/network/apiPaths';
import {Reading} from '@/core/readings/Reading';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {DEVICE_EVENTS, emitDeviceEvent} from '@/core/store/deviceEvents';
import type {Amount, Sparse} from '@/core/store/userRecord';

/** One row of a member's list. */
export type CreditPlayer = {UserId: string} & Sparse<{
  FullName: string;
  /** The member's alias for him. */
  Comment: string;
  UID: string;
  AvatarId: Avatar;
  AvatarImg: string;
  /** His credit points. */
  CashBalance: Amount;
  RewardBalance: Amount;
  /** Anything but 0: forbidden, as of the reading. What shows it asks `playerStatuses`. */
  Status: number;
}>;

/** The player's points and chips, and the member's own credit. */
export type CreditInfo = Sparse<{PlayerBalance: Amount; PlayerReward: Amount; MemberBalance: Amount}>;

/** A row with the answer about him laid over it. */
export type OpenedPlayer = CreditPlayer & CreditInfo;

export const creditOf = new Reading<CreditInfo, {UserId: string}>({api: API_PATHS.API_GET_CREDIT_INFO});

/** What a tap on a listed player does before it opens a screen. */
export function handleContactDetail(screen: Opener, row: CreditPlayer, open: (player: OpenedPlayer) => void) {
  const {dispatch} = screen.props;
  dispatch(
    creditOf.ask({UserId: row.UserId}, (info) => {
      dispatch({type: ACTION_TYPES.APP_GET_CREDIT_INFO, payload: {...info}});
      if (screen.isOnTop()) open({...row, ...info});
    }),
  );
}

/** Has every list of players read again. */
export const refreshPlayerLists = () => emitDeviceEvent(DEVICE_EVENTS.CREDIT_CONTACTS_REFRESH_EVENT);
