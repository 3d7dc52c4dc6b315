import {StyleSheet, View} from 'react-native';
import {Draft, FromDraft} from '@/components/form/Draft';
import {isAbsent, isSameAmount} from '@/components/money/amount';
import {feeFor, feeLimitsText, feeLines, feeRateText} from '@/components/money/feeLines';
import {inFull, toSend} from '@/components/money/moneyFormat';
import {Note} from '@/components/money/Note';
import {NoticeBar} from '@/components/notice/NoticeBar';
import {Page} from '@/components/page/Page';
import {AppButton} from '@/core/look/AppButton';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {AccountWatcher} from '@/core/navigation/AccountWatcher';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {API_PATHS} from '@/core/network/apiPaths';
import {callWithOrderToken} from '@/core/network/orderToken';
import {showFailure, type QUIETLY} from '@/core/network/showFailure';
import {DEVICE_EVENTS, emitDeviceEvent} from '@/core/store/deviceEvents';
import type {CurrencyWallet} from '@/core/store/userRecord';
import {protocolOf, readProtocol} from '@/domain/agreement/protocolText';
import {Payment} from '@/domain/payment/Payment';
import {PaymentKeypad} from '@/domain/payment/PaymentKeypad';
import {EXCHANGE, type ExchangeOrder} from '@/domain/payment/paymentKinds';
import {PinStep} from '@/domain/payment/PinStep';
import {LACKS_MONEY, tellPayer} from '@/domain/payment/refusals';
import type {Quote} from '@/domain/wallet/walletParams';
import {t} from '@/i18n';
import {ExchangeAmountInput} from './ExchangeAmountInput';
import {
  canExchange,
  cutText,
  giving,
  givingAll,
  givingUpTo,
  hasSameRate,
  isBeyondBalance,
  lacksBalance,
  NO_AMOUNTS,
  rateText,
  receiving,
  type Amounts,
  type Pair,
} from './exchangeRules';
import {ExchangeSide} from './ExchangeSide';

declare module '@/core/navigation/params' {
  interface RouteParams {
    transferCurrency: Pair & {List: CurrencyWallet[]};
  }
}

const NOTICE_TEXT = 8;

type State = {
  /** The pair changes together with its rate and balances, so that these never show under another currency. */
  quote: Quote;
  tips: string;
};

const pairOf = ({SourceCurrency, TargetCurrency}: Pair): Pair => ({SourceCurrency, TargetCurrency});

/** Moves money from one of the user's currency wallets to another. */
export class TransferCurrencyScreen extends BaseScreen<'transferCurrency', object, State> {
  state: State = {
    quote: pairOf(this.props.params),
    tips: '',
  };
  private readonly amounts = new Draft(NO_AMOUNTS);
  private readonly payment = new Payment(this, EXCHANGE, (reread) => {
    this.amounts.set(NO_AMOUNTS);
    this.setState(({quote}) => ({quote: pairOf(quote)}), reread);
  });
  private readonly pin = new PinStep(this, {
    onPin: (pin) => this.handleCurrencyExchange(pin),
    onPinSet: () => this.setState(({quote}) => ({quote: {...quote, IsSettingServicePassWord: true}})),
  });
  private latestPair?: Pair;

  componentDidMount() {
    this.handleExchangeRate();
    const success = (tips: string) => this.setState({tips});
    this.props.dispatch(readProtocol(protocolOf(NOTICE_TEXT), {loading: false, success}));
  }

  private askRate(pair: Pair, then: (quote: Quote) => void, quietly?: typeof QUIETLY) {
    const success = (info: Partial<Quote> | null) => then({...info, ...pair});
    const renewal = {tokenFailCatch: quietly?.failCatch};
    this.props.dispatch(
      callWithOrderToken(
        {api: API_PATHS.API_TRANSFER_CURRENCY_RATE, body: JSON.stringify(pair), success, ...quietly},
        renewal,
      ),
    );
  }

