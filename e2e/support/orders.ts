import assert from 'node:assert/strict';
import {historyOf} from '../../simulator/money/past';
import {endOrder, isRunning, orderDeskOf} from '../../simulator/orders/orderDesk';
import type {Simulator} from '../../simulator/server';
import type {Account} from '../../simulator/world';

/** Cancels the ready-made orders, which block their channels. From then on a review ends only by `endAll`. */
export function clearOrders({world}: Simulator, {Code}: Account, mainCurrency?: string) {
  const account = world.findAccount(Code) ?? assert.fail(`No account has the code ${Code}`);
  const history = historyOf(world, account);
  const endAll = (ending: 'successful' | 'cancelled') =>
    history.orders.filter(isRunning).forEach((order) => endOrder({world, account}, order, ending));
  orderDeskOf(world).reviewTime = Infinity;
  endAll('cancelled');
  account.Currency = mainCurrency ?? account.Currency;
  return {account, history, endAll};
}
