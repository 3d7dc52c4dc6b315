import type {PageLanguage} from './pageLanguage.types';

/** Only a web page has to say in which language it speaks. */
export function setPageLanguage(_code: PageLanguage): void {}
