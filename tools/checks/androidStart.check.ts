/*
 * Runs the Android bundle on a pretended phone and takes it through whole uses: a first start with
 * chat, a link and later restarts, the choice of a PIN, and a large window. The tests share one
 * build but get a phone and a platform each from `phoneOnPlatform`. Within a test the steps build
 * on one another, and it ends by checking that `faults` has nothing to report.
 */
import assert from 'node:assert/strict';
import {randomUUID} from 'node:crypto';
import {readdirSync} from 'node:fs';
import {test} from 'node:test';
import {setTimeout as pause} from 'node:timers/promises';
import {createElement} from 'ltx';
import {BRANDS} from '../../brands';
import {chatServerOf} from '../../simulator/chat/ChatServer';
import {stanza} from '../../simulator/chat/stanzas';
import {encrypt} from '../../simulator/cipher';
import type {Simulator} from '../../simulator/server';
import {WAITING_PACKET_CODE} from '../../simulator/redPackets/angPaos';
import {ACCOUNTS} from '../../simulator/world';
import {API_PATHS} from '../../src/core/network/apiPaths';
import {VERSION} from '../../src/platform/version';
import {exportScript} from './exportScript';
import {phoneOnPlatform} from './phone/phoneOnPlatform';
import type {startPhone} from './phone/pretendedPhone';

/**
 * Hands the message straight to the chat server's `route` with a sender whose `send` does nothing,
 * so the second player needs no phone. `fromUser` is JSON text inside the JSON that is encrypted.
 */
function sendToPlayer({world}: Simulator, text: string) {
  const account = world.accounts.find(({Code}) => Code === ACCOUNTS.secondPlayer.Code);
  assert.ok(account);
  const {CurrentAccount: address, Code, NickName} = account;
  const fromUser = JSON.stringify({userId: address, userCode: Code, displayName: NickName});
  const body = createElement('body', {}, encrypt(JSON.stringify({id: randomUUID(), msgType: 'text', text, fromUser})));
  const message = stanza('message', {type: 'chat', to: ACCOUNTS.player.CurrentAccount}, body);
  chatServerOf(world).route({account, address, send() {}}, message);
}

// What a release turns into bytecode is not minified either.
const building = exportScript('android', 'android-plain', {}, ['--no-minify']);

test('the Android bundle starts, installs the packs, signs in, draws the tabs and stores a chat message', async (context) => {
  const {phone, server, folder, faults} = await phoneOnPlatform(context, await building);
  await phone.find(`${BRANDS.kestov.subName} ${VERSION}`);
  await phone.signIn(ACCOUNTS.player);
  assert.ok(readdirSync(folder, {recursive: true}).some((file) => String(file).endsWith('.png')));

  await phone.press('System');
  await phone.find('Reward');
  await phone.press('Me');
  await phone.find(ACCOUNTS.player.NickName);

  await phone.rows('SELECT * FROM Contact');
  await phone.rows('SELECT * FROM ChatList');

  // Marks that XML reserves, Chinese, Thai and an emoji must come through the stanza, the cipher
  // and the database unchanged.
  const text = '<&> 红包 สวัสดี 🧧';
  sendToPlayer(server, text);
  assert.deepEqual(await phone.rows("SELECT text FROM Message WHERE msgType = 'text'"), [[text]]);

  // With no room left the phone must say so, and the message is still looked for in the table.
  phone.memory.room.bytes = 0;
  sendToPlayer(server, 'On a full phone');
  await phone.find("Your phone's storage is full. Free some space to keep paying and chatting.");
  await phone.rows("SELECT text FROM Message WHERE text = 'On a full phone'");
  assert.deepEqual(faults(), []);
});

/** A new user's first steps, which lie over the lobby. */
const GUIDE = 'lobby-guide';
const REDRAWN_MS = 500;

/**
 * Looks at what is drawn now, without waiting, so it can also tell that something is absent.
 */
const showsOn = ({renderer}: Awaited<ReturnType<typeof startPhone>>, testID: string) =>
  renderer.views().some(({props}) => props.testID === testID);

test('a link opens its packet once, and a notice leads back into an app that was left by Back', async (context) => {
  const link = `app://open?apcode=${WAITING_PACKET_CODE}`;
  const {phone, startAgain, server, faults} = await phoneOnPlatform(context, await building, {link});
  await phone.signIn(ACCOUNTS.player);
  await phone.find('screen-redReceive');
  await phone.pressBack();
  await phone.find(GUIDE);
  // Pressed until it is gone. The pause lets each press be drawn, as the next look could otherwise
  // still find the old view.
  for (; showsOn(phone, GUIDE); await pause(REDRAWN_MS)) await phone.press(GUIDE);
  await phone.leaveAndReturn({PushType: '1'});
  await phone.find('screen-friendNew');
  assert.ok(!showsOn(phone, 'screen-redReceive'));
  assert.deepEqual(faults(), []);

  // Set before the start, since it is meant for the next version request alone. The start after
  // that one therefore reaches the games, and it does so without `signIn`, from the login that was
  // kept.
  server.failNext(API_PATHS.API_VERSION_INDEX, 'E188', {});
  const inMaintenance = await startAgain();
  await inMaintenance.press('Quit');
  await inMaintenance.hasQuit();

  const restarted = await startAgain();
  await restarted.find('screen-games');
  await restarted.press('Me');
  await restarted.find(ACCOUNTS.player.NickName);
  assert.ok(!showsOn(restarted, 'screen-redReceive'));
  assert.deepEqual(faults(), []);
});

test('a screen reader chooses a PIN in a low window, and two thumbs that overtake each other confirm it', async (context) => {
  const height = 260;
  const {phone, server, faults} = await phoneOnPlatform(context, await building, {height});
  await phone.signIn(ACCOUNTS.playerWithoutPin);
  await phone.press('Me');
  await phone.press('Settings');
  await phone.press('Reset Transaction PIN');

  const PIN = '159519';
  const keys = await Promise.all([...PIN].map(phone.find));
  const {click, hand, centreOf, rectangleOf, views} = phone.renderer;
  const lastKey = rectangleOf(await phone.find('0'));
  // The lower edge of the 0 key must lie within the 260 of the window.
  assert.ok(lastKey.y + lastKey.height <= height);
  const dots = views().find(({props}) => props.role === 'progressbar');
  assert.ok(dots && rectangleOf(dots).height > 20);

  keys.forEach(click);
  await phone.find('(2/2)');
  const thumbs = hand(keys[0]!);
  // The keys go down in the pairs 1 5, 9 5 and 1 9, and in each pair the second thumb lifts first.
  // Digits counted on lifting would give 515991 and not the PIN.
  for (let typed = 0; typed < PIN.length; typed += 2) {
    const [first, second] = keys.slice(typed).map(centreOf);
    thumbs.down(0, first!);
    thumbs.down(1, second!);
    thumbs.move(1, second!);
    thumbs.up(1);
    thumbs.up(0);
  }
  const account = server.world.accounts.find(({Code}) => Code === ACCOUNTS.playerWithoutPin.Code);
  // The platform's own record tells when the PIN has arrived, so its `Pin` is read anew at each
  // look.
  assert.equal(await phone.waitFor('the new PIN', () => account?.Pin), PIN);
  assert.deepEqual(faults(), []);
});

test('the app starts on a large window', async (context) => {
  const {phone, faults} = await phoneOnPlatform(context, await building, {size: {width: 1280, height: 800}});
  await phone.signIn(ACCOUNTS.player);
  await phone.press('Me');
  await phone.find(ACCOUNTS.player.NickName);
  assert.deepEqual(faults(), []);
});
