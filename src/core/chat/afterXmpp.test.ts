import {ensureAccount} from '@/core/database/account';
import type {LocalDb} from '@/core/database/localDb';
import {openForTests} from '@/core/database/openForTests';
import {chatList, message as messages} from '@/core/database/schema';
import type {AppAction} from '@/core/store/actions';
import {reportError} from '@/platform/services/crashReports';
import {files} from '@/platform/storage/files';
import {afterXmpp} from './afterXmpp';
import type {Bubble} from './bubbleFactory';
import {groupRow, notice, peerRow, senderText, textMessage} from './chatFixtures';
import {decodeAudio} from './chatMedia';
import {readExtras, type ChatMessage} from './chatMessage';
import {ChatStore} from './chatStore';
import {messageList} from './messageList';
import {xmppReducer} from './xmppSlice';
import type {XmppState} from './xmppState';

jest.mock('@/core/overlay/Toast', () => ({Toast: {show: () => () => {}}}));

const userCode = 'U1';
const download = jest.spyOn(globalThis, 'fetch');
let db: LocalDb;
let xmpp: XmppState;
let shown: Bubble[];

function dispatch(action: AppAction) {
  const before = xmpp;
  xmpp = xmppReducer(before, action);
  afterXmpp(action, {xmpp: before}, {xmpp});
}

const open = () => dispatch({type: 'CHAT_GO_ROOM', payload: {...groupRow({membersNum: 3}), userCode}});
const send = (message: ChatMessage) =>
  dispatch({type: 'CHAT_MESSAGE_SEND', message, payload: {userCode, id: 'u1room'}});
const receive = (message: ChatMessage, {id, chatId, isMuc} = groupRow(), isPictureTrusted = true) =>
  dispatch({
    type: 'CHAT_MESSAGE_RECEIVE',
    payload: {id, chatId, isMuc, userCode, message, imgHost: 'https://img.test', isPictureTrusted},
  });
const contentOf = async (path?: string | null) => Buffer.from(await files.read(path ?? '')).toString();
const dataUri = (type: string, content: string) => `data:${type};base64,${btoa(content)}`;

async function stored() {
  await jest.advanceTimersByTimeAsync(200);
  return db.all(messages);
}

beforeEach(async () => {
  db = await openForTests();
  jest.useFakeTimers({doNotFake: ['nextTick', 'queueMicrotask']});
  jest.clearAllMocks();
  ensureAccount(db, userCode);
  ChatStore.saveChatList(userCode, groupRow({role: 1}));
  shown = [];
  messageList.attach({
    rowId: 'u1room',
    followAvatar() {},
    remove() {},
    append: (bubbles) => shown.push(...bubbles),
    update: (id, fields) => (shown = shown.map((bubble) => (bubble.msgId === id ? {...bubble, ...fields} : bubble))),
    scrollToEnd() {},
  });
  dispatch({type: 'APP_LOGOUT'});
  dispatch({type: 'CHAT_GET_LIST', payload: {chatList: ChatStore.getChatList(userCode), userCode}});
});

afterEach(async () => {
  await stored();
  jest.useRealTimers();
  expect(reportError).not.toHaveBeenCalled();
});

