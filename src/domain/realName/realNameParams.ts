import type {RealNameFlowType} from '@/components/codes/flowTypes';
import type {Sparse} from '@/core/store/userRecord';

/** The user's real-name record. */
export type RealNameInfo = {UserIsRealNameStatus: number} & Sparse<{
  RealName: string;
  /** The other account by which the user was verified. Without it a bank account served. */
  UID: string;
  BankCode: string;
  BankName: string;
  BankAccountNo: string;
  Currency: string;
  /** The user's remark. */
  Information: string;
  /** The path of the proof picture. */
  Voucher: string;
  /** Why it failed. */
  Reason: string;
  ApplyDate: string;
}>;

/** `type` names the gate that began the verification. A repeated one has none. */
type RealNameFlow = {type?: RealNameFlowType};

declare module '@/core/navigation/params' {
  interface RouteParams {
    realNameMethod: RealNameFlow;
    realNameAuth: RealNameFlow;
    realNameAuthUID: RealNameFlow;
    /** Without a name it says that the verification has failed. */
    realNameStatus: RealNameFlow & Pick<RealNameInfo, 'RealName' | 'ApplyDate'> & {isUID?: boolean};
    /** With `type` 1 the proof shows at once. */
    realNameExamine: RealNameInfo & {type?: RealNameFlowType | 1; isUID?: boolean};
  }
}
