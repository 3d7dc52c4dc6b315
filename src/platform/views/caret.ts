import type {Caret} from './caret.types';

/** The inputs of phones place their caret by themselves. */
export const caret: Caret = {keepFromEnd() {}, keepSelection() {}};
