import {Page} from '@/components/page/Page';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {API_PATHS} from '@/core/network/apiPaths';
import {tell} from '@/core/overlay/alerts';
import type {AppDispatch} from '@/core/store/state';
import {paymentGuard} from '@/domain/payment/ledger';
import {resultText} from '@/i18n';
import {bankTopUpTitle} from '../order/orderKinds';
import {OwnAccountNotice} from '../OwnAccountNotice';
import {TopUpAmount} from './TopUpAmount';
import {doSuperBankListGet, openBankOrder, TOP_UP_REFUSED} from './topUpCalls';

/** The amount of a top-up by bank transfer. Who has no receiving bank yet chooses one next. */
export class TransferBankInScreen extends BaseScreen<'transferBankIn'> {
  private readonly guard = this.props.dispatch(paymentGuard(API_PATHS.API_BANK_IN));

  private readonly handleBankIn = (RechargeAmount: string) =>
    this.guard.run((dispatch) => {
      if (this.props.params.IsBindSuperiorBank) this.apply(dispatch, RechargeAmount);
      else this.handleSuperBankListGet(dispatch, RechargeAmount);
    });

  private apply(dispatch: AppDispatch, RechargeAmount: string) {
    const {IsVip, SuperiorBankId, Currency} = this.props.params;
    const chooseAnother = () => this.guard.run((next) => this.handleSuperBankListGet(next, RechargeAmount));
    const onRefusal = (code: string) => {
      if (!this.isOnTop()) return false;
      if (code === TOP_UP_REFUSED.bankUnavailable) tell(this, {title: resultText(code), confirmAction: chooseAnother});
      else if (code === TOP_UP_REFUSED.chooseAgain) this.handleSuperBankListGet(dispatch, RechargeAmount);
      else return false;
      return true;
    };
    dispatch(openBankOrder(this, {IsVip, SuperiorBankId, RechargeAmount, Currency}, onRefusal));
  }

  private handleSuperBankListGet(dispatch: AppDispatch, RechargeAmount: string) {
    const {params} = this.props;
    dispatch(
      doSuperBankListGet(params, (Banks) => {
        if (this.isOnTop()) this.navReplace('transferBankPre', {...params, Banks, RechargeAmount});
      }),
    );
  }

  render() {
    const {theme, params} = this.props;
    return (
      <Page theme={theme} title={bankTopUpTitle(params.IsVip)} isPlain header={<OwnAccountNotice theme={theme} />}>
        <TopUpAmount theme={theme} currency={params.Currency} limits={params} onNext={this.handleBankIn} />
      </Page>
    );
  }
}
