// Draws every route as a phone does, an ordinary one and the smallest. Only the debug bundle gives React's warnings.
// ROUTES=wallet|bank draws just the routes whose names fit.
import assert from 'node:assert/strict';
import {describe, test, type TestContext} from 'node:test';
import {setTimeout as pause} from 'node:timers/promises';
import {ACCOUNTS, type Account} from '../../simulator/world';
import {CONTACTS_PAGES, TABS} from '../../src/core/navigation/routeKinds';
import type * as HomeButtonModule from '../../src/core/navigation/homeButtonRules';
import type {AppStore} from '../../src/core/store/state';
import {exportScript} from './exportScript';
import {hiddenUnder} from './phone/hiddenUnder';
import type {Size} from './phone/layout';
import type {NativeView} from './phone/nativeView';
import {phoneOnPlatform} from './phone/phoneOnPlatform';
import {SIZES} from './phone/pretendedPhone';
import {unsizedViews} from './phone/unsizedViews';
import {isCreditRoute, paramsOf, ROUTES} from './routes/samples';

const QUIET_MS = 150;
/** Some screens never come to rest. */
const LONGEST_WAIT_MS = 3000;

/**
 * Starts once, on loading. Each `drawAll` awaits the same promise, so one bundle serves all sizes
 * and accounts.
 */
const building = exportScript('android', 'android-debug', {}, ['--dev', '--no-minify']);
/** The splash screen comes last: it signs the user in anew, which takes a later route away. */
const routes = ROUTES.filter((name) => new RegExp(process.env.ROUTES ?? '').test(name)).sort(
  (one, other) => Number(one === 'splash') - Number(other === 'splash'),
);

/** Nobody is signed in while these show, so that there is no home button. */
const BEFORE_SIGN_IN = ['login', 'uidChoose', 'register', 'registerStatus', 'passwordSet'];

/**
 * Signs one account in on one phone, then walks through the tabs and the routes one at a time. The
 * steps share a store, so each must be over before the next begins.
 */
async function drawAll(context: TestContext, size: Size, account: Account, names: typeof routes) {
  const {phone, server, faults} = await phoneOnPlatform(context, await building, {size});
  await phone.signIn(account);
  const {store} = phone.module<{store: AppStore}>('src/root/AppRoot.tsx');

  // Rest means no request under way and 150 ms without drawing. A pause of 50 ms comes before the
  // first look, to let a navigation take effect. After three seconds it returns without an error,
  // and the checks go on with what is drawn.
  async function comesToRest() {
    const end = Date.now() + LONGEST_WAIT_MS;
    do await pause(QUIET_MS / 3);
    while ((store.getState().net.isRequest || phone.renderer.msSinceDrawing() < QUIET_MS) && Date.now() < end);
  }

  const homeButton = phone.module<typeof HomeButtonModule>('src/core/navigation/homeButtonRules.ts');

  function hiddenByHomeButton(name: string, view: NativeView) {
    const {nav} = store.getState();
    const {HOME_BUTTON, handleSubPageCheck, waitsBelowBar} = homeButton;
    if (!handleSubPageCheck(nav) || waitsBelowBar(nav) || BEFORE_SIGN_IN.includes(name)) return [];
    const radius = HOME_BUTTON.size / 2;
    const x = HOME_BUTTON.left + radius;
    // Heights count from the top, so the distance from the bottom is turned round: a button of
    // size 60 with `bottom` 20 on a height of 800 has its centre at 750.
    const y = size.height - HOME_BUTTON.bottom - radius;
    return hiddenUnder({x, y, radius}, view, phone.renderer.rectangleOf).map(
      (thing) => `The home button hides ${thing}, and nothing scrolls it out from under there`,
    );
  }

  // Gives an empty list for a screen that is not drawn, which is why `check` finds the screen
  // first. Of several views with the same name the last one counts.
  function misplaced(name: string) {
    const view = phone.renderer.views().findLast(({props}) => props.testID === `screen-${name}`);
    return view ? [...unsizedViews(view, phone.renderer.rectangleOf), ...hiddenByHomeButton(name, view)] : [];
  }

  async function check(name: string) {
    await phone.find(`screen-${name}`);
    await comesToRest();
    const end = Date.now() + LONGEST_WAIT_MS;
    // What comes late, when the machine is busy, still moves what stands below it.
    while (misplaced(name).length > 0 && Date.now() < end) await pause(QUIET_MS);
    // Both lists are compared together, so that a failure shows the faults and the misplaced views
    // at once.
    assert.deepEqual([...faults(), ...misplaced(name)], []);
  }

  // The contacts tab gives way to its pages, which are checked under their own names.
  for (const routeName of TABS.flatMap((tab) => (tab === 'contacts' ? CONTACTS_PAGES : tab))) {
    await context.test(`the tab ${routeName}`, async () => {
      store.dispatch({type: 'Navigation/NAVIGATE', routeName});
      await check(routeName);
    });
  }
  for (const routeName of names) {
    await context.test(routeName, async (route) => {
      // Runs after a failed check too, so that the next route is still pushed from the games tab.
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

describe('every route', {concurrency: true}, () => {
  for (const size of Object.values(SIZES)) {
    const onSize = `at ${size.width} × ${size.height}`;
    // One predicate splits the routes, so each is drawn on every size by just one of the two
    // accounts. The tabs are drawn by both.
    const cashRoutes = routes.filter((name) => !isCreditRoute(name));
    test(`a cash player's ${onSize}`, (context) => drawAll(context, size, ACCOUNTS.player, cashRoutes));
    const creditRoutes = routes.filter(isCreditRoute);
    test(`a credit member's ${onSize}`, (context) => drawAll(context, size, ACCOUNTS.creditMember, creditRoutes));
  }
});
