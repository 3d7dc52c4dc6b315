import {checkIsAngPao} from '@/components/redPacket/redPacketUtil';

const TOKEN_MARK = 'Index?';
const REFERRER_MARK = `Register/${TOKEN_MARK}`;
/** These would run a script, read the phone's files or start a part of another app. */
const UNSAFE_SCHEME = /^(javascript|vbscript|data|blob|about|file|filesystem|content|intent|android-app):/i;
/** Browsers skip blanks and control characters in a scheme. */
const SKIPPED_IN_SCHEME = /[^!-~]/g;

export type RegistrationText =
  {kind: 'referrer'; token: string} | {kind: 'redPacket'; code: string} | {kind: 'address'} | {kind: 'unknown'};

/** Whether a scanned text is one to hand to the system. */
export const isOpenable = (text: string) =>
  text.includes('http') && !UNSAFE_SCHEME.test(text.replace(SKIPPED_IN_SCHEME, ''));

/** What a scanned text means to somebody who is looking for a referrer. */
export function readRegistrationText(text: string): RegistrationText {
  if (text.includes(REFERRER_MARK)) return {kind: 'referrer', token: text.split(TOKEN_MARK)[1] ?? ''};
  const code = checkIsAngPao(text);
  if (code) return {kind: 'redPacket', code};
  return {kind: isOpenable(text) ? 'address' : 'unknown'};
}
