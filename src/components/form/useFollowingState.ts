import {useState} from 'react';

/**
 * State that the widget changes by itself, and that takes over `given` whenever `occasion` changes: by default whenever
 * the screen gives another value. An absent value changes nothing.
 */
export function useFollowingState<Value>(given: Value | null | undefined, fallback: Value, occasion: unknown = given) {
  const [value, setValue] = useState(given ?? fallback);
  const [lastOccasion, setLastOccasion] = useState(occasion);
  if (!Object.is(occasion, lastOccasion)) {
    setLastOccasion(occasion);
    setValue(given ?? value);
  }
  return [value, setValue] as const;
}
