import {useCallback, useEffectEvent, useLayoutEffect, useRef, useState} from 'react';
import type {TextInputInstance} from 'react-native';
import {shallowEqual} from 'react-redux';
import {useNewest} from '@/components/form/useNewest';
import {
  filterMoney,
  followScreen,
  pushedText,
  takesWholeNumbers,
  textOnBlur,
  textOnFocus,
  toldText,
  type MoneyField,
} from './moneyFilter';
import {fieldText} from './typedAmount';

export type MoneyTextProps = MoneyField & {
  disabled?: boolean;
  /** Told the amount, thousands commas included, after every change but a new `defaultValue`. */
  onChangeText?: (text: string) => void;
};

/** What an amount field makes of its user's keys, and of the amount when he comes and leaves. */
export function useMoneyKeys(shown: string, rules: MoneyField & {disabled?: boolean}, change: (text: string) => void) {
  const newestRef = useNewest(shown);
  const lastKey = useRef({typed: shown, answer: shown});
  const [isFocus, setIsFocus] = useState(false);
  const write = useCallback((text: string) => change((newestRef.current = text)), [newestRef, change]);
  const clear = useCallback(() => write(''), [write]);
  const handlers = {
    onChangeText(typed: string) {
      const newest = newestRef.current;
      // Once the text was cleared, or replaced by the screen, no key can have joined the last one.
      const heard = lastKey.current.answer === newest ? lastKey.current.typed : newest;
      const answer = filterMoney(typed, newest, rules, heard);
      lastKey.current = {typed, answer};
      write(answer);
    },
    // A browser also focuses a field that cannot be edited.
    onFocus() {
      if (rules.disabled) return;
      setIsFocus(true);
      const text = textOnFocus(newestRef.current);
      if (text !== newestRef.current) write(text);
    },
    onBlur() {
      if (rules.disabled && !isFocus) return;
      setIsFocus(false);
      write(textOnBlur(newestRef.current, rules));
    },
  };
  return {isFocus, clear, handlers};
}

/** The text of an amount field, as the user's keys and the screen's properties change it. */
export function useMoneyText(props: MoneyTextProps) {
  const {currency, defaultValue, isInt, title, onChangeText} = props;
  const inputRef = useRef<TextInputInstance>(null);
  const steering = {currency, defaultValue, title};
  // One state: React may take up an earlier key again after the screen's new amount, which is followed then once more.
  const [{value, followed}, setField] = useState({value: pushedText(defaultValue), followed: steering});
  const change = useCallback(
    (text: string) => {
      setField((before) => ({...before, value: text}));
      onChangeText?.(toldText(text, {currency, isInt}));
    },
    [onChangeText, currency, isInt, setField],
  );
  const {isFocus, clear, handlers} = useMoneyKeys(value, props, change);

  // Followed while drawing, so that no frame shows an amount in the form of another currency.
  const [untold, setUntold] = useState<{text: string}>();
  if (!shallowEqual(steering, followed)) {
    const next = followScreen({shown: value, isFocus}, followed, props);
    setField({value: next.text, followed: steering});
    if (next.endsTyping) setUntold(next);
  }

  const tell = useEffectEvent((text: string) => onChangeText?.(toldText(text, props)));
  useLayoutEffect(() => {
    if (!untold) return;
    tell(untold.text);
    inputRef.current?.blur();
  }, [untold]);

  return {inputRef, value: fieldText(value, takesWholeNumbers(props)), isFocus, clear, handlers};
}
