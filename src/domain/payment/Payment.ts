import {Draft} from '@/components/form/Draft';
import {stopwatch} from '@/core/basics/stopwatch';
import {APP_CONSTANTS} from '@/core/config/constants';
import type {BaseScreen} from '@/core/navigation/BaseScreen';
import {API_PATHS, type ApiPath} from '@/core/network/apiPaths';
import {callApi, failureCode, type Failure, type RequestDescription} from '@/core/network/callApi';
import {withOrderToken} from '@/core/network/orderToken';
import {earliestDate, latestDate} from '@/core/network/platformClock';
import type {PressGuard} from '@/core/network/PressGuard';
import {RESULT_CODES} from '@/core/network/resultCodes';
import {showFailure} from '@/core/network/showFailure';
import {ask, tell} from '@/core/overlay/alerts';
import {TIME_TO_READ, Toast} from '@/core/overlay/Toast';
import {forgetReadings} from '@/core/readings/Reading';
import type {AppDispatch} from '@/core/store/state';
import {ownText, resultText} from '@/i18n';
import {onceAttended} from './attended';
import {changeLedger, closeDoubt, ledgerOf, paymentGuard, type Doubt, type Ledger} from './ledger';
import type {Payer} from './payer';
import {LIST_PATIENCE_MS, numberOf, type PaymentReceipt} from './paymentLists';
import {paymentText, type PaymentTextName} from './paymentTexts';
import {REFUSED} from './refusals';
import {
  awaited,
  followPayments,
  readSeen,
  settlePayments,
  tellEarlier,
  type OpenResult,
  type PaymentKind,
} from './settlePayments';
import {newFlowNumber} from './signature';

/** `api` where a kind of payment has several. */
type Attempt = Pick<RequestDescription, 'safeHeader'> & {body: string; api?: ApiPath};

/** Runs once it is sure that the payment goes out. What it returns describes the request, and anew for each attempt. */
type Describe<Order> = (order: Order) => (FlowNumber: string) => Attempt;

/** Whether the platform answers at all. */
const reachPlatform = (then: () => void, failCatch: (failure: Failure) => void) =>
  callApi({
    api: API_PATHS.API_GET_ACCOUNT_INFO,
    patience: LIST_PATIENCE_MS,
    success: then,
    failCatch: (failure) => (typeof failure === 'string' ? failCatch(failure) : then()),
  });

/**
 * What a form pays. One payment of a kind goes out at a time, and none before it is known what became of the last or the
 * user has said that he means to pay again: the money may have moved although no answer came.
 *
 *     private readonly payment = new Payment(this, TRANSFER, () => this.restart());
 *     private submit = () => this.payment.begin(order, this.pin.ask);
 *     private pay = (pin: string) => this.payment.send((order) => (FlowNumber) => ({body: …}), this.showRefusal);
 *     <PaymentKeypad payment={this.payment} pin={this.pin} lines={(order) => …} />
 */
export class Payment<Order extends object, Receipt extends PaymentReceipt> {
  /** The form as it stood at the press. The keypad shows this and this is sent, whatever has been answered since. */
  readonly order = new Draft<Order | undefined>(undefined);
  private readonly guard: PressGuard;
  /** What was known of his payments when the user pressed. */
  private atPress: Ledger<Order>;
  /** The payments that the platform's list didn't show when the user was asked whether he means to pay again. */
  private missing: readonly Doubt[] = [];
  /** Runs since the platform was last asked what became of the payments in doubt. */
  private sinceLook = stopwatch();
  /** What the user was last asked. */
  private question?: PaymentTextName;
  private pressAgain = () => {};

  /** `restart` empties the form, which is from before a payment. Its balance goes by itself, as all readings do. */
  constructor(
    private readonly screen: Payer & Pick<BaseScreen, 'navReplace'>,
    readonly kind: PaymentKind<Order, Receipt>,
    private readonly restart: () => void,
  ) {
    this.guard = screen.props.dispatch(paymentGuard(kind.api));
    this.atPress = this.ledger;
  }

