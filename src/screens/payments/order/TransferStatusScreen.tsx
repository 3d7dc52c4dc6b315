import {isAbsent} from '@/components/money/amount';
import {totalInFull} from '@/components/money/feeLines';
import {inFull} from '@/components/money/moneyFormat';
import {ResultPage} from '@/components/page/ResultPage';
import {IMAGES} from '@/core/look/images';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {t, type TextKey} from '@/i18n';
import {isWithdrawal, submittedTexts} from './submittedOrder';

/** Nothing for what is not known: a withdrawal is confirmed also when its order could not be read. */
const lineOf = (label: TextKey, value: string | null | undefined) => (value ? [`${t(label)}: ${value}`] : []);

/** Confirms that an order has gone to review. */
export class TransferStatusScreen extends BaseScreen<'transferStatus'> {
  private readonly handleDone = () => this.navBackTo(isAbsent(this.props.params.FailReason) ? 'wallet' : undefined);

  render() {
    const {theme, params: order} = this.props;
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
        lines={[...lineOf('page.Order_ID', order.OrderCode), ...lineOf('page.Common_Time', order.ApplyDate)]}
        onDone={this.handleDone}
      />
    );
  }
}
