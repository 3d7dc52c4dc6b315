import {openIndexedStore, type IndexedStore} from '../browser/indexedStore';
import {reportError} from '../services/crashReports';
import {checkedAddress, checkedPath, isDeviceAddress, namesIn, NO_FILE_URL, pathsAt} from './filePaths';
import type {Files, Progress} from './files.types';

/** Browsers recognise the other pictures and sounds by their content, but a saved file names its type too. */
const MEDIA_TYPES = new Map([
  ['png', 'image/png'],
  ['jpg', 'image/jpeg'],
  ['jpeg', 'image/jpeg'],
  ['gif', 'image/gif'],
  ['webp', 'image/webp'],
]);
const typeOf = (path: string) => MEDIA_TYPES.get(path.slice(path.lastIndexOf('.') + 1).toLowerCase()) ?? '';

const blobs = new Map<string, Blob>();
const urls = new Map<string, string>();
let opening: Promise<IndexedStore | undefined> | undefined;

/** Without a store (the browser may forbid one) the files last as long as the page. */
const openStore = () =>
  (opening ??= (async () => {
    try {
      const store = await openIndexedStore('files');
      for (const [path, blob] of await store.readAll<Blob>()) if (typeof path === 'string') blobs.set(path, blob);
      return store;
    } catch (error) {
      reportError(error);
      return undefined;
    }
  })());

function blobAt(path: string) {
  const blob = blobs.get(checkedPath(path));
  if (!blob) throw new Error('There is no such file');
  return blob;
}

function forget(path: string) {
  const url = urls.get(path);
  if (url) URL.revokeObjectURL(url);
  urls.delete(path);
  blobs.delete(path);
}

async function keep(entries: [path: string, chunks: Uint8Array[]][]) {
  const made = entries.map(
    ([path, chunks]) => [checkedPath(path), new Blob(chunks as BlobPart[], {type: typeOf(path)})] as const,
  );
  await (await openStore())?.change((store) => made.forEach(([path, blob]) => store.put(blob, path)));
  for (const [path, blob] of made) {
    forget(path);
    blobs.set(path, blob);
  }
}

/** Phones give up on a silent server by themselves; a browser would wait for ever. */
const LONGEST_SILENCE_MS = 60000;

async function fetchChunks(url: string, onProgress?: Progress, maxBytes = Infinity) {
  const download = new AbortController();
  const watch = () => setTimeout(() => download.abort(), LONGEST_SILENCE_MS);
  let silence = watch();
  try {
    const response = await fetch(url, {credentials: 'omit', cache: 'no-store', signal: download.signal});
    if (!response.ok || !response.body) throw new Error(`Download failed with status ${response.status}`);
    const total = Number(response.headers.get('content-length') ?? -1);
    const chunks: Uint8Array[] = [];
    let received = 0;
    const reader = response.body.getReader();
    for (let next = await reader.read(); !next.done; next = await reader.read()) {
      clearTimeout(silence);
      silence = watch();
      chunks.push(next.value);
      received += next.value.length;
      if (Math.max(received, total) > maxBytes) throw new Error('The file is too large');
      onProgress?.(received, total);
    }
    return chunks;
  } finally {
    clearTimeout(silence);
    download.abort();
  }
}

/** expo-file-system does nothing in the browser, so the files are Blobs in IndexedDB there. */
export const files: Files = {
  open: async () => void (await openStore()),
  holdRoom() {},
  makeRoom: () => false,
  url(path) {
    const blob = blobs.get(path);
    if (!blob) return NO_FILE_URL;
    const url = urls.get(path) ?? URL.createObjectURL(blob);
    urls.set(path, url);
    return url;
  },
  async part(source, {name, type}) {
    await openStore();
    return new File([isDeviceAddress(source) ? await (await fetch(source)).blob() : blobAt(source)], name, {type});
  },
  copy: async (address, path) => keep([[path, await fetchChunks(checkedAddress(address))]]),
  download: async (url, path, onProgress, maxBytes) => keep([[path, await fetchChunks(url, onProgress, maxBytes)]]),
  async read(path) {
    await openStore();
    return new Uint8Array(await blobAt(path).arrayBuffer());
  },
  readBase64: async (path) => btoa(Array.from(await files.read(path), (byte) => String.fromCharCode(byte)).join('')),
  write: (path, bytes) => keep([[path, [bytes]]]),
  writeBase64: async (path, base64) =>
    files.write(
      path,
      Uint8Array.from(atob(base64), (char) => char.charCodeAt(0)),
    ),
  writeAll: (entries) => keep(entries.map(([path, bytes]) => [path, [bytes]])),
  async list(folder) {
    await openStore();
    return namesIn(blobs.keys(), folder);
  },
  async remove(path) {
    const opened = await openStore();
    const gone = pathsAt(blobs.keys(), path);
    await opened?.change((store) => gone.forEach((key) => store.delete(key)));
    gone.forEach(forget);
  },
  async exists(path) {
    await openStore();
    return blobs.has(checkedPath(path));
  },
};
