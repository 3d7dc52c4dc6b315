import {isDeepStrictEqual} from 'node:util';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {groupRow} from '@/core/chat/chatFixtures';
import type {ChatMessage} from '@/core/chat/chatMessage';
import {ChatStore} from '@/core/chat/chatStore';
import {XmppClient} from '@/core/chat/xmppClient';
import {ensureAccount} from '@/core/database/account';
import {contacts} from '@/core/database/contacts';
import {openForTests} from '@/core/database/openForTests';
import {AvatarSource} from '@/core/look/avatarSource';
import {containerHoc} from '@/core/navigation/containerHoc';
import {popRoute, pushRoute, resetTo} from '@/core/navigation/navActions';
import {currentPath, NavUtil} from '@/core/navigation/navUtil';
import {draw, wait as waitFor} from '@/core/navigation/routeForTests';
import type {ScreenClass} from '@/core/navigation/routeTable';
import {ok, pretendPlatform, type Reply} from '@/core/network/platformForTests';
import {Loading} from '@/core/overlay/Loading';
import {Toast} from '@/core/overlay/Toast';
import type {AppStore, AppThunk} from '@/core/store/state';
import {makeStore} from '@/core/store/storeForTests';
import {doMucInfoGet} from '@/domain/groups/groupCalls';
import type {NewMember} from '@/domain/groups/groupRecords';
import {enterScannedGroup} from '@/domain/groups/groupRows';
import {doMucQuite} from './details/detailCalls';
import {MucChangeNameScreen} from './details/lineScreens';
import {MucMembersScreen} from './details/MucMembersScreen';
import {MucPlacardEditScreen} from './details/placardScreens';
import {
  announce,
  changeGroup,
  muteAll,
  remove,
  rename,
  setJoinMethod,
  setMuted,
  setRole,
  transferTo,
} from './groupChanges';
import {approveRequests, createGroup, inviteMembers as invite} from './join/joinCalls';
import {MucApplyScreen} from './join/MucApplyScreen';
import {MucSelScreen} from './join/MucSelScreen';
import {MucDeleteScreen} from './manage/memberChoiceScreens';
import {MucListScreen} from './MucListScreen';

const ALI = {UserId: 'U2', NickName: 'Ali', Avatar: 2};
const member = (UserId: string, Role = 2) => ({UserId, FullName: `Name ${UserId}`, Role, Status: 0});

const sendMessage = jest.spyOn(XmppClient, 'sendMessage').mockImplementation();
const inviteMembers = jest.spyOn(XmppClient, 'inviteMembers').mockImplementation();
const activeRoom = jest.spyOn(XmppClient, 'activeRoom').mockImplementation();

let store: AppStore;
let platform: ReturnType<typeof pretendPlatform>;

/** By default it outlasts the filter for repeated requests too. */
const wait = (ms = 1100) => waitFor(ms);
const topRoute = () => NavUtil.getCurrentNav(store.getState().nav);
const sentTo = (path: string) => platform.requests.filter(({address}) => address.endsWith(path)).map(({body}) => body);
const notices = () => sendMessage.mock.calls.map(([body]) => JSON.parse(body) as ChatMessage);

async function press(name: string, role = 'button') {
  fireEvent.press(screen.getAllByRole(role, {name}).at(-1)!);
  await wait();
}

function loadGroup(Role: number, GroupMembers = [member('U1', Role), member('U2')], GroupId = 7) {
  const payload = {Current: {Role, Status: 0}, Group: {GroupId, OpenFrieGroupId: 'room'}, GroupMembers};
  store.dispatch({type: 'APP_GET_MUC_INFO', payload});
}

function open(screenClass: ScreenClass, params: object = {}) {
  store.dispatch(pushRoute('mucDetail'));
  const Screen = containerHoc(screenClass);
  draw(store, <Screen route={{...currentPath(store.getState().nav).at(-1)!, params}} />);
}

beforeEach(async () => {
  // The filter for double taps remembers the last press of the test before.
  const now = Date.now();
  jest.useRealTimers();
  ensureAccount(await openForTests(), 'U1');
  jest.useFakeTimers({now});
  jest.clearAllMocks();
  platform = pretendPlatform({});
  const user = {Token: 'token', Code: 'U1', UID: 'PLAYER001', CurrentAccount: 'u1@chat', GroupDoMain: 'rooms'};
  store = makeStore({user, xmpp: {chatList: [groupRow({groupId: 7})]}});
  store.dispatch(resetTo('login'));
  ChatStore.saveChatList('U1', groupRow({groupId: 7}));
});

