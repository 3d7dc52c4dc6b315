import assert from 'node:assert/strict';
import {describe, test, type TestContext} from 'node:test';
import jsQR from 'jsqr';
import type {Page} from 'playwright-core';
import sharp from 'sharp';
import {cardsOf} from '../simulator/money/bankCards';
import {realNameOf} from '../simulator/account/realName';
import {promoteUrl} from '../simulator/account/register';
import {reviewRealName, reviewTimeOf, TRIAL_ENDINGS} from '../simulator/account/verification';
import type {Simulator} from '../simulator/server';
import {ACCOUNTS, type Account} from '../simulator/world';
import {API_PATHS} from '../src/core/network/apiPaths';
import {button, field, shownScreen} from './support/find';
import {codeField, enterCode, wrongCode} from './support/oneTimeCode';
import {clearOrders} from './support/orders';
import {withBrowser} from './support/phone';
import {enterPin} from './support/pin';
import {sentTo} from './support/requests';
import {loginForm, signIn} from './support/signIn';
import {arrives, choose, confirmAlert, enter, leaves, sees} from './support/steps';
import {storedLogin} from './support/storedLogin';
import {tab} from './support/tabBar';
import {isTold, press} from './support/watch';

const startPlatform = withBrowser();

const {player, member, playerWithoutPin} = ACCOUNTS;

async function openMyTab(t: TestContext, readyMade: Account) {
  const {server, openPhone} = await startPlatform(t);
  const page = await openPhone({...storedLogin(server, readyMade), permissions: ['clipboard-read', 'clipboard-write']});
  await press(tab(page, 'Me'));
  await arrives(page, 'my');
  return {server, page, account: server.world.findAccount(readyMade.UID) ?? assert.fail()};
}

/** Presses a button of one screen, and waits for the screen that it opens. */
async function go(page: Page, from: string, name: string | RegExp, to: string) {
  await choose(shownScreen(page, from), name);
  await arrives(page, to);
}

async function pickFile(page: Page, source: string, file: {name: string; mimeType: string; buffer: Buffer}) {
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), choose(page, source)]);
  await chooser.setFiles(file);
}

const photo = async () => ({
  name: 'photo.png',
  mimeType: 'image/png',
  buffer: await sharp({create: {width: 600, height: 450, channels: 3, background: 'teal'}})
    .png()
    .toBuffer(),
});

