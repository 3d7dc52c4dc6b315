// `npm run test:e2e`: the browser tests, on a fresh build. `npm run test:e2e -- wallet chat` runs those two files.
import {spawnSync} from 'node:child_process';
import {readdirSync} from 'node:fs';
import {giveUp, prepare} from './prepare.mjs';

prepare();
const {build} = await import('./build.mjs');
await build('web');
await build('gallery');

const known = readdirSync('e2e').filter((name) => name.endsWith('.e2e.ts'));
const asked = process.argv.slice(2).map((name) => `${name}.e2e.ts`);
const missing = asked.filter((name) => !known.includes(name));
if (missing.length) giveUp(`There is no e2e/${missing[0]}.`);
const files = (asked.length ? asked : known).map((name) => `e2e/${name}`);
const options = ['--import', 'tsx', '--test', '--test-reporter=spec', '--test-concurrency=4'];
process.exitCode = spawnSync(process.execPath, [...options, ...files], {stdio: 'inherit'}).status ?? 1;
