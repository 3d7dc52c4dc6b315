import assert from 'node:assert/strict';
import {readdirSync} from 'node:fs';
import {test} from 'node:test';
import {createElement} from 'ltx';
import {chatServerOf} from '../../simulator/chat/ChatServer';
import {stanza} from '../../simulator/chat/stanzas';
import {encrypt} from '../../simulator/cipher';
import type {Simulator} from '../../simulator/server';
import {ACCOUNTS} from '../../simulator/world';
import {exportScript} from './exportScript';
import {phoneOnPlatform} from './phone/phoneOnPlatform';

function sendToPlayer({world}: Simulator, text: string) {
  const account = world.accounts.find(({Code}) => Code === ACCOUNTS.secondPlayer.Code);
  assert.ok(account);
  const {CurrentAccount: address, Code, NickName} = account;
  const fromUser = JSON.stringify({userId: address, userCode: Code, displayName: NickName});
  const body = createElement('body', {}, encrypt(JSON.stringify({id: 'first', msgType: 'text', text, fromUser})));
  const message = stanza('message', {type: 'chat', to: ACCOUNTS.player.CurrentAccount}, body);
  chatServerOf(world).route({account, address, send() {}}, message);
}

test('the Android bundle starts, installs the packs, signs in, draws the tabs and stores a chat message', async (context) => {
  // What a release turns into bytecode is not minified either.
  const bundle = await exportScript('android', 'android-plain', {}, ['--no-minify']);
  const {phone, server, folder, faults} = await phoneOnPlatform(context, bundle);
  await phone.signIn(ACCOUNTS.player);
  assert.ok(readdirSync(folder, {recursive: true}).some((file) => String(file).endsWith('.png')));

  await phone.press('System');
  await phone.find('Reward');
  await phone.press('Me');
  await phone.find(ACCOUNTS.player.NickName);

  await phone.rows('SELECT * FROM Contact');
  await phone.rows('SELECT * FROM ChatList');

  const text = '<&> 红包 สวัสดี 🧧';
  sendToPlayer(server, text);
  assert.deepEqual(await phone.rows("SELECT text FROM Message WHERE msgType = 'text'"), [[text]]);
  assert.deepEqual(faults(), []);
});
