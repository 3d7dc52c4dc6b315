import {StyleSheet} from 'react-native';
import {SecretForm, type SecretRules} from '@/components/form/SecretForm';
import {NoticeBar} from '@/components/notice/NoticeBar';
import {UserCard} from '@/components/people/UserCard';
import {THEME_PALETTES} from '@/core/look/palettes';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {failureCode, type Failure} from '@/core/network/callApi';
import {RESULT_CODES} from '@/core/network/resultCodes';
import {showFailure} from '@/core/network/showFailure';
import {Toast} from '@/core/overlay/Toast';
import {passwordChange} from '@/domain/user/storedSignIn';
import {t} from '@/i18n';
import {AccountPage} from '../AccountPage';
import {NEW_PASSWORD_RULES} from '../newPasswordRules';
import {signInAgain} from '../signInAgain';
import {resetPassword} from './recoveryCalls';

const RULES: SecretRules = {...NEW_PASSWORD_RULES, tip: 'page.Common_Reg_Password02'};

/** A new login password for the account that a code has found. */
export class PasswordSetScreen extends BaseScreen<'passwordSet'> {
  private isSending = false;

  private handlePasswordSet = (password: string) => {
    if (this.isSending) return;
    this.isSending = true;
    const {dispatch, params} = this.props;
    const {userInfo, smsInfo} = params;
    const signIn = () => dispatch(signInAgain(userInfo.UID));
    const then = () => {
      signIn();
      Toast.showSuccess({title: t('page.Login_Password_Success01')});
    };
    const callbacks = passwordChange(this, userInfo.UID, password, {then, signIn, explain: this.explain});
    const done = () => (this.isSending = false);
    void dispatch(resetPassword(password, userInfo, smsInfo, {...callbacks, done}));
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
    const {bgColor_01, themeColor} = THEME_PALETTES[theme];
    return (
      <AccountPage theme={theme} title={t('page.Login_Password_Set')} leftBySystem>
        <NoticeBar theme={theme} detail={t('page.Login_User_Info')} />
        <SecretForm
          theme={theme}
          rules={RULES}
          onSubmit={this.handlePasswordSet}
          header={
            <UserCard
              theme={theme}
              userInfo={params.userInfo}
              subPre="UID："
              hasLine={false}
              style={[styles.user, {backgroundColor: bgColor_01}]}
              iconStyle={[styles.icon, {borderColor: themeColor}]}
            />
          }
        />
      </AccountPage>
    );
  }
}

const styles = StyleSheet.create({
  user: {paddingVertical: 10, marginBottom: 10},
  icon: {width: 50, height: 50, borderWidth: 1},
});
