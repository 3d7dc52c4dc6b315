import {DateUtil} from '@/core/basics/dateUtil';
import {ensureAccount} from '@/core/database/account';
import type {LocalDb} from '@/core/database/localDb';
import {openForTests} from '@/core/database/openForTests';
import {chatList, message, order, transferRecord} from '@/core/database/schema';
import {setConnection} from '@/core/database/withDb';
import {reportError} from '@/platform/services/crashReports';
import {ChatArchive} from './chatArchive';
import {groupRow, OLD_TIME, peerRow, senderText, textMessage, untyped} from './chatFixtures';
import type {MessageToStore} from './chatQueries';
import {chatOfServerGroup, receivedId} from './chatRow';

const hideNotice = jest.fn();
const device = {showBurstNotice: jest.fn(() => hideNotice), removeMedia: jest.fn(), removeAllMedia: jest.fn()};
let db: LocalDb;
let store: ChatArchive;

const pass = (ms: number) => jest.advanceTimersByTime(ms);
const storedIds = (chat: string) => db.all(message, {chat}).map(({id}) => id);
const receive = (id: string, fields: Partial<MessageToStore> = {}, rowId = 'u1peer') =>
  store.saveMessage(rowId, textMessage({id, ...fields}));

function failNextInsert() {
  jest.spyOn(db, 'insert').mockImplementationOnce(() => {
    throw new Error('The disk is full');
  });
}

beforeEach(async () => {
  db = await openForTests();
  // Far from a change to or from summer time, around which a zone's distance from UTC is not one figure.
  jest.useFakeTimers({now: new Date('2025-06-15T12:00:00Z')});
  jest.clearAllMocks();
  store = new ChatArchive(device);
  ensureAccount(db, 'U1');
  store.saveChatList('U1', peerRow());
  store.saveChatList('U1', groupRow());
});
afterEach(() => jest.useRealTimers());

describe('a burst', () => {
  test('is one write, rows included, 50 ms after its last message; a long one is announced until then', () => {
    const written = jest.fn();
    db.live([chatList, message], () => 0).listen(written);
    for (let number = 1; number <= 32; number++) {
      pass(10);
      store.saveChatList('U1', peerRow({id: 'u1new', unReadNum: number}), true);
      receive(`m${number}`, {isDelayed: true}, number === 32 ? 'u1room' : 'u1new');
      expect(device.showBurstNotice).toHaveBeenCalledTimes(number > 30 ? 1 : 0);
    }
    pass(49);
    expect([written.mock.calls.length, hideNotice.mock.calls.length]).toEqual([0, 0]);
    pass(1);
    expect([written.mock.calls.length, hideNotice.mock.calls.length]).toEqual([1, 1]);
    expect(storedIds('u1new')).toHaveLength(31);
    expect(db.first(chatList, {id: 'u1new'})?.unReadNum).toBe(32);
  });

  test.each([
    [false, 0],
    [true, 1],
  ])('that never pauses is written every second (delayed: %s, notices: %i)', (isDelayed, notices) => {
    for (let number = 1; number <= 500; number++) {
      receive(`m${number}`, {isDelayed});
      pass(10);
      if (number % 100 === 0) expect(storedIds('u1peer')).toHaveLength(number);
    }
    expect([device.showBurstNotice.mock.calls.length, hideNotice.mock.calls.length]).toEqual([notices, notices]);
  });

  test('for which the phone has no room shows in the list of chats', () => {
    const write = jest.spyOn(db, 'write').mockImplementation(() => {
      throw new Error('The disk is full');
    });
    for (const row of [peerRow({unReadNum: 2}), peerRow({id: 'u1new', unReadNum: 1})]) store.saveChatList('U1', row);
    store.saveChatList('U2', peerRow({id: 'u2peer'}));
    expect(store.getChatList('U1').map(({id, unReadNum}) => [id, unReadNum])).toEqual([
      ['u1peer', 2],
      ['u1new', 1],
      ['u1room', 0],
    ]);
    write.mockRestore();
  });

  test('keeps each id once, and knows it before it is written', () => {
    const id = receivedId('u1peer', textMessage({id: 'a'}));
    receive(id, {text: 'first'});
    receive(id, {text: 'again'});
    expect(['a', 'b'].map((each) => store.checkIsContain('u1peer', textMessage({id: each})))).toEqual([true, false]);
    pass(50);
    receive(id, {text: 'and again'});
    pass(50);
    expect(db.all(message).map(({text}) => text)).toEqual(['first']);
    expect(store.checkIsContain('u1peer', textMessage({id: 'a'}))).toBe(true);
  });

  test('knows a message only in its own chat, also one that is hidden', () => {
    const gone = receivedId('u1peer', textMessage({id: 'gone'}));
    [receivedId('u1peer', textMessage({id: 'new'})), gone].forEach((id) => receive(id));
    store.hideMessage(gone);
    const known = (rowId: string) => ['new', 'gone'].map((id) => store.checkIsContain(rowId, textMessage({id})));
    expect([known('u1peer'), known('u1room')]).toEqual([
      [true, true],
      [false, false],
    ]);
  });

  test('is not lost when its write fails', () => {
    failNextInsert();
    receive('a');
    pass(50);
    expect(storedIds('u1peer')).toEqual([]);
    failNextInsert();
    store.saveMessage('u1peer', textMessage({id: 'own'}), false);
    receive('b');
    pass(50);
    expect(storedIds('u1peer')).toEqual(['a', 'own', 'b']);
  });

  test('is spoilt neither by a row that is gone nor by values of the wrong kind', () => {
    receive('orphan', {}, 'u1gone');
    receive('odd', untyped({text: {a: 1}, duration: 2.6, expireTime: 'soon', fromUser: null, extras: {id: 5}}));
    store.saveChatList('U1', groupRow(untyped({groupId: 'x', chatName: [], membersNum: '4'})), true);
    receive('good');
    pass(50);
    expect(db.all(message)).toMatchObject([
      {id: 'odd', text: null, duration: 3, expireTime: null, extras: '{"id":5}'},
      {id: 'good'},
    ]);
    expect(db.first(chatList, {id: 'u1room'})).toMatchObject({groupId: null, membersNum: 4});
    expect(reportError).not.toHaveBeenCalled();
  });

  test('puts nothing into the chat of another user whose row has the same id', () => {
    ensureAccount(db, 'U1p');
    store.saveChatList('U1p', peerRow({chatId: 'eer'}), true);
    receive('a');
    pass(50);
    expect(storedIds('u1peer')).toEqual([]);
  });

  test('does not overtake, nor undo, what is written while it waits', () => {
    store.saveChatList('U1', peerRow({unReadNum: 1}), true);
    receive('question');
    store.modifyChatInfo('U1', {id: 'u1peer', unReadNum: 0});
    store.saveMessage('u1peer', textMessage({id: 'answer'}), false);
    pass(50);
    expect(storedIds('u1peer')).toEqual(['question', 'answer']);
    expect(db.first(chatList, {id: 'u1peer'})?.unReadNum).toBe(0);
  });

  test('stores a message before its full picture, and only then deletes the thumbnail', () => {
    receive('picture', {msgType: 'image', mediaPath: 'chat/small.jpg', data: 'https://img.test/a.jpg'});
    store.updateMessageImage('picture', 'chat/full.jpg', 'chat/small.jpg');
    for (const id of ['a', 'b', 'c']) {
      pass(40);
      receive(id);
    }
    expect(device.removeMedia).not.toHaveBeenCalled();
    pass(50);
    expect(store.getMessage('picture')).toMatchObject({mediaPath: 'chat/full.jpg', data: null});
    expect(device.removeMedia.mock.calls).toEqual([['chat/small.jpg']]);
  });
});

