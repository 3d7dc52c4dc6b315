// What every command does first. Uses nothing but Node itself, in a form that old versions can still read.
import {spawnSync} from 'child_process';
import {createHash} from 'crypto';
import {existsSync, readFileSync, writeFileSync} from 'fs';

const OLDEST_NODE = '20.19.4';
const NEEDED_FILES = [
  'package-lock.json',
  'app.config.ts',
  'brands.ts',
  'index.ts',
  'metro.config.js',
  'simulator/main.ts',
];

export function giveUp(sentence) {
  console.error(sentence);
  process.exit(1);
}

export function prepare() {
  if (process.versions.node.localeCompare(OLDEST_NODE, 'en', {numeric: true}) < 0)
    giveUp(`This is Node ${process.versions.node}; the app needs Node ${OLDEST_NODE} or newer.`);
  const missing = NEEDED_FILES.find((file) => !existsSync(file));
  if (missing) giveUp(`The file ${missing} is missing; get it back with "git checkout ${missing}".`);
  install();
}

/** Installs the packages when they are missing or the lock file changed. */
function install() {
  const mark = 'node_modules/.installed';
  const now = createHash('sha256').update(readFileSync('package-lock.json')).update(process.version).digest('hex');
  if (existsSync(mark) && readFileSync(mark, 'utf8') === now) return;
  console.log('Installing the packages…');
  const npm = (...args) => spawnSync('npm', args, {stdio: 'inherit', shell: process.platform === 'win32'}).status === 0;
  // `npm ci` refuses a lock in which a build for another platform has since vanished; a plain install mends that.
  if (!npm('ci') && !npm('install', '--no-save')) giveUp('The packages could not be installed; npm says why above.');
  writeFileSync(mark, now);
}
