import {fromWireLanguage, isLanguageCode, toWireLanguage} from '../../src/i18n/languageCodes';
import {translations} from '../../src/i18n/translations';
import {open, signedIn, type Area} from '../area';
import {BASE_PREFIXES} from '../bases';

const FOLDER = 'protocol';

type AgreementQuery = {body: {LanguageCode?: string; Type?: number}};

/** The texts other than the agreement, by `Type`. The platform has them in English only. */
const TEXTS: Partial<Record<string, string>> = {
  3: '1. Transfer from a bank account in your own name.\n2. Pay exactly the amount of your order.\n3. Upload a picture of the receipt.',
  4: 'Name another account of yours that is verified, with its holder and account number. The code goes to that account.',
  7: 'Your details need a closer look. Please contact customer service.',
  8: 'Rates follow the market. An exchange cannot be undone.',
  9: 'Check the network and the address: USDT that goes astray cannot be brought back.',
  10: 'Scan this code with the app to claim the Ang Pao.',
};

function languageOf(wireCode: string) {
  const language = fromWireLanguage(wireCode);
  return isLanguageCode(language) && toWireLanguage(language) === wireCode ? language : undefined;
}

/** Empty for a language in which the platform has no agreement. */
const pathOf = ({body: {LanguageCode = '', Type = 0}}: AgreementQuery) =>
  languageOf(LanguageCode) ? `${FOLDER}/${LanguageCode}${TEXTS[Type] ? `-${Type}` : ''}.json` : '';

export const agreementsArea: Area = {
  api: {
    SourceApi: {
      '/Protocol/GetBeforeLoginProtocol': open<AgreementQuery['body']>(pathOf),
      '/Protocol/GetProtocol': signedIn<AgreementQuery['body']>(pathOf),
    },
  },
  files: {
    [`${BASE_PREFIXES.ImgUrl}/${FOLDER}/`](name) {
      const [LanguageCode = '', Type = ''] = name.replace(/\.json$/, '').split('-');
      const language = languageOf(LanguageCode);
      if (!language) return undefined;
      const Comment = TEXTS[Type] ?? translations[language].page.Common_Agreement;
      return {type: 'application/json; charset=utf-8', body: JSON.stringify({LanguageCode, Comment})};
    },
  },
};
