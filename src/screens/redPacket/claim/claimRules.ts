import {AngPaoOpenType, AngPaoStatus, statusAfterRefusal, type AngPaoOpenState} from '@/components/codes/angPaoStatus';
import {hasLocalisedCover} from '@/components/redPacket/angPaoInfo';
import {sameCode} from '@/components/transactions/codeTable';
import {failureCode, type Failure} from '@/core/network/callApi';
import type {ClaimedAngPao, ClaimStart} from '@/domain/redPacket/redPacketParams';
import type {TextKey} from '@/i18n';

const {NotOpened, Open_Start, Open_Fail, Opened} = AngPaoOpenType;

export const SHORTEST_CODE = 6;

export type ClaimState = Pick<ClaimStart, 'type' | 'angPaoInfo'>;

/** What a refused claim leads to, besides the state that follows it. */
type ClaimRefusal = ClaimState & {
  reaction?: 'toast' | 'wrongCode' | 'notForYou' | 'claimedBefore' | 'realName';
};

/** `claim` is the state in which the request was sent. */
export function refusedClaim(claim: ClaimState, failure: Failure<ClaimedAngPao | null>): ClaimRefusal {
  const code = failureCode(failure);
  const data = (typeof failure !== 'string' && failure.Data) || {};
  const known = {...claim.angPaoInfo, ...data};
  const again = {...claim, type: claim.type === NotOpened ? NotOpened : Open_Start};
  switch (code) {
    case 'E296':
      return {...claim, reaction: 'notForYou'};
    case 'E234':
      return {type: Open_Fail, angPaoInfo: {...known, Status: AngPaoStatus.ReceivedAll, IsExpire: false}};
    case 'E233':
      return {type: Open_Fail, angPaoInfo: {...known, IsExpire: true}};
    case 'E292':
      return {type: Opened, angPaoInfo: data, reaction: 'claimedBefore'};
    case 'E294':
      return {type: Open_Fail, angPaoInfo: {...known, Status: statusAfterRefusal(code), IsExpire: false}};
    case 'E297':
      return {type: Open_Fail, angPaoInfo: {...data, Status: statusAfterRefusal(code)}};
    case 'E224':
      return {...again, reaction: 'realName'};
    case 'E291':
    case 'E100':
      return {...again, reaction: 'wrongCode'};
    default:
      return {...again, reaction: 'toast'};
  }
}

export const gaveNothing = ({Status}: ClaimedAngPao) => sameCode(Status, AngPaoStatus.Custom_Received_Zero);

/** Why a packet cannot be claimed. Of one that came with the screen, only its issuer learns that it was taken back. */
export function reasonOf(packet: ClaimedAngPao, cameWithScreen: boolean): TextKey {
  const is = (status: number) => sameCode(packet.Status, status);
  const isTakenBack = is(AngPaoStatus.Return);
  if (gaveNothing(packet)) return 'http.E297';
  if (cameWithScreen && (isTakenBack || is(AngPaoStatus.ExpiredReturn))) {
    return packet.IsSendUser && isTakenBack ? 'http.E294' : 'page.AngPao_Receive_Status_Expired';
  }
  if (is(AngPaoStatus.ReceivedAll)) return 'page.AngPao_Receive_Status_All';
  if (packet.IsExpire) return 'page.AngPao_Receive_Status_Expired';
  return isTakenBack ? 'http.E294' : 'page.AngPao_Receive_Status_All';
}

/** Which button leads from a packet that a link has opened into the app. */
export function exitOf({type, angPaoInfo}: ClaimState, openedAs: AngPaoOpenState): 'enter' | 'close' {
  const hasEnded = type === Opened || (type === Open_Fail && hasLocalisedCover(angPaoInfo));
  return hasEnded || openedAs !== Open_Start ? 'enter' : 'close';
}
