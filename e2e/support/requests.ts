import {setTimeout as pause} from 'node:timers/promises';
import type {Simulator} from '../../simulator/server';
import type {ApiPath} from '../../src/core/network/apiPaths';
import {PATIENCE_MS} from './phone';

/** The bodies of the requests to a path, oldest first. */
export const sentTo = (server: Simulator, path: ApiPath) => server.requestsTo(path).map(({body}) => body);

/** Waits until the platform has been asked so many times. */
export async function asked(server: Simulator, path: ApiPath, times = 1) {
  const deadline = Date.now() + PATIENCE_MS;
  while (server.requestsTo(path).length < times) {
    if (Date.now() > deadline) throw new Error(`${path} was not asked ${times} times`);
    await pause(20);
  }
}
