/*
 * Follows friendships through the app in a browser: requests, aliases, search, removal, and the
 * scanner that leads to people, groups and payments. The first test uses two phones, because what
 * one user does has to show on the other's. The helpers above the tests leave a phone on a known
 * screen, and the steps after them count on that. Where something must be absent, the check comes
 * after a visible sign that the change has arrived.
 */
import assert from 'node:assert/strict';
import {readFile} from 'node:fs/promises';
import {describe, test} from 'node:test';
import type {Locator, Page} from 'playwright-core';
import {WAITING_PACKET_CODE} from '../simulator/redPackets/angPaos';
import {promoteUrl} from '../simulator/account/register';
import {groupCodeText} from '../simulator/chat/groups';
import {kioskCodeText, packetCodeText} from '../simulator/codesToScan';
import {ACCOUNTS} from '../simulator/world';
import {chooseFromAlbum, pointCameraAt, qrPicture, WITH_CAMERA} from './support/camera';
import {chatOf, WHOLE_APP} from './support/chatPhone';
import {button, field, shownScreen, text} from './support/find';
import {centreOf, drag} from './support/gestures';
import {pushScreen} from './support/moneyForms';
import {GALLERY, withBrowser} from './support/phone';
import {asked, sentTo} from './support/requests';
import {arrives, choose, confirmAlert, enter, isGone, leaves, sees} from './support/steps';
import {storedLogin} from './support/storedLogin';
import {dotOf, tab} from './support/tabBar';
import {isTold, press} from './support/watch';

const {player, secondPlayer, thaiPlayer, playerWithoutPin} = ACCOUNTS;

const startPlatform = withBrowser(GALLERY);

const contacts = (page: Page) => shownScreen(page, 'chatContacts');
/**
 * Back is looked for inside the screen being left, and waiting until it has gone keeps the next
 * step from acting on a screen that is on its way out.
 */
const goBack = (page: Page, from: string) => choose(shownScreen(page, from), 'Back').then(() => leaves(page, from));
/**
 * The sign of dx picks the side: on a contact's row -120 uncovers Delete and 120 uncovers
 * Transfer.
 */
const swipe = async (row: Locator, dx: number) => drag(row.page(), await centreOf(row), {dx});

async function search(page: Page, route: string, words: string) {
  await enter(shownScreen(page, route).getByRole('searchbox'), words);
  await choose(page, `Search：${words}`);
}

async function openRequests(page: Page) {
  // Only the end of the name is fixed, so something like a count of waiting requests may stand
  // before it.
  await choose(contacts(page), /New Friends$/);
  await arrives(page, 'friendNew');
}

