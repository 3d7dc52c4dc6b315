import assert from 'node:assert/strict';
import type {BrowserContext, Locator, Page} from 'playwright-core';

declare global {
  interface Window {
    /** What happens too quickly to be asked about from outside, noted in the page itself. */
    watch: {
      /** The texts of the toasts and other notices that came since the last touch, or since the test last found one. */
      notices: string[];
      shownNotices(): string[];
      /** Milliseconds since the last press, change of screen or new alert. */
      calmFor(): number;
      stir(): void;
    };
  }
}

/** Must come before a pretended clock, because it keeps the real one. */
export const installWatch = (phone: BrowserContext) =>
  phone.addInitScript(() => {
    const now = performance.now.bind(performance);
    const later = window.setTimeout.bind(window);
    let stirredAt = -Infinity;
    let last = {notices: [] as string[], screens: '', alert: null as Element | null};

    const watch: Window['watch'] = (window.watch = {
      notices: [],
      shownNotices() {
        const notices = [...document.querySelectorAll('[role=alert], [role=status], [role=timer]')];
        return notices.filter((each) => each.checkVisibility()).map((each) => each.textContent);
      },
      calmFor() {
        return now() - stirredAt;
      },
      stir() {
        stirredAt = now();
        // The app reads its clock later in this task, on a busy machine much later.
        later(() => (stirredAt = now()));
      },
    });

    window.addEventListener('pointerdown', () => (watch.notices = []), true);
    window.addEventListener('click', () => watch.stir(), true);
    window.addEventListener('keyup', ({key}) => ['Enter', ' '].includes(key) && watch.stir(), true);
    new MutationObserver(() => {
      const notices = watch.shownNotices();
      const screens = [...document.querySelectorAll<HTMLElement>('[data-testid^=screen-]')]
        .map(({dataset}) => dataset.testid)
        .join();
      const alert = document.querySelector('[role=alertdialog]');
      watch.notices.push(...notices.filter((each) => !last.notices.includes(each)));
      if (screens !== last.screens || (alert && alert !== last.alert)) watch.stir();
      last = {notices, screens, alert};
    }).observe(document, {childList: true, characterData: true, subtree: true});
  });

/**
 * The app drops a press within 400 ms, a step between screens within 500 ms, and some requests within a second, of
 * the last one. A step or an alert that waits for the server can come long after its press, so they count too.
 */
const PRESS_GAP = 520;

/** Waits until the app takes a press again. */
export const calm = (page: Page, ms = PRESS_GAP) => page.waitForFunction((gap) => window.watch.calmFor() > gap, ms);

/** Presses as a user would: never faster than the app accepts. */
export async function press(target: Locator) {
  await target.waitFor();
  await calm(target.page());
  await target.click();
}

/** Waits for a toast or a notice with this text. One that came and went while the test was held up counts, once. */
export async function isTold(page: Page, words: string | RegExp) {
  await page
    .waitForFunction((wanted) => {
      const {watch} = window;
      const texts = [...watch.notices, ...watch.shownNotices()];
      if (!texts.some((each) => (typeof wanted === 'string' ? each === wanted : wanted.test(each)))) return false;
      watch.notices = [];
      return true;
    }, words)
    .catch(async (error: unknown) => {
      const told = await page.evaluate(() => window.watch.notices);
      assert.fail(`Expected the notice ${String(words)}, but saw ${JSON.stringify(told)}. ${String(error)}`);
    });
}
