// `npm run sign-update -- FOLDER KEY_FILE` signs a hot update for the phones whose build has HOT_UPDATE_PUBLIC_KEY.
import {createHash, createPrivateKey, createPublicKey, sign} from 'node:crypto';
import {existsSync, readdirSync, readFileSync, writeFileSync} from 'node:fs';
import path from 'node:path';
import {VERSION} from '../src/platform/version';
import {hotUpdateKeyOf, type Environment} from './buildSettings';

/** Phones look for the signature in a folder of this name only. */
const FOLDER = 'CodePush';
const SIGNATURE = '.codepushrelease';
const SCRIPTS = ['index.android.bundle', 'main.jsbundle'];

const hashOf = (data: string | Uint8Array) => createHash('sha256').update(data).digest('hex');

/** Phones and the service reckon it from what they were sent, each by itself, and compare. */
function contentHash(folder: string) {
  const names = readdirSync(folder, {recursive: true, withFileTypes: true})
    .filter((entry) => entry.isFile() && ![SIGNATURE, '.DS_Store'].includes(entry.name))
    .map((entry) => path.relative(folder, path.join(entry.parentPath, entry.name)).replaceAll(path.sep, '/'));
  // Other letters are read and sorted differently, and the update would then be refused.
  const strange = names.find((name) => /[^ -~]/.test(name));
  if (strange) throw new Error(`The file name ${strange} must do with English letters and plain signs.`);
  const lines = names.map((name) => `${FOLDER}/${name}:${hashOf(readFileSync(path.join(folder, name)))}`);
  return hashOf(JSON.stringify(lines.sort()));
}

function readKey(file: string) {
  if (!existsSync(file)) throw new Error(`There is no key file "${file}".`);
  try {
    return createPrivateKey(readFileSync(file));
  } catch (cause) {
    throw new Error(`${file} holds no private key that can be read.`, {cause});
  }
}

/** Throws one sentence that says what is wrong, and then signs nothing. */
export function signUpdate(folderName: string, keyFile: string, env: Environment) {
  const folder = path.resolve(folderName);
  if (path.basename(folder) !== FOLDER)
    throw new Error(`The folder must be named ${FOLDER}: phones look for the signature in no other.`);
  if (SCRIPTS.filter((script) => existsSync(path.join(folder, script))).length !== 1)
    throw new Error(`${folderName} must hold one script, ${SCRIPTS.join(' or ')}.`);

  const key = readKey(keyFile);
  const expected = hotUpdateKeyOf(env);
  if (!expected) throw new Error('HOT_UPDATE_PUBLIC_KEY is missing; phones take only what fits that of their build.');
  if (createPublicKey(key).export({format: 'der', type: 'spki'}).toString('base64') !== expected)
    throw new Error(`${keyFile} does not fit HOT_UPDATE_PUBLIC_KEY.`);

  const part = (value: object) => Buffer.from(JSON.stringify(value)).toString('base64url');
  const signed = `${part({alg: 'RS256', typ: 'JWT'})}.${part({claimVersion: '1.0.0', contentHash: contentHash(folder)})}`;
  const signature = sign('sha256', Buffer.from(signed), key).toString('base64url');
  writeFileSync(path.join(folder, SIGNATURE), `${signed}.${signature}`);
}

if (require.main === module) {
  const [folder = '', keyFile = ''] = process.argv.slice(2);
  try {
    signUpdate(folder, keyFile, process.env);
    console.log(`${folder} is signed. Publish it under the description ${VERSION}.`);
  } catch (error) {
    console.error(error instanceof Error ? error.message : error);
    process.exitCode = 1;
  }
}
