import {Page} from '@/components/page/Page';
import {ORDER_STATUS} from '@/components/transactions/orderStatus';
import {isPayee} from '@/components/transactions/records';
import {getTransferAmount, isNegativeAmount} from '@/components/transactions/signedAmounts';
import {TransactionCategory, TransactionMethod} from '@/components/transactions/transactionTypes';
import {AppButton} from '@/core/look/AppButton';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import type {RootState} from '@/core/store/state';
import {t} from '@/i18n';
import {Line, OwnNameLine, Separator} from './orderLines';
import {OrderNumberCard} from './OrderNumberCard';
import {OrderStatusCard} from './OrderStatusCard';
import {OrderStatusStyles} from './orderStatusStyles';

const CREDIT_KINDS = {
  C_TransferInStatus: {
    title: 'page.C_Score',
    type: TransactionCategory.TopUp,
    method: TransactionMethod.Online,
    amountLabel: 'page.C_Score_Amount',
    colon: ': ',
  },
  C_TransferOutStatus: {
    title: 'page.Wallet_Out',
    type: TransactionCategory.Withdrawal,
    method: TransactionMethod.Bank,
    amountLabel: 'page.Wallet_Out_Amount',
    colon: '：',
  },
} as const;

type CreditRoute = keyof typeof CREDIT_KINDS;

const select = ({user}: RootState) => ({userCode: user.Code, userType: user.UserType});

/** One change of credit. It is no order that waits for anybody, so its record seldom has a status. */
abstract class CreditOrderScreen extends BaseScreen<CreditRoute, ReturnType<typeof select>> {
  static select = select;

  protected abstract readonly routeName: CreditRoute;

  private readonly handleTransferDetail = () =>
    this.navPush('transferRecordDetail', {...this.props.params, fromPage: this.routeName});

  render() {
    const {theme, params: record, userCode, userType} = this.props;
    const {title, type, method, amountLabel, colon} = CREDIT_KINDS[this.routeName];
    const viewed = {data: record, userCode, userType};
    const amount = getTransferAmount({...viewed, isFormat: false});
    return (
      <Page theme={theme} title={t('page.Order_Detail')} isPlain bodyStyle={OrderStatusStyles.body}>
        <OrderStatusCard
          theme={theme}
          title={t(title)}
          type={type}
          method={method}
          Status={record.Status ?? ORDER_STATUS.successful[0]}
          IsLock={record.IsLock}
        />
        <OrderNumberCard
          theme={theme}
          orderNumber={record.TransactionFlowNumber}
          orderTime={record.TransactionDate || record.CreationDate}
        />
        <Separator theme={theme} />
        <Line
          theme={theme}
          label={t(amountLabel) + colon}
          value={amount}
          tone={isNegativeAmount(amount) ? 'red' : 'dark'}
        />
        <Separator theme={theme} isBelowLine />
        <OwnNameLine theme={theme} label={isPayee(viewed) ? 'page.Transfer_Payee' : 'page.Transfer_Payer'} />
        {!record.fromPage && (
          <AppButton
            theme={theme}
            title={t('page.Transfer_Detail')}
            style={OrderStatusStyles.buttons(30)}
            onPress={this.handleTransferDetail}
          />
        )}
      </Page>
    );
  }
}

export class CreditTransferInStatusScreen extends CreditOrderScreen {
  protected readonly routeName = 'C_TransferInStatus';
}

export class CreditTransferOutStatusScreen extends CreditOrderScreen {
  protected readonly routeName = 'C_TransferOutStatus';
}
