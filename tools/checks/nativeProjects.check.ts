import assert from 'node:assert/strict';
import {execFile} from 'node:child_process';
import {generateKeyPairSync} from 'node:crypto';
import {cpSync, existsSync, mkdtempSync, readFileSync, rmSync, symlinkSync, writeFileSync} from 'node:fs';
import {tmpdir} from 'node:os';
import path from 'node:path';
import {test, type TestContext} from 'node:test';
import {promisify} from 'node:util';
import sharp from 'sharp';
import {BRANDS} from '../../brands';
import type {AppRecord, Settings} from '../../src/platform/appRecord.types';
import {VERSION} from '../../src/platform/version';
import {buildNumberOf, type Environment} from '../buildSettings';
import {KEPT_SETTINGS} from '../nativeSettings';

type Embedded = {extra: {appRecord: AppRecord; settings: Settings}};
type Linked = {modules: {projects: {name: string; sourceDir: string}[]}[]};

const EMBEDDED = 'android/app.config';
const MANIFEST = 'android/app/src/main/AndroidManifest.xml';

const {publicKey} = generateKeyPairSync('rsa', {modulusLength: 2048});

const RELEASE = {
  BRAND: 'dormek',
  RELEASE: '1',
  API_HOST: 'https://config.dormek.test',
  CIPHER_KEY: 'key-of-a-release',
  CIPHER_IV: 'iv-of-a-release!',
  APPLE_TEAM_ID: 'ABCDE12345',
  GAME_APP_SCHEMES: 'reels, slots://',
  HOT_UPDATE_PUBLIC_KEY: publicKey.export({type: 'spki', format: 'pem'}).toString(),
  ANDROID_KEYSTORE_FILE: 'release.keystore',
  ANDROID_KEYSTORE_PASSWORD: 'store-secret',
  ANDROID_KEY_ALIAS: 'upload',
  ANDROID_KEY_PASSWORD: 'key-secret',
};

/** A copy, since generating replaces the projects that a developer may have here. */
function copyOfProject(context: TestContext) {
  const root = mkdtempSync(path.join(tmpdir(), 'native-'));
  context.after(() => rmSync(root, {recursive: true}));
  const inCopy = (file: string) => path.join(root, file);
  for (const name of [
    'package.json',
    'app.config.ts',
    'brands.ts',
    'index.ts',
    'tools',
    'assets',
    'modules',
    'src/platform',
  ])
    cpSync(name, inCopy(name), {recursive: true});
  symlinkSync(path.resolve('node_modules'), inCopy('node_modules'), 'junction');

  const read = (file: string) => readFileSync(inCopy(file), 'utf8');
  const node = (args: string[], env: Environment = {}) =>
    promisify(execFile)(process.execPath, args, {
      cwd: root,
      env: {PATH: process.env.PATH, HOME: root, NODE_ENV: 'production', ...env},
    });
  return {
    inCopy,
    read,
    node,
    generate: (env: Environment) => node(['--import', 'tsx', 'tools/native.ts'], env),
    linkedModules: async () =>
      (
        await node([
          'node_modules/expo-modules-autolinking/bin/expo-modules-autolinking.js',
          'resolve',
          '--platform',
          'android',
          '--json',
        ])
      ).stdout,
    /** By the script that Gradle and Xcode run for it. */
    embedded: async (env?: Environment) => {
      await node(['node_modules/expo-constants/scripts/getAppConfig.js', root, 'android'], env);
      return (JSON.parse(read(EMBEDDED)) as Embedded).extra;
    },
  };
}

