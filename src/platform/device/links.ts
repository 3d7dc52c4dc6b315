import {Linking} from 'react-native';
import type {Links} from './links.types';

export const links: Links = {
  async open(address) {
    await Linking.openURL(address);
  },
  canOpen: (address) => Linking.canOpenURL(address).catch(() => false),
  onAddress(listener) {
    void Linking.getInitialURL()
      .catch(() => null)
      .then((address) => address && listener(address));
    const subscription = Linking.addEventListener('url', ({url}) => listener(url));
    return () => subscription.remove();
  },
};
