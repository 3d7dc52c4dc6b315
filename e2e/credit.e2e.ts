/*
 * Plays the credit area in a browser against the simulated platform: a member moves credit to and
 * from his player, names and bars him, and creates or resets a player's login. Each test gets its
 * server and phones from its own startPlatform call. A step is taken on one phone, and its effect
 * is then looked for there, on the other party's phone or in the simulator. The amounts build on
 * each other, so steps can't be reordered without working out new figures.
 */
import assert from 'node:assert/strict';
import {describe, test} from 'node:test';
import type {Page} from 'playwright-core';
import {ACCOUNTS} from '../simulator/world';
import {chatOf, WHOLE_APP} from './support/chatPhone';
import {button, field, shownScreen, text} from './support/find';
import {pushScreen} from './support/moneyForms';
import {GALLERY, withBrowser} from './support/phone';
import {enterPin} from './support/pin';
import {asked} from './support/requests';
import {signIn} from './support/signIn';
import {arrives, choose, confirmAlert, enter, isGone, leaves, sees, visit} from './support/steps';
import {storedLogin} from './support/storedLogin';
import {tab} from './support/tabBar';
import {isTold, press} from './support/watch';

const {creditMember, creditPlayer} = ACCOUNTS;

const startPlatform = withBrowser(GALLERY);

const contacts = (page: Page) => shownScreen(page, 'chatContacts');

/**
 * Serves a top-up and a withdrawal alike: the caller opens the form first, and this ends by
 * pressing Done on the result. The PIN is creditMember's, so it does not fit the phone of another
 * account.
 */
async function change(page: Page, amount: string) {
  await enter(field(page, 'Amount'), amount);
  await choose(page, 'Submit');
  await enterPin(page, creditMember.Pin);
  await arrives(page, 'C_TransferResult');
  await choose(page, 'Done');
}

/**
 * What follows the full-width colon is taken as the password. One with such a colon inside would
 * be cut there, and a missing text gives an empty string.
 */
async function readPassword(page: Page, route: string) {
  const line = await shownScreen(page, route)
    .getByText(/^Password：/)
    .textContent();
  return line?.split('：')[1] ?? '';
}

