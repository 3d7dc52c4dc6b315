import 'tsx/cjs';
import type {ExpoConfig} from 'expo/config';
import {withAlternateIcons} from './tools/alternateIcons';
import {withAndroidProject} from './tools/androidProject';
import {buildNumberOf, readBuildSettings} from './tools/buildSettings';
import {withIosProject} from './tools/iosProject';
import {settingsOfCaller} from './tools/nativeSettings';
import {ENGLISH_REASONS, permissionLocales} from './tools/permissionTexts';
import './tools/pushPluginName';

const OLDEST_IOS = '16.4';

const env = settingsOfCaller(process.env, __dirname);
const {brand, isRelease, appRecord, settings, hotUpdateKey} = readBuildSettings(env);
const buildNumber = buildNumberOf(appRecord.version);
const icon = `./assets/img/appIcons/${appRecord.name}.png`;
const favicon = `./assets/img/appIcons/${appRecord.name}-favicon.png`;
const noticeIcon = `./assets/img/appIcons/${appRecord.name}-notice.png`;

const microphonePermission = ENGLISH_REASONS.microphone;

const hotUpdates = (deploymentKey: string) => ({
  // The native client cannot be built without a key. The app goes by `settings`, and then never asks the service.
  CodePushDeploymentKey: deploymentKey || 'none',
  CodePushServerUrl: env.HOT_UPDATE_URL ?? 'https://api.revopush.org',
  CodePushPublicKey: hotUpdateKey,
});

const shortcutIcon = (name: string) => ({
  foregroundImage: `./assets/img/shortcuts/${name}.png`,
  backgroundColor: '#FFFFFF',
});

const config: ExpoConfig = {
  name: appRecord.subName,
  slug: appRecord.name,
  version: appRecord.version,
  scheme: brand.scheme,
  icon,
  locales: permissionLocales,
  // The app locks itself upright; games and web pages may turn it.
  orientation: 'default',
  ios: {
    bundleIdentifier: brand.bundleId,
    buildNumber: String(buildNumber),
    appleTeamId: env.APPLE_TEAM_ID || undefined,
    supportsTablet: true,
    requireFullScreen: true,
    infoPlist: {
      // What the system itself shows in the app, such as its share sheet, follows the phone's language.
      CFBundleAllowMixedLocalizations: true,
      // Only of these does an iPhone tell whether an app for them is installed.
      LSApplicationQueriesSchemes: env.GAME_APP_SCHEMES?.match(/[\w+.-]+/g) ?? [],
    },
    // It encrypts only with published methods, to protect its own connections. Else every upload asks.
    config: {usesNonExemptEncryption: false},
  },
  android: {
    package: brand.bundleId,
    versionCode: buildNumber,
    adaptiveIcon: {foregroundImage: icon, backgroundColor: '#FFFFFF'},
    // A backup would carry the login record, the device id and the chats off the phone; `androidProject.ts` keeps them out
    // of a transfer to a new one as well. An iPhone's backup does hold the Documents folder, with chats and device id.
    allowBackup: false,
    permissions: ['REQUEST_INSTALL_PACKAGES'],
    blockedPermissions: [
      // The project's template asks to draw over other apps, which banking apps take for a sign of malware.
      'android.permission.SYSTEM_ALERT_WINDOW',
      // With it every web page in the app could listen, without a question, once the app may record voice messages.
      'android.permission.MODIFY_AUDIO_SETTINGS',
    ],
  },
  web: {favicon, output: 'single', bundler: 'metro'},
  plugins: [
    [
      'expo-build-properties',
      {
        ios: {deploymentTarget: OLDEST_IOS},
        android: isRelease
          ? {
              // Users download the package itself: compressed, and without the processors that only emulators have.
              buildArchs: ['armeabi-v7a', 'arm64-v8a'],
              useLegacyPackaging: true,
              // Else the build removes and renames native code, and what is found by its name may be missing. Nobody has tried
              // that yet, least of all with a hot update.
              enableMinifyInReleaseBuilds: false,
            }
          : {},
      },
    ],
    'expo-asset',
    'expo-sqlite',
    // No language of the app runs from right to left, so a phone that does must not mirror it.
    ['expo-localization', {supportsRTL: false}],
    ['expo-splash-screen', {image: icon, imageWidth: 96, backgroundColor: '#FFFFFF'}],
    ['expo-screen-orientation', {initialOrientation: 'PORTRAIT_UP'}],
    ['expo-quick-actions', {androidIcons: {scanning: shortcutIcon('scanning'), modular: shortcutIcon('modular')}}],
    ['expo-camera', {cameraPermission: ENGLISH_REASONS.camera, microphonePermission}],
    [
      'expo-media-library',
      {
        photosPermission: ENGLISH_REASONS.photos,
        savePhotosPermission: ENGLISH_REASONS.savePhotos,
        // Android's own picker needs no right to read the album.
        granularPermissions: [],
      },
    ],
    ['expo-image-picker', {microphonePermission}],
    ['expo-audio', {microphonePermission, enableBackgroundPlayback: false}],
    [
      'onesignal-expo-plugin',
      {
        mode: isRelease ? 'production' : 'development',
        disableLocation: true,
        iPhoneDeploymentTarget: OLDEST_IOS,
        smallIcons: [noticeIcon],
      },
    ],
    [
      '@revopush/expo-code-push-plugin',
      {android: hotUpdates(settings.deploymentKey.android), ios: hotUpdates(settings.deploymentKey.ios)},
    ],
  ],
  extra: {appRecord, settings},
};

export default withAlternateIcons(withIosProject(withAndroidProject(config, isRelease)));
