import {createRef} from 'react';
import {Keyboard, View} from 'react-native';
import {bankHelper} from '@/components/bank/bankHelper';
import {BankPickerSheet, type BankPickerSheetHandle} from '@/components/bank/BankPickerSheet';
import type {BankRecord} from '@/components/bank/bankRecord';
import {ChoiceRow} from '@/components/form/ChoiceRow';
import {Draft} from '@/components/form/Draft';
import {Page} from '@/components/page/Page';
import type {ActionSheetHandle} from '@/components/sheets/ActionSheet';
import {CurrencySheet} from '@/components/sheets/CurrencySheet';
import {CommonStyles} from '@/core/look/commonStyles';
import {Text} from '@/core/look/Text';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {failureCode, type Failure} from '@/core/network/callApi';
import {checkOutcome} from '@/core/network/checkOutcome';
import {PressGuard} from '@/core/network/PressGuard';
import {showFailure} from '@/core/network/showFailure';
import {tell} from '@/core/overlay/alerts';
import {Loading} from '@/core/overlay/Loading';
import {Toast} from '@/core/overlay/Toast';
import type {AppDispatch, RootState} from '@/core/store/state';
import {picturePart} from '@/domain/pictures/compressImage';
import {PhotoSheet} from '@/domain/pictures/PhotoSheet';
import {doRealNameCheck, recordIs, withStatus} from '@/domain/realName/realNameCheck';
import type {RealNameInfo} from '@/domain/realName/realNameParams';
import {t} from '@/i18n';
import type {Picture} from '@/platform/media/pictures.types';
import {reportError} from '@/platform/services/crashReports';
import {ConfirmButton, PhotoCard, RemarkCard, SavedCardsLink, TypedField} from './formRows';
import {doBankListGet, doBankListUserGet, doRealNameSave, setRealNameStatus, type Receipt} from './realNameCalls';
import {
  applicationFields,
  bankCurrencies,
  E_WALLET,
  isAccountNumber,
  isAccepted,
  NAME_INPUT,
  NUMBER_INPUT,
  REAL_NAME_RESULTS,
  RealNameStatus,
  type BankApplication,
} from './realNameRules';
import {RealNameStyles} from './realNameStyles';

const DISABLED_BANKS = [E_WALLET];

const select = ({app}: RootState) => ({needsPhoto: app.IsRealNameAuthImg});

type Typed = Pick<BankApplication, 'realName' | 'bankNo' | 'info'>;

type State = Omit<BankApplication, keyof Typed> & {
  photo?: Picture;
  /** The sheet lists the user's saved cards, and not the banks. */
  isCell: boolean;
  bankList: BankRecord[];
};

/** Verification by a bank account in the user's own name. */
export class RealNameAuthScreen extends BaseScreen<'realNameAuth', ReturnType<typeof select>, State> {
  static select = select;

  private readonly ownCurrency = this.readState().user.Currency;
  private readonly currencies = bankCurrencies(this.readState().app.Currency, this.ownCurrency);

  state: State = {
    Currency: this.currencies[0]?.Currency ?? this.ownCurrency,
    isCell: false,
    bankList: [],
  };

  private readonly typed = new Draft<Typed>({realName: '', bankNo: '', info: ''});
  private isPreparing = false;
  private readonly guard = new PressGuard(this.props.dispatch);
  private readonly currencySheet = createRef<ActionSheetHandle>();
  private readonly bankSheet = createRef<BankPickerSheetHandle>();
  private readonly photoSheet = createRef<ActionSheetHandle>();

  private handleBankListUserGet = () => this.loadBanks(true);

  private handleBankListGet = () => this.loadBanks(false);

  private loadBanks(isCell: boolean) {
    const {Currency} = this.state;
    const offer = (bankList: BankRecord[]) => {
      if (!this.isOnTop() || Currency !== this.state.Currency) return;
      if (!bankList.length) return tell(this, {title: t('page.Bank_No_Tip')});
      this.setState({isCell, bankList});
      this.bankSheet.current?.show();
    };
    Keyboard.dismiss();
    this.props.dispatch((isCell ? doBankListUserGet : doBankListGet)(Currency, offer));
  }

  private chooseBank = (selBank: BankRecord) => {
    this.setState({selBank});
    this.typed.update({
      bankNo: selBank.BankCard ?? '',
      ...(this.state.isCell && {realName: selBank.BankAccountName ?? ''}),
    });
  };

  private offerCurrencies = () => {
    Keyboard.dismiss();
    this.currencySheet.current?.show();
  };

  private chooseCurrency = ({title}: {title: string}) => {
    this.setState({Currency: title, selBank: undefined});
    this.typed.update({bankNo: ''});
  };

  private offerPhoto = () => {
    Keyboard.dismiss();
    this.photoSheet.current?.show();
  };

  private changeInfo = (info: string) => this.typed.update({info});

