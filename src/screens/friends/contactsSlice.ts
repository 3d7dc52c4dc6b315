import {ACTION_TYPES} from '../../core/store/actionTypes';
import {sliceReducer} from '../../core/store/sliceReducer';

export type ContactsState = {
  /** 1 while a reply to one of the user's friend requests is unseen. */
  newFriendsNum: number;
};

declare module '../../core/store/state' {
  interface RootState {
    contacts: ContactsState;
  }
}

export const contactsReducer = sliceReducer<ContactsState>(
  {newFriendsNum: 0},
  {
    [ACTION_TYPES.APP_CONTACTS_NEW_FRIENDS_POINT](state, {payload}) {
      state.newFriendsNum = payload;
    },
    [ACTION_TYPES.APP_LOGOUT](state) {
      state.newFriendsNum = 0;
    },
  },
);
