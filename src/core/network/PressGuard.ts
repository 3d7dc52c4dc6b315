import {isAction} from '@reduxjs/toolkit';
import {Loading} from '@/core/overlay/Loading';
import type {AppDispatch, AppThunk} from '@/core/store/state';
import {callApi, isCall, type RequestDescription} from './callApi';

/**
 * Lets a button that moves money do so once at a time:
 *
 *     private readonly guard = new PressGuard(this.props.dispatch);
 *     private send = () => this.guard.run((dispatch) => dispatch(withOrderToken((renewOr) => dispatch(callApi(…)))));
 *
 * It holds until every request that went through the `dispatch` of `run` has ended, also those of thunks and those
 * that an answer has sent. Nobody releases it, so no way of ending can forget to.
 */
export class PressGuard {
  private running = 0;
  private releaseOverlay: (() => void) | undefined;

  constructor(private readonly storeDispatch: AppDispatch) {}

  get isHeld() {
    return this.running > 0;
  }

  /** Does nothing while an earlier press is under way. */
  run(press: (dispatch: AppDispatch) => void) {
    if (!this.isHeld) press(this.dispatch);
  }

  // The overloads of `AppDispatch` cannot be written as one function.
  private readonly dispatch = ((action: Parameters<AppDispatch>[0] | AppThunk<unknown>) => {
    if (!isAction(action)) return this.storeDispatch((_, getState) => action(this.dispatch, getState, undefined));
    return this.storeDispatch(isCall(action) ? callApi(this.counted(action.payload)) : action);
  }) as AppDispatch;

  private counted(description: RequestDescription): RequestDescription {
    this.running++;
    if (description.loading ?? true) this.releaseOverlay ??= Loading.hold();
    const endWith = (last?: () => void) => () => {
      try {
        last?.();
      } finally {
        this.end();
      }
    };
    return {...description, loading: false, done: endWith(description.done), dropped: endWith(description.dropped)};
  }

  private end() {
    if (--this.running > 0) return;
    this.releaseOverlay?.();
    this.releaseOverlay = undefined;
  }
}
