import type {PinStep} from '@/domain/payment/PinStep';
import {REFUSED, type Refusals} from '@/domain/payment/refusals';

/** What a transfer and a cash-in answer alike. */
export const transferRefusals = (pin: PinStep): Refusals => ({
  [REFUSED.walletFrozen]: {alert: 'page.Transfer_Forbidden_Tip'},
  [REFUSED.payeeBarred]: {alert: 'page.Transfer_Forbidden_Tip'},
  ...pin.refusals,
  [REFUSED.inGame]: {warning: 'http.E286_01'},
});
