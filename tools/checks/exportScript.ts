import {execFile} from 'node:child_process';
import {readdirSync, readFileSync} from 'node:fs';
import {promisify} from 'node:util';

type Environment = Record<string, string>;

export const expo = (args: string[], env: Environment = {}) =>
  promisify(execFile)(process.execPath, ['tools/expo.mjs', ...args], {env: {...process.env, ...env}});

/** Builds the app into `dist/<name>` and gives its script as plain JavaScript. */
export async function exportScript(
  platform: 'web' | 'android',
  name: string,
  env: Environment = {},
  options: string[] = [],
) {
  await expo(['export', '--platform', platform, '--no-bytecode', '--output-dir', `dist/${name}`, ...options], env);
  const folder = `dist/${name}/_expo/static/js/${platform}`;
  return readdirSync(folder)
    .map((file) => readFileSync(`${folder}/${file}`, 'utf8'))
    .join('\n');
}
