import assert from 'node:assert/strict';
import type {Locator} from 'playwright-core';

/** Turns a picker's wheel, which has the role of a slider, to the entry of this text. */
export async function turnWheel(wheel: Locator, entry: string) {
  await wheel.press('Home');
  for (let left = Number(await wheel.getAttribute('aria-valuemax')); left >= 0; left--) {
    if ((await wheel.getAttribute('aria-valuetext')) === entry) return;
    await wheel.press('ArrowDown');
  }
  assert.fail(`The wheel has no entry "${entry}"`);
}
