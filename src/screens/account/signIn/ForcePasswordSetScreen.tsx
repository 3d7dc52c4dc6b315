import {ScrollView, StyleSheet, View} from 'react-native';
import {NavBar} from '../../../components/navBar/NavBar';
import {NoticeBar} from '../../../components/notice/NoticeBar';
import {Validator} from '../../../components/validation/validator';
import {AppButton} from '../../../core/look/AppButton';
import {CommonStyles} from '../../../core/look/commonStyles';
import {StyleConstants} from '../../../core/look/styleConstants';
import {Text} from '../../../core/look/Text';
import {BaseScreen} from '../../../core/navigation/BaseScreen';
import {getCurrentNav} from '../../../core/navigation/navUtil';
import {Toast} from '../../../core/overlay/Toast';
import {t} from '../../../i18n';
import {isLongEnough, NewPasswordFields, type NewPassword} from '../NewPasswordFields';
import {refusedPassword} from './refusedPassword';
import {changePassword} from './signInCalls';

declare module '../../../core/navigation/params' {
  interface RouteParams {
    forcePasswordSet: {account: string};
  }
}

type State = NewPassword & {errorInfo: string};

/** The platform lets this account sign in only after it has chosen a new password. */
export class ForcePasswordSetScreen extends BaseScreen<'forcePasswordSet', object, State> {
  state: State = {password: '', passwordConfirm: '', errorInfo: ''};

  private progress: 'editing' | 'sending' | 'changed' = 'editing';

  componentWillUnmount() {
    refusedPassword.forget();
  }

  private handlePasswordSet = () => {
    if (this.progress !== 'editing') return;
    const {password, passwordConfirm} = this.state;
    const errorInfo = Validator.checkPasswordConfirm(password, passwordConfirm);
    if (errorInfo) return this.setState({errorInfo});

    this.progress = 'sending';
    const success = () => {
      this.progress = 'changed';
      Toast.showSuccess({title: t('page.Login_Password_Success01'), callback: this.signInAgain});
    };
    const done = () => {
      if (this.progress === 'sending') this.progress = 'editing';
    };
    const fields = {NewPassword: passwordConfirm, OldPassWord: refusedPassword.read()};
    this.props.dispatch(changePassword(fields, {success, done}));
  };

  /** Also after the back button, since the sign-in screen below still holds the old password; but from nowhere else. */
  private signInAgain = () => {
    const current = this.props.dispatch((_, getState) => getCurrentNav(getState().nav));
    if (current === 'forcePasswordSet' || current === 'login') this.navReset('login', {uid: this.props.params.account});
  };

  render() {
    const {theme} = this.props;
    const {errorInfo} = this.state;
    return (
      <View style={CommonStyles.container(theme)}>
        <NavBar theme={theme} title={t('page.Login_Password_Reset')} left />
        {!!errorInfo && <NoticeBar theme={theme} type="error" detail={errorInfo} />}
        <ScrollView keyboardShouldPersistTaps="handled">
          <NewPasswordFields
            theme={theme}
            value={this.state}
            onChange={(typed) => this.setState({...typed, errorInfo: ''})}
          />
          <Text style={CommonStyles.info_tip(theme)}>{t('page.Common_Reg_Password01')}</Text>
          <AppButton
            theme={theme}
            type={isLongEnough(this.state) ? 'ACTIVE' : 'DISABLED'}
            title={t('page.Common_Confirm')}
            onPress={this.handlePasswordSet}
            style={styles.confirm}
          />
        </ScrollView>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  confirm: {marginHorizontal: StyleConstants.designSpace, marginVertical: 30},
});
