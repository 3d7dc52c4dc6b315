import {spawn} from 'node:child_process';

/** Runs a command to its end and gives what it printed. */
export const run = (command, args, options = {}) =>
  new Promise((done) => {
    const child = spawn(command, args, {
      ...options,
      env: {...process.env, ...options.env},
      shell: command === 'npm' && process.platform === 'win32',
      stdio: ['ignore', 'pipe', 'pipe'],
    });
    let output = '';
    for (const stream of [child.stdout, child.stderr]) stream.on('data', (chunk) => (output += chunk));
    child.on('error', (error) => done({ok: false, output: error.message}));
    child.on('close', (code) => done({ok: code === 0, output}));
  });
