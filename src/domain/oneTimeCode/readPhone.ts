import type {AreaCode} from '@/core/store/appSlice';

/** Without area code and first 0, in all countries of the platform. */
const SHORTEST_MOBILE_NUMBER = 9;

/**
 * The area code and the number that a text means, which may come from a contact. An area code that isn't offered stays with
 * its "+", which no check lets pass: behind the chosen one it would make another number.
 */
export function readPhone(typed: string, chosen: string, offered: readonly AreaCode[]) {
  const digits = typed.replace(/\D/g, '');
  // "00" alone is what is left of "0102003344" while its second digit is being corrected.
  if (!/^\D*\+/.test(typed) && !/^00\d{10}/.test(digits)) {
    // A Thai or Vietnamese number may itself begin like its area code.
    const hasCode = digits.startsWith(chosen) && digits.length >= chosen.length + SHORTEST_MOBILE_NUMBER;
    return {areaCode: chosen, phone: hasCode ? digits.slice(chosen.length) : digits};
  }
  const number = digits.replace(/^00/, '');
  const areaCode = [chosen, ...offered.map(({PhoneCode}) => PhoneCode)].find((code) => number.startsWith(code));
  return areaCode ? {areaCode, phone: number.slice(areaCode.length)} : {areaCode: chosen, phone: `+${number}`};
}
