// Runs a command of the packages, and installs them first where they are missing: `node tools/installed.mjs eslint .`.
import {spawnSync} from 'child_process';
import {prepare} from './prepare.mjs';

prepare();
const [command, ...args] = process.argv.slice(2);
process.exitCode = spawnSync(command, args, {stdio: 'inherit', shell: process.platform === 'win32'}).status ?? 1;
