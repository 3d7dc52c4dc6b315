import assert from 'node:assert/strict';
import {describe, test} from 'node:test';
import type {Locator, Page} from 'playwright-core';
import {WAITING_PACKET_CODE} from '../simulator/redPackets/angPaos';
import {countNotice} from '../simulator/account/session';
import {ACCOUNTS} from '../simulator/world';
import {WITH_CAMERA} from './support/camera';
import {shownScreen} from './support/find';
import {withBrowser} from './support/phone';
import {asked, sentTo} from './support/requests';
import {signIn} from './support/signIn';
import {arrives, confirmAlert, go, isGone, sees, showing, visit} from './support/steps';
import {storedLogin} from './support/storedLogin';
import {centreMenu, dotOf, openCentreMenu, tab, type TabLabel} from './support/tabBar';
import {calm, isTold, press} from './support/watch';

const startPlatform = withBrowser();

const {player, agent, creditMember, creditPlayer, thaiPlayer} = ACCOUNTS;

const TAB_SCREENS: [TabLabel, string][] = [
  ['System', 'home'],
  ['Contacts', 'chatContacts'],
  ['Transaction', 'transferRecord'],
  ['Me', 'my'],
  ['Games', 'games'],
];

const shortcut = (page: Page, name: string) => centreMenu(page).getByRole('button', {name});

async function shortcutNames(page: Page) {
  const buttons = await centreMenu(page).getByRole('button').all();
  const names = await Promise.all(buttons.map((each) => each.getAttribute('aria-label')));
  return names.filter((name) => name !== 'Close');
}

describe('the session', {concurrency: 3}, () => {
  for (const [who, account, shortcuts] of [
    ['a cash player', player, ['QR Code', 'Game Records', 'Events', 'Order']],
    ['a credit player', creditPlayer, ['Events', 'Game Records']],
    ['a credit member', creditMember, ['Events']],
  ] as const) {
    test(`${who} starts on the games, reaches every tab and has their own shortcuts`, async (t) => {
      const {server, openPhone} = await startPlatform(t);
      const page = await openPhone(storedLogin(server, account));
      await tab(page, 'Games', true).waitFor();
      await arrives(page, 'games');
      for (const [name, route] of TAB_SCREENS) {
        await press(tab(page, name));
        await arrives(page, route);
        await tab(page, name, true).waitFor();
      }
      await openCentreMenu(page);
      assert.deepEqual(await shortcutNames(page), shortcuts);
    });
  }

  for (const account of [agent, creditMember]) {
    test(`${account.NickName} can sign out although the platform refuses to say anything`, async (t) => {
      const {server, openPhone} = await startPlatform(t);
      for (let times = 0; times < 9; times++) server.failNext('/PlayerInfo/GetPlayerAccountInfo', 'E100');
      server.failNext('/Account/GetUserAccountSummary', 'E106');
      server.failNext('/Login/PlayerLogout', 'E100');
      const page = await openPhone(storedLogin(server, account));
      await press(tab(page, 'Me'));
      await isTold(page, 'Record not found');
      await go(page, 'Settings', 'Sign out');
      await confirmAlert(page, 'log out');
      await arrives(page, 'login');
    });
  }

  test('dots tell of what came while the app was closed, and last until their tab is opened', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    countNotice(server.world, thaiPlayer, 5, 2);
    const page = await openPhone(storedLogin(server, thaiPlayer));
    await dotOf(page, 'Contacts').waitFor();
    await press(tab(page, 'Contacts'));
    await isGone(dotOf(page, 'Contacts'));
    await dotOf(page, 'System').waitFor();

    await page.reload();
    await dotOf(page, 'System').waitFor();
    await press(tab(page, 'System'));
    await isGone(dotOf(page, 'System'));
  });

  test('the centre menu opens its screens, and marks activities until they are seen', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const page = await openPhone(storedLogin(server, player));
    await openCentreMenu(page);
    await calm(page);
    await page.mouse.click(30, 200);
    await isGone(centreMenu(page));

    async function follow(name: string, route: string, hasNews: boolean, check: (shown: Locator) => unknown) {
      await openCentreMenu(page);
      assert.equal(await shortcut(page, 'Events').getByTestId('dot').count(), Number(hasNews));
      await visit('games', shortcut(page, name), route, check);
    }
    await follow('QR Code', 'qrcode', true, showing(player.NickName));
    await follow('Events', 'commonWeb', true, (shown) =>
      shown.frameLocator('iframe').getByText('Welcome bonus').last().waitFor(),
    );
    await follow('Order', 'orderRecord', false, showing('USDT Withdraw'));
    server.failNext('/Message/GetMessage', 'E100');
    await follow('Game Records', 'gameRecord', false, showing('Please choose'));
  });

  test("the app's two shortcuts open their screens after the silent login", async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const page = await openPhone({...storedLogin(server, player), ...WITH_CAMERA, path: '/?shortcut=Code'});
    await sees(shownScreen(page, 'qrcode'), player.NickName);
    await page.goto(`${server.url}/?shortcut=Scan`);
    await sees(shownScreen(page, 'scanCommon'), 'Scan QR code');
  });

  test("a link's red packet waits for the sign-in, and a later link opens at once", async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const page = await openPhone({path: `/?apcode=${WAITING_PACKET_CODE}`});
    await signIn(page, player);
    await sees(shownScreen(page, 'redReceive'), "Farid's Ang pao");
    await press(shownScreen(page, 'redReceive').getByRole('button', {name: 'Close'}));
    await tab(page, 'Games', true).waitFor();

    server.failNext('/Receive/QueryAngPao', 'E296');
    await page.evaluate(() => {
      history.replaceState(history.state, '', '/');
      location.hash = 'apcode=ANOTHER1';
    });
    await page.getByRole('alertdialog', {name: 'Not supported for collection'}).waitFor();
    const codes = sentTo(server, '/Receive/QueryAngPao').map((body) => body.Code);
    assert.deepEqual(codes, [WAITING_PACKET_CODE, 'ANOTHER1']);
  });

  test('a sign-in elsewhere ends the session, and the next user gets nothing of it', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const page = await openPhone(storedLogin(server, player));
    await dotOf(page, 'System').waitFor();
    server.world.signIn(player, {id: 'B'.repeat(32), name: 'Other phone'});
    await press(tab(page, 'Me'));
    await press(page.getByRole('alertdialog', {name: 'Other phone'}).getByRole('button'));

    await signIn(page, creditMember);
    await asked(server, '/message/GetOfflinePushMessage', 2);
    await openCentreMenu(page);
    assert.deepEqual(await shortcutNames(page), ['Events']);
    await page.keyboard.press('Escape');
    await tab(page, 'Games', true).waitFor();
    assert.equal(await dotOf(page, 'System').count(), 0);
  });
});