  /** For the form's opening: by the time that something goes out, it is known what was listed before. */
  readonly prepare = () => this.screen.props.dispatch(readSeen(this.kind));

  /** A payment was found since the press. What the form has asked or said by then is no longer true. */
  readonly hasNews = () => this.atPress.news !== this.ledger.news;

  readonly closeQuestion = () => this.screen.alert.hide?.();

  /** For the press of the button, with the form as it stands. */
  begin(order: Order, goOn: () => void) {
    // Nothing is paid from a form on its way out.
    if (this.screen.hasClosed()) return;
    this.guard.run((dispatch) => {
      this.pressAgain = () => this.begin(order, goOn);
      const start = () => this.start(order, goOn, dispatch);
      // One that the user has waived may have come by now.
      if (this.ledger.doubts.some(({state}) => state !== 'shown')) this.lookFirst(start, dispatch);
      else start();
    });
  }

  send<Data>(describe: Describe<Order>, refuse: (failure: Failure<Data>) => void) {
    const order = this.order.value;
    if (!order || this.screen.hasClosed()) return;
    if (this.hasNews()) return this.tellNews();
    // Another form may have paid since the press.
    if (this.isInDoubt(this.atPress.doubts)) return this.pressAgain();
    const isOld = this.isInDoubt() && this.sinceLook() > APP_CONSTANTS.HTTP_TIMEOUT;
    this.guard.run((dispatch) => {
      if (!isOld) return this.pay(order, describe(order), refuse, dispatch);
      // Since he was warned, the platform may have learned more. If it has not, nothing is asked twice.
      const goOn = () => this.guard.afterwards(() => this.send(describe, refuse));
      this.lookFirst(goOn, dispatch, this.question);
    });
  }

  private get ledger() {
    return this.screen.props.dispatch(ledgerOf<Order>(this.kind.api));
  }

  private isInDoubt(known: readonly Doubt[] = []) {
    return this.ledger.doubts.some((doubt) => !doubt.state && !known.includes(doubt));
  }

  /** Not by the `dispatch` of the press, whose guard would hold at each look. */
  private readonly follow = () => this.screen.props.dispatch(followPayments(this.kind));

  /** `answered` is the question to which the user has already said yes. */
  private lookFirst(start: () => void, dispatch: AppDispatch, answered?: PaymentTextName) {
    const judge = (question: PaymentTextName) => {
      // What was found may have taken the form's place.
      if (!this.screen.isOnTop()) return;
      if (!this.isInDoubt()) return start();
      const isAnswered = question === answered && !this.hasNews();
      this.atPress = this.ledger;
      this.missing = question === 'payAgain' ? this.ledger.doubts : [];
      this.ledger.doubts.forEach((doubt) => awaited.delete(doubt));
      this.sinceLook = stopwatch();
      this.question = question;
      if (isAnswered) return start();
      // Another question is a new press, which needs its own PIN: he may have been away for hours.
      if (answered) return this.guard.afterwards(this.pressAgain);
      ask(this.screen, paymentText(question, this.kind.api), () => (this.hasNews() ? this.tellNews() : start()));
    };
    const cannotTell = () => judge('cannotTell');
    dispatch(
      settlePayments(this.kind, {
        later: this.follow,
        then: () => judge('payAgain'),
        failCatch: (failure) =>
          typeof failure === 'string' ? dispatch(reachPlatform(cannotTell, showFailure)) : cannotTell(),
      }),
    );
  }

  private start(order: Order, goOn: () => void, dispatch: AppDispatch) {
    this.atPress = this.ledger;
    this.order.set(order);
    // Without knowing what was listed before, only the clock could tell this payment from others.
    if (this.ledger.seen === undefined) dispatch(readSeen(this.kind, true));
    else this.prepare();
    // A form without a PIN pays at once, which the guard allows only when it has let go.
    this.guard.afterwards(() => this.screen.isOnTop() && goOn());
  }

