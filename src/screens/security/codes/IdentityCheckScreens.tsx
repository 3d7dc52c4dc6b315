import {NoticeBar} from '@/components/notice/NoticeBar';
import {Page} from '@/components/page/Page';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import type {RootState} from '@/core/store/state';
import {CodeForm} from '@/domain/oneTimeCode/CodeForm';
import {CODE_RULES} from '@/domain/oneTimeCode/codeRules';
import {createCodeMachine} from '@/domain/oneTimeCode/createCodeMachine';
import {t} from '@/i18n';
import {doCodeCheck} from './codeCalls';
import {contactTexts, type Contact} from './contactTexts';

const select = (contact: Contact) => (state: RootState) => contactTexts(contact, state.user);

/** Before a contact is replaced, the user proves with a code that they hold one that is bound. */
abstract class IdentityCheckScreen extends BaseScreen<'phoneChange' | 'emailChange', ReturnType<typeof contactTexts>> {
  protected abstract readonly code: ReturnType<typeof createCodeMachine>;
  protected abstract readonly next: 'phoneNew' | 'emailNew';

  private handlePhoneChange = () =>
    doCodeCheck(this.code, ({CheckMode, CheckCode, SendId}) => {
      if (this.isOnTop()) this.navReplace(this.next, {CheckMode, FirstCode: CheckCode, SendId});
    });

  render() {
    const {theme, title, tip} = this.props;
    return (
      <Page theme={theme} title={t(title)}>
        <NoticeBar theme={theme} detail={t(tip)} />
        <CodeForm
          theme={theme}
          code={this.code}
          submitTitle={t('page.Common_Next')}
          onSubmit={this.handlePhoneChange}
        />
      </Page>
    );
  }
}

export class PhoneChangeScreen extends IdentityCheckScreen {
  static select = select('Mobile');

  protected readonly code = createCodeMachine(this, CODE_RULES.phoneChange);
  protected readonly next = 'phoneNew';
}

export class EmailChangeScreen extends IdentityCheckScreen {
  static select = select('Email');

  protected readonly code = createCodeMachine(this, CODE_RULES.emailChange);
  protected readonly next = 'emailNew';
}
