import {useEffect, useRef} from 'react';
import {reportError} from '../services/crashReports';
import type {AnimationProps} from './Animation.types';

/** lottie-react-native's own web build fetches its player from a CDN, so the browser gets lottie-web instead. */
export function Animation({source, size}: AnimationProps) {
  const box = useRef<HTMLDivElement>(null);
  useEffect(() => {
    const starting = import('lottie-web/build/player/lottie_light').then(
      // The player writes into the data that it is given.
      ({default: lottie}) =>
        box.current &&
        lottie.loadAnimation({container: box.current, animationData: structuredClone(source), loop: true}),
      reportError,
    );
    return () => void starting.then((player) => player?.destroy());
  }, [source]);
  return <div ref={box} aria-hidden style={{width: size, height: size}} />;
}
