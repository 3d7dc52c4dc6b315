import {NoticeBar} from '@/components/notice/NoticeBar';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {showFailure} from '@/core/network/showFailure';
import {Toast} from '@/core/overlay/Toast';
import type {LoginResult} from '@/core/store/userRecord';
import {CodeForm} from '@/domain/oneTimeCode/CodeForm';
import {CODE_RULES} from '@/domain/oneTimeCode/codeRules';
import {createCodeMachine} from '@/domain/oneTimeCode/createCodeMachine';
import {signInTells} from '@/domain/user/signInTells';
import {t} from '@/i18n';
import {AccountPage} from '../AccountPage';
import {completeSignIn, isLatestSignIn, type Credentials} from '../completeSignIn';
import {ensureDeviceUuid} from '../deviceAttributes';
import {doBindDevice} from './bindingCalls';
import {boundContacts} from './boundContacts';

declare module '@/core/navigation/params' {
  interface RouteParams {
    bindDevice: LoginResult & Credentials;
  }
}

/** A sign-in from a device that the platform does not know yet ends here, with a code to a contact of the account. */
export class BindDeviceScreen extends BaseScreen<'bindDevice'> {
  private readonly code = createCodeMachine(this, CODE_RULES.bindDevice, {
    UID: this.props.params.UID,
    bound: boundContacts(this.props.params),
  });

  private handleBindDevice = async () => {
    const {dispatch} = this.props;
    const uuid = await dispatch(ensureDeviceUuid());
    const failCatch = signInTells(this, 'device', () => this.navBack(), this.code.showCheckFailure);
    this.code.check({...doBindDevice(this.code, uuid), success: this.signIn, failCatch});
  };

  private signIn = (answer: LoginResult | null) => {
    // Without a token every screen of the tab set would be refused.
    if (!answer?.Token) return showFailure('HttpConnectError');
    const {dispatch, params} = this.props;
    const callback = () => {
      if (dispatch(isLatestSignIn(params))) void dispatch(completeSignIn(answer, params));
    };
    Toast.showSuccess({title: t('page.Common_Success'), callback});
  };

  render() {
    const {theme} = this.props;
    return (
      <AccountPage theme={theme} title={t('page.Common_Account_Verify')}>
        <NoticeBar theme={theme} detail={t('page.Login_ID_Verify')} />
        <CodeForm
          theme={theme}
          code={this.code}
          submitTitle={t('page.Common_Confirm')}
          onSubmit={() => void this.handleBindDevice()}
        />
      </AccountPage>
    );
  }
}
