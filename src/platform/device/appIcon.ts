import {requireNativeModule} from 'expo';
import {setAlternateAppIcon, supportsAlternateIcons} from 'expo-alternate-app-icons';
import {Platform} from 'react-native';
import {aliasOf, ALTERNATE_ICONS, type IconSwitch} from './appIcon.types';

/** The project's own module. The library's one loses count when the icon changes twice in a run. */
type ThisApp = {chooseIcon(alias: string, others: string[]): Promise<void>};

async function switchIcon(key: string) {
  if (Platform.OS !== 'android') return void (await setAlternateAppIcon(key || null));
  const others = ['', ...ALTERNATE_ICONS.map(({android}) => android)].filter((other) => other !== key);
  await requireNativeModule<ThisApp>('ThisApp').chooseIcon(aliasOf(key), others.map(aliasOf));
}

export const SwitchIconManager: IconSwitch = {
  async changeAppIcon(key) {
    if (!supportsAlternateIcons) return false;
    return switchIcon(key).then(
      () => true,
      () => false,
    );
  },
};
