import assert from 'node:assert/strict';
import {describe, test} from 'node:test';
import type {Page} from 'playwright-core';
import {signInRecordOf} from '../simulator/account/signIn';
import {ACCOUNTS} from '../simulator/world';
import {THEME_PALETTES, type ThemeKey} from '../src/core/look/palettes';
import {button} from './support/find';
import {withBrowser} from './support/phone';
import {asked} from './support/requests';
import {loginForm, signIn, submitLogin, submitPassword} from './support/signIn';
import {arrives, choose, confirmAlert, isGone, leaves} from './support/steps';
import {isTold, press} from './support/watch';

const startPlatform = withBrowser();

const LOGIN = '/Login/LoginIn';
const CHANGE_PASSWORD = '/PlayerInfo/ChangePassWord';
const {player, member} = ACCOUNTS;

async function typed(page: Page) {
  const {account, password} = loginForm(page);
  return [await account.inputValue(), await password.inputValue()];
}

/** Waits until something is filled with the colour of the theme's centre button. */
function wears(page: Page, theme: ThemeKey) {
  return page.waitForFunction((colour) => {
    const {style} = document.createElement('div');
    style.color = colour;
    return [...document.querySelectorAll('div')].some((box) => getComputedStyle(box).backgroundColor === style.color);
  }, THEME_PALETTES[theme].barCenterColor);
}

/** Starts the app again with its saved accounts, but without a login record to go on. */
async function restartSignedOut(page: Page) {
  await page.evaluate(() => localStorage.removeItem('APP_LOGIN'));
  await page.reload();
}

