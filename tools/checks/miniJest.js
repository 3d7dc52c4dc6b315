// The little of Jest that the tests of pure helpers use, for an engine without Node. Prints one line of JSON at the end.

const plain = (value) =>
  JSON.stringify(value, (_, part) => {
    if (typeof part === 'number' && !Number.isFinite(part)) return `<${part}>`;
    const isRecord = part && typeof part === 'object' && !Array.isArray(part);
    return isRecord ? Object.fromEntries(Object.entries(part).sort()) : part;
  });

const holds = (actual, expected) =>
  expected?.constructor === Object
    ? Object.entries(expected).every(([key, part]) => holds(actual?.[key], part))
    : plain(actual) === plain(expected);

const MATCHERS = {
  toBe: Object.is,
  toEqual: (actual, expected) => plain(actual) === plain(expected),
  toMatchObject: holds,
  toBeUndefined: (actual) => actual === undefined,
  toBeNull: (actual) => actual === null,
  toBeNaN: Number.isNaN,
  toHaveLength: (actual, length) => actual.length === length,
  toContain: (actual, part) => actual.includes(part),
  toMatch: (actual, pattern) => new RegExp(pattern).test(actual),
  // Only after `rejects`.
  toThrow: (reason) => reason instanceof Error,
  toBeGreaterThan: (actual, limit) => actual > limit,
};

const matchers = (run) => Object.fromEntries(Object.keys(MATCHERS).map((name) => [name, (given) => run(name, given)]));
const judge = (actual, wanted) => (name, given) => {
  if (MATCHERS[name](actual, given) !== wanted)
    throw new Error(`${plain(actual)} ${wanted ? '' : 'not '}${name} ${plain(given)}`);
};
const judgeLater = (outcome) => async (name, given) => judge(await outcome(), true)(name, given);
const rejection = (promise) =>
  promise.then(
    () => Promise.reject(new Error('It did not reject')),
    (reason) => reason,
  );

const tests = [];
let hooks = {before: [], after: []};

const withEach = (define) =>
  Object.assign(define, {
    each: (rows) => (name, body) =>
      rows.forEach((row) => define(`${name} ${plain(row)}`, () => (Array.isArray(row) ? body(...row) : body(row)))),
  });

Object.assign(globalThis, {
  test: withEach((name, body) => void tests.push({name, body, hooks})),
  describe: withEach((_, body) => {
    const outer = hooks;
    hooks = {before: [...outer.before], after: [...outer.after]};
    body();
    hooks = outer;
  }),
  beforeEach: (hook) => hooks.before.push(hook),
  afterEach: (hook) => hooks.after.push(hook),
  expect: (actual) => ({
    ...matchers(judge(actual, true)),
    not: matchers(judge(actual, false)),
    resolves: matchers(judgeLater(() => actual)),
    rejects: matchers(judgeLater(() => rejection(actual))),
  }),
});

setTimeout(async () => {
  const failures = [];
  for (const {name, body, hooks} of tests) {
    try {
      for (const step of [...hooks.before, body, ...hooks.after]) await step();
    } catch (error) {
      failures.push(`${name}: ${error}`);
    }
  }
  print(JSON.stringify({count: tests.length, failures}));
}, 0);
