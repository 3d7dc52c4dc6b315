// Stands in for the pages of all payment companies.
import {randomUUID} from 'node:crypto';
import {renderSVG} from 'uqr';
import type {Order} from '../money/history';
import {smallestUnit} from '../money/payment';
import {Refusal, type Area, type FileHandler, type SignedInCall} from '../area';
import {areaState, type Account} from '../world';
import {topUpLimits, type Channel} from './channels';
import {endOrder, isRunning, openTopUp, ordersOf} from './orderDesk';

/** The app hands these pages no session: the ticket in their address says whose they are. */
type Ticket = {id: string; account: Account; channel: Channel; currency: string};

/**
 * Kept per world, so a ticket from one world opens nothing in another.
 */
const ticketsOf = areaState((): Ticket[] => []);

/**
 * Gives the same address for the same account, channel and currency each time, and makes a ticket
 * only on the first call.
 */
export function paymentAddress({world, origin, account}: SignedInCall<unknown>, channel: Channel, currency: string) {
  const tickets = ticketsOf(world);
  // Account and channel are compared as objects, so callers must pass the shared entries of
  // `CHANNELS` and not copies.
  let ticket = tickets.find(
    (each) => each.account === account && each.channel === channel && each.currency === currency,
  );
  // Without this reuse each reading of the order menu would add another ticket for each channel
  // with a page.
  if (!ticket) tickets.push((ticket = {id: randomUUID(), account, channel, currency}));
  return `${origin}/pay/page?ticket=${ticket.id}`;
}

/**
 * The path must agree with the `/pay/qr/` entry below, which receives the order code.
 */
export const qrAddress = (origin: string, {OrderCode}: Order) => `${origin}/pay/qr/${OrderCode}`;

/** Its steps replace the page's content, and not the page, so that they leave no history. */
const SCRIPT = `
const query = new URLSearchParams(location.search);
async function step(fields) {
  const answer = await fetch('/pay/step?' + new URLSearchParams({...Object.fromEntries(query), ...fields}));
  document.querySelector('main').innerHTML = await answer.text();
}
document.addEventListener('submit', (event) => {
  event.preventDefault();
  step(Object.fromEntries(new FormData(event.target, event.submitter)));
});
const showLanguage = (language) => (document.querySelector('footer').textContent = 'Language: ' + language);
for (const target of [window, document]) target.addEventListener('message', ({data}) => showLanguage(JSON.parse(data).language));
if (query.has('lang')) showLanguage(query.get('lang'));
step({});`;

const STYLE = `
body {margin: 0; padding: 16px; font-family: sans-serif; color: #2E3033; background: #F0F3F5; text-align: center}
h1 {font-size: 20px}
main {padding: 16px; border-radius: 8px; background: #FFFFFF}
img {width: 160px}
input, button {display: block; box-sizing: border-box; width: 100%; margin-top: 12px; padding: 12px; border: 1px solid #B8BBC2; border-radius: 5px; font-size: 16px}
button:first-of-type {border-color: #1F7A4D; color: #FFFFFF; background: #1F7A4D}
footer {margin-top: 16px; font-size: 13px; color: #6B6E76}`;

const html = (body: string) => ({type: 'text/html; charset=utf-8', body});

/**
 * The same shell for every ticket. `main` starts empty, and the script fills it with its first
 * call of `step`.
 */
const page: FileHandler = () =>
  html(`<!doctype html><meta name="viewport" content="width=device-width"><title>Payment</title>
<style>${STYLE}</style><h1>Simulated payment</h1><main></main><footer></footer><script>${SCRIPT}</script>`);

/**
 * The limits and the step are in the ticket's currency, and `openTopUp` checks the limits again
 * when the amount arrives.
 */
function amountForm({channel, currency}: Ticket) {
  // For a THB channel the 10 and 5000 of an ordinary top-up become 100 and 50000.
  const {RecharMinAmount: min, RecharMaxAmount: max} = topUpLimits(channel, currency);
  return `<form><label>Amount (${currency} ${min} to ${max})
<input name="amount" type="number" required min="${min}" max="${max}" step="${smallestUnit(currency)}"></label>
<button>Continue</button></form>`;
}

/**
 * Shows a running order with its two choices, and an ended one with its reason and no buttons.
 */
function orderForm(order: Order) {
  const sum = `<h2>${order.Currency} ${order.TransferAmount.toLocaleString('en')}</h2><p>Order ${order.OrderCode}</p>`;
  // An order that was paid or has lapsed carries no `FailReason`, so it gets the general words.
  if (!isRunning(order)) return `${sum}<p>${order.FailReason ?? 'This order is closed'}. Go back to the app.</p>`;
  // The empty origin makes the image address relative to the site that served the page. The hidden
  // field carries the order code into the next step.
  return `${sum}<img alt="" src="${qrAddress('', order)}"><form><input type="hidden" name="order" value="${order.OrderCode}">
<button name="choice" value="pay">Pay</button><button name="choice" value="fail">Let it fail</button></form>`;
}

/**
 * One address serves the whole course, and the query tells how far it has come: a ticket alone
 * gives the amount form, an amount opens an order, and an order with a choice ends it.
 */
const step: FileHandler = (_, {world, url: {searchParams: query}}) => {
  const ticket = ticketsOf(world).find(({id}) => id === query.get('ticket'));
  if (!ticket) return html('This link is not valid.');
  const owner = {world, account: ticket.account};
  // Looks only among the orders of the ticket's account. Without an order in the query nothing is
  // found, and the amount decides below.
  const order = ordersOf(owner).find(({OrderCode}) => OrderCode === query.get('order'));
  const choice = query.get('choice');
  // A choice that comes after the order has ended, say when it lapsed while the page stood open,
  // falls through and shows the order as closed.
  if (order && choice && isRunning(order)) {
    if (choice !== 'pay') endOrder(owner, order, 'failed', 'The payment was declined');
    else endOrder(owner, order, 'successful');
    // `endOrder` has changed this same object, so after a failure the form shows the closed order
    // with its reason.
    return html(choice === 'pay' ? '<h2>Paid</h2><p>Go back to the app.</p>' : orderForm(order));
  }
  if (order) return html(orderForm(order));
  const amount = Number(query.get('amount'));
  // A missing amount becomes 0 and a text that is no number becomes NaN; both bring the form.
  if (!amount) return html(amountForm(ticket));
  try {
    return html(orderForm(openTopUp(owner, ticket.channel, ticket.currency, amount, {BankName: 'Online banking'})));
  } catch (error) {
    // Only a refusal is an answer for the user, and other errors go on to the caller.
    if (!(error instanceof Refusal)) throw error;
    // An amount of 5 in MYR, below the minimum of 10, shows E190 and the form again for another
    // try.
    return html(`<p>No order was opened (${error.code}).</p>${amountForm(ticket)}`);
  }
};

export const paymentPageArea: Area = {
  files: {
    '/pay/page': page,
    '/pay/step': step,
    '/pay/qr/': (OrderCode) => ({
      type: 'image/svg+xml',
      body: renderSVG(`simulated-payment:${OrderCode}`, {border: 4}),
    }),
  },
};
