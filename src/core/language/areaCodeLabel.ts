import {findText} from '../../i18n';
import {ARE_CODES} from '../config/constants';

const COUNTRY_KEYS: Readonly<Record<string, string>> = ARE_CODES;

/** An entry of the calling-code sheet: "+60(Malaysia)"; for a country without a name "+65(SG)", at worst "+65". */
export function areaCodeLabel({PhoneCode, CountryCode}: {PhoneCode: string; CountryCode?: string | null}): string {
  const countryKey = COUNTRY_KEYS[PhoneCode];
  const name = typeof countryKey === 'string' ? findText(`country.${countryKey.toUpperCase()}`) : CountryCode;
  return name ? `+${PhoneCode}(${name})` : `+${PhoneCode}`;
}
