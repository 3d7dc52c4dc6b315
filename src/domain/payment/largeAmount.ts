import {exact, isAbsent, type Absent, type Amount} from '@/components/money/amount';
import type {Sparse} from '@/core/store/userRecord';

/** From which amounts on a payment may need a one-time code. A threshold that is absent or negative is switched off. */
export type Thresholds = Sparse<{
  SingleVerificationAmount: Amount;
  TotalDailyAmount: Amount;
  /** What has been paid today. */
  DailyAmount: Amount;
}>;

const isOn = (threshold: Amount | Absent) => !isAbsent(threshold) && threshold !== '' && exact(threshold).gte(0);

/** An amount that just reaches a threshold is not large. */
export function isLargeAmount(thresholds: Thresholds, amount: Amount, fee: Amount = 0): boolean {
  const {SingleVerificationAmount: single, TotalDailyAmount: daily, DailyAmount} = thresholds;
  const total = exact(amount).plus(exact(fee));
  return (isOn(single) && total.gt(exact(single))) || (isOn(daily) && total.plus(exact(DailyAmount)).gt(exact(daily)));
}

/** For the button: the balance may have fallen since the amount was typed. One that is not known forbids nothing. */
export const isBeyond = (balance: Amount | Absent, amount: Amount) =>
  !isAbsent(balance) && exact(amount).gt(0) && exact(amount).gt(exact(balance));

/** Without a positive balance there is nothing to go by, and the server decides. */
export const exceedsBalance = (balance: Amount | Absent, amount: Amount, fee: Amount = 0): boolean =>
  exact(balance).gt(0) && exact(amount).plus(exact(fee)).gt(exact(balance));
