import {useSyncExternalStore} from 'react';
import {onLocaleChange, Translator} from '@/i18n';

const currentLocale = () => Translator.locale;

/** Draws a memoised widget or an overlay again when the language changes. It needs no store above it. */
export function useLocale(): string {
  return useSyncExternalStore(onLocaleChange, currentLocale);
}
