import {exact} from '@/components/money/amount';
import {balanceName} from '@/components/transactions/balanceName';
import {codeTable, isOneOf, sameCode} from '@/components/transactions/codeTable';
import {isCreditUser, isPayer} from '@/components/transactions/records';
import {GAME_RECORD_TYPES, TransactionType as Type} from '@/components/transactions/transactionTypes';
import {TransferUtil} from '@/components/transactions/transferUtil';
import {isTopAgent} from '@/core/config/roles';
import {UserType} from '@/core/config/userTypes';
import {BrandAssets} from '@/core/look/brandAssets';
import {GameAssets} from '@/core/look/gameAssets';
import type {ImageAddress} from '@/core/look/packImages';
import type {UserRecord} from '@/core/store/userRecord';
import type {OrderQuery} from '@/domain/orders/readOrder';
import type {Transaction} from '@/domain/wallet/walletParams';
import {t} from '@/i18n';

export type Viewer = Pick<
  UserRecord,
  'Code' | 'UID' | 'NickName' | 'UserType' | 'ParentLevel' | 'AvatarId' | 'AvatarImg'
>;

/** The `Reference` of what went through a kiosk. It is a brand's mark, and no order's number. */
const KIOSK = 'QZ';

type TypeRules = {
  /** A red packet shows the user's own side alone, an exchange its amount and rate in place of both sides. */
  layout?: 'redPacket' | 'exchange';
  /** Stands for the other party, whose name shows without it. */
  picture?: (record: Transaction) => ImageAddress | undefined;
  hidesFee?: (record: Transaction, user: Viewer) => boolean;
  leadsToOrder?: (record: Transaction, user: Viewer) => boolean;
};

const always = () => true;
const brand = ({Reference, CreatedBy}: Transaction) => BrandAssets.getBrandNav(Reference === KIOSK ? KIOSK : CreatedBy);

const RED_PACKETS = [Type.SendRedPacket, Type.ReceiveRedPacket, Type.BackRedPacket];

const rulesOf = codeTable<TypeRules>(
  [
    [[Type.Recharge, Type.CashWithdrawal], {picture: brand, leadsToOrder: (_, user) => !isTopAgent(user)}],
    [
      [Type.MemberTransfer, Type.ShareholderTransfer, Type.PlayerTransfer],
      {
        picture: ({PlatformCode}) => BrandAssets.getBrandNav(PlatformCode),
        hidesFee: (data, {Code}) => !isPayer({data, userCode: Code}),
      },
    ],
    [GAME_RECORD_TYPES, {picture: ({PlatformCode}) => GameAssets.getGameNav(PlatformCode)}],
    [
      [Type.VailBet, Type.MemberWallet, Type.RewardWallet, Type.SettlementWallet, Type.ExternalPlatformTransfer],
      {picture: brand},
    ],
    [[Type.BillDismissal], {picture: brand, leadsToOrder: always}],
    [[Type.WithdrawalBack, Type.WithdrawalCancel], {picture: brand, hidesFee: always, leadsToOrder: always}],
    [[Type.AddOrSubtractCredit], {leadsToOrder: always}],
    [[...RED_PACKETS, Type.SendLuckyPacket], {layout: 'redPacket'}],
    [[Type.FirstRechargeReward], {picture: brand, leadsToOrder: ({AddedBalance}) => exact(AddedBalance).gt(0)}],
    [[Type.WALLET_EXCHANGE], {layout: 'exchange', hidesFee: always}],
  ],
  {},
);

export const isOfType = ({TransactionType}: Transaction, type: number) => sameCode(TransactionType, type);

export const hasFee = ({ServiceCharge}: Transaction) => !exact(ServiceCharge).isZero();

export const timeOf = (record: Transaction) => record.TransactionDate || record.CreationDate;

/** One brand goes by another name than its tag. */
const shownName = (name: string) => name.replace('[SOTREL]', '[TESSEL]');

