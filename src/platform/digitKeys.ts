import type {OnDigitKeys} from './digitKeys.types';

/** A phone gives its keys only to text inputs. */
export const onDigitKeys: OnDigitKeys = () => () => {};
