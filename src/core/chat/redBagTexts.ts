import {t, Translator} from '@/i18n';

/** The greetings that the server's configuration gives for red packets, by language. */
export type RedBagGreetings = Partial<Record<string, string>> | null | undefined;

let greetings: RedBagGreetings;

export function setRedBagGreetings(byLanguage: RedBagGreetings) {
  greetings = byLanguage;
}

export function getRedBagDefault(greeting?: string | null) {
  return greeting || greetings?.[Translator.locale] || t('page.RedBag_Default');
}

type RedBagStatus =
  'RedBag_Status_Received' | 'RedBag_Status_Received_Me' | 'RedBag_Status_None' | 'RedBag_Status_Expired';

/** What the server says about a red packet. */
export type RedBagState = {
  IsReceive?: boolean | number;
  IsReceived?: boolean | number;
  SurplusNumber?: number;
  Number?: number;
  ReceiveNumber?: number;
  IsExpire?: boolean | number;
};

/** The key of a red packet's status text; empty while it can be opened. */
export function getRedBagStatus(packet: RedBagState, isGroup = true, isOutgoing = false): RedBagStatus | '' {
  if (packet.IsReceive) return 'RedBag_Status_Received';
  if (packet.IsReceived) return 'RedBag_Status_Received_Me';
  if (packet.SurplusNumber === 0 || (packet.Number && packet.Number === packet.ReceiveNumber)) {
    if (isGroup) return 'RedBag_Status_None';
    return isOutgoing ? 'RedBag_Status_Received_Me' : 'RedBag_Status_Received';
  }
  return packet.IsExpire ? 'RedBag_Status_Expired' : '';
}
