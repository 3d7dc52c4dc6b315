import type {ServiceCharge} from '@/components/money/moneyFormat';
import type {Code} from '@/components/transactions/codeTable';
import type {TransferRecord} from '@/components/transactions/records';
import type {Avatar} from '@/core/look/avatarSource';
import type {PageName} from '@/core/navigation/pages';
import type {Amount, Sparse} from '@/core/store/userRecord';
import type {CardToAdd} from '@/domain/oneTimeCode/verifyCodeParams';

/** The `inoutType` of the withdrawal menu. */
export const WITHDRAWAL_MENU = 1;

/** The `type` with which the wallet and the currency wallets open each other. */
export const FROM_OTHER_WALLET = 1;

/** A friend's record, or the answer that a user can be paid. */
export type Payee = Sparse<{
  /** Holds over `UserId`. */
  FriendUserId: Code;
  UserId: Code;
  UID: string | number;
  FriendUserType: Code;
  NickName: string;
  AvatarId: Avatar;
  AvatarImg: string;
}>;

/** A player's account at a kiosk. `QrDesc` is what the kiosk's code holds. */
export type KioskAccount = {QrDesc: string} & Sparse<{
  Name: string;
  PlatformUserId: string | number;
  Currency: string;
  /** The user's own cash that may be moved there. */
  AccountBalance: Amount;
}>;

export type Transaction = TransferRecord &
  Sparse<{
    Id: number;
    TransactionFlowNumber: string;
    AddedBalance: Amount;
    ExchangeRate: Amount;
  }>;

/** The page goes back to `fromPage`, where it would otherwise open the same order again. */
export type TransactionParams = Transaction & {fromPage?: PageName};

/** `isRoot`: pushed, not a tab. Each `notice` that leads here is a new record. */
type RecordsParams = {isRoot?: boolean; notice?: object};

/** `MinFaceValue` of the source currency buys `ExchangeRate` of the target currency. */
export type Rate = Sparse<{MinFaceValue: number; ExchangeRate: number}>;

/** Two of the user's currencies, with what the server says of an exchange between them. */
export type Quote = {SourceCurrency: string; TargetCurrency: string} & Rate &
  Sparse<{
    ServiceCharge: ServiceCharge;
    SourceCurrencyBalance: Amount;
    TargetCurrencyBalance: Amount;
    IsSettingServicePassWord: boolean;
  }>;

/** `RealName` is the verified name, which the form then does not let the user change. */
export type BankAddParams = Pick<CardToAdd, 'type'> & Sparse<{RealName: string; Currency: string}>;

declare module '@/core/navigation/params' {
  interface RouteParams {
    wallet: {inoutType?: number; type?: number; showMoney?: boolean};
    walletCurrency: {type?: number};
    bank: Sparse<{RealName: string}>;
    bankAdd: BankAddParams;
    bankAddPre: BankAddParams;
    transfer: Payee;
    transferQz: KioskAccount;
    transferRecord: RecordsParams;
    transferRecordDetail: TransactionParams;
    C_TransferRecord: RecordsParams;
  }
}