export type DetailAction = 'order' | 'bill' | 'redPacket';

function actionOf(record: Transaction, user: Viewer, {leadsToOrder, layout}: TypeRules): DetailAction | undefined {
  if (leadsToOrder?.(record, user)) return isCreditUser(user.UserType) ? undefined : 'order';
  if (isOfType(record, Type.VailBet) && record.Reference === '') return 'bill';
  return layout === 'redPacket' && record.Reference ? 'redPacket' : undefined;
}

/** All that the page of a transaction shows to this user. */
export function describeRecord(data: Transaction, user: Viewer) {
  const rules = rulesOf(data.TransactionType);
  const viewed = {data, userCode: user.Code, userType: user.UserType, UID: user.UID, nickName: user.NickName};
  const isCredit = isCreditUser(user.UserType);
  const kind = isCredit && sameCode(data.BalanceType, 0) ? t('page.C_CreditScore') : balanceName(data.BalanceType);
  const amount = TransferUtil.getTransferAmount({...viewed, isFormat: false});

  const payer = {title: t('page.Transfer_Payer'), name: shownName(TransferUtil.getTransferPayNick(viewed))};
  const payee = {
    title: t(user.UserType === UserType.CASH_PALAYER ? 'page.Transfer_Payee01' : 'page.Transfer_Payee'),
    name: shownName(TransferUtil.getTransferPayeeNick(viewed)),
  };
  const [own, other] = isPayer(viewed) ? [payer, payee] : [payee, payer];

  return {
    layout: rules.layout,
    icon: TransferUtil.getTransferIcon({...viewed, avatarId: user.AvatarId, avatarImg: user.AvatarImg}),
    counterpart: isOneOf(data.TransactionType, RED_PACKETS)
      ? undefined
      : shownName(TransferUtil.getTransferNick(viewed)),
    title: `${TransferUtil.getTransferType(data, user.Code, user.UserType, user.ParentLevel, true)} (${kind})`,
    currency: isCredit ? undefined : data.Currency,
    amount,
    // Credit that goes into a game is still the user's.
    isLoss: amount.includes('-') && !isOfType(data, Type.PlatformTransferIn),
    showsFee: hasFee(data) && !rules.hidesFee?.(data, user),
    own,
    other: {...other, picture: rules.picture?.(data)},
    action: actionOf(data, user, rules),
  };
}

export type RecordView = ReturnType<typeof describeRecord>;

const QueryType = {byTransaction: 1, byOrder: 2} as const;

/** An adjustment's `Reference` is the order's number, and may go on with "|" and the order's date. */
export function orderQueryOf(record: Transaction): OrderQuery {
  const isWithdrawal = isOfType(record, Type.CashWithdrawal);
  const reference = isWithdrawal || record.Reference === KIOSK ? '' : (record.Reference ?? '');
  const [number, date] = isOfType(record, Type.BillDismissal) ? reference.split('|') : [reference];
  return {
    FlowNumber: number || record.TransactionFlowNumber,
    IsQueryInProgress: false,
    QueryType: isWithdrawal ? QueryType.byTransaction : QueryType.byOrder,
    ActionDate: date ?? timeOf(record),
  };
}

/** A received packet's `Reference` is its id, "|" and a flag, which is 0 where it shows as it was opened. */
export function redPacketOf(record: Transaction) {
  const IsReceiver = isOfType(record, Type.ReceiveRedPacket);
  const parts = IsReceiver ? (record.Reference ?? '').split('|') : [record.Reference];
  return {query: {Id: parts[0], IsReceiver}, showsOpened: parts.length === 2 && Number(parts[1]) === 0};
}

/** An exchange's `Reference` is the amount given, and may go on with "|" and the amount that its rate is for. */
export function exchangeOf({Reference}: Transaction) {
  const [given, base = 1] = (Reference ?? '').split('|');
  return {given, base};
}
