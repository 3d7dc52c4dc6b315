/*
 * Sends notices from the simulator to a signed-in phone, and checks what the app announces, where
 * an opened notice leads, which figures it reads again and how a reward is claimed. The tests
 * change the simulator's books first and send the notice afterwards, because the notice is what
 * makes the app read. Expected balances are taken from those same books, so no test relies on a
 * fixed starting amount.
 */
import assert from 'node:assert/strict';
import {describe, test, type TestContext} from 'node:test';
import {TransactionCategory, TransactionType} from '../src/components/transactions/transactionTypes';
import {reviewRealName} from '../simulator/account/verification';
import {BalanceType, OrderStatus, type Order} from '../simulator/money/history';
import {historyOf} from '../simulator/money/past';
import {sendPush} from '../simulator/api/push';
import {notify} from '../simulator/account/session';
import {endOrder, orderDeskOf, sendToReview} from '../simulator/orders/orderDesk';
import {ACCOUNTS} from '../simulator/world';
import {alertDialog, button, money, shownScreen} from './support/find';
import {clearOrders} from './support/orders';
import {withBrowser} from './support/phone';
import {asked} from './support/requests';
import {arrives, choose, go, isGone, sees, setInFront} from './support/steps';
import {storedLogin} from './support/storedLogin';
import {dotOf, tab} from './support/tabBar';
import {calm, isTold, press} from './support/watch';

const startPlatform = withBrowser();

const {player, secondPlayer} = ACCOUNTS;

/** The first player's phone, once it listens for notices and has no dots. */
async function listeningPhone(t: TestContext) {
  const {server, openPhone} = await startPlatform(t);
  const page = await openPhone(storedLogin(server, player));
  // The dot has to be there before the System tab is visited: if it came later, the visit could
  // not clear it. Going back to Games leaves System unvisited for the notices that follow.
  await dotOf(page, 'System').waitFor();
  await asked(server, '/PlayerInfo/ChangeRegisterId');
  await press(tab(page, 'System'));
  await press(tab(page, 'Games'));
  return {
    server,
    page,
    // Asserting the result makes an undelivered notice fail here, not later as a wait that runs
    // out.
    receive: (type: string, data?: object) => assert.ok(notify(server.world, player, type, data)),
    open: (PushType: string, data?: object) => assert.ok(sendPush(server.world, player, {PushType, ...data}, 'opened')),
  };
}

