/*
 * Drives the device list and several account screens in a browser against a simulated server. Each
 * test starts its own platform, opens a screen and acts as a user would; it then compares what the
 * page shows with the requests that the server received. Failures and special answers are set on
 * the server ahead of the step that meets them.
 */
import assert from 'node:assert/strict';
import {describe, test, type TestContext} from 'node:test';
import type {Locator} from 'playwright-core';
import {signInRecordOf} from '../simulator/account/signIn';
import {ACCOUNTS} from '../simulator/world';
import {button} from './support/find';
import {centreOf, drag} from './support/gestures';
import {codeField, phoneField, readCode, sendButton, wrongCode} from './support/oneTimeCode';
import {GALLERY, withBrowser} from './support/phone';
import {sentTo} from './support/requests';
import {choose, confirmAlert, isGone, sees} from './support/steps';
import {isTold, press} from './support/watch';

const startPlatform = withBrowser(GALLERY);

/**
 * Starts at the height of the row's centre, so the row must be laid out before the drag. The
 * pointer goes from x 300 to 150.
 */
const swipeLeft = async (row: Locator) => drag(row.page(), {x: 300, y: (await centreOf(row)).y}, {dx: -150});

describe('the device list and the account screens without a route', {concurrency: 3}, () => {
  // Opens the page that lists these screens and picks one by its name there. The server comes back
  // too, for tests that steer it or read its requests.
  async function open(t: TestContext, name: string) {
    const {server, openPhone} = await startPlatform(t);
    const page = await openPhone({path: '/?page=accountScreens'});
    await choose(page, name);
    return {server, page};
  }

  test('a contact is proved ahead of a registration, by a code without a tag', async (t) => {
    const {server, page} = await open(t, 'registerVerify');
    await phoneField(page).fill('198765432');
    await press(sendButton(page));
    const {code} = await readCode(page, server);
    await codeField(page).fill(wrongCode(code));
    await choose(page, 'OK');
    await isTold(page, 'Incorrect verification code');
    // The same number travels in two forms: area code and number apart when the code is asked for,
    // joined as 60-198765432 when it is checked.
    assert.deepEqual(sentTo(server, '/Otp/SendSms'), [
      {AreaCode: '60', PhoneNo: '198765432', SendType: 1, UserId: '30002'},
    ]);
    assert.deepEqual(sentTo(server, '/Register/RegisterCheckVaildCode'), [
      {CheckMode: 1, PIN: wrongCode(code), PhoneNo: '60-198765432', Email: ''},
    ]);
  });

  test('another device is removed with two taps, and stays when that fails; the one in hand cannot be', async (t) => {
    const {server, page} = await open(t, 'devices');
    const own = page.getByRole('group').filter({hasText: 'Current'});
    const old = page.getByRole('group', {name: 'Old phone'});
    await sees(page, 'A20 (Android11)');
    await swipeLeft(own);
    // The swipe brings out no button on the row of the device in hand, so there is nothing to
    // delete it with.
    assert.equal(await own.getByRole('button').count(), 0);

    // Only the next removal fails. The first round is therefore denied, and the second can swipe
    // the same row only because it has stayed in the list.
    server.failNext('/Device/RemovePlayerDevice', 'E104');
    for (const result of ['Permission denied', 'Successful']) {
      await swipeLeft(old);
      await choose(old, 'Delete');
      await choose(old, 'Confirm');
      await isTold(page, result);
    }
    await isGone(page.getByText('Old phone'));
    assert.equal(signInRecordOf(server.world, ACCOUNTS.player).devices.length, 1);
  });

  test('the fifty-first device comes at the end of the list', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const record = signInRecordOf(server.world, ACCOUNTS.player);
    // The default runs only if the record has no device; it ends the test there and spares the
    // later lines a check for undefined.
    const [old = assert.fail()] = record.devices;
    // The record begins with two devices, so 49 more make 51. They are added before the phone
    // opens, so that its first request already meets the long list.
    const tablets = Array.from({length: 49}, (_, index) => ({...old, Id: 100 + index, DeviceName: `Tablet ${index}`}));
    record.devices.unshift(...tablets);
    const page = await openPhone({path: '/?page=accountScreens'});
    await choose(page, 'devices');
    // The wheel acts on what is under the pointer, so the pointer must rest on the list before the
    // scroll below.
    await page.getByRole('group', {name: 'Tablet 0'}).hover();
    const pagesAsked = () => sentTo(server, '/Device/GetPlayerDeviceList').map((body) => body.Row);
    assert.deepEqual(pagesAsked(), [1]);
    await page.mouse.wheel(0, 5000);
    await sees(page, old.DeviceName);
    // The second page is asked for once, and only after the scroll: before it the list of pages
    // was [1].
    assert.deepEqual(pagesAsked(), [1, 2]);
  });

  test('the credit area shows the device in hand alone, without asking', async (t) => {
    const {server, page} = await open(t, 'creditDevice');
    await sees(page, 'Current');
    assert.equal(await page.getByRole('group').count(), 1);
    assert.deepEqual(sentTo(server, '/Device/GetPlayerDeviceList'), []);
  });

  test('the old device screen waits four minutes after an e-mail too', async (t) => {
    const {server, page} = await open(t, 'deviceCodeByEmail');
    await choose(page, 'Send');
    // Accepts 200s to 299s. A wait of four minutes starts at 240s and fits for its first forty
    // seconds, while a wait of one minute would never match.
    await sees(page, /^2\d\ds$/);
    assert.deepEqual(sentTo(server, '/Otp/SendEmailCode'), [{SendType: 2, Email: ACCOUNTS.player.Email}]);
  });

  test('a card is sent with a whole code only, and without the parameters that steer the screen', async (t) => {
    const {server, page} = await open(t, 'addCard');
    // The failure is still unused after the five-digit attempt, since that one is stopped on the
    // phone. It meets the six-digit attempt, and the single request at the end proves it.
    server.failNext('/Bank/BindBankCard', 'E104');
    await page.getByRole('textbox').fill('12345');
    await choose(page, 'OK');
    await confirmAlert(page, 'Please enter correct code');
    await page.getByRole('textbox').fill('123456');
    await choose(page, 'OK');
    await isTold(page, 'Permission denied');
    // The comparison is exact, so any further parameter of the screen that slipped into the body
    // would fail the test.
    assert.deepEqual(sentTo(server, '/Bank/BindBankCard'), [
      {BankCode: 'MBB', AccountNo: '5140123456', ServicePassWord: '123456'},
    ]);
  });

  test('players are searched from six characters on', async (t) => {
    const {server, page} = await open(t, 'playerSearch');
    server.answerNext('/PlayerInfo/SearchPlayers', {
      rows: [{UserId: '2', PlayerName: 'Wei', PhoneNo: '6012', AvatarId: 2}],
    });
    // Five characters are refused and six are enough, although the message speaks of more than 6.
    // The spaces around the second entry are cut off before the search, so the server gets
    // 'player'.
    await page.getByRole('textbox').fill('playe');
    await choose(page, 'Search:playe');
    await sees(page, 'Please input more than 6 characters');
    await choose(page, 'OK');
    await page.getByRole('textbox').fill(' player ');
    await choose(page, 'Search:player');
    await sees(page, 'Mobile number: 6012');
    assert.deepEqual(sentTo(server, '/PlayerInfo/SearchPlayers'), [{UserCode: 'player'}]);
  });

  test('the agreement can be accepted only at its end', async (t) => {
    const {page} = await open(t, 'agreement');
    assert.equal(await button(page, 'Agree').isDisabled(), true);
    // The pointer must be over the text for the wheel to scroll it to its end.
    await page.mouse.move(200, 300);
    await page.mouse.wheel(0, 5000);
    await page.getByRole('button', {name: 'Agree', disabled: false}).waitFor();
  });
});