test('the database holds the same rows as the slice after every step', async () => {
  const newGroup = (chatId: string) => ({id: `u1${chatId}`, chatId, chatCode: chatId, isMuc: 1, userCode});
  const steps: (AppAction | (() => void))[] = [
    () => receive(textMessage({id: 'a'}), peerRow()),
    () => receive(textMessage({id: 'b'})),
    {type: 'APP_CHAT_UPDATE_SINGLE_INFO', payload: {userCode, FriendUserCode: 'U12', Name: 'Sis'}},
    open,
    () => send(textMessage({id: 'c', text: 'Bye'})),
    {type: 'APP_MUC_UPDATE_INFO', payload: {userCode, remark: 'Work', membersNum: 4}},
    {type: 'CHAT_CHANGE_MUC_STATUS', payload: {id: 'u1room', status: 1, userCode}},
    () =>
      dispatch({type: 'CHAT_GET_LIST', payload: {chatList: ChatStore.getChatList(userCode), mucList: [], userCode}}),
    {type: 'APP_MUC_REFRESH_INFO', userCode, chatInfo: groupRow({chatName: ''})},
    {type: 'APP_MUC_REFRESH_INFO', userCode, chatInfo: newGroup('invited')},
    {type: 'CHAT_SCAN_TO_MUC', payload: newGroup('scanned')},
    {type: 'CHAT_DELETE_CELL', payload: groupRow()},
    {type: 'CHAT_DELETE_CELL', payload: peerRow()},
    {type: 'APP_MUC_QUITE_ROOM', payload: 'u1room'},
  ];
  const byId = (rows: {id: string}[]) => [...rows].sort((a, b) => a.id.localeCompare(b.id));
  for (const step of steps) {
    if (typeof step === 'function') step();
    else dispatch(step);
    await stored();
    expect(byId(ChatStore.getChatList(userCode))).toEqual(byId(xmpp.chatList));
  }
});

describe('receiving', () => {
  test('a replayed history costs one write, and shows nothing in another chat', async () => {
    const written = jest.fn();
    open();
    db.live([chatList, messages], () => 0).listen(written);
    for (let number = 0; number < 100; number++) receive(textMessage({id: `m${number}`}), peerRow());
    expect(await stored()).toHaveLength(100);
    expect([written.mock.calls.length, shown]).toEqual([1, []]);
  });

  test('a message is kept under the id of its chat, and can neither pass for unsent nor name a file', async () => {
    open();
    receive(textMessage({msgType: 'voice', status: 'send_going', mediaPath: 'brand/logo.png', data: 'x', duration: 3}));
    expect(await stored()).toMatchObject([
      {id: 'u1room/U12/voice/m', userCode: 'U12', status: 'send_success', mediaPath: null, data: null, duration: 3},
    ]);
    expect(shown).toMatchObject([{msgId: 'u1room/U12/voice/m', isOutgoing: false, mediaPath: undefined}]);
  });

  test('a sender cannot mark his red packet as opened', async () => {
    open();
    receive(textMessage({msgType: 'redenvelope', extras: '{"id":"5","status":"RedBag_Status_Expired"}'}));
    expect(readExtras((await stored())[0]?.extras)).toMatchObject({id: '5', status: ''});
    expect(shown[0]?.extras?.status).toBe('');
  });

  test.each([
    ['on a foreign host', false, 0],
    ['too large', true, 1],
  ])('a picture that is %s stays a thumbnail, and keeps its address', async (_, isTrusted, downloads) => {
    download.mockResolvedValue(new Response(new Uint8Array(21 * 1024 * 1024)));
    const data = 'https://any.test/a.png';
    const mediaPath = await decodeAudio(dataUri('image/gif', 'small'));
    receive(textMessage({msgType: 'image', data, mediaPath}), groupRow(), isTrusted);
    expect(await stored()).toMatchObject([{mediaPath, data}]);
    expect([download.mock.calls.length, (await files.list('chat')).length]).toEqual([downloads, 1]);
  });

  test.each([
    ['https://img.test/a.PNG?v=1.2', 200, /\.png$/, 'full'],
    ['https://img.test/a.html', 200, /\.jpg$/, 'full'],
    ['https://img.test/a.png', 404, /\.gif$/, 'small'],
    ['file:///documents/local.db', 200, /\.gif$/, 'small'],
  ])('the picture at %s (status %i) ends as the one file %s', async (data, status, ending, content) => {
    download.mockResolvedValue(new Response('full', {status}));
    open();
    receive(textMessage({msgType: 'image', data, mediaPath: await decodeAudio(dataUri('image/gif', 'small'))}));
    const mediaPath = (await stored())[0]?.mediaPath;
    expect(mediaPath).toMatch(ending);
    expect(await contentOf(mediaPath)).toBe(content);
    expect(await files.list('chat')).toHaveLength(1);
    expect(shown[0]?.mediaPath).toBe(`file:///documents/${mediaPath}`);
  });

  const extras = {id: '5', redMsgId: 'r'};
  test.each<[ChatMessage, object[]]>([
    [
      notice('muc_placard_modify', {mucInfo: {placard: 'Be kind'}}),
      [{type: 'normal', content: 'Siti has changed the group announcement'}, {content: 'Group announcement：Be kind'}],
    ],
    [notice('red_bag_update', {isMuc: true, redUserCode: 'U1', extras}), [{type: 'red_envelope', ...extras}]],
    [notice('red_bag_update', {extras}), [{type: 'red_envelope', id: '', redMsgId: 'r'}]],
    [
      notice('muc_invite_members_confirm', {mucInfo: {membersLen: 1, InvitedBatch: 8}}),
      [{type: 'invite_confirm', id: '8'}],
    ],
    [notice('muc_scan_self_wait', {batchNo: 9}), [{type: 'invite_confirm', id: '9'}]],
    [notice('muc_placard_modify'), []],
    [notice('normal'), []],
  ])('the notice $actionType becomes event bubbles (%#)', async (message, expected) => {
    open();
    receive(message);
    const events = await stored();
    expect(events.map((event) => readExtras(event.extras))).toMatchObject(expected);
    expect(shown.map(({msgId, msgType}) => [msgId, msgType])).toEqual(events.map(({id}) => [id, 'event']));
  });

  test('a plain member keeps nothing of a request to join', async () => {
    receive(notice('muc_manager_sel', {id: 'a', mucInfo: {membersId: [userCode], status: 2}}));
    receive(notice('muc_scan_self_wait', {id: 'b'}));
    expect((await stored()).map(({id}) => id)).toEqual(['u1room/U12/system/a']);
  });
});

