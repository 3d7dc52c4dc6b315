import {BubbleFactory} from './bubbleFactory';
import {textMessage} from './chatFixtures';
import type {ChatMessage} from './chatMessage';

const bubbleOf = (fields: Partial<ChatMessage>, avatar: string | number = 7) =>
  BubbleFactory.getMessage({msg: textMessage(fields), avatar, TransactionApi: 'https://img.test', isOutgoing: false});

beforeEach(() => {
  jest.useFakeTimers({now: new Date(2024, 4, 6, 15, 0)});
  BubbleFactory.chatTime = 0;
});
afterEach(() => jest.useRealTimers());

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
])('messages at %j get the separators %j', (times, separators) => {
  expect(times.map((timeStamp) => bubbleOf({timeStamp}).timeString)).toEqual(separators);
});

test.each([
  [0, '/Avatar/1.jpg'],
  ['', '/Avatar/1.jpg'],
  ['00', '/Avatar/1.jpg'],
  [7, '/Avatar/7.jpg'],
  ['/Upload/a.png', '/Upload/a.png'],
  ['.evil.test/a.png', '/.evil.test/a.png'],
])('the avatar %j lies at %s of the picture host', (avatar, path) => {
  expect(bubbleOf({}, avatar).fromUser).toEqual({
    userId: 'U12',
    displayName: 'Siti',
    avatarPath: `https://img.test${path}`,
  });
});

test("a red packet's texts are ready to be shown, and unreadable parts are left out", () => {
  const extras = JSON.stringify({type: 'red_envelope', id: 5, content: '', status: 'RedBag_Status_Expired'});
  expect(bubbleOf({msgType: 'redenvelope', extras}).extras).toEqual({
    type: 'red_envelope',
    id: '5',
    name: '',
    content: 'Best Wishes!',
    status: 'Expired',
    subInfo: 'Ang Pao',
  });
  expect(bubbleOf({msgType: 'redenvelope', extras: '{', fromUser: '{'})).toMatchObject({
    extras: undefined,
    fromUser: {userId: '', displayName: ''},
  });
});
