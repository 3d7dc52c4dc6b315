import {useEffect, useRef} from 'react';
import {View, type ViewInstance} from 'react-native';
import type {ConveyorProps} from './Conveyor.types';

/** In the browser `Animated` has no native driver, and would draw the view anew in every frame. */
export function Conveyor({isRunning, distance, duration, delay, isEased, ...props}: ConveyorProps) {
  const view = useRef<ViewInstance>(null);

  useEffect(() => {
    const element: unknown = view.current;
    if (!isRunning || !(element instanceof HTMLElement)) return;
    const rounds = element.animate(
      {transform: ['none', `translateX(${-distance}px)`]},
      {duration, delay, easing: isEased ? 'ease-in-out' : 'linear', iterations: Infinity},
    );
    return () => rounds.cancel();
  }, [isRunning, distance, duration, delay, isEased]);

  return <View {...props} ref={view} />;
}
