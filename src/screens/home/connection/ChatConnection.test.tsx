import {parse} from 'ltx';
import {DEVICE_EVENTS, onDeviceEvent} from '../../../core/store/deviceEvents';
import {groupRow, notice, OLD_TIME, senderText, textMessage} from '../../../core/chat/chatFixtures';
import type {ChatMessage} from '../../../core/chat/chatMessage';
import type {ChatRow} from '../../../core/chat/chatRow';
import {ChatStore} from '../../../core/chat/chatStore';
import {XmppClient} from '../../../core/chat/xmppClient';
import {ensureAccount} from '../../../core/database/account';
import type {LocalDb} from '../../../core/database/localDb';
import {openForTests} from '../../../core/database/openForTests';
import {message as messages} from '../../../core/database/schema';
import {parseDate} from '../../../core/look/dateUtil';
import {API_PATHS} from '../../../core/network/apiPaths';
import {encryptData} from '../../../core/network/cipher';
import {compareClocks} from '../../../core/network/platformClock';
import type {AppStore} from '../../../core/store/state';
import {makeStore} from '../../../core/store/storeForTests';
import {onAppStateChange} from '../../../platform/appState';
import {reportError} from '../../../platform/crashReports';
import {files} from '../../../platform/files';
import {ChatConnection} from './ChatConnection';
import {frames, PEER, ROOM, USER} from './frameFixtures';

class TestSocket {
  readyState = 0;
  sent: string[] = [];
  onopen?: () => void;
  onclose?: () => void;
  onmessage?: (event: {data: string}) => void;
  constructor() {
    sockets.push(this);
  }
  send(frame: string) {
    this.sent.push(frame);
  }
  close() {
    this.readyState = 3;
    setTimeout(() => this.onclose?.());
  }
}

const CHAT_ACCOUNT = {...USER, Default: 'secret', Url: 'wss://chat.test/ws'};
const MEMBER = `${ROOM}/U12`;
const secondGroup = groupRow({id: 'u1second', chatId: 'Second'});

let sockets: TestSocket[];
let db: LocalDb;
let store: AppStore;
let connection: ChatConnection;
/** By path. A path without an answer is out of reach. */
let answers: Record<string, unknown>;
/** How far the phone's clock is ahead of the platform's. */
let clockLead: number;
const announced = jest.fn();
onDeviceEvent(DEVICE_EVENTS.CHAT_ONLINE, announced);

const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);
const socket = () => sockets.at(-1)!;
const xmpp = () => store.getState().xmpp;
const setActive = (isActive: boolean) => jest.mocked(onAppStateChange).mock.lastCall?.[0](isActive);
const said = (from: string, message: ChatMessage, more = '') => frames.message(from, JSON.stringify(message), more);
const listGroups = (...rooms: string[]) =>
  (answers[API_PATHS.API_MUC_LIST] = rooms.map((OpenFrieGroupId) => ({OpenFrieGroupId})));
const stored = () => db.all(messages);

/** What the app has sent since the last look. */
const takeSent = () =>
  socket()
    .sent.splice(0)
    .map((frame) => parse(frame));
const takeNames = () => takeSent().map((frame) => frame.name);
const takeLogins = () => takeSent().map((frame) => atob(frame.getText()).split('\0')[1]);
const takeJoins = () =>
  takeSent().map((frame): unknown[] => [
    frame.attrs.to,
    frame.attrs.type ?? frame.getChild('x')?.getChild('history')?.attrs,
  ]);

async function receive(...texts: string[]) {
  for (const data of texts) socket().onmessage?.({data});
  await pass(200);
}

async function openSocket() {
  socket().readyState = 1;
  socket().onopen?.();
  await pass(200);
  takeSent();
}

async function start(...rows: ChatRow[]) {
  for (const row of rows) ChatStore.saveChatList('U1', row);
  connection.start();
  await pass(0);
}

async function logIn() {
  await openSocket();
  for (const frame of [frames.open, frames.success, frames.open]) await receive(frame);
  takeSent();
  await receive(frames.presence());
}

async function goOnline(...rows: ChatRow[]) {
  await start(...rows);
  await logIn();
  await receive(frames.subject());
  takeSent();
}

