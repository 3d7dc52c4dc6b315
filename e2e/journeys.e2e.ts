// Whole journeys, by what is on the screen.
import assert from 'node:assert/strict';
import {readFile} from 'node:fs/promises';
import {describe, test} from 'node:test';
import type {Page} from 'playwright-core';
import {BalanceType, inCents} from '../simulator/money/history';
import {historyOf} from '../simulator/money/past';
import {reviewRealName, reviewTimeOf} from '../simulator/account/verification';
import {CODES_PAGE} from '../simulator/codesToScan';
import type {Simulator} from '../simulator/server';
import {ACCOUNTS, type Account} from '../simulator/world';
import {chooseFromAlbum, WITH_CAMERA} from './support/camera';
import {WHOLE_APP} from './support/chatPhone';
import {roomOf} from './support/chatRoom';
import {button, field, money, shownScreen, text} from './support/find';
import {pushScreen} from './support/moneyForms';
import {enterCode, phoneField} from './support/oneTimeCode';
import {clearOrders} from './support/orders';
import {GALLERY, withBrowser} from './support/phone';
import {enterPin} from './support/pin';
import {signIn} from './support/signIn';
import {arrives, choose, confirmAlert, enter, go, leaves, sees} from './support/steps';
import {storedLogin} from './support/storedLogin';
import {tab} from './support/tabBar';
import {calm, isTold, press} from './support/watch';

const startPlatform = withBrowser();
/**
 * The journey that pushes a screen by its name starts from this one, together with the path
 * WHOLE_APP.
 */
const startWithInsides = withBrowser(GALLERY);

const {agent, player, thaiPlayer, creditMember} = ACCOUNTS;
const NEWCOMER = {UID: 'newbie01', Password: 'secret77', Pin: '135790'};
/**
 * The path is relative to the working directory, so the tests have to be run from the root of the
 * project.
 */
const PHOTO = 'simulator/packs/verify/verify/slideverify1.jpg';

/**
 * Filtered by visibility because screens further down may keep frames of their own. Playwright
 * refuses to act if more than one is left.
 */
const frame = (page: Page) => page.locator('iframe').filter({visible: true}).contentFrame();
const tool = (page: Page, name: string) => choose(page.getByRole('toolbar').filter({visible: true}), name);
/**
 * A name given as a string matches any part of the label, and the first visible match is taken.
 */
const row = (page: Page, name: string | RegExp) => page.getByRole('button', {name}).filter({visible: true}).first();

/**
 * The wait for the download is set up before the action starts, since an event that has already
 * fired would be missed. Returns the content of the file, which scan and register take as a
 * picture.
 */
async function save(page: Page, start: () => Promise<void>) {
  const [download] = await Promise.all([page.waitForEvent('download'), start()]);
  return readFile(await download.path());
}

/**
 * Goes through the System tab and its menu, so the page has to be on a screen that shows the tab
 * bar.
 */
async function scan(page: Page, picture: Buffer) {
  await press(tab(page, 'System'));
  await choose(shownScreen(page, 'home'), 'More');
  await press(page.getByRole('menuitem', {name: 'Scan'}));
  await chooseFromAlbum(page, picture);
}

/** Notices come whenever the platform sends them, and their alerts would stand in the way of any step. */
const closeNotices = (page: Page) =>
  page.addLocatorHandler(
    button(page.getByRole('alertdialog').filter({hasText: /^You have/}), 'Close'),
    async (close) => {
      // Playwright calls this by itself whenever such an alert blocks a step, and then resumes the
      // step. The pattern limits it to notices that begin with "You have", so alerts that a
      // journey has to confirm are left alone. Waiting for calm keeps the interrupted step from
      // landing on a closing alert.
      await press(close);
      await calm(page);
    },
  );

async function register(page: Page, server: Simulator, referrerCode: Buffer) {
  await choose(page, 'Register');
  // The form is reached through the referrer's code, so the picture comes before the fields.
  await chooseFromAlbum(page, referrerCode);
  await enter(field(page, 'Please enter UID'), NEWCOMER.UID);
  await field(page, 'Please set a password').fill(NEWCOMER.Password);
  await field(page, 'Please confirm password').fill(NEWCOMER.Password);
  await press(page.getByRole('checkbox', {name: 'I have read & agree the'}));
  await phoneField(page).fill('198765432');
  await enterCode(page, server);
  await go(page, 'OK', 'Done');
  await arrives(page, 'games');
  // Hands back the platform's own record of the account, which later steps need for reviews,
  // orders and balances. The test fails here if the registration has left none.
  return server.world.findAccount(NEWCOMER.UID) ?? assert.fail();
}

