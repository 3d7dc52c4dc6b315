import {useEffectEvent, useLayoutEffect, useRef} from 'react';
import type {TextInstance} from 'react-native';
import type {UseShrinkToFit, UseWholeWords} from './useShrinkToFit.types';

/** Widths come rounded, and letters do not scale exactly. */
const SPARE_WIDTH = 3;
const SMALLEST_WORD = 0.5;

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

function useFitting(text: string, fit: (element: unknown) => void) {
  const ref = useRef<TextInstance>(null);
  const refit = useEffectEvent(() => fit(ref.current));
  useLayoutEffect(() => refit(), [text]);
  return {ref, onLayout: () => fit(ref.current)};
}

/** react-native-web ignores `adjustsFontSizeToFit`. */
export const useShrinkToFit: UseShrinkToFit = (text, smallestScale) => ({
  ...useFitting(text, (element) => shrink(element, smallestScale)),
  numberOfLines: 1,
});

/** A browser may write larger than it is told to, for those who have asked for it. */
export const useWholeWords: UseWholeWords = (text) =>
  useFitting(text, (element) => {
    if (element instanceof HTMLElement) element.style.overflowWrap = 'normal';
    shrink(element, SMALLEST_WORD);
  });
