let isKnown: boolean | undefined;

/** A browser knows the region only as a part of its language. Its first formatted number takes as long as a whole page. */
export const hasDecimalComma = (): boolean =>
  (isKnown ??= /-(ID|VN)$/.test(navigator.language) || (1.5).toLocaleString(navigator.language).includes(','));
