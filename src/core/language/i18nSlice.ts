import type {ActionOf, AppAction} from '@/core/store/actions';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {sliceReducer} from '@/core/store/sliceReducer';
import type {RootState} from '@/core/store/state';
import {isLanguageCode, shownLanguage, Translator} from '@/i18n';
import {deviceLanguages} from '@/platform/device/deviceLanguages';
import {setPageLanguage} from '@/platform/device/pageLanguage';

declare module '@/core/store/actions' {
  interface ActionShapes {
    SET_LOCALE: {payload: {locale: string}};
  }
}

export type I18nState = {locale: string};

function deviceLocale(): string {
  const [language = ''] = (deviceLanguages()[0] ?? '').toLowerCase().split(/[-_]/);
  return isLanguageCode(language) ? language : Translator.defaultLocale;
}

// The device's language holds until the start-up has read the stored one.
const initialState: I18nState = {locale: deviceLocale()};
speak(initialState.locale);

function speak(locale: string) {
  Translator.locale = locale;
  setPageLanguage(shownLanguage());
}

export function setLocale(locale: string): ActionOf<typeof ACTION_TYPES.SET_LOCALE> {
  return {type: ACTION_TYPES.SET_LOCALE, payload: {locale}};
}

export const i18nReducer = sliceReducer(initialState, {
  [ACTION_TYPES.SET_LOCALE](state, action) {
    state.locale = action.payload.locale;
  },
});

export function afterI18n(action: AppAction, _before: RootState, after: RootState): void {
  if (action.type === ACTION_TYPES.SET_LOCALE) speak(after.i18n.locale);
}
