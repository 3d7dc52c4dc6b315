import {useRef} from 'react';
import type {GestureResponderEvent, NativeTouchEvent, ViewProps} from 'react-native';

type Step<Answer = void> = (finger: NativeTouchEvent, event: GestureResponderEvent) => Answer;

type Gesture = {
  /** `true` keeps Android's scroll views from taking the touch away. */
  grab: Step<boolean | void>;
  move: Step;
  release: Step;
  /** The system or another view has taken the touch away. */
  abandon: () => void;
};

/**
 * The handlers of a gesture that belongs to the finger which began it. React Native tells of every finger in the same way,
 * and holds the gesture until the last one has left the screen.
 */
export function useOneFinger({grab, move, release, abandon}: Gesture): ViewProps {
  const its = useRef<number>(undefined);

  /** An iPhone tells of all fingers that have moved, or left, at one time in one event. */
  function pass(event: GestureResponderEvent, step: Step) {
    const finger = event.nativeEvent.changedTouches.find(({identifier}) => identifier === its.current);
    if (finger) step(finger, event);
  }

  const lift = (event: GestureResponderEvent) =>
    pass(event, (finger) => {
      its.current = undefined;
      release(finger, event);
    });

  return {
    onResponderGrant(event) {
      its.current = event.nativeEvent.identifier;
      return grab(event.nativeEvent, event);
    },
    onResponderMove: (event) => pass(event, move),
    onResponderEnd(event) {
      // Without another finger the end may be the system's doing. What comes next tells.
      if (event.nativeEvent.touches.length > 0) lift(event);
    },
    onResponderRelease: lift,
    onResponderTerminate() {
      if (its.current !== undefined) abandon();
      its.current = undefined;
    },
  };
}
