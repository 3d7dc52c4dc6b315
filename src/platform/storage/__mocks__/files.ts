import {checkedAddress, checkedPath, isDeviceAddress, namesIn, NO_FILE_URL, pathsAt, staysInside} from '../filePaths';
import type {Files} from '../files.types';

const stored = new Map<string, Uint8Array>();

// A test that loads this module anew has an empty one anyway, and may not add hooks.
if (!expect.getState().currentTestName) beforeEach(() => stored.clear());

function bytesAt(path: string) {
  const bytes = stored.get(checkedPath(path));
  if (!bytes) throw new Error('There is no such file');
  return bytes;
}

/** In memory, and empty at the start of every test. Downloads go through `fetch`, which a test can replace. A picked file holds its own address. */
export const files: Files = {
  async open() {},
  holdRoom() {},
  makeRoom: () => false,
  url: (path) => (staysInside(path) ? `file:///documents/${path}` : NO_FILE_URL),
  part: async (source, {name, type}) =>
    new File([Buffer.from(isDeviceAddress(source) ? source : bytesAt(source))], name, {type}),
  copy: async (address, path) => files.write(path, new Uint8Array(Buffer.from(checkedAddress(address)))),
  async download(url, path, onProgress, maxBytes = Infinity) {
    const response = await fetch(url);
    if (!response.ok) throw new Error(`Download failed with status ${response.status}`);
    const bytes = new Uint8Array(await response.arrayBuffer());
    if (bytes.length > maxBytes) throw new Error('The file is too large');
    onProgress?.(bytes.length, bytes.length);
    await files.write(path, bytes);
  },
  read: async (path) => bytesAt(path),
  readBase64: async (path) => Buffer.from(bytesAt(path)).toString('base64'),
  write: async (path, bytes) => void stored.set(checkedPath(path), bytes),
  writeBase64: (path, base64) => files.write(path, new Uint8Array(Buffer.from(base64, 'base64'))),
  writeAll: async (entries) => entries.forEach(([path, bytes]) => stored.set(checkedPath(path), bytes)),
  list: async (folder) => namesIn(stored.keys(), folder),
  remove: async (path) => pathsAt(stored.keys(), path).forEach((key) => stored.delete(key)),
  exists: async (path) => stored.has(checkedPath(path)),
};
