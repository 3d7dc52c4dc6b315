import assert from 'node:assert/strict';
import {cpSync, existsSync, mkdtempSync, readFileSync, rmSync, symlinkSync} from 'node:fs';
import {tmpdir} from 'node:os';
import path from 'node:path';
import {test} from 'node:test';
import {BRANDS} from '../../brands';
import {expo, exportScript} from './exportScript';

test('a brand built after another holds nothing of the first, and nothing of the gallery', async () => {
  const first = await exportScript('web', 'brand', {BRAND: 'hvxth', CIPHER_IV: 'iv-of-the-first!'});
  const second = await exportScript('web', 'brand', {BRAND: 'dormek'});
  const brandOf = (script: string) => /"appRecord":\{"name":"(\w+)"/.exec(script.replaceAll('\\"', '"'))?.[1];

  assert.deepEqual([brandOf(first), brandOf(second)], ['hvxth', 'dormek']);
  assert.ok(first.includes('iv-of-the-first!') && !second.includes('iv-of-the-first!'));
  assert.ok(!second.includes('Specimen'));
});

test('both native projects are generated for the chosen brand, also without hot updates', async (context) => {
  // In a copy, since generating replaces the projects that a developer may have here.
  const copy = mkdtempSync(path.join(tmpdir(), 'native-'));
  context.after(() => rmSync(copy, {recursive: true}));
  for (const name of ['package.json', 'app.config.ts', 'brands.ts', 'index.ts', 'tools', 'assets', 'src/platform'])
    cpSync(name, path.join(copy, name), {recursive: true});
  symlinkSync(path.resolve('node_modules'), path.join(copy, 'node_modules'), 'junction');

  await expo(['prebuild', copy, '--no-install'], {BRAND: 'sotrel', DEPLOYMENT_KEY_ANDROID: '', DEPLOYMENT_KEY_IOS: ''});

  const read = (file: string) => readFileSync(path.join(copy, file), 'utf8');
  assert.ok(read('android/app/build.gradle').includes(BRANDS.sotrel.bundleId));
  assert.ok(read('ios/Sotrel.xcodeproj/project.pbxproj').includes(BRANDS.sotrel.bundleId));
  assert.ok(existsSync(path.join(copy, 'ios/Podfile')));

  const manifest = read('android/app/src/main/AndroidManifest.xml');
  assert.match(manifest, /SYSTEM_ALERT_WINDOW" tools:node="remove"/);
  assert.match(manifest, /RECORD_AUDIO" tools:node="remove"/);
  assert.match(manifest, /android:screenOrientation="portrait"/);
  assert.match(manifest, /<queries>.*android:scheme="\*".*<\/queries>/s);
  assert.match(read('android/app/src/main/res/values/styles.xml'), /"AppTheme" parent="Theme.AppCompat.Light/);
  assert.match(read('android/gradle.properties'), /onesignal.disableLocation=true/);
});
