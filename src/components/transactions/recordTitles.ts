/*
 * Finds the title of a transaction record by its type. A table row holds either a text key,
 * translated at the time of the call, or a function that returns finished text because the title
 * depends on the viewer or on the record's fields. The plain rows are exported on their own and
 * spread into the full table.
 */
import {UserType} from '@/core/config/userTypes';
import {t, type TextKey} from '@/i18n';
import {codeTable, sameCode, type Code} from './codeTable';
import {creditChangeTitle} from './orderTitles';
import type {TransferRecord, Viewed} from './records';
import {TransactionType as Type, TRANSFER_RECORD_TYPES} from './transactionTypes';

const TOP_LEVEL = 1;

type TitledRecord = Viewed<TransferRecord> & {parentLevel: Code; isShort: boolean};

/**
 * The user type alone decides here, so a player at level 1 still gets the player's titles.
 */
const isAgent = ({userType}: TitledRecord) => sameCode(userType, UserType.CASH_AGENT);
/**
 * A level left undefined becomes NaN, which fails the comparison, so such an agent reads the
 * ordinary withdrawal title.
 */
const isTopAgent = (record: TitledRecord) => isAgent(record) && Number(record.parentLevel) <= TOP_LEVEL;

function exchangeTitle({data, isShort}: TitledRecord) {
  // A currency that is missing leaves its side of the sign empty instead of printing "undefined".
  const pair = `${data.SourceCurrency ?? ''} ⇌ ${data.Currency ?? ''}`;
  return isShort ? pair : `${t('page.Wallet_Exchange')} (${pair})`;
}

/** The titles that a record shares with the system message that announces it. */
export const PLAIN_RECORD_TITLES: [types: number[], title: TextKey][] = [
  [[Type.PlatformTransferIn], 'page.Game_In01'],
  [[Type.PlatformTransferOut, Type.GameExit], 'page.Game_Out'],
  [[Type.VailBet], 'page.Transfer_Reward_Game'],
  [[Type.RegWallet], 'page.Transfer_Reward_Register'],
  [[Type.MemberWallet], 'page.Transfer_Return_Member01'],
  [[Type.RewardWallet], 'page.Transfer_Reward_System'],
  [[Type.ChangeStatus], 'page.Transfer_Adjust_Game_Record'],
  [[Type.SettlementWallet], 'page.Transfer_Settlement'],
  [[Type.BillDismissal], 'page.Transfer_Adjust'],
  [[Type.WithdrawalBack], 'page.Transfer_Return_Cash'],
  [[Type.WithdrawalCancel], 'page.Wallet_Out_Cancel'],
  [[Type.SendRedPacket], 'page.RedBag_Out'],
  [[Type.ReceiveRedPacket], 'page.RedBag_In'],
  [[Type.BackRedPacket], 'page.RedBag_Back'],
  [[Type.FirstRechargeReward], 'page.Transfer_Reward_First'],
];

/**
 * The fallback is a function and not a key, so a type without a row, such as 17, yields an empty
 * title without going through `t`.
 */
const titleRule = codeTable<TextKey | ((record: TitledRecord) => string)>(
  [
    [[Type.Recharge, Type.CSTransfer], (record) => t(isAgent(record) ? 'page.Transfer_Top_Up' : 'page.Wallet_In')],
    [[Type.CashWithdrawal], (record) => t(isTopAgent(record) ? 'page.Transfer_Withdrawal' : 'page.Wallet_Out')],
    [TRANSFER_RECORD_TYPES, 'page.Transfer'],
    ...PLAIN_RECORD_TITLES,
    [[Type.AddOrSubtractCredit], creditChangeTitle],
    [[Type.SendLuckyPacket], 'page.RedBag_Out_Lucky'],
    [[Type.GameSettlement], 'page.Game_Settlement'],
    [[Type.WALLET_EXCHANGE], exchangeTitle],
  ],
  () => '',
);

/** A record's title. The short form, for its detail, names an exchange by its two currencies alone. */
export function getTransferType(
  data: TransferRecord,
  userCode?: Code,
  userType?: Code,
  parentLevel?: Code,
  isShort = false,
) {
  // The result is a key or a function. Keys still need `t`, while the functions have already done
  // their translating.
  const title = titleRule(data.TransactionType);
  return typeof title === 'string' ? t(title) : title({data, userCode, userType, parentLevel, isShort});
}
