import {act} from '@testing-library/react-native';
import {createElement, useImperativeHandle, useState, type Ref} from 'react';
import type {TextInputProps} from 'react-native';

type EventName = 'onFocus' | 'onBlur' | 'onChange' | 'onSelectionChange' | 'onSubmitEditing';
type Events = Partial<Record<EventName, (event: object) => void>>;
type Props = Events &
  Pick<TextInputProps, 'maxLength' | 'keyboardType' | 'secureTextEntry'> & {text?: string; ref?: Ref<PhoneField>};

/**
 * A phone's text field as React Native keeps it, in `ReactEditText` and `RCTTextInputComponentView`. The user edits it at
 * once; the app hears of it later, and an answer to anything but the last edit is dropped.
 */
export class PhoneField {
  static system: 'Android' | 'iPhone' = 'Android';
  static shown: PhoneField;
  /** A user takes his time for each key, and the app for each answer. Stands in for `performance.now`. */
  static clock = 0;

  /** An iPhone empties a secret before the first key that follows its hiding. */
  private startsOver = false;
  private caret = 0;
  private toldCaret: number;
  private eventCount = 0;
  private hasFocus = false;
  private keyboardAtFocus: Props['keyboardType'];
  private events: (() => void)[] = [];
  /** The keys of which the keyboard still makes a word, and how much of the text before the caret stands for them. */
  private word = {keys: '', length: 0};

  constructor(
    public text: string,
    private given: Props = {},
  ) {
    PhoneField.shown = this;
    if (PhoneField.system === 'Android') this.text = text.slice(0, given.maxLength);
    // An iPhone reuses the views of former fields, and tells no caret that stands where the last one stood.
    this.toldCaret = PhoneField.system === 'Android' ? 0 : text.length;
  }

  get props() {
    return this.given;
  }

  set props(next: Props) {
    const hides = Boolean(next.secureTextEntry) && !this.given.secureTextEntry;
    if (PhoneField.system === 'iPhone' && this.hasFocus && hides) this.startsOver = true;
    this.given = next;
  }

  private tell(name: EventName, event = {}) {
    const timeStamp = PhoneField.clock;
    this.events.push(() => this.props[name]?.({nativeEvent: event, timeStamp}));
  }

  /** Writes over the whole text. */
  replace(text: string) {
    PhoneField.clock += 100;
    this.caret = this.text.length;
    this.rewrite(text);
  }

  private get selection() {
    return {start: this.caret, end: this.caret};
  }

  private tellCaret() {
    if (!this.hasFocus || this.caret === this.toldCaret) return;
    this.toldCaret = this.caret;
    this.tell('onSelectionChange', {selection: this.selection});
  }

  focus() {
    const isNew = !this.hasFocus;
    this.hasFocus = true;
    if (isNew) this.keyboardAtFocus = this.props.keyboardType;
    if (PhoneField.system === 'Android') this.tellCaret();
    if (isNew) this.tell('onFocus');
    this.tellCaret();
  }

  tap(position: number) {
    this.caret = position;
    this.focus();
  }

  /** "<" deletes. */
  type(key: string) {
    PhoneField.clock += 100;
    if (this.startsOver) [this.text, this.caret, this.startsOver] = ['', 0, false];
    const before = this.text.slice(0, this.caret);
    this.rewrite(key === '<' ? before.slice(0, -1) : before + key);
    this.word = {keys: '', length: 0};
  }

  /** An iPhone asks for the language of the keys only as the field gets the focus. */
  private get takesPlainKeys() {
    const {keyboardType, secureTextEntry} = this.props;
    if (PhoneField.system === 'Android') return secureTextEntry || keyboardType === 'visible-password';
    return secureTextEntry || this.keyboardAtFocus === 'ascii-capable';
  }

  /** Android takes the second one's word for it. */
  get isHidden() {
    return Boolean(this.props.secureTextEntry) && this.props.keyboardType !== 'visible-password';
  }

  /** The keyboard writes what it makes of this key and those before. Once the app has written another text, it begins anew. */
  compose(key: string, make: (keys: string) => string) {
    if (this.takesPlainKeys) return this.type(key);
    PhoneField.clock += 100;
    const keys = this.word.keys + key;
    const before = this.text.slice(0, this.caret - this.word.length);
    this.rewrite(before + make(keys));
    this.word = {keys, length: this.caret - before.length};
  }

  /** Puts a word that the keyboard offers for its keys in their place. */
  choose(words: Record<string, string>) {
    this.compose('', (keys) => words[keys] ?? keys);
    this.word = {keys: '', length: 0};
  }

  /** The key tells the app before the keyboard corrects what stands before it. */
  pressReturn(corrected = this.text) {
    PhoneField.clock += 100;
    this.tell('onSubmitEditing', {text: this.text});
    if (corrected !== this.text) this.rewrite(corrected);
  }

  /** A button that the app hears of in its turn. */
  pressButton(press: () => void) {
    PhoneField.clock += 100;
    this.events.push(press);
  }

  /** Puts another text before the caret. */
  private rewrite(written: string) {
    const behind = this.text.slice(this.caret);
    const {maxLength = Infinity} = this.props;
    const isTooLong = written.length + behind.length > maxLength;
    // An iPhone takes no syllable beyond the limit. Android cuts them, and goes on making the word.
    if (isTooLong && PhoneField.system === 'iPhone') return;
    const before = written.slice(0, maxLength - behind.length);
    this.text = before + behind;
    this.caret = before.length;
    this.eventCount += PhoneField.system === 'Android' ? 2 : 1;
    this.tell('onChange', {text: this.text, eventCount: this.eventCount, selection: this.selection});
    this.tellCaret();
  }

  blur() {
    this.hasFocus = false;
    this.tell('onBlur');
  }

  /** The app hears all that has happened, before it draws again or one by one. */
  isHeard(isAtOnce = true) {
    const events = this.events.splice(0);
    const hear = (event: () => void) => {
      PhoneField.clock += 1;
      event();
    };
    if (isAtOnce) act(() => events.forEach(hear));
    else events.forEach((event) => act(() => hear(event)));
  }

  answer(eventCount: number, given: string | null, start: number, end: number) {
    if (eventCount !== this.eventCount) return;
    const text = PhoneField.system === 'Android' ? (given?.slice(0, this.props.maxLength) ?? null) : given;
    if (text !== null && text !== this.text) {
      const [before, after] = [this.text.length, text.length];
      const isAndroid = PhoneField.system === 'Android';
      if (this.caret === before) this.caret = after;
      else
        this.caret = isAndroid ? Math.floor((this.caret * after) / before) : Math.max(0, after - before + this.caret);
      this.text = text;
      this.word = {keys: '', length: 0};
    }
    const isPlaced = start >= 0 && Math.max(start, end) <= this.text.length;
    if (isPlaced) this.caret = end;
    if (PhoneField.system === 'Android') this.tellCaret();
    else if (isPlaced) this.toldCaret = end;
  }
}

function NativeField({ref, ...props}: Props) {
  const [field] = useState(() => new PhoneField(props.text ?? '', props));
  useImperativeHandle(ref, () => Object.assign(field, {props}));
  return createElement('TextInput', props);
}

/** Takes the place of React Native's own component. */
export const nativeField = {
  __esModule: true,
  default: NativeField,
  Commands: {
    setTextAndSelection: (field: PhoneField, ...answer: Parameters<PhoneField['answer']>) => field.answer(...answer),
  },
};
