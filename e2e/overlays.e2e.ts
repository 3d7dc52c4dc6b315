// What lies over a screen belongs to it: nothing may be paid, deleted or covered from one that the user has left.
import assert from 'node:assert/strict';
import {describe, test, type TestContext} from 'node:test';
import type {Page} from 'playwright-core';
import {notify} from '../simulator/account/session';
import {WAITING_PACKET_CODE} from '../simulator/redPackets/angPaos';
import type {Simulator} from '../simulator/server';
import {ACCOUNTS} from '../simulator/world';
import {API_PATHS} from '../src/core/network/apiPaths';
import {chatOf, WHOLE_APP} from './support/chatPhone';
import {alertDialog, button, field, shownScreen} from './support/find';
import {doubleTap, pushScreen} from './support/moneyForms';
import {GALLERY, withBrowser} from './support/phone';
import {enterPin, keypad} from './support/pin';
import {asked} from './support/requests';
import {signIn} from './support/signIn';
import {arrives, choose, enter, sees} from './support/steps';
import {storedLogin} from './support/storedLogin';
import {press} from './support/watch';

const {player, secondPlayer, agent} = ACCOUNTS;

const startPlatform = withBrowser(GALLERY);

/** The first player's phone on a filled-in transfer, with the PIN asked for. */
async function phoneWithKeypad(t: TestContext) {
  const {server, openPhone} = await startPlatform(t);
  const page = await openPhone({...storedLogin(server, player), path: WHOLE_APP});
  // Both waits come before the form is opened, so that notices sent later find a phone that is
  // ready for them.
  await chatOf(page).connected();
  await asked(server, '/PlayerInfo/ChangeRegisterId');
  await pushScreen(page, 'transfer', {UserId: secondPlayer.Code});
  const form = shownScreen(page, 'transfer');
  // The name shows that the recipient has been read; only then is the amount filled in.
  await sees(form, secondPlayer.NickName);
  await enter(field(form, 'Transfer amount'), '52.1');
  await choose(form, 'Transfer');
  await keypad(page).waitFor();
  // Counts anew at each call, so the tests can ask before and after the keypad is finished.
  const paid = () => server.requestsTo(API_PATHS.API_TRANSFER_AMOUNT).length;
  return {server, page, paid};
}

/**
 * Changing only the hash does not reload the page, so the half-typed PIN can survive. The code is
 * handed over as an argument because the function runs in the page and cannot see this module's
 * constants.
 */
const openLink = (page: Page) => page.evaluate((code) => void (location.hash = `apcode=${code}`), WAITING_PACKET_CODE);

describe('a keypad with half a PIN', {concurrency: 2}, () => {
  // Each case names what covers the keypad, how to bring it up, the screen it leads to and the way
  // back.
  for (const [what, cover, route, leave] of [
    [
      "a notice's View",
      async (page: Page, server: Simulator) => {
        assert.ok(notify(server.world, player, '2', {BillType: '2'}));
        await choose(page, 'View');
      },
      'orderRecord',
      // Its second half comes down on the keypad.
      (page: Page) => doubleTap(button(shownScreen(page, 'orderRecord'), 'Back')),
    ],
    ["a packet's link", openLink, 'redReceive', (page: Page) => page.keyboard.press('Escape')],
  ] as const) {
    test(`waits under ${what}, and takes the rest afterwards`, async (t) => {
      const {server, page, paid} = await phoneWithKeypad(t);
      // With a PIN of 123456, "12" goes to the keypad and "3456" is typed while it is covered.
      // Those four digits must reach nothing, and are entered again at the end.
      await page.keyboard.type(player.Pin.slice(0, 2));
      await cover(page, server);
      await arrives(page, route);
      assert.equal(await keypad(page).count(), 0);
      await page.keyboard.type(player.Pin.slice(2));
      // A payment that does not happen cannot be waited for, so a wrong one is given a second to
      // show up.
      await page.waitForTimeout(1000);
      assert.equal(paid(), 0);

      await leave(page);
      await keypad(page).waitFor();
      // Only the remaining digits are entered. Reaching the result proves that the first two were
      // kept and the ones typed under the cover were not.
      await enterPin(page, player.Pin.slice(2));
      await arrives(page, 'transferResult');
      assert.equal(paid(), 1);
    });
  }
});

describe('the spinner of a payment that hangs', {concurrency: 3}, () => {
  const COUNTERS = '/message/GetOfflinePushMessage';
  // `begin` starts the interruption on the server, and `end` follows it on the phone. The last two
  // cases end with another user signed in, to whom the late answer does not belong.
  for (const [what, begin, end] of [
    [
      'maintenance',
      (server: Simulator) => server.failNext(COUNTERS, 'E188', {Date: '2030-01-02 06:00'}),
      (page: Page) => choose(page, 'Quit').then(() => page.getByText('The app is closed.').waitFor()),
    ],
    [
      'the end of the session',
      (server: Simulator) => void server.world.signIn(player, {id: 'B'.repeat(32), name: 'Other phone'}),
      (page: Page) => press(alertDialog(page, 'Other phone').getByRole('button')).then(() => signIn(page, agent)),
    ],
    [
      'a forced logout',
      (server: Simulator) => void notify(server.world, player, '7'),
      (page: Page) => signIn(page, agent),
    ],
  ] as const) {
    test(`makes way for ${what}, and its late answer shows nothing`, async (t) => {
      const {server, page} = await phoneWithKeypad(t);
      // Must be in place before the PIN is complete, as its last digit sends the payment. The
      // returned function lets the answer go.
      const answer = server.hangNext(API_PATHS.API_TRANSFER_AMOUNT);
      await enterPin(page, player.Pin);
      // Without this wait the interruption could come before the payment had left the phone.
      await asked(server, API_PATHS.API_TRANSFER_AMOUNT);
      await page.getByRole('progressbar').waitFor();
      begin(server);
      // Sent after `begin`, which for maintenance only prepares the answer to the next request for
      // the counters. The result is not asserted, since the player may be signed out by now.
      notify(server.world, player, '102');
      await end(page);
      // The waiting starts before the answer is released, so the response cannot slip by.
      const answered = page.waitForResponse((response) => response.url().endsWith(API_PATHS.API_TRANSFER_AMOUNT));
      answer();
      await answered;
      await page.waitForTimeout(500);
      assert.equal(await shownScreen(page, 'transferResult').count(), 0);
    });
  }
});
