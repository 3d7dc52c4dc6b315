import type {AppAction} from '@/core/store/actions';
import {groupRow, notice, OLD_TIME, peerRow, senderText, textMessage, untyped} from './chatFixtures';
import type {ChatMessage} from './chatMessage';
import {OUT_BY_LIST, type ChatRow} from './chatRow';
import {xmppReducer} from './xmppSlice';
import type {XmppState} from './xmppState';

const userCode = 'U1';
const TIME_TEXT = '2024-05-06T07:08:09.000Z';
const TIME = new Date(TIME_TEXT);

const reduce = (state: XmppState, action: AppAction) => xmppReducer(state, action);

function stateOf(chatList: ChatRow[], open?: ChatRow): XmppState {
  const totalUnReadNum = chatList.reduce((sum, row) => sum + row.unReadNum, 0);
  return {isConnect: false, isTimeOut: true, chatList, totalUnReadNum, currentChat: open ? {...open, userCode} : null};
}

const received = ({id, chatId, isMuc}: ChatRow, message: ChatMessage): AppAction => ({
  type: 'CHAT_MESSAGE_RECEIVE',
  payload: {id, chatId, isMuc, userCode, imgHost: '', message: {...message, timeStamp: TIME}},
});

describe('a received message', () => {
  test.each<[string, ChatMessage, boolean, Partial<ChatRow>]>([
    ['a text', textMessage(), false, {message: 'Hello', unReadNum: 1, redNum: 0}],
    ['a text in the open chat', textMessage(), true, {unReadNum: 0}],
    ['a red packet', textMessage({msgType: 'redenvelope'}), false, {unReadNum: 1, redNum: 1}],
    ['a notice', notice('red_bag_update'), false, {unReadNum: 0}],
    ['a new avatar', textMessage({fromUser: senderText('U12', 'Siti', '/a.png')}), false, {avatars: '/a.png'}],
    ['no readable sender', textMessage({fromUser: '{'}), false, {avatars: '3', unReadNum: 1}],
    ["a peer's group notice", notice('modify_muc_name', {mucInfo: {mucName: 'Support'}}), false, {chatName: 'Siti'}],
  ])('%s brings its row to the top', (_, message, isOpen, expected) => {
    const row = peerRow({isShow: 0, avatars: '3'});
    const after = reduce(stateOf([groupRow(), row], isOpen ? row : groupRow()), received(row, message));
    expect(after.chatList).toMatchObject([{id: row.id, isShow: 1, timeStamp: TIME_TEXT, ...expected}, groupRow()]);
    expect(after.totalUnReadNum).toBe(after.chatList[0]?.unReadNum);
  });

  test('counts as unread in a group that is closed down only once that is open again', () => {
    const row = groupRow({unReadNum: 2});
    const closing = {id: row.id, status: 1, timeStamp: TIME, userCode};
    const closed = reduce(stateOf([row]), {type: 'CHAT_CHANGE_MUC_STATUS', payload: closing});
    const written = reduce(closed, received(row, textMessage()));
    const open = reduce(written, {type: 'APP_MUC_REFRESH_INFO', userCode, chatInfo: groupRow()});
    expect([closed, written, open].map(({totalUnReadNum}) => totalUnReadNum)).toEqual([0, 0, 3]);
  });

  test('starts a row for a person, but not for a group that the user has left', () => {
    const after = [groupRow(), peerRow()].reduce(
      (state, row) => reduce(state, received(row, textMessage())),
      stateOf([]),
    );
    const started = {id: peerRow().id, chatCode: 'U12', chatName: 'Siti', isMuc: 0, avatars: '7', unReadNum: 1};
    expect(after.chatList).toMatchObject([started]);
  });

  test.each<[string, ChatMessage]>([
    ['of a kind that shows nothing', textMessage({msgType: 'transfer'})],
    ['that asks a plain member to approve', notice('muc_invite_members_confirm', {mucInfo: {membersLen: 1}})],
    ['that tells a plain member of an application', notice('muc_scan_self_wait')],
    ['that is a notice without a sender', notice('muc_quite_room', {fromUser: '{'})],
    ['that is a notice without details', notice('muc_mute_all', untyped({mucInfo: null}))],
    ['that gives a name which is no text', notice('modify_muc_name', untyped({mucInfo: {mucName: {}}}))],
  ])('%s changes nothing', (_, message) => {
    const before = stateOf([peerRow(), groupRow({isMuteAll: 1})]);
    expect(reduce(before, received(groupRow(), message))).toBe(before);
  });
});

