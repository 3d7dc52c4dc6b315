/*
 * Runs the cash account page against a real store and a mocked `sendRequest`, and checks where
 * presses lead, what is requested and when, and how failures and late answers end. `open` prepares
 * the replies, the store and the route, then renders and waits for the first round of requests;
 * the tests go on from there with `press` or `steps`. They judge by the navigation stack, the list
 * of sent requests and the text on screen. The mocks are shared by the whole file, so `open` has
 * to come first in each test.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {asRecord} from '@/core/chat/looseValues';
import {containerHoc} from '@/core/navigation/containerHoc';
import {jumpToTab, popRoute, pushRoute, resetTo} from '@/core/navigation/navActions';
import {currentPath, mainStack} from '@/core/navigation/navUtil';
import {wait} from '@/core/navigation/routeForTests';
import {API_PATHS} from '@/core/network/apiPaths';
import {sendRequest} from '@/core/network/sendRequest';
import {Toast} from '@/core/overlay/Toast';
import type {AppAction} from '@/core/store/actions';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {makeStore} from '@/core/store/storeForTests';
import type {UserRecord} from '@/core/store/userRecord';
import {MyTabScreen} from './MyTabScreen';

jest.mock('@/core/network/sendRequest');
jest.mock('@/core/overlay/Loading', () => ({Loading: {show: jest.fn(), hidden: jest.fn()}}));
// Months count from zero, so this is March 2025; the transactions request is expected to carry
// `2025-03`.
jest.useFakeTimers({now: new Date(2025, 2, 14)});

/**
 * The menu is not drawn. Its arguments are recorded, so that a test can call the selection
 * callback itself.
 */
const showMenu = jest.spyOn(Toast, 'showPopMenu').mockImplementation();
/**
 * This spy still runs the real `render`; it only counts the drawings.
 */
const drawing = jest.spyOn(MyTabScreen.prototype, 'render');

const {
  API_ORDER_PROGRESS: ORDERS,
  API_TRANSFER_RECORD: TRANSACTIONS,
  API_GET_USER_SUMMARY: SUMMARY,
  API_USER_REPORT: REPORT,
  API_ORDER_RECORD_DETAIL: ORDER,
  API_REAL_NAME_GET: REAL_NAME,
  API_GAME_PLATFORM_ALL: PLATFORMS,
} = API_PATHS;

const TOP_AGENT = {UserType: 1, ParentLevel: 1};
const FIGURES = {NewPlayerCount: 1, ActivePlayerCount: 2, FightAmount: 3};
const RECORD = {
  TransactionType: 1,
  PaymentUserId: '2',
  ReceiverUserId: '1',
  Currency: 'THB',
  AddedBalanceText: '70.00',
};
/**
 * Status 0 counts as verified: the bank page then gets these fields as parameters, while with
 * status 1 it gets none.
 */
const VERIFIED = {UserIsRealNameStatus: 0, RealName: 'Aisyah'};
/**
 * The amount ends up in the row's accessible name, so `ordersOf(25)` is found as "USD 25" and two
 * answers can be told apart by it.
 */
const ordersOf = (TransferAmount: number) => ({
  rows: [{OrderCode: 'O7', TransactionType: 9, Currency: 'USD', TransferAmount}],
});

/**
 * Replies by path. A path that is not listed still succeeds, with undefined as its data.
 */
const ANSWERS = {
  [ORDERS]: ordersOf(25),
  [TRANSACTIONS]: {rows: [RECORD]},
  [SUMMARY]: {CashBalance: 5, Currency: 'USD'},
  [REPORT]: {UserReport: FIGURES},
  [ORDER]: {TransactionType: 9, Status: 0, OperationDate: 'today', TransactionVoucher: 'proof'},
  [REAL_NAME]: VERIFIED,
  [PLATFORMS]: [{PlatformCode: 'PG'}],
};

const Screen = containerHoc(MyTabScreen);
const success = (Data: unknown) => ({kind: 'envelope', envelope: {Status: 'S100', Data}}) as const;
/**
 * `open` recognises this object by identity; an equal copy would be wrapped as the data of a
 * success.
 */
