import type {OpenChat} from '@/core/chat/chatRow';
import {LocalDbService} from '@/core/database/localDbService';

/** How the contacts call a friend. He may write under any name and picture, and so may those who are none. */
export function friendAs(userCode: string, code: string) {
  const friend = LocalDbService.getContact(userCode, code);
  return friend && {chatName: friend.Name ?? '', avatars: friend.AvatarImg || String(friend.AvatarId)};
}

/** Somebody without a name stands under his user code, so that nobody writes or pays to a blank. */
export const partnerName = ({chatName, chatCode}: Pick<OpenChat, 'chatName' | 'chatCode'>) => chatName || chatCode;
