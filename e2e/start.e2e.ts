/*
 * Runs the app in a browser against a simulated platform and checks what the user meets between
 * opening it and reaching the sign-in screen or the games. A test gets its platform from
 * `startPlatform`, prepares faults or state, and then opens a phone. That order matters, because
 * the start sends its requests as soon as the page loads. Expectations are checked on the screen
 * and in the server's record of requests, which also shows what the app did not ask for. A reload
 * stands for a restart, and Escape for the back button.
 */
import assert from 'node:assert/strict';
import {describe, test} from 'node:test';
import type {Page} from 'playwright-core';
import {releasesOf} from '../simulator/api/start';
import {sendPush} from '../simulator/api/push';
import {decrypt} from '../simulator/cipher';
import {resourceInfo} from '../simulator/packs';
import {ACCOUNTS} from '../simulator/world';
import type {LoginRecord} from '../src/core/storage/appStorage';
import {boxOf} from './support/find';
import {drag} from './support/gestures';
import {GALLERY, withBrowser} from './support/phone';
import {asked} from './support/requests';
import {loginForm} from './support/signIn';
import {arrives, choose, isGone, sees, setInFront} from './support/steps';
import {storedLogin} from './support/storedLogin';
import {tab} from './support/tabBar';
import {isTold, press} from './support/watch';

const VERSION = '/Home/GetAppVersion';
const SILENT_LOGIN = '/Login/SilentLogin';

/**
 * Resolves once the closing text is visible and rejects when the wait times out, so it must be
 * awaited; it gives no boolean.
 */
const isClosed = (page: Page) => page.getByText('The app is closed.').waitFor();

/**
 * Just the storage read happens in the page. Decrypting and parsing take place in the test's own
 * process.
 */
async function loginRecord(page: Page) {
  return JSON.parse(decrypt(await page.evaluate(() => localStorage.getItem('APP_LOGIN') ?? ''))) as LoginRecord;
}

/**
 * The clock is moved while the page is hidden, so the app finds the jump on its return.
 * `setSystemTime` changes the date without firing timers. The minutes are added to the page's own
 * time, so absences add up: 4 and then 6 put it at least ten minutes ahead.
 */
async function leaveFor(page: Page, minutes: number) {
  await setInFront(page, false);
  await page.clock.setSystemTime((await page.evaluate(() => Date.now())) + minutes * 60000);
  await setInFront(page, true);
}

