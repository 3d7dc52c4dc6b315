import {exact, isAbsent, type Absent} from '@/components/money/amount';
import type {TopUpLimits} from '@/domain/orders/orderParams';
import {isPayable} from '@/domain/payment/amountToSend';

/** A negative limit is none. */
const isLimit = (limit: number | Absent): limit is number => !isAbsent(limit) && limit >= 0;

export function checkTransfer(amount: string, currency: string | Absent, limits: TopUpLimits) {
  const {RecharMinAmount: min, RecharMaxAmount: max, RechargetCount: timesLeft} = limits;
  if (!isPayable(amount, currency) || timesLeft === 0) return false;
  return !(isLimit(max) && exact(amount).gt(max)) && !(isLimit(min) && exact(amount).lt(min));
}
