import type {OnDigitKeys, OnKeys} from './keys.types';

/** Phones reach a control through its accessibility actions instead. */
export const onKeys: OnKeys = () => ({});

/** A phone gives its keys only to text inputs. */
export const onDigitKeys: OnDigitKeys = () => () => {};
