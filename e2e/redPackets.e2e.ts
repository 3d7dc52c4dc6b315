/*
 * Follows red packets through issuing, sharing, claiming, refunding and listing, on browser pages
 * signed in from a stored login. Most checks pair the text on a screen with the simulator's own
 * state: its packets, its balances and the requests it received. Each test has its own platform,
 * and prepares special packets, failures or held answers on it just before the step that meets
 * them.
 */
import assert from 'node:assert/strict';
import {readFile} from 'node:fs/promises';
import {describe, test} from 'node:test';
import jsQR from 'jsqr';
import type {Page} from 'playwright-core';
import sharp from 'sharp';
import {angPaosOf, PLATFORM_PACKET_CODES, WAITING_PACKET_CODE} from '../simulator/redPackets/angPaos';
import {BalanceType, inCents} from '../simulator/money/history';
import {historyOf} from '../simulator/money/past';
import {PacketKind, Pot} from '../simulator/redPackets/Pot';
import type {Simulator} from '../simulator/server';
import {account, ACCOUNTS, type Account} from '../simulator/world';
import {pointCameraAt, WITH_CAMERA} from './support/camera';
import {button, field, shownScreen} from './support/find';
import {enterCode} from './support/oneTimeCode';
import {withBrowser} from './support/phone';
import {enterPin, keypad} from './support/pin';
import {asked, sentTo} from './support/requests';
import {arrives, choose, confirmAlert, enter, isGone, leaves, sees, visit} from './support/steps';
import {storedLogin} from './support/storedLogin';
import {tab} from './support/tabBar';
import {isTold, press} from './support/watch';

const startPlatform = withBrowser();

const {player, secondPlayer, playerWithoutPin, member} = ACCOUNTS;
const QR_MARKER = 'Y29kZVR5cGU9cmVkRW52ZWxvcGU=';
const ISSUE = '/Generation/AngPao';
const SETTINGS = '/Generation/GetAngPaoSetting';

/**
 * Works the balance out from the simulator's books on every call, independent of what a page
 * shows, so calls before and after a payment can be compared.
 */
const cashOf = ({world}: Simulator, {Code}: Account) =>
  historyOf(world, world.findAccount(Code)!).balance(BalanceType.cash);
const chooseTab = (page: Page, name: string) => press(page.getByRole('tab', {name, exact: true}));
const send = (page: Page) => choose(page, 'Send Ang pao');

async function openForm(page: Page) {
  await press(tab(page, 'Me'));
  await choose(shownScreen(page, 'my'), 'Ang Pao');
  await sees(page, /^Minimum payout/);
}

/**
 * The amount field is called "lump sum" or "Amount each" depending on the chosen tab; the anchored
 * pattern finds whichever is there, so callers pick the tab first.
 */
async function fill(page: Page, count: string, amount: string) {
  await enter(field(page, 'Quantity'), count);
  await enter(page.getByRole('textbox', {name: /^(lump sum|Amount each)$/}), amount);
}

async function claimByCode(page: Page, code: string) {
  await enter(field(page, 'Enter Ang Pao password'), code);
  await choose(page, 'Claim Ang Pao');
}

/**
 * Decodes the QR code out of the saved image itself. The wait for the download has to start
 * together with the click, or a quick download would be missed. jsQR expects four bytes per pixel,
 * hence ensureAlpha; the result is undefined when it finds no code.
 */
async function readSavedCard(page: Page) {
  const [download] = await Promise.all([page.waitForEvent('download'), choose(page, 'Save to album')]);
  const {data, info} = await sharp(await readFile(await download.path()))
    .ensureAlpha()
    .raw()
    .toBuffer({resolveWithObject: true});
  return jsQR(new Uint8ClampedArray(data), info.width, info.height)?.data;
}

