import {Page} from '@/components/page/Page';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import type {ParamsOf} from '@/core/navigation/params';
import {isWebAddress} from '@/core/network/addresses';
import {API_PATHS} from '@/core/network/apiPaths';
import {showFailure} from '@/core/network/showFailure';
import type {TopUpBank} from '@/domain/orders/orderParams';
import {paymentGuard} from '@/domain/payment/ledger';
import {BankChoice} from './BankChoice';
import {fastTopUpTitle} from './fastTopUpTitle';
import {TopUpAmount} from './TopUpAmount';
import {doTopUpApply} from './topUpCalls';

const ONLINE_BANKING = 2;

type State = {bank?: TopUpBank};

/** The bank and the amount of a top-up that is paid on the bank's own page. */
export class TransferFastInScreen extends BaseScreen<'transferFastIn', object, State> {
  state: State = {};

  private readonly guard = this.props.dispatch(paymentGuard(API_PATHS.API_FAST_IN));

  private readonly handleFastIn = (RechargeAmount: string) => {
    const {BankCode, Currency} = this.state.bank ?? {};
    const apply = doTopUpApply<ParamsOf<'transferFastWeb'>>({
      api: API_PATHS.API_FAST_IN,
      fields: {BankType: ONLINE_BANKING, BankCode, Currency, RechargeAmount},
      success: (page) => {
        if (!isWebAddress(page.Url)) return showFailure('HttpConnectError');
        // No other way leads to the page, so it opens even if the user has left the form and may be typing another amount.
        const order = {TransferAmount: RechargeAmount, isEarlier: this.hasClosed()};
        this.navReplace('transferFastWeb', {Currency, ...page, ...order});
      },
    });
    this.guard.run((dispatch) => dispatch(apply));
  };

  render() {
    const {theme, params} = this.props;
    const {Currency, BankList} = params;
    const {bank} = this.state;
    return (
      <Page theme={theme} title={fastTopUpTitle(Currency)} isPlain>
        <BankChoice
          theme={theme}
          banks={BankList?.filter((each) => each.Currency === Currency)}
          bank={bank}
          onChoose={(chosen) => this.setState({bank: chosen})}
        />
        <TopUpAmount theme={theme} currency={Currency} limits={params} isReady={!!bank} onNext={this.handleFastIn} />
      </Page>
    );
  }
}
