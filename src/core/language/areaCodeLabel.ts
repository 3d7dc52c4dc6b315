import {APP_CONSTANTS} from '@/core/config/constants';
import {findText} from '@/i18n';

/** An entry of the calling-code sheet: "+60(Malaysia)"; for a country without a name "+65(SG)", at worst "+65". */
export function areaCodeLabel({PhoneCode, CountryCode}: {PhoneCode: string; CountryCode?: string | null}): string {
  const country = APP_CONSTANTS.ARE_CODES[PhoneCode];
  const name = typeof country === 'string' ? findText(`country.${country.toUpperCase()}`) : CountryCode;
  return name ? `+${PhoneCode}(${name})` : `+${PhoneCode}`;
}
