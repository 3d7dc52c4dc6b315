import fc from 'fast-check';
import type {Component} from 'react';
import {afterMoment, PIN_MODES} from '@/components/pin/pinEntry';
import {holdTimers, later, STORIES_TIMEOUT_MS, tellStories} from '@/core/basics/storiesForTests';
import {LocalDbService} from '@/core/database/localDbService';
import {popRoute, pushRoute, resetTo} from '@/core/navigation/navActions';
import type {NavRoute} from '@/core/navigation/navState';
import {canGoBack, currentPath, isInGame, isOpen, mainStack} from '@/core/navigation/navUtil';
import {addAlert} from '@/core/navigation/screenAlerts';
import {ScreenTimers} from '@/core/navigation/screenTimers';
import {API_PATHS} from '@/core/network/apiPaths';
import {compareClocks} from '@/core/network/platformClock';
import type {AlertOptions} from '@/core/overlay/AlertDialog';
import {Loading} from '@/core/overlay/Loading';
import {overlay} from '@/core/overlay/overlay';
import {Toast} from '@/core/overlay/Toast';
import {leaveSession} from '@/core/session/doLogout';
import type {AppStore} from '@/core/store/state';
import {makeStore} from '@/core/store/storeForTests';
import {Writer} from '@/domain/chat/Writer';
import {takeMainCurrency} from '@/domain/wallet/walletCalls';
import {connectionsAreSound, isInFront, msInFront} from '@/platform/device/appState';
import {completeSignIn} from '@/screens/account/completeSignIn';
import {Notices} from '@/screens/home/notices/Notices';
import {PushType} from '@/screens/home/pushTypes';
import {Books, tokenOf, type Booking, type Habits, type ListMood, type Mishap, type Purchase} from './booksForTests';
import {draw, FORMS, pressDone, type Form, type FormName, type OpenScreen, watchReadings} from './formsForTests';
import {readLedgers} from './ledger';
import {followAllPayments} from './paymentKinds';
import {paymentText} from './paymentTexts';

/** A minute before a year ends, by the platform's clock. */
const START = Date.parse('2025-12-31T15:59:00Z');
const [SECOND, MINUTE, HOUR] = [1000, 60_000, 3_600_000];
const DAY = 24 * HOUR;

type OpenForm = Form & {
  number: number;
  name: FormName;
  route: NavRoute;
  amount: number;
  /** The question, or the message, that lies over the form. */
  dialog?: AlertOptions;
  asksForPin: boolean;
  /** Takes back the PIN that the keypad is about to hand over. */
  takeBackPin?: () => void;
  /** When the user has confirmed to pay although an earlier payment may have gone through. */
  warnedAt?: number;
  /** Has what it shows by now read, until the function that it returns is called. */
  read: () => () => void;
  close: () => void;
};

const WARNINGS = [paymentText('payAgain'), paymentText('cannotTell')];

const DRAWING_MS = 16;
/** What is gone or covered sooner was not seen. */
const GLANCE_MS = 400;

function closeOld({payment, pin}: Form) {
  if (!payment.hasNews()) return;
  pin.close();
  payment.closeQuestion();
}

type Consent = Omit<Purchase, 'currency'> & {at: number; warnedAt?: number; isSpent?: boolean};

/** So long a user reckons with what he has pressed. */
const LONGEST_WAIT = 2 * MINUTE;

const DIALOG = 'containerAlert';
const dialogs = () => overlay.getEntries().filter(({level}) => level === DIALOG);
const isDialogOpen = () => dialogs().length > 0;
const closeDialogs = () => dialogs().forEach(({id}) => overlay.remove(id));

/** A phone, its user and the platform. It notes each fault that it sees. */
class Life {
  readonly faults: string[] = [];
  private readonly books: Books;
  private readonly disk = new Map<string, string>();
  private readonly consents = new Map<string, Consent>();
  private store: AppStore = makeStore();
  private forms: OpenForm[] = [];
  private shownRoutes = new Set<string>();
  private user = '1';
  private sessions = 0;
  private formsOpened = 0;
  private needsPin = true;
  private readonly timers = holdTimers(() => !isInFront());