const REFUSED = {kind: 'envelope', envelope: {Status: 'E100'}} as const;

/**
 * `clearAllMocks` forgets earlier calls but keeps the implementations, so `paths()` starts from
 * zero while the menu stays silenced.
 */
async function open(user: Partial<UserRecord> = {}, changedAnswers: Record<string, unknown> = {}) {
  jest.clearAllMocks();
  const answers: Record<string, unknown> = {...ANSWERS, ...changedAnswers};
  // Each reply is a clone, so code that changes an answer cannot alter the constants that later
  // tests compare with.
  jest
    .mocked(sendRequest)
    .mockImplementation(async ({api}) => (answers[api] === REFUSED ? REFUSED : success(structuredClone(answers[api]))));
  const store = makeStore({
    user: {
      Token: 'token',
      Code: '1',
      UserType: 11,
      NickName: 'Aisyah',
      Currency: 'MYR',
      CashBalance: 5,
      ...user,
    },
    app: {CashPlayReportUrl: 'https://example.com/report'},
  });
  // The stack must stand on the account tab before rendering, since the route given to the screen
  // is the last one of the current path.
  store.dispatch(resetTo('tab'));
  store.dispatch(jumpToTab('my'));
  const route = currentPath(store.getState().nav).at(-1);
  if (!route) throw new Error('Nothing is open');
  render(
    <Provider store={store}>
      <Screen route={route} />
    </Provider>,
  );
  await wait();
  return {
    store,
    // Actions go one at a time, with a wait after each, so the screen has drawn and its requests
    // are answered before the next step.
    steps: async (...actions: AppAction[]) => {
      for (const action of actions) {
        act(() => void store.dispatch(action));
        await wait();
      }
    },
    // Index 0 of the main stack is the tab page, so index 1 is the first page pushed on it. The
    // result is undefined when nothing was pushed, and missing parameters read as `{}`.
    pushed: () => {
      const top = mainStack(store.getState().nav)[1];
      return top && [top.routeName, top.params ?? {}];
    },
  };
}

/** Of several controls with one name, the lowest on the page. */
async function press(name: string | RegExp, role = 'button') {
  // `getAllByRole` throws when nothing matches, so a missing control fails the test here. Taking
  // the last match makes "More" the button of the records and not that of the menu bar.
  const control = screen.getAllByRole(role, {name}).at(-1);
  if (control) fireEvent.press(control);
  await wait();
}

const requests = () => jest.mocked(sendRequest).mock.calls.map(([request]) => request);
const paths = () => requests().map(({api}) => api);

// The columns are the control, the route, its parameters and the replies that differ from
// `ANSWERS`. A null reply for the platforms must still open the game records, with an empty list.
test.each([
  ['Aisyah', 'editInfo', {}, {}],
  ['QR Code', 'qrcode', {}, {}],
  [/Wallet/, 'walletCurrency', {}, {}],
  [/Operations/, 'commonWeb', {url: 'https://example.com/report', type: 1}, {}],
  ['Bank account', 'bank', VERIFIED, {}],
  ['Bank account', 'bank', {}, {[REAL_NAME]: {...VERIFIED, UserIsRealNameStatus: 1}}],
  ['Top up', 'wallet', {}, {}],
  ['Withdraw', 'wallet', {inoutType: 1}, {}],
  ['Game Records', 'gameRecord', {type: true, list: ANSWERS[PLATFORMS]}, {}],
  ['Game Records', 'gameRecord', {type: true, list: []}, {[PLATFORMS]: null}],
  ['Ang Pao', 'redSend', {}, {}],
  ['Settings', 'setting', {}, {}],
  ['More', 'orderRecord', {}, {}],
  [/USD 25/, 'transferScanUpload', {...ANSWERS[ORDER], CreationDate: 'today', Url: 'proof', isHistory: true}, {}],
])('%s opens %s with %j', async (name, routeName, params, answers) => {
  const {pushed} = await open({}, answers);
  await press(name);
  expect(pushed()).toEqual([routeName, params]);
});