beforeEach(async () => {
  jest.useRealTimers();
  db = await openForTests();
  ensureAccount(db, 'U1');
  jest.useFakeTimers({doNotFake: ['nextTick', 'queueMicrotask']});
  jest.clearAllMocks();
  Object.assign(globalThis, {WebSocket: TestSocket});
  sockets = [];
  answers = {};
  clockLead = 0;
  compareClocks(new Date().toUTCString(), Date.now());
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (url) => {
    const path = Object.keys(answers).find((each) => typeof url === 'string' && url.endsWith(each));
    if (!path) throw new TypeError('Network request failed');
    const Data = await encryptData(JSON.stringify(await answers[path]));
    const headers = {Date: new Date(Date.now() - clockLead).toUTCString()};
    return new Response(JSON.stringify({Status: 'S100', Data}), {headers});
  });
  store = makeStore({user: {Token: 'token'}});
  store.dispatch({type: 'APP_GET_USER', payload: CHAT_ACCOUNT});
  connection = new ChatConnection(store);
});

afterEach(() => {
  connection.stop();
  store.dispatch({type: 'APP_LOGOUT'});
  expect(reportError).not.toHaveBeenCalled();
});

describe('the start', () => {
  test('asks for missing credentials until the platform can be reached, and shows the chats meanwhile', async () => {
    store.dispatch({type: 'APP_GET_USER', payload: {Default: ''}});
    await start(groupRow());
    expect(xmpp().chatList).toMatchObject([{id: 'u1room', isOut: 0}]);
    expect(sockets).toHaveLength(0);

    answers[API_PATHS.API_CHAT_ACCOUNT_GET] = CHAT_ACCOUNT;
    await pass(10_000);
    expect(sockets).toHaveLength(1);
  });

  test('joins the groups that the platform lists, each since its last message', async () => {
    listGroups('room', 'new', 'again');
    const now = {since: new Date(Math.floor(Date.now() / 1000) * 1000).toISOString()};
    await start(groupRow({isShow: 0}), secondGroup, groupRow({id: 'u1again', chatId: 'again', isOut: 1}));
    await logIn();
    expect(takeJoins().sort()).toEqual([
      ['again@rooms.chat.test/U1', now],
      ['new@rooms.chat.test/U1', now],
      [`${ROOM}/U1`, {since: parseDate(OLD_TIME).toISOString()}],
    ]);
    expect(xmpp().chatList.find(({id}) => id === 'u1room')?.isShow).toBe(0);
  });

  test('asks for the groups until the platform can be reached, and joins the new ones on the open socket', async () => {
    await goOnline(groupRow());
    await pass(20_000);
    expect(fetch).toHaveBeenCalledTimes(3);
    listGroups('room', 'new');
    await pass(20_000);
    expect(takeJoins().map(([room]) => room)).toEqual(['new@rooms.chat.test/U1']);
    await pass(100_000);
    expect(fetch).toHaveBeenCalledTimes(4);
  });

  test('a list of groups does not undo an invitation that has overtaken it', async () => {
    await goOnline();
    answers[API_PATHS.API_MUC_LIST] = new Promise((resolve) => setTimeout(() => resolve([]), 7000));
    await pass(5000);
    await receive(frames.invitation(ROOM, '{"id":"room"}'));
    await pass(3000);
    expect(xmpp().chatList).toMatchObject([{id: 'u1room', isOut: 0}]);
  });

  test.each([
    ['right', 0],
    ['an hour fast', 3_600_000],
    ['an hour slow', -3_600_000],
  ])('with a clock that is %s, history starts before the last message but never before the entry', async (_, lead) => {
    const platformTime = (minute: number) => new Date(Date.UTC(2024, 4, 6, 7, minute)).toISOString();
    const since = async () => {
      socket().close();
      await pass(10_001);
      await logIn();
      return takeJoins()[0]?.[1];
    };
    clockLead = lead;
    jest.setSystemTime(Date.parse(platformTime(0)) + lead);
    listGroups('room');
    await goOnline();
    await receive(said(MEMBER, textMessage({id: 'backdated'}), frames.delay('2001-01-01T00:00:00Z')));
    expect(await since()).toEqual({since: platformTime(0)});

    jest.setSystemTime(Date.parse(platformTime(30)) + lead + 500);
    await receive(said(MEMBER, textMessage({id: 'live'})));
    expect(await since()).toEqual({since: platformTime(28)});

    jest.setSystemTime(Date.parse(platformTime(50)) + lead);
    await receive(said(MEMBER, textMessage({id: 'kept'}), frames.delay(platformTime(40).replace('.000', '.500'))));
    expect(await since()).toEqual({since: platformTime(38)});
  });

  test('logs in, opens the stream again, binds, and is online at once without rooms', async () => {
    await start();
    await openSocket();
    const replies = [];
    for (const frame of [frames.open, frames.success, frames.open]) replies.push(await receive(frame).then(takeNames));
    expect(replies).toEqual([['auth'], ['open'], ['iq', 'iq', 'presence']]);
    expect(xmpp().isConnect).toBe(false);
    await receive(frames.presence(), frames.presence());
    expect([xmpp().isConnect, XmppClient.isOnline]).toEqual([true, true]);
    expect(announced).toHaveBeenCalledTimes(1);
  });

  test('tries a refused login in both forms, three times more, and then times out', async () => {
    await start();
    await openSocket();
    await receive(frames.open, ...Array<string>(4).fill(frames.failure));
    await pass(200_000);
    expect(takeLogins()).toEqual(['U1@chat.test', 'U1', 'U1@chat.test', 'U1']);
    expect(xmpp().isTimeOut).toBe(true);
    expect(sockets).toHaveLength(1);
  });

  test('counts refused presences with the logins, and keeps the form of the login that worked', async () => {
    await start();
    await openSocket();
    await receive(frames.open, frames.failure, frames.success);
    takeSent();
    await receive(...Array<string>(3).fill(frames.presence('chat.test', frames.error)));
    expect(takeNames()).toEqual(['presence', 'presence']);

    socket().close();
    await pass(10_001);
    await openSocket();
    await receive(frames.open);
    expect(takeLogins()).toEqual(['U1']);
  });

  test('delivers history while rooms join, and is online when each of them has ended', async () => {
    await start(groupRow(), secondGroup);
    await logIn();
    await receive(
      said(MEMBER, textMessage(), frames.delay('2024-05-06T07:08:09Z')),
      frames.subject(),
      frames.subject(),
    );
    expect(stored()).toMatchObject([{chat: 'u1room', text: 'Hello', timeStamp: new Date('2024-05-06T07:08:08.9Z')}]);
    expect(xmpp().isConnect).toBe(false);
    await receive(frames.subject('second@rooms.chat.test'));
    expect(xmpp().isConnect).toBe(true);
  });

  test('a room that never answers holds back neither the chat nor what was queued', async () => {
    await start(groupRow());
    XmppClient.sendMessage('early', 'a', ROOM, true, true);
    await logIn();
    takeSent();
    await pass(1500);
    XmppClient.sendMessage('late', 'a', ROOM, true, true);
    await pass(15_000);
    expect(xmpp().isConnect).toBe(true);
    expect(takeSent().map((frame) => frame.getChildText('body'))).toEqual(['early', 'late']);
  });
});

