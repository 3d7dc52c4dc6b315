import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {AppThunk} from '@/core/store/state';
import {API_PATHS} from './apiPaths';
import {callApi, failureCode, type FailureReceiver, type RequestDescription} from './callApi';
import {RESULT_CODES} from './resultCodes';

const MAX_RENEWALS = 2;

/** Stores a new order token and goes on. A failure goes no further, and is handled as in any request. */
export const doOrderTokenGet =
  (then?: () => void, onFailure?: Pick<RequestDescription, 'failOut' | 'failCatch'>): AppThunk =>
  (dispatch, getState) => {
    const {Token} = getState().user;
    dispatch(
      callApi<string | number | null>({
        api: API_PATHS.API_ORDER_TOKEN,
        loading: false,
        ...onFailure,
        success: (orderToken) => {
          // Neither the token nor the step that waits for it may pass to whoever has signed in meanwhile.
          if (getState().user.Token !== Token) return;
          dispatch({type: ACTION_TYPES.APP_GET_ORDER_TOKEN, payload: String(orderToken ?? '')});
          then?.();
        },
      }),
    );
  };

/** Makes a `failCatch` that answers a stale order token by renewing it. Every other failure goes to `fail`, or shows its toast. */
export type RenewOr = <Data = unknown>(fail?: FailureReceiver<Data>) => FailureReceiver<Data>;

export type RenewalOptions = {
  /** After so many renewals a stale token is a failure like any other; two unless given. */
  maxRenewals?: number;
  /** The token could not be fetched: its toast shows and the step does not run again. */
  onTokenFailure?: RequestDescription['failOut'];
  /** Like `onTokenFailure`, but in place of the toast. */
  tokenFailCatch?: FailureReceiver;
};

/**
 * Runs the step of one press, and again from its start whenever the order token had to be renewed:
 * `dispatch(withOrderToken((renewOr) => dispatch(callApi({api, success, failCatch: renewOr()}))))`.
 * A request's `done` runs after each attempt, also when another one follows.
 */
export const withOrderToken =
  (
    step: (renewOr: RenewOr) => void,
    {maxRenewals = MAX_RENEWALS, onTokenFailure, tokenFailCatch}: RenewalOptions = {},
  ): AppThunk =>
  (dispatch, getState) => {
    const {Token} = getState().user;
    let renewals = 0;
    const renewOr: RenewOr = (fail) => (failure, explain) => {
      const isStale = failureCode(failure) === RESULT_CODES.ORDER_TOKEN_EXPIRE;
      if (!isStale || renewals >= maxRenewals || getState().user.Token !== Token)
        return (fail ?? explain)(failure, explain);
      renewals++;
      dispatch(doOrderTokenGet(() => step(renewOr), {failOut: onTokenFailure, failCatch: tokenFailCatch}));
    };
    step(renewOr);
  };

/**
 * `callApi` for a step that is one request. Without a `failCatch`, any failure but a stale token shows its toast.
 * `failOut` also hears when no new token could be had.
 */
export const callWithOrderToken =
  <Answer = unknown, FailureData = unknown>(
    {failOut, failCatch, ...description}: RequestDescription<Answer, FailureData>,
    options?: RenewalOptions,
  ): AppThunk =>
  (dispatch) => {
    const fail: FailureReceiver<FailureData> = (failure, explain) => {
      (failCatch ?? explain)(failure, explain);
      failOut?.(failure);
    };
    const step = (renewOr: RenewOr) => dispatch(callApi({...description, failCatch: renewOr(fail)}));
    dispatch(withOrderToken(step, {onTokenFailure: failOut, ...options}));
  };