  private pay<Data>(
    order: Order,
    attempt: (FlowNumber: string) => Attempt,
    refuse: (failure: Failure<Data>) => void,
    dispatch: AppDispatch,
  ) {
    const {kind, ledger, missing} = this;
    const {api} = kind;
    /** That of the latest attempt. The platform has refused the one before. */
    let doubt: Doubt<Order>;
    /** Also where it has not gone out. */
    let isRefused = true;

    const finish = (receipt: Receipt | null) => {
      const accept = (each: Doubt): Doubt => (missing.includes(each) ? {state: 'accepted', ...each} : each);
      dispatch(changeLedger(api, ({doubts}) => ({doubts: doubts.map(accept)})));
      // Above another form it must not pass for what was pressed there.
      const show = this.screen.isOnTop() && kind.show(order, receipt, this.open);
      dispatch(show || tellEarlier(kind, order, receipt));
      this.guard.afterwards(() => this.screen.hasClosed() || this.restart());
    };
    const success = (receipt: Receipt | null) => {
      if (!kind.show(order, receipt, this.open)) return fail('HttpConnectError');
      isRefused = false;
      const tellPaid = () => dispatch(closeDoubt(api, doubt, numberOf(receipt))) && finish(receipt);
      if (kind.staysShown) tellPaid();
      else dispatch(onceAttended(tellPaid));
    };
    const fail = (failure: Failure<Data>) => {
      const code = failureCode(failure);
      if (code === RESULT_CODES.PIN_ERROR) return refuse(failure);
      if (failure === 'HttpTooLate') return this.tell(resultText(failure));
      if (code === REFUSED.balanceTooLow) dispatch(forgetReadings());
      isRefused = false;
      // A browser repeats a request whose connection has broken. What the first one has paid may be why the second one is
      // refused: the money is gone, the one-time code used, the withdrawal under way.
      const isExplained = typeof failure !== 'string' && code !== REFUSED.withoutReason;
      const tellMissing = (isRead: boolean) => () => {
        if (!this.ledger.doubts.includes(doubt)) return;
        awaited.delete(doubt);
        if (!isExplained) return this.tellLost(failure);
        if (isRead) dispatch(closeDoubt(api, doubt));
        refuse(failure);
      };
      const question = {later: this.follow, then: tellMissing(true), failCatch: tellMissing(false)};
      // By then he may be elsewhere, where no overlay may hold him up.
      dispatch(onceAttended(() => dispatch(settlePayments(kind, {...question, loading: this.screen.isOnTop()}))));
    };
    dispatch(
      withOrderToken((renewOr) => {
        const refused = doubt;
        // The phone may have slept between two attempts.
        doubt = {order, at: earliestDate(), latest: latestDate(), seen: ledger.seen};
        awaited.set(doubt, finish);
        const add = ({doubts}: Ledger) => ({doubts: [doubt, ...doubts.filter((each) => each !== refused)]});
        // If no answer came, the next start of the app would know nothing of it.
        if (!dispatch(changeLedger(api, add))) return this.tell(ownText('paymentUnkept'));
        dispatch(callApi({api, ...attempt(newFlowNumber()), success, failCatch: renewOr(fail)}));
      }),
    );
    this.guard.afterwards(() => {
      if (isRefused) this.screen.props.dispatch(closeDoubt(api, doubt));
      this.follow();
    });
  }

  private readonly open: OpenResult = (name, ...params) => this.screen.navReplace(name, ...params);

  /** What the user learns between the press and the PIN may change his mind. */
  private tellNews() {
    Toast.showSuccess({title: paymentText('earlier', this.kind.api)});
  }

  private tellLost(failure: Failure) {
    this.screen.props.dispatch(forgetReadings());
    if (!this.screen.hasClosed()) this.restart();
    this.tell(resultText(failureCode(failure)), paymentText('mayBePaid', this.kind.api));
  }

  /** The dialog of a form that has closed would not show. */
  private tell(title: string, content?: string) {
    if (this.screen.hasClosed()) Toast.showError({title: content ?? title, time: TIME_TO_READ});
    else tell(this.screen, {title, content, isCenter: true});
  }
}
