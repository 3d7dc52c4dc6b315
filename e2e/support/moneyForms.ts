import assert from 'node:assert/strict';
import {test, type TestContext} from 'node:test';
import type {Locator, Page} from 'playwright-core';
import {BalanceType, inCents} from '../../simulator/money/history';
import {historyOf} from '../../simulator/money/past';
import type {Simulator} from '../../simulator/server';
import type {Account} from '../../simulator/world';
import type {PageName} from '../../src/core/navigation/pages';
import type {ParamsOf} from '../../src/core/navigation/params';
import type {ApiPath} from '../../src/core/network/apiPaths';
import {chatOf, WHOLE_APP} from './chatPhone';
import {button, shownScreen} from './find';
import {GALLERY, withBrowser} from './phone';
import {enterPin} from './pin';
import {asked} from './requests';
import {arrives, leaves} from './steps';
import {storedLogin} from './storedLogin';
import {isTold, press} from './watch';

/** On a phone that runs at `WHOLE_APP`: opens a screen without walking there. */
export async function pushScreen<Name extends PageName>(page: Page, routeName: Name, params: ParamsOf<Name>) {
  const target: {routeName: PageName; params: object} = {routeName, params};
  await page.evaluate((to) => void window.app.store.dispatch({type: 'Navigation/PUSH', ...to}), target);
  await arrives(page, routeName);
}

type MoneyForm = {
  account: Account;
  /** Prepares the platform, before the phone starts. */
  before?: (server: Simulator) => void;
  route: PageName;
  /** Gets to the form. */
  open: (page: Page, server: Simulator) => Promise<unknown>;
  fill: (form: Locator) => Promise<unknown>;
  /** The title of the button that pays. */
  submit: string | RegExp;
  /** What follows that button; the PIN unless given. */
  confirm?: (page: Page) => Promise<unknown>;
  path: ApiPath;
  /** The field of the request that holds the amount, as it must be sent. */
  sends: object;
  /** What one payment does to the account's main wallet, fee included. */
  change: number;
  /** Where the form reads its balance again. */
  balancePath?: ApiPath;
  /** A stale order token is renewed, unless this says no. */
  renewsToken?: boolean;
  /** The page that tells of the payment, with what it must show. */
  result?: {route: PageName; shows: string};
};

const TIME_OUT_MS = 60_000;

/** Gives what tests, for one form, that a press moves money once and no more. */
export function withMoneyForms() {
  const startPlatform = withBrowser(GALLERY);

  async function openForm(t: TestContext, form: MoneyForm) {
    const {server, openPhone} = await startPlatform(t);
    form.before?.(server);
    const history = historyOf(server.world, server.world.findAccount(form.account.Code)!);
    const before = history.balance(BalanceType.cash);
    const page = await openPhone({
      ...storedLogin(server, form.account),
      path: WHOLE_APP,
      prepare: (phone) => phone.clock.install(),
    });
    await chatOf(page).connected();
    await form.open(page, server);
    const shown = shownScreen(page, form.route);
    await form.fill(shown);
    const submit = button(shown, form.submit);
    async function pay() {
      await press(submit);
      await (form.confirm ? form.confirm(page) : enterPin(page, form.account.Pin));
    }
    function isPaidOnce(attempts: number) {
      const requests = server.requestsTo(form.path);
      assert.equal(requests.length, attempts);
      for (const {body} of requests) assert.deepEqual({...body, ...form.sends}, body);
      assert.equal(inCents(history.balance(BalanceType.cash) - before), form.change);
    }
    return {server, page, submit, pay, isPaidOnce};
  }

  return function provesMoneyRules(name: string, form: MoneyForm) {
    test(`${name}: pays once under a stale order token, a second press and Back`, async (t) => {
      const {server, page, submit, pay, isPaidOnce} = await openForm(t, form);
      const {path, renewsToken = true, result} = form;
      const attempts = renewsToken ? 2 : 1;
      if (renewsToken) server.failNext(path, 'R100');
      const answer = server.hangNext(path);
      const covered = await submit.elementHandle();
      await pay();
      await asked(server, path, attempts);
      await page.waitForFunction(() => window.watch.calmFor() > 1000);
      // As if the overlay did not lie over it.
      await covered?.dispatchEvent('click');
      await page.keyboard.press('Escape');
      await leaves(page, form.route);

      const answered = page.waitForResponse((response) => response.url().endsWith(path));
      answer();
      await answered;
      if (result) await shownScreen(page, result.route).getByText(result.shows).first().waitFor();
      isPaidOnce(attempts);
    });

    test(`${name}: after a time-out keeps the form, repeats nothing and reads the balance again`, async (t) => {
      const {server, page, submit, pay, isPaidOnce} = await openForm(t, form);
      const {path, balancePath} = form;
      const booked = new Promise<() => void>((tell) => server.changeNext(path, () => new Promise<void>(tell)));
      await pay();
      const answerTooLate = await booked;
      const reads = balancePath ? server.requestsTo(balancePath).length : 0;
      await page.clock.fastForward(TIME_OUT_MS);
      await isTold(page, 'Connection timeout');
      answerTooLate();
      if (balancePath) await asked(server, balancePath, reads + 1);
      await submit.waitFor();
      isPaidOnce(1);
    });
  };
}
