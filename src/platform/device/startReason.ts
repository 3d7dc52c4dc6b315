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
  /** The press of a shortcut that was told at the last start. */
  press?: string;
  /** The shortcut that has brought back an app that was left. */
  shortcut?: string;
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
  /** The shortcut that is to be opened at this start, given the press that the system names. */
  async shortcut(named?: {id: string; press: string}) {
    const {press, shortcut} = await read();
    change(() => ({press: named?.press, shortcut: undefined}));
    return named && named.press !== press ? named.id : shortcut;
  },
  /** Android then forgets the link that brought the user, and so the same one can bring him back. */
  hasLeft: () => change(() => ({told: []})),
  hasReturnedBy: (shortcut: string) => change(() => ({shortcut})),
  /** Before the script starts itself again. */
  handOn: async () => keyValue.set(KEY, JSON.stringify(await read())),
};
