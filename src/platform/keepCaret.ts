import type {TextInput} from 'react-native';

/**
 * Call it on a change of text that is about to be rewritten: the caret then stays as far from the end as it is.
 * The inputs of phones keep their caret by themselves.
 */
export const keepCaret: (input: TextInput | null) => void = () => {};
