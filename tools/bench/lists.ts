// Long lists in the built gallery, with the processor slowed four times. Others use the machine too: the best run counts.
import type {Browser, Page} from 'playwright-core';
import {newPhone} from '../../e2e/support/phone';
import type {Simulator} from '../../simulator/server';
import {inBrowser} from './inBrowser';
import {printScrolling, timeScrolling, type Scrolling} from './scrolling';
import {BUILT, printSlowed, slowDown} from './slowPhone';

const RUNS = 5;

async function openSlowed(browser: Browser, address: string) {
  const page = await (await newPhone(browser)).newPage();
  await page.goto(address);
  await page.getByText('Aisyah 0', {exact: true}).waitFor();
  await page.waitForLoadState('networkidle');
  await slowDown(page);
  return page;
}

/** From the press, through sorting the names into sections, until the rows have been painted. */
async function timeOpening(page: Page) {
  await page.getByRole('button', {name: 'None'}).click();
  await page.getByText('No data').waitFor();
  return page.getByRole('button', {name: '5,000'}).evaluate(async (button: HTMLElement) => {
    const start = performance.now();
    button.click();
    while (!document.body.textContent.includes('Aisyah 120')) await new Promise(requestAnimationFrame);
    await new Promise(requestAnimationFrame);
    await new Promise((painted) => setTimeout(painted));
    return performance.now() - start;
  });
}

async function main(browser: Browser, server: Simulator) {
  const openings: number[] = [];
  const contacts: Scrolling[] = [];
  const records: Scrolling[] = [];
  for (let run = 0; run < RUNS; run++) {
    const indexed = await openSlowed(browser, `${server.url}/?page=contacts`);
    openings.push(await timeOpening(indexed));
    contacts.push(await timeScrolling(browser, indexed));
    await indexed.context().close();
    const plain = await openSlowed(browser, `${server.url}/?page=longList`);
    records.push(await timeScrolling(browser, plain));
    await plain.context().close();
  }
  printSlowed('Opening 5,000 contacts', `${Math.min(...openings).toFixed(0)} ms`);
  printScrolling('Scrolling 5,000 contacts', contacts);
  printScrolling('Scrolling 5,000 records', records);
}

void inBrowser(BUILT.gallery, main);
