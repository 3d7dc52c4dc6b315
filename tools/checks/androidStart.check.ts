import assert from 'node:assert/strict';
import {mkdtempSync, readdirSync, rmSync} from 'node:fs';
import {tmpdir} from 'node:os';
import path from 'node:path';
import {test} from 'node:test';
import {startServer} from '../../simulator/server';
import {ACCOUNTS} from '../../simulator/world';
import {exportScript} from './exportScript';
import {startPhone} from './phone/pretendedPhone';

test('the Android bundle starts, installs the packs, signs in and draws the tabs', async (context) => {
  const bundle = await exportScript('android', 'android-plain');
  const crashReports: string[] = [];
  const server = await startServer({tell: (line) => crashReports.push(line)});
  const folder = mkdtempSync(path.join(tmpdir(), 'phone-'));
  context.after(async () => {
    await server.close();
    rmSync(folder, {recursive: true});
  });

  const phone = await startPhone(bundle, {apiHost: server.url, folder});
  context.after(phone.switchOff);
  await phone.type('Please enter UID / email', ACCOUNTS.player.UID);
  assert.ok(readdirSync(folder, {recursive: true}).some((file) => String(file).endsWith('.png')));

  await phone.type('Please enter password', ACCOUNTS.player.Password);
  await phone.press('Sign in');
  await phone.press('System');
  await phone.find('Reward');
  await phone.press('Me');
  await phone.find(ACCOUNTS.player.NickName);

  assert.ok(phone.countRows('Contact') > 0);
  assert.ok(phone.countRows('ChatList') > 0);
  assert.deepEqual([...phone.problems, ...crashReports, ...server.mistakes], []);
});
