import {View} from 'react-native';
import {RetryList} from '@/components/lists/RetryList';
import {Page} from '@/components/page/Page';
import {handleInOutDataGet, isWithdrawalCode, type MenuEntry} from '@/components/transactions/paymentChannels';
import {WalletMenuCell} from '@/components/wallet/WalletMenuCell';
import {CommonStyles} from '@/core/look/commonStyles';
import {IMAGES} from '@/core/look/images';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {PressGuard} from '@/core/network/PressGuard';
import {Toast} from '@/core/overlay/Toast';
import {UpToDate} from '@/core/readings/UpToDate';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {RootState} from '@/core/store/state';
import {
  doOrderInfoGet,
  isMainCurrency,
  switchMainCurrency,
  walletOf,
  type OrderInfo,
} from '@/domain/wallet/walletCalls';
import {FROM_OTHER_WALLET, WITHDRAWAL_MENU} from '@/domain/wallet/walletParams';
import {t} from '@/i18n';
import {BalanceCard} from './BalanceCard';
import {ChannelPress} from './ChannelPress';

const POLL_MS = 10_000;
const MENU_PLACE = {right: 30, top: 55};

const select = ({user, app}: RootState) => ({Currency: user.Currency, showMoney: app.showMoney});

type Props = WalletScreen['props'];
type State = {MenuItem: MenuEntry[]; hasFailed: boolean};

/** The balances of the main currency, and the channels through which it is topped up or withdrawn. */
export class WalletScreen extends BaseScreen<'wallet', ReturnType<typeof select>, State> {
  static select = select;

  state: State = {MenuItem: [], hasFailed: false};

  componentDidMount() {
    this.handleMenuGet();
  }

  componentDidUpdate(before: Props) {
    if (this.props.Currency && this.props.Currency !== before.Currency) this.handleMenuGet();
  }

  private get isWithdrawal() {
    return this.props.params.inoutType === WITHDRAWAL_MENU;
  }

  private handleMenuGet() {
    const {Currency} = this.props;
    const showMenu = ({MenuItem}: OrderInfo) => {
      this.setState({hasFailed: false});
      if (!MenuItem?.length || !isMainCurrency(this.readState(), Currency)) return;
      this.setState({MenuItem: MenuItem.filter(({Code}) => Code && isWithdrawalCode(Code) === this.isWithdrawal)});
    };
    const settings = {
      loading: this.isOnTop(),
      failOut: () => this.setState({hasFailed: true}),
    };
    // The guard keeps the overlay when the balance has come first.
    new PressGuard(this.props.dispatch).run((dispatch) => dispatch(doOrderInfoGet(Currency, showMenu, settings)));
  }

  private showCurrencys = () => {
    const {theme, Currency, dispatch} = this.props;
    const items = this.readState().app.Currency.map((wallet) => ({title: wallet.Currency}));
    const choose = (index: number) => items[index] && dispatch(switchMainCurrency(items[index].title));
    Toast.showPopMenuCurrency(items, theme, choose, Currency, MENU_PLACE.right, MENU_PLACE.top);
  };

  private leave = () => this.navBackTo(this.props.params.type === FROM_OTHER_WALLET ? 'walletCurrency' : undefined);

  render() {
    const {theme, Currency, showMoney, dispatch} = this.props;
    const {MenuItem, hasFailed} = this.state;
    return (
      <Page
        theme={theme}
        isPlain
        title={t(this.isWithdrawal ? 'page.Wallet_Out' : 'page.Wallet_In')}
        leftAction={this.leave}
      >
        <UpToDate isAwaited reading={walletOf} about={{Currency}} everyMs={POLL_MS}>
          {(wallet) => (
            <BalanceCard
              theme={theme}
              currency={Currency}
              cash={wallet?.CashBalance}
              chips={wallet?.RewardBalance}
              showMoney={showMoney}
              onPress={() => this.navPush('walletCurrency', {type: FROM_OTHER_WALLET})}
              onEye={() => dispatch({type: ACTION_TYPES.APP_MONEY_SHOW})}
              onCurrency={this.showCurrencys}
            />
          )}
        </UpToDate>
        <View style={CommonStyles.line_8(theme)} />
        {hasFailed && !MenuItem.length && <RetryList theme={theme} onRetry={() => this.handleMenuGet()} />}
        {MenuItem.map((entry, index) => {
          const {icon, title} = handleInOutDataGet(entry.Code);
          return (
            <WalletMenuCell
              key={index}
              theme={theme}
              isImage
              icon={IMAGES[icon]}
              title={title()}
              isHot={Boolean(entry.IsHot)}
              callback={() => new ChannelPress(this, entry).start()}
            />
          );
        })}
      </Page>
    );
  }
}
