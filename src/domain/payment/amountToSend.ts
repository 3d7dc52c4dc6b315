import {exact} from '@/components/money/amount';
import {toSend} from '@/components/money/moneyFormat';

/** The typed amount as it is signed and sent. Nothing when that would be zero, as half a rupiah is. */
export function amountToSend(typed: string, currency: string): string | undefined {
  const amount = toSend(typed || '0', currency);
  return exact(amount).gt(0) ? amount : undefined;
}
