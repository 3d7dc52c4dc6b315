import {Platform} from 'react-native';
import type {OnDigitKeys, OnKeys, OnReturnKey, PlainKeyboard, TabIndex} from './keys.types';

/** Phones reach a control through its accessibility actions instead. */
export const onKeys: OnKeys = () => ({});

export const onReturnKey: OnReturnKey = (send) =>
  Platform.OS === 'ios'
    ? {returnKeyType: 'send', submitBehavior: 'submit', onSubmitEditing: ({timeStamp}) => send(timeStamp)}
    : {};

/** A phone gives its keys only to text inputs. */
export const onDigitKeys: OnDigitKeys = () => () => {};

/** On Android a view that cannot be focused cannot be pressed by a screen reader either. */
export const SKIPPED_BY_TAB_KEY: TabIndex = 0;

/**
 * The `maxLength` of an input, if it knows a word that is not chosen yet. An iPhone's counts the syllables that spell it, and
 * Android cuts also a longer text that the app gives.
 */
export const wordLimit = (maxLength: number, shown: string): number | undefined =>
  Platform.OS === 'android' ? Math.max(maxLength, shown.length) : undefined;

/** Whether an input empties its text before the first key that follows its hiding. */
export const emptiesHidden = () => Platform.OS === 'ios';

/** Android would show a hidden text with it. An iPhone chooses the language as the field gets the focus. */
export const plainKeyboard: PlainKeyboard = (isHidden) => {
  if (Platform.OS === 'ios') return 'ascii-capable';
  return isHidden ? undefined : 'visible-password';
};
