/*
 * Picks the picture beside a transaction record. The record's type selects a rule from a table,
 * and the rule then reads the record for an avatar, a brand or game icon, or a fixed image. Where
 * two users are involved, the viewer's code decides which of them counts as the other party.
 */
import {RedPacketUtil} from '@/components/redPacket/redPacketUtil';
import {AvatarSource, type Avatar} from '@/core/look/avatarSource';
import {BrandAssets} from '@/core/look/brandAssets';
import {GameAssets} from '@/core/look/gameAssets';
import {IMAGES} from '@/core/look/images';
import type {ImageAddress} from '@/core/look/packImages';
import {codeTable} from './codeTable';
import {isPayee, isPayer, type TransferRecord, type Viewed} from './records';
import {GAME_RECORD_TYPES, TransactionType as Type} from './transactionTypes';

/** The avatar is the viewer's own. */
type PicturedRecord = Viewed<TransferRecord> & {avatarId?: Avatar; avatarImg?: Avatar};

type Rule = (record: PicturedRecord) => ImageAddress | number | undefined;

/** The `Reference` of what went through a kiosk, and the tag of its picture. */
const KIOSK = 'QZ';

/**
 * `hasPaid` is about the other party, not the viewer: true yields the payer's avatar, false the
 * payee's.
 */
function otherParty(data: TransferRecord, hasPaid: boolean) {
  // A platform code comes before either avatar, so payer, payee and third see the same brand.
  if (data.PlatformCode) return BrandAssets.getBrandIcon(data.PlatformCode);
  return hasPaid
    ? AvatarSource.showAvatar(data.PaymentAvatarId, data.PaymentAvatarImg)
    : AvatarSource.showAvatar(data.ReceiverAvatarId, data.ReceiverAvatarImg);
}

/**
 * The two transfer rules differ for somebody who is neither party: types 3, 4 and 22 show the
 * payee, type 5 the payer.
 */
const iconRule = codeTable<Rule>(
  [
    [
      [Type.MemberTransfer, Type.ShareholderTransfer, Type.AddOrSubtractCredit],
      (record) => otherParty(record.data, isPayee(record)),
    ],
    [[Type.PlayerTransfer], (record) => otherParty(record.data, !isPayer(record))],
    [GAME_RECORD_TYPES, ({data}) => GameAssets.getGameIcon(data.PlatformCode)],
    [
      [Type.RegWallet, Type.RewardWallet, Type.FirstRechargeReward],
      ({data}) => BrandAssets.getBrandIcon(data.CreatedBy),
    ],
    [
      [
        Type.Recharge,
        Type.CashWithdrawal,
        Type.VailBet,
        Type.MemberWallet,
        Type.SettlementWallet,
        Type.BillDismissal,
        Type.WithdrawalBack,
      ],
      ({data}) => BrandAssets.getBrandIcon(data.Reference === KIOSK ? KIOSK : data.CreatedBy),
    ],
    [[Type.SendRedPacket, Type.SendLuckyPacket], () => RedPacketUtil.getRedPacketIcon('redbag_transfer_out')],
    [[Type.ReceiveRedPacket], () => RedPacketUtil.getRedPacketIcon('redbag_transfer_in')],
    [[Type.BackRedPacket], () => RedPacketUtil.getRedPacketIcon('redbag_receive_return')],
    [[Type.WALLET_EXCHANGE], () => IMAGES.vq_transfer_exchange],
    [[Type.ExternalPlatformTransfer], () => IMAGES.hv_qz],
  ],
  ({avatarId, avatarImg}) => AvatarSource.showAvatar(avatarId, avatarImg),
);

/**
 * The lookup returns a rule, which the second call applies. A type without a row, such as 16, gets
 * the viewer's own avatar.
 */
export const getTransferIcon: Rule = (record) => iconRule(record.data.TransactionType)(record);
