import {LocalDbService} from '@/core/database/localDbService';
import {API_PATHS} from '@/core/network/apiPaths';
import {holdNext, ok, pretendPlatform, type Reply} from '@/core/network/platformForTests';
import type {AlertOptions} from '@/core/overlay/AlertDialog';
import {Loading} from '@/core/overlay/Loading';
import {Toast} from '@/core/overlay/Toast';
import {makeStore} from '@/core/store/storeForTests';
import {ownText, t} from '@/i18n';
import {msInFront} from '@/platform/device/appState';
import {closeDoubt, ledgerOf, noteSignIn, paymentGuard} from './ledger';
import {Payment} from './Payment';
import {paymentList} from './paymentLists';
import {paymentText} from './paymentTexts';
import type {PaymentKind} from './settlePayments';

const {API_TRANSFER_RECORD: LIST, API_TRANSFER_AMOUNT: PAY, API_GET_ACCOUNT_INFO: ACCOUNT} = API_PATHS;
const isPayment = (address: unknown) => typeof address === 'string' && address.endsWith(PAY);
const settle = () => jest.advanceTimersByTimeAsync(100);

type Order = {amount: number};
type Entry = {Id: number; amount: number; TransactionDate?: string};

const listing = (...entries: [Id: number, amount: number, TransactionDate?: string][]) =>
  ok({rows: entries.map(([Id, amount, TransactionDate]): Entry => ({Id, amount, TransactionDate}))});
const BEFORE = listing([1, 5]);
const LONG_AGO = '2020-01-01 00:00:00';

