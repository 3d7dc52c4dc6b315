import type {ApiPath} from '@/core/network/apiPaths';
import {callApi, failureCode, type Failure, type RequestDescription} from '@/core/network/callApi';
import {withOrderToken, type RenewalOptions} from '@/core/network/orderToken';
import type {PressGuard} from '@/core/network/PressGuard';
import {silently} from '@/core/network/showFailure';
import {ask, tell} from '@/core/overlay/alerts';
import {Toast} from '@/core/overlay/Toast';
import {DEVICE_EVENTS, emitDeviceEvent} from '@/core/store/deviceEvents';
import type {AppDispatch, AppThunk} from '@/core/store/state';
import {resultText} from '@/i18n';
import type {Payer} from './payer';
import {settlePayment, type PaymentList} from './paymentLists';
import {paymentText} from './paymentTexts';
import {newFlowNumber} from './signature';
import {noteUnsettled, paymentGuard, takeUnsettled, type UnsettledPayment} from './unsettledPayments';

type PaymentRules<Order extends object, Receipt> = {
  /** Tells the payments of one kind from all others. */
  api: ApiPath;
  /** Where they are found again. Without a list nobody can tell what became of one. */
  list?: PaymentList<Order, Receipt>;
  /** Shows what the platform has accepted. The form may have closed, or hold another order, by then. */
  finish: (order: Order, receipt: Receipt | null, dispatch: AppDispatch) => void;
  /**
   * Empties the form and forgets its balance, since both are from before a payment. `reread` then has its
   * `AccountWatcher` read the balance, for as long as the network that has lost the answer may take to come back.
   */
  restart: (reread: () => void) => void;
  renewal?: RenewalOptions;
  /** Runs the step once the request may go out. */
  prepare?: (step: () => void) => AppThunk;
};

type Attempt = Pick<RequestDescription, 'safeHeader' | 'noRepeat' | 'done' | 'dropped'> & {body: string};

const reread = () => emitDeviceEvent(DEVICE_EVENTS.ACCOUNT_CHANGED);

/**
 * The payments of one kind, from whichever form. One goes out at a time, and none before it is known what became of the
 * last or the user has said that he means to pay again: the money may have moved although no answer came.
 *
 *     private submit = () => this.payment.begin(order, this.pin.ask);
 *     private pay = (pin: string) => this.payment.send((order, FlowNumber) => ({body: …}), this.showRefusal);
 */
export class Payment<Order extends object, Receipt> {
  private readonly guard: PressGuard;
  private next?: UnsettledPayment<Order>;

  constructor(
    private readonly screen: Payer,
    private readonly rules: PaymentRules<Order, Receipt>,
  ) {
    this.guard = screen.props.dispatch(paymentGuard(rules.api));
  }

  /** For the press of the button, with the form as it stands. */
  begin(order: Order, goOn: () => void) {
    // Nothing is paid from a form on its way out.
    if (this.screen.hasClosed()) return;
    this.guard.run((dispatch) => {
      const start = () => {
        this.readBefore(order);
        goOn();
      };
      const last = this.screen.readState().unsettled[this.rules.api] as UnsettledPayment<Order> | undefined;
      if (!last) return start();
      const payAgain = () => {
        dispatch(takeUnsettled(this.rules.api, last));
        start();
      };
      // Its result must not be taken for that of the payment which the user has just asked for.
      const tellEarlier = () => Toast.showSuccess({title: paymentText('earlier')});
      this.settle(last, dispatch, () => ask(this.screen, paymentText('payAgain'), payAgain), tellEarlier);
    });
  }

  /** `attempt` describes the request, and anew whenever a stale order token asks for another one. */
  send<Data>(attempt: (order: Order, FlowNumber: string) => Attempt, refuse: (failure: Failure<Data>) => void) {
    const {next: payment, rules} = this;
    if (!payment) return;
    const forget = () => this.screen.props.dispatch(takeUnsettled(rules.api, payment));
    this.guard.run((dispatch) => {
      let isLost = false;
      this.guard.afterwards(() => isLost || forget());
      const success = (receipt: Receipt | null) => {
        if (forget()) this.finish(payment, receipt, dispatch);
      };
      const fail = (failure: Failure<Data>) => {
        isLost = typeof failure === 'string';
        if (isLost) this.settle(payment, dispatch, () => this.tellLost(failure));
        else refuse(failure);
      };
      const step = withOrderToken((renewOr) => {
        dispatch(noteUnsettled(rules.api, payment));
        const request = attempt(payment.order, newFlowNumber());
        dispatch(callApi({...request, api: rules.api, success, failCatch: renewOr(fail)}));
      }, rules.renewal);
      dispatch(rules.prepare ? rules.prepare(() => dispatch(step)) : step);
    });
  }

  /** Nothing waits for this question or hangs on its answer, but one that comes in time tells the payment from others. */
  private readBefore(order: Order) {
    const payment = (this.next = {order});
    const then = (listed: Map<string, unknown>) => {
      if (this.next === payment) this.next = {order, before: [...listed.keys()]};
    };
    const question = this.rules.list?.(order, {then, failCatch: silently, loading: false});
    if (question) this.screen.props.dispatch(question);
  }

  private settle(payment: UnsettledPayment<Order>, dispatch: AppDispatch, leaveOpen: () => void, found?: () => void) {
    const {api, list} = this.rules;
    const then = (receipt?: Receipt) => {
      if (receipt === undefined) return leaveOpen();
      this.finish(payment, receipt, dispatch);
      found?.();
    };
    if (list) dispatch(settlePayment({api, list}, payment, {then}));
    else leaveOpen();
  }

  private finish({order}: UnsettledPayment<Order>, receipt: Receipt | null, dispatch: AppDispatch) {
    this.rules.finish(order, receipt, dispatch);
    this.guard.afterwards(() => this.screen.hasClosed() || this.rules.restart(reread));
  }

  private tellLost(failure: Failure) {
    const [title, content] = [resultText(failureCode(failure)), paymentText('mayBePaid')];
    if (this.screen.hasClosed()) return Toast.showError({title: content});
    this.rules.restart(reread);
    tell(this.screen, {title, content});
  }
}
