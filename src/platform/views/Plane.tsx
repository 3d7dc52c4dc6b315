import {useLayoutEffect} from 'react';
import {Keyboard, StyleSheet, View} from 'react-native';
import type {PlaneProps} from './Plane.types';

/** One of the window-sized planes that lie on one another: the screens, and each overlay above them. */
export function Plane({coveredBy, isHidden, children}: PlaneProps) {
  const isShut = coveredBy === 'shut';
  useLayoutEffect(() => {
    // It would lie over a sheet, and type into a field that nobody sees.
    if (isShut) Keyboard.dismiss();
  }, [isShut]);

  return (
    <View
      collapsable={false}
      aria-hidden={coveredBy !== 'none'}
      pointerEvents="box-none"
      style={[StyleSheet.absoluteFill, isHidden && styles.hidden]}
    >
      {children}
    </View>
  );
}

const styles = StyleSheet.create({hidden: {display: 'none'}});
