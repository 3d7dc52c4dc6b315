import {Linking} from 'react-native';
import {reportError} from '../services/crashReports';
import {keyValue} from '../storage/keyValue';
import type {Links} from './links.types';

const KEY = 'waitingLink';

/** The newest link that has not been carried out. */
let waiting = '';

/**
 * An iPhone names the link that has started the app to each script that runs after it, and never a later one. So a script
 * that starts itself again leaves what it knows to the next.
 */
export const handOnLink = () => keyValue.set(KEY, waiting).catch(reportError);

async function firstLink() {
  const left = await keyValue.get(KEY).catch(() => null);
  if (left === null) return Linking.getInitialURL();
  await keyValue.remove(KEY);
  return left;
}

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
    firstLink().then(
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