  private canSubmit = ({realName, bankNo}: Typed) => {
    const {selBank, photo} = this.state;
    return !!realName.trim() && !!selBank?.BankCode && isAccountNumber(bankNo) && (!!photo || !this.props.needsPhoto);
  };

  private async handleRealNameSave() {
    if (this.isPreparing || this.guard.isHeld) return;
    const {photo, ...entries} = {...this.state, ...this.typed.value};
    const release = Loading.hold();
    this.isPreparing = true;
    try {
      const part = photo && (await picturePart({path: photo.path, size: photo.size}, photo.name));
      const form = applicationFields(entries, part);
      if (!this.isOnTop()) return;
      this.guard.run((dispatch) => {
        const success = (receipt: Receipt) => this.showReceipt(dispatch, form.RealName, receipt);
        const found = (info: RealNameInfo | null) => {
          if (!info) return;
          const record = withStatus(info);
          this.showRecord(record);
          dispatch(setRealNameStatus(record.UserIsRealNameStatus));
        };
        dispatch(doRealNameSave(form, success, dispatch(checkOutcome(recordIs(isAccepted), found, this.showRefusal))));
      });
    } catch (error) {
      reportError(error);
      Toast.showError({title: t('page.Common_Upload_Fail')});
    } finally {
      this.isPreparing = false;
      release();
    }
  }

  private showRecord = (info: RealNameInfo) => this.navReplace('realNameExamine', {...info, ...this.props.params});

  private showReceipt(dispatch: AppDispatch, RealName: string, receipt: Receipt) {
    if (receipt.Status === RealNameStatus.EXCEPTION) dispatch(doRealNameCheck(this.showRecord));
    else this.navReplace('realNameStatus', {...receipt, RealName: receipt.RealName || RealName, ...this.props.params});
  }

  private showRefusal = (failure: Failure) => {
    const code = failureCode(failure);
    if (code === REAL_NAME_RESULTS.REFUSED) this.navReplace('realNameStatus', {type: this.props.params.type});
    // Its own text speaks of a withdrawal.
    else if (code === REAL_NAME_RESULTS.UNDER_WAY) Toast.showError({title: t('page.Common_Upload_Fail')});
    else showFailure(failure);
  };

  private renderSheets() {
    const {theme} = this.props;
    const {isCell, bankList} = this.state;
    return (
      <>
        <CurrencySheet
          ref={this.currencySheet}
          theme={theme}
          currencys={this.currencies}
          callback={this.chooseCurrency}
        />
        <BankPickerSheet
          ref={this.bankSheet}
          theme={theme}
          title={t('page.Common_Sel_Bank01')}
          {...(isCell && {cancelTitle: t('page.Common_Cancel'), confirmTitle: t('page.Common_Confirm')})}
          isCell={isCell}
          banks={bankList}
          disabledBanks={DISABLED_BANKS}
          callback={this.chooseBank}
        />
        <PhotoSheet ref={this.photoSheet} screen={this} onPicture={(photo) => this.setState({photo})} />
      </>
    );
  }

  render() {
    const {theme, needsPhoto} = this.props;
    const {Currency, selBank, photo} = this.state;
    const isEWallet = selBank?.BankCode === E_WALLET;
    return (
      <Page theme={theme} title={t('page.Real_Name_Verification')} bodyStyle={RealNameStyles.rn_body}>
        <SavedCardsLink theme={theme} onPress={this.handleBankListUserGet} />
        <TypedField
          of={this.typed}
          name="realName"
          {...NAME_INPUT}
          theme={theme}
          title={t('page.Real_Name')}
          placeholder={t('page.Common_Input_RealName')}
        />
        <View style={RealNameStyles.rn_input(theme)}>
          <ChoiceRow
            theme={theme}
            title={t('page.Wallet_Currency_Money')}
            value={Currency}
            onPress={this.offerCurrencies}
          />
          <ChoiceRow
            theme={theme}
            style={RealNameStyles.rn_bank}
            title={t('page.Bank')}
            value={bankHelper.getBankName(selBank?.BankCode, selBank?.BankName)}
            placeholder={t('page.Common_Sel_Bank')}
            onPress={this.handleBankListGet}
          />
        </View>
        <TypedField
          of={this.typed}
          name="bankNo"
          {...NUMBER_INPUT}
          theme={theme}
          title={isEWallet ? 'DuitNow' : t('page.Bank_Number')}
          placeholder={t(isEWallet ? 'page.Common_Input_DuitNow' : 'page.Common_Input_Bank')}
          hasLine={false}
        />
        <RemarkCard theme={theme} onChangeText={this.changeInfo} />
        {needsPhoto && <PhotoCard theme={theme} path={photo?.path} onPress={this.offerPhoto} />}
        <ConfirmButton
          theme={theme}
          of={this.typed}
          isReady={this.canSubmit}
          onPress={() => void this.handleRealNameSave()}
        />
        <Text style={CommonStyles.info_tip(theme)}>{t('page.Real_Name_Tip01')}</Text>
        {this.renderSheets()}
      </Page>
    );
  }
}
