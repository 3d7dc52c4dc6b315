/*
 * Drives the two account recoveries, a new password and a forgotten UID, through a browser page
 * against a simulated platform. The tests check both ends: what the screens show, and which
 * request bodies reached the server. Each test starts a platform of its own, so expired codes,
 * garbled answers or changed accounts stay inside that test. A recovery runs in a fixed order:
 * choose it, prove a phone number or e-mail by code, then pick an account or set a password.
 */
import assert from 'node:assert/strict';
import {describe, test} from 'node:test';
import type {Page} from 'playwright-core';
import type {Simulator} from '../simulator/server';
import {ACCOUNTS} from '../simulator/world';
import type {VerifyConfig} from '../src/core/store/serverConfig';
import {button, field, screen, text} from './support/find';
import {codeField, enterCode, phoneField, sendButton, wrongCode} from './support/oneTimeCode';
import {withBrowser} from './support/phone';
import {sentTo} from './support/requests';
import {loginForm, signIn, submitPassword} from './support/signIn';
import {choose, confirmAlert, isGone, leaves} from './support/steps';
import {isTold, press} from './support/watch';

const startPlatform = withBrowser();
const {player, secondPlayer, thaiPlayer} = ACCOUNTS;

async function openRecovery(page: Page, what: 'Reset Password' | 'Forgot UID') {
  await choose(page, 'Forgot UID / Password?');
  await choose(page, what);
}

/**
 * Gives two accounts the same e-mail, so that one proven address matches both and the app has to
 * offer a choice. Call it before the code is submitted.
 */
function shareEmail({world}: Simulator) {
  Object.assign(world.findAccount(secondPlayer.UID) ?? {}, {Email: player.Email});
}

/**
 * Hands back the message from the simulator, since callers need its code and SendId, or move its
 * expiry while the page is already further on.
 */
async function proveEmail(page: Page, server: Simulator) {
  await press(page.getByRole('tab', {name: 'Email OTP'}));
  await field(page, 'Email').fill(player.Email);
  const message = await enterCode(page, server);
  await choose(page, 'Next');
  return message;
}

