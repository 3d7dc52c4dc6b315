/*
 * Takes newcomers through registration by each way of naming a referrer: typed by hand, scanned by
 * camera, read from an album picture, or taken from a red packet. Once the referrer is accepted
 * the form opens, a code proves the phone number or e-mail, and the success screen leads to the
 * first sign-in. The tests compare the registration request with what was entered, and use failed,
 * garbled or held answers to see where the user ends up. Every test gets its own platform, so they
 * can all register the same UID.
 */
import assert from 'node:assert/strict';
import {describe, test} from 'node:test';
import type {Page} from 'playwright-core';
import {demandPuzzle} from '../simulator/account/puzzles';
import {WAITING_PACKET_CODE} from '../simulator/redPackets/angPaos';
import {BalanceType} from '../simulator/money/history';
import {historyOf} from '../simulator/money/past';
import {promoteUrl} from '../simulator/account/register';
import type {Simulator} from '../simulator/server';
import {ACCOUNTS} from '../simulator/world';
import {translations} from '../src/i18n/translations';
import {cameraIsOff, chooseFromAlbum, pointCameraAt, qrPicture, WITH_CAMERA, WITHOUT_CAMERA} from './support/camera';
import {button, field, shownScreen} from './support/find';
import {codeField, enterCode, phoneField, readCode, sendButton, solvePuzzle, wrongCode} from './support/oneTimeCode';
import {SIZES, withBrowser} from './support/phone';
import {sentTo} from './support/requests';
import {loginForm, signIn} from './support/signIn';
import {arrives, choose, confirmAlert, enter, isGone, leaves, sees} from './support/steps';
import {isTold, press} from './support/watch';

const startPlatform = withBrowser();
const {agent, member, player, creditPlayer} = ACCOUNTS;
const NEWCOMER = {UID: 'newbie01', Password: 'secret77'};
const PHONE = '198765432';
const REGISTER = '/Register/RegisterPlayer';
const STATISTICS = '/Login/LoginStatistics';
const UID_CHECK = '/Register/VerifyUID';
/**
 * What a packet's QR code holds: the code at the end of the path and an encoded marker as the
 * query. The host is not the simulator's.
 */
const PACKET_TEXT = `https://share.example/p/${WAITING_PACKET_CODE}?${btoa('codeType=redEnvelope')}`;

const uidField = (page: Page) => field(page, 'Please enter UID');

async function typeReferrer(page: Page, name: string) {
  await enter(field(page, 'Referrer'), name);
  await choose(page, 'Next');
}

/**
 * The shortest way to an open form. The referrer's UID is awaited because it appears only after
 * the server has accepted the name, and the fields come with it.
 */
async function openForm(page: Page) {
  await choose(page, 'Register');
  await choose(page, 'Enter referrer manual');
  await typeReferrer(page, agent.UID);
  await page.getByText(`UID：${agent.UID}`).waitFor();
}

/**
 * Leaves out the phone number and the code, for tests that prove themselves by e-mail or want the
 * sending to go wrong.
 */
async function fillAccount(page: Page) {
  await uidField(page).fill(NEWCOMER.UID);
  await field(page, 'Please set a password').fill(NEWCOMER.Password);
  await field(page, 'Please confirm password').fill(NEWCOMER.Password);
  await press(page.getByRole('checkbox', {name: 'I have read & agree the'}));
}

/**
 * Stops short of OK, so the caller can prepare the server's answer first. Returns the message with
 * its code.
 */
async function fillForm(page: Page, server: Simulator) {
  await fillAccount(page);
  await phoneField(page).fill(PHONE);
  return enterCode(page, server);
}

/**
 * Done does more than close the screen: it starts the first sign-in, which has to succeed for the
 * games to appear.
 */
async function finish(page: Page) {
  await page.getByText(`New Account (${NEWCOMER.UID}) registered`).waitFor();
  await choose(page, 'Done');
  await arrives(page, 'games');
}

