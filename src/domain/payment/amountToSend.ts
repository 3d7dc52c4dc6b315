import {exact, type Absent} from '@/components/money/amount';
import {toSend} from '@/components/money/moneyFormat';

/** What every form asks before its own conditions: of half a rupiah, nothing would be sent. */
export const isPayable = (amount: string, currency: string | Absent) => exact(toSend(amount, currency)).gt(0);

/** The typed amount as it is signed and sent. Nothing when it can't be paid. */
export const amountToSend = (typed: string, currency: string) =>
  isPayable(typed, currency) ? toSend(typed, currency) : undefined;