  constructor(habits?: Habits) {
    this.books = new Books((purchase) => this.receive(purchase), habits);
    globalThis.fetch = this.books.fetch as typeof fetch;
    // As on an iPhone.
    jest
      .mocked(connectionsAreSound)
      .mockImplementation(() => new Promise((resolve) => later(resolve, Math.max(0, SECOND - msInFront()))));
    jest.spyOn(Toast, 'showSuccess').mockImplementation(({title}) => this.hear(title));
    jest.spyOn(Toast, 'showError').mockReturnValue();
    jest.spyOn(LocalDbService, 'setLedgers').mockImplementation((user, payments) => {
      if (user) this.disk.set(user, JSON.stringify(payments));
      return true;
    });
    jest
      .spyOn(LocalDbService, 'getLedgers')
      .mockImplementation((user) => JSON.parse(this.disk.get(user) ?? '{}') as never);
    const hand = (writer: Writer, id: string) => this.show(Number(id), writer['chat'].id);
    jest.spyOn(Writer.prototype, 'redPacket').mockImplementation(function (this: Writer, {id}) {
      hand(this, id);
    });
    this.startApp();
  }

  // What the phone does.

  startApp() {
    this.look();
    const now = Date.now();
    // Also turns the clock back.
    this.timers.forgetAll();
    jest.setSystemTime(now);
    this.books.noteDeath();
    Loading.hidden(true);
    closeDialogs();
    compareClocks(new Date(this.books.now).toUTCString(), Date.now());
    this.putInFront(true, -Infinity);
    this.needsPin = !this.needsPin;
    const {needsPin} = this;
    this.store = makeStore({
      app: {IsVerifyWithdrawalPaymentCode: needsPin, IsVerifyUsdtWithdrawalPaymentCode: needsPin},
    });
    this.forms = [];
    this.shownRoutes.clear();
    this.store.subscribe(() => {
      this.closeForms();
      later(() => this.look(), GLANCE_MS);
      // What the keypad does when it is drawn again.
      later(() => this.forms.forEach(closeOld), DRAWING_MS);
    });
    // As a silent login does.
    this.store.dispatch({type: 'APP_LOGIN', payload: this.nextLogin()});
    this.store.dispatch(resetTo('tab'));
    this.startSession();
  }

  async signIn(user: string) {
    const {dispatch} = this.store;
    this.user = user;
    dispatch(leaveSession());
    await dispatch(completeSignIn(this.nextLogin(), {account: user, password: '', isRemember: false}));
    this.startSession();
  }

  private nextLogin() {
    const {user} = this;
    return {
      Code: user,
      UID: user,
      UserType: 4,
      BandingType: 0,
      Currency: this.books.mainCurrency,
      OrderToken: user,
      IsSettingServicePassWord: true,
      Token: tokenOf(user, ++this.sessions),
    };
  }

  private startSession() {
    const {dispatch} = this.store;
    dispatch({type: 'APP_GET_WALLET_INFO', payload: {CashBalance: 9000, IsSettingServicePassWord: true}});
    dispatch(readLedgers());
    this.reconnect();
  }

  reconnect() {
    this.store.dispatch(followAllPayments());
  }

  private putInFront(is: boolean, since = performance.now()) {
    this.look();
    later(() => this.look(), GLANCE_MS);
    jest.mocked(isInFront).mockReturnValue(is);
    jest.mocked(msInFront).mockImplementation(() => (is ? performance.now() - since : 0));
    if (is) this.timers.runDue();
  }

  /** He closes what lies above his page. */
  async returnToApp(pause = SECOND) {
    this.look();
    if (isInFront() && !isDialogOpen()) return;
    if (!isInFront()) this.putInFront(true);
    closeDialogs();
    await this.wait(pause);
    this.look();
  }