test('the projects of a debug build hold the brand and what the features need', async (context) => {
  const {inCopy, read, node, generate, embedded, linkedModules} = copyOfProject(context);
  // What is not kept for the native build must not shape its project either.
  writeFileSync(inCopy('.env'), 'APPLE_TEAM_ID=STRAY12345\n');
  await generate({BRAND: 'sotrel'});
  const xcodeProject = read('ios/Sotrel.xcodeproj/project.pbxproj');
  const infoList = read('ios/Sotrel/Info.plist');
  const manifest = read(MANIFEST);

  assert.ok(read('android/app/build.gradle').includes(BRANDS.sotrel.bundleId));
  assert.ok(xcodeProject.includes(BRANDS.sotrel.bundleId));
  assert.ok(existsSync(inCopy('ios/Podfile')));
  assert.deepEqual((await embedded()).settings.deploymentKey, {android: '', ios: ''});

  for (const permission of ['SYSTEM_ALERT_WINDOW', 'MODIFY_AUDIO_SETTINGS'])
    assert.ok(manifest.includes(`.${permission}" tools:node="remove"/>`));
  assert.doesNotMatch(manifest, /FOREGROUND_SERVICE_MEDIA_PLAYBACK/);
  for (const permission of ['CAMERA', 'RECORD_AUDIO', 'REQUEST_INSTALL_PACKAGES'])
    assert.ok(manifest.includes(`.${permission}"/>`));
  assert.match(manifest, /android:screenOrientation="portrait"/);
  // Where it is true, Android 13 to 15 close the app at Back instead of its screen.
  assert.match(manifest, /android:enableOnBackInvokedCallback="false"/);
  assert.match(manifest, /<queries>.*android:scheme="\*".*<\/queries>/s);
  assert.ok(manifest.includes(`android:scheme="${BRANDS.sotrel.scheme}"`));
  // Of eleven icons the launcher shows one. Links and shortcuts aim at the activity behind them, which stays on.
  const enabled = /<activity-alias android:name=".MainActivity(\w+)" android:enabled="(\w+)"/g;
  const aliases = [...manifest.matchAll(enabled)].map(([, name, isOn]) => `${name} ${isOn}`);
  assert.deepEqual([aliases.length, aliases.at(0), aliases.at(-1)], [11, 'Brand true', 'Icon10 false']);
  assert.equal(manifest.match(/category.LAUNCHER/g)?.length, 11);
  const linked = await linkedModules();
  for (const part of ['ThisAppModule', 'PlainKeyboardPackage']) assert.ok(linked.includes(part), part);
  // Gradle compiles nothing while one of them has no version.
  const withoutVersion = (JSON.parse(linked) as Linked).modules
    .flatMap(({projects}) => projects)
    .filter(({sourceDir}) => !/^\s*versionName ['"]/m.test(readFileSync(`${sourceDir}/build.gradle`, 'utf8')));
  assert.deepEqual(withoutVersion, []);
  const packageFolder = BRANDS.sotrel.bundleId.replaceAll('.', '/');
  const source = (file: string) => read(`android/app/src/main/java/${packageFolder}/${file}.kt`);
  assert.match(source('MainActivity'), /LAUNCHED_FROM_HISTORY.*onNewIntent.*setIntent\(intent\)/s);
  // Where the activity ends or is made anew beside its script, the user loses what he has there.
  assert.match(
    source('MainActivity'),
    /invokeDefaultOnBackPressed\(\) \{\s*\/\/.*\s*if \(moveTaskToBack\(false\)\) return/,
  );
  assert.match(manifest, /configChanges="(?=.*\|density)(?=.*\|fontScale)(?=.*\|locale)[^"]*" android:launchMode/);
  // Without this, or with a `fetch` that has its client from elsewhere, the phone may send a payment twice.
  assert.ok(linked.includes('"app.thisapp.HttpClientPackage"'));
  assert.ok(source('MainApplication').includes('ApplicationLifecycleDispatcher.onApplicationCreate(this)'));
  const fetchModule = 'node_modules/expo/android/src/main/java/expo/modules/fetch/ExpoFetchModule.kt';
  assert.match(read(fetchModule), /client by lazy \{\s*OkHttpClientProvider\.createClient\(/);
  // Where the script and the client name it apart, a payment can go out hours after its press.
  const [, limit] = /SEND_BEFORE = '(\w+)'/.exec(read('src/platform/device/fetchWithin.ts')) ?? [];
  const ownClient = 'modules/this-app/android/src/main/java/app/thisapp/HttpClientPackage.kt';
  assert.ok(read(ownClient).includes(`SEND_BEFORE = "${limit}"`));
  assert.match(manifest, /ALLOW_RESTRICTED_RESIZABILITY" android:value="true"/);
  for (const resource of ['mipmap-anydpi-v26/ic_launcher.xml', 'drawable-xhdpi/ic_stat_onesignal_default.png'])
    assert.ok(existsSync(inCopy(`android/app/src/main/res/${resource}`)), resource);
  assert.ok(existsSync(inCopy('ios/Sotrel/Images.xcassets/icon_ten.appiconset')));
  assert.match(xcodeProject, /ALTERNATE_APPICON_NAMES.*icon_ten/s);
  assert.match(manifest, /android:allowBackup="false".*android:dataExtractionRules="@xml\/thisapp_extraction_rules"/);
  assert.match(
    read('modules/this-app/android/src/main/res/xml/thisapp_extraction_rules.xml'),
    /<device-transfer>.*"file".*"database".*<\/device-transfer>/s,
  );
  assert.match(read('android/app/src/main/res/values/styles.xml'), /"AppTheme" parent="Theme.AppCompat.Light/);
  assert.match(read('android/gradle.properties'), /onesignal.disableLocation=true/);

  for (const use of ['Camera', 'Microphone', 'PhotoLibrary', 'PhotoLibraryAdd'])
    assert.match(infoList, new RegExp(`NS${use}UsageDescription</key>\\s*<string>(?!Allow )`));
  assert.match(read('ios/Sotrel/Supporting/th.lproj/InfoPlist.strings'), /"NSCameraUsageDescription" = "กล้อง/);
  assert.match(read('ios/Sotrel/Supporting/en.lproj/InfoPlist.strings'), /"NSCameraUsageDescription" = "The camera/);
  assert.ok(infoList.includes(`<string>${BRANDS.sotrel.scheme}</string>`));
  assert.match(infoList, /UISceneDelegateClassName<\/key>\s*<string>\$\(PRODUCT_MODULE_NAME\)\.SceneDelegate</);
  // Else the cards could not say whether the status bar shows.
  assert.match(infoList, /UIViewControllerBasedStatusBarAppearance<\/key>\s*<true/);
  assert.match(infoList, /ITSAppUsesNonExemptEncryption<\/key>\s*<false/);
  const otherIcon = await sharp(inCopy('ios/Sotrel/Images.xcassets/icon_ten.appiconset/ic_camera.png')).metadata();
  assert.deepEqual([otherIcon.width, otherIcon.hasAlpha], [1024, false]);
  // An update whose script can't run is taken back only while the library goes by what is written here.
  const startOfScript = /FactoryProvider.*"CODE_PUSH_PENDING_UPDATE".*"isLoading".*CodePush\(\).*CodePush\.bundleURL/s;
  assert.match(read('ios/Sotrel/AppDelegate.swift'), startOfScript);
  const updates = read('node_modules/@revopush/react-native-code-push/ios/CodePush/CodePush.m');
  assert.match(updates, /PendingUpdateKey = @"CODE_PUSH_PENDING_UPDATE".*PendingUpdateIsLoadingKey = @"isLoading"/s);
  // Once the push plugin finds Expo by itself, `tools/pushPluginName.ts` can go.
  await assert.rejects(node(['--eval', 'require("onesignal-expo-plugin")']), /config-plugins\.js/);
  // By this `hotUpdate.ts` tells an update that has failed from one that was never downloaded.
  assert.match(updates, /FailedUpdatesKey = @"CODE_PUSH_FAILED_UPDATES"/);
  assert.equal(new Set(xcodeProject.match(/IPHONEOS_DEPLOYMENT_TARGET = .*/g)).size, 1);
  assert.doesNotMatch(xcodeProject, /Team = undefined|STRAY12345/i);
});

test('a release keeps its settings for an IDE, and is signed with its own key', async (context) => {
  const {inCopy, read, node, generate, embedded} = copyOfProject(context);
  writeFileSync(inCopy('brands.ts'), read('brands.ts').replaceAll('${PLACEHOLDER}', 'owner'));
  const isRefused = (env: Environment, stderr: string) => assert.rejects(generate({...RELEASE, ...env}), {stderr});

  await isRefused({ANDROID_KEY_ALIAS: ''}, 'A release of dormek still needs: ANDROID_KEY_ALIAS.\n');
  await isRefused({}, 'ANDROID_KEYSTORE_FILE names no file.\n');
  writeFileSync(inCopy(RELEASE.ANDROID_KEYSTORE_FILE), '');
  await isRefused({APPLE_TEAM_ID: 'mine'}, 'APPLE_TEAM_ID must be ten capitals and digits.\n');
  await generate(RELEASE);

  const {appRecord, settings} = await embedded({BRAND: 'yexa'});
  assert.deepEqual(
    [appRecord.name, settings.apiHost, settings.cipherKey],
    ['dormek', RELEASE.API_HOST, RELEASE.CIPHER_KEY],
  );
  const ownCommand = await node(['tools/expo.mjs', 'config', '--json']);
  assert.equal((JSON.parse(ownCommand.stdout) as Embedded).extra.appRecord.name, 'kestov');

  const gradle = read('android/app/build.gradle');
  assert.match(gradle, /buildTypes \{.*release \{.*signingConfig signingConfigs\.release/s);
  assert.ok(gradle.includes(`versionCode ${buildNumberOf(VERSION)}\n`));
  assert.doesNotMatch(gradle + read(EMBEDDED), /-secret/);
  const properties = read('android/gradle.properties');
  assert.match(properties, /^reactNativeArchitectures=armeabi-v7a,arm64-v8a$/m);
  assert.match(properties, /^expo.useLegacyPackaging=true$/m);
  assert.match(properties, /^android.enableMinifyInReleaseBuilds=false$/m);
  assert.deepEqual(properties.match(/^org.gradle.jvmargs=.*/gm), [
    'org.gradle.jvmargs=-Xmx4096m -XX:MaxMetaspaceSize=1024m',
  ]);
  const infoList = read('ios/Dormek/Info.plist');
  assert.match(infoList, new RegExp(`CFBundleVersion</key>\\s*<string>${buildNumberOf(VERSION)}<`));
  assert.match(infoList, /QueriesSchemes<\/key>\s*<array>\s*<string>reels<\/string>\s*<string>slots<\/string>/);
  const updateKey = publicKey.export({type: 'spki', format: 'der'}).toString('base64');
  for (const resource of [infoList, read('android/app/src/main/res/values/strings.xml')])
    assert.ok(resource.includes(`>${updateKey}<`));
  assert.match(read('ios/.xcode.env'), /^export SOURCEMAP_FILE=/m);
  const teams = read('ios/Dormek.xcodeproj/project.pbxproj').match(/DEVELOPMENT_TEAM = .*/g) ?? [];
  assert.deepEqual([teams.length, teams.every((line) => line.includes(RELEASE.APPLE_TEAM_ID))], [4, true]);

  rmSync(inCopy(KEPT_SETTINGS));
  await assert.rejects(embedded(), /generate the native projects again/);
});
