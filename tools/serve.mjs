/*
 * Runs the simulator on PORT, showing an app that is either built beforehand or, with --watch,
 * served live by Expo. The port is probed first, then the live app is started or the build
 * awaited, and the simulator comes last because its environment names the result. Both processes
 * share one list, so the exit of either, or Ctrl+C, stops the other too.
 */
import {spawn} from 'node:child_process';
import {createServer} from 'node:net';
import {build} from './build.mjs';
import {giveUp} from './prepare.mjs';

const port = Number(process.env.PORT ?? 4000);
const host = process.env.SIMULATOR_HOST || '127.0.0.1';
const isLive = process.argv.includes('--watch');
const target = process.argv.includes('--gallery') ? 'gallery' : 'web';
/** Where Expo's live app is; the native debug builds look for it there too. */
const FIRST_LIVE_PORT = 8081;
const children = [];

await checkPort();
const shown = {PORT: String(port), SIMULATOR_HOST: host, SHOWN: target};
if (isLive) {
  const livePort = await freePort(FIRST_LIVE_PORT);
  const where = process.env.SIMULATOR_HOST ? '--lan' : '--localhost';
  keepRunning(['tools/expo.mjs', 'start', '--web', where, '--port', String(livePort)], {
    API_HOST: `http://localhost:${port}`,
  });
  shown.APP_ADDRESS = `http://localhost:${livePort}`;
} else shown.WEB_ROOT = await build(target);
keepRunning(['--import', 'tsx', 'simulator/main.ts'], shown);
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => stop(0));

/**
 * Resolves to undefined if the port could be bound, otherwise to the error code. It answers only
 * after closing, so that a child can bind the port next.
 */
function probe(wanted, address) {
  return new Promise((tell) => {
    const server = createServer().listen(wanted, address, () => server.close(() => tell(undefined)));
    server.on('error', ({code}) => tell(code));
  });
}

async function checkPort() {
  if (!Number.isInteger(port) || port < 1 || port > 65535) giveUp('PORT must be a number from 1 to 65535.');
  const code = await probe(port, host);
  if (!code) return;
  const fault = {EADDRINUSE: 'busy', EACCES: 'not allowed'}[code];
  if (!fault) giveUp('SIMULATOR_HOST must be an address of this machine, or 0.0.0.0 for all of them.');
  giveUp(`Port ${port} is ${fault}; choose another, as in "PORT=${port + 1} npm start".`);
}

/**
 * Any error code moves on by one: with 8081 busy and 8082 free, it gives 8082.
 */
async function freePort(first) {
  return (await probe(first)) ? freePort(first + 1) : first;
}

function keepRunning(args, env) {
  const child = spawn(process.execPath, args, {stdio: 'inherit', env: {...process.env, ...env}});
  // A child ended by a signal has a null code, which counts as 0.
  children.push(child.on('exit', (code) => stop(code ?? 0)));
}

function stop(code) {
  for (const child of children) child.kill();
  process.exit(code);
}