  private handleExchangeRate(change?: Partial<Pair>) {
    const pair = (this.latestPair = {...pairOf(this.state.quote), ...change});
    this.askRate(pair, (quote) => {
      if (pair !== this.latestPair) return;
      this.setState({quote});
      this.amounts.set(givingUpTo(quote, this.amounts.value.Amount));
    });
  }

  /**
   * Also for the list below. Replaces only the quote that showed when it was asked, since another may have come for a
   * choice of the user's, and leaves alone what is just being typed while that still holds.
   */
  private readBalances = (quietly: typeof QUIETLY) => {
    const {quote: shown} = this.state;
    const take = (quote: Quote) => {
      if (shown !== this.state.quote) return quietly.failCatch();
      this.setState({quote});
      const {Amount} = this.amounts.value;
      if (!hasSameRate(quote, shown) || isBeyondBalance(quote, Amount)) this.amounts.set(givingUpTo(quote, Amount));
    };
    this.askRate(pairOf(shown), take, quietly);
    emitDeviceEvent(DEVICE_EVENTS.WALLET_CURRENCY);
  };

  private chooseSource = (SourceCurrency: string) => this.handleExchangeRate({SourceCurrency});
  private chooseTarget = (TargetCurrency: string) => this.handleExchangeRate({TargetCurrency});

  private swap = () => {
    const {SourceCurrency: source, TargetCurrency: target} = this.state.quote;
    if (source !== target) this.handleExchangeRate({SourceCurrency: target, TargetCurrency: source});
  };

  // Entering or leaving a field writes its amount in another way. That must not move the other amount.
  private changeAmount = (Amount: string) => {
    const before = this.amounts.value;
    this.amounts.set(isRewritten(before.Amount, Amount) ? {...before, Amount} : giving(this.state.quote, Amount));
  };

  private changeTargetAmount = (TargetAmount: string) => {
    const before = this.amounts.value;
    const isSame = isRewritten(before.TargetAmount, TargetAmount);
    this.amounts.set(isSame ? {...before, TargetAmount} : receiving(this.state.quote, TargetAmount));
  };

  private giveAll = () => {
    const {quote} = this.state;
    if (isQuoted(quote)) this.amounts.set(givingAll(quote));
    else this.handleExchangeRate();
  };

  private handlePayTipsShow = () => {
    const {quote} = this.state;
    if (!isQuoted(quote)) return this.handleExchangeRate();
    const amounts = this.amounts.value;
    const Amount = toSend(amounts.Amount, quote.SourceCurrency);
    const order = {...quote, ...amounts, Amount, Currency: quote.TargetCurrency};
    this.payment.begin(order, quote.IsSettingServicePassWord ? this.pin.ask : this.pin.offerToSet);
  };

  private handleCurrencyExchange(ServicePassWord: string) {
    const order = this.payment.order.value;
    if (order && lacksBalance(order, order.Amount)) return tellPayer(this, LACKS_MONEY);
    const attempt = ({Amount, ...quote}: ExchangeOrder) => ({
      body: JSON.stringify({ServicePassWord, ...pairOf(quote), Amount}),
    });
    this.payment.send(attempt, showFailure);
  }

  private renderNotice() {
    const {theme} = this.props;
    const {quote, tips} = this.state;
    if (quote.SourceCurrency === quote.TargetCurrency) {
      return <NoticeBar isInCorner theme={theme} type="error" detail={t('page.Wallet_Currency_Same_Tip')} />;
    }
    return !!tips && <NoticeBar isInCorner theme={theme} type="warn" detail={tips} />;
  }

