/*
 * Opens the gallery's pages one by one by name and waits until an image or an element with
 * dir=auto stands under the root.
 */
import assert from 'node:assert/strict';
import {test} from 'node:test';
import {GALLERY, withBrowser} from './support/phone';

const startPlatform = withBrowser(GALLERY);

test('every page of the gallery draws something, and none throws', async (t) => {
  const {server, openPhone} = await startPlatform(t);
  const page = await openPhone();
  const links = page.getByRole('link', {name: 'icons'}).locator('..').getByRole('link');
  await links.first().waitFor();
  // The names are read before the first goto, which takes the links away.
  for (const name of await links.allInnerTexts()) {
    await page.goto(`${server.url}/?page=${name}`);
    await page
      .waitForFunction(() => document.querySelector('#root :is([dir=auto], img)'))
      .catch(() => assert.fail(`The page ${name} stays empty`));
  }
});
