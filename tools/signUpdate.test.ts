/*
 * Signs a small update in a temporary folder with a fresh RSA key, then reads the signature file
 * back and checks it with Node's own verify. The refusal cases reuse that folder and key, each
 * spoiling one condition and matching the message thrown. Everything is written below one root,
 * which is removed at the end.
 */
import {generateKeyPairSync, verify} from 'node:crypto';
import {mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync} from 'node:fs';
import {tmpdir} from 'node:os';
import path from 'node:path';
import {signUpdate} from './signUpdate';

const keyPair = () =>
  generateKeyPairSync('rsa', {
    modulusLength: 2048,
    publicKeyEncoding: {type: 'spki', format: 'pem'},
    privateKeyEncoding: {type: 'pkcs8', format: 'pem'},
  });
const {publicKey, privateKey} = keyPair();

const root = mkdtempSync(path.join(tmpdir(), 'update-'));
afterAll(() => rmSync(root, {recursive: true}));

function write(name: string, text = '') {
  const file = path.join(root, name);
  mkdirSync(path.dirname(file), {recursive: true});
  writeFileSync(file, text);
  return file;
}

const keyFile = write('private.pem', privateKey);
const UPDATE = {
  'index.android.bundle': 'script',
  'assets/icon': 'a',
  'assets/icon.png': 'b',
  'assets/icon@2x.png': 'c',
  'assets/Icon.png': 'd',
  "assets/_it's (1) & +.png": 'e',
  'raw/empty': '',
};
for (const [name, text] of Object.entries(UPDATE)) write(`CodePush/${name}`, text);
const folder = path.join(root, 'CodePush');

// All three forms must reduce to the same base64 text, or signUpdate would refuse the key as one
// that does not fit.
test.each([
  ['as its file has it', publicKey],
  ['with the line ends of Windows', publicKey.replaceAll('\n', '\r\n')],
  ['without its frame', publicKey.replace(/-----[^-]+-----|\n/g, '')],
])('a phone can check the signature, where its key was given %s', (_, key) => {
  // Neither counts: the one is Finder's, the other an earlier signature.
  for (const name of ['raw/.DS_Store', '.codepushrelease']) write(`CodePush/${name}`, 'old');
  signUpdate(folder, keyFile, {HOT_UPDATE_PUBLIC_KEY: key});
  const [header, claims = '', signature = ''] = readFileSync(path.join(folder, '.codepushrelease'), 'utf8').split('.');
  expect(verify('sha256', Buffer.from(`${header}.${claims}`), publicKey, Buffer.from(signature, 'base64url'))).toBe(
    true,
  );
  // Both phones' clients have accepted these files under this hash.
  const contentHash = 'ce280acde2945f567988ceadba01d9a2e4526d4bc5db473d7ebc4f2907fcdac8';
  // The hash depends on file names and contents but not on the key, so it stays fixed although
  // each run makes new keys. Changing UPDATE changes it.
  expect(JSON.parse(Buffer.from(claims, 'base64url').toString())).toEqual({claimVersion: '1.0.0', contentHash});
});

// signUpdate stops at its first failed check, so each case must satisfy the checks before its own;
// that is why the early ones can pass an empty environment.
test.each<[string, () => unknown, RegExp]>([
  ['a folder of another name', () => signUpdate(path.join(folder, 'raw'), keyFile, {}), /must be named CodePush/],
  ['a folder without a script', () => signUpdate(path.join(root, 'no/CodePush'), keyFile, {}), /must hold one script/],
  ['no key file', () => signUpdate(folder, '', {}), /no key file/],
  ['a public key', () => signUpdate(folder, write('public.pem', publicKey), {}), /holds no private key/],
  ['no key to check it with', () => signUpdate(folder, keyFile, {}), /HOT_UPDATE_PUBLIC_KEY is missing/],
  [
    'the key of other phones',
    () => signUpdate(folder, keyFile, {HOT_UPDATE_PUBLIC_KEY: keyPair().publicKey}),
    /does not fit HOT_UPDATE_PUBLIC_KEY/,
  ],
  [
    'a name that phones read differently',
    () => {
      // File names are checked last, while hashing, so this folder also needs a script and a
      // fitting key.
      const strange = write('strange/CodePush/ảnh.png');
      write('strange/CodePush/main.jsbundle');
      return signUpdate(path.dirname(strange), keyFile, {HOT_UPDATE_PUBLIC_KEY: publicKey});
    },
    /ảnh\.png must do with English letters/,
  ],
])('%s is refused in one sentence', (_, signing, sentence) => {
  expect(signing).toThrow(sentence);
});
