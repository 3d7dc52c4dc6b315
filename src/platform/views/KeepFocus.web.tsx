import type {PropsWithChildren} from 'react';

/** A press on what it holds leaves the focus in the field that has it. */
export function KeepFocus({children}: PropsWithChildren) {
  return (
    <div style={{display: 'contents'}} onMouseDown={(event) => event.preventDefault()}>
      {children}
    </div>
  );
}
