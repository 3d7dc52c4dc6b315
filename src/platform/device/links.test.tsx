import type * as ActualLinks from './links';
import type * as ActualQuickActions from './quickActions';

type Listener = (event: {url: string}) => void;

const mockPhone = {texts: new Map<string, string>(), open: (_event: {url: string}) => {}};

jest.unmock('./links');
// As an iPhone does, it names the link and the shortcut that have started the app to each script that runs after it.
jest.mock('expo-quick-actions', () => ({initial: {id: 'Scan'}, addListener: () => ({remove() {}})}));
jest.mock('react-native/Libraries/Linking/Linking', () => ({
  __esModule: true,
  default: {
    getInitialURL: async () => 'app://a',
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

/** Runs the script from its beginning, and gives the links and shortcuts that it is told. */
async function runScript() {
  jest.resetModules();
  const {links, handOnLink} = jest.requireActual<typeof ActualLinks>('./links');
  const {quickActions} = jest.requireActual<typeof ActualQuickActions>('./quickActions');
  const told: string[] = [];
  const shortcuts: string[] = [];
  links.onAddress((address) => told.push(address));
  quickActions.onChosen((type) => shortcuts.push(type));
  await new Promise((resolve) => setImmediate(resolve));
  return {links, handOnLink, told, shortcuts};
}

test.each([
  ['that was carried out is not told again', {isDone: true}, []],
  ['that still waits is told again, as after an update at the start', {isDone: false}, ['app://a']],
  ['gives way to one that came later', {isDone: false, later: 'app://b'}, ['app://b']],
  ['and a later one that was carried out are done with', {isDone: true, later: 'app://b'}, []],
])('after the app has started itself again, a link %s', async (_words, {isDone, later}: Later, expected) => {
  const {links, handOnLink, told} = await runScript();
  expect(told).toEqual(['app://a']);
  if (later) mockPhone.open({url: later});
  if (isDone) links.carriedOut();
  await handOnLink();

  expect((await runScript()).told).toEqual(expected);
  // A new process: the user has pressed the same link once more.
  expect((await runScript()).told).toEqual(['app://a']);
});

test('the shortcut that has started the app is told to the first script alone', async () => {
  const {shortcuts, handOnLink} = await runScript();
  expect(shortcuts).toEqual(['Scan']);
  await handOnLink();
  expect((await runScript()).shortcuts).toEqual([]);
});

type Later = {isDone: boolean; later?: string};
