import type {AppAction} from '@/core/store/actions';
import {contactsReducer} from './contactsSlice';

const after = (...actions: AppAction[]) =>
  actions.reduce(contactsReducer, contactsReducer(undefined, {type: 'APP_CHAT_CLEAR'}));

test("a new player's credit is taken from the member's to the cent", () => {
  const state = after(
    {type: 'APP_SET_PLAYER_INFO', payload: {MemberBalance: 50.3}},
    {type: 'APP_CREDIT_ADD_PLAYER', payload: {Amount: '50.00'}},
  );
  expect(state).toMatchObject({MemberBalance: 0.3, UserId: ''});
});

test('a logout empties the lists and the counters, and keeps the credit player', () => {
  const state = after(
    {type: 'APP_GET_FRIEND', payload: [{UserId: '2'}]},
    {type: 'APP_GET_FRIEND_APPLY', payload: [{UserId: '3'}]},
    {type: 'APP_CONTACTS_NEW_FRIENDS_POINT', payload: 1},
    {type: 'APP_SET_PLAYER_INFO', payload: {UserId: '5', MemberBalance: 10}},
    {type: 'APP_LOGOUT'},
  );
  expect(state).toMatchObject({newFriends: [], friendsRecord: [], newFriendsNum: 0, MemberBalance: 0, UserId: '5'});
});
