import {act, fireEvent, screen} from '@testing-library/react-native';
import {RefreshControl} from 'react-native';
import {newChatRow} from '@/core/chat/chatRow';
import {LocalDbService} from '@/core/database/localDbService';
import {openForTests} from '@/core/database/openForTests';
import {goBack} from '@/core/navigation/navActions';
import {openRoute, press, shows, type, wait} from '@/core/navigation/routeForTests';
import {API_PATHS} from '@/core/network/apiPaths';
import {holdNext, ok, type Reply} from '@/core/network/platformForTests';
import {DEVICE_EVENTS, emitDeviceEvent} from '@/core/store/deviceEvents';
import {t} from '@/i18n';
import {ChatContactsScreen} from './contacts/ChatContactsScreen';
import {ContactsSearchScreen} from './contacts/ContactsSearchScreen';
import {OfflineSearchScreen} from './contacts/OfflineSearchScreen';
import {FriendAddScreen} from './profile/FriendAddScreen';
import {FriendDetailScreen} from './profile/FriendDetailScreen';
import {FriendNewScreen} from './requests/FriendNewScreen';

jest.useFakeTimers({doNotFake: ['nextTick', 'setImmediate']});

const ada = {FriendUserId: '2', UserId: '2', Name: 'Ada', FullName: 'Ada', AvatarId: 1};
const isListed = () => LocalDbService.containContact('1', '2');

async function search(text: string) {
  fireEvent.changeText(screen.getByRole('searchbox'), text);
  await wait();
  await press(/^Search：/);
}

// A toast would lie over the next test's screen.
afterEach(() => wait(2000));

beforeEach(async () => {
  await openForTests();
  LocalDbService.initContacts('1', {List: [ada], MaxId: 1});
});

test.each<[string, Reply, boolean]>([
  ['is no friend any more', ok({Status: 0}), true],
  ['is gone', {Status: 'E254'}, true],
  ['is not in the answer', ok(), false],
  ['cannot be asked for', 'offline', false],
])('the tab offers to remove a friend who %s (%j): %s', async (_, SearchSinglePlayer, isOffered) => {
  const {sentTo} = openRoute(
    'chatContacts',
    ChatContactsScreen,
    {},
    {replies: {SearchSinglePlayer, RemoveFriends: ok()}},
  );
  await wait();
  await press('Ada');
  expect(shows('OK')).toBe(isOffered);
  await (isOffered ? press('OK') : wait(2000));
  expect(sentTo('RemoveFriends')).toEqual(isOffered ? [{UserId: '2'}] : []);
  expect([isListed(), shows('Ada')]).toEqual([!isOffered, !isOffered]);
});

const chat = newChatRow({id: '1ada@chat.test', chatId: 'ada@chat.test', chatCode: '2', chatName: 'Old name'});
/** It only names itself like her. */
const impostor = {...chat, id: '1eve@chat.test', chatId: 'eve@chat.test', isUnproven: 1} as const;

test.each<[string, Reply, string]>([
  ['the platform is out of reach', 'offline', 'chatRoom'],
  ['it refuses', {Status: 'E100'}, 'games'],
  ['it answers', ok({...ada, Status: 2}), 'friendDetail'],
])('a friend with whom the phone has a chat leads, if %s (%j), to %s', async (_, SearchSinglePlayer, target) => {
  const state = {xmpp: {chatList: [impostor, chat]}};
  const {store, top} = openRoute('chatContacts', ChatContactsScreen, {}, {replies: {SearchSinglePlayer}, state});
  await wait();
  await press('Ada');
  expect(top()?.routeName).toBe(target);
  const open = {id: chat.id, chatName: 'Ada', isReferrer: 0};
  expect(store.getState().xmpp.currentChat).toEqual(target === 'chatRoom' ? expect.objectContaining(open) : null);
});

test('a silent platform keeps nobody from his chat for long, and its late answer opens nothing', async () => {
  const replies = {SearchSinglePlayer: ok({...ada, Status: 0})};
  const {stack, top} = openRoute('chatContacts', ChatContactsScreen, {}, {replies, state: {xmpp: {chatList: [chat]}}});
  await wait();
  const release = holdNext('SearchSinglePlayer');
  await press('Ada');
  await wait(10_000);
  expect(top()?.routeName).toBe('chatRoom');
  release();
  await wait();
  expect([stack().length, shows(t('page.Friend_No_Tip'))]).toEqual([2, false]);
});

test("without the platform a friend's card and a group lead to what the phone has, too", async () => {
  const group = newChatRow({id: '1club', chatId: 'club', chatCode: 'club', chatName: 'Club', isMuc: 1, groupId: 7});
  const state = {xmpp: {chatList: [chat, group]}};
  const card = openRoute('friendDetail', FriendDetailScreen, {...ada, Status: 2}, {state});
  await wait();
  await press('Chat');
  expect(card.store.getState().xmpp.currentChat).toMatchObject({id: chat.id, chatName: 'Ada'});
  screen.unmount();

  const params = {type: 1 as const, contactsArr: [{header: 'C', items: [group]}]};
  const {store, top} = openRoute('contactsSearch', ContactsSearchScreen, params, {state});
  await search('club');
  await press('Club');
  expect([top()?.routeName, store.getState().xmpp.currentChat?.isOut]).toEqual(['chatRoom', 0]);
});

