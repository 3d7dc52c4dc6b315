import {NoticeBar} from '../../../components/notice/NoticeBar';
import {CodeForm} from '../../../components/oneTimeCode/CodeForm';
import type {Contacts} from '../../../components/oneTimeCode/codeMachine';
import {CODE_RULES} from '../../../components/oneTimeCode/codeRules';
import {createCodeMachine} from '../../../components/oneTimeCode/createCodeMachine';
import {BaseScreen} from '../../../core/navigation/BaseScreen';
import {showFailure} from '../../../core/network/showFailure';
import {Toast} from '../../../core/overlay/Toast';
import type {LoginResult} from '../../../core/store/userRecord';
import {t} from '../../../i18n';
import {AccountPage} from '../AccountPage';
import {completeSignIn, type Credentials} from '../completeSignIn';
import {ensureDeviceUuid} from '../deviceAttributes';
import {deviceBinding} from './bindingCalls';

declare module '../../../core/navigation/params' {
  interface RouteParams {
    bindDevice: LoginResult & Credentials;
  }
}

/** This answer writes the phone as "60-123456789". */
function contactsOf({PhoneNo, Email}: LoginResult): Contacts {
  const [, areaCode = '', phone = ''] = /^(?:(.*?)-)?(.*)$/.exec(PhoneNo ?? '') ?? [];
  return {areaCode, phone, email: Email ?? ''};
}

/** A sign-in from a device that the platform does not know yet ends here, with a code to a contact of the account. */
export class BindDeviceScreen extends BaseScreen<'bindDevice'> {
  private readonly code = createCodeMachine(this, CODE_RULES.bindDevice, {
    UID: this.props.params.UID,
    bound: contactsOf(this.props.params),
  });

  private handleBindDevice = async () => {
    const uuid = await this.props.dispatch(ensureDeviceUuid());
    this.code.check({...deviceBinding(this.code, uuid), success: this.signIn});
  };

  private signIn = (answer: LoginResult | null) => {
    // Without a token every screen of the tab set would be refused.
    if (!answer?.Token) return showFailure('HttpConnectError');
    const {dispatch, params} = this.props;
    Toast.showSuccess({title: t('page.Common_Success'), callback: () => void dispatch(completeSignIn(answer, params))});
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
