import {callApi, type Failure, type RequestDescription} from '@/core/network/callApi';
import {withOrderToken} from '@/core/network/orderToken';
import {PressGuard} from '@/core/network/PressGuard';
import type {AppDispatch} from '@/core/store/state';
import type {PinStep} from '@/domain/payment/PinStep';
import {REFUSED, type Refusals} from '@/domain/payment/refusals';
import {newFlowNumber} from '@/domain/payment/signature';

/** What a transfer and a cash-in answer alike. */
export const transferRefusals = (pin: PinStep): Refusals => ({
  [REFUSED.walletFrozen]: {alert: 'page.Transfer_Forbidden_Tip'},
  [REFUSED.payeeBarred]: {alert: 'page.Transfer_Forbidden_Tip'},
  [REFUSED.pinLocked]: {alert: 'page.Pin_Limit_Tip'},
  [REFUSED.noPin]: pin.offerToSet,
  [REFUSED.inGame]: {warning: 'http.E286_01'},
});

/** Sends a form's signed request, one at a time. Its flow number changes after a failure and at no other time. */
export class SignedPayment {
  private flowNumber = newFlowNumber();
  private readonly guard: PressGuard;

  constructor(dispatch: AppDispatch) {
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
        }),
      ),
    );
  }
}
