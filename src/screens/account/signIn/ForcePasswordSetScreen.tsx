import {SecretForm, type SecretRules} from '@/components/form/SecretForm';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {Toast} from '@/core/overlay/Toast';
import {passwordChange} from '@/domain/user/storedSignIn';
import {t} from '@/i18n';
import {AccountPage} from '../AccountPage';
import {NEW_PASSWORD_RULES} from '../newPasswordRules';
import {signInAgain} from '../signInAgain';
import {doPasswordReset} from './signInCalls';

declare module '@/core/navigation/params' {
  interface RouteParams {
    /** As typed on the sign-in screen. */
    forcePasswordSet: {account: string; password: string};
  }
}

const RULES: SecretRules = {...NEW_PASSWORD_RULES, tip: 'page.Common_Reg_Password01'};

/** The platform lets this account sign in only after it has chosen a new password. */
export class ForcePasswordSetScreen extends BaseScreen<'forcePasswordSet'> {
  private progress: 'editing' | 'sending' | 'changed' = 'editing';

  private handlePasswordSet = (NewPassword: string) => {
    if (this.progress !== 'editing') return;
    this.progress = 'sending';
    const {dispatch, params} = this.props;
    const signIn = () => dispatch(signInAgain(params.account));
    const then = () => {
      this.progress = 'changed';
      Toast.showSuccess({title: t('page.Login_Password_Success01'), callback: signIn});
    };
    const account = this.readState().user.UID || params.account;
    const callbacks = passwordChange(this, account, NewPassword, {then, signIn});
    const done = () => {
      if (this.progress === 'sending') this.progress = 'editing';
    };
    dispatch(doPasswordReset({NewPassword, OldPassWord: params.password}, {...callbacks, done}));
  };

  render() {
    const {theme} = this.props;
    return (
      <AccountPage theme={theme} title={t('page.Login_Password_Reset')} leftBySystem hasVersion={false}>
        <SecretForm theme={theme} rules={RULES} onSubmit={this.handlePasswordSet} />
      </AccountPage>
    );
  }
}