  /** Above the whole app. What it covers has been seen. */
  private showDialog() {
    this.look();
    overlay.show(DIALOG, null);
  }

  /** The phone hands it over a moment after the app has come to the front. */
  private async tapNotice(type: number) {
    this.putInFront(false);
    await this.wait(SECOND);
    this.putInFront(true);
    await this.wait(300);
    const view = {showAlert() {}, isAlertShown: () => false, showInfo() {}, showReward() {}};
    new Notices(this.store, view, () => {}).onOpened({data: {PushType: type}, isAppInFocus: false});
    await this.wait(SECOND);
  }

  setClock(by: number) {
    this.books.lead += by;
    jest.setSystemTime(Date.now() + by);
  }

  // What its user does.

  async press(name: FormName, amount: number) {
    if (Loading.isHeld() || isInGame(this.store.getState().nav)) return;
    await this.returnToApp();
    const form = this.top?.name === name ? this.top : this.open(name);
    const stopReading = form.read();
    // The form reads its terms while he types. Two payments in one moment would be beyond the platform's clocks.
    await this.wait(2 * this.books.latency + 6 * SECOND);
    stopReading();
    if (this.top === form) await this.submit(form, amount);
  }

  /** He has seen nothing happen. */
  async pressAgain() {
    await this.returnToApp(100);
    if (this.top?.amount) await this.submit(this.top, this.top.amount);
  }

  private async submit(form: OpenForm, amount: number) {
    if (form.dialog || form.asksForPin) return;
    Object.assign(form, {amount, warnedAt: undefined});
    this.consent(form, this.paysWithoutPin(form));
    form.pay(amount);
    await this.wait(500);
  }

  async answer(isYes: boolean) {
    await this.returnToApp();
    const {top: form} = this;
    const {dialog} = form ?? {};
    if (!form || !dialog) return;
    form.dialog = undefined;
    if (!isYes) return dialog.cancelAction?.();
    // The fee is confirmed after it.
    if (WARNINGS.includes(dialog.title ?? '')) form.warnedAt = this.books.now;
    this.consent(form, this.paysWithoutPin(form));
    dialog.confirmAction?.();
    await this.wait(500);
  }

  async enterPin(patience = SECOND) {
    await this.returnToApp();
    const {top: form} = this;
    if (!form?.asksForPin) return;
    // Six digits take their time.
    await this.wait(3000);
    if (this.top !== form || !form.asksForPin) return;
    form.asksForPin = false;
    this.consent(form, true);
    form.takeBackPin = afterMoment(() => form.pin.keypad.callback('246810', PIN_MODES.verify));
    await this.wait(patience);
  }

  async back() {
    await this.returnToApp();
    const {top: form} = this;
    if (form?.dialog) form.dialog = undefined;
    else if (form?.asksForPin) form.asksForPin = false;
    else if (canGoBack(this.store.getState().nav)) {
      // As on Android: the request goes on.
      Loading.hidden(true);
      if (!pressDone(this.front, this.store.dispatch)) this.store.dispatch(popRoute());
      await this.wait(SECOND);
    }
  }

  async wait(ms: number) {
    await jest.advanceTimersByTimeAsync(ms);
  }

  // What the world does.

  set(change: Partial<Pick<Books, 'isOnline' | 'latency' | 'mood' | 'mishap'>>) {
    Object.assign(this.books, change);
  }

  async change(event: Steps['phone']) {
    if (event === 'is killed') this.startApp();
    if (event === 'is put away') this.putInFront(false);
    if (event === 'sleeps') await this.sleep();
    if (event === 'reconnects') this.reconnect();
    if (event === 'shows a dialog') this.showDialog();
    if (event === 'is taken up by a notice') await this.tapNotice(PushType.chat);
    if (UNATTENDED.includes(event)) return;
    await this.returnToApp();
    if (event === 'opens a link') this.store.dispatch(pushRoute('redReceiveCode', {}));
    if (event === 'gets another user') await this.signIn(this.user === '1' ? '2' : '1');
    if (event === 'is left for another') await this.payElsewhere();
    if (event === 'asks for the password') await this.signIn(this.user);
    // The rest takes a press.
    if (Loading.isHeld()) return;
    if (event === 'gets another currency') this.switchCurrency();
    if (event === 'opens a game') this.store.dispatch({type: 'Navigation/PUSH', routeName: 'game'});
  }