test.each([
  [0, [0]],
  [20, [10, 10, 0]],
  [25, [10, 10, 5, 0]],
])('a history of %i messages comes in pages of %j, which later messages do not move', (total, sizes) => {
  const ids = Array.from({length: total}, (_, number) => `m${number}`);
  for (const id of ids) {
    receive(id);
    receive(`other ${id}`, {}, 'u1room');
  }
  let oldest: string | undefined;
  const pages = sizes.map((_, number) => {
    const page = store.getPageMessages('u1peer', oldest);
    oldest = page[0]?.id ?? oldest;
    store.saveMessage('u1peer', textMessage({id: `late ${number}`}), false);
    return page.map(({id}) => id);
  });
  expect(pages.map(({length}) => length)).toEqual(sizes);
  expect(pages.reverse().flat()).toEqual(ids);
  expect(store.getPageMessages('u1peer').at(-1)?.id).toBe(`late ${sizes.length - 1}`);
});

describe('rows', () => {
  test('come newest first, with the red packets that the user can still open', () => {
    const shift = Date.now() - DateUtil.getUTCTime(Date.now()).getTime();
    const inMinutes = (minutes: number) => new Date(Date.now() + shift + minutes * 60_000);
    const packet = {msgType: 'redenvelope', extras: '{"status":""}', expireTime: inMinutes(5)} as const;
    receive('open', packet);
    receive('own', {...packet, fromUser: senderText('U1')});
    receive('opened', {...packet, extras: '{"status":"RedBag_Status_Received"}'});
    receive('expired', {...packet, expireTime: inMinutes(-5)});
    receive('endless', {...packet, expireTime: undefined});
    receive('unreadable', {...packet, extras: '{'});
    store.modifyChatInfo('U1', {id: 'u1room', timeStamp: '2021/01/01 00:00:00'});
    expect(store.getChatList('U1').map(({id, redNum}) => [id, redNum])).toEqual([
      ['u1room', 0],
      ['u1peer', 1],
    ]);
  });

  test('are written only for their own user, who must have an account', () => {
    ensureAccount(db, 'U');
    store.saveChatList('U', peerRow({chatName: 'Taken over'}));
    store.modifyChatInfo('U', {id: 'u1peer', chatName: 'Taken over'});
    store.saveChatList('nobody', peerRow({id: 'nobodypeer'}));
    expect(db.all(chatList).map(({account, chatName}) => [account, chatName])).toEqual([
      ['U1', 'Siti'],
      ['U1', 'Club'],
    ]);
  });

  test('of groups follow the server, but keep their count, preview, time and name', () => {
    const groups = store.getMucList('U1');
    store.saveChatList('U1', groupRow({unReadNum: 3, message: 'Hi', isOut: 1}));
    expect(groups.get()).toEqual([]);
    const listed = [
      {OpenFrieGroupId: 'room', GroupName: '', Role: 3, Status: 2, IsMuteAll: true},
      {OpenFrieGroupId: 'New', GroupName: 'Team', GroupId: 9, Role: 1, Status: 0, ChatGoupStatus: 1},
    ];
    store.refreshMucList(
      'U1',
      listed.map((group) => chatOfServerGroup('U1', group)),
    );
    store.createMuc('U1', groupRow({avatars: '5'}));
    expect(groups.get()).toMatchObject([
      {
        chatName: 'Club',
        avatars: '5',
        unReadNum: 3,
        message: 'Hi',
        timeStamp: OLD_TIME,
        role: 3,
        status: 1,
        isMuteAll: 1,
      },
      {id: 'u1new', chatId: 'New', chatName: 'Team', groupId: 9, role: 1, isGroupLord: 1, chatStatus: 1},
    ]);
  });
});

