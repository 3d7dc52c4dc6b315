import type {Absent} from '@/components/money/amount';
import {formatUID} from '@/components/money/masks';
import {t} from '@/i18n';
import {appRecord} from '@/platform/appRecord';
import {codeTable, either, sameCode, type Code} from './codeTable';
import {isPayee, isPayer, PLATFORM_NAME, PLATFORM_TAG, type TransferRecord, type Viewed} from './records';
import {GAME_RECORD_TYPES, TransactionType as Type} from './transactionTypes';

/** `UID` and `nickName` are the viewer's own. */
type LabelledRecord = Viewed<TransferRecord> & {UID?: Code; nickName?: string | null};

type Label = (record: LabelledRecord) => string | Absent;

/** The `UserType` of a registration reward that goes to the user who recommended the new one. */
const PROMOTER = 12;

const named = (id: Code, nickName: string | Absent, gap = ' ') => `${id ?? ''}${gap}(${nickName ?? ''})`;
const bracketed = (name: string | Absent) => `[${name ?? ''}]`;

const maskedPayer = (data: TransferRecord) => formatUID(data.PaymentZunCode || data.PaymentUID);
const maskedPayee = (data: TransferRecord) => formatUID(data.ReceiverZunCode || data.ReceiverUID);

const payer: Label = ({data}) => named(maskedPayer(data), data.PaymentNickName);
const payee: Label = ({data}) => named(maskedPayee(data), data.ReceiverNickName);
const own: Label = ({UID, nickName}) => named(UID, nickName);
const brandTag: Label = () => bracketed(appRecord.name.toUpperCase());
const platformName: Label = ({data}) => data.PlatformName;
const payerTag: Label = ({data}) => bracketed(data.PaymentNickName);
const payeeTag: Label = ({data}) => bracketed(data.ReceiverNickName);

// The viewer under the nickname that they had when the record was made.
const ownAsPayer: Label = ({data, UID}) => named(UID, data.PaymentNickName);
const ownAsPayee: Label = ({data, UID}) => named(UID, data.ReceiverNickName);

const gameRewardPayer: Label = (record) => (record.data.Reference ? payerTag(record) : brandTag(record));

const gameRewardParty: Label = (record) => {
  const {Reference, PaymentNickName} = record.data;
  return Reference && PaymentNickName?.includes('[') ? PaymentNickName : gameRewardPayer(record);
};

const memberTransferParty: Label = (record) => {
  const {data} = record;
  if (!isPayee(record)) return named(maskedPayee(data), data.ReceiverNickName, '');
  return data.PlatformCode === PLATFORM_TAG ? PLATFORM_NAME : named(maskedPayer(data), data.PaymentNickName, '');
};

const cancelledWithdrawalParty: Label = (record) => {
  const {data, nickName} = record;
  return isPayee(record) ? named(data.ReceiverZunCode || data.ReceiverUID, nickName, '') : nickName;
};

const otherPartyRule = codeTable<Label>(
  [
    [
      [
        Type.Recharge,
        Type.CashWithdrawal,
        Type.SettlementWallet,
        Type.BillDismissal,
        Type.WithdrawalBack,
        Type.CSTransfer,
      ],
      ({data}) => data.CreatedBy,
    ],
    [GAME_RECORD_TYPES, ({data}) => (data.PlatformName === 'IGK' ? 'SPB' : bracketed(data.PlatformName))],
    [[Type.VailBet], gameRewardParty],
    [
      [Type.RegWallet],
      ({data}) => t(sameCode(data.UserType, PROMOTER) ? 'page.Transfer_Reward_Promo' : 'page.Transfer_Reward_New'),
    ],
    [[Type.MemberWallet, Type.RewardWallet, Type.FirstRechargeReward], brandTag],
    [[Type.MemberTransfer, Type.ShareholderTransfer], memberTransferParty],
    [
      [
        Type.PlayerTransfer,
        Type.AddOrSubtractCredit,
        Type.SendRedPacket,
        Type.ReceiveRedPacket,
        Type.BackRedPacket,
        Type.ExternalPlatformPlayerVailBet,
      ],
      either(isPayer, payee, payer),
    ],
    [[Type.WithdrawalCancel], cancelledWithdrawalParty],
    [[Type.SendLuckyPacket], () => ''],
    [[Type.WALLET_EXCHANGE], () => t('page.Wallet_Exchange')],
    [[Type.ExternalPlatformTransfer], either(isPayer, payeeTag, payerTag)],
  ],
  ({nickName}) => nickName,
);

const payerRule = codeTable<Label>(
  [
    [
      [
        Type.Recharge,
        Type.CashWithdrawal,
        Type.ChangeStatus,
        Type.BillDismissal,
        Type.CSTransfer,
        Type.AddOrSubtractCredit,
        Type.ReceiveRedPacket,
      ],
      either(isPayer, ownAsPayer, payer),
    ],
    [[Type.MemberTransfer, Type.ShareholderTransfer], either(isPayee, payer, own)],
    [
      [Type.PlayerTransfer, Type.ExternalPlatformTransfer, Type.ExternalPlatformPlayerVailBet],
      either(isPayer, own, payer),
    ],
    [[Type.PlatformTransferOut, Type.GameExit], platformName],
    [[Type.VailBet], gameRewardPayer],
    [[Type.RegWallet, Type.MemberWallet, Type.RewardWallet, Type.WithdrawalBack, Type.WithdrawalCancel], brandTag],
  ],
  own,
);

const payeeRule = codeTable<Label>(
  [
    [
      [Type.Recharge, Type.MemberTransfer, Type.ShareholderTransfer, Type.CSTransfer, Type.FirstRechargeReward],
      either(isPayee, own, payee),
    ],
    [[Type.CashWithdrawal], brandTag],
    [[Type.PlayerTransfer], either(isPayer, payee, own)],
    [[Type.PlatformTransferIn], platformName],
    [
      [Type.ChangeStatus, Type.BillDismissal, Type.AddOrSubtractCredit, Type.ReceiveRedPacket],
      either(isPayee, ownAsPayee, payee),
    ],
    [[Type.ExternalPlatformTransfer, Type.ExternalPlatformPlayerVailBet], either(isPayee, ownAsPayee, payeeTag)],
  ],
  own,
);

const labelBy = (rule: (type: Code) => Label) => (record: LabelledRecord) =>
  rule(record.data.TransactionType)(record) ?? '';

/** The other party of a record. */
export const getTransferNick = labelBy(otherPartyRule);
/** The payer's line in a record's detail. */
export const getTransferPayNick = labelBy(payerRule);
/** The payee's line in a record's detail. */
export const getTransferPayeeNick = labelBy(payeeRule);