/**
 * Sets the PIN, then proves the identity, then adds a bank account. Starts from any screen with
 * the tab bar and ends on the "my" tab, where topUp looks for its button.
 */
async function secureAccount(page: Page, server: Simulator, account: Account) {
  await press(tab(page, 'Me'));
  await go(page, 'Settings', 'Reset Transaction PIN');
  // The PIN is typed twice in one go, once to set it and once to confirm it.
  await enterPin(page, NEWCOMER.Pin.repeat(2));
  await isTold(page, 'Your Transaction PIN is set');
  await choose(page, 'Back');

  // An hour of 3,600,000 ms keeps the review from ending by itself during the test. reviewRealName
  // below ends it at a known moment, after the status screen has been seen.
  reviewTimeOf(server.world).ms = 3_600_000;
  await press(button(shownScreen(page, 'my'), 'More').first());
  await press(text(page, 'Identity Verify'));
  await choose(shownScreen(page, 'realNameMethod'), 'Identity Verify');
  await enter(field(page, 'Full Name'), 'Nadia Omar');
  await go(page, /Please select bank/, /Maybank/i);
  await enter(field(page, 'Account No'), '51401234');
  await choose(page, 'Photo ID');
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), choose(page, 'Album')]);
  await chooser.setFiles(PHOTO);
  await choose(shownScreen(page, 'realNameAuth'), 'OK');
  await choose(shownScreen(page, 'realNameStatus'), 'OK');
  reviewRealName(server.world, account);

  await tool(page, 'Bank account');
  await go(page, 'Add bank account', /Please select bank/, 'CIMB Bank');
  await enter(field(page, 'Account No'), '80012345');
  await choose(page, 'Next');
  await enterCode(page, server);
  await choose(shownScreen(page, 'verifyCode'), 'OK');
  // The app shows the number in groups of four, so 80012345 is looked for with a space.
  await sees(shownScreen(page, 'bank'), '8001 2345');
  await choose(page, 'Back');
}

async function topUp(page: Page, amount: string) {
  await tool(page, 'Top up');
  await go(page, 'Instant top up (channel2)', 'Please select bank', 'CIMB Bank');
  await enter(field(page, 'Amount (MYR)'), amount);
  await choose(page, 'Next');
  await frame(page).getByRole('button', {name: 'Pay'}).click();
  // The payment has to be through before the page is left, because the steps that follow spend
  // this money.
  await frame(page).getByText('Paid').waitFor();
  await choose(shownScreen(page, 'transferFastWeb'), 'Back');
  await choose(shownScreen(page, 'wallet'), 'Back');
}

/** The first spin wins. */
async function playWith100(page: Page) {
  // Takes 100 into the game and brings 118 back, a gain of 18 that the sums in both journeys count
  // on.
  await press(tab(page, 'Games'));
  await choose(page, 'PG');
  await sees(page, '1.2%');
  await go(page, '100', 'Start Game');
  await frame(page).getByText('Spin for').click();
  await frame(page).getByText('You win').waitFor();
  await choose(page, 'Quit Game');
  // The game's screen has to be gone before Back is pressed, so the press reaches the screen
  // beneath.
  await leaves(page, 'game');
  await choose(page, 'Back');
}

/**
 * Cash falls by slightly more than the amount: 100 exchanged costs 100.20, as the final sum of the
 * first journey shows. Ends back on the "my" tab.
 */
async function exchange(page: Page, amount: string) {
  await press(tab(page, 'Me'));
  await tool(page, 'Top up');
  await press(row(page, /^Cash /));
  await choose(page.getByTestId('wallet-MYR'), 'exchange MYR');
  await sees(page, /0\.2222 USD/);
  await enter(field(page, 'From'), amount);
  await choose(page, 'Next');
  await enterPin(page, NEWCOMER.Pin);
  await go(page, 'Done', 'Back', 'Back');
}

