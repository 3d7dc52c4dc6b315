/*
 * Exercises the paged list, the contacts and the long list by finger, mouse and keyboard. The
 * paged tests queue the server's answers before they open the page, because the list asks as soon
 * as it is shown, and count or compare the requests afterwards. The contact tests start from
 * `openContacts`, and the gesture and keyboard ones among them follow what the page reports. The
 * last tests measure the drawn elements, for the columns and for the rows added while a list is
 * hidden.
 */
import assert from 'node:assert/strict';
import {describe, test, type TestContext} from 'node:test';
import type {Locator} from 'playwright-core';
import {API_PATHS} from '../src/core/network/apiPaths';
import {boxOf, button, text} from './support/find';
import {hasReported, reported} from './support/gallery';
import {drag, POINTERS, scrollTo, scrollUntil, type Pointer} from './support/gestures';
import {GALLERY, withBrowser} from './support/phone';
import {sentTo} from './support/requests';
import {choose, isGone, sees} from './support/steps';
import {isTold} from './support/watch';

const startPlatform = withBrowser(GALLERY);

const PATH = API_PATHS.API_SYSTEM_INFO;

/** Drags from the middle of the screen, at the height of `row`. */
async function dragRow(pointer: Pointer, row: Locator, dx: number, dy = 0) {
  // The drag starts at x 180 wherever the row lies. A row at y 200 that is 60 high is gripped at
  // 230, its middle.
  const {y, height} = await boxOf(row);
  await drag(row.page(), {x: 180, y: y + height / 2}, {pointer, dx, dy});
}

/**
 * `total` is given apart from `count`, so that a page can be part of a longer list:
 * `records('Row', 41, 5, 45)` makes Ids 41 to 45, the short last page of 45.
 */
const records = (name: string, first: number, count: number, total: number) => ({
  total,
  rows: Array.from({length: count}, (_, index) => ({Id: first + index, Title: `${name} ${first + index}`})),
});

async function openContacts(t: TestContext, pointer: Pointer = 'mouse') {
  const {openPhone} = await startPlatform(t);
  // Touch is switched on for the finger alone. The first row is awaited below, so that a test can
  // measure and drag it at once.
  const page = await openPhone({path: '/?page=contacts', hasTouch: pointer === 'finger'});
  await sees(page, 'Aisyah 0');
  return page;
}

