import type * as ActualLinks from './links';
import type * as StartReason from './startReason';

type Listener = (event: {url: string}) => void;

const mockPhone = {texts: new Map<string, string>(), link: null as string | null, open: (_event: {url: string}) => {}};

jest.mock('react-native/Libraries/Linking/Linking', () => ({
  __esModule: true,
  default: {
    getInitialURL: async () => mockPhone.link,
    addEventListener: (_type: string, listener: Listener) => (mockPhone.open = listener),
  },
}));
jest.mock('../storage/keyValue', () => ({
  keyValue: {
    get: async (key: string) => mockPhone.texts.get(key) ?? null,
    set: async (key: string, text: string) => void mockPhone.texts.set(key, text),
    remove: async (key: string) => void mockPhone.texts.delete(key),
  },
}));

/** Runs the script from its beginning, and gives the links that it is told. */
async function runScript() {
  jest.resetModules();
  const {links} = jest.requireActual<typeof ActualLinks>('./links');
  const {startReason} = jest.requireActual<typeof StartReason>('./startReason');
  const told: string[] = [];
  links.onAddress((address) => told.push(address));
  await new Promise((resolve) => setImmediate(resolve));
  return {links, startReason, told};
}

test.each([
  ['that was carried out is not told again', {isDone: true}, []],
  ['that still waits is told again, as after an update at the start', {isDone: false}, ['app://a']],
  ['gives way to one that came later', {isDone: false, later: 'app://b'}, ['app://b']],
  [
    'and a later one are done with, though Android then names that',
    {later: 'app://b', isDone: true, next: 'app://b'},
    [],
  ],
  ['gives way to one that has opened the app again', {isDone: true, next: 'app://c'}, ['app://c']],
])('after the app has started itself again, a link %s', async (_words, {isDone, later, next}: Later, expected) => {
  mockPhone.link = 'app://a';
  const {links, startReason, told} = await runScript();
  expect(told).toEqual(['app://a']);
  if (later) mockPhone.open({url: later});
  if (isDone) links.carriedOut();
  await startReason.handOn();

  mockPhone.link = next ?? 'app://a';
  expect((await runScript()).told).toEqual(expected);
  // A new process: the user has pressed the same link once more.
  expect((await runScript()).told).toEqual([mockPhone.link]);
});

test('a shortcut is told once', async () => {
  const {startReason} = await runScript();
  expect(await startReason.isNewShortcut()).toBe(true);
  await startReason.handOn();
  expect(await (await runScript()).startReason.isNewShortcut()).toBe(false);
});

type Later = {isDone: boolean; later?: string; next?: string};
