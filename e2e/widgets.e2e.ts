/*
 * Tries single widgets on the pages of the gallery in a real browser, where focus, keys, input
 * methods and layout behave as they do for users. Each test opens a page of its own, and reads the
 * result from the widget or from the value that the page shows as last reported. Tests that depend
 * on time call `stopClock` once the page is there, and then move the time on themselves.
 */
import assert from 'node:assert/strict';
import {test} from 'node:test';
import type {Locator, Page} from 'playwright-core';
import {button} from './support/find';
import {reported, specimen} from './support/gallery';
import {GALLERY, withBrowser} from './support/phone';
import {choose, isGone} from './support/steps';

const startPlatform = withBrowser(GALLERY);

const hasFocus = (target: Locator) => target.evaluate((element) => element === document.activeElement);

/** Stops the page's clock, so that what goes by itself stays until the test lets time pass. */
async function stopClock(page: Page) {
  await page.clock.install();
  // The clock can only be paused at a time to come, so the target lies a minute ahead, well beyond
  // what passes between the two calls.
  await page.clock.pauseAt(Date.now() + 60000);
}

test('a sheet keeps the keyboard to itself, keeps the cursor, and hands the focus back', async (t) => {
  const page = await (await startPlatform(t)).openPhone({path: '/?page=overlays'});
  await choose(page, 'Sheet');
  const note = page.getByRole('textbox', {name: 'Note'});
  await note.waitFor();
  assert.equal(await button(page, 'Menu').count(), 0);
  // Walks backwards through the focus order. It must not enter a group, as each specimen of the
  // page under the sheet is one.
  for (let step = 0; step < 6; step++) {
    await page.keyboard.press('Shift+Tab');
    assert.equal(await page.locator('[role=group] :focus').count(), 0);
  }

  // `b` and `c` go between `a` and `d`. If the cursor jumped to the end after `b`, the alert would
  // be named `abdc`.
  await note.pressSequentially('ad');
  await page.keyboard.press('ArrowLeft');
  await page.keyboard.type('bc');
  await choose(page, 'Ask');
  await page.getByRole('alertdialog', {name: 'abcd'}).waitFor();

  // Each Escape closes only the topmost overlay, and the focus returns to the button that opened
  // it: first `Ask`, then `Sheet`.
  await page.keyboard.press('Escape');
  await note.waitFor();
  assert.ok(await hasFocus(button(page, 'Ask')));
  await page.keyboard.press('Escape');
  assert.ok(await hasFocus(button(page, 'Sheet')));
});

test('under the loading overlay typing goes on, but no key presses a button', async (t) => {
  const page = await (await startPlatform(t)).openPhone({path: '/?page=overlays'});
  const code = page.getByRole('textbox', {name: 'Code'});
  await code.waitFor();
  await stopClock(page);
  await code.pressSequentially('123');
  await page.getByRole('progressbar').waitFor();
  await page.clock.runFor(3000);
  assert.equal(await code.inputValue(), '123');

  await button(page, 'Loading').click();
  await page.clock.runFor(2000);
  // The overlay has been up for 2000 ms. Had one of these keys pressed `Loading` again, it would
  // start anew and still be there at 3100 ms.
  await page.keyboard.press('Enter');
  await page.keyboard.press('Space');
  await page.clock.runFor(1100);
  await isGone(page.getByRole('progressbar'));
});

test('a tap on a disabled button counts for the press filter', async (t) => {
  const page = await (await startPlatform(t)).openPhone({path: '/?page=buttons'});
  const buttonOf = (name: string) => specimen(page, name).getByRole('button');
  await buttonOf('Disabled').waitFor();
  await stopClock(page);
  // `force` lets Playwright click although the button is disabled. The taps fall at 0, 200 and 400
  // ms. `Active` comes too soon after the first and is dropped, so `Alert` gets through. If the
  // disabled tap did not count, `Active` would be reported instead.
  await buttonOf('Disabled').click({force: true});
  await page.clock.runFor(200);
  await buttonOf('Active').click();
  await page.clock.runFor(200);
  await buttonOf('Alert').click();
  assert.equal(await reported(page), '["Alert"]');
});

test('a greeting takes a word that is shorter than the syllables that spell it', async (t) => {
  const page = await (await startPlatform(t)).openPhone({path: '/?page=form'});
  const greeting = page.getByRole('textbox', {name: 'Greeting'});
  const keyboard = await page.context().newCDPSession(page);
  await greeting.fill('Happy');
  for (const text of ['xin nian kua', 'xin nian kuai', 'xin nian kuai le'])
    await keyboard.send('Input.imeSetComposition', {text, selectionStart: text.length, selectionEnd: text.length});
  // During composition the field may hold 21 characters, though it keeps 15 in the end. The
  // finished word makes it 9, and the 7 typed after it would make 16, so the last `!` is dropped.
  assert.equal(await greeting.inputValue(), 'Happyxin nian kuai le');
  await keyboard.send('Input.insertText', {text: '新年快乐'});
  assert.equal(await reported(page), '"Happy新年快乐"');
  await greeting.press('End');
  await page.keyboard.type(' 2027!!');
  assert.equal(await reported(page), '"Happy新年快乐 2027!"');
});

test('the clear button leaves the focus in its field, and the space bar ticks a box', async (t) => {
  const page = await (await startPlatform(t)).openPhone({path: '/?page=form'});
  const uid = page.getByRole('textbox', {name: 'UID'});
  await uid.pressSequentially('a-b');
  assert.equal(await reported(page), '"ab"');
  await button(page, 'Delete').click();
  // Typed to the page and not to the field, so that `c` arrives only if the focus stayed there.
  await page.keyboard.type('c');
  assert.equal(await uid.inputValue(), 'c');

  await page.getByRole('checkbox', {checked: false}).press('Space');
  assert.equal(await reported(page), 'true');
});

test('a desktop window shows the app, overlays included, as a phone in its middle', async (t) => {
  const viewport = {width: 1280, height: 720};
  const page = await (await startPlatform(t)).openPhone({path: '/?page=overlays', viewport});
  await choose(page, 'Two buttons');
  // 390 is the width of the phone, and (1280 - 390) / 2 = 445 is left on either side.
  assert.deepEqual(await page.getByRole('alertdialog').boundingBox(), {x: 445, y: 0, width: 390, height: 720});
});
