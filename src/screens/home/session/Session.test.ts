import {LocalDbService} from '@/core/database/localDbService';
import {setConnection} from '@/core/database/withDb';
import {goBack} from '@/core/navigation/navActions';
import {ok, type Reply} from '@/core/network/platformForTests';
import {Toast} from '@/core/overlay/Toast';
import {AppStorage} from '@/core/storage/appStorage';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {DEVICE_EVENTS, emitDeviceEvent} from '@/core/store/deviceEvents';
import {EventHub, OPEN_ANNOUNCED_PACKET, OPEN_RED_PACKET} from '@/core/store/eventHub';
import {handleContactsRefresh} from '@/domain/friends/contactsSync';
import {onAppStateChange} from '@/platform/device/appState';
import {push} from '@/platform/services/push';
import {markNoticesRead, tallyPending} from './counters';
import {handleDeviceBind} from './deviceCalls';
import {Session} from './Session';
import {answers, signedInUser, USER_CODE} from './sessionForTests';

const mockChat = {start: jest.fn(), stop: jest.fn()};
jest.mock('../connection/ChatConnection', () => ({ChatConnection: jest.fn(() => mockChat)}));
jest.mock('@/core/overlay/Loading', () => ({Loading: {show: jest.fn(), hidden: jest.fn()}}));
jest.mock('@/core/overlay/Toast', () => ({Toast: {showError: jest.fn(), showSuccess: jest.fn()}}));

const ACCOUNT = '/PlayerInfo/GetPlayerAccountInfo';
const FRIENDS = '/Friend/GetPlayerFriendList';
const ACCESS_CODES = '/Account/GetAccessCodeGroupLimit';
const PENDING = '/message/GetOfflinePushMessage';
const PACKET = '/Receive/QueryAngPao';

const friend = (FriendUserId: string) => ({FriendUserId, Name: `Friend ${FriendUserId}`, AvatarId: 1});

async function prepare(...setting: Parameters<typeof signedInUser>) {
  const user = await signedInUser(...setting);
  return {...user, session: new Session(user.store, user.view)};
}

async function started(...setting: Parameters<typeof signedInUser>) {
  const user = await prepare(...setting);
  user.session.start();
  await answers();
  return user;
}

async function passSeconds(seconds: number) {
  for (let second = 0; second < seconds; second++) {
    jest.advanceTimersByTime(1000);
    await answers();
  }
}

