import {unzipSync, type UnzipFileInfo} from 'fflate';
import {staysInside} from '@/platform/storage/filePaths';
import {files} from '@/platform/storage/files';

/** Unpacking blocks the one script thread, so it gives way after about this much. */
const BATCH_BYTES = 256 * 1024;
const BATCH_FILES = 50;

/** Unpacks a zip file into a folder. Rejects, before it writes anything, when an entry would leave that folder. */
export async function unzip(source: string, folder: string) {
  const zip = await files.read(source);
  const entries = listFiles(zip);
  if (!entries.every(({name}) => staysInside(name))) throw new Error(`An entry of ${source} leaves its folder`);
  for (const batch of batchesOf(entries)) {
    const unpacked = unzipSync(zip, {filter: ({name}) => batch.has(name)});
    await files.writeAll(Object.entries(unpacked).map(([name, bytes]) => [`${folder}/${name}`, bytes]));
    await new Promise<void>((resume) => setTimeout(() => resume(), 0));
  }
}

function listFiles(zip: Uint8Array) {
  const entries: UnzipFileInfo[] = [];
  unzipSync(zip, {
    filter(entry) {
      if (!entry.name.endsWith('/')) entries.push(entry);
      return false;
    },
  });
  return entries;
}

function* batchesOf(entries: UnzipFileInfo[]) {
  let names = new Set<string>();
  let bytes = 0;
  for (const {name, originalSize} of entries) {
    names.add(name);
    bytes += originalSize;
    if (bytes < BATCH_BYTES && names.size < BATCH_FILES) continue;
    yield names;
    names = new Set();
    bytes = 0;
  }
  if (names.size) yield names;
}
