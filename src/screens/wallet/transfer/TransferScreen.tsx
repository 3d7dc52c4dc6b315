import {StyleSheet, View} from 'react-native';
import {FLOW_TYPES} from '@/components/codes/flowTypes';
import {Draft, FromDraft} from '@/components/form/Draft';
import {digitLimitOf, exact, isAbsent, isSameAmount, plainAmount} from '@/components/money/amount';
import {feeFor, feeLimitsText, feeLines, feeRateText} from '@/components/money/feeLines';
import {inFull, toSend} from '@/components/money/moneyFormat';
import {MoneyInput} from '@/components/money/MoneyInput';
import {Note} from '@/components/money/Note';
import {Page} from '@/components/page/Page';
import {AppButton} from '@/core/look/AppButton';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {AccountWatcher} from '@/core/navigation/AccountWatcher';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {API_PATHS} from '@/core/network/apiPaths';
import type {Failure} from '@/core/network/callApi';
import {callWithOrderToken} from '@/core/network/orderToken';
import type {QUIETLY} from '@/core/network/showFailure';
import {isPayable} from '@/domain/payment/amountToSend';
import {CodeStep} from '@/domain/payment/CodeStep';
import {CurrencyMenuChip} from '@/domain/payment/CurrencyMenuChip';
import {exceedsBalance, isLargeAmount} from '@/domain/payment/largeAmount';
import {Payment} from '@/domain/payment/Payment';
import {PaymentKeypad} from '@/domain/payment/PaymentKeypad';
import {TRANSFER, type TransferOrder, type TransferTerms} from '@/domain/payment/paymentKinds';
import {PinStep} from '@/domain/payment/PinStep';
import {LACKS_MONEY, REFUSED, showRefusal, tellPayer} from '@/domain/payment/refusals';
import {signedTransfer} from '@/domain/payment/signature';
import {t} from '@/i18n';
import {PayeeHead} from './PayeeHead';
import {transferRefusals} from './transferRefusals';

/** The currency changes together with its terms, so that neither ever shows beside the other's. */
type Offer = Pick<TransferOrder, 'Currency' | 'terms'>;

/** `round` counts the times that the form was emptied. */
type State = Offer & {round: number};

/** Sends money to another user. */
export class TransferScreen extends BaseScreen<'transfer', object, State> {
  state: State = {
    Currency: this.readState().user.Currency,
    terms: {},
    round: 0,
  };
  private readonly amount = new Draft('');
  private readonly payment = new Payment(this, TRANSFER, (reread) => this.restart(reread));
  private readonly code = new CodeStep(this, FLOW_TYPES.BIG_AMOUNT_TRANSFER);
  private readonly pin = new PinStep(this, {
    onPin: (pin) => this.handleTransfer(pin),
    onPinSet: () => this.setState(({terms}) => ({terms: {...terms, IsSettingServicePassWord: true}})),
  });
  private latestQuestion?: object;

  componentDidMount() {
    this.handleServiceChargeGet(this.state.Currency);
  }

  componentDidUpdate(_: unknown, before: State) {
    if (before.Currency !== this.state.Currency) this.code.amountChanged();
  }

  private askTerms(Currency: string, then: (terms: TransferTerms) => void, quietly?: typeof QUIETLY) {
    const {FriendUserId, UserId} = this.props.params;
    const body = JSON.stringify({Currency, UserId: FriendUserId || UserId || undefined});
    const success = (terms: TransferTerms | null) => terms && then(terms);
    const renewal = {tokenFailCatch: quietly?.failCatch};
    this.props.dispatch(callWithOrderToken({api: API_PATHS.API_TRANSFER_CHARGE, body, ...quietly, success}, renewal));
  }

  private handleServiceChargeGet = (Currency: string) => {
    const question = (this.latestQuestion = {});
    this.askTerms(Currency, (terms) => question === this.latestQuestion && this.setState({Currency, terms}));
  };

  private changeAmount = (text: string) => {
    const amount = plainAmount(text);
    if (!isSameAmount(amount, this.amount.value)) this.code.amountChanged();
    this.amount.set(amount);
  };

  /** Replaces only the terms that showed when it was asked: others may have come for a choice of the user's. */
  private readBalance = (quietly: typeof QUIETLY) => {
    const {Currency, terms: shown} = this.state;
    const take = (terms: TransferTerms) => (shown === this.state.terms ? this.setState({terms}) : quietly.failCatch());
    this.askTerms(Currency, take, quietly);
  };

