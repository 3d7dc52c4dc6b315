import type {OpenChat} from '@/core/chat/chatRow';
import {asText} from '@/core/chat/looseValues';
import {LocalDbService} from '@/core/database/localDbService';
import type {UserRecord} from '@/core/store/userRecord';

/** How the contacts call a friend. He may write under any name and picture, and so may those who are none. */
export function friendAs(userCode: string, code: string) {
  const friend = LocalDbService.getContact(userCode, code);
  return friend && {chatName: friend.Name ?? '', avatars: friend.AvatarImg || String(friend.AvatarId)};
}

/** The platform may leave the domain out of a chat account. */
export const fullAddress = (account: string, {DoMain}: Pick<UserRecord, 'DoMain'>) =>
  account.includes('@') ? account : `${account}@${DoMain}`;

/** What the platform answers when it is asked for somebody's chat address. */
export type ChatAccount = {FriendAccount?: unknown} | null;

/** The address that such an answer gives. Nothing where it tells nothing. */
export function addressIn(answer: ChatAccount | undefined, user: Pick<UserRecord, 'DoMain'>) {
  const account = asText(answer?.FriendAccount || undefined)?.trim();
  return account && fullAddress(account, user);
}

/** Somebody without a name stands under his user code, so that nobody writes or pays to a blank. */
export const partnerName = ({chatName, chatCode}: Pick<OpenChat, 'chatName' | 'chatCode'>) => chatName || chatCode;
