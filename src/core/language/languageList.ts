import {ICONS} from '@/core/look/icons';
import {fromWireLanguage, isLanguageCode, LANGUAGE_CODES, type LanguageCode} from '@/i18n';
import {appRecord, type BrandKey} from '@/platform/appRecord';

/** An entry of the configuration's `Language` list: "EN", "ZH", "MY"… */
export type ServerLanguage = {LanguageCode: string};

/** What a language picker shows and hands back. */
export type LanguageEntry = {icon: string; title: string; key: LanguageCode};

const ENTRIES: Record<LanguageCode, LanguageEntry> = {
  en: {icon: ICONS.vq_lan_us, title: 'English', key: 'en'},
  zh: {icon: ICONS.vq_lan_zh, title: '中文', key: 'zh'},
  ms: {icon: ICONS.vq_lan_my, title: 'Malay', key: 'ms'},
  th: {icon: ICONS.vq_lan_th, title: 'ไทย', key: 'th'},
  id: {icon: ICONS.vq_lan_id, title: 'Indonesia', key: 'id'},
  vi: {icon: ICONS.vq_lan_vi, title: 'Tiếng Việt', key: 'vi'},
};

/** Offered first; the others follow. The first of all is the brand's default. */
const BRAND_FIRST: Record<BrandKey, readonly [LanguageCode, ...LanguageCode[]]> = {
  halvex: ['en'],
  hvxth: ['th', 'en', 'ms'],
  kestov: ['en'],
  dormek: ['id', 'ms'],
  pelvar: ['en'],
  sotrel: ['en'],
  yexa: ['en'],
};

/** Which languages are offered, in which order, and which of them is the default. */
export class LanguageList {
  /** The languages that the server enables, in its order; null until the configuration names some. */
  static languageArray: readonly ServerLanguage[] | null = null;

  /** The server's first language, which need not be one of the six, else the brand's. */
  static getDefaultLan(): string {
    const first = LanguageList.languageArray?.[0];
    return first ? fromWireLanguage(first.LanguageCode) : BRAND_FIRST[appRecord.name][0];
  }

  static checkIsContain(code: string): boolean {
    return (LanguageList.languageArray ?? []).some(
      ({LanguageCode: enabled}) => enabled.toLowerCase() === code || (code === 'ms' && enabled === 'MY'),
    );
  }

  static getDefualtLanConfig(): LanguageEntry {
    return LanguageList.getDefaultLanConfigWithKey(LanguageList.getDefaultLan());
  }

  static getDefaultLanConfigWithKey(code: string): LanguageEntry {
    return ENTRIES[isLanguageCode(code) ? code : 'en'];
  }

  static getLanguageList(): LanguageEntry[] {
    const all = LanguageList.getDefaultList();
    return LanguageList.languageArray?.length ? all.filter(({key}) => LanguageList.checkIsContain(key)) : all;
  }

  static getDefaultList(): LanguageEntry[] {
    return [...new Set([...BRAND_FIRST[appRecord.name], ...LANGUAGE_CODES])].map((code) => ENTRIES[code]);
  }
}
