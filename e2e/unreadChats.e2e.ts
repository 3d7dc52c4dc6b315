/*
 * Has signed-in phones send each other messages through a simulated server, and checks by which
 * ways a chat can be found: the dot on a tab, a notification, the rows of unread chats, the
 * contacts and the list of groups. Every test asks the shared `startChat` for its server and its
 * way to sign in. The steps of a test build on each other, as reading a chat takes away the row
 * that announced it.
 */
import assert from 'node:assert/strict';
import {describe, test} from 'node:test';
import {sendPush} from '../simulator/api/push';
import {ACCOUNTS} from '../simulator/world';
import {withChatPhones} from './support/chatRoom';
import {button, shownScreen} from './support/find';
import {asked} from './support/requests';
import {arrives, confirmAlert, go, isGone, sees} from './support/steps';
import {dotOf, tab} from './support/tabBar';
import {press} from './support/watch';

const {player, secondPlayer, thaiPlayer, vietnamesePlayer, member} = ACCOUNTS;
const CLUB = 'room501';

const startChat = withChatPhones();

describe('a chat is found again', {concurrency: 2}, () => {
  test('from the dot and from a notification while it is unread, also after a restart', async (t) => {
    const {server, signIn} = await startChat(t);
    const [sender, receiver] = await Promise.all([signIn(secondPlayer), signIn(player)]);
    const {page} = receiver;
    const home = shownScreen(page, 'home');
    await dotOf(page, 'System').waitFor();
    await asked(server, '/PlayerInfo/ChangeRegisterId');
    // The dot is lit before any message is sent. It has to go out first, or the wait after the
    // messages would pass on the old one.
    await press(tab(page, 'System'));
    await press(tab(page, 'Games'));
    await isGone(dotOf(page, 'System'));

    await sender.send(player.CurrentAccount, 'Are you there?');
    await sender.send(player.CurrentAccount, 'Call me');
    await sender.send(CLUB, 'Hello all');
    await dotOf(page, 'System').waitFor();
    await receiver.read(CLUB, 'Hello all');
    assert.ok(sendPush(server.world, player, {PushType: '8'}, 'opened'));
    await go(page, /^1 Weekend Club.*Hello all$/);
    await sees(receiver.room, 'Hello all');
    await sees(receiver.room, 'Weekend Club(3)');
    await go(page, 'Back');
    // Only the row of the club goes. The two messages from the friend stay unread, and the part
    // after the reload counts on them.
    await isGone(button(home, /Hello all/));

    await page.reload();
    await dotOf(page, 'System').waitFor();
    await press(tab(page, 'System'));
    // The row reads as count, name and last message: `Are you there?` and `Call me` make the 2,
    // and the latter is shown.
    await go(page, /^2 Wei Ming.*Call me$/);
    await sees(receiver.room, 'Are you there?');
    await go(page, 'Back');
    await isGone(button(home, /Call me/));
    await isGone(dotOf(page, 'System'));
  });

  test('under the name that the contacts give a friend, and nobody else passes for one', async (t) => {
    const {signIn} = await startChat(t);
    const [friend, stranger, receiver] = await Promise.all(
      [thaiPlayer, vietnamesePlayer, player].map((each) => signIn(each)),
    );
    const {page, room, pick} = receiver!;
    // Both senders put the nickname and avatar of `secondPlayer` into the store of their own app
    // before they write. The receiver then sees the stranger under the borrowed `Wei Ming`, with a
    // warning in the room, but the friend as `Somchai`.
    for (const impostor of [friend!, stranger!]) {
      const {NickName, AvatarId} = secondPlayer;
      await impostor.page.evaluate((payload) => window.app.store.dispatch({type: 'APP_GET_USER', payload}), {
        NickName,
        AvatarId,
      });
      await impostor.send(player.CurrentAccount, 'Lend me some money');
    }
    await press(tab(page, 'System'));
    await go(page, /^1 Wei Ming.*some money$/);
    await sees(room, 'This user is not your friend yet');
    await go(page, 'Back');
    await go(page, /^1 Somchai.*some money$/);
    await pick('Ang Pao');
    await sees(shownScreen(page, 'sendRedPacket'), 'Somchai');
  });

  test('in the list of groups, for as long as the user is in one', async (t) => {
    const {signIn} = await startChat(t);
    const {page} = await signIn(member);
    const groups = page.getByRole('tab', {name: 'Group Chat'}).filter({visible: true});
    await press(tab(page, 'Contacts'));
    await press(groups);
    // The first pass only looks into the group and goes back, so the second one also proves that
    // the list still offers it. Then the user leaves the group.
    for (const step of [['Back'], ['Chat info', 'Delete and leave']]) {
      await go(page, 'Weekend Club');
      await arrives(page, 'chatRoom');
      await go(page, ...step);
    }
    await confirmAlert(page, 'Are you sure to quit the group?');
    await arrives(page, 'chatContacts');
    await sees(page, 'Friends');
    await isGone(groups);
  });
});
