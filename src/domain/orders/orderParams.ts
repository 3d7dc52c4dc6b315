import type {BankBaseInfo, SavedBankCard} from '@/components/bank/bankRecord';
import type {ServiceCharge} from '@/components/money/moneyFormat';
import type {Code} from '@/components/transactions/codeTable';
import type {TransferRecord, WalletOrder} from '@/components/transactions/records';
import type {PageName} from '@/core/navigation/pages';
import type {Amount, Sparse} from '@/core/store/userRecord';
import type {Thresholds} from '@/domain/payment/largeAmount';

/** All that the server says of one top-up or withdrawal. */
export type OrderDetail = WalletOrder &
  Sparse<{
    Id: Code;
    OrderCode: string;
    /** With the fee; of a USDT top-up, what was paid in USDT. */
    TotalAmount: Amount;
    BankCode: string;
    BankName: string;
    BankCard: string;
    BankAccountName: string;
    /** The name and the address of a USDT payee. */
    Account: string;
    Address: string;
    FailReason: string;
    Remarks: string;
    /** The flow number and the time of the transaction that ended the order. */
    TransactionReference: string;
    OperationDate: string;
    /** The address of the proof. */
    TransactionVoucher: string;
    /** A proof that went to an outside server can be seen once it has reached the platform's own store. */
    IsUploadExternalServer: boolean;
    UploadedS3: boolean;
  }>;

/** What an opener says about itself. */
export type OrderOpening = {
  fromPage?: PageName;
  /** Hears that the order was cancelled, or that its proof was sent. */
  callback?: (result: object) => void;
};

export type OrderParams = OrderDetail &
  OrderOpening &
  Sparse<{
    CreationDate: string;
    Url: string;
    /** The order was picked from a list. */
    isHistory: boolean;
    /** A bank top-up of a large amount. */
    IsVip: boolean;
    /** The order was found open in place of the one that the user wanted to open, whose amount may be another. */
    isEarlier: boolean;
  }>;

/** A count or a limit of -1 is none, and one of 0 allows nothing. */
export type WithdrawalInfo = Thresholds &
  Sparse<{
    BankList: SavedBankCard[];
    ServiceCharge: ServiceCharge;
    FreeWithdrawalCount: number;
    WithdrawalCount: number;
    WithdrawalMinAmount: number;
    WithdrawalMaxAmount: number;
    PerDayUpperLimitWithdrawal: number;
    AccountBalance: number;
  }>;

/** A negative maximum is none; a count of 0 allows no more top-ups. */
export type TopUpLimits = Sparse<{RecharMinAmount: number; RecharMaxAmount: number; RechargetCount: number}>;

/** The platform's account that a user transfers to. It is chosen once and stays bound. */
export type ReceivingBankInfo = TopUpLimits & Sparse<{IsBindSuperiorBank: boolean; SuperiorBankId: Code}>;

export type TopUpBank = BankBaseInfo & Sparse<{Currency: string}>;

/** What the server offers for an online or a scan top-up. */
export type TopUpOffer = TopUpLimits & Sparse<{BankList: TopUpBank[]; Currency: string}>;

type InCurrency = Sparse<{Currency: string}>;
type BankTopUpParams = ReceivingBankInfo & InCurrency & {IsVip: boolean};

export type CreditOrderParams = TransferRecord &
  OrderOpening &
  Sparse<{TransactionFlowNumber: string; Status: number; IsLock: number}>;

declare module '@/core/navigation/params' {
  interface RouteParams {
    /** `RealName` is empty unless it has been verified. */
    transferOut: WithdrawalInfo & InCurrency & {RealName: string};
    transferOutUSDT: WithdrawalInfo & InCurrency;
    transferBankIn: BankTopUpParams;
    transferBankPre: BankTopUpParams & {Banks: BankBaseInfo[]; RechargeAmount: string};
    transferFastIn: TopUpOffer;
    transferFastWeb: Pick<OrderParams, 'Url' | 'Currency' | 'TransferAmount' | 'isEarlier'>;
    transferScanIn: TopUpOffer;

    transferStatus: OrderParams;
    transferOutStatus: OrderParams;
    transferBankUpload: OrderParams;
    transferBankStatus: OrderParams;
    transferFastStatus: OrderParams;
    transferQRInStatus: OrderParams;
    transferScanUpload: OrderParams;
    transferScanStatus: OrderParams;
    C_TransferInStatus: CreditOrderParams;
    C_TransferOutStatus: CreditOrderParams;

    /** Each `notice` that leads here is a new record, and tells where its order stands. */
    orderRecord: {isRoot?: boolean; notice?: {hasEnded: boolean; Currency: string}};
    orderDetail: OrderDetail & Sparse<{TransactionFlowNumber: string}>;
  }
}