describe('the connection', () => {
  test('is tried again ten seconds after every close', async () => {
    await goOnline();
    for (const count of [1, 2]) {
      socket().close();
      await pass(9_900);
      expect([sockets.length, xmpp().isConnect]).toEqual([count, false]);
      await pass(200);
    }
    await logIn();
    await pass(60_000);
    expect(xmpp()).toMatchObject({isConnect: true, isTimeOut: false});
  });

  test('pings a silent server, and gives the socket up when nothing comes back', async () => {
    await goOnline();
    await pass(60_000);
    expect(takeSent().map((frame) => frame.getChild('ping')?.name)).toEqual(['ping']);
    await receive(`<iq type='result' id='s1'/>`);
    await pass(70_000);
    expect(xmpp().isConnect).toBe(true);
    await pass(15_000);
    expect([sockets.length, xmpp().isConnect]).toEqual([2, false]);
  });

  test('closes in the background and comes back at once with the app', async () => {
    await goOnline();
    setActive(false);
    expect([socket().readyState, xmpp().isConnect]).toEqual([3, false]);
    setActive(true);
    await logIn();
    await pass(20_000);
    expect([sockets.length, xmpp().isConnect]).toEqual([2, true]);
  });

  test('keeps the socket in the background while the chat room resends', async () => {
    await goOnline();
    XmppClient.isLimit = true;
    setActive(false);
    expect([socket().readyState, xmpp().isConnect]).toEqual([1, false]);
    setActive(true);
    await receive(frames.presence());
    expect(takeNames()).toEqual(['presence']);
    expect([sockets.length, xmpp().isConnect, XmppClient.isLimit]).toEqual([1, true, false]);
  });

  test.each<[string, () => void]>([
    ['is stopped', () => connection.stop()],
    ['is signed out', () => store.dispatch({type: 'APP_LOGOUT'})],
  ])('leaves nothing behind when it %s', async (_, end) => {
    await goOnline();
    const {onmessage} = socket();
    onmessage?.({data: said(PEER, textMessage())});
    end();
    onmessage?.({data: said(PEER, textMessage({id: 'later'}))});
    setActive(true);
    await pass(200_000);
    expect(sockets.map(({readyState}) => readyState)).toEqual([3]);
    expect(xmpp()).toMatchObject({isConnect: false, isTimeOut: false, chatList: []});
  });

  test('does not open when it is stopped before the platform has answered', async () => {
    listGroups('room');
    connection.start();
    connection.stop();
    await pass(1000);
    expect([sockets, xmpp().chatList]).toEqual([[], []]);
  });
});

