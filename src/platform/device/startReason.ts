import {Linking} from 'react-native';
import {keyValue} from '../storage/keyValue';

// Both systems name the link or shortcut that once started the app to every later start of its script too, and never a
// newer one in its place. So a script that starts itself again hands on what it knows of them.

const KEY = 'startReason';

type StartReason = {
  /** What the system names. */
  link?: string | null;
  /** The newest link that has not been carried out. */
  waiting?: string | null;
  hasShortcut?: boolean;
};

let known: Promise<StartReason> | undefined;

async function takeOver(): Promise<StartReason> {
  const text = await keyValue.get(KEY);
  if (!text) return {};
  await keyValue.remove(KEY);
  return JSON.parse(text) as StartReason;
}

const read = () => (known ??= takeOver().catch((): StartReason => ({})));
const change = (fields: StartReason) => void (known = read().then((before) => ({...before, ...fields})));

export const startReason = {
  /** The link that is to be carried out at this start. */
  async link() {
    const link = await Linking.getInitialURL().catch(() => null);
    const before = await read();
    const waiting = before.link === link ? before.waiting : link;
    change({link, waiting});
    return waiting;
  },
  /** A link has come while the app ran, or the last one has been carried out. */
  setWaiting: (waiting: string | null) => change({waiting}),
  /** Whether the shortcut that started the app is told for the first time. */
  async isNewShortcut() {
    const {hasShortcut} = await read();
    change({hasShortcut: true});
    return !hasShortcut;
  },
  /** Before the script starts itself again. */
  handOn: async () => keyValue.set(KEY, JSON.stringify(await read())),
};
