import {API_PATHS} from '@/core/network/apiPaths';
import {silently} from '@/core/network/showFailure';
import type {AlertOptions} from '@/core/overlay/AlertDialog';
import {Toast} from '@/core/overlay/Toast';
import {ok, pretendPlatform, type Reply} from '@/core/start/platformForTests';
import {makeStore} from '@/core/store/storeForTests';
import type {Payer} from './payer';
import {Payment} from './Payment';
import {paymentList} from './paymentLists';
import {paymentText} from './paymentTexts';

const {API_TRANSFER_RECORD: LIST, API_TRANSFER_AMOUNT: PAY} = API_PATHS;
const isPayment = (address: unknown) => typeof address === 'string' && address.endsWith(PAY);
const settle = () => jest.advanceTimersByTimeAsync(100);

type Order = {amount: number};
type Entry = {Id: number; amount: number};

const listing = (...entries: [Id: number, amount: number][]) =>
  ok({rows: entries.map(([Id, amount]): Entry => ({Id, amount}))});
const BEFORE = listing([1, 5]);

/** A form for 5, and what its user meets. `confirm` presses OK in the dialog that shows. */
function openForm(store: ReturnType<typeof makeStore>, happened: unknown[]) {
  let dialog: AlertOptions = {};
  const form: Payer = {
    props: {dispatch: store.dispatch, theme: 'normal'},
    alert: {
      show(options) {
        dialog = options;
        happened.push(options.content ?? options.title);
      },
    },
    readState: () => store.getState(),
    isOnTop: () => true,
    hasClosed: () => false,
    navPush: jest.fn(),
  };
  const payment = new Payment<Order, number>(form, {
    api: PAY,
    list: paymentList<Order, Entry, number>({
      api: LIST,
      query: () => ({}),
      fits: (entry, {amount}) => entry.amount === amount,
      receiptOf: ({Id}) => Id,
    }),
    finish: (_, receipt) => void happened.push(`paid ${receipt}`),
    restart: () => void happened.push('emptied'),
  });
  const pay = () => payment.send((_, FlowNumber) => ({body: JSON.stringify({FlowNumber})}), silently);
  return {
    /** The PIN takes a moment. */
    async press({isQuick = false} = {}) {
      const next = isQuick ? pay : () => void setTimeout(pay, 50);
      payment.begin({amount: 5}, next);
      await settle();
    },
    async confirm() {
      dialog.confirmAction?.();
      await settle();
    },
  };
}

function start(replies: Record<string, Reply>) {
  jest.useFakeTimers();
  const platform = pretendPlatform(replies);
  const store = makeStore({user: {Token: 'T', Code: '1'}});
  const happened: unknown[] = [];
  jest.spyOn(Toast, 'showSuccess').mockImplementation(({title}) => void happened.push(title));
  const sent = () => platform.requests.filter(({address}) => isPayment(address)).length;
  return {...platform, store, happened, sent};
}

const [MAY_BE_PAID, PAY_AGAIN] = [paymentText('mayBePaid'), paymentText('payAgain')];

test.each<[string, Reply, Reply, boolean, unknown[]]>([
  ['is shown once it is on the list', BEFORE, listing([2, 5], [1, 5]), false, ['paid 2', 'emptied']],
  ['may be none of two', BEFORE, listing([3, 5], [2, 5], [1, 5]), false, ['emptied', MAY_BE_PAID]],
  ['is not one of another amount', BEFORE, listing([2, 6], [1, 5]), false, ['emptied', MAY_BE_PAID]],
  ['is no older one that moves up', listing([3, 6], [2, 6]), listing([2, 6], [1, 5]), false, ['emptied', MAY_BE_PAID]],
  ['goes out although the first question failed', 'offline', listing([2, 5]), false, ['emptied', MAY_BE_PAID]],
  ['does not wait for the first question', BEFORE, listing([2, 5], [1, 5]), true, ['emptied', MAY_BE_PAID]],
])('a payment whose answer is lost %s', async (_, before, after, isQuick, expected) => {
  const {replies, store, happened, sent} = start({[LIST]: before, [PAY]: 'offline'});
  const form = openForm(store, happened);
  const request = globalThis.fetch;
  globalThis.fetch = (...args) => {
    if (isPayment(args[0])) replies[LIST] = after;
    return request(...args);
  };
  await form.press({isQuick});
  expect([happened, sent()]).toEqual([expected, 1]);
});

test('the next form asks before it pays again, and shows the first payment if it has come', async () => {
  const {replies, store, happened, sent} = start({[LIST]: BEFORE, [PAY]: 'offline'});
  await openForm(store, happened).press();
  const next = openForm(store, happened);
  happened.length = 0;
  await next.press();
  expect([happened, sent()]).toEqual([[PAY_AGAIN], 1]);
  replies[LIST] = listing([2, 5], [1, 5]);
  await next.press();
  expect([happened, sent()]).toEqual([[PAY_AGAIN, 'paid 2', paymentText('earlier'), 'emptied'], 1]);
  replies[PAY] = ok(9);
  await next.press();
  expect([happened.slice(4), sent()]).toEqual([['paid 9', 'emptied'], 2]);
});

test('whoever means to pay again is asked once', async () => {
  const {replies, store, happened, sent} = start({[LIST]: BEFORE, [PAY]: 'offline'});
  const form = openForm(store, happened);
  await form.press();
  replies[PAY] = ok(9);
  await form.press();
  await form.confirm();
  await form.press();
  expect([happened.slice(2), sent()]).toEqual([[PAY_AGAIN, 'paid 9', 'emptied', 'paid 9', 'emptied'], 3]);
});

test('a refused payment leaves no doubt, and one that is under way lets no other form pay', async () => {
  const {replies, store, happened, sent} = start({[LIST]: BEFORE, [PAY]: {Status: 'E175'}});
  const [form, other] = [openForm(store, happened), openForm(store, happened)];
  await form.press();
  replies[PAY] = ok(9);
  const request = globalThis.fetch;
  globalThis.fetch = (...args) =>
    isPayment(args[0]) ? new Promise((done) => setTimeout(() => done(request(...args)), 500)) : request(...args);
  await form.press();
  await other.press();
  await jest.advanceTimersByTimeAsync(1000);
  expect([happened, sent()]).toEqual([['paid 9', 'emptied'], 2]);
});
