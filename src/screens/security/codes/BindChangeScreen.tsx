import {formatEmail, formatPhone} from '@/components/money/masks';
import {Page} from '@/components/page/Page';
import {SettingRow} from '@/components/rows/SettingRow';
import {AccountWatcher} from '@/core/navigation/AccountWatcher';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import type {RootState} from '@/core/store/state';
import {openPhoneChange, withCodeContact} from '@/domain/oneTimeCode/codeContact';
import {doUserInfoGet} from '@/domain/user/accountCalls';
import {t} from '@/i18n';

const select = ({user}: RootState) => ({
  phone: user.Mobile && `+${user.AreaCode} ${formatPhone(user.Mobile)}`,
  email: formatEmail(user.Email),
});

/** The user's phone number and e-mail address, each leading to its change. */
export class BindChangeScreen extends BaseScreen<'bindChange', ReturnType<typeof select>> {
  static select = select;

  /** The e-mail's rule guards the phone's row too. */
  private handleVerifyPre(open: () => void) {
    withCodeContact(this, 'ResetEmail', open);
  }

  render() {
    const {theme, phone, email} = this.props;
    return (
      <Page theme={theme} title={t('page.Common_Phone_Email')}>
        <AccountWatcher
          alsoOnReturn
          onChange={({failCatch}) => this.props.dispatch(doUserInfoGet(undefined, failCatch))}
        />
        <SettingRow
          theme={theme}
          top={8}
          title={t('page.Common_Phone01')}
          detail={phone || t('page.Common_None')}
          callback={() => this.handleVerifyPre(() => openPhoneChange(this))}
        />
        <SettingRow
          theme={theme}
          hasLine={false}
          title={t('page.Common_Email')}
          detail={email || t('page.Common_None')}
          callback={() => this.handleVerifyPre(() => this.navPush('emailChange'))}
        />
      </Page>
    );
  }
}
