// Gradle and Xcode evaluate `app.config.ts` again, and an IDE that was opened from the desktop lacks the shell's
// variables. So `npm run native` keeps its settings in a file, and the native builds go by that alone.
import {existsSync, readFileSync, writeFileSync} from 'node:fs';
import path from 'node:path';
import {readBuildSettings, type Environment} from './buildSettings';
import SETTING_NAMES from './settingNames';

export const KEPT_SETTINGS = '.native-settings.json';

const KEYSTORE_SETTINGS = [
  'ANDROID_KEYSTORE_FILE',
  'ANDROID_KEYSTORE_PASSWORD',
  'ANDROID_KEY_ALIAS',
  'ANDROID_KEY_PASSWORD',
] as const;

/** Throws one sentence that names the setting at fault, and then keeps nothing. */
export function keepNativeSettings(env: Environment) {
  const {isRelease, appRecord} = readBuildSettings(env);
  const missing = KEYSTORE_SETTINGS.filter((name) => !env[name]);
  if (isRelease && missing.length)
    throw new Error(`A release of ${appRecord.name} still needs: ${missing.join(', ')}.`);
  if (isRelease && !existsSync(env.ANDROID_KEYSTORE_FILE ?? ''))
    throw new Error('ANDROID_KEYSTORE_FILE names no file.');
  if (env.APPLE_TEAM_ID && !/^[A-Z\d]{10}$/.test(env.APPLE_TEAM_ID))
    throw new Error('APPLE_TEAM_ID must be ten capitals and digits.');

  const kept = SETTING_NAMES.map((name) => {
    const value = env[name];
    return [name, value && name.endsWith('_FILE') ? path.resolve(value) : value];
  });
  writeFileSync(KEPT_SETTINGS, JSON.stringify(Object.fromEntries(kept), null, 2), {mode: 0o600});
}

/** The settings of whoever evaluates the configuration: the shell's for the project's own commands, else the kept ones. */
export function settingsOfCaller(env: Environment, root: string): Environment {
  if (env.IS_PROJECT_COMMAND) return env;
  const file = path.join(root, KEPT_SETTINGS);
  if (existsSync(file)) return JSON.parse(readFileSync(file, 'utf8')) as Environment;
  if (['android', 'ios'].some((project) => existsSync(path.join(root, project))))
    throw new Error(`${KEPT_SETTINGS} is missing; generate the native projects again with "npm run native".`);
  return env;
}
