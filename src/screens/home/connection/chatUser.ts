import type {UserRecord} from '@/core/store/userRecord';
import {fullAddress} from '@/domain/chat/partner';
import {isSameName, readAddress} from './chatAddress';

/** Who is chatting, and where. */
export type ChatUser = Pick<UserRecord, 'Code' | 'CurrentAccount' | 'DoMain' | 'GroupDoMain'>;

/** What the user record holds as its chat account until the platform has named one. */
const NO_ACCOUNT = '0.00';

export function hasChatLogin({CurrentAccount, Default}: UserRecord) {
  return Boolean(CurrentAccount && CurrentAccount !== NO_ACCOUNT && Default);
}

export const ownAddress = (user: ChatUser) => readAddress(fullAddress(user.CurrentAccount, user));

/** Where the user's own address is his code, so is everybody's. */
export const isNamedByCode = (user: ChatUser) => isSameName(ownAddress(user).name, user.Code);
