/*
 * Checks in a real browser that stored data survives restarts, refused writes, damage and a second
 * tab. The storage code is bundled once into a script, and a made-up origin serves it to a fresh
 * phone, so most tests need no server. They work through `window.storage` inside the page, then
 * reload it or close a tab and read again, which leaves just what was really stored. The browser
 * and the script are shared and set before the first test; the phones are not shared.
 */
import assert from 'node:assert/strict';
import {after, before, test, type TestContext} from 'node:test';
import {build} from 'esbuild';
import {strToU8, zipSync} from 'fflate';
import type {Browser, Page} from 'playwright-core';
import {startServer} from '../simulator/server';
import {ACCOUNTS} from '../simulator/world';
import {newPhone, openBrowser, PATIENCE_MS} from './support/phone';
import {submitLogin} from './support/signIn';
import {tab} from './support/tabBar';
import {installWatch} from './support/watch';

const PAGE = '<script src="/page.js"></script>';
/**
 * Requests to this origin are answered by the route in `startPhone` and do not reach the network.
 */
const ORIGIN = 'https://phone.test';

let browser: Browser;
let script: string;

before(async () => {
  // Nothing is written to disk. The `.web.ts` ending comes first, so an import without an ending
  // gets the browser's variant where there is one.
  const {outputFiles} = await build({
    entryPoints: ['e2e/support/storagePage.ts'],
    bundle: true,
    write: false,
    resolveExtensions: ['.web.ts', '.ts', '.js'],
    loader: {'.wasm': 'dataurl'},
    plugins: [
      {
        // These come from Expo, which only the app's own bundler can load.
        name: 'no-expo',
        setup(bundler) {
          // The dot after `platform` in these filters matches any character, so either kind of
          // path separator will do.
          bundler.onLoad({filter: /platform.appRecord(\.web)?\.ts$/}, () => ({
            contents: 'export const appRecord = {}, settings = {};',
          }));
          bundler.onLoad({filter: /platform.device.device(\.web)?\.ts$/}, () => ({
            contents: 'export const device = {};',
          }));
          bundler.onLoad({filter: /platform.pictureCache\.ts$/}, () => ({
            contents: 'export const clearPictureCache = async () => {};',
          }));
        },
      },
    ],
  });
  // One entry point without splitting gives one script.
  script = outputFiles[0]!.text;
  browser = await openBrowser();
});
after(() => browser.close());

/** A new phone. Each call of the result opens a tab on it. */
async function startPhone(t: TestContext, served: Record<string, Uint8Array> = {}) {
  const phone = await newPhone(browser);
  t.after(() => phone.close());
  // `served` is spread last, so a test can add files or replace the page itself.
  const bodies: Record<string, string | Uint8Array> = {'/': PAGE, '/page.js': script, ...served};
  await phone.route(`${ORIGIN}/**`, (route) => {
    const body = bodies[new URL(route.request().url()).pathname];
    // Paths that are not listed get a 404, which the pack test relies on. The script runs despite
    // its HTML content type, because browsers accept that for a classic script.
    return route.fulfill(body ? {body: Buffer.from(body), contentType: 'text/html;charset=utf-8'} : {status: 404});
  });
  // Pages opened through one result belong to the same context and share its storage; a second
  // `startPhone` call gives separate storage.
  return async () => {
    const page = await phone.newPage();
    await page.goto(ORIGIN);
    return page;
  };
}

/**
 * The ids run from `from` to `from + count - 1`: 3 and 2500 give "3" to "2502". Callers use ranges
 * that join without overlapping, so a lost friend shows up in the count.
 */
const addFriends = (page: Page, from: number, count: number) =>
  page.evaluate(
    async ({from, count}) => {
      const {contacts, openLocalDb} = window.storage;
      await openLocalDb();
      const List = Array.from({length: count}, (_, i) => ({FriendUserId: `${from + i}`, Name: '李雷', AvatarId: 1}));
      // A user who already has data gets the friends added; the first call has to create the list.
      if (contacts.initData('u')) contacts.updateContacts('u', {List});
      else contacts.initContacts('u', {List});
    },
    {from, count},
  );

/**
 * Opens the database itself, so it also works right after a reload. The friends come grouped in
 * sections, which are flattened before counting.
 */
const countFriends = (page: Page) =>
  page.evaluate(async () => {
    await window.storage.openLocalDb();
    const sections = window.storage.contacts.getContacts('u').get();
    return sections.flatMap(({items}) => items).length;
  });

async function friendsAfterRestart(page: Page) {
  // The reload drops what the page held in memory, so the count comes from the storage.
  await page.reload();
  return countFriends(page);
}

test('the database outlasts restarts, before and after its log is folded', async (t) => {
  const page = await (await startPhone(t))();
  await addFriends(page, 0, 3);
  assert.equal(await friendsAfterRestart(page), 3);
  // A large batch between two small ones: the counts 3, 2503 and 2504 show that nothing is lost
  // before, during or after the folding.
  await addFriends(page, 3, 2500);
  assert.equal(await friendsAfterRestart(page), 2503);
  await addFriends(page, 2503, 1);
  assert.equal(await friendsAfterRestart(page), 2504);
});