  render() {
    const {theme, params} = this.props;
    const {quote} = this.state;
    const {SourceCurrency: source, TargetCurrency: target, ServiceCharge: rule} = quote;
    const {themeColor, btnColor} = THEME_PALETTES[theme];
    const [from, to] = [t('page.Wallet_From'), t('page.Wallet_To')];
    const feeOf = ({Amount}: Amounts) => inFull(feeFor(quote, Amount, source), source);
    const feeRate = feeRateText(rule);
    const side = {theme, currencies: params.List};

    return (
      <Page theme={theme} title={t('page.Wallet_Exchange')}>
        <AccountWatcher alsoOnReturn onChange={this.readBalances} />
        {this.renderNotice()}
        <ExchangeSide
          {...side}
          title={from}
          currency={source}
          balance={quote.SourceCurrencyBalance}
          onSelect={this.chooseSource}
        >
          <FromDraft of={this.amounts} pick={({Amount}) => Amount}>
            {(amount) => (
              <ExchangeAmountInput
                theme={theme}
                label={from}
                currency={source}
                amount={amount}
                maxAmount={quote.SourceCurrencyBalance}
                onChange={this.changeAmount}
                onAll={this.giveAll}
              />
            )}
          </FromDraft>
        </ExchangeSide>
        <DebouncedTouchable
          aria-label={`${source} ⇌ ${target}`}
          style={[styles.swap, {backgroundColor: themeColor}]}
          onPress={this.swap}
        >
          <SvgIcon name={ICONS.vq_wallet_exchange} size={20} color={btnColor} />
        </DebouncedTouchable>
        <ExchangeSide
          {...side}
          title={to}
          currency={target}
          balance={quote.TargetCurrencyBalance}
          onSelect={this.chooseTarget}
        >
          <FromDraft of={this.amounts} pick={({TargetAmount}) => TargetAmount}>
            {(amount) => (
              <ExchangeAmountInput
                theme={theme}
                label={to}
                currency={target}
                amount={amount}
                onChange={this.changeTargetAmount}
              />
            )}
          </FromDraft>
        </ExchangeSide>
        <FromDraft of={this.amounts} pick={(amounts) => canExchange(quote, amounts) || !isQuoted(quote)}>
          {(isReady) => (
            <AppButton
              theme={theme}
              title={t('page.Common_Next')}
              type={isReady ? AppButton.type.ACTIVE : AppButton.type.DISABLED}
              style={styles.button}
              onPress={this.handlePayTipsShow}
            />
          )}
        </FromDraft>
        <View style={styles.notes}>
          <Note theme={theme} label={`• ${rateLine(quote)}`} />
          {!!feeRate && (
            <>
              <FromDraft of={this.amounts} pick={feeOf}>
                {(fee) => <Note theme={theme} label={`• ${t('page.Common_Charge')}：${source} `} figure={fee} />}
              </FromDraft>
              <Note theme={theme} label={`• ${t('page.Wallet_Rate_Fee')}：`} figure={feeRate}>
                {feeLimitsText(rule, source)}
              </Note>
            </>
          )}
        </View>
        <PaymentKeypad
          payment={this.payment}
          pin={this.pin}
          title={t('page.Pin')}
          subTitle={t('page.Wallet_Exchange')}
          lines={keypadLines}
        />
      </Page>
    );
  }
}

const rateLine = (quote: Quote) => `${t('page.Wallet_Rate')}：${rateText(quote, '=')}`;

function keypadLines(order: ExchangeOrder) {
  const {Amount: amount, TargetAmount, SourceCurrency: currency, TargetCurrency, ServiceCharge} = order;
  return {
    ...feeLines({amount, fee: feeFor(order, amount, currency), currency, ServiceCharge}),
    about: `≈ ${TargetCurrency} ${cutText(TargetAmount, TargetCurrency)}`,
    exchangeRate: rateLine(order),
  };
}

/** Until it is, the button asks for the rate and the balances. */
const isQuoted = ({ExchangeRate}: Quote) => !isAbsent(ExchangeRate);

const isRewritten = (before: string, now: string) => before !== '' && now !== '' && isSameAmount(before, now);

const styles = StyleSheet.create({
  swap: {
    width: 32,
    height: 32,
    marginVertical: -11,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 5,
    zIndex: 1,
  },
  button: {marginHorizontal: StyleConstants.designSpace, marginTop: 30},
  notes: {paddingHorizontal: StyleConstants.designSpace, paddingVertical: 15},
});
