import {Linking} from 'react-native';
import {reportError} from '../services/crashReports';
import {keyValue} from '../storage/keyValue';
import type {Links} from './links.types';

const KEY = 'waitingLink';

/** The newest link that has not been carried out. */
let waiting = '';

/**
 * An iPhone names the link or shortcut that has started the app to each script that runs after it, and never a later one.
 * So a script that starts itself again leaves what it knows to the next.
 */
export const handOnLink = () => keyValue.set(KEY, waiting).catch(reportError);

async function takeLeft() {
  const left = await keyValue.get(KEY);
  if (left !== null) await keyValue.remove(KEY);
  return left;
}

let left: Promise<string | null> | undefined;

/** What a script that has started itself again has left to this one. Null: the phone has started the app. */
export const handedOn = () => (left ??= takeLeft().catch(() => null));

export const links: Links = {
  async open(address) {
    await Linking.openURL(address);
  },
  canOpen: (address) => Linking.canOpenURL(address).catch(() => false),
  onAddress(listener) {
    const tell = (address: string) => {
      waiting = address;
      listener(address);
    };
    handedOn()
      .then((link) => link ?? Linking.getInitialURL())
      .then(
        (address) => address && tell(address),
        () => {},
      );
    const subscription = Linking.addEventListener('url', ({url}) => tell(url));
    return () => subscription.remove();
  },
  carriedOut() {
    waiting = '';
  },
};
