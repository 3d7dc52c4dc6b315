import {useContext, useLayoutEffect, useReducer, type Ref} from 'react';
import {Keyboard, TextInput as NativeTextInput, type TextInputProps} from 'react-native';
import {LayerContext} from '@/core/overlay/LayerContext';
import {textDefaults} from '@/platform/views/textDefaults';

export type TextInputHandle = NativeTextInput;

/** A text input in the app's font, without the system's font scaling, underline or outline. */
export function TextInput({style, value, onChangeText, ...props}: TextInputProps & {ref?: Ref<TextInputHandle>}) {
  // A layer gets its owner's new value one pass after the keystroke. Drawn with the old value in between, a phone's
  // input would take the keystroke back and lose its cursor, so what was typed stands in for that one pass.
  const valueComesLate = useContext(LayerContext) !== null && value !== undefined;
  const [typed, setTyped] = useReducer((_before: string | undefined, text: string | undefined) => text, undefined);
  useLayoutEffect(() => {
    if (typed !== undefined) setTyped(undefined);
  }, [typed]);

  return (
    <NativeTextInput
      allowFontScaling={false}
      underlineColorAndroid="transparent"
      {...props}
      style={[textDefaults.input, style]}
      value={typed ?? value}
      onChangeText={(text) => {
        if (valueComesLate) setTyped(text);
        onChangeText?.(text);
      }}
    />
  );
}

/** False while the keyboard belongs to a web page. */
export const isTypingInApp = () => Keyboard.isVisible() && Boolean(NativeTextInput.State.currentlyFocusedInput());