/** A form for 5, and what its user meets. `confirm` presses OK in the dialog that shows. */
function openForm(store: ReturnType<typeof makeStore>, happened: unknown[]) {
  let dialog: AlertOptions = {};
  let isOnTop = true;
  const form: ConstructorParameters<typeof Payment>[0] = {
    props: {dispatch: store.dispatch, theme: 'normal'},
    alert: {
      show(options) {
        dialog = options;
        happened.push(options.content ?? options.title);
      },
    },
    readState: () => store.getState(),
    isOnTop: () => isOnTop,
    hasClosed: () => false,
    navPush: jest.fn(),
    navReplace: jest.fn(),
  };
  const kind: PaymentKind<Order, {FlowNumber?: number}> = {
    api: PAY,
    list: paymentList({
      api: LIST,
      query: () => ({}),
      paging: () => ({}),
      fits: (entry: Entry, {amount}: Order) => entry.amount === amount,
      receiptOf: ({Id}) => ({FlowNumber: Id}),
    }),
    show: (_, receipt) => () => {
      isOnTop = false;
      happened.push(`paid ${receipt?.FlowNumber}`);
    },
  };
  const payment = new Payment(form, kind, () => void happened.push('emptied'));
  const describe = jest.fn(() => (FlowNumber: string) => ({body: JSON.stringify({FlowNumber})}));
  const pay = () => payment.send(describe, () => void happened.push('refused'));
  return {
    /** Takes what the payment spends, such as a one-time code. */
    describe,
    payment,
    /** The PIN takes a moment. */
    async press({isQuick = false} = {}) {
      isOnTop = true;
      const next = isQuick ? pay : () => void setTimeout(pay, 50);
      payment.begin({amount: 5}, next);
      await settle();
    },
    cover: () => void (isOnTop = false),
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
  const note = ({title}: {title?: string}) => void happened.push(title);
  jest.spyOn(Toast, 'showSuccess').mockImplementation(note);
  jest.spyOn(Toast, 'showError').mockImplementation(note);
  const sent = () => platform.requests.filter(({address}) => isPayment(address)).length;
  return {...platform, store, happened, sent};
}

const [MAY_BE_PAID, PAY_AGAIN, CANNOT_TELL] = [
  paymentText('mayBePaid'),
  paymentText('payAgain'),
  paymentText('cannotTell'),
];

afterEach(() => jest.clearAllTimers());

test.each<[string, Reply, Reply, boolean, unknown[]]>([
  ['is shown once it is on the list', BEFORE, listing([2, 5], [1, 5]), false, ['paid 2', 'emptied']],
  ['may be none of two', BEFORE, listing([3, 5], [2, 5], [1, 5]), false, ['emptied', MAY_BE_PAID]],
  ['is not one of another amount', BEFORE, listing([2, 6], [1, 5]), false, ['emptied', MAY_BE_PAID]],
  ['is no older one that moves up', listing([3, 6], [2, 6]), listing([2, 6], [1, 5]), false, ['emptied', MAY_BE_PAID]],
  ['is none from before', 'offline', listing([2, 5, LONG_AGO]), false, ['emptied', MAY_BE_PAID]],
  ['goes out although the list could not be read', 'offline', listing([2, 5]), false, ['paid 2', 'emptied']],
  ['waits until it is known what was listed', BEFORE, listing([2, 5], [1, 5]), true, ['paid 2', 'emptied']],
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

test.each<[string, Reply, Reply, unknown]>([
  ['the list does not show it', BEFORE, 'offline', PAY_AGAIN],
  ['the list is refused', {Status: 'E100'}, 'offline', CANNOT_TELL],
  ['the list alone stays silent', 'offline', ok({}), CANNOT_TELL],
  ['there is no network', 'offline', 'offline', t('http.HttpConnectError')],
])('after a lost payment, when %s, the next form pays only for who confirms', async (_, list, account, said) => {
  const {replies, store, happened, sent} = start({[LIST]: BEFORE, [PAY]: 'offline'});
  await openForm(store, happened).press();
  const next = openForm(store, happened);
  happened.length = 0;
  Object.assign(replies, {[LIST]: list, [ACCOUNT]: account, [PAY]: ok({FlowNumber: 9})});
  // Whoever cancels, here or at the PIN, is asked again.
  await next.press();
  await next.press();
  expect([happened, sent()]).toEqual([[said, said], 1]);
  if (said === t('http.HttpConnectError')) return;
  await next.confirm();
  await next.press();
  // Who was told that nobody knows is asked again: the lost payment may be there by now.
  const after = said === PAY_AGAIN ? ['paid 9', 'emptied'] : [said];
  expect([happened.slice(2), sent()]).toEqual([['paid 9', 'emptied', ...after], said === PAY_AGAIN ? 3 : 2]);
});

test('a PIN that is typed after another form has lost a payment pays only for who confirms', async () => {
  const {replies, store, happened, sent} = start({[LIST]: BEFORE, [PAY]: 'offline'});
  const [first, other] = [openForm(store, happened), openForm(store, happened)];
  const typePin = () => first.payment.send(first.describe, () => {});
  first.payment.begin({amount: 5}, () => {});
  await settle();
  await other.press();
  replies[PAY] = ok({FlowNumber: 9});
  typePin();
  await settle();
  expect([happened.at(-1), sent()]).toEqual([PAY_AGAIN, 1]);
  await first.confirm();
  // A screen reader takes its time.
  await jest.advanceTimersByTimeAsync(300_000);
  // By then the platform can't tell: that is another question, after which the PIN is asked for again.
  replies[LIST] = {Status: 'E100'};
  typePin();
  await settle();
  await first.confirm();
  expect([happened.at(-1), sent()]).toEqual([CANNOT_TELL, 1]);
  await jest.advanceTimersByTimeAsync(300_000);
  typePin();
  await settle();
  expect([happened.slice(-2), sent()]).toEqual([['paid 9', 'emptied'], 2]);
});

test('a lost payment that is listed only after the next one is shown, and not paid again', async () => {
  const {replies, store, happened, sent} = start({[LIST]: BEFORE, [PAY]: 'offline'});
  const form = openForm(store, happened);
  await form.press();
  replies[PAY] = ok({FlowNumber: 9});
  await form.press();
  await form.confirm();
  happened.length = 0;
  replies[LIST] = listing([9, 5], [2, 5], [1, 5]);
  await form.press();
  expect([happened, sent()]).toEqual([['paid 2', paymentText('earlier')], 2]);
});

test('the next form shows the first payment if it has come, and does not pay for a question of before', async () => {
  const {replies, store, happened, sent} = start({[LIST]: BEFORE, [PAY]: 'offline'});
  await openForm(store, happened).press();
  const next = openForm(store, happened);
  await next.press();
  happened.length = 0;
  replies[LIST] = listing([2, 5], [1, 5]);
  // Unasked, after a pause.
  await jest.advanceTimersByTimeAsync(10_000);
  await next.confirm();
  const earlier = paymentText('earlier');
  expect([happened, sent()]).toEqual([['paid 2', earlier, earlier], 1]);
});

test.each([
  ['answers hours later whether he means to pay again', true],
  ['means to pay again, but types his PIN hours later', false],
])('who %s is shown the first payment if it has come', async (_, isQuestionOld) => {
  const {replies, store, happened, sent} = start({[LIST]: BEFORE, [PAY]: 'offline'});
  await openForm(store, happened).press();
  const next = openForm(store, happened);
  await next.press();
  happened.length = 0;
  replies[LIST] = listing([2, 5], [1, 5]);
  const sleep = () => jest.setSystemTime(Date.now() + 3 * 3_600_000);
  if (isQuestionOld) sleep();
  const confirmed = next.confirm();
  if (!isQuestionOld) sleep();
  await confirmed;
  expect([happened, sent()]).toEqual([['paid 2', paymentText('earlier')], 1]);
});

test('a payment for which the first one comes too late takes nothing that it would have spent', async () => {
  const {store, happened, sent} = start({[LIST]: BEFORE, [PAY]: 'offline'});
  await openForm(store, happened).press();
  const next = openForm(store, happened);
  await next.press();
  const isConfirmed = next.confirm();
  const [first] = store.dispatch(ledgerOf(PAY)).doubts;
  store.dispatch(closeDoubt(PAY, first!, '2'));
  await isConfirmed;
  expect([happened.at(-1), next.describe.mock.calls.length, sent()]).toEqual([paymentText('earlier'), 0, 1]);
});

test.each([true, false])('a return finds a lost payment under an overlay only if its form shows: %s', async (shows) => {
  const {store, happened} = start({[LIST]: BEFORE, [PAY]: 'offline'});
  const form = openForm(store, happened);
  jest.mocked(msInFront).mockReturnValue(0);
  await form.press();
  if (!shows) form.cover();
  jest.mocked(msInFront).mockReturnValue(Infinity);
  const answer = holdNext(LIST);
  await jest.advanceTimersByTimeAsync(1000);
  expect(Loading.isHeld()).toBe(shows);
  answer();
  await settle();
  expect(happened).toEqual(['emptied', MAY_BE_PAID]);
});

test('a payment whose form is covered by its end does not pass for that of another form', async () => {
  const {store, happened} = start({[LIST]: BEFORE, [PAY]: ok({FlowNumber: 9})});
  const form = openForm(store, happened);
  const answer = holdNext(PAY);
  await form.press();
  form.cover();
  answer();
  await settle();
  expect(happened).toEqual(['paid 9', paymentText('earlier'), 'emptied']);
});

test('a payment that is found during a game is shown after it', async () => {
  const {replies, store, happened} = start({[LIST]: BEFORE, [PAY]: 'offline'});
  await openForm(store, happened).press();
  happened.length = 0;
  store.dispatch({type: 'Navigation/PUSH', routeName: 'game'});
  replies[LIST] = listing([2, 5], [1, 5]);
  await jest.advanceTimersByTimeAsync(10_000);
  expect(happened).toEqual([]);
  store.dispatch({type: 'Navigation/POP'});
  await jest.advanceTimersByTimeAsync(10_000);
  expect(happened).toEqual(['paid 2', paymentText('earlier')]);
});

test('one that is found before the user could see it keeps him from no payment while it is looked for again', async () => {
  const {replies, store, happened} = start({[LIST]: BEFORE, [PAY]: 'offline'});
  const form = openForm(store, happened);
  await form.press();
  replies[LIST] = listing([2, 5], [1, 5]);
  jest.mocked(msInFront).mockReturnValue(0);
  await form.press();
  jest.mocked(msInFront).mockReturnValue(Infinity);
  const answer = holdNext(LIST);
  await jest.advanceTimersByTimeAsync(5000);
  expect(store.dispatch(paymentGuard(PAY)).isHeld).toBe(false);
  answer();
  await settle();
  expect(happened.slice(2)).toEqual(['paid 2', paymentText('earlier')]);
});

test('a payment that the user was shown is no news to the next one when the list shows it late', async () => {
  const {replies, store, happened} = start({[LIST]: BEFORE, [PAY]: ok()});
  await openForm(store, happened).press();
  const {payment} = openForm(store, happened);
  payment.begin({amount: 5}, () => {});
  replies[LIST] = listing([2, 5], [1, 5]);
  await jest.advanceTimersByTimeAsync(10_000);
  expect([store.dispatch(ledgerOf(PAY)).told, payment.hasNews()]).toEqual([['2'], false]);
});

test('a sign-in limits what the stored payments take for theirs', () => {
  const {store} = start({});
  const disk = {[PAY]: {told: [], doubts: [{order: {}, at: 1, latest: 1}]}};
  jest.spyOn(LocalDbService, 'getLedgers').mockReturnValue(disk);
  const set = jest.spyOn(LocalDbService, 'setLedgers');
  store.dispatch(noteSignIn());
  expect(set).toHaveBeenCalledWith('1', {[PAY]: {told: [], doubts: [{order: {}, at: 1, latest: 1, until: 60_001}]}});
});

test('what a full phone could not remember does not go out, and leaves no doubt', async () => {
  const {store, happened, sent} = start({[LIST]: BEFORE, [PAY]: ok({FlowNumber: 9})});
  const form = openForm(store, happened);
  const set = jest.spyOn(LocalDbService, 'setLedgers').mockReturnValue(false);
  await form.press();
  expect([sent(), store.dispatch(ledgerOf(PAY)).doubts]).toEqual([0, []]);
  set.mockRestore();
  await form.press();
  expect([happened, sent()]).toEqual([[ownText('paymentUnkept'), 'paid 9', 'emptied'], 1]);
});

test.each<[string, Reply, unknown[], number]>([
  ['was paid by the first of two requests', listing([2, 5], [1, 5]), ['paid 2', 'emptied'], 0],
  ['is not on the list', BEFORE, ['refused'], 0],
  ['may be on a list that can not be read', 'offline', ['refused'], 1],
])('a payment that is refused for the withdrawal under way %s', async (_, after, expected, doubts) => {
  const {replies, store, happened} = start({[LIST]: BEFORE, [PAY]: {Status: 'E169'}});
  const form = openForm(store, happened);
  form.describe.mockImplementation(() => {
    replies[LIST] = after;
    return () => ({body: ''});
  });
  await form.press();
  expect([happened, store.dispatch(ledgerOf(PAY)).doubts.length]).toEqual([expected, doubts]);
});

test('a refused payment leaves no doubt, and one that is under way lets no other form pay', async () => {
  const {replies, store, happened, sent} = start({[LIST]: BEFORE, [PAY]: {Status: 'E175'}});
  const [form, other] = [openForm(store, happened), openForm(store, happened)];
  await form.press();
  replies[PAY] = ok({FlowNumber: 9});
  const request = globalThis.fetch;
  globalThis.fetch = (...args) =>
    isPayment(args[0]) ? new Promise((done) => setTimeout(() => done(request(...args)), 500)) : request(...args);
  await form.press();
  await other.press();
  await jest.advanceTimersByTimeAsync(1000);
  expect([happened, sent()]).toEqual([['refused', 'paid 9', 'emptied'], 2]);
});
