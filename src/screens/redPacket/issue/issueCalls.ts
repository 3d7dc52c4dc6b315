import {isSameAmount} from '@/components/money/amount';
import {sameCode} from '@/components/transactions/codeTable';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type RequestDescription} from '@/core/network/callApi';
import {paymentList} from '@/domain/payment/paymentLists';
import type {AngPaoRecord} from '@/domain/redPacket/redPacketParams';
import {toWireLanguage, Translator} from '@/i18n';
import {CASH, type Kind} from '../packetKinds';
import type {SharedAngPao} from '../share/sharing';
import type {AngPaoSetting, issueFields} from './issueRules';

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

export type IssuedPacket = ReturnType<typeof issueFields> & {total: string};

/** The issuer's packets that are still on offer. */
export const issuedPackets = paymentList<IssuedPacket, AngPaoRecord, SharedAngPao>({
  api: API_PATHS.API_ANGPAO_RECORD_PROINGRESS,
  query: () => ({}),
  fits: (packet, {AngPaoType, Number, Currency, total}) =>
    sameCode(packet.AngPaoType, AngPaoType) &&
    isSameAmount(packet.Number, Number) &&
    packet.Currency === Currency &&
    isSameAmount(packet.TotalAmount, total),
  receiptOf: ({Code, BlessingWords}, {Url}) => ({Code, BlessingWords, Url: `${Url ?? ''}${Code ?? ''}`}),
});
