import {readFile, stat} from 'node:fs/promises';
import path from 'node:path';
import {promisify} from 'node:util';
import {gzip} from 'node:zlib';
import type {PlainFile} from './area';

const CONTENT_TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.map': 'application/json',
  '.wasm': 'application/wasm',
  '.svg': 'image/svg+xml',
  '.ico': 'image/x-icon',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.mp3': 'audio/mpeg',
  '.wav': 'audio/wav',
  '.ttf': 'font/ttf',
};
const WORTH_COMPRESSING = ['.js', '.wasm'];
/** The build puts a hash of the content into the names of scripts and assets, so a browser may keep them. */
const HASHED_NAME = /[.-][\da-f]{32}[.@]/;

/** The script is large and asked for by every test, so it is compressed once for each build. */
const compressed = new Map<string, {changedAt: number; body: Promise<Buffer>}>();

function compress(file: string, changedAt: number): Promise<Buffer> {
  const known = compressed.get(file);
  if (known?.changedAt === changedAt) return known.body;
  const body = readFile(file).then((bytes) => promisify(gzip)(bytes, {level: 3}));
  compressed.set(file, {changedAt, body});
  return body;
}

/** A file of the built browser app. A path without an ending is a link into the app, and gets its page. */
export async function webAppFile(
  root: string,
  name: string,
  takesGzip: boolean,
): Promise<(PlainFile & {encoding?: string; isLasting?: boolean}) | undefined> {
  const folder = path.resolve(root);
  const file = path.join(folder, path.extname(name) ? name : 'index.html');
  const found = file.startsWith(folder + path.sep) ? await stat(file).catch(() => undefined) : undefined;
  if (!found?.isFile()) return undefined;
  const ending = path.extname(file);
  const type = CONTENT_TYPES[ending] ?? 'application/octet-stream';
  const isLasting = HASHED_NAME.test(name);
  if (takesGzip && WORTH_COMPRESSING.includes(ending)) {
    return {type, isLasting, encoding: 'gzip', body: await compress(file, found.mtimeMs)};
  }
  return {type, isLasting, body: await readFile(file)};
}
