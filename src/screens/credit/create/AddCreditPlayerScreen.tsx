import {StyleSheet, View} from 'react-native';
import {Draft, FromDraft} from '@/components/form/Draft';
import {DraftButton} from '@/components/form/DraftButton';
import {InputField} from '@/components/form/InputField';
import {cutTo} from '@/components/money/amount';
import {inFull, MoneyFormat} from '@/components/money/moneyFormat';
import {MoneyInput} from '@/components/money/MoneyInput';
import {NoticeBar} from '@/components/notice/NoticeBar';
import {Page} from '@/components/page/Page';
import {InfoDialog} from '@/components/sheets/InfoDialog';
import {Validator} from '@/components/validation/validator';
import {APP_CONSTANTS} from '@/core/config/constants';
import {INPUT_PATTERNS} from '@/core/config/patterns';
import {CommonStyles} from '@/core/look/commonStyles';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import type {Failure} from '@/core/network/callApi';
import {showFailure} from '@/core/network/showFailure';
import {Toast} from '@/core/overlay/Toast';
import {UpToDate} from '@/core/readings/UpToDate';
import type {RootState} from '@/core/store/state';
import type {AccountRecord} from '@/core/store/userRecord';
import {isBeyond} from '@/domain/payment/largeAmount';
import {Payment} from '@/domain/payment/Payment';
import {NEW_PLAYER, type NewPlayer} from '@/domain/payment/paymentKinds';
import {ShortageNote} from '@/domain/payment/ShortageNote';
import {creditAccount} from '@/domain/user/accountCalls';
import {resultText, t} from '@/i18n';
import {refreshPlayerLists} from '../creditCalls';
import {CeilingNote} from '../creditParts';
import {isReservedAlias} from '../creditRules';

const AVATARS = 39;
const UID_TAKEN = 'E148';
const SUBMIT_GAP_MS = 1000;

const select = ({user}: RootState) => ({Currency: user.Currency});

/** `round` counts the times that the form was emptied. */
type State = {hasUid: boolean; errorInfo: string; round: number};

const NOTHING_TYPED = {UID: '', FullName: ''};

/** @unused A member makes an account for a new player, and gives him his first credit. */
export class AddCreditPlayerScreen extends BaseScreen<'C_AddCreditPlayer', ReturnType<typeof select>, State> {
  static select = select;

  state: State = {hasUid: false, errorInfo: '', round: 0};

  private readonly typed = {...NOTHING_TYPED};
  private readonly amount = new Draft('0');
  private readonly AvatarId = 1 + Math.floor(Math.random() * AVATARS);
  private readonly payment = new Payment(this, NEW_PLAYER, () => {
    Object.assign(this.typed, NOTHING_TYPED);
    this.amount.set('0');
    this.setState(({round}) => ({hasUid: false, round: round + 1}));
    refreshPlayerLists();
  });

  private takeName(field: 'UID' | 'FullName', text: string) {
    this.typed[field] = text.trim();
    const hasUid = !!this.typed.UID;
    this.setState((shown) => (shown.errorInfo || shown.hasUid !== hasUid ? {hasUid, errorInfo: ''} : null));
  }

  private readonly createPlayer = () => {
    const {UID, FullName} = this.typed;
    const errorInfo = Validator.checkUID(UID) ?? (isReservedAlias(FullName) && t('http.PleaseEnterTheCorrectNickname'));
    if (errorInfo) return this.setState({errorInfo});

    const player = {
      RegId: UID,
      FullName: FullName || UID,
      AvatarId: this.AvatarId,
      Amount: MoneyFormat.formatMoneyUpload(this.amount.value, this.props.Currency),
    };
    const describe = (order: NewPlayer) => () => ({body: JSON.stringify(order)});
    this.payment.begin(player, () => this.payment.send(describe, this.showRefusal));
  };

  private readonly showRefusal = (failure: Failure<string | null>) => {
    if (typeof failure === 'string') showFailure(failure);
    else if (failure.Status === UID_TAKEN && this.isOnTop()) this.setState({errorInfo: t('page.UID_Error_Exist')});
    else Toast.showError({title: resultText(failure.Status, failure.Data)});
  };

  private renderAmount(balance: AccountRecord['CashBalance']) {
    const {theme, Currency} = this.props;
    const {hasUid, round} = this.state;
    return (
      <>
        <MoneyInput
          key={`amount-${round}`}
          isInt
          theme={theme}
          title={t('page.C_SetCreditScore')}
          maxAmount={balance}
          onChangeText={(text) => this.amount.set(cutTo(text, 0))}
        />
        <CeilingNote theme={theme} label={`${t('page.C_Balance01')}：`} amount={inFull(balance, Currency)} />
        <FromDraft of={this.amount} pick={(amount) => isBeyond(balance, amount)}>
          {(isShort) => <ShortageNote theme={theme} isShort={isShort} style={styles.field} />}
        </FromDraft>
        <DraftButton
          of={this.amount}
          isReady={(amount) => hasUid && !isBeyond(balance, amount)}
          theme={theme}
          title={t('page.Common_Submit')}
          minTime={SUBMIT_GAP_MS}
          onPress={this.createPlayer}
          style={[styles.field, styles.submit]}
        />
      </>
    );
  }

  render() {
    const {theme} = this.props;
    const {errorInfo, round} = this.state;
    const title = t('page.Common_Tip_Warm');
    return (
      <Page
        isPlain
        theme={theme}
        title={t('page.C_AddCreditPlayer')}
        right={
          <SvgIcon name={ICONS.vq_question} size={24} color={THEME_PALETTES[theme].themeColor} style={styles.tip} />
        }
        rightLabel={title}
        rightAction={() => InfoDialog.showTipRister({theme, title, isCredit: true})}
      >
        {!!errorInfo && <NoticeBar theme={theme} type="error" detail={errorInfo} />}
        <InputField
          key={`uid-${round}`}
          theme={theme}
          title="UID"
          placeholder={t('page.Common_Input_Uid')}
          maxLength={APP_CONSTANTS.UID_LENGTH_MAX}
          reg={INPUT_PATTERNS.uid}
          onChangeText={(text) => this.takeName('UID', text)}
          style={styles.field}
          titleStyle={styles.label}
        />
        <InputField
          key={`alias-${round}`}
          theme={theme}
          title={t('page.Common_Alias')}
          placeholder={t('page.Common_Input_Alias')}
          maxLength={APP_CONSTANTS.ALIAS_LENGTH_MAX}
          fixReg={INPUT_PATTERNS.spaceTrim}
          hasLine={false}
          onChangeText={(text) => this.takeName('FullName', text)}
          style={styles.field}
          titleStyle={styles.label}
        />
        <View style={CommonStyles.line_8(theme)} />
        <UpToDate reading={creditAccount} about={undefined}>
          {(account) => this.renderAmount(account?.CashBalance)}
        </UpToDate>
      </Page>
    );
  }
}

const styles = StyleSheet.create({
  tip: {padding: 13},
  field: {marginHorizontal: StyleConstants.designSpace},
  label: {minWidth: 60},
  submit: {marginVertical: 20},
});
