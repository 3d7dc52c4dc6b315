import {APP_CONSTANTS} from '@/core/config/constants';
import {pushRoute} from '@/core/navigation/navActions';
import type {ParamsArgument} from '@/core/navigation/params';
import type {ResultName} from '@/core/navigation/routeKinds';
import type {API_PATHS} from '@/core/network/apiPaths';
import type {Failure} from '@/core/network/callApi';
import {platformNow, steadyPlatformTime} from '@/core/network/platformClock';
import {QUIETLY, silently} from '@/core/network/showFailure';
import {Toast} from '@/core/overlay/Toast';
import type {AppThunk} from '@/core/store/state';
import {isAttended} from './attended';
import {changeLedger, closeDoubt, ledgerOf, paymentGuard, type Doubt, type Ledger} from './ledger';
import {BOOKED_WITHIN_MS, numberOf, type Entry, type PaymentList, type PaymentReceipt} from './paymentLists';
import {paymentText} from './paymentTexts';

/** Opens the page that tells of a payment. */
export type OpenResult = <Name extends ResultName>(routeName: Name, ...params: ParamsArgument<Name>) => void;

/** Where payments are made, one path for each kind. */
export type PaymentPath = (typeof API_PATHS)[
  | 'API_ANGPAO_GENERATION'
  | 'API_CREDIT_CREATE_PLAYER'
  | 'API_PLAYER_CREDIT_CHANGE'
  | 'API_RED_BAG_SEND'
  | 'API_TRANSFER_AMOUNT'
  | 'API_TRANSFER_AMOUNT_QZ'
  | 'API_TRANSFER_EXCHANGE'
  | 'API_WITHDRAW'];

export type PaymentKind<Order extends object, Receipt extends PaymentReceipt> = {
  /** Where it is paid. Tells the payments of one kind from all others. */
  api: PaymentPath;
  /** Where it is found again. */
  list: PaymentList<Order, Receipt>;
  /** In a chat, so that nobody need be looking when it is answered. */
  staysShown?: true;
  /** Shows what the platform has accepted. Nothing, if the answer lacks what that takes: it is then as good as lost. */
  show: (order: Order, receipt: Receipt | null, open: OpenResult) => AppThunk | undefined;
};

// How far what dates the platform's records may be behind what dates its answers.
const USUAL_LAG_MS = 2000;
const LONGEST_LAG_MS = 60_000;

/**
 * A new entry on the list is that of the payment which had gone out last by then. Where several went out within a minute,
 * its date may mislead, so that one which the user was shown is preferred: it surely has an entry. If several are left for
 * one in doubt, nobody can tell.
 */
function findEntry<Order extends object, Receipt extends PaymentReceipt>(
  doubt: Doubt<Order>,
  {doubts, told}: Ledger<Order>,
  entries: readonly Entry<Order, Receipt>[],
) {
  const isShown = ({state}: Doubt) => state === 'shown';
  const ownerOf = ({id, at: date, fits}: Entry<Order, Receipt>) => {
    const possible = doubts.filter(
      ({order, at, until = Infinity, seen = 0}) =>
        fits(order) && !(id <= seen) && !(date < at - LONGEST_LAG_MS) && !(date > until),
    );
    const isLikely = (each: Doubt) =>
      date <= each.latest + APP_CONSTANTS.HTTP_TIMEOUT && (isShown(each) || date >= each.at - USUAL_LAG_MS);
    return possible.find(isLikely) ?? possible[0];
  };
  const isTold = ({receipt}: Entry<Order, Receipt>) => told.includes(numberOf(receipt));
  const own = entries.filter((entry) => !isTold(entry) && ownerOf(entry) === doubt);
  return own.length === 1 || isShown(doubt) ? own.at(-1) : undefined;
}

/** A list that lags, or that of a new month, takes back nothing. */
const noteSeen =
  (kind: string, entries: readonly {id: number}[]): AppThunk =>
  (dispatch) => {
    const {seen: before} = dispatch(ledgerOf(kind));
    const seen = Math.max(before ?? 0, ...entries.map(({id}) => id));
    if (seen !== before) dispatch(changeLedger(kind, () => ({seen})));
  };

/** Has the ledger know what is listed before a payment goes out. */
export const readSeen =
  <Order extends object, Receipt extends PaymentReceipt>(
    {api, list}: PaymentKind<Order, Receipt>,
    loading = false,
  ): AppThunk =>
  (dispatch) => {
    const then = (entries: readonly {id: number}[]) => dispatch(noteSeen(api, entries));
    // Nothing lies above infinity, so that the first page will do.
    dispatch(list({}, {since: platformNow().getTime(), downTo: Infinity, loading, then, failCatch: silently}));
  };

