import {exact} from '@/components/money/amount';
import type {Avatar} from '@/core/look/avatarSource';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {sliceReducer} from '@/core/store/sliceReducer';
import type {Amount, Sparse} from '@/core/store/userRecord';

/** A player who has no referrer yet. */
type FoundPlayer = {UserId: string; PlayerName: string; PhoneNo: string; AvatarId: number};

type Listed = {UserId: string} & Sparse<{UID: string; AvatarId: Avatar; AvatarImg: string; Status: number}>;

/** `Status` is `IS_FRIEND` for a friend. */
export type PlayerSearchInfo = Listed & Sparse<{PlayerName: string}>;

/** `Status` is one of `REQUEST_STATUS`. */
export type FriendApplyRecord = Listed & Sparse<{NickName: string}>;

/** The credit player whom a fast top-up is for, and the member's own credit. */
type CurrentPlayer = {
  UserId: string;
  UID: string;
  FullName: string;
  AvatarId: number | string;
  PlayerBalance: Amount;
  PlayerReward: Amount;
  MemberBalance: Amount;
  IsSettingServicePassWord: boolean | string;
};

type ContactsState = CurrentPlayer & {
  /** The current player's alias. */
  Comment: string;
  newFriends: PlayerSearchInfo[];
  friendsRecord: FriendApplyRecord[];
  playersList: FoundPlayer[];
  /** 1 while a reply to one of the user's friend requests is unseen. */
  newFriendsNum: number;
};

declare module '@/core/store/state' {
  interface RootState {
    contacts: ContactsState;
  }
}

declare module '@/core/store/actions' {
  interface ActionShapes {
    APP_INITPLAYERS: {payload: FoundPlayer[]};
    APP_GET_PLAYERS: {payload: {rows?: FoundPlayer[] | null} | null};
    APP_GET_FRIEND: {payload?: PlayerSearchInfo[] | null};
    APP_GET_FRIEND_APPLY: {payload?: FriendApplyRecord[] | null};
    APP_CREDIT_ADD_PLAYER: {payload: {Amount: Amount}};
    APP_SET_PLAYER_INFO: {payload: Sparse<CurrentPlayer>};
    APP_SET_PLAYER_COMMENT: {payload: string};
    APP_SET_PLAYER_NICKNAME: {payload: {Comment: string; FullName: string}};
    APP_SET_PLAYER_AVATAR: {payload: number | string};
    /** Announces a player's record, like `APP_REFRESH_CHAT_CONTACTS_INFO`. The slice holds no contacts to update. */
    APP_GET_CREDIT_INFO: {payload: object};
    APP_REFRESH_CHAT_CONTACTS_INFO: {payload: object; isUpdate: boolean};
  }
}

const playerOf = (given: Sparse<CurrentPlayer>): CurrentPlayer => ({
  UserId: given.UserId ?? '',
  UID: given.UID ?? '',
  FullName: given.FullName ?? '',
  AvatarId: given.AvatarId ?? '',
  PlayerBalance: given.PlayerBalance ?? '',
  PlayerReward: given.PlayerReward ?? '',
  MemberBalance: given.MemberBalance ?? '',
  IsSettingServicePassWord: given.IsSettingServicePassWord ?? '',
});

const listOf = <Item>(items: Item[] | null | undefined) => (Array.isArray(items) ? items : []);

export const contactsReducer = sliceReducer<ContactsState>(
  {...playerOf({MemberBalance: 0}), Comment: '', newFriends: [], friendsRecord: [], playersList: [], newFriendsNum: 0},
  {
    [ACTION_TYPES.APP_GET_FRIEND](state, {payload}) {
      state.newFriends = listOf(payload);
    },
    [ACTION_TYPES.APP_GET_FRIEND_APPLY](state, {payload}) {
      state.friendsRecord = listOf(payload);
    },
    [ACTION_TYPES.APP_CREDIT_ADD_PLAYER](state, {payload}) {
      state.MemberBalance = exact(state.MemberBalance).minus(exact(payload.Amount)).toNumber();
    },
    [ACTION_TYPES.APP_SET_PLAYER_INFO](state, {payload}) {
      Object.assign(state, playerOf(payload));
    },
    [ACTION_TYPES.APP_SET_PLAYER_COMMENT](state, {payload}) {
      state.Comment = payload;
    },
    [ACTION_TYPES.APP_SET_PLAYER_NICKNAME](state, {payload}) {
      state.Comment = payload.Comment;
      state.FullName = payload.FullName;
    },
    [ACTION_TYPES.APP_SET_PLAYER_AVATAR](state, {payload}) {
      state.AvatarId = payload;
    },
    [ACTION_TYPES.APP_CONTACTS_NEW_FRIENDS_POINT](state, {payload}) {
      state.newFriendsNum = payload;
    },
    [ACTION_TYPES.APP_INITPLAYERS](state, {payload}) {
      state.playersList = payload;
    },
    [ACTION_TYPES.APP_GET_PLAYERS](state, {payload}) {
      state.playersList = payload?.rows ?? [];
    },
    [ACTION_TYPES.APP_LOGOUT](state) {
      state.playersList = [];
      state.newFriends = [];
      state.friendsRecord = [];
      state.newFriendsNum = 0;
      state.MemberBalance = 0;
    },
  },
);
