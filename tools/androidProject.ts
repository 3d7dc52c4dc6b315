import {mkdirSync, writeFileSync} from 'node:fs';
import path from 'node:path';
import type {ExpoConfig} from 'expo/config';
import {
  AndroidConfig,
  withAndroidManifest,
  withAndroidStyles,
  withAppBuildGradle,
  withDangerousMod,
  withGradleProperties,
  withMainActivity,
  withMainApplication,
} from 'expo/config-plugins';
import {KEPT_SETTINGS} from './nativeSettings';

/** What the Android project needs and Expo's configuration has no word for. */
export function withAndroidProject(config: ExpoConfig, isRelease: boolean) {
  const activity = withNewestIntent(withLightTheme(withManifestEntries(config)));
  const project = withMemory(withRequestsSentOnce(withExtractionRules(activity)));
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
    application.$['android:dataExtractionRules'] = '@xml/data_extraction_rules';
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

const START_OF_SCRIPT = '    loadReactNative(this)\n';

// The client has no cache: React Native gives it to two of its clients, and here all would write into the same folder.
const CLIENT = `    OkHttpClientProvider.setOkHttpClientFactory {
      OkHttpClientProvider.createClientBuilder()
        .addInterceptor { chain ->
          val request = chain.request()
          chain.proceed(request.newBuilder().method(request.method, request.body?.let(::SentOnce)).build())
        }
        // HTTP/2 sends all requests to an address over one connection. Once the network has forgotten that, none arrives; and
        // a server may refuse those for another of its names.
        .protocols(listOf(Protocol.HTTP_1_1))
        // Some servers close an idle connection after 5 s. A phone without a network doesn't hear of it, and the next request
        // would be lost there.
        .connectionPool(ConnectionPool(5, 4, TimeUnit.SECONDS))
        // Where an address says nothing, the host's next one has its turn before the app gives up, mostly after 10 s or more.
        .connectTimeout(7, TimeUnit.SECONDS)
        // The app gives up on a request by itself, but nobody does on a picture, and five of them hold up all of their host.
        .readTimeout(60, TimeUnit.SECONDS)
        // A chat connection that breaks while a message is being compressed would end the app.
        .minWebSocketMessageToCompress(Long.MAX_VALUE)
        .dns(Ipv4First)
        .build()
    }
${START_OF_SCRIPT}`;

const SENT_ONCE = `
/** What can be read only once is not sent again. The client still tries each address until one takes the connection. */
private class SentOnce(private val body: RequestBody) : RequestBody() {
  override fun isOneShot() = true
  override fun contentType() = body.contentType()
  override fun contentLength() = body.contentLength()
  override fun writeTo(sink: BufferedSink) = body.writeTo(sink)
}

/** The client tries one address after the other, so a broken IPv6 route would hold up each new connection. */
private object Ipv4First : Dns {
  // Each has three turns: with one, a request would fail in every tunnel of some seconds.
  override fun lookup(hostname: String) = Dns.SYSTEM.lookup(hostname).sortedBy { it is Inet6Address }.let { it + it + it }
}
`;

const CLIENT_IMPORTS = `import android.app.Application
import com.facebook.react.modules.network.OkHttpClientProvider
import java.net.Inet6Address
import java.util.concurrent.TimeUnit
import okhttp3.ConnectionPool
import okhttp3.Dns
import okhttp3.Protocol
import okhttp3.RequestBody
import okio.BufferedSink
`;

/**
 * Android's HTTP client repeats by itself a request whose connection broke before the answer came, and so pays twice.
 * `fetch` asks this factory for its client, and by `fetch` goes all that the app sends; files are only downloaded.
 */
const withRequestsSentOnce = (config: ExpoConfig) =>
  withMainApplication(config, (project) => {
    const {contents} = project.modResults;
    if (!contents.includes(START_OF_SCRIPT)) throw new Error('The Android project starts its script in another way.');
    project.modResults.contents =
      contents.replace('import android.app.Application\n', CLIENT_IMPORTS).replace(START_OF_SCRIPT, CLIENT) + SENT_ONCE;
    return project;
  });

const EVERYTHING = ['root', 'file', 'database', 'sharedpref', 'external']
  .map((domain) => `    <exclude domain="${domain}" path="."/>`)
  .join('\n');

const EXTRACTION_RULES = `<?xml version="1.0" encoding="utf-8"?>
<data-extraction-rules>
  <cloud-backup>
${EVERYTHING}
  </cloud-backup>
  <device-transfer>
${EVERYTHING}
  </device-transfer>
</data-extraction-rules>
`;

/** From Android 12 on, `allowBackup` no longer stops a transfer, and the new phone would pass for the bound one. */
const withExtractionRules = (config: ExpoConfig) =>
  withDangerousMod(config, [
    'android',
    (project) => {
      const folder = path.join(project.modRequest.platformProjectRoot, 'app/src/main/res/xml');
      mkdirSync(folder, {recursive: true});
      writeFileSync(path.join(folder, 'data_extraction_rules.xml'), EXTRACTION_RULES);
      return project;
    },
  ]);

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
