/*
 * Tests action sheets, wheels, messages, the image viewer and web pages shown in a frame. The
 * sheet tests open a dialog, leave it in some way, wait until it has gone and, where a choice
 * counts, compare the report. The viewer is judged by the place and width of its picture and by
 * the file that it saves. The web page tests begin with `startWebPages`, which puts a foreign
 * server beside the platform and signs a user in, and then check what passes between the app and
 * the page in the frame.
 */
import assert from 'node:assert/strict';
import {once} from 'node:events';
import {readFile} from 'node:fs/promises';
import {createServer} from 'node:http';
import type {AddressInfo} from 'node:net';
import {describe, test, type TestContext} from 'node:test';
import type {Locator, Page} from 'playwright-core';
import type {Area} from '../simulator/area';
import {AREAS} from '../simulator/areas';
import {ACCOUNTS} from '../simulator/world';
import {reported} from './support/gallery';
import {centreOf, drag, touch, turnWheel} from './support/gestures';
import {GALLERY, SIZES, withBrowser} from './support/phone';
import {choose, isGone} from './support/steps';
import {calm, isTold} from './support/watch';

/** A page of the platform that sends its visitor on. */
const leavingArea: Area = {
  files: {'/leaving-for/': (url) => ({type: 'text/html', body: `<script>location.replace('${url}')</script>`})},
};

/**
 * The usual areas are listed again because this property is given as a whole; `leavingArea` by
 * itself would be the one area handed over.
 */
const startPlatform = withBrowser({...GALLERY, areas: [...AREAS, leavingArea]});

/** Fingers rest this long before they lift, so that nothing is flung. */
const GENTLY = {restMs: 200};

const closed = (page: Page) => isGone(page.getByRole('dialog'));
/**
 * `and` asks for one element that is both this wheel and marked with the entry, so another wheel
 * standing on the same entry does not count.
 */
const standsOn = (wheel: Locator, entry: string) =>
  wheel.and(wheel.page().locator(`[aria-valuetext="${entry}"]`)).waitFor();

