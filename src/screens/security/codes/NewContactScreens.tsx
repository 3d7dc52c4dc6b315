import {NoticeBar} from '@/components/notice/NoticeBar';
import {Page} from '@/components/page/Page';
import {UserType} from '@/core/config/userTypes';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import type {Failure} from '@/core/network/callApi';
import {checkOutcome} from '@/core/network/checkOutcome';
import {Toast} from '@/core/overlay/Toast';
import {AppStorage} from '@/core/storage/appStorage';
import {DEVICE_EVENTS, emitDeviceEvent} from '@/core/store/deviceEvents';
import type {RootState} from '@/core/store/state';
import {CodeForm} from '@/domain/oneTimeCode/CodeForm';
import {CODE_RULES} from '@/domain/oneTimeCode/codeRules';
import {createCodeMachine} from '@/domain/oneTimeCode/createCodeMachine';
import {t} from '@/i18n';
import {reportError} from '@/platform/services/crashReports';
import {contactChange, contactIsBound} from './codeCalls';
import {contactTexts} from './contactTexts';

/** Binds a phone number or an e-mail address, or replaces the bound one, with a code to the new contact. */
abstract class NewContactScreen extends BaseScreen<'phoneNew' | 'emailNew', ReturnType<typeof contactTexts>> {
  protected abstract readonly code: ReturnType<typeof createCodeMachine>;

  private handleContactChange = () => {
    // By the time of the answer's toast a contact is bound in any case.
    const {dispatch, params, success: told} = this.props;
    const {action, ...request} = contactChange(this.code, params);
    const {UID} = this.readState().user;
    // The stored address may be bound no longer, whatever is answered, and would be refused. The UID never changes.
    AppStorage.changeAccount(UID, {Account: UID}).catch(reportError);
    const success = () => {
      dispatch(action);
      Toast.showSuccess({title: t(told)});
      this.leave();
    };
    const fail = (failure: Failure) => {
      // Where nobody could tell, the page below asks again.
      emitDeviceEvent(DEVICE_EVENTS.ACCOUNT_CHANGED);
      this.code.showCheckFailure(failure);
    };
    const failCatch = dispatch(checkOutcome(contactIsBound(this.code), success, fail));
    this.code.check({...request, success, failCatch});
  };

  private leave() {
    if (!this.props.params.SendId) return this.navBack();
    this.navBackTo(this.readState().user.UserType === UserType.CREDIT_MEMBER ? 'C_Setting' : 'setting');
  }

  render() {
    const {theme, title, placeholder} = this.props;
    const {error} = this.code.state;
    return (
      <Page theme={theme} title={t(title)}>
        {!!error && <NoticeBar theme={theme} type="error" detail={t(error)} />}
        <CodeForm
          theme={theme}
          code={this.code}
          placeholder={t(placeholder)}
          submitTitle={t('page.Common_Done')}
          onSubmit={this.handleContactChange}
        />
      </Page>
    );
  }
}

export class PhoneNewScreen extends NewContactScreen {
  static select = ({user}: RootState) => contactTexts('Mobile', user);

  protected readonly code = createCodeMachine(this, CODE_RULES.phoneNew);
}

export class EmailNewScreen extends NewContactScreen {
  static select = ({user}: RootState) => contactTexts('Email', user);

  protected readonly code = createCodeMachine(this, CODE_RULES.emailNew);
}
