import lottie from 'lottie-web/build/player/lottie_light';
import {useEffect, useRef} from 'react';
import type {AnimationProps} from './Animation.types';

/** lottie-react-native's own web build fetches its player from a CDN, so the browser gets lottie-web instead. */
export function Animation({source, size}: AnimationProps) {
  const box = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (!box.current) return;
    // The player writes into the data that it is given.
    const player = lottie.loadAnimation({container: box.current, animationData: structuredClone(source), loop: true});
    return () => player.destroy();
  }, [source]);
  return <div ref={box} aria-hidden style={{width: size, height: size}} />;
}
