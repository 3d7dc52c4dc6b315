// `npm run bench`: builds what is measured, then prints one line a figure. `npm run bench -- chat` runs one file only. Beside
// other heavy work every time doubles, also those that count only the page's own.
import {execFileSync} from 'node:child_process';
import {expo} from '../checks/exportScript';
import {BUILT} from './slowPhone';

const build = (folder: string, ...options: string[]) =>
  expo(['export', '--platform', 'web', '--output-dir', folder, ...options]);
const buildApp = () => build(BUILT.app, '--platform', 'android');
const buildGallery = () => build(BUILT.gallery, '--entry=gallery');

/** Each file of this folder, with what it needs built. */
const BENCHES: Record<string, (() => Promise<unknown>)[]> = {
  startUp: [buildApp, () => build(BUILT.empty, '--platform', 'android', '--entry=empty')],
  presses: [buildApp, buildGallery],
  counts: [],
  screens: [buildGallery],
  games: [buildApp],
  chat: [],
  chatRoom: [buildGallery],
  groups: [buildGallery],
  contacts: [],
  friends: [buildApp],
  lists: [buildGallery],
  wallet: [buildGallery],
};

async function main(chosen: string[]) {
  const unknown = chosen.find((name) => !(name in BENCHES));
  if (unknown) throw new Error(`There is no "${unknown}". Choose among ${Object.keys(BENCHES).join(', ')}.`);
  const benches = Object.entries(BENCHES).filter(([name]) => !chosen.length || chosen.includes(name));
  for (const make of new Set(benches.flatMap(([, needs]) => needs))) await make();
  for (const [name] of benches)
    execFileSync(process.execPath, ['--import', 'tsx', `tools/bench/${name}.ts`], {stdio: 'inherit'});
}

main(process.argv.slice(2)).catch((error: unknown) => {
  console.error(error instanceof Error ? error.message : error);
  process.exitCode = 1;
});
