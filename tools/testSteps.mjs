import {run} from './run.mjs';

/** How to read the number of tests from what a runner printed. Every other step counts as one. */
const fromJest = (output) => {
  const line = /^Tests:.*/m.exec(output)?.[0] ?? '';
  return {passed: figure(/(\d+) passed/, line), failed: figure(/(\d+) failed/, line)};
};
const fromNodeTest = (output) => ({
  passed: figure(/^ℹ pass (\d+)/m, output),
  failed: figure(/^ℹ fail (\d+)/m, output) + figure(/^ℹ cancelled (\d+)/m, output),
});
const figure = (pattern, text) => Number(pattern.exec(text)?.[1] ?? 0);

/** A step that hangs must end as a named failure. */
const STEP_LIMIT_MS = 15 * 60_000;

const total = {passed: 0, failed: 0};
const failedSteps = [];

async function step(script, countTests) {
  const start = Date.now();
  const {ok, output} = await run('npm', ['run', '--silent', script], {
    env: {FORCE_COLOR: '0', CI: 'true'},
    limitMs: STEP_LIMIT_MS,
  });
  const counted = countTests?.(output) ?? {passed: Number(ok), failed: 0};
  const hasPassed = ok && counted.passed > 0 && counted.failed === 0;
  total.passed += counted.passed;
  total.failed += hasPassed ? 0 : Math.max(counted.failed, 1);

  const tests = countTests ? `, ${counted.passed + counted.failed} tests` : '';
  console.log(`${hasPassed ? 'ok    ' : 'FAILED'}  ${script} (${Math.round((Date.now() - start) / 1000)} s${tests})`);
  if (!hasPassed) {
    failedSteps.push(script);
    console.log(ok ? `${output}\nThis step ran no test.` : output);
  }
}

async function inTurn(...steps) {
  for (const [script, countTests] of steps) await step(script, countTests);
}

async function unitThenBrowser() {
  // Both kinds of test take every core that they find, so one waits for the other.
  await Promise.all([inTurn(['build:web'], ['build:gallery']), step('test:unit', fromJest)]);
  await step('test:e2e', fromNodeTest);
}

// The other steps mostly use one core each. They start at once, so that none is left running alone at the end.
await Promise.all([
  unitThenBrowser(),
  step('lint'),
  inTurn(['typecheck'], ['format:check'], ['test:hermes', fromNodeTest], ['test:projects', fromNodeTest]),
  inTurn(['build:android'], ['build:ios'], ['test:builds', fromNodeTest], ['test:routes', fromNodeTest]),
]);

if (failedSteps.length) console.log(`Failed: ${failedSteps.join(', ')}`);
console.log(`${total.passed} passed, ${total.failed} failed`);
process.exitCode = total.failed ? 1 : 0;