describe('recovery', {concurrency: 3}, () => {
  test('a user abroad resets the password by SMS, past some slips, and signs in with it', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const page = await openPhone();
    await openRecovery(page, 'Reset Password');

    await phoneField(page).fill('12345');
    await press(sendButton(page));
    await isTold(page, 'Please enter correct mobile No');
    await phoneField(page).fill(thaiPlayer.Mobile);
    await isGone(text(page, 'Please enter correct mobile No'));
    // One step down in the country picker turns +60 into +66, which later shows up as the "66-"
    // before the number in the request.
    await choose(page, '+60');
    await page.getByRole('slider').press('ArrowDown');
    await choose(page, 'OK');
    await button(page, '+66').waitFor();

    const {code, SendId} = await enterCode(page, server);
    // Exactly one request proves that the number 12345 was refused in the app and never reached
    // the server.
    assert.equal(server.requestsTo('/OTP/ForgetPwSendSms').length, 1);
    assert.ok(await page.getByRole('tab', {name: 'Email OTP'}).isDisabled());
    await codeField(page).fill(wrongCode(code));
    await choose(page, 'Next');
    await confirmAlert(page, 'SMS verification code error, you can try again 4 times');
    await codeField(page).fill(code);
    await choose(page, 'Next');

    await page.getByText(`UID：${thaiPlayer.UID}`).waitFor();
    await submitPassword(page, 'fresh123', 'fresh124');
    await isTold(page, /inconsistent/);
    // Only the next answer is garbled, so the same form can be sent again with OK. The space in
    // "fresh 123" must be gone by then, as the request below carries "fresh123".
    server.garbleNext('/Login/ForgetPassword');
    await submitPassword(page, 'fresh 123');
    await isTold(page, 'Network connect error');
    await choose(page, 'OK');
    await isTold(page, 'Successful');

    // Skips the garbled first attempt and takes the second request. If there is none, the default
    // value runs assert.fail() and the test stops here.
    const [, {body, headers} = assert.fail()] = server.requestsTo('/Login/ForgetPassword');
    assert.deepEqual(body, {
      NewPassword: 'fresh123',
      UserId: thaiPlayer.Code,
      UserDeviceId: headers.userdeviceid,
      PhoneNo: `66-${thaiPlayer.Mobile}`,
      PIN: code,
      CheckMode: 1,
      Email: '',
      SendType: 3,
      SendId,
    });
    assert.equal(await loginForm(page).account.inputValue(), thaiPlayer.UID);
    await isGone(text(page, 'Successful'));
    await signIn(page, {UID: thaiPlayer.UID, Password: 'fresh123'});
  });

  test('a forgotten UID is found by e-mail, and the chosen one waits on the sign-in screen', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    shareEmail(server);
    const page = await openPhone();
    await openRecovery(page, 'Forgot UID');
    const {code, SendId} = await proveEmail(page, server);

    await page.getByRole('radio', {name: 'PLAYER001 (Aisyah)', checked: true}).waitFor();
    await press(page.getByRole('radio', {name: 'PLAYER002 (Wei Ming)'}));
    await choose(page, 'Next');
    await leaves(page, 'uidFind');
    assert.equal(await loginForm(page).account.inputValue(), secondPlayer.UID);
    // A single request in the list shows that picking among the found accounts asks the server
    // nothing more. The phone part is the bare country code "60-", as the e-mail was used instead.
    assert.deepEqual(sentTo(server, '/Login/ForgetUID'), [
      {PhoneNo: '60-', Code: code, Email: player.Email, ForgetMode: 2, SendId},
    ]);
  });

  test('a code that runs out over the new password leads back to a screen that can ask for another', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    shareEmail(server);
    const page = await openPhone();
    await openRecovery(page, 'Reset Password');
    const message = await proveEmail(page, server);
    await press(page.getByRole('radio', {name: 'PLAYER002'}));
    await choose(page, 'Reset Password');

    // Expires the code after it was accepted, while the password form is open, so the refusal can
    // only come at the last step.
    message.expiresAt = Date.now();
    await submitPassword(page, 'fresh123');
    await confirmAlert(page, 'Verification code timed out');
    assert.ok(await sendButton(page).isEnabled());
    assert.equal(await codeField(page).inputValue(), '');
    assert.equal(server.requestsTo('/Login/ForgetPassword')[0]?.body.UserId, secondPlayer.Code);
  });

  test('no account, or an answer after the back button, opens nothing', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const page = await openPhone();
    await openRecovery(page, 'Forgot UID');
    await phoneField(page).fill(player.Mobile);
    await enterCode(page, server);
    server.answerNext('/Login/ForgetUID', null);
    await choose(page, 'Next');
    await isTold(page, 'User not found');

    // Holds the answer back until release() is called. The progress bar shows that the request is
    // under way; only then does the test leave the screen and let the late answer in.
    const release = server.hangNext('/Login/ForgetUID');
    await choose(page, 'Next');
    await page.getByRole('progressbar').waitFor();
    await page.keyboard.press('Escape');
    await leaves(page, 'uidFind');
    release();
    await button(page, 'Forgot UID').waitFor();
    assert.equal(await screen(page, 'uidChoose').count(), 0);
  });

  test('the platform can switch a recovery off, or hold it to one channel', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const VerifyConfig: VerifyConfig = {ForgetPassword: {EnableType: 0}, ForgetUID: {EnableType: 3}};
    // Changes one answer only, so it has to be set before the phone opens and loads its settings.
    server.changeNext('/Home/Index', (usual) => ({...usual, VerifyConfig}));
    const page = await openPhone();
    await openRecovery(page, 'Reset Password');
    await confirmAlert(page, 'Failed, please contact customer service');
    await choose(page, 'Forgot UID');
    await field(page, 'Email').waitFor();
    assert.ok(await page.getByRole('tab', {name: 'SMS OTP'}).isDisabled());
  });
});
