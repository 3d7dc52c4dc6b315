import {createHash} from 'node:crypto';
import {readdirSync, readFileSync} from 'node:fs';
import {join, relative, sep} from 'node:path';
import {type Zippable, zipSync} from 'fflate';
import type {Area} from './area';
import {BASE_PREFIXES} from './bases';

/** Each folder here is one pack, laid out as it will lie on the phone. `npm run art` draws them. */
const PACKS_FOLDER = join(__dirname, 'packs');
const AVATARS_FOLDER = join(PACKS_FOLDER, 'avatar', 'avatar');
const PACKS_PATH = '/packs/';
/** A fixed date, so that the same pictures give the same hash on every machine. */
const PACKED_ON = new Date(2024, 0, 1);

type Pack = {name: string; zip: Uint8Array; hash: string};

function buildPack(name: string): Pack {
  const folder = join(PACKS_FOLDER, name);
  const paths = readdirSync(folder, {recursive: true, withFileTypes: true})
    .filter((entry) => entry.isFile())
    .map((entry) => join(entry.parentPath, entry.name))
    .sort();
  const entries: Zippable = {};
  for (const path of paths) entries[relative(folder, path).replaceAll(sep, '/')] = readFileSync(path);
  // The pictures are compressed already.
  const zip = zipSync(entries, {level: 0, mtime: PACKED_ON});
  return {name, zip, hash: createHash('md5').update(zip).digest('hex')};
}

let built: Pack[] | undefined;

function packs() {
  built ??= readdirSync(PACKS_FOLDER, {withFileTypes: true})
    .filter((entry) => entry.isDirectory())
    .map((entry) => buildPack(entry.name));
  return built;
}

/** The configuration's `ResourceInfo`, for a simulator that is reached at `origin`. */
export const resourceInfo = (origin: string) =>
  packs().map(({name, hash}) => ({ResourceType: name, HashValue: hash, Url: `${origin}${PACKS_PATH}${name}.zip`}));

export const packsArea: Area = {
  files: {
    [PACKS_PATH](file) {
      const pack = packs().find(({name}) => file === `${name}.zip`);
      return pack && {type: 'application/zip', body: pack.zip};
    },
    // Chat bubbles and QR codes take the built-in avatars from the image host instead of the pack.
    [`${BASE_PREFIXES.TransactionApi}/Avatar/`](file) {
      const isAvatar = readdirSync(AVATARS_FOLDER).includes(file);
      return isAvatar ? {type: 'image/jpeg', body: readFileSync(join(AVATARS_FOLDER, file))} : undefined;
    },
  },
};