describe('red packets', {concurrency: 3}, () => {
  test('a packet is issued, shared, claimed by its link and taken back, and the money adds up', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    // Sums both wallets, because a claim only moves money from one to the other and the size of
    // the share is not known beforehand.
    const together = () => inCents(cashOf(server, player) + cashOf(server, secondPlayer));
    const before = together();
    const page = await openPhone({...storedLogin(server, player), permissions: ['clipboard-read', 'clipboard-write']});
    await openForm(page);
    await fill(page, '3', '100.5');
    await choose(page, /^Recipients/);
    await page.getByRole('slider').press('PageDown');
    await choose(page, 'OK');
    // Two traps in one greeting: the outer spaces must be trimmed in the order, and "$&" would be
    // expanded if the text ever served as a replacement string in String.replace.
    await enter(field(page, 'Greeting'), '  For $& you');
    await visit('redSend', button(page, 'Ang Pao Cover'), 'redSkin');
    await page.getByRole('switch').click();
    await send(page);
    // The keypad asks for the packet plus the fee: 100.50 + 1.00 = 101.50.
    await sees(keypad(page), '101.50');
    await enterPin(page, player.Pin);
    await sees(page, 'MYR 100.50');
    await leaves(page, 'redSend');
    const order = {
      AngPaoType: 2,
      TotalAmount: '100.50',
      Number: '3',
      Currency: 'MYR',
      BalanceType: 0,
      ReceiveObject: 3,
    };
    const rest = {BlessingWords: 'For $& you', IsAllowedDetail: true, CheckMode: 1, CheckCode: '', SendId: ''};
    assert.deepEqual(sentTo(server, ISSUE), [{...order, ...rest, ServicePassWord: player.Pin}]);

    // The pot is the simulator's live object, so pot.claimed, read further down, already includes
    // the share the second player takes in between.
    const {Code, pot} = angPaosOf(server.world)[0]!;
    await choose(page, 'Copy Link');
    await isTold(page, 'Link copied successfully');
    // Reading the clipboard needs the permissions that were granted when this phone was opened.
    const link = await page.evaluate(() => navigator.clipboard.readText());
    await choose(page, 'Password');
    await sees(page, Code);
    await choose(page, 'OK');
    await choose(page, 'QR Code');
    await sees(page, /^Scan this code/);
    assert.equal(await readSavedCard(page), `${link}?${QR_MARKER}`);
    await choose(page, 'Back');
    await choose(page, 'Done');

    const other = await openPhone({...storedLogin(server, secondPlayer), path: new URL(link).pathname});
    await sees(other, "Aisyah's Ang pao");
    await choose(other, 'Open');
    await choose(other, 'Enter Application');
    await arrives(other, 'games');

    await openForm(page);
    await choose(page, 'History');
    await choose(page, /For \$& you/);
    await sees(shownScreen(page, 'redHistoryDetail'), `Claim1/3，MYR ${pot.claimed.toFixed(2)}/100.50`);
    await sees(page, 'Best of Luck');
    await choose(page, 'Ang pao Refund');
    await choose(page, 'Yes');
    await isGone(button(page, 'Ang pao Refund'));
    await choose(page, 'Back');
    await arrives(page, 'redHistory');
    assert.equal(
      await shownScreen(page, 'redHistory')
        .getByText(/For \$& you/)
        .count(),
      0,
    );
    await chooseTab(page, 'History');
    await sees(page, 'Refund1/3');
    // The issuer pays 101.50, the second player gains a share x, and the refund returns 100.50 −
    // x. Together they end up 1.00 lower, whatever x was.
    assert.equal(together(), inCents(before - 1), 'Only the fee is gone');
  });

  test('the form keeps each currency with its own figures, and tells why it does not send', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const page = await openPhone(storedLogin(server, player));
    const pick = async (from: string, to: string) => {
      await choose(page, from);
      await press(page.getByRole('menuitem', {name: to}));
    };
    await openForm(page);
    await fill(page, '201', '0.5');
    await send(page);
    await sees(page, 'The number of Ang paos cannot exceed 200');
    // With 2 pieces the count is fine, but 0.50 in total is under the minimum. This refusal comes
    // only after the PIN, unlike the one for the count.
    await enter(field(page, 'Quantity'), '2');
    await send(page);
    await enterPin(page, player.Pin);
    await sees(page, 'Ang pao total amount must not be less than MYR 1.00');
    await enter(field(page, 'lump sum'), '1494');
    await send(page);
    await confirmAlert(page, 'not enough');
    await choose(page, 'All');
    assert.equal(await field(page, 'lump sum').inputValue(), '1,485.00');

    // The first switch fails and leaves the form on MYR, which is why the second pick starts from
    // "MYR" again.
    server.failNext(SETTINGS, 'E100');
    await pick('MYR', 'USD');
    await isTold(page, 'Fail!');
    await pick('MYR', 'USD');
    await sees(page, 'Balance：USD 75.00');
    // The amount follows the currency: 1,485.00 has become 75.00, the whole USD balance.
    assert.equal(await field(page, 'lump sum').inputValue(), '75.00');

    await enter(field(page, 'Greeting'), 'Gone');
    await chooseTab(page, 'Regular');
    const typed = ['Quantity', 'Amount each', 'Greeting'].map((name) => field(page, name).inputValue());
    assert.deepEqual(await Promise.all(typed), ['', '', '']);
    await fill(page, '7', '99');
    // The amount each is cut to what the balance can pay: 75.00 / 7 is 10.714…, rounded down to
    // 10.71, and 7 × 10.71 = 74.97. Rounding up would give 75.04, more than there is.
    await sees(page, 'USD 74.97');
  });

  test('a large packet needs a code, and reaches its result page although its form was left', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    server.world.findAccount(player.Code)!.Pin = '';
    const page = await openPhone(storedLogin(server, player));
    await openForm(page);
    await chooseTab(page, 'Regular');
    await fill(page, '2', '500');
    await send(page);
    await confirmAlert(page, 'PIN');
    // The new PIN, typed twice in a row: once to set it and once to repeat it.
    await enterPin(page, '135790135790');
    await send(page);
    await arrives(page, 'verifyCode');
    await enterCode(page, server);
    await choose(page, 'Next');
    await arrives(page, 'redSend');

    // Order matters here: hold the answer before sending, wait until the server has been asked,
    // and only then leave the form. Leaving earlier could mean that nothing was sent at all.
    const answer = server.hangNext(ISSUE);
    await send(page);
    await enterPin(page, '135790');
    await asked(server, ISSUE);
    await page.keyboard.press('Escape');
    await leaves(page, 'redSend');
    answer();
    await sees(page, 'MYR 500.00/2pcs');
    // The late answer opened the result page without the packet being issued a second time.
    assert.equal(server.requestsTo(ISSUE).length, 1);
  });

  test('a typed code meets every state of a packet', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const page = await openPhone(storedLogin(server, player));
    await openForm(page);
    await chooseTab(page, 'Claim');
    await claimByCode(page, 'WRONG1');
    await isTold(page, 'Incorrect password');
    assert.ok(await button(page, 'Claim Ang Pao').isDisabled());
    await claimByCode(page, `GIFT${ACCOUNTS.thaiPlayer.Code}`);
    await confirmAlert(page, 'Not supported for collection');
    await claimByCode(page, WAITING_PACKET_CODE);
    await sees(page, '4.50');
    // Going to another tab and back must not lose the result of the claim.
    await chooseTab(page, 'Issue');
    await chooseTab(page, 'Claim');
    await sees(page, `${member.NickName}'s Ang pao`);
    await choose(page, 'Back');

    await press(tab(page, 'System'));
    // The last pair works only because the same packet was claimed earlier in this test.
    for (const [code, outcome] of [
      [PLATFORM_PACKET_CODES.expired, 'Ang pao has expired'],
      [PLATFORM_PACKET_CODES.usedUp, 'Ang pao fully claimed'],
      [PLATFORM_PACKET_CODES.blank, 'Unfortunately, good luck'],
      [WAITING_PACKET_CODE, 'You have already claimed this Ang pao'],
    ] as const) {
      // The screen of the previous code may still be open, and then has to be closed to reach the
      // menu. count() does not wait, so it can be asked when there is no such screen.
      if (await shownScreen(page, 'redReceiveCode').count()) await choose(page, 'Back');
      await choose(page, 'More');
      await press(page.getByRole('menuitem', {name: 'Claim Ang Pao'}));
      await claimByCode(page, code);
      await sees(page, outcome);
    }
  });

  test('a scanned packet opens above the code form, which keeps its text', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const page = await openPhone({...storedLogin(server, player), ...WITH_CAMERA});
    await openForm(page);
    await chooseTab(page, 'Claim');
    await enter(field(page, 'Enter Ang Pao password'), 'HALF');
    await choose(page, 'Scan to claim');
    await pointCameraAt(page, `${server.url}/angpao/${PLATFORM_PACKET_CODES.open}?${QR_MARKER}`);
    await choose(page, 'Open');
    // The share is not known in advance, so only the form of an amount is checked.
    await sees(page, /^\d+\.\d\d$/);
    await choose(page, 'Back');
    assert.equal(await field(page, 'Enter Ang Pao password').inputValue(), 'HALF');
  });

  test('a user without a verified name is led to the verification', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const page = await openPhone({
      ...storedLogin(server, playerWithoutPin),
      path: `/?apcode=${PLATFORM_PACKET_CODES.open}`,
    });
    // The same user is stopped twice: first when opening a packet from a link, where Cancel is
    // possible, then at the form, where confirming leads on to the verification.
    await choose(page, 'Open');
    await choose(page.getByRole('alertdialog'), 'Cancel');
    await choose(page, 'Close');
    await openForm(page);
    await confirmAlert(page, 'Reminder');
    await arrives(page, 'realNameMethod');
  });

  test('a long list of receivers shows each once', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const {world} = server;
    const terms = {
      issuer: world.findAccount(player.Code),
      Currency: 'MYR',
      total: 60,
      count: 60,
      kind: PacketKind.regular,
    };
    const pot = new Pot(world, terms);
    // 55 of the 60 shares are taken, so the pot stays open and its list of receivers needs more
    // than one page.
    for (let place = 1; place <= 55; place++) pot.claim(account(`9${place}`, `U${place}`, 'Guest', 11));
    angPaosOf(world).unshift({
      Id: 9,
      Code: 'CROWD1',
      pot,
      BlessingWords: 'Crowd',
      ReceiveObject: 0,
      IsAllowedDetail: true,
    });

    const page = await openPhone(storedLogin(server, player));
    await openForm(page);
    await choose(page, 'History');
    await choose(page, /Crowd/);
    // hover() waits for the row, scrolls to it and fails if two elements match, so a receiver
    // listed twice breaks the test here. The brackets keep "(U1)" from matching U10. The wheel
    // then pushes the list on towards its next page.
    for (const place of [1, 25, 50]) {
      await page.getByText(`(U${place})`).hover();
      await page.mouse.wheel(0, 5000);
    }
    await sees(page, '(U55)');
    // Row 1 is asked for twice, so the first receivers arrive twice and the list has to drop the
    // repeats.
    assert.deepEqual(
      sentTo(server, '/Record/GetAngPaoDetail').map(({Row}) => Row),
      [1, 1, 2, 3],
    );
  });
});