  /** What was sent travels on. The stopwatch stands. */
  private async sleep() {
    this.books.deliver();
    await this.wait(0);
    jest.setSystemTime(Date.now() + HOUR);
  }

  /** Signing in there ends the session here. */
  private async payElsewhere() {
    const {user} = this;
    this.store.dispatch(leaveSession());
    // What he pays on both within a minute, by clocks that may be some seconds apart, can't be told apart.
    await this.wait(MINUTE + 5 * SECOND);
    for (const name of ['transfer to A', 'packet to Q'] as const) {
      const {api, payee} = FORMS[name];
      const booking = this.books.book({user, api, payee, amount: 5, currency: this.books.mainCurrency});
      Object.assign(booking, {isElsewhere: true});
    }
    await this.wait(MINUTE + 5 * SECOND);
    await this.signIn(user);
  }

  switchCurrency() {
    this.books.mainCurrency = this.books.mainCurrency === 'MYR' ? 'IDR' : 'MYR';
    this.store.dispatch(takeMainCurrency(this.books.mainCurrency));
  }

  /** The network is back, and every user looks. */
  async end() {
    await this.returnToApp();
    this.set({isOnline: true, latency: 50, mood: 'reads', mishap: undefined});
    await this.wait(2 * MINUTE);
    // Packets are listed only in the currency in which they were paid.
    for (const user of ['1', '2', '2', '1']) {
      this.switchCurrency();
      await this.signIn(user);
      await this.wait(20 * SECOND);
      // The next page opens once he has left this one.
      while (pressDone(this.front, this.store.dispatch)) await this.wait(5 * SECOND);
    }
    const missing = this.books.bookings.filter(({isShown, isElsewhere}) => !isShown && !isElsewhere);
    missing.forEach((booking) => this.faults.push(`Never shown: ${JSON.stringify(booking)}`));

    // Nor does a payment hang on a list for good.
    this.set({mood: 'refuses'});
    for (const user of ['1', '3']) {
      await this.signIn(user);
      for (const name of ['withdrawal', 'transfer to A'] as const) {
        const before = this.books.bookings.length;
        await this.press(name, 3);
        await this.answer(true);
        await this.enterPin();
        await this.wait(SECOND);
        if (this.books.bookings.length !== before + 1) this.faults.push(`Refused for good: ${name}`);
      }
    }
  }

  /** The form that the user can reach. */
  private get top() {
    if (Loading.isHeld()) return undefined;
    return this.forms.find(({route}) => route.key === this.front.key);
  }

  private get front() {
    return currentPath(this.store.getState().nav).at(-1)!;
  }

  private open(name: FormName): OpenForm {
    const {store} = this;
    const {dispatch} = store;
    const number = ++this.formsOpened;
    const timers = new ScreenTimers();
    const closings = [timers.open()];
    let read = () => () => {};
    const sight: Pick<OpenForm, 'dialog' | 'asksForPin' | 'takeBackPin' | 'warnedAt' | 'amount'> = {
      asksForPin: false,
      amount: 0,
    };
    const openScreen: OpenScreen = (screenClass, routeName, params) => {
      dispatch({type: 'Navigation/PUSH', routeName, params});
      const route = currentPath(store.getState().nav).at(-1);
      const select = () => screenClass.select?.(store.getState());
      const props = () => ({...select(), route, params, theme: 'normal', dispatch, timers}) as never;
      const show = (dialog: AlertOptions) => {
        sight.dialog = dialog;
        for (const each of this.books.bookings) each.isExplained ||= each.form === number;
      };
      closings.push(addAlert(screenClass, {show, hide: () => (sight.dialog = undefined)}));
      const screen = draw(new screenClass(props()), props);
      read = () => watchReadings(screen as Component, dispatch);
      return screen;
    };
    const form = FORMS[name].open(openScreen);
    const hidden = () => {
      sight.asksForPin = false;
      sight.takeBackPin?.();
    };
    const keypad = {show: () => void (sight.asksForPin = true), hidden};
    form.pin.keypad.ref.current = keypad;
    form.payment.prepare();
    const route = currentPath(store.getState().nav).at(-1)!;
    const opened = Object.assign(sight, form, {
      number,
      name,
      route,
      read,
      close: () => closings.forEach((close) => close()),
    });
    this.forms.push(opened);
    return opened;
  }

