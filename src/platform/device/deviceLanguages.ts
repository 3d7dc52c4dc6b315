import {getLocales} from 'expo-localization';

/** The user's preferred languages as tags ("zh-Hans-MY"), the most preferred first. */
export function deviceLanguages(): string[] {
  return getLocales().map(({languageTag}) => languageTag);
}
