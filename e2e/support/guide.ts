import type {BrowserContext} from 'playwright-core';

/**
 * Taps the lobby's first-use guide away before it is painted. It comes a moment after the tabs, in the middle of
 * whatever a test does then. The app's press filter is shown a time long past, so that it drops no press for these.
 */
export const skipGuide = (phone: BrowserContext) =>
  phone.addInitScript(() => {
    let tapped: string | undefined;
    new MutationObserver(() => {
      const guide = document.querySelector<HTMLElement>('[data-testid=lobby-guide]');
      if (guide?.textContent === tapped) return;
      tapped = guide?.textContent;
      const clock = Date.now;
      Date.now = () => 1;
      guide?.click();
      Date.now = clock;
    }).observe(document, {childList: true, characterData: true, subtree: true});
  });