afterEach(() => wait(3000));

describe('a change to the group', () => {
  const named = {members: 'Ali', membersId: ['U2']};
  const listed = {GroupMembers: [{UserId: 'U2'}]};
  const lines = () => ChatStore.getChatList('U1')[0]?.message;

  test.each([
    [announce('Hi'), {GroupContent: 'Hi'}, 'muc_placard_modify', {placard: 'Hi', role: 1}, true],
    [setJoinMethod(5, true), {Operation: 5, InvitedConfirm: true}, 'muc_invite_confirm_open', undefined, true],
    [remove([ALI]), listed, 'muc_delete_members', {...named, avatars: '1,9', membersLen: 1}, true],
    [muteAll(true), {Operation: 6, IsMuteAll: true}, 'muc_mute_all', {isMuteAll: true, Role: 1}, false],
    [
      setMuted([ALI], 0, true),
      {Status: 0, ...listed},
      'muc_mute_sel',
      {...named, Role: 1, status: 0, isMuteAll: true},
      false,
    ],
    [setRole([ALI], 3), {Role: 3, ...listed}, 'muc_manager_sel', {...named, Role: 1, status: 3}, false],
    [
      transferTo(ALI),
      {GroupMembers: [{UserId: 'U2', Avatar: 2}]},
      'muc_transfer_owners',
      {avatars: '1,9', membersId: 'U2', members: 'Ali'},
      false,
    ],
  ])('%# is sent to the platform, and told to the room only once that agrees', async (change, body, ...told) => {
    const [actionType, mucInfo, leavesLine] = told;
    loadGroup(1);
    store.dispatch(changeGroup(change));
    await wait();
    expect(notices()).toEqual([]);

    platform.replies[change.api] = ok({GroupAvatar: '1,9'});
    store.dispatch(changeGroup(change));
    await wait();
    expect(sentTo(change.api)).toEqual([1, 2].map(() => ({GroupId: 7, ...body})));
    expect(sendMessage.mock.calls).toEqual([[expect.any(String), 'u1@chat', 'room@rooms', true, true]]);
    expect(notices()).toMatchObject([{msgType: 'system', actionType, status: 'send_going'}]);
    expect([notices()[0]?.mucInfo, Boolean(lines())]).toEqual([mucInfo, leavesLine]);
  });

  test('that is answered late is told to its own room, and leaves the group that is open by then alone', async () => {
    platform.replies[''] = ok();
    loadGroup(1);
    store.dispatch(changeGroup(remove([ALI])));
    loadGroup(1, undefined, 8);
    await wait();
    expect([notices().length, store.getState().muc.GroupLen]).toEqual([1, 2]);
  });
});

test.each([
  ['that the user has been removed', rename('Club'), 'You have been removed from the group chat'],
  ['that somebody it names has gone', remove([ALI]), 'Record not found'],
])('a refused change says %s', async (_, change, title) => {
  const told = jest.spyOn(Toast, 'showError').mockImplementation();
  platform.replies[change.api] = {Status: 'E106'};
  loadGroup(1);
  store.dispatch(changeGroup(change));
  await wait();
  expect(told.mock.calls).toEqual([[{title}]]);
  told.mockRestore();
});

test.each([setMuted([ALI], 1, false), setRole([ALI], 3)])(
  '%#: who has left was neither muted nor promoted',
  async (change) => {
    platform.replies[change.api] = {Status: 'E106'};
    const Group = {GroupId: 7, OpenFrieGroupId: 'room'};
    platform.replies['/ChatGroup/GetUserChatGroup'] = ok({Group, GroupMembers: [member('U1', 1)]});
    loadGroup(1);
    const then = jest.fn();
    store.dispatch(changeGroup(change, then));
    await wait();
    expect([notices(), then.mock.calls]).toEqual([[], []]);
  },
);