describe('a group notice changes the row and the open chat', () => {
  const me = {members: 'Ali', membersId: ['U1']};
  const other = {members: 'Siti', membersId: ['U12']};
  type Case = [
    action: ChatMessage['actionType'],
    Partial<ChatMessage>,
    before: Partial<ChatRow>,
    Partial<ChatRow>,
    members?: number,
  ];

  test.each<Case>([
    ['modify_muc_name', {mucInfo: {mucName: 'Team'}}, {}, {chatName: 'Team'}],
    ['muc_quite_room', {mucInfo: {mucLeader: 'U1', avatars: '9'}}, {}, {role: 1, isGroupLord: 1, avatars: '9'}, 4],
    ['muc_quite_room', {mucInfo: {mucLeader: 'U12'}}, {}, {}, 4],
    ['muc_invite_members', {mucInfo: {...other, membersLen: '2'}}, {}, {}, 7],
    ['muc_scan_join', {avatars: '9', membersNum: '8'}, {}, {avatars: '9'}, 8],
    ['muc_confirm_join', {members: 'A,B', membersIds: ['A', 'B']}, {}, {}, 7],
    ['muc_delete_members', {mucInfo: {...me, membersLen: 1}}, {}, {isOut: 1}, 4],
    // Who is in the group counts as one.
    ['muc_delete_members', {mucInfo: {...other, membersLen: 9}}, {}, {}, 1],
    ['muc_mute_all', {mucInfo: {isMuteAll: true}}, {}, {isMuteAll: 1, chatStatus: 1}],
    ['muc_mute_all', {mucInfo: {isMuteAll: true}}, {role: 3}, {isMuteAll: 1}],
    ['muc_mute_all', {mucInfo: {isMuteAll: false}}, {isMuteAll: 1, chatStatus: 1}, {isMuteAll: 0, chatStatus: 0}],
    ['muc_mute_sel', {mucInfo: {...me, status: 1}}, {}, {chatStatus: 1}],
    ['muc_mute_sel', {mucInfo: {...other, status: 1}}, {}, {}],
    ['muc_manager_sel', {mucInfo: {...me, status: 3}}, {isMuteAll: 1, chatStatus: 1}, {role: 3, chatStatus: 0}],
    ['muc_manager_sel', {mucInfo: {...me, status: '2'}}, {isMuteAll: 1, role: 3}, {role: 2, chatStatus: 1}],
    ['muc_manager_sel', {mucInfo: {...other, status: 3}}, {}, {}],
    ['muc_transfer_owners', {mucInfo: {membersId: 'U1'}}, {chatStatus: 1}, {role: 1, chatStatus: 0}],
    ['muc_transfer_owners', {mucInfo: {members: 'Siti', membersId: 'U12'}}, {chatStatus: 1}, {}],
    ['muc_scan_self_wait', {}, {role: 3}, {}],
  ])('%s with %j on %j', (action, fields, given, changes, membersNum = 5) => {
    const row = groupRow({membersNum: 5, ...given});
    const after = reduce(stateOf([row], row), received(row, notice(action, fields)));
    expect(after.chatList[0]?.message).not.toBe('');
    expect(after.chatList).toEqual([{...row, ...changes, timeStamp: TIME_TEXT, message: after.chatList[0]?.message}]);
    expect(after.currentChat).toEqual({...row, ...changes, membersNum, userCode});
  });

  test('but no other open chat', () => {
    const before = stateOf([groupRow(), peerRow()], peerRow());
    const after = reduce(before, received(groupRow(), notice('muc_delete_members', {mucInfo: me})));
    expect(after.currentChat).toBe(before.currentChat);
  });
});

