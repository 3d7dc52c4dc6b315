import type {ReactNode} from 'react';

export type PagerProps = {
  /** The page in view. The pages slide there when it changes. */
  index: number;
  /** The pages jump instead of sliding. */
  isInstant?: boolean;
  width: number;
  height: number;
  /** The user has swiped to another page. A change of `index` is not reported. */
  onSwipe: (index: number) => void;
  /** One for each page. */
  children: ReactNode[];
};
