import type {Selection} from './caret';

type Field = (HTMLInputElement | HTMLTextAreaElement) & {selectionStart: number; selectionEnd: number};

/** An input for an e-mail address has no selection that a script may read or set. */
const isSelectable = (input: unknown): input is Field =>
  (input instanceof HTMLInputElement || input instanceof HTMLTextAreaElement) && input.selectionStart !== null;

export function selectionOf(input: unknown): Selection | undefined {
  return isSelectable(input) ? {start: input.selectionStart, end: input.selectionEnd} : undefined;
}

export function select(input: unknown, {start, end}: Selection) {
  if (isSelectable(input)) input.setSelectionRange(start, end);
}

/** A browser waits for the app before it takes the next key, so that it tells nothing late. */
export const changedAt = () => Infinity;
