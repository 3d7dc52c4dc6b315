import {BubbleFactory} from './bubbleFactory';
import {textMessage} from './chatFixtures';
import type {ChatMessage} from './chatMessage';

const bubbleOf = (fields: Partial<ChatMessage>, avatar: string | number = 7) =>
  BubbleFactory.getMessage({msg: textMessage(fields), avatar, TransactionApi: 'https://img.test', isOutgoing: false});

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
