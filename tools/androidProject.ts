import type {ExpoConfig} from 'expo/config';
import {AndroidConfig, withAndroidManifest, withAndroidStyles} from 'expo/config-plugins';

/** What the Android project needs and Expo's configuration has no word for. */
export const withAndroidProject = (config: ExpoConfig) => withLightTheme(withManifestEntries(config));

/** The app has no dark colours. Under the usual theme a phone in dark mode writes white on white where none is set. */
const withLightTheme = (config: ExpoConfig) =>
  withAndroidStyles(config, (project) => {
    const theme = project.modResults.resources.style?.find(({$}) => $.name === 'AppTheme');
    if (!theme) throw new Error('The Android project has no AppTheme.');
    theme.$.parent = 'Theme.AppCompat.Light.NoActionBar';
    // Some makers darken a light app by themselves, QR codes and all.
    theme.item.push({$: {name: 'android:forceDarkAllowed', 'tools:targetApi': '29'}, _: 'false'});
    return project;
  });

const withManifestEntries = (config: ExpoConfig) =>
  withAndroidManifest(config, (project) => {
    // The window is measured once, before the script can lock it. The script may still turn it later.
    AndroidConfig.Manifest.getMainActivityOrThrow(project.modResults).$['android:screenOrientation'] = 'portrait';
    // From Android 11 on, a link counts as "cannot be opened" unless its scheme is named here. Web views ask that before
    // they hand a link to a bank's, wallet's or messenger's app, and only the pages know those schemes.
    project.modResults.manifest.queries.push({
      intent: [{action: [{$: {'android:name': 'android.intent.action.VIEW'}}], data: [{$: {'android:scheme': '*'}}]}],
    });
    return project;
  });
