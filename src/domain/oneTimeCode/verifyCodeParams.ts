import type {BankBaseInfo} from '@/components/bank/bankRecord';
import type {FlowType} from '@/components/codes/flowTypes';

export type LargeAmountFlow = Extract<FlowType, `BIG_AMOUNT_${string}`>;

/** A code that has passed the check. The caller sends it with its next money request. */
export type CodeProof = {CheckMode: number; CheckCode: string; SendId: string};

export type CardToAdd = {
  type: 'BANK_ADD_LIST' | 'BANK_ADD_WALLET';
  AccountName: string;
  BankCard: string;
  selBank: BankBaseInfo;
  Currency: string;
};

export type CardToRemove = {type: 'BANK_DELETE_LIST'; Id: BankBaseInfo['Id']};

type OtherStep = {type?: LargeAmountFlow | 'PIN_RESET' | 'PIN_FORGET' | 'PASSWORD_CHANGE_SETTING'};

export type VerifyCodeParams = (CardToAdd | CardToRemove | OtherStep) & {
  /** A large amount gives the whole proof, every other step the empty record. The back arrow does not call it. */
  callback?: (proof: Partial<CodeProof>) => void;
};

/** The proof that the user holds a contact which is bound already. A first binding has none. */
export type NewContactParams = {CheckMode?: number; FirstCode?: string; SendId?: string};

declare module '@/core/navigation/params' {
  interface RouteParams {
    verifyCode: VerifyCodeParams;
    phoneNew: NewContactParams;
    emailNew: NewContactParams;
  }
}