  private paysWithoutPin({name}: OpenForm) {
    return !this.needsPin && FORMS[name].api === API_PATHS.API_WITHDRAW;
  }

  private purchaseOf({name, amount, number: form}: OpenForm): Omit<Purchase, 'currency'> {
    const {api, payee} = FORMS[name];
    return {user: this.user, api, payee, amount: name === 'credit back from A' ? -amount : amount, form};
  }

  private consent(form: OpenForm, isGiven: boolean) {
    const purchase = this.purchaseOf(form);
    const {now: at} = this.books;
    if (isGiven) this.consents.set(purchase.user + purchase.api, {...purchase, at, warnedAt: form.warnedAt});
  }

  /** Judges a payment as it comes to the platform. */
  private receive(purchase: Purchase) {
    const {user, api, payee, amount} = purchase;
    const consent = this.consents.get(user + api);
    const isMeant = consent?.payee === payee && consent.amount === amount;
    if (!isMeant || consent.isSpent) this.faults.push(`Paid without being asked to: ${api} ${payee} ${amount}`);
    else if (this.books.now - consent.at > LONGEST_WAIT) this.faults.push(`Paid long after the press: ${api}`);
    const isUnknown = (booking: Booking) =>
      booking.user === user && booking.api === api && !booking.isShown && !booking.isAccepted && !booking.isElsewhere;
    const unknown = this.books.bookings.filter(isUnknown);
    // The warning holds for as long as the platform tells no more.
    const toldAt = consent?.warnedAt && Math.max(consent.warnedAt, this.books.silentAt);
    const isWarned = this.books.now - (toldAt ?? -Infinity) < LONGEST_WAIT;
    if (unknown.length && !isWarned) this.faults.push(`Paid again without a warning: ${api}`);
    if (consent) consent.isSpent = true;
    purchase.form = consent?.form;
  }

  /** Nobody takes for an earlier payment what he has just made on the form before him. */
  private hear(text?: string) {
    if (text !== paymentText('earlier')) return;
    const below = mainStack(this.store.getState().nav).at(-2);
    const form = this.forms.find(({route}) => route.key === below?.key);
    const booking = this.books.bookings.find(({id}) => id === this.shownPayment);
    if (form && booking?.form === form.number && !booking.isExplained)
      this.faults.push(`Shown as an earlier one: ${JSON.stringify(booking)}`);
  }

  private show(id: number, chatId?: string) {
    const booking = this.books.bookings.find((each) => each.id === id);
    if (!booking) return this.faults.push(`Shown, but never booked: ${id}`);
    if (booking.isElsewhere) this.faults.push(`Paid by another phone: ${JSON.stringify(booking)}`);
    if (booking.isShown) this.faults.push(`Shown twice: ${JSON.stringify(booking)}`);
    if (chatId && chatId !== booking.payee) this.faults.push(`In a wrong chat: ${JSON.stringify(booking)}`);
    booking.isShown = true;
    if (!this.consents.get(booking.user + booking.api)?.warnedAt) return;
    for (const each of this.books.bookings) each.isAccepted ||= each.api === booking.api && each.user === booking.user;
  }

