import assert from 'node:assert/strict';
import {mkdtempSync, readdirSync, rmSync} from 'node:fs';
import {tmpdir} from 'node:os';
import path from 'node:path';
import {test} from 'node:test';
import {startServer} from '../../simulator/server';
import {exportScript} from './exportScript';
import {startPhone} from './phone/pretendedPhone';

test('the Android bundle starts, installs the packs and draws the sign-in screen', async (context) => {
  const bundle = await exportScript('android', 'android-plain');
  const server = await startServer({tell: (line) => assert.fail(line)});
  const folder = mkdtempSync(path.join(tmpdir(), 'phone-'));
  context.after(async () => {
    await server.close();
    rmSync(folder, {recursive: true});
  });

  const phone = await startPhone(bundle, {apiHost: server.url, folder});
  context.after(phone.switchOff);
  await phone.find('screen-login');

  assert.ok(readdirSync(folder, {recursive: true}).some((file) => String(file).endsWith('.png')));
  assert.deepEqual([...phone.problems, ...server.mistakes], []);
});
