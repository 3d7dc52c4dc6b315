/*
 * Tries out the chat room with up to three phones on one simulated platform: writing, recording,
 * opening packets, scrolling, and being refused. Many tests disturb an action halfway, by going to
 * the background, cutting the connection or bringing another chat into the same room, and check
 * that it still ends in the chat where it began. Packets and groups are changed straight in the
 * simulator's world, while messages go through the phones. Counts of messages and requests show
 * that nothing was lost or done twice.
 */
import assert from 'node:assert/strict';
import {readFileSync} from 'node:fs';
import {describe, test} from 'node:test';
import {groupsOf} from '../simulator/chat/groups';
import {chatPacketsOf} from '../simulator/redPackets/chatPackets';
import {PacketKind, Pot} from '../simulator/redPackets/Pot';
import {ACCOUNTS, type World} from '../simulator/world';
import {withChatPhones} from './support/chatRoom';
import {boxOf, button, field, shownScreen, text} from './support/find';
import {centreOf, touch} from './support/gestures';
import {asked} from './support/requests';
import {arrives, choose, confirmAlert, isGone, leaves, sees, setInFront, visit} from './support/steps';
import {isTold} from './support/watch';

const {player, secondPlayer, member} = ACCOUNTS;
/** The three are in this group. */
const CLUB = 'room501';
/** Tells a chat the UID of its partner. */
const PARTNER = '/Friend/SearchSinglePlayer';
/** Tells a member about his group. */
const DETAILS = '/ChatGroup/GetUserChatGroup';
const PHOTO = {
  name: 'a.png',
  mimeType: 'image/png',
  buffer: readFileSync('simulator/packs/bank/bank/AFFIN.png'),
};
const VIDEO = {name: 'a.mp4', mimeType: 'video/mp4', buffer: Buffer.from('film')};

const startChat = withChatPhones();

/** A packet that the first player has paid for, as the message that carries it. */
function clubPacket(world: World, Id: number, Name: string, count: number) {
  // The total is four for each share, so a packet for two holds 8.00 and whoever opens it gets
  // 4.00. The packet is put into the simulator's list without the payment form, under the Id that
  // the message carries as text. That shared id lets the server find the pot when a phone opens
  // the message.
  const sender = world.findAccount(player.Code)!;
  const pot = new Pot(world, {issuer: sender, Currency: 'MYR', total: 4 * count, count, kind: PacketKind.regular}).fill(
    3_600_000,
  );
  chatPacketsOf(world).push({Id, Name, sender, pot, RedPackSendType: 2, ReceiveUserId: '', ReceiveChatGroupId: 501});
  return {pot, sent: {name: Name, id: String(Id), expireTime: new Date(Date.now() + 86_400_000).toISOString()}};
}