describe('what arrives', () => {
  beforeEach(() => goOnline(groupRow()));

  test('is stored once and in order, with its file', async () => {
    const voice = said(PEER, textMessage({id: 'v', msgType: 'voice', data: `data:audio/aac;base64,${btoa('Hi')}`}));
    const text = frames.message(PEER, (await encryptData(JSON.stringify(textMessage({id: 't'})))) ?? '');
    const noFile = said(PEER, textMessage({id: 'n', msgType: 'voice', data: '/etc/passwd'}));
    const picture = said(PEER, textMessage({id: 'p', msgType: 'image', mediaPath: 'chat/of-another.jpg'}));
    await receive(voice, voice, frames.message(PEER, 'rubbish'), text, noFile, picture, text);
    await receive(voice);

    expect(stored()).toMatchObject([{id: 'U1v'}, {id: 'U1t', text: 'Hello'}, {id: 'U1p', mediaPath: null}]);
    expect(await files.readBase64(stored()[0]?.mediaPath ?? '')).toBe(btoa('Hi'));
    expect(await files.list('chat')).toHaveLength(1);
    expect(xmpp().totalUnReadNum).toBe(3);
  });

  /** Has a picture arrive, and gives what lets its file be written. */
  async function receiveSlowPicture(...behind: string[]) {
    let finish = () => {};
    const isDue = new Promise<void>((resolve) => (finish = resolve));
    jest.spyOn(files, 'writeBase64').mockImplementationOnce(() => isDue);
    const picture = textMessage({id: 'p', msgType: 'image', mediaPath: 'data:image/png;base64,AAAA'});
    for (const data of [said(PEER, textMessage()), said(PEER, picture), ...behind]) socket().onmessage?.({data});
    await pass(0);
    return () => (finish(), pass(0));
  }

  test('is stored without any timer when the app goes to the background', async () => {
    const finish = await receiveSlowPicture();
    setActive(false);
    expect(stored()).toMatchObject([{id: 'U1m'}]);
    await finish();
    expect(stored()).toMatchObject([{id: 'U1m'}, {id: 'U1p', mediaPath: expect.stringMatching(/^chat/) as string}]);
  });

  test('stays with its user when the next one signs in before it is stored', async () => {
    const invitation = frames.invitation('a@rooms.chat.test', '{"id":"a"}');
    const finish = await receiveSlowPicture(said(PEER, textMessage({id: 'last'})), invitation);
    store.dispatch({type: 'APP_LOGOUT'});
    connection.stop();
    ensureAccount(db, 'U2');
    store.dispatch({type: 'APP_GET_USER', payload: {...CHAT_ACCOUNT, Code: 'U2', CurrentAccount: 'U2@chat.test'}});
    await start();
    await logIn();
    await finish();
    await pass(200);

    expect(stored().map(({id}) => id)).toEqual(['U1m', 'U1p', 'U1last']);
    const unread = Object.fromEntries(ChatStore.getChatList('U1').map((row) => [row.chatId, row.unReadNum]));
    expect(unread).toEqual({'u12@chat.test': 3, a: 0, room: 0});
    expect([xmpp().chatList, ChatStore.getChatList('U2'), takeSent()]).toEqual([[], [], []]);
  });

  test('an invitation makes the row and joins, with history when it has waited', async () => {
    const invite = (id: string, more = '') =>
      frames.invitation(`${id}@rooms.chat.test`, JSON.stringify({id, memberArr: [{UserId: 'U1'}]}), more);
    const forged = frames.invitation('c@rooms.chat.test', JSON.stringify({id: 'room', chatName: 'Mine'}));
    await receive(invite('a'), invite('b', frames.delay('2024-05-06T07:08:09Z')), forged);
    expect(takeJoins()).toEqual([
      ['a@rooms.chat.test/U1', {maxchars: '0'}],
      ['b@rooms.chat.test/U1', {since: '2024-05-06T07:08:09.000Z'}],
    ]);
    expect(xmpp().chatList.map(({id, chatName}) => id + chatName)).toEqual(['u1b', 'u1a', 'u1roomClub']);
    expect(stored().map(({chat}) => chat)).toEqual(['u1a', 'u1b']);
  });

  test('a refused invitation is sent again, until its notice has come back', async () => {
    const reason = {id: 'room', groupId: 7, chatName: '', avatars: '', msgId: 'i1'};
    const refusal = frames.invitation(ROOM, JSON.stringify(reason), frames.error);
    XmppClient.inviteMembers(ROOM, ['u13@chat.test'], reason);
    await pass(200);
    await receive(refusal);
    await pass(1000);
    await receive(said(`${ROOM}/U1`, notice('muc_invite_members', {fromUser: senderText('U1')})), refusal);
    await pass(1000);
    expect(takeNames()).toEqual(['message', 'message']);
  });

  test('a removal leaves the room, but not again when the history repeats it', async () => {
    const removal = said(MEMBER, notice('muc_delete_members', {mucInfo: {membersId: ['U1']}}));
    await receive(removal);
    expect(takeJoins()).toEqual([[`${ROOM}/U1`, 'unavailable']]);
    expect(xmpp().chatList[0]?.isOut).toBe(1);

    await receive(frames.invitation(ROOM, '{"id":"room"}'), removal);
    expect(takeJoins()).toEqual([[`${ROOM}/U1`, {maxchars: '0'}]]);
    expect(ChatStore.getChatList('U1')).toMatchObject([
      {isOut: 0, enteredAt: expect.not.stringMatching(OLD_TIME) as string},
    ]);
    expect(xmpp().chatList[0]?.isOut).toBe(0);
  });

  test('a removal and a return in one history end inside the room', async () => {
    const mucInfo = {membersId: ['U1']};
    await receive(
      said(MEMBER, notice('muc_delete_members', {id: 'out', mucInfo}), frames.delay('2024-05-06T07:00:00Z')),
      said(MEMBER, notice('muc_invite_members', {id: 'in', mucInfo}), frames.delay('2024-05-06T08:00:00Z')),
    );
    expect(takeJoins().map(([, how]) => how)).toEqual(['unavailable', {since: '2024-05-06T08:00:00.000Z'}]);
    expect(xmpp().chatList[0]?.isOut).toBe(0);
  });

  test('a closing that the history repeats does not close a group that is open again', async () => {
    const closing = notice('muc_room_disable', {mucInfo: {groupId: 7, status: 1}});
    await receive(said(ROOM, closing, frames.delay(parseDate(OLD_TIME).toISOString())));
    expect(xmpp().chatList[0]?.status).toBe(0);
  });

  test('a closed group changes its row and stores no message', async () => {
    await receive(said(ROOM, notice('muc_room_disable', {mucInfo: {groupId: 7, status: 1}})));
    expect([xmpp().chatList[0]?.status, stored()]).toEqual([1, []]);
  });
});
