/*
 * Types PINs and amounts by touch, mouse and keys, and compares what is shown with what is
 * reported. The keypad tests open a sheet, enter digits and check that a complete PIN is handed
 * over once and a cancelled one not at all. The amount tests find a field through `amountField`,
 * then type, correct or blur it, because the text differs between editing and rest. Reports are
 * read from the group around the field, so the fields of one page stay apart.
 */
import assert from 'node:assert/strict';
import {describe, test} from 'node:test';
import {setTimeout as pause} from 'node:timers/promises';
import type {Page} from 'playwright-core';
import {CORRECTIONS} from '../src/components/money/correctionsForTests';
import {boxOf, button} from './support/find';
import {hasReported, specimen} from './support/gallery';
import {centreOf, touch} from './support/gestures';
import {GALLERY, SIZES, withBrowser} from './support/phone';
import {isGone} from './support/steps';

const startPlatform = withBrowser(GALLERY);

/**
 * The group is returned along with its textbox because the buttons and the report of a field are
 * looked up there.
 */
function amountField(page: Page, name: string) {
  const group = specimen(page, name);
  return {group, input: group.getByRole('textbox')};
}

describe('the PIN keypad', {concurrency: 2}, () => {
  test('takes fast taps and two thumbs, gives away no digit, and fits the smallest phone', async (t) => {
    const {openPhone} = await startPlatform(t);
    const page = await openPhone({path: '/?page=pin', viewport: SIZES.small, hasTouch: true});
    await button(page, 'Exchange').tap();
    const sheet = page.getByRole('dialog', {name: 'Payment PIN'});

    // 7, 7 and 3 less the last leave 77, the two thumbs add 04 and the 8 makes 77048. That is five
    // of six digits, which the boxes may tell as a number but the page must not contain.
    for (const key of ['7', '7', '3', 'Delete']) await button(sheet, key).tap();
    const thumbs = [await centreOf(button(sheet, '0')), await centreOf(button(sheet, '4'))];
    await touch(page, thumbs, thumbs);
    await button(sheet, '8').tap();
    const boxes = sheet.getByRole('progressbar');
    assert.equal(await boxes.getAttribute('aria-valuetext'), '5/6');
    assert.doesNotMatch(await page.content(), /77048/);
    const [row, firstKey] = [await boxOf(boxes), await boxOf(button(sheet, '1'))];
    assert.ok(row.y + row.height < firstKey.y);

    // The finger outlasts the keypad, and must not press what lay below.
    const last = [await centreOf(button(sheet, '2'))];
    // The sixth digit completes 770482 while the finger stays down for a second.
    await touch(page, last, last, {restMs: 1000});
    // More than 500 of calm by the time the finger lifts shows that the rest was long enough to
    // put the case to the test.
    assert.ok((await page.evaluate(() => window.watch.calmFor())) > 500);
    await hasReported(page, [['770482', 0]]);
    await isGone(sheet);

    // Low from the start, and made low while the PIN is typed.
    for (const height of [400, 568, 400]) {
      await page.setViewportSize({width: 320, height});
      // The sheet is opened in the first round alone, at a height of 400. It then stays open while
      // the screen grows to 568 and shrinks again.
      if (await sheet.isHidden()) await button(page, 'Exchange').tap();
      const amount = await sheet.getByText('1,999,999,999.99').elementHandle();
      await page.waitForFunction(
        ([upper, lower]) => {
          // The amount must lie wholly on the screen and end above the boxes. The fallback of -1
          // makes a missing amount fail instead of passing as 0.
          const {top = -1, bottom = 0} = upper?.getBoundingClientRect() ?? {};
          return top >= 0 && bottom <= (lower?.getBoundingClientRect().top ?? 0);
        },
        [amount, await boxes.elementHandle()],
      );
    }
  });

  test('takes a hardware keyboard, and hands nothing over when it is cancelled', async (t) => {
    const {openPhone} = await startPlatform(t);
    const page = await openPhone({path: '/?page=pin'});
    const sheet = page.getByRole('dialog');
    async function openAndType(opener: string, keys: string) {
      await button(page, opener).press('Enter');
      await sheet.waitFor();
      await page.keyboard.type(keys);
    }

    // A tap that comes at once is the second half of the one that has opened the sheet.
    const tapBeside = () => pause(500).then(() => page.mouse.click(10, 10));
    for (const cancel of [() => page.keyboard.press('Escape'), tapBeside]) {
      // Five digits go in before the cancelling and the sixth right after it, while the sheet may
      // still be closing. A sheet that went on listening would complete 123456, and the exact
      // report at the end of the test would show it.
      await openAndType('Transfer', '12345');
      await cancel();
      await page.keyboard.type('6');
      await isGone(sheet);
    }

    // Twelve keys in one go fill both entries, 135790 and 135791, which differ in the last digit
    // and so raise the alert.
    await openAndType('First PIN', '135790135791');
    await sheet.getByRole('alert').getByText('Transaction PIN entered are inconsistent').waitFor();
    // The x is ignored, which leaves 249, and Backspace makes it 24. The ten digits that follow
    // complete 246802 and then repeat it, so the entries agree.
    await page.keyboard.type('2x49');
    await page.keyboard.press('Backspace');
    await page.keyboard.type('6802246802');
    await hasReported(page, [['246802', 1]]);
  });
});

