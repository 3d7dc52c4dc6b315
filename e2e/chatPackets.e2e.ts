/*
 * Follows red packets from the form in a chat to the phone that opens them, with two signed-in
 * phones or one. The main risk it covers is a packet that goes to the wrong chat, so tests hold
 * back a server answer, move to another chat and then let the answer through. The receiver in the
 * request that was sent settles who got the packet.
 */
import assert from 'node:assert/strict';
import {describe, test} from 'node:test';
import {ACCOUNTS} from '../simulator/world';
import {withChatPhones} from './support/chatRoom';
import {field, shownScreen} from './support/find';
import {enterPin, keypad} from './support/pin';
import {asked, sentTo} from './support/requests';
import {arrives, choose, confirmAlert, enter, leaves, sees} from './support/steps';
import {isTold, press} from './support/watch';

const startChat = withChatPhones();

const {player, secondPlayer, member} = ACCOUNTS;
const SEND = '/RedPacket/SendRedPacket';
const WALLET = '/Account/GetUserWallet';
const CLUB = 'room501';

describe('red packets in chats', {concurrency: 2}, () => {
  test("a group's packet is paid for, opened, and found in the details and the year's records", async (t) => {
    const {server, signIn} = await startChat(t);
    const [a, b] = await Promise.all([signIn(player), signIn(secondPlayer)]);
    await Promise.all([a.open(CLUB), b.open(CLUB)]);
    const form = shownScreen(a.page, 'sendRedPacketGroup');
    await a.pick('Ang Pao');
    await press(form.getByRole('tab', {name: 'Normal Ap'}));
    await enter(field(form, 'Quantity'), '80');
    await enter(field(form, 'Greeting'), 'Lunch');
    await enter(field(form, 'Amount each (MYR)'), '1000');
    await choose(form, 'Send');
    await confirmAlert(a.page, 'Insufficient balance');
    // The quantity of 80 has been cut to 3 by now: 3 packets of 0.10 make the total of 0.30, and
    // the details below count 1/3.
    await enter(field(form, 'Amount each (MYR)'), '0.1');
    await sees(form, 'Total：0.30');
    await choose(form, 'Send');
    await enterPin(a.page, '111111');
    await isTold(a.page, 'Incorrect Payment PIN');
    // After the wrong PIN the form still holds its values, so sending again needs no new entry and
    // the keypad asks for the same 0.30.
    await choose(form, 'Send');
    await sees(keypad(a.page), '0.30');
    await enterPin(a.page, player.Pin);
    await arrives(a.page, 'chatRoom');

    await choose(b.received, /Lunch/);
    await choose(b.page, 'Open');
    await choose(b.page, /^View details/);
    await sees(b.page, 'Opened 1/3, amount MYR 0.10/0.30');
    await choose(b.page, 'Details');
    await arrives(b.page, 'transferRecordDetail');
    await choose(b.page, 'Back');
    await choose(b.page, 'Ang Pao records');
    const records = shownScreen(b.page, 'redPacketRecord');
    await sees(records, 'Received 1');
    await sees(records, player.NickName);
    await choose(records, /^\d{4}Y$/);
    await choose(b.page, 'OK');
    await sees(records, 'Received 0');
    await sees(records, 'No data');
    // Looks at the last request only, since the records were already fetched once when the screen
    // opened. A year is sent as its first day.
    assert.equal(sentTo(server, '/RedPacket/GetMyRedPacketRecord').at(-1)?.ActionYear, '2020-01-01');
  });

  test('a packet reaches the chat in which its form was opened, whatever has happened since', async (t) => {
    const {server, signIn} = await startChat(t);
    const [a, b] = await Promise.all([signIn(player), signIn(secondPlayer)]);
    await Promise.all([a.open(secondPlayer), b.open(player)]);
    const form = shownScreen(a.page, 'sendRedPacket');
    await a.pick('Ang Pao');
    await enter(field(form, 'Amount (MYR)'), '8');
    // Another chat is opened while the form is half filled, then left. The form must still belong
    // to the second player and not to the chat seen last.
    await a.open(member);
    await choose(a.room, 'Back');

    // Holds the answer until answer() is called. Waiting for the request first makes sure that the
    // form is left while the payment is under way.
    const answer = server.hangNext(SEND);
    await choose(form, 'Send');
    await enterPin(a.page, player.Pin);
    await asked(server, SEND);
    await a.page.keyboard.press('Escape');
    await leaves(a.page, 'sendRedPacket');
    answer();

    await choose(b.received, /Best wishes/);
    await choose(b.page, 'Open');
    await choose(b.page, /^View details/);
    await sees(shownScreen(b.page, 'redPacketDetail'), '8.00');
    assert.deepEqual(
      sentTo(server, SEND).map(({ReceiveUserId}) => ReceiveUserId),
      [secondPlayer.Code],
    );
    // One message in the room: leaving early neither lost the packet nor sent it twice.
    assert.equal(await b.page.getByTestId('message').count(), 1);
  });

  test('a form that was asked for in one chat does not open on the chat that has taken its room', async (t) => {
    const {server, signIn} = await startChat(t);
    const a = await signIn(player);
    await a.open(secondPlayer);
    // The wallet may have been read before this point, so the test waits for one request more than
    // there were, not for just any.
    const reads = server.requestsTo(WALLET).length;
    const answer = server.hangNext(WALLET);
    await a.pick('Ang Pao');
    await asked(server, WALLET, reads + 1);
    // Lets the new chat take over the open room while the wallet's answer for the old one is still
    // held.
    await a.open(member, {}, 'Navigation/NAVIGATE');
    answer();
    // The form is asked for afresh. Had the late answer opened one for the first chat, the packet
    // would name the second player and the last check would fail.
    await a.pick('Ang Pao');
    await enter(field(a.page, 'Amount (MYR)'), '8');
    await choose(shownScreen(a.page, 'sendRedPacket'), 'Send');
    await enterPin(a.page, player.Pin);
    await sees(a.own, 'Best wishes');
    assert.equal(sentTo(server, SEND)[0]?.ReceiveUserId, member.Code);
  });
});
