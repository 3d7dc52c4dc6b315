// Builds what runs in the browser, unless nothing has changed since: `node tools/build.mjs web` or `gallery`.
import {createHash} from 'node:crypto';
import {existsSync, readdirSync, readFileSync, renameSync, rmSync, statSync, writeFileSync} from 'node:fs';
import path from 'node:path';
import {pathToFileURL} from 'node:url';
import {giveUp} from './prepare.mjs';
import {run} from './run.mjs';
import SETTING_NAMES from './settingNames.js';

const SOURCE_FOLDERS = ['src', 'assets', 'gallery', 'tools'];
const SOURCE_FILES = ['index.ts', 'app.config.ts', 'brands.ts', 'metro.config.js', 'package.json', 'package-lock.json'];

const hashOf = (value) => createHash('sha256').update(JSON.stringify(value)).digest('hex');
const settings = SETTING_NAMES.filter((name) => process.env[name]).map((name) => [name, process.env[name]]);

/** Each brand and setting has a folder of its own, so that two can be served side by side. */
const folderOf = (target) => `dist/${target}${settings.length ? `-${hashOf(settings).slice(0, 8)}` : ''}`;

/** Changes whenever a source file does. */
function fingerprint() {
  const inFolders = SOURCE_FOLDERS.filter(existsSync).flatMap((folder) =>
    readdirSync(folder, {recursive: true}).map((name) => path.join(folder, name)),
  );
  return hashOf([...SOURCE_FILES, ...inFolders].sort().map((file) => [file, statSync(file).mtimeMs]));
}

/** Gives the folder of the finished build. A build that fails leaves the last one in place. */
export async function build(target) {
  const folder = folderOf(target);
  const now = fingerprint();
  const mark = path.join(folder, '.built');
  if (existsSync(mark) && readFileSync(mark, 'utf8') === now) return folder;
  console.log(`Building ${folder}…`);
  const fresh = `${folder}.new`;
  const entry = target === 'gallery' ? ['--entry=gallery'] : [];
  const {ok, output} = await run(process.execPath, [
    'tools/expo.mjs',
    'export',
    ...entry,
    '--platform',
    'web',
    '--output-dir',
    fresh,
  ]);
  if (!ok) giveUp(whyNotBuilt(output));
  writeFileSync(path.join(fresh, '.built'), now);
  rmSync(folder, {recursive: true, force: true});
  renameSync(fresh, folder);
  return folder;
}

function whyNotBuilt(output) {
  const [, file, user] = /Unable to resolve (?:module )?"?([^\s"]+)"? from "?([^\s":]+)/.exec(output) ?? [];
  if (file) {
    const missing = file.startsWith('.') ? path.relative('.', path.join(path.dirname(user), file)) : file;
    return `The file ${missing} is missing; ${path.relative('.', user)} needs it.`;
  }
  const [, setting] = /Error reading Expo config.*\s+(.+)/.exec(output) ?? [];
  return setting ?? `${output}\nThe app could not be built; the reason stands above.`;
}

if (import.meta.url === pathToFileURL(process.argv[1] ?? '').href) await build(process.argv[2]);
