import type {ReactNode} from 'react';

export type GestureAreaProps = {
  /** A key, named as browsers name it, while something inside has the focus. Returns whether it was used. */
  onKey: (key: string) => boolean;
  /** The mouse wheel or the touchpad: how far, downwards above 0, and where in the area the pointer is. */
  onWheel: (distance: number, pointer: {x: number; y: number}) => void;
  children: ReactNode;
};
