// The back office: it opens orders, and brings each to its end without anybody at a desk.
import {
  TransactionCategory as Category,
  TransactionType as Type,
} from '../../src/components/transactions/transactionTypes';
import {notify} from '../account/session';
import {OrderStatus, type Order} from '../money/history';
import {historyOf} from '../money/past';
import {refuse, type Fields} from '../area';
import {platformTime} from '../clock';
import {areaState, type Account, type World} from '../world';
import {channelsIn, topUpLimits, USDT_PLATFORM, type Channel} from './channels';

type Owner = {world: World; account: Account};
type Ending = 'successful' | 'failed' | 'cancelled';

/** An amount that ends in these digits fails its review, so that a failure can be tried too. */
const UNLUCKY_ENDING = 13;
const FINAL_STATUSES = [OrderStatus.successful, OrderStatus.failed, OrderStatus.cancelled];
const REFUNDS = {failed: Type.WithdrawalBack, cancelled: Type.WithdrawalCancel};

/** In milliseconds. A test sets a time to `Infinity` and ends the orders itself. */
export const orderDeskOf = areaState(() => ({reviewTime: 15_000, paymentTime: 180_000}));

export const isRunning = ({Status}: Order) => !FINAL_STATUSES.includes(Status);
export const ordersOf = ({world, account}: Owner) => historyOf(world, account).orders;

/** Channels that share a flag have one order in progress between them. */
export function runningOrder(owner: Owner, {flag}: Channel, currency: string) {
  const channels = channelsIn(currency).filter((each) => each.flag === flag);
  const isTheirs = (order: Order) =>
    channels.some((each) => each.category === order.TransactionType && each.PaymentPlatform === order.PaymentPlatform);
  return ordersOf(owner).find((order) => order.Currency === currency && isRunning(order) && isTheirs(order));
}

/**
 * Does nothing to an order that has ended. A top-up is booked now; a withdrawal was, and may come back.
 * Gives what its system message says.
 */
export function endOrder({world, account}: Owner, order: Order, ending: Ending, FailReason?: string) {
  if (!isRunning(order)) return;
  const history = historyOf(world, account);
  const entry = {Currency: order.Currency, fields: {Reference: order.OrderCode}};
  Object.assign(order, {Status: OrderStatus[ending], OperationDate: platformTime(), FailReason});
  if (order.TransactionType !== Category.Withdrawal) {
    if (ending === 'successful') history.book(Type.Recharge, order.TransferAmount, entry);
  } else if (ending !== 'successful') {
    order.TransactionReference = history.book(REFUNDS[ending], order.TotalAmount, entry).TransactionFlowNumber;
  } else if (order.PaymentPlatform === USDT_PLATFORM) {
    order.Remarks = `TxID ${Buffer.from(order.OrderCode).toString('hex')}`;
  }
  return ending === 'cancelled' ? undefined : history.reportOrder(order);
}

function later(delay: number, step: () => void) {
  if (Number.isFinite(delay)) setTimeout(step, delay).unref();
}

/** The user has gone on to other things by its end, and so gets a notice. */
export function sendToReview(owner: Owner, order: Order) {
  later(orderDeskOf(owner.world).reviewTime, () => {
    const report =
      Math.trunc(order.TransferAmount) % 100 === UNLUCKY_ENDING
        ? endOrder(owner, order, 'failed', 'The bank has rejected this payment.')
        : endOrder(owner, order, 'successful');
    if (report) notify(owner.world, owner.account, report.PushType, report);
  });
}

/** An online order that nobody pays lapses, at once when the user opens another in its place. */
export function openTopUp(owner: Owner, channel: Channel, Currency: string, amount: number, fields?: Fields) {
  const {RecharMinAmount, RecharMaxAmount} = topUpLimits(channel, Currency);
  if (amount < RecharMinAmount) refuse('E190', {Amount: RecharMinAmount});
  if (amount > RecharMaxAmount) refuse('E219', {Amount: RecharMaxAmount});
  const {category, PaymentPlatform} = channel;
  const earlier = runningOrder(owner, channel, Currency);
  if (earlier && !PaymentPlatform) refuse('E100');
  if (earlier) endOrder(owner, earlier, 'cancelled');
  const history = historyOf(owner.world, owner.account);
  const order = history.fileOrder(category, OrderStatus.created, amount, {Currency, PaymentPlatform, fields});
  if (PaymentPlatform) later(orderDeskOf(owner.world).paymentTime, () => endOrder(owner, order, 'cancelled'));
  return order;
}

/** Only while nobody has begun to review it. */
export function cancelOrder(owner: Owner, Id: unknown, isOfKind: (order: Order) => boolean) {
  const order = ordersOf(owner).find((each) => each.Id === Id && isOfKind(each)) ?? refuse('E106');
  const isUntouched = order.Status === OrderStatus.created || (order.Status === OrderStatus.queued && !order.IsLock);
  if (!isUntouched) refuse('E100');
  endOrder(owner, order, 'cancelled');
}
