// `npm run native`: generates both native projects afresh, and keeps the settings for their builds.
import {spawnSync} from 'node:child_process';
import {keepNativeSettings} from './nativeSettings';

try {
  keepNativeSettings(process.env);
} catch (error) {
  console.error(error instanceof Error ? error.message : error);
  process.exit(1);
}
const prebuild = ['tools/expo.mjs', 'prebuild', '--no-install', '--clean'];
process.exitCode = spawnSync(process.execPath, prebuild, {stdio: 'inherit'}).status ?? 1;
