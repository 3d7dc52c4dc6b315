import type {Browser} from 'playwright-core';
import {openBrowser} from '../../e2e/support/phone';
import {startServer, type Simulator} from '../../simulator/server';

/** Measures in a browser, against a simulated platform that serves what was built into `root`. */
export async function inBrowser(root: string, measure: (browser: Browser, server: Simulator) => Promise<void>) {
  const server = await startServer({root});
  const browser = await openBrowser();
  try {
    await measure(browser, server);
  } finally {
    await browser.close();
    await server.close();
  }
}