test.each(['Aisyah', /Wallet/, 'Top up', 'Ang Pao'])(
  'as long as the account could not be read, %s opens nothing that goes by its currency or its fields',
  async (name) => {
    const {pushed, store} = await open({Currency: ''});
    // A one-time reply goes before the standing one, so exactly the next request is refused. The
    // press must then end on the account request with nothing pushed; the second press gets a
    // currency, stores it and opens its page.
    jest.mocked(sendRequest).mockResolvedValueOnce({kind: 'envelope', envelope: {Status: 'E100'}});
    await press(name);
    expect([pushed(), paths().at(-1)]).toEqual([undefined, API_PATHS.API_GET_ACCOUNT_INFO]);
    jest.mocked(sendRequest).mockResolvedValueOnce(success({Currency: 'IDR'}));
    await press(name);
    expect([store.getState().user.Currency, pushed()]).toEqual(['IDR', expect.anything()]);
  },
);

// `objectContaining` is used because the record passed on holds more than the fields checked here.
test.each([
  ['More', 'transferRecord', {isRoot: true}],
  [/THB 70/, 'transferRecordDetail', expect.objectContaining({...RECORD, userCode: '1'})],
])('among the transactions %s opens %s', async (name, routeName, params) => {
  const {pushed} = await open();
  await press('Transaction', 'tab');
  await press(name);
  expect(pushed()).toEqual([routeName, params]);
});

// The same position means different things: entry 1 is the real-name page for the player but
// settings for the top-level agent.
test.each([
  [{}, 1, ['realNameExamine', VERIFIED]],
  [TOP_AGENT, 1, ['setting', {}]],
])('the menu of %j opens by its entry %s', async (user, index, opened) => {
  const {pushed} = await open(user);
  fireEvent.press(screen.getByLabelText('More'));
  // The third argument of `showPopMenu` is the callback that takes the chosen index.
  act(() => showMenu.mock.lastCall?.[2]?.(index));
  await wait();
  expect(pushed()).toEqual(opened);
});

// The first three requests come from opening, and the next three from one press each. A request
// without `loading` is counted as true, so only the order's details, asked for by the user's own
// press, may block the page.
test('the lists are asked for three rows of every currency, quietly', async () => {
  await open();
  await press('Transaction', 'tab');
  await press('Order', 'tab');
  await press(/USD 25/);
  const sent = requests().map(({api, body, loading = true}) => [api, asRecord(body), loading]);
  const latest = {Row: 1, PageSize: 3, Currency: ''};
  expect(sent).toEqual([
    [ORDERS, latest, false],
    [SUMMARY, {Currency: 'MYR'}, false],
    [REPORT, undefined, false],
    [TRANSACTIONS, {...latest, TransactionType: [0], ActionDate: '2025-03', Id: 0}, false],
    [ORDERS, latest, false],
    [ORDER, {FlowNumber: 'O7', IsQueryInProgress: true, ActionDate: '', LanguageCode: 'en'}, true],
  ]);
});

const OTHER_TAB = [jumpToTab('games'), jumpToTab('my')];
/**
 * Two pages on and two off. The first pop still leaves a page above the tab, so just the second is
 * a return, and the expected list holds one extra round, not two.
 */
const PUSHED_SCREEN = [pushRoute('wallet'), pushRoute('bank'), popRoute(), popRoute()];

