import {createRef} from 'react';
import {StyleSheet, View} from 'react-native';
import {BankAddStyles} from '@/components/bank/bankAddStyles';
import {bankHelper} from '@/components/bank/bankHelper';
import {BankPickerSheet, type BankPickerSheetHandle} from '@/components/bank/BankPickerSheet';
import type {BankBaseInfo} from '@/components/bank/bankRecord';
import {ChoiceRow} from '@/components/form/ChoiceRow';
import {Draft} from '@/components/form/Draft';
import {DraftButton} from '@/components/form/DraftButton';
import {InputField, type InputFieldHandle} from '@/components/form/InputField';
import {NoticeBar} from '@/components/notice/NoticeBar';
import {Page} from '@/components/page/Page';
import type {ActionSheetHandle} from '@/components/sheets/ActionSheet';
import {CurrencySheet} from '@/components/sheets/CurrencySheet';
import {APP_CONSTANTS} from '@/core/config/constants';
import {INPUT_PATTERNS} from '@/core/config/patterns';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {API_PATHS} from '@/core/network/apiPaths';
import {failureCode} from '@/core/network/callApi';
import {callWithOrderToken} from '@/core/network/orderToken';
import {RESULT_CODES} from '@/core/network/resultCodes';
import {openServicePage} from '@/core/service/customerService';
import {ServiceContactButton} from '@/core/service/ServiceContactButton';
import type {RootState} from '@/core/store/state';
import {handlePhoneEmailSet} from '@/domain/oneTimeCode/codeContact';
import type {CardToAdd} from '@/domain/oneTimeCode/verifyCodeParams';
import {CHECK_TYPES, doCodeDueCheck} from '@/domain/payment/CodeStep';
import {doBankAdd} from '@/domain/wallet/addCard';
import {t} from '@/i18n';
import {cardCurrencies, duitNowFirst, isCardNumber, isDuitNow} from './cardRules';

const select = ({app}: RootState) => ({wallets: app.Currency});

type State = {
  Currency: string;
  BankBaseList: BankBaseInfo[];
  selBank?: BankBaseInfo;
};

/** The form that saves a new bank card. */
export class BankAddScreen extends BaseScreen<'bankAdd', ReturnType<typeof select>, State> {
  static select = select;

  state: State = {
    Currency: cardCurrencies(this.props.wallets)[0]?.Currency ?? this.readState().user.Currency,
    BankBaseList: [],
  };
  private readonly typed = new Draft({AccountName: this.props.params.RealName ?? '', BankCard: ''});
  private readonly numberField = createRef<InputFieldHandle>();
  private readonly currencySheet = createRef<ActionSheetHandle>();
  private readonly bankSheet = createRef<BankPickerSheetHandle>();
  private isAsking = false;

  private chooseCurrency = ({title: Currency}: {title: string}) => {
    this.setState({Currency, BankBaseList: []});
    this.chooseBank(undefined);
  };

  private chooseBank = (selBank: BankBaseInfo | undefined) => {
    this.setState({selBank});
    this.numberField.current?.onClear();
  };

  private handleBankListGet = () => {
    const {Currency} = this.state;
    const showBanks = (banks?: BankBaseInfo[] | null) => {
      if (Currency !== this.state.Currency || !this.isOnTop()) return;
      if (banks?.length) this.setState({BankBaseList: duitNowFirst(banks)});
      this.bankSheet.current?.show();
    };
    this.props.dispatch(
      callWithOrderToken<{BankBaseList?: BankBaseInfo[] | null} | null>({
        api: API_PATHS.API_BANK_LIST,
        body: JSON.stringify({Currency}),
        loading: false,
        success: (answer) => showBanks(answer?.BankBaseList),
        failCatch: (failure, explain) =>
          failureCode(failure) === RESULT_CODES.BANK_IN_NO_BANK ? showBanks() : explain(failure),
      }),
    );
  };

  private get card(): CardToAdd | undefined {
    const {selBank, Currency} = this.state;
    const {AccountName, BankCard} = this.typed.value;
    if (!selBank || !AccountName || !isCardNumber(BankCard)) return undefined;
    return {type: this.props.params.type, AccountName, selBank, BankCard, Currency};
  }

