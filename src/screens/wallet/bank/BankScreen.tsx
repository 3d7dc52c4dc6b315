import {Image, StyleSheet, View} from 'react-native';
import {BankAddStyles} from '@/components/bank/bankAddStyles';
import {BankCardCell} from '@/components/bank/BankCardCell';
import {bankHelper} from '@/components/bank/bankHelper';
import type {SavedBankCard} from '@/components/bank/bankRecord';
import {FLOW_TYPES} from '@/components/codes/flowTypes';
import {isVerified} from '@/components/codes/realNameGate';
import {RetryList} from '@/components/lists/RetryList';
import {Page} from '@/components/page/Page';
import {CurrencyChip} from '@/components/sheets/CurrencyChip';
import {StringUtil} from '@/components/validation/stringUtil';
import {AppButton} from '@/core/look/AppButton';
import {ICONS} from '@/core/look/icons';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES} from '@/core/look/palettes';
import {Text} from '@/core/look/Text';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {API_PATHS} from '@/core/network/apiPaths';
import {callWithOrderToken} from '@/core/network/orderToken';
import {ask} from '@/core/overlay/alerts';
import {Toast} from '@/core/overlay/Toast';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {DEVICE_EVENTS, onDeviceEvent} from '@/core/store/deviceEvents';
import type {RootState} from '@/core/store/state';
import {demandsRealName, doRealNameCheck, showRealName} from '@/domain/realName/realNameCheck';
import type {RealNameInfo} from '@/domain/realName/realNameParams';
import {t} from '@/i18n';
import {appRecord} from '@/platform/appRecord';
import {cardCurrencies} from './cardRules';

const select = ({wallet}: RootState) => ({bankList: wallet.bankList});

/** An empty `Currency` shows all cards. */
type State = {Currency: string; isFinish: boolean; hasFailed: boolean};

/** The user's saved bank cards. */
export class BankScreen extends BaseScreen<'bank', ReturnType<typeof select>, State> {
  static select = select;

  state: State = {Currency: '', isFinish: false, hasFailed: false};

  componentDidMount() {
    this.load();
    this.untilClosed(onDeviceEvent(DEVICE_EVENTS.BANK_LIST_REFRESH, () => this.load(false)));
  }

  /** The overlay would lie over the word that a card was saved. */
  private load(loading = true) {
    const {dispatch} = this.props;
    const {Currency} = this.state;
    const success = (cards: SavedBankCard[] | null) => {
      if (Currency !== this.state.Currency) return;
      dispatch({type: ACTION_TYPES.APP_GET_BANK_LIST, payload: cards ?? []});
      this.setState({isFinish: true, hasFailed: false});
    };
    // The cards that showed may be of another currency.
    const failOut = () => Currency === this.state.Currency && this.setState({isFinish: false, hasFailed: true});
    const body = JSON.stringify({Currency});
    dispatch(callWithOrderToken({api: API_PATHS.API_BANK_LIST_USER, body, loading, success, failOut}));
  }

  private showFilters = () => {
    const filters = ['', ...cardCurrencies(this.readState().app.Currency).map(({Currency}) => Currency)];
    const items = filters.map((filter) => ({title: filterTitle(filter)}));
    Toast.showPopMenu(items, this.props.theme, (index) =>
      this.setState({Currency: filters[index] ?? ''}, () => this.load()),
    );
  };

  private add = () => this.props.dispatch(doRealNameCheck(this.openForm, {loading: true}));

  private openForm = (info: RealNameInfo) => {
    if (!this.isOnTop()) return;
    const type = FLOW_TYPES.BANK_ADD_LIST;
    if (isVerified(info)) this.navPush('bankAdd', {...info, type});
    else if (demandsRealName(this.readState(), 'AddBankAccount'))
      showRealName(this, info, FLOW_TYPES.REAL_NAME_AUTH_BANK);
    else this.navPush('bankAdd', {type});
  };

  private remove({Id}: SavedBankCard) {
    ask(this, t('page.Bank_Del_Tip'), () => this.navPush('verifyCode', {type: FLOW_TYPES.BANK_DELETE_LIST, Id}));
  }

  private renderCard = (card: SavedBankCard, index: number) => (
    <BankCardCell
      key={index}
      theme={this.props.theme}
      bankIcon={bankHelper.getBank(card.BankCode)}
      bankName={bankHelper.getBankName(card.BankCode, card.BankName)}
      accountName={card.BankAccountName}
      bankNumber={card.BankCard}
      currency={card.Currency}
      hasRealName={StringUtil.realNamePare(this.props.params.RealName, card.BankAccountName)}
      callback={() => this.remove(card)}
    />
  );

  render() {
    const {theme, bankList} = this.props;
    const {Currency, isFinish, hasFailed} = this.state;
    const {txtDarkColor, txtWhiteColor} = THEME_PALETTES[theme];
    const isEmpty = isFinish && bankList.length === 0;
    const filter = (
      <CurrencyChip
        theme={theme}
        currency={filterTitle(Currency)}
        hasBorder
        style={styles.filter}
        onPress={this.showFilters}
      />
    );
    return (
      <Page
        theme={theme}
        isPlain={isEmpty || hasFailed}
        title={t('page.Bank_Account')}
        right={filter}
        rightStyle={styles.right}
      >
        {hasFailed && <RetryList theme={theme} onRetry={() => this.load()} />}
        {isFinish && bankList.map(this.renderCard)}
        {isEmpty && (
          <View style={BankAddStyles.bt_empty_info}>
            <Image aria-hidden source={IMAGES.vq_empty} style={BankAddStyles.bt_empty_icon} />
            <Text style={BankAddStyles.bt_empty_title(theme)}>{t('page.Bank_No_Tip')}</Text>
          </View>
        )}
        {isFinish && (
          <AppButton
            theme={theme}
            title={t('page.Bank_Add')}
            icon={ICONS.vq_action_add}
            iconSize={24}
            iconColor={appRecord.name === 'pelvar' && theme === 'pelvar' ? txtDarkColor : txtWhiteColor}
            style={[isEmpty ? BankAddStyles.bk_btn_empty : BankAddStyles.bk_btn, styles.add]}
            titleStyle={styles.addTitle}
            onPress={this.add}
          />
        )}
      </Page>
    );
  }
}

const filterTitle = (currency: string) => currency || t('page.Wallet_Currency_Money');

const styles = StyleSheet.create({
  right: {minWidth: 138},
  filter: {flexShrink: 1, marginRight: 20, paddingHorizontal: 10, gap: 4},
  add: {justifyContent: 'center'},
  addTitle: {marginLeft: 8},
});
