import {StyleSheet, View} from 'react-native';
import type {SavedBankCard} from '@/components/bank/bankRecord';
import {InputField} from '@/components/form/InputField';
import {NavBar} from '@/components/navBar/NavBar';
import {AppButton} from '@/core/look/AppButton';
import {StyleConstants} from '@/core/look/styleConstants';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import type {PageName} from '@/core/navigation/pages';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi} from '@/core/network/callApi';
import {showFailure} from '@/core/network/showFailure';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {Channel} from '@/domain/oneTimeCode/codeRules';
import {createCodeMachine} from '@/domain/oneTimeCode/createCodeMachine';
import {t} from '@/i18n';
import {PlainCodeRow, shortCodeAlert} from './PlainCodeRow';
import {plainCodeRules} from './plainCodeRules';

/** The other parameters are the fields of a card that is added. */
type Params = {fromPage: PageName; ID?: number};

const AS_WITHDRAWAL: object = {type: 'Withdraw'};

/** @unused Confirms with an SMS code that a bank card is added or removed: `verifyCode` does its work. */
export class BankCardCodeScreen extends BaseScreen<PageName, {params: Params}> {
  private readonly code = createCodeMachine(this, plainCodeRules(Channel.PHONE, 4));

  private handleClick = () => {
    const {ID, fromPage, ...card}: Params = this.props.params;
    const ServicePassWord = this.code.typedCode;
    if (!this.code.canSubmit) return this.alert.show(shortCodeAlert(this.props.theme));
    if (fromPage === 'removebank') this.removeBankCard({BankId: ID, ServicePassWord});
    else this.addBank({...card, ServicePassWord}, fromPage);
  };

  private removeBankCard(body: {BankId?: number; ServicePassWord: string}) {
    const success = () => this.afterRemoval(body.BankId);
    this.code.check({api: API_PATHS.API_BANK_REMOVE, body, success, failCatch: showFailure});
  }

  private addBank(body: object, fromPage: PageName) {
    const success = () => this.afterAddition(fromPage);
    this.code.check({api: API_PATHS.API_BANK_BIND, body, success, failCatch: showFailure});
  }

  private afterRemoval(id: number | undefined) {
    const {theme, dispatch} = this.props;
    const leave = () => this.navBack();
    dispatch({type: ACTION_TYPES.APP_REMOVE_BANK, id});
    this.alert.show({
      theme,
      content: t('page.Common_Delete_Success'),
      confirmTitle: t('page.Common_Confirm'),
      confirmAction: leave,
      autoCloseAction: leave,
    });
  }

  private afterAddition(fromPage: PageName) {
    const leave = () => {
      if (!this.isOnTop()) return;
      if (fromPage === 'wallet') this.navPush('transfer', AS_WITHDRAWAL);
      else this.navBack(fromPage);
    };
    if (fromPage === 'banklist') this.getPlayerBankCard(leave);
    else if (fromPage === 'wallet' || fromPage === 'transfer') this.getWithDrawInfo(leave);
  }

  private getPlayerBankCard(then: () => void) {
    const {dispatch} = this.props;
    const success = (payload: SavedBankCard[]) => {
      dispatch({type: ACTION_TYPES.APP_GET_BANK_LIST, payload});
      then();
    };
    dispatch(callApi({api: API_PATHS.API_BANK_LIST_USER, success}));
  }

  private getWithDrawInfo(then: () => void) {
    const {dispatch} = this.props;
    const success = (payload: object) => {
      dispatch({type: ACTION_TYPES.APP_GET_WITHDRAW_INFO, payload});
      then();
    };
    dispatch(callApi({api: API_PATHS.API_WITHDRAW_INFO, success}));
  }

  render() {
    const {theme, params} = this.props;
    const {areaCode, phone} = this.code.state;
    const isRemoval = params.fromPage === 'removebank';
    return (
      <View style={styles.page}>
        <NavBar theme={theme} title={t(isRemoval ? 'page.Bank_Del' : 'page.Bank_Add')} />
        <View style={styles.rows}>
          <InputField theme={theme} isText isDark title={`+${areaCode}`} defaultValue={phone} />
          <PlainCodeRow code={this.code} theme={theme} />
          <AppButton
            theme={theme}
            title={t(isRemoval ? 'page.Common_Delete' : 'page.Common_Confirm')}
            onPress={this.handleClick}
            style={styles.confirm}
          />
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: StyleConstants.barColor},
  rows: {paddingHorizontal: StyleConstants.designSpace_Big},
  confirm: {marginTop: 40},
});