describe('what the platform has done without an answer is completed', () => {
  const DETAILS = '/ChatGroup/GetUserChatGroup';
  const BEA = {UserId: 'U3', NickName: 'Bea', Avatar: 3};
  const request = {UserId: 'U3', FullName: 'Bea', AddGroupMethod: 2, InvitedBy: ''};
  const chat = {id: 'u1room', chatId: 'room', chatCode: 'room', groupId: 7};
  const outcomes = {added: jest.fn(), putForward: jest.fn(), failCatch: jest.fn()};
  const Group = {GroupId: 7, OpenFrieGroupId: 'room', GroupAvatar: '1,9'};
  const trio = [member('U1', 1), member('U2'), member('U3')];

  test.each<[AppThunk, object, string, string[]]>([
    [changeGroup(remove([ALI])), {GroupMembers: [member('U1', 1)]}, 'muc_delete_members', []],
    [changeGroup(rename('Club')), {Group: {...Group, GroupName: 'Club'}}, 'modify_muc_name', []],
    [
      changeGroup(transferTo(ALI)),
      {Current: {Role: 2, Status: 0}, GroupMembers: [member('U2', 1), member('U1')]},
      'muc_transfer_owners',
      [],
    ],
    [invite([BEA], outcomes), {GroupMembers: trio}, 'muc_invite_members', ['u3@chat']],
    [approveRequests(chat, [request], false, jest.fn()), {GroupMembers: trio}, 'muc_confirm_join', ['u3@chat']],
  ])('%#', async (step, details, actionType, invited) => {
    loadGroup(1);
    const current = {Current: {Role: 1, Status: 0}, Group, GroupMembers: [member('U1', 1), member('U2')]};
    platform.replies[DETAILS] = ok(current);
    platform.replies['/Chat/InitMessageInfo'] = ok({FriendAccount: 'u3@chat'});
    store.dispatch(step);
    await wait(3000);
    expect(notices()).toEqual([]);

    platform.replies[DETAILS] = ok({...current, ...details});
    // The next press is refused, since nothing is left to do.
    platform.replies[''] = {Status: 'E106'};
    store.dispatch(step);
    await wait(2000);
    expect(notices()).toMatchObject([{actionType}]);
    expect(inviteMembers.mock.calls.flatMap(([, addresses]) => addresses)).toEqual(invited);
  });

  test('a group is made once, also where the next press comes from a new form', async () => {
    const opened = jest.fn();
    const create = () => store.dispatch(createGroup([ALI], {isAwaited: () => true, open: opened}));
    for (let presses = 0; presses < 2; presses++) {
      create();
      await wait(2000);
    }
    const mine = {GroupId: 9, OpenFrieGroupId: 'new', Role: 1};
    platform.replies['/ChatGroup/GetMyChatGroup'] = ok([{GroupId: 7, OpenFrieGroupId: 'room', Role: 1}, mine]);
    platform.replies[DETAILS] = ok({Group: mine, GroupMembers: [member('U2'), member('U1', 1)]});
    platform.replies['/Chat/InitMessageInfo'] = ok({FriendAccount: 'u2@chat'});
    create();
    await wait(2000);
    expect([sentTo('/ChatGroup/CreateChatGroup').length, opened.mock.calls.length]).toEqual([1, 1]);
    expect(inviteMembers.mock.calls).toMatchObject([['new@rooms', ['u2@chat'], {groupId: 9, memberArr: [ALI]}]]);
  });

  test('and so is each of several', async () => {
    const opened = jest.fn();
    const create = async (person: NewMember) => {
      store.dispatch(createGroup([person], {isAwaited: () => true, open: opened}));
      await wait(4000);
    };
    await create(ALI);
    await create(BEA);
    const groups = [8, 9].map((GroupId) => ({GroupId, OpenFrieGroupId: `room${GroupId}`, Role: 1}));
    platform.replies['/ChatGroup/GetMyChatGroup'] = ok(groups);
    const detailsOfAsked = () => {
      const asked = groups.find((group) => isDeepStrictEqual(platform.requests.at(-1)?.body, {GroupId: group.GroupId}));
      return ok({Group: asked, GroupMembers: [member('U1', 1), member(asked?.GroupId === 8 ? 'U3' : 'U2')]});
    };
    Object.defineProperty(platform.replies, DETAILS, {enumerable: true, get: detailsOfAsked});
    await create(ALI);
    await create(BEA);
    expect([sentTo('/ChatGroup/CreateChatGroup').length, opened.mock.calls.length]).toEqual([2, 2]);
  });

  test('a group that the user has left is gone here too', async () => {
    loadGroup(1);
    platform.replies['/ChatGroup/RemoveChatGroup'] = {Status: 'E106'};
    platform.replies['/ChatGroup/GetChatGroupInfo'] = ok({GroupId: 7, ChatGroupStatus: -1});
    const left = jest.fn();
    store.dispatch(doMucQuite(left));
    await wait();
    expect(left).toHaveBeenCalled();
  });
});

