import assert from 'node:assert/strict';
import {test, type TestContext} from 'node:test';
import type {Locator, Page, Route} from 'playwright-core';
import {BalanceType, inCents} from '../../simulator/money/history';
import {historyOf} from '../../simulator/money/past';
import type {Simulator} from '../../simulator/server';
import type {Account} from '../../simulator/world';
import {TransactionType} from '../../src/components/transactions/transactionTypes';
import type {PageName} from '../../src/core/navigation/pages';
import type {ParamsOf} from '../../src/core/navigation/params';
import {API_PATHS, type ApiPath} from '../../src/core/network/apiPaths';
import {chatOf, WHOLE_APP} from './chatPhone';
import {button, shownScreen} from './find';
import {GALLERY, SIZES, withBrowser} from './phone';
import {enterPin, keypad} from './pin';
import {asked} from './requests';
import {arrives, choose, confirmAlert, isGone, leaves, setInFront} from './steps';
import {storedLogin} from './storedLogin';
import {isTold, press} from './watch';

/** On a phone that runs at `WHOLE_APP`: opens a screen without walking there. */
export async function pushScreen<Name extends PageName>(page: Page, routeName: Name, params: ParamsOf<Name>) {
  const target: {routeName: PageName; params: object} = {routeName, params};
  await page.evaluate((to) => void window.app.store.dispatch({type: 'Navigation/PUSH', ...to}), target);
  await arrives(page, routeName);
}

export type MoneyForm = {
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
  /** Where the form's payments are listed; on that of the wallet's transactions unless given. */
  list?: ApiPath;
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
  /**
   * What becomes of a payment whose answer is lost. Usually its result page opens all the same. `told`: the platform
   * takes no second one that could do harm.
   */
  afterLoss?: 'told';
  /** The main wallet is not what its field is held to. */
  isFree?: boolean;
};

export const MAY_BE_PAID = /The (payment|player) may have/;
const PAY_AGAIN = /Your last (payment|player) may have/;
const CANNOT_TELL = /We can't check at the moment/;

export const TIME_OUT_MS = 60_000;
const LIST_TIME_OUT_MS = 10_000;

const DOUBLE_TAP_MS = 300;

/**
 * The second tap meets whatever has opened under the finger. The page makes it itself, or leaves it out when it was too
 * busy: a late one would be a press of its own.
 */
export async function doubleTap(target: Locator) {
  await target.evaluate(
    (element: HTMLElement, longest) =>
      element.addEventListener(
        'click',
        ({clientX, clientY, timeStamp}) =>
          setTimeout(() => {
            if (new Event('now').timeStamp - timeStamp > longest) return;
            const under = document.elementFromPoint(clientX, clientY);
            for (const step of ['mousedown', 'mouseup', 'click'])
              under?.dispatchEvent(new MouseEvent(step, {clientX, clientY, bubbles: true, cancelable: true}));
          }, 100),
        {once: true, capture: true},
      ),
    DOUBLE_TAP_MS,
  );
  await press(target);
}

