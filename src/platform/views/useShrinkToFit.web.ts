import {useLayoutEffect, useRef} from 'react';
import type {Text} from 'react-native';
import type {UseShrinkToFit} from './useShrinkToFit.types';

/** Widths come rounded, and letters do not scale exactly. */
const SPARE_WIDTH = 3;

/** By a fraction of a point, which the rounded widths hide and which still costs the last letters. */
function justOverflows(element: HTMLElement) {
  const letters = document.createRange();
  letters.selectNodeContents(element);
  return letters.getBoundingClientRect().width > element.getBoundingClientRect().width + 0.05;
}

function shrink(element: unknown, smallestScale: number) {
  if (!(element instanceof HTMLElement)) return;
  element.style.zoom = '';
  const {clientWidth, scrollWidth} = element;
  if (scrollWidth <= clientWidth && !justOverflows(element)) return;
  element.style.zoom = String(Math.max(smallestScale, (clientWidth - SPARE_WIDTH) / scrollWidth));
}

/** react-native-web ignores `adjustsFontSizeToFit`. */
export const useShrinkToFit: UseShrinkToFit = (text, smallestScale) => {
  const ref = useRef<Text>(null);
  useLayoutEffect(() => shrink(ref.current, smallestScale), [text, smallestScale]);
  return {ref, numberOfLines: 1, onLayout: () => shrink(ref.current, smallestScale)};
};