  private look() {
    const {nav} = this.store.getState();
    const {key} = this.front;
    const isSeen = isInFront() && !isDialogOpen() && !isInGame(nav);
    if (isSeen && !this.shownRoutes.has(key)) {
      this.shownRoutes.add(key);
      if (this.shownPayment !== undefined) this.show(this.shownPayment);
    }
  }

  /** The number of the payment that the page in front tells of. */
  private get shownPayment() {
    const {FlowNumber, TransferAmount} = (this.front.params ?? {}) as Partial<Record<string, string>>;
    if (FlowNumber) return Number(FlowNumber.slice(1));
    if (!TransferAmount) return undefined;
    // A withdrawal's page names an order, and need not.
    const isIt = ({user, api, amount, isShown}: Booking) =>
      user === this.user && api === API_PATHS.API_WITHDRAW && amount === Number(TransferAmount) && !isShown;
    return this.books.bookings.find(isIt)?.id ?? 0;
  }

  private closeForms() {
    const {nav} = this.store.getState();
    this.forms = this.forms.filter((form) => {
      const stays = isOpen(nav, ({key}) => key === form.route.key);
      if (!stays) form.close();
      return stays;
    });
  }
}

const names = fc.constantFrom(...(Object.keys(FORMS) as FormName[]));
const amount = fc.constantFrom(5, 8);
const MISHAPS: Mishap[] = [
  'never arrives',
  'answer is lost',
  'answer is late',
  'never answered',
  'repeated below',
  'refused',
  'stale',
];
const MOODS: ListMood[] = ['reads', 'refuses', 'is silent', 'lags'];

const EVENTS = [
  'is killed',
  'is put away',
  'sleeps',
  'reconnects',
  'shows a dialog',
  'is taken up by a notice',
  'opens a link',
  'opens a game',
  'gets another user',
  'gets another currency',
  'is left for another',
  'asks for the password',
] as const;

/** Nobody need hold the phone. */
const UNATTENDED: readonly (typeof EVENTS)[number][] = [
  'is killed',
  'is put away',
  'sleeps',
  'reconnects',
  'shows a dialog',
  'is taken up by a notice',
];

const steps = {
  /** A whole payment, up to the moment at which it goes out, and what happens to the app on the way of its answer. */
  pay: fc.record({
    form: names,
    amount,
    isSure: fc.boolean(),
    mishap: fc.option(fc.constantFrom(...MISHAPS)),
    interruption: fc.option(
      fc.record({
        after: fc.constantFrom(50, 550, 650, 5500),
        event: fc.constantFrom('is killed', 'is put away', 'shows a dialog', 'is taken up by a notice'),
      }),
      {freq: 5},
    ),
  }),
  press: fc.record({form: names, amount}),
  pressAgain: fc.constant(null),
  answer: fc.boolean(),
  enterPin: fc.constant(null),
  back: fc.constant(null),
  wait: fc.constantFrom(SECOND, 10 * SECOND, MINUTE, 9 * HOUR, DAY),
  network: fc.constantFrom('good', 'slow', 'gone'),
  list: fc.constantFrom(...MOODS),
  phone: fc.constantFrom(...EVENTS),
  clock: fc.constantFrom(-HOUR, -4 * SECOND, 4 * SECOND, HOUR),
  /** The first in a story holds from its start. */
  habits: fc.record({lead: fc.constantFrom(-2 * SECOND, 0, 2 * SECOND), addsFee: fc.boolean()}),
};
type Steps = {[Name in keyof typeof steps]: (typeof steps)[Name] extends fc.Arbitrary<infer Value> ? Value : never};

const LATENCIES = {good: 50, slow: 2000, gone: 50} as const;

