import {constants, createPublicKey, privateDecrypt} from 'node:crypto';
import {existsSync, readFileSync} from 'node:fs';
import {BRANDS, PLACEHOLDER} from '../brands';
import {BRAND_KEYS, type AppRecord, type Settings} from '../src/platform/appRecord.types';
import {VERSION} from '../src/platform/version';
import SETTING_NAMES from './settingNames';

export type Environment = {[Name in (typeof SETTING_NAMES)[number] | 'IS_PROJECT_COMMAND']?: string};

/** Harmless values that only the simulator knows. */
const SIMULATOR = {
  cipherKey: 'simulator-key-0123456789abcdefgh',
  cipherIv: 'simulator-iv-012',
  crashReportUrl: '/crash-reports',
};

/** Works out what a build is made with. Throws one sentence that names the setting at fault. */
export function readBuildSettings(env: Environment) {
  const name = BRAND_KEYS.find((key) => key === (env.BRAND || 'kestov'));
  if (!name) throw new Error(`BRAND must be one of ${BRAND_KEYS.join(', ')}.`);
  const brand = BRANDS[name];
  // "true" or "yes" must not pass for a debug build, which has the simulator's key.
  if (!['', '0', '1'].includes(env.RELEASE ?? '')) throw new Error('RELEASE must be 1, or be left out.');
  const isRelease = env.RELEASE === '1';
  if (env.API_HOST && !/^https?:\/\/\S+$/.test(env.API_HOST))
    throw new Error('API_HOST must be an address that begins with https:// or http://.');

  const appRecord: AppRecord = {name, displayName: name, subName: brand.subName, version: VERSION};
  const settings: Settings = {
    apiHost: (env.API_HOST ?? (isRelease ? brand.host : '')).replace(/\/+$/, ''),
    cipherKey: secret(env, 'CIPHER_KEY') ?? SIMULATOR.cipherKey,
    cipherIv: secret(env, 'CIPHER_IV') ?? SIMULATOR.cipherIv,
    deploymentKey: {
      android: env.DEPLOYMENT_KEY_ANDROID ?? '',
      ios: env.DEPLOYMENT_KEY_IOS ?? '',
    },
    crashReportUrl: env.CRASH_REPORT_URL ?? (isRelease ? '' : SIMULATOR.crashReportUrl),
    crashReportKey: env.CRASH_REPORT_KEY ?? '',
    fastTopUpPin: env.FAST_TOP_UP_PIN ?? '',
    pinChangeCode: env.PIN_CHANGE_CODE ?? '907340',
  };

  const hotUpdateKey = hotUpdateKeyOf(env);

  if (![16, 24, 32].includes(Buffer.byteLength(settings.cipherKey)))
    throw new Error('CIPHER_KEY must be 16, 24 or 32 bytes long.');
  if (Buffer.byteLength(settings.cipherIv) !== 16) throw new Error('CIPHER_IV must be 16 bytes long.');
  if (isRelease) {
    const unfit = Object.entries({
      'the bundle id in brands.ts': brand.bundleId.includes(PLACEHOLDER),
      'the scheme in brands.ts': brand.scheme.includes(PLACEHOLDER),
      'an https host': settings.apiHost.includes(PLACEHOLDER) || !settings.apiHost.startsWith('https://'),
      CIPHER_KEY: settings.cipherKey === SIMULATOR.cipherKey,
      CIPHER_IV: settings.cipherIv === SIMULATOR.cipherIv,
      // A hot update is code that runs with the user's session: a release takes only signed ones.
      HOT_UPDATE_PUBLIC_KEY: Object.values(settings.deploymentKey).some(Boolean) && !hotUpdateKey,
    }).flatMap(([setting, isUnfit]) => (isUnfit ? [setting] : []));
    if (unfit.length) throw new Error(`A release of ${name} still needs: ${unfit.join(', ')}.`);
  }
  return {brand, isRelease, appRecord, settings, hotUpdateKey};
}

/** The key as both phones' update clients read it: without the frame and the line breaks of its file, which it may come with. */
export function hotUpdateKeyOf({HOT_UPDATE_PUBLIC_KEY: text}: Environment) {
  if (!text) return undefined;
  const key = Buffer.from(text.replace(/-----[^-]+-----/g, ''), 'base64');
  try {
    if (createPublicKey({key, format: 'der', type: 'spki'}).asymmetricKeyType === 'rsa') return key.toString('base64');
  } catch {
    // It is no key at all.
  }
  throw new Error('HOT_UPDATE_PUBLIC_KEY must be what "openssl rsa -in KEY_FILE -pubout" prints.');
}

/** Phones install an update only over a lower build number. 1.2.3 is 1002003. */
export function buildNumberOf(appVersion: string) {
  if (!/^\d{1,3}\.\d{1,3}\.\d{1,3}$/.test(appVersion))
    throw new Error('VERSION in src/platform/version.ts must be three numbers below 1000, as in 1.2.3.');
  return appVersion.split('.').reduce((sum, number) => sum * 1000 + Number(number), 0);
}

/** The platform hands out key and IV as RSA blocks. They are opened here, so that the private key stays out of the app. */
function secret(env: Environment, name: 'CIPHER_KEY' | 'CIPHER_IV') {
  const encrypted = env[`${name}_ENCRYPTED`];
  if (!encrypted) return env[name];
  if (!env.CIPHER_RSA_KEY_FILE) throw new Error(`${name}_ENCRYPTED needs CIPHER_RSA_KEY_FILE.`);
  if (!existsSync(env.CIPHER_RSA_KEY_FILE)) throw new Error('CIPHER_RSA_KEY_FILE names no file.');
  // Node 20 refuses to remove PKCS#1 padding itself: 0, 2, at least eight other bytes, 0, the text.
  const key = {key: readFileSync(env.CIPHER_RSA_KEY_FILE), padding: constants.RSA_NO_PADDING};
  try {
    const block = privateDecrypt(key, Buffer.from(encrypted, 'base64'));
    const end = block.indexOf(0, 2);
    if (block.readUInt16BE() !== 2 || end < 10) throw new Error('The padding is wrong.');
    return block.subarray(end + 1).toString();
  } catch (cause) {
    throw new Error(`${name}_ENCRYPTED does not fit CIPHER_RSA_KEY_FILE.`, {cause});
  }
}
