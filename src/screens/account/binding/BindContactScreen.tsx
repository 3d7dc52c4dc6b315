import {NoticeBar} from '@/components/notice/NoticeBar';
import {UserType} from '@/core/config/userTypes';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {Toast} from '@/core/overlay/Toast';
import {CodeForm} from '@/domain/oneTimeCode/CodeForm';
import {Channel, CODE_RULES} from '@/domain/oneTimeCode/codeRules';
import {createCodeMachine} from '@/domain/oneTimeCode/createCodeMachine';
import {signInTells} from '@/domain/user/signInTells';
import {t} from '@/i18n';
import {AccountPage} from '../AccountPage';
import {contactBinding} from './bindingCalls';

declare module '@/core/navigation/params' {
  interface RouteParams {
    bindContact: {UserType: number};
  }
}

/** An account without a phone or an e-mail address binds one here, and then signs in again. */
export class BindContactScreen extends BaseScreen<'bindContact'> {
  private readonly isPhoneOnly = this.props.params.UserType === UserType.CREDIT_MEMBER;
  private readonly code = createCodeMachine(this, {
    ...CODE_RULES.bindContact,
    only: this.isPhoneOnly ? Channel.PHONE : undefined,
  });

  private handleContactBind = () =>
    this.code.check({
      ...contactBinding(this.code),
      success: () => Toast.showSuccess({title: t('page.Common_Success'), callback: this.leave}),
      failCatch: signInTells(this, 'contact', this.leave, this.code.showCheckFailure),
    });

  /** The toast stops touches, but not the back button. */
  private leave = () => {
    this.navBack();
  };

  render() {
    const {code, isPhoneOnly} = this;
    const {theme} = this.props;
    const {error} = code.state;
    const tip = isPhoneOnly ? 'page.Phone_Bind_Tip' : 'page.Login_ID_Verify';
    return (
      <AccountPage theme={theme} title={t(isPhoneOnly ? 'page.Phone_Bind' : 'page.Common_Account_Verify')}>
        <NoticeBar theme={theme} type={error ? 'error' : 'normal'} detail={t(error ?? tip)} />
        <CodeForm theme={theme} code={code} submitTitle={t('page.Common_Confirm')} onSubmit={this.handleContactBind} />
      </AccountPage>
    );
  }
}
