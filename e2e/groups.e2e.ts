/*
 * Plays group chats on several browser pages at once, one page for each signed-in account, against
 * a simulated platform that they share within a test. One account acts through the screens, and
 * the test waits until the change shows in the chat of another. Some tests also set or read the
 * simulator's own group object, club, to arrange a starting state or to check the outcome. The
 * pages depend on each other, so a wait on one page often has to end before another page takes its
 * next step.
 */
import assert from 'node:assert/strict';
import {readFile} from 'node:fs/promises';
import {describe, test, type TestContext} from 'node:test';
import type {Page} from 'playwright-core';
import {groupsOf} from '../simulator/chat/groups';
import {ACCOUNTS, type Account} from '../simulator/world';
import {chooseFromAlbum, WITH_CAMERA} from './support/camera';
import {chatOf, WHOLE_APP} from './support/chatPhone';
import {alertDialog, button, field, shownScreen} from './support/find';
import {pushScreen} from './support/moneyForms';
import {GALLERY, withBrowser} from './support/phone';
import {sentTo} from './support/requests';
import {arrives, confirmAlert, enter, go, isGone, leaves, sees, setInFront} from './support/steps';
import {storedLogin} from './support/storedLogin';
import {tab} from './support/tabBar';
import {isTold, press} from './support/watch';

const {player: aisyah, secondPlayer: weiMing, member: farid, playerWithoutPin: linh} = ACCOUNTS;
/** Aisyah owns it, Wei Ming and Farid are in it, and Linh has asked to join. */
const CLUB = 'room501';

const startPlatform = withBrowser(GALLERY);

/**
 * The chat must be connected before signIn hands over the page, since the tests go straight to
 * rooms and wait for what others send. The returned club is the simulator's live object: what a
 * test writes to it changes the platform, and what it reads is the state at that moment.
 */
async function startGroups(t: TestContext) {
  const {server, openPhone} = await startPlatform(t);
  async function signIn(account: Account) {
    const page = await openPhone({...storedLogin(server, account), ...WITH_CAMERA, path: WHOLE_APP});
    await chatOf(page).connected();
    return page;
  }
  const inClub = async (account: Account) => openRoom(await signIn(account), CLUB);
  return {server, signIn, inClub, club: groupsOf(server.world)[0]!};
}

/** Saves the way through the list of groups. */
async function openRoom(page: Page, room: string) {
  await chatOf(page).read(room, '');
  await chatOf(page).open(room);
  await arrives(page, 'chatRoom');
  return page;
}

/**
 * Presses toggle, so picking the same person twice on one screen would undo the choice. People are
 * pressed one after another, in the order given.
 */
async function pick(page: Page, ...people: Account[]) {
  for (const {NickName: name} of people) await press(page.getByRole('checkbox', {name}));
}

/**
 * This toggles and does not set a state, so the caller has to know which way the switch stands.
 */
const flip = (page: Page, name: string) => press(page.getByRole('switch', {name}));
/**
 * The search is confined to the chat room that is shown, so the same words on another screen do
 * not count.
 */
const reads = (page: Page, line: string | RegExp) => sees(shownScreen(page, 'chatRoom'), line);
const MUTED = 'You are muted and cannot send messages';

