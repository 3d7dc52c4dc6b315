/** A browser puts the caret at the end whenever a script changes the text. */
export function keepCaret(input: unknown): void {
  if (!(input instanceof HTMLInputElement) || input.selectionEnd === null) return;
  const fromEnd = input.value.length - input.selectionEnd;
  // React writes the new text before the event is over.
  queueMicrotask(() => {
    const caret = Math.max(0, input.value.length - fromEnd);
    input.setSelectionRange(caret, caret);
  });
}
