import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {formatNumberForUser} from '@/components/money/numberUtil';
import {Page} from '@/components/page/Page';
import {BadgedAvatar} from '@/components/people/BadgedAvatar';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import type {PageName} from '@/core/navigation/pages';
import {UpToDate} from '@/core/readings/UpToDate';
import {CREDIT_CHANGES} from '@/domain/credit/creditParams';
import {Payment} from '@/domain/payment/Payment';
import {PaymentKeypad} from '@/domain/payment/PaymentKeypad';
import {CREDIT_CHANGE, type CreditOrder} from '@/domain/payment/paymentKinds';
import {PinStep} from '@/domain/payment/PinStep';
import {showRefusal, type Refusals} from '@/domain/payment/refusals';
import {signedTransfer} from '@/domain/payment/signature';
import {t} from '@/i18n';
import {creditOf, refreshPlayerLists, type CreditInfo, type CreditPlayer} from '../creditCalls';
import {changeTitle} from '../creditRules';
import {AmountForm, type AmountFormProps} from './AmountForm';

const PAUSE_AFTER_FAILURE_MS = 1000;

export type Change = Pick<CreditPlayer, 'UserId' | 'UID' | 'AvatarId' | 'AvatarImg'> & {
  /** One of `CREDIT_CHANGES`. */
  type: number;
  FullName: string;
};

/** What the two forms draw of the balances. */
type Layout = Pick<AmountFormProps, 'title' | 'maxAmount' | 'note'> & {figures: ReactNode};

/** `round` counts the times that the form was emptied. */
type State = {round: number};

/** A form that moves credit between a member and one of his players. */
export abstract class BaseCreditChange<Name extends PageName, StoreProps extends {Currency: string}> extends BaseScreen<
  Name,
  StoreProps,
  State
> {
  state: State = {round: 0};

  protected readonly pin = new PinStep(this, {onPin: (pin) => this.handlerCreditChange(pin)});
  private readonly payment = new Payment(this, CREDIT_CHANGE, () => {
    this.setState(({round}) => ({round: round + 1}));
    refreshPlayerLists();
  });
  private isPaused = false;

  protected abstract change(): Change;

  protected abstract layout(credit: CreditInfo): Layout;

  /** The form's own answers to a refusal. */
  protected readonly refusals: Refusals = this.pin.refusals;

  /** A PIN that is sent without asking the member for his. */
  protected readonly fixedPin: string = '';

  private readonly submit = (Amount: string) => {
    if (this.isPaused) return;
    const {UserId, FullName, type} = this.change();
    this.payment.begin({UserId, FullName, type, Amount}, () => {
      if (this.fixedPin) return this.handlerCreditChange(this.fixedPin);
      if (this.pin.isSet) this.pin.ask();
      else this.pin.offerToSet();
    });
  };

  private handlerCreditChange(ServicePassWord: string) {
    const describe =
      ({UserId, type, Amount}: CreditOrder) =>
      (FlowNumber: string) =>
        signedTransfer({
          ServicePassWord,
          UserId,
          Amount: (type === CREDIT_CHANGES.topUp ? '' : '-') + Amount,
          FlowNumber,
        });
    this.payment.send(describe, (failure) => {
      this.isPaused = true;
      this.after(PAUSE_AFTER_FAILURE_MS, () => (this.isPaused = false));
      showRefusal(this, failure, this.refusals);
    });
  }

  private renderForm({figures, ...field}: Layout, UserId: string) {
    const {theme, Currency} = this.props;
    return (
      <>
        {figures}
        <View style={[styles.band, {backgroundColor: THEME_PALETTES[theme].lineColor_02}]} />
        <AmountForm
          {...field}
          key={this.state.round}
          theme={theme}
          currency={Currency}
          hasPayee={!!UserId}
          onSubmit={this.submit}
        />
      </>
    );
  }

  render() {
    const {theme} = this.props;
    const palette = THEME_PALETTES[theme];
    const {type, UserId, FullName, UID, AvatarId, AvatarImg} = this.change();
    return (
      <Page isPlain theme={theme} title={changeTitle(type)}>
        <View style={styles.player}>
          <BadgedAvatar avatarId={AvatarId} avatarImg={AvatarImg} size={65} />
          <Text style={[styles.name, {color: palette.txtDarkColor}]}>{FullName}</Text>
          <Text style={[styles.uid, {color: palette.txtGrayColor}]}>{`UID: ${UID ?? ''}`}</Text>
        </View>
        {UserId ? (
          <UpToDate reading={creditOf} about={{UserId}}>
            {(credit) => this.renderForm(this.layout(credit ?? {}), UserId)}
          </UpToDate>
        ) : (
          this.renderForm(this.layout({}), UserId)
        )}
        <PaymentKeypad
          payment={this.payment}
          pin={this.pin}
          title={t('page.Pin_Password')}
          subTitle={changeTitle(type)}
          lines={({Amount}) => ({amount: formatNumberForUser(Amount, false)})}
        />
      </Page>
    );
  }
}

const styles = StyleSheet.create({
  player: {alignItems: 'center', gap: 4, padding: StyleConstants.designSpace_Big},
  name: {marginTop: 4, fontSize: StyleConstants.textBig1, textAlign: 'center'},
  uid: {fontSize: StyleConstants.textSmall},
  band: {height: 8},
});
