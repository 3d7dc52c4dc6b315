/*
 * Tells whether a shared red packet is claimed, expired or waiting, and gives the text and icon
 * for that state.
 */
import {IMAGES} from '@/core/look/images';
import {t} from '@/i18n';
import {sameCode, type Code} from './codeTable';

/** `Number` is the count of its shares. */
type SharedPacket = {ReceiveNumber?: Code; Number?: Code; IsExpire?: boolean | null};

const LOOKS = {
  claimed: {text: 'page.RedBag_Status_None', image: IMAGES.vq_status_success},
  expired: {text: 'page.RedBag_Status_Expired', image: IMAGES.vq_status_alert},
  waiting: {text: 'page.RedBag_Status_Waiting', image: IMAGES.vq_order_wait},
} as const;

function stateOf(packet: SharedPacket) {
  // The count comes before the expiry, so a packet with 5 of 5 shares taken stays claimed after it
  // expires.
  if (sameCode(packet.ReceiveNumber, packet.Number)) return 'claimed';
  return packet.IsExpire ? 'expired' : 'waiting';
}

export function getRedPacketStatus(packet: SharedPacket, mine = true) {
  const state = stateOf(packet);
  // Only the text of a claimed packet depends on `mine`; its icon does not.
  return t(state === 'claimed' && !mine ? 'page.RedBag_Status_Received' : LOOKS[state].text);
}

export const getRedPacketStatusIcon = (packet: SharedPacket) => LOOKS[stateOf(packet)].image;
