import type {AppAction} from '@/core/store/actions';
import {mucReducer, type MucState} from './mucSlice';

const member = (UserId: string, Role: number, Status = 0) => ({UserId, FullName: UserId, Role, Status});
const LOAD: AppAction = {
  type: 'APP_GET_MUC_INFO',
  payload: {
    Current: {Role: 1, Status: 0},
    Group: {GroupId: 7, OpenFrieGroupId: 'room', GroupAvatar: '1,2'},
    GroupMembers: [member('a', 2, 1), member('m', 3), member('o', 1), member('b', 2), member('n', 3)],
  },
};
const MUTE_ALL: AppAction = {type: 'APP_UPDATE_MUTE_ALL_STATUS', payload: true};

const after = (...actions: AppAction[]) => actions.reduce(mucReducer, mucReducer(undefined, LOAD));
/** Each member as code, role and mute status. */
const roll = ({GroupMembers}: MucState) => GroupMembers.map((each) => each.UserId + each.Role + each.Status).join(' ');

test.each<[string, AppAction[], string]>([
  ['loading', [], 'o10 m30 n30 a21 b20'],
  ['a transfer', [{type: 'APP_MUC_TRANSFER_OWNER', payload: 'b'}], 'b10 m30 n30 o20 a21'],
  ['muting all, answered twice', [MUTE_ALL, MUTE_ALL], 'o10 m30 n30 a21 b21'],
  ['muting all and turning that round', [MUTE_ALL, {type: 'APP_UPDATE_MUTE_ALL_STATUS'}], 'o10 m30 n30 a20 b20'],
  ['an appointment', [{type: 'APP_UPDATE_MANAGE', payload: {Role: 3, GroupMembers: ['a']}}], 'o10 m30 n30 a30 b20'],
  ['a dismissal', [{type: 'APP_UPDATE_MANAGE', payload: {Role: 2, GroupMembers: ['m']}}], 'o10 n30 m20 a21 b20'],
  ['a removal', [{type: 'APP_MUC_DELETE_MEMBER', payload: {GroupMembers: ['m', 'a']}}], 'o10 n30 b20'],
])('the members after %s', (_, actions, members) => {
  const state = after(...actions);
  expect([roll(state), state.GroupLen, state.Group?.GroupAvatar]).toEqual([members, members.split(' ').length, '1,2']);
});

test('an owner who hands over a muted group is muted himself', () => {
  expect(after(MUTE_ALL, {type: 'APP_MUC_TRANSFER_OWNER', payload: 'b'}).Current).toEqual({Role: 2, Status: 1});
});

test('the invited are added once, under the group’s rule, and a missing group picture changes nothing', () => {
  const GroupMembers = [
    {UserId: 'x', NickName: 'X', Avatar: 12},
    {UserId: 'y', NickName: 'Y', Avatar: 'up/y.png'},
    {UserId: 'b', NickName: 'B', Avatar: 1},
  ];
  const state = after(MUTE_ALL, {type: 'APP_MUC_INVITE_MEMBER', payload: {GroupMembers}});
  expect(state).toMatchObject({GroupLen: 7, Group: {GroupAvatar: '1,2'}});
  expect(state.GroupMembers.slice(5)).toMatchObject([
    {FullName: 'X', AvatarId: 12, AvatarImg: '', Role: 2, Status: 1},
    {FullName: 'Y', AvatarId: 0, AvatarImg: 'up/y.png'},
  ]);
});

test('a first announcement makes its record, and a load keeps nothing of the group before', () => {
  const announce: AppAction = {type: 'APP_MUC_PLACARD_CHANGE', payload: 'Hi'};
  expect(after(announce, announce).GroupNotice).toEqual([{NoticeContent: 'Hi'}]);
  expect(after(announce, {type: 'APP_GO_MUC_MUTE'}, LOAD)).toEqual(after());
});
