import {StyleSheet} from 'react-native';
import {NoticeBar} from '../../../components/notice/NoticeBar';
import {UserCard} from '../../../components/people/UserCard';
import {Validator} from '../../../components/validation/validator';
import {AppButton} from '../../../core/look/AppButton';
import {CommonStyles} from '../../../core/look/commonStyles';
import {THEME_PALETTES} from '../../../core/look/palettes';
import {StyleConstants} from '../../../core/look/styleConstants';
import {Text} from '../../../core/look/Text';
import {BaseScreen} from '../../../core/navigation/BaseScreen';
import {failureCode, type Failure} from '../../../core/network/callApi';
import {RESULT_CODES} from '../../../core/network/resultCodes';
import {showFailure} from '../../../core/network/showFailure';
import {Toast} from '../../../core/overlay/Toast';
import {t} from '../../../i18n';
import {AccountPage} from '../AccountPage';
import {isLongEnough, NewPasswordFields, type NewPassword} from '../NewPasswordFields';
import {resetPassword} from './recoveryCalls';

type State = NewPassword & {errorInfo: string};

/** A new login password for the account that a code has found. */
export class PasswordSetScreen extends BaseScreen<'passwordSet', object, State> {
  state: State = {password: '', passwordConfirm: '', errorInfo: ''};

  private isSending = false;

  private handlePasswordSet = () => {
    if (this.isSending) return;
    const {password, passwordConfirm} = this.state;
    const errorInfo = Validator.checkPasswordConfirm(password, passwordConfirm);
    if (errorInfo) return this.setState({errorInfo});

    this.isSending = true;
    const {userInfo, smsInfo} = this.props.params;
    const callbacks = {success: this.signIn, failCatch: this.explain, done: () => (this.isSending = false)};
    void this.props.dispatch(resetPassword(password, userInfo, smsInfo, callbacks));
  };

  /** Also after the back button: the password has changed, and the screens below hold a spent code. */
  private signIn = () => {
    this.navReset('login', {uid: this.props.params.userInfo.UID});
    Toast.showSuccess({title: t('page.Login_Password_Success01')});
  };

  private explain = (failure: Failure) => {
    if (failureCode(failure) !== RESULT_CODES.CODE_EXPIRE) return showFailure(failure);
    this.alert.show({
      theme: this.props.theme,
      title: t('page.Code_Expire'),
      confirmTitle: t('page.Common_Confirm'),
      confirmAction: () => this.navBack('uidFind'),
    });
  };

  render() {
    const {theme, params} = this.props;
    const {errorInfo} = this.state;
    const {bgColor_01, themeColor} = THEME_PALETTES[theme];
    return (
      <AccountPage theme={theme} title={t('page.Login_Password_Set')} hasBack={false}>
        <NoticeBar theme={theme} detail={t('page.Login_User_Info')} />
        {!!errorInfo && <NoticeBar theme={theme} type="error" detail={errorInfo} />}
        <UserCard
          theme={theme}
          userInfo={params.userInfo}
          subPre="UID："
          hasLine={false}
          style={[styles.user, {backgroundColor: bgColor_01}]}
          iconStyle={[styles.avatar, {borderColor: themeColor}]}
        />
        <NewPasswordFields
          theme={theme}
          value={this.state}
          onChange={(typed) => this.setState({...typed, errorInfo: ''})}
        />
        <Text style={CommonStyles.info_tip(theme)}>{t('page.Common_Reg_Password02')}</Text>
        <AppButton
          theme={theme}
          title={t('page.Common_Confirm')}
          type={isLongEnough(this.state) ? AppButton.type.ACTIVE : AppButton.type.DISABLED}
          onPress={this.handlePasswordSet}
          style={styles.button}
        />
      </AccountPage>
    );
  }
}

const styles = StyleSheet.create({
  user: {paddingVertical: 10, marginBottom: 10},
  avatar: {width: 50, height: 50, borderWidth: 1},
  button: {marginTop: 40, marginHorizontal: StyleConstants.designSpace},
});
