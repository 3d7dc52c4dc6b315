import {setAlternateAppIcon, supportsAlternateIcons} from 'expo-alternate-app-icons';
import {Platform} from 'react-native';
import {aliasEnding, type IconSwitch} from './appIcon.types';

export const SwitchIconManager: IconSwitch = {
  async changeAppIcon(key) {
    if (!supportsAlternateIcons) return false;
    const name = Platform.OS === 'android' ? aliasEnding(key) : key;
    return setAlternateAppIcon(name || null).then(
      () => true,
      () => false,
    );
  },
};
