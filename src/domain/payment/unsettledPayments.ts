import {LocalDbService} from '@/core/database/localDbService';
import type {ApiPath} from '@/core/network/apiPaths';
import {PressGuard} from '@/core/network/PressGuard';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {sliceReducer} from '@/core/store/sliceReducer';
import type {AppThunk} from '@/core/store/state';

/** A payment that has gone out, and of which nobody knows yet what became. */
export type UnsettledPayment<Order extends object = object> = {
  order: Order;
  /** The entries that were listed before it went out; absent where they were not known in time. */
  before?: string[];
};

/** At most one of a kind. */
type UnsettledPayments = Partial<Record<string, UnsettledPayment>>;

declare module '@/core/store/actions' {
  interface ActionShapes {
    /** Is laid over the known ones. */
    APP_PAYMENTS_UNSETTLED: {payload: UnsettledPayments};
  }
}

declare module '@/core/store/state' {
  interface RootState {
    unsettled: UnsettledPayments;
  }
}

const none: UnsettledPayments = {};

export const unsettledReducer = sliceReducer(none, {
  [ACTION_TYPES.APP_PAYMENTS_UNSETTLED]: (state, {payload}) => ({...state, ...payload}),
  [ACTION_TYPES.APP_LOGOUT]: () => none,
  [ACTION_TYPES.APP_CONFIG_MAINTAIN]: () => none,
  [ACTION_TYPES.APP_CONFIG_LOGIN_EXPIRED]: () => none,
});

/** Holds while a payment of the kind is under way, whichever form has sent it. */
export const paymentGuard =
  (api: ApiPath): AppThunk<PressGuard> =>
  (dispatch, getState) =>
    new PressGuard(dispatch, api + getState().user.Code);

/** Also on the phone, since the app may be closed before the answer comes. */
export const noteUnsettled =
  (kind: string, payment?: UnsettledPayment): AppThunk =>
  (dispatch, getState) => {
    dispatch({type: ACTION_TYPES.APP_PAYMENTS_UNSETTLED, payload: {[kind]: payment}});
    const {unsettled, user} = getState();
    LocalDbService.setUnsettledPayments(user.Code, unsettled);
  };

/**
 * For whoever learns what became of the payment. Says whether he is the first, and whether its user is still signed in:
 * for another the record stays.
 */
export const takeUnsettled =
  (kind: string, payment: UnsettledPayment): AppThunk<boolean> =>
  (dispatch, getState) => {
    const isOpen = getState().unsettled[kind] === payment;
    if (isOpen) dispatch(noteUnsettled(kind));
    return isOpen;
  };

/** For the start of a session. */
export const readUnsettled = (): AppThunk => (dispatch, getState) => {
  const payload = LocalDbService.getUnsettledPayments<UnsettledPayments>(getState().user.Code);
  dispatch({type: ACTION_TYPES.APP_PAYMENTS_UNSETTLED, payload});
};
