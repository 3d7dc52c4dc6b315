/*
 * Steers the gallery's navigation page through resets, pushes, tab changes and steps back. Each
 * test opens its own page; `shows` is run after the moves to prove that one screen alone is
 * exposed, while a shared `note` locator finds the text field of whichever screen that is.
 */
import assert from 'node:assert/strict';
import {test} from 'node:test';
import type {Page} from 'playwright-core';
import {screen} from './support/find';
import {GALLERY, withBrowser} from './support/phone';
import {choose, isGone} from './support/steps';
import {press} from './support/watch';

const startPlatform = withBrowser(GALLERY);

/** Waits for the screen, and sees that no other one is left for the eye or for a screen reader. */
async function shows(page: Page, name: string) {
  await page.getByRole('heading', {name}).waitFor();
  // Role queries skip hidden elements, so a covered heading still open to a screen reader would
  // make this 2.
  assert.equal(await page.getByRole('heading').count(), 1);
  assert.equal(await page.getByText('Push a screen').filter({visible: true}).count(), 1);
}

test('covered screens and tabs are hidden and keep what was typed, until a reset', async (t) => {
  const page = await (await startPlatform(t)).openPhone({path: '/?page=navigation'});
  const note = page.getByRole('textbox', {name: 'Note'});
  await choose(page, 'Reset to the cash tabs');
  await shows(page, 'games');
  await note.fill('kept');
  await press(page.getByRole('tab', {name: 'contacts'}));
  await shows(page, 'chatContacts');
  await choose(page, 'Push a screen');
  await shows(page, 'wallet');
  assert.equal(await page.getByRole('tab').count(), 0);
  await choose(page, 'Back');
  await press(page.getByRole('tab', {name: 'games'}));
  await shows(page, 'games');
  assert.equal(await note.inputValue(), 'kept');

  await choose(page, 'Reset to the sign-in');
  await shows(page, 'login');
  await choose(page, 'Reset to the credit tabs');
  // Both sets of tabs begin at "games", so only the name of the tab list tells them apart.
  await page.getByRole('tablist', {name: 'C_tabs'}).waitFor();
  await shows(page, 'games');
  assert.equal(await note.inputValue(), '');
});

test("the browser's Back button and the Escape key close one thing each, the newest first", async (t) => {
  const page = await (await startPlatform(t)).openPhone({path: '/?page=navigation'});
  async function pressBrowserBack() {
    // A Back pressed before the app's own history entry is current would act on another entry.
    await page.waitForFunction(() => history.state === 'in the app');
    await page.goBack();
  }
  // The stack is now splash, wallet, wallet, game and the alert, and is taken down from the right.
  await choose(page, 'Push a screen');
  await choose(page, 'Push a screen');
  await choose(page, 'Push a modal');
  await choose(page, 'Show an alert');
  await page.getByRole('alertdialog').waitFor();

  await pressBrowserBack();
  await isGone(page.getByRole('alertdialog'));
  await shows(page, 'game');
  await pressBrowserBack();
  await shows(page, 'wallet');
  await page.getByRole('textbox', {name: 'Note'}).press('Escape');
  // Two screens share the name "wallet", so the heading alone could not show that the upper one
  // went.
  await isGone(screen(page, 'wallet').nth(1));
  await shows(page, 'wallet');
  await pressBrowserBack();
  await shows(page, 'splash');
});
