import assert from 'node:assert/strict';
import {describe, test, type TestContext} from 'node:test';
import type {Locator, Page} from 'playwright-core';
import {API_PATHS} from '../src/core/network/apiPaths';
import {GALLERY, press, withBrowser} from './support/phone';

const startPlatform = withBrowser(GALLERY);

const PATH = API_PATHS.API_SYSTEM_INFO;
const POINTERS = ['mouse', 'finger'] as const;
type Pointer = (typeof POINTERS)[number];

const button = (page: Page, name: string) => page.getByRole('button', {name, exact: true});
const text = (page: Page, words: string) => page.getByText(words, {exact: true});
const status = (page: Page) => page.getByRole('status', {name: 'Reported'});
const reports = (page: Page, words: string) => status(page).getByText(JSON.stringify(words)).waitFor();

async function boxOf(target: Locator) {
  const box = await target.boundingBox();
  assert.ok(box);
  return box;
}

/** Puts the pointer down in the middle of the screen at the height of `from`, moves it in steps and lifts it. */
async function drag(pointer: Pointer, from: Locator, dx: number, dy = 0) {
  const page = from.page();
  const {y, height} = await boxOf(from);
  const start = {x: 180, y: y + height / 2};
  const steps = dx || dy ? 10 : 0;
  if (pointer === 'mouse') {
    await page.mouse.move(start.x, start.y);
    await page.mouse.down();
    if (steps) await page.mouse.move(start.x + dx, start.y + dy, {steps});
    return page.mouse.up();
  }
  const screen = await page.context().newCDPSession(page);
  await screen.send('Input.dispatchTouchEvent', {type: 'touchStart', touchPoints: [start]});
  for (let step = 1; step <= steps; step++) {
    const point = {x: start.x + (dx * step) / steps, y: start.y + (dy * step) / steps};
    await screen.send('Input.dispatchTouchEvent', {type: 'touchMove', touchPoints: [point]});
  }
  await screen.send('Input.dispatchTouchEvent', {type: 'touchEnd', touchPoints: []});
}

/** Turns the wheel until the list has brought `goal` onto the screen. */
async function scrollTo(goal: Locator, step = 400) {
  const page = goal.page();
  await page.mouse.move(180, 500);
  for (let turn = 0; turn < 300; turn++) {
    const [y = -1] = await goal.evaluateAll((found) => found.map((each) => each.getBoundingClientRect().y));
    if (y > 0 && y < 844) return;
    await page.mouse.wheel(0, step);
    await page.waitForTimeout(50);
  }
  assert.fail(`Never reached ${String(goal)}`);
}

const records = (name: string, first: number, count: number, total: number) => ({
  total,
  rows: Array.from({length: count}, (_, index) => ({Id: first + index, Title: `${name} ${first + index}`})),
});

async function openContacts(context: TestContext, pointer: Pointer = 'mouse') {
  const {openPhone} = await startPlatform(context);
  const page = await openPhone({path: '/?page=contacts', hasTouch: pointer === 'finger'});
  await text(page, 'Aisyah 0').waitFor();
  return page;
}

