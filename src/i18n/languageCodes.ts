export const LANGUAGE_CODES = ['en', 'zh', 'ms', 'th', 'id', 'vi'] as const;

export type LanguageCode = (typeof LANGUAGE_CODES)[number];

export function isLanguageCode(code: string): code is LanguageCode {
  return LANGUAGE_CODES.some((known) => known === code);
}

/** The app's code for one that the server sent or an older version stored: they call Malay "my". */
export function fromWireLanguage(code: string): string {
  const lowerCase = code.toLowerCase();
  return lowerCase === 'my' ? 'ms' : lowerCase;
}

/** The code under which the server knows a language. */
export function toWireLanguage(code: string): string {
  return code === 'ms' ? 'my' : code;
}
