import assert from 'node:assert/strict';
import type {Locator, Page} from 'playwright-core';

/** The whole page, or a part of it. */
export type Scope = Page | Locator;

export const button = (scope: Scope, name: string | RegExp) => scope.getByRole('button', {name, exact: true});

export const field = (scope: Scope, name: string) => scope.getByRole('textbox', {name, exact: true});

export const text = (scope: Scope, words: string | RegExp) =>
  scope.getByText(words, {exact: true}).filter({visible: true});

export const alertDialog = (page: Page, words: string | RegExp) =>
  page.getByRole('alertdialog').filter({hasText: words});

/** A route's screen, also while another one covers it. */
export const screen = (page: Page, route: string) => page.getByTestId(`screen-${route}`);

export const shownScreen = (page: Page, route: string) => screen(page, route).filter({visible: true});

export async function boxOf(target: Locator) {
  return (await target.boundingBox()) ?? assert.fail(`${String(target)} does not show`);
}

/** An amount as the screens write it. */
export const money = (amount: number) => amount.toLocaleString('en', {minimumFractionDigits: 2});
