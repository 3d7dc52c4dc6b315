import type {UseShrinkToFit, UseWholeWords} from './useShrinkToFit.types';

/** Phones write as large as they are told to: who makes the style can reckon with it. */
export const useWholeWords: UseWholeWords = () => ({});

export const useShrinkToFit: UseShrinkToFit = (_text, smallestScale) => ({
  numberOfLines: 1,
  adjustsFontSizeToFit: true,
  minimumFontScale: smallestScale,
});
