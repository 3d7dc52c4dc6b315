import {StyleSheet, View} from 'react-native';
import type {GestureAreaProps} from './GestureArea.types';

/** Holds a view that reads drags itself, and fills its parent. A phone has no keys or wheel to add to them. */
export function GestureArea({children}: GestureAreaProps) {
  return <View style={styles.area}>{children}</View>;
}

const styles = StyleSheet.create({area: {flex: 1}});
