import {checkIsAngPao} from '@/components/redPacket/redPacketUtil';
import {INPUT_PATTERNS} from '@/core/config/patterns';
import type {ScanMode} from '@/domain/friends/friendParams';

const TOKEN_MARK = 'Index?';
const GROUP_MARK = `Download/${TOKEN_MARK}`;
const REFERRER_MARK = `Register/${TOKEN_MARK}`;
/** These would run a script, read the phone's files or start a part of another app. */
const UNSAFE_SCHEME = /^(javascript|vbscript|data|blob|about|file|filesystem|content|intent|android-app):/i;
/** Browsers skip blanks and control characters in a scheme. */
const SKIPPED_IN_SCHEME = /[^!-~]/g;

type RegistrationText =
  {kind: 'referrer'; token: string} | {kind: 'redPacket'; code: string} | {kind: 'address'} | {kind: 'unknown'};

/** Whether a scanned text is one to hand to the system. */
const isOpenable = (text: string) => text.includes('http') && !UNSAFE_SCHEME.test(text.replace(SKIPPED_IN_SCHEME, ''));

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
  return {kind: isOpenable(text) ? 'address' : 'unknown'};
}

/** What a scanned text means to somebody who is looking for a referrer. */
export function readRegistrationText(text: string): RegistrationText {
  if (text.includes(REFERRER_MARK)) return {kind: 'referrer', token: tokenOf(text)};
  const code = checkIsAngPao(text);
  if (code) return {kind: 'redPacket', code};
  return {kind: isOpenable(text) ? 'address' : 'unknown'};
}
