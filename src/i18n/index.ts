export {fillText} from './fillText';
export {joined} from './joined';
export {fromWireLanguage, isLanguageCode, LANGUAGE_CODES, type LanguageCode, toWireLanguage} from './languageCodes';
export {resultText} from './resultText';
export type {HttpRow, TextKey, UntextedKey} from './textKeys';
export {translations} from './translations';
export {findText, onLocaleChange, ownText, shownLanguage, t, Translator} from './translator';
