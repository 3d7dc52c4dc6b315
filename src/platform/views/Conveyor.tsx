import {useEffect, useState} from 'react';
import {Animated, Easing} from 'react-native';
import type {ConveyorProps} from './Conveyor.types';

export function Conveyor({isRunning, distance, duration, delay, isEased, style, children}: ConveyorProps) {
  const [shift] = useState(() => new Animated.Value(0));

  useEffect(() => {
    if (!isRunning) return;
    const rounds = Animated.loop(
      Animated.timing(shift, {
        toValue: -distance,
        duration,
        easing: isEased ? Easing.inOut(Easing.bezier(0.42, 0, 1, 1)) : Easing.poly(1),
        isInteraction: false,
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