describe('registration', {concurrency: 3}, () => {
  test('by phone, without a camera and behind the puzzle, makes an account that stays signed in', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const page = await openPhone(WITHOUT_CAMERA);
    await choose(page, 'Register');
    await confirmAlert(page, 'Register should use your camera permission');
    await choose(page, 'Enter referrer manual');
    assert.ok(await button(page, 'Next').isDisabled());
    await typeReferrer(page, 'nobody1');
    await isTold(page, 'User not found');
    // A referrer may be named by e-mail as well; the registration below still carries the
    // account's Code and not the text typed here.
    await typeReferrer(page, agent.Email);
    await page.getByText(agent.NickName).waitFor();

    await press(page.getByRole('link', {name: 'User agreement'}));
    await page.getByText('the English version prevails').waitFor();
    await choose(page, 'OK');
    await fillAccount(page);
    await phoneField(page).fill(PHONE);
    // Must come before the send button is pressed, as the demand is met when a code is asked for.
    demandPuzzle(server.world);
    await press(sendButton(page));
    await solvePuzzle(page, server);
    const {code, SendId} = await readCode(page, server);
    assert.ok(await page.getByRole('tab', {name: 'Email'}).isDisabled());
    assert.ok(await button(page, 'OK').isDisabled());
    await codeField(page).fill(code);
    await choose(page, 'OK');
    await finish(page);

    const [registration, ...repeats] = server.requestsTo(REGISTER);
    assert.ok(registration);
    assert.deepEqual(repeats, []);
    // These values depend on the machine that runs the browser, so they are only checked for being
    // there. Everything else in the body is compared exactly.
    const {DeviceModel, OSVersion, DeviceName, IsTablet, TotalMemory, Brand, ...fields} = registration.body;
    const DeviceUId = registration.headers.userdeviceid;
    assert.ok([DeviceModel, OSVersion, DeviceName, IsTablet, TotalMemory, Brand].every((each) => each !== undefined));
    assert.deepEqual(fields, {
      RegId: NEWCOMER.UID,
      Password: NEWCOMER.Password,
      ConfirPassword: NEWCOMER.Password,
      CheckMode: 1,
      Code: code,
      PhoneNo: `60-${PHONE}`,
      Email: '',
      Recommender: agent.Code,
      RegisterChannel: 1,
      DeviceId: DeviceUId,
      OSType: 1,
      DeviceUId,
      DeviceExtensionInfo: '',
      AngPaoCode: '',
      SendId,
    });
    // The first sign-in reports the same device as the registration did, and does so once.
    assert.deepEqual(sentTo(server, STATISTICS), [{DeviceModel, OSType: 1, DeviceUId}]);
    // Loading the page anew drops all that was in memory, so reaching the games shows that the
    // login was stored.
    await page.reload();
    await arrives(page, 'games');
  });

  test('by e-mail, under a scanned referrer, after codes that lead nowhere', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const page = await openPhone(WITH_CAMERA);
    await choose(page, 'Register');
    // Neither this text nor the refused account after it ends the scan: the camera goes on looking
    // until a code is accepted.
    await pointCameraAt(page, 'javascript:fetch("http://elsewhere.example")');
    await isTold(page, 'Fail!');
    await pointCameraAt(page, promoteUrl(server.url, creditPlayer));
    await isTold(page, 'Invalid user');
    await pointCameraAt(page, promoteUrl(server.url, player));
    await page.getByText(`UID：${player.UID}`).waitFor();
    await page.getByText(player.NickName).waitFor();
    await cameraIsOff(page);
    const checks = server.requestsTo('/Register/VerifyRecommender');
    // A code in front of the camera can be read again and again, yet must be checked only once.
    // The filter leaves out the check of the account refused before.
    assert.equal(checks.filter(({body}) => body.Recommender === player.Code).length, 1);

    await fillAccount(page);
    // Typed and then abandoned for e-mail: the request at the end must have an empty PhoneNo, with
    // CheckMode 2 in place of the 1 used for phones.
    await phoneField(page).fill(PHONE);
    await press(page.getByRole('tab', {name: 'Email'}));
    await codeField(page).fill('123456');
    await choose(page, 'OK');
    await isTold(page, /e-?mail/i);
    await field(page, 'Email').fill('new@example.com');
    await enterCode(page, server);
    await choose(page, 'OK');
    await finish(page);
    assert.deepEqual(
      server.requestsTo(REGISTER).map(({body}) => [body.CheckMode, body.PhoneNo, body.Email, body.Recommender]),
      [[2, '', 'new@example.com', player.Code]],
    );
  });

  test('under the issuer of a red packet from the album, which waits for the new account', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const page = await openPhone(WITH_CAMERA);
    await choose(page, 'Register');
    await chooseFromAlbum(page, Buffer.from('no picture'));
    await isTold(page, 'Fail!');
    // Empties one answer only, so the same picture works when it is chosen again.
    server.answerNext('/Record/QueryAngPaoInfo', {UserData: null});
    await chooseFromAlbum(page, await qrPicture(PACKET_TEXT));
    await confirmAlert(page, 'Fail!');
    await chooseFromAlbum(page, await qrPicture(PACKET_TEXT));
    await page.getByText(`UID：${member.UID}`).waitFor();

    await fillForm(page, server);
    await choose(page, 'OK');
    await choose(page, 'Done');
    await arrives(page, 'redReceive');
    // The packet's code goes along with the registration, and the packet itself opens after Done
    // instead of the games.
    assert.equal(server.requestsTo(REGISTER)[0]?.body.AngPaoCode, WAITING_PACKET_CODE);
  });

  test("from a red packet's link, under its sender and without a camera", async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const page = await openPhone({...WITHOUT_CAMERA, path: `/angpao/${WAITING_PACKET_CODE}`});
    await choose(page, 'Register');
    await page.getByText(`UID：${member.UID}`).waitFor();
    await fillForm(page, server);
    await choose(page, 'OK');
    await choose(page, 'Done');
    await arrives(page, 'redReceive');
    assert.deepEqual(
      server.requestsTo(REGISTER).map(({body}) => [body.Recommender, body.AngPaoCode]),
      [[member.Code, WAITING_PACKET_CODE]],
    );

    await choose(page, 'Open');
    await sees(shownScreen(page, 'redReceive'), '4.50');
    const newcomer = server.world.accounts.find(({UID}) => UID.toLowerCase() === NEWCOMER.UID)!;
    // A new account starts without cash, so the balance is exactly the 4.50 from the packet.
    assert.equal(historyOf(server.world, newcomer).balance(BalanceType.cash), 4.5);
    await choose(page, 'Enter Application');
    await arrives(page, 'games');
  });

  test('the UID check explains each refusal, and rests ten seconds after every answer', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    // The page's clock has to be replaced before the app loads, or its countdown would run on real
    // time.
    const page = await openPhone({permissions: ['camera'], prepare: (phone) => phone.clock.install()});
    await openForm(page);
    async function check(uid: string) {
      // After an answer the button shows the seconds left instead of "Check". The replaced clock
      // is moved on a second at a time until the name returns, so ten seconds take hardly any real
      // time.
      while (!(await button(page, 'Check').isVisible())) await page.clock.runFor(1000);
      await uidField(page).fill(uid);
      // Typing removes the mark of the previous UID. Waiting for that keeps an old ✗ or ✓ from
      // being taken for the new answer.
      await isGone(page.getByRole('img', {name: /^UID/}));
      await choose(page, 'Check');
    }

    await check('1abcde');
    await isTold(page, 'UID first character must be letter');
    // A UID that breaks the spelling rules is refused in the app, without a request.
    assert.deepEqual(server.requestsTo(UID_CHECK), []);
    // In lower case on purpose: a UID counts as taken whatever its case.
    await check(player.UID.toLowerCase());
    await isTold(page, 'UID already exists');
    assert.ok(await button(page, /^\d+s$/).isDisabled());
    await check('admin123');
    await isTold(page, 'UID contains sensitive words "admin", please use another UID');
    await page.getByRole('img', {name: 'UID ✗'}).waitFor();
    await page.getByText('Referrer information').waitFor();
    await check(NEWCOMER.UID);
    await page.getByRole('img', {name: 'UID ✓'}).waitFor();

    // Somebody else is quicker.
    await fillForm(page, server);
    // The check is no reservation: a UID marked ✓ can still be refused on registration, and the
    // mark then has to turn to ✗.
    server.failNext(REGISTER, 'E148');
    await choose(page, 'OK');
    await isTold(page, 'UID already exists');
    await page.getByRole('img', {name: 'UID ✗'}).waitFor();
  });

  test('wrong entries and a lost connection keep the form; a closed form still tells of the account', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const page = await openPhone({permissions: ['camera']});
    await openForm(page);
    await phoneField(page).fill('12345');
    await press(sendButton(page));
    await isTold(page, /phone|mobile/i);
    assert.deepEqual(server.requestsTo('/OTP/RegisterSendSms'), []);
    const {code} = await fillForm(page, server);

    await codeField(page).fill(wrongCode(code));
    await choose(page, 'OK');
    await confirmAlert(page, 'you can try again 4 times');
    await codeField(page).fill(code);
    // The answer cannot be read, so the app reports a connection error and keeps the form filled,
    // ready for OK again.
    server.garbleNext(REGISTER);
    await choose(page, 'OK');
    await isTold(page, 'Network connect error');

    const release = server.hangNext(REGISTER);
    // Starts listening before OK is pressed, since a request that has already gone is not
    // reported. Awaiting it makes sure that the registration left before Escape closes the form.
    const sent = page.waitForRequest((request) => request.url().endsWith(REGISTER));
    await choose(page, 'OK');
    await sent;
    await page.keyboard.press('Escape');
    await leaves(page, 'register');
    release();
    await finish(page);
    // One with the wrong code, one with the garbled answer and one that was held back; closing the
    // form added none.
    assert.equal(server.requestsTo(REGISTER).length, 3);
  });

  test("a red packet's code passes from the scanner to the entry and back, and an error follows the language", async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const page = await openPhone({...WITH_CAMERA, path: `/?apcode=${WAITING_PACKET_CODE}`});
    // Without an answer about the packet its issuer cannot serve as referrer, so the user has to
    // name one. Set before Register is chosen.
    server.answerNext('/Record/QueryAngPaoInfo', {UserData: null});
    await choose(page, 'Register');
    await choose(page, 'Scan QR code');
    await choose(page, 'Enter referrer manual');
    await cameraIsOff(page);
    await typeReferrer(page, agent.UID);
    await choose(page, 'Check');
    await isTold(page, 'UID length must be 6-15 characters');
    // The packet's code has outlived the change from scanner to manual entry and goes along with
    // the referrer.
    assert.deepEqual(sentTo(server, '/Register/VerifyRecommender'), [
      {Recommender: agent.UID, AngPaoCode: WAITING_PACKET_CODE},
    ]);

    await choose(page, /^Language/);
    await press(page.getByText('Malay', {exact: true}));
    // The message already on screen changes its language; Check is not pressed again.
    await isTold(page, translations.ms.page.UID_Error_Length);
    await press(page.getByRole('link', {name: translations.ms.page.Common_Service_Agreement}));
    await page.getByText(translations.ms.page.Common_Agreement.slice(0, 40)).waitFor();
  });

  test('on a small phone the button that scrolls lies below the form, where it covers nothing', async (t) => {
    const {openPhone} = await startPlatform(t);
    const page = await openPhone({permissions: ['camera'], viewport: SIZES.small});
    await openForm(page);
    // Measures inside the page how far the scrolling area reaches below the top edge of the
    // button. A bottom at 500 and a button at 520 give −20, which passes; a button at 490 gives
    // 10, which fails. With no scrolling area the result is undefined, and that fails too.
    const overlap = await button(page, 'More').evaluate((more) => {
      const siblings = [...(more.parentElement?.querySelectorAll('*') ?? [])];
      const form = siblings.find((view) => getComputedStyle(view).overflowY === 'auto');
      return form && form.getBoundingClientRect().bottom - more.getBoundingClientRect().top;
    });
    assert.ok(overlap !== undefined && overlap <= 0, `It reaches ${overlap} into the form`);
  });

  test('a failed registration, and a failed first sign-in, lead back to the sign-in screen', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const page = await openPhone({permissions: ['camera']});
    await openForm(page);
    await fillAccount(page);
    await phoneField(page).fill(PHONE);
    await codeField(page).fill('123456');
    server.failNext(REGISTER, 'E100');
    await choose(page, 'OK');
    await page.getByText('Fail to register').waitFor();
    await choose(page, 'Done');
    await leaves(page, 'registerStatus');
    // No account was made, so no UID is filled in, unlike after the failed sign-in below.
    assert.equal(await loginForm(page).account.inputValue(), '');

    await openForm(page);
    await fillForm(page, server);
    await choose(page, 'OK');
    // Set after the registration and before Done, so the account exists and only its first sign-in
    // fails. Signing in by hand then works.
    server.garbleNext(STATISTICS);
    await choose(page, 'Done');
    await leaves(page, 'registerStatus');
    assert.equal(await loginForm(page).account.inputValue(), NEWCOMER.UID);
    await signIn(page, NEWCOMER);
    await arrives(page, 'games');
  });
});