test('the messages still to be sent follow their status', () => {
  store.saveMessage('u1peer', textMessage({id: 'a', status: 'send_going'}), false);
  store.saveMessage('u1peer', textMessage({id: 'b', status: 'send_going'}), false);
  store.updateMessage('a', {status: 'send_success'});
  expect(store.updateMessage('missing', {status: 'send_going'})).toBe(false);
  expect(store.getGoingMessages('u1peer').map(({id}) => id)).toEqual(['b']);
});

describe('deleting', () => {
  test('a chat leaves only the ids of its messages, so that nothing of it comes back', () => {
    receive('picture', {msgType: 'image', mediaPath: 'chat/small.jpg', extras: '{}', data: 'https://img.test/a.jpg'});
    store.deleteChatList('u1peer');
    store.updateMessageImage('picture', 'chat/late.jpg');
    store.updateMessage('picture', {text: 'late'});
    pass(100);
    const empty = {chat: null, fromUser: '', text: null, mediaPath: null, extras: null, data: null};
    expect(db.all(message)).toMatchObject([{id: 'picture', ...empty}]);
    expect(device.removeMedia.mock.calls).toEqual([['chat/small.jpg'], ['chat/late.jpg']]);
    expect(store.getChatList('U1').map(({id}) => id)).toEqual(['u1room']);
  });

  test("a user's chats and records keeps his groups, empty, and all that other users have", () => {
    ensureAccount(db, 'U2');
    store.saveChatList('U2', peerRow({id: 'u2peer'}));
    store.saveChatList('U1', groupRow({unReadNum: 2, message: 'Hi'}));
    for (const rowId of ['u1peer', 'u1room', 'u2peer']) receive(rowId, {}, rowId);
    for (const userId of ['U1', 'U2'])
      for (const table of [order, transferRecord]) db.insert(table, {userId, list: 'may', key: '1'});

    store.clearRecords('U1');
    expect([db.count(transferRecord), db.count(order)]).toEqual([1, 2]);
    expect(store.deleteContacts('U1')).toBe(true);
    expect(store.getChatList('U1')).toMatchObject([{id: 'u1room', isShow: 0, message: '', unReadNum: 0}]);
    expect(db.all(message).flatMap(({id, text}) => (text ? id : []))).toEqual(['u2peer']);
    expect(db.all(order).map(({userId}) => userId)).toEqual(['U2']);
  });

  test('says when it failed, and then no file is gone', () => {
    store.saveMessage('u1peer', textMessage({msgType: 'voice', mediaPath: 'chat/a.m4a'}), false);
    jest.spyOn(db, 'delete').mockImplementationOnce(() => {
      throw new Error('The file is locked');
    });
    expect(store.deleteContacts('U1')).toBe(false);
    expect(store.getMessage('m')?.mediaPath).toBe('chat/a.m4a');
    expect(device.removeMedia).not.toHaveBeenCalled();
  });
});

test('without a database there is only what waits for it, and nothing throws', () => {
  setConnection(undefined);
  receive('a');
  pass(50);
  expect([store.getChatList('U1'), store.getPageMessages('u1peer'), store.getMucList('U1').get()]).toMatchObject([
    [],
    [{id: 'a'}],
    [],
  ]);
  expect(store.deleteContacts('U1')).toBe(false);
});
