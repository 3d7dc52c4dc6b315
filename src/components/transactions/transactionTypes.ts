/** The `TransactionType` of a transaction record. An order's is a `TransactionCategory`, where 3, 4 and 9 differ. */
export const TransactionType = {
  Recharge: 1,
  CashWithdrawal: 2,
  MemberTransfer: 3,
  ShareholderTransfer: 4,
  PlayerTransfer: 5,
  PlatformTransferIn: 6,
  PlatformTransferOut: 7,
  /** A game reward. */
  VailBet: 8,
  /** A registration reward. */
  RegWallet: 9,
  /** A member's reward. */
  MemberWallet: 10,
  /** A system reward. */
  RewardWallet: 11,
  /** An adjusted game record. */
  ChangeStatus: 12,
  SettlementWallet: 13,
  /** An adjusted order. */
  BillDismissal: 14,
  WithdrawalBack: 15,
  WithdrawalCancel: 16,
  FeePayout: 17,
  /** A transfer by customer service. */
  CSTransfer: 18,
  TransferServiceCharge: 19,
  WithdrawalServiceCharge: 20,
  RewardInjection: 21,
  AddOrSubtractCredit: 22,
  SendRedPacket: 23,
  ReceiveRedPacket: 24,
  BackRedPacket: 25,
  /** A second way in which credit comes back from a game platform. */
  GameExit: 27,
  SendLuckyPacket: 31,
  FirstRechargeReward: 33,
  GameSettlement: 39,
  AccountFrozenTransfer: 40,
  WALLET_EXCHANGE: 42,
  RechargeInjection: 50,
  ExternalPlatformTransfer: 100,
  ExternalPlatformSettlementWallet: 101,
  ExternalPlatformPlayerVailBet: 102,
} as const;

/** The records whose other party is a game platform. */
export const GAME_RECORD_TYPES = [
  TransactionType.PlatformTransferIn,
  TransactionType.PlatformTransferOut,
  TransactionType.ChangeStatus,
  TransactionType.GameExit,
  TransactionType.GameSettlement,
];

/** The records of money that one user sent to another. */
export const TRANSFER_RECORD_TYPES = [
  TransactionType.MemberTransfer,
  TransactionType.ShareholderTransfer,
  TransactionType.PlayerTransfer,
  TransactionType.ExternalPlatformTransfer,
];

/** The `TransactionType` of an order. */
export const TransactionCategory = {
  TopUp: 1,
  Withdrawal: 2,
  /** A bank top-up of a large amount. */
  VipTopUp: 3,
  /** Shown like any other withdrawal. */
  OtherWithdrawal: 4,
  /** A top-up by a scanned QR code. */
  ScanTopUp: 9,
  CreditChange: 22,
} as const;

export const WITHDRAWAL_CATEGORIES = [TransactionCategory.Withdrawal, TransactionCategory.OtherWithdrawal];

/** How an order is paid. */
export const TransactionMethod = {Bank: 0, Online: 1} as const;