test.each([' ada@chat.test ', 'ada'])(
  'the chat of a friend whose address comes as "%s" is the one there is',
  async (FriendAccount) => {
    const replies = {'/Chat/InitMessageInfo': ok({FriendAccount})};
    const state = {user: {DoMain: 'chat.test'}, xmpp: {chatList: [chat]}};
    const {store} = openRoute('friendDetail', FriendDetailScreen, {...ada, Status: 2}, {replies, state});
    await wait();
    await press('Chat');
    expect(store.getState().xmpp.currentChat).toMatchObject({id: chat.id, chatId: chat.chatId});
  },
);

test('before the first friend list has come, the tab does not look empty', async () => {
  await openForTests();
  openRoute('chatContacts', ChatContactsScreen, {});
  expect(shows('Loading...')).toBe(true);
  act(() => void LocalDbService.initContacts('1', {List: []}));
  expect(shows('No data')).toBe(true);
});

test('two quick pulls ask once for the whole list, and who is deleted before its answer does not come back', async () => {
  const bo = {...ada, FriendUserId: '3', Name: 'Bo', FullName: 'Bo'};
  const replies = {GetPlayerFriendList: ok({List: [ada, bo], MaxId: 2})};
  const {replies: later, sentTo} = openRoute('chatContacts', ChatContactsScreen, {}, {replies});
  const release = holdNext('GetPlayerFriendList');
  fireEvent(screen.UNSAFE_getByType(RefreshControl), 'refresh');
  fireEvent(screen.UNSAFE_getByType(RefreshControl), 'refresh');
  await wait();
  later.GetPlayerFriendList = ok({List: [ada], MaxId: 3});
  act(() => LocalDbService.deleteContact('1', {FriendUserCode: '2'}));
  release();
  await wait();
  expect([sentTo('GetPlayerFriendList'), ['Ada', 'Bo'].filter(shows)]).toEqual([[{Id: 0}, {Id: 2}], ['Bo']]);
});

test('a pull that is answered with nothing leaves the friends', async () => {
  openRoute('chatContacts', ChatContactsScreen, {}, {replies: {GetPlayerFriendList: ok({})}});
  fireEvent(screen.UNSAFE_getByType(RefreshControl), 'refresh');
  await wait();
  expect(shows('Ada')).toBe(true);
});

test.each([
  [2, 'friendDetail'],
  [0, 'offlineSearch'],
])('a player found in the downline, with the status %d, leads to %s', async (Status, target) => {
  const replies = {SearchFriends: ok({FriendUserCode: '2', Name: 'Ada'}), SearchSinglePlayer: ok({...ada, Status})};
  const {sentTo, top} = openRoute('offlineSearch', OfflineSearchScreen, {type: 1}, {replies});
  await search('ada123');
  await press('Ada');
  expect(sentTo('SearchFriends')).toEqual([{UID: 'ada123', UserType: 11}]);
  expect([top()?.routeName, shows(t('page.Friend_No_Tip'))]).toEqual([target, !Status]);
});

test('the search drops a former friend without telling the server, and does not find him again', async () => {
  const params = {type: 0 as const, contactsArr: LocalDbService.getContacts('1').get()};
  const {sentTo} = openRoute('contactsSearch', ContactsSearchScreen, params, {
    replies: {SearchSinglePlayer: ok({Status: 0})},
  });
  await wait();
  await search('aD');
  await press('Ada');
  await press('OK');
  await search('ada');
  expect([isListed(), shows('No data found'), sentTo('RemoveFriends')]).toEqual([false, true, []]);
});

test.each([
  [false, {routeName: 'transfer', params: {NickName: 'Ada'}}],
  [true, {routeName: 'friendDetail'}],
])('a friend is paid by name, but not if he must be verified and is not: %s', async (IsTransferRealName, target) => {
  const state = {user: {Currency: 'MYR'}};
  const {top} = openRoute('friendDetail', FriendDetailScreen, {...ada, IsTransferRealName}, {state});
  await wait();
  await press('Transfer');
  expect([top(), shows(t('page.Real_Name_Tip_Transfer'))]).toMatchObject([target, IsTransferRealName]);
});

test.each<[object, Reply, string, number]>([
  [{IsAddFriendRealName: true}, ok(), t('page.Real_Name_Tip_User1'), 0],
  [{}, {Status: 'E246'}, 'Friends have reached the limit', 1],
])('asking %j with the reply %j shows the alert %j', async (flags, AddFriend, text, requests) => {
  const {sentTo, top} = openRoute('friendAdd', FriendAddScreen, {...ada, ...flags}, {replies: {AddFriend}});
  await wait();
  await press('Add to contacts');
  expect(shows(text)).toBe(true);
  await press('OK');
  expect([sentTo('AddFriend').length, top()?.routeName]).toEqual([requests, 'friendAdd']);
});

