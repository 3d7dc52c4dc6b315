/*
 * Tells the app where the agreement in its language lies, and serves that text as a JSON file. The
 * two API paths answer with a relative path such as `protocol/<code>-<type>.json`, and the file
 * handler takes the same name apart again. Both sides go through `languageOf`, so the naming in
 * `pathOf` and the parsing below must change together.
 */
import {fromWireLanguage, isLanguageCode, toWireLanguage} from '../../src/i18n/languageCodes';
import {translations} from '../../src/i18n/translations';
import {open, signedIn, type Area} from '../area';
import {BASE_PREFIXES} from '../bases';
import {NOTICE_TEXTS} from './noticeTexts';

const FOLDER = 'protocol';

type AgreementQuery = {body: {LanguageCode?: string; Type?: number}};

function languageOf(wireCode: string) {
  const language = fromWireLanguage(wireCode);
  // The round trip accepts a code only in the exact form that the platform sends, not another
  // spelling that maps to the same language.
  return isLanguageCode(language) && toWireLanguage(language) === wireCode ? language : undefined;
}

/** Empty for a language in which the platform has no agreement. */
const pathOf = ({body: {LanguageCode = '', Type = 0}}: AgreementQuery) =>
  languageOf(LanguageCode) ? `${FOLDER}/${LanguageCode}${NOTICE_TEXTS[Type] ? `-${Type}` : ''}.json` : '';

export const agreementsArea: Area = {
  api: {
    SourceApi: {
      '/Protocol/GetBeforeLoginProtocol': open<AgreementQuery['body']>(pathOf),
      '/Protocol/GetProtocol': signedIn<AgreementQuery['body']>(pathOf),
    },
  },
  files: {
    [`${BASE_PREFIXES.ImgUrl}/${FOLDER}/`](name) {
      // The hyphen parts code from type, so a wire code must not hold one itself.
      const [LanguageCode = '', Type = ''] = name.replace(/\.json$/, '').split('-');
      const language = languageOf(LanguageCode);
      if (!language) return undefined;
      // A type without a notice text in this language falls back to the common agreement.
      const Comment = NOTICE_TEXTS[Type]?.[language] ?? translations[language].page.Common_Agreement;
      return {type: 'application/json; charset=utf-8', body: JSON.stringify({LanguageCode, Comment})};
    },
  },
};