async function leaveRoom(page: Page) {
  await choose(shownScreen(page, 'chatRoom'), 'Back');
  await leaves(page, 'chatRoom');
}

/** The "my" tab and the wallet show what the platform's books hold. */
async function showsBooks(page: Page, server: Simulator, account: Account) {
  // Read from the books first and then looked for on both screens, so the pages are measured
  // against the platform and not against each other.
  const cash = historyOf(server.world, account).balance(BalanceType.cash);
  await press(tab(page, 'Me'));
  // This press toggles the amounts. It expects a page on which they are still hidden, so it suits
  // one call per page.
  await press(shownScreen(page, 'my').getByRole('switch'));
  await sees(shownScreen(page, 'my'), money(cash));
  await tool(page, 'Top up');
  await sees(shownScreen(page, 'wallet'), money(cash));
  await choose(page, 'Back');
  // The sum goes back in cents, so the caller can compare it with a figure worked out by hand.
  return cash;
}

describe('journeys', {concurrency: true}, () => {
  test("a new user's money and friends, from the registration to a withdrawal", async (t) => {
    const {server, openPhone} = await startPlatform(t);
    // The newcomer's phone starts without a login, the friend's with one. The third page serves
    // only to download the codes that the others scan.
    const [page, friend, codes] = await Promise.all([
      openPhone(WITH_CAMERA),
      openPhone({...storedLogin(server, player), ...WITH_CAMERA}),
      openPhone({path: CODES_PAGE}),
    ]);
    // Set up before the first step, because a notice can arrive at any time after it.
    await Promise.all([page, friend].map(closeNotices));
    const codeOf = (name: string) => save(codes, () => codes.getByRole('link', {name}).click());
    // Taken before anything happens, so the gift of 8 can be checked as a difference at the end.
    const friendsCash = historyOf(server.world, player).balance(BalanceType.cash);

    const account = await register(page, server, await codeOf(agent.UID));
    // Needs the account, so it can only follow the registration. endAll is kept for the withdrawal
    // further down.
    const {endAll} = clearOrders(server, account);
    await secureAccount(page, server, account);
    await topUp(page, '500');
    await playWith100(page);
    await exchange(page, '100');

    await press(tab(friend, 'Me'));
    await choose(friend, 'QR Code');
    const friendsCard = await save(friend, () => choose(friend, 'Save to album'));
    await choose(friend, 'Back');
    await scan(page, friendsCard);
    await choose(page, 'Add to contacts');
    await confirmAlert(page, 'A friend request has been sent');
    await press(tab(friend, 'Contacts'));
    await choose(friend, /New Friends$/);
    await press(button(friend, 'Agree').first());
    await go(friend, 'Back', account.NickName, 'Chat');
    await roomOf(friend).write('Welcome!');
    await press(tab(page, 'Contacts'));
    await go(page, player.NickName, 'Chat');
    await sees(roomOf(page).received, 'Welcome!');
    await roomOf(page).write('Thank you');
    await sees(roomOf(friend).received, 'Thank you');

    const groupCode = await codeOf('Group 502');
    // Both scan the same picture, one after the other, and both end in the room of the group,
    // where the gift is sent next.
    for (const member of [friend, page]) {
      await leaveRoom(member);
      await scan(member, groupCode);
      await choose(member, 'Apply to join');
      await arrives(member, 'chatRoom');
    }
    await roomOf(page).pick('Ang Pao');
    // With a quantity of 1 the whole 8 goes to the first who opens it, which makes the friend's
    // gain certain.
    await enter(field(page, 'Quantity'), '1');
    await enter(field(page, 'Amount (MYR)'), '8');
    await choose(shownScreen(page, 'sendRedPacketGroup'), 'Send');
    await enterPin(page, NEWCOMER.Pin);
    await choose(roomOf(friend).received, /Best wishes/);
    await go(friend, 'Open', /^View details/, 'Back');
    await Promise.all([page, friend].map(leaveRoom));

    await press(tab(page, 'Me'));
    await tool(page, 'Withdraw');
    await choose(shownScreen(page, 'wallet'), /^Withdraw/);
    await enter(field(page, 'Withdrawal amount (MYR)'), '200');
    await choose(page, 'Submit');
    await enterPin(page, NEWCOMER.Pin);
    await go(page, 'Done', 'Back');
    // The withdrawal is brought to its end here, so that its message can later lead to a status of
    // "Successful".
    endAll('successful');

    // 500 topped up, 18 won, 100.20 exchanged, 8 given and 200 withdrawn leave 209.80, which is
    // 20,980 cents.
    assert.equal(await showsBooks(page, server, account), inCents(500 + 18 - 100.2 - 8 - 200));
    assert.equal(await showsBooks(friend, server, player), friendsCash + 8);
    await press(tab(page, 'Transaction'));
    for (const amount of ['500.00', '-100.00', '118.00', '-8.00', '-200.00'])
      await row(page, `MYR ${amount}`).waitFor();
    await press(tab(friend, 'Transaction'));
    await row(friend, 'Receive Ang pao, MYR 8.00').waitFor();
    await press(tab(page, 'System'));
    await press(page.getByRole('article').filter({hasText: 'Withdraw'}).first());
    await sees(shownScreen(page, 'transferOutStatus'), 'Successful');
  });

  test('a credit member creates and funds a player, who plays', async (t) => {
    const {server, openPhone} = await startWithInsides(t);
    const [member, page] = await Promise.all([
      openPhone({...storedLogin(server, creditMember), path: WHOLE_APP}),
      openPhone({path: WHOLE_APP}),
    ]);
    await Promise.all([member, page].map(closeNotices));
    await press(tab(member, 'Contacts'));
    // The contacts must have loaded before the form is pushed on top of them.
    await button(member, /^Nurul/).waitFor();
    // No control opens this form.
    await pushScreen(member, 'C_AddCreditPlayer', {});
    await enter(field(member, 'UID'), 'amir123');
    await enter(field(member, 'Alias'), 'Amir');
    await enter(field(member, 'Initial Credit Points'), '60');
    await choose(member, 'Submit');
    // The new player's password is made up by the platform and shown once the form is sent, so it
    // is read from the page. The separator is the full-width colon; a plain one would not split
    // the line.
    const Password = (await text(member, /^Password：/).textContent())?.split('：')[1] ?? '';
    await go(member, 'Done', /^Amir/, 'Top up');
    await enter(field(member, 'Amount'), '240');
    await choose(member, 'Submit');
    await enterPin(member, creditMember.Pin);
    await go(member, 'Done', 'Back');

    await signIn(page, {UID: 'amir123', Password});
    await playWith100(page);
    await press(tab(page, 'Me'));
    // The 60 given at the start and the 240 added make 300, and the game's gain of 18 brings it to
    // 318.
    await sees(shownScreen(page, 'my'), '318.00');
    await choose(member, /^Amir/);
    await sees(shownScreen(member, 'C_FriendDetail'), '318.00');
  });

  test('a second account on the same phone sees nothing of the first', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const page = await openPhone(storedLogin(server, player));
    // Waits until each tab is marked as selected before looking, or the look could still fall on
    // the tab before.
    const visitTabs = async (look: () => Promise<void>) => {
      for (const name of ['System', 'Contacts', 'Transaction', 'Games', 'Me'] as const) {
        await press(tab(page, name));
        await tab(page, name, true).waitFor();
        await look();
      }
    };
    await press(tab(page, 'Contacts'));
    await go(page, thaiPlayer.NickName, 'Chat');
    await roomOf(page).write('A secret of the first');
    await leaveRoom(page);
    // Looks at nothing, but makes the phone load and keep the first account's lists, so there is
    // something that could leak to the second.
    await visitTabs(async () => {});
    await go(page, 'Settings', 'Sign out');
    await confirmAlert(page, 'log out');

    await signIn(page, ACCOUNTS.vietnamesePlayer);
    // Without these answers, the lists show what the phone has kept.
    await page.route(/\/(GetUserWallet|SearchTransactionRecord|GetUserMessage)$/, (route) => route.abort());
    // The words sought are names, the message, the currency and an amount from the first account's
    // screens. innerText leaves out what is hidden by styles, so this judges what a user could
    // read on each tab.
    await visitTabs(async () =>
      assert.doesNotMatch(await page.locator('body').innerText(), /Aisyah|Wei Ming|Somchai|secret|MYR|1,494/),
    );
  });
});