describe('sheets', {concurrency: 3}, () => {
  test('an action sheet reports a row or its bottom row, and no other way out', async (t) => {
    const page = await (await startPlatform(t)).openPhone({path: '/?page=sheets'});
    // These are functions, so each way out begins when its turn comes, on a sheet opened afresh.
    // The last one clicks 150 pixels to the left of the middle of OK. None of the four may report
    // anything.
    const waysOut = [
      () => choose(page, 'OK'),
      () => page.mouse.click(100, 100),
      () => page.keyboard.press('Escape'),
      async () => {
        const {x, y} = await centreOf(page.getByRole('button', {name: 'OK'}));
        await page.mouse.click(x - 150, y);
      },
    ];
    for (const leave of waysOut) {
      await choose(page, 'Five of eight');
      await page.getByRole('dialog').waitFor();
      await calm(page);
      await leave();
      await closed(page);
      assert.equal(await reported(page), '');
    }

    await choose(page, 'Five of eight');
    const first = await centreOf(page.getByRole('button', {name: '+1'}));
    // Below the middle of the first row lie half of that row and four more, each 55 high: 4.5 × 55
    // = 247.5 up from the bottom of the screen.
    assert.equal(first.y, SIZES.phone.height - 4.5 * 55);
    await choose(page, '+8');
    await closed(page);
    // Places count from 0, so the eighth row reports 7. A bottom row that is no entry of the list
    // reports null and -1, as Cancel does below.
    assert.equal(await reported(page), '["+8",7]');

    for (const [opener, row, report] of [
      ['Picture source', 'Cancel', '[null,-1]'],
      ['Languages', 'ไทย', '["th",3]'],
      ['MYR', 'all currencies', '[{"title":"all currencies"},0]'],
    ] as const) {
      await choose(page, opener);
      await choose(page, row);
      await closed(page);
      assert.equal(await reported(page), report);
    }
  });

  test('a wheel turns by finger, tap, mouse, mouse wheel and keys', async (t) => {
    const page = await (await startPlatform(t)).openPhone({path: '/?page=sheets', hasTouch: true});
    await choose(page, 'Area codes');
    const wheel = page.getByRole('slider');
    const {x, y} = await centreOf(wheel);
    // The value may change while the wheel still turns, so the place of the row is checked as
    // well. Its middle, 21 below its top, must come within 0.01 of the middle of the wheel.
    const restsOn = async (entry: string) => {
      await standsOn(wheel, entry);
      const row = await wheel.getByText(entry, {exact: true}).elementHandle();
      await page.waitForFunction(({row, y}) => Math.abs(row.getBoundingClientRect().top + 21 - y) < 0.01, {row, y});
    };
    await restsOn('+60');

    // The finger moves up by 60 + 70 = 130 pixels, about three rows of 42, which takes +60 to +63.
    await touch(page, [{x, y: y + 60}], [{x, y: y - 70}], GENTLY);
    await restsOn('+63');
    // A tap 84 above the middle hits the row two places up, 2 × 42, so +63 turns to +61.
    await page.touchscreen.tap(x, y - 84);
    await restsOn('+61');
    await page.mouse.wheel(0, 100);
    await restsOn('+62');
    // PageDown goes five entries on, from +62 to +67.
    await wheel.press('PageDown');
    await restsOn('+67');
    // The browser follows a tap with mouse events, so the mouse is not heard for a second after one.
    await page.waitForTimeout(1000);
    // 45 pixels down are just over one row, so the wheel goes back from +67 to +66. The list
    // begins at +1, which makes that place 65 in the report.
    await drag(page, {x, y}, {dy: 45, steps: 3, ...GENTLY});
    await restsOn('+66');

    await choose(page, 'OK');
    await closed(page);
    assert.equal(await reported(page), '["+66",65]');
  });

  test('the days follow month and year, and a cancelled date is forgotten', async (t) => {
    const page = await (await startPlatform(t)).openPhone({path: '/?page=sheets', viewport: SIZES.small});
    // Place 1 is the year, 2 the month and 3 the day.
    const wheel = (place: number) => page.getByRole('slider', {name: `Date ${place}/3`});
    await choose(page, 'Full date');
    // The year is turned and then cancelled. If 2011 were kept, the next opening would start from
    // it and neither the 29 nor the 2023 below would come out.
    await turnWheel(wheel(1), '2011');
    await choose(page, 'Cancel');
    await closed(page);

    await choose(page, 'Full date');
    // The year is 2024 again, so February has 29 days. One step up makes it 2023, and the day has
    // to fall back to 28 along with it.
    await turnWheel(wheel(2), '2');
    await standsOn(wheel(3), '29');
    await wheel(1).press('ArrowUp');
    await choose(page, 'OK');
    await closed(page);
    assert.equal(await reported(page), '[["2023","2","28"]]');
  });

  test('only its button closes a message, which keeps that button on a small screen', async (t) => {
    const page = await (await startPlatform(t)).openPhone({path: '/?page=sheets', viewport: SIZES.small});
    await choose(page, 'Long message');
    const {y} = await centreOf(page.getByRole('button', {name: 'OK'}));
    assert.ok(y < SIZES.small.height * 0.8);
    // Neither Escape nor a click in the corner may close the message. That it is still open shows
    // in the next step, which needs its button.
    await page.keyboard.press('Escape');
    await page.mouse.click(5, 5);
    await choose(page, 'OK');
    await closed(page);
  });
});

