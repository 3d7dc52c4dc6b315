import {RefreshControl} from 'react-native';
import type {PullToRefreshProps} from './PullToRefresh.types';

/** The `refreshControl` of a scroll view or list. */
export function PullToRefresh({refreshing, onRefresh, color, style, children}: PullToRefreshProps) {
  return (
    <RefreshControl refreshing={refreshing} onRefresh={onRefresh} colors={[color]} tintColor={color} style={style}>
      {children}
    </RefreshControl>
  );
}
