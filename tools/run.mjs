import {spawn} from 'node:child_process';

/** Runs a command to its end, or for `limitMs` at most, and gives what it printed. */
export const run = (command, args, {env, limitMs} = {}) =>
  new Promise((done) => {
    const child = spawn(command, args, {
      env: {...process.env, ...env},
      shell: command === 'npm' && process.platform === 'win32',
      stdio: ['ignore', 'pipe', 'pipe'],
      timeout: limitMs,
    });
    let output = '';
    for (const stream of [child.stdout, child.stderr]) stream.on('data', (chunk) => (output += chunk));
    child.on('error', (error) => done({ok: false, output: error.message}));
    child.on('close', (code) => done({ok: code === 0, output}));
    // What the command has started may live on and hold its output open.
    child.on('exit', () => {
      if (!child.killed) return;
      output += '\nIt took too long and was stopped.';
      for (const stream of [child.stdout, child.stderr]) stream.destroy();
    });
  });
