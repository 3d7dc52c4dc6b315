import {createRef} from 'react';
import {View} from 'react-native';
import {BankCardCell} from '@/components/bank/BankCardCell';
import {bankHelper} from '@/components/bank/bankHelper';
import {BankPickerSheet, type BankPickerSheetHandle} from '@/components/bank/BankPickerSheet';
import type {SavedBankCard} from '@/components/bank/bankRecord';
import {InputField} from '@/components/form/InputField';
import {NoticeBar} from '@/components/notice/NoticeBar';
import {APP_CONSTANTS} from '@/core/config/constants';
import {INPUT_PATTERNS} from '@/core/config/patterns';
import type {RootState} from '@/core/store/state';
import type {CodeProof} from '@/domain/oneTimeCode/verifyCodeParams';
import {demandsRealName} from '@/domain/realName/realNameCheck';
import {t} from '@/i18n';
import {TransferOutStyles} from './transferOutStyles';
import {offeredCards} from './withdrawalRules';
import {WAYS_OUT, WithdrawalScreen, withdrawalState, type WithdrawalState} from './WithdrawalScreen';

const select = (state: RootState) => ({needsName: demandsRealName(state, 'Withdraw')});

type State = WithdrawalState & {selBank?: SavedBankCard; hasTypedName: boolean};

/** A withdrawal to one of the user's bank cards. */
export class TransferOutScreen extends WithdrawalScreen<'transferOut', ReturnType<typeof select>, State> {
  static select = select;

  private readonly offer = offeredCards(
    this.props.params.BankList ?? [],
    this.props.params.RealName,
    this.props.needsName,
  );
  private readonly sheet = createRef<BankPickerSheetHandle>();
  private typedName = '';

  state: State = {...withdrawalState(this.props.params), selBank: this.offer.first, hasTypedName: false};

  protected way() {
    return WAYS_OUT.bank;
  }

  protected hasPayee() {
    const {params, needsName} = this.props;
    return Boolean(this.state.selBank && (params.RealName || this.state.hasTypedName || !needsName));
  }

  protected payeeFields({CheckMode, CheckCode, SendId}: CodeProof) {
    const {RealName, Currency} = this.props.params;
    const BankId = this.state.selBank?.Id;
    return {BankId, CheckMode, CheckCode, RealName: RealName || this.typedName, Currency, SendId};
  }

  private readonly handleName = (name: string) => {
    this.typedName = name;
    if (this.state.hasTypedName !== Boolean(name)) this.setState({hasTypedName: Boolean(name)});
  };

  protected renderNotice() {
    const {theme, params, needsName} = this.props;
    const countsName = needsName || Boolean(params.RealName);
    return countsName && <NoticeBar theme={theme} type="error" detail={t('page.Wallet_Out_Tip')} />;
  }

  private renderName() {
    const {theme, params, needsName} = this.props;
    const field = {
      theme,
      hasLine: false,
      style: TransferOutStyles.field,
      title: t(params.RealName || needsName ? 'page.Real_Name' : 'page.Bank_User_Name'),
    };
    if (params.RealName || !needsName) {
      return (
        <InputField {...field} isText isDark defaultValue={params.RealName || this.state.selBank?.BankAccountName} />
      );
    }
    return (
      <InputField
        {...field}
        placeholder={t('page.Common_Input_RealName')}
        isRealName
        fixReg={INPUT_PATTERNS.spaceTrim}
        maxLength={APP_CONSTANTS.REAL_NAME_LENGTH_MAX}
        onChangeText={this.handleName}
      />
    );
  }

  protected renderPayee() {
    const {theme, params} = this.props;
    const {selBank} = this.state;
    const {cards} = this.offer;
    return (
      <>
        {this.renderName()}
        <View style={TransferOutStyles.separator(theme)} />
        <BankCardCell
          theme={theme}
          isSel
          selTip={t('page.Common_Sel_Bank02')}
          bankIcon={bankHelper.getBank(selBank?.BankCode)}
          bankName={bankHelper.getBankName(selBank?.BankCode, selBank?.BankName)}
          bankNumber={selBank?.BankCard}
          currency={selBank?.Currency ?? params.Currency}
          hasCopy={!!selBank}
          style={TransferOutStyles.card}
          callback={() => this.sheet.current?.show(cards.findIndex((card) => card === selBank))}
        />
        <BankPickerSheet
          ref={this.sheet}
          theme={theme}
          isCell
          title={t('page.Common_Sel_Bank01')}
          cancelTitle={t('page.Common_Cancel')}
          confirmTitle={t('page.Common_Confirm')}
          banks={cards}
          realName={params.RealName}
          callback={(card) => this.setState({selBank: card})}
        />
      </>
    );
  }
}