describe('a group', {concurrency: 2}, () => {
  test('grows out of a chat of two, gets a name and an announcement, and is left by its owner', async (t) => {
    const {server, signIn} = await startGroups(t);
    const [owner, guest] = await Promise.all([signIn(aisyah), signIn(farid)]);
    await press(tab(owner, 'Contacts'));
    await go(owner, /^Wei Ming/, 'Chat', 'Chat info', /^Wei Ming/);
    // His card leads to the chat also while its room lies below.
    await go(owner, 'Chat', 'Chat info', 'Add members');
    // The partner of the chat of two is already ticked and cannot be unticked, because the new
    // group grows out of that chat.
    assert.ok(await owner.getByRole('checkbox', {name: weiMing.NickName, checked: true}).isDisabled());
    assert.equal(await owner.getByRole('checkbox').count(), 2, 'friends with other currencies are left out');
    await pick(owner, farid);
    // The count takes in the owner herself: Aisyah, Wei Ming and Farid make 3. When people are
    // added to an existing group, the button counts the picked ones alone, as in OK(1).
    await go(owner, 'OK(3)');
    await reads(owner, 'You invited Wei Ming,Farid to join the group chat');
    await openRoom(guest, 'room503');
    // The same event is worded for its reader: whoever reads it finds "You" in place of the own
    // name.
    await reads(guest, 'Aisyah invited You,Wei Ming to join the group chat');

    await go(owner, 'Chat info', /^Group name/);
    // The outer spaces are dropped, as the expected notice shows, and the rest must arrive
    // unchanged. The characters are awkward on purpose: < and & are markup in XML, $& stands for
    // the match in a replacement string, and U+FFFF is not allowed in XML 1.0.
    await enter(field(owner, 'Please enter group name'), ' <A&$&\uffff> ');
    await owner.waitForFunction(() => window.watch.calmFor() > 1000);
    await go(owner, 'OK');
    await reads(guest, 'Admin Aisyah has changed the group name to <A&$&\uffff>');
    // The next entry to press lies on the screen below, so the form has to be gone first.
    await leaves(owner, 'mucChangeName');
    await go(owner, /^Group announcement/);
    await enter(field(owner, 'Group announcement'), '  Nine sharp');
    // One character over the limit of 250 is refused as a whole and not cut off. The counter stays
    // at 10, the length of "Nine sharp" without its two leading spaces, and that text is what gets
    // sent.
    await field(owner, 'Group announcement').fill('x'.repeat(251));
    await sees(owner, '10/250');
    await go(owner, 'OK');
    await reads(guest, 'Group announcement：Nine sharp');
    await leaves(owner, 'mucPlacardEdit');
    await go(owner, /^Remarks/);
    await enter(field(owner, 'Please enter remarks'), 'Work');
    await go(owner, 'OK');
    await leaves(owner, 'mucMark');
    await go(owner, 'Back');
    // The remark takes the place of the group's name in the owner's title, followed by the 3
    // members.
    await reads(owner, 'Work(3)');
    await reads(owner, 'You changed the group announcement');

    await go(owner, 'Chat info', 'Delete and leave');
    await confirmAlert(owner, 'Are you sure to quit the group?');
    await leaves(owner, 'chatRoom');
    await reads(guest, 'Aisyah left the group chat');
    // Comparing the whole list proves that leaving sent one request and no more. The number is
    // that of room503, which Farid opened above.
    assert.deepEqual(sentTo(server, '/ChatGroup/RemoveChatGroup'), [{GroupId: 503}]);
  });

  test('mutes one member, then all but one', async (t) => {
    const {inClub} = await startGroups(t);
    const [owner, guest] = await Promise.all([inClub(aisyah), inClub(farid)]);
    await go(owner, 'Chat info', 'Group management', /^Mute In Group/, /^Muted list/, 'Add');
    await pick(owner, weiMing);
    // Cancel has to drop the choice of Wei Ming. If it were kept, the button after the next pick
    // would read OK(2).
    await go(owner, 'Cancel');
    await pick(owner, farid);
    await go(owner, 'OK(1)');
    await confirmAlert(owner, 'mute Farid?');
    await guest.getByPlaceholder(MUTED).waitFor();
    // The list of muted members has a checkbox for Farid and an OK(1) too. Without this wait, the
    // next pick could hit the screen that is on its way out.
    await leaves(owner, 'mucMuteAdd');
    await pick(owner, farid);
    await go(owner, 'OK(1)');
    await confirmAlert(owner, 'remove mute of Farid?');
    await reads(guest, 'Admin Aisyah unmuted you');
    await sees(owner, 'No data');

    await go(owner, 'Back');
    await flip(owner, 'Mute all');
    await guest.getByPlaceholder(MUTED).waitFor();
    await go(owner, 'Add members who can speak');
    await pick(owner, farid);
    await go(owner, 'OK(1)');
    await confirmAlert(owner, 'remove mute of Farid?');
    // "Mute all" is still on here, so the field comes back through the exemption alone.
    await isGone(guest.getByPlaceholder(MUTED));
  });

  test('gets a manager, who removes a member and is handed the group', async (t) => {
    const {server, inClub} = await startGroups(t);
    const [owner, heir, guest] = await Promise.all([inClub(aisyah), inClub(weiMing), inClub(farid)]);
    await go(owner, 'Chat info', 'Group management', 'Group administrator', 'Add');
    await pick(owner, weiMing);
    await go(owner, 'OK(1)');
    await confirmAlert(owner, 'add Wei Ming as a group manager?');
    await reads(heir, 'Admin Aisyah Made you an administrator');

    // Farid must be on a screen above the chat before he is removed. The alert then meets him on
    // his way back to the room.
    await go(guest, 'Chat info');
    await go(heir, 'Chat info', /^Group member/, 'Delete');
    await pick(heir, farid);
    await go(heir, 'OK(1)');
    await confirmAlert(heir, 'delete group member Farid?');
    await isTold(heir, 'Successful');
    await go(guest, 'Back');
    await confirmAlert(guest, 'You have been removed from the group chat');
    await leaves(guest, 'chatRoom');

    await leaves(owner, 'mucManageSel');
    await go(owner, 'Back', 'Transfer ownership', 'Wei Ming');
    // The failure is used up by the first transfer, so it has to be set before the alert is
    // confirmed. The second try, with the same steps, goes through.
    server.failNext('/ChatGroup/ChatGroupOwnerTransfer', 'E228');
    await confirmAlert(owner, 'transfer ownership to Wei Ming?');
    await confirmAlert(owner, 'The number of Wei Ming has reached the limit.');
    await go(owner, 'Wei Ming');
    await confirmAlert(owner, 'transfer ownership to Wei Ming?');
    await arrives(owner, 'mucDetail');
    await isGone(button(owner, 'Group management'));
    // Wei Ming's last steps were on the member screens, not in the room, so the line is looked up
    // in his chat and not on the shown screen.
    await chatOf(heir).read(CLUB, 'You are set as new owner');
  });

  test('is joined by the code on its saved card, at once or after approval', async (t) => {
    const {signIn, inClub, club} = await startGroups(t);
    // Farid has to be out before the pages open, so that he comes to the card as a stranger.
    // Members are keyed by their Code.
    club.members.delete(farid.Code);
    const [owner, applicant, walkIn] = await Promise.all([inClub(aisyah), signIn(linh), signIn(farid)]);
    // Linh's earlier request is cleared, so the one that the owner approves below can only come
    // from her scan.
    club.requests = [];

    await go(owner, 'Chat info', 'Group QR code');
    // The wait for the download starts together with the press, because an event that fires before
    // anyone listens is lost.
    const [saved] = await Promise.all([owner.waitForEvent('download'), go(owner, 'Save to album')]);
    await confirmAlert(owner, 'Saved to album');
    const card = await readFile(await saved.path());
    const scan = async (page: Page) => {
      await pushScreen(page, 'scanCommon', {});
      await chooseFromAlbum(page, card);
    };

    await scan(walkIn);
    await go(walkIn, 'Apply to join');
    await reads(walkIn, 'You join the group chat by scanning the code');

    await go(owner, 'Back', 'Group management');
    await flip(owner, 'Invitation Approval');
    // Seeing the notice on another member's page proves that the setting has reached the platform
    // before Linh applies.
    await reads(walkIn, /"Invitation Approval" is enabled/);
    await scan(applicant);
    await go(applicant, 'Apply to join');
    // The alert is left open while the owner approves, and is confirmed further down, before the
    // second scan.
    await alertDialog(applicant, 'Application has been submitted').waitFor();

    await go(owner, 'Back', 'Back', /Linh initiates a group membership application/);
    await pick(owner, linh);
    await go(owner, 'Approve');
    await confirmAlert(owner, 'allow Linh?');
    // Aisyah, Wei Ming, Farid, who came back by the card, and now Linh make 4.
    await reads(owner, 'Weekend Club(4)');
    await reads(walkIn, 'Linh join the group chat');
    await confirmAlert(applicant, 'Application has been submitted');
    // For a member, the same card leads straight into the room, with no "Apply to join" in
    // between.
    await scan(applicant);
    await reads(applicant, 'You join the group chat by scanning the code');
  });

  test('takes a plain member’s friend only once the owner agrees', async (t) => {
    const {inClub, signIn, club} = await startGroups(t);
    club.members.delete(farid.Code);
    club.InvitedConfirm = true;
    const [owner, inviter, friend] = await Promise.all([inClub(aisyah), inClub(weiMing), signIn(farid)]);
    await go(inviter, 'Chat info', 'Add members');
    await pick(inviter, farid);
    await go(inviter, 'OK(1)');
    await confirmAlert(inviter, 'please wait for the group admin');
    await arrives(inviter, 'mucDetail');

    await go(owner, /Wei Ming would like to invite 1 members/);
    await pick(owner, farid);
    await go(owner, 'Reject');
    await confirmAlert(owner, 'reject Farid?');
    // The platform's state may be read only after the answer has come; before that, Farid would be
    // missing whether or not the rejection worked.
    await isTold(owner, 'Successful');
    assert.equal(club.members.has(farid.Code), false);

    // InvitedConfirm is still on, yet the owner's own invitation takes effect without approval.
    await go(owner, 'Chat info', 'Add members');
    await pick(owner, farid);
    await go(owner, 'OK(1)');
    await chatOf(friend).read(CLUB, 'Aisyah invited You');
    await chatOf(inviter).read(CLUB, 'Aisyah invited Farid');
  });

  test('says in every member’s chat what its details say, after each change and after an absence', async (t) => {
    const {inClub, club} = await startGroups(t);
    const [owner, heir, guest] = await Promise.all([inClub(aisyah), inClub(weiMing), inClub(farid)]);
    const accounts = new Map<Page, Account>([
      [owner, aisyah],
      [heir, weiMing],
      [guest, farid],
    ]);
    // Takes what the simulator holds at the time of the call and waits until the app's store says
    // the same, so call it after the change has reached the platform. A missing Role or Status
    // counts as 0. It wants isOut to be 0, so it does not suit a page whose account has been
    // removed.
    const agrees = (page: Page) => {
      const {Role: role = 0, Status: chatStatus = 0} = club.members.get(accounts.get(page)?.Code ?? '') ?? {};
      const {GroupName: chatName, IsMuteAll, members} = club;
      const details = {chatName, role, chatStatus, isMuteAll: Number(IsMuteAll), membersNum: members.size, isOut: 0};
      // This function runs in the browser and sees nothing of the test but its argument. The
      // comparison is strict, which is why IsMuteAll is turned into 0 or 1 above. With no current
      // chat there are no entries, so it goes on waiting.
      return page.waitForFunction((wanted) => {
        const chat = Object.entries(window.app.store.getState().xmpp.currentChat ?? {});
        return Object.entries(wanted).every(([name, value]) => chat.some((own) => own[0] === name && own[1] === value));
      }, details);
    };
    /** As Android's Back button does. */
    const back = async (page: Page, ...routes: string[]) => {
      // Routes are named from the topmost down. Each must have arrived before Escape, or the key
      // would act on another screen.
      for (const route of routes) {
        await arrives(page, route);
        await page.keyboard.press('Escape');
        await leaves(page, route);
      }
    };

    // Farid's page is put in the background before the changes, so it has to catch up on the new
    // name and the mute when it returns.
    await setInFront(guest, false);
    await go(owner, 'Chat info', /^Group name/);
    await enter(field(owner, 'Please enter group name'), 'Night Club');
    await owner.waitForFunction(() => window.watch.calmFor() > 1000);
    await go(owner, 'OK');
    await leaves(owner, 'mucChangeName');
    await go(owner, 'Group management', 'Group administrator', 'Add');
    await pick(owner, weiMing);
    await go(owner, 'OK(1)');
    await confirmAlert(owner, 'add Wei Ming as a group manager?');
    await leaves(owner, 'mucManageSel');
    await back(owner, 'mucManager');
    await go(owner, /^Mute In Group/);
    await flip(owner, 'Mute all');
    await back(owner, 'mucForbidden', 'mucManage', 'mucDetail');
    await Promise.all([agrees(owner), agrees(heir)]);
    await setInFront(guest, true);
    await agrees(guest);
    await guest.getByPlaceholder(MUTED).waitFor();

    await go(heir, 'Chat info', /^Group member/, 'Delete');
    await pick(heir, farid);
    await go(heir, 'OK(1)');
    await confirmAlert(heir, 'delete group member Farid?');
    await leaves(heir, 'mucDelete');
    await back(heir, 'mucMembers', 'mucDetail');
    // Farid's page is left out because he is no longer a member; membersNum falls from 3 to 2 for
    // the others.
    await Promise.all([agrees(owner), agrees(heir)]);

    await go(owner, 'Chat info', 'Group management', 'Transfer ownership', 'Wei Ming');
    await confirmAlert(owner, 'transfer ownership to Wei Ming?');
    await leaves(owner, 'mucTransfer');
    await back(owner, 'mucDetail');
    await Promise.all([agrees(owner), agrees(heir)]);
    // "Mute all" has been on since before the transfer, and having given up ownership, Aisyah now
    // falls under it.
    await owner.getByPlaceholder(MUTED).waitFor();
  });
});
