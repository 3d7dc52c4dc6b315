import {useEffect, useSyncExternalStore} from 'react';
import type {Payment as PaymentLines} from '@/components/pin/PaymentLines';
import {PinKeypadSheet, type PinKeypadSheetProps} from '@/components/pin/PinKeypadSheet';
import {useAppSelector} from '@/core/store/hooks';
import type {Payment} from './Payment';
import type {PaymentReceipt} from './paymentLists';
import type {PinStep} from './PinStep';

type PaymentKeypadProps<Order extends object, Receipt extends PaymentReceipt> = Pick<
  PinKeypadSheetProps,
  'title' | 'subTitle' | 'subContent'
> & {
  payment: Payment<Order, Receipt>;
  pin: PinStep;
  /** What it says of the order that it asks the PIN for. */
  lines: (order: Order) => PaymentLines;
};

/** The keypad of a form that pays. */
export function PaymentKeypad<Order extends object, Receipt extends PaymentReceipt>({
  payment,
  pin,
  lines,
  ...texts
}: PaymentKeypadProps<Order, Receipt>) {
  const order = useSyncExternalStore(payment.order.listen, () => payment.order.value);
  const news = useAppSelector(({ledgers}) => ledgers[payment.kind.api]?.news);
  useEffect(() => payment.prepare(), [payment]);
  useEffect(() => {
    if (!payment.hasNews()) return;
    pin.close();
    payment.closeQuestion();
  }, [payment, pin, news]);
  return <PinKeypadSheet {...texts} {...(order && lines(order))} {...pin.keypad} />;
}
