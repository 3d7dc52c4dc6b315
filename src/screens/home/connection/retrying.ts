import type {ScreenTimers} from '@/core/navigation/screenTimers';
import {growingPause} from '@/core/network/growingPause';

const PAUSES = {first: 5000, longest: 30_000};

/** Runs `attempt`, and once more, after a growing pause, each time it calls `again`. Ends with `timers`. */
export function retrying(timers: ScreenTimers, attempt: (again: () => void, isFirst: boolean) => void) {
  const run = (count: number) => {
    attempt(() => timers.start(growingPause(count, PAUSES), () => run(count + 1)), count === 0);
  };
  run(0);
}
