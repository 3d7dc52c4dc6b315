import {brandAgreements, commonAgreement} from './agreements';
import {fillText} from './fillText';
import type {LanguageCode} from './languageCodes';
import {PACK_FILES, type Table} from './packFiles';
import type {PageRow} from './textKeys';
import {UNEXPLAINED_CODES} from './unexplainedCodes';

type LanguagePack = {
  readonly page: Readonly<Record<PageRow, string>>;
  readonly http: Table;
  readonly error: Table;
  readonly country: Table;
  readonly brand: Table;
};

/** The neutral sentence for a result code of which nothing more is known. */
export function requestFailedText(language: LanguageCode, code: string): string {
  return fillText(PACK_FILES[language]().own.requestFailed, {$CODE$: code});
}

function buildPack(language: LanguageCode): LanguagePack {
  const {page, http, error, country, brand, agreement} = PACK_FILES[language]();
  const unexplained = Object.fromEntries(UNEXPLAINED_CODES.map((code) => [code, requestFailedText(language, code)]));
  return {
    page: {...page, Common_Agreement: commonAgreement(language, agreement)},
    http: {...unexplained, ...http},
    error,
    country,
    brand: {...brandAgreements(language, agreement), ...brand},
  };
}

const builtPacks: Partial<Record<LanguageCode, LanguagePack>> = {};
const packOf = (language: LanguageCode) => (builtPacks[language] ??= buildPack(language));

/** Every text of the app. A language's pack is loaded when it is first read. */
// prettier-ignore
export const translations = {
  get en() { return packOf('en'); },
  get zh() { return packOf('zh'); },
  get ms() { return packOf('ms'); },
  get th() { return packOf('th'); },
  get id() { return packOf('id'); },
  get vi() { return packOf('vi'); },
  _version: '1.0',
} as const satisfies Record<LanguageCode, LanguagePack> & {_version: string};
