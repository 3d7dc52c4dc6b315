/*
 * Checks that chat messages reach a phone once and in order through lost connections, restarts and
 * time in the background. Phones sign in to one simulated chat server, which can be told to refuse
 * connections. A test cuts one phone off, lets the other write, opens the way again and reads what
 * the first phone has stored. The end of a session is checked on the server's own list of sockets.
 */
import assert from 'node:assert/strict';
import {randomUUID} from 'node:crypto';
import {once} from 'node:events';
import {describe, test} from 'node:test';
import {sendPush} from '../simulator/api/push';
import {ACCOUNTS} from '../simulator/world';
import {withChatPhones} from './support/chatRoom';
import {arrives, setInFront} from './support/steps';

const {player, secondPlayer, creditPlayer} = ACCOUNTS;
/** The two players are in this group. */
const CLUB = 'room501';

const startChat = withChatPhones();

describe('the chat connection', {concurrency: 2}, () => {
  test('stores each message once, also those sent before the user came or while the network was gone', async (t) => {
    const {chatServer, signIn} = await startChat(t);
    const sender = await signIn(player);
    await sender.send(secondPlayer.CurrentAccount, 'Before you came');
    const receiver = await signIn(secondPlayer);

    // Both sends carry this id, so the receiver must keep one copy. The text also holds markup
    // characters and Thai, which have to arrive unchanged.
    const id = randomUUID();
    await sender.send(secondPlayer.CurrentAccount, 'Twice <&> สวัสดี', id);
    await sender.send(secondPlayer.CurrentAccount, 'Twice <&> สวัสดี', id);
    await sender.send(CLUB, 'Hello all');
    await receiver.read(CLUB, 'Hello all');

    // Refusal comes before the drop. The other way round, the phone could connect again at once
    // and would miss nothing.
    chatServer.refusesConnections = true;
    chatServer.drop(secondPlayer);
    await receiver.connected(false);
    await sender.send(secondPlayer.CurrentAccount, 'Are you there?');
    await sender.send(CLUB, 'Missed one');
    await sender.send(CLUB, 'Missed two');
    chatServer.refusesConnections = false;
    await receiver.connected();

    assert.deepEqual(await receiver.read(player.CurrentAccount, 'Are you there?'), {
      unread: 3,
      texts: ['Before you came', 'Twice <&> สวัสดี', 'Are you there?'],
    });
    assert.deepEqual(await receiver.read(CLUB, 'Missed two'), {
      unread: 3,
      texts: ['Hello all', 'Missed one', 'Missed two'],
    });
    await receiver.send(CLUB, 'Back again');
    // The sender has written to the group three times himself, yet only the other player's message
    // is listed and counted as unread.
    assert.deepEqual(await sender.read(CLUB, 'Back again'), {unread: 1, texts: ['Back again']});
  });

  test('brings an invitation and the room’s history to a phone that was in the background', async (t) => {
    const {chatServer, signIn} = await startChat(t);
    chatServer.loginName = 'name';
    const [owner, guest] = await Promise.all([signIn(player), signIn(creditPlayer)]);

    // Nothing can reach the guest until this is lifted, so the invitation and the greeting both
    // have to be fetched afterwards.
    chatServer.refusesConnections = true;
    await setInFront(guest.page, false);
    await guest.connected(false);
    await owner.invite(CLUB, [creditPlayer]);
    await owner.send(CLUB, 'Welcome');
    chatServer.refusesConnections = false;
    await setInFront(guest.page, true);

    const {unread, texts} = await guest.read(CLUB, 'Welcome');
    // Two lines but one unread: the line about the invitation comes first and is not counted.
    assert.deepEqual([unread, texts.length, texts[1]], [1, 2, 'Welcome']);
    assert.match(texts[0] ?? '', /Aisyah/);
  });

  test('misses nothing after a restart on a bad network, with a clock that runs fast', async (t) => {
    const {server, chatServer, signIn} = await startChat(t);
    const [sender, receiver] = await Promise.all([signIn(player), signIn(secondPlayer)]);
    // The phone is ten minutes ahead. If it asked for what came after its own time, a message sent
    // a minute after 'Seen' would look nine minutes old and be left out.
    await receiver.page.clock.setSystemTime(Date.now() + 10 * 60_000);
    await sender.send(CLUB, 'Seen');
    await receiver.read(CLUB, 'Seen');

    chatServer.refusesConnections = true;
    await setInFront(receiver.page, false);
    await receiver.connected(false);
    await sender.send(CLUB, 'Missed');
    server.garbleNext('/PlayerInfo/GetPlayerAccountInfo');
    await receiver.page.reload();
    // Connections are still refused here, so this text can come only from what the phone had
    // stored before the restart.
    await receiver.read(CLUB, 'Seen');
    chatServer.refusesConnections = false;

    assert.deepEqual(await receiver.read(CLUB, 'Missed'), {unread: 2, texts: ['Seen', 'Missed']});
  });

  test('ends with the session', async (t) => {
    const {server, chatServer, signIn} = await startChat(t);
    const {page} = await signIn(player);
    const [socket] = chatServer.sockets.keys();
    // Listening starts before the session is ended, since a close that came earlier would never be
    // noticed.
    const closed = once(socket!, 'close');

    // The app heeds notices only once its session has started in full.
    const pushing = setInterval(() => sendPush(server.world, player, {PushType: '7'}), 200);
    // The timer is stopped even if the login screen never comes; otherwise it would go on sending
    // after the test.
    await arrives(page, 'login').finally(() => clearInterval(pushing));
    await closed;
    assert.equal(chatServer.sockets.size, 0);
  });
});
