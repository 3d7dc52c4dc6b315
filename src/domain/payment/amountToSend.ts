import {exact, type Absent} from '@/components/money/amount';
import {MoneyFormat} from '@/components/money/moneyFormat';
import {NumberUtil} from '@/components/money/numberUtil';
import {EventHub} from '@/core/store/eventHub';

/** What every form asks before its own conditions: of half a rupiah, nothing would be sent. */
export const isPayable = (amount: string, currency: string | Absent) =>
  exact(MoneyFormat.formatMoneyUpload(amount, currency)).gt(0);

/** The typed amount as it is signed and sent, in the signed-in user's currency. Nothing when it can't be paid. */
export const amountToSend = (typed: string) =>
  isPayable(typed, EventHub.currency) ? NumberUtil.moneyFormat(typed) : undefined;
