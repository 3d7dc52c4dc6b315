import {ACTION_TYPES} from '@/core/store/actionTypes';
import {sliceReducer} from '@/core/store/sliceReducer';

/** A player who has no referrer yet. */
type FoundPlayer = {UserId: string; PlayerName: string; PhoneNo: string; AvatarId: number};

export type ContactsState = {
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
  }
}

export const contactsReducer = sliceReducer<ContactsState>(
  {playersList: [], newFriendsNum: 0},
  {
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
      state.newFriendsNum = 0;
    },
  },
);