test('only an invitation that comes after he has left can tell since when he belongs to a group again', async () => {
  const [before, after] = ['2024-05-06T07:08:09.000Z', '2024-05-06T08:00:00.000Z'] as const;
  const invite = (enteredAt: string) => ChatStore.keepInvitation({account: 'U1', room: 'room', enteredAt, lines: '[]'});
  loadGroup(1);
  invite(before);
  platform.replies['/ChatGroup/RemoveChatGroup'] = ok();
  store.dispatch(doMucQuite(jest.fn()));
  // The answer may be late.
  invite(after);
  await wait();
  expect([ChatStore.getChatList('U1'), ChatStore.getInvitations('U1')]).toMatchObject([[], [{enteredAt: after}]]);
});

test('the late details of one group do not take the place of the next', async () => {
  platform.replies[''] = ok({Group: {GroupId: 7}});
  const opened: number[] = [];
  for (const groupId of [7, 8]) store.dispatch(doMucInfoGet(groupId, () => opened.push(groupId)));
  await wait();
  expect(opened).toEqual([8]);
});

describe('an approval', () => {
  const requests = [{UserId: 'U5', FullName: 'Linh', AddGroupMethod: 2, InvitedBy: ''}];
  const openChat = () => store.getState().xmpp.currentChat!;
  beforeEach(() => {
    platform.replies[''] = ok({UserList: ['u5@chat']});
    store.dispatch({type: 'CHAT_GO_ROOM', payload: {...groupRow({groupId: 7, membersNum: 40}), userCode: 'U1'}});
    loadGroup(1);
    store.dispatch(changeGroup(muteAll(true)));
    return wait();
  });

  test('tells the new member of the name and the muting that the user has just set', async () => {
    store.dispatch(changeGroup(rename('Quiet')));
    await wait();
    store.dispatch(approveRequests(openChat(), requests, false, jest.fn()));
    await wait();
    expect(inviteMembers.mock.calls).toMatchObject([['room@rooms', ['u5@chat'], {chatName: 'Quiet', isMuteAll: true}]]);
  });

  test('raises the count that the room shows, not the older one of its row', async () => {
    store.dispatch(approveRequests(openChat(), requests, true, jest.fn()));
    await wait();
    expect(openChat().membersNum).toBe(41);
  });
});

test.each([
  ['new', [['u1@chat', 'U1', 'new@rooms']]],
  ['room', []],
])('a member who scans the code of "%s" gets its true number, and is in its room', (GroupOpenFireId, joins) => {
  store.dispatch(enterScannedGroup({GroupId: 9, GroupOpenFireId, ChatGroupStatus: 0}, {membersNum: 3}));
  expect([store.getState().xmpp.currentChat?.groupId, activeRoom.mock.calls]).toEqual([9, joins]);
});

test('a new group is completed, but not opened, when the user has gone away meanwhile', async () => {
  platform.replies[''] = ok({GroupId: 9, GroupOpenFireId: 'new', UserList: ['u2@chat']});
  const opened = jest.fn();
  store.dispatch(createGroup([ALI], {isAwaited: () => false, open: opened}));
  await wait();
  expect(inviteMembers.mock.calls).toMatchObject([['new@rooms', ['u2@chat'], {groupId: 9, memberArr: [ALI]}]]);
  expect(ChatStore.getChatList('U1')[0]).toMatchObject({id: 'u1new', role: 1, membersNum: 2});
  expect([opened.mock.calls, notices(), store.getState().xmpp.currentChat]).toEqual([[], [], null]);
});

function befriend(...names: string[]) {
  const common = {AvatarId: 2, AccessCode: 'KESTOV', Currency: 'MYR'};
  const List = names.map((Name, index) => ({FriendUserId: `U${index + 2}`, Name, FullName: Name, ...common}));
  contacts.initContacts('U1', {List});
  store.dispatch({type: 'APP_GET_USER', payload: {Currency: 'MYR'}});
  const ChatGroup = {...store.getState().app.ChatGroup!, SingleInviteMaxLimit: 10};
  store.dispatch({type: 'APP_INIT_CONFIG', response: {ChatGroup}});
}

test('one chosen contact starts a chat of two, and no group', async () => {
  befriend('Ali');
  platform.replies['/Chat/InitMessageInfo'] = ok({FriendAccount: 'U2@chat'});
  open(MucSelScreen);
  await press('Ali', 'checkbox');
  await press('OK(2)');
  expect(store.getState().xmpp.currentChat).toMatchObject({id: 'u1u2@chat', chatCode: 'U2', avatars: '2'});
  expect(topRoute()).toBe('chatRoom');
});