describe('the settings', {concurrency: true}, () => {
  test('a PIN is set, and reset with a code after a wrong one', async (t) => {
    const {server, page, account} = await openMyTab(t, playerWithoutPin);
    await go(page, 'my', 'Settings', 'setting');
    await choose(page, 'Reset Transaction PIN');
    await enterPin(page, '135790135790');
    await isTold(page, 'Your Transaction PIN is set');
    assert.equal(account.Pin, '135790');

    await go(page, 'setting', 'Reset Transaction PIN', 'verifyCode');
    const {code} = await enterCode(page, server);
    await codeField(page).fill(wrongCode(code));
    await choose(page, 'OK');
    await confirmAlert(page, 'try again 4 times');
    await enter(codeField(page), code);
    await choose(shownScreen(page, 'verifyCode'), 'OK');
    await enterPin(page, '975310975310');
    await leaves(page, 'verifyCode');
    assert.equal(account.Pin, '975310');
  });

  test('the phone number is changed with a code to the old one and one to the new', async (t) => {
    const {server, page, account} = await openMyTab(t, player);
    await go(page, 'my', 'Settings', 'setting');
    await go(page, 'setting', 'Mobile / Email', 'bindChange');
    await go(page, 'bindChange', /^Mobile number/, 'phoneChange');
    await enterCode(page, server);
    await go(page, 'phoneChange', 'Next', 'phoneNew');
    await leaves(page, 'phoneChange');
    await enter(field(page, 'Please enter new mobile number'), '0198765432');
    await enterCode(page, server);
    await go(page, 'phoneNew', 'Done', 'setting');
    assert.equal(account.Mobile, '198765432');
    await go(page, 'setting', 'Mobile / Email', 'bindChange');
    await sees(page, '+60 19***432');
  });

  test('a new password outlasts a lost connection, and the next start does not try the old one', async (t) => {
    const {server, page} = await openMyTab(t, player);
    await go(page, 'my', 'Settings', 'setting');
    await go(page, 'setting', 'Change password', 'passwordChange');
    await enter(page.getByLabel('Old password'), player.Password);
    await page.getByLabel('New password').fill('fresh2468');
    await page.getByLabel('Confirm password').fill('fresh2468');
    await page.context().setOffline(true);
    await choose(page, 'OK');
    await isTold(page, 'Network connect error');
    await page.context().setOffline(false);
    await go(page, 'passwordChange', 'OK', 'login');
    assert.equal(await loginForm(page).account.inputValue(), player.UID);

    await page.reload();
    await arrives(page, 'login');
    assert.equal(server.requestsTo(API_PATHS.API_LOGIN_SILENCE).length, 1);
    await signIn(page, {...player, Password: 'fresh2468'});
    await arrives(page, 'games');
  });

  test('a first card is bound once with a code, and leads on to the withdrawal', async (t) => {
    const {server, page, account} = await openMyTab(t, member);
    clearOrders(server, member);
    await choose(page.getByRole('toolbar', {name: 'Tools'}), 'Withdraw');
    await choose(shownScreen(page, 'wallet'), /^Withdraw/);
    await confirmAlert(page, 'not bound to any bank account');
    await choose(page, /Please select bank/);
    await choose(page.getByRole('dialog'), /Maybank/i);
    await enter(field(page, 'Account No'), '51401234');
    await go(page, 'bankAdd', 'Next', 'verifyCode');
    await enterCode(page, server);
    server.failNext(API_PATHS.API_BANK_BIND, 'R100');
    await go(page, 'verifyCode', 'OK', 'transferOut');
    await sees(shownScreen(page, 'transferOut'), /1234/);
    await go(page, 'transferOut', 'Back', 'wallet');
    assert.equal(cardsOf(server.world, account).length, 1);
  });

  test('a user signs out without a connection, and switches between two saved accounts', async (t) => {
    const {server, page} = await openMyTab(t, player);
    await go(page, 'my', 'Settings', 'setting');
    server.garbleNext(API_PATHS.API_LOGOUT);
    await choose(page, 'Sign out');
    await confirmAlert(page, 'log out');
    await arrives(page, 'login');
    await loginForm(page).filledIn.waitFor();

    async function openSwitcher() {
      await press(tab(page, 'Me'));
      await go(page, 'my', 'Settings', 'setting');
      await go(page, 'setting', 'Switch account', 'accountChange');
    }
    await signIn(page, player, {remember: true});
    await openSwitcher();
    await go(page, 'accountChange', 'Other logins >', 'login');
    await signIn(page, member, {remember: true});
    await openSwitcher();
    await go(page, 'accountChange', player.NickName, 'login');
    assert.equal(await loginForm(page).account.inputValue(), 'PL***001');
    await press(loginForm(page).submit);
    await press(tab(page, 'Me'));
    await sees(shownScreen(page, 'my'), player.NickName);
  });

  test('the profile takes a photo and a name, and its code is saved and copied', async (t) => {
    const {server, page, account} = await openMyTab(t, player);
    await go(page, 'my', player.NickName, 'editInfo');
    await choose(page, 'Change avatar');
    await pickFile(page, 'Choose from album', {name: 'notes.txt', mimeType: 'text/plain', buffer: Buffer.from('no')});
    await confirmAlert(page, 'Please upload pictures');
    await choose(page, 'Change avatar');
    await pickFile(page, 'Choose from album', await photo());
    await isTold(page, 'Avatar changed');
    assert.match(account.AvatarImg, /\.jpg$/);

    await enter(field(page, 'Name'), 'The Admin');
    await field(page, 'Bio').fill('Good luck');
    await choose(page, 'Done');
    await confirmAlert(page, 'sensitive characters "admin"');
    await enter(field(page, 'Name'), ' Aisyah B ');
    await go(page, 'editInfo', 'Done', 'my');
    assert.deepEqual(sentTo(server, API_PATHS.API_CHANGE_USER_INFO).at(-1), {
      SignatureInfo: 'Good luck',
      PlayerName: 'Aisyah B',
    });

    await go(page, 'my', 'QR Code', 'qrcode');
    await sees(shownScreen(page, 'qrcode'), 'Good luck');
    const [download] = await Promise.all([page.waitForEvent('download'), choose(page, 'Save to album')]);
    assert.match(download.suggestedFilename(), /^\d{14}code\.png$/);
    const {data, info} = await sharp(await download.path())
      .ensureAlpha()
      .raw()
      .toBuffer({resolveWithObject: true});
    assert.equal(jsQR(new Uint8ClampedArray(data), info.width, info.height)?.data, promoteUrl(server.url, account));
    await choose(page, 'Copy Link');
    await page.waitForFunction(async () => (await navigator.clipboard.readText()).includes('/Register/Index?'));
  });
});