// Up to three of these tests run at once, so a test must put its faults on the server that its own
// `startPlatform` call returned.
describe('the start of the app', {concurrency: 3}, () => {
  const startPlatform = withBrowser();

  test('a first start installs the packs, a broken one at the second try, and the next start none', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const lastPack = resourceInfo(server.url).at(-1)?.Url ?? '';
    let sendBrokenPack = () => {};
    // A promise runs its executor at once, so `sendBrokenPack` is already the real resolver when
    // the route below can first be hit.
    const held = new Promise<void>((resolve) => (sendBrokenPack = resolve));
    const page = await openPhone({
      reports: /invalid zip data/,
      // The last pack is held back until the progress has been seen, then answered with something
      // that is no zip. With `times: 1` the retry passes through to the server.
      prepare: (phone) =>
        phone.route(lastPack, (route) => held.then(() => route.fulfill({body: 'no zip'})), {times: 1}),
    });
    await sees(page, 'Downloading resources...');
    // Matches 10.00% to 99.99%, but neither 9.50% nor 100.00%. It proves that progress is shown
    // while the last pack is still held.
    await page.getByText(/^[1-9]\d\.\d\d%$/).waitFor();
    sendBrokenPack();
    await sees(page, 'Download failed. Please try again');

    const downloads: string[] = [];
    // Listening starts after the failure, so the list covers the retry and the reload but not the
    // first round of downloads.
    page.on('request', (request) => void (request.url().endsWith('.zip') && downloads.push(request.url())));
    await choose(page, 'Retry');
    await arrives(page, 'login');
    await page.reload();
    await arrives(page, 'login');
    // One entry means that the retry fetched the failed pack alone, and that the reload fetched
    // nothing.
    assert.deepEqual(downloads, [lastPack]);
  });

  test('a returning user is signed in silently at every start, until the session has ended', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const page = await openPhone(storedLogin(server, ACCOUNTS.player));
    await arrives(page, 'games');
    await page.reload();
    await arrives(page, 'games');
    // After two starts the server holds exactly one session, and its key is the token the page has
    // stored.
    assert.deepEqual([...server.world.sessions.keys()], [(await loginRecord(page)).Token]);

    server.world.sessions.clear();
    await page.reload();
    await arrives(page, 'login');
    // Two starts that succeeded and one that was refused make three.
    assert.equal(server.requestsTo(SILENT_LOGIN).length, 3);
  });

  test('a silent or garbled server can be tried again at each step, by the back button too', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    // The three faults lie on successive requests of the start, so getting past one leads to the
    // next.
    server.hangNext(VERSION);
    server.garbleNext('/Home/Index');
    server.failNext('/Home/GetAreaPhoneCode', 'E106');
    // The clock has to be installed before the app loads, or its timers would run in real time and
    // the jump below would not reach them.
    const page = await openPhone({prepare: (phone) => phone.clock.install()});
    // The request must be under way before the clock jumps; otherwise its timeout might not have
    // been set yet.
    await asked(server, VERSION);
    await page.clock.fastForward(60000);

    await sees(page, 'Connection timeout');
    await choose(page, 'Retry');
    await sees(page, 'Network connect error');
    // Escape has to act as Retry does here: the message that follows belongs to the next request.
    await page.keyboard.press('Escape');
    await sees(page, 'Record not found');
    await choose(page, 'Retry');
    await arrives(page, 'login');
  });

  test('a stalled download and a full storage fail the packs, and the start goes on once there is room', async (t) => {
    const {openPhone} = await startPlatform(t);
    let stall = () => {};
    const stalled = new Promise<void>((resolve) => (stall = resolve));
    const page = await openPhone({
      reports: /No room/,
      // The handler neither answers nor continues the request, so the download hangs. It just
      // reports that the request has come, and later ones pass.
      prepare: (phone) => Promise.all([phone.clock.install(), phone.route('**/*.zip', () => stall(), {times: 1})]),
    });
    await stalled;
    await page.clock.fastForward(60000);
    await sees(page, 'Download failed. Please try again');

    // Chromium looks at a lowered quota only now and then, so the next write is refused by hand.
    const refusal = await page.evaluateHandle(() => {
      const usual = Object.getOwnPropertyDescriptors(IDBObjectStore.prototype).put;
      // Kept in the page and reached through a handle, so the test can later read the changed
      // value.
      const state = {hasCome: false};
      IDBObjectStore.prototype.put = function () {
        // The usual method is put back before the throw, so exactly one write is refused.
        Object.defineProperty(IDBObjectStore.prototype, 'put', usual);
        state.hasCome = true;
        throw new DOMException('No room', 'QuotaExceededError');
      };
      return state;
    });
    await choose(page, 'Retry');
    // The same message was shown for the stalled download. Waiting for the refusal first ties the
    // next check to the storage failure.
    await page.waitForFunction(({hasCome}) => hasCome, refusal);
    await sees(page, 'Download failed. Please try again');
    await choose(page, 'Retry');
    await arrives(page, 'login');
  });

  test('a demanded update cannot be passed by, and is downloaded', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    releasesOf(server.world).demanded = 1;
    const page = await openPhone();
    await sees(page, 'New APP found, download & update? Recommended using WIFI');
    // The dialog must survive this key, since its Download button is pressed next.
    await page.keyboard.press('Escape');
    // The wait for the event begins before the press, so a quick download cannot slip by.
    const [download] = await Promise.all([page.waitForEvent('download'), choose(page, 'Download')]);
    assert.match(download.suggestedFilename(), /^\S+\.apk$/);
    await sees(page, 'Download completed, Please proceed to install new version');
    await choose(page, 'OK');
    await isClosed(page);
    // The start did not go on to its next request behind the update.
    assert.deepEqual(server.requestsTo('/Home/Index'), []);
  });

  test('a hot update comes before everything else, and once', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    releasesOf(server.world).hotUpdate = {label: 'v2', description: '9.9.9'};
    const page = await openPhone();
    await choose(page, 'Update');
    await sees(page, 'Update completed, Please restart to use new version');
    await choose(page, 'OK');
    await isClosed(page);
    // Not even the version was asked for, so the hot update precedes all requests to the server.
    assert.deepEqual(server.requests, []);
    // The release is still set on the server, yet the sign-in screen is reached without another
    // choice.
    await page.reload();
    await arrives(page, 'login');
  });

  test('maintenance leaves customer service and the way out', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    server.failNext(VERSION, 'E188', {Date: '2030-01-02 06:00', CustomerServiceUrl: `${server.url}/service/plain`});
    const page = await openPhone();
    await sees(page, '2030-01-02 06:00');
    // Customer service opens in a page of its own, which leaves the dialog with Quit in the first
    // one.
    const [service] = await Promise.all([page.waitForEvent('popup'), choose(page, 'Helpdesk7x24h')]);
    await sees(service, 'Visitor: guest');
    await choose(page, 'Quit');
    await isClosed(page);
  });

  test('a long absence checks again, and a session taken over meanwhile ends for good', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const page = await openPhone(storedLogin(server, ACCOUNTS.member));
    await arrives(page, 'games');

    await leaveFor(page, 4);
    // Set after the short absence, so the held answer is meant for the return from the long one.
    // Calling the result lets the answer go.
    const answerVersion = server.hangNext(VERSION);
    await leaveFor(page, 6);
    await page.getByTestId('splash-art').waitFor();
    answerVersion();
    await isGone(page.getByTestId('splash-art'));
    // One request came from the start and one from the six minutes away; the four minutes caused
    // none.
    assert.equal(server.requestsTo(VERSION).length, 2);

    server.failNext(VERSION, 'E145', {Message: 'Other phone'});
    // The sign-in screen must be reached even though the answer to the logout cannot be read.
    server.garbleNext('/Login/PlayerLogout');
    await leaveFor(page, 6);
    await sees(page, 'User logged in at Other phone');
    await choose(page, 'OK');
    await arrives(page, 'login');
    assert.equal(await page.getByTestId('splash-art').count(), 0);

    await page.reload();
    await arrives(page, 'login');
    // The single silent login is that of the first start. After the reload the app no longer tries
    // one.
    assert.equal(server.requestsTo(SILENT_LOGIN).length, 1);
  });

  test('a long absence on the sign-in screen checks again, and leaves what was typed', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const page = await openPhone();
    const {account} = loginForm(page);
    await account.fill('TYPED1');
    server.garbleNext('/Home/Index');
    await leaveFor(page, 6);
    await asked(server, VERSION, 3);
    await isGone(page.getByTestId('splash-art'));
    assert.equal(await account.inputValue(), 'TYPED1');
    // The area codes were fetched at the start and not again on the return.
    assert.equal(server.requestsTo('/Home/GetAreaPhoneCode').length, 1);
  });

  test('a menu goes with its screen and gives way to a dialog, and the home button leads to the games', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const page = await openPhone(storedLogin(server, ACCOUNTS.player));
    // Hidden menus are included because one that lingers behind a dialog could otherwise count as
    // zero.
    const menu = page.getByRole('menu', {includeHidden: true});
    async function openMenu() {
      await press(tab(page, 'System'));
      await choose(page, 'More');
      await menu.waitFor();
    }
    // The push is sent after the app has made this request, and `assert.ok` below fails if
    // `sendPush` reports no success.
    await asked(server, '/PlayerInfo/ChangeRegisterId');

    await openMenu();
    assert.ok(sendPush(server.world, ACCOUNTS.player, {PushType: '1'}, 'opened'));
    await arrives(page, 'friendNew');
    // `count` does not wait, so it has to follow the arrival on the new screen.
    assert.equal(await menu.count(), 0);
    await press(page.getByTestId('home-button'));
    await tab(page, 'Games', true).waitFor();
    assert.equal(await page.getByTestId('home-button').count(), 0);

    await openMenu();
    server.failNext(VERSION, 'E103');
    await leaveFor(page, 6);
    await sees(page, 'Session timeout or access denied. Please sign in');
    assert.equal(await menu.count(), 0);
    // Escape must not dismiss this dialog: OK is still there to be chosen.
    await page.keyboard.press('Escape');
    await choose(page, 'OK');
    await arrives(page, 'login');
  });

  test('a second tab waits for the first, and two presses of Back leave the app', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const first = await openPhone();
    await arrives(first, 'login');
    // A page of the same context shares its storage with the first, as two tabs of one browser do.
    const page = await first.context().newPage();
    await page.goto(server.url);
    await sees(page, 'Close the other tab that shows this app.');
    await first.close();
    await arrives(page, 'login');

    // The date stands still while timers run on, so both presses fall on the same moment however
    // slow the machine is.
    await page.clock.setFixedTime(Date.now());
    await page.keyboard.press('Escape');
    await isTold(page, 'Press again to quit application');
    await page.keyboard.press('Escape');
    await isClosed(page);
  });
});

