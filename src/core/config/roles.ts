import type {AccountRecord} from '@/core/store/userRecord';
import {UserType} from './userTypes';

export type Role = Pick<AccountRecord, 'UserType' | 'ParentLevel'>;

export const isSubAgent = (user: Role) => user.UserType === UserType.CASH_AGENT && (user.ParentLevel ?? 0) > 1;

export const isTopAgent = (user: Role) => user.UserType === UserType.CASH_AGENT && !isSubAgent(user);

/** Who tops up and withdraws through the order server, and so needs its token. */
export const hasOrders = (user: Role) =>
  user.UserType === UserType.CASH_MEMBER || user.UserType === UserType.CASH_PALAYER || isSubAgent(user);
