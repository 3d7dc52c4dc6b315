import {getLocales} from 'expo-localization';

/** People here write 12,50 even where their phone speaks English. */
const COMMA_REGIONS = ['ID', 'VN'];

let isKnown: boolean | undefined;

/** Whether the phone's user may mean a decimal sign by a comma. */
export function hasDecimalComma(): boolean {
  if (isKnown === undefined) {
    const [locale] = getLocales();
    isKnown = locale?.decimalSeparator === ',' || COMMA_REGIONS.includes(locale?.regionCode ?? '');
  }
  return isKnown;
}
