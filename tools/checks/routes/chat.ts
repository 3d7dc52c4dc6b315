import {ACCOUNTS} from '../../../simulator/world';
import type {ChatMessage} from '../../../src/core/chat/chatMessage';
import type {Samples} from './sample';

const {player, secondPlayer} = ACCOUNTS;
const {Code: chatCode, CurrentAccount: chatId, NickName: chatName} = secondPlayer;
const id = player.Code + chatId;

const MESSAGES: Omit<ChatMessage, 'id' | 'fromUser'>[] = [
  {msgType: 'text', text: 'Good evening'},
  {msgType: 'redenvelope', extras: '{"type":"red_envelope","id":"1"}'},
  {msgType: 'system', actionType: 'red_bag_update'},
];

export const CHAT_SAMPLES = {
  chatRoom({store}) {
    const userCode = player.Code;
    const fromUser = {userCode: chatCode, displayName: chatName};
    MESSAGES.forEach((fields, index) => {
      const message = {...fields, id: `sample-${index}`, fromUser};
      store.dispatch({type: 'CHAT_MESSAGE_RECEIVE', payload: {id, chatId, userCode, message, isMuc: 0, imgHost: ''}});
    });
    store.dispatch({type: 'CHAT_GO_ROOM', payload: {id, chatId, chatCode, chatName, userCode, isReferrer: 1}});
    return {};
  },
} satisfies Samples;
