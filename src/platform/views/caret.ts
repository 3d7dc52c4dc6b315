import type {TextInputInstance} from 'react-native';

export type Selection = {start: number; end: number};

/** An event of an input that tells what is selected, as those of its text and its caret do. */
export type FieldEvent = {nativeEvent: {target?: unknown; selection?: Selection}; timeStamp: number};

/** What is selected in an input, as far as it is known. */
export const selectionOf = (_input: TextInputInstance | null, event?: FieldEvent) => event?.nativeEvent.selection;

export const select = (input: TextInputInstance | null, {start, end}: Selection) => input?.setSelection(start, end);

/** When the user changed an input, on the clock of `performance.now`: a slow phone tells it late. */
export const changedAt = ({timeStamp}: FieldEvent) => timeStamp;
