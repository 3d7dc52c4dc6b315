import {useEffect, useEffectEvent} from 'react';
import {LoadingBox} from '@/core/overlay/Loading';

type GameExitCountdownProps = {seconds: number; callback: () => void};

const SECONDS_UNLESS_TOLD = 2;

/** Covers the game while the platform settles the last round. Taken away early, it does not call back. */
export function GameExitCountdown({seconds, callback}: GameExitCountdownProps) {
  const end = useEffectEvent(callback);
  useEffect(() => {
    const timer = setTimeout(() => end(), (seconds > 0 ? seconds : SECONDS_UNLESS_TOLD) * 1000);
    return () => clearTimeout(timer);
  }, [seconds]);
  return <LoadingBox backgroundColor="rgba(0,0,0,0.7)" />;
}
