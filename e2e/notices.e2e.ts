import assert from 'node:assert/strict';
import {describe, test, type TestContext} from 'node:test';
import {BalanceType} from '../simulator/api/history';
import {historyOf} from '../simulator/api/past';
import {sendPush} from '../simulator/api/push';
import {notify} from '../simulator/api/session';
import {ACCOUNTS} from '../simulator/world';
import {press, withBrowser} from './support/phone';
import {storedLogin} from './support/storedLogin';
import {asked, shownScreen, tab} from './support/tabBar';

const startPlatform = withBrowser();

const {player} = ACCOUNTS;

/** The first player's phone, once it listens for notices and has no dots. */
async function listeningPhone(context: TestContext) {
  const {server, openPhone} = await startPlatform(context);
  const page = await openPhone(storedLogin(server, player));
  await tab(page, 'System').getByTestId('dot').waitFor();
  await asked(server, '/PlayerInfo/ChangeRegisterId');
  await press(tab(page, 'System'));
  await press(tab(page, 'Games'));
  return {
    server,
    page,
    alert: (name: string) => page.getByRole('alertdialog', {name}),
    button: (name: string) => page.getByRole('button', {name, exact: true}).last(),
    receive: (type: string, data?: object) => assert.ok(notify(server.world, player, type, data)),
    open: (PushType: string, data?: object) => assert.ok(sendPush(server.world, player, {PushType, ...data}, 'opened')),
  };
}

describe('push notices', {concurrency: 3}, () => {
  test('a received notice is announced and counted, however the alert before was closed', async (context) => {
    const {page, alert, button, receive} = await listeningPhone(context);
    const sound = page.waitForRequest(/dindong/);
    receive('1');
    await alert('You have a new friend request').waitFor();
    await sound;
    await page.keyboard.press('Escape');
    await tab(page, 'Contacts').getByTestId('dot').waitFor();
    await tab(page, 'System').getByTestId('dot').waitFor();

    for (const [type, title] of [
      ['4', 'You have a new system message'],
      ['5', 'You have a reply to your friend request'],
      ['6', 'You have a new chat message'],
      ['11', 'You have received a customer service reply'],
    ] as const) {
      receive(type);
      await press(alert(title).getByRole('button', {name: 'Close'}));
    }

    receive('100', {ExternalName: 'Corner Shop', PayUser: 'ali88'});
    await page.getByText('Corner Shop Player:ali88 Successful').waitFor();
    await press(button('OK'));

    receive('2', {BillType: '22'});
    await press(button('View'));
    await shownScreen(page, 'transferRecord').waitFor();

    receive('100', {ExternalName: 'Corner Shop', PayUser: 'ali88'});
    await page.getByText('Corner Shop').waitFor();
    receive('7');
    await shownScreen(page, 'login').waitFor();
    await page.getByText('Corner Shop').waitFor({state: 'detached'});
  });

  test('an opened notice leads to what it is about, from whichever screen', async (context) => {
    const {page, open} = await listeningPhone(context);
    for (const [type, data, route, slot] of [
      ['1', {}, 'friendNew', undefined],
      ['2', {BillType: 22}, 'transferRecord', 'Transaction'],
      ['3', {BillType: '1'}, 'orderRecord', undefined],
      ['13', {}, 'home', 'System'],
      ['5', {}, 'chatContacts', 'Contacts'],
      ['8', {}, 'home', 'System'],
      ['7', {}, 'login', undefined],
    ] as const) {
      open(type, data);
      await shownScreen(page, route).waitFor();
      if (slot) await tab(page, slot, true).waitFor();
    }
  });

  test('a reward is claimed from its notice, once', async (context) => {
    const {server, page, button, receive} = await listeningPhone(context);
    const popup = page.getByRole('dialog', {name: 'System rewards（Cash)'});
    const history = historyOf(server.world, player);
    const cashBefore = history.balance(BalanceType.cash);
    const reward = history.grantReward(88.8);
    receive('13', reward);
    await press(button('View'));
    await popup.getByText('88.80').waitFor();
    await press(button('Claim'));
    await popup.getByText('Claimed').waitFor();
    await press(button('Close'));
    await popup.waitFor({state: 'detached'});
    assert.equal(history.balance(BalanceType.cash), cashBefore + 88.8);

    receive('13', reward);
    await press(button('View'));
    await popup.getByText('Claimed').waitFor();
    assert.equal(await button('Claim').count(), 0);
  });

  test('a refused claim says why and closes the reward, as does a press on its picture', async (context) => {
    const {server, page, button, receive} = await listeningPhone(context);
    const popup = page.getByRole('dialog', {name: 'System rewards（Chips)'});
    const reward = historyOf(server.world, player).grantReward(12_345, BalanceType.chips);
    receive('13', reward);
    await press(button('View'));
    server.failNext('/Reward/Receive', 'E106');
    await press(button('Claim'));
    await page.getByText('Record not found').waitFor();
    assert.equal(await page.getByText('12.34K').count(), 0);

    receive('13', reward);
    await press(button('View'));
    await button('Claim').waitFor();
    await popup.getByText('12.34K').click({force: true});
    await popup.waitFor({state: 'detached'});
    assert.equal(server.requestsTo('/Reward/Receive').length, 1);
  });
});
