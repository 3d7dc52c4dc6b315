import {sameCode, type Code} from '@/components/transactions/codeTable';
import {PLATFORM_NAME} from '@/components/transactions/records';
import type {Avatar} from '@/core/look/avatarSource';
import type {Amount, Sparse} from '@/core/store/userRecord';
import {fillText, t} from '@/i18n';

const SENT_BY_PLATFORM = 1;
const LOCALISED_COVER = 2;

/** A red packet as its skin shows it. Screens that read more of it extend the type. */
export type AngPaoInfo = Sparse<{
  Status: number;
  IsExpire: boolean;
  SendUserType: number;
  Cover: Code;
  /** The sender's. */
  AvatarId: Avatar;
  AvatarImg: string;
  NickName: string;
  Currency: string;
  /** The viewer's share. */
  ReceiveAmount: Amount;
  BlessingWords: string;
}>;

export const isFromPlatform = ({SendUserType}: AngPaoInfo) => sameCode(SendUserType, SENT_BY_PLATFORM);

/** Whether it wears the cover "01", which exists in each language. */
export const hasLocalisedCover = ({Cover}: AngPaoInfo) => sameCode(Cover, LOCALISED_COVER);

/** Whose packet it is. */
export const ownerLine = (packet: AngPaoInfo) =>
  fillText(t('page.RedBag_Who_Owner'), {$MEMBER$: isFromPlatform(packet) ? PLATFORM_NAME : (packet.NickName ?? '')});
