import {StyleSheet, View} from 'react-native';
import {Draft, FromDraft} from '@/components/form/Draft';
import {DraftButton} from '@/components/form/DraftButton';
import {isAbsent, plainAmount} from '@/components/money/amount';
import {MoneyInput} from '@/components/money/MoneyInput';
import {Note} from '@/components/money/Note';
import {formatNumberForUser} from '@/components/money/numberUtil';
import {NoticeBar} from '@/components/notice/NoticeBar';
import {Page} from '@/components/page/Page';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {API_PATHS} from '@/core/network/apiPaths';
import {Reading} from '@/core/readings/Reading';
import {UpToDate} from '@/core/readings/UpToDate';
import type {RootState} from '@/core/store/state';
import {amountToSend} from '@/domain/payment/amountToSend';
import {isBeyond} from '@/domain/payment/largeAmount';
import {Payment} from '@/domain/payment/Payment';
import {PaymentKeypad} from '@/domain/payment/PaymentKeypad';
import {CASH_IN} from '@/domain/payment/paymentKinds';
import {PinStep} from '@/domain/payment/PinStep';
import {showRefusal} from '@/domain/payment/refusals';
import {ShortageNote} from '@/domain/payment/ShortageNote';
import {signedCashIn} from '@/domain/payment/signature';
import type {KioskAccount} from '@/domain/wallet/walletParams';
import {t} from '@/i18n';
import {kioskPlayerText} from './kioskPlayer';
import {transferRefusals} from './transferRefusals';

const NO_CHIPS = '0.00';

const kioskBalance = new Reading<Pick<KioskAccount, 'AccountBalance'>, {QrDesc: string}>({
  api: API_PATHS.API_TRANSFER_QZ_INFO,
});

/** `round` counts the times that the form was emptied. */
type State = {round: number};

const select = ({user}: RootState) => ({mainCurrency: user.Currency});

/** Moves cash to a player's account at a kiosk. */
export class TransferQzScreen extends BaseScreen<'transferQz', ReturnType<typeof select>, State> {
  static select = select;
  state: State = {round: 0};
  private readonly amount = new Draft('0');
  private readonly payment = new Payment(this, CASH_IN, () => {
    this.amount.set('0');
    this.setState(({round}) => ({round: round + 1}));
  });
  private readonly pin = new PinStep(this, {onPin: (pin) => this.handleTransfer(pin)});

  private readonly about = {QrDesc: this.props.params.QrDesc};

  componentDidMount() {
    const {AccountBalance} = this.props.params;
    // The scanner has just read it.
    if (!isAbsent(AccountBalance)) this.props.dispatch(kioskBalance.learn(this.about, {AccountBalance}));
  }

  private handleTransferVerify = () => {
    const CashIn = amountToSend(this.amount.value, this.props.mainCurrency);
    if (!CashIn) return;
    const {QrDesc, Currency, Name, PlatformUserId} = this.props.params;
    const order = {QrDesc, Currency: Currency ?? '', Name, PlatformUserId, CashIn};
    this.payment.begin(order, this.pin.isSet ? this.pin.ask : this.pin.offerToSet);
  };

  private handleTransfer(ServicePassWord: string) {
    this.payment.send(
      ({QrDesc, CashIn}) =>
        (FlowNumber) =>
          signedCashIn({QrDesc, CashIn, ChipsIn: NO_CHIPS, ServicePassWord, FlowNumber}),
      (failure) => showRefusal(this, failure, transferRefusals(this.pin)),
    );
  }

  render() {
    return (
      <UpToDate reading={kioskBalance} about={this.about}>
        {(account) => this.renderForm(account?.AccountBalance)}
      </UpToDate>
    );
  }

  private renderForm(AccountBalance: KioskAccount['AccountBalance']) {
    const {theme, params, mainCurrency} = this.props;
    const currency = params.Currency ?? '';
    // Without a balance the platform decides: it may not read the code that was scanned a second time.
    const canPress = (amount: string) => !!amountToSend(amount, mainCurrency) && !isBeyond(AccountBalance, amount);
    return (
      <Page theme={theme} title={t('page.Scan_TopUp')}>
        <NoticeBar theme={theme} detail={kioskPlayerText(params, '：')} style={styles.player} />
        <View style={{backgroundColor: THEME_PALETTES[theme].bgColor_01}}>
          <MoneyInput
            key={this.state.round}
            theme={theme}
            title={t('page.Transfer_Cash')}
            currency={currency}
            maxAmount={AccountBalance}
            onChangeText={(text) => this.amount.set(plainAmount(text))}
          />
          <View style={styles.cash}>
            <Note
              theme={theme}
              label={`${t('page.Common_Cash')}：${currency} `}
              figure={formatNumberForUser(AccountBalance, false)}
            />
            <FromDraft of={this.amount} pick={(amount) => isBeyond(AccountBalance, amount)}>
              {(isShort) => <ShortageNote theme={theme} isShort={isShort} />}
            </FromDraft>
          </View>
        </View>
        <DraftButton
          of={this.amount}
          isReady={canPress}
          theme={theme}
          title={t('page.Common_Confirm')}
          style={styles.button}
          onPress={this.handleTransferVerify}
        />
        <PaymentKeypad
          payment={this.payment}
          pin={this.pin}
          title={t('page.Pin_Password')}
          subTitle={t('page.Transfer')}
          lines={({CashIn}) => ({currency, amount: formatNumberForUser(CashIn, false)})}
        />
      </Page>
    );
  }
}

const styles = StyleSheet.create({
  player: {paddingVertical: 15},
  cash: {padding: StyleConstants.designSpace},
  button: {marginHorizontal: StyleConstants.designSpace, marginVertical: 40},
});
