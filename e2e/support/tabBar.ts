import {setTimeout as pause} from 'node:timers/promises';
import type {Page} from 'playwright-core';
import type {Simulator} from '../../simulator/server';
import type {ApiPath} from '../../src/core/network/apiPaths';

export type TabLabel = 'System' | 'Contacts' | 'Games' | 'Transaction' | 'Me';

const tabBar = (page: Page) =>
  page.getByRole('tablist').filter({has: page.getByRole('tab', {name: 'Games', exact: true})});

/** A slot of the tab bar, in English. */
export const tab = (page: Page, name: TabLabel, selected?: boolean) =>
  tabBar(page).getByRole('tab', {name, selected, exact: true});

export const shownScreen = (page: Page, route: string) => page.getByTestId(`screen-${route}`).filter({visible: true});

export const centreMenu = (page: Page) => page.getByRole('dialog', {name: 'More'});

export async function openCentreMenu(page: Page, button = tab(page, 'Games')) {
  await button.hover();
  await page.mouse.down();
  await page.getByRole('dialog').waitFor();
  await page.mouse.up();
}

/** Waits until the platform has been asked so many times. */
export async function asked(server: Simulator, path: ApiPath, times = 1) {
  const deadline = Date.now() + 30_000;
  while (server.requestsTo(path).length < times) {
    if (Date.now() > deadline) throw new Error(`${path} was not asked ${times} times`);
    await pause(20);
  }
}