describe('a sent message', () => {
  const message = textMessage({timeStamp: TIME, status: 'send_going', isReferrer: 1});

  test.each([
    [groupRow(), 'send_success', OLD_TIME],
    [peerRow(), 'send_going', TIME_TEXT],
  ] as const)(
    "brings its row to the top, but moves no group's time: the room's history starts there",
    (row, status, timeStamp) => {
      const before = stateOf([peerRow({id: 'u1other'}), {...row, isShow: 0}], row);
      const after = reduce(before, {type: 'CHAT_MESSAGE_SEND', message: {...message, status}, payload: {userCode}});
      expect(after.chatList).toMatchObject([{id: row.id, timeStamp, message: 'Hello', isShow: 1}, {id: 'u1other'}]);
    },
  );

  test.each([
    ['the named row, though another chat is open', [groupRow(), peerRow()], groupRow(), {id: 'u1peer'}, 0],
    ['a row made from the open chat', [groupRow()], peerRow(), {}, 1],
    ['a row made from the chat that was left', [groupRow()], groupRow(), {id: 'u1peer', chat: peerRow()}, 1],
  ])('goes to %s', (_, rows, open, to, isReferrer) => {
    const after = reduce(
      {...stateOf(rows, open), userCode},
      {type: 'CHAT_MESSAGE_SEND', message, payload: {userCode, ...to}},
    );
    expect(after.chatList).toEqual([peerRow({message: 'Hello', timeStamp: TIME_TEXT, isReferrer}), groupRow()]);
  });

  test.each([
    ['another user has signed in', 'U2', peerRow()],
    ['the user has left the group', userCode, groupRow()],
  ])('makes no row when %s meanwhile', (_, owner, chat) => {
    const before = {...stateOf([]), userCode: owner};
    expect(reduce(before, {type: 'CHAT_MESSAGE_SEND', message, payload: {userCode, id: chat.id, chat}})).toBe(before);
  });

  test.each([
    [undefined, undefined],
    ['u1peer', groupRow()],
  ])('for no known chat changes nothing', (id, open) => {
    const before = stateOf([groupRow()], open);
    expect(reduce(before, {type: 'CHAT_MESSAGE_SEND', message, payload: {userCode, id}})).toBe(before);
  });
});

