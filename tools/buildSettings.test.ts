/*
 * Checks how build settings are read from an environment: which ones are refused, how a locked key
 * and IV are opened, and how versions become build numbers. Each environment is a plain object, so
 * the settings of the machine play no part.
 */
import {constants, generateKeyPairSync, publicEncrypt} from 'node:crypto';
import {mkdtempSync, rmSync, writeFileSync} from 'node:fs';
import {tmpdir} from 'node:os';
import path from 'node:path';
import {buildNumberOf, readBuildSettings} from './buildSettings';

// Each row is an environment and what its error must say. `package.json` exists but is no key,
// which leads to the decryption error. The full stop after CIPHER_IV shows that a release without
// deployment keys is not asked for an update key.
test.each([
  [{BRAND: 'other'}, /BRAND must be one of kestov/],
  [{RELEASE: 'true'}, /RELEASE must be 1/],
  [{API_HOST: 'config.test'}, /API_HOST must be/],
  [{CIPHER_KEY_ENCRYPTED: 'AAAA', CIPHER_RSA_KEY_FILE: 'package.json'}, /does not fit CIPHER_RSA_KEY_FILE/],
  [{CIPHER_KEY: 'short'}, /CIPHER_KEY must be/],
  [{CIPHER_IV: 'short'}, /CIPHER_IV must be/],
  [{CIPHER_KEY_ENCRYPTED: 'AAAA'}, /needs CIPHER_RSA_KEY_FILE/],
  [{RELEASE: '1'}, /still needs: the bundle id.*the scheme.*an https host, CIPHER_KEY, CIPHER_IV\./],
  [{RELEASE: '1', API_HOST: 'http://config.test'}, /an https host/],
  [{RELEASE: '1', DEPLOYMENT_KEY_IOS: 'key'}, /HOT_UPDATE_PUBLIC_KEY/],
  [{HOT_UPDATE_PUBLIC_KEY: 'public.pem'}, /HOT_UPDATE_PUBLIC_KEY must be/],
])('a build with %j is refused', (env, sentence) => {
  expect(() => readBuildSettings(env)).toThrow(sentence);
});

test('key and IV that come as RSA blocks are opened at build time', () => {
  const {publicKey, privateKey} = generateKeyPairSync('rsa', {modulusLength: 1024});
  // Locks with the padding that `secret` takes off by hand.
  const lock = (text: string) =>
    publicEncrypt({key: publicKey, padding: constants.RSA_PKCS1_PADDING}, Buffer.from(text)).toString('base64');
  const folder = mkdtempSync(path.join(tmpdir(), 'cipher-'));
  const file = path.join(folder, 'key.pem');
  writeFileSync(file, privateKey.export({type: 'pkcs1', format: 'pem'}));

  const {settings} = readBuildSettings({
    CIPHER_RSA_KEY_FILE: file,
    CIPHER_KEY_ENCRYPTED: lock('0123456789abcdef01234567'),
    CIPHER_IV_ENCRYPTED: lock('fedcba9876543210'),
  });
  rmSync(folder, {recursive: true});

  expect(settings).toMatchObject({cipherKey: '0123456789abcdef01234567', cipherIv: 'fedcba9876543210'});
  // The frame of the key file holds this word, so it would betray a private key that got into the
  // settings.
  expect(JSON.stringify(settings)).not.toContain('PRIVATE');
});

test('build numbers rise with the version', () => {
  // 1.0.10 gives (1 × 1000 + 0) × 1000 + 10 = 1000010. A last part of 1000 would give 1001000,
  // which is the number of 1.1.0.
  expect(['1.0.9', '1.0.10', '1.2.0', '2.0.0'].map(buildNumberOf)).toEqual([1000009, 1000010, 1002000, 2000000]);
  expect(() => buildNumberOf('1.0.1000')).toThrow(/three numbers below 1000/);
});
