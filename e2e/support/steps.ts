import type {Locator, Page} from 'playwright-core';
import {alertDialog, button, screen, shownScreen, text, type Scope} from './find';
import {press} from './watch';

/** For what stays on the screen. What goes by itself is waited for with `isTold`. */
export const sees = (scope: Scope, words: string | RegExp) => text(scope, words).waitFor();

export const isGone = (target: Locator) => target.waitFor({state: 'detached'});

export const arrives = (page: Page, route: string) => shownScreen(page, route).waitFor();

export const leaves = (page: Page, route: string) => isGone(screen(page, route));

export const choose = (scope: Scope, name: string | RegExp) => press(button(scope, name));

/** Presses one button after the other, each on the screen that is in front by then. */
export async function go(page: Page, ...names: (string | RegExp)[]) {
  for (const name of names) await choose(page, name);
}

/** Reads the alert with this text and confirms it. */
export const confirmAlert = (page: Page, words: string | RegExp) => choose(alertDialog(page, words), 'OK');

/** Unlike `fill` alone, it waits until no toast or sheet covers the field. */
export async function enter(input: Locator, value: string) {
  await input.click();
  await input.fill(value);
}

/** Presses what opens a screen, and comes back from that to the screen `from`. */
export async function visit(from: string, opener: Locator, route: string, meanwhile?: (shown: Locator) => unknown) {
  const page = opener.page();
  await press(opener);
  await arrives(page, route);
  await meanwhile?.(shownScreen(page, route));
  await choose(shownScreen(page, route), 'Back');
  await arrives(page, from);
}

/** For `visit`: the screen shows all these texts. */
export const showing =
  (...texts: (string | RegExp)[]) =>
  (shown: Locator) =>
    Promise.all(texts.map((words) => text(shown, words).first().waitFor()));

/** Puts the app into the background, or brings it back. */
export const setInFront = (page: Page, isInFront: boolean) =>
  page.evaluate(
    (value) => {
      Object.defineProperty(document, 'visibilityState', {value, configurable: true});
      document.dispatchEvent(new Event('visibilitychange'));
    },
    isInFront ? 'visible' : 'hidden',
  );
