import type {Ref} from 'react';
import type {TextInstance, TextProps} from 'react-native';

/** The properties that keep each word of a `Text` with this content whole, on however many lines. */
export type UseWholeWords = (text: string) => TextProps & {ref?: Ref<TextInstance>};

/** The properties that keep a `Text` with this content on one line, shrinking it down to `smallestScale` if need be. */
export type UseShrinkToFit = (text: string, smallestScale: number) => TextProps & {ref?: Ref<TextInstance>};
