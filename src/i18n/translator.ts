import {isLanguageCode, type LanguageCode} from './languageCodes';
import {PACK_FILES, type Table} from './packFiles';
import type {OwnText, TextKey, UntextedKey} from './textKeys';
import {translations} from './translations';

const DEFAULT_LOCALE = 'en';

let locale: string = DEFAULT_LOCALE;
const localeListeners = new Set<() => void>();

/** The language whose texts are shown: English while the locale is one for which the app has no pack. */
export function shownLanguage(): LanguageCode {
  return isLanguageCode(locale) ? locale : DEFAULT_LOCALE;
}

// Keys are made of server data too, and "constructor" must not find what every object inherits.
function own<Value>(record: Readonly<Record<string, Value>>, name: string): Value | undefined {
  return Object.prototype.hasOwnProperty.call(record, name) ? record[name] : undefined;
}

function findIn(language: LanguageCode, key: string): string | undefined {
  const dot = key.indexOf('.');
  const table = dot < 0 ? undefined : own<Table>(translations[language], key.slice(0, dot));
  return table && own(table, key.slice(dot + 1));
}

/** The text for a key that is put together at run time, such as "page." and a bank code; undefined without a row. */
export function findText(key: string): string | undefined {
  return findIn(shownLanguage(), key) ?? findIn(DEFAULT_LOCALE, key);
}

/** The text in the current language, else in English, else a marker. Call it when drawing, never at import. */
export function t(key: TextKey | UntextedKey): string {
  return findText(key) ?? `[missing "${key}" translation]`;
}

/** A text that the platform's catalogue does not have. */
export const ownText = (name: OwnText) => PACK_FILES[shownLanguage()]().own[name];

/** Calls the listener after every change of language, until the function that it returns is called. */
export function onLocaleChange(listener: () => void): () => void {
  localeListeners.add(listener);
  return () => {
    localeListeners.delete(listener);
  };
}

export const Translator = {
  t,
  translations,
  defaultLocale: DEFAULT_LOCALE,
  /** Any code that the server enables, so not always one of the six. The app changes it by dispatching `setLocale`. */
  get locale(): string {
    return locale;
  },
  set locale(code: string) {
    if (code === locale) return;
    locale = code;
    localeListeners.forEach((listener) => listener());
  },
};
