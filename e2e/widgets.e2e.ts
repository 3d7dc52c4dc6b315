import assert from 'node:assert/strict';
import {test} from 'node:test';
import type {Locator, Page} from 'playwright-core';
import {GALLERY, press, withBrowser} from './support/phone';

const startPlatform = withBrowser(GALLERY);

const button = (page: Page, name: string) => page.getByRole('button', {name, exact: true});
const hasFocus = (target: Locator) => target.evaluate((element) => element === document.activeElement);
const reported = (page: Page) => page.getByRole('status', {name: 'Reported'}).textContent();

/** Stops the page's clock, so that what goes by itself stays until the test lets time pass. */
async function stopClock(page: Page) {
  await page.clock.install();
  await page.clock.pauseAt(Date.now() + 60000);
}

test('a sheet keeps the keyboard to itself, keeps the cursor, and hands the focus back', async (context) => {
  const page = await (await startPlatform(context)).openPhone({path: '/?page=overlays'});
  await press(button(page, 'Sheet'));
  const note = page.getByRole('textbox', {name: 'Note'});
  await note.waitFor();
  assert.equal(await button(page, 'Menu').count(), 0);
  for (let step = 0; step < 6; step++) {
    await page.keyboard.press('Shift+Tab');
    assert.equal(await page.locator('[role=group] :focus').count(), 0);
  }

  await note.pressSequentially('ad');
  await page.keyboard.press('ArrowLeft');
  await page.keyboard.type('bc');
  await press(button(page, 'Ask'));
  await page.getByRole('alertdialog', {name: 'abcd'}).waitFor();

  await page.keyboard.press('Escape');
  await note.waitFor();
  assert.ok(await hasFocus(button(page, 'Ask')));
  await page.keyboard.press('Escape');
  assert.ok(await hasFocus(button(page, 'Sheet')));
});

test('under the loading overlay typing goes on, but no key presses a button', async (context) => {
  const page = await (await startPlatform(context)).openPhone({path: '/?page=overlays'});
  const code = page.getByRole('textbox', {name: 'Code'});
  await code.waitFor();
  await stopClock(page);
  await code.pressSequentially('123');
  await page.getByRole('progressbar').waitFor();
  await page.clock.runFor(3000);
  assert.equal(await code.inputValue(), '123');

  await button(page, 'Loading').click();
  await page.clock.runFor(2000);
  await page.keyboard.press('Enter');
  await page.keyboard.press('Space');
  await page.clock.runFor(1100);
  await page.getByRole('progressbar').waitFor({state: 'detached'});
});

test('a tap on a disabled button counts for the press filter', async (context) => {
  const page = await (await startPlatform(context)).openPhone({path: '/?page=buttons'});
  const specimen = (name: string) => page.getByRole('group', {name, exact: true}).getByRole('button');
  await specimen('Disabled').waitFor();
  await stopClock(page);
  await specimen('Disabled').click({force: true});
  await page.clock.runFor(200);
  await specimen('Active').click();
  await page.clock.runFor(200);
  await specimen('Alert').click();
  assert.equal(await reported(page), '["Alert"]');
});

test('the clear button leaves the focus in its field, and the space bar ticks a box', async (context) => {
  const page = await (await startPlatform(context)).openPhone({path: '/?page=form'});
  const uid = page.getByRole('textbox', {name: 'UID'});
  await uid.pressSequentially('a-b');
  assert.equal(await reported(page), '"ab"');
  await button(page, 'Delete').click();
  await page.keyboard.type('c');
  assert.equal(await uid.inputValue(), 'c');

  await page.getByRole('checkbox', {checked: false}).press('Space');
  assert.equal(await reported(page), 'true');
});

test('a desktop window shows the app, overlays included, as a phone in its middle', async (context) => {
  const viewport = {width: 1280, height: 720};
  const page = await (await startPlatform(context)).openPhone({path: '/?page=overlays', viewport});
  await press(button(page, 'Two buttons'));
  assert.deepEqual(await page.getByRole('alertdialog').boundingBox(), {x: 445, y: 0, width: 390, height: 720});
});
