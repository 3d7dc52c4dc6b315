export {fillText} from './fillText';
export {fromWireLanguage, isLanguageCode, LANGUAGE_CODES, type LanguageCode, toWireLanguage} from './languageCodes';
export {resultText} from './resultText';
export {spokenLabel} from './spokenLabel';
export type {HttpRow, PageRow, TextKey, UntextedKey} from './textKeys';
export {type LanguagePack, translations} from './translations';
export {findText, onLocaleChange, shownLanguage, t, Translator} from './translator';