describe('signing in', {concurrency: 3}, () => {
  for (const [name, tabSet, theme] of [
    ['player', 'tab', 'kestov'],
    ['member', 'tab', 'agent'],
    ['agent', 'tab', 'agent'],
    ['house', 'tab', 'agent'],
    ['creditMember', 'C_P_tabs', 'agent'],
    ['creditPlayer', 'C_tabs', 'kestov'],
  ] as const) {
    test(`the ${name} lands in ${tabSet} in the ${theme} theme`, async (t) => {
      const page = await (await startPlatform(t)).openPhone();
      await signIn(page, ACCOUNTS[name]);
      await arrives(page, tabSet);
      await wears(page, theme);
    });
  }

  test('the Enter key signs in, and after a reload the same device is let in silently', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const page = await openPhone();
    const form = loginForm(page);
    await form.account.fill(' player 001');
    await form.password.fill('demo 1234');
    await form.password.press('Enter');
    await arrives(page, 'tab');
    await page.reload();
    await arrives(page, 'tab');

    const requests = [...server.requestsTo(LOGIN), ...server.requestsTo('/Login/SilentLogin')];
    const uuid = requests[0]?.headers.userdeviceid;
    const expected = ['player001', 'demo1234', uuid];
    assert.deepEqual(
      requests.map(({body}) => [body.UserCode, body.UserPassword, body.DeviceUId]),
      [expected, expected],
    );
  });

  test('remembered accounts are offered masked, and can be searched, deleted and picked', async (t) => {
    const page = await (await startPlatform(t)).openPhone();
    for (const account of [player, {...member, UID: member.Email}]) {
      await signIn(page, account, {remember: true});
      await restartSignedOut(page);
    }
    const form = loginForm(page);
    const rows = page.getByRole('listitem');
    const byEmail = button(page, 'ME***@EXAMPLE.COM');

    await form.account.click();
    await byEmail.waitFor();
    assert.deepEqual(await rows.allInnerTexts(), ['ME***@EXAMPLE.COM', 'PL***001']);
    await form.account.fill('play');
    await isGone(byEmail);
    assert.equal(await rows.count(), 1);
    await page.mouse.click(20, 20);
    await isGone(rows);

    await form.account.click();
    await press(byEmail);
    assert.deepEqual(await typed(page), ['ME***@EXAMPLE.COM', '']);
    await form.filledIn.waitFor();
    await form.account.click();
    await choose(page, 'Delete ME***@EXAMPLE.COM');
    await confirmAlert(page, 'Are you sure to clear?');
    await isGone(page.getByText('ME***@EXAMPLE.COM'));
    assert.deepEqual(await typed(page), ['', '']);

    await choose(page, 'PL***001');
    await press(form.submit);
    await arrives(page, 'tab');
  });

  test('a demanded password is changed, over a refusal, and then signs in', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const page = await openPhone();
    const account = ACCOUNTS.withOldPassword;
    await submitLogin(page, account);
    await confirmAlert(page, 'Please reset login password');

    await submitPassword(page, 'fresh123', 'fresh124');
    await isTold(page, 'Two login passwords are inconsistent');
    await submitPassword(page, account.Password);
    await isTold(page, /^You are not allowed to re-use/);
    await submitPassword(page, 'fresh= 123');
    await isTold(page, 'Successful');
    // The back button must not leave the user with the old password in the form.
    await page.keyboard.press('Escape');
    await page.waitForFunction(
      () => [...document.querySelectorAll('input')].map(({value}) => value).join() === 'RESET001,',
    );
    assert.equal(server.requestsTo(CHANGE_PASSWORD).length, 2);
    await signIn(page, {...account, Password: 'fresh123'});
  });

  test('an empty form, a wrong password and a lock-out are explained, and leave the form as it was', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const page = await openPhone();
    const record = signInRecordOf(server.world, player);
    await submitLogin(page, {UID: '', Password: 'x'});
    await isTold(page, 'Please enter the correct UID / email');
    await submitLogin(page, {...player, Password: ''});
    await isTold(page, 'Please enter correct password');
    assert.equal(server.requestsTo(LOGIN).length, 0);

    record.wrongPasswords = 4;
    await submitLogin(page, {...player, Password: 'wrong123'});
    await confirmAlert(page, 'User or password is incorrect');
    await submitLogin(page, player);
    await isTold(page, 'Login attempts are too frequent, please try again later');
    record.lockedUntil = 0;
    await press(loginForm(page).submit);
    await arrives(page, 'tab');
  });

  test('after a time-out and a lost connection the button works again, and a waiting sign-in is sent once', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const page = await openPhone({prepare: (phone) => phone.clock.install()});
    const {submit, password} = loginForm(page);
    server.hangNext(LOGIN);
    await submitLogin(page, player);
    await page.getByRole('progressbar').waitFor();
    await asked(server, LOGIN);
    await page.clock.fastForward(2000);
    await password.dispatchEvent('keydown', {key: 'Enter'});
    await page.clock.fastForward(60_000);
    await isTold(page, 'Connection timeout');
    assert.equal(server.requestsTo(LOGIN).length, 1);

    await page.route(`**${LOGIN}`, (route) => route.abort(), {times: 1});
    await press(submit);
    await isTold(page, 'Network connect error');
    await press(submit);
    await arrives(page, 'tab');
  });

  test('an unfinished sign-in leads to its next step, and is not taken up after a reload', async (t) => {
    const page = await (await startPlatform(t)).openPhone();
    for (const [account, route] of [
      [ACCOUNTS.onNewDevice, 'bindDevice'],
      [ACCOUNTS.withoutContact, 'bindContact'],
    ] as const) {
      await submitLogin(page, account, {remember: true});
      await arrives(page, route);
      await page.keyboard.press('Escape');
      await leaves(page, route);
      assert.deepEqual(await typed(page), [account.UID, account.Password]);
      await page.reload();
    }
    await submitLogin(page, ACCOUNTS.inBarredArea);
    await confirmAlert(page, 'Login is not allowed in this area');
  });

  test('the chosen language outlasts a reload and goes to the platform', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const page = await openPhone();
    await choose(page, 'Language: English');
    await press(page.getByRole('dialog').getByText('Malay'));
    await page.getByRole('button', {name: /: Malay$/}).waitFor();
    await page.reload();
    await page.getByRole('button', {name: /: Malay$/}).waitFor();
    await page.locator('input').first().fill(player.UID);
    await page.locator('input').last().fill(player.Password);
    await page.keyboard.press('Enter');
    await arrives(page, 'tab');
    assert.equal(server.requestsTo(LOGIN)[0]?.body.Language, 'my');
  });

  test("a waiting red packet leads past the referrer's scanner, unless it cannot be looked up", async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const page = await openPhone({path: '/?apcode=ABC123', permissions: ['camera']});
    const QUERY = '/Record/QueryAngPaoInfo';
    const sender = {UserId: player.Code, UID: player.UID, FullName: player.NickName, AvatarId: 1, AvatarImg: ''};
    server.answerNext(QUERY, {UserData: sender, AngPaoCode: 'ABC123'});
    server.answerNext(QUERY, {});
    server.failNext(QUERY, 'E106');
    for (const route of ['register', 'referrerNo', 'registerScan']) {
      await choose(page, 'Register');
      await arrives(page, route);
      await page.keyboard.press('Escape');
      await leaves(page, route);
    }
    assert.deepEqual(server.requestsTo(QUERY)[0]?.body, {Code: 'ABC123'});
  });
});
