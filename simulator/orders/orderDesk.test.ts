/*
 * Checks that an order ends only once, whichever of review, lapse, payment or cancelling comes
 * first. Each test opens a top-up in a new world and lets the fake clock run out.
 */
import {TransactionCategory} from '../../src/components/transactions/transactionTypes';
import {BalanceType, OrderStatus} from '../money/history';
import {historyOf} from '../money/past';
import {account, World} from '../world';
import {channelFor} from './channels';
import {cancelOrder, endOrder, openTopUp, sendToReview} from './orderDesk';

// The review and payment times are real timers of many seconds otherwise.
beforeAll(() => jest.useFakeTimers());

/**
 * Without a platform this is the offline bank channel, whose orders do not lapse by themselves.
 */
function openOrder(amount: number, platform?: string) {
  const owner = {world: new World(), account: account('80001', 'NEW001', 'New', 11)};
  const order = openTopUp(owner, channelFor('MYR', TransactionCategory.TopUp, platform), 'MYR', amount);
  return {owner, order, outcome: () => [order.Status, historyOf(owner.world, owner.account).balance(BalanceType.cash)]};
}

// 113 leaves 13 after division by 100, the ending that fails review.
test.each([
  [100, OrderStatus.successful, 100],
  [113, OrderStatus.failed, 0],
])('a top-up of %i ends by itself, and is booked at most once', (amount, status, cash) => {
  const {owner, order, outcome} = openOrder(amount);
  sendToReview(owner, order);
  // The second review finds the order ended and must not book it again.
  sendToReview(owner, order);
  jest.runAllTimers();
  expect(outcome()).toEqual([status, cash]);
  expect(() => cancelOrder(owner, order.Id, () => true)).toThrow('E100');
});

test('an online order that has lapsed cannot be paid', () => {
  const {owner, order, outcome} = openOrder(100, 'BEZPAY');
  jest.runAllTimers();
  endOrder(owner, order, 'successful');
  expect(outcome()).toEqual([OrderStatus.cancelled, 0]);
});
