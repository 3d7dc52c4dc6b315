import {APP_CONSTANTS} from '@/core/config/constants';
import {LocalDbService} from '@/core/database/localDbService';
import type {ApiPath} from '@/core/network/apiPaths';
import {PressGuard} from '@/core/network/PressGuard';
import {forgetReadings} from '@/core/readings/Reading';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {sliceReducer} from '@/core/store/sliceReducer';
import type {AppThunk} from '@/core/store/state';

/** A payment that has gone out, and whose entry on the platform's list is not known yet. */
export type Doubt<Order extends object = object> = {
  order: Order;
  /** The earliest time at which it can have gone out, by the platform's clock. */
  at: number;
  /** The latest one. On a phone that has slept since the platform's last answer, it is long after `at`. */
  latest: number;
  /** What is booked later is none of this phone's. Absent while its user has been signed in ever since. */
  until?: number;
  /** The highest id that the platform's list had shown by then. Absent where it could not be read. */
  seen?: number;
  /**
   * Absent while the user must be asked before he pays again. "accepted": it was not on the list, and he has paid again.
   * "shown": he knows that it has gone through, but its answer did not tell its number.
   */
  state?: 'accepted' | 'shown';
};

/** All that this phone knows of the payments of one kind. */
export type Ledger<Order extends object = object> = {
  /** The highest id that the platform's list has ever shown. */
  seen?: number;
  /** The numbers of the newest payments that the user has been shown. */
  told: readonly string[];
  /** Counts the payments that he has been shown. */
  news?: number;
  /** The newest first. */
  doubts: readonly Doubt<Order>[];
};

type Ledgers = Partial<Record<string, Ledger>>;

declare module '@/core/store/actions' {
  interface ActionShapes {
    /** Is laid over the known ones. */
    LEDGERS_UPDATE: {payload: Ledgers};
  }
}

declare module '@/core/store/state' {
  interface RootState {
    /** By the payments' kind. */
    ledgers: Ledgers;
  }
}

const none: Ledgers = {};

export const ledgersReducer = sliceReducer(none, {
  [ACTION_TYPES.LEDGERS_UPDATE]: (state, {payload}) => ({...state, ...payload}),
  [ACTION_TYPES.APP_LOGOUT]: () => none,
  [ACTION_TYPES.APP_CONFIG_MAINTAIN]: () => none,
  [ACTION_TYPES.APP_CONFIG_LOGIN_EXPIRED]: () => none,
});

/** Holds while a payment of the kind is under way, whichever form has sent it. */
export const paymentGuard =
  (api: ApiPath): AppThunk<PressGuard> =>
  (dispatch, getState) =>
    new PressGuard(dispatch, api + getState().user.Code);

const EMPTY: Ledger = {told: [], doubts: []};

export const ledgerOf =
  <Order extends object>(kind: string): AppThunk<Ledger<Order>> =>
  (_, getState) =>
    (getState().ledgers[kind] ?? EMPTY) as Ledger<Order>;

/** Says whether the phone has it, since the app may be closed before an answer comes. */
export const changeLedger =
  (kind: string, change: (ledger: Ledger) => Partial<Ledger>): AppThunk<boolean> =>
  (dispatch, getState) => {
    const ledger = dispatch(ledgerOf(kind));
    dispatch({type: ACTION_TYPES.LEDGERS_UPDATE, payload: {[kind]: {...ledger, ...change(ledger)}}});
    const {ledgers, user} = getState();
    return LocalDbService.setLedgers(user.Code, ledgers);
  };

/** Of a busy member's day: a doubt lasts as long, and must not take a payment that was shown for its own. */
const NUMBERS_KEPT = 1000;

/**
 * For whoever learns what became of a payment; with its number if the user is now shown it. Without a number it stays,
 * or its entry would pass for that of another. Says whether he is the first, and whether its user is still signed in:
 * for another the record stays as it is.
 */
export const closeDoubt =
  (kind: string, doubt: Doubt, number?: string): AppThunk<boolean> =>
  (dispatch) => {
    const isOpen = dispatch(ledgerOf(kind)).doubts.includes(doubt);
    const isNews = number !== undefined && doubt.state !== 'shown';
    const rest: Doubt[] = number === '' ? [{...doubt, state: 'shown'}] : [];
    const close = ({doubts, told, news = 0}: Ledger) => ({
      doubts: doubts.flatMap((each) => (each === doubt ? rest : each)),
      told: number ? [number, ...told].slice(0, NUMBERS_KEPT) : told,
      ...(isNews && {news: news + 1}),
    });
    if (isOpen) dispatch(changeLedger(kind, close));
    if (isOpen && isNews) dispatch(forgetReadings());
    return isOpen;
  };

/** For the start of a session. */
export const readLedgers = (): AppThunk => (dispatch, getState) => {
  const payload = LocalDbService.getLedgers<Ledgers>(getState().user.Code);
  dispatch({type: ACTION_TYPES.LEDGERS_UPDATE, payload});
};

/**
 * For a sign-in by password. Meanwhile the user may have signed in on another phone and paid the same there. That takes
 * longer than a request from here can have been under way.
 */
export const noteSignIn = (): AppThunk => (dispatch, getState) => {
  dispatch(readLedgers());
  const limit = (doubt: Doubt) => ({until: doubt.latest + APP_CONSTANTS.HTTP_TIMEOUT, ...doubt});
  for (const kind of Object.keys(getState().ledgers))
    dispatch(changeLedger(kind, ({doubts}) => ({doubts: doubts.map(limit)})));
};