/** Gives what tests, for one form, that a press moves money once and no more. */
export function withMoneyForms() {
  const startPlatform = withBrowser(GALLERY);

  async function openForm(t: TestContext, form: MoneyForm, viewport = SIZES.phone) {
    const {server, openPhone} = await startPlatform(t);
    form.before?.(server);
    const history = historyOf(server.world, server.world.findAccount(form.account.Code)!);
    const before = history.balance(BalanceType.cash);
    const page = await openPhone({
      ...storedLogin(server, form.account),
      path: WHOLE_APP,
      viewport,
      prepare: (phone) => phone.clock.install(),
    });
    await chatOf(page).connected();
    await form.open(page, server);
    const shown = shownScreen(page, form.route);
    await form.fill(shown);
    const submit = button(shown, form.submit);
    const list = form.list ?? API_PATHS.API_TRANSFER_RECORD;
    async function pay() {
      await doubleTap(submit);
      await (form.confirm ? form.confirm(page) : enterPin(page, form.account.Pin));
    }
    function isPaidOnce(attempts: number) {
      const requests = server.requestsTo(form.path);
      assert.equal(requests.length, attempts);
      for (const {body} of requests) assert.deepEqual({...body, ...form.sends}, body);
      assert.equal(inCents(history.balance(BalanceType.cash) - before), form.change);
    }
    return {server, page, submit, list, pay, isPaidOnce};
  }

  function provesMoneyRules(name: string, form: MoneyForm) {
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
      await isGone(page.getByRole('progressbar'));

      const answered = page.waitForResponse((response) => response.url().endsWith(path));
      answer();
      await answered;
      if (result) await shownScreen(page, result.route).getByText(result.shows).first().waitFor();
      isPaidOnce(attempts);
    });

    test(`${name}: after a lost answer ${LOSSES[form.afterLoss ?? 'found']}`, async (t) => {
      const {server, page, submit, list, pay, isPaidOnce} = await openForm(t, form, {width: 375, height: 667});
      const {path, balancePath, result, afterLoss} = form;
      // It is slower than the PIN, and no payment waits for it.
      const listed = server.hangNext(list);
      const booked = new Promise<() => void>((tell) => server.changeNext(path, () => new Promise<void>(tell)));
      await pay();
      const answerTooLate = await booked;
      const reads = balancePath ? server.requestsTo(balancePath).length : 0;
      await page.clock.fastForward(TIME_OUT_MS);
      answerTooLate();
      listed();
      if (!afterLoss && result) {
        await shownScreen(page, result.route).getByText(result.shows).first().waitFor();
        return isPaidOnce(1);
      }
      await isTold(page, 'Connection timeout');
      if (balancePath) await asked(server, balancePath, reads + 1);
      await submit.waitFor();
      isPaidOnce(1);
    });

    if (form.afterLoss === 'told' || form.change === 0) return;
    if (form.change < 0 && !form.isFree) {
      test(`${name}: leaves what was typed when the balance falls, and says why it is not paid`, async (t) => {
        const {server, page, submit} = await openForm(t, form);
        const shown = shownScreen(page, form.route);
        const typed = () =>
          shown.locator('input').evaluateAll((fields: HTMLInputElement[]) => fields.map(({value}) => value));
        const before = await typed();
        const history = historyOf(server.world, server.world.findAccount(form.account.Code)!);
        history.book(TransactionType.ExternalPlatformTransfer, 1 - history.balance(BalanceType.cash));
        await setInFront(page, false);
        await setInFront(page, true);
        await shown.getByText('Insufficient balance').waitFor();
        assert.deepEqual([await typed(), await submit.isDisabled()], [before, true]);
      });
    }
    test(`${name}: when nobody can tell, asks before it pays again, also from the next form`, async (t) => {
      const {server, page, submit, list, pay, isPaidOnce} = await openForm(t, form, SIZES.small);
      server.garbleNext(form.path);
      await pay();
      await confirmAlert(page, MAY_BE_PAID);
      await button(shownScreen(page, form.route), form.submit).and(page.locator('[aria-disabled=true]')).waitFor();
      await page.keyboard.press('Escape');
      await leaves(page, form.route);

      await form.open(page, server);
      await form.fill(shownScreen(page, form.route));
      const pressWhile = async (requests: string, meet: (request: Route) => unknown, then: () => Promise<unknown>) => {
        await page.route(requests, meet);
        await Promise.all([page.waitForRequest(requests), press(submit)]);
        await then();
        await page.unroute(requests);
        await page.waitForFunction(() => window.watch.calmFor() > 1000);
      };
      const isAskedBlindly = async () => {
        await page.getByText(CANNOT_TELL).waitFor();
        await choose(page, 'Cancel');
      };
      await pressWhile(
        '**/*',
        (request) => request.abort(),
        () => isTold(page, 'Network connect error'),
      );
      await pressWhile(`**${list}`, (request) => request.fulfill({json: {Status: 'E100'}}), isAskedBlindly);
      await pressWhile(
        `**${list}`,
        () => {},
        () => page.clock.fastForward(LIST_TIME_OUT_MS).then(isAskedBlindly),
      );
      assert.equal(server.requestsTo(form.path).length, 1);

      if (!form.confirm) {
        // Whoever turns back at the keypad is asked again.
        await press(submit);
        await confirmAlert(page, PAY_AGAIN);
        await choose(keypad(page), 'Close');
        await isGone(keypad(page));
      }
      await press(submit);
      await confirmAlert(page, PAY_AGAIN);
      // Who has the keypad read to him takes minutes.
      if (!form.confirm) await page.clock.fastForward(2 * TIME_OUT_MS);
      await (form.confirm ? form.confirm(page) : enterPin(page, form.account.Pin));
      const {result} = form;
      if (result) await shownScreen(page, result.route).getByText(result.shows).first().waitFor();
      isPaidOnce(2);
    });
  }

  return {openForm, provesMoneyRules};
}

const LOSSES = {
  found: 'shows the payment all the same',
  told: 'keeps the form and reads the balance again',
};