test('what the user calls a friend stands in his own chat, and goes to nobody else', async () => {
  befriend('Ali');
  const friend = {AvatarId: 2, AccessCode: 'KESTOV', Currency: 'MYR', Name: 'Miser', FullName: 'Robert'};
  contacts.updateContacts('U1', {List: [{...friend, FriendUserId: 'U3'}]});
  platform.replies[''] = ok({GroupId: 9, GroupOpenFireId: 'new', UserList: ['u3@chat']});
  loadGroup(1);
  open(MucSelScreen, {isMuc: true});
  await press('Miser', 'checkbox');
  await press('OK(1)');
  expect(ChatStore.getChatList('U1')[0]?.message).toContain('Miser');

  open(MucSelScreen, {memberArr: [{FriendUserCode: 'U3', Name: 'Miser(Robert)', AvatarId: 2}]});
  await press('Ali', 'checkbox');
  await press('OK(3)');
  expect(ChatStore.getChatList('U1')[0]?.message).toContain('Miser');

  const known = store.getState().muc.GroupMembers;
  const told = [known, ...platform.requests, ...inviteMembers.mock.calls, ...notices()].map((each) =>
    JSON.stringify(each),
  );
  expect(told.filter((each) => each.includes('Robert'))).toHaveLength(6);
  expect(told.filter((each) => each.includes('Miser'))).toEqual([]);
});

test('a group that is asked for again from a second form is made once, and opens there', async () => {
  befriend('Ali', 'Bea');
  platform.replies[''] = ok({GroupId: 9, GroupOpenFireId: 'new', UserList: ['u2@chat', 'u3@chat']});
  const answer = globalThis.fetch;
  let release = () => {};
  const released = new Promise<void>((resolve) => (release = resolve));
  globalThis.fetch = (...request) => released.then(() => answer(...request));

  for (const isFirst of [true, false]) {
    open(MucSelScreen);
    for (const name of ['Ali', 'Bea']) await press(name, 'checkbox');
    await press('OK(3)');
    // Android's back button frees the screen first.
    if (isFirst) act(() => void [Loading.hidden(true), store.dispatch(popRoute())]);
  }
  release();
  await wait(2500);
  expect([platform.requests.length, topRoute()]).toEqual([1, 'chatRoom']);
});

describe('joining by a code', () => {
  const GROUP = {GroupId: 9, GroupOpenFireId: 'new', IsScanQrCodeJoinGroup: true, ChatGroupStatus: -1};
  const JOIN = '/ChatGroup/UserJoinChatGroup';
  const WAIT = /^Application has been submitted/;

  test.each<[object, Reply, RegExp, number]>([
    [{IsScanQrCodeJoinGroup: false}, ok(), /does not support QR code/, 0],
    [{InvitedConfirm: true, ChatGroupStatus: 2}, ok(), WAIT, 0],
    [{InvitedConfirm: true}, {Status: 'E169'}, WAIT, 1],
    [{}, ok({CurrentUserChatGroupStatus: 2}), WAIT, 1],
  ])('with %j and the answer %j enters no room', async (fields, reply, told, requests) => {
    platform.replies[JOIN] = reply;
    open(MucApplyScreen, {...GROUP, ...fields});
    await press('Apply to join');
    expect(screen.getByText(told)).toBeTruthy();
    expect([sentTo(JOIN).length, activeRoom.mock.calls]).toEqual([requests, []]);
  });

  test('works after a failure, without the member count, and once approval is off', async () => {
    open(MucApplyScreen, {...GROUP, IsMuteAll: true, InvitedConfirm: true});
    await press('Apply to join');
    await wait(4000);
    expect(sentTo(JOIN)).toHaveLength(1);
    platform.replies[JOIN] = ok({CurrentUserChatGroupStatus: 1});
    await press('Apply to join');
    expect(activeRoom.mock.calls).toEqual([['u1@chat', 'U1', 'new@rooms']]);
    expect(notices()).toMatchObject([{actionType: 'muc_scan_join', membersNum: 0}]);
    expect(store.getState().xmpp.currentChat).toMatchObject({groupId: 9, isMuteAll: 1, chatStatus: 1, isOut: 0});
    expect(topRoute()).toBe('chatRoom');
  });
});

