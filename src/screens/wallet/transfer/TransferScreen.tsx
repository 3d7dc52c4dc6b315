import {StyleSheet, View} from 'react-native';
import {FLOW_TYPES} from '@/components/codes/flowTypes';
import {Draft, FromDraft} from '@/components/form/Draft';
import {DraftButton} from '@/components/form/DraftButton';
import {digitLimitOf, exact, isAbsent, isSameAmount, plainAmount} from '@/components/money/amount';
import {feeFor, feeLimitsText, feeLines, feeRateText} from '@/components/money/feeLines';
import {inFull, MoneyFormat} from '@/components/money/moneyFormat';
import {MoneyInput} from '@/components/money/MoneyInput';
import {Note, NOTE_HEIGHT} from '@/components/money/Note';
import {Page} from '@/components/page/Page';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {API_PATHS} from '@/core/network/apiPaths';
import type {Failure} from '@/core/network/callApi';
import {Reading} from '@/core/readings/Reading';
import {UpToDate} from '@/core/readings/UpToDate';
import {isPayable} from '@/domain/payment/amountToSend';
import {CodeStep} from '@/domain/payment/CodeStep';
import {CurrencyMenuChip} from '@/domain/payment/CurrencyMenuChip';
import {exceedsBalance, isBeyond, isLargeAmount} from '@/domain/payment/largeAmount';
import {Payment} from '@/domain/payment/Payment';
import {PaymentKeypad} from '@/domain/payment/PaymentKeypad';
import {TRANSFER, type TransferTerms} from '@/domain/payment/paymentKinds';
import {PinStep} from '@/domain/payment/PinStep';
import {LACKS_MONEY, REFUSED, showRefusal, tellPayer} from '@/domain/payment/refusals';
import {ShortageNote} from '@/domain/payment/ShortageNote';
import {signedTransfer} from '@/domain/payment/signature';
import {notePin} from '@/domain/wallet/walletCalls';
import type {Payee} from '@/domain/wallet/walletParams';
import {t} from '@/i18n';
import {PayeeHead} from './PayeeHead';
import {transferRefusals} from './transferRefusals';

const transferTerms = new Reading<TransferTerms, {Currency: string; UserId: Payee['UserId']}>({
  api: API_PATHS.API_TRANSFER_CHARGE,
  fill: notePin,
});

/** `round` counts the times that the form was emptied. */
type State = {Currency: string; round: number};

/** Sends money to another user. */
export class TransferScreen extends BaseScreen<'transfer', object, State> {
  state: State = {
    Currency: this.readState().user.Currency,
    round: 0,
  };
  private readonly amount = new Draft('');
  private readonly payment = new Payment(this, TRANSFER, () => {
    this.changeAmount('');
    this.setState(({round}) => ({round: round + 1}));
  });
  private readonly code = new CodeStep(this, FLOW_TYPES.BIG_AMOUNT_TRANSFER);
  private readonly pin = new PinStep(this, {onPin: (pin) => this.handleTransfer(pin)});

  componentDidUpdate(_: unknown, before: State) {
    if (before.Currency !== this.state.Currency) this.code.amountChanged();
  }

  private about(Currency = this.state.Currency) {
    const {FriendUserId, UserId} = this.props.params;
    return {Currency, UserId: FriendUserId || UserId || undefined};
  }

  /** The currency changes together with its terms, so that the form never stands there without any. */
  private handleServiceChargeGet = (Currency: string) =>
    this.props.dispatch(transferTerms.ask(this.about(Currency), () => this.setState({Currency})));

  private changeAmount = (text: string) => {
    const amount = plainAmount(text);
    if (!isSameAmount(amount, this.amount.value)) this.code.amountChanged();
    this.amount.set(amount);
  };

  private handleTransferVerify = () => {
    const {Currency} = this.state;
    const terms = transferTerms.in(this.readState(), this.about());
    if (isAbsent(terms?.AccountBalance)) return this.handleServiceChargeGet(Currency);
    const amount = MoneyFormat.formatMoneyUpload(this.amount.value, Currency);
    const order = {Currency, terms, amount, payee: this.props.params};
    this.payment.begin(order, () => {
      if (!this.pin.isSet) return this.pin.offerToSet();
      const isLarge = isLargeAmount(terms, amount, feeFor(terms, amount));
      this.code.pass(isLarge, this.pin.ask);
    });
  };

  private handleTransfer(ServicePassWord: string) {
    const {terms = {}, amount = ''} = this.payment.order.value ?? {};
    const {UserId} = terms;
    if (!UserId) return;
    if (exceedsBalance(terms.AccountBalance, amount, feeFor(terms, amount))) return tellPayer(this, LACKS_MONEY);

    this.payment.send(({amount: Amount, Currency}) => {
      const {CheckMode, CheckCode, SendId} = this.code.take();
      return (FlowNumber) =>
        signedTransfer({
          ...{Amount, ServicePassWord, UserId, FlowNumber, CheckMode, CheckCode, Currency, SendId},
        });
    }, this.handleFailure);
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
    return (
      <UpToDate isAwaited reading={transferTerms} about={this.about()}>
        {(terms) => this.renderForm(terms ?? {})}
      </UpToDate>
    );
  }

  private renderForm(terms: TransferTerms) {
    const {theme, params} = this.props;
    const {Currency, round} = this.state;
    const {ServiceCharge: rule, AccountBalance, UserId} = terms;
    const hasBalance = exact(AccountBalance).gt(0);
    // Without terms the button asks for them.
    const canPress = (amount: string) =>
      isAbsent(AccountBalance) ||
      (isPayable(amount, Currency) && hasBalance && Boolean(UserId) && !isBeyond(AccountBalance, amount));
    const rate = isAbsent(rule?.MinCharge) || isAbsent(rule.MaxCharge) ? '' : feeRateText(rule);
    return (
      <Page theme={theme} isPlain title={t('page.Transfer')}>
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
          <FromDraft of={this.amount} pick={(amount) => isBeyond(AccountBalance, amount)}>
            {(isShort) => <ShortageNote theme={theme} isShort={isShort} />}
          </FromDraft>
        </View>
        <View style={[styles.band, {backgroundColor: THEME_PALETTES[theme].bgColor}]} />
        <View style={[styles.notes, styles.terms]}>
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
        <DraftButton
          of={this.amount}
          isReady={canPress}
          theme={theme}
          title={t('page.Transfer')}
          style={styles.button}
          onPress={this.handleTransferVerify}
        />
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
  // The button stays where it is when the second line comes.
  terms: {minHeight: 2 * (NOTE_HEIGHT + StyleConstants.designSpace)},
  band: {height: 10},
  button: {marginHorizontal: StyleConstants.designSpace, marginVertical: 20},
});
