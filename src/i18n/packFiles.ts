import type {AgreementSource} from './agreements';
import type {LanguageCode} from './languageCodes';
import type {OwnText, PageRow} from './textKeys';

export type Table = Readonly<Record<string, string>>;

/** The files of one folder of `packs`. */
type PackFiles = {
  page: Readonly<Record<Exclude<PageRow, 'Common_Agreement'>, string>>;
  http: Table;
  error: Table;
  country: Table;
  brand: Table;
  agreement: AgreementSource;
  /** What the platform's catalogue does not have. */
  own: Readonly<Record<OwnText, string>>;
};

declare const require: <Content>(path: string) => Content;

/** Required on demand, so that the languages that nobody chose cost nothing at start. */
export const PACK_FILES: Record<LanguageCode, () => PackFiles> = {
  en: () => ({
    page: require('./packs/en/page.json'),
    http: require('./packs/en/http.json'),
    error: require('./packs/en/error.json'),
    country: require('./packs/en/country.json'),
    brand: require('./packs/en/brand.json'),
    agreement: require('./packs/en/agreement.json'),
    own: require('./packs/en/own.json'),
  }),
  zh: () => ({
    page: require('./packs/zh/page.json'),
    http: require('./packs/zh/http.json'),
    error: require('./packs/zh/error.json'),
    country: require('./packs/zh/country.json'),
    brand: require('./packs/zh/brand.json'),
    agreement: require('./packs/zh/agreement.json'),
    own: require('./packs/zh/own.json'),
  }),
  ms: () => ({
    page: require('./packs/ms/page.json'),
    http: require('./packs/ms/http.json'),
    error: require('./packs/ms/error.json'),
    country: require('./packs/ms/country.json'),
    brand: require('./packs/ms/brand.json'),
    agreement: require('./packs/ms/agreement.json'),
    own: require('./packs/ms/own.json'),
  }),
  th: () => ({
    page: require('./packs/th/page.json'),
    http: require('./packs/th/http.json'),
    error: require('./packs/th/error.json'),
    country: require('./packs/th/country.json'),
    brand: require('./packs/th/brand.json'),
    agreement: require('./packs/th/agreement.json'),
    own: require('./packs/th/own.json'),
  }),
  id: () => ({
    page: require('./packs/id/page.json'),
    http: require('./packs/id/http.json'),
    error: require('./packs/id/error.json'),
    country: require('./packs/id/country.json'),
    brand: require('./packs/id/brand.json'),
    agreement: require('./packs/id/agreement.json'),
    own: require('./packs/id/own.json'),
  }),
  vi: () => ({
    page: require('./packs/vi/page.json'),
    http: require('./packs/vi/http.json'),
    error: require('./packs/vi/error.json'),
    country: require('./packs/vi/country.json'),
    brand: require('./packs/vi/brand.json'),
    agreement: require('./packs/vi/agreement.json'),
    own: require('./packs/vi/own.json'),
  }),
};