describe('the amount field', {concurrency: 2}, () => {
  test('groups what is typed, keeps the caret, finishes the text and clears it', async (t) => {
    const {openPhone} = await startPlatform(t);
    const page = await openPhone({path: '/?page=money'});
    const {group, input} = amountField(page, 'Plain');

    await input.pressSequentially('12x34');
    await hasReported(group, '1,234');
    await input.blur();
    await hasReported(group, '1,234.00');
    // The click lands to the right of the short text, which puts the caret at its end. With the
    // focus back, the added decimals go away again.
    await input.click({position: {x: 300, y: 30}});
    await hasReported(group, '1,234');

    // Two steps left put the caret between 2 and 3. The 8 gives 12,834, the x is refused, and the
    // 9 must follow the 8 although the comma has moved: 128,934.
    for (const key of ['ArrowLeft', 'ArrowLeft', '8', 'x', '9']) await page.keyboard.press(key);
    assert.equal(await input.inputValue(), '128,934');

    await button(group, 'Delete').click();
    await hasReported(group, '');
    // The keys go to the page, not to the field, so this works just if clearing has left the focus
    // in it. The third decimal is dropped and Enter adds the leading zero.
    await page.keyboard.type('.567');
    await page.keyboard.press('Enter');
    await hasReported(group, '0.56');

    const disabled = amountField(page, 'Disabled').input;
    await disabled.pressSequentially('5');
    assert.equal(await disabled.inputValue(), '1,234.00');
  });

  test('takes a correction wherever it is made', async (t) => {
    const {openPhone} = await startPlatform(t);
    const page = await openPhone({path: '/?page=money'});
    const {input} = amountField(page, 'Plain');
    // A bar in the marked text stands for the caret, and `<` among the keys for Backspace. In
    // `1,2|34` the caret would be at 3, with the comma counted.
    for (const [marked, keys, amount] of CORRECTIONS) {
      await input.focus();
      await input.fill(marked.replace('|', ''));
      await input.blur();
      // The caret is set ahead of the focus, so the field finds it in place when editing begins.
      await input.evaluate((element: HTMLInputElement, at) => {
        element.setSelectionRange(at, at);
        element.focus();
      }, marked.indexOf('|'));
      for (const key of keys) await page.keyboard.press(key === '<' ? 'Backspace' : key);
      await input.blur();
      assert.equal(await input.inputValue(), amount, marked);
    }
  });

  test("follows its screen's echo, ceiling and currency", async (t) => {
    const {openPhone} = await startPlatform(t);
    const page = await openPhone({path: '/?page=money'});
    const {group, input} = amountField(page, 'Steered');

    // Once the 5 is deleted, the point must stay in the field; if it were tidied to 0, no other
    // decimal could be typed after it.
    await input.pressSequentially('0.5');
    await input.press('Backspace');
    assert.equal(await input.inputValue(), '0.');

    await input.fill('60000');
    await hasReported(group, '50000.55');
    assert.equal(await input.inputValue(), '50,000.55');
    // A lower ceiling leaves the amount that is already there alone and takes effect with the next
    // input, where 60000 becomes 500.00.
    await button(group, 'Lower the balance').click();
    assert.equal(await input.inputValue(), '50,000.55');
    await input.fill('60000');
    await hasReported(group, '500.00');

    // The currency changes while the field still has the keyboard.
    await input.fill('123.45');
    // A dispatched click does not move the focus as a real one would, so the field is still being
    // edited when its currency changes. The decimals then go, 123.45 becomes 123, and the field
    // gives up the focus by itself.
    await button(group, 'MYR').dispatchEvent('click');
    await hasReported(group, '123');
    assert.equal(await input.inputValue(), '123');
    assert.equal(await input.evaluate((element) => element === document.activeElement), false);
  });

  test('shows every digit of the longest amount on the smallest phone', async (t) => {
    const {openPhone} = await startPlatform(t);
    const page = await openPhone({path: '/?page=money', viewport: SIZES.small});
    const {group, input} = amountField(page, 'Longest');
    await input.click();
    // The clear button is awaited first, since the text has to fit in the room that is left beside
    // it.
    await button(group, 'Delete').waitFor();
    await page.waitForFunction(() => document.activeElement?.scrollWidth === document.activeElement?.clientWidth);
  });
});
