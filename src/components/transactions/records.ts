import {UserType} from '@/core/config/userTypes';
import type {Avatar} from '@/core/look/avatarSource';
import type {Amount, Sparse} from '@/core/store/userRecord';
import {isOneOf, sameCode, type Code} from './codeTable';

/** What records and orders have in common. */
export type Movement = Sparse<{
  TransactionType: number;
  Currency: string;
  /** The amount with its sign. */
  AddedBalanceText: Amount;
  ServiceCharge: Amount;
  PaymentUserId: Code;
  ReceiverUserId: Code;
  TransactionDate: string;
}>;

/** A movement of money in a wallet. Screens that read more of it extend the type. */
export type TransferRecord = Movement &
  Sparse<{
    /** 0 is cash, any other chips. */
    BalanceType: number;
    /** What an exchange was paid in. */
    SourceCurrency: string;
    PaymentUID: string | number;
    ReceiverUID: string | number;
    /** Shown in place of the UID. */
    PaymentZunCode: string;
    ReceiverZunCode: string;
    PaymentNickName: string;
    ReceiverNickName: string;
    PaymentAvatarId: Avatar;
    PaymentAvatarImg: string;
    ReceiverAvatarId: Avatar;
    ReceiverAvatarImg: string;
    /** A game platform's code, or a brand's tag in brackets. */
    PlatformCode: string;
    PlatformName: string;
    /** Who made the entry, mostly as a brand's tag. */
    CreatedBy: string;
    Reference: string;
    UserType: number;
    CreationDate: string;
  }>;

/** A top-up, a withdrawal or a change of credit. Screens that read more of it extend the type. */
export type WalletOrder = Movement &
  Sparse<{
    TransactionMethod: number;
    Status: number;
    /** 0 until somebody has taken up the review. */
    IsLock: number;
    /** The channel of an online order. */
    PaymentPlatform: string;
    TransferAmountText: string;
    TransferAmount: Amount;
    ApplyDate: string;
    /** How often the order was adjusted. */
    AdjustmentNumber: number;
    OrderLabel: number;
  }>;

/** A record together with the user who looks at it. */
export type Viewed<Data> = {data: Data; userCode?: Code; userType?: Code};

/** The `PlatformCode` of what the platform itself has paid, and the name that it goes by. */
export const PLATFORM_TAG = '[LINDREL]';
export const PLATFORM_NAME = '[Lindrel]';

// The order lists carry no ids and are shown without a user code: their rows count as the user's own.
export const isPayer = ({data, userCode}: Viewed<Movement>) => sameCode(data.PaymentUserId, userCode);
export const isPayee = ({data, userCode}: Viewed<Movement>) => sameCode(data.ReceiverUserId, userCode);

/** Credit users count in points, which have no currency. */
export const isCreditUser = (userType: Code) => isOneOf(userType, [UserType.CREDIT_MEMBER, UserType.CREDIT_PLAYER]);

/** 1 when a player was given credit, 0 when it was taken back. */
export function getCreditTransferType(payerId: Code, userCode: Code, userType: Code): 0 | 1 {
  const takesBackAs = sameCode(payerId, userCode) ? UserType.CREDIT_PLAYER : UserType.CREDIT_MEMBER;
  return sameCode(userType, takesBackAs) ? 0 : 1;
}

export const addsCredit = ({data, userCode, userType}: Viewed<Movement>) =>
  getCreditTransferType(data.PaymentUserId, userCode, userType) === 1;
