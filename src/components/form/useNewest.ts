import {useLayoutEffect, useRef} from 'react';

/** What is drawn, or what a handler has put here since: a slow phone hears several keys before it draws once. */
export function useNewest<Value>(drawn: Value) {
  const newestRef = useRef(drawn);
  useLayoutEffect(() => void (newestRef.current = drawn));
  return newestRef;
}
