import type {Friend} from '@/core/database/contacts';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {AppThunk} from '@/core/store/state';
import type {SinglePlayerInfo} from '@/domain/friends/players';

/** A friend's profile as the local list takes it. */
export const asFriend = (player: SinglePlayerInfo): Friend & {FullName: string} => ({
  ...player,
  FriendUserId: player.FriendUserId ?? player.UserId ?? '',
  AvatarId: Number(player.AvatarId) || 0,
  Name: player.Name ?? player.FullName ?? '',
  FullName: player.FullName ?? '',
});

/** Gives the chat with a friend his present name and picture. */
export const doChatUpdate =
  (friend: Friend): AppThunk =>
  (dispatch, getState) => {
    const payload = {...friend, FriendUserCode: friend.FriendUserId, userCode: getState().user.Code};
    dispatch({type: ACTION_TYPES.APP_CHAT_UPDATE_SINGLE_INFO, payload});
  };