test('what a full storage has refused is told, and stored with the next write', async (t) => {
  const page = await (await startPhone(t))();
  await addFriends(page, 0, 1);
  await page.evaluate(() => {
    const usual = Object.getOwnPropertyDescriptors(IDBObjectStore.prototype).put;
    let refusals = 0;
    IDBObjectStore.prototype.put = function () {
      // The second call restores the usual method and then still throws, so exactly two writes are
      // refused.
      if (++refusals === 2) Object.defineProperty(IDBObjectStore.prototype, 'put', usual);
      throw new DOMException('No room', 'QuotaExceededError');
    };
  });
  await addFriends(page, 1, 1);
  await page.getByText('The latest changes could not be saved').first().waitFor();
  await addFriends(page, 2, 1);
  // The test has no visible sign to wait for here, so it leaves the second refusal a moment to
  // happen before the next write.
  await page.waitForTimeout(100);
  await addFriends(page, 3, 1);
  // Friends 0 to 3 are all there, so the write that succeeded also brought what had been refused.
  assert.equal(await friendsAfterRestart(page), 4);
  await addFriends(page, 4, 1);
  assert.equal(await friendsAfterRestart(page), 5);
});

test('a browser that refuses to store anything still takes its user to the tabs', async (t) => {
  const server = await startServer();
  const phone = await newPhone(browser);
  t.after(() => Promise.all([phone.close(), server.close()]));
  // This phone is made by hand for the real app, so the timeout and the watch are set here, before
  // its page opens.
  phone.setDefaultTimeout(PATIENCE_MS);
  await installWatch(phone);
  // Runs before the app's own scripts, so the very first `setItem` already throws. This covers
  // local and session storage.
  await phone.addInitScript(() => {
    Storage.prototype.setItem = () => {
      throw new DOMException('No room', 'QuotaExceededError');
    };
  });
  const page = await phone.newPage();
  await page.goto(server.url);
  await submitLogin(page, ACCOUNTS.player);
  await tab(page, 'Me').waitFor();
});

for (const damage of ['file', 'log'])
  test(`a database with a damaged ${damage} is kept aside, and a new one works`, async (t) => {
    const page = await (await startPhone(t))();
    await addFriends(page, 0, 3);
    await page.evaluate(async (damage) => {
      // Bytes stand for a database file, a list of statements for a log entry. The first is no
      // database, and the second writes to a table that does not exist.
      const entry = damage === 'file' ? new Uint8Array(4096).fill(7) : [['INSERT INTO Nowhere VALUES (1)', []]];
      await (await window.storage.openIndexedStore('local.db')).change((store) => store.add(entry));
    }, damage);
    // Zero, and no error: the start has gone on with an empty database.
    assert.equal(await friendsAfterRestart(page), 0);
    await addFriends(page, 0, 2);
    assert.equal(await friendsAfterRestart(page), 2);
    assert.ok(
      await page.evaluate(
        async () => (await (await window.storage.openIndexedStore('local.db.damaged')).readAll()).size,
      ),
    );
  });

test('a second tab is told to wait, and takes the data over when the first closes', async (t) => {
  const openTab = await startPhone(t);
  const [first, second] = [await openTab(), await openTab()];
  await addFriends(first, 0, 1);
  // The callback tells that the tab has to wait. The opening itself stays pending, so it is not
  // awaited.
  await second.evaluate(() => new Promise<void>((told) => void window.storage.openLocalDb(told)));
  await addFriends(first, 1, 1);
  await first.close();
  // Both friends are found, including the one the first tab wrote while this one was waiting.
  assert.equal(await countFriends(second), 2);
});

test('the files of a pack have their addresses at once after a restart', async (t) => {
  // `banks.png` shares its first letters with the folder `bank` but lies outside it, so a mere
  // comparison of prefixes would mix them up.
  const zip = zipSync({'bank/a@2x.png': strToU8('A'), 'bank/old/b.png': strToU8('B'), 'banks.png': strToU8('C')});
  const page = await (await startPhone(t, {'/bank.zip': zip}))();
  const outcomes = await page.evaluate(async () => {
    const {AssetManager, files} = window.storage;
    const pack = {ResourceType: 'bank', HashValue: '1', Url: `${location.origin}/bank.zip`};
    const missing = await AssetManager.getAssets([{...pack, Url: `${location.origin}/missing.zip`}]);
    // Unpacking is tried just when the download has succeeded.
    const installed = (await AssetManager.getAssets([pack])) && (await AssetManager.unzipAssets([pack]));
    // The first `bank` is the pack's type, the second the folder inside the zip.
    await files.remove('bank/bank/old');
    await files.writeBase64('chat/voice.mp3', 'AP+A');
    // This path climbs out of the file store, so the write has to be rejected.
    return [missing, installed, await files.writeBase64('chat/../../x', 'AA==').catch(() => 'refused')];
  });
  assert.deepEqual(outcomes, [false, true, 'refused']);

  await page.reload();
  const found = await page.evaluate(async () => {
    const {files} = window.storage;
    // After the reload the store must be opened before addresses are asked for.
    await files.open();
    return [
      await (await fetch(files.url('bank/bank/a@2x.png'))).text(),
      (await (await fetch(files.url('bank/bank/a@2x.png'))).blob()).type,
      await files.list('bank'),
      await files.list('bank/bank'),
      await files.readBase64('chat/voice.mp3'),
    ];
  });
  // The content is the letter A, so the type `image/png` cannot come from the bytes. The removed
  // folder stays gone, and the base64 text returns unchanged.
  assert.deepEqual(found, ['A', 'image/png', ['bank', 'banks.png'], ['a@2x.png'], 'AP+A']);
});
