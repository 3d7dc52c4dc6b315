import type {Caret} from './caret.types';

/** `place` turns a position in the old text into one in a text that has grown by so much. */
function keep(input: unknown, place: (position: number, growth: number) => number) {
  if (!(input instanceof HTMLInputElement)) return;
  const {value, selectionStart, selectionEnd} = input;
  // By then React has written the new text.
  queueMicrotask(() => {
    const moved = (position: number | null) => Math.max(0, place(position ?? 0, input.value.length - value.length));
    input.setSelectionRange(moved(selectionStart), moved(selectionEnd));
  });
}

/** A browser puts the caret at the end whenever a script changes the text. */
export const caret: Caret = {
  keepFromEnd: (input) => keep(input, (position, growth) => position + growth),
  keepSelection: (input) => keep(input, (position) => position),
};
