import {withAdaptiveIconsGenerator} from 'expo-alternate-app-icons/plugin/build/android/withAdaptiveIconsGenerator';
import {withAndroidManifestUpdate} from 'expo-alternate-app-icons/plugin/build/android/withAndroidManifestUpdate';
import {withAlternateAppIconsGenerator} from 'expo-alternate-app-icons/plugin/build/ios/withAlternateAppIconsGenerator';
import {withXcodeProjectUpdate} from 'expo-alternate-app-icons/plugin/build/ios/withXcodeProjectUpdate';
import type {ExpoConfig} from 'expo/config';
import {aliasEnding, ALTERNATE_ICONS} from '../src/platform/device/appIcon.types';

function iconsNamed(nameOf: (icon: (typeof ALTERNATE_ICONS)[number]) => string) {
  const icons = ALTERNATE_ICONS.map((icon) => {
    const path = `./assets/img/appIcons/${icon.picture}.png`;
    return {name: nameOf(icon), ios: path, android: {foregroundImage: path, backgroundColor: '#FFFFFF'}};
  });
  return {icons, names: icons.map(({name}) => name)};
}

/**
 * Puts the icons that a user may choose into both projects. It takes the library's steps one by one, because its whole
 * plugin knows only one name for an icon, and writes into `node_modules` whenever the configuration is read.
 */
export function withAlternateIcons(config: ExpoConfig) {
  const ios = iconsNamed((icon) => icon.ios);
  const android = iconsNamed((icon) => aliasEnding(icon.android));
  const forIos = withXcodeProjectUpdate(withAlternateAppIconsGenerator(config, ios.icons), ios.names);
  return withAndroidManifestUpdate(withAdaptiveIconsGenerator(forIos, android.icons), android.names);
}
