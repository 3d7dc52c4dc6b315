import type {UseShrinkToFit} from './useShrinkToFit.types';

export const useShrinkToFit: UseShrinkToFit = (_text, smallestScale) => ({
  numberOfLines: 1,
  adjustsFontSizeToFit: true,
  minimumFontScale: smallestScale,
});