describe('push notices', {concurrency: 3}, () => {
  test('a received notice is announced and counted, however the alert before was closed', async (t) => {
    const {server, page, receive} = await listeningPhone(t);
    // Listens before the notice goes out, as the request for the sound could otherwise be over
    // before anyone waits for it.
    const sound = page.waitForRequest(/dindong/);
    receive('1');
    await alertDialog(page, 'You have a new friend request').waitFor();
    await sound;
    await page.keyboard.press('Escape');
    await dotOf(page, 'Contacts').waitFor();
    await dotOf(page, 'System').waitFor();

    for (const [type, title] of [
      ['4', 'You have a new system message'],
      ['5', 'You have a reply to your friend request'],
      ['6', 'You have a new chat message'],
      ['11', 'You have received a customer service reply'],
    ] as const) {
      // The alert before the first of these was closed with Escape, these are closed with their
      // button, and later ones with OK or View. After each way the next notice must still come up.
      receive(type);
      await press(alertDialog(page, title).getByRole('button', {name: 'Close'}));
    }

    receive('100', {ExternalName: 'Corner Shop', PayUser: 'ali88'});
    await page.getByText('Corner Shop Player:ali88 Successful').waitFor();
    await choose(page, 'OK');

    receive('2', {BillType: '22'});
    await choose(page, 'View');
    await arrives(page, 'transferRecord');

    // Set before the order is sent to review, so that the review adds no wait of its own.
    orderDeskOf(server.world).reviewTime = 0;
    const ended = historyOf(server.world, player).orders.find(({Status}) => Status === OrderStatus.queued);
    // `find` may give undefined; `assert.fail()` then ends the test, and its type `never` lets the
    // order pass as present.
    sendToReview({world: server.world, account: player}, ended ?? assert.fail());
    await choose(page, 'View');
    await sees(shownScreen(page, 'orderRecord'), ended?.ApplyDate ?? assert.fail());

    // This announcement is left open on purpose: the forced logout that follows has to take it
    // away as well.
    receive('100', {ExternalName: 'Corner Shop', PayUser: 'ali88'});
    await page.getByText('Corner Shop').waitFor();
    receive('7');
    await arrives(page, 'login');
    await isGone(page.getByText('Corner Shop'));
  });

  test('an opened notice leads to what it is about, from whichever screen, and also from that one', async (t) => {
    const {server, page, open} = await listeningPhone(t);
    const history = historyOf(server.world, player);
    // Holds a way to add a record for just those types whose screen lists records; the other types
    // are checked for their arrival alone.
    const adds: Partial<Record<string, (amount: number) => unknown>> = {
      '2': (amount) => history.book(TransactionType.RewardWallet, amount),
      '3': (amount) => history.fileOrder(TransactionCategory.TopUp, OrderStatus.created, amount),
      '13': (amount) => history.addMessage(4, {Title: amount.toFixed(2)}),
    };
    // Type 7 stands last because it ends at the login, and the loop goes on using the same
    // signed-in page.
    for (const [type, data, route, slot] of [
      ['1', {}, 'friendNew', undefined],
      ['2', {BillType: 22}, 'transferRecord', undefined],
      ['3', {BillType: '1', Status: OrderStatus.created}, 'orderRecord', undefined],
      ['13', {}, 'home', 'System'],
      ['5', {}, 'chatContacts', 'Contacts'],
      ['8', {}, 'home', 'System'],
      ['7', {}, 'login', undefined],
    ] as const) {
      open(type, data);
      await arrives(page, route);
      if (slot) await tab(page, slot, true).waitFor();

      const add = adds[type];
      if (!add) continue;
      // The first may be found by the reading at the arrival, the second cannot.
      for (const amount of [71.17, 72.27]) {
        // The record is booked before the notice is opened. By then the app already stands on the
        // target screen, so the second amount, 72.27, shows only if opening a notice for the
        // current screen reads it again.
        add(amount);
        open(type, data);
        await sees(shownScreen(page, route), new RegExp(`${amount}$`));
      }
    }
  });

  test('whatever is in front follows the notice of its change, and what was covered does once it shows', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const {account, history} = clearOrders(server, secondPlayer);
    const page = await openPhone(storedLogin(server, account));
    await asked(server, '/PlayerInfo/ChangeRegisterId');
    await page.getByRole('switch').first().click();

    /** Nothing but the notice's own alert may show, whether or not the reading succeeds. */
    const receive = async (type: string, data?: object) => {
      // The alert is closed with Cancel, which does not follow the notice, so the screen in front
      // has to renew itself. The page's own record of messages must stay empty, even where a
      // reading fails.
      assert.ok(notify(server.world, account, type, data));
      await choose(page, 'Cancel');
      assert.deepEqual(await page.evaluate(() => window.watch.notices), []);
    };
    const seesNewCash = async (route: string, amount: number) => {
      // Books first, then notifies; the expected text is the whole balance after the booking, not
      // the amount alone.
      history.book(TransactionType.PlayerTransfer, amount);
      await receive('2', {BillType: '22', Currency: 'MYR'});
      await sees(shownScreen(page, route), money(history.balance(BalanceType.cash)));
    };
    // Only the second reading succeeds.
    server.garbleNext('/Account/GetUserWallet');
    await seesNewCash('games', 50);
    await setInFront(page, false);
    // Booked while the app is away and without any notice, so coming to the front must be enough
    // to renew the balance.
    history.book(TransactionType.PlayerTransfer, 12);
    await setInFront(page, true);
    await sees(shownScreen(page, 'games'), money(history.balance(BalanceType.cash)));
    await press(tab(page, 'Me'));
    await seesNewCash('my', 51);
    await press(button(shownScreen(page, 'my').getByRole('toolbar', {name: 'Tools'}), 'Ang Pao'));
    // It reminds of the name, which is not yet verified.
    await choose(page, 'Cancel');
    await seesNewCash('redSend', 53);
    await choose(shownScreen(page, 'redSend'), 'Back');

    await press(tab(page, 'Transaction'));
    // The odd cents make the new row easy to tell from the records that were there before.
    history.book(TransactionType.PlayerTransfer, 52.34);
    await receive('2', {BillType: '22'});
    await sees(shownScreen(page, 'transferRecord'), /52\.34$/);

    const file = (amount: number) => history.fileOrder(TransactionCategory.Withdrawal, OrderStatus.queued, amount);
    // The argument is worked out first, so the order has ended in the books before its notice
    // leaves. What `endOrder` returns is the data of that notice.
    const end = (order: Order) => receive('3', endOrder({world: server.world, account}, order, 'successful'));
    await press(tab(page, 'Me'));
    // Two orders are filed but one notice is sent, so a reading of the list has to bring both.
    const [first, second] = [file(61), file(62)];
    await receive('3', {BillType: '2'});
    await press(shownScreen(page, 'my').getByText(/62\.00$/));
    await sees(shownScreen(page, 'transferOutStatus'), 'Cancel order');
    await end(second);
    await sees(shownScreen(page, 'transferOutStatus'), 'Successful');
    await isGone(shownScreen(page, 'transferOutStatus').getByText('Cancel order'));
    await go(page, 'Back');

    await press(shownScreen(page, 'my').getByTestId('latest-records').getByRole('button', {name: 'More'}));
    const records = shownScreen(page, 'orderRecord');
    await press(records.getByText(/61\.00$/));
    await arrives(page, 'transferOutStatus');
    // The order ends while its status screen covers the list of records. With 62 ended before and
    // 61 now, nothing is in progress, and the list must say so once Back uncovers it.
    await end(first);
    await choose(shownScreen(page, 'transferOutStatus'), 'Back');
    await sees(records, 'No data');
    // Now the list itself is in front, and must take up the new order without being left.
    file(63);
    await receive('3', {BillType: '2'});
    await sees(records, /63\.00$/);
    await choose(records, 'Back');

    await press(button(shownScreen(page, 'my'), 'More').first());
    await press(page.getByText('Identity Verify', {exact: true}).filter({visible: true}));
    await sees(shownScreen(page, 'realNameExamine'), 'Pending');
    // `receive` is not used here, as the alert closed next follows from the review itself.
    reviewRealName(server.world, account);
    await choose(page, 'Close');
    await isGone(button(shownScreen(page, 'realNameExamine'), 'Cancel'));
  });

  test('a reward is claimed from its notice, once', async (t) => {
    const {server, page, receive} = await listeningPhone(t);
    // The name has a full-width opening bracket and a plain closing one, and the search needs
    // exactly these characters.
    const popup = page.getByRole('dialog', {name: 'System rewards（Cash)'});
    const history = historyOf(server.world, player);
    const cashBefore = history.balance(BalanceType.cash);
    const reward = history.grantReward(88.8);
    receive('13', reward);
    await choose(page, 'View');
    await popup.getByText('88.80').waitFor();
    await choose(page, 'Claim');
    await popup.getByText('Claimed').waitFor();
    await press(button(page, 'Close').last());
    await isGone(popup);
    // The simulator's books are checked before the screen, so a wrong balance can be traced to the
    // claim or to its display.
    assert.equal(history.balance(BalanceType.cash), cashBefore + 88.8);
    await press(shownScreen(page, 'games').getByRole('switch'));
    await sees(shownScreen(page, 'games'), money(cashBefore + 88.8));

    // The same reward is announced again. The popup has to open as claimed, and waiting for that
    // text first gives the count of Claim buttons, which does not wait, something settled to look
    // at.
    receive('13', reward);
    await choose(page, 'View');
    await popup.getByText('Claimed').waitFor();
    assert.equal(await button(page, 'Claim').count(), 0);
  });

  test('a refused claim says why and closes the reward, as does a press on its picture', async (t) => {
    const {server, page, receive} = await listeningPhone(t);
    const popup = page.getByRole('dialog', {name: 'System rewards（Chips)'});
    // 12345 chips appear as 12.34K: 12.345 thousand, with the third decimal dropped and not
    // rounded up.
    const reward = historyOf(server.world, player).grantReward(12_345, BalanceType.chips);
    receive('13', reward);
    await choose(page, 'View');
    // Refuses the next claim only. The app shows the code as "Record not found", and the reward's
    // amount must be gone with the popup.
    server.failNext('/Reward/Receive', 'E106');
    await choose(page, 'Claim');
    await isTold(page, 'Record not found');
    assert.equal(await page.getByText('12.34K').count(), 0);

    receive('13', reward);
    await choose(page, 'View');
    await button(page, 'Claim').waitFor();
    await calm(page);
    // `force` skips the check that the text itself would receive the press, so something lying
    // over it does not stop the click.
    await popup.getByText('12.34K').click({force: true});
    await isGone(popup);
    // The one request is the refused claim; closing the reward by its picture must not send
    // another.
    assert.equal(server.requestsTo('/Reward/Receive').length, 1);
  });
});
