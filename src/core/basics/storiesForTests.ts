import fc, {type Arbitrary} from 'fast-check';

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
