import {StyleSheet} from 'react-native';
import {FLOW_TYPES} from '@/components/codes/flowTypes';
import {RetryList} from '@/components/lists/RetryList';
import {Page} from '@/components/page/Page';
import {UNNAMED_USER_TYPE} from '@/core/config/userTypes';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {Toast} from '@/core/overlay/Toast';
import {UpToDate} from '@/core/readings/UpToDate';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {RootState} from '@/core/store/state';
import {isGated, passRealNameGate} from '@/domain/realName/realNameCheck';
import {setUserWalletMain, takeMainCurrency} from '@/domain/wallet/walletCalls';
import {FROM_OTHER_WALLET, WITHDRAWAL_MENU} from '@/domain/wallet/walletParams';
import {t} from '@/i18n';
import {CurrencyCard} from './CurrencyCard';
import {CurrencySwipeRow} from './CurrencySwipeRow';
import {
  allWallets,
  exchangeTarget,
  mainFirst,
  type CurrencyWalletSummary,
  type WalletBalances,
} from './currencyWallets';
import {TotalsCard} from './TotalsCard';

const SUCCESS_MS = 1500;

const select = ({user, app}: RootState) => ({
  Currency: user.Currency,
  UserType: user.UserType,
  showMoney: app.showMoney,
  wallets: app.Currency,
});

/** All the user's wallets: their worth, the choice of the main one, and the way to an exchange. */
export class WalletCurrencyScreen extends BaseScreen<'walletCurrency', ReturnType<typeof select>> {
  static select = select;

  private handleWalletMainChange(currency: string) {
    const {dispatch} = this.props;
    dispatch(
      setUserWalletMain(currency, () => {
        dispatch(takeMainCurrency(currency));
        Toast.showSuccess({title: t('page.Common_Success'), time: SUCCESS_MS});
      }),
    );
  }

  private handleWalletExchange(shown: WalletBalances[], SourceCurrency: string) {
    const TargetCurrency = exchangeTarget(shown, SourceCurrency);
    const then = ({List}: CurrencyWalletSummary) =>
      this.isOnTop() &&
      this.navPush('transferCurrency', {
        SourceCurrency,
        TargetCurrency,
        List: mainFirst(List ?? [], this.props.Currency),
      });
    const open = () => this.isOnTop() && this.props.dispatch(allWallets.ask(undefined, then));
    if (isGated(this.readState(), 'ExChange')) passRealNameGate(this, FLOW_TYPES.REAL_NAME_AUTH_CURRENCY, open);
    else open();
  }

  private leave = () => this.navBackTo(this.props.params.type === FROM_OTHER_WALLET ? 'wallet' : undefined);

  private entries() {
    const type = FROM_OTHER_WALLET;
    const {showMoney} = this.props;
    return [
      {
        icon: ICONS.vq_currency_inout,
        title: t('page.Wallet_In'),
        onPress: () => this.navPush('wallet', {showMoney, type}),
      },
      {
        icon: ICONS.vq_currency_out,
        title: t('page.Wallet_Out'),
        onPress: () => this.navPush('wallet', {inoutType: WITHDRAWAL_MENU, type}),
      },
      {icon: ICONS.vq_redbag, title: t('page.RedBag'), onPress: () => this.navPush('redSend')},
    ];
  }

  private renderSwipeItem = (wallet: WalletBalances, index: number, shown: WalletBalances[]) => {
    const {theme, UserType, showMoney} = this.props;
    const {Currency} = wallet;
    return (
      <CurrencySwipeRow
        key={Currency}
        theme={theme}
        disabled={index === 0}
        hasSettment={UserType === UNNAMED_USER_TYPE}
        onSetMain={() => this.handleWalletMainChange(Currency)}
      >
        <CurrencyCard
          theme={theme}
          wallet={wallet}
          isMain={index === 0}
          showMoney={showMoney}
          onExchange={shown.length > 1 ? () => this.handleWalletExchange(shown, Currency) : undefined}
        />
      </CurrencySwipeRow>
    );
  };

  render() {
    const {theme, Currency, showMoney, wallets, dispatch} = this.props;
    return (
      <Page
        theme={theme}
        title={t('page.Wallet_Currency')}
        leftAction={this.leave}
        right={
          <SvgIcon
            name={ICONS.vq_menu_transfer}
            size={20}
            color={THEME_PALETTES[theme].barTintColor}
            style={styles.records}
          />
        }
        rightLabel={t('page.Common_Transfer')}
        rightAction={() => this.navPush('transferRecord', {isRoot: true})}
        bodyStyle={styles.body}
      >
        <UpToDate isAwaited reading={allWallets} about={undefined}>
          {(summary) => (
            <>
              <TotalsCard
                theme={theme}
                totals={summary?.Total ?? {}}
                showMoney={showMoney}
                onEye={() => dispatch({type: ACTION_TYPES.APP_MONEY_SHOW})}
                entries={this.entries()}
              />
              {!(summary?.List ?? wallets).length && (
                <RetryList theme={theme} onRetry={() => dispatch(allWallets.ask(undefined))} />
              )}
              {mainFirst(summary?.List ?? wallets, Currency).map(this.renderSwipeItem)}
            </>
          )}
        </UpToDate>
      </Page>
    );
  }
}

const styles = StyleSheet.create({
  body: {paddingBottom: 20},
  records: {marginHorizontal: StyleConstants.designSpace_Big},
});
