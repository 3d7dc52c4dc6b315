/*
 * Checks how a bank is picked, how a saved card is marked and its number copied, and how an opened
 * packet fits its greeting and closes. Each test starts the platform, opens one gallery page and
 * works on the dialog found there. The two bank tests wait for the sheet to go before they read
 * the report, which is compared as exact text.
 */
import assert from 'node:assert/strict';
import {describe, test} from 'node:test';
import {translations} from '../src/i18n/translations';
import {boxOf, button} from './support/find';
import {reported, specimen} from './support/gallery';
import {GALLERY, SIZES, withBrowser} from './support/phone';
import {choose, isGone} from './support/steps';
import {isTold, press} from './support/watch';

const startPlatform = withBrowser(GALLERY);

describe('the bank picker and the opened packet', {concurrency: 3}, () => {
  test('a bank is chosen from a grid of four columns that scrolls', async (t) => {
    const page = await (await startPlatform(t)).openPhone({path: '/?page=bank', viewport: SIZES.small});
    const sheet = page.getByRole('dialog', {name: 'Bank'});
    await press(specimen(page, 'Banks').getByRole('button'));
    assert.ok(await button(sheet, 'PBE_MYR, Maintain').isDisabled());
    const leftOf = async (name: string) => (await boxOf(button(sheet, name))).x;
    // Both left edges are 15, so the two banks share a column; a grid that wrapped elsewhere could
    // move one of them sideways.
    assert.deepEqual([await leftOf('MAY_MYR'), await leftOf('HLE_MYR')], [15, 15]);

    await choose(sheet, 'TTB_THB');
    await isGone(sheet);
    assert.equal(await reported(page), '["TTB_THB",17]');

    await choose(page, 'TTB_THB');
    // The opener now bears the chosen bank's name. Escape has to wait for the sheet, or the key
    // would reach the page without it.
    await sheet.waitFor();
    await page.keyboard.press('Escape');
    await isGone(sheet);
  });

  test('a saved card is marked by keyboard and confirmed; copying its number opens nothing', async (t) => {
    const {openPhone} = await startPlatform(t);
    const page = await openPhone({path: '/?page=bank', permissions: ['clipboard-read', 'clipboard-write']});
    const sheet = page.getByRole('dialog', {name: 'Bank'});
    const row = specimen(page, 'Saved cards');
    await press(row.getByText('Maybank'));
    await sheet.getByRole('radio', {name: /^Maybank/, checked: true}).waitFor();
    assert.equal(await sheet.getByRole('radio', {disabled: true}).count(), 2);

    await sheet.getByRole('radio', {name: /^Kasikornbank/}).press('Space');
    await choose(sheet, translations.en.page.Common_Confirm);
    await isGone(sheet);
    assert.equal(await reported(page), '["KKB_THB",1]');

    await choose(row, 'Copy');
    await isTold(page, translations.en.page.Common_Copy_Success);
    assert.equal(await page.evaluate(() => navigator.clipboard.readText()), '012 345 6789');
    // `count()` does not wait, so it comes after the notice, when a sheet opened by the same press
    // would have had time to show.
    assert.equal(await sheet.count(), 0);
  });

  test('an opened packet holds any greeting, and closes by its button and its mask alone', async (t) => {
    const page = await (await startPlatform(t)).openPhone({path: '/?page=redPacket', viewport: SIZES.small});
    const packet = page.getByRole('dialog');
    async function open(name: string) {
      await press(page.getByRole('button', {name}));
      const greeting = packet.getByText('May the new year');
      await page.waitForFunction((text) => getComputedStyle(text).opacity === '1', await greeting.elementHandle());
      assert.ok((await boxOf(greeting)).height <= 175);
      // Twelve pixels of overflow are tolerated: at a client height of 175, a scroll height of 187
      // counts as whole and 188 as cut.
      return greeting.evaluate((text) => ({
        size: parseFloat(getComputedStyle(text).fontSize),
        isCut: text.scrollHeight > text.clientHeight + 12,
      }));
    }

    const long = await open('Long greeting');
    assert.ok(long.size > 12 && long.size < 24 && !long.isCut);
    await page.keyboard.press('Escape');
    // Neither Escape nor a press on the amount may close the packet, for the next step needs its
    // button still there.
    await press(packet.getByText('123,456,789,012'));
    await press(packet.getByRole('button').last());
    await isGone(packet);

    assert.deepEqual(await open('Endless greeting'), {size: 12, isCut: true});
    // Held down until the press filter takes presses again.
    await page.mouse.click(5, 300, {delay: 450});
    await isGone(packet);
  });
});
