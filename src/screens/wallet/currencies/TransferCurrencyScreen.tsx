import {StyleSheet, View} from 'react-native';
import {Draft, FromDraft} from '@/components/form/Draft';
import {DraftButton} from '@/components/form/DraftButton';
import {isAbsent, isSameAmount} from '@/components/money/amount';
import {feeFor, feeLimitsText, feeLines, feeRateText} from '@/components/money/feeLines';
import {inFull, MoneyFormat} from '@/components/money/moneyFormat';
import {Note} from '@/components/money/Note';
import {NoticeBar} from '@/components/notice/NoticeBar';
import {Page} from '@/components/page/Page';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {API_PATHS} from '@/core/network/apiPaths';
import {Reading} from '@/core/readings/Reading';
import {UpToDate} from '@/core/readings/UpToDate';
import type {CurrencyWallet} from '@/core/store/userRecord';
import {doAboutProtocolGet, protocolOf} from '@/domain/agreement/protocolText';
import {Payment} from '@/domain/payment/Payment';
import {PaymentKeypad} from '@/domain/payment/PaymentKeypad';
import {EXCHANGE, type ExchangeOrder} from '@/domain/payment/paymentKinds';
import {PinStep} from '@/domain/payment/PinStep';
import {LACKS_MONEY, REFUSED, showRefusal, tellPayer} from '@/domain/payment/refusals';
import {ShortageNote} from '@/domain/payment/ShortageNote';
import {notePin} from '@/domain/wallet/walletCalls';
import type {Quote} from '@/domain/wallet/walletParams';
import {t} from '@/i18n';
import {ExchangeAmountInput} from './ExchangeAmountInput';
import {
  amountsAt,
  canExchange,
  cutText,
  giving,
  givingAll,
  givingUpTo,
  isBeyondBalance,
  lacksBalance,
  NO_AMOUNTS,
  rateText,
  receiving,
  type Pair,
  type TypedAmounts,
} from './exchangeRules';
import {ExchangeSide} from './ExchangeSide';

declare module '@/core/navigation/params' {
  interface RouteParams {
    transferCurrency: Pair & {List: CurrencyWallet[]};
  }
}

const NOTICE_TEXT = 8;

const exchangeRate = new Reading<Partial<Quote>, Pair>({api: API_PATHS.API_TRANSFER_CURRENCY_RATE, fill: notePin});

type State = {pair: Pair; tips: string};

const pairOf = ({SourceCurrency, TargetCurrency}: Pair): Pair => ({SourceCurrency, TargetCurrency});

/** Moves money from one of the user's currency wallets to another. */
export class TransferCurrencyScreen extends BaseScreen<'transferCurrency', object, State> {
  state: State = {
    pair: pairOf(this.props.params),
    tips: '',
  };
  private readonly amounts = new Draft(NO_AMOUNTS);
  private readonly payment = new Payment(this, EXCHANGE, () => this.amounts.set(NO_AMOUNTS));
  private readonly pin = new PinStep(this, {onPin: (pin) => this.handleCurrencyExchange(pin)});

  componentDidMount() {
    const success = (tips: string) => this.setState({tips});
    this.props.dispatch(doAboutProtocolGet(protocolOf(NOTICE_TEXT), {loading: false, success}));
  }

  private get quote(): Quote {
    const {pair} = this.state;
    return {...exchangeRate.in(this.readState(), pair), ...pair};
  }

  private get typed() {
    return amountsAt(this.quote, this.amounts.value);
  }

  /** The pair changes together with its rate and balances, so that the form never stands there without any. */
  private handleExchangeRate(change?: Partial<Pair>) {
    const pair = {...this.state.pair, ...change};
    const take = (info: Partial<Quote>) => {
      if (!change) return;
      this.amounts.set(givingUpTo({...info, ...pair}, this.typed.Amount));
      this.setState({pair});
    };
    this.props.dispatch(exchangeRate.ask(pair, take));
  }

  private chooseSource = (SourceCurrency: string) => this.handleExchangeRate({SourceCurrency});
  private chooseTarget = (TargetCurrency: string) => this.handleExchangeRate({TargetCurrency});

  private swap = () => {
    const {SourceCurrency: source, TargetCurrency: target} = this.state.pair;
    if (source !== target) this.handleExchangeRate({SourceCurrency: target, TargetCurrency: source});
  };

