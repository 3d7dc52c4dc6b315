import {mkdtempSync, rmSync} from 'node:fs';
import {tmpdir} from 'node:os';
import path from 'node:path';
import {startServer} from '../../../simulator/server';
import {startPhone, type PhoneOptions} from './pretendedPhone';

/** A pretended phone with a simulated platform of its own, both for as long as `user` lasts. */
export async function phoneOnPlatform(
  user: {after(end: () => Promise<void>): void},
  bundle: string,
  options: Partial<PhoneOptions> = {},
) {
  const reports: string[] = [];
  const server = await startServer({tell: (line) => line.startsWith('The app reported') && reports.push(line)});
  const folder = mkdtempSync(path.join(tmpdir(), 'phone-'));
  const start = (more: Partial<PhoneOptions>) => startPhone(bundle, {apiHost: server.url, folder, ...options, ...more});
  let phone = await start({});
  user.after(async () => {
    phone.switchOff();
    await server.close();
    rmSync(folder, {recursive: true});
  });
  /** What has gone wrong since it was last asked. */
  const faults = () => [phone.problems, reports, server.mistakes].flatMap((list) => list.splice(0));
  /** Android has ended the app meanwhile. The main activity then forgets the link that once started it. */
  async function startAgain() {
    phone.switchOff();
    phone = await start({memory: phone.memory, link: undefined});
    return phone;
  }
  return {phone, startAgain, server, folder, faults};
}
