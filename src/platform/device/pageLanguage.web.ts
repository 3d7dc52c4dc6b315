/** Screen readers, the choice of fonts and offers to translate the page go by this, and so do `browserNotice`s. */
export function setPageLanguage(code: string): void {
  document.documentElement.lang = code;
}
