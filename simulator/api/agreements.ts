/*
 * Tells a client where the agreement in its language lies, and serves that agreement as JSON. The
 * endpoints and the file handler both go through `languageOf`, so a path that is handed out can
 * also be fetched.
 */
import {fromWireLanguage, isLanguageCode, toWireLanguage} from '../../src/i18n/languageCodes';
import {translations} from '../../src/i18n/translations';
import {open, signedIn, type Area} from '../area';
import {BASE_PREFIXES} from '../bases';

const FOLDER = 'protocol';

type AgreementQuery = {body: {LanguageCode?: string}};

function languageOf(wireCode: string) {
  const language = fromWireLanguage(wireCode);
  // Converting there and back accepts only the exact wire spelling of a language, not a variant
  // that `fromWireLanguage` might also map to it.
  return isLanguageCode(language) && toWireLanguage(language) === wireCode ? language : undefined;
}

/** Empty for a language in which the platform has no agreement. */
const pathOf = ({body: {LanguageCode = ''}}: AgreementQuery) =>
  languageOf(LanguageCode) ? `${FOLDER}/${LanguageCode}.json` : '';

export const agreementsArea: Area = {
  api: {
    SourceApi: {
      '/Protocol/GetBeforeLoginProtocol': open<AgreementQuery['body']>(pathOf),
      '/Protocol/GetProtocol': signedIn<AgreementQuery['body']>(pathOf),
    },
  },
  files: {
    [`${BASE_PREFIXES.ImgUrl}/${FOLDER}/`](name) {
      const LanguageCode = name.replace(/\.json$/, '');
      const language = languageOf(LanguageCode);
      // An unknown language gives no file, just as `pathOf` gives no path.
      if (!language) return undefined;
      const Comment = translations[language].page.Common_Agreement;
      return {type: 'application/json; charset=utf-8', body: JSON.stringify({LanguageCode, Comment})};
    },
  },
};
