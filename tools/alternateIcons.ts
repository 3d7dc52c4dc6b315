import {readdirSync, readFileSync, writeFileSync} from 'node:fs';
import {createRequire} from 'node:module';
import path from 'node:path';
import {withAdaptiveIconsGenerator} from 'expo-alternate-app-icons/plugin/build/android/withAdaptiveIconsGenerator';
import {withAlternateAppIconsGenerator} from 'expo-alternate-app-icons/plugin/build/ios/withAlternateAppIconsGenerator';
import {withXcodeProjectUpdate} from 'expo-alternate-app-icons/plugin/build/ios/withXcodeProjectUpdate';
import type {ExpoConfig} from 'expo/config';
import {AndroidConfig, withAndroidManifest, withFinalizedMod} from 'expo/config-plugins';
import {aliasOf, ALTERNATE_ICONS} from '../src/platform/device/appIcon.types';

const iconsNamed = (nameOf: (icon: (typeof ALTERNATE_ICONS)[number]) => string) =>
  ALTERNATE_ICONS.map((icon) => {
    const file = `./assets/img/appIcons/${icon.picture}.png`;
    return {name: nameOf(icon), ios: file, android: {foregroundImage: file, backgroundColor: '#FFFFFF'}};
  });

/**
 * Puts the icons that a user may choose into both projects. It takes the library's steps one by one, because its whole
 * plugin knows only one name for an icon, and writes into `node_modules` whenever the configuration is read.
 */
export function withAlternateIcons(config: ExpoConfig) {
  const ios = iconsNamed((icon) => icon.ios);
  const names = ios.map(({name}) => name);
  const forIos = withOpaqueIcons(withXcodeProjectUpdate(withAlternateAppIconsGenerator(config, ios), names));
  return withIconAliases(
    withAdaptiveIconsGenerator(
      forIos,
      iconsNamed((icon) => icon.android),
    ),
  );
}

type Painter = (picture: Buffer) => {removeAlpha(): {toBuffer(): Promise<Buffer>}};

/** The App Store refuses an icon with an alpha channel, even an unused one. */
const withOpaqueIcons = (config: ExpoConfig) =>
  withFinalizedMod(config, [
    'ios',
    async (project) => {
      // Only here, since whoever just reads the configuration need not load it. And without its types, which would bring
      // Node's own timers into the app's.
      const sharp = createRequire(__filename)('sharp') as Painter;
      const folder = path.join(project.modRequest.platformProjectRoot, project.modRequest.projectName ?? '');
      const icons = readdirSync(folder, {recursive: true, encoding: 'utf8'}).filter((file) =>
        /icon_.*\.png$/.test(file),
      );
      for (const file of icons.map((icon) => path.join(folder, icon)))
        writeFileSync(file, await sharp(readFileSync(file)).removeAlpha().toBuffer());
      return project;
    },
  ]);

const IN_LAUNCHER = {
  action: [{$: {'android:name': 'android.intent.action.MAIN'}}],
  category: [{$: {'android:name': 'android.intent.category.LAUNCHER'}}],
};

/**
 * The launcher shows the one alias that is enabled. The main activity itself is never switched off, since links and
 * shortcuts aim at it.
 */
const withIconAliases = (config: ExpoConfig) =>
  withAndroidManifest(config, (project) => {
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(project.modResults);
    const isForLauncher = (filter: object) => JSON.stringify(filter).includes('android.intent.category.LAUNCHER');
    activity['intent-filter'] = activity['intent-filter']?.filter((filter) => !isForLauncher(filter));
    const icons = ['', ...ALTERNATE_ICONS.map(({android}) => android)];
    AndroidConfig.Manifest.getMainApplicationOrThrow(project.modResults)['activity-alias'] = icons.map((key) => ({
      $: {
        'android:name': `.${aliasOf(key)}`,
        'android:enabled': key ? 'false' : 'true',
        'android:exported': 'true',
        'android:icon': `@mipmap/ic_launcher${key && `_${key}`}`,
        'android:targetActivity': '.MainActivity',
      },
      'intent-filter': [IN_LAUNCHER],
    }));
    return project;
  });