  private handleBankVerifyCheck = () => {
    const {card} = this;
    if (!card || this.isAsking) return;
    this.isAsking = true;
    const decide = (isDue: boolean) => {
      if (!this.isOnTop()) return;
      const contact = handlePhoneEmailSet(this, 'BankAccountVerification');
      if (!isDue || contact === 'off') this.handleBankAdd(card);
      else if (contact === 'ready') this.navPush('verifyCode', {...this.props.params, ...card});
    };
    this.props.dispatch(doCodeDueCheck(CHECK_TYPES.bankCard, decide, () => (this.isAsking = false)));
  };

  private handleBankAdd(card: CardToAdd) {
    const withdrawIn = this.props.params.Currency || card.Currency;
    this.props.dispatch(doBankAdd(card, {withdrawIn}));
  }

  render() {
    const {theme, wallets, params, dispatch} = this.props;
    const {Currency, BankBaseList, selBank} = this.state;
    const currencies = cardCurrencies(wallets);
    const field = {
      theme,
      titleStyle: styles.title,
      inputStyle: styles.input,
      style: {backgroundColor: THEME_PALETTES[theme].bgColor_01},
      mainStyle: styles.field,
    };
    const choice = {theme, style: BankAddStyles.ba_sel1(theme), textStyle: styles.title};
    return (
      <Page theme={theme} title={t('page.Bank_Add')}>
        <NoticeBar theme={theme} detail={t('page.Bank_Add_Tip')} />
        <InputField
          {...field}
          title={t('page.Bank_User_Name')}
          placeholder={t('page.Common_Input_RealName')}
          isText={Boolean(params.RealName)}
          defaultValue={params.RealName}
          isRealName
          fixReg={INPUT_PATTERNS.spaceTrim}
          maxLength={APP_CONSTANTS.REAL_NAME_LENGTH_MAX}
          onChangeText={(name) => this.typed.update({AccountName: name.trim()})}
        />
        <ChoiceRow
          {...choice}
          title={t('page.Wallet_Currency_Money')}
          value={Currency}
          onPress={() => this.currencySheet.current?.show()}
        />
        <ChoiceRow
          {...choice}
          title={t('page.Bank')}
          value={selBank && bankHelper.getBankName(selBank.BankCode, selBank.BankName)}
          placeholder={t('page.Common_Sel_Bank')}
          onPress={this.handleBankListGet}
        />
        <InputField
          {...field}
          title={isDuitNow(selBank) ? 'DuitNow' : t('page.Bank_Number')}
          placeholder={t(isDuitNow(selBank) ? 'page.Common_Input_DuitNow' : 'page.Common_Input_Bank')}
          ref={this.numberField}
          keyboardType={InputField.type}
          reg={INPUT_PATTERNS.number}
          maxLength={APP_CONSTANTS.BANK_NUMBER_LENGTH_MAX}
          hasLine={false}
          onChangeText={(BankCard) => this.typed.update({BankCard})}
        />
        <DraftButton
          of={this.typed}
          isReady={() => Boolean(this.card)}
          theme={theme}
          title={t('page.Common_Next')}
          style={BankAddStyles.bk_btn}
          onPress={this.handleBankVerifyCheck}
        />
        <View style={BankAddStyles.ba_bottom}>
          <ServiceContactButton theme={theme} callback={() => dispatch(openServicePage())} />
        </View>
        <CurrencySheet
          ref={this.currencySheet}
          theme={theme}
          currencys={currencies.length ? currencies : [{Currency}]}
          callback={this.chooseCurrency}
        />
        <BankPickerSheet
          ref={this.bankSheet}
          theme={theme}
          title={t('page.Common_Sel_Bank01')}
          banks={BankBaseList}
          callback={this.chooseBank}
        />
      </Page>
    );
  }
}

const styles = StyleSheet.create({
  field: {paddingHorizontal: StyleConstants.designSpace},
  title: {fontSize: StyleConstants.textBig},
  input: {fontSize: StyleConstants.textBig, textAlign: 'right'},
});
