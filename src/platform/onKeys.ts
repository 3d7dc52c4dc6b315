import type {OnKeys} from './onKeys.types';

/** Phones reach a control through its accessibility actions instead. */
export const onKeys: OnKeys = () => ({});