describe('the credit area', {concurrency: 2}, () => {
  test('a member tops up, withdraws, names and forbids a player, who sees his credit change', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const [member, player] = await Promise.all([
      openPhone({...storedLogin(server, creditMember), path: WHOLE_APP}),
      openPhone({...storedLogin(server, creditPlayer), path: WHOLE_APP}),
    ]);
    await asked(server, '/PlayerInfo/ChangeRegisterId', 2);
    await press(tab(member, 'Me'));
    await choose(member.getByRole('toolbar'), 'Top up');
    await choose(shownScreen(member, 'C_P_TransactionContacts'), /^Nurul/);
    await change(member, '1,234.5');
    await choose(player, 'Cancel');
    // 7,920.00 less the 1,234.50 given away leaves the member 6,685.50.
    await sees(shownScreen(member, 'C_P_TransactionContacts'), '6,685.50');
    await choose(member, 'Back');
    await sees(shownScreen(member, 'my'), '-1,234.50');

    await press(tab(member, 'Contacts'));
    await choose(contacts(member), 'Search');
    await enter(member.getByRole('searchbox'), creditPlayer.UID.toLowerCase());
    await choose(member, /^Search：/);
    await choose(member, /^Nurul/);
    await choose(member, 'Withdraw');
    await change(member, '872.5');
    await choose(player, 'Cancel');
    // This figure is the player's. The top-up had brought him to 2,872.50, and 872.50 less makes
    // 2,000.00.
    await sees(shownScreen(member, 'C_FriendDetail'), '2,000.00');
    await choose(member, 'Edit Alias');
    await enter(field(member, 'Alias'), 'Kak Nur');
    await choose(member, 'OK');
    await leaves(member, 'C_P_AliasChange');
    await choose(member, 'Back');
    await button(member, /^Kak Nur.*2,000\.00/).waitFor();
    await choose(member, 'Back');
    // The alias decides the letter under which a contact is filed, so Kak Nur needs a heading K.
    await contacts(member).getByRole('heading', {name: 'K', exact: true}).waitFor();

    await press(tab(player, 'Contacts'));
    await sees(contacts(player), `UID: ${creditMember.UID}`);
    await press(tab(player, 'Me'));
    await sees(shownScreen(player, 'my'), '2,000.00');
    await visit('my', button(player, 'Game Records'), 'gameRecord');
    await visit('my', button(player, 'Settings'), 'C_Setting');
    await visit('my', button(player.getByTestId('latest-records'), 'More'), 'C_TransferRecord');
    await visit('my', button(player, /-872\.50/), 'transferRecordDetail');

    const ban = contacts(member).getByLabel('Disable player');
    // One switch does both: the first pass waits for the mark of a forbidden player, the second
    // for it to go.
    for (const forbids of [true, false]) {
      await choose(contacts(member), /^Nurul/);
      await press(member.getByRole('switch'));
      await isTold(member, 'Successful');
      await choose(member, 'Back');
      await (forbids ? ban.waitFor() : isGone(ban));
    }
  });

  test('a new and a reset password are shown, also when their form has been closed, and are not stored', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const permissions = ['clipboard-read', 'clipboard-write'];
    const page = await openPhone({...storedLogin(server, creditMember), path: WHOLE_APP, permissions});
    await chatOf(page).connected();
    await press(tab(page, 'Contacts'));
    await sees(contacts(page), '7,920.00');

    // Closes a screen while its request is under way. The hang is set before sending, and Escape
    // waits until the server has been asked, since an earlier one could close the form before
    // anything went out. The answer is let through only when the screen has gone.
    async function leaveDuring(path: Parameters<typeof asked>[1], route: string, send: () => Promise<void>) {
      const answer = server.hangNext(path);
      await send();
      await asked(server, path);
      await page.keyboard.press('Escape');
      await leaves(page, route);
      answer();
    }

    await pushScreen(page, 'C_AddCreditPlayer', {});
    await enter(field(page, 'UID'), 'amir123');
    await enter(field(page, 'Alias'), 'Amir');
    await enter(field(page, 'Initial Credit Points'), '920');
    await page.waitForFunction(() => window.watch.calmFor() > 1000);
    await leaveDuring('/Credit/CreatePlayer', 'C_AddCreditPlayer', () => choose(page, 'Submit'));
    const first = await readPassword(page, 'C_AddCreditPlayerSuccess');
    // No password was typed into the form, so the one shown must equal what the simulator keeps
    // for the account.
    assert.equal(server.world.findAccount('amir123')?.Password, first);
    await choose(page, 'Done');
    // The initial 920 comes out of the member's own credit: 7,920 - 920 = 7,000.
    await sees(contacts(page), '7,000.00');

    await choose(contacts(page), /^Amir/);
    await choose(page, 'Reset Password');
    await leaveDuring('/Credit/ChangePlayerPassWord', 'C_FriendDetail', () => confirmAlert(page, 'reset password'));
    const Password = await readPassword(page, 'C_ResetPassword');
    await choose(page, 'Copy');
    // The function runs in the page and can't see the test's variables, so the password is passed
    // in as its argument.
    await page.waitForFunction(async (copied) => (await navigator.clipboard.readText()) === copied, Password);
    const stored = JSON.stringify(await page.context().storageState());
    assert.ok(!stored.includes(first) && !stored.includes(Password));

    // This phone has no stored login, so signing in shows that the password from the reset works.
    const player = await openPhone({path: WHOLE_APP});
    await signIn(player, {UID: 'amir123', Password});
    await press(tab(player, 'Me'));
    // As the balance, and as the record of its top-up.
    await text(shownScreen(player, 'my'), '920.00').nth(1).waitFor();
  });
});