describe('lists', {concurrency: 3}, () => {
  test('a paged list asks for each page once, and again for one that failed', async (context) => {
    const {server, openPhone} = await startPlatform(context);
    server.answerNext(PATH, records('Row', 1, 20, 45));
    server.failNext(PATH, 'E100');
    const page = await openPhone({path: '/?page=pagedList'});
    await scrollTo(page.getByRole('alert'));
    await page.getByRole('alert').waitFor({state: 'detached'});
    assert.equal(await text(page, 'No More').count(), 0);

    server.answerNext(PATH, {Data: records('Row', 21, 20, 45)});
    server.answerNext(PATH, records('Row', 41, 5, 45));
    await scrollTo(text(page, 'Row 1'), -400);
    for (const goal of ['Row 21', 'Row 45', 'No More']) await scrollTo(text(page, goal));
    assert.deepEqual(
      server.requestsTo(PATH).map(({body}) => body),
      [1, 2, 2, 3].map((Row) => ({Row, PageSize: 20, Currency: 'MYR'})),
    );
  });

  for (const pointer of POINTERS) {
    test(`a pull by ${pointer} reloads a paged list, the empty one too`, async (context) => {
      const {server, openPhone} = await startPlatform(context);
      server.answerNext(PATH, {total: 0, rows: []});
      server.answerNext(PATH, records('Old', 1, 3, 3));
      server.answerNext(PATH, records('New', 1, 3, 3));
      const page = await openPhone({path: '/?page=pagedList', hasTouch: pointer === 'finger'});
      await drag(pointer, text(page, 'No data'), 0, 200);
      await drag(pointer, text(page, 'Old 1'), 0, 50);
      assert.equal(await page.getByRole('progressbar').count(), 0);
      assert.equal(server.requestsTo(PATH).length, 2);
      await drag(pointer, text(page, 'Old 1'), 0, 200);
      await text(page, 'New 3').waitFor();
      assert.equal(await text(page, 'Old 1').count(), 0);
    });

    test(`rows are swiped by ${pointer}, one at a time, and no swipe counts as a tap`, async (context) => {
      const page = await openContacts(context, pointer);
      const [first, second] = [text(page, 'Aisyah 0'), text(page, 'Aisyah 12')];
      await drag(pointer, first, -45);
      await button(page, 'Delete').waitFor();
      await drag(pointer, second, 60);
      await button(page, 'Transfer').waitFor();
      assert.equal(await button(page, 'Delete').count(), 0);
      await drag(pointer, second, 0);
      await button(page, 'Transfer').waitFor({state: 'detached'});
      assert.equal(await status(page).textContent(), '');

      await drag(pointer, second, 60);
      await press(button(page, 'Transfer'));
      await reports(page, 'transfer Aisyah 12');
      await drag(pointer, first, -60);
      await press(button(page, 'Delete'));
      const {x, width} = await boxOf(button(page, 'Confirm'));
      assert.deepEqual({x, width}, {x: 240, width: 150});
      await press(button(page, 'Confirm'));
      await reports(page, 'delete Aisyah 0');

      await drag(pointer, second, 0, 200);
      await reports(page, 'refresh');
      await page.getByRole('progressbar', {name: 'Loading...'}).waitFor();
      await press(button(page, 'End refresh'));
      await page.getByRole('progressbar').waitFor({state: 'detached'});
      await drag(pointer, second, 0);
      await reports(page, 'tap Aisyah 12');

      // Too short to open the row; the list must scroll again all the same.
      await drag(pointer, second, -20);
      await scrollTo(text(page, 'Farah 10'));
    });
  }

  test('the keyboard refreshes, reaches the actions of a row and walks the rows in their order', async (context) => {
    const page = await openContacts(context);
    await button(page, 'Refresh').press('Enter');
    await reports(page, 'refresh');
    await page.keyboard.press('Tab');
    await page.keyboard.press('Tab');
    await page.keyboard.press('Enter');
    await button(page, 'Delete').waitFor();
    await page.keyboard.press('Tab');
    await page.keyboard.press('Enter');
    await reports(page, 'transfer Aisyah 0');

    await press(button(page, '5,000'));
    await text(page, 'Aisyah 60').waitFor();
    await button(page, 'Refresh').focus();
    for (let row = 0; row <= 60; row++) {
      await text(page, `Aisyah ${row * 12}`).waitFor();
      await page.keyboard.press('Tab');
      assert.match((await page.locator(':focus').textContent()) ?? '', new RegExp(`^Aisyah ${row * 12}\\D`));
      await page.keyboard.press('Tab');
    }
  });

  test('a letter brings its section to the top of 5,000 rows', async (context) => {
    const page = await openContacts(context);
    const heading = (name: string) => page.getByRole('heading', {name, exact: true});
    const top = (await boxOf(heading('A'))).y;
    const isAtTop = (name: string) =>
      page.waitForFunction(
        ([letter, y]) =>
          [...document.querySelectorAll('[role=heading]')].some(
            (each) => each.textContent === letter && Math.abs(each.getBoundingClientRect().y - y) < 2,
          ),
        [name, top] as const,
      );
    await press(button(page, '5,000'));
    for (const letter of ['S', 'C', '#', 'L']) {
      await button(page, letter).click();
      await isAtTop(letter);
    }
    await text(page, '李娜 6').waitFor();
    assert.equal(await button(page, 'L').getAttribute('aria-selected'), 'true');
    await scrollTo(text(page, '李娜 366'));
    await button(page, 'L').click();
    await isAtTop('L');
    assert.equal(await page.locator('[aria-selected=true]').count(), 0);

    await press(button(page, 'None'));
    await text(page, 'No data').waitFor();
  });

  for (const name of ['contacts', 'longList']) {
    test(`${name}: covered just after scrolling, a list draws no more rows and keeps its place`, async (context) => {
      const page = await (await startPlatform(context)).openPhone({path: `/?page=${name}`});
      const row = 'Siti 55';
      await scrollTo(text(page, row));
      const rowsWhileCovered = await text(page, row).evaluate(async (element) => {
        const rows = element.closest('[style*=reading-flow]');
        const scroller = rows?.parentElement?.parentElement;
        const screen = scroller?.parentElement?.parentElement;
        if (!rows || !scroller || !screen) throw new Error('There is no list');
        scroller.scrollTop -= 1;
        await new Promise((resolve) => scroller.addEventListener('scroll', resolve));
        // As the navigators do with a screen that is not in front.
        const {display} = screen.style;
        screen.style.display = 'none';
        await new Promise((resolve) => setTimeout(resolve, 500));
        screen.style.display = display;
        return rows.childElementCount;
      });
      assert.ok(rowsWhileCovered < 60, `${rowsWhileCovered} rows were drawn`);
      await text(page, row).waitFor();
      const {y} = await boxOf(text(page, row));
      assert.ok(y > 0 && y < 850, `The row is at ${y}`);
    });
  }
});
