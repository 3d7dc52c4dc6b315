import type {ReactNode} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';

export type PullToRefreshProps = {
  refreshing: boolean;
  onRefresh: () => void;
  /** Of the spinner. */
  color: string;
  /** Names the button that stands for the pull where there is only a keyboard or a screen reader. */
  label: string;
  /** What the pull uncovers in the browser, in place of the spinner. Phones show their own. */
  head?: ReactNode;
  /** The scroll view puts these two in by itself. */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};
