import {inFull} from '@/components/money/moneyFormat';
import type {OrderDetail} from '@/domain/orders/orderParams';
import {fillText, ownText} from '@/i18n';

/** Who has typed another amount would pay that one. */
export const earlierOrderText = ({Currency, TransferAmount}: OrderDetail) =>
  fillText(ownText('earlierOrder'), {$SUM$: `${Currency ?? ''} ${inFull(TransferAmount, Currency)}`});
