import {BubbleFactory} from '@/core/chat/bubbleFactory';
import {groupRow, senderText, textMessage} from '@/core/chat/chatFixtures';
import type {ChatMessage} from '@/core/chat/chatMessage';
import {ChatStore} from '@/core/chat/chatStore';
import {ensureAccount} from '@/core/database/account';
import {openForTests} from '@/core/database/openForTests';
import {files} from '@/platform/storage/files';
import {Transcript} from './Transcript';

jest.mock('@/core/overlay/Toast', () => ({}));

let transcript: Transcript;

const store = (id: string, fields: Partial<ChatMessage> = {}, userCode = 'U12') =>
  ChatStore.saveMessage('u1room', {...textMessage({id, ...fields}), userCode}, false);
const arrive = (id: string, fields: Partial<ChatMessage> = {}) =>
  transcript.append([
    BubbleFactory.getMessage({msg: textMessage({id, ...fields}), avatar: 7, TransactionApi: '', isOutgoing: false}),
  ]);
const ids = () => transcript.bubbles.map(({msgId}) => msgId);
const separators = () => transcript.bubbles.map(({timeString}) => timeString);

beforeEach(async () => {
  ensureAccount(await openForTests(), 'U1');
  jest.useFakeTimers({now: new Date(2024, 4, 6, 15, 0)});
  ChatStore.saveChatList('U1', groupRow());
  transcript = new Transcript(groupRow(), {code: 'U1', avatar: '1', imageHost: ''});
});
afterEach(() => jest.useRealTimers());

test('history comes ten at a time, unmoved by what arrives, and shows nothing twice', async () => {
  const history = Array.from({length: 25}, (_, number) => `m${number}`);
  await files.write('chat/a.jpg', new Uint8Array(1));
  for (const id of history) store(id, id === 'm20' ? {msgType: 'image', mediaPath: 'chat/a.jpg'} : {});
  const first = Promise.all([transcript.loadOlder(), transcript.loadOlder()]);
  store('new');
  arrive('new');
  transcript.update('m24', {status: 'send_failed'});
  await first;
  arrive('m23');
  expect(transcript.bubbles.at(-2)).toMatchObject({msgId: 'm24', status: 'send_failed'});

  const sizes = [ids().length];
  for (let turn = 0; turn < 3; turn++) sizes.push(await transcript.loadOlder().then(() => ids().length));
  expect([sizes, ids()]).toEqual([
    [11, 21, 26, 26],
    [...history, 'new'],
  ]);
});

test('a first page of texts is there at once', () => {
  store('m0');
  void transcript.loadOlder();
  expect(ids()).toEqual(['m0']);
});

test('a message whose file is missing is left out, and neither it nor an unreadable one hides the others', async () => {
  await files.write('chat/a.jpg', new Uint8Array(1));
  store('kept', {msgType: 'image', mediaPath: 'chat/a.jpg', fromUser: senderText('U1')});
  store('odd', {fromUser: '{', extras: '{'});
  for (let number = 0; number < 10; number++)
    store(`gone${number}`, {msgType: 'voice', mediaPath: number % 2 ? 'chat/gone.m4a' : ''});
  await transcript.loadOlder();
  expect(transcript.bubbles).toMatchObject([
    {msgId: 'kept', isOutgoing: true},
    {msgId: 'odd', isOutgoing: false},
  ]);
});

test.each([
  [['2024/05/06 14:56'], [undefined]],
  [
    ['2024/05/06 14:40', '2024/05/06 14:44', '2024/05/06 14:46'],
    ['14:40', undefined, '14:46'],
  ],
  [
    ['2023/05/05 09:00', '2023/05/05 18:00', '2024/05/05 09:00', '2024/05/05 18:00', '2024/05/06 08:00'],
    ['2023/05/05', undefined, '05/05', undefined, '08:00'],
  ],
  [Array<string>(11).fill('2024/05/05 09:00'), ['05/05', ...Array<undefined>(10)]],
])('messages at %j get the separators %j', async (times, expected) => {
  times.forEach((timeStamp, number) => store(`m${number}`, {timeStamp}));
  for (let turn = 0; turn < 2; turn++) await transcript.loadOlder();
  expect(separators()).toEqual(expected);
});

test('a pause in a chat that has just begun gets a separator', () => {
  arrive('a');
  jest.advanceTimersByTime(6 * 60_000);
  arrive('b');
  expect(separators()).toEqual([undefined, '15:06']);
});

test("a sender's new avatar reaches his earlier messages, and nobody else's", async () => {
  store('a');
  store('b', {fromUser: senderText('U3')}, 'U3');
  await transcript.loadOlder();
  transcript.followAvatar({userId: 'U12@chat.test', userCode: 'U12', displayName: 'Siti', avatarPath: '9'});
  expect(transcript.bubbles.map(({fromUser}) => fromUser.avatarPath)).toEqual(['/Avatar/9.jpg', '/Avatar/7.jpg']);
  expect(ChatStore.getMessage('a')?.fromUser).toBe(senderText('U12', 'Siti', '9'));
});
