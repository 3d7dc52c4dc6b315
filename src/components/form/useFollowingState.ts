import {useCallback, useState} from 'react';

/**
 * State that the widget changes by itself, and that takes over `given` whenever `occasion` changes: by default whenever
 * the screen gives another value. An absent value changes nothing.
 */
export function useFollowingState<Value>(given: Value | null | undefined, fallback: Value, occasion: unknown = given) {
  // One state: React may take up an earlier key again after a new occasion, and that is followed then once more.
  const [state, setState] = useState({value: given ?? fallback, occasion});
  const setValue = useCallback(
    (value: Value) => setState((before) => (Object.is(before.value, value) ? before : {...before, value})),
    [],
  );
  if (!Object.is(occasion, state.occasion)) setState({value: given ?? state.value, occasion});
  return [state.value, setValue] as const;
}
