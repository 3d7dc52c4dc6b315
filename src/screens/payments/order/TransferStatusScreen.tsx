import {useState, type ReactNode} from 'react';
import {isAbsent, isSameAmount} from '@/components/money/amount';
import {UNKNOWN} from '@/components/money/amountTexts';
import {totalInFull} from '@/components/money/feeLines';
import {inFull} from '@/components/money/moneyFormat';
import {ResultPage} from '@/components/page/ResultPage';
import {TransactionCategory} from '@/components/transactions/transactionTypes';
import {IMAGES} from '@/core/look/images';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {API_PATHS} from '@/core/network/apiPaths';
import {Reading} from '@/core/readings/Reading';
import {UpToDate} from '@/core/readings/UpToDate';
import {useAppSelector} from '@/core/store/hooks';
import {presentFields} from '@/core/store/presentFields';
import type {OrderDetail, OrderParams} from '@/domain/orders/orderParams';
import {t} from '@/i18n';
import {isWithdrawal, submittedTexts} from './submittedOrder';

const newestOrder = new Reading<OrderDetail, Pick<OrderParams, 'Currency'> & {TransactionCategory: number}>({
  api: API_PATHS.API_APPLY_RECORD_GET,
});

type WithdrawalProps = {params: OrderParams; children: (order: OrderParams) => ReactNode};

/**
 * Opens at once, and stands whether or not its order can be read: that is asked for without a word, as a failure would
 * read as that of the withdrawal. The platform tells it until it has ended, so what was read stays.
 */
function Withdrawal({params, children}: WithdrawalProps) {
  const about = {TransactionCategory: TransactionCategory.Withdrawal, Currency: params.Currency};
  const newest = useAppSelector((state) => newestOrder.in(state, about));
  const [order, setOrder] = useState<OrderDetail>();
  // By now another may be the newest.
  if (!order && newest && isSameAmount(newest.TransferAmount, params.TransferAmount)) setOrder(newest);
  return (
    <>
      {!order && <UpToDate reading={newestOrder} about={about} />}
      {children({...params, ...presentFields(order)})}
    </>
  );
}

/** Confirms that an order has gone to review. */
export class TransferStatusScreen extends BaseScreen<'transferStatus'> {
  render() {
    const {params} = this.props;
    if (params.OrderCode || !isWithdrawal(params)) return this.renderOrder(params);
    return <Withdrawal params={params}>{(order) => this.renderOrder(order)}</Withdrawal>;
  }

  private renderOrder(order: OrderParams) {
    const {theme} = this.props;
    const {Currency, TransferAmount, ServiceCharge} = order;
    const [title, message] = submittedTexts(order);
    const fee = isWithdrawal(order)
      ? {label: `${t('page.Common_Charge02')}: ${Currency ?? ''} `, amount: inFull(ServiceCharge ?? 0, Currency)}
      : undefined;
    return (
      <ResultPage
        theme={theme}
        title={t(title)}
        picture={IMAGES.vq_status_wait}
        sentence={t(message)}
        currency={Currency}
        amount={totalInFull(TransferAmount, fee ? ServiceCharge : 0, Currency)}
        fee={fee}
        lines={[
          `${t('page.Order_ID')}: ${order.OrderCode || UNKNOWN}`,
          `${t('page.Common_Time')}: ${order.ApplyDate || UNKNOWN}`,
        ]}
        onDone={() => this.navBackTo(isAbsent(order.FailReason) ? 'wallet' : undefined)}
      />
    );
  }
}
