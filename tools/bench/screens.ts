// Every route's way to its first drawing, a key in its first field, and what stays behind when screens are opened and closed many times.
import type {Browser, Page} from 'playwright-core';
import {chatOf, WHOLE_APP} from '../../e2e/support/chatPhone';
import {shownScreen} from '../../e2e/support/find';
import {newPhone} from '../../e2e/support/phone';
import {storedLogin} from '../../e2e/support/storedLogin';
import type {Simulator} from '../../simulator/server';
import {ACCOUNTS} from '../../simulator/world';
import type {ScreenName} from '../../src/core/navigation/routeKinds';
import type {AppAction} from '../../src/core/store/actions';
import {isCreditRoute, paramsOf, ROUTES} from '../checks/routes/samples';
import {inBrowser} from './inBrowser';
import {BUILT, median, printSlowed} from './slowPhone';
import {timerOf} from './stopwatch';

const SETTLE_MS = 300;
const KEY_MS = 150;
const ROUNDS = 50;
/** Each on a new phone. Other work on the machine makes any single opening look slow, so the least time counts. */
const RUNS = 3;
/** Until then, leaving a game may still be waiting for its platform, each visit with a timer of its own. */
const LONGEST_EXIT_MS = 16_000;

const openings = new Map<string, number>();
const keys = new Map<string, number>();

/** Keeps the timers that are running in `window.running`. */
const COUNT_TIMERS = `{
  window.running = new Set();
  const {setTimeout: once, setInterval: again, clearTimeout: clear} = window;
  window.setTimeout = (step, ms) => { const id = once(() => { running.delete(id); step(); }, ms); running.add(id); return id; };
  window.setInterval = (step, ms) => { const id = again(step, ms); running.add(id); return id; };
  window.clearTimeout = window.clearInterval = (id) => { running.delete(id); clear(id); };
}`;

const keepLeast = (times: Map<string, number>, route: ScreenName, ms: number) =>
  times.set(route, Math.min(times.get(route) ?? Infinity, Math.round(ms)));

const BACK_TO_LOBBY: AppAction = {type: 'Navigation/NAVIGATE', routeName: 'games'};

/** Ends with the frame that the action has changed. */
const dispatch = (page: Page, action: AppAction) =>
  page.evaluate(async (json) => {
    window.app.store.dispatch(JSON.parse(json) as AppAction);
    await new Promise((drawn) => requestAnimationFrame(() => setTimeout(drawn)));
  }, JSON.stringify(action));

/** Gives the action that opens a route, once the phone is ready for it. */
async function prepare(page: Page, {world, url}: Simulator, routeName: ScreenName): Promise<AppAction> {
  const preparation: AppAction[] = [];
  const state = await page.evaluate(() => ({user: window.app.store.getState().user}));
  const store = {dispatch: (action: AppAction) => preparation.push(action), getState: () => state};
  const params = await paramsOf(routeName, {world, origin: url, store});
  for (const action of preparation) await dispatch(page, action);
  return {type: 'Navigation/PUSH', routeName, params};
}

async function timeRoutes(page: Page, server: Simulator, routes: ScreenName[]) {
  const drawingTimeOf = await timerOf(page, 'TaskDuration');
  const scriptTimeOf = await timerOf(page);
  for (const route of routes) {
    await page.waitForTimeout(SETTLE_MS);
    const push = await prepare(page, server, route);
    keepLeast(openings, route, await drawingTimeOf(() => dispatch(page, push), 0));
    await page.waitForTimeout(SETTLE_MS);
    const field = shownScreen(page, route).locator('input:read-write, textarea:read-write').filter({visible: true});
    if (await field.count()) {
      await field.first().focus();
      await page.waitForTimeout(SETTLE_MS);
      const times = [];
      for (const key of '123') times.push(await scriptTimeOf(() => page.keyboard.press(key), KEY_MS));
      keepLeast(keys, route, median(times));
    }
    await dispatch(page, BACK_TO_LOBBY);
  }
}

function printTimes(what: string, times: Map<string, number>, limit: number) {
  const slow = [...times].filter(([, ms]) => ms > limit).map((entry) => entry.join(' '));
  const figures = `median ${median([...times.values()])} ms; above ${limit} ms: ${slow.join(', ') || 'none'}`;
  printSlowed(`${what} of ${times.size} routes`, figures);
}

async function lookForLeaks(page: Page, server: Simulator) {
  const session = await page.context().newCDPSession(page);
  await session.send('Performance.enable');
  for (let round = 1; round <= ROUNDS + 10; round++) {
    for (const route of ['wallet', 'game', 'chatRoom'] as const) {
      await dispatch(page, await prepare(page, server, route));
      await page.waitForTimeout(100);
      await dispatch(page, {type: 'Navigation/NAVIGATE', routeName: 'home'});
      await dispatch(page, BACK_TO_LOBBY);
    }
    // The first rounds fill caches and compile.
    if (round !== 10 && round !== ROUNDS + 10) continue;
    await page.waitForTimeout(LONGEST_EXIT_MS);
    await session.send('HeapProfiler.collectGarbage');
    const {metrics} = await session.send('Performance.getMetrics');
    const figure = (wanted: string) => metrics.find(({name}) => name === wanted)?.value ?? NaN;
    const heap = (figure('JSHeapUsedSize') / 1e6).toFixed(1);
    const timers = await page.evaluate<number>('running.size');
    console.log(
      `After ${round} visits to wallet, game, chat room and lobby: heap ${heap} MB, ${figure('Nodes')} elements, ${figure('JSEventListeners')} listeners, ${timers} timers`,
    );
  }
}

async function main(browser: Browser, server: Simulator) {
  async function onPhone(account: typeof ACCOUNTS.player, work: (page: Page) => Promise<void>) {
    const phone = await newPhone(browser, storedLogin(server, account));
    await phone.addInitScript(COUNT_TIMERS);
    const page = await phone.newPage();
    await page.goto(server.url + WHOLE_APP);
    await chatOf(page).connected();
    return work(page).finally(() => phone.close());
  }
  await onPhone(ACCOUNTS.player, (page) => lookForLeaks(page, server));
  const cashRoutes = ROUTES.filter((route) => route !== 'splash' && !isCreditRoute(route));
  for (let run = 0; run < RUNS; run++) {
    await onPhone(ACCOUNTS.player, (page) => timeRoutes(page, server, cashRoutes));
    await onPhone(ACCOUNTS.creditMember, (page) => timeRoutes(page, server, ROUTES.filter(isCreditRoute)));
  }
  printTimes('The first drawing', openings, 300);
  printTimes('The script time of a key in the first field', keys, 20);
}

void inBrowser(BUILT.gallery, main);
