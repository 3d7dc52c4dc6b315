import {createContext, use, useCallback, useState, type Ref} from 'react';
import {View, type GestureResponderEvent, type NativeTouchEvent, type ViewInstance, type ViewProps} from 'react-native';

type Key = {press: () => void; hold: (isHeld: boolean) => void};

const KeysContext = createContext(new Map<ViewInstance, Key>());

/**
 * Holds keys that take each finger by itself. React Native leaves all fingers to the control that the first one has touched,
 * until the last has left the screen: who types with two thumbs would lose keys.
 */
export function KeyPlate(props: ViewProps) {
  const [keys] = useState(() => new Map<ViewInstance, Key>());
  /** Those that are down. Where two leave at one time, an iPhone tells each key of both. */
  const [fingers] = useState(() => new Set<number>());

  function eachKey(touches: readonly NativeTouchEvent[], tell: (key: Key, isTouched: boolean) => void) {
    for (const [view, key] of keys)
      view.measure((_x, _y, width, height, left, top) => {
        const isOnKey = ({pageX: x, pageY: y}: NativeTouchEvent) =>
          x >= left && x < left + width && y >= top && y < top + height;
        tell(key, touches.some(isOnKey));
      });
  }

  const follow = ({nativeEvent}: GestureResponderEvent) =>
    eachKey(nativeEvent.touches, (key, isTouched) => key.hold(isTouched));

  return (
    <KeysContext value={keys}>
      <View
        {...props}
        // The keys' own presses are left to screen readers.
        onStartShouldSetResponderCapture={() => true}
        onTouchStart={(event) => {
          for (const {identifier} of event.nativeEvent.changedTouches) fingers.add(identifier);
          follow(event);
        }}
        onTouchCancel={(event) => {
          fingers.clear();
          follow(event);
        }}
        onTouchEnd={(event) => {
          const lifted = event.nativeEvent.changedTouches.filter(({identifier}) => fingers.delete(identifier));
          follow(event);
          eachKey(lifted, (key, isTouched) => isTouched && key.press());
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