test('choosing among 2,000 members draws one row and its picture in the bar, up to the limit', async () => {
  const ChatGroup = {...store.getState().app.ChatGroup!, GroupPeopleRemovedMaxLimit: 1};
  store.dispatch({type: 'APP_INIT_CONFIG', response: {ChatGroup}});
  loadGroup(
    1,
    Array.from({length: 2000}, (_, index) => member(`M${index}`)),
  );
  open(MucDeleteScreen);
  await wait();
  const drawn = jest.spyOn(AvatarSource, 'showAvatar');
  await press('Name M3', 'checkbox');
  expect(drawn).toHaveBeenCalledTimes(2);
  await press('Name M4', 'checkbox');
  expect(screen.getByText('At most 1 member can be selected at a time')).toBeTruthy();
  await press('OK');
  expect(screen.getAllByRole('checkbox', {checked: true})).toHaveLength(1);
});

test('the grid of 2,000 members draws its entries and the first members, each once', async () => {
  loadGroup(
    1,
    Array.from({length: 2000}, (_, index) => member(`M${index}`)),
  );
  open(MucMembersScreen);
  await wait();
  const captions = screen.getAllByText(/^(Delete|Add|Name M)/).map(({children}) => children[0]);
  expect(captions.length).toBeLessThan(400);
  expect(captions).toEqual(['Delete', 'Add', ...captions.slice(2).map((_, index) => `Name M${index}`)]);
});

test('a plain member reads the name, and cannot remove or, unless allowed, invite', async () => {
  loadGroup(2);
  open(MucChangeNameScreen);
  expect([screen.getByDisplayValue('Not setting'), screen.queryByText('OK')]).toMatchObject([{}, null]);

  open(MucMembersScreen);
  expect(screen.queryByText('Delete')).toBeNull();
  await press('Add');
  expect(screen.getByText(/does not support group members to invite/)).toBeTruthy();
  await wait();
  platform.replies[''] = {Status: 'E254'};
  await press('Name U2');
  expect(screen.getByText('User not found')).toBeTruthy();
  await wait();
  await press('Name U1');
  expect(currentPath(store.getState().nav).at(-1)).toMatchObject({routeName: 'friendAdd', params: {UID: 'PL***001'}});
});

test('an announcement may be too long until a Chinese word is chosen, but is not saved as long as that', () => {
  loadGroup(1);
  open(MucPlacardEditScreen);
  const full = '快'.repeat(249);
  for (const [typed, shown, isReady] of [
    ['kuai', 'kuai', false],
    ['乐', '乐', true],
    ['快乐', '乐', true],
  ]) {
    fireEvent.changeText(screen.getByLabelText('Group announcement'), `${full}${typed}`);
    expect(screen.getByLabelText('Group announcement')).toHaveDisplayValue(`${full}${shown}`);
    expect(screen.getByRole('button', {name: 'OK', disabled: !isReady})).toBeOnTheScreen();
  }
});

test('the toast of a saved name closes no screen that the user has gone to meanwhile', async () => {
  platform.replies[''] = ok();
  store.dispatch(pushRoute('mucMembers'));
  loadGroup(1);
  open(MucChangeNameScreen);
  const input = screen.getByLabelText('Please enter group name');
  // Of what is too long, as much goes in as there is room for.
  fireEvent.changeText(input, ' Fifteen signs  and more');
  await press('OK');
  act(() => void store.dispatch(popRoute()));
  await wait(2000);
  expect([store.getState().muc.Group?.GroupName, topRoute()]).toEqual(['Fifteen signs', 'mucMembers']);
});

test('the list of groups follows the database, and opens only a group that is not closed down', async () => {
  platform.replies[''] = ok({MemberCount: 4});
  open(MucListScreen);
  act(() => {
    ChatStore.saveChatList('U1', groupRow({id: 'u1a', chatName: 'Alpha', remark: 'Zulu', status: 1}));
    ChatStore.saveChatList('U1', groupRow({id: 'u1b', chatName: 'Left', isOut: 1}));
  });
  expect(screen.getAllByRole('heading').map(({children}) => children[0])).toEqual(['C', 'Z']);
  await press('Zulu');
  expect([screen.getByText('Group chat has been prohibited'), platform.requests]).toMatchObject([{}, []]);
  await press('OK');
  fireEvent.press(screen.getAllByRole('button', {name: 'Club'}).at(-1)!);
  const chatInfo = groupRow({chatStatus: 1});
  act(() => void store.dispatch({type: 'APP_MUC_REFRESH_INFO', userCode: 'U1', chatInfo}));
  await wait();
  expect([store.getState().xmpp.currentChat, topRoute()]).toMatchObject([{membersNum: 4, chatStatus: 1}, 'chatRoom']);
});