describe('friends', {concurrency: 3}, () => {
  test('two users become friends, part, and become friends again', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const [asker, other] = await Promise.all([
      openPhone({...storedLogin(server, thaiPlayer), path: WHOLE_APP}),
      openPhone({...storedLogin(server, secondPlayer), path: WHOLE_APP}),
    ]);
    await Promise.all([asker, other].map((page) => press(tab(page, 'Contacts'))));
    await asked(server, '/PlayerInfo/ChangeRegisterId', 2);
    const closeNotice = (page: Page) => choose(page.getByRole('alertdialog'), 'Close');

    // One whole round, which starts and ends with both phones on their contacts. The request
    // raises a notice on the other's phone and the answer one on the asker's. Both are closed
    // here, so that none is left for the next round. Reject asks for a confirmation that names the
    // asker, Agree does not.
    async function ask(answer: 'Agree' | 'Reject') {
      await openRequests(asker);
      await search(asker, 'friendNew', secondPlayer.UID);
      await choose(asker, 'Add Friends');
      await confirmAlert(asker, 'A friend request has been sent');
      await goBack(asker, 'friendNew');

      await closeNotice(other);
      await sees(contacts(other), '1');
      await dotOf(other, 'Contacts').waitFor();
      await openRequests(other);
      await choose(other, answer);
      if (answer === 'Reject') await confirmAlert(other, 'Somchai');
      await isGone(button(other, answer));
      await goBack(other, 'friendNew');
      await closeNotice(asker);
    }

    await ask('Reject');
    // count() looks once and does not wait. That is enough here, because ask() returns only after
    // the asker's notice of the answer has been closed.
    assert.equal(await text(contacts(asker), 'Wei Ming').count(), 0);
    await ask('Agree');
    await sees(contacts(asker), 'Wei Ming');

    await swipe(button(contacts(other), 'Somchai'), -120);
    // The letters would lie over the button.
    await isGone(button(contacts(other), 'S'));
    await choose(other, 'Delete');
    // Delete alone must send nothing; the request may go out only after Confirm.
    assert.deepEqual(sentTo(server, '/Friend/RemoveFriends'), []);
    await choose(other, 'Confirm');
    await isGone(text(contacts(other), 'Somchai'));
    await button(contacts(other), 'A').waitFor();
    // The removed side still has the row, and learns that the friendship is over by opening it.
    await choose(contacts(asker), 'Wei Ming');
    await confirmAlert(asker, 'He is no longer your friend');
    await isGone(text(contacts(asker), 'Wei Ming'));

    await ask('Agree');
    await sees(contacts(asker), 'Wei Ming');
    await sees(contacts(other), 'Somchai');
  });

  test('a friend is named, found, paid and removed, and the next changes do not bring him back', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const page = await openPhone({...storedLogin(server, player), path: WHOLE_APP});
    await press(tab(page, 'Contacts'));
    await swipe(button(contacts(page), 'Budi'), 120);
    await choose(contacts(page), 'Transfer');
    await sees(shownScreen(page, 'transfer'), 'Budi');
    await goBack(page, 'transfer');

    await choose(contacts(page), 'Wei Ming');
    await choose(page, 'Edit Alias');
    // The spaces around the alias must not count: the contact is expected under the heading A.
    await enter(field(page, 'Alias'), ' Ah Ming ');
    await choose(page, 'OK');
    await leaves(page, 'aliasChange');
    await sees(page, 'Name：Wei Ming');
    await goBack(page, 'friendDetail');
    await contacts(page).getByRole('heading', {name: 'A', exact: true}).waitFor();

    await choose(contacts(page), 'Search');
    // The list now goes by the alias, yet the search must still find him by his real name, typed
    // in lower case.
    await search(page, 'contactsSearch', 'wei');
    await choose(page, 'Ah Ming(Wei Ming)');
    await choose(page, 'Delete Friend');
    await confirmAlert(page, 'Do you want to delete this friend?');
    await leaves(page, 'friendDetail');
    await goBack(page, 'contactsSearch');

    await openRequests(page);
    await choose(page, 'Agree');
    await goBack(page, 'friendNew');
    await sees(contacts(page), 'Linh');
    // Linh's row shows that the list has changed since the removal. The word Ming would match the
    // alias as well as the real name.
    assert.equal(await contacts(page).getByText('Ming').count(), 0);
  });

  test('the scanner leads where each code says, and goes on after one that it refuses', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const open = async (account: typeof player) => {
      const page = await openPhone({...storedLogin(server, account), ...WITH_CAMERA, path: WHOLE_APP});
      await chatOf(page).connected();
      return page;
    };
    const [page, owner] = await Promise.all([open(player), open(playerWithoutPin)]);
    await pushScreen(owner, 'qrcode', {});
    // The wait for the download starts together with the press, because an event fired before
    // anyone listens would be missed.
    const [saved] = await Promise.all([owner.waitForEvent('download'), choose(owner, 'Save to album')]);
    const savedCard = await readFile(await saved.path());

    await pushScreen(page, 'scanCommon', {});
    // The first is a readable code that merely contains the word http, the second is no picture at
    // all. Neither may close the scanner, as the saved card is chosen on the same screen
    // afterwards.
    for (const picture of [qrPicture('javascript:alert("http")'), Buffer.from('no picture')]) {
      await chooseFromAlbum(page, await picture);
      await isTold(page, 'Fail!');
    }
    await chooseFromAlbum(page, savedCard);
    await sees(shownScreen(page, 'friendAdd'), `UID：${playerWithoutPin.UID}`);
    await choose(page, 'Add to contacts');
    await confirmAlert(page, 'A friend request has been sent');
    await arrives(page, 'games');

    // The same promote address leads to a friend's details or to a transfer, so the mode given to
    // the scanner decides together with the code. Every round ends on games, and the next one
    // pushes a new scanner from there.
    for (const [code, route, mode] of [
      [promoteUrl(server.url, secondPlayer), 'friendDetail', {isFriend: true}],
      [promoteUrl(server.url, secondPlayer), 'transfer', {isTransfer: true}],
      [kioskCodeText(server.url), 'transferQz', {}],
      [groupCodeText(server.url, {GroupId: 501}), 'chatRoom', {}],
      [packetCodeText(server.url, WAITING_PACKET_CODE), 'redReceiveCode', {isAngPao: true}],
    ] as const) {
      await pointCameraAt(page, code);
      await pushScreen(page, 'scanCommon', mode);
      await arrives(page, route);
      await goBack(page, route);
      await arrives(page, 'games');
    }

    await pointCameraAt(page, promoteUrl(server.url, player));
    // The refusal leaves the scanner open, so the codes after it are only held before the camera
    // and no screen is pushed again.
    await pushScreen(page, 'scanCommon', {isTransfer: true});
    await isTold(page, "Can't transfer to yourself");
    const [opened] = await Promise.all([
      page.context().waitForEvent('page'),
      pointCameraAt(page, `${server.url}/news`),
    ]);
    await pointCameraAt(page, 'Table 12');
    await opened.waitForURL(`${server.url}/news`);
  });
});
