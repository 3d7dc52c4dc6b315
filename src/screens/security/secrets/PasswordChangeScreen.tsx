import {NEW_PASSWORD_INPUT} from '@/components/form/passwordInput';
import {SecretForm, type SecretRules} from '@/components/form/SecretForm';
import {Page} from '@/components/page/Page';
import {Validator} from '@/components/validation/validator';
import {APP_CONSTANTS} from '@/core/config/constants';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {Toast} from '@/core/overlay/Toast';
import {doLogout, leaveSession} from '@/core/session/doLogout';
import {passwordChange} from '@/domain/user/storedSignIn';
import {t} from '@/i18n';
import {doPasswordChange} from './secretCalls';

const RULES: SecretRules = {
  fields: [
    {
      ...NEW_PASSWORD_INPUT,
      title: 'page.Login_Password_Old',
      placeholder: 'page.Common_Input_Password04',
      isNotLimitPwd: true,
    },
    {...NEW_PASSWORD_INPUT, title: 'page.Login_Password_New01', placeholder: 'page.Common_Input_Password02'},
    {...NEW_PASSWORD_INPUT, title: 'page.Login_Password_Confirm', placeholder: 'page.Common_Input_Password03'},
  ],
  isComplete: (entry) => entry.length >= APP_CONSTANTS.PASSWORD_LENGTH_MIN,
  check: Validator.checkPasswordChange,
  tip: 'page.Common_Reg_Password01',
};

/** Replaces the login password by way of the old one. The user then signs in again. */
export class PasswordChangeScreen extends BaseScreen<'passwordChange'> {
  private handlePasswordChange = (old: string, password: string) => {
    const {dispatch} = this.props;
    const {UID, Token} = this.readState().user;
    // Also for a user who has gone back meanwhile, but not for the next one.
    const callback = () => {
      if (this.readState().user.Token === Token) dispatch(leaveSession({uid: UID}));
    };
    const then = () => Toast.showSuccess({title: t('page.Login_Password_Success'), callback});
    const signIn = () => void dispatch(doLogout({loginParams: () => ({uid: UID})}));
    dispatch(doPasswordChange(old, password, passwordChange(this, UID, password, {then, signIn})));
  };

  render() {
    const {theme} = this.props;
    return (
      <Page theme={theme} title={t('page.Login_Password_Change')}>
        <SecretForm theme={theme} rules={RULES} onSubmit={this.handlePasswordChange} />
      </Page>
    );
  }
}
