let isKnown: boolean | undefined;

/** A browser knows the region only as a part of its language. */
export const hasDecimalComma = (): boolean =>
  (isKnown ??= (1.5).toLocaleString(navigator.language).includes(',') || /-(ID|VN)$/.test(navigator.language));
