import {Linking} from 'react-native';
import {keyValue} from '../storage/keyValue';

// Both systems name a link or shortcut that was already told to every later start of the script too: an iPhone the one
// that started the app, Android the newest link. So a script that starts itself again hands on what it knows of them.

const KEY = 'startReason';

type StartReason = {
  /** The links that were told since the app was started. */
  told?: string[];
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
const change = (fieldsAfter: (before: StartReason) => StartReason) =>
  void (known = read().then((before) => ({...before, ...fieldsAfter(before)})));

export const startReason = {
  /** The link that is to be carried out at this start. */
  async link() {
    const link = await Linking.getInitialURL().catch(() => null);
    const {told, waiting} = await read();
    if (!link || told?.includes(link)) return waiting;
    startReason.hasCome(link);
    return link;
  },
  hasCome: (link: string) => change(({told = []}) => ({told: [...told, link], waiting: link})),
  carriedOut: () => change(() => ({waiting: null})),
  /** Whether the shortcut that started the app is told for the first time. */
  async isNewShortcut() {
    const {hasShortcut} = await read();
    change(() => ({hasShortcut: true}));
    return !hasShortcut;
  },
  /** Before the script starts itself again. */
  handOn: async () => keyValue.set(KEY, JSON.stringify(await read())),
};
