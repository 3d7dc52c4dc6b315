import {useEffect, useEffectEvent, useRef, useState} from 'react';
import type {GestureResponderEvent, ViewProps} from 'react-native';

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
  const touch = useRef({x: 0, y: 0, moved: 0, isConsumed: false});
  const mayScroll = useRef(true);

  function allowScroll(allowed: boolean) {
    if (mayScroll.current !== allowed) scroll?.(allowed);
    mayScroll.current = allowed;
  }

  const onUnmount = useEffectEvent(() => allowScroll(true));
  useEffect(() => () => onUnmount(), []);

  function follow({nativeEvent}: GestureResponderEvent) {
    if (!touch.current.isConsumed) touch.current.moved = nativeEvent.pageX - touch.current.x;
    setDistance(touch.current.moved);
  }

  function end() {
    setDistance(undefined);
    allowScroll(true);
    if (!touch.current.isConsumed) onEnd(touch.current.moved);
  }

  const handlers: ViewProps = {
    onStartShouldSetResponderCapture({nativeEvent}) {
      touch.current = {x: nativeEvent.pageX, y: nativeEvent.pageY, moved: 0, isConsumed: !!onTouch && !disabled};
      return touch.current.isConsumed;
    },
    onMoveShouldSetResponderCapture({nativeEvent}) {
      if (disabled || touch.current.isConsumed) return false;
      const across = Math.abs(nativeEvent.pageX - touch.current.x);
      const isSideways = across > Math.abs(nativeEvent.pageY - touch.current.y);
      allowScroll(!isSideways || across <= Math.min(WOBBLE, sensitivity));
      return isSideways && across > sensitivity;
    },
    onResponderGrant(event) {
      follow(event);
      if (touch.current.isConsumed) onTouch?.();
      // True keeps Android's scroll views from taking the touch away.
      return !touch.current.isConsumed;
    },
    onResponderMove: follow,
    onResponderTerminationRequest: () => touch.current.isConsumed,
    onResponderRelease(event) {
      // A browser would follow the touch up with a click on the content.
      if (touch.current.isConsumed) event.preventDefault();
      end();
    },
    onResponderTerminate: end,
    // A move that stopped short of a drag has no release, and must not leave the list locked.
    onTouchEnd: () => allowScroll(true),
    onTouchCancel: () => allowScroll(true),
    onPointerUp: () => allowScroll(true),
  };

  return {distance, handlers};
}
