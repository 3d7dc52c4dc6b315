import {AngPaoStatus} from '@/components/codes/angPaoStatus';
import {exact} from '@/components/money/amount';
import {inFull} from '@/components/money/moneyFormat';
import {codeTable, sameCode} from '@/components/transactions/codeTable';
import type {AngPaoDetail, AngPaoRecord} from '@/domain/redPacket/redPacketParams';
import {joined, t, type TextKey} from '@/i18n';
import {isLucky} from '../packetKinds';

const {NotDeducted, InProgress, ReceivedAll, ExpiredReturn, Return} = AngPaoStatus;

/** The id of the list of packets that can still be claimed. */
export const RUNNING_LIST = 'angPaoHistoryProgress';

export const kindTitle = ({AngPaoType}: AngPaoRecord) =>
  t(isLucky(AngPaoType) ? 'page.Red_Lucky_Packet' : 'page.RedBag_Normal');

const sharesClaimed = (packet: AngPaoRecord) => `${packet.ReceiveNumber ?? 0}/${packet.Number ?? 0}`;

/** Only the issuer learns how much has been claimed. */
export function claimLine(packet: AngPaoRecord, isIssuer: boolean) {
  const sums = `，${packet.Currency ?? ''} ${inFull(packet.ReceiveAmount ?? 0, packet.Currency)}/${inFull(packet.TotalAmount, packet.Currency)}`;
  return joined(t('page.Red_Receive'), sharesClaimed(packet)) + (isIssuer ? sums : '');
}

/** How a packet has ended. It is red when money went back. */
type Ending = {text: TextKey; isRed: boolean};

const USED_UP: Ending = {text: 'page.RedBag_Status_None', isRed: false};
const EXPIRED: Ending = {text: 'page.RedBag_Status_Expired', isRed: true};
const TAKEN_BACK: Ending = {text: 'page.RedBag_Status_Back', isRed: true};

const endingOf = codeTable<Ending | undefined>(
  [
    [[ReceivedAll], USED_UP],
    [[ExpiredReturn], EXPIRED],
    [[Return], TAKEN_BACK],
  ],
  undefined,
);

/** For a row of the history. */
export function statusLine(packet: AngPaoRecord) {
  const ending = endingOf(packet.Status);
  return ending && {text: joined(t(ending.text), sharesClaimed(packet)), isRed: ending.isRed};
}

/** What stands at the right of a detail's head. To a receiver a packet that was taken back has expired. */
export function headMarkOf({Status, IsSendUser, IsExpire, IsReturn}: AngPaoDetail): Ending | 'share' | undefined {
  if (sameCode(Status, Return) && !IsSendUser) return EXPIRED;
  if (!sameCode(Status, InProgress)) return endingOf(Status);
  if (IsExpire) return EXPIRED;
  return IsReturn ? 'share' : undefined;
}

/** The `Id` of the receiver who has had the best luck, if that is to be shown. */
export function luckiestOf({AngPaoType, Status, IsExpire, ReceiveAmount, Lucker}: AngPaoDetail) {
  const hasBegun = !sameCode(Status, NotDeducted) || IsExpire;
  return isLucky(AngPaoType) && hasBegun && exact(ReceiveAmount).gt(0) ? Lucker?.Id : undefined;
}
