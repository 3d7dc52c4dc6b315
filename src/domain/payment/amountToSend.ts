import {exact, type Absent} from '@/components/money/amount';
import {MoneyFormat} from '@/components/money/moneyFormat';

/** What every form asks before its own conditions: of half a rupiah, nothing would be sent. */
export const isPayable = (amount: string, currency: string | Absent) =>
  exact(MoneyFormat.formatMoneyUpload(amount, currency)).gt(0);

/** The typed amount as it is signed and sent. Nothing when it can't be paid. */
export const amountToSend = (typed: string, currency: string) =>
  isPayable(typed, currency) ? MoneyFormat.formatMoneyUpload(typed, currency) : undefined;