beforeEach(() => {
  jest.clearAllMocks();
  jest.useFakeTimers({doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask']});
});

describe('the start', () => {
  test.each([
    ['a cash player', 11, 0, 'order-token'],
    ['a cash member', 10, 0, 'order-token'],
    ['a sub-agent', 1, 2, 'order-token'],
    ['a top agent', 1, 1, ''],
    ['a credit member', 9, 2, ''],
    ['a credit player', 15, 0, ''],
  ])('the order token of %s', async (_, UserType, ParentLevel, token) => {
    const {store} = await started({UserType}, {[ACCOUNT]: ok({ParentLevel})});
    expect(store.getState().user.OrderToken).toBe(token);
  });

  test('stores the account but for its real-name status, the access codes and the friends', async () => {
    const {store} = await started(
      {UserIsRealNameStatus: 2},
      {
        [ACCOUNT]: ok({NickName: 'Ali', UserIsRealNameStatus: 0}),
        [FRIENDS]: ok({List: [friend('2')], MaxId: 7}),
        [ACCESS_CODES]: ok(['KESTOV']),
      },
    );
    expect(store.getState().user).toMatchObject({NickName: 'Ali', UserIsRealNameStatus: 2});
    expect(store.getState().app.AccessCodeArray).toEqual(['KESTOV']);
    expect(LocalDbService.containContact(USER_CODE, '2')).toBe(true);
  });

  test.each([ok(), ok({MaxId: 3})])('takes the friend list %j for that of a user without friends', async (friends) => {
    await started({}, {[FRIENDS]: friends});
    expect(LocalDbService.getContacts(USER_CODE).get()).not.toEqual([]);
  });

  test.each([
    ['nothing', {}, 1, 1],
    ['the account info', {[ACCOUNT]: 'offline'}, 0, 1],
    ['the first friend list', {[FRIENDS]: 'offline'}, 1, 1],
    ['the account info, by a refusal,', {[ACCOUNT]: {Status: 'E106'}}, 1, 1],
    ['the count of pending notices', {[PENDING]: 'offline'}, 1, 1],
  ] as const)('chat and notices when %s fails', async (_, replies, chatStarts, listeners) => {
    const {session} = await prepare({}, replies);
    session.start();
    expect(push.onReceived).not.toHaveBeenCalled();
    await answers();
    expect(mockChat.start).toHaveBeenCalledTimes(chatStarts);
    expect(push.onReceived).toHaveBeenCalledTimes(listeners);
    expect(push.onOpened).toHaveBeenCalledTimes(listeners);
  });

  test.each([
    [11, {List: [], MaxId: 7}, [{Id: 7}, {Id: 7}]],
    // From 0 the answer is the whole list, and names those who are known.
    [11, {List: [friend('2')]}, [{Id: 0}, {Id: 0}]],
    [15, {}, []],
  ])('of user type %i with %j looks for friends of whom no notice has told', async (UserType, stored, questions) => {
    const {session, replies, bodiesTo} = await prepare({UserType}, {[FRIENDS]: 'offline'});
    LocalDbService.initContacts(USER_CODE, stored);
    session.start();
    await answers();
    replies[FRIENDS] = ok({List: [friend('2')], MaxId: 8});
    await passSeconds(20);
    expect(bodiesTo(FRIENDS)).toEqual(questions);
    expect(LocalDbService.containContact(USER_CODE, '2')).toBe(questions.length > 0);
    expect(Toast.showError).not.toHaveBeenCalled();
  });

  test('asks again, quietly and ever more slowly, until the network is back', async () => {
    const {store, replies, bodiesTo} = await started({}, {[ACCOUNT]: 'offline', [FRIENDS]: 'offline'});
    await passSeconds(120);
    expect([bodiesTo(ACCOUNT).length, bodiesTo(FRIENDS).length]).toEqual([6, 6]);
    expect(Toast.showError).toHaveBeenCalledTimes(2);

    replies[ACCOUNT] = ok({});
    replies[FRIENDS] = ok({List: [friend('2')]});
    replies[ACCESS_CODES] = ok(['KESTOV']);
    await passSeconds(120);
    expect([bodiesTo(ACCOUNT).length, bodiesTo(FRIENDS).length]).toEqual([7, 7]);
    expect(store.getState()).toMatchObject({user: {OrderToken: 'order-token'}, app: {AccessCodeArray: ['KESTOV']}});
    expect(LocalDbService.containContact(USER_CODE, '2')).toBe(true);
    for (const effect of [mockChat.start, push.onReceived]) expect(effect).toHaveBeenCalledTimes(1);
  });

  test('a refusal of the account, the first friend list or the access codes is not taken for good either', async () => {
    const refusal = {Status: 'E100'};
    const {store, replies} = await started({}, {[ACCOUNT]: refusal, [FRIENDS]: refusal, [ACCESS_CODES]: refusal});
    replies[ACCOUNT] = ok({Currency: 'IDR'});
    replies[FRIENDS] = ok({List: [friend('2')]});
    replies[ACCESS_CODES] = ok(['KESTOV']);
    await passSeconds(10);
    expect(store.getState().app.AccessCodeArray).toEqual(['KESTOV']);
    expect(store.getState().user).toMatchObject({Currency: 'IDR', OrderToken: 'order-token'});
    expect(LocalDbService.containContact(USER_CODE, '2')).toBe(true);
  });

  test('asks no more once the session has ended', async () => {
    const {session, bodiesTo} = await started({}, {[ACCOUNT]: 'offline', [FRIENDS]: 'offline'});
    session.end();
    await passSeconds(60);
    expect([bodiesTo(ACCOUNT).length, bodiesTo(FRIENDS).length]).toEqual([1, 1]);
  });

  test('without a database the messages stay with the chat server', async () => {
    const {session} = await prepare({UserType: 15});
    setConnection(undefined);
    session.start();
    await answers();
    expect(mockChat.start).not.toHaveBeenCalled();
    expect(push.onReceived).toHaveBeenCalled();
  });

  test('sends every push id that is not empty, the newest until it has arrived', async () => {
    const BIND = '/PlayerInfo/ChangeRegisterId';
    const {replies, bodiesTo} = await started({}, {[BIND]: 'offline'});
    const [tell] = jest.mocked(push.onDeviceId).mock.lastCall!;
    ['one', '', 'two'].forEach(tell);
    await passSeconds(6);
    replies[BIND] = ok();
    await passSeconds(60);
    expect(bodiesTo(BIND)).toEqual(
      ['one', 'two', 'two', 'two'].map((RegistrationId) => ({RegistrationId, BundleID: 'com.example.test'})),
    );
  });
});

describe('the counters', () => {
  const ROWS = [
    {Count: 2, JPushType: 1},
    {Count: 3, JPushType: 4},
  ];

  test.each([
    ['a cash member go on from the stored ones', 10, {List: []}, {messageId: 9, noticeNum: 6, msgNum: 2}],
    ['a credit member start from zero', 9, {}, {messageId: 0, noticeNum: 5, msgNum: 2}],
  ])('of %s', async (_, UserType, friends, counters) => {
    const {session, store} = await prepare({UserType}, {[PENDING]: ok(ROWS)});
    LocalDbService.initContacts(USER_CODE, friends);
    LocalDbService.changePushInfo(USER_CODE, {messageId: 9, noticeNum: 1, msgNum: 0});
    session.start();
    await answers();
    expect(store.getState().app).toMatchObject(counters);
  });

  test('a burst of notices costs two requests, loses no count and revives none that was read', async () => {
    const {store, bodiesTo} = await started({}, {[PENDING]: ok(ROWS)});
    const [receive] = jest.mocked(push.onReceived).mock.lastCall!;
    for (let notice = 0; notice < 4; notice++) receive({data: {PushType: '4'}, isAppInFocus: false});
    store.dispatch(markNoticesRead());
    await answers();
    expect(bodiesTo(PENDING)).toHaveLength(3);
    expect(store.getState().app).toMatchObject({noticeNum: 10, msgNum: 6});
    expect(LocalDbService.initData(USER_CODE)?.push).toMatchObject({noticeNum: 10, msgNum: 6});
    expect(push.onReceived).toHaveBeenCalledTimes(1);
  });

  test.each<[string, boolean, Reply]>([
    ['out of reach at the start', true, 'offline'],
    ['refused at the start', true, {Status: 'E100'}],
    ['out of reach when the app comes back', false, 'offline'],
  ])('%s are asked for again', async (_, isAtStart, failure) => {
    const {store, replies} = await started({}, {[PENDING]: isAtStart ? failure : ok([])});
    replies[PENDING] = failure;
    if (!isAtStart) jest.mocked(onAppStateChange).mock.lastCall?.[0](true);
    await answers();
    replies[PENDING] = ok(ROWS);
    await passSeconds(5);
    expect(store.getState().app).toMatchObject({noticeNum: 5, msgNum: 2});
    replies[PENDING] = ok([]);
    await passSeconds(60);
    expect(store.getState().app).toMatchObject({noticeNum: 5, msgNum: 2});
  });

  test('however often the app comes back without a network, one request at a time is repeated', async () => {
    const {replies, bodiesTo} = await started({}, {[PENDING]: ok([])});
    replies[PENDING] = 'offline';
    for (let time = 0; time < 5; time++) jest.mocked(onAppStateChange).mock.lastCall?.[0](true);
    await passSeconds(60);
    const before = bodiesTo(PENDING).length;
    await passSeconds(60);
    expect(bodiesTo(PENDING)).toHaveLength(before + 2);
  });

  test.each([
    [[{Status: 1}, {Status: '1'}], false],
    [[{Status: 1}, {Status: 0}], true],
    ['[{"Status":2}]', true],
    ['[{"Status":', false],
    [null, false],
  ])('friend replies with the data %j', (ExtendedData, hasFriendReply) => {
    const tally = tallyPending([{Count: '1', JPushType: '5', ExtendedData}]);
    expect(tally).toEqual({notices: 1, friendRequests: 0, hasFriendReply});
  });
});

test('two refreshes of the contacts at once do not remove the friend that the first has added', async () => {
  const {store, replies, bodiesTo} = await started({}, {[FRIENDS]: ok({List: [], MaxId: 3})});
  replies[FRIENDS] = ok({List: [friend('2')], MaxId: 4});
  store.dispatch(handleContactsRefresh(() => (replies[FRIENDS] = ok({List: [], MaxId: 4}))));
  store.dispatch(handleContactsRefresh());
  await answers();
  expect(bodiesTo(FRIENDS)).toEqual([{Id: 0}, {Id: 3}, {Id: 3}, {Id: 4}]);
  expect(LocalDbService.containContact(USER_CODE, '2')).toBe(true);
});

describe("a link's red packet", () => {
  test.each<[string, Reply, object | undefined]>([
    ['open', ok({Status: 1}), {type: 1, angPaoInfo: {Status: 1}}],
    ['expired', ok({Status: 1, IsExpire: true}), {type: 3}],
    ['claimed', ok({UserReceiveInfo: '{"ReceiveAmount":5}'}), {type: 10, angPaoInfo: {Status: 101}}],
    ['claimed for nothing', ok({UserReceiveInfo: {ReceiveAmount: 0}}), {type: 3, angPaoInfo: {Status: 102}}],
    ['without an answer', ok(), undefined],
    ['used up', {Status: 'E297', data: {NickName: 'Ali'}}, {type: 1, angPaoInfo: {NickName: 'Ali'}}],
    ['for somebody else', {Status: 'E296'}, undefined],
    ['unknown', {Status: 'E106'}, undefined],
    ['asked for too often', {Status: 'E282'}, undefined],
    ['refused for no reason', {Status: 'E100'}, undefined],
    ['out of reach', 'offline', undefined],
  ])('%s', async (name, reply, params) => {
    const {session, topRoute, bodiesTo} = await prepare({AngPaoCode: 'LUCKY1'}, {[PACKET]: reply});
    session.start();
    EventHub.emiteHomeAction(OPEN_RED_PACKET);
    await answers();
    expect(bodiesTo(PACKET)).toEqual([{Code: 'LUCKY1'}]);
    expect(topRoute()).toMatchObject(
      params ? {routeName: 'redReceive', params: {...params, code: 'LUCKY1'}} : {routeName: 'games'},
    );
    const isPassing = ['asked for too often', 'refused for no reason', 'out of reach'].includes(name);
    expect(Toast.showError).toHaveBeenCalledTimes(isPassing || name === 'unknown' ? 1 : 0);
    // Nothing was announced for the end of a game. The next link asks once more for what has got no answer.
    EventHub.emiteHomeAction(OPEN_ANNOUNCED_PACKET);
    await answers();
    expect(bodiesTo(PACKET)).toHaveLength(1);
    EventHub.emiteHomeAction(OPEN_RED_PACKET);
    await answers();
    expect(bodiesTo(PACKET)).toHaveLength(isPassing ? 2 : 1);
  });
});

test.each([
  ['before it is asked about', 0, true],
  ['before its answer', 1, true],
  ['before its answer, and then for the network', 1, false],
])('a red packet waits until the game has closed that opened %s', async (_, asked, isOnline) => {
  const {session, store, replies, bodiesTo, topRoute} = await prepare(
    {AngPaoCode: 'LUCKY1'},
    {[PACKET]: ok({Status: 1})},
  );
  const openGame = () => store.dispatch({type: 'Navigation/PUSH', routeName: 'game'});
  if (!asked) openGame();
  session.start();
  if (asked) openGame();
  await answers();
  expect(bodiesTo(PACKET)).toHaveLength(asked);
  expect(Toast.showSuccess).toHaveBeenCalledTimes(1);
  store.dispatch(goBack());
  expect(topRoute()?.routeName).toBe('games');
  if (!isOnline) replies[PACKET] = 'offline';
  EventHub.emiteHomeAction(OPEN_ANNOUNCED_PACKET);
  await answers();
  expect(topRoute()?.routeName).toBe(isOnline ? 'redReceive' : 'games');
  replies[PACKET] = ok({Status: 1});
  emitDeviceEvent(DEVICE_EVENTS.CHAT_ONLINE);
  await answers();
  expect([topRoute()?.routeName, bodiesTo(PACKET)]).toEqual([
    'redReceive',
    Array(asked + (isOnline ? 1 : 2)).fill({Code: 'LUCKY1'}),
  ]);
});

test('an announced packet is asked for again when the question went out before the network was back', async () => {
  const {session, store, topRoute} = await prepare({AngPaoCode: 'LUCKY1'}, {[PACKET]: ok({Status: 1})});
  store.dispatch({type: 'Navigation/PUSH', routeName: 'game'});
  session.start();
  await answers();
  store.dispatch(goBack());
  const request = globalThis.fetch;
  globalThis.fetch = () => new Promise(() => {});
  EventHub.emiteHomeAction(OPEN_ANNOUNCED_PACKET);
  await answers();
  globalThis.fetch = request;
  emitDeviceEvent(DEVICE_EVENTS.CHAT_ONLINE);
  await passSeconds(61);
  expect(topRoute()?.routeName).toBe('redReceive');
});

test('screens select a tab, and open the chat and the contacts once the others have slid out', async () => {
  const {topRoute} = await started();
  const shown = [0, 3, 9, undefined].map((action) => {
    EventHub.emiteHomeAction(action);
    return topRoute()?.routeName;
  });
  expect(shown).toEqual(['home', 'transferRecord', 'transferRecord', 'games']);

  EventHub.emitChatFromMuc({AccessCode: 'YEXA'});
  expect(topRoute()?.routeName).toBe('home');
  jest.advanceTimersByTime(300);
  expect(topRoute()).toMatchObject({routeName: 'chatRoom', params: {AccessCode: 'YEXA'}});

  EventHub.emitContactsListener();
  jest.advanceTimersByTime(300);
  expect(topRoute()?.routeName).toBe('chatContacts');
  await answers();
});

test.each([
  [11, [{DeviceId: 'ABC123', DeviceUId: 'ABC123', OSType: 1, GetToken: 1}]],
  [15, []],
])('binding the device of user type %i', async (UserType, bodies) => {
  const {store, bodiesTo} = await signedInUser({UserType});
  await AppStorage.setAppUUID('ABC123');
  await store.dispatch(handleDeviceBind());
  await answers();
  expect(bodiesTo('/Device/BindingDevice')).toMatchObject(bodies);
  expect(Toast.showError).not.toHaveBeenCalled();
});

describe('the end', () => {
  test('leaves no listener, timer, chat or access codes', async () => {
    const unsubscribe = jest.fn();
    for (const subscribe of [push.onDeviceId, push.onReceived, push.onOpened])
      jest.mocked(subscribe).mockReturnValueOnce(unsubscribe);
    const {session, store, topRoute} = await started({}, {[ACCESS_CODES]: ok(['YEXA'])});
    EventHub.emitChatFromMuc();
    session.end();
    EventHub.emiteHomeAction(1);
    EventHub.emitContactsListener();
    jest.advanceTimersByTime(1000);
    expect(unsubscribe).toHaveBeenCalledTimes(3);
    expect(mockChat.stop).toHaveBeenCalled();
    expect(store.getState().app.AccessCodeArray).toBeNull();
    expect(topRoute()?.routeName).toBe('home');
  });

  test('late answers do not reach the next user', async () => {
    const {session, store} = await prepare(
      {UserType: 15, AngPaoCode: 'LUCKY1'},
      {[ACCOUNT]: ok({NickName: 'Ali'}), [PENDING]: ok([{Count: 2, JPushType: 1}]), [PACKET]: 'offline'},
    );
    session.start();
    session.end();
    store.dispatch({type: ACTION_TYPES.APP_LOGOUT});
    const next = {Token: 'next', Code: '2', UID: 'NEXT', UserType: 11, BandingType: 0};
    store.dispatch({type: ACTION_TYPES.APP_LOGIN, payload: next});
    await answers();
    expect(store.getState()).toMatchObject({user: {NickName: ''}, app: {noticeNum: 0}});
    for (const effect of [Toast.showError, push.onReceived, mockChat.start]) expect(effect).not.toHaveBeenCalled();
  });
});