test.each([
  [{}, {noticeNum: 7, msgNum: 2}, 5, 1],
  [{type: 5}, {noticeNum: 3, msgNum: 5}, 0, 2],
])(
  'the requests, opened with %j at %j, leave %d notices and ask for the kind %d',
  async (params, app, left, QueryType) => {
    const {store, sentTo} = openRoute('friendNew', FriendNewScreen, params, {state: {app}});
    await wait();
    expect(store.getState().app).toMatchObject({noticeNum: left, msgNum: 0});
    expect(sentTo('GetPlayerApplyForMyRecord')).toEqual([{Row: 1, PageSize: 100, QueryType}]);
  },
);

test('requests that could not be read are offered again, and one that comes meanwhile joins the list', async () => {
  const REQUESTS = 'GetPlayerApplyForMyRecord';
  const applying = (...names: string[]) =>
    ok({rows: names.map((NickName) => ({UserId: NickName, NickName, Status: 0}))});
  const {replies, store} = openRoute('friendNew', FriendNewScreen, {});
  await wait(2100);
  expect(shows(t('page.List_NO_DATA'))).toBe(false);
  replies[REQUESTS] = applying('Bo');
  await press('Click to retry');
  expect(shows('Bo')).toBe(true);
  replies[REQUESTS] = applying('Bo', 'Cy');
  act(() => {
    emitDeviceEvent(DEVICE_EVENTS.FRIENDS_CHANGED);
    store.dispatch({type: 'APP_CHANGE_PUSH_ACTION', payload: {noticeNum: 4, msgNum: 1}});
  });
  await wait();
  expect([shows('Cy'), store.getState().app]).toMatchObject([true, {noticeNum: 3, msgNum: 0}]);
});

test.each<[string, Reply]>([
  ['is lost', 'offline'],
  ['says that he was accepted before', {Status: 'E106'}],
])('a friend is among the contacts also when the answer to his acceptance %s', async (_, HandlePlayerApply) => {
  const bo = {UserId: '3', NickName: 'Bo', Status: 0};
  const replies = {GetPlayerApplyForMyRecord: ok({rows: [bo]}), [API_PATHS.API_HANDLE_PLAYER_APPLY]: HandlePlayerApply};
  const {replies: later} = openRoute('friendNew', FriendNewScreen, {}, {replies});
  await wait();
  await press('Agree');
  later.GetPlayerApplyForMyRecord = ok({rows: [{...bo, Status: 2}]});
  later.GetPlayerFriendList = ok({List: [{...ada, FriendUserId: '3', Name: 'Bo', FullName: 'Bo'}], MaxId: 2});
  await wait(3000);
  expect([shows('Agree'), LocalDbService.containContact('1', '3')]).toEqual([false, true]);
});

test('a friend is among the contacts also when the user has left before the answer to his acceptance', async () => {
  const replies = {
    GetPlayerApplyForMyRecord: ok({rows: [{UserId: '4', NickName: 'Cy', Status: 0}]}),
    [API_PATHS.API_HANDLE_PLAYER_APPLY]: ok(),
    GetPlayerFriendList: ok({List: [{...ada, FriendUserId: '4', Name: 'Cy', FullName: 'Cy'}], MaxId: 3}),
  };
  const {store} = openRoute('friendNew', FriendNewScreen, {}, {replies});
  await wait();
  const release = holdNext(API_PATHS.API_HANDLE_PLAYER_APPLY);
  await press('Agree');
  act(() => void store.dispatch(goBack()));
  screen.unmount();
  release();
  await wait();
  expect(LocalDbService.containContact('1', '4')).toBe(true);
});

test('whoever accepts while he is among those found can no longer be asked', async () => {
  const bo = {UserId: '3', PlayerName: 'Bo'};
  const {replies} = openRoute('friendNew', FriendNewScreen, {}, {replies: {SearchPlayerList: ok([bo])}});
  await wait(2100);
  await search('bo@example.com');
  replies.SearchPlayerList = 'offline';
  act(() => emitDeviceEvent(DEVICE_EVENTS.FRIENDS_CHANGED));
  await wait(100);
  expect([shows('Bo'), shows('Add Friends')]).toEqual([true, true]);
  replies.SearchPlayerList = ok([{...bo, Status: 2}]);
  await wait(5000);
  expect([shows('Bo'), shows('Add Friends')]).toEqual([true, false]);
});

test('only a UID or an address is searched for, and a player who is not verified gets a warning', async () => {
  const replies = {SearchPlayerList: ok([{UserId: '3', PlayerName: 'Bo'}]), AddFriend: {Status: 'E271'}};
  const {sentTo, store} = openRoute('friendNew', FriendNewScreen, {}, {replies});
  await wait(2100);
  await search(' bo123');
  await wait(2000);
  await search('bo@example.com');
  expect(sentTo('SearchPlayerList')).toEqual([{UserId: 'bo@example.com'}]);
  await press('Add Friends');
  expect(shows(t('page.Real_Name_Tip_User1'))).toBe(true);
  await press('OK');
  type(t('page.searchFriendUIDEmail'), 'cy@example.com');
  await wait();
  expect(store.getState().contacts.newFriends).toEqual([]);
});
