import {createContext, use, useCallback, useState, type Ref} from 'react';
import {View, type NativeTouchEvent, type ViewInstance, type ViewProps} from 'react-native';

type Key = {press: () => void; hold: (isHeld: boolean) => void};

/** On which key it came down, and where. */
type Finger = {view: ViewInstance; x: number; y: number};

/** A finger that has slid this far from where it came down takes its press back. */
const SLIP = 40;

const KeysContext = createContext(new Map<ViewInstance, Key>());

/**
 * Holds keys that take each finger by itself. React Native leaves all fingers to the control that the first one has touched,
 * until the last has left the screen: who types with two thumbs would lose keys.
 */
export function KeyPlate(props: ViewProps) {
  const [keys] = useState(() => new Map<ViewInstance, Key>());
  /** Those that hold a key, in the order in which they came down. */
  const [fingers] = useState(() => new Map<number, Finger>());

  /** Android names the first finger's key for all of them, so the place decides. */
  function takeHold({identifier, pageX: x, pageY: y}: NativeTouchEvent) {
    for (const [view, {hold}] of keys)
      view.measure((_x, _y, width, height, left, top) => {
        if (x < left || x >= left + width || y < top || y >= top + height) return;
        fingers.set(identifier, {view, x, y});
        hold(true);
      });
  }

  function letGo(finger: number, {view}: Finger) {
    fingers.delete(finger);
    const key = keys.get(view);
    key?.hold(false);
    return key;
  }

  return (
    <KeysContext value={keys}>
      <View
        {...props}
        // The keys' own presses are left to screen readers.
        onStartShouldSetResponderCapture={() => true}
        onTouchStart={({nativeEvent}) => nativeEvent.changedTouches.forEach(takeHold)}
        onTouchMove={({nativeEvent}) => {
          for (const {identifier, pageX, pageY} of nativeEvent.changedTouches) {
            const finger = fingers.get(identifier);
            if (finger && Math.hypot(pageX - finger.x, pageY - finger.y) > SLIP) letGo(identifier, finger);
          }
        }}
        onTouchCancel={() => fingers.forEach((finger, identifier) => letGo(identifier, finger))}
        onTouchEnd={({nativeEvent}) => {
          // Thumbs overtake each other: a key is typed before any that was touched after it.
          for (const {identifier} of nativeEvent.changedTouches)
            for (const [earlier, finger] of fingers) if (fingers.has(identifier)) letGo(earlier, finger)?.press();
        }}
      />
    </KeysContext>
  );
}

/** What a key on a `KeyPlate` needs. */
export function useKey(press: () => void): {ref?: Ref<ViewInstance>; isHeld: boolean} {
  const keys = use(KeysContext);
  const [isHeld, hold] = useState(false);
  const ref = useCallback(
    (view: ViewInstance) => {
      keys.set(view, {press, hold});
      return () => void keys.delete(view);
    },
    [keys, press],
  );
  return {ref, isHeld};
}
