import {isCreditUser} from '@/components/transactions/records';
import {StringUtil} from '@/components/validation/stringUtil';
import type {OpenChat} from '@/core/chat/chatRow';
import {partnerName} from '@/domain/chat/partner';
import {groupLabel} from '@/domain/groups/groupRows';

export type MenuEntry = 'gallery' | 'camera' | 'redenvelope' | 'transfer';

/** What fits into the bar of the narrowest phone, beside the number of members. */
const TITLE_LENGTH = 16;

const PICTURES: MenuEntry[] = ['gallery', 'camera'];
const IN_GROUP: MenuEntry[] = [...PICTURES, 'redenvelope'];
const WITH_PEER: MenuEntry[] = [...IN_GROUP, 'transfer'];

export function roomTitle(chat: OpenChat | null) {
  if (!chat) return '';
  if (!chat.isMuc) return partnerName(chat);
  const name = groupLabel(chat);
  const {text} = StringUtil.getStrCodeLen(name, TITLE_LENGTH);
  const short = text === name ? name : `${text}...`;
  return chat.membersNum ? `${short}(${chat.membersNum})` : short;
}

/** Whether the bar has the button that leads to the chat's details. */
export const hasDetails = (chat: OpenChat | null, userType: number, groupLimit: number) =>
  !isCreditUser(userType) && (groupLimit > 0 || Boolean(chat?.isMuc));

type Dealings = {
  userType: number;
  /** The brands whose users this one may deal with; null while that is not limited. */
  brands: string[] | null;
  partnerBrand?: string | null;
};

export function menuEntries(chat: OpenChat | null, {userType, brands, partnerBrand}: Dealings) {
  if (isCreditUser(userType)) return PICTURES;
  if (!chat || chat.isMuc) return IN_GROUP;
  return !brands || (partnerBrand && brands.includes(partnerBrand)) ? WITH_PEER : PICTURES;
}
