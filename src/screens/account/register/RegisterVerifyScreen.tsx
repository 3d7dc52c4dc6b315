import {NoticeBar} from '@/components/notice/NoticeBar';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import type {Failure} from '@/core/network/callApi';
import {showFailure} from '@/core/network/showFailure';
import {CodeForm} from '@/domain/oneTimeCode/CodeForm';
import {CODE_RULES} from '@/domain/oneTimeCode/codeRules';
import {createCodeMachine} from '@/domain/oneTimeCode/createCodeMachine';
import {t} from '@/i18n';
import {AccountPage} from '../AccountPage';
import {doCodeVerify} from './registerCalls';

/** Proves a phone number or an e-mail address before the registration form opens. */
export class RegisterVerifyScreen extends BaseScreen<'registerVerify'> {
  private readonly referrerInfo = this.props.params.referrerInfo;
  private readonly code = createCodeMachine(this, CODE_RULES.registerVerify, {UserId: this.referrerInfo.UserId});

  private handleVerify = () =>
    this.code.check({...doCodeVerify(this.code), success: this.openForm, failCatch: this.showRefusal});

  private showRefusal = (failure: Failure) => this.isOnTop() && showFailure(failure);

  private openForm = () => {
    if (this.isOnTop()) this.navReplace('register', {referrerInfo: this.referrerInfo});
  };

  render() {
    const {theme} = this.props;
    const {error} = this.code.state;
    return (
      <AccountPage theme={theme} title={t('page.Register_New')}>
        {error && <NoticeBar theme={theme} type="error" detail={t(error)} />}
        <NoticeBar theme={theme} detail={t('page.Register_Tip_Id01')} />
        <CodeForm theme={theme} code={this.code} submitTitle={t('page.Common_Confirm')} onSubmit={this.handleVerify} />
      </AccountPage>
    );
  }
}
