import {LANGUAGE_CODES, translations} from '@/i18n';
import {deviceLanguages} from '@/platform/device/deviceLanguages';
import type {QuickAction} from '@/platform/device/quickActions.types';

/** Phones in Vietnamese have them in English. */
const SHORTCUT_LANGUAGES = LANGUAGE_CODES.filter((code) => code !== 'vi');

/** The shortcuts stand on the home screen, so they speak the device's language and not the app's. */
export function shortcutItems(): QuickAction[] {
  const [preferred = ''] = deviceLanguages();
  const {page} = translations[SHORTCUT_LANGUAGES.find((code) => preferred.includes(code)) ?? 'en'];
  return [
    {type: 'Scan', title: page.Common_Scan, icon: 'scanning'},
    {type: 'Code', title: page.Common_Code, icon: 'modular'},
  ];
}
