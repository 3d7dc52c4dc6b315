import {useImperativeHandle, useLayoutEffect, useRef, useState, type Ref} from 'react';
import {StyleSheet, View, type TextInputInstance} from 'react-native';
import {useNewest} from '@/components/form/useNewest';
import {LONGEST_TEXT} from '@/core/chat/chatMessage';
import type {Palette} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {TextInput} from '@/core/look/TextInput';
import {Toast} from '@/core/overlay/Toast';
import {ownText} from '@/i18n';
import {select} from '@/platform/views/caret';
import {onReturnKey} from '@/platform/views/keys';
import {PhoneText} from './PhoneText';

export type MessageFieldHandle = {
  focus(): void;
  blur(): void;
  insert(text: string): void;
  deleteBack(): void;
  /** `returnedAt` is when a return key was pressed for it. */
  send(returnedAt?: number): void;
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
  onReturn: (at: number) => void;
  ref: Ref<MessageFieldHandle>;
};

const LINE_HEIGHT = 22;
const PADDING = 9;

/** The text that is being written. A key draws nothing but this. */
export function MessageField({palette, isHidden, placeholder, onFocus, onFilled, onSend, onReturn, ref}: Props) {
  // Even an unchanged text is drawn: the phone may hold another one.
  const [{text}, setDraft] = useState({text: ''});
  const newestRef = useNewest(text);
  const [phoneText] = useState(() => new PhoneText());
  useLayoutEffect(() => phoneText.draw(text));
  const input = useRef<TextInputInstance>(null);
  /** Where the caret stood when the keyboard gave way to the emoji panel. */
  const caret = useRef(Infinity);

  function write(next: string) {
    onFilled(Boolean(next.trim()));
    newestRef.current = next;
    setDraft({text: next});
  }

  function editBeforeCaret(edit: (before: string) => string) {
    const before = edit(newestRef.current.slice(0, caret.current));
    const next = before + newestRef.current.slice(caret.current);
    caret.current = before.length;
    write(next);
  }

  /** A text that is too long stays, to be shortened: cut at the limit, it would lose its end unseen. */
  function send(returnedAt?: number) {
    const written = newestRef.current;
    if (written.length > LONGEST_TEXT) return Toast.showError({title: ownText('tooLong')});
    if (!written.trim() || !onSend(written)) return;
    phoneText.send(returnedAt);
    write('');
  }

  function take(typed: string, at: number) {
    caret.current = Infinity;
    write(phoneText.edit(typed, at, newestRef.current));
  }

  useImperativeHandle(ref, () => ({
    focus() {
      const position = Math.min(caret.current, text.length);
      input.current?.focus();
      select(input.current, {start: position, end: position});
    },
    blur: () => input.current?.blur(),
    insert: (more) => editBeforeCaret((before) => before + more),
    deleteBack: () => editBeforeCaret((before) => Array.from(before).slice(0, -1).join('')),
    send,
  }));

  return (
    <View style={[styles.box, {backgroundColor: palette.bgColor}, isHidden && styles.hidden]}>
      {/* A browser's input does not grow with its text, so an unseen copy gives the box its height. What is written
          scrolls below two lines; why a muted member can't write must show whole. */}
      <Text aria-hidden numberOfLines={text ? 2 : undefined} style={[styles.text, styles.copy]}>
        {text.slice(0, 400) || placeholder}
        {'\u200B'}
      </Text>
      <TextInput
        ref={input}
        multiline
        aria-label={ownText('message')}
        value={text}
        placeholder={placeholder}
        placeholderTextColor={palette.txtTipColor}
        style={[styles.text, styles.input, {color: palette.txtDarkColor}]}
        onChangeText={take}
        onFocus={onFocus}
        onSelectionChange={({nativeEvent}) => void (caret.current = nativeEvent.selection.end)}
        {...onReturnKey(onReturn)}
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