describe('image viewer', {concurrency: 3}, () => {
  test('a pinch and the keys zoom, a drag moves, and only a tap closes', async (t) => {
    const page = await (await startPlatform(t)).openPhone({path: '/?page=imageViewer', hasTouch: true});
    await choose(page, 'Web address');
    const view = page.getByRole('img', {name: 'View'});
    const {x, y} = await centreOf(view);
    const picture = await page.getByTestId('zoomed-picture').elementHandle();
    // The picture is polled until it lies as expected, because it may still be moving when the
    // gesture ends. Left edge and width are rounded, so fractions of a pixel do not matter.
    const lies = (left: number, width: number) =>
      page.waitForFunction(
        ({picture, left, width}) => {
          const box = picture.getBoundingClientRect();
          return Math.round(box.left) === left && Math.round(box.width) === width;
        },
        {picture, left, width},
      );
    // Gives two fingers on one level, equally far from the middle: a half of 40 puts them 80
    // apart.
    const apart = (half: number) => [-half, half].map((offset) => ({x: x + offset, y}));

    // The fingers go from 80 to 160 apart, which doubles the width from 390 to 780. The middle
    // stays put, so the left edge goes to (390 - 780) / 2 = -195.
    await touch(page, apart(40), apart(80), GENTLY);
    await lies(-195, 780);
    // One finger moves the enlarged picture by its own 50 pixels, from -195 to -145, and leaves
    // the width alone.
    await touch(page, [{x, y}], [{x: x + 50, y}], GENTLY);
    await lies(-145, 780);
    // Two steps of the key undo the zoom, and the picture also returns to the left edge at 0 in
    // spite of the drag.
    await view.press('-');
    await view.press('-');
    await lies(0, 390);
    await page.touchscreen.tap(x, y);
    await closed(page);
  });

  test('Save hands over the picture of an address and of a file', async (t) => {
    const page = await (await startPlatform(t)).openPhone({path: '/?page=imageViewer'});
    const original = await readFile('assets/img/icon/vq_upload_fail.png');
    for (const opener of ['Web address', 'File']) {
      // The wait is set up before the press, or a quick request could finish unheard. Saving
      // starts after the picture has been fetched.
      const fetched = page.waitForEvent('requestfinished', (request) => request.resourceType() === 'fetch');
      await Promise.all([fetched, choose(page, opener)]);
      const [download] = await Promise.all([page.waitForEvent('download'), choose(page, 'Save')]);
      assert.match(download.suggestedFilename(), /^\d{14}modal\.png$/);
      // The bytes are compared with the file on the disk, so a picture that had been encoded anew
      // would fail.
      assert.deepEqual(await readFile(await download.path()), original);
      await isTold(page, 'Successful');
      await choose(page, 'Close');
      await closed(page);
    }
  });
});

/** Another company's page: it notes every message that it gets, and tries to end the user's session. */
const FOREIGN_PAGE = `<!doctype html><h1>Foreign page</h1><script>
  window.heard = [];
  addEventListener('message', ({data}) => heard.push(data));
  for (const Status of ['E103', 'E126']) parent.postMessage(JSON.stringify({Status}), '*');
</script>`;

/**
 * Starts a foreign server next to the platform, signs a user in on the platform's server and opens
 * the gallery with that user's token. `open` types an address and presses the button of a page
 * type; the other results let a test end the session, compare addresses and look into the frame.
 */
async function startWebPages(t: TestContext) {
  const foreign = createServer((_, response) => response.setHeader('content-type', 'text/html').end(FOREIGN_PAGE));
  // Port 0 lets the system pick a free port, so the address can be read just after `listening`.
  await once(foreign.listen(0, '127.0.0.1'), 'listening');
  // `close` alone would wait for connections that the browser keeps open, so these are cut as
  // well.
  t.after(() => void foreign.close().closeAllConnections());
  const foreignUrl = `http://localhost:${(foreign.address() as AddressInfo).port}`;

  const {server, openPhone} = await startPlatform(t);
  const {token} = server.world.signIn(ACCOUNTS.player);
  const page = await openPhone({path: `/?page=webPages&token=${token}`, otherServers: [foreignUrl]});
  async function open(type: string, url: string) {
    await page.getByRole('textbox', {name: 'Address'}).fill(url);
    await choose(page, type);
  }
  // The frame is looked up anew at each use, so `inside` can be handed out before there is one and
  // stays good for the next page.
  return {server, token, page, open, foreignUrl, inside: page.frameLocator('iframe')};
}

