import type {AngPaoOpenState} from '@/components/codes/angPaoStatus';
import type {AngPaoInfo} from '@/components/redPacket/angPaoInfo';
import type {Code} from '@/components/transactions/codeTable';
import type {OpenChat} from '@/core/chat/chatRow';
import type {Avatar} from '@/core/look/avatarSource';
import type {Amount, Sparse} from '@/core/store/userRecord';

/** A packet as whoever holds its code sees it. */
export type ClaimedAngPao = AngPaoInfo & Sparse<{IsSendUser: boolean}>;

/** What a claim screen opens with. */
export type ClaimStart = {type: AngPaoOpenState; code: string; angPaoInfo: ClaimedAngPao};

/** An issued packet, as its issuer's lists hold it. */
export type AngPaoRecord = {Id: number} & Sparse<{
  Code: string;
  Url: string;
  AngPaoType: number;
  /** 0 is cash, any other chips. */
  BalanceType: number;
  Currency: string;
  TotalAmount: Amount;
  /** Of shares. */
  Number: number;
  ReceiveNumber: number;
  ReceiveAmount: Amount;
  BlessingWords: string;
  CreationDate: string;
  Status: number;
}>;

export type AngPaoDetail = AngPaoRecord &
  ClaimedAngPao &
  Sparse<{
    /** The viewer may take the rest back. */
    IsReturn: boolean;
    /** The viewer is the first of the receivers. */
    CurrentUserIsReceive: boolean;
    Lucker: {Id: number};
    /** Who may claim it. */
    ReceiveObject: number;
  }>;

type RedPacketReceiver = Sparse<{
  UserId: Code;
  FullName: string;
  AvatarImg: string;
  AvatarId: Avatar;
  ReceiveAmount: Amount;
  ReceiveDate: string;
  ReceiveTransactionFlowNumber: string;
}>;

/** A packet that was sent in a chat: the answer of "/RedPacket/GetRedPacketReceive". */
export type RedPacketDetail = Sparse<{
  /** The greeting. */
  RedPacketName: string;
  RedPackType: number;
  /** 1 in a one-to-one chat, 2 in a group. */
  RedPackSendType: number;
  SendFullName: string;
  SendUserId: Code;
  SendImage: string;
  SendAvatarId: Avatar;
  SendTransactionFlowNumber: string;
  Currency: string;
  TotalAmount: Amount;
  Number: number;
  ReceiveNumber: number;
  ReceiveAmount: Amount;
  RefundAmount: Amount;
  IsExpire: boolean;
  /** Goes with a question for one of its transactions. */
  ActionDate: string;
  ReceiveList: RedPacketReceiver[];
}>;

/** One row of the chat packets of a year. */
export type RedPacketRecordRow = Sparse<{
  Id: number;
  /** The sender's. */
  FullName: string;
  RedPackType: number;
  /** The user's share of a received packet; what has been opened of a sent one. */
  ReceiveAmount: Amount;
  TotalAmount: Amount;
  Number: number;
  ReceiveNumber: number;
  ReceiveDate: string;
  CreationDate: string;
  IsExpire: boolean;
}>;

export const yearQuery = (year: number) => ({ActionYear: `${year}-01-01`});

/** The packet is for this chat, whichever is open by the time that it is paid. */
export type ChatFormParams = {chat: OpenChat};

declare module '@/core/navigation/params' {
  interface RouteParams {
    redReceive: ClaimStart;
    /** Without parameters it asks for a code. */
    redReceiveCode: Partial<ClaimStart>;
    /** `Url` is the packet's whole link. */
    redHistoryDetail: AngPaoDetail & {IsReceiver: boolean; Url: string};
    sendRedPacket: ChatFormParams;
    sendRedPacketGroup: ChatFormParams;
    redPacketDetail: RedPacketDetail;
    redPacketGroupDetail: RedPacketDetail;
  }
}
