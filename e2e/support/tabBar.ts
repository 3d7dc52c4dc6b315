import type {Page} from 'playwright-core';

export type TabLabel = 'System' | 'Contacts' | 'Games' | 'Transaction' | 'Me';

const tabBar = (page: Page) =>
  page.getByRole('tablist').filter({has: page.getByRole('tab', {name: 'Games', exact: true})});

/** A slot of the tab bar, in English. */
export const tab = (page: Page, name: TabLabel, selected?: boolean) =>
  tabBar(page).getByRole('tab', {name, selected, exact: true});

export const dotOf = (page: Page, name: TabLabel) => tab(page, name).getByTestId('dot');

export const centreMenu = (page: Page) => page.getByRole('dialog', {name: 'More'});

export async function openCentreMenu(page: Page) {
  await tab(page, 'Games').hover();
  await page.mouse.down();
  await page.getByRole('dialog').waitFor();
  await page.mouse.up();
}