const deeds: {[Name in keyof Steps]: (life: Life, step: Steps[Name]) => Promise<void> | void} = {
  async pay(life, {form, amount, isSure, mishap, interruption}) {
    life.set({mishap: mishap ?? undefined});
    await life.press(form, amount);
    // He may be asked about an earlier payment, and then about the fee.
    await life.answer(isSure);
    await life.answer(isSure);
    await life.enterPin(interruption?.after);
    if (interruption) await life.change(interruption.event);
  },
  press: (life, {form, amount}) => life.press(form, amount),
  pressAgain: (life) => life.pressAgain(),
  answer: (life, isYes) => life.answer(isYes),
  enterPin: (life) => life.enterPin(),
  back: (life) => life.back(),
  wait: (life, ms) => life.wait(ms),
  network: (life, state) => life.set({isOnline: state !== 'gone', latency: LATENCIES[state as 'good']}),
  list: (life, mood) => life.set({mood}),
  phone: (life, event) => life.change(event),
  clock: (life, by) => life.setClock(by),
  habits: () => {},
};

const step = fc.oneof(
  {weight: 6, arbitrary: fc.record({pay: steps.pay})},
  ...Object.entries(steps).map(([name, value]) => fc.record({[name]: value as fc.Arbitrary<unknown>})),
);

async function live(story: Partial<Steps>[]) {
  jest.useFakeTimers({now: START});
  const life = new Life(story.find(({habits}) => habits)?.habits);
  for (const each of story) {
    for (const [name, value] of Object.entries(each)) await deeds[name as 'wait'](life, value as number);
    expect(life.faults).toEqual([]);
  }
  await life.end();
  expect(life.faults).toEqual([]);
}

const pay = (
  form: FormName,
  amount: 5 | 8,
  mishap: Mishap | null,
  interruption: Steps['pay']['interruption'] = null,
) => ({
  pay: {form, amount, isSure: true, mishap, interruption},
});

test.each<[string, Partial<Steps>[]]>([
  [
    'one in a currency whose list can not be read hides no other',
    [
      {list: 'refuses'},
      pay('packet to P', 5, 'answer is lost'),
      {phone: 'gets another currency'},
      pay('packet to Q', 8, 'never arrives'),
    ],
  ],
  [
    'one that is found during a game is shown after it',
    [
      {list: 'refuses'},
      pay('transfer to A', 5, 'answer is lost'),
      {phone: 'opens a game'},
      {list: 'reads'},
      {wait: MINUTE},
    ],
  ],
  [
    'two that are found together are seen one after the other',
    [
      {list: 'refuses'},
      pay('transfer to A', 5, 'answer is lost'),
      pay('cash for the kiosk', 5, 'answer is lost'),
      {list: 'reads'},
      {phone: 'reconnects'},
      {wait: SECOND},
      {back: null},
    ],
  ],
  ['one is no refused one where the browser has sent it twice', [pay('transfer to A', 5, 'repeated below')]],
  [
    'one that went out after a sleep is still found after the next sign-in',
    [
      {press: {form: 'transfer to A', amount: 5}},
      {phone: 'sleeps'},
      {list: 'refuses'},
      {network: 'slow'},
      {enterPin: null},
      {phone: 'is killed'},
      {phone: 'asks for the password'},
    ],
  ],
  [
    'one that the list shows only hours later is still found',
    [{list: 'lags'}, pay('transfer to A', 5, 'answer is lost'), {wait: 9 * HOUR}],
  ],
  [
    'one is found where the platform dates its records late, or early',
    [{habits: {lead: -2 * SECOND, addsFee: false}}, pay('transfer to A', 5, 'answer is lost')],
  ],
  [
    'a charged withdrawal is found where it is listed with its fee',
    [{habits: {lead: 0, addsFee: true}}, pay('withdrawal', 8, 'answer is lost')],
  ],
  [
    'one in USDT is not taken for one to a bank',
    [pay('withdrawal in USDT', 5, 'never arrives'), pay('withdrawal', 5, null), {wait: MINUTE}],
  ],
  [
    'one in USDT is not taken for one to a bank where the records are dated late',
    [
      {habits: {lead: -5 * SECOND, addsFee: false}},
      pay('withdrawal in USDT', 5, 'never arrives'),
      pay('withdrawal', 5, null),
      {wait: MINUTE},
    ],
  ],
  [
    'one that never arrived takes none of hours later where the records are dated late',
    [
      {habits: {lead: -5 * SECOND, addsFee: false}},
      pay('packet to P', 5, 'never arrives'),
      {wait: 9 * HOUR},
      pay('packet to Q', 5, 'answer is lost'),
    ],
  ],
  [
    'one that went out a day after the platform had last answered is not forgotten at the first look',
    [
      {press: {form: 'transfer to A', amount: 5}},
      ...Array<Partial<Steps>>(25).fill({phone: 'sleeps'}),
      {list: 'lags'},
      {network: 'slow'},
      {enterPin: null},
      {phone: 'is killed'},
      {wait: MINUTE},
    ],
  ],
])('of the payments without an answer, %s', (_, story) => live(story));