// The expected paths include the three requests of opening. In the last row the pop leads to the
// games tab, so nothing is added.
test.each([
  ['a player from another tab', {}, OTHER_TAB, [ORDERS, SUMMARY, REPORT, ORDERS, SUMMARY, REPORT]],
  ['a player from pushed screens', {}, PUSHED_SCREEN, [ORDERS, SUMMARY, REPORT, ORDERS, SUMMARY, REPORT]],
  [
    'a top-level agent from pushed screens',
    TOP_AGENT,
    PUSHED_SCREEN,
    [TRANSACTIONS, SUMMARY, REPORT, TRANSACTIONS, SUMMARY, REPORT],
  ],
  [
    'nobody, from a screen to another tab',
    {},
    [jumpToTab('games'), pushRoute('wallet'), popRoute()],
    [ORDERS, SUMMARY, REPORT],
  ],
])('the return of %s reads again, and draws nothing that is unchanged', async (_, user, actions, read) => {
  const {store, steps} = await open(user);
  // Opening has drawn the page already; from here on, only drawings caused by the steps count.
  drawing.mockClear();
  await steps(...actions);
  expect(paths()).toEqual(read);
  expect(drawing).not.toHaveBeenCalled();
  // The summary's reply says USD, and it must not overwrite the currency of the account.
  expect(store.getState().user.Currency).toBe('MYR');
});

test('a report that could not be read comes by itself', async () => {
  await open({}, {[REPORT]: REFUSED});
  expect(screen.queryByText('3.00')).toBeNull();
  // From here the report succeeds, so the figure can only come from a request that the page makes
  // unprompted within the wait.
  jest.mocked(sendRequest).mockImplementation(async ({api}) => success(ANSWERS[api as keyof typeof ANSWERS]));
  await wait(5000);
  expect(screen.getByText('3.00')).toBeTruthy();
});

test.each([null, {UserReport: null}])('the report %j is one of zeros, and is not asked for again', async (report) => {
  await open({}, {[REPORT]: report});
  // The two player counts match "0" exactly; the amount is drawn with decimals and does not match.
  expect(screen.getAllByText('0')).toHaveLength(2);
  await wait(60_000);
  expect(paths().filter((path) => path === REPORT)).toHaveLength(1);
});

// The second column picks the way back: waiting, or the retry button. The third is how the orders
// fail on the attempts after the first.
test.each<[string, string, unknown]>([
  ['a refusal', 'by themselves', REFUSED],
  ['a refusal', 'at a press', REFUSED],
  ['a stale token', 'by themselves', {kind: 'envelope', envelope: {Status: 'R100'}}],
])('after %s the orders come %s', async (_, way, refusal) => {
  await open({}, {[ORDERS]: REFUSED});
  // The mock looks into this object at each call, so deleting the entry later is enough to let the
  // orders through. The token path stays refused in every case.
  const answers: Partial<Record<string, unknown>> = {[ORDERS]: refusal, [API_PATHS.API_ORDER_TOKEN]: REFUSED};
  jest
    .mocked(sendRequest)
    .mockImplementation(
      async ({api}) =>
        (answers[api] ?? success(ANSWERS[api as keyof typeof ANSWERS])) as Awaited<ReturnType<typeof sendRequest>>,
    );
  await wait(5000);
  expect(screen.queryByText(/USD 25/)).toBeNull();
  delete answers[ORDERS];
  if (way === 'at a press') await press('Click to retry');
  else await wait(60_000);
  expect(screen.getByRole('button', {name: /USD 25/})).toBeTruthy();
});

// With no `ParentLevel` the agent starts as a top-level one and sees transactions; level 2 makes
// the page read the orders without a press.
test('an agent who turns out to be a sub-agent gets their orders', async () => {
  const {steps} = await open({UserType: 1});
  await steps({type: ACTION_TYPES.APP_GET_USER, payload: {ParentLevel: 2}});
  expect(screen.getByRole('button', {name: /USD 25/})).toBeTruthy();
});

test('a slow answer does not replace that of a later request', async () => {
  await open();
  // The promise's executor runs at once and puts its release into this variable. The first press
  // is left hanging while the second is answered with 12; releasing 11 last must not replace it.
  let answerLate = () => {};
  jest
    .mocked(sendRequest)
    .mockReturnValueOnce(new Promise((resolve) => (answerLate = () => resolve(success(ordersOf(11))))))
    .mockResolvedValueOnce(success(ordersOf(12)));
  await press('Order', 'tab');
  await press('Order', 'tab');
  answerLate();
  await wait();
  expect(screen.getByRole('button', {name: /USD 12/})).toBeTruthy();
});
