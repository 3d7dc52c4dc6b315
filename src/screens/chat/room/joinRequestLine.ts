import {ChatTypes, readExtras} from '@/core/chat/chatMessage';
import {ChatStore} from '@/core/chat/chatStore';
import {messageList} from '@/core/chat/messageList';
import {t} from '@/i18n';

const REQUESTS = ['page.Muc_Invite_Wait_Confirm', 'page.Muc_System_Scan_Join_Confirm'] as const;
const LAST_WORDS = /(?:[,，][^,，]*|\s\S*)$/;

/** Every language ends the line with the words that ask to approve. */
function withoutAppeal(line = '') {
  const appeals = REQUESTS.flatMap((key) => LAST_WORDS.exec(t(key)) ?? []);
  const appeal = appeals.find((words) => line.endsWith(words)) ?? '';
  return line.slice(0, line.length - appeal.length);
}

/** The line about a request to join that was decided leads nowhere any more. */
export function closeRequest(msgId: string) {
  const extras = readExtras(ChatStore.getMessage(msgId)?.extras);
  if (!extras) return;
  const closed = {...extras, type: ChatTypes.system.normal, content: withoutAppeal(extras.content)};
  ChatStore.updateMessage(msgId, {extras: JSON.stringify(closed)});
  messageList.update(msgId, {extras: closed});
}
