import {useImperativeHandle, useRef, useState, type Ref} from 'react';
import {StyleSheet, View} from 'react-native';
import type {Palette} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {TextInput, type TextInputHandle} from '@/core/look/TextInput';
import {onReturnKey} from '@/platform/views/keys';
import {roomText} from '../roomTexts';

export type DraftHandle = {
  focus(): void;
  blur(): void;
  insert(text: string): void;
  deleteBack(): void;
  send(): void;
};

type Props = {
  palette: Palette;
  /** It keeps its text meanwhile. */
  isHidden: boolean;
  placeholder?: string;
  onFocus: () => void;
  onFilled: (hasText: boolean) => void;
  /** Says whether the text was taken. */
  onSend: (text: string) => boolean;
  ref: Ref<DraftHandle>;
};

/** Far below the frames that servers refuse, also in Thai. */
const LONGEST_TEXT = 5000;
const LINE_HEIGHT = 22;
const PADDING = 9;

/** The text that is being written. A key draws nothing but this. */
export function Draft({palette, isHidden, placeholder, onFocus, onFilled, onSend, ref}: Props) {
  const [text, setText] = useState('');
  const input = useRef<TextInputHandle>(null);
  /** How much text follows the caret, which stays true when something is put in before it. */
  const tail = useRef(0);
  const latest = useRef(text);

  function write(next: string) {
    if (Boolean(next.trim()) !== Boolean(latest.current.trim())) onFilled(Boolean(next.trim()));
    latest.current = next;
    setText(next);
  }

  function editBeforeCaret(edit: (before: string) => string) {
    const caret = Math.max(latest.current.length - tail.current, 0);
    const next = edit(latest.current.slice(0, caret)) + latest.current.slice(caret);
    if (next.length <= LONGEST_TEXT) write(next);
  }

  function send() {
    if (!latest.current.trim() || !onSend(latest.current)) return;
    tail.current = 0;
    write('');
  }

  useImperativeHandle(ref, () => ({
    focus: () => input.current?.focus(),
    blur: () => input.current?.blur(),
    insert: (more) => editBeforeCaret((before) => before + more),
    deleteBack: () => editBeforeCaret((before) => Array.from(before).slice(0, -1).join('')),
    send,
  }));

  return (
    <View style={[styles.box, {backgroundColor: palette.bgColor}, isHidden && styles.hidden]}>
      {/* A browser's input does not grow with its text, so an unseen copy gives the box its height. */}
      <Text aria-hidden numberOfLines={2} style={[styles.text, styles.copy]}>
        {text.slice(0, 400)}
        {'\u200B'}
      </Text>
      <TextInput
        ref={input}
        multiline
        aria-label={roomText('message')}
        value={text}
        maxLength={LONGEST_TEXT}
        placeholder={placeholder}
        placeholderTextColor={palette.txtTipColor}
        style={[styles.text, styles.input, {color: palette.txtDarkColor}]}
        onChangeText={write}
        onFocus={onFocus}
        onSelectionChange={({nativeEvent}) => {
          if (input.current?.isFocused()) tail.current = Math.max(latest.current.length - nativeEvent.selection.end, 0);
        }}
        {...onReturnKey(send)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: {flex: 1, minHeight: LINE_HEIGHT + 2 * PADDING, paddingVertical: PADDING, borderRadius: 20, overflow: 'hidden'},
  hidden: {display: 'none'},
  text: {
    paddingHorizontal: 14,
    fontSize: StyleConstants.textBig,
    lineHeight: LINE_HEIGHT,
  },
  input: {position: 'absolute', top: PADDING, right: 0, bottom: PADDING, left: 0, paddingTop: 0, paddingBottom: 0},
  copy: {opacity: 0},
});
