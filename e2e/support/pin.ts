import type {Page} from 'playwright-core';
import {button} from './find';
import {isGone} from './steps';

export const keypad = (page: Page) => page.getByRole('dialog').filter({has: button(page, '5')});

/** Types on the PIN keypad, a new PIN twice over, and waits until the keypad has handed it to its form. */
export async function enterPin(page: Page, digits: string) {
  for (const digit of digits) await button(keypad(page), digit).click();
  await isGone(keypad(page));
}
