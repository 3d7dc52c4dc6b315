import {useEffect, useState} from 'react';
import {Animated} from 'react-native';
import type {ConveyorProps} from './Conveyor.types';

export function Conveyor({isRunning, distance, duration, delay, isEased, style, children}: ConveyorProps) {
  const [shift] = useState(() => new Animated.Value(0));

  useEffect(() => {
    if (!isRunning) return;
    const rounds = Animated.loop(
      Animated.timing(shift, {
        toValue: -distance,
        duration,
        // By itself a motion begins and ends gently.
        easing: isEased ? undefined : (progress) => progress,
        useNativeDriver: true,
      }),
    );
    const start = setTimeout(() => rounds.start(), delay);
    return () => {
      clearTimeout(start);
      rounds.stop();
      shift.setValue(0);
    };
  }, [isRunning, distance, duration, delay, isEased, shift]);

  return <Animated.View style={[style, {transform: [{translateX: shift}]}]}>{children}</Animated.View>;
}
