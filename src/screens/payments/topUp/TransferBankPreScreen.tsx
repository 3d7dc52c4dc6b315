import {createRef} from 'react';
import {StyleSheet, View, type ScrollViewInstance} from 'react-native';
import type {BankBaseInfo} from '@/components/bank/bankRecord';
import {TitledCheckBox} from '@/components/form/TitledCheckBox';
import {NavBar} from '@/components/navBar/NavBar';
import {PageScroller} from '@/components/page/PageScroller';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {AppButton} from '@/core/look/AppButton';
import {CommonStyles} from '@/core/look/commonStyles';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES} from '@/core/look/palettes';
import {RegisterStyles} from '@/core/look/registerStyles';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {END_ROOM} from '@/core/navigation/homeButtonRules';
import {API_PATHS} from '@/core/network/apiPaths';
import {tell} from '@/core/overlay/alerts';
import {Loading} from '@/core/overlay/Loading';
import {doAboutProtocolGet, protocolOf} from '@/domain/agreement/protocolText';
import {paymentGuard} from '@/domain/payment/ledger';
import {resultText, t} from '@/i18n';
import {bankTopUpTitle} from '../order/orderKinds';
import {BankChoice} from './BankChoice';
import {BankTips} from './BankTips';
import {TopUpAmountStyles} from './topUpAmountStyles';
import {breaksLimit, doSuperBankListGet, openBankOrder, TOP_UP_REFUSED} from './topUpCalls';

const TOP_UP_TIPS = 3;
const FIRST_BANK = 'TNGMYR';

const inShownOrder = (banks: BankBaseInfo[] = []) => [
  ...banks.filter(({BankCode}) => BankCode === FIRST_BANK),
  ...banks.filter(({BankCode}) => BankCode !== FIRST_BANK),
];

type State = {
  banks: BankBaseInfo[];
  bank?: BankBaseInfo;
  isAgreed: boolean;
  /** Unknown until they have been asked for; empty when the server has none. */
  tips?: string;
  isTall: boolean;
};

/** The choice of the platform's bank that this user will always transfer to. The first order binds it. */
export class TransferBankPreScreen extends BaseScreen<'transferBankPre', object, State> {
  state: State = {banks: inShownOrder(this.props.params.Banks), isAgreed: false, isTall: false};

  private readonly guard = this.props.dispatch(paymentGuard(API_PATHS.API_BANK_IN));
  private readonly scroller = createRef<ScrollViewInstance>();

  componentDidMount() {
    const hideOverlay = Loading.show();
    let tips = '';
    const done = () => {
      hideOverlay();
      this.setState({tips});
    };
    this.props.dispatch(
      doAboutProtocolGet(protocolOf(TOP_UP_TIPS), {loading: false, success: (text) => (tips = text), done}),
    );
  }

  private readonly handleBankSel = (confirmAction: () => void) =>
    tell(this, {title: t('page.Wallet_BankIn_Alert'), confirmAction});

  private readonly handleBankBind = () => {
    const {IsVip, RechargeAmount, Currency} = this.props.params;
    const SuperiorBankId = this.state.bank?.Id;
    const fields = {IsVip, SuperiorBankId, RechargeAmount, Currency};
    const onRefusal = (code: string) => this.isOnTop() && this.followRefusal(code, SuperiorBankId);
    const apply = openBankOrder(this, fields, onRefusal);
    this.guard.run((dispatch) => dispatch(apply));
  };

  /** Says whether the user has been told. */
  private followRefusal(code: string, SuperiorBankId: BankBaseInfo['Id']) {
    // The server has bound the bank by then: only the amount is left to correct.
    if (breaksLimit(code)) {
      this.navReplace('transferBankIn', {...this.props.params, IsBindSuperiorBank: true, SuperiorBankId});
    }
    const nextSteps: Partial<Record<string, () => void>> = {
      [TOP_UP_REFUSED.bankUnavailable]: () => this.navPop(),
      [TOP_UP_REFUSED.chooseAgain]: () => this.handleSuperBankListGet(),
    };
    const confirmAction = nextSteps[code];
    if (confirmAction) tell(this, {title: resultText(code), confirmAction});
    return Boolean(confirmAction);
  }

  private handleSuperBankListGet() {
    const offer = (banks: BankBaseInfo[]) => this.setState({banks: inShownOrder(banks), bank: undefined});
    this.guard.run((dispatch) => dispatch(doSuperBankListGet(this.props.params, offer)));
  }

  private readonly handleContentSize = (_: number, height: number) =>
    // Empty room is nothing to scroll to.
    this.setState({isTall: height - END_ROOM > DeviceInfo.deviceHeight - 100 - DeviceInfo.navH});

  render() {
    const {theme, params} = this.props;
    const {banks, bank, isAgreed, tips, isTall} = this.state;
    const {bgColor, themeColor} = THEME_PALETTES[theme];
    return (
      <View style={CommonStyles.container(theme)}>
        <NavBar theme={theme} title={bankTopUpTitle(params.IsVip)} />
        <PageScroller ref={this.scroller} onContentSizeChange={this.handleContentSize}>
          <BankChoice
            theme={theme}
            banks={banks}
            bank={bank}
            currency={params.Currency}
            selTip={t('page.Common_Sel_Bank02')}
            beforeOpening={this.handleBankSel}
            onChoose={(chosen) => this.setState({bank: chosen})}
          />
          {tips !== undefined && <BankTips theme={theme} text={tips} />}
          <TitledCheckBox
            theme={theme}
            title={t('page.Common_Agree02')}
            style={styles.agreement}
            callback={(isTicked) => this.setState({isAgreed: isTicked})}
          />
          <AppButton
            theme={theme}
            title={t('page.Common_Next')}
            type={bank && isAgreed ? AppButton.type.ACTIVE : AppButton.type.DISABLED}
            style={[TopUpAmountStyles.button, styles.next]}
            onPress={this.handleBankBind}
          />
        </PageScroller>
        {isTall && (
          <DebouncedTouchable
            aria-label={t('page.Common_More')}
            style={[RegisterStyles.reg_menu, {backgroundColor: bgColor}]}
            onPress={() => this.scroller.current?.scrollToEnd()}
          >
            <SvgIcon name={ICONS.vq_scroll_bottom} size={28} color={themeColor} />
          </DebouncedTouchable>
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  agreement: {marginTop: 10, marginHorizontal: StyleConstants.designSpace},
  next: {marginTop: 20},
});
