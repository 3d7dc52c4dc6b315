import type {Avatar} from '@/core/look/avatarSource';
import type {Opener} from '@/core/navigation/opener';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type RequestDescription} from '@/core/network/callApi';
import type {Sparse} from '@/core/store/userRecord';

/** The `Status` of a player who is the user's friend. */
export const IS_FRIEND = 2;

/** The refusals of a friend request that are told in an alert. */
export const REQUEST_REFUSALS: readonly string[] = ['E245', 'E246'];

/** One player as the user sees him. */
export type SinglePlayerInfo = Sparse<{
  Status: number;
  UserId: string;
  /** What requests about him take, and the `chatCode` of the chat with him. */
  FriendUserId: string;
  UID: string;
  FullName: string;
  /** The user's alias for him, else his own name. */
  Name: string;
  AvatarId: Avatar;
  AvatarImg: string;
  SignatureInfo: string;
  AccessCode: string;
  Currency: string;
  FriendUserType: number;
  IsFriendRealName: boolean;
  /** He may be added only once he is verified. */
  IsAddFriendRealName: boolean;
  /** He may be paid only once he is verified. */
  IsTransferRealName: boolean;
  IsMajorShareholders: boolean;
}>;

declare module '@/core/navigation/params' {
  interface RouteParams {
    friendDetail: SinglePlayerInfo;
    friendAdd: SinglePlayerInfo;
  }
}

type Handling = Pick<RequestDescription, 'failCatch' | 'failOut' | 'noRepeat' | 'patience'>;

export const doUserGet = (UserId: string, success: (player: SinglePlayerInfo) => void, handling?: Handling) =>
  callApi<SinglePlayerInfo | null>({
    ...handling,
    api: API_PATHS.API_GET_SINGLE_CONTACTS,
    body: JSON.stringify({UserId, QueryMode: 1}),
    success: (player) => success(player ?? {}),
  });

/** Sends a friend request. */
export const doFriendAdd = (UserId: string, success: () => void, handling?: Handling) =>
  callApi({...handling, api: API_PATHS.API_ADD_FRIEND, body: JSON.stringify({UserId}), success});

/** An empty `NickName` takes the alias away. */
export const doAliasChange = (change: {UserId: string; NickName: string; FullName: string}, success: () => void) =>
  callApi({api: API_PATHS.API_CONTACT_ALIAS_CHANGE, body: JSON.stringify(change), success});

/** A friend's card, a stranger's with the button that asks him, or the user's own. */
export function openPlayerCard(screen: Opener, userId: string, handling?: Handling) {
  const {dispatch} = screen.props;
  const {Code, NickName, UID, AvatarId, AvatarImg} = dispatch((_, getState) => getState().user);
  if (userId === Code) return screen.navPush('friendAdd', {FullName: NickName, UID, UserId: Code, AvatarId, AvatarImg});
  const open = (player: SinglePlayerInfo) => {
    if (!Object.keys(player).length || !screen.isOnTop()) return;
    screen.navPush(player.Status === IS_FRIEND ? 'friendDetail' : 'friendAdd', player);
  };
  dispatch(doUserGet(userId, open, handling));
}