describe('sending', () => {
  const voice = dataUri('audio/m4a', 'media');
  const address = 'https://img.test/a.png';

  test.each([
    ['image', 'send_success', address, null],
    ['image', 'send_going', address, address],
    ['voice', 'send_success', voice, null],
    ['voice', 'send_going', voice, voice],
  ] as const)(
    'an own %s (%s) keeps its place and gets a file in the chat folder',
    async (msgType, status, data, kept) => {
      await files.write('picked/a.png', Buffer.from('media'));
      send(textMessage({id: 'media', msgType, status, data, mediaPath: 'picked/a.png'}));
      send(textMessage({id: 'text'}));
      const [first, second] = await stored();
      expect([first, second]).toMatchObject([{id: 'media', userCode, status, data: kept}, {id: 'text'}]);
      expect(first?.mediaPath).toMatch(/^chat\//);
      expect(await contentOf(first?.mediaPath)).toBe('media');
    },
  );

  test('a picture that cannot be copied is reported and still kept, and its original is never deleted', async () => {
    const remove = jest.spyOn(files, 'remove');
    send(textMessage({msgType: 'image', mediaPath: 'picked/missing.png'}));
    expect(await stored()).toMatchObject([{mediaPath: 'picked/missing.png'}]);
    ChatStore.deleteChatList('u1room');
    expect(remove).not.toHaveBeenCalled();
    expect(jest.mocked(reportError).mock.calls.splice(0)).toEqual([[new Error('There is no such file')]]);
  });

  test('an own notice is kept as its line', async () => {
    send(notice('modify_muc_name', {fromUser: senderText(userCode), mucInfo: {mucName: 'Team'}}));
    const extras = JSON.stringify({type: 'normal', content: 'You have changed the group name to Team'});
    expect(await stored()).toMatchObject([{id: 'm', msgType: 'event', extras}]);
  });
});