describe('lists', {concurrency: 3}, () => {
  test('a paged list asks for each page once, and again for one that failed', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    // Answers are used up in the order in which they are queued: page 1 succeeds and the next
    // request fails.
    server.answerNext(PATH, records('Row', 1, 20, 45));
    server.failNext(PATH, 'E100');
    const page = await openPhone({path: '/?page=pagedList'});
    await sees(page, 'Row 1');
    await scrollUntil(page, () => server.requestsTo(PATH).length > 1);
    await isTold(page, 'Fail!');
    await isGone(page.getByRole('alert'));
    // Just 20 of 45 rows are loaded here, so the end mark must be absent; a list that took the
    // failure for its end would show it.
    assert.equal(await text(page, 'No More').count(), 0);

    // Page 2 comes wrapped in `Data` and page 3 bare, and the list has to read either shape.
    server.answerNext(PATH, {Data: records('Row', 21, 20, 45)});
    server.answerNext(PATH, records('Row', 41, 5, 45));
    await scrollTo(text(page, 'Row 1'), -400);
    for (const goal of ['Row 21', 'Row 45', 'No More']) await scrollTo(text(page, goal));
    // Page 2 stands twice, for the failed request and its repeat. 20 + 20 + 5 rows make 45, so no
    // fourth page is asked for.
    assert.deepEqual(
      sentTo(server, PATH),
      [1, 2, 2, 3].map((Row) => ({Row, PageSize: 20, Currency: 'MYR'})),
    );
  });

  for (const pointer of POINTERS) {
    test(`a pull by ${pointer} reloads a paged list, the empty one too`, async (t) => {
      const {server, openPhone} = await startPlatform(t);
      // Three answers for three loads: the opening, the pull on the empty list and the long pull
      // on the old rows.
      server.answerNext(PATH, {total: 0, rows: []});
      server.answerNext(PATH, records('Old', 1, 3, 3));
      server.answerNext(PATH, records('New', 1, 3, 3));
      const page = await openPhone({path: '/?page=pagedList', hasTouch: pointer === 'finger'});
      await dragRow(pointer, text(page, 'No data'), 0, 200);
      // A pull of 50 is too short to reload. The requests stay at 2, one from the opening and one
      // from the first pull, until the pull of 200 below.
      await dragRow(pointer, text(page, 'Old 1'), 0, 50);
      assert.equal(await page.getByRole('progressbar').count(), 0);
      assert.equal(server.requestsTo(PATH).length, 2);
      await dragRow(pointer, text(page, 'Old 1'), 0, 200);
      await sees(page, 'New 3');
      assert.equal(await text(page, 'Old 1').count(), 0);
    });

    test(`rows are swiped by ${pointer}, one at a time, and no swipe counts as a tap`, async (t) => {
      const page = await openContacts(t, pointer);
      const [first, second] = [text(page, 'Aisyah 0'), text(page, 'Aisyah 12')];
      // A swipe to the left shows Delete, one to the right Transfer. This row is still open when
      // the second is swiped, and that swipe has to close it.
      await dragRow(pointer, first, -45);
      await button(page, 'Delete').waitFor();
      await dragRow(pointer, second, 60);
      await button(page, 'Transfer').waitFor();
      assert.equal(await button(page, 'Delete').count(), 0);
      // A drag of no distance is a tap. On an open row it just closes the actions, so the report
      // stays empty; further down the same tap on a closed row is reported.
      await dragRow(pointer, second, 0);
      await isGone(button(page, 'Transfer'));
      assert.equal(await reported(page), '');

      await dragRow(pointer, second, 60);
      await choose(page, 'Transfer');
      await hasReported(page, 'transfer Aisyah 12');
      await dragRow(pointer, first, -60);
      await choose(page, 'Delete');
      const {x, width} = await boxOf(button(page, 'Confirm'));
      // Confirm is 150 wide and ends at 240 + 150 = 390. The deletion is expected in the report
      // after this second press.
      assert.deepEqual({x, width}, {x: 240, width: 150});
      await choose(page, 'Confirm');
      await hasReported(page, 'delete Aisyah 0');

      await dragRow(pointer, second, 0, 200);
      await hasReported(page, 'refresh');
      await page.getByRole('progressbar', {name: 'Loading...'}).waitFor();
      await choose(page, 'End refresh');
      await isGone(page.getByRole('progressbar'));
      await dragRow(pointer, second, 0);
      await hasReported(page, 'tap Aisyah 12');

      // Too short to open the row; the list must scroll again all the same.
      await dragRow(pointer, second, -20);
      await scrollTo(text(page, 'Farah 10'));
    });
  }

  test('the keyboard refreshes, reaches the actions of a row and walks the rows in their order', async (t) => {
    const page = await openContacts(t);
    await button(page, 'Refresh').press('Enter');
    await hasReported(page, 'refresh');
    // Each row takes two stops of the Tab key, first the row and then the way to its actions. Two
    // Tabs from Refresh therefore reach the actions of the first row, and Enter opens them.
    await page.keyboard.press('Tab');
    await page.keyboard.press('Tab');
    await page.keyboard.press('Enter');
    await button(page, 'Delete').waitFor();
    await page.keyboard.press('Tab');
    await page.keyboard.press('Enter');
    await hasReported(page, 'transfer Aisyah 0');

    await choose(page, '5,000');
    await sees(page, 'Aisyah 60');
    await button(page, 'Refresh').focus();
    // Neighbours in this walk are 12 numbers apart, so its last row is number 720. A row must be
    // drawn before Tab can reach it, hence the wait ahead of the key.
    for (let row = 0; row <= 60; row++) {
      await sees(page, `Aisyah ${row * 12}`);
      await page.keyboard.press('Tab');
      // `\D` ends the number; without it, row 12 would also accept a focused row 120.
      assert.match((await page.locator(':focus').textContent()) ?? '', new RegExp(`^Aisyah ${row * 12}\\D`));
      await page.keyboard.press('Tab');
    }
  });

  test('a letter brings its section to the top of 5,000 rows', async (t) => {
    const page = await openContacts(t);
    const heading = (name: string) => page.getByRole('heading', {name, exact: true});
    // The place of the first heading, read before any scrolling, is the mark that the chosen
    // letters must reach.
    const top = (await boxOf(heading('A'))).y;
    // Name and height go in as arguments, since the function runs in the page and cannot see the
    // test's variables. A heading 1.9 pixels off still counts, one 2 pixels off does not.
    const isAtTop = (name: string) =>
      page.waitForFunction(
        ([letter, y]) =>
          [...document.querySelectorAll('[role=heading]')].some(
            (each) => each.textContent === letter && Math.abs(each.getBoundingClientRect().y - y) < 2,
          ),
        [name, top] as const,
      );
    await choose(page, '5,000');
    for (const letter of ['S', 'C', '#', 'L']) {
      await button(page, letter).click();
      await isAtTop(letter);
    }
    await sees(page, '李娜 6');
    assert.equal(await button(page, 'L').getAttribute('aria-selected'), 'true');
    // The list is moved on within the section and the same letter pressed again: it must return to
    // the heading, and this time no letter is left selected.
    await scrollTo(text(page, '李娜 366'));
    await button(page, 'L').click();
    await isAtTop('L');
    assert.equal(await page.locator('[aria-selected=true]').count(), 0);

    await choose(page, 'None');
    await sees(page, 'No data');
  });

  test('in three columns a long list puts three items side by side, and the fourth below the first', async (t) => {
    const page = await (await startPlatform(t)).openPhone({path: '/?page=longList'});
    await choose(page, 'Three columns');
    // The cells are sorted by place, downwards and then to the right, because the order of the
    // elements need not be that on the screen. With fewer than four cells the answer is false and
    // the check is tried again.
    await page.waitForFunction(() => {
      const cells = [...(document.querySelector('[style*=reading-flow]')?.children ?? [])];
      const boxes = cells.map((cell) => cell.getBoundingClientRect()).sort((a, b) => a.y - b.y || a.x - b.x);
      const [first, second, third, fourth] = boxes;
      if (!first || !second || !third || !fourth) return false;
      const isRow = third.y === first.y && second.x >= first.right - 1 && third.x >= second.right - 1;
      return isRow && third.right <= innerWidth + 1 && fourth.x === first.x && fourth.y >= first.bottom - 1;
    });
  });

  for (const name of ['contacts', 'longList']) {
    test(`${name}: covered just after scrolling, a list draws no more rows and keeps its place`, async (t) => {
      const page = await (await startPlatform(t)).openPhone({path: `/?page=${name}`});
      const row = 'Siti 55';
      await scrollTo(text(page, row));
      // Climbs from the row to the element that holds the rows, then two parents up to the
      // scroller and two more to the screen. If the list is nested differently, these steps must
      // change with it.
      const rowsWhileCovered = await text(page, row).evaluate(async (element) => {
        const rows = element.closest('[style*=reading-flow]');
        const scroller = rows?.parentElement?.parentElement;
        const screen = scroller?.parentElement?.parentElement;
        if (!rows || !scroller || !screen) throw new Error('There is no list');
        // One pixel is enough for a real scroll event. The screen is hidden right after it, while
        // the list may still be dealing with the scroll.
        scroller.scrollTop -= 1;
        await new Promise((resolve) => scroller.addEventListener('scroll', resolve));
        // As the navigators do with a screen that is not in front.
        const {display} = screen.style;
        screen.style.display = 'none';
        // An element that is not displayed has no size, and a list that went by such measures
        // could keep adding rows during this half second.
        await new Promise((resolve) => setTimeout(resolve, 500));
        // The rows are counted in the same turn in which the screen comes back, before the list
        // gets a chance to draw anew.
        screen.style.display = display;
        return rows.childElementCount;
      });
      assert.ok(rowsWhileCovered < 60, `${rowsWhileCovered} rows were drawn`);
      await sees(page, row);
      const {y} = await boxOf(text(page, row));
      assert.ok(y > 0 && y < 850, `The row is at ${y}`);
    });
  }
});
