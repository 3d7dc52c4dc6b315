import {API_PATHS} from '@/core/network/apiPaths';
import {Reading} from '@/core/readings/Reading';
import {notePin} from '@/domain/wallet/walletCalls';
import {toWireLanguage, Translator} from '@/i18n';
import {CASH, type Kind} from '../packetKinds';
import type {AngPaoSetting} from './issueRules';

export const angPaoSetting = new Reading<AngPaoSetting, {AngPaoType: Kind; Currency: string}>({
  api: API_PATHS.API_ANGPAO_SETTING_GET,
  body: (about) => ({...about, BalanceType: CASH, LanguageCode: toWireLanguage(Translator.locale)}),
  fill: notePin,
});
