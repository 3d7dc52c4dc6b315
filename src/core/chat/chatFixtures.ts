import type {ChatMessage} from './chatMessage';
import {newChatRow, type ChatRow} from './chatRow';

// What the tests of this folder start from. The user is "U1"; his peer, and fellow in the group, is "U12".

export const OLD_TIME = '2020-01-01T00:00:00.000Z';

export const senderText = (userCode: string, displayName = 'Siti', avatarPath = '7') =>
  JSON.stringify({userId: `${userCode}@chat.test`, userCode, displayName, avatarPath});

export const peerRow = (fields: Partial<ChatRow> = {}) =>
  newChatRow({id: 'u1peer', chatId: 'peer', chatCode: 'U12', chatName: 'Siti', timeStamp: OLD_TIME, ...fields});

export const groupRow = (fields: Partial<ChatRow> = {}) =>
  peerRow({id: 'u1room', chatId: 'room', chatCode: 'room', chatName: 'Club', isMuc: 1, avatars: '1,2', ...fields});

export const textMessage = (fields: Partial<ChatMessage> = {}): ChatMessage => ({
  id: 'm',
  msgType: 'text',
  fromUser: senderText('U12'),
  text: 'Hello',
  ...fields,
});

export const notice = (actionType: ChatMessage['actionType'], fields: Partial<ChatMessage> = {}) =>
  textMessage({msgType: 'system', text: undefined, actionType, ...fields});

/** Fields as another phone may send them, whatever their types should be. */
export const untyped = (fields: Record<string, unknown>): object => fields;
