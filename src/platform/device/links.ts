import {Linking} from 'react-native';
import type {Links} from './links.types';
import {startReason} from './startReason';

export const links: Links = {
  async open(address) {
    await Linking.openURL(address);
  },
  canOpen: (address) => Linking.canOpenURL(address).catch(() => false),
  onAddress(listener) {
    void startReason.link().then((address) => address && listener(address));
    const subscription = Linking.addEventListener('url', ({url}) => {
      startReason.hasCome(url);
      listener(url);
    });
    return () => subscription.remove();
  },
  carriedOut: startReason.carriedOut,
};
