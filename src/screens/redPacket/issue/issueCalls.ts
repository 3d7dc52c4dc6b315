import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type RequestDescription} from '@/core/network/callApi';
import {toWireLanguage, Translator} from '@/i18n';
import {CASH, type Kind} from '../packetKinds';
import type {AngPaoSetting} from './issueRules';

export const doAngPaoSettingGet = (
  AngPaoType: Kind,
  Currency: string,
  then: (setting: AngPaoSetting) => void,
  options?: Pick<RequestDescription, 'loading' | 'failCatch'>,
) =>
  callApi<AngPaoSetting | null | undefined>({
    api: API_PATHS.API_ANGPAO_SETTING_GET,
    body: JSON.stringify({AngPaoType, BalanceType: CASH, Currency, LanguageCode: toWireLanguage(Translator.locale)}),
    success: (setting) => setting && then(setting),
    ...options,
  });
