import type {ScreenTimers} from '@/core/navigation/screenTimers';
import type {Failure} from '@/core/network/callApi';

const FIRST_PAUSE_MS = 5000;
const LONGEST_PAUSE_MS = 30_000;

/** A refusal is an answer. A network that is gone comes back. */
export const isOutOfReach = (failure: Failure) => typeof failure === 'string';

/** Runs `attempt`, and once more, after a growing pause, each time it calls `again`. Ends with `timers`. */
export function retrying(timers: ScreenTimers, attempt: (again: () => void, isFirst: boolean) => void) {
  const run = (count: number) => {
    const pause = Math.min(FIRST_PAUSE_MS * 2 ** count, LONGEST_PAUSE_MS);
    attempt(() => timers.start(pause, () => run(count + 1)), count === 0);
  };
  run(0);
}