describe('with two unread in the open group, and three from a peer', () => {
  const group = groupRow({unReadNum: 2, groupId: 77, membersNum: 5, message: 'Hi'});
  const peer = peerRow({unReadNum: 3, redNum: 1});
  const newGroup = {id: 'u1new', chatId: 'new', chatCode: 'new', isMuc: 1};
  const emptied = {id: group.id, isShow: 0, message: '', unReadNum: 0};
  const loaded = [group, groupRow({chatId: 'left', unReadNum: 4, status: 1}), peer];

  test.each<[AppAction, object]>([
    [
      {type: 'CHAT_CONNECT_STATUS', payload: true},
      {isConnect: true, isTimeOut: false},
    ],
    [{type: 'CHAT_CONNECT_STATUS', payload: false}, {isTimeOut: true}],
    [
      {type: 'CHAT_GET_LIST', payload: {chatList: loaded, mucList: ['Room'], userCode}},
      {chatList: [group, {isOut: OUT_BY_LIST, unReadNum: 4}, peer], totalUnReadNum: 5},
    ],
    [
      {type: 'CHAT_GET_LIST', payload: {chatList: [group], userCode}},
      {chatList: [group], totalUnReadNum: 2},
    ],
    [
      {type: 'CHAT_GO_ROOM', payload: {...peer, isReferrer: 1, userCode}},
      {chatList: [group, {unReadNum: 0, isReferrer: 1}], totalUnReadNum: 2, currentChat: {id: peer.id, isOut: 0}},
    ],
    [{type: 'CHAT_GO_ROOM', payload: {...group, membersNum: 0, userCode}}, {currentChat: {isOut: 1}}],
    [
      {type: 'CHAT_GO_ROOM', payload: {...newGroup, userCode}},
      {chatList: [group, peer], currentChat: {isOut: 0}},
    ],
    [
      {type: 'CHAT_TO_MUC', payload: newGroup},
      {chatList: [newGroup, group, peer], currentChat: newGroup},
    ],
    [
      {type: 'CHAT_TO_MUC', payload: groupRow()},
      {chatList: [groupRow(), peer], totalUnReadNum: 3},
    ],
    [
      {type: 'CHAT_SCAN_TO_MUC', payload: {...newGroup, userCode}},
      {chatList: [newGroup, group, peer], currentChat: newGroup},
    ],
    [
      {type: 'CHAT_SCAN_TO_MUC', payload: {...groupRow({membersNum: 6}), userCode}},
      {chatList: [{membersNum: 6, message: 'Hi', unReadNum: 0}, peer], totalUnReadNum: 3, currentChat: {membersNum: 6}},
    ],
    [{type: 'APP_MUC_REFRESH_INFO', userCode, chatInfo: newGroup}, {chatList: [newGroup, group, peer]}],
    [
      {type: 'APP_MUC_REFRESH_INFO', userCode, chatInfo: groupRow({chatName: '', avatars: '9', chatStatus: 1})},
      {chatList: [{chatName: 'Club', avatars: '9', unReadNum: 2}, peer], currentChat: {chatStatus: 1}},
    ],
    [
      {type: 'APP_MUC_UPDATE_INFO', payload: {userCode, remark: 'Work', role: 3}},
      {chatList: [{...group, remark: 'Work', role: 3}, peer], currentChat: {remark: 'Work', userCode}},
    ],
    [
      {type: 'APP_MUC_UPDATE_INFO', payload: {userCode, id: 'u1left', role: 3}},
      {chatList: [group, peer], currentChat: group},
    ],
    [
      {type: 'APP_CHAT_INVITE_MEMBER', payload: {GroupMembers: [{}, {}]}},
      {chatList: [{membersNum: 7, avatars: '1,2'}, peer], currentChat: {membersNum: 7}},
    ],
    [
      {type: 'CHAT_CHANGE_MUC_STATUS', payload: {id: 'u177', status: 1, timeStamp: TIME, userCode}},
      {chatList: [{status: 1, timeStamp: TIME_TEXT}, peer], totalUnReadNum: 3, currentChat: {status: 1}},
    ],
    [
      {type: 'APP_MUC_QUITE_ROOM', payload: group.id},
      {chatList: [peer], totalUnReadNum: 3, currentChat: null},
    ],
    [
      {
        type: 'APP_CHAT_UPDATE_SINGLE_INFO',
        payload: {userCode, FriendUserCode: 'U12', FullName: 'Siti A', AvatarId: 4},
      },
      {chatList: [group, {chatName: 'Siti A', avatars: '4'}]},
    ],
    [{type: 'CHAT_RED_BAG_NUMBER_UPDATE', payload: peer}, {chatList: [group, {redNum: 0}]}],
    [{type: 'CHAT_RED_BAG_NUMBER_UPDATE', payload: group}, {chatList: [group, peer]}],
    [
      {type: 'CHAT_DELETE_CELL', payload: group},
      {chatList: [emptied, peer], totalUnReadNum: 3},
    ],
    [
      {type: 'CHAT_DELETE_CELL', payload: peer},
      {chatList: [group], totalUnReadNum: 2},
    ],
    [{type: 'APP_CHAT_CLEAR'}, {chatList: [emptied], totalUnReadNum: 0}],
    [{type: 'APP_LOGOUT'}, {chatList: [], totalUnReadNum: 0, currentChat: null}],
  ])('$type (%#)', (action, expected) => {
    expect(reduce(stateOf([group, peer], group), action)).toMatchObject(expected);
  });
});
