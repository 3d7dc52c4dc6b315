import type {TextInput} from 'react-native';

/** For an input whose text is being rewritten in answer to an event. Call them from that event's handler. */
export type Caret = {
  /** The caret stays as far from the end as it is. */
  keepFromEnd: (input: TextInput | null) => void;
  /** What is selected stays so, as far as it is still there. */
  keepSelection: (input: TextInput | null) => void;
};
