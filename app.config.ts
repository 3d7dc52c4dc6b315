import 'tsx/cjs';
import type {ExpoConfig} from 'expo/config';
import {readBuildSettings} from './tools/buildSettings';

const {brand, isRelease, appRecord, settings} = readBuildSettings(process.env);
const icon = `./assets/img/appIcons/${appRecord.name}.png`;
const favicon = `./assets/img/appIcons/${appRecord.name}-favicon.png`;

const hotUpdates = (deploymentKey: string) => ({
  CodePushDeploymentKey: deploymentKey,
  CodePushServerUrl: process.env.HOT_UPDATE_URL ?? 'https://api.revopush.org',
  CodePushPublicKey: process.env.HOT_UPDATE_PUBLIC_KEY,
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
  // The app locks itself upright; games and web pages may turn it.
  orientation: 'default',
  ios: {bundleIdentifier: brand.bundleId, supportsTablet: true, requireFullScreen: true},
  // A backup would carry the login record and the chats off the phone.
  android: {package: brand.bundleId, allowBackup: false, permissions: ['REQUEST_INSTALL_PACKAGES']},
  web: {favicon, output: 'single', bundler: 'metro'},
  plugins: [
    'expo-asset',
    'expo-sqlite',
    'expo-localization',
    ['expo-splash-screen', {image: icon, imageWidth: 96, backgroundColor: '#FFFFFF'}],
    ['expo-screen-orientation', {initialOrientation: 'PORTRAIT_UP'}],
    ['expo-quick-actions', {androidIcons: {scanning: shortcutIcon('scanning'), modular: shortcutIcon('modular')}}],
    [
      'expo-camera',
      {cameraPermission: 'The camera scans QR codes and takes pictures that you send.', recordAudioAndroid: false},
    ],
    [
      'expo-media-library',
      {
        photosPermission: 'You choose pictures from your album to send or to show in your profile.',
        savePhotosPermission: 'QR codes and pictures are saved to your album.',
        // Android's own picker needs no right to read the album.
        granularPermissions: [],
      },
    ],
    ['expo-image-picker', {microphonePermission: false}],
    ['onesignal-expo-plugin', {mode: isRelease ? 'production' : 'development'}],
    [
      '@revopush/expo-code-push-plugin',
      {android: hotUpdates(settings.deploymentKey.android), ios: hotUpdates(settings.deploymentKey.ios)},
    ],
  ],
  extra: {appRecord, settings},
};

export default config;
