import assert from 'node:assert/strict';
import {describe, test} from 'node:test';
import type {Page} from 'playwright-core';
import {WAITING_PACKET_CODE} from '../simulator/api/redPackets';
import {countNotice} from '../simulator/api/session';
import {ACCOUNTS} from '../simulator/world';
import {press, withBrowser} from './support/phone';
import {signIn} from './support/signIn';
import {storedLogin} from './support/storedLogin';
import {asked, centreMenu, openCentreMenu, shownScreen, tab, type TabLabel} from './support/tabBar';

const startPlatform = withBrowser();

const {player, agent, creditMember, creditPlayer, thaiPlayer} = ACCOUNTS;

const TAB_SCREENS: [TabLabel, string][] = [
  ['System', 'home'],
  ['Contacts', 'chatContacts'],
  ['Transaction', 'transferRecord'],
  ['Me', 'my'],
  ['Games', 'games'],
];

const dotOf = (page: Page, name: TabLabel) => tab(page, name).getByTestId('dot');
const shortcut = (page: Page, name: string) => centreMenu(page).getByRole('button', {name});

async function shortcutNames(page: Page) {
  const buttons = await centreMenu(page).getByRole('button').all();
  const names = await Promise.all(buttons.map((button) => button.getAttribute('aria-label')));
  return names.filter((name) => name !== 'Close');
}

describe('the session', {concurrency: 3}, () => {
  for (const [who, account, shortcuts] of [
    ['a cash player', player, ['QR Code', 'Game Records', 'Events', 'Order']],
    ['a credit player', creditPlayer, ['Events', 'Game Records']],
    ['a credit member', creditMember, ['Events']],
  ] as const) {
    test(`${who} starts on the games, reaches every tab and has their own shortcuts`, async (context) => {
      const {server, openPhone} = await startPlatform(context);
      const page = await openPhone(storedLogin(server, account));
      await tab(page, 'Games', true).waitFor();
      await shownScreen(page, 'games').waitFor();
      for (const [name, route] of TAB_SCREENS) {
        await press(tab(page, name));
        await shownScreen(page, route).waitFor();
        await tab(page, name, true).waitFor();
      }
      await openCentreMenu(page);
      assert.deepEqual(await shortcutNames(page), shortcuts);
    });
  }

  test('the my tab stays shut while the balances cannot be read', async (context) => {
    const {server, openPhone} = await startPlatform(context);
    const page = await openPhone(storedLogin(server, agent));
    server.failNext('/Account/GetUserAccountSummary', 'E106');
    await press(tab(page, 'Me'));
    await page.getByText('Record not found').waitFor();
    await tab(page, 'Games', true).waitFor();
    assert.equal(await shownScreen(page, 'my').count(), 0);
  });

  test('dots tell of what came while the app was closed, and last until their tab is opened', async (context) => {
    const {server, openPhone} = await startPlatform(context);
    countNotice(server.world, thaiPlayer, 5, 2);
    const page = await openPhone(storedLogin(server, thaiPlayer));
    await dotOf(page, 'Contacts').waitFor();
    await press(tab(page, 'Contacts'));
    await dotOf(page, 'Contacts').waitFor({state: 'detached'});
    await dotOf(page, 'System').waitFor();

    await page.reload();
    await dotOf(page, 'System').waitFor();
    await press(tab(page, 'System'));
    await dotOf(page, 'System').waitFor({state: 'detached'});
  });

  test('the centre menu opens its screens, and marks activities until they are seen', async (context) => {
    const {server, openPhone} = await startPlatform(context);
    const page = await openPhone(storedLogin(server, player));
    await openCentreMenu(page);
    await page.mouse.click(30, 200);
    await centreMenu(page).waitFor({state: 'detached'});

    async function visit(name: string, route: string, hasNews: boolean) {
      await openCentreMenu(page);
      assert.equal(await shortcut(page, 'Events').getByTestId('dot').count(), Number(hasNews));
      await press(shortcut(page, name));
      await press(shownScreen(page, route).getByRole('button', {name: 'Back'}));
    }
    await visit('QR Code', 'qrcode', true);
    await visit('Events', 'commonWeb', true);
    await visit('Order', 'orderRecord', false);
    server.failNext('/Message/GetMessage', 'E100');
    await visit('Game Records', 'gameRecord', false);
  });

  test("a link's red packet waits for the sign-in, and a later link opens at once", async (context) => {
    const {server, openPhone} = await startPlatform(context);
    const page = await openPhone({path: `/?apcode=${WAITING_PACKET_CODE}`});
    await signIn(page, player);
    await press(shownScreen(page, 'redReceive').getByRole('button', {name: 'Back'}));
    await tab(page, 'Games', true).waitFor();

    server.failNext('/Receive/QueryAngPao', 'E296');
    await page.evaluate(() => {
      history.replaceState(history.state, '', '/');
      location.hash = 'apcode=ANOTHER1';
    });
    await page.getByRole('alertdialog', {name: 'Not supported for collection'}).waitFor();
    const codes = server.requestsTo('/Receive/QueryAngPao').map(({body}) => body.Code);
    assert.deepEqual(codes, [WAITING_PACKET_CODE, 'ANOTHER1']);
  });

  test('a sign-in elsewhere ends the session, and the next user gets nothing of it', async (context) => {
    const {server, openPhone} = await startPlatform(context);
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