  // Entering or leaving a field writes its amount in another way. That must not move the other amount.
  private changeAmount = (Amount: string) => {
    const before = this.typed;
    this.amounts.set(isRewritten(before.Amount, Amount) ? {...before, Amount} : giving(this.quote, Amount));
  };

  private changeTargetAmount = (TargetAmount: string) => {
    const before = this.typed;
    const isSame = isRewritten(before.TargetAmount, TargetAmount);
    this.amounts.set(isSame ? {...before, TargetAmount} : receiving(this.quote, TargetAmount));
  };

  private giveAll = () => {
    const {quote} = this;
    if (isQuoted(quote)) this.amounts.set(givingAll(quote));
    else this.handleExchangeRate();
  };

  private handlePayTipsShow = () => {
    const {quote} = this;
    if (!isQuoted(quote)) return this.handleExchangeRate();
    const {Amount, TargetAmount} = this.typed;
    const given = MoneyFormat.formatMoneyUpload(Amount, quote.SourceCurrency);
    const order = {...quote, Amount: given, TargetAmount, Currency: quote.TargetCurrency};
    this.payment.begin(order, this.pin.isSet ? this.pin.ask : this.pin.offerToSet);
  };

  private handleCurrencyExchange(ServicePassWord: string) {
    const order = this.payment.order.value;
    if (order && lacksBalance(order, order.Amount)) return tellPayer(this, LACKS_MONEY);
    this.payment.send(
      ({Amount, ...quote}) =>
        () => ({body: JSON.stringify({ServicePassWord, ...pairOf(quote), Amount})}),
      (failure) => showRefusal(this, failure, {[REFUSED.noPin]: this.pin.offerToSet}),
    );
  }

  private renderNotice() {
    const {theme} = this.props;
    const {pair, tips} = this.state;
    if (pair.SourceCurrency === pair.TargetCurrency) {
      return <NoticeBar theme={theme} type="error" detail={t('page.Wallet_Currency_Same_Tip')} />;
    }
    return !!tips && <NoticeBar theme={theme} type="warn" detail={tips} />;
  }

  render() {
    const {pair} = this.state;
    return (
      <UpToDate isAwaited reading={exchangeRate} about={pair}>
        {(info) => this.renderForm({...info, ...pair})}
      </UpToDate>
    );
  }

  private renderForm(quote: Quote) {
    const {theme, params} = this.props;
    const {SourceCurrency: source, TargetCurrency: target, ServiceCharge: rule} = quote;
    const {themeColor, btnColor} = THEME_PALETTES[theme];
    const [from, to] = [t('page.Wallet_From'), t('page.Wallet_To')];
    const feeOf = (typed: TypedAmounts) => inFull(feeFor(quote, amountsAt(quote, typed).Amount, source), source);
    const feeRate = feeRateText(rule);
    const side = {theme, currencies: params.List};

    return (
      <Page theme={theme} title={t('page.Wallet_Exchange')}>
        {this.renderNotice()}
        <ExchangeSide
          {...side}
          title={from}
          currency={source}
          balance={quote.SourceCurrencyBalance}
          onSelect={this.chooseSource}
        >
          <FromDraft of={this.amounts} pick={(typed) => amountsAt(quote, typed).Amount}>
            {(amount) => (
              <>
                <ExchangeAmountInput
                  theme={theme}
                  label={from}
                  currency={source}
                  amount={amount}
                  maxAmount={quote.SourceCurrencyBalance}
                  onChange={this.changeAmount}
                  onAll={this.giveAll}
                />
                <ShortageNote theme={theme} isShort={isBeyondBalance(quote, amount)} />
              </>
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
          <FromDraft of={this.amounts} pick={(typed) => amountsAt(quote, typed).TargetAmount}>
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
        <DraftButton
          of={this.amounts}
          isReady={(typed) => !isQuoted(quote) || canExchange(quote, amountsAt(quote, typed))}
          theme={theme}
          title={t('page.Common_Next')}
          style={styles.button}
          onPress={this.handlePayTipsShow}
        />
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

/** Until there is a rate, the button asks for it and the balances. */
const isQuoted = ({ExchangeRate}: Quote) => !isAbsent(ExchangeRate);

const isRewritten = (before: string, now: string) =>
  before === now || (before !== '' && now !== '' && isSameAmount(before, now));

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