describe('the real name', {concurrency: true}, () => {
  async function openVerification(page: Page, route: string) {
    await press(button(shownScreen(page, 'my'), 'More').first());
    await press(page.getByText('Identity Verify', {exact: true}).filter({visible: true}));
    await arrives(page, route);
  }

  async function applyByBank(page: Page, server: Simulator, number: string) {
    reviewTimeOf(server.world).ms = 3_600_000;
    await go(page, 'realNameMethod', 'Identity Verify', 'realNameAuth');
    await enter(field(page, 'Full Name'), 'Tran Linh');
    await choose(page, /Please select bank/);
    await choose(page.getByRole('dialog'), /Maybank/i);
    await enter(field(page, 'Account No'), number);
    await choose(page, 'Photo ID');
    await pickFile(page, 'Album', {name: 'notes.png', mimeType: 'image/png', buffer: Buffer.from('no')});
    await confirmAlert(page, 'Please upload pictures');
    await choose(page, 'Photo ID');
    await pickFile(page, 'Album', await photo());
    await go(page, 'realNameAuth', 'OK', 'realNameStatus');
    await go(page, 'realNameStatus', 'OK', 'my');
  }

  test('an application by bank account fails, is sent again and cancelled', async (t) => {
    const {server, page, account} = await openMyTab(t, playerWithoutPin);
    await openVerification(page, 'realNameMethod');
    await applyByBank(page, server, `5140${TRIAL_ENDINGS.failed}`);
    await openVerification(page, 'realNameExamine');
    await sees(page, 'Pending');

    const tellOutcome = server.hangNext('/RealName/GetUserRealNameInfo');
    reviewRealName(server.world, account);
    await choose(page.getByRole('alertdialog'), 'Close');
    await choose(shownScreen(page, 'realNameExamine'), 'Cancel');
    await confirmAlert(page, 'cancel your real-name');
    await isTold(page, 'Cancellation failed during review');
    tellOutcome();
    await go(page, 'realNameExamine', 'Back', 'my');
    await openVerification(page, 'realNameExamine');
    await sees(page, /under another name/);

    await go(page, 'realNameExamine', 'Upload again', 'realNameMethod');
    await applyByBank(page, server, '51401234');
    await openVerification(page, 'realNameExamine');
    await choose(shownScreen(page, 'realNameExamine'), 'Cancel');
    await confirmAlert(page, 'cancel your real-name');
    await arrives(page, 'my');
    await openVerification(page, 'realNameMethod');
  });

  test('another verified account vouches for it', async (t) => {
    const {server, page, account} = await openMyTab(t, playerWithoutPin);
    await openVerification(page, 'realNameMethod');
    await go(page, 'realNameMethod', 'Cross-border UID verification', 'realNameAuthUID');
    await choose(page, 'Send');
    await isTold(page, 'Please enter UID');
    await field(page, 'UID').fill('player001');
    await field(page, 'Full Name').fill(player.NickName);
    await field(page, 'Account number').fill(realNameOf(player).BankAccountNo ?? '');
    await enterCode(page, server);
    await go(page, 'realNameAuthUID', 'OK', 'realNameExamine');
    await sees(shownScreen(page, 'realNameExamine'), 'PL***001');
    assert.equal(realNameOf(account).UserIsRealNameStatus, 0);
    await go(page, 'realNameExamine', 'Back', 'my');
  });
});
