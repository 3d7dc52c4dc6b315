import {isAction} from '@reduxjs/toolkit';
import {Loading} from '@/core/overlay/Loading';
import type {AppDispatch, AppThunk} from '@/core/store/state';
import {callApi, isCall, type RequestDescription} from './callApi';

type Lane = {running: number; releaseOverlay?: () => void; endings: (() => void)[]};

/** By store, session and name: what an earlier session has left without an answer holds up nobody. */
const lanes = new WeakMap<AppDispatch, Map<string, Lane>>();

function namedLane(dispatch: AppDispatch, name: string): Lane {
  const ofStore = lanes.get(dispatch) ?? new Map<string, Lane>();
  const key = `${dispatch((_, getState) => getState().user.Token)} ${name}`;
  const lane = ofStore.get(key) ?? {running: 0, endings: []};
  lanes.set(dispatch, ofStore.set(key, lane));
  return lane;
}

/**
 * Lets a button that moves money do so once at a time:
 *
 *     private readonly guard = new PressGuard(this.props.dispatch);
 *     private send = () => this.guard.run((dispatch) => dispatch(withOrderToken((renewOr) => dispatch(callApi(…)))));
 *
 * It holds until every request that went through the `dispatch` of `run` has ended, also those of thunks and those
 * that an answer has sent. Nobody releases it, so no way of ending can forget to. Guards of one name hold together: a
 * user may leave a form whose payment is under way, and open it again.
 */
export class PressGuard {
  private readonly lane: Lane;

  constructor(
    private readonly storeDispatch: AppDispatch,
    name?: string,
  ) {
    this.lane = name ? namedLane(storeDispatch, name) : {running: 0, endings: []};
  }

  get isHeld() {
    return this.lane.running > 0;
  }

  /** While an earlier press is under way it only shows that, should the back button have taken the overlay away. */
  run(press: (dispatch: AppDispatch) => void) {
    if (!this.isHeld) press(this.dispatch);
    else if (!Loading.isHeld()) this.lane.releaseOverlay = Loading.hold();
  }

  /** For the press that is under way, when it waits between its requests: holds until this has ended, too. */
  holdUntil(end: Promise<unknown>) {
    this.lane.running++;
    void end.finally(() => this.end());
  }

  /** Runs the step when the guard lets go of the press that is under way. */
  afterwards(step: () => void) {
    if (this.isHeld) this.lane.endings.push(step);
    else step();
  }

  // The overloads of `AppDispatch` cannot be written as one function.
  private readonly dispatch = ((action: Parameters<AppDispatch>[0] | AppThunk<unknown>) => {
    if (!isAction(action)) return this.storeDispatch((_, getState) => action(this.dispatch, getState, undefined));
    return this.storeDispatch(isCall(action) ? callApi(this.counted(action.payload)) : action);
  }) as AppDispatch;

  private counted(description: RequestDescription): RequestDescription {
    this.lane.running++;
    if (description.loading ?? true) this.lane.releaseOverlay ??= Loading.hold();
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
    const {lane} = this;
    if (--lane.running > 0) return;
    lane.releaseOverlay?.();
    lane.releaseOverlay = undefined;
    lane.endings.splice(0).forEach((step) => step());
  }
}
