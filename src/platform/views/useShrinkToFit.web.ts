import {useLayoutEffect, useRef} from 'react';
import type {Text} from 'react-native';
import type {UseShrinkToFit} from './useShrinkToFit.types';

/** Widths come rounded, and letters do not scale exactly. */
const SPARE_WIDTH = 3;

function shrink(element: unknown, smallestScale: number) {
  if (!(element instanceof HTMLElement)) return;
  element.style.zoom = '';
  const {clientWidth, scrollWidth} = element;
  if (scrollWidth <= clientWidth) return;
  element.style.zoom = String(Math.max(smallestScale, (clientWidth - SPARE_WIDTH) / scrollWidth));
}

/** react-native-web ignores `adjustsFontSizeToFit`. */
export const useShrinkToFit: UseShrinkToFit = (text, smallestScale) => {
  const ref = useRef<Text>(null);
  useLayoutEffect(() => shrink(ref.current, smallestScale), [text, smallestScale]);
  return {ref, numberOfLines: 1, onLayout: () => shrink(ref.current, smallestScale)};
};
