import {ChatArchive} from '../../src/core/chat/chatArchive';
import type {ChatMessage} from '../../src/core/chat/chatMessage';
import {newChatRow} from '../../src/core/chat/chatRow';
import {ensureAccount} from '../../src/core/database/account';
import {measure, openDb} from './measure';

const BURST = 1000;
const HISTORY = 200_000;
const fromUser = JSON.stringify({userId: 'siti@chat.test', userCode: 'siti', displayName: 'Siti', avatarPath: '7'});
const row = newChatRow({id: 'userroom', chatId: 'room', chatCode: 'room', isMuc: 1});
const store = new ChatArchive({showBurstNotice: () => () => {}, removeMedia() {}, removeAllMedia() {}});

/** What the xmpp slice asks of the store for each message of a burst. */
function receiveBurst(first: number) {
  for (let number = first; number < first + BURST; number++) {
    const message: ChatMessage = {id: crypto.randomUUID(), msgType: 'text', fromUser, text: `Message ${number}`};
    if (store.checkIsContain(row.id, message)) continue;
    store.saveChatList('user', {...row, unReadNum: number + 1}, true);
    store.saveMessage(row.id, message);
  }
  store.saveMessageCache();
}

async function main() {
  let writes = 0;
  const db = await openDb(() => writes++);
  ensureAccount(db, 'user');

  writes = 0;
  measure('Storing a burst of 1,000 received messages in one write', () => receiveBurst(0));
  if (writes !== 1) throw new Error(`The burst took ${writes} writes`);

  for (let stored = BURST; stored < HISTORY; stored += BURST) receiveBurst(stored);
  let [oldest] = measure('The first page of history among 200,000 messages', () => store.getPageMessages(row.id));
  for (let page = 2; page < 19_000; page++) [oldest] = store.getPageMessages(row.id, oldest?.id);
  const deep = measure('Page 19,000 of that history', () => store.getPageMessages(row.id, oldest?.id));
  if (deep[0]?.text !== 'Message 10000') throw new Error('The pages lost their place');
  measure('The chat list beside 200,000 messages', () => store.getChatList('user'));
}

void main();