test.each<[string, Partial<Steps>[]]>([
  [
    'during a game, below which its page has opened',
    [
      pay('transfer to A', 5, 'answer is late'),
      {back: null},
      {phone: 'opens a game'},
      {wait: MINUTE},
      {phone: 'is killed'},
    ],
  ],
  // At every other start a withdrawal takes the PIN.
  ['as its answer comes', [{phone: 'is killed'}, pay('withdrawal', 5, null, {after: 650, event: 'is killed'})]],
  [
    'after it was put away before the answer',
    [pay('transfer to A', 5, null, {after: 550, event: 'is put away'}), {wait: SECOND}, {phone: 'is killed'}],
  ],
  [
    'after a notice has led its user away',
    [pay('transfer to A', 5, null, {after: 550, event: 'is taken up by a notice'}), {phone: 'is killed'}],
  ],
  [
    'while it was put away, with a packet that was found as well',
    [
      {list: 'refuses'},
      pay('transfer to A', 5, 'answer is lost'),
      pay('packet to P', 5, 'answer is lost'),
      {phone: 'is put away'},
      {list: 'reads'},
      {phone: 'reconnects'},
      {wait: SECOND},
      {phone: 'is killed'},
    ],
  ],
])('a payment is shown at the next start where the app is ended %s', (_, story) => live(story));

test.each<[string, Partial<Steps>[]]>([
  [
    'whose PIN had just been typed',
    [pay('transfer to A', 5, null, {after: 50, event: 'is put away'}), {wait: 9 * HOUR}],
  ],
  ['that needed a fresh order token', [{network: 'slow'}, pay('transfer to A', 5, 'stale'), {phone: 'sleeps'}]],
  [
    'that was about to be made once more',
    [
      {list: 'refuses'},
      pay('transfer to A', 5, 'answer is lost'),
      {answer: true},
      {press: {form: 'transfer to A', amount: 5}},
      {answer: true},
      {phone: 'is put away'},
      {wait: 9 * HOUR},
      {list: 'reads'},
      {enterPin: null},
    ],
  ],
  [
    'that was about to go out',
    [pay('transfer to A', 5, 'stale', {after: 550, event: 'is put away'}), {wait: 1500}, {phone: 'sleeps'}],
  ],
])('a payment %s when its user left does not go out hours later', (_, story) => live(story));

test.each<[string, Partial<Steps>[]]>([
  [
    'is pressed again once a dialog has gone',
    [pay('transfer to A', 5, null, {after: 550, event: 'shows a dialog'}), {wait: 1200}, {pressAgain: null}],
  ],
  [
    'is looked for as its user comes back',
    [
      pay('transfer to A', 5, 'repeated below', {after: 550, event: 'is put away'}),
      {phone: 'reconnects'},
      {enterPin: null},
    ],
  ],
])('a payment that %s is shown as the one that was just made', (_, story) => live(story));

test(
  'every payment is paid once for each time that its user meant it, and shown',
  () => tellStories(step, live, {stories: 200}),
  STORIES_TIMEOUT_MS,
);
