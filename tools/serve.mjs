import {spawn} from 'node:child_process';
import {createHash} from 'node:crypto';
import {existsSync, readdirSync, readFileSync, statSync, writeFileSync} from 'node:fs';
import {createServer} from 'node:net';
import path from 'node:path';
import {giveUp} from './prepare.mjs';
import {run} from './run.mjs';

const SOURCE_FOLDERS = ['src', 'assets', 'gallery', 'tools'];
const SOURCE_FILES = ['index.ts', 'app.config.ts', 'brands.ts', 'metro.config.js', 'package.json', 'package-lock.json'];
const BUILD_SETTING =
  /^(BRAND|RELEASE|API_HOST|FAST_TOP_UP_PIN|PIN_CHANGE_CODE|(CIPHER|DEPLOYMENT|CRASH|HOT_UPDATE)_.*)$/;

const port = Number(process.env.PORT ?? 4000);
const host = process.env.SIMULATOR_HOST || '127.0.0.1';
const target = process.argv.includes('--gallery') ? 'gallery' : 'web';
const children = [];

await checkPort();
if (process.argv.includes('--watch'))
  keepRunning(
    ['tools/expo.mjs', 'start', '--web', process.env.SIMULATOR_HOST ? '--lan' : '--localhost', '--port', '8081'],
    {
      API_HOST: `http://localhost:${port}`,
    },
  );
else await buildIfChanged();
keepRunning(['--import', 'tsx', 'simulator/main.ts'], {
  PORT: String(port),
  SIMULATOR_HOST: host,
  WEB_ROOT: `dist/${target}`,
});
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => stop(0));

function checkPort() {
  if (!Number.isInteger(port) || port < 1 || port > 65535) giveUp('PORT must be a number from 1 to 65535.');
  return new Promise((free) => {
    const probe = createServer().listen(port, host, () => probe.close(free));
    probe.on('error', ({code}) => {
      const fault = {EADDRINUSE: 'busy', EACCES: 'not allowed'}[code];
      if (!fault) giveUp('SIMULATOR_HOST must be an address of this machine, or 0.0.0.0 for all of them.');
      giveUp(`Port ${port} is ${fault}; choose another, as in "PORT=${port + 1} npm start".`);
    });
  });
}

async function buildIfChanged() {
  const mark = `dist/${target}/.built`;
  const now = fingerprint();
  if (existsSync(`dist/${target}/index.html`) && existsSync(mark) && readFileSync(mark, 'utf8') === now) return;
  console.log('Building the app…');
  const {ok, output} = await run('npm', ['run', '--silent', `build:${target}`]);
  if (!ok) giveUp(whyNotBuilt(output));
  writeFileSync(mark, now);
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

/** Changes whenever a source file or a build setting does. */
function fingerprint() {
  const inFolders = SOURCE_FOLDERS.filter(existsSync).flatMap((folder) =>
    readdirSync(folder, {recursive: true}).map((name) => path.join(folder, name)),
  );
  const files = [...SOURCE_FILES, ...inFolders].sort().map((file) => [file, statSync(file).mtimeMs]);
  const settings = Object.entries(process.env).filter(([name]) => BUILD_SETTING.test(name));
  return createHash('sha256')
    .update(JSON.stringify([files, settings.sort()]))
    .digest('hex');
}

function keepRunning(args, env) {
  const child = spawn(process.execPath, args, {stdio: 'inherit', env: {...process.env, ...env}});
  children.push(child.on('exit', (code) => stop(code ?? 0)));
}

function stop(code) {
  for (const child of children) child.kill();
  process.exit(code);
}
