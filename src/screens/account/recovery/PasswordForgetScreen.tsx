import {SettingRow} from '@/components/rows/SettingRow';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import type {VerifyFlow} from '@/core/store/serverConfig';
import type {RootState} from '@/core/store/state';
import {t} from '@/i18n';
import {AccountPage} from '../AccountPage';
import {RecoveryType} from './recoveryParams';

const SWITCHED_OFF = 0;

/** What has been forgotten: the password or the UID. */
export class PasswordForgetScreen extends BaseScreen<'passwordForget', ReturnType<typeof PasswordForgetScreen.select>> {
  static select = ({app}: RootState) => ({VerifyConfig: app.VerifyConfig});

  private handleVerifyPre(flow: VerifyFlow, type: number) {
    const {VerifyConfig, theme} = this.props;
    if (VerifyConfig?.[flow]?.EnableType !== SWITCHED_OFF) return this.navPush('uidFind', {type});
    this.alert.show({theme, title: t('page.LoginFailTips'), confirmTitle: t('page.Common_Confirm')});
  }

  render() {
    const {theme} = this.props;
    return (
      <AccountPage theme={theme} title={t('page.Login_Password_Forget')}>
        <SettingRow
          theme={theme}
          top={10}
          title={t('page.Login_Password_Reset')}
          callback={() => this.handleVerifyPre('ForgetPassword', RecoveryType.PASSWORD)}
        />
        <SettingRow
          theme={theme}
          hasLine={false}
          title={t('page.Login_UID_Forget')}
          callback={() => this.handleVerifyPre('ForgetUID', RecoveryType.UID)}
        />
      </AccountPage>
    );
  }
}
