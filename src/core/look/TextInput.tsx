import {useContext, useImperativeHandle, useLayoutEffect, useReducer, useRef, type Ref} from 'react';
import {Keyboard, TextInput as NativeTextInput, type TextInputInstance, type TextInputProps} from 'react-native';
import {LayerContext} from '@/core/overlay/LayerContext';
import {changedAt, select, selectionOf, type FieldEvent, type Selection} from '@/platform/views/caret';
import {textDefaults} from '@/platform/views/textDefaults';

type Props = Omit<TextInputProps, 'onChange' | 'onChangeText'> & {
  /** Also told when the user changed the text, on the clock of `performance.now`. */
  onChangeText?: (text: string, at: number) => void;
  ref?: Ref<TextInputInstance>;
};
type Typed = {text: string} | undefined;

/** Where a position in a text lies once the text has been rewritten: beside what it stood beside. */
function follow(position: number, before: string, after: string) {
  const shorter = Math.min(before.length, after.length);
  let start = 0;
  while (start < shorter && before[start] === after[start]) start++;
  if (position <= start && position < before.length) return position;
  let end = 0;
  while (end < shorter - start && before.at(-1 - end) === after.at(-1 - end)) end++;
  return after.length - Math.min(end, before.length - position);
}

/** A text input in the app's font, without the system's font scaling, underline or outline. */
export function TextInput({ref, style, value, ...props}: Props) {
  const input = useRef<TextInputInstance>(null);
  useImperativeHandle<TextInputInstance | null, TextInputInstance | null>(ref, () => input.current, []);

  // A layer gets its owner's new value one pass after the keystroke. Drawn with the old value in between, a phone's
  // input would take the keystroke back and lose its cursor, so what was typed stands in for that one pass.
  const valueComesLate = useContext(LayerContext) !== null && value !== undefined;
  const [typed, setTyped] = useReducer((_before: Typed, next: Typed) => next, undefined);
  const shown = valueComesLate && typed ? typed.text : value;

  // Where the app answers with another text than was typed, the systems put the caret elsewhere: Android in proportion
  // to the lengths, an iPhone as far from the end as it was, a browser at the end. But only they know a caret that was
  // never told.
  const field = useRef<{text?: string; selection?: Selection; changedAt: number}>({text: value, changedAt: Infinity});
  useLayoutEffect(() => {
    if (typed && valueComesLate) setTyped(undefined);
    const {text = '', selection} = field.current;
    if (shown === undefined || shown === text) return;
    field.current.text = shown;
    if (!selection || !input.current?.isFocused()) return;
    field.current.selection = {
      start: follow(selection.start, text, shown),
      end: follow(selection.end, text, shown),
    };
    select(input.current, field.current.selection);
  }, [shown, typed, valueComesLate]);

  const note = (event?: FieldEvent) => {
    field.current.selection = selectionOf(input.current, event) ?? field.current.selection;
  };

  return (
    <NativeTextInput
      ref={input}
      allowFontScaling={false}
      underlineColorAndroid="transparent"
      {...props}
      style={[textDefaults.input, style]}
      value={shown}
      onChange={(event) => {
        note(event);
        field.current.changedAt = changedAt(event);
      }}
      onFocus={(event) => {
        note();
        props.onFocus?.(event);
      }}
      onSelectionChange={(event) => {
        note(event);
        props.onSelectionChange?.(event);
      }}
      onChangeText={(text) => {
        field.current.text = text;
        setTyped({text});
        props.onChangeText?.(text, field.current.changedAt);
      }}
    />
  );
}

/** False while the keyboard belongs to a web page. */
export const isTypingInApp = () => Keyboard.isVisible() && Boolean(NativeTextInput.State.currentlyFocusedInput());
