import {checkIsAngPao} from '@/components/redPacket/redPacketUtil';
import {INPUT_PATTERNS} from '@/core/config/patterns';
import type {ScanMode} from '@/domain/friends/friendParams';

const TOKEN_MARK = 'Index?';
const GROUP_MARK = `Download/${TOKEN_MARK}`;
const REFERRER_MARK = `Register/${TOKEN_MARK}`;
/** Other schemes would call somebody, pay, install an app or run a script, and nobody has asked the user. */
const WEB_ADDRESS = /^https?:\/\//i;

type RegistrationText =
  {kind: 'referrer'; token: string} | {kind: 'redPacket'; code: string} | {kind: 'address'} | {kind: 'unknown'};

const tokenOf = (text: string) => text.split(TOKEN_MARK)[1] ?? '';

/** Only the server can say what a `token` stands for. */
type ScannedText = {kind: 'token'; token: string; mayBeGroup: boolean} | Exclude<RegistrationText, {kind: 'referrer'}>;

const isClaimCode = (code: string) => code.length >= 6 && code.length <= 15 && INPUT_PATTERNS.uid1.test(code);

/** What a scanned text means to a signed-in user. */
export function readScannedText(text: string, {isAngPao}: ScanMode): ScannedText {
  const code = checkIsAngPao(text);
  if (isAngPao) return code && isClaimCode(code) ? {kind: 'redPacket', code} : {kind: 'unknown'};
  if (code) return {kind: 'redPacket', code};
  if (text.includes(TOKEN_MARK)) return {kind: 'token', token: tokenOf(text), mayBeGroup: text.includes(GROUP_MARK)};
  return {kind: WEB_ADDRESS.test(text) ? 'address' : 'unknown'};
}

/** What a scanned text means to somebody who is looking for a referrer. */
export function readRegistrationText(text: string): RegistrationText {
  if (text.includes(REFERRER_MARK)) return {kind: 'referrer', token: tokenOf(text)};
  const code = checkIsAngPao(text);
  if (code) return {kind: 'redPacket', code};
  return {kind: WEB_ADDRESS.test(text) ? 'address' : 'unknown'};
}
