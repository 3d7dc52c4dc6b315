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

test('a link brings back whoever has left the app as it brought him first', async () => {
  mockPhone.link = 'app://a';
  const {links, startReason} = await runScript();
  links.carriedOut();
  startReason.hasLeft();
  await startReason.handOn();
  expect((await runScript()).told).toEqual(['app://a']);
});

test.each([
  ['the app is only brought to the front', 'Scan 1', undefined, undefined],
  ['another one brings it to the front', 'Scan 1', 'Code', 'Code'],
  ['another one starts it', 'Code 2', undefined, 'Code'],
  ['the same one starts it', 'Scan 2', undefined, 'Scan'],
  ['its icon starts it', undefined, undefined, undefined],
])('after a start by a shortcut and Back, %s', async (_words, named, chosen, expected) => {
  const pressOf = (text?: string) => (text ? {id: text.slice(0, 4), press: text.slice(5)} : undefined);
  const first = (await runScript()).startReason;
  expect(await first.shortcut(pressOf('Scan 1'))).toBe('Scan');
  first.hasLeft();
  if (chosen) first.hasReturnedBy(chosen);
  await first.handOn();

  const second = (await runScript()).startReason;
  expect(await second.shortcut(pressOf(named))).toBe(expected);
  await second.handOn();
  expect(await (await runScript()).startReason.shortcut(pressOf(named))).toBeUndefined();
});

type Later = {isDone: boolean; later?: string; next?: string};
