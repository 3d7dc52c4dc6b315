import {NoticeBar} from '@/components/notice/NoticeBar';
import {SettingRow} from '@/components/rows/SettingRow';
import {UserType} from '@/core/config/userTypes';
import {rememberedLogin} from '@/core/session/loginParams';
import type {LoginRecord} from '@/core/storage/appStorage';
import type {RootState} from '@/core/store/state';
import {withAccount} from '@/domain/user/accountCalls';
import {t} from '@/i18n';
import {AppIconRow} from './AppIconRow';
import {BaseSettings} from './BaseSettings';
import {doPrivacySwitch, PrivacySwitch} from './settingCalls';
import {GROUP_GAP, SettingStyles} from './settingStyles';

const select = ({user}: RootState) => ({
  userType: user.UserType,
  referrer: user.RecommenNickName && `${user.RecommenberUID} (${user.RecommenNickName})`,
  /** Without the account's record nobody knows how the switches stand. */
  isKnown: !!user.Currency,
  hasEmail: !!user.Email,
  IsShowPhone: user.IsShowPhone,
  IsShowPlayerCode: user.IsShowPlayerCode,
});

/** The settings of cash users. */
export class SettingScreen extends BaseSettings<'setting', ReturnType<typeof select>> {
  static select = select;

  protected openDevices() {
    this.navPush('deviceManage');
  }

  protected loginParams(record: LoginRecord) {
    return {...rememberedLogin(record), IsRemember: record.IsRemember};
  }

  private handleUIDSwitch = (isOn: boolean) => this.props.dispatch(doPrivacySwitch(PrivacySwitch.UID, isOn));

  private handlePhoneSwitch = (isOn: boolean) => this.props.dispatch(doPrivacySwitch(PrivacySwitch.CONTACT, isOn));

  protected renderOwnRows() {
    const {theme, userType, referrer, isKnown, hasEmail, IsShowPhone, IsShowPlayerCode} = this.props;
    return (
      <>
        {this.row('page.Common_Phone_Email', this.openContacts, {top: GROUP_GAP})}
        {this.row('page.Login_Password_Change', () => this.navPush('passwordChange'))}
        {this.row('page.Pin_Reset', () => withAccount(this, this.changePin), {hasLine: false})}
        {userType === UserType.CASH_PALAYER && (
          <SettingRow
            theme={theme}
            top={GROUP_GAP}
            title={t('page.Common_Referrer')}
            detail={referrer}
            hasNext={false}
          />
        )}
        {isKnown && (
          <>
            <NoticeBar theme={theme} detail={t('page.Setting_Tip01')} style={SettingStyles.st_tip} />
            <SettingRow
              theme={theme}
              isSwitch
              title={userType === UserType.CASH_AGENT ? t('page.Common_Account') : 'UID'}
              isOpen={IsShowPlayerCode}
              callback={this.handleUIDSwitch}
            />
            {hasEmail && (
              <SettingRow
                theme={theme}
                isSwitch
                title={t('page.Common_Email')}
                isOpen={IsShowPhone}
                callback={this.handlePhoneSwitch}
                hasLine={false}
              />
            )}
          </>
        )}
        <AppIconRow theme={theme} localLan={this.language.key} onOpen={(icon) => this.navPush('iconChange', icon)} />
      </>
    );
  }
}
