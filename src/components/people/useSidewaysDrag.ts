import {useEffect, useEffectEvent, useRef, useState} from 'react';
import type {NativeTouchEvent, ViewProps} from 'react-native';
import {useOneFinger} from '@/platform/views/useOneFinger';

type DragRules = {
  /** How far a move must go sideways to become a drag. */
  sensitivity: number;
  disabled: boolean;
  /** When given, a touch runs this and does nothing else: it neither drags nor reaches the content. */
  onTouch?: () => void;
  /** The drag was released or taken away, this far from where it began. */
  onEnd: (distance: number) => void;
  /** Tells the list around the view whether it may scroll. */
  scroll?: (mayScroll: boolean) => void;
};

/** In a browser the drag neither selects text nor turns the page. Phones pass over both fields. */
export const BROWSER_DRAG: object = {userSelect: 'none', touchAction: 'pan-y'};

/** A finger that is about to scroll wobbles by less than this. */
const WOBBLE = 10;

/** Follows sideways drags on the view that gets `handlers`. `distance` is undefined while no touch is its own. */
export function useSidewaysDrag({sensitivity, disabled, onTouch, onEnd, scroll}: DragRules) {
  const [distance, setDistance] = useState<number>();
  const touch = useRef({finger: 0, x: 0, y: 0, moved: 0, isConsumed: false});
  const mayScroll = useRef(true);

  function allowScroll(allowed: boolean) {
    if (mayScroll.current !== allowed) scroll?.(allowed);
    mayScroll.current = allowed;
  }

  const onUnmount = useEffectEvent(() => allowScroll(true));
  useEffect(() => () => onUnmount(), []);

  function follow({pageX}: NativeTouchEvent) {
    if (!touch.current.isConsumed) touch.current.moved = pageX - touch.current.x;
    setDistance(touch.current.moved);
  }

  function end() {
    setDistance(undefined);
    allowScroll(true);
    if (!touch.current.isConsumed) onEnd(touch.current.moved);
  }

  const fingers = useOneFinger({
    grab(finger) {
      follow(finger);
      if (touch.current.isConsumed) onTouch?.();
      return !touch.current.isConsumed;
    },
    move: follow,
    release(_, event) {
      // A browser would follow the touch up with a click on the content.
      if (touch.current.isConsumed) event.preventDefault();
      end();
    },
    abandon: end,
  });

  const handlers: ViewProps = {
    onStartShouldSetResponderCapture({nativeEvent: {identifier: finger, pageX: x, pageY: y}}) {
      touch.current = {finger, x, y, moved: 0, isConsumed: !!onTouch && !disabled};
      return touch.current.isConsumed;
    },
    onMoveShouldSetResponderCapture({nativeEvent}) {
      if (disabled || touch.current.isConsumed || nativeEvent.identifier !== touch.current.finger) return false;
      const across = Math.abs(nativeEvent.pageX - touch.current.x);
      const isSideways = across > Math.abs(nativeEvent.pageY - touch.current.y);
      allowScroll(!isSideways || across <= Math.min(WOBBLE, sensitivity));
      return isSideways && across > sensitivity;
    },
    onResponderTerminationRequest: () => touch.current.isConsumed,
    ...fingers,
    // A move that stopped short of a drag has no release, and must not leave the list locked.
    onTouchEnd: () => allowScroll(true),
    onTouchCancel: () => allowScroll(true),
    onPointerUp: () => allowScroll(true),
  };

  return {distance, handlers};
}
