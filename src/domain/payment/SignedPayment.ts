import {callApi, type Failure, type RequestDescription} from '@/core/network/callApi';
import {withOrderToken, type RenewalOptions} from '@/core/network/orderToken';
import {PressGuard} from '@/core/network/PressGuard';
import type {AppDispatch} from '@/core/store/state';
import {newFlowNumber} from './signature';

/** Sends a form's signed request, one at a time. Its flow number changes after a failure and at no other time. */
export class SignedPayment {
  private flowNumber = newFlowNumber();
  private readonly guard: PressGuard;

  constructor(
    dispatch: AppDispatch,
    private readonly renewal?: RenewalOptions,
  ) {
    this.guard = new PressGuard(dispatch);
  }

  get isUnderWay() {
    return this.guard.isHeld;
  }

  /** `attempt` signs anew whenever a stale order token makes another one necessary. */
  send<Answer>(attempt: (FlowNumber: string) => RequestDescription<Answer>, fail: (failure: Failure) => void) {
    this.guard.run((dispatch) =>
      dispatch(
        withOrderToken((renewOr) => {
          const failCatch = (failure: Failure) => {
            this.flowNumber = newFlowNumber();
            renewOr(fail)(failure);
          };
          dispatch(callApi({...attempt(this.flowNumber), failCatch}));
        }, this.renewal),
      ),
    );
  }
}