/** Declared as a method, so that a form may name the type of its receipts. */
type ShowPaid = {show(receipt: PaymentReceipt | null): void}['show'];

/** How their own forms show the payments whose end the user still waits for, whoever finds them. */
export const awaited = new WeakMap<Doubt, ShowPaid>();

type Question = {
  /** One was found that the user would not see now. */
  later: () => void;
  /** Every list has been read. */
  then: () => void;
  failCatch: (failure: Failure) => void;
  loading?: boolean;
};

/**
 * Looks for the payments in doubt, shows those that are found and forgets them. One that is not on the list after a day
 * is forgotten as well.
 */
export const settlePayments =
  <Order extends object, Receipt extends PaymentReceipt>(
    kind: PaymentKind<Order, Receipt>,
    {later, then, failCatch, loading}: Question,
  ): AppThunk =>
  (dispatch) => {
    const {api, list} = kind;
    const tell = (doubt: Doubt<Order>, receipt: Receipt) => {
      const show = awaited.get(doubt) ?? (() => dispatch(tellEarlier(kind, doubt.order, receipt)));
      show(receipt);
    };
    const look = ([doubt, ...others]: readonly Doubt<Order>[], refusal?: Failure): void => {
      if (!doubt) return refusal ? failCatch(refusal) : then();
      const {at, latest, seen: downTo} = doubt;
      const isOver = () => latest + BOOKED_WITHIN_MS < steadyPlatformTime();
      // The phone may sleep before the answer, which is then an old one.
      const wasOver = isOver();
      const judge = (entries: Entry<Order, Receipt>[]) => {
        dispatch(noteSeen(api, entries));
        const entry = findEntry(doubt, dispatch(ledgerOf<Order>(api)), entries);
        if (!entry) wasOver && isOver() && dispatch(closeDoubt(api, doubt));
        else if (!dispatch(isAttended())) return later();
        else if (dispatch(closeDoubt(api, doubt, numberOf(entry.receipt))) && doubt.state !== 'shown')
          tell(doubt, entry.receipt);
        look(others, refusal);
      };
      // The others may stand on a list that can be read. Without a network none can.
      const goOn = (failure: Failure) => (typeof failure === 'string' ? failCatch(failure) : look(others, failure));
      const question = {loading, since: at - LONGEST_LAG_MS, latest, downTo};
      dispatch(list(doubt.order, {...question, then: judge, failCatch: goOn}));
    };
    look(dispatch(ledgerOf<Order>(api)).doubts);
  };

/** For a payment that the user is not just waiting for. Its result must not pass for that of another. */
export const tellEarlier =
  <Order extends object, Receipt extends PaymentReceipt>(
    kind: PaymentKind<Order, Receipt>,
    order: Order,
    receipt: Receipt | null,
  ): AppThunk =>
  (dispatch) => {
    const show = kind.show(order, receipt, (name, ...params) => void dispatch(pushRoute(name, ...params)));
    if (show) dispatch(show);
    Toast.showSuccess({title: paymentText('earlier', kind.api)});
  };

const FIRST_PAUSE_MS = 2000;

/** By the payments' kind. */
const nextLooks = new Map<string, ReturnType<typeof setTimeout>>();

/** Looks for the payments in doubt unasked, and again after growing pauses for as long as there are any. */
export const followPayments =
  <Order extends object, Receipt extends PaymentReceipt>(
    kind: PaymentKind<Order, Receipt>,
    pause = FIRST_PAUSE_MS,
  ): AppThunk =>
  (dispatch, getState) => {
    const {api, list} = kind;
    const {Code} = getState().user;
    const guard = dispatch(paymentGuard(api));
    // A payment that has gone out meanwhile gets its own answer.
    const isBusy = () => guard.isHeld || !dispatch(isAttended());
    const again = () => {
      const nextPause = isBusy() ? pause : pause * 2;
      const look = () => getState().user.Code === Code && dispatch(followPayments(kind, nextPause));
      clearTimeout(nextLooks.get(api));
      nextLooks.set(api, setTimeout(look, pause));
    };
    if (!dispatch(ledgerOf(api)).doubts.length) return;
    if (isBusy()) return again();
    const unlessBusy: typeof list = (order, {then, ...question}) =>
      list(order, {...question, then: (entries) => (isBusy() ? again() : then(entries))});
    dispatch(settlePayments({...kind, list: unlessBusy}, {...QUIETLY, later: again, then: again, failCatch: again}));
  };
