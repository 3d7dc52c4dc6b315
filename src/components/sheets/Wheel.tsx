import {LinearGradient} from 'expo-linear-gradient';
import {memo, useEffect, useRef, useState} from 'react';
import {Animated, Easing, StyleSheet, View, type NativeTouchEvent} from 'react-native';
import {Text} from '@/core/look/Text';
import {GestureArea} from '@/platform/views/GestureArea';
import {useOneFinger} from '@/platform/views/useOneFinger';
import type {PickerColumn} from './pickerColumns';

export type Rgba = readonly [red: number, green: number, blue: number, alpha: number];

type WheelProps = PickerColumn & {
  label: string;
  /** What the wheel stands on. The rows fade into it. */
  background: Rgba;
  onChange: (index: number) => void;
};

const ROW_HEIGHT = 42;
const ROWS_BESIDE = 2;
export const WHEEL_HEIGHT = ROW_HEIGHT * (2 * ROWS_BESIDE + 1);

const TAP_SLOP = 6;
/** A flung wheel runs on as far as the finger would have come in this time. */
const FLING_MS = 220;
/** A finger that has rested for this long flings nothing. */
const REST_MS = 80;
const MOUSE_WHEEL_STEP = 50;
const KEY_STEPS: Record<string, number> = {
  ArrowUp: -1,
  ArrowDown: 1,
  PageUp: -5,
  PageDown: 5,
  Home: -Infinity,
  End: Infinity,
};

/** `position` counts rows; `speed` is in rows a millisecond. */
type Drag = {startY: number; startPosition: number; position: number; time: number; speed: number; isTap: boolean};

/** Turned by a drag, a tap on a row, the mouse wheel, the arrow keys or a screen reader. */
export function Wheel({entries, index, label, background, onChange}: WheelProps) {
  const [position] = useState(() => new Animated.Value(index));
  const drag = useRef<Drag>(null);
  const wheelRest = useRef(0);
  const last = Math.max(entries.length - 1, 0);

  useEffect(() => settle(position, index), [position, index]);

  function turnTo(row: number) {
    const next = Math.max(0, Math.min(Math.round(row), last));
    if (next === index) settle(position, next);
    else onChange(next);
  }

  function grab({pageY, timestamp}: NativeTouchEvent) {
    position.stopAnimation((row) => {
      drag.current = {startY: pageY, startPosition: row, position: row, time: timestamp, speed: 0, isTap: true};
    });
  }

  function move({pageY, timestamp}: NativeTouchEvent) {
    const before = drag.current;
    if (!before || (before.isTap && Math.abs(pageY - before.startY) < TAP_SLOP)) return;
    const row = Math.max(-0.45, Math.min(before.startPosition + (before.startY - pageY) / ROW_HEIGHT, last + 0.45));
    const speed = (before.speed + (row - before.position) / Math.max(timestamp - before.time, 8)) / 2;
    drag.current = {...before, position: row, time: timestamp, speed, isTap: false};
    position.setValue(row);
  }

  function release({locationY, timestamp}: NativeTouchEvent) {
    if (!drag.current) return;
    const {position: row, time, speed, isTap} = drag.current;
    drag.current = null;
    if (isTap) turnTo(row + (locationY - WHEEL_HEIGHT / 2) / ROW_HEIGHT);
    else turnTo(timestamp - time < REST_MS ? row + speed * FLING_MS : row);
  }

  const fingers = useOneFinger({grab, move, release, abandon: () => turnTo(index)});

  function pressKey(key: string) {
    const step = KEY_STEPS[key];
    if (step) turnTo(index + step);
    return Boolean(step);
  }

  function scroll(distance: number) {
    wheelRest.current += distance;
    if (Math.abs(wheelRest.current) < MOUSE_WHEEL_STEP) return;
    turnTo(index + Math.sign(wheelRest.current));
    wheelRest.current = 0;
  }

  const [red, green, blue, alpha] = background;
  const veil = (strength: number) => `rgba(${red},${green},${blue},${alpha * strength})`;
  const translateY = position.interpolate({inputRange: [0, 1], outputRange: [0, -ROW_HEIGHT]});
  return (
    <GestureArea onKey={pressKey} onWheel={scroll}>
      <View
        accessible
        tabIndex={0}
        role="slider"
        aria-label={label}
        aria-valuemin={0}
        aria-valuemax={last}
        aria-valuenow={index}
        aria-valuetext={entries[index] ?? ''}
        accessibilityActions={[{name: 'increment'}, {name: 'decrement'}]}
        onAccessibilityAction={({nativeEvent}) => turnTo(index + (nativeEvent.actionName === 'increment' ? 1 : -1))}
        onStartShouldSetResponder={() => true}
        onResponderTerminationRequest={() => false}
        {...fingers}
        style={styles.wheel}
      >
        <View style={styles.window} />
        <Animated.View aria-hidden style={[styles.rows, {transform: [{translateY}]}]}>
          <Rows entries={entries} />
        </Animated.View>
        <LinearGradient colors={[veil(0.85), veil(0.45)]} style={[styles.veil, styles.above]} />
        <LinearGradient colors={[veil(0.45), veil(0.85)]} style={[styles.veil, styles.below]} />
      </View>
    </GestureArea>
  );
}

/** Not on the native side: a finger that catches the turning wheel must learn at once where it stands. */
function settle(position: Animated.Value, row: number) {
  Animated.timing(position, {
    toValue: row,
    duration: 260,
    easing: Easing.out(Easing.poly(3)),
    useNativeDriver: false,
  }).start();
}

const Rows = memo(function Rows({entries}: Pick<PickerColumn, 'entries'>) {
  return entries.map((entry, row) => (
    <Text key={row} numberOfLines={1} style={styles.row}>
      {entry}
    </Text>
  ));
});

const styles = StyleSheet.create({
  wheel: {height: WHEEL_HEIGHT, overflow: 'hidden', pointerEvents: 'box-only', cursor: 'pointer'},
  window: {
    marginTop: ROW_HEIGHT * ROWS_BESIDE,
    height: ROW_HEIGHT,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: '#DADDE3',
  },
  rows: {position: 'absolute', top: ROW_HEIGHT * ROWS_BESIDE, left: 0, right: 0, pointerEvents: 'none'},
  veil: {position: 'absolute', left: 0, right: 0, height: ROW_HEIGHT * ROWS_BESIDE},
  above: {top: 0},
  below: {bottom: 0},
  row: {
    height: ROW_HEIGHT,
    paddingHorizontal: 4,
    lineHeight: ROW_HEIGHT,
    fontSize: 18,
    color: '#000000',
    textAlign: 'center',
  },
});
