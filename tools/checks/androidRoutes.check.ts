// Draws every route as a phone does. Only the debug bundle gives React's warnings.
// ROUTES=wallet|bank draws just the routes whose names fit.
import assert from 'node:assert/strict';
import {test, type TestContext} from 'node:test';
import {setTimeout as pause} from 'node:timers/promises';
import {ACCOUNTS, type Account} from '../../simulator/world';
import {CONTACTS_PAGES, TABS} from '../../src/core/navigation/routeKinds';
import type {AppStore} from '../../src/core/store/state';
import {exportScript} from './exportScript';
import {phoneOnPlatform} from './phone/phoneOnPlatform';
import {unsizedViews} from './phone/unsizedViews';
import {isCreditRoute, paramsOf, ROUTES} from './routes/samples';

const QUIET_MS = 150;
/** Some screens never come to rest. */
const LONGEST_WAIT_MS = 3000;

const building = exportScript('android', 'android-debug', {}, ['--dev', '--no-minify']);
const routes = ROUTES.filter((name) => new RegExp(process.env.ROUTES ?? '').test(name));

async function drawAll(context: TestContext, account: Account, names: typeof routes) {
  const {phone, server, faults} = await phoneOnPlatform(context, await building);
  await phone.signIn(account);
  const {store} = phone.module<{store: AppStore}>('src/root/AppRoot.tsx');

  async function comesToRest() {
    const end = Date.now() + LONGEST_WAIT_MS;
    do await pause(QUIET_MS / 3);
    while ((store.getState().net.isRequest || phone.renderer.msSinceDrawing() < QUIET_MS) && Date.now() < end);
  }

  async function check(name: string) {
    const screen = `screen-${name}`;
    await phone.find(screen);
    await comesToRest();
    const view = phone.renderer.views().findLast(({props}) => props.testID === screen);
    assert.deepEqual([...faults(), ...(view ? unsizedViews(view, phone.renderer.rectangleOf) : [])], []);
  }

  for (const routeName of TABS.flatMap((tab) => (tab === 'contacts' ? CONTACTS_PAGES : tab))) {
    await context.test(`the tab ${routeName}`, async () => {
      store.dispatch({type: 'Navigation/NAVIGATE', routeName});
      await check(routeName);
    });
  }
  for (const routeName of names) {
    await context.test(routeName, async (route) => {
      route.after(() => {
        store.dispatch({type: 'Navigation/NAVIGATE', routeName: 'games'});
        faults();
      });
      const params = await paramsOf(routeName, {world: server.world, origin: server.url, store});
      store.dispatch({type: 'Navigation/PUSH', routeName, params});
      await check(routeName);
    });
  }
}

test("a cash player's routes", (context) =>
  drawAll(
    context,
    ACCOUNTS.player,
    routes.filter((name) => !isCreditRoute(name)),
  ));

test("a credit member's routes", (context) => drawAll(context, ACCOUNTS.creditMember, routes.filter(isCreditRoute)));