  private handleTransferVerify = () => {
    const {Currency, terms} = this.state;
    if (isAbsent(terms.AccountBalance)) return this.handleServiceChargeGet(Currency);
    const amount = toSend(this.amount.value, Currency);
    const order = {Currency, terms, amount, payee: this.props.params};
    this.payment.begin(order, () => {
      if (!terms.IsSettingServicePassWord) return this.pin.offerToSet();
      const isLarge = isLargeAmount(terms, amount, feeFor(terms, amount));
      this.code.pass(isLarge, this.pin.ask);
    });
  };

  private handleTransfer(ServicePassWord: string) {
    const {terms = {}, amount = ''} = this.payment.order.value ?? {};
    const {UserId} = terms;
    if (!UserId) return;
    if (exceedsBalance(terms.AccountBalance, amount, feeFor(terms, amount))) return tellPayer(this, LACKS_MONEY);

    const {CheckMode, CheckCode, SendId} = this.code.take();
    this.payment.send(
      ({amount: Amount, Currency}, FlowNumber) =>
        signedTransfer({
          ...{Amount, ServicePassWord, UserId, FlowNumber, CheckMode, CheckCode, Currency, SendId},
        }),
      this.handleFailure,
    );
  }

  private restart(reread: () => void) {
    this.changeAmount('');
    const empty = ({round, terms}: State) => ({round: round + 1, terms: {...terms, AccountBalance: undefined}});
    this.setState(empty, reread);
  }

  private handleFailure = (failure: Failure) => {
    const refusals = {
      ...transferRefusals(this.pin),
      [REFUSED.codeDue]: this.code.openPage,
      [REFUSED.balanceTooLow]: LACKS_MONEY,
    };
    showRefusal(this, failure, refusals);
  };

  render() {
    const {theme, params} = this.props;
    const {Currency, terms, round} = this.state;
    const {ServiceCharge: rule, AccountBalance, UserId} = terms;
    const hasBalance = exact(AccountBalance).gt(0);
    // Without terms the button asks for them.
    const canPress = (amount: string) =>
      isAbsent(AccountBalance) || (isPayable(amount, Currency) && hasBalance && Boolean(UserId));
    const rate = isAbsent(rule?.MinCharge) || isAbsent(rule.MaxCharge) ? '' : feeRateText(rule);
    return (
      <Page theme={theme} isPlain title={t('page.Transfer')}>
        <AccountWatcher alsoOnReturn onChange={this.readBalance} />
        <PayeeHead theme={theme} payee={params} name={terms.NickName} />
        <MoneyInput
          key={round}
          theme={theme}
          title={t('page.Transfer_Amount')}
          currency={Currency}
          showCurrency={false}
          moreDetail={<CurrencyMenuChip theme={theme} currency={Currency} onSelect={this.handleServiceChargeGet} />}
          // An empty wallet pays nothing, and leaves what was typed for the next one.
          maxAmount={hasBalance ? AccountBalance : undefined}
          maxLength={digitLimitOf(Currency)}
          onChangeText={this.changeAmount}
        />
        <View style={styles.notes}>
          <FromDraft of={this.amount} pick={(amount) => inFull(feeFor(terms, amount, Currency), Currency)}>
            {(fee) => <Note theme={theme} label={`${t('page.Common_Charge')}：`} figure={fee} />}
          </FromDraft>
        </View>
        <View style={[styles.band, {backgroundColor: THEME_PALETTES[theme].bgColor}]} />
        <View style={styles.notes}>
          <Note
            theme={theme}
            label={`• ${t('page.Wallet_Balance')}：${Currency} `}
            figure={inFull(AccountBalance, Currency)}
          />
          {!!rate && (
            <Note theme={theme} label={`• ${t('page.Transfer_Charge')}：`} figure={rate}>
              {feeLimitsText(rule, Currency)}
            </Note>
          )}
        </View>
        <FromDraft of={this.amount} pick={canPress}>
          {(isActive) => (
            <AppButton
              theme={theme}
              title={t('page.Transfer')}
              type={isActive ? AppButton.type.ACTIVE : AppButton.type.DISABLED}
              style={styles.button}
              onPress={this.handleTransferVerify}
            />
          )}
        </FromDraft>
        <PaymentKeypad
          payment={this.payment}
          pin={this.pin}
          title={t('page.Pin_Password')}
          subTitle={t('page.Transfer')}
          lines={({Currency: currency, terms: {ServiceCharge}, amount}) =>
            feeLines({amount, fee: feeFor({ServiceCharge}, amount, currency), currency, ServiceCharge})
          }
        />
      </Page>
    );
  }
}

const styles = StyleSheet.create({
  notes: {padding: StyleConstants.designSpace},
  band: {height: 10},
  button: {marginHorizontal: StyleConstants.designSpace, marginVertical: 20},
});
