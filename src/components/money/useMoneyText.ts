import {useCallback, useEffectEvent, useLayoutEffect, useRef, useState} from 'react';
import {shallowEqual} from 'react-redux';
import {useNewest} from '@/components/form/useNewest';
import type {TextInputHandle} from '@/core/look/TextInput';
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

/** The text of an amount field, as the user's keys and the screen's properties change it. */
export function useMoneyText(props: MoneyTextProps) {
  const {currency, defaultValue, isInt, title, disabled, onChangeText} = props;
  const inputRef = useRef<TextInputHandle>(null);
  const [value, setValue] = useState(pushedText(defaultValue));
  const newestRef = useNewest(value);
  const [isFocus, setIsFocus] = useState(false);

  // Followed while drawing, so that no frame shows an amount in the form of another currency.
  const steering = {currency, defaultValue, title};
  const [followed, setFollowed] = useState(steering);
  const [untold, setUntold] = useState<{text: string}>();
  if (!shallowEqual(steering, followed)) {
    const next = followScreen({shown: value, isFocus}, followed, props);
    setFollowed(steering);
    setValue(next.text);
    if (next.endsTyping) setUntold(next);
  }

  const tell = useEffectEvent((text: string) => onChangeText?.(toldText(text, props)));
  useLayoutEffect(() => {
    if (!untold) return;
    tell(untold.text);
    inputRef.current?.blur();
  }, [untold]);

  const change = useCallback(
    (text: string) => {
      newestRef.current = text;
      setValue(text);
      onChangeText?.(toldText(text, {currency, isInt}));
    },
    [newestRef, onChangeText, currency, isInt],
  );
  const clear = useCallback(() => change(''), [change]);

  return {
    inputRef,
    value: fieldText(value, takesWholeNumbers(props)),
    isFocus,
    clear,
    handlers: {
      onChangeText(typed: string) {
        change(filterMoney(typed, newestRef.current, props));
      },
      // A browser also focuses a field that cannot be edited.
      onFocus() {
        if (disabled) return;
        setIsFocus(true);
        const text = textOnFocus(newestRef.current);
        if (text !== newestRef.current) change(text);
      },
      onBlur() {
        if (!isFocus) return;
        setIsFocus(false);
        change(textOnBlur(newestRef.current, props));
      },
    },
  };
}
