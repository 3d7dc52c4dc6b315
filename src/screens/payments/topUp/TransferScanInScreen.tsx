import {Page} from '@/components/page/Page';
import {TransactionCategory} from '@/components/transactions/transactionTypes';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {API_PATHS} from '@/core/network/apiPaths';
import type {TopUpBank} from '@/domain/orders/orderParams';
import {paymentGuard} from '@/domain/payment/ledger';
import {t} from '@/i18n';
import {BankChoice} from './BankChoice';
import {TopUpAmount} from './TopUpAmount';
import {openTransferOrder} from './topUpCalls';

type State = {bank?: TopUpBank};

/** The receiving bank and the amount of a top-up that is paid by scanning the order's QR code. */
export class TransferScanInScreen extends BaseScreen<'transferScanIn', object, State> {
  state: State = {};

  private readonly guard = this.props.dispatch(paymentGuard(API_PATHS.API_SCAN_IN));

  private readonly handleScanIn = (RechargeAmount: string) => {
    const apply = openTransferOrder(this, {
      api: API_PATHS.API_SCAN_IN,
      fields: {BankId: this.state.bank?.Id, RechargeAmount, Currency: this.props.params.Currency},
      category: TransactionCategory.ScanTopUp,
      show: (order) => this.navReplace('transferScanUpload', order),
    });
    this.guard.run((dispatch) => dispatch(apply));
  };

  render() {
    const {theme, params} = this.props;
    const {Currency, BankList} = params;
    const {bank} = this.state;
    return (
      <Page theme={theme} title={t('page.Wallet_In_Scan')} isPlain>
        <BankChoice
          theme={theme}
          banks={BankList}
          bank={bank}
          currency={Currency}
          onChoose={(chosen) => this.setState({bank: chosen})}
        />
        <TopUpAmount theme={theme} currency={Currency} limits={params} isReady={!!bank} onNext={this.handleScanIn} />
      </Page>
    );
  }
}
