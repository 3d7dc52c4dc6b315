import {TransactionType as Type} from '@/components/transactions/transactionTypes';
import {isSubAgent, type Role} from '@/core/config/roles';
import {UserType} from '@/core/config/userTypes';
import type {TextKey} from '@/i18n';

/** Which way credit went: given to a player, or taken back. */
export const CreditTranType = {any: 0, topUp: 1, withdrawal: 2} as const;

export type TypeFilter = readonly [title: TextKey, types: readonly number[], direction?: number];

const EVERY_TYPE = [0];
/** No record has it: the server understands it as an agent's withdrawal from a user below. */
const AGENT_WITHDRAWAL = 777;

const TRANSFERS = [Type.MemberTransfer, Type.ShareholderTransfer, Type.PlayerTransfer];

const ALL: TypeFilter = ['page.Common_Type_All', EVERY_TYPE];
const WITHDRAWAL: TypeFilter = ['page.Wallet_Out', [Type.CashWithdrawal]];
const TRANSFER: TypeFilter = ['page.Transfer', TRANSFERS];
const EXCHANGE: TypeFilter = ['page.Wallet_Exchange', [Type.WALLET_EXCHANGE]];
const SETTLEMENT: TypeFilter = ['page.Transfer_Settlement', [Type.SettlementWallet]];
const ADJUSTED_ORDER: TypeFilter = ['page.Transfer_Adjust', [Type.BillDismissal]];
const AGENT_TOP_UP: TypeFilter = ['page.Transfer_Top_Up', [Type.Recharge]];
const MEMBER_REWARD: TypeFilter = ['page.Transfer_Return_Member01', [Type.MemberWallet]];
const GAME_REWARD: TypeFilter = ['page.Transfer_Reward_Game', [Type.VailBet]];
const ADJUSTED_GAME: TypeFilter = ['page.Transfer_Adjust_Game_Record', [Type.ChangeStatus]];
const GAMES: TypeFilter[] = [
  ['page.Game_In01', [Type.PlatformTransferIn]],
  ['page.Game_Out', [Type.PlatformTransferOut, Type.GameExit]],
];
const REFUNDS: TypeFilter[] = [
  ['page.Transfer_Return_Cash', [Type.WithdrawalBack]],
  ['page.Wallet_Out_Cancel', [Type.WithdrawalCancel]],
];
const RED_PACKETS: TypeFilter[] = [
  ['page.RedBag_Out', [Type.SendRedPacket]],
  ['page.RedBag_Out_Lucky', [Type.SendLuckyPacket]],
  ['page.RedBag_In', [Type.ReceiveRedPacket]],
  ['page.RedBag_Back', [Type.BackRedPacket]],
];

const SUB_AGENT: TypeFilter[] = [
  ALL,
  WITHDRAWAL,
  ...REFUNDS,
  TRANSFER,
  EXCHANGE,
  ...RED_PACKETS,
  SETTLEMENT,
  ADJUSTED_ORDER,
  AGENT_TOP_UP,
  ['page.Transfer_Withdrawal', [AGENT_WITHDRAWAL]],
];

const TOP_AGENT: TypeFilter[] = [
  ALL,
  TRANSFER,
  EXCHANGE,
  ...RED_PACKETS,
  SETTLEMENT,
  AGENT_TOP_UP,
  ['page.Transfer_Withdrawal', [Type.CashWithdrawal]],
];

const MEMBER: TypeFilter[] = [
  ALL,
  WITHDRAWAL,
  ...REFUNDS,
  ['page.Transfer', [...TRANSFERS, Type.ExternalPlatformTransfer]],
  EXCHANGE,
  ADJUSTED_ORDER,
  ...RED_PACKETS,
  MEMBER_REWARD,
];

const PLAYER: TypeFilter[] = [
  ALL,
  ['page.Wallet_In', [Type.Recharge]],
  WITHDRAWAL,
  ...GAMES,
  ['page.Game_Settlement', [Type.GameSettlement]],
  TRANSFER,
  EXCHANGE,
  GAME_REWARD,
  ['page.Transfer_Reward_System', [Type.RewardWallet]],
  ADJUSTED_GAME,
  ADJUSTED_ORDER,
  ...REFUNDS,
  ...RED_PACKETS,
];

/** A role without a list of its own gets the top agent's. */
export function cashFilters(user: Role): readonly TypeFilter[] {
  if (user.UserType === UserType.CASH_PALAYER) return PLAYER;
  if (user.UserType === UserType.CASH_MEMBER) return MEMBER;
  return isSubAgent(user) ? SUB_AGENT : TOP_AGENT;
}

const ALL_CREDIT: TypeFilter = ['page.Common_All01', EVERY_TYPE];
const CREDIT_CHANGES: TypeFilter[] = [
  ['page.C_Score', [Type.AddOrSubtractCredit], CreditTranType.topUp],
  ['page.C_Wash', [Type.AddOrSubtractCredit], CreditTranType.withdrawal],
];

export const creditFilters = (user: Role): readonly TypeFilter[] =>
  user.UserType === UserType.CREDIT_PLAYER
    ? [ALL_CREDIT, GAME_REWARD, ...GAMES, ADJUSTED_GAME, ...CREDIT_CHANGES]
    : [ALL_CREDIT, MEMBER_REWARD, ...CREDIT_CHANGES, TRANSFER];

export const CREDIT_ORDER_FILTERS: readonly TypeFilter[] = [
  ['page.Common_All01', [Type.AddOrSubtractCredit]],
  ...CREDIT_CHANGES,
];