describe('the home button', () => {
  const startPlatform = withBrowser(GALLERY);

  test('is dragged no further than the edges, stays there, and takes a short move for a press', async (t) => {
    const {openPhone} = await startPlatform(t);
    const page = await openPhone({path: '/?page=start'});
    const home = page.getByTestId('home-button');
    async function move(dx: number, dy: number) {
      const {x, y} = await boxOf(home);
      // The drag starts 20 and 27 pixels inside the button, measured from wherever it is now.
      await drag(page, {x: x + 20, y: y + 27}, {dx, dy, steps: 40});
    }

    assert.deepEqual(await home.boundingBox(), {x: 30, y: 689, width: 55, height: 55});
    // The mouse is lifted on the button, then beside it.
    await move(60, -60);
    // From x 90 and y 629 this would lead to 368 and 815. The edges stop the button at 335 and
    // 789, where its 55 pixels end at 390 and 844.
    await move(278, 186);
    const corner = {x: 335, y: 789, width: 55, height: 55};
    assert.deepEqual(await home.boundingBox(), corner);
    // Neither drag has counted as a press.
    assert.equal(await page.getByText('"home"').count(), 0);

    await page.reload();
    assert.deepEqual(await home.boundingBox(), corner);
    // Ten pixels are few enough to count as a press, which makes the text appear.
    await move(10, 0);
    await sees(page, '"home"');
  });
});
