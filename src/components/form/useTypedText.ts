import {useRef, useState} from 'react';
import {wordLimit} from '@/platform/views/keys';
import {useFollowingState} from './useFollowingState';
import {useNewest} from './useNewest';

/**
 * What an iPhone writes before the caret until the Chinese word is chosen that it spells: syllables with thin blanks between
 * them, the signs that Taiwan has for them, or a single syllable behind another word.
 */
const SYLLABLES = /(?:\u2006[a-z]*|[\u3105-\u312f].?|[\u4e00-\u9fa5][a-z]{1,6})$/;

/** Where the edit ends that has made `typed` of `previous`. */
function endOfEdit(typed: string, previous: string) {
  let behind = 0;
  while (behind < Math.min(typed.length, previous.length) && typed.at(-1 - behind) === previous.at(-1 - behind))
    behind++;
  return typed.length - behind;
}

/** Syllables are longer than their word, so a text of limited length may be longer until that is chosen. */
export const isUnfinished = (typed: string, previous: string) =>
  SYLLABLES.test(typed.slice(0, endOfEdit(typed, previous)));

/** Leaves as much of the end of the edit out as a phone would, but no half of an emoji in. */
function cutEdit(typed: string, previous: string, excess: number) {
  const end = endOfEdit(typed, previous);
  return typed.slice(0, Math.max(0, end - excess)).replace(/[\ud800-\udbff]$/, '') + typed.slice(end);
}

type TypedText = {
  /** The first text. A changed value replaces the text. */
  defaultValue?: string | null;
  /** Only a word that is not chosen yet may be longer, and the screen does not hear of it. */
  maxLength?: number;
  /** What stays of a typed text. */
  filter?: (typed: string, previous: string) => string;
  onChangeText?: (text: string) => void;
};

/** The text of a field, as its user and its screen change it. */
export function useTypedText({defaultValue, maxLength, filter = String, onChangeText}: TypedText) {
  const [value, setValue] = useFollowingState(defaultValue, '');
  const newestRef = useNewest(value);
  const [isFocus, setIsFocus] = useState(false);
  /** An unfinished word stands in the field, and is too long to be told. */
  const isSpelling = useRef(false);
  const limit = maxLength && wordLimit(maxLength, value);

  function show(text: string) {
    newestRef.current = text;
    setValue(text);
  }

  function change(text: string) {
    show(text);
    onChangeText?.(text);
  }

  function take(typed: string) {
    const previous = newestRef.current;
    const given = isSpelling.current ? 0 : previous.length;
    const excess = limit || !maxLength ? 0 : typed.length - Math.max(maxLength, given);
    isSpelling.current = excess > 0 && isUnfinished(typed, previous);
    if (isSpelling.current) show(typed);
    else change(filter(excess > 0 ? cutEdit(typed, previous, excess) : typed, previous));
  }

  function leave() {
    setIsFocus(false);
    if (isSpelling.current) change(newestRef.current.slice(0, maxLength));
    isSpelling.current = false;
  }

  const field = {value, maxLength: limit, onChangeText: take, onFocus: () => setIsFocus(true), onBlur: leave};
  return {value, isFocus, change, field};
}
