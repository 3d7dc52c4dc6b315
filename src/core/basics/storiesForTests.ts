import fc, {type Arbitrary} from 'fast-check';

/** For the test that tells them: by hand, many more are told than jest has patience for. */
export const STORIES_TIMEOUT_MS = 36_000_000;

/**
 * Has the app live through random stories, each a list of steps in any order, and names the shortest that fails. They
 * are the same each time. `STORIES=20000 SEED=7 npx jest payments.stories` tells others.
 */
export const tellStories = <Step>(
  step: Arbitrary<Step>,
  live: (story: Step[]) => Promise<void>,
  {stories, longest = 12}: {stories: number; longest?: number},
) =>
  fc.assert(fc.asyncProperty(fc.array(step, {minLength: 1, maxLength: longest, size: 'max'}), live), {
    numRuns: Number(process.env.STORIES ?? stories),
    seed: Number(process.env.SEED ?? 1),
  });

type Step = () => void;

let startTimer = (step: Step, ms: number): unknown => setTimeout(step, ms);

/** For all but the app: its own timers may stand still. */
export const later = (step: Step, ms: number) => void startTimer(step, ms);

/**
 * Has the app's timers stand still while it is away, as on Android. To be set up once fake timers are in use. Those that
 * are due by its return are to be run then.
 */
export function holdTimers(isAway: () => boolean) {
  const {setTimeout: start, clearTimeout: stop} = globalThis;
  const due = new Map<unknown, Step>();
  startTimer = start;
  Object.assign(globalThis, {
    setTimeout<Args extends unknown[]>(step: (...args: Args) => void, ms?: number, ...args: Args) {
      const run = () => step(...args);
      const timer = start(() => (isAway() ? void due.set(timer, run) : run()), ms);
      return timer;
    },
    clearTimeout(timer: Parameters<typeof stop>[0]) {
      due.delete(timer);
      stop(timer);
    },
  });
  return {
    runDue() {
      const steps = [...due.values()];
      due.clear();
      steps.forEach((step) => step());
    },
    forgetAll() {
      due.clear();
      jest.clearAllTimers();
    },
  };
}
