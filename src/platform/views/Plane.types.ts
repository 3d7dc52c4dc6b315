import type {ReactNode} from 'react';

/**
 * What a layer does to everything below it.
 * - `none`: nothing.
 * - `pause`: for a moment nothing can be pressed or read out, but a field that is being typed into keeps the keyboard.
 * - `shut`: it is out of reach altogether, and the keyboard goes.
 */
export type Cover = 'none' | 'pause' | 'shut';

export type PlaneProps = {
  /** The strongest cover that lies on this plane. */
  coveredBy: Cover;
  isHidden?: boolean;
  /** The keyboard's focus moves here when the plane appears. */
  takesFocus?: boolean;
  children: ReactNode;
};
