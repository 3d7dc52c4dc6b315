import {useEffect} from 'react';
import {View} from 'react-native';
import {RetryList} from '@/components/lists/RetryList';
import {Page} from '@/components/page/Page';
import {channelOf, isWithdrawalCode, type MenuEntry} from '@/components/transactions/paymentChannels';
import {WalletMenuCell} from '@/components/wallet/WalletMenuCell';
import {CommonStyles} from '@/core/look/commonStyles';
import {IMAGES} from '@/core/look/images';
import {AccountWatcher} from '@/core/navigation/AccountWatcher';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {currentPath} from '@/core/navigation/navUtil';
import {silently} from '@/core/network/showFailure';
import {Toast} from '@/core/overlay/Toast';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {useAppDispatch, useAppSelector} from '@/core/store/hooks';
import type {RootState} from '@/core/store/state';
import type {WalletInfo} from '@/core/store/userRecord';
import {
  doOrderInfoGet,
  doWalletInfoGet,
  isMainCurrency,
  switchMainCurrency,
  type OrderInfo,
} from '@/domain/wallet/walletCalls';
import {FROM_OTHER_WALLET, WITHDRAWAL_MENU} from '@/domain/wallet/walletParams';
import {t} from '@/i18n';
import {BalanceCard} from './BalanceCard';
import {ChannelPress} from './ChannelPress';

const POLL_MS = 10_000;
const MENU_PLACE = {right: 30, top: 55};

function select({user, wallet, app}: RootState) {
  const {CashBalance, RewardBalance}: WalletInfo = wallet.Currency === user.Currency ? wallet : {};
  return {Currency: user.Currency, CashBalance, RewardBalance, showMoney: app.showMoney};
}

type Props = WalletScreen['props'];
type State = {MenuItem: MenuEntry[]; hasFailed: boolean};

/** The balances of the main currency, and the channels through which it is topped up or withdrawn. */
export class WalletScreen extends BaseScreen<'wallet', ReturnType<typeof select>, State> {
  static select = select;

  state: State = {MenuItem: [], hasFailed: false};

  componentDidMount() {
    this.handleBaseInfoGet();
  }

  componentDidUpdate(before: Props) {
    if (this.props.Currency && this.props.Currency !== before.Currency) this.handleBaseInfoGet();
  }

  private get isWithdrawal() {
    return this.props.params.inoutType === WITHDRAWAL_MENU;
  }

  private handleBaseInfoGet() {
    const {Currency} = this.props;
    const showMenu = ({MenuItem}: OrderInfo) => {
      this.setState({hasFailed: false});
      if (!MenuItem?.length || !isMainCurrency(this.readState(), Currency)) return;
      this.setState({MenuItem: MenuItem.filter(({Code}) => isWithdrawalCode(Code) === this.isWithdrawal)});
    };
    // A covered screen must not put the overlay over another.
    this.props.dispatch(doWalletInfoGet(Currency, {loading: this.isOnTop()}));
    this.props.dispatch(
      doOrderInfoGet(Currency, showMenu, {loading: false, failOut: () => this.setState({hasFailed: true})}),
    );
  }

  private showCurrencys = () => {
    const {theme, Currency, dispatch} = this.props;
    const items = this.readState().app.Currency.map((wallet) => ({title: wallet.Currency}));
    const choose = (index: number) => items[index] && dispatch(switchMainCurrency(items[index].title));
    Toast.showPopMenuCurrency(items, theme, choose, Currency, MENU_PLACE.right, MENU_PLACE.top);
  };

  private leave = () => this.navBackTo(this.props.params.type === FROM_OTHER_WALLET ? 'walletCurrency' : undefined);

  render() {
    const {theme, Currency, CashBalance, RewardBalance, showMoney, route, dispatch} = this.props;
    const {MenuItem, hasFailed} = this.state;
    return (
      <Page
        theme={theme}
        isPlain
        title={t(this.isWithdrawal ? 'page.Wallet_Out' : 'page.Wallet_In')}
        leftAction={this.leave}
      >
        <BalanceCard
          theme={theme}
          currency={Currency}
          cash={CashBalance}
          chips={RewardBalance}
          showMoney={showMoney}
          onPress={() => this.navPush('walletCurrency', {type: FROM_OTHER_WALLET})}
          onEye={() => dispatch({type: ACTION_TYPES.APP_MONEY_SHOW})}
          onCurrency={this.showCurrencys}
        />
        <View style={CommonStyles.line_8(theme)} />
        {hasFailed && !MenuItem.length && <RetryList theme={theme} onRetry={() => this.handleBaseInfoGet()} />}
        {MenuItem.map((entry, index) => {
          const {icon, title} = channelOf(entry.Code);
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
        <AccountWatcher onChange={(quietly) => dispatch(doWalletInfoGet(Currency, quietly))} />
        <BalancePoll routeKey={route.key} currency={Currency} />
      </Page>
    );
  }
}

/** Keeps the balances fresh while this wallet shows. It stands apart so that navigation does not draw the screen. */
function BalancePoll({routeKey, currency}: {routeKey: string; currency: string}) {
  const dispatch = useAppDispatch();
  const isShown = useAppSelector(({user, nav}) => Boolean(user.Token) && currentPath(nav).at(-1)?.key === routeKey);
  useEffect(() => {
    if (!isShown) return;
    const timer = setInterval(() => dispatch(doWalletInfoGet(currency, {failCatch: silently})), POLL_MS);
    return () => clearInterval(timer);
  }, [dispatch, isShown, currency]);
  return null;
}
