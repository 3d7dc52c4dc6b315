import {Platform} from 'react-native';
import type {OnDigitKeys, OnKeys, OnReturnKey, TabIndex} from './keys.types';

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
