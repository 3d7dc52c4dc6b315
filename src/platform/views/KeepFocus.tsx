import type {PropsWithChildren} from 'react';

/** A press on what it holds leaves the focus in the field that has it. Phones do so by themselves. */
export function KeepFocus({children}: PropsWithChildren) {
  return children;
}
