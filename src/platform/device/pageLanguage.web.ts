import type {PageLanguage} from './pageLanguage.types';

/** Screen readers, the choice of fonts and offers to translate the page go by this, and so do `browserNotice`s. */
export function setPageLanguage(code: PageLanguage): void {
  document.documentElement.lang = code;
}
