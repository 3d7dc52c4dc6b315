import {LocalDbService} from '@/core/database/localDbService';

/** How the contacts call a friend. He may write under any name and picture, and so may those who are none. */
export function friendAs(userCode: string, code: string) {
  const friend = LocalDbService.getContact(userCode, code);
  return friend && {chatName: friend.Name ?? '', avatars: friend.AvatarImg || String(friend.AvatarId)};
}
