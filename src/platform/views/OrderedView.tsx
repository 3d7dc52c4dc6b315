import {View} from 'react-native';
import type {OrderedViewProps} from './OrderedView.types';

/** A row that a list reuses. The screen readers of phones go by its place on the screen. */
export function OrderedView({index, ...props}: OrderedViewProps) {
  return <View {...props} />;
}