describe('the chat room', {concurrency: 2}, () => {
  test('carries text, pictures and voice between two phones, and keeps them over a restart', async (t) => {
    const {server, signIn} = await startChat(t);
    const [a, b] = await Promise.all([signIn(player), signIn(secondPlayer)]);
    await Promise.all([a.open(secondPlayer), b.open(player)]);

    await field(a.room, 'Message').pressSequentially('Hi <b>');
    await button(a.room, 'Emoji').click();
    const home = await boxOf(a.page.getByTestId('home-button'));
    // With the emoji panel open, the home button has to end more than 200 above the message field,
    // so that it cannot cover it.
    assert.ok(home.y + home.height < (await boxOf(field(a.room, 'Message'))).y - 200);
    // Delete has to take away the whole party emoji, which is two units long in a JavaScript
    // string. Removing one unit would leave a broken character after the smiling face.
    for (const key of ['😀', '🎉', 'Delete', 'Send']) await button(a.room, key).click();
    await sees(b.received, 'Hi <b>😀');
    await field(b.room, 'Message').fill('สวัสดี');
    // As Safari tells of the key that chooses a Chinese word.
    await field(b.room, 'Message').dispatchEvent('keydown', {key: 'Enter', keyCode: 229});
    // A key with code 229 belongs to the input method, so the text must still be in the field. The
    // plain Enter that follows sends it.
    assert.equal(await field(b.room, 'Message').inputValue(), 'สวัสดี');
    await b.page.keyboard.press('Enter');
    await sees(a.received, 'สวัสดี');
    // Five characters 1200 times are 6000, which is 1000 over the limit. The text must survive the
    // refusal, so that the user can shorten it.
    const long = 'long '.repeat(1200);
    await a.write(long);
    await isTold(a.page, 'A message can have up to 5000 characters');
    assert.equal(await field(a.room, 'Message').inputValue(), long);
    await field(a.room, 'Message').fill('');

    // The first upload gets a broken answer and is repeated with Retry. The video is turned down,
    // and the photo chosen after it is not sent either: the server sees two uploads in all, and
    // the chat ends up with one picture.
    server.garbleNext('/Upload/ImgUpload');
    await a.sendFiles([PHOTO, VIDEO, PHOTO]);
    await isTold(a.page, /^Video transmission/);
    await choose(a.own, 'Retry');
    await choose(b.received, 'Picture');
    await choose(b.page.getByRole('dialog'), 'Close');
    const uploads = server.requestsTo('/Upload/ImgUpload');
    assert.deepEqual(
      [uploads.length, uploads[1]?.body, uploads[1]?.files[0]?.bytes],
      [2, {GroupId: '0'}, PHOTO.buffer],
    );
    // The file goes up under a name of thirteen digits and not under its own name, a.png.
    assert.match(uploads[1]?.files[0]?.name ?? '', /^\d{13}\.png$/);

    await button(a.room, 'Voice').click();
    // In the first round the pointer leaves the button before it is released, which throws the
    // recording away. Only the second round sends one.
    for (const isCancelled of [true, false]) {
      await button(a.room, 'Hold to talk').hover();
      await a.page.mouse.down();
      await sees(a.page, /^0:0[2-9]$/);
      if (isCancelled) await a.page.mouse.move(200, 400);
      await a.page.mouse.up();
    }
    await choose(b.received, /^Voice \d/);
    // The mark is there only during playback, so waiting for it to come and go proves that the
    // recording played to its end.
    const playing = b.received.locator('[aria-busy=true]');
    await playing.waitFor();
    await isGone(playing);
    await button(a.room, 'Hold to talk').hover();
    await a.page.mouse.down();
    await sees(a.page, /^0:0[2-9]$/);
    // Going to the background while the button is held must finish the recording and send it. The
    // fourth message is awaited before the button is released.
    await setInFront(a.page, false);
    await b.received.nth(3).waitFor();
    await setInFront(a.page, true);
    // This late release must not send the recording again; the count of four after the restart
    // would show it.
    await a.page.mouse.up();

    await a.page.reload();
    await a.connected();
    await a.open(secondPlayer);
    // Two voice messages match, and waiting on a locator with several matches is an error in
    // Playwright, hence the first.
    await button(a.own, /^Voice \d/)
      .first()
      .waitFor();
    // Four each way: the text, the picture and two recordings. The cancelled recording and the
    // long text have left nothing behind.
    assert.deepEqual(
      [await a.own.count(), await button(a.own, 'Picture').count(), await b.received.count()],
      [4, 1, 4],
    );
  });

  test('fetches a picture from a foreign host only when it is tapped, and opens the cards behind avatars', async (t) => {
    const {server, signIn} = await startChat(t);
    // The same server under another name. The app sees a foreign host, yet the picture can really
    // be fetched from it.
    const foreign = server.url.replace('localhost', '127.0.0.1');
    const [a, b] = await Promise.all([signIn(player), signIn(secondPlayer, {otherServers: [foreign]})]);
    await Promise.all([a.open(secondPlayer), b.open(player)]);
    const fetched: string[] = [];
    // Listening starts before the picture is sent, so a fetch on arrival would be counted as well.
    b.page.on('request', (request) => request.url().startsWith(foreign) && fetched.push(request.url()));
    server.changeNext<string[]>('/Upload/ImgUpload', (addresses) =>
      addresses.map((each) => each.replace(server.url, foreign)),
    );

    // The wait for the file chooser begins together with the tap; begun afterwards, it could miss
    // the event.
    const [camera] = await Promise.all([a.page.waitForEvent('filechooser'), a.pick('Camera')]);
    await camera.setFiles(PHOTO);
    await button(b.received, 'Picture').waitFor();
    await visit('chatRoom', button(b.received, player.NickName), 'friendDetail');
    await visit('chatRoom', button(a.own, player.NickName), 'friendAdd');
    await visit('chatRoom', button(a.room, 'Chat info'), 'mucPre');
    assert.equal(fetched.length, 0);
    for (let turn = 0; turn < 2; turn++) {
      await choose(b.received, 'Picture');
      await choose(b.page.getByRole('dialog'), 'Close');
    }
    // The picture was opened twice but fetched once, so the second view needed no request.
    assert.equal(fetched.length, 1);
  });

  test('takes a touch for the message under the finger, though the panel below the list closes', async (t) => {
    const {signIn} = await startChat(t);
    const a = await signIn(player, {hasTouch: true});
    await a.open(secondPlayer);
    for (let number = 1; number <= 16; number++) await a.write(`Line ${number}`);
    const openPanel = async () => {
      await button(a.room, 'Emoji').tap();
      await button(a.room, '😀').waitFor();
      return centreOf(text(a.own, 'Line 14'));
    };
    const line = await openPanel();
    // Not awaited here, because it settles only with a click. It has to be in place before the
    // touch, and it listens in the capture phase, so it hears the click before any handler of the
    // page can stop it.
    const pressed = a.page.evaluate(
      () => new Promise((tell) => addEventListener('click', ({target}) => tell((target as Element).textContent), true)),
    );
    // The finger rests for 100 ms while the panel may already be closing and the lines moving. The
    // click must still count for the line that was touched.
    await touch(a.page, [line], [line], {restMs: 100});
    assert.equal(await pressed, 'Line 14');
    await isGone(button(a.room, '😀'));

    const {x, y} = await openPanel();
    // A drag that begins on the list closes the panel too, without a tap.
    await touch(a.page, [{x, y}], [{x, y: y + 100}], {steps: 5});
    await isGone(button(a.room, '😀'));
  });

  test('sends what was written offline once, also after the room has closed', async (t) => {
    const {chatServer, signIn} = await startChat(t);
    const [a, b] = await Promise.all([signIn(player), signIn(secondPlayer)]);
    await Promise.all([a.open(CLUB), b.open(CLUB)]);
    chatServer.refusesConnections = true;
    chatServer.drop(player);
    await a.connected(false);
    await a.write('Anyone there?');
    await a.sendFiles([PHOTO]);
    // The second mark shows that both the text and the picture are waiting. Leaving earlier could
    // close the room before the picture was queued.
    await a.own.getByLabel('Sending').nth(1).waitFor();
    await choose(a.room, 'Back');
    await leaves(a.page, 'chatRoom');

    await setInFront(a.page, false);
    chatServer.refusesConnections = false;
    await setInFront(a.page, true);
    await button(b.received, 'Picture').waitFor();
    await sees(b.received, 'Anyone there?');
    assert.equal(await b.received.count(), 2);
    // What was waiting went out without the room being opened again: the app still has no current
    // chat.
    assert.equal(await a.page.evaluate(() => window.app.store.getState().xmpp.currentChat), null);
  });

  test('opens at the newest message and keeps its place while older ones come', async (t) => {
    const {signIn} = await startChat(t);
    const a = await signIn(player);
    await a.fill(CLUB, 80);
    await a.open(CLUB);
    await sees(a.room, /^Message 79/);
    await a.room.getByRole('log').hover();

    // Maps each row now on the page to its top edge. The full stop belongs to the key, so 'Message
    // 7.' is not mistaken for 'Message 79.'.
    const places = () =>
      a.received.evaluateAll((rows) =>
        Object.fromEntries(
          rows.map((row) => [/Message \d+\./.exec(row.textContent)?.[0] ?? '', row.getBoundingClientRect().y]),
        ),
      );
    // Until the oldest message is on the page it counts as infinitely far up, so the loop goes on.
    // It ends when that row's top is no more than 200 above the window.
    for (let now = await places(); (now['Message 0.'] ?? -Infinity) < -200; now = await places()) {
      // Picks a row well inside the window as the mark for this turn. After scrolling by 200, a
      // row at 250 must come to 450, give or take 3. If older rows that load above it pushed it
      // further, the wait would run out.
      const [anchor = '', y = 0] = Object.entries(now).find(([, top]) => top > 100 && top < 400) ?? [];
      await a.page.mouse.wheel(0, -200);
      await a.page.waitForFunction(
        ([words, wanted]) =>
          [...document.querySelectorAll('[data-testid=message]')].some(
            (row) => row.textContent.startsWith(words) && Math.abs(row.getBoundingClientRect().y - wanted) < 3,
          ),
        [anchor, y + 200] as const,
      );
    }
    // The list is at its oldest end now, so writing has to bring it back to the newest message.
    await a.write('Back at the end');
    await a.page.waitForFunction(() => {
      const y = document.querySelector('[data-testid=own-message]')?.getBoundingClientRect().y ?? 0;
      return y > innerHeight - 200 && y < innerHeight;
    });
    // Being inside the window is not enough: the message must begin above the field, not behind
    // it.
    assert.ok((await boxOf(a.own)).y < (await boxOf(field(a.room, 'Message'))).y);
  });

  test('opens red packets once, and tells their sender alone', async (t) => {
    const {server, signIn} = await startChat(t);
    const [a, b, c] = await Promise.all([signIn(player), signIn(secondPlayer), signIn(member)]);
    await Promise.all([a, b, c].map((phone) => phone.open(CLUB)));
    const [last, old] = [clubPacket(server.world, 1, 'Last one', 1), clubPacket(server.world, 2, 'Too late', 2)];
    for (const {sent} of [last, old]) await a.sendPacket(sent);
    // The pot closes after its message has gone out, and the time in that message is still a day
    // ahead. The phones can learn of the end only from the server.
    old.pot.close('expired');

    // Both phones have the same packet on screen before either opens it, so the slower one meets a
    // pot that is already empty.
    await Promise.all([b, c].map(({received}) => choose(received, /Last one/)));
    await button(c.page, 'Open').waitFor();
    await choose(b.page, 'Open');
    await sees(b.page, 'MYR 4.00');
    await choose(c.page, 'Open');
    await sees(c.page, /All Opened/);
    for (const {page} of [b, c]) await choose(page.getByRole('dialog'), 'Close');
    await sees(b.room, 'You received the Ang Pao from Aisyah');
    await sees(b.received, 'Claimed');
    await sees(c.received, 'Fully Claimed');
    assert.equal(await c.room.getByText(/received/).count(), 0);

    // The second turn checks that a packet known to be expired can be tapped again and explains
    // itself again.
    for (let turn = 0; turn < 2; turn++) {
      await choose(b.received, /Too late/);
      await sees(b.page, /refunded after 24 hours/);
      await choose(b.page.getByRole('dialog'), 'Close');
    }
    await sees(b.received, 'Expired');
    const unopened = ({page}: typeof a) =>
      page.evaluate((id) => window.app.store.getState().xmpp.chatList.find(({chatId}) => chatId === id)?.redNum, CLUB);
    // The second player has dealt with both packets. The third has not touched the expired one,
    // which still counts for him.
    assert.deepEqual([await unopened(b), await unopened(c)], [0, 1]);

    await choose(a.room, 'Wei Ming had received your Ang Pao');
    await arrives(a.page, 'redPacketGroupDetail');
    await choose(a.page, 'Back');
    await sees(a.own, 'Fully Claimed');
    // One request for each of the two taps on Open. The expired packet was tapped twice without
    // any attempt to claim it.
    assert.equal(server.requestsTo('/RedPacket/RobRedPacket').length, 2);

    await a.sendPacket(clubPacket(server.world, 3, 'Another', 1).sent);
    await choose(b.received, /Another/);
    await choose(b.page, 'Open');
    // Another chat takes the room right after the tap. The claim must still be completed: its
    // sender gets a second line about it, and the packet shows as claimed when the group is opened
    // again.
    await b.open(player, {}, 'Navigation/NAVIGATE');
    await a.room.getByText('Wei Ming had received your Ang Pao').nth(1).waitFor();
    await b.open(CLUB, {}, 'Navigation/NAVIGATE');
    await b.received.filter({hasText: 'Another'}).getByText('Claimed').waitFor();
  });

  test('keeps what was begun in a chat to that chat when a notification brings another into the room', async (t) => {
    const {server, signIn} = await startChat(t);
    const [a, b] = await Promise.all([signIn(player), signIn(secondPlayer)]);
    await a.open(secondPlayer);
    await button(a.room, 'Voice').click();
    await button(a.room, 'Hold to talk').hover();
    await a.page.mouse.down();
    await sees(a.page, /^0:0[2-9]$/);
    // The recording is cut short by the background while another chat moves into the room. It has
    // to go to the second player, in whose chat it was begun, and his phone is read to see that.
    await Promise.all([setInFront(a.page, false), a.open(member, {}, 'Navigation/NAVIGATE')]);
    await b.read(player.CurrentAccount, '');
    await a.page.mouse.up();
    await setInFront(a.page, true);

    const answer = server.hangNext(PARTNER);
    await a.pick('Transfer');
    await asked(server, PARTNER);
    await a.open(CLUB, {}, 'Navigation/NAVIGATE');
    // The partner's details arrive when the group already has the room, so they must not lead to a
    // transfer.
    answer();

    const refusal = server.hangNext(DETAILS);
    await choose(a.room, 'Chat info');
    await asked(server, DETAILS);
    // Taken out while the question about the group is held, so the answer that follows is a
    // refusal. By then a different chat is open, and the refusal must not close it: the transfer
    // at the end still starts from there.
    groupsOf(server.world)[0]?.members.delete(player.Code);
    await a.open(secondPlayer, {}, 'Navigation/NAVIGATE');
    refusal();
    await a.pick('Transfer');
    await sees(shownScreen(a.page, 'transfer'), new RegExp(secondPlayer.NickName));
  });

  test('leads from a line about join requests to those of its batch, until they are decided', async (t) => {
    const {server, signIn} = await startChat(t);
    const a = await signIn(player);
    // Writes the two lines straight into the phone's store. The function runs inside the page and
    // cannot see the test's constants, so the row's key is passed in.
    await a.page.evaluate((rowId) => {
      const lines = {1: 'Linh wants to join, To approve', 12: 'Somebody wants to join, To approve'};
      for (const [id, content] of Object.entries(lines)) {
        const extras = {type: 'invite_confirm', id, content};
        window.app.ChatStore.saveMessage(rowId, {id, msgType: 'event', fromUser: {}, extras}, false);
      }
    }, player.Code + CLUB);
    await a.open(CLUB);
    await choose(a.room, /^Linh wants/);
    await arrives(a.page, 'mucConfirm');
    const [asked] = server.requestsTo('/ChatGroup/SearchToBeConfirmedList');
    // The id of the line that was tapped becomes the batch, and the group goes out as the number
    // 501 without the word before it.
    assert.deepEqual(asked?.body, {GroupId: 501, InvitedBatch: '1'});

    await choose(a.page, 'Back');
    await choose(a.room, /^Somebody wants/);
    await isTold(a.page, 'This request has been decided');
    // Once decided, the line loses its ending 'To approve'. The exact match would not accept the
    // old wording.
    await a.room.getByText('Somebody wants to join', {exact: true}).waitFor();
  });

  test('refuses what a muted or removed member writes, and asks a stranger to be friends', async (t) => {
    const {server, signIn} = await startChat(t);
    const a = await signIn(player);
    await a.open(CLUB, {chatStatus: 1});
    await a.write('Let me speak');
    await isTold(a.page, 'You are muted and cannot send messages');
    // A refusal to show the group's details ends the visit: after the alert the room closes.
    server.failNext('/ChatGroup/GetUserChatGroup', 'E106');
    await choose(a.room, 'Chat info');
    await choose(a.page.getByRole('alertdialog'), 'OK');
    await leaves(a.page, 'chatRoom');

    await a.open(CLUB, {membersNum: 0});
    await a.write('Still here?');
    // The text is not left in the room as a message that failed; only the alert tells of it.
    assert.equal(await a.own.count(), 0);
    await choose(a.page.getByRole('alertdialog'), 'OK');
    await leaves(a.page, 'chatRoom');

    await a.open(secondPlayer, {isReferrer: 1});
    // The button is tapped twice: it has to outlast the first request, and it must go after the
    // second, which the server refuses. A transfer can then be started from the same room.
    server.answerNext('/Friend/AddFriend', undefined);
    server.failNext('/Friend/AddFriend', 'E177');
    for (let turn = 0; turn < 2; turn++) {
      await choose(a.room, 'Add Friends');
      await confirmAlert(a.page, 'OK');
    }
    await isGone(button(a.room, 'Add Friends'));
    await a.pick('Transfer');
    await arrives(a.page, 'transfer');
  });
});
