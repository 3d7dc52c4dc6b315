import {stopwatch} from '@/core/basics/stopwatch';

/** Runs since the press that the present step belongs to. Absent in the press itself. */
let running: (() => number) | undefined;

/** Tells how long ago the user has pressed what the present step belongs to. */
export const pressClock = () => running ?? stopwatch();

/**
 * For a step that a timer or a promise brings: `setTimeout(partOfPress(pay), 500)`. It belongs to the present press,
 * however late it runs. What an answer of the platform leads to does so by itself.
 */
export function partOfPress<Args extends unknown[]>(step: (...args: Args) => void) {
  const clock = pressClock();
  return (...args: Args) => {
    const before = running;
    running = clock;
    try {
      step(...args);
    } finally {
      running = before;
    }
  };
}
