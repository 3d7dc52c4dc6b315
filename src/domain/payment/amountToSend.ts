import {exact} from '@/components/money/amount';
import {NumberUtil} from '@/components/money/numberUtil';

/** The typed amount as it is signed and sent. Nothing when that would be zero, as half a rupiah is. */
export function amountToSend(typed: string): string | undefined {
  const amount = NumberUtil.moneyFormat(typed || '0');
  return exact(amount).gt(0) ? amount : undefined;
}
