import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {formatNumberForUser} from '@/components/money/numberUtil';
import {Page} from '@/components/page/Page';
import {BadgedAvatar} from '@/components/people/BadgedAvatar';
import {PinKeypadSheet} from '@/components/pin/PinKeypadSheet';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import type {PageName} from '@/core/navigation/pages';
import {API_PATHS} from '@/core/network/apiPaths';
import type {Failure} from '@/core/network/callApi';
import {CREDIT_CHANGES} from '@/domain/credit/creditParams';
import {PinStep} from '@/domain/payment/PinStep';
import {signedTransfer} from '@/domain/payment/signature';
import {SignedPayment} from '@/domain/payment/SignedPayment';
import {t} from '@/i18n';
import type {CreditBalances, CreditPlayer} from '../creditCalls';
import {changeTitle} from '../creditRules';
import {AmountForm, type AmountFormProps} from './AmountForm';
import type {Receipt} from './CreditTransferResultScreen';

const PAUSE_AFTER_FAILURE_MS = 1000;

export type Change = Pick<CreditPlayer, 'UserId' | 'UID' | 'AvatarId' | 'AvatarImg'> & {
  /** One of `CREDIT_CHANGES`. */
  type: number;
  FullName: string;
};

/** `Amount` is what was submitted, without a sign. `reread` holds the balances once they have been read again. */
type State = {Amount: string; reread?: CreditBalances};

/** A form that moves credit between a member and one of his players. */
export abstract class BaseCreditChange<Name extends PageName, StoreProps extends object = object> extends BaseScreen<
  Name,
  StoreProps,
  State
> {
  state: State = {Amount: ''};

  protected readonly pin = new PinStep(this, {onPin: (pin) => this.handlerCreditChange(pin, this.state.Amount)});
  /** Credit does not pass the order server, so there is no token to renew. */
  private readonly payment = new SignedPayment(this.props.dispatch, {maxRenewals: 0});
  private isPaused = false;

  protected abstract change(): Change;

  /** Tells the other screens, before the result page opens. */
  protected abstract announce(): void;

  protected abstract showFailure(failure: Failure): void;

  /** A PIN that is sent without asking the member for his. */
  protected readonly fixedPin: string = '';

  private readonly submit = (Amount: string) => {
    if (this.isPaused || this.payment.isUnderWay) return;
    if (this.fixedPin) return this.handlerCreditChange(this.fixedPin, Amount);
    this.setState({Amount});
    if (this.readState().user.IsSettingServicePassWord) this.pin.ask();
    else this.pin.offerToSet();
  };

  private handlerCreditChange(ServicePassWord: string, Amount: string) {
    const {UserId, FullName, type} = this.change();
    const sign = type === CREDIT_CHANGES.topUp ? '' : '-';
    const success = (receipt: Receipt | null) => {
      this.announce();
      this.navReplace('C_TransferResult', {...receipt, FullName, type, Amount});
    };
    const fail = (failure: Failure) => {
      this.isPaused = true;
      this.after(PAUSE_AFTER_FAILURE_MS, () => (this.isPaused = false));
      this.showFailure(failure);
    };
    const attempt = (FlowNumber: string) => ({
      api: API_PATHS.API_PLAYER_CREDIT_CHANGE,
      ...signedTransfer({ServicePassWord, UserId, Amount: sign + Amount, FlowNumber}),
      success,
    });
    this.payment.send(attempt, fail);
  }

  protected renderForm(balances: ReactNode, field: Pick<AmountFormProps, 'title' | 'maxAmount' | 'note'>) {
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
        {balances}
        <View style={[styles.band, {backgroundColor: palette.lineColor_02}]} />
        <AmountForm {...field} theme={theme} hasPayee={!!UserId} onSubmit={this.submit} />
        <PinKeypadSheet
          {...this.pin.keypad}
          title={t('page.Pin_Password')}
          subTitle={changeTitle(type)}
          amount={formatNumberForUser(this.state.Amount || 0, false)}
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
