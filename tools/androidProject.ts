import type {ExpoConfig} from 'expo/config';
import {
  AndroidConfig,
  withAndroidManifest,
  withAndroidStyles,
  withAppBuildGradle,
  withGradleProperties,
  withMainActivity,
} from 'expo/config-plugins';
import {KEPT_SETTINGS} from './nativeSettings';

/** What the Android project needs and Expo's configuration has no word for. */
export function withAndroidProject(config: ExpoConfig, isRelease: boolean) {
  const project = withMemory(withNewestIntent(withLightTheme(withManifestEntries(config))));
  return isRelease ? withReleaseKey(project) : project;
}

/** Checking a release needs more than the template allows, and else ends in "OutOfMemoryError: Metaspace". */
const withMemory = (config: ExpoConfig) =>
  withGradleProperties(config, (project) => {
    const limits = '-Xmx4096m -XX:MaxMetaspaceSize=1024m';
    AndroidConfig.BuildProperties.updateAndroidBuildProperty(project.modResults, 'org.gradle.jvmargs', limits);
    return project;
  });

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
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(project.modResults);
    application.$['android:dataExtractionRules'] = '@xml/thisapp_extraction_rules';
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(project.modResults).$;
    // The window is measured once, before the script can lock it. The script may still turn it later.
    activity['android:screenOrientation'] = 'portrait';
    // After each other change, such as of resolution or font, Android makes the activity anew beside a script that lives
    // on: an open game loses its credit, and no picture can be picked any more.
    activity['android:configChanges'] +=
      '|density|fontScale|fontWeightAdjustment|colorMode|grammaticalGender|navigation|touchscreen|mcc|mnc';
    // Android 16 ignores that on tablets and unfolded phones, unless it is told not to.
    const upright = 'android.window.PROPERTY_COMPAT_ALLOW_RESTRICTED_RESIZABILITY';
    Object.assign(application, {property: [{$: {'android:name': upright, 'android:value': 'true'}}]});
    // From Android 11 on, the app sees no other one that it has not named. Whether a platform's own app is installed is
    // asked by names that only the server knows.
    project.modResults.manifest.queries.push({
      intent: [{action: [{$: {'android:name': 'android.intent.action.VIEW'}}], data: [{$: {'android:scheme': '*'}}]}],
    });
    return project;
  });

const START_OF_ACTIVITY = '    super.onCreate(null)\n  }\n';

const NEWEST_INTENT = `    // Android names the link or shortcut that once started the app again when it brings back what it had ended, and
    // when the user picks the app among the recent ones.
    val isFromHistory = intent.flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0
    if (savedInstanceState != null || isFromHistory) setIntent(Intent())
${START_OF_ACTIVITY}
  // The script hears of a link only while it runs; one that is just starting asks for it.
  override fun onNewIntent(intent: Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }
`;

const WAY_OUT = '  override fun invokeDefaultOnBackPressed() {\n';

const ONLY_TO_BACK = `${WAY_OUT}      // Newer versions would end an activity that a link or a notice has started, while its script lives on.
      if (moveTaskToBack(false)) return
`;

/** Else a phone that has ended the app opens an old link instead of the one that was just pressed. */
const withNewestIntent = (config: ExpoConfig) =>
  withMainActivity(config, (project) => {
    const {contents} = project.modResults;
    if (!contents.includes(START_OF_ACTIVITY) || !contents.includes(WAY_OUT))
      throw new Error('The Android project starts or leaves its activity in another way.');
    project.modResults.contents = contents
      .replace(START_OF_ACTIVITY, NEWEST_INTENT)
      .replace(WAY_OUT, ONLY_TO_BACK)
      .replace('import android.os.Bundle\n', 'import android.content.Intent\nimport android.os.Bundle\n');
    return project;
  });

const RELEASE_SIGNING = `signingConfigs {
        release {
            def kept = new groovy.json.JsonSlurper().parse(rootProject.file('../${KEPT_SETTINGS}'), 'UTF-8')
            storeFile file(kept.ANDROID_KEYSTORE_FILE)
            storePassword kept.ANDROID_KEYSTORE_PASSWORD
            keyAlias kept.ANDROID_KEY_ALIAS
            keyPassword kept.ANDROID_KEY_PASSWORD
        }`;

const DEBUG_KEY_IN_RELEASE = /(release \{\s*)(?:\/\/.*\s*)*signingConfig signingConfigs\.debug/;

/** The template signs with a key that everybody has, and so everybody could make an update of the app. */
const withReleaseKey = (config: ExpoConfig) =>
  withAppBuildGradle(config, (project) => {
    const {contents} = project.modResults;
    if (!DEBUG_KEY_IN_RELEASE.test(contents)) throw new Error('The Android project names no key for a release.');
    project.modResults.contents = contents
      .replace(DEBUG_KEY_IN_RELEASE, '$1signingConfig signingConfigs.release')
      .replace('signingConfigs {', RELEASE_SIGNING);
    return project;
  });
