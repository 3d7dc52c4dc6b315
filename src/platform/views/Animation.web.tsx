import {useEffect, useEffectEvent, useRef} from 'react';
import {reportError} from '../services/crashReports';
import type {AnimationProps} from './Animation.types';

/** lottie-react-native's own web build fetches its player from a CDN, so the browser gets lottie-web instead. */
export function Animation({source, size, onEnd}: AnimationProps) {
  const box = useRef<HTMLDivElement>(null);
  const loop = !onEnd;
  const end = useEffectEvent(() => onEnd?.());
  useEffect(() => {
    const starting = import('lottie-web/build/player/lottie_light').then(({default: lottie}) => {
      // The player writes into the data that it is given.
      const player =
        box.current && lottie.loadAnimation({container: box.current, animationData: structuredClone(source), loop});
      player?.addEventListener('complete', () => end());
      return player;
    }, reportError);
    return () => void starting.then((player) => player?.destroy());
  }, [source, loop]);
  return <div ref={box} aria-hidden style={{width: size, height: size}} />;
}
