import {StyleSheet, View} from 'react-native';
import {Draft, FromDraft} from '@/components/form/Draft';
import {plainAmount} from '@/components/money/amount';
import {inFull} from '@/components/money/moneyFormat';
import {MoneyInput} from '@/components/money/MoneyInput';
import {Note} from '@/components/money/Note';
import {NoticeBar} from '@/components/notice/NoticeBar';
import {Page} from '@/components/page/Page';
import {AppButton} from '@/core/look/AppButton';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {AccountWatcher} from '@/core/navigation/AccountWatcher';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi} from '@/core/network/callApi';
import type {QUIETLY} from '@/core/network/showFailure';
import type {RootState} from '@/core/store/state';
import {amountToSend} from '@/domain/payment/amountToSend';
import {Payment} from '@/domain/payment/Payment';
import {PaymentKeypad} from '@/domain/payment/PaymentKeypad';
import {CASH_IN} from '@/domain/payment/paymentKinds';
import {PinStep} from '@/domain/payment/PinStep';
import {showRefusal} from '@/domain/payment/refusals';
import {signedCashIn} from '@/domain/payment/signature';
import type {KioskAccount} from '@/domain/wallet/walletParams';
import {t} from '@/i18n';
import {kioskPlayerText} from './kioskPlayer';
import {transferRefusals} from './transferRefusals';

const NO_CHIPS = '0.00';

type Balance = Pick<KioskAccount, 'AccountBalance'>;
/** `round` counts the times that the form was emptied. */
type State = Balance & {round: number};

const select = ({user}: RootState) => ({mainCurrency: user.Currency});

/** Moves cash to a player's account at a kiosk. */
export class TransferQzScreen extends BaseScreen<'transferQz', ReturnType<typeof select>, State> {
  static select = select;
  state: State = {AccountBalance: this.props.params.AccountBalance, round: 0};
  private readonly amount = new Draft('0');
  private readonly payment = new Payment(this, CASH_IN, (reread) => {
    this.amount.set('0');
    this.setState(({round}) => ({round: round + 1, AccountBalance: undefined}), reread);
  });
  private readonly pin = new PinStep(this, {onPin: (pin) => this.handleTransfer(pin)});

  private handleTransferVerify = () => {
    const CashIn = amountToSend(this.amount.value, this.props.mainCurrency);
    if (!CashIn) return;
    const {QrDesc, Currency, Name, PlatformUserId} = this.props.params;
    this.payment.begin({QrDesc, Currency: Currency ?? '', Name, PlatformUserId, CashIn}, () => {
      // The wallet knows of the PIN only once it has been read, and a scan may well come first.
      const {wallet, user} = this.readState();
      if (!wallet.IsSettingServicePassWord && !user.IsSettingServicePassWord) return this.pin.offerToSet();
      this.pin.ask();
    });
  };

  private handleTransfer(ServicePassWord: string) {
    this.payment.send(
      ({QrDesc, CashIn}, FlowNumber) => signedCashIn({QrDesc, CashIn, ChipsIn: NO_CHIPS, ServicePassWord, FlowNumber}),
      (failure) => showRefusal(this, failure, transferRefusals(this.pin)),
    );
  }

  /** What was asked for before a payment does not tell what that has left. */
  private readBalance = (quietly: typeof QUIETLY) => {
    const {round} = this.state;
    const take = ({AccountBalance}: Balance) =>
      round === this.state.round ? this.setState({AccountBalance}) : quietly.failCatch();
    this.props.dispatch(
      callApi<Balance | null>({
        api: API_PATHS.API_TRANSFER_QZ_INFO,
        body: JSON.stringify({QrDesc: this.props.params.QrDesc}),
        ...quietly,
        success: (account) => account && take(account),
      }),
    );
  };

  render() {
    const {theme, params, mainCurrency} = this.props;
    const {AccountBalance, round} = this.state;
    const currency = params.Currency ?? '';
    return (
      <Page theme={theme} title={t('page.Scan_TopUp')}>
        <AccountWatcher alsoOnReturn onChange={this.readBalance} />
        <NoticeBar theme={theme} detail={kioskPlayerText(params, '：')} style={styles.player} />
        <View style={{backgroundColor: THEME_PALETTES[theme].bgColor_01}}>
          <MoneyInput
            key={round}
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
              figure={inFull(AccountBalance, mainCurrency)}
            />
          </View>
        </View>
        <FromDraft of={this.amount} pick={(amount) => !!amountToSend(amount, mainCurrency)}>
          {(canSend) => (
            <AppButton
              theme={theme}
              title={t('page.Common_Confirm')}
              type={canSend ? AppButton.type.ACTIVE : AppButton.type.DISABLED}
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
          lines={({CashIn}) => ({currency, amount: inFull(CashIn, mainCurrency)})}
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