describe('web pages', {concurrency: 3}, () => {
  test("the platform's page gets the session, and the arrow steps back in it before it closes", async (t) => {
    const {server, page, open, inside} = await startWebPages(t);
    await open('ACTIVITY', `${server.url}/pages/activities`);
    await inside.getByText('Signed in as Aisyah (en)').waitFor();
    await inside.getByRole('link', {name: 'Welcome bonus'}).click();
    await page.getByRole('heading', {name: 'Details'}).waitFor();
    // Back is pressed one step deep in the framed page, so it returns to the list and the frame
    // stays open.
    await choose(page, 'Back');
    await page.getByRole('heading', {name: 'Events'}).waitFor();

    // The page says that it is at its root, though it has come there by two steps forward.
    await inside.getByRole('link', {name: 'Bring a friend'}).click();
    await inside.getByRole('link', {name: 'All activities'}).click();
    await page.getByRole('heading', {name: 'Events'}).waitFor();
    // At the root the same arrow closes the frame at once instead of going through the steps made
    // inside it.
    await choose(page, 'Back');
    await isGone(page.locator('iframe'));

    // The steps of the closed page must not lie in the way of the browser's Back button.
    await choose(page, 'Customer service');
    await inside.getByText('Visitor: guest').waitFor();
    await page.evaluate(() => history.back());
    await isGone(page.locator('iframe'));
  });

  test("the platform's page can tell that the session has ended", async (t) => {
    const {server, token, page, open} = await startWebPages(t);
    // The session ends on the server while the app still holds the token, so the app has to learn
    // of it from the page.
    server.world.signOut(token);
    await open('REPORT', `${server.url}/pages/player-report`);
    await page.getByText('{"Status":"E103"}').waitFor();
  });

  test('a foreign page gets no token and is not obeyed, however it is reached', async (t) => {
    const {server, page, open, foreignUrl, inside} = await startWebPages(t);
    // Requests for this address are answered with a redirect, so the frame starts at the platform
    // and ends up at the foreign page.
    await page.route('**/pages/moved*', (route) => route.fulfill({status: 302, headers: {location: foreignUrl}}));
    // Four ways lead there: the foreign address itself under two page types, a redirect by the
    // server and one by a script in the page.
    for (const [type, url] of [
      ['DETAIL', foreignUrl],
      ['PAYMENT', foreignUrl],
      ['DETAIL', `${server.url}/pages/moved`],
      ['REPORT', `${server.url}/leaving-for/${foreignUrl}`],
    ] as const) {
      await open(type, url);
      await inside.getByText('Foreign page').waitFor();
      await isGone(page.getByRole('progressbar'));

      // Messages keep their order: once this one is there, any that the app sent has arrived too.
      const frame = page.frames().find((each) => each.url().startsWith(foreignUrl));
      await page.evaluate(() => document.querySelector('iframe')?.contentWindow?.postMessage('last', '*'));
      await frame?.waitForFunction('heard.includes("last")');
      // The test's own message is the sole one heard, so the app has sent nothing, the token
      // included.
      assert.deepEqual(await frame?.evaluate('heard'), ['last'], `${type} ${url}`);
      // The foreign page has posted two statuses to the app by now, and the empty report shows
      // that neither was acted on.
      assert.equal(await reported(page), '');
      await choose(page, 'Back');
      await isGone(page.locator('iframe'));
    }
  });

  test('customer service opens inside the app', async (t) => {
    const {page, inside} = await startWebPages(t);
    await choose(page, 'Customer service');
    // The page greets a guest here although `startWebPages` has signed a user in.
    await inside.getByText('Visitor: guest').waitFor();
    await choose(page, 'Back');
    await isGone(page.locator('iframe'));
  });
});
